import { type T_EquipEffect, T_EquipEffect_Table } from '../../config/equipment';
import { ALL, gold, words } from '../../core/kit';
import { Director } from '../../core/screens/Director';
import { type Container, fromStage, Group, Picture, toStage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';

const [SIZE, STEP] = [58, 66];
const [WIDTH, EDGE, SHOWN] = [430, 18, 76];
const ASIDE = SHOWN + 2 * EDGE;

const TipSkin = group({ width: WIDTH }, picture('cui_tips_png', { borders: 24, ...ALL })).with({
  iconBmp: picture('', { x: EDGE, y: EDGE, width: SHOWN, height: SHOWN }),
  titleLab: gold('', { x: ASIDE, y: EDGE - 2, size: 26 }),
  infoLab: words('', { x: ASIDE, y: EDGE + 36, width: WIDTH - ASIDE - EDGE, size: 22, lineSpacing: 6 }),
});
/** What one skill does. */
class SkillTip extends skinned(TipSkin) {
  constructor({ res, name, lv1Desc }: T_EquipEffect) {
    super();
    this.eventMode = 'none';
    this.iconBmp.key = `${res}_png`;
    this.titleLab.text = name;
    this.infoLab.text = lv1Desc;
    this.height = Math.max(SHOWN, this.infoLab.y + this.infoLab.height - EDGE) + 2 * EDGE;
  }
}
/** The window that something stands in. */
const windowOf = (part: Container): Container => {
  let window = part;
  while (window.parent && window.parent !== Director.getUILayer()) window = window.parent;
  return window;
};

/** What a piece can do, one below the other or in a row: a tap on a skill tells, until the next touch. */
export class SkillIcons extends Group {
  private tip?: SkillTip;

  constructor(private readonly inRow = false) {
    super();
  }

  show(ids: readonly number[]): void {
    this.hush();
    for (const icon of this.removeChildren()) icon.destroy();
    ids.forEach((id, i) => {
      const skill = T_EquipEffect_Table.getVoByKey(id);
      if (!skill) return;
      const icon = this.addChild(new Picture(`${skill.res}_png`));
      Object.assign(icon, { width: SIZE, height: SIZE, [this.inRow ? 'x' : 'y']: STEP * i, eventMode: 'static' });
      icon.on('pointertap', () => this.tell(skill, icon));
    });
  }
  private tell(skill: T_EquipEffect, icon: Container): void {
    // The window may close under a finger.
    if (this.destroyed) return;
    this.hush();
    // In the window itself: another one may come and lie over both.
    const window = windowOf(this);
    this.tip = window.addChild(new SkillTip(skill));
    const beside = this.inRow ? { x: 0, y: STEP } : { x: STEP, y: 0 };
    this.tip.position.copyFrom(fromStage(window, toStage(icon, beside)));
    window.once('pointerdown', this.hush, this);
  }
  private hush(): void {
    this.tip?.destroy({ children: true });
    this.tip = undefined;
  }
  override destroy(): void {
    this.hush();
    super.destroy({ children: true });
  }
}
