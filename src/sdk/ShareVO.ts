/** What a share tells of the sharer to whoever opens the game through it. */
export class ShareVO {
  private readonly pairs = new Map<string, string>();
  private image = '';
  imgType = 0;

  set imgName(name: string) {
    this.image = name;
  }
  get imgURL(): string {
    return this.image;
  }
  /** A key stands there once, however often something is shared. */
  setQuery(key: string, value: string | number): void {
    this.pairs.set(key, `${value}`);
  }
  get query(): string | undefined {
    if (!this.pairs.size) return undefined;
    return [...this.pairs].map(([key, value]) => `${key}=${value}`).join('&');
  }
}

export enum Enum_ShareType {
  COMMON = 1,
  CALL_PANEL = 2,
  SEND_MSG = 3,
  QZONE = 4,
}
