/** Pop-ups that open by themselves, one after the other. */
export class AutoFFPopUtils {
  static clearRoomNextWithId(_id: number): void {}
}
