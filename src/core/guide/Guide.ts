/** Leads a newcomer through the first minutes. */
export class Guide {
  static clear(): void {}
}
