import { CONFIG } from '../../core/CONFIG';
import { button, carved, cross, field, panel, sheet } from '../../core/kit';
import { NetManager } from '../../core/net/NetManager';
import type { CenterMessage } from '../../core/notify';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import type { Bought } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { NwanGiftBarrageView } from './NwanGiftBarrageView';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'road';
/** What a gun still has to reach, and the pack that brings it there. */
const SMALL = { shopId: 307, mark: '直升1000万' };
const LARGE = { shopId: 308, mark: '直升5000万' };
const LARGE_FROM = 13;
const MOST = 30;

/** All that a gun needs for its next great step, and what others say of it. */
export class NwanGiftView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];
  private readonly board = new OfferBoard(THEME, WHOLE);
  private readonly barrage = new NwanGiftBarrageView();

  constructor() {
    super({ theme: THEME, title: '直升礼包' });
  }
  protected fill(ui: PackUI): void {
    const offer = um().getMaxGunID() < LARGE_FROM ? SMALL : LARGE;
    ui.wholeGroup.addChild(this.board);
    this.board.show(offer);
    this.addChild(this.barrage);
    // A tap beside a comment that is held lets it go on.
    this.eventMode = 'static';
    this.on('pointertap', () => this.barrage.letGo());
    this.hear(Id.GiftBarrageRes, ({ list }: AppMsg.GiftBarrageRes) => {
      CONFIG.giftNWan = true;
      ui.timeLab.text = '玩家弹幕评价';
      this.barrage.setBarrageList(list.filter(({ nickName, content }) => nickName && content));
      this.barrage.startBarrage();
    });
    NetManager.send(new AppMsg.GiftBarrageReq({ shopId: offer.shopId }), Id.GiftBarrageReq);
  }
  /** Who buys the small one is asked for a word wherever he buys it. */
  protected override bought(purchase?: CenterMessage<Bought>): void {
    if (purchase?.data?.shopId === LARGE.shopId) CONFIG.openBarrageInput(LARGE.shopId);
  }
  override destroy(): void {
    this.barrage.destroy();
    this.board.destroy();
    super.destroy();
  }
}

const ConfirmInputSkin = panel('', 640, 360, {
  titleLabel: carved('弹幕评价(开放测试)', 24, { centerX: 0, top: -4 }),
  paper: sheet({ left: 40, right: 40, top: 70, height: 150 }).with({
    nameEditText: field({ left: 24, right: 24, centerY: 0, prompt: '点击输入', maxLength: MOST }),
  }),
  btnSure: button('发送', { width: 220, height: 74, centerX: 0, bottom: 36 }),
  closeBtn: cross,
});
class InputUI extends skinned(ConfirmInputSkin, UIBase) {}

/** Whoever bought a pack can tell others of it. */
export class NwanGiftBarrageInputView extends PanelView<InputUI> {
  constructor(private readonly shopId: number) {
    super();
  }
  initView(): void {
    const ui = this.open(new InputUI());
    ui.bindUIClick(ui.btnSure, () => this.say(ui.nameEditText.text), this, false, 2);
  }
  private say(content: string): void {
    if (!content) popTips('请输入内容');
    else if (content.length > MOST) popTips('内容不能超过30个字');
    else {
      NetManager.send(new AppMsg.GiftSendBarrageReq({ shopId: this.shopId, content }), Id.GiftSendBarrageReq);
      this.closeView();
    }
  }
}
