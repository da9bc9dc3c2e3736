import { PropEnum } from '../../config/enums/items';
import { T_GiftSign_Table, T_GiftSignCon_Table } from '../../config/welfare';
import type { Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import type { WindowUI } from '../../core/screens/PanelView';
import { um } from '../../core/session/player';
import { AppMsg } from '../../proto';
import { PrizeDraw } from './PrizeDraw';
import { SignInView } from './SignInView';

/** The chest: how it is asked for, and what is signed once it was opened. */
export const OPENED = 2;
const GOALS = 4;

/** After how many signed days the chest opens. */
export const chestGoals = (): readonly number[] => T_GiftSignCon_Table.getVoByKey(GOALS)?.target ?? [];
export const chestCoins = (prize: number): number => T_GiftSignCon_Table.getVoByKey(prize)?.coins ?? 0;

/** A window on the days that pay coins and end with a chest: there are two, and what is signed in one is so in both. */
export abstract class GiftSignView<U extends WindowUI> extends SignInView<U> {
  protected readonly record: AppMsg.SignInfo;
  private draw?: PrizeDraw;

  /** Without a record so many days are signed, today's among them. */
  constructor(signTimes: number) {
    super();
    this.record = um().getEveryWeekActive() ?? new AppMsg.SignInfo({ signTimes, isTodaySign: 1 });
  }
  protected abstract fresh(): void;
  protected override get isOpen(): boolean {
    return this.record.isTodaySign === 0;
  }

  signedIn({ isAd, times, isTodaySign, addItems }: AppMsg.GiftSignRes): void {
    const { record } = this;
    if (isAd === OPENED) {
      Object.assign(record, { signTimes: T_GiftSign_Table.getAllVo().length + 1, isTodaySign: OPENED, isConSing: 1 });
      this.pay([{ itemId: PropEnum.GOLD, count: chestCoins(times) }], this.openChest(times));
    } else {
      record.signTimes = times + 1;
      record.isTodaySign = isTodaySign;
      if (addItems.length) record.continueDay = (record.continueDay + 1) % ((chestGoals().at(-1) ?? 0) + 1);
      this.pay(addItems);
    }
    this.fresh();
  }
  private *openChest(prize: number): Script {
    this.draw = Director.getUILayer().addChild(new PrizeDraw());
    yield* this.draw.play(prize);
    this.draw.destroy();
  }
  override destroy(): void {
    this.draw?.destroy();
    super.destroy();
  }
}
