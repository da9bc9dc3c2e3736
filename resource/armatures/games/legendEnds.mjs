// How the phoenix's eggs, the night hunt, the monkey king's cards and the weaver's full web end.
import { blow, crowd, inTurn, later, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { tones } from '../../art/base/palette.mjs';
import { flame, head, wing } from '../../art/games/eggs.mjs';
import { axe } from '../../art/games/hunters.mjs';
import { spiderling, thread, web } from '../../art/games/luckySpider.mjs';
import { moon, moonlight } from '../../art/games/night.mjs';
import { plateOf } from '../../art/games/plate.mjs';
import { monkeyKing } from '../../art/heroes/monkey.mjs';
import { cloud } from '../../art/looks/motifs.mjs';
import { ending, LOOP, RANKS } from '../parts/endings.mjs';

const { gold, red, sky, violet } = tones;

// ── The plate rises out of a fire, and the phoenix looks over it ─────────────

const RISEN = 0.5;
/**
 * The names drive the moves further down, while the bones and slots go into the plate's back
 * layer. Hung from the frame, the fire travels with the plate.
 */
const flames = crowd('flame', 9, { parent: 'frame', draw: flame, alpha: 1 });
// The row is laid out before ending() receives the bones, because the entries are changed in
// place. With nine flames side runs from -4 to 4, so x goes from -264 to 264 in steps of 66.
// Another count needs another middle than 4.
flames.names.forEach((name, i) => {
  const side = i - 4;
  // The middle flame stands at y -54 with height 2.5 and the outermost at -42 with height 1.7, so
  // the fire peaks in the middle. Odd flames get a negative width, which mirrors them, so
  // neighbours don't look alike.
  Object.assign(flames.bones[name], {
    at: [side * 66, -54 + Math.abs(side) * 3],
    scale: [i % 2 ? -1.7 : 1.7, 2.5 - Math.abs(side) * 0.2],
  });
});
/**
 * Both enter and stir use these moves, so the fire flickers during the rise as well as afterwards.
 * The offsets by i keep the flames out of step.
 */
const burning = flames.names.map((name, i) => ({
  [name]: {
    // sine() gives back a function of time, so both waves have to be called with the same time
    // before they can be added to 1.
    high: (time) => 1 + sine(0.22, LOOP / 3, i * 0.3)(time) + sine(0.1, LOOP, i * 0.2)(time),
    turn: sine(8, LOOP / 2, i * 0.37),
  },
}));
/**
 * With RISEN at 0.5 the plate is in place at 0.5, and only then does the phoenix start up from 150
 * below, overshooting to -20 at 0.74 and resting at 0.9. The flames swell from 0.4 on, each 0.02
 * after the one before, so the ninth starts at 0.56 and settles at 0.9 as well. The fixed key at
 * 0.2 has to stay before RISEN - 0.1.
 */
const luckydb_fehjs = ending({
  plate: plateOf({
    metal: gold,
    body: ['#FFC25A', '#F0582A', '#A01C1C'],
    field: ['#3A0610', '#74141A', '#520A14'],
    light: '#FFB46A',
    jewel: red,
  }),
  emblem: { at: [0, -122], scale: 1.16 },
  behind: { bones: flames.bones, slots: { ...flames.slots, head: { bone: 'emblem', draw: head, detail: 0.9 } } },
  crown: { bone: { parent: 'emblem', at: [-8, -74], scale: 0.5 } },
  pinion: (ctx) => {
    // Canvas transforms reach the drawing in reverse order: the wing is mirrored first, then
    // turned by -1.1 radians, about 63 degrees. With the two calls swapped it would lean the other
    // way.
    ctx.rotate(-1.1);
    ctx.scale(-1, 1);
    wing(ctx);
  },
  land: RISEN,
  enter: [
    burning,
    {
      frame: {
        y: [0, 300, RISEN - 0.14, -46, 'out', RISEN, 0, 'in'],
        wide: [0, 0.2, 0.2, 0.7, RISEN - 0.1, 1],
        high: [0, 0.4, RISEN - 0.14, 1.2, RISEN, 1],
      },
      emblem: {
        y: [RISEN, 150, RISEN + 0.24, -20, 'out', RISEN + 0.4, 0],
        turn: [RISEN, 24, RISEN + 0.26, -10, RISEN + 0.44, 0],
      },
    },
    inTurn(flames.names, 0.02, (each) => later(RISEN - 0.1, { [each]: { size: [0, 0, 0.16, 1.5, 0.34, 1] } })),
  ],
  stir: [burning, { emblem: { turn: sine(4, LOOP) } }],
  energy: true,
  wins: RANKS,
});

// ── The moon rises, and two axes cross before it ─────────────────────────────

const CROSSED = 0.56;
/**
 * The keys name the bones, the slots and the moves alike, and the sign mirrors one axe into the
 * other. The right one rests at x 122 turned by 42, the left one at -122 turned by -42.
 */
const AXES = { axeRight: 1, axeLeft: -1 };
/**
 * The emblem hangs from the stage and not from the frame, so the moon can rise from 0 to 0.46
 * while the plate, at size 0 until 0.3, follows on its own. The axes start 720 further out at
 * 0.26, meet at 0.56 after shooting 14 past their place, and the stage takes its blow at that same
 * moment.
 */
const luckydb_erjs = ending({
  plate: plateOf({
    metal: gold,
    body: ['#8C9CFF', '#3A48C8', '#1C1E7A'],
    field: ['#080A34', '#1A2068', '#10124C'],
    light: '#A8B8FF',
    jewel: red,
  }),
  emblem: { parent: 'stage', at: [0, -104], scale: 1.16 },
  behind: {
    bones: Object.fromEntries(
      Object.entries(AXES).map(([name, side]) => [name, { parent: 'frame', at: [side * 122, -74], turn: side * 42 }]),
    ),
    slots: {
      moonlight: { bone: 'emblem', draw: moonlight, detail: 0.3 },
      moon: { bone: 'emblem', draw: moon, detail: 0.9 },
      ...Object.fromEntries(Object.keys(AXES).map((name) => [name, { draw: drawn(axe, 2.5) }])),
    },
  },
  crown: { bone: { parent: 'emblem', at: [0, -92], scale: 0.6 } },
  land: CROSSED,
  enter: [
    {
      emblem: { y: [0, 330, 0.34, -14, 'out', 0.46, 0], size: [0, 0.7, 0.34, 1.05, 0.46, 1] },
      frame: { size: [0.3, 0, 0.32, 0.5, CROSSED, 1.06, CROSSED + 0.14, 1], y: [0.3, 130, CROSSED, 0, 'out'] },
    },
    Object.entries(AXES).map(([name, side]) => ({
      [name]: {
        x: [0.26, side * 720, CROSSED, side * -14, 'in', CROSSED + 0.12, 0],
        y: [0.26, -240, CROSSED, 0, 'in'],
        turn: [0.26, side * 560, CROSSED, 0, 'linear', CROSSED + 0.08, side * 9, CROSSED + 0.2, 0],
      },
    })),
    later(CROSSED, { stage: { y: blow(9, 0.16, 0.1) } }),
  ],
  stir: [Object.entries(AXES).map(([name, side]) => ({ [name]: { turn: sine(side * 2.4, LOOP) } }))],
  energy: true,
  wins: RANKS,
});

// ── The monkey king comes on his cloud, with the plate before him ────────────

const CAME = 0.54;
/**
 * Each row holds x, y and size. The number of rows sets the size of the crowd, so a new row is all
 * that another puff needs.
 */
const PUFFS = [
  [-262, 56, 2.1],
  [262, 58, 2.1],
  [-176, 74, 1.5],
  [172, 76, 1.5],
];
const puffs = crowd('puff', PUFFS.length, {
  parent: 'frame',
  alpha: 1,
  draw: (ctx) => cloud(ctx, { light: '#FFFFFF', body: '#FFE9A8', shade: '#F2A83C', rim: '#7A3B00' }, 1.22),
});
puffs.names.forEach((name, i) => {
  const [x, y, size] = PUFFS[i];
  // Odd puffs are mirrored through a negative width: the second row gives scale [-2.1, 2.1] at
  // [262, 58].
  Object.assign(puffs.bones[name], { at: [x, y], scale: [i % 2 ? -size : size, size] });
});
/**
 * Shared by enter and stir, so the clouds already drift while the plate is flying in.
 */
const drifting = puffs.names.map((name, i) => ({
  [name]: { x: sine(7, LOOP, i * 0.3), y: sine(3, LOOP / 2, i * 0.2) },
}));
/**
 * The plate swings 40 past its place at 0.44 and rests at 0.6, a little after the landing at 0.54.
 * The king leans back until 0.44, tips forward to 8 at 0.64 and is still at 0.78, which makes him
 * lag behind the plate. In stir his y is a negated absolute value, so he hops up from his place
 * and never sinks below it.
 */
const luckydb_swkjs = ending({
  plate: plateOf({
    metal: gold,
    body: ['#7CD8FF', '#2A86E0', '#123E9A'],
    field: ['#041A4A', '#0E3C84', '#0A2A66'],
    light: '#9CE4FF',
    jewel: sky,
  }),
  emblem: { at: [0, -112] },
  behind: { slots: { king: { bone: 'emblem', draw: drawn(monkeyKing(0.1), 3), detail: 0.9 } } },
  front: { bones: puffs.bones, slots: puffs.slots },
  crown: { bone: { parent: 'emblem', at: [0, -120], scale: 0.6 } },
  land: CAME,
  enter: [
    {
      frame: {
        x: [0, -900, CAME - 0.1, 40, 'out', CAME + 0.06, 0],
        y: [0, -300, 0.2, 40, CAME - 0.1, -10, CAME + 0.06, 0],
        turn: [0, -16, CAME - 0.1, 8, CAME + 0.06, 0],
      },
      emblem: { turn: [0, -20, CAME - 0.1, -12, CAME + 0.1, 8, CAME + 0.24, 0] },
    },
    later(CAME, squash('emblem', 0.14, 0.24, 0.1)),
    drifting,
  ],
  stir: [drifting, { emblem: { turn: sine(3, LOOP), y: (time) => -Math.abs(sine(5, LOOP)(time)) } }],
  energy: true,
  wins: RANKS,
});

// ── A golden weaver lets the plate down on her thread, before the finest of her webs ──

const HUNG = 0.5;
/**
 * The web hangs from the stage and stays put while the plate drops in front of it. The thread
 * hangs from the emblem and so comes down with the weaver. The plate falls to 40 at 0.34, then
 * bobs through -16 and 6 to rest at 0.76.
 */
const luckydb_zzjjs = ending({
  plate: plateOf({
    metal: gold,
    body: ['#FF9CF0', '#B43CD0', '#5A1A8A'],
    field: ['#26063E', '#521468', '#3A0C52'],
    light: '#F4A8FF',
    jewel: violet,
  }),
  emblem: { at: [0, -148] },
  behind: {
    bones: {
      web: { parent: 'stage', at: [0, -50] },
      thread: { parent: 'emblem', at: [0, -40], turn: -90, scale: 2.6 },
    },
    slots: {
      web: { draw: (ctx) => web(ctx, 230, { spokes: 12, rings: 6, width: 4 }), detail: 0.6 },
      thread: { draw: thread },
      weaver: {
        bone: 'emblem',
        draw(ctx) {
          ctx.scale(3.5, 3.5);
          spiderling(ctx, gold);
        },
      },
    },
  },
  crown: { bone: { parent: 'emblem', at: [0, -64], scale: 0.5 } },
  land: HUNG,
  enter: [
    {
      frame: {
        y: [0, -620, 0.34, 40, 'in', HUNG, -16, 0.64, 6, 0.76, 0],
        // A swing that dies away: it starts at 0, reaches about 5 degrees near 0.12, and its
        // bounds shrink to about 2 by 0.5. It takes a function because the swing runs on through
        // all the keys of y.
        turn: (time) => 7 * Math.exp(-time / 0.4) * Math.sin(time * 11),
      },
      web: { size: [0.1, 0, HUNG, 1.1, 'out', 0.64, 1], turn: [0.1, -70, 0.64, 0, 'out'] },
    },
  ],
  stir: [{ emblem: { turn: sine(3, LOOP) }, web: { size: (time) => 1 + sine(0.02, LOOP)(time) } }],
  energy: true,
  wins: RANKS,
});

/**
 * The shorthand makes each constant's name the exported key, so renaming a constant renames its
 * armature.
 */
export const armatures = { luckydb_fehjs, luckydb_erjs, luckydb_swkjs, luckydb_zzjjs };
