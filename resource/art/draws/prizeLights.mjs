// Lights and packs of the activity center: where a prize lands, what may be claimed, and what packs are full of.
import { beam, bolt, led } from '../base/beams.mjs';
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { clamp, dice, easeOut, TAU } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  sparkle,
  vertical,
  within,
} from '../base/solid.mjs';
import { coinHeap } from '../icons/heaps.mjs';
import { icon } from '../icons/icons.mjs';
import { bang, clip, rising, running } from './clips.mjs';
import { packet } from './packets.mjs';

const { gold, leaf, silver } = tones;

// ── The ring of prizes ───────────────────────────────────────────────────────

/** A cell of the ring; pearls or golden studs sit in its corners. */
const cell = (metal, [light, ground], dear) => ({
  size: [160, 116],
  borders: 34,
  draw(ctx) {
    solid(ctx, slab(3, 3, 154, 109, 20), metal, { x: 80, y: 58, r: 84, rim: 2.4 });
    const inside = slab(11, 11, 138, 93, 13);
    // This shape is the field grown by 1.6 on each side (9.4 against 11, 141.2 against 138).
    // Filled before the field, it stays visible as a thin line in the rim colour between metal and
    // ground.
    fillShape(ctx, slab(9.4, 9.4, 141.2, 96.2, 14.5), metal.rim);
    fillShape(ctx, inside, radial(ctx, 80, 54, 92, light, light, ground));
    // The rays reach 110 from the middle while the field ends 69 to either side, so they are
    // clipped to it; otherwise they would run out over the metal.
    if (dear) within(ctx, inside, () => rays(ctx, 80, 58, 110, '#FFFFFF', { count: 14 }));
    hollow(ctx, inside, metal.rim, 8, 0, 3);
    // Corners come last, over metal and field alike. They stand 68 to either side of x = 80 and
    // 45.5 above and below 57.5, the middle of the plate.
    for (const [x, y] of [
      [12, 12],
      [148, 12],
      [12, 103],
      [148, 103],
    ])
      if (dear) solid(ctx, disc(x, y, 7), tones.coral, { x, y, r: 7, rim: 2 });
      else pearl(ctx, x, y, 5);
  },
});

/** Hangs over the corner of the best prize. */
const flag = {
  size: [62, 66],
  draw(ctx) {
    solid(ctx, pen('M6 4L56 4L56 58L31 46L6 58Z'), tones.red, { x: 31, y: 28, r: 34, rim: 3 });
    icon(ctx, '王冠', 31, 25, 40);
  },
};

/**
 * Only the first cell is `dear`, which gives it rays and coral studs; the second gets pearls. Its
 * metal is a copy of silver with three colours replaced, so the shared tone itself is not changed.
 */
export const pictures = {
  ac_lottery_flag: flag,
  ac_lottery_bg1: cell(gold, ['#C88CFF', '#5A20B4'], true),
  ac_lottery_bg2: cell({ ...silver, body: '#8FD2FF', shade: '#3A84D8', rim: '#0E3474' }, ['#57B4F2', '#14509E'], false),
};

/** Light is drawn in, then it bursts with eight long rays. */
const DRAWN_IN = 0.2;
/**
 * The phase is cut at DRAWN_IN: `before` runs from 0 to 1 in the first fifth, `t` from 0 to 1 in
 * the rest. At phase 0.1 they are 0.5 and 0, at 0.6 they are 1 and 0.5, so one of them rests while
 * the other moves.
 */
const landing = (ctx, phase) => {
  // The dice start again from 17 in every frame and are thrown three times per sparkle in the same
  // order. That keeps each sparkle on its own path; an extra throw in one half of the clip would
  // make them jump.
  const rnd = dice(17);
  const before = clamp(phase / DRAWN_IN);
  const t = clamp((phase - DRAWN_IN) / (1 - DRAWN_IN));
  const out = easeOut(t);
  if (before < 1) {
    // As `before` grows the ring shrinks from radius 100 to 16, while its width goes from 5 to 12
    // and its alpha from 0.3 to 0.9.
    contour(ctx, disc(0, 0, 100 - 84 * before), fade('#FFB400', 0.3 + 0.6 * before), 5 + 7 * before);
    glow(ctx, 0, 0, 30 + 40 * before, '#FFE27A', 1, 'source-over');
  } else {
    // The square holds the light up and lets it drop late: halfway through the burst 0.75 is left,
    // where a straight fade would leave 0.5.
    const fading = 1 - t ** 2;
    for (let i = 0; i < 8; i++) {
      // Rays of 146 and 96 take turns. The factor 2.2 brings them to full length when `t` is about
      // 0.45; after that they go on thinning, fading and turning.
      const long = (i % 2 ? 96 : 146) * easeOut(clamp(t * 2.2));
      placed(ctx, 0, 0, (i / 8) * TAU + t * 0.5, 1, () =>
        fillShape(
          ctx,
          pen(`M0 ${-13 * (1 - t)}L${long} 0L0 ${13 * (1 - t)}Z`),
          radial(ctx, 0, 0, long, fade('#FFF6C0', fading), fade('#FFB400', fading * 0.9), fade('#FF8A00', 0)),
        ),
      );
    }
    glow(ctx, 0, 0, 130 * (1 - t * 0.5), '#FFC22E', fading, 'source-over');
    glow(ctx, 0, 0, 74 * (1 - t), '#FFFFFF', 1, 'source-over');
    contour(ctx, disc(0, 0, 128 * out), fade('#FFC83C', 1 - t), 15 * (1 - t) + 1);
    contour(ctx, disc(0, 0, 94 * out), fade('#FFF0A0', 1 - t), 7 * (1 - t) + 1);
  }
  for (let i = 0; i < 18; i++) {
    // Each sparkle is scattered within its own eighteenth of the circle, so they cannot all bunch
    // up on one side.
    const [angle, far, size] = [((i + rnd()) / 18) * TAU, 76 + rnd() * 62, 8 + rnd() * 11];
    // All sparkles close in on one shrinking circle and then fly out, each to its own distance.
    // Both formulas give 0 at the turning point, so no sparkle jumps there; the `t * t * 22` below
    // lets them sink as they fly.
    const r = before < 1 ? 120 * (1 - before) : far * out;
    const shown = before < 1 ? before * 0.6 : 1 - t;
    sparkle(ctx, Math.cos(angle) * r, Math.sin(angle) * r + t * t * 22, size * shown, i % 3 ? '#FFD24A' : '#FFFFFF');
  }
};

// ── What may be claimed ──────────────────────────────────────────────────────

const KEY = slab(-130, -39, 260, 78, 28);
/** Light sweeps over a button and runs on along its rim. */
const sweeping = (ctx, phase) => {
  // The beat is 0 at phase 0, 1 at one half and 0 again at 1, so the last frame runs into the
  // first without a jerk.
  const beat = 0.5 - 0.5 * Math.cos(phase * TAU);
  for (const width of [20, 12]) contour(ctx, KEY, fade('#FFC83C', 0.1 + 0.14 * beat), width);
  running(KEY, 620, '#FFF0A0')(ctx, phase);
  // The sweep is over at phase 0.55 and then waits at 210. There its leftmost point is 210 - 34 -
  // 22 = 154, beyond the button's edge at 130, so the clip hides it; at the start its rightmost
  // point is -148, hidden likewise.
  const x = -210 + clamp(phase / 0.55) * 420;
  within(ctx, KEY, () => {
    for (const [left, right, alpha] of [
      [-34, 40, 0.3],
      [-20, 16, 0.65],
      [26, 33, 0.6],
    ])
      fillShape(
        ctx,
        pen(`M${x + left + 22} -40L${x + right + 22} -40L${x + right - 22} 40L${x + left - 22} 40Z`),
        fade('#FFFFFF', alpha),
      );
  });
  // The third number is the phase at which a sparkle begins. Adding 1 before the remainder keeps
  // it from going negative in JavaScript. With 0.6, phase 0.1 counts as 0.5 after the start, and
  // since a sparkle lives 1 / 2.6 of the loop, it is already out.
  for (const [px, py, at] of [
    [-104, -36, 0.1],
    [40, 37, 0.45],
    [116, -30, 0.6],
  ])
    sparkle(ctx, px, py, 17 * Math.sin(clamp(((phase - at + 1) % 1) * 2.6) * Math.PI), '#FFFFFF');
};

/** Today's packet shakes: it wants to be opened. */
const impatient = (ctx, phase) => {
  rays(ctx, 0, 4, 74, '#FFF6D0', { count: 12, phase: phase * 3 });
  glow(ctx, 0, 4, 62, '#FFE27A', 0.9, 'source-over');
  // All stirring is over at phase 0.59; the packet stands still for the rest of the loop, which
  // makes the next shake noticeable.
  const stir = clamp(phase * 1.7);
  // Two and a half swings lie under an arch that is 0 at both ends, so the packet leaves its rest
  // and returns to it smoothly.
  const shake = Math.sin(stir * TAU * 2.5) * Math.sin(stir * Math.PI);
  const hop = Math.sin(stir * Math.PI) ** 2;
  // Turning and stretching happen about the point (0, 62), on which the packet is set down, so it
  // rocks on its foot. Halfway through the stir `shake` and `hop` are both 1: it leans 0.13, is
  // scaled by 1.01 and 1.07, and is lifted by 9.
  placed(ctx, 0, 62, shake * 0.13, [1 + 0.05 * shake ** 2 - 0.04 * hop, 1 + 0.07 * hop], () => {
    placed(ctx, 0, -hop * 9, 0, 0.68, () => {
      ctx.translate(-100, -198);
      packet(ctx, 0);
    });
    // The label lies inside the same outer placement and takes the same lift, so it shakes and
    // hops together with the packet.
    placed(ctx, 0, -10 - hop * 9, -0.06, 1, () => {
      solid(ctx, pen('M-46 -14L46 -14L54 0L46 14L-46 14L-54 0Z'), leaf, { r: 46, rim: 2.4 });
      lettering(ctx, '免费', 0, 0.5, { size: 25, ink: inks.onGreen });
    });
  });
  for (let i = 0; i < 4; i++)
    sparkle(
      ctx,
      [-58, 56, -46, 62][i],
      [-42, -50, 38, 20][i],
      13 * Math.sin(clamp(((phase + i * 0.27) % 1) * 2) * Math.PI),
      '#FFFFFF',
    );
};

/** A light round what has been earned; it is added to what lies below. */
const earned = (ctx, phase) => {
  rays(ctx, 0, 0, 66, '#FFB400', { count: 12, phase: phase * 3 });
  const beat = Math.sin(phase * TAU);
  glow(ctx, 0, 0, 50 + 5 * beat, '#FFC83C', 0.85, 'source-over');
  contour(ctx, disc(0, 0, 50 + 3 * beat), fade('#FFD24A', 0.75), 3.5);
  for (let i = 0; i < 3; i++) {
    // In one loop each sparkle moves a third of the circle, to just where the next one began. The
    // three look alike, so the loop closes although none goes all the way round.
    const angle = ((i + phase) / 3) * TAU;
    sparkle(ctx, Math.cos(angle) * 51, Math.sin(angle) * 51, 11, '#FFF6C0');
  }
};

/** Two fans of light that turn against each other behind a card, warm enough for a pale window, and what rises from them. */
const revealed = (ctx, phase) => {
  rays(ctx, 0, 0, 170, '#FF7AA0', { count: 9, phase: -phase * 3 });
  rays(ctx, 0, 0, 188, '#FFA41E', { count: 12, phase: phase * 3 });
  glow(ctx, 0, 0, 178, '#FFC42E', 0.95, 'source-over');
  rising(350, 360, ['#FFE27A', '#FFB84A'], 12, 23)(ctx, phase);
};

// ── Energy ───────────────────────────────────────────────────────────────────

const VIOLET = '#A05CFF';
const CYAN = '#4CD8FF';
/** Energy leaps over in bolts and gathers on the other side; no two frames are alike. */
const gathering = (ctx, phase, frame) => {
  const beat = 0.8 + 0.2 * Math.sin(phase * TAU * 2);
  glow(ctx, -186, 0, 40 * beat, VIOLET, 0.9, 'source-over');
  glow(ctx, 176, 0, 50 * beat, CYAN, 1, 'source-over');
  for (let i = 0; i < 3; i++) {
    // In each frame one of the three bolts is dim, and it is another one in the next: the first in
    // frame 0, the third in frame 1, the second in frame 2.
    const alive = (frame + i) % 3 ? 1 : 0.35;
    const way = bolt([-186, (i - 1) * 26], [172, (i - 1) * 8], 44, frame * 7 + i, 11);
    beam(ctx, led(way), i === 1 ? CYAN : VIOLET, i === 1 ? 5 : 3, alive);
    // A side bolt branches off at a point of the main one, further along for each `i`. The main
    // bolt must therefore have at least seven points.
    const [x, y] = way[4 + i];
    // `i - 1 || 1` yields -1, 1 and 1: the middle bolt would get 0 and a level branch, so it goes
    // downwards like the third.
    beam(ctx, led(bolt([x, y], [x + 70, y + (i - 1 || 1) * 74], 16, frame * 5 + i + 40, 5)), VIOLET, 2, alive * 0.8);
  }
  for (let i = 0; i < 7; i++) {
    // The lights follow each other a seventh of the way apart. Their strength is 0 at both ends,
    // which hides the leap back from 170 to -180, and the factor `1 - t` narrows their wave as
    // they arrive.
    const t = (phase + i / 7) % 1;
    const x = -180 + 350 * t;
    glow(ctx, x, Math.sin(t * 9 + i) * 34 * (1 - t), 16, '#FFFFFF', Math.sin(t * Math.PI), 'source-over');
  }
  sparkle(ctx, 174, 0, 26 * beat, '#FFFFFF');
};

// ── Packs ────────────────────────────────────────────────────────────────────

/** Coins gleam here and there; it is added to the heap below. */
const gleaming = (w, h, count) => (ctx, phase) => {
  // A round glow is stretched to the shape of the heap: for 308 by 99 its radius of 45.5 becomes
  // about 142 sideways and stays 45.5 upwards.
  placed(ctx, 0, 0, 0, [w / h, 1], () => glow(ctx, 0, 0, h * 0.46, '#FFB43C', 0.42 + 0.1 * Math.sin(phase * TAU)));
  const rnd = dice(17);
  for (let i = 0; i < count; i++) {
    const [x, y, size] = [(i + 0.5) / count - 0.5, rnd() - 0.5, 0.7 + rnd() * 0.5];
    // Steps of 3 / count keep neighbours from lighting up one after the other. This suits 7 and 8;
    // with a count divisible by three, such as 9, sparkles would light in groups at the same
    // moment.
    const lit = Math.sin(clamp(((phase + (i * 3) / count) % 1) * 2) * Math.PI);
    sparkle(ctx, x * w * 0.8, y * h * 0.6, size * lit * 21, i % 2 ? '#FFFFFF' : '#FFF0A0');
  }
};
/** A light runs round what comes along, or round its price. */
const circling = (w, h, r) => running(slab(-w / 2, -h / 2, w, h, r), 2 * (w + h), '#FFC21E');

/**
 * For each coin: how far it lands to the side, how high it leaps, and by how much of the loop it
 * is ahead.
 */
const COINS = [
  [-70, 84, 0],
  [54, 74, 0.2],
  [-34, 92, 0.38],
  [82, 88, 0.55],
  [22, 94, 0.72],
  [-92, 78, 0.86],
];
/** Coins leap out of a heap and fall back into it. */
const overflowing = (ctx, phase) => {
  placed(ctx, 0, 6, 0, 1, () => rays(ctx, 0, 0, 92, '#FFF3B0', { count: 12, phase: phase * 3 }));
  const leap = ([far, high, at], i) => {
    const t = (phase + at) % 1;
    // The cosine narrows the coin as it spins. Its width stays at 0.24 or more, so it is still
    // seen when it stands on edge.
    const flip = Math.cos((t * 2 + i * 0.3) * TAU);
    ctx.save();
    // Full strength is reached once the sine passes 0.25, about 0.08 into the leap, and lost as
    // late. The coin is thus invisible when it jumps from its landing place back to the start.
    ctx.globalAlpha = clamp(Math.sin(t * Math.PI) * 4);
    // `4 * t * (1 - t)` is 0 at both ends and 1 in the middle, so a coin with height 84 rises from
    // 22 to -62 and falls to 22 again.
    placed(ctx, far * t, 22 - high * 4 * t * (1 - t), t * 2, [0.24 + 0.76 * Math.abs(flip), 1], () =>
      icon(ctx, '金币', 0, 0, 32),
    );
    ctx.restore();
  };
  // Three coins are drawn before the heap and three after it, so some leap up behind it and some
  // in front.
  COINS.slice(0, 3).forEach(leap);
  placed(ctx, 0, 44, 0, 0.98, () => coinHeap(ctx, 4));
  COINS.slice(3).forEach(leap);
};
/** A charge hovers, and its own lightning runs round it. */
const charged = (ctx, phase, frame) => {
  const lift = Math.sin(phase * TAU) * 5;
  placed(ctx, 0, 82, 0, [1, 0.3], () => {
    fillShape(ctx, disc(0, 0, 84), radial(ctx, 0, 0, 84, fade('#D8B8FF', 0.9), fade(VIOLET, 0.5), fade(VIOLET, 0)));
    contour(ctx, disc(0, 0, 66 + lift), fade('#F0E0FF', 0.85), 6);
  });
  fillShape(
    ctx,
    pen('M-52 82L-72 -70L72 -70L52 82Z'),
    vertical(ctx, -70, 82, fade('#B88CFF', 0), fade('#C8A0FF', 0.42)),
  );
  glow(ctx, 0, -4 + lift, 92, VIOLET, 0.9, 'source-over');
  for (let i = 0; i < 3; i++) {
    // The three arcs start a third of a circle apart (7 of 21), and each frame moves them on by 5
    // of 21, far enough to look like a flicker and not like a steady turn.
    const from = ((frame * 5 + i * 7) / 21) * TAU;
    const ring = Array.from({ length: 7 }, (_, step) => {
      const angle = from + step * 0.24;
      // New dice for every point and frame put it between 66 and 86 from the middle, which makes
      // the arc jagged.
      const r = 66 + dice(frame * 3 + i + step * 11)() * 20;
      return [Math.cos(angle) * r, -4 + lift + Math.sin(angle) * r * 0.86];
    });
    beam(ctx, led(ring), i ? CYAN : '#E0B8FF', 2.6, 0.95);
  }
  placed(ctx, 0, -4 + lift, Math.sin(phase * TAU) * 0.06, 1, () => icon(ctx, '能量', 0, 0, 118));
  rising(210, 210, ['#C8A0FF', CYAN], 9, 41)(ctx, phase);
};

const soft = { detail: 0.5 };
const run = { labels: { run: 1 } };
/**
 * The first two sheets hold a clip with a name of its own. For the others the sheet is called like
 * its clip, so one table of names is wrapped into both levels.
 */
export const sheets = {
  acenergy_mc: { clips: { acenergy_lei: clip([450, 257], 9, 12, gathering, { detail: 0.4 }) } },
  wb2mc: { clips: { get: clip([148, 135], 12, 10, earned, soft) } },
  ...Object.fromEntries(
    Object.entries({
      ac_lottery_ef: clip([300, 300], 12, 20, landing, { detail: 0.4 }),
      acdw_bao: clip([280, 280], 10, 20, bang(136, '#FFD24A', 6), { detail: 0.3, labels: { play: 1 } }),
      eff_wjbzGet: clip([300, 300], 12, 20, landing, { detail: 0.4 }),
      ChargeSao: clip([290, 108], 14, 12, sweeping, { ...soft, ...run }),
      freePacket: clip([150, 156], 12, 12, impatient, { detail: 0.7, ...run }),
      ef_getprop2: clip([380, 380], 10, 8, revealed, { detail: 0.3, origin: [190, 190] }),
      effect_nswzCoin: clip([206, 182], 12, 10, gleaming(206, 182, 7), soft),
      effect_ydnkzCoin: clip([308, 99], 12, 10, gleaming(308, 99, 8), soft),
      jqlbEff_liu: clip([102, 101], 12, 12, circling(88, 88, 16), soft),
      jqlbEff_guang: clip([260, 90], 14, 12, circling(240, 70, 26), soft),
      fsbkEff_jb: clip([264, 190], 10, 12, overflowing, { detail: 0.6 }),
      fsbkEff_nl: clip([264, 230], 10, 12, charged, { detail: 0.5 }),
    }).map(([name, own]) => [name, { clips: { [name]: own } }]),
  ),
};
