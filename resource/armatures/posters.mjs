// Posters that come up by themselves: a hero before a wall of light, with words that tell what there is.
import {
  breathe,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  sine,
  slam,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { lettering } from '../art/base/lettering.mjs';
import { inks, tones } from '../art/base/palette.mjs';
import { fillShape, radial, rays, slab, solid, tube, within } from '../art/base/solid.mjs';
import { scallop } from '../art/kit/ornaments.mjs';
import { hero } from '../art/looks/heroes.mjs';
import { heavy } from './parts/letters.mjs';
import { star } from './parts/lights.mjs';

/**
 * Halves, as the wall lies around 0, 0: it is 860 by 472.
 */
const [HALF, HIGH] = [430, 236];
const LOOP = 4;

const wall = (colours, tone) => (ctx) => {
  // Filling and clipping share this outline, so that the long rays and the strip at the bottom,
  // which runs 14 past the edge, end at the rounded corners.
  const shape = slab(-HALF, -HIGH, HALF * 2, HIGH * 2, 44);
  solid(ctx, shape, tone, { r: HALF, rim: 5, fill: radial(ctx, -180, 20, 720, ...colours) });
  within(ctx, shape, () => {
    rays(ctx, -180, 30, 820, colours[0], { count: 18 });
    // The two digits added to the colour are its opacity, 0x70 or about 44%, so `rim` has to be a
    // six-digit hex colour.
    fillShape(ctx, slab(-HALF, HIGH - 46, HALF * 2, 60, 0), `${tone.rim}70`);
  });
  tube(ctx, slab(-HALF + 9, -HIGH + 9, HALF * 2 - 18, HIGH * 2 - 18, 36), 12, tones.gold, 2.4);
};

/**
 * `zoom` is how large the screen shows it: the poster itself is always the same size. With several lines it has animations
 * for each of them, `span1` and `idle1` for the first.
 */
function poster({ who, title, line, colours, tone, zoom = 1 }) {
  // A single string and a list both become a list here.
  const lines = [line].flat();
  // The first line is plain "line" and the second "line1", one behind the clips: "idle2" shows
  // "line1".
  const said = (i) => `line${i || ''}`;
  const letters = Array.from(title, (_, i) => `letter${i + 1}`);
  const glints = crowd('glint', 8, { parent: 'stage', draw: star('#FFF3B0') });
  const { draw } = hero(who);
  // Shared by the idle clips of all lines. Swings last a half or a quarter of LOOP, so they close
  // where the loop starts again. Remainders scatter the glints but keep them on the wall: the
  // fourth gets x = -370 + 849 % 740 = -261. The eighth starts at 3.18 and ends at 3.68, just
  // inside the loop.
  const still = [
    breathe('hero', { every: LOOP / 2, rise: 7 }),
    inTurn(letters, 0.14, (each) => later(0.5, flashing([each], 0.5, 0.3))),
    Object.fromEntries(lines.map((_, i) => [said(i), { size: (time) => 1 + sine(0.025, LOOP / 4)(time) }])),
    inTurn(glints.names, 0.44, (each, i) => [
      later(0.1, twinkle(each, { size: 0.8, time: 0.5 })),
      { [each]: { x: -370 + ((i * 283) % 740), y: -190 + ((i * 131) % 330) } },
    ]),
  ];
  // Lines share one place, so each idle clip has to hide the others; the span clips leave that to
  // the idle named in `over`.
  const only = (shown) => lines.flatMap((_, i) => (i === shown ? [] : [{ [said(i)]: { alpha: 0 } }]));
  // With four letters the last slam starts at 0.96 and ends at 1.16, just as the line pops in; a
  // longer title would still be landing then.
  const acts = (i) => {
    const no = lines.length > 1 ? i + 1 : '';
    return {
      [`idle${no}`]: { length: LOOP, times: 0, moves: [still, only(i)] },
      [`span${no}`]: {
        length: 1.8,
        over: `idle${no}`,
        moves: [
          popIn('stage', 0.6),
          later(0.3, { hero: { x: [0, -420, 0.36, 22, 'out', 0.5, 0] } }),
          inTurn(letters, 0.12, (each) => later(0.6, slam(each, 0.2))),
          later(1.15, popIn(said(i), 0.4)),
        ],
      },
    };
  };
  // `zoom` is divided out on a bone of its own, 1.25 giving 0.8, because the entrance animates the
  // size of "stage" and would otherwise disturb it.
  return {
    box: [-HALF, -HIGH, HALF, HIGH],
    bones: {
      root: { scale: 1 / zoom },
      stage: { parent: 'root' },
      shell: { parent: 'stage', at: [0, 16 - HIGH] },
      hero: { parent: 'stage', at: [-205, 196] },
      ...Object.fromEntries(
        letters.map((each, i) => [each, { parent: 'stage', at: [168 + (i - (letters.length - 1) / 2) * 108, -92] }]),
      ),
      ...Object.fromEntries(lines.map((_, i) => [said(i), { parent: 'stage', at: [168, 10] }])),
      ...glints.bones,
    },
    slots: {
      shell: { draw: (ctx) => scallop(ctx, 96) },
      wall: { bone: 'stage', draw: wall(colours, tone) },
      hero: {
        draw: (ctx) => {
          // Puts the point 200, 368 of the hero's picture on its bone, so that it moves and
          // breathes around that point.
          ctx.translate(-200, -368);
          draw(ctx);
        },
      },
      ...Object.fromEntries(letters.map((each, i) => [each, { draw: heavy(title[i], 'gold', 102) }])),
      ...Object.fromEntries(
        lines.map((words, i) => [
          said(i),
          { draw: (ctx) => lettering(ctx, words, 0, 0, { size: 40, ink: inks.white }) },
        ]),
      ),
      ...glints.slots,
    },
    animations: Object.assign({}, ...lines.map((_, i) => acts(i))),
  };
}

const SKY = ['#9FE8FF', '#3E9BF0', '#1B4FC0', '#122E8A'];
const NIGHT = ['#D9B8FF', '#8250E8', '#4522A8', '#241068'];
const FIRE = ['#FFE59A', '#FF9A3C', '#D8401E', '#7C1220'];
const JADE = ['#C8FFE4', '#3CC8A0', '#12806E', '#064A48'];
/**
 * Five posters share this line, so a change here shows on all of them.
 */
const WEAPON = '累计充值七天，神兵免费领';

/**
 * The poster with two lines has "idle1", "span1", "idle2" and "span2" but no plain "idle" or
 * "span".
 */
export const armatures = {
  lzzGift: poster({
    who: 'boss',
    title: '首领来袭',
    line: '击败首领，赢取海量金币',
    colours: NIGHT,
    tone: tones.violet,
  }),
  fblc: poster({ who: 'divine', title: '风暴来潮', line: WEAPON, colours: SKY, tone: tones.sky }),
  sbsxy: poster({ who: 'gods', title: '神兵现世', line: WEAPON, colours: JADE, tone: tones.teal }),
  zhjq: poster({ who: 'furnace', title: '战火激情', line: WEAPON, colours: FIRE, tone: tones.red, zoom: 1.1 }),
  mhzx: poster({ who: 'wish', title: '梦幻之星', line: WEAPON, colours: NIGHT, tone: tones.violet, zoom: 1.25 }),
  hghd_xin: poster({
    who: 'returning',
    title: '老友回归',
    line: ['好礼已备好，点击领取', '荣耀起航已解锁，点击领奖'],
    colours: SKY,
    tone: tones.sky,
  }),
  zlsy: poster({ who: 'thunder', title: '战力升跃', line: WEAPON, colours: SKY, tone: tones.navy, zoom: 1.43 }),
};
