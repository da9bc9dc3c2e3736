// A divine weapon flies at one fish, head first like a comet, rears up over it, and comes down with all its element.
import { blow, burst, crowd, flashing, inTurn, later, ripple, sine } from '../../../tools/pack/armature/moves.mjs';
import { fade, mix } from '../../art/base/colour.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow, linear, radial, spikes } from '../../art/base/light.mjs';
import { easeOut, polar } from '../../art/base/numbers.mjs';
import { tones } from '../../art/base/palette.mjs';
import { placed } from '../../art/base/solid.mjs';
import { flame } from '../../art/looks/motifs.mjs';
import { HELD, WEAPONS } from '../../art/spirits/arms.mjs';
import { AURAS, wave } from '../../art/spirits/auras.mjs';
import { piece } from '../../art/spirits/sewing.mjs';
import { lightning } from './companions.mjs';
import { ring, star } from './lights.mjs';
import { SIZE } from './spirits.mjs';

/** When it comes down, when the last of its element has struck, and when all is over. */
const [HIT, CALM, END] = [0.52, 1.15, 1.6];
/**
 * Scale of the weapon's drawing. `blowOf` multiplies `tip` by the same number, so the point still
 * meets the fish when this changes. `ROOM` shrinks the result once more, together with the lights,
 * through the `target` bone.
 */
const LARGE = SIZE * 1.7;
/** A blow takes a third of the pond, so that the fish under it is still seen. */
const ROOM = 0.66;

// ── Lights ───────────────────────────────────────────────────────────────────

const drop = (ctx, half, head, tail) => {
  // Only lays the path; the caller fills it. It runs from the round head down the right side to
  // the pointed tail and back up the mirrored left side. The shoulders end three times `half`
  // below the head, so the tail must lie lower than that: with 92 and -150 they end at 126, well
  // above the tail at 360.
  ctx.beginPath();
  ctx.moveTo(0, head);
  ctx.bezierCurveTo(half * 1.1, head, half * 1.3, head + half * 1.5, half * 0.7, head + half * 3);
  ctx.quadraticCurveTo(half * 0.16, tail * 0.6, 0, tail);
  ctx.quadraticCurveTo(-half * 0.16, tail * 0.6, -half * 0.7, head + half * 3);
  ctx.bezierCurveTo(-half * 1.3, head + half * 1.5, -half * 1.1, head, 0, head);
};
/** What it leaves behind as it flies upwards: the heat in front, three tongues of light behind. */
const comet = (color) => (ctx) => {
  glow(ctx, 0, -30, 150, color, 0.8, 'source-over');
  // From the widest and longest tongue to the narrowest and shortest, so that each later one lies
  // inside the earlier and the middle ends up white.
  for (const [half, head, tail, ink, alpha] of [
    [92, -150, 360, color, 0.5],
    [62, -138, 290, mix(color, '#FFFFFF', 0.3), 0.75],
    [34, -126, 200, '#FFFFFF', 0.7],
  ])
    for (const side of [-1, 0, 1]) {
      // The white core has no side tongues, which leaves seven drops in all: three, three and one.
      if (side && ink === '#FFFFFF') continue;
      ctx.save();
      ctx.rotate(side * 0.16);
      drop(ctx, side ? half * 0.5 : half, head, side ? tail * 0.72 : tail);
      // The colours run from the head to the full `tail`, also for the side tongues, which stop at
      // 0.72 of it.
      ctx.fillStyle = linear(ctx, 0, head, 0, tail, [
        [0, fade(mix(ink, '#FFFFFF', 0.5), alpha)],
        [0.25, fade(ink, alpha)],
        [1, fade(ink, 0)],
      ]);
      ctx.fill();
      ctx.restore();
    }
};
const nova = (color) => (ctx) => {
  glow(ctx, 0, 0, 230, color, 1, 'source-over');
  for (const [r, ink] of [
    [220, color],
    [150, '#FFFFFF'],
  ]) {
    // The tips keep a tenth of the colour, so that the spikes still have an edge where they end.
    ctx.fillStyle = radial(ctx, 0, 0, 0, r, [
      [0, '#FFFFFF'],
      [0.4, ink],
      [1, fade(ink, 0.1)],
    ]);
    // Three lengths take turns, and 18 is a multiple of three, so the pattern closes without a
    // seam. For the outer star of 220 they come to 220, 121 and 176.
    ctx.fill(spikes(18, r, r * 0.3, (i) => [1, 0.55, 0.8][i % 3]));
  }
};
/** A cloud in the colour of the light: it swells, opens in the middle and drifts apart, in eight frames. */
const cloud = (color, heat) => (ctx, frame) => {
  // The 0.3 keeps the cloud off both ends of its life: frame 0 stands at 0.04 and frame 7 at 0.91,
  // so neither is empty. The 8 belongs to the frame count and to the last frame, 7, that `blowOf`
  // gives to `fire`.
  const t = (frame + 0.3) / 8;
  const out = easeOut(t);
  glow(ctx, 0, 0, 210, color, 0.8 * (1 - t), 'source-over');
  // Steps of 2.4 radians, close to the golden angle, scatter the lobes without visible spokes.
  // Every third lobe starts nearer the middle, at 90 instead of 150, and shrinks faster, which
  // opens the hole.
  const lobes = Array.from({ length: 16 }, (_, i) => {
    const [x, y] = polar(i * 2.4, (i % 3 ? 150 : 90) * (0.3 + 0.75 * out));
    return [x, y - 20 * t, (58 - (i % 4) * 6) * (1 - t ** 2.2) * (i % 3 ? 1 : 1 - 0.6 * t)];
  });
  // One ink goes over all lobes before the next begins, so they melt into one cloud with a common
  // dark rim instead of sixteen outlined balls. The rim is 5 larger than the lobes, the lights are
  // smaller and shifted.
  for (const [ink, grow, lift] of [
    [mix(color, '#1A0A4A', 0.62), 5, 0],
    [mix(color, '#3A1A8A', 0.18), 0, 0],
    [mix(color, heat, 0.5), -9, 0.14],
    [mix(heat, '#FFFFFF', 0.6), -26 - 12 * t, 0.28],
  ]) {
    ctx.fillStyle = ink;
    for (const [x, y, r] of lobes) {
      // Canvas throws on a negative radius. That does come up: in the last frame the largest lobe
      // is about 11, while the brightest ink takes off 37.
      if (r + grow <= 0) continue;
      ctx.beginPath();
      // The shift grows with the lobe and with `lift`, which sets the lights towards the upper
      // left.
      ctx.arc(x - r * lift * 0.8, y - r * lift, r + grow, 0, Math.PI * 2);
      ctx.fill();
    }
  }
};
/** The way that a swung edge takes through the water. */
const sweep = (color) => (ctx) => {
  // The second arc runs backwards around a centre moved to 26, 42, so the two enclose a blade of
  // light, about 70 wide at its left end and under 20 at its right. The colour starts from nothing
  // at radius 150 and is white near 244, close to the outer edge.
  ctx.beginPath();
  ctx.arc(0, 0, 250, -2.7, -0.2);
  ctx.arc(26, 42, 226, -0.34, -2.72, true);
  ctx.fillStyle = radial(ctx, 0, 0, 150, 252, [
    [0, fade(color, 0)],
    [0.7, fade(color, 0.85)],
    [0.92, '#FFFFFF'],
    [1, fade(color, 0.5)],
  ]);
  ctx.fill();
};

// ── What each element throws ─────────────────────────────────────────────────

const heart = piece(
  '0 17!, -20 3, -19 -12, -9 -15, 0 -6!, 9 -15, 19 -12, 20 3',
  { light: '#FFD8EC', body: '#FF5CA0', shade: '#C81F88', rim: '#6C0C52' },
  { depth: 4 },
);
const moon = piece('-30 -22!, -10 -34, 16 -32, 34 -12!, 12 -20, -8 -20', tones.pearl, { depth: 3 });

/**
 * Alpha tracks, as pairs of time and value, counted from the start of the single dart. `seen(0.42,
 * 0.66)` is full from 0.03 to 0.42 and gone at 0.66. `struck` flares twice, at 0.01 and 0.13, and
 * is gone at 0.34.
 */
const [seen, struck] = [(from, to) => [0, 0, 0.03, 1, from, 1, to, 0], [0, 0, 0.01, 1, 0.1, 0.5, 0.13, 1, 0.34, 0]];
/** Lightning strikes on all sides of the fish. */
const storm = {
  count: 6,
  gap: 0.09,
  draw: lightning,
  frames: 3,
  // The places are written out for six bolts, so `count` can't grow without more of them.
  // Neighbours begin on different frames: bolt 1 shows 1, 2, 0 and bolt 2 shows 2, 0, 1.
  flight: (i) => ({
    x: [-170, 150, -60, 210, -230, 20][i],
    y: [60, 20, 110, 80, -10, 130][i],
    frame: [0, i % 3, 0.06, (i + 1) % 3, 'hold', 0.12, (i + 2) % 3, 'hold'],
    alpha: struck,
  }),
};
/** Blades stand in a ring around the fish and plunge into it. */
const plunging = (weapon, count, size, tip) => ({
  count,
  gap: 0.06,
  draw: drawn(WEAPONS[weapon], SIZE * size),
  flight(i) {
    // Half a step of offset keeps a blade from standing straight above the fish: of eight, the
    // first stands at 22.5 degrees.
    const angle = ((i + 0.5) / count) * Math.PI * 2;
    // Tracks alternate time and value, so only the odd places are scaled and the times stay as
    // they are.
    const far = (track) => track.map((each, at) => (at % 2 ? each * tip : each));
    // Distances from the middle in lengths of `tip`: the blade draws back from 2.3 to 2.5, then
    // plunges to 1.05. With a `tip` of 110 that is 253, 275 and about 116.
    const along = (way) =>
      far([0, 2.3, 0.14, 2.5, 0.24, 1.05, 0.5, 1.1]).map((each, at) => (at % 2 ? each * way : each));
    // The angle counts clockwise from straight up, hence sine for x and minus cosine for y. The
    // added 180 turns a blade drawn upwards so that it points at the middle.
    return {
      x: along(Math.sin(angle)),
      y: along(-Math.cos(angle)),
      turn: 180 + (angle * 180) / Math.PI,
      size: [0, 0.3, 0.12, 1],
      alpha: seen(0.42, 0.66),
    };
  },
});
const outwards = (count, { draw, size, turn, far = 300, seed = 0 }) => ({
  count,
  gap: 0.025,
  draw,
  flight(i) {
    // Steps of 2.4 radians spread the darts around the fish for various counts, with no need to
    // divide the circle. Their heights are flattened to 0.8, so a `far` of 300 reaches 300
    // sideways and 240 up or down.
    const angle = i * 2.4 + seed;
    return {
      x: [0, 0, 0.8, Math.cos(angle) * far, 'out'],
      y: [0, 0, 0.8, Math.sin(angle) * far * 0.8, 'out'],
      turn: turn(angle, i),
      size: [0, 0.2, 0.25, size, 0.8, size * 0.7],
      alpha: seen(0.5, 0.8),
    };
  },
});
/**
 * `turn` is in degrees, while the flights reckon in radians. Callers add 90 because angle 0 flies
 * to the right: a drawing that points up then looks the way it goes.
 */
const degrees = (angle) => (angle * 180) / Math.PI;

/**
 * `light` is the weapon's own. It comes down as a `swing` around its grip, or falls with its point ahead (`thrust`), whose
 * distance from the grip is `tip`, in the units of its drawing. `shot` is its element.
 */
const BLOWS = {
  91001: { light: '#4AA4FF', way: 'swing', tip: 36, spins: true, shot: storm },
  91002: {
    light: '#FF6A1E',
    heat: '#FFD83C',
    way: 'thrust',
    tip: 74,
    shot: {
      count: 9,
      gap: 0.03,
      // Drawn 74 above its bone, so that `high` stretches the flame upwards from the ground.
      draw: (ctx) => placed(ctx, 0, -74, 0, 1, () => flame(ctx, tones.orange, tones.gold, 3)),
      // A row centred on flame 4, which fits the count of nine: x runs from -248 to 248, y is 130
      // in the middle and 34 at the ends, and the outer flames lean outwards by 28 degrees.
      flight: (i) => ({
        x: (i - 4) * 62,
        y: 130 - (i - 4) ** 2 * 6,
        turn: (i - 4) * 7,
        high: [0, 0, 0.16, 1.3, 0.4, 0.9, 0.6, 1.1, 0.85, 0, 'in'],
        wide: [0, 0.4, 0.16, 0.9, 0.85, 0.5],
        alpha: seen(0.7, 0.86),
      }),
    },
  },
  91003: {
    light: '#FF5CC4',
    way: 'swing',
    tip: 46,
    shot: outwards(12, {
      draw: drawn([heart], SIZE * 1.1),
      size: 1.1,
      far: 290,
      // The direction of flight doesn't matter here: each heart starts 40 degrees further round
      // than the one before and rolls on by 80.
      turn: (_, i) => [0, i * 40, 0.9, i * 40 + 80],
    }),
  },
  91004: { light: '#FFA01E', heat: '#FFF27A', way: 'swing', tip: 50, cuts: true, shot: plunging(91004, 8, 0.85, 110) },
  91005: { light: '#5CB4FF', way: 'thrust', tip: 82, shot: plunging(91005, 8, 0.9, 120) },
  91006: {
    light: '#1EC4F0',
    way: 'thrust',
    tip: 48,
    shot: {
      count: 4,
      gap: 0.1,
      draw: drawn(wave, SIZE * 2.1),
      flight(i) {
        // Waves come from the right and the left in turn, and the same sign in `wide` mirrors the
        // drawing. Each later one stops further from the middle at first: wave 0 at 20, wave 3 at
        // -68.
        const side = i % 2 ? -1 : 1;
        return {
          x: [0, side * 330, 0.4, side * (20 + i * 16), 'out', 0.8, side * 10],
          y: [0, 260, 0.34, 60, 'out', 0.8, 230, 'in'],
          wide: side,
          size: [0, 0.6, 0.4, 1.1, 0.8, 0.9],
          alpha: seen(0.6, 0.8),
        };
      },
    },
  },
  91007: { light: '#9A78FF', way: 'thrust', tip: -37, shot: storm },
  91008: {
    light: '#FFC03C',
    way: 'swing',
    tip: 47,
    shot: outwards(10, {
      draw: drawn(HELD[91008].slice(1), SIZE * 0.8),
      size: 1.3,
      far: 330,
      turn: (angle) => degrees(angle) + 90,
    }),
  },
  91009: {
    light: '#7C9CFF',
    way: 'thrust',
    tip: 84,
    cuts: true,
    shot: outwards(9, { draw: drawn([moon], SIZE * 1.5), size: 1.2, far: 280, turn: (angle) => degrees(angle) + 90 }),
  },
};

/** How the weapon moves until it strikes 0, 0, and how it swings after. */
const swung = (reach) => {
  const [lean, down] = [52, -78];
  // Where the grip must be so that the point, `reach` away, lies on 0, 0 once the weapon is turned
  // to `down`. A `reach` of 100 gives about 98 and 21.
  const [x, y] = [-Math.sin((down * Math.PI) / 180) * reach, Math.cos((down * Math.PI) / 180) * reach];
  // From 0.2 until `HIT` x holds still, so the blow is a turn around the grip, which itself only
  // drops by 80. Afterwards the weapon springs back 14 degrees and settles.
  return {
    x: [0, 0, 0.2, x, 'out', HIT, x, END, x + 30],
    y: [0, 90, 0.2, y - 50, 'out', 0.42, y - 80, HIT, y, 'in'],
    turn: [0, -20, 0.24, lean, 'out', 0.42, lean + 12, HIT, down, 'in', HIT + 0.12, down + 14, HIT + 0.3, down],
  };
};
const thrust = (reach) => {
  // A negative `tip` means that the point lies below the grip in the drawing, so the weapon
  // already points down; the others need half a turn. The track starts 180 before that, which is
  // the way the weapon points in `fly`, so the change of animation shows no jump in direction.
  const turn = reach < 0 ? 0 : 180;
  // Height of the grip at which the point touches 0, 0. With a `reach` of 100 it is -100: the
  // weapon rears up to -245, drives 34 too deep to -66 at `HIT`, comes back to -106 and rests at
  // -94.
  const rest = -Math.abs(reach);
  return {
    y: [
      0,
      60,
      0.22,
      rest - 120,
      'out',
      0.42,
      rest - 145,
      HIT,
      rest + 34,
      'in',
      HIT + 0.14,
      rest - 6,
      HIT + 0.3,
      rest + 6,
    ],
    turn: [0, turn - 180, 0.24, turn + 14, 'out', 0.42, turn + 16, HIT, turn + 4, 'in'],
  };
};

/**
 * Bones, slots and the two animations, of which the second is called `key`. Nothing of it shows at rest, so it can be added
 * to an armature that shows something else: its drawings are taken over (`kept`), and its slots are `hidden` meanwhile.
 */
export function blowOf(id, key, { kept = {}, hidden = [], ...look } = {}) {
  // Fields in `look` win over those in `BLOWS`, and `heat` is white where neither names one.
  // `reach` below is the distance at size 1, which `arm` has exactly at `HIT`; another size there
  // would take the point off the fish.
  const { light, heat = '#FFFFFF', way, tip, spins, cuts, shot } = { ...BLOWS[id], ...look };
  const shots = crowd('dart', shot.count, { parent: 'target', draw: kept.shot ?? shot.draw, frames: shot.frames });
  const sparks = crowd('ember', 16, { parent: 'target', draw: kept.star ?? star(light) });
  const reach = tip * LARGE;
  const mark = kept.mark ?? (AURAS[id] ? drawn(AURAS[id], SIZE) : undefined);
  const away = hidden.map((slot) => ({ [slot]: { alpha: 0 } }));
  const dark = (slot) => ({ alpha: 0, ...slot });
  return {
    bones: {
      target: { scale: ROOM },
      trail: { parent: 'target' },
      nova: { parent: 'target' },
      mark: { parent: 'target', scale: 1.25 },
      wave1: { parent: 'target' },
      wave2: { parent: 'target' },
      fire: { parent: 'target' },
      sweep: { parent: 'target' },
      flown: { parent: 'target' },
      arm: { parent: 'target' },
      ...shots.bones,
      ...sparks.bones,
    },
    slots: {
      trail: dark({ draw: comet(light), detail: 0.4 }),
      nova: dark({ draw: nova(light), detail: 0.4, additive: true }),
      ...(mark && { mark: dark({ draw: mark }) }),
      fire: dark({ draw: kept.blast ?? cloud(light, heat), frames: kept.blast ? 10 : 8, detail: 0.5 }),
      ...shots.slots,
      wave1: dark({ draw: kept.ring ?? ring(light), detail: 0.4, additive: true }),
      wave2: dark({ draw: kept.ring ?? ring(light), detail: 0.4, additive: true }),
      ...(cuts && { sweep: dark({ draw: sweep(light), detail: 0.5, additive: true }) }),
      arm: dark({ draw: drawn(WEAPONS[id], LARGE) }),
      ...sparks.slots,
    },
    animations: {
      fly: {
        length: 0.6,
        times: 0,
        moves: [
          away,
          {
            trail: { alpha: 1, high: (time) => 1 + sine(0.1, 0.15)(time), wide: (time) => 1 - sine(0.07, 0.15)(time) },
            arm: {
              alpha: 1,
              size: 0.62,
              y: spins ? 0 : (Math.max(0, tip) * LARGE * 0.62) / 2 - 30,
              // A hammer whirls, all others keep their point ahead.
              turn: spins ? (time) => (time / 0.6) * 720 : (time) => (tip < 0 ? 180 : 0) + sine(3, 0.3)(time),
            },
          },
          // What it loses falls behind.
          inTurn(sparks.names.slice(0, 6), 0.1, (each, i) => [0, -0.6].map((start) => later(start, behind(each, i)))),
        ],
      },
      [key]: {
        length: END,
        events: { shake_start: HIT, shake_end: CALM },
        moves: [
          away,
          mark
            ? {
                mark: {
                  alpha: [0, 0, 0.08, 1],
                  size: [
                    0,
                    0.2,
                    0.26,
                    1.1,
                    0.42,
                    0.9,
                    HIT,
                    0.8,
                    HIT + 0.1,
                    1.4,
                    'out',
                    CALM,
                    1.5,
                    CALM + 0.36,
                    0,
                    'in',
                  ],
                  turn: [0, -200, HIT, 0, CALM, 60, END, 240, 'in'],
                },
              }
            : [],
          {
            arm: {
              ...(way === 'swing' ? swung(reach) : thrust(reach)),
              size: [0, 0.62, 0.24, 1.06, 'out', HIT, 1, CALM, 1, CALM + 0.12, 1.14, CALM + 0.34, 0, 'in'],
              alpha: 1,
            },
          },
          later(0.36, flashing(['arm'], 0.9, 0.24)),
          later(0.1, inTurn(sparks.names.slice(0, 8), 0.02, gathered)),
          {
            trail: {
              y: [0.42, -260, HIT, 0, 'in'],
              turn: 0,
              alpha: way === 'swing' ? 0 : [0.42, 0, 0.45, 1, HIT + 0.06, 1, HIT + 0.2, 0],
              high: -1,
            },
          },
          cuts
            ? { sweep: { alpha: [HIT - 0.1, 0, HIT - 0.03, 1, HIT + 0.22, 0], turn: [HIT - 0.1, 80, HIT + 0.1, -60] } }
            : [],
          {
            nova: {
              alpha: [HIT - 0.02, 0, HIT, 1, HIT + 0.2, 0.9, HIT + 0.55, 0],
              size: [HIT, 0.5, HIT + 0.12, 1.6, 'out', HIT + 0.55, 1.2],
              // It turns from the start of the animation, but is unseen until just before `HIT`,
              // so the angle it has by then doesn't matter.
              turn: (time) => time * 40,
            },
            fire: {
              alpha: [HIT, 0, HIT + 0.02, 1, HIT + 0.84, 1, HIT + 0.88, 0],
              frame: [HIT, 0, HIT + 0.86, kept.blast ? 9 : 7, 'linear'],
            },
            target: { x: (time) => blow(7, 0.09, 0.2)(time - HIT), y: (time) => blow(12, 0.13, 0.18)(time - HIT) },
          },
          later(HIT, [ripple('wave1', 1.7, 0.5), later(0.16, ripple('wave2', 1.3, 0.5))]),
          inTurn(shots.names, shot.gap, (each, i) => later(HIT - 0.06, { [each]: shot.flight(i) })),
          later(HIT, burst(sparks.names.slice(8), { speed: 1900, weight: 500, calm: 0.2, life: 1.1, size: 0.9 })),
        ],
      },
    },
  };
}
/**
 * `fly` plays this twice for each ember, the second time 0.6 earlier, which is one loop. Ember 5
 * starts at 0.5 and is cut off by the end of the loop; its earlier copy, begun at -0.1, carries
 * the fall on from there, so no seam shows. The factor 0.618 scatters x between -50 and 50.
 */
const behind = (each, i) => ({
  [each]: {
    x: ((i * 0.618) % 1) * 100 - 50,
    y: [0, 20, 0.5, 330],
    size: 0.5,
    alpha: [0, 0, 0.04, 1, 0.3, 1, 0.5, 0],
  },
});
/** Light runs into the weapon while it is held high. */
const gathered = (each, i) => ({
  [each]: {
    x: [0, Math.cos(i * 2.4) * 260, 0.3, 0, 'in'],
    y: [0, Math.sin(i * 2.4) * 200 - 120, 0.3, -120, 'in'],
    size: [0, 0.7, 0.3, 0.3],
    alpha: [0, 0, 0.05, 1, 0.28, 1, 0.3, 0],
  },
});
