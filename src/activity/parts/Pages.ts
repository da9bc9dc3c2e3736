import type { Group } from '../../engine/display';
import type { EventPage } from './EventPage';

/** The pages of a window with tabs: one shows, and those that were shown before are kept. */
export class Pages<P extends EventPage> {
  private readonly made = new Map<number, P>();
  current?: P;

  constructor(
    private readonly holder: Group,
    private readonly make: (tab: number) => P,
  ) {}

  show(tab: number): P {
    const page = this.made.get(tab) ?? this.make(tab);
    page.isFirst = !this.made.size;
    this.made.set(tab, page);
    this.current?.cutShort();
    this.clear();
    this.holder.addChild(page);
    this.current = page;
    if (!page.isKept) page.ask();
    page.isFirst = false;
    return page;
  }
  clear(): void {
    this.holder.removeChildren();
    this.current = undefined;
  }
  /** A page that was shown already. */
  built(tab: number): P | undefined {
    return this.made.get(tab);
  }
  get isAsking(): boolean {
    return [...this.made.values()].some(({ isAsking }) => isAsking);
  }
  get busy(): boolean {
    return [...this.made.values()].some(({ busy }) => busy);
  }
  /** Answers reach every page that is there. */
  answer(id: number, message: object): boolean {
    return [...this.made.values()].filter((page) => page.answer(id, message)).length > 0;
  }
  destroy(): void {
    for (const page of this.made.values()) page.destroy();
    this.made.clear();
  }
}
