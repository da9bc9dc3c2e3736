// What burns over the whole stage: the fire that the climbing sword kindles, and the black dragon's claws.
import { blow, burst, crowd, inTurn, later, ripple, sine, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { fillShape, pen, sheen } from '../../art/base/solid.mjs';
import { ember, fumes } from '../../art/games/blackDragon.mjs';
import { POWERS } from '../parts/heroPowers.mjs';
import { ring, star } from '../parts/lights.mjs';

// ── The fire ─────────────────────────────────────────────────────────────────

/** The view stretches it over the stage. */
const [WIDE, HIGH] = [1150, 640];
/**
 * The waves of the fire take whole fractions of this time (a half, a third, a fifth) and the
 * rising parts wrap once in it, so the loop closes without a jump. A new period has to divide LOOP
 * evenly.
 */
const LOOP = 1.2;
const column = POWERS.fire.column(4.6);
const tongue = POWERS.fire.spark(4.4);

/** Heat that comes from all edges and leaves the middle clear. */
const heat = (ctx) => {
  // Clear within 250 of the centre and strongest at 690. A lower corner lies about 673 away, 0.96
  // of the way out, so it gets nearly the full colour.
  const light = ctx.createRadialGradient(0, -30, 250, 0, -30, 690);
  light.addColorStop(0, 'rgba(255,110,30,0)');
  light.addColorStop(0.55, 'rgba(255,96,24,.3)');
  light.addColorStop(1, 'rgba(255,170,50,.95)');
  ctx.fillStyle = light;
  ctx.fillRect(-WIDE / 2, -HIGH / 2, WIDE, HIGH);
};

/**
 * Spreads columns evenly over 1210, a little more than the stage. With 7 of them the first stands
 * at about -519 and the fourth at 0. Every second one is mirrored, so neighbours do not look
 * alike.
 */
const row = (name, count, tint) => {
  const names = Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
  const x = (i) => ((i + 0.5) / count - 0.5) * (WIDE + 60);
  return {
    names,
    /** It stands higher towards the sides. */
    reach: (i) => 0.62 + 0.75 * Math.abs((i + 0.5) / count - 0.5) ** 2 * 4,
    bones: Object.fromEntries(
      names.map((own, i) => [own, { parent: 'fire', at: [x(i), 0], scale: [i % 2 ? -1 : 1, 1] }]),
    ),
    slots: Object.fromEntries(names.map((own) => [own, { draw: column, tint }])),
  };
};
/**
 * Seven behind and eight in front: with unequal counts the columns of one row stand mostly in the
 * gaps of the other.
 */
const back = row('back', 7, '#FF8A6A');
const front = row('front', 8, '#FFFFFF');
const flying = crowd('tongue', 12, { parent: 'stage', draw: tongue });
const embers = crowd('ember', 16, { parent: 'stage', draw: star('#FFB04A'), detail: 0.6 });

/**
 * `high` and `wide` scale the whole row; the phases grow with i, so neighbours do not flicker
 * together.
 */
const flickering = ({ names, reach }, high, wide) =>
  names.map((name, i) => ({
    [name]: {
      // The two waves add up to at most 0.2 either way. In the back row reach gives 0.62 in the
      // middle and about 1.17 at the ends, which leaves the centre of the stage open.
      high: (time) =>
        high * reach(i) * (1 + sine(0.13, LOOP / 3, i * 0.37)(time) + sine(0.07, LOOP / 5, i * 0.6)(time)),
      wide: (time) => wide * (1 + sine(0.05, LOOP / 2, i * 0.2)(time)),
      turn: sine(5, LOOP / 2, i * 0.29),
    },
  }));
/** What tears loose rises over the whole stage and is gone above. */
const rising = ({ names }, count, size) =>
  names.map((name, i) => {
    // Runs from 0 to 1 once per LOOP. The steps of 0.618 scatter the starts: 0, 0.618, 0.236 and
    // so on, so the parts do not rise in a line.
    const part = (time) => (time / LOOP + i * 0.618) % 1;
    // A fixed lane per part, again scattered by a fraction: the first lies at about -478, the
    // second at 425. The lanes reach 598 to either side, just past the edge at 575.
    const lane = (((i * 0.755 + 0.1) % 1) - 0.5) * WIDE * 1.04;
    return {
      [name]: {
        x: (time) => lane + 26 * Math.sin(part(time) * 7 + i),
        // Starts at 294, near the lower edge, and climbs by 0.7 to 1 of the height, depending on
        // the part.
        y: (time) => HIGH * (0.46 - (0.7 + 0.3 * ((i * 0.414) % 1)) * part(time)),
        size: (time) => size * (0.7 + ((i * 0.303) % 1) * 0.6) * (1 - 0.7 * part(time)),
        turn: (time) => 14 * Math.sin(part(time) * 9 + i),
        // Zero at both ends of the rise, which hides the jump back to the bottom; full from about
        // a tenth of the way to nine tenths. Parts from `count` on stay hidden, so one skeleton
        // serves both strengths.
        alpha: (time) => (i < count ? Math.min(1, 3.4 * Math.sin(part(time) * Math.PI)) : 0),
      },
    };
  });
/**
 * `force` scales flames, glow and flying parts together. The heat's alpha peaks at 0.55 * force *
 * 1.12, about 0.92 for a force of 1.5; above roughly 1.6 it would pass 1.
 */
const burning = (force, count) => ({
  length: LOOP,
  times: 0,
  moves: [
    flickering(back, 1.3 * force, 2.1),
    flickering(front, 0.8 * force, 1.75),
    rising(flying, count, 0.7 + 0.25 * force),
    rising(embers, 16, 0.16 + 0.14 * force),
    { hearth: { high: force }, heat: { alpha: (time) => 0.55 * force * (1 + sine(0.12, LOOP / 3)(time)) } },
  ],
});

/**
 * The fire's bone sits at y 346, 26 below the lower edge, so the feet of the columns are out of
 * view. The torn tongues are listed between the back and front rows.
 */
const luckydb_bjqfk = {
  box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2],
  bones: {
    stage: {},
    heat: { parent: 'stage' },
    fire: { parent: 'stage', at: [0, HIGH / 2 + 26] },
    hearth: { parent: 'fire' },
    ...back.bones,
    ...front.bones,
    ...flying.bones,
    ...embers.bones,
  },
  slots: {
    heat: { draw: heat, detail: 0.1, box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2], additive: true },
    ...back.slots,
    ...flying.slots,
    ...front.slots,
    hearth: {
      draw: (ctx) => sheen(ctx, 0, 0, WIDE * 0.62, 120, '#FFC24A', 0.9),
      detail: 0.12,
      additive: true,
    },
    ...embers.slots,
  },
  animations: { murvartloop_h1: burning(0.85, 6), murvartloop_h2: burning(1.5, 12) },
};

// ── The claws ────────────────────────────────────────────────────────────────

/** A gash that glows: it is drawn out along its length. */
const gash = (ctx) => {
  // Painted from the widest, darkest layer to the narrowest, brightest one, each over the last, so
  // the order makes the glow. The tips shrink along with it: from -510 to 550 for the outermost,
  // -475 to 480 for the core.
  for (const [half, colour] of [
    [40, 'rgba(120,4,20,.5)'],
    [27, '#B40E1E'],
    [19, '#FF4A1E'],
    [11, '#FFB52E'],
    [5, '#FFFFF0'],
  ])
    fillShape(
      ctx,
      pen(`M${-470 - half} 60Q-60 ${-half * 1.6 - 40} ${470 + half * 2} -70Q60 ${half * 1.5 - 20} ${-470 - half} 60Z`),
      colour,
    );
};
/**
 * The bones below are centred with i - 1.5, the middle of four, so another number of claws needs
 * another middle.
 */
const CLAWS = 4;
/** Each blow has its own slant. */
const BLOWS = [-24, 204, 90];
/**
 * One list of names per blow: gash11 to gash14, then gash21 and so on.
 */
const gashes = BLOWS.map((_, blown) => Array.from({ length: CLAWS }, (_, i) => `gash${blown + 1}${i + 1}`));
const smoke = crowd('smoke', 9, { parent: 'stage', draw: fumes, detail: 0.6 });
const cinders = crowd('cinder', 18, { parent: 'stage', draw: ember });
const sparks = crowd('spark', 10, { parent: 'stage', draw: star('#FFB04A') });
/**
 * Shorter than LIFE, so the marks of successive blows are seen together.
 */
const GAP = 0.2;
const LIFE = 0.62;

/**
 * A gash slides in from -380 along the slant of its blow bone, stretches to full length, then
 * thins out to 0.12. The key at -0.01 keeps it hidden until its turn. `last` makes the shake and
 * the flash stronger.
 */
const slashed = (blown, last) => [
  inTurn(gashes[blown], 0.024, (name) => ({
    [name]: {
      alpha: [-0.01, 0, 0, 1, LIFE * 0.55, 1, LIFE, 0],
      x: [0, -380, 0.1, 0, 'out'],
      wide: [0, 0.1, 0.1, 1.1, 'out', LIFE, 1.2],
      high: [0, 1.5, 0.12, 1, LIFE, 0.12, 'in'],
    },
  })),
  { stage: { x: blow(last ? 20 : 12, 0.1, 0.09), y: blow(last ? 14 : 8, 0.12, 0.1) } },
  { flare: { alpha: [-0.01, 0, 0, 1, 0.07, 0.9, 0.4, 0] } },
  later(0.04, twinkle('heart', { size: last ? 3.4 : 2, time: 0.3, turn: 40 })),
];
const strike = (blows) => {
  // Start of the last blow's share. Three blows give 0.4: the hit falls at 0.5 and the clip ends
  // at 1.7, which leaves 1.2 for cinders and smoke that live 1.1. Three blows also use up the
  // crowds exactly, 18 cinders and 9 smokes, so a fourth would need more of them, and another
  // slant in BLOWS.
  const end = (blows - 1) * GAP;
  return {
    length: end + 1.3,
    events: { hit: end + 0.1 },
    moves: [
      Array.from({ length: blows }, (_, i) => later(0.06 + i * GAP, slashed(i, i === blows - 1))),
      later(end + 0.1, [
        ripple('ring', 2 + blows, 0.6),
        burst(cinders.names.slice(0, 6 + blows * 4), {
          speed: 2300 + blows * 350,
          weight: 1300,
          calm: 0.24,
          life: 1.1,
          seed: blows,
        }),
        burst(smoke.names.slice(0, 3 + blows * 2), {
          speed: 1500 + blows * 300,
          weight: -500,
          calm: 0.2,
          life: 1.1,
          size: 1.3,
        }),
        burst(sparks.names, { speed: 2600, weight: 300, calm: 0.18, life: 0.6, size: 0.7 }),
      ]),
    ],
  };
};

/**
 * The slant belongs to the blow bones and the gashes hang on them, spread across it by 104 each.
 * The outer claws are drawn at 0.79 of full size, the inner at 0.93. The clip names are the number
 * of blows.
 */
const luckydb_lb_ly = {
  light: '#FFF0C8',
  box: [-575, -320, 575, 320],
  bones: {
    stage: {},
    flare: { parent: 'stage' },
    ring: { parent: 'stage' },
    heart: { parent: 'stage' },
    ...Object.fromEntries(
      BLOWS.flatMap((turn, blown) => [
        [`blow${blown + 1}`, { parent: 'stage', turn }],
        ...gashes[blown].map((name, i) => [
          name,
          { parent: `blow${blown + 1}`, at: [(i - 1.5) * 26, (i - 1.5) * 104], scale: 1 - 0.14 * Math.abs(i - 1.5) },
        ]),
      ]),
    ),
    ...smoke.bones,
    ...cinders.bones,
    ...sparks.bones,
  },
  slots: {
    flare: { draw: (ctx) => glow(ctx, 0, 0, 620, '#FF3A1E', 1, 'source-over'), detail: 0.08, alpha: 0, additive: true },
    ...smoke.slots,
    ...Object.fromEntries(gashes.flat().map((name) => [name, { draw: gash, detail: 0.7, alpha: 0 }])),
    ring: { draw: ring('#FF8A4A'), detail: 0.5, alpha: 0, additive: true },
    heart: { draw: star('#FFD27A'), alpha: 0, additive: true },
    ...cinders.slots,
    ...sparks.slots,
  },
  animations: { 1: strike(1), 2: strike(2), 3: strike(3) },
};

export const armatures = { luckydb_bjqfk, luckydb_lb_ly };
