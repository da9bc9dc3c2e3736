/*
 * Shows one box for each login gift and lets the player take the one of the current day. A tap
 * goes from the box to take, which turns down other days with a tip and orders today's gift by its
 * code. The mediator hands the answer to answered, which closes the window and looks up in AFTER
 * what follows. The day counts from 1 throughout, while LOGIN_GIFTS is read from 0.
 */
import { PropEnum } from '../../config/enums/items';
import { CommonEnum } from '../../config/enums/status';
import { LOGIN_GIFTS } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { ALL, gold } from '../../core/kit';
import { panel, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { ResUtils } from '../../core/res/ResUtils';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { QDModel } from '../../core/session/QDModel';
import { UIBase } from '../../core/UIBase';
import { HandUtils } from '../../core/ui/HandUtils';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';

const THEME = 'daily';
const BOX = { width: 280, height: 320 };
/**
 * A box and a gap of 20. Three boxes end at 50 + 600 + 280 = 930, which leaves the same 50 on the
 * right of the panel as on the left.
 */
const STEP = 300;
const LEFT = 50;
const GIFT = 'fgift_mc';

/** What follows a gift, by its answer's status. Who is asked for something sees no further pop-ups. */
const AFTER: Readonly<Partial<Record<number, () => void>>> = {
  0: () => AutoFFPopUtils.next(),
  10: () => {
    QDModel.qd.setComent();
    AutoFFPopUtils.resetPop([]);
  },
  12: () => {
    AutoFFPopUtils.resetPop([]);
    NetManager.send({ code: CommonEnum.SYSPOP1 }, Id.CommonStatus);
  },
};

const { carved, words, ink, bar, barOn } = wearing(THEME);
const BoxSkin = group(BOX, bar(ALL)).with({
  todayBg: barOn(ALL),
  dayLab: carved('', 32, { centerX: 0, y: 16 }),
  giftGroup: group({ x: BOX.width / 2, y: 134, width: 0, height: 0, scale: 0.74 }),
  countLab: gold('', { centerX: 0, y: 236, size: 30 }),
  takeLab: ink('点击领取', { centerX: 0, y: 280, size: 24, bold: true }),
  tipLab: words('明日登录可领', { centerX: 0, y: 280, size: 22, bold: true }),
  getBmp: group(ALL, picture('cui_shade_png', ALL), carved('已领取', 40, { centerX: 0, centerY: 0 })),
});
/** The gift of one of the first days. */
class GiftBox extends skinned(BoxSkin) {
  private readonly press = new UIWrap(this);

  constructor(box: number, today: number, take: () => void) {
    super();
    const isToday = box === today;
    this.label = `${box}`;
    this.dayLab.text = `第${box}天`;
    this.countLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, LOGIN_GIFTS[box - 1].coins)}金币`;
    // On day 2, box 1 is covered as taken, box 2 invites a tap and box 3 promises tomorrow. On day
    // 1, box 3 shows none of these.
    this.tipLab.visible = box === today + 1;
    this.todayBg.visible = this.takeLab.visible = isToday;
    this.getBmp.visible = box < today;
    // The whole box reacts to taps in every state, so it is the view's take that has to tell the
    // days apart.
    this.press.onClick = take;
    ResUtils.getFly(GIFT, GIFT, (gift) => {
      // The animation may arrive after the window was closed, when there is no group left to put
      // it in.
      if (this.destroyed) return;
      this.giftGroup.addChild(Object.assign(gift, { middle: true }));
      if (isToday) gift.play('play');
      else gift.stop('stop');
    });
  }
  override destroy(): void {
    // The view destroys its boxes itself and then its own tree, so a second call must do nothing.
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const FGiftSkin = panel(
  '登录送好礼',
  980,
  492,
  {
    boxGroup: group({ x: LEFT, y: 84 }),
    tipsLab: words('连续三天登录，每天领取一份礼物', { centerX: 0, y: 419, size: 24, bold: true }),
  },
  THEME,
);
class FGiftUI extends skinned(FGiftSkin, UIBase) {}

/** A gift on each of the first three days. It has no cross: whoever sees it takes what is his. */
export class FGiftView extends PanelView<FGiftUI> {
  private readonly order = new Order();
  private boxes: readonly GiftBox[] = [];

  constructor(private readonly day: number) {
    super();
  }
  initView(): void {
    const { boxGroup } = this.open(new FGiftUI());
    this.boxes = LOGIN_GIFTS.map((_, i) => new GiftBox(i + 1, this.day, () => this.take(i + 1)));
    // The boxes go in before the hand, so that it is drawn over them. For day 2 the hand is at 300
    // + 180 = 480, which is 180 into the second box.
    for (const [i, box] of this.boxes.entries()) boxGroup.addChild(box).x = STEP * i;
    // On top of the boxes beside it.
    HandUtils.showHand(boxGroup, STEP * (this.day - 1) + 180, 150);
  }
  private take(box: number): void {
    if (this.moving) return;
    // Only today's box reaches the order. Its list of costs is empty, as the gift is free.
    if (box < this.day) popTips('已经领取过了~');
    else if (box > this.day) popTips('还没到领取时间~');
    else this.order.ask([], { code: LOGIN_GIFTS[box - 1].code }, Id.CodeGiftReq);
  }
  answered({ status, items }: AppMsg.CodeGiftRes): void {
    // The order ends and the window closes whatever the status is, so a failure is told by a tip
    // after the window has been left.
    this.order.end();
    this.leave();
    const after = AFTER[status];
    // The follow-up is handed to payOut rather than called here, so that it belongs to the showing
    // of the prizes.
    if (after) payOut(items, { after })();
    else popTips(`领取失败：${status}`);
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    // The hand is put up through HandUtils, so it is cleared there too and not left to the boxes.
    HandUtils.clearHand(0);
    for (const box of this.boxes) box.destroy();
    super.destroy();
  }
}
export class FGiftMediator extends PanelMediator<FGiftView> {
  constructor(view: FGiftView) {
    super(view, 'FGiftMediator');
    this.hear(Id.CodeGiftRes, (answer: AppMsg.CodeGiftRes) => view.answered(answer));
  }
}
