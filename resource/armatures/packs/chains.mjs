// The treasure chain, in its three dresses: who guards it, what its links hold, and what these lie in.
import { tones } from '../../art/base/palette.mjs';
import { placed } from '../../art/base/solid.mjs';
import { coinHeap } from '../../art/icons/heaps.mjs';
import { blossom } from '../../art/looks/motifs.mjs';
import { armatures as heroes } from '../heroes.mjs';
import { clam, cradle, GIVES, lotus } from '../parts/cradles.mjs';
import { surprise } from '../parts/surprises.mjs';
import { alive, good, windowFigures } from '../parts/windowFigures.mjs';
import { armatures as swimmers } from '../swimmers.mjs';

/**
 * Builds five window armatures from plain descriptions that are handed to `windowFigures`.
 * `guarded` makes the two states of a window with a figure in it, while `links` makes five states
 * around a cradle. The contents `coins` and `energies` are single objects that `wjbz` and both
 * `links` windows share, so an edit to one shows in all three. `secret` is a function instead,
 * because its tone differs from window to window.
 */
const { coral, sky, teal, violet } = tones;
/**
 * Fits the empty string alone, so a name with even one character does not match when this is
 * passed as `without`.
 */
const all = /^$/;

// ── What links hold, as small as they are shown ──────────────────────────────

const SMALL = 0.5;
/**
 * `good` takes either a name or a drawing function. This one enlarges the heap about its own
 * origin, and the place 0, 50 is left to `good`.
 */
const hoard = (ctx) => placed(ctx, 0, 0, 0, 2.5, () => coinHeap(ctx, 7));
const coins = { light: '#FFE27A', size: SMALL, goods: [good(hoard, 0, 50)] };
const energies = {
  light: '#C9A8FF',
  size: SMALL,
  goods: [good('能量', -78, 70, 140), good('黄色能量', 80, 74, 132), good('能量', 0, -26, 170)],
};
/**
 * Each call makes a new surprise, so the violet, teal and sky ones are separate objects.
 */
const secret = (tone) => ({
  light: '#9FE8FF',
  size: SMALL,
  who: [alive(surprise(tone), { at: [0, 110], scale: 1.3, without: all })],
});

// ── What they lie in ─────────────────────────────────────────────────────────

const links = (shape, light, tone) => {
  // Built once and used by both `idle` and `idle_03`, so the resting and the shut cradle keep the
  // same shape and light. With the shut state at `idle_03`, the energies move on to `idle_04`
  // here, while `wjbz` has them at `idle_03`.
  const bed = cradle(shape, light);
  return windowFigures(
    {
      idle: { light, sun: 0.7, who: [alive(bed, { without: all })], acts: { start: ['give', GIVES] } },
      idle_03: { light, sun: 0, coins: 0, who: [alive(bed, { rests: 'shut', without: all })] },
      idle_01: coins,
      idle_02: secret(tone),
      idle_04: energies,
    },
    { box: [-120, -100, 120, 100] },
  );
};

// ── Who guards the chain ─────────────────────────────────────────────────────

const guarded = (light, who, falls, tone) => ({
  idle_01: {
    enters: 'span_01',
    light,
    falls,
    who: [who],
    goods: [good('金宝箱', -104, 134, 96), good('钻石', 112, 130, 66)],
  },
  // The end of the chain: its last box is open.
  idle_02: {
    enters: 'span_02',
    light,
    falls,
    who: [
      alive(surprise(tone), { at: [-98, 186], scale: 0.62, rests: 'open', enters: 'burst', late: 0.3, without: all }),
      who,
    ],
    goods: [good('钻石', 112, 130, 66), good('金币', 64, 158, 56)],
  },
});
/**
 * Handed over uncalled as `falls`, to be drawn later with a context.
 */
const petal = (ctx) => placed(ctx, 0, 0, 0, 0.7, () => blossom(ctx));

export const armatures = {
  wjbz: windowFigures({
    idle: {
      enters: 'span',
      light: '#FFD090',
      who: [alive(heroes.zqfish_chaishen, { scale: 0.8 })],
      goods: [good('金宝箱', -108, 130, 96), good('金币', 108, 136, 70)],
    },
    idle_01: coins,
    idle_02: secret(violet),
    idle_03: energies,
  }),
  wjbzd: windowFigures(
    guarded('#FFB8D8', alive(swimmers.swim_maiden, { at: [10, -30], scale: 0.66 }), undefined, teal),
  ),
  wjbzq: windowFigures(guarded('#FFE0F4', alive(heroes.zqfish_luxing, { at: [16, -14], scale: 0.76 }), petal, sky)),
  wjbz_bk: links(clam(teal), '#BFFFF0', teal),
  wjbz_fy: links(lotus(coral), '#FFD0E8', sky),
};
