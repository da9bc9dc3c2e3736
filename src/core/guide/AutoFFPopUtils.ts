/** Pop-ups that open by themselves, one after the other. Nothing waits in it yet. */
export class AutoFFPopUtils {
  /** A panel was opened in between: when it closes, the next one doesn't come by itself. */
  static isHandPoBing = false;
  static next(): void {}
  static roomNext(): void {}
  static bankupNext(): void {}
  static hallNext(): void {}
  static resetPop(_ids: readonly number[]): void {}
  static clearRoomNextWithId(_id: number): void {}
}
