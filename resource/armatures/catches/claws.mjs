// The octopus and its machine: it pulls the lever, capsules whirl, one falls out, flies to the player and opens.
import {
  blow,
  burst,
  chain,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { clamp, TAU } from '../../art/base/numbers.mjs';
import { tones } from '../../art/base/palette.mjs';
import { disc, fillShape, pen, radial, rays, solid, tube, vertical } from '../../art/base/solid.mjs';
import { bowl, cap } from '../../art/catches/claws.mjs';
import { base, egg, glass, globeBack } from '../../art/draws/capsules.mjs';
import { HATS, octopus, SKINS } from '../../art/minigames/octopus.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

const { gold, red, teal, violet, sky, leaf, pearl } = tones;
/**
 * The arms take their tones from this and the head is drawn with it, so both change colour
 * together.
 */
const SKIN = 'rose';

// ── Arms ─────────────────────────────────────────────────────────────────────

const LINK = 30;
/** An arm along x, its suckers on the lower side; it begins under the head. */
const arm = (links, wide) => (ctx) => {
  // The drawing is as long as its chain of bones. The number of links given here must equal that
  // of the chain it is laid along, and the chain's step must be LINK, or skin and bones won't
  // match.
  const [tone, long] = [SKINS[SKIN], links * LINK];
  // Half as thick as `wide` says on either side at the root, narrowing to 6 at a rounded tip. It
  // starts at -12, behind the first joint, so that the head covers its end.
  const shape = pen(
    `M-12 ${-wide}C${long * 0.4} ${-wide} ${long * 0.8} ${-wide * 0.5} ${long} -6C${long + 9} -4 ${long + 9} 5 ${long} 6C${long * 0.8} ${wide * 0.5} ${long * 0.4} ${wide} -12 ${wide}Z`,
  );
  solid(ctx, shape, tone, {
    rim: 3,
    edge: 1.1,
    fill: vertical(ctx, -wide, wide, tone.light, tone.body, tone.body, tone.shade),
  });
  // Three suckers for two links: 15 on an arm of ten, 11 on one of seven.
  const count = Math.round(links * 1.5);
  for (let i = 0; i < count; i++) {
    // The offset of 0.7 keeps them off both ends: with 15 they run from about 0.05 to 0.98 of the
    // length.
    const t = (i + 0.7) / count;
    const r = wide * (0.36 - 0.2 * t);
    // The first part of y follows the narrowing lower edge, and taking off 1.1 radii keeps the
    // sucker inside the outline. Whoever changes the curve of the arm must adjust 0.62 and 1.3
    // too.
    const [x, y] = [t * long, wide * (1 - 0.62 * t ** 1.3) - r * 1.1];
    const cup = { light: '#FFFFFF', body: tone.spark, shade: tone.light, rim: tone.shade };
    solid(ctx, disc(x, y, r * 1.3, r), cup, { x, y, r, rim: 1.3, edge: 0.4 });
  }
};
/** How far each of so many links must bend, and where the first must point, for an arm to end at x, y. */
function reaching([x, y], links) {
  // The distance is counted in links, so that it can be compared with the chord below.
  const far = Math.hypot(x, y) / LINK;
  // Between these bounds the arm goes from nearly straight to a closed ring, whose ends meet. The
  // lower one isn't 0, since the chord would then divide 0 by 0.
  let [low, high] = [1e-4, TAU / links];
  for (let i = 0; i < 24; i++) {
    const curl = (low + high) / 2;
    // Equal links with equal bends lie on a circle, and this quotient is the chord between the
    // arm's ends. It shrinks as the bend grows, so a chord that is too long calls for more bend. A
    // goal farther away than all links together leaves the arm almost straight, pointing at it but
    // short of it.
    if (Math.sin((links * curl) / 2) / Math.sin(curl / 2) > far) low = curl;
    else high = curl;
  }
  const degrees = 360 / TAU;
  // The chord points half of all the bends away from the first link, so that much is taken off the
  // goal's direction. With the lever at rest the goal is 98, 137 from the shoulder, 5.6 links
  // away: nine links bend by about 20.5 degrees, and the first points to 54.3 - 82 = about -28.
  return { curl: low * degrees, turn: (Math.atan2(y, x) - ((links - 1) * low) / 2) * degrees };
}

/**
 * `links` counts those that reach for the knob; three more curl round it. `at` is the lever's
 * pivot, `rod` its length and `rest` its angle in degrees.
 */
const HOLD = { links: 9, at: [150, 108], rod: 92, rest: 14 };
const SHOULDER = [74, -118];
const lever = (turn) => {
  const angle = (turn / 360) * TAU;
  // The angle counts clockwise from straight up, and y grows downwards, hence the minus. At rest
  // the knob is at about 172, 19. The result is in the machine's space, as SHOULDER is, so the two
  // can be subtracted.
  return [HOLD.at[0] + HOLD.rod * Math.sin(angle), HOLD.at[1] - HOLD.rod * Math.cos(angle)];
};
/** Each link's turn while the hand is on a lever that has moved so far; the last ones are curled round its knob. */
const gripping = (moved) => {
  const [x, y] = lever(HOLD.rest + moved);
  const { turn, curl } = reaching([x - SHOULDER[0], y - SHOULDER[1]], HOLD.links);
  // The first link gets the direction, the next eight the common bend, the last three a fixed 62
  // degrees. It reads `puller`, which is declared below, so it mustn't be called before that line
  // has run.
  return puller.names.map((_, i) => (i < HOLD.links ? (i ? curl : turn) : 62));
};
const puller = chain('puller', HOLD.links + 3, { parent: 'machine', at: SHOULDER, step: [LINK, 0] });
const atRest = gripping(0);
puller.names.forEach((name, i) => {
  // The grip at rest is written into the bones themselves. Animated turns are added to it, which
  // is why `pulling` takes `atRest` off again; with the lever unmoved the difference is 0.
  puller.bones[name].turn = atRest[i];
});
/**
 * `moved` is a function of time that drives lever and arm alike, so the hand stays on the knob.
 * The curled links are left out because their angle doesn't depend on the lever.
 */
const pulling = (moved) => [
  { lever: { turn: moved } },
  puller.names
    .slice(0, HOLD.links)
    .map((name, i) => ({ [name]: { turn: (time) => gripping(moved(time))[i] - atRest[i] } })),
];
const hugging = (name, side) => {
  const links = chain(name, 10, {
    parent: 'machine',
    at: [side * 66, -116],
    turn: side > 0 ? 18 : 162,
    step: [LINK, 0],
  });
  links.names.forEach((each, i) => {
    // The first link keeps the direction given above. The six after it bend by 13.5 degrees and
    // the last three by 24, together 153, so the right arm starts at 18 and ends at 171, pointing
    // back across the globe.
    if (i) links.bones[each].turn = side * (i < 7 ? 13.5 : 24);
  });
  return links;
};
const [left, right] = [hugging('left', -1), hugging('right', 1)];
const waver = chain('waver', 7, { parent: 'machine', at: [-84, -128], turn: 196, curl: 14, step: [LINK, 0] });

// ── The machine ──────────────────────────────────────────────────────────────

/** Where capsules lie in the globe, the lower ones first. */
const HEAP = [
  [-68, 64, 0],
  [-24, 82, 2],
  [24, 80, 1],
  [70, 62, 4],
  [-86, 20, 3],
  [-44, 34, 1],
  [2, 38, 0],
  [48, 30, 3],
  [86, 14, 2],
  [-62, -12, 4],
  [-14, -8, 2],
  [34, -12, 1],
];
/**
 * The third number of a HEAP entry is an index into this list, and the prize `won` uses index 4,
 * so the order matters.
 */
const CAPSULES = [gold, violet, sky, leaf, pearl].map(egg);
const heap = crowd('capsule', HEAP.length, { parent: 'machine' });
// The bones are hung in `globe` instead, so the capsules share its scale. The remainder scatters
// the angles between -65 and 64 in a fixed way: the first three get -65, 2 and -61.
heap.names.forEach((name, i) => {
  const [x, y] = HEAP[i];
  heap.bones[name] = { parent: 'globe', at: [x, y], turn: ((i * 67) % 130) - 65, scale: 0.84 };
});
const jostling = heap.names.map((name, i) => ({
  [name]: {
    // Cutting off the lower half of the wave and raising it to the sixth power leaves short hops
    // with long rests between. The four at the bottom rise by up to 4.9, the others by up to 11.2.
    // Two hops fit into the loop of 3 seconds.
    y: (time) => -7 * Math.max(0, Math.sin(TAU * (time / 1.5 - i * 0.29))) ** 6 * (i > 3 ? 1.6 : 0.7),
    turn: sine(7, 3, i * 0.17),
  },
}));
/** They are whirled round in the globe, then fall back into their heap. */
const whirled = (from, to) => {
  // From 0 to 1 half way and back to 0; the power makes it rise fast and stay high. The clamp also
  // keeps the sine from going negative, where a broken power would give NaN.
  const strength = (time) => Math.sin(Math.PI * clamp((time - from) / (to - from))) ** 0.6;
  return heap.names.map((name, i) => {
    const [x, y] = HEAP[i];
    // Radii from 30 to 83, scattered by the remainder, and starting angles spread evenly round the
    // circle.
    const [r, way] = [30 + ((i * 29) % 54), (i / HEAP.length) * TAU];
    const angle = (time) => way + 15 * Math.max(0, time - from);
    return {
      [name]: {
        // At full strength this cancels the resting place and puts the capsule on its circle; at
        // none it lies in the heap. So it leaves and returns without a jump, wherever the circle
        // has got to by then.
        x: (time) => strength(time) * (r * Math.cos(angle(time)) - x),
        y: (time) => strength(time) * (r * Math.sin(angle(time)) - y),
        turn: (time) => strength(time) * 320 * Math.sin(time * 6 + i),
      },
    };
  });
};

const rod = (ctx) => {
  // The rod is drawn upwards from the pivot with the length that `lever` reckons with, so the ball
  // is where the hand arrives.
  tube(ctx, pen(`M0 8L0 ${-HOLD.rod}`), 9, tones.silver, 2.6);
  solid(ctx, disc(0, -HOLD.rod, 19), red, { y: -HOLD.rod, r: 19, rim: 3, edge: 1.1 });
  fillShape(ctx, disc(-6, -HOLD.rod - 7, 6, 4, -0.6), 'rgba(255,255,255,.85)');
};
const hub = (ctx) => {
  solid(ctx, disc(0, 0, 21), gold, { r: 21, rim: 3 });
  solid(ctx, disc(0, 0, 9), teal, { r: 9, rim: 2.2 });
};
/**
 * `face` refers to these by index, so reordering them changes the expressions in both animations.
 */
const MOODS = [
  ['happy', 'smile'],
  ['laughing', 'smile'],
  ['happy', 'oh'],
];
/**
 * Takes pairs of a time and an index into MOODS. The 'hold' after a pair makes the face switch
 * rather than pass through values between two frames.
 */
const face = (...frames) => ({ head: { frame: frames } });
const sparks = crowd('spark', 9, { parent: 'machine', draw: star('#FFE38A'), detail: 0.6 });
const bubbles = crowd('puff', 6, {
  parent: 'machine',
  at: [HOLD.at[0], HOLD.at[1]],
  draw: star('#BFF4FF'),
  detail: 0.4,
});

/**
 * The sway grows from 0.4 of `reach` at the root to 1.24 at the seventh link, and the shift by `i`
 * sends it along the arm as a wave.
 */
const waving = (reach, every) =>
  waver.names.map((name, i) => ({ [name]: { turn: sine(reach * (0.4 + i * 0.14), every, i * 0.09) } }));
/**
 * Each link follows 0.02 seconds after the one before, so the squeeze runs down the arm and
 * reaches the tenth 0.18 late. `squeeze` must therefore cope with times a little below 0.
 */
const hugs = (squeeze) =>
  [
    [left, -1],
    [right, 1],
  ].map(([{ names }, side]) =>
    names.map((name, i) => ({ [name]: { turn: (time) => side * squeeze(time - i * 0.02) } })),
  );

/**
 * The moments at which the lever is fully down and the capsule lands. Bubbles and sparks start
 * from them, as do the keys around the landing.
 */
const [PULL, FALL] = [0.3, 1.5];
/** It gives way, is torn down, stays there while the capsules whirl, and springs back. */
const torn = (time) => {
  // Cubed, so the lever hardly gives at first and then drops: half way, at 0.22, it has moved 7.5
  // of its 60 degrees.
  const down = clamp((time - 0.14) / (PULL - 0.14)) ** 3;
  const up = clamp((time - 0.62) / 0.4);
  const back = blow(7, 0.2, 0.14)(time - 1.02);
  // First a short recoil to -8 that is over by 0.15, then the pull, undone by a smooth step
  // between 0.62 and 1.02: at 0.82 it stands at 30. The shaking in `back` begins as the lever gets
  // home.
  return -8 * Math.sin(Math.PI * clamp(time / 0.15)) + 60 * down * (1 - up * up * (3 - 2 * up)) + back;
};
/**
 * The capsules' slots lie between the back of the globe and its glass, and the head comes after
 * the arms to cover where they begin. The idle loop's periods of 3 and 1.5 seconds both fit its
 * length, so it closes; `boss1_qiu_start` is laid over it.
 */
const boss1_qiu = {
  light: '#FFFCE4',
  box: [-260, -310, 260, 310],
  bones: {
    stage: { at: [-6, 300] },
    machine: { parent: 'stage', at: [0, -266] },
    globe: { parent: 'machine', scale: 1.12 },
    lever: { parent: 'machine', at: HOLD.at, turn: HOLD.rest },
    hub: { parent: 'machine', at: HOLD.at },
    head: { parent: 'machine', at: [0, -158], scale: 1.24 },
    hat: { parent: 'head', at: [24, -84], turn: 13, scale: 0.9, loose: 0.08 },
    ...heap.bones,
    ...left.bones,
    ...right.bones,
    ...waver.bones,
    ...puller.bones,
    won: { parent: 'machine', at: [0, 190] },
    ring: { parent: 'machine', at: [0, 194] },
    ...sparks.bones,
    ...bubbles.bones,
  },
  slots: {
    waver: { along: waver.names, draw: arm(7, 17) },
    globe: { draw: globeBack(teal) },
    ...Object.fromEntries(heap.names.map((name, i) => [name, { draw: CAPSULES[HEAP[i][2]] }])),
    glass: { bone: 'globe', draw: glass },
    lever: { draw: rod },
    base: { bone: 'globe', draw: base(violet) },
    hub: { draw: hub },
    won: { draw: CAPSULES[4], alpha: 0 },
    left: { along: left.names, draw: arm(10, 19) },
    right: { along: right.names, draw: arm(10, 19) },
    puller: { along: puller.names, draw: arm(HOLD.links + 3, 17) },
    head: { draw: (ctx, frame) => octopus(ctx, SKIN, MOODS[frame]), frames: MOODS.length, detail: 1.24 },
    hat: { draw: HATS.boater, detail: 1.1 },
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...bubbles.slots,
    ...sparks.slots,
  },
  animations: {
    boss1_qiu_idle: {
      length: 3,
      times: 0,
      moves: [
        jostling,
        pulling(sine(3, 3)),
        waving(15, 1.5),
        hugs((time) => sine(0.9, 3)(time)),
        face(0, 0, 1.3, 1, 'hold', 1.44, 0, 'hold', 2.2, 1, 'hold', 2.9, 0, 'hold'),
        {
          machine: { high: (time) => 1 + sine(0.006, 3)(time) },
          head: { y: sine(4, 3), turn: sine(3, 3, 0.2), high: (time) => 1 + sine(0.018, 1.5)(time) },
          hat: { y: [2.1, 0, 2.3, -18, 2.5, 0, 'in'], turn: [2.1, 0, 2.3, 11, 2.5, 0] },
        },
        inTurn(sparks.names.slice(0, 4), 0.66, (name, i) => [
          later(0.3, twinkle(name, { size: 0.7, time: 0.45 })),
          { [name]: { x: 118 * Math.cos(i * 2.2), y: 104 * Math.sin(i * 2.2) } },
        ]),
      ],
    },
    boss1_qiu_start: {
      length: 1.8,
      over: 'boss1_qiu_idle',
      moves: [
        // It lifts itself, then throws its whole weight on the lever.
        pulling(torn),
        whirled(0.46, 1.36),
        hugs((time) => 3 * Math.sin(Math.PI * clamp((time - 0.4) / 1)) * Math.sin(time * 40)),
        face(0, 2, 0.5, 1, 'hold', 1.36, 2, 'hold', 1.56, 1, 'hold'),
        {
          head: {
            y: [0, 0, 0.16, -22, 0.34, 16, 0.5, 0, 1.36, 0, 1.5, 10, 1.62, -16, 1.8, 0],
            turn: [0, 0, 0.16, -9, 0.36, 12, 0.6, 4, 1.4, 0],
            high: [0.16, 1.05, 0.34, 0.88, 0.5, 1.04, 0.62, 1],
          },
          hat: { y: [0.3, 0, 0.46, -26, 'out', 0.7, 0, 'in'], turn: [0.3, 0, 0.5, 20, 0.72, 0] },
          machine: {
            // The machine shakes while the capsules whirl. The slower sine brings the shaking up
            // from 0 and back to 0; its 0.92 is the span from 0.44 to 1.36 and must follow if
            // either limit moves.
            turn: (time) =>
              time > 0.44 && time < 1.36 ? 1.9 * Math.sin(time * 54) * Math.sin((Math.PI * (time - 0.44)) / 0.92) : 0,
            high: [1.28, 1, 1.4, 0.93, FALL, 1.05, FALL + 0.14, 0.99, 1.8, 1],
            wide: [1.28, 1, 1.4, 1.05, FALL, 0.97, FALL + 0.16, 1],
          },
          // What it holds stays hidden in its light.
          won: {
            alpha: [1.4, 0, 1.42, 1],
            flash: [1.4, 0.6, 1.8, 0.9],
            y: [1.4, -34, FALL, 6, 'in', 1.58, -9, 1.66, 5, 'in', 1.8, 5],
            turn: [1.4, -120, 1.66, 8, 'out'],
            size: [1.4, 0.5, FALL, 0.82, 1.62, 0.92, 1.8, 0.88],
          },
        },
        later(PULL, [
          squash('lever', 0.12, 0.16, 0.08),
          burst(bubbles.names, { speed: 900, weight: -300, calm: 0.14, life: 0.5, size: 0.7 }),
        ]),
        later(FALL, [
          ripple('ring', 0.8, 0.3),
          burst(sparks.names, {
            from: [0, 190],
            towards: -90,
            spread: 170,
            speed: 1300,
            weight: 900,
            calm: 0.16,
            life: 0.3,
            size: 0.6,
          }),
        ]),
      ],
    },
  },
};
// ── The capsule opens ────────────────────────────────────────────────────────

const BURST = 1.2;
const coins = crowd('coin', 22, { parent: 'stage', draw: coin });
/**
 * The first four twinkle round the closed capsule, and the other eight fly off when it bursts.
 */
const glints = crowd('glint', 12, { parent: 'stage', draw: star('#FFE38A') });
/** Both halves glow from what was in them, whatever colour they had. */
const molten = { light: '#FFFFFF', body: '#FFF3B0', shade: '#FFC24A', rim: '#C86A00' };
/**
 * The last colour is fully transparent and falls on the disc's own radius, so the light ends
 * without a visible rim.
 */
const blaze = (ctx) =>
  fillShape(
    ctx,
    disc(0, 0, 110),
    radial(ctx, 0, 0, 110, '#FFFFF0', '#FFE9A0D8', '#FFB84A80', '#FF9A2E28', '#FF9A2E00'),
  );

/**
 * The closed capsule is the slot `colorQiu`, which has a box but no drawing here. At BURST the two
 * halves are already fully shown, and it fades within the next 0.02 seconds, so there is no empty
 * moment between them.
 */
const boss1_qiu_play = {
  light: '#FFFCE4',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -10] },
    halo: { parent: 'stage', at: [0, -10] },
    ring1: { parent: 'stage', at: [0, -10] },
    ring2: { parent: 'stage', at: [0, -10] },
    capsule: { parent: 'stage', at: [0, -10] },
    cup: { parent: 'stage', at: [0, 26] },
    cap: { parent: 'stage', at: [0, -20] },
    ...coins.bones,
    ...glints.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 420, '#FFC84A', { count: 16 }), detail: 0.3, alpha: 0, additive: true },
    halo: { draw: blaze, detail: 0.4, alpha: 0, additive: true },
    ring1: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ring2: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 12)),
    cap: { draw: cap(molten), alpha: 0 },
    cup: { draw: bowl, alpha: 0 },
    colorQiu: { bone: 'capsule', box: [-80, -80, 80, 80] },
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(12)),
  },
  animations: {
    boss1_qiu_play: {
      length: 1.7,
      moves: [
        {
          // Out of the chute, over the player's head, and down in front of him.
          capsule: {
            x: [0, -350, 0.5, 0, 'both'],
            y: [0, 210, 0.3, -130, 'out', 0.5, 16, 'in', 0.58, -12, 0.66, 0],
            size: [0, 0.36, 0.34, 1.1, 0.5, 1.3, 1.06, 1.3, BURST - 0.04, 1.12, BURST, 1.5],
            // In flight it spins from -540 degrees, a turn and a half, ever more slowly to 0 on
            // landing at 0.5; the test also keeps the power's base from going negative. From 0.6
            // it trembles, up to 12 degrees at 1.1, and stops at BURST.
            turn: (time) =>
              time < 0.5
                ? -540 * (1 - time / 0.5) ** 1.5
                : 12 * clamp((time - 0.6) / 0.5) * Math.sin((time - 0.6) * 46) * (time < BURST ? 1 : 0),
            high: [0.46, 1, 0.53, 0.84, 0.62, 1.06, 0.7, 1],
            wide: [0.46, 1, 0.53, 1.12, 0.62, 0.96, 0.7, 1],
          },
          colorQiu: { alpha: [BURST, 1, BURST + 0.02, 0] },
          halo: {
            alpha: [0.6, 0, 1.1, 0.9, BURST, 1, 1.7, 0.8],
            size: [0.6, 0.6, 1.1, 1.9, BURST + 0.08, 3.6, 'out', 1.7, 2.8],
          },
          beams: {
            alpha: [0.8, 0, 1.1, 0.35, BURST + 0.04, 1],
            size: [0.8, 0.3, BURST, 0.5, BURST + 0.26, 1.5, 'out', 1.7, 1.4],
            turn: (time) => time * 30,
          },
          cup: {
            alpha: [BURST - 0.01, 0, BURST, 1],
            y: [BURST, 0, BURST + 0.1, 74, 'out', 1.48, 56, 1.7, 60],
            size: 1.3,
            turn: [BURST, 0, 1.4, 4, 1.7, 0],
          },
          cap: {
            alpha: [BURST - 0.01, 0, BURST, 1],
            x: [BURST, 0, 1.5, 104, 'out', 1.7, 98],
            y: [BURST, 0, BURST + 0.2, -168, 'out', 1.54, -118, 1.7, -124],
            turn: [BURST, 0, 1.46, 42, 'out', 1.7, 34],
            size: 1.3,
          },
        },
        inTurn(glints.names.slice(0, 4), 0.1, (name, i) => [
          later(0.66, twinkle(name, { size: 0.9, time: 0.3 })),
          {
            [name]: {
              // A ring of radius 74 about the middle. Steps of 2.4 radians, about 137.5 degrees,
              // put the four at roughly 0, 138, 275 and 53 degrees, so that successive glints
              // appear far apart.
              x: (time) => (time < BURST ? 74 * Math.cos(i * 2.4) : 0),
              y: (time) => (time < BURST ? 74 * Math.sin(i * 2.4) : 0),
            },
          },
        ]),
        later(BURST, [
          flashing(['cup', 'cap'], 1, 0.3),
          { stage: { y: blow(10, 0.12, 0.1) } },
          ripple('ring1', 2.2, 0.45),
          later(0.08, ripple('ring2', 1.5, 0.4)),
          burst(coins.names, {
            towards: -90,
            spread: 220,
            speed: 2500,
            weight: 1900,
            calm: 0.26,
            life: 0.8,
            flips: 1.6,
          }),
          burst(glints.names.slice(4), { speed: 1900, weight: 100, calm: 0.2, life: 0.6, size: 0.9 }),
        ]),
      ],
    },
  },
};

export const armatures = { boss1_qiu, boss1_qiu_play };
