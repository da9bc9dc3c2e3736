// What leaves the guns and what it opens into. Every gun has a shot and a net of its own colours.
import { mix } from '../base/colour.mjs';
import { glint, glow, spikes } from '../base/light.mjs';
import { lerp, TAU } from '../base/numbers.mjs';
import { fillShape, pen, solid } from '../base/solid.mjs';
import { cabochon, feather, METALS, plate, shard, trace, turned } from '../guns/metal.mjs';
import { icon } from '../icons/icons.mjs';
import { orb, tail } from '../shots/bullets.mjs';
import { net } from '../shots/nets.mjs';

/**
 * Short cut to the light tone alone, which a net takes beside the whole metal of its cord.
 */
const lightOf = (metal) => METALS[metal].light;
/**
 * The metals call their deepest tone `dark`, while the tones handed to `solid` here carry it as
 * `shade`. The heart is the one head cut with `solid`, so it passes its metal through this.
 */
const toneOf = ({ light, body, dark, rim }) => ({ light, body, shade: dark, rim });

/** Every kind flies up; the head is around 0, 0. */
const HEADS = {
  // Both stops of the first gradient hold the same rim tone, so that disc comes out flat. It is 13
  // in radius under a ball of 11.4, which leaves an edge 1.6 wide showing all round.
  ball(ctx, m, trim) {
    orb(ctx, 13, [
      [0, m.rim],
      [1, m.rim],
    ]);
    orb(ctx, 11.4, [
      [0, m.spark],
      [0.3, m.light],
      [0.65, m.body],
      [1, m.dark],
    ]);
    // The band is one half ellipse stroked twice. Stroking does not clear the path, so the second,
    // thinner stroke follows the same curve: 4.4 of rim under 2.6 of body leaves an edge of 0.9 on
    // either side. The arc stops 0.1 short of each end to stay within the ball.
    ctx.strokeStyle = trim.rim;
    ctx.lineWidth = 4.4;
    ctx.beginPath();
    ctx.ellipse(0, 2, 11, 4.4, 0, 0.1, Math.PI - 0.1);
    ctx.stroke();
    ctx.strokeStyle = trim.body;
    ctx.lineWidth = 2.6;
    ctx.stroke();
    fillShape(ctx, (c) => c.ellipse(-4, -5.4, 3.8, 2.2, -0.7, 0, TAU), 'rgba(255,255,255,.92)');
  },
  // The fins come first, the casing over them and the nose last, so each part hides the joint of
  // the one before. `plate` is handed the trim as an object here and as a name in the star and the
  // blade, but `turned` is given the name.
  shell(ctx, m, trim, name) {
    for (const side of [-1, 1])
      plate(
        ctx,
        trace(
          [
            [6, 4],
            [15, 12],
            [14, 21],
            [5, 16],
          ],
          side,
        ),
        trim,
        [-12, 4, 12, 20],
        { outline: 1.4, bevel: 0.8 },
      );
    turned(ctx, [[16, -6, 7.4, 8.4, name]], { outline: 1.4 });
    plate(
      ctx,
      trace([
        [-9, -7],
        [-8.6, -21, 0, -27],
        [8.6, -21, 9, -7],
        [0, -3, -9, -7],
      ]),
      trim,
      [-8, -24, 8, -6],
      { outline: 1.4, bevel: 1 },
    );
    cabochon(ctx, { x: 0, y: 6, r: 3, color: m.body });
  },
  // The two side shards lean out by 0.42 and are drawn before the long middle one, which covers
  // the place where their feet meet.
  shard(ctx, m, trim) {
    shard(ctx, { x: -6, y: 13, angle: -0.42, length: 24, width: 10, metal: trim, outline: 1.3 });
    shard(ctx, { x: 6, y: 13, angle: 0.42, length: 24, width: 10, metal: trim, outline: 1.3 });
    shard(ctx, { x: 0, y: 17, length: 48, width: 18, metal: m, outline: 1.5 });
  },
  // Three feathers fan out on each side, from 1.9 round to 1, and grow from 16 to 20 to 24 as they
  // turn forwards. The star is laid over their roots, so they have to be drawn first.
  star(ctx, _m, trim, name, trimName) {
    for (const side of [-1, 1])
      [1.9, 1.45, 1].forEach((angle, i) => {
        feather(ctx, { x: side * 4, y: 4, angle: side * angle, length: 16 + i * 4, width: 7.4, metal: trimName });
      });
    plate(
      ctx,
      spikes(5, 20, 9, () => 1),
      name,
      [-12, -14, 12, 12],
      { outline: 1.8, bevel: 1.3 },
    );
    cabochon(ctx, { x: 0, y: 0, r: 4, color: trim.body, metal: name });
  },
  // One outline is filled four times, each smaller than the last, from the dark edge to a white
  // core. Every point is a multiple of `w`, so the layers keep their shape and shrink towards 0,
  // 0. The largest has a `w` of 17 and its longest tongue trails to 51 behind the head; the white
  // core has 5.1 and reaches 15.3.
  flame(ctx, m, trim) {
    for (const [size, color] of [
      [1, m.dark],
      [0.8, m.body],
      [0.56, trim.light],
      [0.3, '#FFFFFF'],
    ]) {
      const w = 17 * size;
      ctx.fillStyle = color;
      ctx.fill(
        trace([
          [0, -w * 1.15],
          [w * 1.1, -w, w, w * 0.2],
          [w * 0.9, w * 1.2, w * 0.62, w * 2.4],
          [w * 0.42, w * 1.5, w * 0.2, w * 1.4],
          [w * 0.1, w * 2.4, -w * 0.1, w * 3],
          [-w * 0.2, w * 1.9, -w * 0.36, w * 1.5],
          [-w * 0.6, w * 1.8, -w * 0.76, w * 2.3],
          [-w * 0.9, w, -w, w * 0.2],
          [-w * 1.1, -w, 0, -w * 1.15],
        ]),
      );
    }
  },
  // The ball goes down first and the four bolts over it, since they start at 8 from the middle,
  // inside its radius of 13, and reach out to 23.
  spark(ctx, m) {
    orb(ctx, 13, [
      [0, '#FFFFFF'],
      [0.35, m.light],
      [0.7, m.body],
      [1, m.dark],
    ]);
    // Round joins keep the sharp corners of the zigzag from growing long points under the wide
    // stroke.
    ctx.lineJoin = 'round';
    // All four bolts get their dark stroke before any white is laid, so no dark edge can cut
    // across a white core. 3.4 under 1.4 leaves 1 of dark on each side.
    for (const [w, color] of [
      [3.4, m.dark],
      [1.4, '#FFFFFF'],
    ]) {
      ctx.strokeStyle = color;
      ctx.lineWidth = w;
      // The directions are set by hand with uneven gaps, which keeps the bolts from looking like
      // the spokes of a wheel.
      for (const turn of [0.4, 2.1, 3.6, 5.2]) {
        ctx.beginPath();
        // Each pair is a distance from the middle and a small swing off the bolt's direction; the
        // swings change sides to make the zigzag. The first `lineTo` on an empty path only sets
        // the starting point, so no `moveTo` is needed.
        for (const [d, a] of [
          [8, 0],
          [12, 0.16],
          [15, -0.12],
          [19, 0.14],
          [23, 0.02],
        ])
          ctx.lineTo(Math.cos(turn + a) * d, Math.sin(turn + a) * d);
        ctx.stroke();
      }
    }
  },
  // The guards are drawn after the blade because they cross its lower end, and the stone goes
  // last, over the joint.
  blade(ctx, _m, trim, name, trimName) {
    plate(
      ctx,
      trace([
        [0, -30],
        [10, -14, 8, 12],
        [0, 16, -8, 12],
        [-10, -14, 0, -30],
      ]),
      name,
      [-8, -26, 8, 12],
      { outline: 1.6, bevel: 1.2 },
    );
    for (const side of [-1, 1])
      plate(
        ctx,
        trace(
          [
            [3, 8],
            [17, 4, 19, -8],
            [20, 10, 5, 18],
          ],
          side,
        ),
        trimName,
        [-16, -4, 16, 16],
        { outline: 1.4, bevel: 0.9 },
      );
    cabochon(ctx, { x: 0, y: 10, r: 3.6, color: trim.body, metal: trimName });
  },
  // The point of the heart is at 0, -22 and its two lobes are below, so it flies point first.
  heart(ctx, m) {
    solid(ctx, pen('M0 -22C12 -8 21 -2 18 8C15 17 4 16 0 8C-4 16 -15 17 -18 8C-21 -2 -12 -8 0 -22Z'), toneOf(m), {
      r: 20,
      rim: 2,
    });
    fillShape(ctx, (c) => c.ellipse(-9, 2, 4, 2.4, -1, 0, TAU), 'rgba(255,255,255,.85)');
  },
  // This head ignores its metals and takes the picture of an icon. The first metal in its row
  // still colours the tail and the glow, so it has to be a real one.
  coin: (ctx) => icon(ctx, '金币', 0, 0, 36),
  // The rim disc of 15 under the body of 13.2 leaves an edge of 1.8, made with a flat gradient as
  // for the ball.
  lantern(ctx, m, trim) {
    orb(ctx, 15, [
      [0, m.rim],
      [1, m.rim],
    ]);
    orb(ctx, 13.2, [
      [0, m.light],
      [0.5, m.body],
      [1, m.dark],
    ]);
    ctx.strokeStyle = m.dark;
    ctx.lineWidth = 1.4;
    // Two ellipses as high as the body, with half widths of 4.4 and 9, read as four ribs curving
    // round a globe.
    for (const w of [4.4, 9]) {
      ctx.beginPath();
      ctx.ellipse(0, 0, w, 13, 0, 0, TAU);
      ctx.stroke();
    }
    // The eyes and the mouth use the trim's light tone and come after the ribs, which would
    // otherwise run across the face.
    for (const side of [-1, 1]) fillShape(ctx, pen(`M${side * 3} -3L${side * 8} -6L${side * 8} 0Z`), trim.light);
    fillShape(ctx, pen('M-7 4L-4 6L-1 4L2 6L5 4L7 4L4 9L-4 9Z'), trim.light);
  },
  // The shaft reaches up to -6 and the fork comes down to 6, so the fork, drawn second, covers the
  // top of the shaft and no seam shows.
  trident(ctx, _m, _trim, name, trimName) {
    plate(
      ctx,
      trace([
        [-3, 22],
        [-3, -6],
        [3, -6],
        [3, 22],
      ]),
      trimName,
      [-3, 0, 3, 0],
      { outline: 1.4, bevel: 0.8 },
    );
    plate(
      ctx,
      trace([
        [0, -30],
        [6, -20, 4, -12],
        [4, -4],
        [10, -6, 12, -22],
        [18, -14, 16, -2],
        [12, 6, 0, 6],
        [-12, 6, -16, -2],
        [-18, -14, -12, -22],
        [-10, -6, -4, -4],
        [-4, -12],
        [-6, -20, 0, -30],
      ]),
      name,
      [-14, -26, 14, 4],
      { outline: 1.7, bevel: 1.2 },
    );
  },
};

/** What flies from a gun: its head, its metals and the colour of its tail. The game turns it by half a circle. */
const shot = ([kind, name, trimName, size = 1]) => ({
  size: [64, 104],
  // The steps put the head at 32, 64 in the picture. The half turn makes up point down, so the
  // shift of -12 moves the head 12 below the middle and leaves the upper part to the tail: at size
  // 1 it ends at 64 - 48 = 16.
  draw(ctx) {
    const [m, trim] = [METALS[name], METALS[trimName]];
    ctx.translate(32, 52);
    ctx.rotate(Math.PI);
    ctx.translate(0, -12);
    // Scaling comes after the shifts, so a larger shot grows around its head and the head stays in
    // place. At 1.2 the tail is 57.6 long and still ends inside the picture, at 6.4.
    ctx.scale(size, size);
    // The tail and the glow lie under the head, and the glint goes over everything.
    tail(ctx, { width: 11, length: 48, color: m.body, hot: mix(m.light, '#FFFFFF', 0.4) });
    glow(ctx, 0, 0, 30, m.body, 0.75);
    // Every head gets the same five arguments and uses what it needs: the metals as objects for
    // their tones, and as names for the parts that look them up themselves.
    HEADS[kind](ctx, m, trim, name, trimName);
    glint(ctx, -7, -11, 6);
  },
});

/**
 * A row holds the head, its metal, its trim and a size that is 1 when left out. The head must be a
 * key of `HEADS` and the metal a key of `METALS`: a wrong name passes while this table loads and
 * throws when the shot is drawn.
 */
const SHOTS = {
  bullet: ['ball', 'gold', 'bronze', 0.9],
  bullet_v1: ['ball', 'bronze', 'gold'],
  bullet_v2: ['shard', 'ice', 'navy'],
  bullet_v3: ['coin', 'gold', 'ruby'],
  bullet_v4: ['spark', 'violet', 'gold'],
  bullet_v5: ['blade', 'night', 'violet'],
  bullet_v6: ['shell', 'steel', 'navy'],
  bullet_v7: ['star', 'gold', 'pearl'],
  bullet_v8: ['flame', 'flame', 'gold'],
  bullet_v9: ['shard', 'frost', 'gold'],
  bullet_a1: ['heart', 'rose', 'gold'],
  bullet_a2: ['blade', 'ruby', 'gold'],
  bullet_a3: ['flame', 'gold', 'pearl'],
  bullet_a4: ['heart', 'violet', 'rose'],
  bullet_a5: ['lantern', 'ruby', 'gold'],
  bullet_a6: ['lantern', 'flame', 'pearl'],
  bullet_a7: ['blade', 'silver', 'ice'],
  bullet_a8: ['flame', 'ruby', 'flame'],
  bullet_a9: ['spark', 'jade', 'gold'],
  bullet_a10: ['star', 'silver', 'pearl'],
  bullet_a11: ['flame', 'flame', 'pearl', 1.1],
  bullet_a12: ['ball', 'jade', 'night'],
  bullet_a13: ['star', 'violet', 'rose'],
  bullet_a14: ['shell', 'wood', 'bronze'],
  bullet_a15: ['blade', 'gold', 'navy'],
  bullet_a16: ['spark', 'gold', 'jade'],
  bullet_a17: ['shard', 'violet', 'gold'],
  bullet_a18: ['blade', 'ruby', 'night'],
  bullet_a19: ['star', 'gold', 'violet'],
  bullet_a20: ['shard', 'ruby', 'gold'],
  bullet_a21: ['ball', 'navy', 'silver'],
  bullet_a22: ['lantern', 'gold', 'ruby'],
  bullet_a35: ['ball', 'pearl', 'rose', 1.1],
  bullet_a36: ['shell', 'ice', 'gold'],
  bullet_a38: ['heart', 'jade', 'pearl'],
  bullet_a40: ['star', 'ice', 'silver'],
  bullet_a41: ['shard', 'ice', 'violet'],
  bullet_1038: ['blade', 'violet', 'ruby'],
  bullet_1039: ['star', 'silver', 'violet', 1.05],
  bullet_1042: ['shell', 'flame', 'gold'],
  bullet_1043: ['shell', 'bronze', 'jade'],
  bullet_gb1: ['spark', 'gold', 'navy', 1.15],
  bullet_gb2: ['trident', 'flame', 'ruby', 1.05],
  bullet_gb3: ['heart', 'ruby', 'rose', 1.15],
  bullet_gb4: ['flame', 'gold', 'flame', 1.15],
  bullet_gb5: ['blade', 'pearl', 'gold', 1.15],
  bullet_gb6: ['trident', 'ice', 'navy', 1.1],
  bullet_gb7: ['spark', 'ice', 'gold', 1.2],
  bullet_gb8: ['shard', 'gold', 'jade', 1.12],
  bullet_gb9: ['trident', 'silver', 'gold', 1.12],
  bullet_rate: ['flame', 'ruby', 'gold', 1.2],
};

/**
 * Only descriptions are built here; nothing is painted until `draw` is called.
 */
export const pictures = Object.fromEntries(Object.entries(SHOTS).map(([key, look]) => [key, shot(look)]));

/** A net of its gun's colours; it is laid over the pond as light. */
const cast = ([mesh, cord, bead, strands = 12], [w, h] = [200, 200]) => ({
  size: [w, h],
  frames: 8,
  rate: 9,
  origin: [0, 0],
  draw(ctx, phase) {
    ctx.translate(w / 2, h / 2);
    // Nets of more than 12 strands get a slope of 0.7 instead of 1, so one with 12 keeps the full
    // slope and one with 14 does not.
    const look = {
      mesh,
      cord: METALS[cord],
      light: lightOf(cord),
      bead: METALS[bead].body,
      setting: cord,
      strands,
      slope: strands > 12 ? 0.7 : 1,
      fill: 0.14,
    };
    // The net is sized by the height alone and stretched sideways to fit. At 270 by 200 the factor
    // is 1.35, so a radius of 80 becomes 108 across; a square picture is left as it is.
    ctx.scale(w / h, 1);
    // Opening starts at a tenth, not at nothing, so the first frame already shows a small net. The
    // radius of 0.4 of the height leaves a margin of a tenth above and below.
    net(ctx, look, lerp(0.1, 1, phase), h * 0.4);
  },
});

/**
 * A row holds the mesh, the metal of the cord, the metal of the beads and the number of strands,
 * which is 12 when left out.
 */
const CASTS = {
  gunnet_v1: ['weave', 'bronze', 'gold'],
  gunnet_v2: ['weave', 'ice', 'navy', 16],
  gunnet_v3: ['rings', 'gold', 'ruby'],
  gunnet_v4: ['web', 'violet', 'gold'],
  gunnet_v5: ['web', 'night', 'ruby', 16],
  gunnet_v6: ['comb', 'steel', 'ice'],
  gunnet_v7: ['petals', 'gold', 'ruby', 16],
  gunnet_v8: ['stars', 'flame', 'gold', 16],
  gunnet_v9: ['stars', 'ice', 'gold'],
  gunnet_a1: ['petals', 'rose', 'pearl'],
  gunnet_a2: ['stars', 'ruby', 'gold', 14],
  gunnet_a3: ['rings', 'gold', 'flame', 16],
  gunnet_a4: ['petals', 'rose', 'violet', 20],
  gunnet_a5: ['rings', 'ruby', 'jade'],
  gunnet_a6: ['web', 'flame', 'violet'],
  gunnet_a7: ['stars', 'silver', 'ice', 18],
  gunnet_a8: ['web', 'flame', 'steel', 16],
  gunnet_a9: ['rings', 'jade', 'gold'],
  gunnet_a10: ['petals', 'silver', 'pearl', 20],
  gunnet_a11: ['petals', 'flame', 'gold', 24],
  gunnet_a12: ['comb', 'jade', 'night'],
  gunnet_a13: ['stars', 'violet', 'rose', 20],
  gunnet_a14: ['weave', 'wood', 'pearl', 16],
  gunnet_a15: ['web', 'gold', 'navy', 18],
  gunnet_a16: ['rings', 'jade', 'gold', 16],
  gunnet_a17: ['stars', 'violet', 'gold', 14],
  gunnet_a18: ['petals', 'jade', 'pearl', 20],
  gunnet_a19: ['stars', 'ruby', 'navy', 22],
  gunnet_a20: ['web', 'gold', 'ice', 20],
  gunnet_a21: ['petals', 'ruby', 'flame', 24],
  gunnet_a22: ['petals', 'rose', 'ruby', 24],
  gunnet_a23: ['rings', 'gold', 'violet', 20],
  gunnet_a24: ['stars', 'gold', 'violet', 22],
  gunnet_a25: ['web', 'ruby', 'gold', 22],
  gunnet_a26: ['weave', 'pearl', 'gold', 20],
  gunnet_a27: ['rings', 'ruby', 'gold', 18],
  gunnet_a28: ['stars', 'pearl', 'gold', 24],
  gunnet_a35: ['petals', 'pearl', 'rose', 18],
  gunnet_a36: ['weave', 'flame', 'gold', 20],
  gunnet_a37: ['web', 'ice', 'silver', 24],
  gunnet_a38: ['rings', 'jade', 'pearl', 20],
  gunnet_a39: ['stars', 'ice', 'gold', 26],
  gunnet_a40: ['web', 'silver', 'ice', 20],
  gunnet_a41: ['weave', 'violet', 'ice', 22],
  gunnet_a42: ['petals', 'gold', 'jade', 26],
  net_1042: ['web', 'violet', 'ruby', 22],
  net_1043: ['stars', 'silver', 'violet', 24],
  net_1046: ['comb', 'flame', 'gold'],
  net_1047: ['comb', 'bronze', 'jade'],
  net_1056: ['rings', 'silver', 'gold', 24],
  netRage: ['stars', 'ruby', 'gold', 20],
  netSuperRage: ['petals', 'ruby', 'flame', 28],
};
/**
 * Only nets that differ from 200 by 200 are listed. For the others the lookup gives undefined, and
 * that lets the default size in `cast` apply; a null would not.
 */
const SIZES = { gunnet_v1: [170, 170], netRage: [250, 250], gunnet_a26: [270, 200] };

/**
 * Each net is a sheet of its own with a single clip, and both carry the same key.
 */
export const sheets = Object.fromEntries(
  Object.entries(CASTS).map(([key, look]) => [key, { clips: { [key]: cast(look, SIZES[key]) } }]),
);
