/** Pop-ups that open by themselves, one after the other. Nothing waits in it yet. */
export class AutoFFPopUtils {
  static next(): void {}
  static resetPop(_ids: readonly number[]): void {}
  static clearRoomNextWithId(_id: number): void {}
}
