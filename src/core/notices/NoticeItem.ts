import { T_Email_Template_Table } from '../../config/general';
import { Group, Picture } from '../../engine/display';
import { Label, type TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';

/** The strip's width: lines come in at its right end. */
export const STRIP = 600;
const SPEED = 2;
const BOSS_FIGHT = 48;
/** Broadcasts that name the gun which did it. */
const WITH_GUN: ReadonlySet<number> = new Set([9, 12, 13, 14, 15]);
/** The level's badge: its size and place, and where the words begin. */
const BADGE = { size: 35, x: 0, y: 1.5, words: 35 };
const BOSS_FIGHT_BADGE = { size: 50, x: 47, y: -9, words: 0 };

/** One value of a broadcast, as players read it. */
const textOf = (template: number, place: number, value = ''): string => {
  if (template === BOSS_FIGHT && place === 2) return CONFIG.reconvertHB(Number(value));
  return place === 1 && WITH_GUN.has(template) ? CONFIG.expandGunRate(Number(value)) : value;
};
/** The words of a broadcast: those of its template, with the values in their places. */
export const wordsOf = (template: number, values: readonly string[]): TextRun[] => {
  const runs = T_Email_Template_Table.getVoByKey(template)?.template;
  if (!Array.isArray(runs)) return [];
  return runs.map(({ text, style }) => {
    const place = text.includes('*') ? Number(text.split('-')[1]) : -1;
    return { text: place < 0 ? text : textOf(template, place, values[place]), color: style?.textColor };
  });
};

/** One line of the marquee: who had luck, and with what. */
export class NoticeItem extends Group {
  private readonly vip = this.addChild(new Picture());
  private readonly lab = this.addChild(new Label({ size: 24, bold: true, verticalAlign: 'middle', wrap: false }));
  private template = 0;
  private isPast = false;

  constructor() {
    super();
    this.eventMode = 'none';
    this.lab.height = 38;
  }
  /** The template's number, the player's VIP level, then the template's values. */
  setData([template, vip, ...values]: readonly string[]): void {
    this.template = Number(template);
    this.isPast = false;
    const level = Number(vip);
    const { size, x, y, words } = this.getIsSurper() ? BOSS_FIGHT_BADGE : BADGE;
    const hasBadge = level > 0 || this.getIsSurper();
    this.vip.key = hasBadge ? `cui_vipLv${level}_png` : '';
    Object.assign(this.vip, { x, y, width: size, height: size });
    this.lab.x = hasBadge ? words : 0;
    this.lab.runs = wordsOf(this.template, values);
  }
  /** Moves on: 1 when the next line may follow, 2 when this one has left. */
  update(): 0 | 1 | 2 {
    this.x -= SPEED;
    const { width } = this.lab;
    if (this.x < -width) return 2;
    if (this.isPast || this.x >= STRIP / 4 - width) return 0;
    this.isPast = true;
    return 1;
  }
  getIsSurper(): boolean {
    return this.template === BOSS_FIGHT;
  }
}
