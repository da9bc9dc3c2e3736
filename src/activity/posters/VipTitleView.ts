/*
 * Praises one VIP level in a small panel whose button closes it and opens the VIP view at that
 * same level. The one constant feeds the headline, the badge and the jump, so the three stay in
 * step when it is changed.
 */
import { CONFIG } from '../../core/CONFIG';
import { cross, panel, wearing } from '../../core/kitThemes';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { UIBase } from '../../core/UIBase';
import { VipBadge } from '../../core/ui/VipBadge';
import { own, skinned } from '../../engine/skin';

/** The level whose title it praises. */
const LEVEL = 12;

const { words, button } = wearing('pass');
const VipTitleActivity = panel(
  '贵族称号',
  640,
  480,
  {
    badge: own(() => new VipBadge(1), { x: 320, y: 200 }),
    titleLab: words(`VIP${LEVEL}专属称号与特权`, { centerX: 0, y: 318, size: 26 }),
    gotoBtn: button('立即前往', { x: 320, y: 404, width: 240, height: 80, size: 30 }),
    closeBtn: cross,
  },
  'pass',
);
class VipTitleUI extends skinned(VipTitleActivity, UIBase) {}

/** Shows the way to the highest titles. */
export class VipTitleView extends PanelView<VipTitleUI> {
  protected override readonly queues: readonly Queue[] = ['next'];

  initView(): void {
    const ui = this.open(new VipTitleUI());
    // The skin builds its badge with 1; only this call brings it to the level that the headline
    // names.
    ui.badge.show(LEVEL);
    ui.bindUIClick(ui.gotoBtn, () => {
      // The panel is taken away first, so that the VIP view does not open while this one is still
      // up.
      Director.popViewOf(this, false);
      CONFIG.openVIPView(LEVEL);
    });
  }
}

export class VipTitleMediator extends PanelMediator<VipTitleView> {
  constructor(view: VipTitleView) {
    super(view, 'VipTitleMediator');
  }
}
