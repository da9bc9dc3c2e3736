/*
 * Stands a divine weapon on a pack's board and tells what it does. `present` takes a new weapon,
 * lists its skills and starts with the spirit; the second button turns it into the gun and back.
 * The first button opens a text that `effectsOf` puts together from the weapon's own effects and
 * those of its set. The current weapon and form are kept here, and the buttons read them when they
 * are tapped.
 */
import { T_GBShow_Table, T_GunWing_Table } from '../../config/equipment';
import { type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { Language } from '../../core/text/Language';
import { Buttons } from '../../core/ui/Buttons';
import { openRules } from '../../core/ui/RuleView';
import { group, skinned } from '../../engine/skin';
import { OfferPiece } from '../parts/OfferPiece';
import { SkillIcons } from './SkillIcons';

const SMALL = { y: 36, width: 134, height: 54, size: 24 };
const stageSkin = (theme: Theme) => {
  const { button } = wearing(theme);
  return group({ width: 308, height: 426 }).with({
    showBtn: button('神兵效果', { ...SMALL, x: 76 }),
    changeBtn: button('切换形态', { ...SMALL, x: 232 }),
  });
};

/**
 * Gives one line or none, so that `flatMap` drops effects without an id or a record.
 */
const lineOf = (
  [effect, value = 0, extra = '']: readonly number[] | [number, number, string],
  star: number,
): string[] => {
  const record = effect ? T_GunWing_Table.getVoByKey(effect) : undefined;
  if (!record) return [];
  // Values of type 1 are fractions shown as percent. The small addition guards the rounding down:
  // 0.29 * 100 is 28.999999999999996 and would otherwise read 28.
  const shown = record.type === 1 ? Math.floor(value * 100 + 1e-6) : value;
  return [Language.getDynamicTextByStr(record.GBDesc || record.desc, [shown, star, extra])];
};
/** What a divine weapon does by itself, and what the stars of its set add. */
export const effectsOf = (weapon: number): string => {
  const { icEffect = [], jbStar = [] } = T_GBShow_Table.getVoByKey(weapon) ?? {};
  const own = icEffect.flatMap((effect, i) => lineOf(effect, i + 1));
  // The step is the effect's place in the list, so a missing record leaves a gap: 1阶 may be
  // followed by 3阶.
  const bonds = (jbStar[0] ?? []).flatMap((effect, i) => lineOf(effect, i + 1).map((line) => `${i + 1}阶：${line}`));
  return [itemName(weapon), ...own, '', '套装羁绊', ...bonds].join('\n');
};

/** A divine weapon on the stage of a pack: as its spirit or as the gun it is, with a list of what it does. */
export class WeaponStage extends skinned(stageSkin('divine')) {
  private readonly piece = new OfferPiece();
  private readonly skills = new SkillIcons();
  private readonly buttons = new Buttons();
  private asGun = false;
  private weapon = 0;

  constructor() {
    super();
    // At the very bottom, so that the weapon does not cover the buttons of the skin.
    this.addChildAt(this.piece, 0);
    this.addChild(this.skills).position.set(12, 76);
    this.buttons.bind(this.showBtn, () => openRules(effectsOf(this.weapon)), this, []);
    this.buttons.bind(this.changeBtn, () => this.turn(!this.asGun), this, []);
  }
  /**
   * The weapon must be set before `turn`, which reads it. A new one starts as its spirit even if
   * the last was shown as a gun; one without a row has no skills listed.
   */
  present(weapon: number): void {
    this.weapon = weapon;
    this.skills.show(T_GBShow_Table.getVoByKey(weapon)?.icSkill ?? []);
    this.turn(false);
  }
  private turn(asGun: boolean): void {
    this.asGun = asGun;
    this.piece.present(this.weapon, asGun);
  }
  override destroy(): void {
    // The stage is placed in a board but destroyed by the window too, so the second call ends
    // here.
    if (this.destroyed) return;
    this.buttons.release();
    this.piece.destroy();
    super.destroy({ children: true });
  }
}
