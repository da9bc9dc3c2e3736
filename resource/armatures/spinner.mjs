// Beside the two reels: a cat that beckons money, and the cry for when more than ever is added.
import {
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  slam,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { pen, placed, rays, solid, vertical } from '../art/base/solid.mjs';
import { cat } from '../art/creatures/fortunes.mjs';
import { flame } from '../art/looks/motifs.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import { face } from './parts/moods.mjs';

// ── The cat ──────────────────────────────────────────────────────────────────

const SIZE = 1.9;
/**
 * The SIZE passed here is the one that at multiplies by, so the joints stay on the picture.
 * Scaling one without the other would pull the limbs off their pivots.
 */
const part = (parts) => drawn(parts, SIZE);
/**
 * Takes a point in the measure of the cat's own drawing and gives it in that of the box: the arm's
 * [29, -24] becomes [55.1, -45.6]. The torso's [0, 30] and the body's [0, -30] cancel out, so the
 * body stays at the cat's origin while the torso turns about a point 57 lower.
 */
const at = (x, y) => [x * SIZE, y * SIZE];
const coins = crowd('coin', 7, { parent: 'stage', draw: coin, detail: 0.7 });
/**
 * The idle move looks up the places of these stars by index in lists of three, so a fourth star
 * would find no place there.
 */
const stars = crowd('star', 3, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.7 });
/**
 * What repeats must fit into these six seconds. The head starts and ends at a turn of -3, and the
 * paw's wave of 0.75 seconds goes in eight times, so the seam doesn't show.
 */
const LOOP = 6;
/** The hour of its great moment: the coin that it has called. */
const CAUGHT = 3.9;

/**
 * The slots that name no bone share their key with one, so a renamed bone needs its slot and its
 * moves renamed too. The called coin is listed before the boat, into which it drops, and both it
 * and the ring start at alpha 0 until the moves show them.
 */
const fyzzt_cat = {
  light: '#FFFBE0',
  box: [-120, -160, 120, 112],
  bones: {
    stage: {},
    cat: { parent: 'stage' },
    boat: { parent: 'cat' },
    torso: { parent: 'cat', at: at(0, 30) },
    body: { parent: 'torso', at: at(0, -30) },
    arm: { parent: 'torso', at: at(29, -24), turn: 20 },
    paw: { parent: 'arm', at: at(8, -32) },
    head: { parent: 'torso', at: at(0, -30) },
    eyes: { parent: 'head', at: at(0, -34) },
    called: { parent: 'stage', scale: 0.8 },
    ring: { parent: 'stage', at: [0, 20], scale: 0.5 },
    ...coins.bones,
    ...stars.bones,
  },
  slots: {
    body: { draw: part(cat.body) },
    arm: { draw: part(cat.arm) },
    head: { draw: part(cat.head) },
    eyes: face(15, 30, '#FFF7EE', '#7A2438'),
    paw: { draw: part(cat.paw) },
    called: { draw: coin, alpha: 0 },
    boat: { draw: part(cat.boat) },
    ring: { draw: ring('#FFE27A', 0.5), detail: 0.4, alpha: 0, additive: true },
    ...coins.slots,
    ...stars.slots,
  },
  animations: {
    // It beckons, sees something above, and a coin drops into its boat: joy.
    idle: {
      length: LOOP,
      times: 0,
      moves: [
        {
          cat: { turn: sine(2.4, 3), y: sine(3, 3, 0.2) },
          head: {
            turn: [0, -3, 1, 4, 2, -4, 3, 5, 3.3, -9, CAUGHT, -7, CAUGHT + 0.2, 6, 4.8, -3, 5.4, 4, LOOP, -3],
            y: [3.1, 0, 3.3, -6, CAUGHT - 0.1, -6, CAUGHT, 6, CAUGHT + 0.3, 0],
          },
          arm: { turn: [0, 0, 3, 0, 3.3, -16, CAUGHT - 0.1, -16, CAUGHT, 26, 'in', CAUGHT + 0.3, -4, CAUGHT + 0.6, 0] },
          paw: {
            // The cosine swings between 0 and 36 degrees and is back at 0 after each 0.75 seconds.
            // The pause from 3 to 4.5 begins after four waves and ends after six, so the paw stops
            // and starts at 0 without a jump. Other limits should be multiples of 0.75 as well.
            turn: (time) => (time > 3 && time < 4.5 ? 0 : 1) * 18 * (1 - Math.cos((time / 0.75) * Math.PI * 2)),
          },
          eyes: { frame: [0, 0, 1.4, 2, 'hold', 1.54, 0, 'hold', CAUGHT, 2, 'hold', 5.2, 0, 'hold'] },
          called: {
            alpha: [3.3, 0, 3.36, 1, CAUGHT, 1, CAUGHT + 0.02, 0],
            y: [3.3, -240, CAUGHT, 30, 'in'],
            x: [3.3, 30, CAUGHT, -6, 'linear'],
            // A flat coin seems to spin by its width alone. The absolute value keeps it from being
            // mirrored, and the floor of 0.2 leaves a thin edge in sight where the cosine passes
            // through zero.
            wide: (time) => Math.max(0.2, Math.abs(Math.cos(time * 9))),
          },
        },
        later(CAUGHT, [
          squash('cat', 0.12, 0.3, 0.16),
          flashing(['boat'], 0.6, 0.26),
          ripple('ring', 0.9, 0.5),
          burst(coins.names, {
            from: [0, 30],
            towards: -90,
            spread: 110,
            speed: 1150,
            weight: 1900,
            calm: 0.26,
            life: 0.95,
            flips: 1.8,
            size: 0.55,
          }),
        ]),
        inTurn(stars.names, 0.24, (name, i) => [
          { [name]: { x: [-70, 62, 8][i], y: [20, 6, -140][i] } },
          later(CAUGHT + 0.1, twinkle(name, { size: 0.6, time: 0.45 })),
        ]),
      ],
    },
  },
};

// ── The cry ──────────────────────────────────────────────────────────────────

const WORD = [...'史诗加成'];
/**
 * Gives letter1 to letter4, from which bones, slots and moves are all built. The bones are centred
 * on 1.5, which suits four letters: they stand at x -76.5, -25.5, 25.5 and 76.5, the outer two 4
 * lower than the inner. A word of another length needs another centre.
 */
const LETTERS = WORD.map((_, i) => `letter${i + 1}`);
/**
 * Five flames stand about the middle one, 47 apart from -94 to 94, and those with an odd index sit
 * 6 higher.
 */
const FLAMES = [0, 1, 2, 3, 4].map((i) => `flame${i + 1}`);
/**
 * The span throws all ten, while the idle loop lets only the first three twinkle, at places of
 * their own.
 */
const sparks = crowd('spark', 10, { parent: 'stage', draw: star('#FFB84A'), detail: 0.5 });
/**
 * The flame is drawn 26 above its bone, so when size or high stretches it from there, it climbs
 * instead of growing evenly both ways.
 */
const fire = (ctx) => placed(ctx, 0, -26, 0, 1, () => flame(ctx, tones.orange, tones.gold, 1.1));
const plate = (ctx) => {
  // The upper edge bulges to about -29 in the middle and the lower corners lie at 26, so the
  // gradient from -30 to 26 covers the whole height.
  const shape = pen('M-112 -20Q0 -38 112 -20L124 2L108 26Q0 10 -108 26L-124 2Z');
  solid(ctx, shape, tones.red, { r: 110, rim: 3, fill: vertical(ctx, -30, 26, '#FF8A5A', '#E8203C', '#980A3C') });
};

/**
 * The event at 0.3 is the first letter's landing: 0.14 of waiting and 0.16 of falling. The fourth
 * starts 0.39 later and lands at 0.69, just before the common flash at 0.74. In the idle loop the
 * beams turn by 90 degrees, three gaps of their twelve rays, so the loop closes. Changing the
 * count of rays or of letters upsets these times and angles.
 */
const fyzzt_txt = {
  light: '#FFFBE0',
  box: [-126, -50, 126, 46],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    sign: { parent: 'stage' },
    ...Object.fromEntries(FLAMES.map((name, i) => [name, { parent: 'sign', at: [(i - 2) * 47, -4 - (i % 2) * 6] }])),
    plate: { parent: 'sign', at: [0, 8] },
    ...Object.fromEntries(
      LETTERS.map((name, i) => [
        name,
        { parent: 'sign', at: [(i - 1.5) * 51, (i - 1.5) ** 2 * 2 - 5], turn: (i - 1.5) * 3 },
      ]),
    ),
    ring: { parent: 'stage', scale: 0.6 },
    ...sparks.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 150, '#FFB02E', { count: 12 }), detail: 0.4, additive: true },
    ...Object.fromEntries(FLAMES.map((name) => [name, { draw: fire }])),
    plate: { draw: plate },
    ...Object.fromEntries(LETTERS.map((name, i) => [name, { draw: heavy(WORD[i], 'gold', 50) }])),
    glow: {
      bone: 'sign',
      draw: (ctx) => {
        // Set before the glow is painted, this makes the round light of 90 an oval of 144 by 63,
        // nearer to the broad plate.
        ctx.scale(1.6, 0.7);
        glow(ctx, 0, 0, 90, '#FFD24A', 0.8, 'source-over');
      },
      detail: 0.3,
      alpha: 0,
      additive: true,
    },
    ring: { draw: ring('#FFD24A', 0.5), detail: 0.4, alpha: 0, additive: true },
    ...sparks.slots,
  },
  animations: {
    // Fire breaks out, and the four words strike the plate one after the other.
    span: {
      length: 1.5,
      events: { blow: 0.3 },
      moves: [
        { plate: { wide: [0, 0, 0.12, 1.18, 0.22, 0.95, 0.32, 1], high: [0, 0.4, 0.14, 1.2, 0.3, 1] } },
        inTurn(FLAMES, 0.05, (name) => later(0.1, { [name]: { size: [0, 0, 0.16, 1.5, 0.36, 1] } })),
        inTurn(LETTERS, 0.13, (name) =>
          later(0.14, [
            slam(name, 0.16),
            later(0.16, { sign: { y: (time) => (time > 0 ? 7 * Math.exp(-time * 13) * Math.cos(time * 40) : 0) } }),
          ]),
        ),
        later(0.74, [
          { glow: { alpha: [0, 0, 0.06, 1, 0.5, 0] } },
          { sign: { size: [0, 1, 0.08, 1.16, 0.22, 0.97, 0.34, 1] } },
          flashing(LETTERS, 0.9, 0.3),
          ripple('ring', 0.9, 0.5),
          burst(sparks.names, { spread: 360, speed: 1150, weight: 500, calm: 0.2, life: 0.6, size: 0.4 }),
        ]),
        { beams: { alpha: [0, 0, 0.74, 0, 0.84, 1.4, 1.2, 1], size: [0.74, 0.3, 0.9, 1.2, 1.2, 1] } },
      ],
    },
    idle: {
      length: 2,
      times: 0,
      moves: [
        { beams: { turn: [0, 0, 2, 90, 'linear'] }, sign: { size: (time) => 1 + sine(0.025, 1)(time) } },
        FLAMES.map((name, i) => ({
          [name]: { high: (time) => 1 + sine(0.16, 0.5, i * 0.37)(time), turn: sine(6, 1, i * 0.23) },
        })),
        inTurn(LETTERS, 0.12, (name) => [
          { [name]: { y: [0.2, 0, 0.34, -9, 0.5, 2, 0.62, 0] } },
          later(0.3, flashing([name], 0.7, 0.2)),
        ]),
        inTurn(sparks.names.slice(0, 3), 0.6, (name, i) => [
          { [name]: { x: [-96, 70, 6][i], y: [-24, -28, 20][i] } },
          later(0.2, twinkle(name, { size: 0.45, time: 0.4 })),
        ]),
      ],
    },
  },
};

/**
 * The constants' names serve as the keys, so renaming one changes the name under which it is
 * found.
 */
export const armatures = { fyzzt_cat, fyzzt_txt };
