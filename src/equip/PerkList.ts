import { Copies, Rows } from '../core/ui/Rows';
import type { Group } from '../engine/display';
import type { Scroller } from '../engine/scroller';
import { group, label, picture, skinned } from '../engine/skin';
import type { Label } from '../engine/text';
import type { Perk } from './pieces';

const [ICON, STEP, LINE, GAP] = [70, 75, 372, 4];
const [REACHED, AHEAD, RESONANCE] = [0xd2571a, 0x7d93b2, 0x7a3cd0];

const PerkIconSkin = group({ width: ICON, height: ICON }).with({
  bg: picture('', { width: ICON, height: ICON }),
  chosen: picture('cui_pick_png', { borders: 40, left: -9, right: -9, top: -9, bottom: -9 }),
});
class PerkIcon extends skinned(PerkIconSkin) {
  index = 0;
  constructor() {
    super();
    this.eventMode = 'static';
  }
}
const LineSkin = group({ width: LINE, height: 30 }).with({ textLab: label({ width: LINE, size: 21 }) });
class PerkLine extends skinned(LineSkin) {
  setData({ text, color }: { text: string; color: number }): void {
    this.textLab.text = text;
    this.textLab.color = color;
  }
}

/** The parts of a page that tell what a piece does. */
export interface PerkParts {
  /** Icons of skills, in a line. */
  effectGroup: Group;
  /** Icons of effects beside them, in a column. */
  texGroup: Group;
  perkName: Label;
  texts: Scroller;
  infoLab: Label;
  lines: Group;
}

/** Tells on such a page what the chosen piece does. */
export interface Perks {
  show(perks: readonly Perk[], level: number): void;
  retell?(perks: readonly Perk[]): void;
  flash?(): void;
  destroy?(): void;
}

/** What a piece does: an icon for each skill and effect, and below them what every star of the chosen one brings. */
export class PerkList implements Perks {
  private readonly skills: Copies<PerkIcon>;
  private readonly effects: Copies<PerkIcon>;
  private readonly rows: Rows<PerkLine>;
  private icons: readonly PerkIcon[] = [];
  private perks: readonly Perk[] = [];
  private level = 0;
  private chosen = 0;

  constructor(private readonly ui: PerkParts) {
    const make = (): PerkIcon => {
      const icon = new PerkIcon();
      icon.on('pointertap', () => this.choose(icon.index));
      return icon;
    };
    this.skills = new Copies(ui.effectGroup, (i) => ({ x: STEP * i }), make);
    this.effects = new Copies(ui.texGroup, (i) => ({ y: (STEP + 5) * i }), make);
    this.rows = new Rows(ui.lines, 0, () => new PerkLine());
  }

  /** `level` counts where a perk has no stars of its own. */
  show(perks: readonly Perk[], level: number): void {
    const besides = perks.filter(({ isBeside }) => isBeside).length;
    this.perks = perks;
    this.level = level;
    this.icons = [...this.skills.take(perks.length - besides), ...this.effects.take(besides)];
    for (const [i, icon] of this.icons.entries()) {
      icon.index = i;
      icon.bg.key = perks[i].icon;
    }
    this.choose(0);
  }
  /** Resonance has changed what some of them say. */
  retell(perks: readonly Perk[]): void {
    const isSame = perks[this.chosen]?.resonance === this.perks[this.chosen]?.resonance;
    this.perks = perks;
    if (!isSame) this.choose(this.chosen);
  }
  private choose(index: number): void {
    const { ui, perks } = this;
    this.chosen = index;
    const perk = perks[index];
    for (const icon of this.icons) icon.chosen.visible = icon.index === index;
    ui.perkName.text = perk?.name ?? '';
    ui.infoLab.text = !perk || perk.about === perk.name ? '' : perk.about;
    ui.lines.y = ui.infoLab.text ? ui.infoLab.height + 12 : 0;
    const reached = perk?.reached ?? this.level;
    const lines = (perk?.lines ?? []).map(({ text, star }) => ({ text, color: star <= reached ? REACHED : AHEAD }));
    if (perk?.resonance) lines.push({ text: perk.resonance, color: RESONANCE });
    let y = 0;
    for (const row of this.rows.show(lines)) {
      row.y = y;
      y += Math.max(28, row.textLab.height) + GAP;
    }
    ui.texts.scrollV = 0;
  }
}
