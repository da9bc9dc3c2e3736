/*
 * Shows small pop-up pages that explain an item with its picture, a text and a button to close.
 * `lesson` describes such a page, LessonView turns the description into a popped-up window whose
 * button runs the caller's callback, and the exported classes pass in ready descriptions.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { button, gold, ink, panel, sheet } from '../../../core/kit';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import * as UIUtil from '../../../core/ui/UIUtil';
import { picture, skinned } from '../../../engine/skin';

/** A page that tells what an item is for. */
const lesson = (title: string, itemId: number, text: string) =>
  panel(title, 700, 440, {
    page: sheet({ left: 34, right: 34, top: 74, height: 230 }).with({
      icon: picture(`goodsicon_${itemId}_png`, { x: 36, centerY: 0, width: 150, height: 150 }),
      textLab: ink({ x: 214, y: 46, width: 390, size: 26, lineSpacing: 14, wrap: true, text }),
      ownLab: gold('', { x: 214, y: 156, size: 30 }),
    }),
    closeBtn: button('知道了', { centerX: 0, bottom: 28, width: 220, height: 74 }),
  });
class LessonView extends skinned(lesson('', 0, ''), UIBase) {
  constructor(skin: ReturnType<typeof lesson>, close: () => void) {
    super(skin);
    this.bindUIClick(this.closeBtn, close);
    UIUtil.popView(this.root);
  }
}

const WARHEADS = lesson(
  '弹头',
  PropEnum.BRONZE_WARHEAD,
  '捕获首领有机会获得弹头\n点击渔场左侧的弹头图标即可使用\n弹头越珍贵，炸出的金币越多',
);
const TICKETS = lesson('渔票', PropEnum.FISH_TICKIT, '恭喜你获得了渔票！\n回到大厅可以兑换丰厚的奖励');

/** Tells where warheads come from. */
export class GuideForGetWarView extends LessonView {
  constructor(close: () => void) {
    super(WARHEADS, close);
  }
}
/** Tells what the first fish tickets are for. */
export class GuideForTicketView extends LessonView {
  constructor(close: () => void) {
    super(TICKETS, close);
    // The description is built once, when the module loads, with an empty ownLab, so the amount is
    // read here, when the window is made. It has to follow super, which sets up the parts of the
    // skin.
    this.ownLab.text = `当前持有 ${CONFIG.reconvertCount(0, um().getFishTicket())}`;
  }
}
