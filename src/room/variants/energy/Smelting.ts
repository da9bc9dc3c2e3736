/*
 * Links the furnace's key and panel to the server. Pushed state goes into the shared
 * LotteryEnergyModel, from which key and panel redraw, while a run's own answers go to whichever
 * ask() is waiting. The panel is built once, when its resource group has loaded, and then reused
 * until end().
 */
import { LotteryEnergyModel } from '../../../core/model/lotteries';
import type { Wait } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { openPayout } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { loadGroup, releaseGroup } from '../../../engine/resources';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { Duty } from '../../base/control/Duty';
import type { EnergyRoomUI } from './EnergyRoomUI';
import { Gear, LuckySmeltView, type Smelter } from './LuckySmeltView';

const PATIENCE = 5000;
const ART = 'luckySmelt';

/** The furnace that catches fill: its key, its panel, and what the server tells of it. */
export class Smelting extends Duty implements Smelter {
  private view?: LuckySmeltView;
  private isLoading = false;
  /** A run was left: it may be told of while the panel loads for a tap. */
  private isLeft = false;
  private isOver = false;
  private heard?: (answer: AppMsg.PetLotteryRes) => void;

  override listen(): void {
    this.on(NotifyEnum.LOTTERY_UI_LOAD_END, () => this.key.fresh());
    this.on(NotifyEnum.OPEN_LOTTERY_UI, (resumes) => this.open(!!resumes));
  }
  override start(): void {
    this.hear(Id.LotteryConditonAccumulate, (state) => this.filled(state));
    // An answer that nobody waits for, such as one coming after the timeout, only triggers a sync
    // of the totals.
    this.hear(Id.PetLotteryRes, (answer) => (this.heard ? this.heard(answer) : this.missed()));
  }
  override end(): void {
    this.isOver = true;
    this.view?.destroy();
    // The group is held from the start of loading, so it is released even when the panel was never
    // built.
    if (this.isLoading || this.view) releaseGroup(ART);
  }
  private get key() {
    return (this.hud as EnergyRoomUI).furnace;
  }

  /** During a run its own answers tell more, unless one was missed. */
  private filled({ integral, killNum, todayDrawTimes, iscontinue }: AppMsg.LotteryConditonAccumulate): void {
    if (this.view?.knowsBetter) return;
    const furnace = Director.getModelByKey(LotteryEnergyModel);
    furnace.setScore(Number(integral));
    furnace.setKillNum(killNum);
    furnace.setBigAward(Number(todayDrawTimes));
    this.key.fresh();
    this.view?.fresh();
    if (iscontinue === 1) this.open(true);
  }
  private open(resumes: boolean): void {
    if (this.view) {
      // A request during a run is dropped, so the run on screen isn't restarted.
      if (!this.view.isSmelting) this.view.start(resumes);
      return;
    }
    // A true sticks: if the server reports a left run and the player then taps while loading, the
    // panel still starts with resumes set.
    this.isLeft ||= resumes;
    if (this.isLoading) return;
    this.isLoading = true;
    loadGroup(ART, {
      done: () => {
        // The room may end while the group loads; a panel built then would have nobody to destroy
        // it.
        if (this.isOver) return;
        this.isLoading = false;
        this.view = new LuckySmeltView(this);
        this.view.start(this.isLeft);
      },
    });
  }

  ask(gear: Gear): Wait<AppMsg.PetLotteryRes | undefined> {
    // Nothing is sent until the script runs this wait. The returned stop lets a script that is
    // given up drop its timer and listener.
    return (go) => {
      const stop = (): void => {
        clearTimer(timer);
        this.heard = undefined;
      };
      const end = (answer?: AppMsg.PetLotteryRes): void => {
        // Stop comes before go(), since the script may go on at once and ask again; clearing
        // afterwards would remove the new listener.
        stop();
        // Only the last item is booked here: of three items in a WHOLE answer, the third. RESUME
        // and TAKE book none.
        const stone = answer?.items.at(-1);
        // Each smelt leaves one.
        if (stone && (gear === Gear.WHOLE || gear === Gear.HALF)) syncItem(um().getUserId(), [stone]);
        go(answer);
      };
      const timer = setTimer(() => {
        end();
        this.missed();
      }, PATIENCE);
      // The listener is set before sending, so the answer finds it in place.
      this.heard = end;
      NetManager.send(new AppMsg.DrawLotteryReq({ gear }), Id.DrawLotteryReq);
      return stop;
    };
  }
  /** What an answer has brought that isn't shown stands in the totals. */
  private missed(): void {
    _Notification_.send(NotifyEnum.SYNC_MAJOR);
  }
  /**
   * This only opens the payout; the view books it once the player has confirmed the result.
   */
  won(energy: number) {
    return openPayout(um().getUserId(), energy);
  }
}
