import type { Effect, StarsAndEffects } from '../equipment';

/** A skill or effect, and what every star brings to it. */
export type Gain = [id: number, stars: Effect[]];

/** What an effect gains from star to star; 0 where a star adds nothing. */
export const grows = (effect: number, ...values: number[]): Effect[] =>
  values.map((value) => (value ? [effect, value] : [0, 0]));
/** An effect without an amount, there from the first star. */
export const opens = (effect: number, stars: number): Effect[] => [
  [effect, 0],
  ...grows(0, ...Array(stars - 1).fill(0)),
];
/** The usual rise over five stars. */
export const steady = (effect: number): Effect[] => grows(effect, 0.02, 0, 0.03, 0, 0.05);

/** The look of its own, a skill that every gun and wing has. */
export const look = (stars: number): Gain => [1, opens(100, stars)];

/** Where equipment comes from, as the player reads it. */
export const FROM = {
  pass: '天元突破可以获得哦~',
  wheel: '青龙之轮活动获得哦~',
  events: '通过部分活动获得哦',
};

const FRAGMENTS = [10, 10, 20, 20, 30];

/** The columns of stars: a piece without stars has no fragments, and its skills are there at once. */
export const stars = (id: number, skills: Gain[], effects: Gain[]): StarsAndEffects => {
  const count = skills[0][1].length;
  return {
    chip: count > 1 ? id + 5000 : 0,
    lv: count > 1 ? FRAGMENTS.slice(0, count) : [],
    icSkill: skills.map(([skill]) => skill),
    skStar: skills.map(([, gains]) => gains),
    icEffect: effects.map(([effect]) => effect),
    efStar: effects.map(([, gains]) => gains),
  };
};
