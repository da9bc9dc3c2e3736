import { wearing } from '../../core/kitThemes';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { removeTweens, sized, tween } from '../../engine/tween';

const SIZE = 52;
const [GROWS, STAYS] = [200, 4000];
const { ink, barOn } = wearing('boss');
const BUBBLE = { width: 330, height: 62 };

const HelpSkin = group({ width: SIZE, height: SIZE }, picture('cui_helpBtn_png', { width: SIZE, height: SIZE })).with({
  tipsGroup: group(
    { ...BUBBLE, x: SIZE, y: SIZE + 4 },
    barOn({ width: BUBBLE.width, height: BUBBLE.height }),
    ink('炮倍为捕获该BOSS时的炮倍', { centerX: 0, centerY: 0, size: 23 }),
  ),
});
/** Tells which gun the lines of a board name. */
export class GunHelp extends skinned(HelpSkin) {
  private readonly press = new UIWrap(this);

  constructor() {
    super();
    const { tipsGroup } = this;
    // It grows out of the key, to the left.
    tipsGroup.pivot.set(BUBBLE.width, 0);
    tipsGroup.visible = false;
    this.press.onClick = () => {
      removeTweens(tipsGroup);
      tipsGroup.visible = !tipsGroup.visible;
      if (!tipsGroup.visible) return;
      tipsGroup.scale.set(0);
      tween(tipsGroup).to(sized(1), GROWS).wait(STAYS).set({ visible: false });
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.tipsGroup);
    this.press.destroy();
    super.destroy({ children: true });
  }
}
