/*
 * Runs a sign-in event with two tracks of days: a free one that is signed day by day, and a paid
 * one whose rewards open with the purchase. The info answer brings the states of the free days,
 * how many paid days were taken and whether the track is bought, and one refresh derives both rows
 * from these. Taps on either row go through one shared order, so both kinds of request depend on
 * the same pending state. Prizes of the award answer are paid out by the mediator, not by the
 * page.
 */
import { Goods } from '../../config/enums/goods';
import { PropEnum } from '../../config/enums/items';
import { T_Zqhl_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import type { Pair } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import { group, own, picture, row, skinned } from '../../engine/skin';
import { ease, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, WIDE_PAGE } from '../parts/EventWindow';
import { Figure, type FigureLook } from '../parts/Figure';
import { lightUp, lit } from '../parts/lights';
import { themeTile } from '../parts/themeTile';

/** The event's dress chooses; the first is that of all others. */
const THEMES: readonly Theme[] = ['daily', 'fairy', 'spring'];
/** The letters of each dress, and the lights on its days and its price. */
const SIGNS: readonly FigureLook[] = [
  { art: 'zqhl', enters: 'span_01', rests: 'idle_01' },
  { art: 'qxly' },
  { art: 'xyyd' },
];
/**
 * Only the spring dress has lights of its own; the other two share a pair.
 */
const lightsOf = (theme: Theme): { day: string; price: string } =>
  theme === 'spring'
    ? { day: 'effect_zqhlGunag1', price: 'effect_zqhlSao' }
    : { day: 'effect_zqhlZlChoose', price: 'effect_zqhlGuang' };
const TRACK = Goods.SIGN_TRACK;
/** Forge stones for a missed day. */
const PRICE = 20;
const LARGE = 12;
const DAY = { width: 144, height: 186 };
const STEP = 154;
/** So far its light shines beyond a day. */
const [WIDER, HIGHER] = [12, 34];
const TILE = 64;
const COIN = 28;
/**
 * LATER is missing from STATES on purpose of the lookup: a state without an entry reads 未开始. The
 * price is written into the text of a missed day, so label and cost change together.
 */
const [MISSED, TODAY, LATER] = [-1, 0, 2];
const STATES: Readonly<Record<number, string>> = { [MISSED]: `${PRICE}符石补签`, [TODAY]: '签到', 1: '已签到' };

const daySkin = (theme: Theme) => {
  const { carved, words, bar, button, worth } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  return group(DAY, bar(ALL)).with({
    dayLab: words('', { centerX: 0, y: 5, size: 21, bold: true }),
    countRow: row({ centerX: 0, y: 28, height: COIN, gap: 4, across: 'middle' }).with({
      coinBmp: picture('common_coins_png', { width: COIN, height: COIN }),
      countLab: worth('', { size: 22 }),
    }),
    awardGroup: own(() => new AwardRow(TILE + 6, () => new Tile()), { centerX: 0, y: 62 }),
    getBtn: button('', { x: DAY.width / 2, y: 156, width: 126, height: 44 }).with({
      getLab: carved('', 20, { centerX: 0, centerY: -2 }),
    }),
  });
};
class DayUI extends skinned(daySkin('daily')) {}

/** A day of either track. */
class ZqhlItemView extends DayUI {
  /** A day that glows takes a tap anywhere on it; what costs something has its key alone. */
  private readonly presses = [new UIWrap(this, ...DARKENS), new UIWrap(this.getBtn)];
  /**
   * Besides being a light, its visibility decides which of the two presses acts, so hiding it for
   * looks alone would change what a tap does.
   */
  private readonly glow: Clip;

  constructor(theme: Theme, id: number, [[, coins], ...rest]: readonly Pair[], take: () => void) {
    super(daySkin(theme));
    // Added after the skin's parts, the light is drawn over them.
    this.glow = this.addChild(lit(lightsOf(theme).day, { x: DAY.width / 2, y: DAY.height / 2 }));
    // It runs along the rim, clear of the words.
    const { width, height } = this.glow;
    // The light is stretched to 156 by 220. A clip 78 wide gets a horizontal scale of 2. One that
    // has no size yet is left alone, as dividing by zero would make the scale infinite.
    if (width && height) this.glow.scale.set((DAY.width + WIDER) / width, (DAY.height + HIGHER) / height);
    this.dayLab.text = `第${id}天`;
    this.countLab.text = `x${CONFIG.reconvertCount(PropEnum.GOLD, coins)}`;
    this.awardGroup.show(rest.map(([itemId, count]) => ({ itemId, count })));
    const [whole, key] = this.presses;
    // The key lies inside the day, so one tap can reach both presses. Their conditions are
    // opposite: with the glow on, only the whole day calls take, and with it off, only the key.
    // Thus one tap never sends two requests.
    whole.onClick = () => this.glow.visible && take();
    key.onClick = () => this.glow.visible || take();
  }
  /**
   * The glow follows isOpen unless told otherwise. A missed free day needs the difference: its key
   * is open, but without the glow a stray tap on the day can't spend stones.
   */
  refreshState(text: string, isOpen: boolean, glows = isOpen): void {
    this.glow.visible = glows;
    this.getLab.text = text;
    setUsable(this.getBtn, isOpen);
  }
  override destroy(): void {
    // Both presses are destroyed once, before the parts they listen to.
    if (this.destroyed) return;
    for (const press of this.presses) press.destroy();
    super.destroy({ children: true });
  }
}

const pageSkin = (theme: Theme) => {
  const { caption, words, button } = wearing(theme);
  return group(WIDE_PAGE).with({
    signGroup: group(),
    tipsPai: words('解锁进阶奖励，已到达的每一天都可再领一份', { x: 250, y: 226, middle: true, size: 22, bold: true }),
    priceBtn: button('', { x: 964, y: 226, width: 200, height: 62 }).with({
      priceCount: caption('', 25),
    }),
    zlGroup: group({ y: 264 }),
  });
};
class PageUI extends skinned(pageSkin('daily'), EventPage) {}
/** Seven days for everybody, and the same days again for who has bought the second track. */
class TrackPage extends PageUI {
  private readonly order = new Order();
  /**
   * The list of the last info answer, read again when a free day is tapped.
   */
  private states: readonly number[] = [];
  private readonly free: readonly ZqhlItemView[];
  private readonly paid: readonly ZqhlItemView[];

  constructor(theme: Theme) {
    super(pageSkin(theme));
    const days = T_Zqhl_Table.getAllVo();
    // The request names no day, so the same function serves the whole paid row.
    const takePaid = (): void => void this.order.ask([], {}, Id.ActZqhlAwardReq);
    // The state is looked up at the time of the tap, not when the cell is built, so the cost
    // matches the latest answer. The id goes to the server, while the index finds the state.
    this.free = days.map(
      ({ id, award1 }, i) => new ZqhlItemView(theme, id, award1, () => this.sign(id, this.states[i])),
    );
    this.paid = days.map(({ id, award2 }) => new ZqhlItemView(theme, id, award2, takePaid));
    for (const [i, day] of this.free.entries()) this.signGroup.addChild(day).x = STEP * i;
    for (const [i, day] of this.paid.entries()) this.zlGroup.addChild(day).x = STEP * i;
    // If no pack is found the key shows 0点券.
    this.priceCount.text = `${packOf(TRACK)?.price[1] ?? 0}点券`;
    this.bindClick(this.priceBtn, () => getShop(TRACK));
    lightUp(this.priceBtn, lightsOf(theme).price);
    // The line swells to 1.1 and returns to 1, over and over; the way back is the shorter part.
    const breath = tween<Container>(this.tipsPai, { loop: true });
    breath.to(sized(1.1), 800, ease.quadOut).to(sized(1), 500, ease.quadIn);
    if (theme === THEMES[0]) {
      this.addChild(new Figure({ art: 'zqhl', enters: 'span_02', rests: 'idle_02', x: 720, y: 224, scale: 0.2 }));
    }
    // No handler of this page ends the order itself; the two answers are named here, along with
    // the order.
    this.guard(this.order, Id.ActZqhlInfoRes, Id.ActZqhlAwardRes);
    // Gives the cells a defined look before the first answer: free days read 未开始, paid ones 未解锁,
    // and the price is shown.
    this.refreshItems([], 0, false);
    this.hear(Id.ActZqhlInfoRes, ({ list, zlId, isBuy }: AppMsg.ActZqhlInfoRes) => {
      this.refreshItems(list, zlId, isBuy);
      // The mark is set for a day to sign today, or for paid days reached but not taken: a list of
      // 2 with zlId 1 leaves one. A missed day alone sets no mark, as signing it costs stones.
      this.mark(list.includes(TODAY) || (isBuy && zlId < list.length));
    });
  }
  override ask(): void {
    NetManager.send({}, Id.ActZqhlInfoReq);
  }
  private refreshItems(list: readonly number[], taken: number, isBought: boolean): void {
    // Must be stored with each refresh, or a tap would judge its cost by an older list.
    this.states = list;
    this.priceBtn.visible = !isBought;
    for (const [i, day] of this.free.entries()) {
      const state = list[i] ?? LATER;
      // Today and a missed day both open the key, but only today glows.
      day.refreshState(STATES[state] ?? '未开始', state === MISSED || state === TODAY, state === TODAY);
    }
    for (const [i, day] of this.paid.entries()) {
      // A paid day counts as reached when the list has an entry for it, even a missed one. Bought,
      // with list [1, -1] and taken 1, the first day reads 已领取, the second 领取 and a third 未开始.
      const isDue = isBought && i < list.length && i >= taken;
      const rest = i < taken ? '已领取' : isBought ? '未开始' : '未解锁';
      day.refreshState(isDue ? '领取' : rest, isDue);
    }
  }
  private sign(id: number, state: number): void {
    // A missed day costs 20 stones and is refused here when fewer are owned. Any other state costs
    // 0, so the check below passes and the order carries an empty cost list.
    const count = state === MISSED ? PRICE : 0;
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < count) popTips('符石不足~');
    else this.order.ask(count ? [{ itemId: PropEnum.FORGE_STONE, count }] : [], { id }, Id.ActZqhlSignReq);
  }
}

export class ZqhlView extends EventWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];

  constructor() {
    const events = Director.getModelByKey(HDModel);
    // Skins count from 1: skin 2 gives fairy. A number outside the list, 0 included, falls back to
    // daily.
    const theme = THEMES[events.getZQHLSkin() - 1] ?? THEMES[0];
    // SIGNS is indexed by the theme's place in THEMES, so the two lists must keep the same order.
    super({
      theme,
      title: '签到豪礼',
      sign: { ...SIGNS[THEMES.indexOf(theme)], isWhole: true },
      event: 'trackSign',
      tabs: [{ name: '签到豪礼', red: 1, page: () => new TrackPage(theme) }],
    });
  }
}
export class ZqhlMediator extends EventMediator<ZqhlView> {
  constructor(view: ZqhlView) {
    super(view, 'ZqhlMediator');
    // payOut returns a function, which is called at once.
    this.hear(Id.ActZqhlAwardRes, ({ addItem }: AppMsg.ActZqhlAwardRes) => payOut(addItem, { large: LARGE })());
  }
}
