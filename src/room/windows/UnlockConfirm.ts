/*
 * Shows what a gun's step brings and acts on it when the player confirms. `kindOf` sorts the step
 * into one of four kinds, which decides the text, the caption, whether the close button shows, and
 * what `confirm` does. A pack is entered into the player's items as soon as it is shown, while its
 * money waits in `payout` until the callback of the gains books it.
 */
import { PropEnum } from '../../config/enums/items';
import type { T_GunLvUp } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, cross, panel, plate, sheet } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { openPayout, type Payout } from '../../core/session/payouts';
import { um } from '../../core/session/player';
import { checkOpenPop } from '../../core/session/promotions';
import { syncItem } from '../../core/session/rewards';
import { gotoRoom } from '../../core/session/rooms';
import { UIBase } from '../../core/UIBase';
import { gains, openCommonGainByPos } from '../../core/ui/gains';
import { DARKENS } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, label, skinned } from '../../engine/skin';
import { middle } from '../shows/Spotlight';
import { Milestone } from './Milestone';

const WIDE = 360;
const PICTURE = 90;
const STEP = 190;
const MINUTES_A_DAY = 24 * 60;
const NAME = 0xf3b608;

const UnLockConfirmSkin = panel('炮倍提升', 620, 440, {
  message: sheet({ left: 50, right: 50, top: 66, bottom: 126 }).with({
    itemGroup: group({ centerX: 0, y: 16, width: WIDE, height: 110 }),
    showTips: label({
      ...ALL,
      left: 20,
      right: 20,
      top: 128,
      bottom: 12,
      size: 26,
      color: 0x17407d,
      align: 'center',
      verticalAlign: 'middle',
    }),
  }),
  okOneBtn: plate({ centerX: 0, bottom: 28, width: 240, height: 78 }).with({ btnLab: caption('', 32) }),
  closeBtn: cross,
});

type Kind = 'getAward' | 'newFun' | 'gotoRoom' | 'unlockFun';
/**
 * Ids 4 and 5 count at any place and are tested first, so [6, 4] is `newFun`; the other kinds look
 * only at the first id. Whatever matches nothing, an empty list included, is `getAward`.
 */
const kindOf = ({ awardResid }: T_GunLvUp): Kind => {
  if (awardResid.some((id) => id === 4 || id === 5)) return 'newFun';
  if ([6, 7, 8].includes(awardResid[0])) return 'gotoRoom';
  return [9, 11].includes(awardResid[0]) ? 'unlockFun' : 'getAward';
};
const CAPTIONS: Readonly<Record<Kind, string>> = {
  getAward: '领取奖励',
  newFun: '领取奖励',
  gotoRoom: '去新房间',
  unlockFun: '确定',
};

/** A new gun has brought something: a pack, a room, a feature. */
export class UnlockConfirm extends skinned(UnLockConfirmSkin, UIBase) {
  private payout?: Payout;

  constructor(private step: T_GunLvUp) {
    super();
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, () => this.removeFromParent());
    this.bindUIClick(this.okOneBtn, this.confirm, this, ...DARKENS);
    this.setData(step);
  }
  /**
   * The constructor already calls this. Each further call with a `getAward` step runs `take`
   * again, so it is no mere redraw.
   */
  setData(step: T_GunLvUp): void {
    this.step = step;
    const kind = kindOf(step);
    const count = step.awardResid.length;
    // Centres the row of pictures in `WIDE`. One picture starts at (360 - 90) / 2 = 135; two span
    // 280, so they start at 40 and 230.
    const left = (WIDE - (PICTURE + STEP * (count - 1))) / 2;
    for (const old of this.itemGroup.removeChildren()) old.destroy({ children: true });
    for (const place of step.awardResid.keys()) {
      const item = this.itemGroup.addChild(new Milestone());
      item.show(step, place);
      item.position.set(left + STEP * place, 8);
    }
    const name = { text: `[${step.awardName[0]}]`, color: NAME, bold: true, outline: 0x4a2508 };
    // `gotoRoom` and `unlockFun` have no entry here, so `opening` is undefined: they show
    // `infoDes[0]` and may be closed. The other two kinds hide the close button, leaving
    // confirmation as the way out.
    const opening = { getAward: '恭喜获得 ', newFun: '解锁新功能 ' }[kind as string];
    this.showTips.runs = opening ? [{ text: opening }, name] : [{ text: step.infoDes[0] }];
    this.btnLab.text = CAPTIONS[kind];
    this.closeBtn.visible = !opening;
    if (kind === 'getAward') this.take();
  }

  /** The server has given the pack with the gun: what isn't money is the player's at once. */
  private take(): void {
    const now = TimeUtil.getCurrTime();
    // `time` is in minutes and becomes a moment in seconds: 2 adds 120 to `now`. Zero stays 0
    // rather than turning into the present moment.
    const items = this.step.award.map(({ itemId, count, time }) => ({
      itemId,
      count,
      expried: time > 0 ? now + time * 60 : 0,
    }));
    // The current room decides which money is paid out here: energy in an energy room, gold
    // elsewhere.
    const money = CONFIG.isEnergy(um().getRoomType()) ? PropEnum.ENERGY : PropEnum.GOLD;
    const isMoney = ({ itemId }: { itemId: number }): boolean => itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY;
    syncItem(
      um().getUserId(),
      items.filter((item) => !isMoney(item)),
    );
    // Several entries of that money become one payout: 100 and 50 make 150. A sum of 0 opens none,
    // which is why `payout` is optional.
    const coins = items.filter(({ itemId }) => itemId === money).reduce((sum, { count }) => sum + count, 0);
    this.payout = coins ? openPayout(um().getUserId(), coins) : undefined;
  }
  private confirm(): void {
    this.removeFromParent();
    const { step, payout } = this;
    const kind = kindOf(step);
    if (kind === 'newFun') {
      if (step.awardResid[0] === 4) _Notification_.send(NotifyEnum.UNLOCK_NEW_FUN, { type: 'redpak', end: false });
    } else if (kind === 'gotoRoom') {
      if (step.gotoRoom) gotoRoom(step.gotoRoom);
      else _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
    } else if (kind === 'unlockFun') checkOpenPop();
    else {
      // The gains get a duration in days here, not the moment that `take` works out: 2880 minutes
      // become 2.
      const shown = step.award.map(({ itemId, count, time }) => ({ itemId, count, expried: time / MINUTES_A_DAY }));
      // Booking the payout belongs in this callback, so the money isn't added before the gains
      // have run their course.
      openCommonGainByPos(Director.getUILayer(), shown, () => {
        payout?.book();
        checkOpenPop();
        ProtobufUtil.sendAutoCProp(step.award);
      });
      // The next room may be open as well: its sign would cover what was won, and take the player away from it.
      // Behind a game that waits for the middle itself nothing shows yet.
      middle.hold(this, () => gains.isGainShowIng);
    }
  }
}
