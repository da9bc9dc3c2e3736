import { CoinChangeType, PropEnum } from '../../config/enums/items';
import { EVENTS } from '../../config/eventList';
import { type T_OneShop, T_OneShop_Table } from '../../config/offers';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { moneyIn } from '../../core/session/bonus';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AddBtn } from '../../core/ui/AddBtn';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { hangSign } from '../parts/EventWindow';
import type { Figure } from '../parts/Figure';
import { heapOf } from '../parts/heapOf';
import { lightUp } from '../parts/lights';
import { BossStill } from './BossStill';
import { dressNow, type SeasonDress } from './dress';
import { hunt } from './huntRooms';

const PRIVILEGE = 1;
const RED = [EVENTS.season.red, 5] as const;
const WINDOW = { width: 1150, height: 600 };
const TIER = { width: 262, height: 404 };
const STEP = 272;
const DOTS = [RedTipsUitls.HSBSDTAB1, RedTipsUitls.HSBSDTAB2, RedTipsUitls.HSBSDTAB3];

const rules = (what: string): string => `1、活动期间内每个特权礼包限购一次；
2、购买特权礼包后击杀指定BOSS可获得特权${what}返还奖励；
3、三档特权礼包购买多个情况下，击杀指定BOSS特权返还${what}全部计算；
4、特权返还${what}未达最高上限，活动结束后通过邮件发放；
5、特权返还${what}达到最高上限，可直接在活动页面领取，未领取活动结束后通过邮件发放；
`;

const tierSkin = (theme: Theme) => {
  const { bar, words, button, progress, fill, caption, worth } = wearing(theme);
  const place = { x: TIER.width / 2, y: 363, width: 200, height: 66 };
  return group(TIER, bar(ALL)).with({
    moneyBmp: picture('', { centerX: 0, y: 6 }),
    nowLab: words('购买立得', { centerX: 0, y: 136, size: 22 }),
    totalLab: worth('', { centerX: 0, y: 160, size: 32 }),
    maxTip: words('特权最高返还', { centerX: 0, y: 206, size: 22 }),
    maxLab: worth('', { centerX: 0, y: 230, size: 32 }),
    bar: progress({ x: 30, y: 284, width: TIER.width - 60, height: 30 }).with({
      fill: fill(TIER.width - 60),
      curLab: gold('', { centerX: 0, centerY: 0, size: 21 }),
    }),
    priceGroup: button('', place).with({ priceCount: caption('', 26) }),
    getBtn: button('领取', place),
    goToBtn: button('前往捕猎', place),
    getedImg: words('已领取', { centerX: 0, y: 346, size: 28, bold: true }),
  });
};
class TierUI extends skinned(tierSkin('boss')) {}

/** One privilege: what it brings at once, and how much of its refund is caught. */
class Tier extends TierUI {
  private readonly taps = [new UIWrap(this.priceGroup), new UIWrap(this.getBtn), new UIWrap(this.goToBtn)];
  private readonly shopId: number;
  private readonly unit: string;
  /** What was bought, under either number. */
  private own?: AppMsg.GetItem;

  constructor(
    private readonly record: T_OneShop,
    { theme, forEnergy, boss }: SeasonDress,
    private readonly take: (shopId: number) => void,
  ) {
    super(tierSkin(theme));
    const { shopidc, shopidp, coin_max: most } = record;
    this.shopId = forEnergy ? shopidp : shopidc;
    this.unit = forEnergy ? '能量' : '金币';
    this.moneyBmp.key = heapOf(this.shopId, !forEnergy);
    this.maxLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, most)}${this.unit}`;
    this.priceCount.text = `${packOf(this.shopId)?.price[1] ?? 0}点券`;
    lightUp(this.getBtn, 'effect_hsbsdGet');
    const [buy, claim, go] = this.taps;
    buy.onClick = () => getShop(this.shopId);
    claim.onClick = () => this.claim();
    go.onClick = () => hunt(boss, forEnergy);
    this.writeMoney();
    this.fresh([]);
  }
  /** What it brings at once, with the player's bonus. */
  writeMoney(): void {
    this.totalLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, moneyIn(this.shopId)?.count ?? 0)}${this.unit}`;
  }
  /** Tells whether the refund can be taken. */
  fresh(list: readonly AppMsg.GetItem[]): boolean {
    const { shopidc, shopidp, coin_max: most } = this.record;
    this.own = list.find(({ itemId }) => itemId === shopidc || itemId === shopidp);
    const caught = Number(this.own?.count ?? 0);
    const isTaken = caught < 0;
    const isFull = caught >= most;
    this.priceGroup.visible = !this.own;
    this.getBtn.visible = isFull;
    this.getedImg.visible = isTaken;
    this.goToBtn.visible = !!this.own && !isFull && !isTaken;
    this.curLab.text = this.own
      ? `已返${CONFIG.reconvertCount(PropEnum.GOLD, isTaken ? most : Math.min(caught, most))}`
      : '未激活';
    this.fill.visible = caught !== 0;
    this.fill.width = Math.max(36, (TIER.width - 60) * (isTaken ? 1 : Math.min(1, caught / most)));
    return isFull;
  }
  private claim(): void {
    if (this.own) this.take(this.own.itemId);
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

const viewSkin = (theme: Theme, title: string) => {
  const { words, worth } = wearing(theme);
  return panel(
    title,
    WINDOW.width,
    WINDOW.height,
    {
      timeLab: words('', { x: 56, y: 64, size: 22 }),
      tipLab: words('', { x: 108, y: 514, width: 934, size: 22, wrap: true, lineSpacing: 2 }),
      bossGroup: group({ x: 168, y: 260 }),
      bossName: worth('', { x: 50, y: 372, width: 236, align: 'center', size: 28 }),
      addGroup: group({ x: 58, y: 424 }),
      selectGroup: group({ x: 300, y: 102 }),
      help: group(
        { right: 84, top: 18, width: 52, height: 52, middle: true },
        picture('cui_helpBtn_png', { width: 52, height: 52 }),
      ),
      closeBtn: cross,
    },
    theme,
  );
};
class PrivilegeUI extends skinned(viewSkin('boss', ''), UIBase) {}

/** Packs whose buyers get back their greatest catch of the season's boss. */
export class PrivilegeView extends PanelView<PrivilegeUI> {
  protected override readonly queues = ['next', 'roomNext', 'bankupNext'] as const;
  private readonly dress = dressNow();
  private readonly boss = new BossStill(this.dress, 0.68, { width: 236, height: 230 });
  private readonly badge = new AddBtn(this.dress.forEnergy ? CoinChangeType.PET : CoinChangeType.COIN);
  private sign?: Figure;
  private readonly order = new Order();
  private tiers: readonly Tier[] = [];
  private list: readonly AppMsg.GetItem[] = [];

  initView(): void {
    const { theme, privilege, time, forEnergy, sign, bossName } = this.dress;
    const ui = this.open(new PrivilegeUI(viewSkin(theme, privilege)));
    const [from, to] = time;
    if (sign) this.sign = hangSign(ui.root, sign, WINDOW);
    ui.bossGroup.addChild(this.boss);
    ui.bossName.text = bossName;
    ui.addGroup.addChild(this.badge).onChange = () => {
      for (const tier of this.tiers) tier.writeMoney();
    };
    ui.timeLab.text = TimeUtil.period(from, to);
    const what = forEnergy ? '能量' : '金币';
    const { marked } = wearing(theme);
    ui.tipLab.runs = [
      { text: '购买礼包后立得 ' },
      { ...marked, text: `${what}返还` },
      { text: `特权：活动期间内捕获试炼BOSS获得最高一笔${what}` },
      { ...marked, text: '（不超过该档最高返还）' },
      { text: `活动结束后，通过邮件发放，如达到特权最高可返${what}则可提前领取。` },
    ];
    ui.bindUIClick(ui.help, () => openRules(rules(what)));
    this.tiers = T_OneShop_Table.getAllVo().map((record, i) => {
      const take = (shopId: number): void => {
        this.order.ask([], { shopId, type: Number(forEnergy) }, Id.ActHSBossGiftAwardReq);
      };
      const tier = ui.selectGroup.addChild(new Tier(record, this.dress, take));
      tier.x = STEP * i;
      return tier;
    });
    NetManager.send({ type: PRIVILEGE }, Id.ActHSInfoReq);
  }
  setData(list: readonly AppMsg.GetItem[]): void {
    this.list = list;
    const due = this.tiers.map((tier) => tier.fresh(list));
    for (const [i, tier] of this.tiers.entries()) {
      if (due[i]) RedTipsUitls.addRed(tier, DOTS[i], TIER.width - 12, 12);
      else RedTipsUitls.removeRed(DOTS[i]);
    }
    Director.getModelByKey(RedPointModel).markRed(...RED, due.includes(true));
    RedTipsUitls.refresh(RedTipsUitls.HSBSD);
  }
  won(addItem: readonly AppMsg.GetItem[]): void {
    this.order.end();
    payOut(addItem)();
  }
  protected override leave(): void {
    const isOver = this.list.length >= this.tiers.length && this.list.every(({ count }) => Number(count) < 0);
    if (isOver) {
      Director.getModelByKey(HDModel).setHSBSDSkin(0);
      _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'hsbsd');
    }
    super.leave();
  }
  override destroy(): void {
    for (const dot of DOTS) RedTipsUitls.removeRed(dot);
    for (const part of [this.boss, this.badge, this.sign]) part?.destroy();
    super.destroy();
  }
}

export class PrivilegeMediator extends PanelMediator<PrivilegeView> {
  constructor(view: PrivilegeView) {
    super(view, 'PrivilegeMediator');
    this.subscrib(NotifyEnum.FRESH_HSBSD_VIEW, ({ list }: AppMsg.ActHSBossGiftRes) => view.setData(list));
    this.hear(Id.ActHsAwardRes, ({ addItem }: AppMsg.ActHsAwardRes) => view.won(addItem));
  }
}
