import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, crossAt } from '../../core/kit';
import { Act } from '../../core/motion/script';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';

const POSTER = 'lzzGift';
/** It is made for the lowest stage, and fills others up to the highest on which its ends still show. */
const [LOWEST, HIGHEST] = [576, 720];
const LOW = 36;

const BossPopSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ ...ALL, middle: true }).with({
    // Its crest stands high above its frame.
    dbGroup: group({ centerX: 0, centerY: LOW, width: 0, height: 0 }),
    closeBtn: crossAt({ right: 172, top: 40 + LOW, visible: false }),
  }),
});
class BossPopUI extends skinned(BossPopSkin, UIBase) {}

/** Tells of the bosses. It plays to its end first; then any tap closes it. */
export class BossPopView extends PanelView<BossPopUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private db?: Armature;

  initView(): void {
    const ui = this.open(new BossPopUI());
    this.db = ui.dbGroup.addChild(DBFactory.instance.getDB(POSTER, POSTER, POSTER));
    const height = Math.min(CONFIG.height, HIGHEST);
    this.db.scale.set(height / LOWEST);
    ui.root.top = ui.root.bottom = (CONFIG.height - height) / 2;
    SoundMgr.playSound('sound_qtlgfont');
    new Act(this.db, 'span', 'idle').end(() => {
      ui.closeBtn.visible = true;
      ui.eventMode = 'static';
      ui.on('pointertap', () => this.closeView());
    });
  }
  override destroy(): void {
    DBFactory.instance.destory(this.db, POSTER);
    super.destroy();
  }
}

export class BossPopMediator extends PanelMediator<BossPopView> {
  constructor(view: BossPopView) {
    super(view, 'BossPopMediator');
  }
}
