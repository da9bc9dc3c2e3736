import type { Group } from '../../engine/display';
import { HDModel } from '../model/HDModel';
import { Director } from '../screens/Director';
import { ActivityBtnBase } from './ActivityBtnBase';
import type { EntryName } from './entries';

/** A button, and what has to hold for it; `before` counts those that already stand in the bar. */
export type EntryPlace = readonly [entry: EntryName, when?: (events: HDModel, before: number) => unknown];
export type Spot = (at: number) => { x: number; y: number };

/** Buttons of the events that run. One that has gone is kept for when its event comes back. */
export class EntryBar {
  private readonly btns = new Map<EntryName, ActivityBtnBase>();

  /** Style 0 gives each button a round ground. */
  constructor(
    private readonly places: readonly EntryPlace[],
    private readonly list: Group,
    private readonly spot: Spot,
    private readonly style = 0,
  ) {}

  /** The button of an event, once it was shown. */
  button(entry: EntryName): ActivityBtnBase | undefined {
    return this.btns.get(entry);
  }
  get isEmpty(): boolean {
    return this.list.children.length === 0;
  }

  activityStatus(): void {
    const { list } = this;
    const events = Director.getModelByKey(HDModel);
    list.removeChildren();
    for (const [entry, when] of this.places) {
      const at = list.children.length;
      if (when && !when(events, at)) continue;
      const btn = this.btns.get(entry) ?? new ActivityBtnBase(entry, this.style);
      this.btns.set(entry, btn);
      btn.dress();
      list.addChild(Object.assign(btn, this.spot(at)));
    }
  }
  destroy(): void {
    for (const btn of this.btns.values()) btn.destory();
    this.btns.clear();
  }
}
