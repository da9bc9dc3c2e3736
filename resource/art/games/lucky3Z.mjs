// Three rings that turn in an old compass: jade, bronze and gold. Numbers and names are written by the game.
import { mix, shades } from '../base/colour.mjs';
import { radial as across, glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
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
  ring,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { around, both, gem } from '../looks/motifs.mjs';
import { trigram } from './trigrams.mjs';

const { gold, bronze, red } = tones;
const FIELDS = 8;

/** Two tones take turns, so that each field can be told from the next. */
const RINGS = {
  jade: { rim: gold, fields: [shades('#2CBE92'), shades('#0B6A72')], mark: '#B8FFE0' },
  bronze: { rim: gold, fields: [shades('#CC7640'), shades('#843C2A')], mark: '#FFDDB8' },
  gold: { rim: gold, fields: [shades('#F0AC24'), shades('#B05C1A')], mark: '#FFF6C8' },
};

/**
 * A closed wedge between two radii, centred on the top because -TAU / 4 points up on a canvas.
 * With eight fields `half` is a sixteenth of a turn, so the wedge spans 22.5 degrees to either
 * side. The outer arc runs clockwise and the inner one back, so the straight sides join them
 * without crossing.
 */
const field = (from, to) => {
  const half = TAU / FIELDS / 2;
  return (c) => {
    c.arc(0, 0, to, -TAU / 4 - half, -TAU / 4 + half);
    c.arc(0, 0, from, -TAU / 4 + half, -TAU / 4 - half, true);
    c.closePath();
  };
};

/** A ring of eight fields; the first one lies at the top. */
function pan(ctx, kind, from, to) {
  const { rim, fields, mark } = RINGS[kind];
  solid(ctx, from ? ring(0, 0, to, from) : disc(0, 0, to), rim, { r: to, rim: 2.6, edge: 1.2 });
  // The metal base stays bare for 6 units inside the fields and 7 outside: a ring from 121 to 187
  // has fields from 127 to 180.
  const [inner, outer] = [from + 6, to - 7];
  const wedge = field(inner, outer);
  around(ctx, FIELDS, (_, i) => {
    // Even fields take the first tone and odd ones the second. This closes round the ring without
    // two alike side by side only while FIELDS is even.
    const { body, shade, light, rim: deep } = fields[i % 2];
    fillShape(
      ctx,
      wedge,
      across(ctx, 0, 0, inner, outer, [
        [0, shade],
        [0.4, body],
        [0.82, mix(body, light, 0.6)],
        [1, body],
      ]),
    );
    // The light below is centred on the outer edge and would spill over the neighbours without
    // this clip. Alpha is added to the tones as two hex digits, so they must be written as
    // six-digit hex colours.
    within(ctx, wedge, () => {
      fillShape(
        ctx,
        disc(0, -outer, (outer - inner) * 0.8),
        radial(ctx, 0, -outer, (outer - inner) * 0.8, `${light}B0`, `${light}00`),
      );
      // A wave is carved along the foot of each field.
      for (const [wide, colour] of [
        [3.2, `${deep}70`],
        [1.4, `${mark}90`],
      ])
        contour(ctx, (c) => c.arc(0, 0, inner + 7, -TAU / 4 - 0.26, -TAU / 4 + 0.26), colour, wide);
    });
    hollow(ctx, wedge, `${deep}C0`, 7, 0, 2.5);
    within(ctx, wedge, () => contour(ctx, field(inner + 3, outer - 3), `${mark}50`, 2));
  });
  // Golden bars part them, each with a bead at its outer end.
  around(
    ctx,
    FIELDS,
    () => {
      // The offset of half a field turns the bars onto the seams. They come after all the fields,
      // so no neighbour paints over them, and run one unit past both ends: for jade, from -5 to
      // -116.
      tube(ctx, pen(`M0 ${-inner + 1}L0 ${-outer - 1}`), 4.4, rim, 1.4);
      solid(ctx, disc(0, -outer + 1, 4.6), rim, { y: -outer, r: 5, rim: 1.6, edge: 0.6 });
    },
    TAU / FIELDS / 2,
  );
  contour(ctx, disc(0, 0, outer), rim.rim, 2);
  contour(ctx, disc(0, 0, inner), rim.rim, 2);
}

/** The dragon's pearl in the middle, held by two fish of light and dark. */
function hub(ctx) {
  solid(ctx, disc(0, 0, 39), gold, { r: 39, rim: 3, edge: 1.2 });
  const face = disc(0, 0, 30);
  fillShape(ctx, face, radial(ctx, 0, 0, 32, '#0F5A58', '#0A3A44'));
  const fish = pen(
    'M0 -28C26 -28 30 8 4 12C-14 14 -12 -6 0 -2C8 0 10 -8 4 -12C-4 -18 -16 -14 -20 -4C-20 -18 -12 -28 0 -28Z',
  );
  placed(ctx, 0, 0, 0.5, 1, () => {
    fillShape(ctx, fish, '#F4FFF8');
    // The second fish is the same outline after half a turn, so a change to the path alters both.
    placed(ctx, 0, 0, Math.PI, 1, () => fillShape(ctx, fish, '#35D0A4'));
  });
  hollow(ctx, face, 'rgba(0,20,30,.8)', 6, 0, 3);
  pearl(ctx, 0, 0, 11);
}

const LAMPS = 16;
/**
 * Angles run clockwise from the top, which is why x takes the sine and y the negated cosine: lamp
 * 4 is a quarter turn on and lands at the right.
 */
const lampAngle = (i) => (i / LAMPS) * TAU;

/** The compass: sixteen sockets for lamps, the first at the top, and a sign between every two. */
function compass(ctx) {
  solid(ctx, ring(0, 0, 304, 252), gold, { r: 300, rim: 4, edge: 1.8 });
  const band = ring(0, 0, 296, 263);
  fillShape(ctx, band, radial(ctx, -60, -90, 420, '#2C9AA4', '#14606E', '#0A3A4C'));
  hollow(ctx, band, 'rgba(2,16,26,.85)', 9, 0, 4);
  contour(ctx, disc(0, 0, 296), gold.rim, 2.4);
  contour(ctx, disc(0, 0, 263), gold.rim, 2.4);
  for (let i = 0; i < LAMPS; i++) {
    const between = lampAngle(i + 0.5);
    // The radius of 279.5 is the middle of the band between 263 and 296. Odd gaps hold the signs,
    // numbered 0 to 7 by (i - 1) / 2; even gaps hold gems, in the leaf tone where i divides by 4
    // and red otherwise.
    placed(ctx, Math.sin(between) * 279.5, -Math.cos(between) * 279.5, between, 0.9, () =>
      i % 2 ? trigram(ctx, (i - 1) / 2, 28, '#FFE27A', '#03161E') : gem(ctx, 0, 0, 6.5, i % 4 ? red : tones.leaf),
    );
    const [x, y] = [Math.sin(lampAngle(i)) * 279.5, -Math.cos(lampAngle(i)) * 279.5];
    solid(ctx, disc(x, y, 14), bronze, { x, y, r: 14, rim: 2.4 });
    fillShape(ctx, disc(x, y, 9.6), '#2A0E08');
    fillShape(ctx, disc(x, y, 8.4), radial(ctx, x - 2, y - 3, 11, '#D8A070', '#7A3C1E', '#3A160A'));
    glint(ctx, x - 3, y - 3.6, 2.8, 1.8, -0.6, 0.8);
  }
}

/**
 * Drawn about its own centre, so one picture fits each socket: the disc of 9 covers the socket's
 * inner 8.4 and stays within its dark rim of 9.6, while the glow of 14 just fills the picture's 28
 * units.
 */
function lamp(ctx) {
  glow(ctx, 0, 0, 14, '#FFB52E', 1, 'source-over');
  fillShape(ctx, disc(0, 0, 9), radial(ctx, -2, -2, 11, '#FFFFFF', '#FFF6B8', '#FFC93C', '#FF9A1E'));
  glint(ctx, -3, -3.6, 3, 2, -0.6, 1);
}

const scale = shades('#1FA07C');
const talon = { light: '#FFFFFF', body: '#FFF0C8', shade: '#E0A648', rim: '#5A2C06' };
/** A dragon's claw that points at the field below it. */
function pointer(ctx) {
  both(ctx, () => {
    solid(ctx, pen('M15 -2C30 -6 35 12 17 33C20 19 17 10 9 7Z'), talon, { x: 20, y: 12, r: 18, rim: 2.2 });
    solid(ctx, pen('M4 -24C22 -30 34 -14 30 4C24 8 14 6 8 0Z'), scale, { x: 18, y: -10, r: 18, rim: 2.4 });
    contour(ctx, pen('M16 -14Q24 -13 28 -6'), `${scale.rim}A0`, 1.8);
  });
  // The middle talon and then the scaled body are drawn after the side claws, because they cover
  // the inner ends of those.
  solid(ctx, pen('M-10 8C-12 20 -7 34 0 43C7 34 12 20 10 8Q0 2 -10 8Z'), talon, { y: 22, r: 20, rim: 2.4, edge: 1.1 });
  solid(ctx, pen('M-15 -32C-20 -16 -17 4 -10 12Q0 18 10 12C17 4 20 -16 15 -32Z'), scale, {
    y: -10,
    r: 24,
    rim: 2.6,
    edge: 1.1,
  });
  for (const [y, half] of [
    [-20, 11],
    [-11, 12],
    [-2, 10],
  ])
    contour(ctx, pen(`M${-half} ${y}L0 ${y + 6}L${half} ${y}`), `${scale.rim}B0`, 2);
  solid(ctx, slab(-23, -43, 46, 15, 7), gold, { y: -35, r: 24, rim: 2.4 });
  gem(ctx, 0, -35.5, 5, red);
}

function bar(ctx) {
  const edge = slab(3, 3, 384, 73, 22);
  solid(ctx, edge, gold, { x: 195, y: 39, r: 190, rim: 2.6, edge: 1.2 });
  const inside = slab(11, 11, 368, 57, 15);
  fillShape(ctx, slab(9.5, 9.5, 371, 60, 16), gold.rim);
  fillShape(ctx, inside, vertical(ctx, 11, 68, '#0C4650', '#14707A', '#0E5862'));
  hollow(ctx, inside, 'rgba(0,20,30,.85)', 8, 0, 4);
}

/**
 * The radii fit together: the second and third rings start at 121 and 186, one unit inside the end
 * of the ring before, and the third ends at 252, where the compass begins. Each pan's picture is
 * twice its outer radius plus 6, so a new radius also needs a new picture size and a matching
 * neighbour.
 */
export const pictures = {
  lucky3Z_pan1: centred(250, (ctx) => {
    // The hub has to follow the pan: the jade fields start at radius 6, and the hub's disc of 39
    // hides their narrow ends.
    pan(ctx, 'jade', 0, 122);
    hub(ctx);
  }),
  lucky3Z_pan2: centred(380, (ctx) => pan(ctx, 'bronze', 121, 187)),
  lucky3Z_pan3: centred(510, (ctx) => pan(ctx, 'gold', 186, 252)),
  lucky3Z_frame: centred(620, compass),
  lucky3Z_lamp: centred(28, lamp),
  lucky3Z_pos: centred([70, 90], pointer),
  lucky3Z_bar: { size: [390, 80], borders: 24, draw: bar },
};
