/*
 * Turns a species record and a phase into the parts that make up one frame of a swimming fish.
 * Shapes are laid out at rest, nose towards x = 50 and tail towards x = -50, and one bend built
 * from the phase moves body, fins, spikes, eye and mouth, so they stay joined. Patterns and shine
 * are placed by their position on the body's side, not by coordinates. Outlines are bent when a
 * part is built; its callbacks bend and paint the details later. Lantern and blade use their
 * coordinates unbent.
 */
import { fade } from '../base/colour.mjs';
import { area, disc, halo, ramp, shine, stroke } from '../base/figure.mjs';
import { clamp, lerp, TAU, wave } from '../base/numbers.mjs';
import { between, curve, evenly, mirrored, round } from '../base/points.mjs';
import { eye, jaws, MOUTHS, sparkle } from './details.mjs';

/** Bends resting points as a fish swims: a wave runs from the still head to the sweeping tail. */
export const swimming =
  (phase, sway, breath = 0) =>
  ([x, restingY]) => {
    const y = restingY * (1 + breath * wave(phase));
    const t = (50 - x) / 100;
    // At x = 50, t is 0 and the swing is a tenth of sway; at x = -50, t is 1 and it is the full
    // sway.
    const reach = sway * (0.1 + 0.9 * t * t);
    const angle = (phase - t * 0.5) * TAU;
    // Derivative of reach * sin(angle) by x, where t falls by 1/100 per unit. A change to reach or
    // angle needs the same change here, or the sides no longer follow the spine.
    const slope = (reach * 0.5 * TAU * Math.cos(angle) - sway * 1.8 * t * Math.sin(angle)) / 100;
    const steep = Math.hypot(1, slope);
    // The tail also swings towards the player and away, which shortens it.
    const near = Math.max(0, t - 0.78) * 34 * (0.5 - 0.5 * Math.cos(angle));
    // Sets the point off from the spine along the normal, (-slope, 1) / steep, so the body keeps
    // its thickness where the spine tilts.
    return [x + near - (y * slope) / steep, reach * Math.sin(angle) + y / steep];
  };

/** Places on a body's side: t runs from nose to tail, v from the back (-1) to the belly (1). */
function flank({ back, belly }) {
  const detail = 8;
  // The neighbour from the other side goes in front so that the line rounds the nose smoothly;
  // slice then drops that extra first stretch.
  const top = evenly(curve([belly[1], ...back], false, detail).slice(detail), 40);
  const bottom = evenly(curve([back[1], ...belly], false, detail).slice(detail), 40);
  const on = (line, t) => {
    const place = clamp(t) * 40;
    // The cap at 39 keeps line[i + 1] in range: t = 1 gives place 40, i = 39 and a full step to
    // the last point.
    const i = Math.min(39, Math.floor(place));
    return between(line[i], line[i + 1], place - i);
  };
  // v is not clamped, and spikes relies on this to reach outside the body.
  const at = (t, v) => between(on(top, t), on(bottom, t), (v + 1) / 2);
  const end = between(top[40], bottom[40], 0.5);
  // Three points behind the sides round off the tail end. The belly line is copied, not reversed
  // in place, because `at` goes on reading it from nose to tail.
  const outline = [
    ...top,
    [end[0] - 3, lerp(top[40][1], end[1], 0.5)],
    [end[0] - 4, end[1]],
    [end[0] - 3, lerp(bottom[40][1], end[1], 0.5)],
    ...bottom.toReversed(),
  ];
  return { at, outline };
}

/** A fin spans from its root to its edge; the skin between the rays is a little shorter than the rays. */
export function fin(
  {
    root,
    edge,
    rays = 7,
    notch = 0.06,
    tip = 0,
    flap = 0,
    flow = 0,
    delay = 0,
    bones = 0,
    grown = false,
    colours,
    tipColour,
  },
  ink,
  bend,
  phase,
) {
  const perRay = 6;
  const steps = rays * perRay;
  const roots = evenly(curve(root), steps);
  const middle = roots[steps >> 1];
  const turn = flap * wave(phase - delay);
  const edges = evenly(curve(edge), steps).map((point, i) => {
    // On a ray the sine is 0 and the edge stays put: i = 6 keeps its full length, while i = 9,
    // halfway to the next ray, is drawn back by the whole notch, 6% by default. The smaller power
    // for bones makes the dip start more steeply.
    const [x, y] = between(point, roots[i], notch * Math.abs(Math.sin((i / perRay) * Math.PI)) ** (bones ? 0.8 : 2));
    const [dx, dy] = [x - middle[0], y - middle[1]];
    // Points further from the middle of the root drift more and later, so the edge trails behind
    // the flap.
    const drift = (flow * wave(phase - delay - Math.hypot(dx, dy) / 90) * Math.hypot(dx, dy)) / 40;
    return [
      middle[0] + dx * Math.cos(turn) - dy * Math.sin(turn),
      middle[1] + dx * Math.sin(turn) + dy * Math.cos(turn) + drift,
    ];
  });
  const along = (t) => edges.map((point, i) => bend(between(roots[i], point, t)));
  const rim = along(1);
  const length = Math.max(...edges.map((point) => Math.hypot(point[0] - middle[0], point[1] - middle[1])));
  return {
    shape: [...roots.map(bend), ...rim.toReversed()],
    open: grown ? rim.slice(3, -3) : undefined,
    ink,
    fill: halo(grown ? [fade(colours[0], 0), ...colours] : colours, bend(middle), length),
    inside(ctx, line) {
      if (tip) {
        area(ctx, [...along(1 - tip), ...rim.toReversed()], tipColour);
      }
      // The first and last steps are the fin's own sides, so 7 rays give six inner lines.
      for (let i = perRay; i < steps; i += perRay) {
        const ray = (from, to) => [from, (from + to) / 2, to].map((t) => bend(between(roots[i], edges[i], t)));
        if (bones) {
          stroke(ctx, ray(0, 1), ink, bones + line * 1.1);
          stroke(ctx, ray(0, 1), colours[1], bones);
          continue;
        }
        stroke(ctx, ray(0.05, 0.95), fade(ink, 0.3), line * 0.55);
        ctx.save();
        ctx.translate(line * 0.5, line * 0.5);
        stroke(ctx, ray(0.3, 0.9), 'rgba(255,255,255,.35)', line * 0.4);
        ctx.restore();
      }
    },
  };
}

/** The outline of a rounded fin that opens from its root towards an angle. */
export function paddle([x, y], angle, length, width, root = 4) {
  const place = ([along, across]) => [
    x + Math.cos(angle) * along - Math.sin(angle) * across,
    y + Math.sin(angle) * along + Math.cos(angle) * across,
  ];
  const half = [
    [0, root],
    [0.36 * length, 0.78 * width],
    [0.74 * length, width],
    [0.97 * length, 0.62 * width],
  ];
  // Root and edge both end at [0, root]. They must run the same way across, because fin joins them
  // index by index.
  return {
    root: [
      [0, -root],
      [-0.8 * root, 0],
      [0, root],
    ].map(place),
    edge: [...mirrored(half), [1.05 * length, 0], ...half.toReversed()].map(place),
  };
}

function bodyOf(species, bend) {
  const { at, outline } = flank(species);
  const { ink, back, body, light, belly, flank: tones = [back, body, light, belly] } = species.colours;
  const place = (t, v) => bend(at(t, v));
  // Measured on the resting outline, so the colour bands keep their height while the body bends.
  const ys = outline.map(([, y]) => y);
  const low = Math.max(...ys);
  return {
    shape: outline.map(bend),
    ink,
    fill: ramp(tones, [0, Math.min(...ys)], [0, low]),
    depth: low * 0.4,
    shade: species.colours.shade,
    inside: (ctx, line) => species.pattern?.(ctx, place, line),
    marks: (ctx, line) => species.marks?.(ctx, place, line),
    draw: (ctx) => gloss(ctx, place),
  };
}

/** The wet shine along the back. */
function gloss(ctx, place, from = 0.2, to = 0.62) {
  const above = [];
  const below = [];
  for (let i = 0; i <= 16; i++) {
    const t = lerp(from, to, i / 16);
    above.push(place(t, -0.84));
    // The sine is 0 at both ends, where the two lines meet, and 1 in the middle, where the shine
    // spans v from -0.84 to -0.58.
    below.push(place(t, -0.84 + 0.26 * Math.sin((i / 16) * Math.PI) ** 0.7));
  }
  area(
    ctx,
    [...above, ...below.reverse()],
    ramp(['rgba(255,255,255,.25)', 'rgba(255,255,255,.85)'], place(from, 0), place(to, 0)),
  );
  const [x, y] = place(to + 0.07, -0.7);
  disc(ctx, x, y, 2, 1.3, 'rgba(255,255,255,.8)');
}

/** Short spikes all around a body. */
function spikes(species, bend) {
  const { at } = flank(species);
  // The foot sits just inside the outline at v = -0.96, and the tip reaches -0.96 * 1.26, about
  // -1.21.
  const spike = (t, v, reach) => ({
    shape: [
      [t - 0.034, v],
      [t + 0.015, v * (1 + reach)],
      [t + 0.034, v],
    ].map((place) => bend(at(...place))),
    ink: species.colours.ink,
    fill: '#FFF3B0',
  });
  return [0.14, 0.25, 0.36, 0.47, 0.58, 0.69, 0.8].flatMap((t) => [spike(t, -0.96, 0.26), spike(t, 0.96, 0.22)]);
}

/** A paper lantern on a springy rod; its light also falls on the fish. */
function lantern({ from, over, at }, ink, phase) {
  const [x, y] = [at[0] + 1.5 * wave(phase), at[1] + 1.2 * wave(phase + 0.25)];
  const rod = curve([from, over, [x - 1, y - 16], [x, y - 9]]);
  const glow = 0.85 + 0.15 * wave(phase * 2);
  return {
    outlines: [rod, round(x, y, 10, 18)],
    draw(ctx, line) {
      shine(ctx, [x, y], 27, '#FFE88A', 0.95 * glow);
      stroke(ctx, rod, ink, line * 2.6);
      stroke(ctx, rod, '#A88BFF', line * 1.1);
      disc(ctx, x + line * 0.2, y + line * 0.35, 9.5 + line, 8 + line, '#8A1A10');
      disc(ctx, x, y, 9.5, 8, halo(['#FFFDE0', '#FFE45C', '#FF9A2E', '#F2452E'], [x - 1, y - 1], 10));
      for (const w of [3, 6.6]) {
        ctx.beginPath();
        ctx.ellipse(x, y, w, 8, 0, 0, TAU);
        ctx.strokeStyle = 'rgba(190,40,20,.45)';
        ctx.lineWidth = line * 0.45;
        ctx.stroke();
      }
      for (const side of [-1, 1]) {
        ctx.beginPath();
        ctx.roundRect(x - 4, y + side * 8 - 1.5, 8, 3, 1);
        ctx.fillStyle = '#FFC93C';
        ctx.fill();
        ctx.strokeStyle = '#8A1A10';
        ctx.lineWidth = line * 0.6;
        ctx.stroke();
      }
      // The foot of the tassel swings against the lantern: when that moves 1.5 units, the foot
      // moves only 0.5.
      stroke(
        ctx,
        [
          [x, y + 10],
          [x - 1 - wave(phase), y + 17],
        ],
        '#8A1A10',
        line * 2.4,
      );
      stroke(
        ctx,
        [
          [x, y + 10],
          [x - 1 - wave(phase), y + 17],
        ],
        '#FFC93C',
        line * 1.2,
      );
    },
  };
}

/** The long upper jaw of a swordfish, polished like a blade. */
function blade({ base, tip, width }, ink) {
  const [[bx, by], [tx, ty]] = [base, tip];
  return {
    shape: curve(
      [
        [bx, by - width, 1],
        [lerp(bx, tx, 0.35), lerp(by, ty, 0.35) - width * 0.55],
        [tx, ty, 1],
        [lerp(bx, tx, 0.35), lerp(by, ty, 0.35) + width * 0.5],
        [bx, by + width, 1],
      ],
      true,
    ),
    ink,
    fill: ramp(['#5AA7F2', '#DDF3FF', '#FFFFFF'], base, tip),
    draw(ctx, line) {
      stroke(
        ctx,
        [
          [bx + 4, by],
          [lerp(bx, tx, 0.9), lerp(by, ty, 0.9)],
        ],
        'rgba(40,90,190,.5)',
        line * 0.6,
      );
      sparkle(ctx, lerp(bx, tx, 0.86), lerp(by, ty, 0.86) - 1, 6);
    },
  };
}

export function fish(species, phase) {
  const { colours, tail, fins, near, mouth, blush } = species;
  const bend = swimming(phase, species.sway, species.breath);
  // A part's own settings win over the species' shared finLook.
  const finOf = (part) => fin({ ...species.finLook, ...part }, colours.ink, bend, phase);
  const body = bodyOf(species, bend);
  const face = (ctx, line) => {
    if (blush)
      disc(ctx, ...bend(blush), 6.5, 4.5, halo(['rgba(255,90,110,.7)', 'rgba(255,90,110,0)'], bend(blush), 6.5));
    if (mouth) MOUTHS[mouth.kind](ctx, bend(mouth.at), mouth.r, { ...colours, ...mouth }, line);
    if (species.jaws) jaws(species.jaws, colours.ink, bend)(ctx, line);
  };
  // Listed from back to front: tail, fins and spikes come before the body that covers their roots,
  // the near fin after it.
  return [
    finOf(tail),
    ...fins.map(finOf),
    ...(species.spikes ? spikes(species, bend) : []),
    ...(species.blade ? [blade(species.blade, colours.ink)] : []),
    body,
    { draw: face },
    finOf({ ...near, grown: true }),
    {
      draw: (ctx) =>
        eye(ctx, ...bend(species.eye.at), species.eye.r, { skin: colours.body, ...colours, ...species.eye }),
    },
    ...(species.lantern ? [lantern(species.lantern, colours.ink, phase)] : []),
  ];
}
