/*
 * Lets the player raise his gun by one level, paying with stones and filling gaps with gems. The
 * window shows the next gun, a darkened preview of the one after it and a scrolling list of
 * milestones. showUnLockInfo stores the price of the step, and unlock and pay work from that
 * stored number. When stones are short but gems suffice, the player is asked first; pay then sends
 * the request and closes the window without waiting for an answer.
 */
import { type T_Gun, T_Gun_Table, type T_GunLvUp, T_GunLvUp_Table } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { bar, button, carved, cross, gold, panel, well } from '../../core/kit';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { um } from '../../core/session/player';
import { UIBase } from '../../core/UIBase';
import { askPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { group, own, picture, row, scroller, skinned } from '../../engine/skin';
import { amountIn } from '../hud/gunCost';
import { Milestone } from './Milestone';

/**
 * Rows of the list are 92 apart, though each is only 84 high. Both numbers also go to
 * autoScrollVPos, so the layout and the scrolling must be changed together.
 */
const [ROW, VIEW] = [92, 282];
const GEMS = 0xfb8f20;
/**
 * A gun that is missing from the table counts as 0 instead of failing.
 */
const rateOf = (gun?: T_Gun): string => `${CONFIG.expandGunRate(gun?.bulletNum ?? 0)}倍`;

const GunLvItem = bar({ width: 270, height: ROW - 8 }).with({
  gunRageLab: gold('', { x: 18, centerY: 0, size: 26 }),
  award: own(() => new Milestone(), { x: 172, y: -2, scale: 0.82 }),
  getedBmp: picture('cui_checkOn_png', { x: 132, centerY: 0, width: 36, height: 36 }),
});
/** A gun that brings something, and whether the player has come so far. */
class GunUpLvItemView extends skinned(GunLvItem) {
  constructor(step: T_GunLvUp, reached: boolean) {
    super();
    this.gunRageLab.text = rateOf(T_Gun_Table.getVoByKey(step.gunId));
    this.award.show(step, 0);
    this.getedBmp.visible = reached;
  }
}

const line = (y: number, icon: string) =>
  row({ x: 34, y, height: 40, gap: 10, across: 'middle' }, picture(icon, { width: 38, height: 38 }));
const GunLvInfo = group({ width: 290, height: VIEW }).with({
  root: well({ width: 290, height: VIEW }).with({
    rateLab: carved('', 30, { centerX: 0, y: 14 }),
    iconBmp: picture('', { x: 145, y: 112, middle: true }),
    award: line(176, 'common_coins_png').with({ awardLab: gold('', { size: 25 }) }),
    need: line(224, 'goodsicon_40014_png').with({ needLab: gold('', { size: 25 }) }),
  }),
  lockBmp: picture('room_lock_png', { x: 145, y: 112, middle: true }),
});
/** What a gun costs and brings; the step to it belongs to the gun before. */
class GunUpLvInfoView extends skinned(GunLvInfo) {
  constructor(gun: T_Gun, isLocked: boolean) {
    super();
    // The table keeps the price and the reward of a step with the gun it starts from: what gun 15
    // costs stands in the row of gun 14. If there is no gun before, an empty text and an empty row
    // stand in.
    const before = T_Gun_Table.getVoByKey(gun.id - 1);
    const milestone = T_GunLvUp_Table.getVoByGunId(gun.id);
    this.rateLab.text = rateOf(gun);
    // A gun without a milestone gets the plain gun picture; otherwise the first award picks the
    // icon.
    this.iconBmp.key = `gunLvup_${milestone?.awardResid[0] ?? 'gun'}_png`;
    this.awardLab.text = `x${CONFIG.reconvertHB(amountIn(before?.upgradeOrForgeAward ?? ''))}`;
    // A cost of "40014_40" gives 40. If the cost holds a comma, it lists several materials, and
    // the amount is read from forgeCostGem.
    this.needLab.text = `x${costOf(before)}`;
    this.lockBmp.visible = isLocked;
    // The filter darkens root alone. The lock is its sibling and not its child, so it stays bright
    // on top.
    this.root.filters = isLocked ? FilterEnmu.getFilter(FilterEnmu.DARK) : null;
  }
}
/** Forge stones of the step to the next gun; forges ask for crystals besides. */
const costOf = ({ upgradeOrForgeCost = '', forgeCostGem = '' }: Partial<T_Gun> = {}): number =>
  amountIn(upgradeOrForgeCost.includes(',') ? forgeCostGem : upgradeOrForgeCost);

const purse = (icon: string) => row({ height: 44, gap: 8, across: 'middle' }, picture(icon, { width: 42, height: 42 }));
const GunLvUp = panel('炮倍提升', 1010, 500, {
  list: well({ x: 40, y: 64, width: 298, height: VIEW + 20 }).with({
    scroll: scroller({ x: 14, y: 10, width: 274, height: VIEW }).with({ listGroup: group() }),
  }),
  infoGroup: group({ x: 345, y: 74 }),
  purses: row({ x: 44, bottom: 40, gap: 40, across: 'middle' }).with({
    stones: purse('goodsicon_40014_png').with({ stoneNumLab: gold('', { size: 26 }) }),
    gems: purse('common_diamond_png').with({ gemNumLab: gold('', { size: 26 }) }),
  }),
  unlockBtn: button('解锁炮倍', { x: 505, bottom: 24, width: 240, height: 78 }),
  price: row({ x: 650, bottom: 40, height: 44, gap: 6, across: 'middle' }).with({
    priceBmp: picture('goodsicon_40014_png', { width: 42, height: 42 }),
    needNumLab: gold('', { size: 28 }),
  }),
  closeBtn: cross,
});
class GunLvUpUI extends skinned(GunLvUp, UIBase) {}

/** The way of the guns: what the next one costs, and what waits further on. Gems pay for stones that are missing. */
export class GunUpLvView extends PanelView<GunLvUpUI> {
  /**
   * Stones for the step from the current gun, set by showUnLockInfo. It has to be set before the
   * unlock button can be used.
   */
  private cost = 0;

  initView(): void {
    // Opening the skin comes first, as the two helpers below read it through this.ui.
    const ui = this.open(new GunLvUpUI());
    const current = um().getCurGunID();
    ui.bindUIClick(ui.unlockBtn, () => this.unlock());
    ui.gemNumLab.text = `${um().getMoney()}`;
    ui.stoneNumLab.text = `${um().getStone()}`;
    this.showUnLockInfo(current);
    this.listMilestones(current);
  }
  private showUnLockInfo(current: number): void {
    const { infoGroup, unlockBtn, price, needNumLab } = this.ui;
    const gun = T_Gun_Table.getVoByKey(current);
    // Guns follow each other by id, so the next two are current + 1 and current + 2. Either may be
    // undefined near the end of the table.
    const [next, further] = [1, 2].map((steps) => T_Gun_Table.getVoByKey(current + steps));
    // At the last gun there is nothing to buy: the current gun is shown instead, and the button
    // and the price are hidden further down.
    const shown = next ?? gun;
    if (shown) infoGroup.addChild(new GunUpLvInfoView(shown, false)).x = 15;
    if (next && further) {
      const second = infoGroup.addChild(new GunUpLvInfoView(further, true));
      second.position.set(322, 20);
      second.scale.set(0.9);
    }
    // Taken from the current gun, which is the row the info view of the next gun reads too, so
    // both show the same price.
    this.cost = costOf(gun);
    unlockBtn.visible = price.visible = !!next;
    needNumLab.text = `x${this.cost}`;
  }
  /** The next one to reach is in view. */
  private listMilestones(current: number): void {
    const { listGroup, scroll } = this.ui;
    // toSorted returns a new array, which leaves the order of the table's own list untouched.
    const steps = T_GunLvUp_Table.getAllVo().toSorted((a, b) => a.gunId - b.gunId);
    for (const [i, step] of steps.entries()) {
      listGroup.addChild(new GunUpLvItemView(step, step.gunId <= current)).y = ROW * i;
    }
    // With milestones at guns 10, 20 and 30 and the current gun 20, two are reached and the third
    // is passed on as the one to bring into view.
    const reached = steps.filter(({ gunId }) => gunId <= current).length;
    CONFIG.autoScrollVPos(scroll, VIEW, ROW, steps.length, reached + 1);
  }

  private unlock(): void {
    // Forging is done in the equipment window, which is opened from the callback of closeView.
    if (CONFIG.isForgeGun()) {
      this.closeView(() => CONFIG.openEquip(2));
      return;
    }
    // The result has three meanings: 0 if the stones suffice, a positive number of gems that fill
    // the gap, or a negative number if stones and gems together are too few. For a price of 40
    // with 30 stones, 25 gems give 10, while 9 gems give a negative result.
    const gems = CONFIG.deductGem(this.cost);
    if (gems < 0) popTips('符石不足~');
    else if (!gems) this.pay(0);
    else {
      const text = [{ text: '符石不足,可用' }, { text: `${gems}钻石`, color: GEMS }, { text: '代替' }];
      const question = askPlayer(text, () => this.pay(gems));
      question.setOkBtnLabel('解锁炮倍');
      // Ties the question to this window, because its answer pays from here.
      question.closeWith(this.ui);
    }
  }
  private pay(gems: number): void {
    // One gem replaces one stone, so a price of 40 with 10 gems is sent as 30 stones and 10 gems.
    ProtobufUtil.sendUpForge(this.cost - gems, gems);
    this.closeView();
  }
}
export class GunUpLvMediator extends PanelMediator<GunUpLvView> {}
