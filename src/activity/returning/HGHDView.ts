/*
 * Builds the event window for returning players with four tabs: signing in, the level pass, tasks
 * and packs. The base window is given a factory for each page, and showTab puts the wing in place
 * of the hero picture while the pass page is current. That page can lead on to the pop-up that
 * sells the pass.
 */
import { Director } from '../../core/screens/Director';
import { panel } from '../../core/screens/panel';
import { TimeUtil } from '../../core/util/TimeUtil';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { Showpiece } from '../parts/Showpiece';
import { GiftPage } from './GiftPage';
import { LevelPage, WING } from './LevelPage';
import { ReturnSignPage } from './ReturnSignPage';
import { TaskPage } from './TaskPage';

const openPass = panel(async () => {
  const { HGHDPopMediator, HGHDPopView } = await import('./HGHDPopView');
  return () => new HGHDPopMediator(new HGHDPopView());
}, 'hghd');

/** Welcomes a player who was away for long. */
export class HGHDView extends EventWindow {
  /** Takes the figure's place while the pass shows. */
  private readonly wing = Object.assign(new Showpiece(0.76), { x: -38, y: 320, eventMode: 'none' });

  constructor() {
    // `this` may not be touched before super() returns. The arrow round praisePass reads it only
    // when the pass page calls it, so it can be written here.
    super({
      theme: 'returning',
      title: '老友回归',
      event: 'returning',
      hasHero: true,
      tabs: [
        { name: '回归签到', red: 1, page: () => new ReturnSignPage() },
        { name: '回归起航', red: 2, page: () => new LevelPage(() => this.praisePass()) },
        { name: '回归冲刺', red: 3, page: () => new TaskPage() },
        { name: '尊享豪礼', red: 4, page: () => new GiftPage() },
      ],
    });
  }
  override showTab(tab: number): void {
    // The base class must switch first, since pages.current is read below to tell which page is
    // now up.
    super.showTab(tab);
    const { root, heroBmp } = this.ui;
    const isPass = this.pages.current instanceof LevelPage;
    heroBmp.visible = !isPass;
    // Put in at the hero's own child index, the wing is drawn at the hero's depth.
    if (isPass) root.addChildAt(this.wing, root.getChildIndex(heroBmp)).hold(WING);
    else this.wing.destroy();
  }
  /** The event comes back by itself when the pass is bought. */
  private praisePass(): void {
    Director.popViewOf(this, false);
    openPass();
  }
  showTime(from: number, to: number): void {
    this.ui.lastDayLab.text = `活动时间:${TimeUtil.longToDateStr1(from)}-${TimeUtil.longToDateStr1(to)}`;
  }
  override destroy(): void {
    this.wing.destroy();
    super.destroy();
  }
}
export class HGHDMediator extends EventMediator<HGHDView> {
  constructor(view: HGHDView) {
    super(view, 'HGHDMediator');
    // The event's dates come with the sign-in state, so the label is filled only when that answer
    // arrives; both are turned into plain numbers first.
    this.hear(Id.HGSignRes, ({ st, et }: AppMsg.HGSignRes) => view.showTime(Number(st), Number(et)));
  }
}
