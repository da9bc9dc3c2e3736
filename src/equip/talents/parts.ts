/*
 * Small pieces for the talent page: a tab, a cost cell and a room skill. The cell and the skill
 * are filled by their owner through setData and show. A tap on the skill puts up the one shared
 * LongPressTipsView with text that show prepared, and a listener on the stage takes it away at the
 * next touch elsewhere.
 */
import { T_EquipEffect_Table, type T_TFLevel } from '../../config/equipment';
import { carved, gold, plate } from '../../core/kit';
import { Director } from '../../core/screens/Director';
import { ItemUI } from '../../core/ui/ItemUI';
import { LongPressTipsView } from '../../core/ui/LongPressTipsView';
import { stage, toStage } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { effectOf } from './tree';

const PageTabSkin = plate({ color: 'blue', width: 166, height: 68 }).with({
  nameLab: carved('', 25, { centerX: 0, centerY: -15 }),
  levelLab: gold('', { centerX: 0, centerY: 14, size: 21 }),
  lockImg: picture('cui_lock_png', { x: 32, centerY: 13, scale: 0.34 }),
});
/** A page of the tree, with the sum of its levels. */
export class PageTab extends skinned(PageTabSkin) {}

const COST = 78;
const CostSkin = group({ width: COST + 14, height: COST + 14 }).with({
  tile: own(() => Object.assign(new ItemUI(0), { x: 7 })),
  countLab: carved('', 23, { centerX: 0, bottom: 0 }),
});
/** What a level takes of one thing, and how much of that is there. */
export class TalentCost extends skinned(CostSkin) {
  constructor() {
    super();
    this.tile.setSize(COST);
  }
  setData(itemId: number, need: number, held: number): void {
    this.tile.setData(itemId);
    // Never counts past the need: 50 held of 20 reads 20/20, while 7 held reads 7/20 and turns
    // reddish.
    this.countLab.text = `${Math.min(held, need)}/${need}`;
    this.countLab.color = held < need ? 0xff9a8a : 0xfff3c4;
  }
  override destroy(): void {
    this.tile.destroy();
    super.destroy();
  }
}
const SkillSkin = group({ width: 112, height: 92 }).with({
  iconBmp: picture('', { centerX: 0, y: 0, width: 66, height: 66 }),
  levelImg: picture('', { x: 70, y: -6 }),
  stateLab: carved('', 21, { centerX: 0, bottom: 0 }),
});
/** More uses of a room skill, in two steps. A tap tells what they bring, until the next touch. */
export class TalentSkill extends skinned(SkillSkin) {
  private about: readonly [name: string, text: string] = ['', ''];

  constructor(private readonly steps: readonly T_TFLevel[]) {
    super();
    this.eventMode = 'static';
    this.on('pointertap', () => this.tell(!LongPressTipsView.instance.parent));
  }
  private tell(on: boolean): void {
    const tips = LongPressTipsView.instance;
    // Dropped before anything else, so showing twice never leaves two listeners.
    stage.off('pointerdowncapture', this.leave, this);
    tips.removeFromParent();
    if (!on) return;
    const { x, y } = toStage(this, { x: this.width / 2, y: 0 });
    tips.setNormalData(x, y, ...this.about);
    Director.getTopLayer().addChild(tips);
    stage.on('pointerdowncapture', this.leave, this);
  }
  /**
   * A touch on the skill itself is left to pointertap, which finds the tip up and takes it down;
   * were it taken down here already, the tap would put it up again.
   */
  private leave(event: { composedPath(): readonly object[] }): void {
    if (!event.composedPath().includes(this)) this.tell(false);
  }
  show(total: number): void {
    // Also the index of the next step, given rising thresholds: with steps at 10 and 30 and a
    // total of 12, reached is 1 and next is the second step; at 30 next is undefined.
    const reached = this.steps.filter(({ unlock }) => total >= unlock[0]).length;
    const next = this.steps[reached];
    const skill = T_EquipEffect_Table.getVoByKey(this.steps[Math.max(0, reached - 1)].icEffect[0]);
    const what = (step?: T_TFLevel): string =>
      step
        ? effectOf(step, 1)
            .map(({ text }) => text)
            .join('')
        : '';
    this.iconBmp.key = `${skill?.res}_png`;
    this.iconBmp.alpha = reached ? 1 : 0.5;
    this.levelImg.key = reached > 1 ? 'rmSkillLv_2_png' : 'rmSkillLv_1_png';
    this.stateLab.text = next ? `${next.unlock[0]}级${reached ? '升级' : '解锁'}` : '已满级';
    // The step before the first and the one past the end are both undefined, so what gives an
    // empty text and the fallback words show.
    const lines = [`当前: ${what(this.steps[reached - 1]) || '未解锁'}`, `下级: ${what(next) || '已满级'}`];
    if (next) lines.push(`${reached ? '升级要求' : '解锁要求：'}天赋共鸣${next.unlock[0]}级`);
    this.about = [skill?.name ?? '', lines.join('\n')];
  }
  override destroy(): void {
    // Also frees the stage from its listener, which would otherwise outlive the skill.
    this.tell(false);
    super.destroy();
  }
}
