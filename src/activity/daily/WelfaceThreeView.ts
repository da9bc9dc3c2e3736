/*
 * Shows three sign-in cards that start over once the last, a chest, is taken. The number of
 * signings, taken modulo the number of cards, picks today's card; from it follow the kind of
 * request that `sign` sends and the cards that `fresh` marks as taken. The cards must exist before
 * either runs, so `initView` builds them before it draws.
 */
import { PropEnum } from '../../config/enums/items';
import { T_VipLevel_Table } from '../../config/general';
import { type T_GiftSign, T_GiftSign_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { CacheModel } from '../../core/model/CacheModel';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { um } from '../../core/session/player';
import { QDModel } from '../../core/session/QDModel';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { Copies } from '../../core/ui/Rows';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Figure } from '../parts/Figure';
import { light } from '../parts/lights';
import { chestCoins, GiftSignView, OPENED } from './GiftSignView';

const THEME = 'daily';
/**
 * Index of the last card, counted from 0.
 */
const CHEST = 2;
const BEST = 3;
const CARD = { width: 300, height: 350 };
const STEP = 322;

const { carved, words, ink, bar, barOn, button } = wearing(THEME);

const DaySkin = group(CARD, bar(ALL)).with({
  todayBg: barOn(ALL),
  shine: light('eff_wfcoin', { x: CARD.width / 2, y: 135 }),
  iconBmp: picture('', { centerX: 0, y: 70, width: 130, height: 130 }),
  dbGroup: group({ x: CARD.width / 2, y: 146 }),
  // The chest hops as high as this.
  dayTitle: carved('', 32, { centerX: 0, y: 16 }),
  countLab: gold('', { centerX: 0, y: 208, size: 30 }),
  awardRow: own(() => new AwardRow(84), { centerX: 0, y: 254 }),
  vipLab: gold('', { right: 14, y: 62, size: 24 }),
  holdLab: words('必得三种大奖之一', { centerX: 0, y: 270, size: 22 }),
  holdOnLab: ink('必得三种大奖之一', { centerX: 0, y: 270, size: 22 }),
  imgMask: group(ALL, picture('cui_shade_png', ALL), carved('已领取', 40, { centerX: 0, centerY: 0 })),
});

/** One of the three days: coins and items, or the chest. */
class DayCard extends skinned(DaySkin) {
  private chest?: Figure;

  setData({ award }: T_GiftSign, index: number): void {
    // A player at level 0 is shown what level 1 would bring, and the top is capped at
    // `vipMaxLevel`.
    const level = Math.min(Math.max(um().getVipLevel(), 1), CONFIG.vipMaxLevel);
    const times = Math.max(1, T_VipLevel_Table.getVoByKey(level)?.sevenSignMulti ?? 1);
    const isChest = index === CHEST;
    // Other days show the count of their first [id, count] pair, so their award must not be empty.
    const coins = isChest ? chestCoins(BEST) : award[0][1];
    this.dayTitle.text = `第${index + 1}天`;
    // Index 0 takes charge_102_png and index 1 charge_104_png; the chest day has a moving figure
    // in place of the picture.
    this.iconBmp.key = isChest ? '' : `charge_10${[2, 4][index]}_png`;
    if (isChest) this.chest = this.dbGroup.addChild(new Figure({ art: '3rgyl', rests: 'idle_01', scale: 0.8 }));
    this.countLab.text = `${isChest ? '最高' : ''}${CONFIG.reconvertCount(PropEnum.GOLD, coins)}金币`;
    this.vipLab.text = isChest ? '' : `V${level}x${times}`;
    this.awardRow.show(isChest ? [] : award.slice(1).map(([itemId, count]) => ({ itemId, count })));
  }
  mark(isTaken: boolean, isToday: boolean, isChest: boolean): void {
    this.imgMask.visible = isTaken;
    // Only the chest card has a figure; on the others this does nothing.
    this.chest?.rest(isTaken ? 'idle_02' : 'idle_01');
    this.todayBg.visible = isToday;
    // The same words lie there twice, lettered for the plain and for the lit ground, and at most
    // one of them shows.
    this.holdLab.visible = isChest && !isToday;
    this.holdOnLab.visible = isChest && isToday;
  }
  override destroy(): void {
    // The view destroys its cards itself before its own teardown, which may reach them again; the
    // second call then ends here.
    if (this.destroyed) return;
    this.chest?.destroy();
    super.destroy({ children: true });
  }
}

const WelfaceThree = panel(
  '三日签到',
  1020,
  560,
  {
    sweep: light('eff_wfgyl', { x: 510, y: -16 }),
    awardGroup: group({ x: 38, y: 78 }),
    getAwardBtn: button('领取奖励', { x: 510, y: 486, width: 250, height: 76 }),
    nextImg: words('明日再来', { centerX: 0, y: 470, size: 28, bold: true }),
    closeBtn: cross,
  },
  THEME,
);
class WelfaceThreeUI extends skinned(WelfaceThree, UIBase) {}

/** Three days of rewards, again and again. */
export class WelfaceThreeView extends GiftSignView<WelfaceThreeUI> {
  private cards: readonly DayCard[] = [];

  constructor() {
    super(1);
  }

  initView(): void {
    const ui = this.open(new WelfaceThreeUI());
    const days = T_GiftSign_Table.getAllVo();
    this.cards = new Copies(
      ui.awardGroup,
      (i) => ({ x: STEP * i }),
      () => new DayCard(),
    ).take(days.length);
    for (const [i, card] of this.cards.entries()) card.setData(days[i], i);
    ui.bindUIClick(ui.getAwardBtn, () => this.sign());
    this.fresh();
  }
  private get signed(): number {
    // Starts anew after a full round: with three cards, 4 signings give 1 and 3 give 0.
    return this.record.signTimes % this.cards.length;
  }
  protected override sign(): void {
    // The chest day has to be marked with `isAd`; the other days send an empty request.
    this.order.ask([], this.signed === CHEST ? { isAd: OPENED } : {}, Id.GiftSignReq);
  }
  /** The first reward on a device is the moment to ask for a rating, and for nothing else after it. */
  protected override seen(): void {
    const device = Director.getModelByKey(CacheModel);
    if (this.record.isTodaySign === OPENED || device.getThreePl()) return;
    // Remembered on the device before asking, so a later call stops at the check above.
    device.setThreePl(true);
    QDModel.qd.setComent();
    AutoFFPopUtils.resetPop([]);
  }
  protected override fresh(): void {
    const { ui, record, isOpen, signed } = this;
    // After the third signing `signed` is back at 0 and would show three untaken cards; this keeps
    // them all taken while the record says OPENED.
    const isAll = record.isTodaySign === OPENED;
    this.cards.forEach((card, i) => {
      card.mark(isAll || i < signed, isOpen && i === signed, i === CHEST);
    });
    ui.getAwardBtn.visible = isOpen;
    setUsable(ui.getAwardBtn, isOpen);
    ui.nextImg.visible = !isOpen;
  }
  override destroy(): void {
    for (const card of this.cards) card.destroy();
    super.destroy();
  }
}

export class WelfaceThreeMediator extends PanelMediator<WelfaceThreeView> {
  constructor(view: WelfaceThreeView) {
    super(view, 'WelfaceThreeMediator');
    this.hear(Id.GiftSignRes, (answer: AppMsg.GiftSignRes) => view.signedIn(answer));
  }
}
