import { T_GunWing_Table, type T_TFLevel, T_TFLevel_Table } from '../../config/equipment';
import { canRise, type LevelOf } from '../../config/talents';
import { Language } from '../../core/text/Language';
import type { TextRun } from '../../engine/text';

export const PAGES = ['锻造之路', '猎金大师', '弑神之力'];
/** Extra uses of two room skills, each in two steps: they come with the sum of all levels. */
export const SKILLS = [
  [90127, 90129],
  [90128, 90130],
];

export const pageOf = (page: number): T_TFLevel[] => T_TFLevel_Table.getVoByType(page + 1);
export const totalOf = (levelOf: LevelOf, talents: readonly T_TFLevel[]): number =>
  talents.reduce((sum, { id }) => sum + levelOf(id), 0);

export const isOpen = (talent: T_TFLevel, levelOf: LevelOf): boolean =>
  levelOf(talent.id) > 0 || canRise(talent, levelOf);

/** The last talent of the page before opens a page. */
export const isPageOpen = (page: number, levelOf: LevelOf): boolean => {
  const [{ id, unlock }] = pageOf(page);
  return !page || levelOf(id - 1) >= unlock[0];
};

/** What a level does; levels count from 1. */
export const effectOf = ({ efStar }: T_TFLevel, level: number): TextRun[] => {
  const [effect, value] = efStar[Math.min(efStar.length, Math.max(1, level)) - 1];
  const record = T_GunWing_Table.getVoByKey(effect);
  const shown = record?.type === 1 ? Math.floor(value * 100 + 1e-6) : value;
  return (record?.TFDesc ?? []).map(({ text, style }) => ({
    text: style && value ? Language.getDynamicTextByStr(text, [shown]) : text,
    color: style?.textColor,
  }));
};

type Spot = readonly [x: number, y: number];
/** Where the talents of each page stand. */
export const PLACES: readonly (readonly Spot[])[] = [
  [
    [129, 25],
    [24, 112],
    [130, 197],
    [27, 281],
    [210, 281],
    [394, 281],
    [290, 197],
    [393, 121],
    [288, 25],
  ],
  [
    [208, 18],
    [113, 87],
    [20, 155],
    [113, 223],
    [208, 291],
    [300, 223],
    [396, 155],
    [300, 87],
    [208, 155],
  ],
  [
    [210, 215],
    [210, 113],
    [103, 113],
    [22, 195],
    [103, 288],
    [314, 288],
    [397, 196],
    [317, 112],
    [210, 15],
  ],
];
