import { CONFIG } from '../../../core/CONFIG';
import { button, gold, ink, panel, sheet } from '../../../core/kit';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import * as UIUtil from '../../../core/ui/UIUtil';
import { picture, skinned } from '../../../engine/skin';

const closeBtn = button('知道了', { centerX: 0, bottom: 28, width: 220, height: 74 });
const GuideForGetWar = panel('弹头', 700, 440, {
  page: sheet({ left: 34, right: 34, top: 74, height: 230 }).with({
    icon: picture('goodsicon_50003_png', { x: 36, centerY: 0, width: 150, height: 150 }),
    textLab: ink({
      x: 214,
      centerY: 0,
      width: 390,
      size: 26,
      lineSpacing: 14,
      wrap: true,
      text: '捕获首领有机会获得弹头\n点击渔场左侧的弹头图标即可使用\n弹头越珍贵，炸出的金币越多',
    }),
  }),
  closeBtn,
});
const GuideForTicket = panel('渔票', 700, 440, {
  page: sheet({ left: 34, right: 34, top: 74, height: 230 }).with({
    icon: picture('goodsicon_30002_png', { x: 36, centerY: 0, width: 150, height: 150 }),
    textLab: ink({
      x: 214,
      y: 38,
      width: 390,
      size: 26,
      lineSpacing: 14,
      wrap: true,
      text: '恭喜你获得了渔票！\n回到大厅可以兑换丰厚的奖励',
    }),
    ownLab: ink({ x: 214, y: 150, size: 26, text: '当前持有' }),
    ticketLab: gold('', { x: 330, y: 146, size: 34 }),
  }),
  closeBtn,
});

/** Tells where warheads come from. */
export class GuideForGetWarView extends skinned(GuideForGetWar, UIBase) {
  constructor(close: () => void) {
    super();
    this.bindUIClick(this.closeBtn, close);
    UIUtil.popView(this.root);
  }
}
/** Tells what the first fish tickets are for. */
export class GuideForTicketView extends skinned(GuideForTicket, UIBase) {
  constructor(close: () => void) {
    super();
    this.ticketLab.text = CONFIG.reconvertCount(0, um().getFishTicket());
    this.bindUIClick(this.closeBtn, close);
    UIUtil.popView(this.root);
  }
}
