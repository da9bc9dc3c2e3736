import { T_EquipEffect_Table, T_GBShow_Table, T_Gmlevel_Table, T_GunWing_Table } from '../../config/equipment';
import type { TextRun } from '../../engine/text';

/** Guns, wings and divine weapons resonate apart from each other. */
export enum Kind {
  Gun = 1,
  Wing = 2,
  Weapon = 3,
}
const ACCENT = 0xfffc2a;
const PLACE = /^\{[012]\}$/;

/** What one kind of a level's gift says. */
const WORDINGS: Readonly<Record<string, (value: number) => [string, string, string]>> = {
  '{0}': (value) => ['，额外增加次数 ', value > 0 ? `+${value}` : '0', ' 次'],
  '{1}': (value) => ['使用技能额外增加 ', `${value}`, ' 倍连击伤害'],
  '{2}': (value) => ['狂暴威力额外加成 ', `${value}%`, ' 消耗增加'],
};
const runsOf = (place: string, value: number): TextRun[] => {
  const [before, amount, after] = WORDINGS[place]?.(value) ?? ['', '', ''];
  return [{ text: before }, { text: amount, color: ACCENT }, { text: after }];
};

/** A level's gift with its values in their places. */
export const levelText = (effect: number): string => {
  const record = T_GunWing_Table.getVoByKey(effect);
  const values = [...(record?.GMskillValue ?? [])];
  return (record?.GMDesc ?? [])
    .map(({ text }) => {
      if (!PLACE.test(text)) return text;
      const value = text === '{2}' ? values[0] : values.shift();
      return text === '{0}' ? `+${value} ` : text === '{1}' ? `${value} ` : `${value}%`;
    })
    .join('');
};

/** The step that so many stars reach; -1 before the first. */
export const stepOf = (kind: Kind, stars: number): number =>
  (T_Gmlevel_Table.getDataByType(kind)?.unlock ?? []).findLastIndex((threshold) => stars >= threshold);

interface Gift {
  skill: number;
  place: string;
  isReached: boolean;
  sum: number;
  most: number;
  first: number;
}
/** What the reached levels bring together, and what the next kinds of gifts would. */
const giftsOf = (kind: Kind, step: number): Gift[] => {
  const gifts = new Map<string, Gift>();
  (T_Gmlevel_Table.getDataByType(kind)?.skStar ?? []).forEach(([effect], level) => {
    const record = T_GunWing_Table.getVoByKey(effect);
    const place = record?.GMDesc?.find(({ text }) => PLACE.test(text))?.text;
    if (!record?.GMskllIds || !place) return;
    record.GMskllIds.forEach((skill, i) => {
      const value = record.GMskillValue[i];
      const gift = gifts.get(skill + place) ?? { skill, place, isReached: false, sum: 0, most: 0, first: value };
      gifts.set(skill + place, gift);
      if (level > step) return;
      gift.isReached = true;
      gift.sum += value;
      gift.most = Math.max(gift.most, value);
    });
  });
  return [...gifts.values()].sort((a, b) => a.skill - b.skill);
};

export interface Line {
  skill: number;
  isReached: boolean;
  runs: TextRun[];
}
/** One line a skill: its power, and the uses that it gains. */
export const summaryOf = (kind: Kind, stars: number): Line[] => {
  const gifts = giftsOf(kind, stepOf(kind, stars));
  return [...new Set(gifts.map(({ skill }) => skill))].map((skill) => {
    const power = gifts.find((gift) => gift.skill === skill && gift.place !== '{0}');
    const uses = gifts.find((gift) => gift.skill === skill && gift.place === '{0}');
    return {
      skill,
      isReached: !!(power ?? uses)?.isReached,
      runs: [
        ...(power ? runsOf(power.place, power.isReached ? power.most : power.first) : []),
        ...(uses ? runsOf(uses.place, uses.sum) : []),
      ],
    };
  });
};

/** How a kind's skills are called, and their icons. */
export const skillOf = (kind: Kind, skill: number, equipmentId: number): { name: string; icon: string } => {
  if (kind === Kind.Gun) return { name: '狂暴', icon: 'cui_flygun_skillRage_circle_png' };
  if (kind === Kind.Wing) {
    return skill
      ? { name: '雷斩', icon: 'cui_flygun_skillTLZ_circle_png' }
      : { name: '暗雷阵', icon: 'cui_flygun_skillALZ_circle_png' };
  }
  const effect = T_EquipEffect_Table.getVoByKey(T_GBShow_Table.getVoByKey(equipmentId)?.icSkill[skill]);
  return { name: effect?.name ?? '', icon: `cui_${effect?.res}_circle_png` };
};

/** Skills that resonance makes stronger say so. */
const STRENGTHENED = /狂暴|暗雷阵|雷斩/;
/** What so many stars add to a skill of that name, or would add. */
export const gainOf = (kind: Kind, stars: number, name: string): string | undefined => {
  if (!STRENGTHENED.test(name)) return undefined;
  const line = summaryOf(kind, stars).find(({ skill }) => name.includes(skillOf(kind, skill, 0).name));
  return line && `共鸣${line.isReached ? '加成' : '可得'}: ${line.runs.map(({ text }) => text).join('')}`;
};
