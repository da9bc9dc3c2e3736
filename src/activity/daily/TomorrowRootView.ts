import { T_Item_Table } from '../../config/general';
import { ALL } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { TomorrowModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { countdown } from '../../core/ui/countdown';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { themeTile } from '../parts/themeTile';

const THEME = 'room';
const [BOX, CHOOSE, CLAIM] = [1, 2, 3];
/** What became of a card. */
const [OPEN, TAKEN, WAITING, READY] = [0, 1, 2, 3];
/** What the panel is told besides the kinds of answers. */
const [NEXT, DONE] = [9, 10];
const WIDTH = 920;
const CARD = { width: 270, height: 330 };
const TILE = 130;
const SHAKE = 80;
const { carved, words, bar, button } = wearing(THEME);
const model = (): TomorrowModel => Director.getModelByKey(TomorrowModel);

const Tile = themeTile(THEME, TILE);
const CardSkin = group(CARD, bar(ALL)).with({
  titleLab: words('', { x: 12, y: 22, width: CARD.width - 24, size: 24, bold: true, align: 'center' }),
  tile: own(() => new Tile(), { x: (CARD.width - TILE) / 2, y: 66 }),
  getDescLab: words('', { x: 12, y: 212, width: CARD.width - 24, size: 20, align: 'center' }),
  btn: button('', { x: CARD.width / 2, y: 280, width: 210, height: 70 }).with({
    btnLab: carved('', 27, { centerX: 0, centerY: -3 }),
  }),
});

/** One of the rewards that a box has dealt. */
class TomorrowAwardView extends skinned(CardSkin) {
  private readonly press = new UIWrap(this.btn);
  private stop?: () => void;

  constructor(private readonly send: (type: number, index: number) => void) {
    super();
  }
  setData({ itemId, count, rwdDay, getCd, isNextDay, showType }: AppMsg.TommoItem, index: number): void {
    const item = T_Item_Table.getVoByKey(itemId);
    this.tile.setData(itemId, count, rwdDay);
    this.titleLab.text = Language.getText(item?.name ?? 0);
    const wait = isNextDay ? '明日领取' : TimeUtil.getTimeShowByFloatDay(getCd / 1440);
    this.getDescLab.text = showType === OPEN && (getCd || isNextDay) ? `(CD:${wait})` : '';
    this.stop?.();
    this.stop = undefined;
    this.mark(showType, index);
    if (showType !== WAITING) return;
    const over = (): void => this.mark(READY, index);
    this.stop = countdown(this.btnLab, model().getCD(), (s) => TimeUtil.dayHoursMinSecondStr1(s), over);
  }
  private mark(state: number, index: number): void {
    this.btnLab.text = state === OPEN ? '选择' : state === TAKEN ? '已领取' : '领取';
    this.btn.alpha = [OPEN, WAITING, READY].includes(state) ? 1 : 0.5;
    this.press.onClick = () => {
      if (state === OPEN) this.send(CHOOSE, index);
      else if (state === READY) this.send(CLAIM, index);
      else popTips('未到领取时间~');
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stop?.();
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const RootSkin = panel(
  '在线好礼',
  WIDTH,
  540,
  {
    descLab: words('', { centerX: 0, y: 70, size: 26, bold: true }),
    descLabDone: words('今日奖励已全部领取，明日再来~', { centerX: 0, centerY: 0, size: 30, bold: true }),
    tab1Group: group({ y: 110, width: WIDTH, height: 400 }).with({
      boxGroup: group(
        { x: WIDTH / 2, y: 140, width: 240, height: 240, middle: true },
        picture('charge_107_png', { width: 240, height: 240 }),
      ),
      cqBtn: button('抽取奖励', { x: WIDTH / 2, y: 330, width: 250, height: 76 }),
    }),
    tab2Group: group({ y: 116 }).with({ itemGroup: group() }),
    tipLeftLabel: words('', { centerX: 0, y: 468, size: 22 }),
    closeBtn: cross,
  },
  THEME,
);
class TomorrowRootUI extends skinned(RootSkin, UIBase) {}

/** Gifts for time spent in a pond: a box deals cards, one is chosen, waited for and claimed. */
export class TomorrowRootView extends PanelView<TomorrowRootUI> {
  private readonly order = new Order();
  private cards!: Rows<TomorrowAwardView>;

  initView(): void {
    const ui = this.open(new TomorrowRootUI());
    const make = (): TomorrowAwardView => new TomorrowAwardView((type, index) => this.ask(type, index));
    this.cards = new Rows(ui.itemGroup, (i) => ({ x: i * CARD.width }), make);
    ui.bindUIClick(ui.cqBtn, () => this.ask(BOX, 0));
    this.show();
    model().checkTomorrow();
  }
  private ask(type: number, index: number): void {
    this.order.ask([], { type, index }, Id.GetTomorrowReq);
  }

  freshView(kind: number): void {
    this.order.end();
    if (kind === DONE || (kind !== NEXT && model().isEnd !== 0)) this.show('descLabDone');
    else if (kind === NEXT || model().isCQ()) this.showBox();
    else if (kind === BOX) this.openBox();
    else this.showCards();
  }
  private show(part?: 'tab1Group' | 'tab2Group' | 'descLabDone'): void {
    const { ui } = this;
    for (const name of ['tab1Group', 'tab2Group', 'descLabDone'] as const) ui[name].visible = name === part;
    ui.descLab.text = ui.tipLeftLabel.text = '';
  }
  private showBox(): void {
    this.show('tab1Group');
    this.ui.descLab.text = '点击抽取下一阶段奖励';
  }
  private openBox(): void {
    const { boxGroup } = this.ui;
    removeTweens(boxGroup);
    tween(boxGroup)
      .to({ angle: 9 }, SHAKE, ease.sineInOut)
      .to({ angle: -9 }, SHAKE * 2, ease.sineInOut)
      .to({ angle: 9 }, SHAKE * 2, ease.sineInOut)
      .to({ angle: 0 }, SHAKE, ease.sineInOut)
      .call(() => this.showCards());
  }
  private showCards(): void {
    const { items, leftCount } = model();
    const { ui } = this;
    const isChosen = model().getCD() > 0;
    const gap = items.length < 3 ? 80 : 15;
    this.show('tab2Group');
    ui.descLab.text = isChosen ? '即将领取奖励' : '选择一个奖励领取';
    if (!isChosen && leftCount > 0) ui.tipLeftLabel.text = `剩余奖励数量: ${leftCount}`;
    const left = (WIDTH - items.length * (CARD.width + gap) + gap) / 2;
    for (const [i, card] of this.cards.show(items).entries()) card.x = left + i * (CARD.width + gap);
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    removeTweens(this.ui.boxGroup);
    super.destroy();
  }
}

export class TomorrowMediator extends PanelMediator<TomorrowRootView> {
  constructor(view: TomorrowRootView) {
    super(view, 'TomorrowMediator');
    this.subscrib(NotifyEnum.FRESH_TOMORROW, (kind: number) => view.freshView(kind));
  }
}
