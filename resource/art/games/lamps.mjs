// A ring of eighteen lamps that two dragons guard; the special ones are a dragon's eye.
import { fade, mix, shades } from '../base/colour.mjs';
import { paint } from '../base/figure.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { easeOut, lerp, TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import { plot } from '../base/plot.mjs';
import { curve, evenly, profile } from '../base/points.mjs';
import {
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { dragonHead, pearlOnFire, serpent } from '../creatures/dragon.mjs';
import { LORDS } from '../creatures/dragonLords.mjs';
import { clip } from '../draws/clips.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { both, cloud, flame, gem, lantern } from '../looks/motifs.mjs';

const { gold, red, coral, violet, sky } = tones;

// ── The board ────────────────────────────────────────────────────────────────

const BOARDS = {
  gold: { dragon: LORDS.platinum, body: ['#FFD86A', '#D8860E', '#8A4206'], deep: '#3A1404', puff: tones.pearl },
  red: { dragon: LORDS.flame, body: ['#FF7A5A', '#C8182E', '#6E0620'], deep: '#32040E', puff: coral },
};
/** Around its own middle; the lamps' ring lies 50 above it, 772 by 458. */
const RING = slab(-417, -309, 834, 518, 44);
/**
 * Like the ring, it is centred on y -50, so the band for the lamps is equally wide above and
 * below: 128.
 */
const MIDDLE = slab(-258, -181, 516, 262, 30);
/**
 * The points are plotted from the neck down to the tail and then turned round, because `thick`
 * counts from the tail: 3 at the tip, 31 at four fifths of the way and 26 at the neck. Plotting
 * new points in the other direction would put the thin end at the head.
 */
const COIL = evenly(
  curve(plot('452 -150, 520 -60, 548 40, 500 128, 516 214, 460 268, 340 284, 230 268, 130 292, 60 276')),
  90,
).toReversed();
const thick = profile([
  [0, 3],
  [0.2, 13],
  [0.5, 26],
  [0.8, 31],
  [1, 26],
]);

const guardian = (ctx, look) => {
  // The body goes first so that the head covers its end. The head is scaled by 3, which brings its
  // 1.1 to 3.3, close to the 3 given for the body.
  paint(ctx, serpent(COIL, thick, look, { lengths: 5, crestHeight: 0.62 }), 3);
  // Its whiskers would leave the picture.
  placed(ctx, 468, -172, -0.1, 3, () => paint(ctx, dragonHead(look, 0).slice(1, -1), 1.1));
};
const board = (kind) => (ctx) => {
  const { dragon, body, deep, puff } = BOARDS[kind];
  // The dragons come before the frame, so the parts of their bodies that reach inwards vanish
  // behind it. The right one is described and `both` supplies its mirror image.
  both(ctx, () => guardian(ctx, dragon));
  // The shadow is meant for this one fill. Without the save and restore, the shapes painted
  // afterwards would cast it as well. The fill itself disappears under the gradient that follows.
  ctx.save();
  castShadow(ctx, 'rgba(20,2,10,.7)', 20, 0, 9);
  fillShape(ctx, RING, gold.rim);
  ctx.restore();
  fillShape(ctx, RING, vertical(ctx, -310, 210, ...body));
  within(ctx, RING, () => {
    // Twenty-four rays from the ring's middle, wide ones alternating with narrow ones. Their
    // radius of 560 passes the corners, about 491 away, and the clip trims the rest.
    for (let i = 0; i < 24; i++) {
      const half = i % 2 ? 0.05 : 0.08;
      fillShape(
        ctx,
        (c) => {
          c.moveTo(0, -50);
          c.arc(0, -50, 560, (i / 24) * TAU - half, (i / 24) * TAU + half);
        },
        'rgba(255,240,170,.16)',
      );
    }
  });
  // The inner shadow has to come before the gold tube, which then covers the edge of the field and
  // stays bright itself.
  hollow(ctx, RING, fade(deep, 0.8), 26, 0, 10);
  tube(ctx, RING, 17, gold, 4);
  fillShape(ctx, MIDDLE, vertical(ctx, -181, 81, deep, mix(deep, body[2], 0.6), deep));
  tube(ctx, MIDDLE, 8, gold, 3);
  // Claws hold the frame.
  both(ctx, () => {
    for (const [x, y, turn] of [
      [414, 90, 0],
      [414, -236, -0.2],
    ])
      placed(ctx, x, y, turn, 1, () => {
        for (const way of [-1, 0, 1])
          placed(ctx, 12, way * 21, way * -0.16, 1, () => {
            // The talon is painted before its toe, so that the toe's disc hides the root. Three of
            // them, fanned by 0.16 and set 21 apart, make one foot.
            solid(ctx, pen('M14 -11C-6 -16 -28 -10 -40 6C-26 2 -12 4 12 11Z'), tones.paper, { x: -14, r: 26, rim: 3 });
            // Toes take the dragon's body colour, except that a body of exactly this pale tone
            // gets golden ones. The test compares the string, so changing that colour where the
            // dragons are defined would switch the exception off.
            solid(ctx, disc(14, 0, 17, 12), shades(dragon.body === '#EEF2FF' ? '#F4D06A' : dragon.body), {
              x: 14,
              r: 16,
              rim: 3,
            });
          });
      });
  });
  // The pearl that they guard.
  for (const [x, y, size] of [
    [-118, 254, 1.5],
    [118, 254, 1.5],
    [-66, 276, 1.7],
    [66, 276, 1.7],
    [0, 286, 2],
  ])
    placed(ctx, x, y, 0, [x > 0 ? -1 : 1, 1], () => cloud(ctx, puff, size));
  // It follows the clouds so that it rests on them, and they in turn hide the lower edge of the
  // frame behind it.
  paint(ctx, pearlOnFire([0, 226], 40, 0.2), 3);
  // The stars sit on the lower edge of the ring (-309 + 518 = 209) and the gems below on its upper
  // edge, with a larger blue one in the middle.
  for (const x of [-300, -180, 180, 300]) solid(ctx, star(x, 209, 15, 7), gold, { x, y: 209, r: 15, rim: 2.8 });
  for (const x of [-300, -150, 0, 150, 300]) gem(ctx, x, -309, x ? 8 : 12, x ? red : sky);
  glint(ctx, -330, -311, 60, 3.4, 0, 0.9);
};

// ── The lamps ────────────────────────────────────────────────────────────────

const [W, H] = [127, 90];
/**
 * Cell and glass are inset by 4 and 11 from the picture's edge. The slab of 9.5 in `lamp` leaves a
 * dark line of 1.5 round the glass.
 */
const CELL = slab(4, 4, W - 8, H - 8, 18);
const GLASS = slab(11, 11, W - 22, H - 22, 12);
/**
 * Drawn from the upper left corner, not round the middle like the prizes, so whoever works round
 * 0, 0 has to move it by half its size, as `dragonEye` does.
 */
const lamp = (ctx) => {
  solid(ctx, CELL, gold, { x: W / 2, y: H / 2, r: 60, rim: 2.8, edge: 1.1 });
  fillShape(ctx, slab(9.5, 9.5, W - 19, H - 19, 13), gold.rim);
  fillShape(ctx, GLASS, vertical(ctx, 11, H - 11, '#1A0624', '#4A1440', '#6A2048'));
  hollow(ctx, GLASS, 'rgba(0,0,10,.9)', 9, 0, 5);
};
/**
 * A picture of its own to lie over a lamp: the glass is tinted with half-clear colours, so the
 * lamp beneath shows through.
 */
const light = (ctx) => {
  for (const [wide, alpha] of [
    [15, 0.25],
    [9, 0.6],
    [4, 1],
  ])
    contour(ctx, slab(8, 8, W - 16, H - 16, 15), fade('#FFD86A', alpha), wide);
  fillShape(
    ctx,
    GLASS,
    vertical(ctx, 11, H - 11, 'rgba(255,190,70,.55)', 'rgba(255,150,40,.3)', 'rgba(255,214,110,.6)'),
  );
  contour(ctx, slab(8, 8, W - 16, H - 16, 15), '#FFFFFF', 2);
};
/** It lies round the whole board and stretches by its borders. */
const halo = (ctx) => {
  // The line runs 24 from the edge and the widest stroke adds 17 outwards, which leaves 7 free.
  // The rounded corners end at 68, inside the borders of 74 set in `pictures`, so stretching does
  // not bend them.
  for (const [wide, alpha] of [
    [34, 0.14],
    [24, 0.2],
    [14, 0.4],
    [6, 0.8],
  ])
    contour(ctx, slab(24, 24, 112, 112, 44), fade('#FFD86A', alpha), wide);
  contour(ctx, slab(24, 24, 112, 112, 44), '#FFF6D0', 2.4);
};

// ── What can be won: the dearer, the brighter ────────────────────────────────

const aura = (ctx, colour, strength = 0.8) => glow(ctx, 0, 0, 45, colour, strength, 'source-over');
/**
 * The red band goes over the foot of the crown, and pearls then cap the three points.
 */
const crownOf = (ctx) => {
  solid(
    ctx,
    pen('M-25 14Q-30 -6 -36 -18Q-24 -14 -18 -4Q-14 -20 0 -31Q14 -20 18 -4Q24 -14 36 -18Q30 -6 25 14Q0 22 -25 14Z'),
    gold,
    {
      r: 32,
      rim: 2.8,
    },
  );
  solid(ctx, pen('M-27 13Q0 22 27 13L25 23Q0 32 -25 23Z'), red, { y: 20, r: 26, rim: 2.6 });
  for (const [x, y] of [
    [-36, -19],
    [0, -32],
    [36, -19],
  ])
    pearl(ctx, x, y, 4.6);
  gem(ctx, 0, 2, 6.4, red);
};
/**
 * A feather grows upwards from its root at 0, 0, and `turn` swings it about that root. The
 * optional `mark` is a dot at 0.74 of the length: at 40 long it sits at y -29.6.
 */
const feather = (ctx, x, y, turn, long, tone, mark) =>
  placed(ctx, x, y, turn, 1, () => {
    solid(
      ctx,
      pen(
        `M0 0C-${long * 0.26} -${long * 0.4} -${long * 0.2} -${long * 0.86} 0 -${long}C${long * 0.2} -${long * 0.86} ${long * 0.26} -${long * 0.4} 0 0Z`,
      ),
      tone,
      {
        y: -long / 2,
        r: long / 2,
        rim: 2.2,
        edge: 0.8,
      },
    );
    if (mark) fillShape(ctx, disc(0, -long * 0.74, 3.4, 4.4), mark);
  });
/** A firebird with open wings. */
const bird = (ctx) => {
  // Turns near half a circle point down, so these form the tail. The longest comes last and lies
  // over the two at its sides.
  for (const [turn, long] of [
    [2.6, 34],
    [3.68, 34],
    [Math.PI, 40],
  ])
    feather(ctx, 0, 4, turn, long, tones.orange, '#5CE8FF');
  both(ctx, () => {
    feather(ctx, 7, 6, 1.62, 34, red);
    feather(ctx, 7, 3, 1.24, 40, tones.orange);
    feather(ctx, 6, 0, 0.84, 43, gold);
  });
  // The body is drawn after tail and wings because it hides the roots where the feathers meet.
  solid(ctx, pen('M0 -26C12 -24 12 -12 11 -4C16 8 10 20 0 22C-10 20 -16 8 -11 -4C-12 -12 -12 -24 0 -26Z'), red, {
    r: 24,
    rim: 2.6,
  });
  for (const turn of [-0.5, 0.5, 0]) feather(ctx, 0, -22, turn, 14, gold);
  both(ctx, () => fillShape(ctx, disc(5, -15, 2.6, 3.2), '#FFFFFF'));
  both(ctx, () => fillShape(ctx, disc(4.6, -14.6, 1.5, 2), '#2A0414'));
  solid(ctx, pen('M-4 -11L4 -11L0 -3Z'), gold, { y: -8, r: 4, rim: 1.5, edge: 0.4 });
};
const ball = (ctx) => {
  // The flames fan out to the upper left, so the ball seems to fly down to the right. The outer
  // ones come first and the middle one, at -0.85, last, on top of the rest.
  for (const turn of [-1.9, 0.2, -1.3, -0.4, -0.85])
    placed(ctx, 7, 6, turn, 1, () => placed(ctx, 0, -24, 0, 0.6, () => flame(ctx)));
  solid(ctx, disc(9, 6, 25), tones.orange, {
    r: 25,
    rim: 2.8,
    fill: radial(ctx, 0, -5, 38, '#FFFFFF', '#FFE27A', '#FF9A1E', '#D8440A'),
  });
  for (const [x, y] of [
    [9, -4],
    [-1, 12],
    [19, 12],
  ])
    fillShape(ctx, star(x, y, 8.4, 3.8), '#D81428');
  glint(ctx, -4, -6, 6, 3.4);
};
const seven = (ctx) => {
  both(ctx, () => placed(ctx, 25, 10, 0.5, 0.7, () => flame(ctx)));
  // The same figure is set twice. The first, with its broad dark rim, forms the border, and the
  // second puts the red figure with a thin golden edge over it.
  lettering(ctx, '7', 0, 0, {
    size: 78,
    font: fonts.number,
    ink: { fill: ['#FFFFFF', '#FFF6A0', '#FFC21E'], rim: '#7A1206' },
    rim: 15,
  });
  lettering(ctx, '7', 0, 0, {
    size: 78,
    font: fonts.number,
    ink: { fill: ['#FF8A7A', '#FF2A3C', '#C80A2A'], rim: '#FFE27A' },
    rim: 5,
  });
  sparkle(ctx, -21, -22, 12);
  sparkle(ctx, 16, 20, 8);
};
/**
 * The position sets the picture's name in `pictures`: the first becomes luckyT_icon2 and the last
 * luckyT_icon9. Moving an entry therefore changes which prize is shown under a name. The first
 * three have no aura; the later ones glow with growing strength.
 */
const ICONS = [
  (ctx) => placed(ctx, 0, 25, 0, 1, () => scallop(ctx, 48, 7, coral)),
  (ctx) => {
    placed(ctx, 0, 30, 0, 1, () => scallop(ctx, 42, 7, sky));
    pearl(ctx, 0, 8, 17);
  },
  (ctx) => {
    solid(ctx, star(0, 4, 45, 21, 5, 8), tones.orange, { r: 38, rim: 3 });
    for (let i = 0; i < 5; i++)
      placed(ctx, 0, 4, (i / 5) * TAU, 1, () => {
        // Three dots along each arm, shrinking outwards from 3.6 over 2.9 to 2.2.
        for (const [k, y] of [-12, -20, -27].entries()) fillShape(ctx, disc(0, y, 3.6 - k * 0.7), '#FFE9B0');
      });
    both(ctx, () => fillShape(ctx, disc(6, 1, 2.6, 3.4), '#5A1A00'));
    contour(ctx, pen('M-5 9Q0 14 5 9'), '#5A1A00', 2.4);
  },
  (ctx) => {
    aura(ctx, '#FF7A3A', 0.7);
    placed(ctx, 0, -4, 0, 1.16, () => lantern(ctx));
  },
  (ctx) => {
    aura(ctx, '#FFD24A', 0.7);
    crownOf(ctx);
  },
  (ctx) => {
    aura(ctx, '#FF9A3A', 0.9);
    placed(ctx, 0, -3, 0, 0.92, () => bird(ctx));
  },
  (ctx) => {
    aura(ctx, '#FFC24A', 1);
    ball(ctx);
  },
  (ctx) => {
    aura(ctx, '#FF5A3A', 1);
    seven(ctx);
  },
];

// ── The special lamp ─────────────────────────────────────────────────────────

const scale = (grey) =>
  grey ? { light: '#B8BCC8', body: '#7C8294', shade: '#525868', rim: '#22242E' } : shades('#E8402E');
/** An eye between two lids of scales: `open` from 0 to 1, `fire` around it, `grey` once it has gone out. */
const dragonEye = (ctx, { open, fire = 0, grey = 0, look = 0, phase = 0 }) => {
  // `lamp` and `GLASS` start at a corner while the eye is drawn round 0, 0, so both are shifted by
  // half the size. The clip keeps the lids and the glow behind the glass.
  placed(ctx, -W / 2, -H / 2, 0, 1, () => lamp(ctx));
  within(
    ctx,
    (c) => placed(c, -W / 2, -H / 2, 0, 1, GLASS),
    () => {
      const lid = scale(grey > 0.5);
      fillShape(ctx, slab(-60, -40, 120, 80, 0), vertical(ctx, -36, 36, lid.body, lid.shade));
      // Odd rows move by 8, half the distance between scales, so that they interlock. For negative
      // odd rows the remainder is -1, which still counts as true.
      for (let row = -3; row <= 3; row++)
        for (let i = -4; i <= 4; i++)
          contour(
            ctx,
            (c) => c.arc(i * 16 + (row % 2 ? 8 : 0), row * 12, 9, 0.2, Math.PI - 0.2),
            fade(lid.rim, 0.4),
            2,
          );
      if (fire) glow(ctx, 0, 0, 74, '#FFB52E', fire, 'source-over');
      // Even at `open` 0 a slit of 3 remains, and 1 gives 28. The factors 1.3 and 1.2 are for
      // control points, which a curve does not reach: at 28 the upper lid peaks at about -27.
      const high = 3 + 25 * open;
      const gap = pen(`M-45 2C-26 ${-high * 1.3} 26 ${-high * 1.3} 45 2C26 ${high * 1.2} -26 ${high * 1.2} -45 2Z`);
      contour(ctx, gap, lid.rim, 7);
      fillShape(ctx, gap, grey ? '#3A3E4C' : radial(ctx, 0, 0, 46, '#FFFFD0', '#FFE03C', '#FF8A0A', '#B8200A'));
      // Pupil, streaks and spark are clipped to the gap, so the lids cover them as they close.
      // `look` from -1 to 1 moves them sideways by up to 12.
      within(ctx, gap, () => {
        fillShape(ctx, disc(look * 12, 1, 4 + 3 * open, high * 1.02), '#1E0410');
        if (!grey)
          for (let i = 0; i < 14; i++)
            placed(ctx, look * 12, 0, (i / 14) * TAU, 1, () =>
              fillShape(ctx, pen('M9 -1L26 -2.4L26 2.4L9 1Z'), 'rgba(200,60,0,.4)'),
            );
        fillShape(ctx, disc(look * 12 - 11, -9, 6, 4, -0.5), grey ? '#FFFFFF40' : '#FFFFFF');
        hollow(ctx, gap, fade('#3A0410', 0.8), 7, 0, 5);
      });
      contour(ctx, gap, mix(lid.light, '#FFFFFF', 0.2), 1.6, 0, -2);
    },
  );
  // The flames are outside the glass's clip and may rise over the frame. Seven stand on y 37,
  // taller towards the sides, and flicker out of step through `i * 0.37`. The inner shift by 28
  // comes before the scaling, so they stretch from that line.
  if (fire > 0.4)
    for (let i = 0; i < 7; i++) {
      const x = (i - 3) * 16;
      placed(
        ctx,
        x,
        37,
        0,
        [0.56, (0.46 + 0.2 * Math.sin((phase + i * 0.37) * TAU) + Math.abs(i - 3) * 0.08) * fire],
        () => placed(ctx, 0, -28, 0, 1, () => flame(ctx)),
      );
    }
};
/**
 * The lengths of the four parts in frames, 34 together. The clip's length and its labels are
 * worked out from these, so change them here, and give the list of openings in `special` one value
 * per idle frame.
 */
const [IDLE, START, BURNS, END] = [8, 10, 8, 8];
const special = (ctx, _, frame) => {
  if (frame < IDLE) {
    const t = frame / IDLE;
    // The lid blinks in frames 5 and 6. The gaze follows one full sine wave, so the last frame
    // leads back into the first.
    return dragonEye(ctx, { open: [0.4, 0.42, 0.44, 0.42, 0.4, 0.1, 0.06, 0.3][frame], look: Math.sin(t * TAU) * 0.8 });
  }
  if (frame < IDLE + START) {
    // Divided by one less than the length, so the last frame reaches 1 exactly and the eye is at
    // its widest, 1.08. It stays nearly shut for the first three frames. The flames' phase ends at
    // 2, a whole number of turns, and so runs on into the burning part from 0.
    const t = (frame - IDLE) / (START - 1);
    dragonEye(ctx, { open: t < 0.25 ? 0.1 : lerp(0.3, 1.08, easeOut((t - 0.25) / 0.75)), fire: t, phase: t * 2 });
    // It opens with a flash.
    if (t > 0.2 && t < 0.9) {
      // The flash runs from 0 to 1 between t 0.2 and 0.9 and fades as it goes, strongest in the
      // frame just before the lids spring open.
      const ring = (t - 0.2) / 0.7;
      glow(ctx, 0, 0, 60, '#FFFFFF', 1 - ring, 'source-over');
    }
    return;
  }
  if (frame < IDLE + START + BURNS) {
    // Here the divisor is the full length, because this part loops: a ninth frame would equal the
    // first, and leaving it out avoids a pause.
    const t = (frame - IDLE - START) / BURNS;
    return dragonEye(ctx, { open: 1 + 0.06 * Math.sin(t * TAU), fire: 1, phase: t, look: Math.sin(t * TAU) * 0.3 });
  }
  // The fire is gone at once, and the opening starts from 0.4. After three frames the eye turns
  // grey and sinks from about 0.18 to a slit of 0.02.
  const t = (frame - IDLE - START - BURNS) / (END - 1);
  dragonEye(ctx, { open: t < 0.4 ? 0.4 - t * 0.3 : 0.28 * (1 - t) + 0.02, grey: t > 0.4 ? 1 : 0 });
  // Three puffs of smoke rise while the grey eye closes. The sine makes them swell and shrink, so
  // they do not vanish at full size.
  if (t > 0.3 && t < 0.95)
    for (const x of [-26, 4, 30])
      placed(ctx, x, 10 - t * 44, 0, 0.7 * Math.sin(t * Math.PI), () =>
        fillShape(ctx, disc(0, 0, 17), 'rgba(200,206,224,.6)'),
      );
};

const fireball = (ctx) => {
  glow(ctx, 0, 0, 50, '#FF8A1E', 1, 'source-over');
  // Nine tongues, 40 degrees apart, alternate in colour. As nine is odd, the last and the first
  // are alike. The disc drawn next covers their roots.
  for (let i = 0; i < 9; i++)
    placed(ctx, 0, 0, (i / 9) * TAU, 1, () =>
      fillShape(ctx, pen('M-12 -10C-14 -26 -2 -34 16 -40C10 -30 16 -20 10 -10Z'), i % 2 ? '#FF6A1E' : '#FFA52E'),
    );
  fillShape(ctx, disc(0, 0, 25), radial(ctx, -3, -4, 27, '#FFFFFF', '#FFFBD0', '#FFD24A', '#FF8A1E'));
};
/** The panel in the middle of the ring: red in one game, blue in the other. */
const panel = (field, jewels) => (ctx) => {
  const edge = slab(4, 4, 500, 242, 30);
  solid(ctx, edge, gold, { x: 254, y: 125, r: 240, rim: 3, edge: 1.4 });
  const ground = slab(15, 15, 478, 220, 22);
  fillShape(ctx, slab(13, 13, 482, 224, 24), gold.rim);
  fillShape(ctx, ground, vertical(ctx, 15, 235, ...field));
  hollow(ctx, ground, 'rgba(10,0,10,.9)', 14, 0, 7);
  contour(ctx, slab(19, 19, 470, 212, 18), fade('#FFD24A', 0.35), 2);
  for (const x of [24, 484]) for (const y of [24, 226]) gem(ctx, x, y, 6.5, jewels[Number(x + y > 300 && x + y < 480)]);
};
/** White, for the screen to colour: it breathes behind the sum, and sparks rise in it. */
const shimmer = (ctx, t) => {
  // Starts at 0, peaks at half time and returns to 0, so the loop has no jump.
  const breath = 0.5 - 0.5 * Math.cos(t * TAU);
  placed(ctx, 0, 0, 0, [1, 0.3], () => glow(ctx, 0, 0, 148, '#FFFFFF', 0.55 + 0.45 * breath, 'source-over'));
  for (let i = 0; i < 9; i++) {
    // A spark climbs from 30 to -32 once per loop, starting at its own point in time. Its size
    // follows a sine that is zero at both ends, which hides the leap back to the bottom.
    const way = (t + i * 0.39) % 1;
    glint(ctx, (((i * 0.62) % 1) - 0.5) * 230, 30 - 62 * way, 9 * Math.sin(way * Math.PI), 1.6, i, 0.9);
  }
};

/**
 * Drawings made round 0, 0 go through `centred`. Those made from the upper left corner give their
 * size and `draw` directly, so moving an entry from one form to the other would shift its picture.
 */
export const pictures = {
  luckyT_board1: centred([1195, 665], board('red')),
  luckyT_board2: centred([1195, 665], board('gold')),
  luckyT_lamp: { size: [W, H], borders: 20, draw: lamp },
  luckyT_light: { size: [W, H], draw: light },
  luckyT_guang: { size: [160, 160], borders: 74, draw: halo },
  ...Object.fromEntries(ICONS.map((draw, i) => [`luckyT_icon${i + 2}`, centred([90, 76], draw)])),
  luckyT_qiu: centred(100, fireball),
  luckyW_awardBg: { size: [508, 250], borders: 40, draw: panel(['#3A0414', '#8A1220', '#52081A'], [red, violet]) },
  luckyW_awardBg1: { size: [508, 250], borders: 40, draw: panel(['#06143E', '#123C86', '#0A2258'], [sky, violet]) },
};
/**
 * The labels count from 1 while `special` counts frames from 0, hence the added 1: idle is 1,
 * start 9, start_idle 19 and end 27.
 */
export const sheets = {
  luckyT_idle: { clips: { luckyT_idle: clip([300, 96], 16, 12, shimmer, { detail: 0.6 }) } },
  luckyT_ef: {
    clips: {
      luckyT_ef: clip([W, H], IDLE + START + BURNS + END, 12, special, {
        labels: { idle: 1, start: 1 + IDLE, start_idle: 1 + IDLE + START, end: 1 + IDLE + START + BURNS },
      }),
    },
  },
};
