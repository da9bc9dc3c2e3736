/*
 * Puts a speech bubble above the middle of the stage and a click effect at the middle. Lettering
 * and effect load separately, and each appears when its own load is done. The view may be
 * destroyed before that, so both callbacks check isOver first.
 */
import { GuideUtils } from '../../../core/guide/GuideUtils';
import { Picture, stage } from '../../../engine/display';
import { fetchRes, loadGroup, releaseGroup } from '../../../engine/resources';
import { group, picture, skinned } from '../../../engine/skin';

const GROUP = 'guide';
const LETTERING = 'gt_font27_png';
const [BUBBLE, WORDS] = [
  { width: 250, height: 100 },
  { width: 202, height: 72 },
];
const FirstEnterSkin = group().with({
  talk: group({ ...BUBBLE, middle: true }, picture('gt_bg_png', { ...BUBBLE, borders: 10 })),
});

/** Shows somebody new where to touch the water; the touch itself goes through. */
export class GuideForFirstEnter extends skinned(FirstEnterSkin) {
  private isOver = false;

  constructor() {
    super();
    this.eventMode = 'none';
    this.talk.position.set(stage.width / 2, stage.height / 2 - 150);
    const words = this.talk.addChild(new Picture(LETTERING));
    // Centres the lettering in the bubble: (250 - 202) / 2 = 24 across and (100 - 72) / 2 = 14
    // down.
    words.position.set((BUBBLE.width - WORDS.width) / 2, (BUBBLE.height - WORDS.height) / 2);
    // An empty bubble says nothing.
    this.talk.visible = false;
    fetchRes(LETTERING, () => {
      if (!this.isOver) this.talk.visible = true;
    });
    loadGroup(GROUP, {
      done: () => {
        if (!this.isOver) GuideUtils.instance().showEFClick(this, stage.width / 2, stage.height / 2);
      },
    });
  }
  override destroy(): void {
    // A second call must not get past here, or the group loaded once would be released twice.
    if (this.isOver) return;
    this.isOver = true;
    GuideUtils.instance().hideEFClick();
    this.removeFromParent();
    super.destroy({ children: true });
    releaseGroup(GROUP);
  }
}
