/** The app around the page, where there is one: named calls out, named answers in, all of them texts. */
export interface Shell {
  /** Calls a function of the app. */
  call(name: string, text: string): void;
  /** Hears what the app says under a name; a later listener takes the place of an earlier one. */
  listen(name: string, listener: (text: string) => void): void;
}

/** A plain page has no app around it: calls go nowhere. */
class PageShell implements Shell {
  private readonly listeners = new Map<string, (text: string) => void>();
  call(): void {}
  listen(name: string, listener: (text: string) => void): void {
    this.listeners.set(name, listener);
  }
  /** What an app would say: for tests and for trying things in the page. */
  say(name: string, text: string): void {
    this.listeners.get(name)?.(text);
  }
}

export const pageShell = new PageShell();
let current: Shell = pageShell;
export const shell = (): Shell => current;
export const setShell = (known: Shell): void => {
  current = known;
};
