/*
 * Plays a letter animation in the middle of the screen and then waits for one tap, which closes
 * the panel and opens the returning event. The kind given to the constructor only picks the
 * animations; what follows is the same for both.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { Act } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';

const LETTER = 'hghd_xin';

const HGHDTipsSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ ...ALL, middle: true }).with({
    dbGroup: group({ centerX: 0, centerY: 0, width: 0, height: 0 }),
  }),
});
class HGHDTipsUI extends skinned(HGHDTipsSkin, UIBase) {}

/** Invites a player who is back (1), or who has just unlocked the pass (2): once it has played, a tap leads to the event. */
export class HGHDTipsView extends PanelView<HGHDTipsUI> {
  private db?: Armature;

  constructor(private readonly kind: number) {
    super();
  }
  initView(): void {
    const ui = this.open(new HGHDTipsUI());
    this.db = ui.dbGroup.addChild(DBFactory.instance.getDB(LETTER, LETTER, LETTER));
    // Kind 1 names span1 and idle1, kind 2 names span2 and idle2, so one armature serves both.
    new Act(this.db, `span${this.kind}`, `idle${this.kind}`).end(() => {
      // The listener is added only here, so an earlier tap cannot skip the letter, and once keeps
      // a double tap from opening the event twice.
      ui.eventMode = 'static';
      ui.once('pointertap', () => {
        Director.popViewOf(this);
        CONFIG.openHGHD();
      });
    });
  }
  override destroy(): void {
    // Handed back under the same name it was fetched with.
    DBFactory.instance.destory(this.db, LETTER);
    super.destroy();
  }
}
export class HGHDTipsMediator extends PanelMediator<HGHDTipsView> {
  constructor(view: HGHDTipsView) {
    super(view, 'HGHDTipsMediator');
  }
}
