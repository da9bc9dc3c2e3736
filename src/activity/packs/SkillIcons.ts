import { T_EquipEffect_Table } from '../../config/equipment';
import { popTips } from '../../core/ui/tips';
import { Group, Picture } from '../../engine/display';

const [SIZE, STEP] = [58, 66];

/** What a piece can do, one below the other: a tap on a skill tells. */
export class SkillIcons extends Group {
  show(ids: readonly number[]): void {
    for (const icon of this.removeChildren()) icon.destroy();
    ids.forEach((id, i) => {
      const skill = T_EquipEffect_Table.getVoByKey(id);
      if (!skill) return;
      const icon = this.addChild(new Picture(`${skill.res}_png`));
      Object.assign(icon, { width: SIZE, height: SIZE, y: STEP * i, eventMode: 'static' });
      icon.on('pointertap', () => popTips(`${skill.name}：${skill.lv1Desc}`));
    });
  }
}
