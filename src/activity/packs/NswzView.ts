/*
 * Sells packs that load a bar with points, with chests along the bar and a weapon for a full one.
 * The skin number picks theme, figure and table row in the constructor, so one window keeps one
 * skin. Progress is never reckoned here: `fill` draws an empty status, and `freshUI` then redraws
 * packs, bar, chests, exchange button and red point from each status the server sends. Claims
 * share a single `order`, started by `ask` and ended by the award, an error or the closing of the
 * window.
 */
import { T_Gb_Wzxl_Table } from '../../config/draws';
import { EVENTS } from '../../config/eventList';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { NswzModel } from '../../core/model/countdowns';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { countdown } from '../../core/ui/countdown';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { setUsable } from '../../core/ui/usable';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Chest } from '../daily/Chest';
import { Figure } from '../parts/Figure';
import { PackCell } from '../parts/PackCell';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';
import { effectsOf } from './WeaponStage';

/**
 * In the order of the skin numbers, which count from 1; `FIGURES` has to keep the same order.
 */
const THEMES: readonly Theme[] = ['gods', 'sea', 'thunder'];
/** Whom each dress charges up. */
const FIGURES = ['nswz', 'hswz', 'lswz'];
const RED = [EVENTS.weaponBar.red, 1] as const;
const FULL = 90;
/** So far behind each pack stands its twin for energy. */
const TWIN = 165;
const RULES = [
  '1、活动期间内每个礼包限购三次;',
  '2、每次购买礼包可获得10点充能能量;',
  '3、充能能量达到对应进度可领取相应进度奖励，充能满90点可兑换神兵大奖;',
  '4、活动充能能量进度会在活动刷新后清零;',
  '5、活动每周刷新，未领取奖励将通过邮件发送至您邮箱;',
].join('\n');

const SIDE = 408;
const STEP = 223;
const BAR = { x: 14, width: SIDE - 60 };
const MARK = 62;

const sideSkin = (theme: Theme) => {
  const { carved, words, well, bar, button, progress, fill } = wearing(theme);
  return group({ width: SIDE, height: WHOLE.height }).with({
    stageGroup: well({ width: SIDE, height: 232 }).with({
      nameLab: carved('', 26, { centerX: 0, bottom: 8 }),
      showBtn: button('神兵效果', { x: SIDE - 74, y: 34, width: 134, height: 54, size: 24 }),
    }),
    barGroup: group({ y: 238, width: SIDE, height: WHOLE.height - 238 }, bar(ALL)).with({
      titleGroup: group({ x: BAR.x, y: 4 }),
      progress: progress({ x: BAR.x, y: 86, width: BAR.width }).with({
        bar: fill(BAR.width),
        barValueLabel: carved('', 24, { centerX: 0, centerY: 0 }),
      }),
      tipsLabel: words('每次购买礼包可获得\n10点能量，充能达到\n90点可兑换神兵奖励', {
        x: 16,
        y: 124,
        size: 23,
        lineSpacing: 5,
      }),
      btnDui: button('兑换神兵', { x: SIDE - 82, y: 166, width: 148, height: 66, size: 26 }),
    }),
  });
};
class SideUI extends skinned(sideSkin('gods')) {}

/** Packs that load a bar; full, it is given for a divine weapon. */
export class NswzView extends PackWindow {
  private readonly order = new Order();
  private readonly row;
  private readonly side: SideUI;
  private readonly figure: Figure;
  private readonly packs: readonly PackCell[];
  private readonly marks: readonly Chest[];

  constructor(skin = Director.getModelByKey(HDModel).getNSWZSkin()) {
    // Skin 1 takes entry 0. A skin of 0 or an unknown one finds nothing and falls back to the
    // third dress, as the table row and the figure do below.
    const theme = THEMES[skin - 1] ?? THEMES[2];
    super({ theme, title: '神兵充能', rules: RULES, event: 'weaponBar' });
    this.row = T_Gb_Wzxl_Table.getVoByKey(skin) ?? T_Gb_Wzxl_Table.getAllVo()[2];
    this.side = new SideUI(sideSkin(theme));
    this.figure = new Figure({ art: FIGURES[skin - 1] ?? FIGURES[2], x: SIDE / 2 - 30, y: 112, scale: 0.56 });
    // `shopidc` and `times` belong together by index, and so do `award` and `rate`.
    const { shopidc, times, award, rate } = this.row;
    const limit = (bought: number, most: number): string => (most ? `限购${bought}/${most}` : '不限购');
    const look = { theme, limit, isNamed: true, gleam: 'effect_nswzCoin' };
    // Each cell stands for a pack and its energy twin, so pack 300 would be joined with 465.
    this.packs = shopidc.map((id, i) => new PackCell({ ids: [id, id + TWIN], times: times[i] }, look));
    this.marks = award.map(([itemId, count], i) => {
      const mark = new Chest({
        size: MARK,
        art: IconUtil.getPropResById(itemId),
        text: `x${count}`,
        textY: MARK - 14,
        tips: `充能达到${rate[i]}点可领取`,
        award: [{ itemId, count }],
        glow: 0.8,
        light: 'effect_nswzBar',
        // The index sent here is the one that `barAwardList` reports back, so the chests must keep
        // the order of the table.
        open: () => this.ask(new AppMsg.ActNswzBarAwardReq({ index: i }), Id.ActNswzBarAwardReq),
      });
      // Centres the chest on its point of the bar, which is 348 wide: a rate of 30 lies at 116,
      // less half of the 62 wide chest, so `x` is 85.
      mark.x = (BAR.width * rate[i]) / FULL - MARK / 2;
      return mark;
    });
  }
  protected fill(ui: PackUI): void {
    const { side, figure, packs, marks } = this;
    const { bigaward } = this.row;
    // The model gives the time that is left, while the countdown takes the moment of the end.
    const end = TimeUtil.getCurrTime() + Director.getModelByKey(NswzModel).getLastTime();
    countdown(ui.timeLab, end, (left) => `剩余时间：${left ? TimeUtil.dayHoursMinSecondStr(left) : ''}`);
    ui.wholeGroup.addChild(side);
    packs.forEach((pack, i) => {
      pack.position.set(SIDE + 12 + STEP * i, 7);
      ui.wholeGroup.addChild(pack);
    });
    for (const mark of marks) side.titleGroup.addChild(mark);
    // Index 1 puts the figure above the first child and below those that follow.
    side.stageGroup.addChildAt(figure, 1);
    side.nameLab.text = itemName(bigaward);
    ui.bindUIClick(side.showBtn, () => openRules(effectsOf(bigaward)));
    ui.bindUIClick(side.btnDui, () => this.ask(new AppMsg.ActNswzExchangeReq(), Id.ActNswzExchangeReq));
    // Puts every part into a defined state before the server has answered.
    this.freshUI(new AppMsg.ActNswzInfoRes());
    this.hear(Id.ActNswzInfoRes, (status: AppMsg.ActNswzInfoRes) => this.freshUI(status));
    this.hear(Id.ActNswzAwardRes, ({ addItem }: AppMsg.ActNswzAwardRes) => {
      // The order is closed before the prizes are paid out.
      this.order.end();
      payOut(addItem)();
    });
    this.hear(Id.CommonErr, () => {
      // The error isn't matched to a request here, so it counts as a refused claim only while an
      // order is open.
      if (this.order.isOpen) this.order.end(true);
    });
    this.bought();
  }
  protected override bought(): void {
    // Points from a purchase are fetched from the server, not added locally.
    NetManager.send(new AppMsg.ActNswzInfoReq(), Id.ActNswzInfoReq);
  }
  private ask(message: object, id: typeof Id.ActNswzBarAwardReq | typeof Id.ActNswzExchangeReq): void {
    this.order.ask([], message, id);
  }
  private freshUI({ list, barValue, barAwardList, getBigAward }: AppMsg.ActNswzInfoRes): void {
    const { rate } = this.row;
    const { bar, barValueLabel, btnDui } = this.side;
    // The points are the first entry of a list; an empty list counts as 0.
    const points = barValue[0] ?? 0;
    for (const pack of this.packs) pack.count(list);
    bar.visible = points > 0;
    // At 45 points the bar is 174 wide. At 5 it would be about 19, so the minimum of 36 applies;
    // beyond 90 it stops at 348 while the label still shows the real number.
    bar.width = Math.max(36, (BAR.width * Math.min(points, FULL)) / FULL);
    barValueLabel.text = `${points}/${FULL}`;
    // Draws each chest and collects whether it was taken. With 40 points, an untaken chest at 30
    // is due and one at 60 stays open.
    const taken = this.marks.map((mark, i) => {
      const isTaken = barAwardList.includes(i);
      mark.show(isTaken ? 'taken' : points >= rate[i] ? 'due' : 'open');
      return isTaken;
    });
    const isReady = points >= FULL && !getBigAward;
    setUsable(btnDui, isReady);
    // Lit while the weapon can be had or a chest that has been reached is still untaken.
    this.freshRed(isReady || taken.some((isTaken, i) => !isTaken && points >= rate[i]));
    // Goes on only when the weapon and every chest have been taken.
    if (!getBigAward || taken.includes(false)) return;
    // Nothing is left to get: its button goes.
    Director.getModelByKey(HDModel).setNSWZSkin(0);
    _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'nswz');
  }
  private freshRed(isDue: boolean): void {
    // The model gets the new flag before the refresh is asked for.
    Director.getModelByKey(RedPointModel).markRed(...RED, isDue);
    RedTipsUitls.refresh(RedTipsUitls.NSWZ);
  }
  override destroy(): void {
    // An order may still wait for its answer when the window closes, so it is left before the
    // parts go.
    if (this.order.isOpen) this.order.leave();
    for (const part of [this.figure, ...this.packs, ...this.marks]) part.destroy();
    super.destroy();
  }
}
