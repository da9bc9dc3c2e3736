// The monkey king's mountain at dusk, the tide that carries seven balls, and an egg that sleeps until the hammer falls.
import { fade, mix } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { between, dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawFigure, roomOf } from '../creatures/creatures.mjs';
import { monkeyKing } from '../heroes/monkey.mjs';
import { all, glowing, H, vignette, W } from '../minigames/stagecraft.mjs';

const { gold, red, wood, coral, leaf } = tones;

// ── The mountain ─────────────────────────────────────────────────────────────

const SEA = 452;
/**
 * Spread evenly from the top down to the horizon, one colour about every 90.
 */
const DUSK = ['#2E1A6E', '#6A2E96', '#C84C92', '#FF8A7A', '#FFC87A', '#FFEDB0'];
const puff = (c, x, y, size, colours) =>
  placed(c, x, y, 0, size, () => {
    const shape = pen(
      'M-92 16C-104 -4 -80 -18 -62 -10C-58 -36 -18 -42 -4 -22C16 -44 56 -34 54 -10C78 -18 104 0 92 16C60 22 -60 22 -92 16Z',
    );
    fillShape(c, shape, vertical(c, -38, 20, ...colours));
    // The stroke is moved right and down inside the clip, so it stays visible along the upper left
    // edge and is mostly cut off at the lower right.
    within(c, shape, () => contour(c, shape, 'rgba(255,250,230,.5)', 5, 2, 3));
  });

/** A column of rock: lit from the left, its foot in the haze, moss on each of its ledges. */
function crag(c, { x, top, half, foot, lean = 0, tone, haze = 0, seed }) {
  // Every random choice on this rock comes from this one sequence. An extra draw or a new order
  // reshapes all the ledges after it.
  const rnd = dice(seed);
  const high = foot - top;
  // Pulls a colour towards the pink of the distance. Far rocks pass 0.62; near ones leave haze at
  // 0.
  const sunk = (colour) => mix(colour, '#C8649A', haze);
  // `lean` moves only the upper points, the foot stays centred on x. With x 300 and half 66 the
  // foot runs from 201 to about 406.
  const body = pen(
    `M${x - half * 1.5} ${foot}C${x - half * 1.3} ${foot - high * 0.4} ${x - half + lean} ${top + high * 0.3} ${x - half * 0.72 + lean} ${top + high * 0.1}Q${x - half * 0.5 + lean} ${top - 4} ${x + lean} ${top}Q${x + half * 0.66 + lean} ${top + 2} ${x + half * 0.8 + lean} ${top + high * 0.12}C${x + half * 1.06 + lean} ${top + high * 0.34} ${x + half * 1.2} ${foot - high * 0.4} ${x + half * 1.6} ${foot}Z`,
  );
  // Stroked before the fill, which covers the inner half and leaves a rim 2 wide outside.
  contour(c, body, sunk(tone.rim), 4);
  fillShape(c, body, vertical(c, top, foot, sunk(tone.light), sunk(tone.body), sunk(tone.shade)));
  within(c, body, () => {
    // Shadow that grows from left to right. It weakens with haze: 0.62 at full strength, about
    // 0.24 on the far rocks.
    const dark = c.createLinearGradient(x - half * 0.4, 0, x + half * 1.4, 0);
    dark.addColorStop(0, fade(tone.rim, 0));
    dark.addColorStop(1, fade(tone.rim, 0.62 * (1 - haze)));
    fillShape(c, body, dark);
    // Moved inwards from the left, so the clip keeps a warm band on the lit side and drops most of
    // it on the right.
    contour(c, body, fade('#FFD8C0', 0.5 * (1 - haze * 0.6)), half * 0.18, half * 0.07, 3);
    for (let i = 0; i < 7; i++) {
      // Ledges go down from 12% to 81% of the height. The lean shrinks by a seventh with each one,
      // so they follow the slanting rock instead of hanging beside it.
      const [cx, cy] = [x + lean * (1 - i / 7) + between(rnd, -0.7, 0.6) * half, top + high * (0.12 + i * 0.115)];
      const wide = half * between(rnd, 0.3, 0.6);
      fillShape(
        c,
        pen(
          `M${cx} ${cy}L${cx + wide * 0.5} ${cy + 5}L${cx + wide * 0.3} ${cy + high * 0.14}L${cx - wide * 0.1} ${cy + high * 0.1}Z`,
        ),
        fade(tone.rim, 0.26 * (1 - haze)),
      );
      contour(
        c,
        pen(`M${cx - wide * 0.5} ${cy + 2}L${cx} ${cy}L${cx + wide * 0.5} ${cy + 5}`),
        fade('#FFE0C8', 0.42 * (1 - haze)),
        3,
      );
    }
  });
  // Any haze above 0 chooses the rosy moss; green would pull a far rock to the front.
  const moss = haze
    ? { light: '#F8B0A8', body: '#D0749C', shade: '#9A4E96', rim: '#7A3A86' }
    : { light: '#B8E87A', body: '#4FB068', shade: '#1E6E66', rim: '#123A4E' };
  // Sideways place in half widths, height on the picture, and size.
  for (const [dx, y, size] of [
    [0.02, top + 2, 1.05],
    [-0.66, top + high * 0.3, 0.62],
    [0.74, top + high * 0.44, 0.66],
  ]) {
    const cap = pen(
      'M-50 10C-58 -6 -34 -16 -22 -10C-14 -22 14 -22 22 -10C38 -16 58 -4 50 10C36 4 30 16 18 8C8 20 -6 18 -12 8C-24 18 -38 14 -50 10Z',
    );
    // At size 1 and half 46 the cap keeps its drawn width of about 100; on a rock of half 92 the
    // top one grows to about 210. The lean is scaled by height here too. It is drawn outside the
    // clip, so moss can hang over the edge.
    placed(c, x + lean * (1 - (y - top) / high) + dx * half, y, 0, (size * half) / 46, () =>
      solid(c, cap, moss, { r: 30, rim: 2.2, edge: 0.8 }),
    );
  }
}

/** A peach tree in blossom, some 90 high. */
const peachTree = (c, x, y, size, side = 1) =>
  placed(c, x, y, 0, [size * side, size], () => {
    // The tree grows up from 0, 0, so the caller gives the spot where it stands. A `side` of -1
    // mirrors it.
    tube(c, pen('M0 4C-4 -20 12 -30 6 -52M4 -26Q22 -34 30 -48M4 -36Q-14 -44 -20 -52'), 7, wood, 2);
    for (const [bx, by, r] of [
      [-26, -62, 20],
      [34, -60, 20],
      [4, -76, 26],
      [20, -46, 14],
    ]) {
      // `fill` takes the place of the usual body gradient, while rim and edge lights still come
      // from `solid`. Each clump has its own bright spot at its upper left.
      solid(c, disc(bx, by, r, r * 0.8), coral, {
        x: bx,
        y: by,
        r,
        rim: 2.2,
        fill: radial(c, bx - r * 0.4, by - r * 0.4, r * 1.7, '#FFF0F0', '#FFA8C0', '#E85A8C'),
      });
      // Offsets are parts of the clump's radius, so the flowers stay on clumps of any size.
      for (const [dx, dy] of [
        [-0.4, 0.2],
        [0.3, -0.2],
        [0.2, 0.44],
      ])
        fillShape(c, star(bx + dx * r, by + dy * r, 3.6, 1.8), '#FFFFFF');
    }
  });

const waterfall = (c, x, top, foot, wide) => {
  // `wide` is half the width at the foot; the top is only 0.4 of that. With 32 the water is about
  // 26 wide above and 64 below.
  const fall = pen(
    `M${x - wide * 0.4} ${top}C${x - wide * 0.7} ${top + 90} ${x - wide * 0.5} ${foot - 90} ${x - wide} ${foot}L${x + wide} ${foot}C${x + wide * 0.6} ${foot - 90} ${x + wide * 0.7} ${top + 90} ${x + wide * 0.4} ${top}Z`,
  );
  fillShape(c, fall, vertical(c, top, foot, '#FFFFFF', '#C8ECFF', '#8CC8F8', '#E8FAFF'));
  within(c, fall, () => {
    // Seven strands that spread with the fall. Odd ones are blue, also for -3 and -1, whose
    // remainder is not 0.
    for (let i = -3; i < 4; i++)
      contour(
        c,
        pen(
          `M${x + i * wide * 0.14} ${top}C${x + i * wide * 0.24} ${top + 100} ${x + i * wide * 0.2} ${foot - 80} ${x + i * wide * 0.34} ${foot}`,
        ),
        i % 2 ? 'rgba(70,140,224,.5)' : 'rgba(255,255,255,.85)',
        4,
      );
  });
  // Spray from -1.3 to 1.3 times `wide`, not clipped, so it softens the straight edge where the
  // water ends.
  for (let i = 0; i < 6; i++)
    glow(c, x - wide * 1.3 + i * wide * 0.52, foot, wide * 0.8, '#FFFFFF', 0.85, 'source-over');
};

/** Rows of waves that curl at their crests. */
const surf = (c, y, size, colours, shift) => {
  const wave = pen(
    'M-70 60L-70 8C-46 8 -40 -26 -8 -26C18 -26 26 -6 12 2C14 -10 0 -14 -6 -6C-14 6 4 18 24 12C44 6 52 8 70 8L70 60Z',
  );
  // A wave is 140 wide but the step is 118, so neighbours overlap by 22 times the size. A shift of
  // more than 60 + 70 times the size would leave the left edge bare.
  for (let x = -60 + shift; x < W + 90; x += 118 * size)
    placed(c, x, y, 0, size, () => {
      fillShape(c, wave, vertical(c, -26, 60, ...colours));
      // An open line along the crest only; the closed wave outline would also show its sides and
      // bottom.
      contour(
        c,
        pen('M-70 8C-46 8 -40 -26 -8 -26C18 -26 26 -6 12 2C14 -10 0 -14 -6 -6C-14 6 4 18 24 12C44 6 52 8 70 8'),
        'rgba(255,246,230,.9)',
        4.4,
      );
    });
  // Begins 8 times the size above the lower edge of the waves and takes their last colour, so no
  // gap shows under them.
  fillShape(c, slab(0, y + 52 * size, W, 200, 0), colours.at(-1));
};

const ROCK = { light: '#F0A8B0', body: '#A85A96', shade: '#5A3288', rim: '#26144E' };
const mountain = (c) => {
  fillShape(c, all, vertical(c, 0, SEA, ...DUSK));
  glowing(c, 640, SEA, 560, '#FFE9A0');
  // The middle lies 22 above the horizon and the radius is 96, so the sea painted later covers the
  // lower part and the sun appears to be setting.
  fillShape(c, disc(640, SEA - 22, 96), radial(c, 640, SEA - 40, 110, '#FFFFFF', '#FFFBD8', '#FFE07A'));
  // Stars and the glitter on the water draw from the same sequence: another number of stars also
  // moves the glitter.
  const rnd = dice(9);
  for (let i = 0; i < 40; i++) glint(c, between(rnd, 0, W), between(rnd, 0, 150), 1.5, 1.5, 0, between(rnd, 0.3, 0.9));
  for (const [x, y, size] of [
    [560, 150, 0.8],
    [810, 96, 1.1],
    [470, 330, 0.7],
    [860, 300, 0.8],
  ])
    puff(c, x, y, size, ['#FFD0C0', '#F090A8', '#B860A8']);
  // The far rocks reach 8 below the horizon and must come before the sea, which hides their feet.
  for (const [x, top, half, lean, seed] of [
    [470, 330, 34, 4, 1],
    [396, 240, 46, -6, 2],
    [820, 350, 30, -4, 3],
    [890, 270, 44, 8, 4],
    [960, 330, 40, 0, 5],
  ])
    crag(c, { x, top, half, lean, foot: SEA + 8, tone: ROCK, haze: 0.62, seed });
  fillShape(c, slab(0, SEA, W, H - SEA, 0), vertical(c, SEA, H, '#FFC88A', '#E8789A', '#8A3EA0', '#3A2286'));
  for (let i = 0; i < 90; i++) {
    const t = rnd();
    // Squaring `t` crowds the glitter near the horizon. For t = 0.5 a glint lies at y 508.5, at
    // most 235 from the middle; nearer ones are larger, fainter and more widely strewn.
    const [y, x] = [SEA + 4 + t * t * 210, 640 + between(rnd, -1, 1) * (70 + t * 330)];
    fillShape(c, disc(x, y, 7 + t * 30, 1.2 + t * 2.4), fade('#FFF6D0', 0.75 - t * 0.45));
  }
  // These stand 130 below the horizon and follow the sea, which makes them near. The last in the
  // list overlaps its neighbours.
  for (const [x, top, half, lean, seed] of [
    [300, 190, 66, -8, 11],
    [30, 170, 88, 12, 12],
    [170, 146, 92, 6, 13],
    [1010, 250, 60, 8, 14],
    [1250, 150, 92, -10, 15],
    [1124, 196, 84, -6, 16],
  ])
    crag(c, { x, top, half, lean, foot: SEA + 130, tone: ROCK, seed });
  placed(c, 206, 316, 0, 1, () => {
    const cave = pen('M-44 8C-50 -30 -26 -50 0 -50C26 -50 50 -30 44 8Z');
    fillShape(c, cave, vertical(c, -50, 8, '#26144E', '#4A3A9A'));
    contour(c, pen('M-44 8C-50 -30 -26 -50 0 -50C26 -50 50 -30 44 8'), '#F0A8B0', 5);
  });
  // Starts at 300, inside the cave mouth that spans 266 to 324, so it has to follow the cave to
  // pour out of it.
  waterfall(c, 204, 300, 596, 32);
  // Places are set by hand to match the near rocks, mostly a few units below a summit. Move a rock
  // and its tree must move along.
  for (const [x, y, size, side] of [
    [96, 190, 0.8, 1],
    [318, 196, 0.7, -1],
    [22, 178, 0.9, 1],
    [1160, 200, 0.9, -1],
    [1242, 156, 0.8, 1],
    [1004, 256, 0.6, 1],
  ])
    peachTree(c, x, y, size, side);
  c.save();
  c.translate(182, 78);
  // One and the same function of phase is both measured by `roomOf` and drawn, so the room always
  // belongs to this figure.
  const parts = (phase) => monkeyKing(phase);
  drawFigure(c, parts, roomOf(parts), { scale: 1.24, phase: 0.1, glow: '#FFE9A0' });
  c.restore();
  // Back to front: each row is lower, larger and darker. As every row also fills 200 below itself,
  // another order would bury the nearer waves.
  surf(c, 590, 0.9, ['#FFB0A0', '#D8609A', '#8A3EA0'], 30);
  surf(c, 636, 1.15, ['#E87AA8', '#8A44AC', '#4A2A92'], 0);
  surf(c, 688, 1.4, ['#9A5AC8', '#4A2E9C', '#241468'], 60);
  vignette(c, '#1C0A4E', 640, 350, 900);
};

// ── The tide ─────────────────────────────────────────────────────────────────

export const ARMS = 6;
/** A whirl of water, the same after every sixth of a turn. */
export const tide = (ctx) => {
  // The last two digits are the opacity; it reaches 00 at 212, so the whirl has no hard edge.
  fillShape(
    ctx,
    disc(0, 0, 212),
    radial(ctx, 0, 0, 212, '#0C2A7ACC', '#1456B8CC', '#2A9CE8B8', '#6AD8FF60', '#6AD8FF00'),
  );
  ctx.lineCap = 'round';
  for (let i = 0; i < ARMS; i++)
    for (const [late, width, colour, reach] of [
      [0, 30, '#3CB4F82E', 190],
      [0.08, 15, '#8CE4FF55', 196],
      [0.16, 6, '#FFFFFFA0', 190],
      [0.56, 9, '#7AD8FF40', 172],
      [0.64, 3.4, '#E8FCFF90', 166],
    ])
      contour(
        ctx,
        (c) => {
          for (let t = 0.16; t <= 1; t += 0.04) {
            // An arm ends at its own angle and winds back towards the middle, where it is about
            // 2.2 radians, or 125 degrees, further round.
            const a = (i / ARMS) * TAU + late + (1 - t) * 2.6;
            // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is
            // needed.
            c.lineTo(Math.cos(a) * reach * t, Math.sin(a) * reach * t);
          }
        },
        colour,
        width,
      );
};
/** Foam that a ball throws up where it swims. */
export const foam = (ctx) => {
  for (const [r, width, alpha] of [
    [54, 5, 0.34],
    [47, 7, 0.7],
  ])
    contour(ctx, disc(0, 0, r, r * 0.94), fade('#E8FCFF', alpha), width);
  // 0.53 is close to a twelfth of a turn, so the flecks go almost evenly round; their radii repeat
  // 4, 6, 8.
  for (let i = 0; i < 12; i++)
    fillShape(ctx, disc(50 * Math.cos(i * 0.53), 47 * Math.sin(i * 0.53), 4 + (i % 3) * 2), '#FFFFFFB8');
};

// ── The egg ──────────────────────────────────────────────────────────────────

const EGG = pen('M0 -158C38 -158 66 -106 66 -62C66 -22 38 0 0 0C-38 0 -66 -22 -66 -62C-66 -106 -38 -158 0 -158Z');
/** It stands on 0, 0. */
export const egg = (ctx) => {
  solid(ctx, EGG, gold, {
    x: 0,
    y: -76,
    r: 82,
    rim: 4,
    edge: 1.8,
    fill: radial(ctx, -22, -104, 128, '#FFFFF0', '#FFE98A', '#FFC52E', '#E88A00'),
  });
  within(ctx, EGG, () => {
    // Scales at its foot, as if it had grown out of a dragon's coat.
    for (let row = 0; row < 3; row++)
      for (let i = -4; i < 5; i++) {
        // Rows at -8, -21 and -34, the middle one shifted by half of the 25 between scales. Each
        // higher row lies over the one below.
        const [x, y] = [i * 25 + (row % 2) * 12.5, -8 - row * 13];
        fillShape(ctx, disc(x, y, 14, 13), row % 2 ? '#F29A1C' : '#E07E08');
        contour(ctx, (c) => c.arc(x, y, 13, Math.PI, TAU), '#FFE07A', 2.4);
      }
    // `sheen` appends two digits of opacity to the colour, so it has to be a six-digit hex value.
    sheen(ctx, 30, -22, 40, 26, '#FF8A3C', 0.5);
  });
  glint(ctx, -28, -122, 19, 7.6, -1, 0.95);
  glint(ctx, -45, -92, 5, 4, -1.2, 0.9);
};
/** Faces of the egg: asleep, awake, startled. */
export const face = (ctx, frame) => {
  // The face has its own origin between the eyes, not at the egg's foot; whoever draws both must
  // move it up onto the shell.
  ctx.lineCap = 'round';
  for (const side of [-1, 1]) {
    fillShape(ctx, disc(side * 38, 15, 10, 6), '#FF7A3C80');
    // Moved but not mirrored, so the light in both eyes sits at the upper left.
    placed(ctx, side * 23, 0, 0, 1, () => {
      // Closed eyes are a single curve. The return leaves only this small drawing, and `placed`
      // still restores the context.
      if (!frame) {
        contour(ctx, pen('M-10 -1Q0 9 10 -1'), '#7A3B00', 4.6);
        return;
      }
      const wide = frame === 2 ? 13 : 11;
      fillShape(ctx, disc(0, 0, wide, wide * 1.2), '#5A2600');
      fillShape(ctx, disc(0, 1, wide - 2.4, wide * 1.2 - 2.4), '#FFFFFF');
      // Startled eyes are wider with a smaller pupil, 4 in 13 against 7 in 11, and that contrast
      // makes the fright.
      fillShape(ctx, disc(0, 2, frame === 2 ? 4 : 7, frame === 2 ? 5 : 9), '#3A1600');
      fillShape(ctx, disc(-2.4, -2, 2.6), '#FFFFFF');
    });
  }
  if (frame === 2) fillShape(ctx, disc(0, 20, 7, 9), '#7A2410');
  else if (frame) fillShape(ctx, pen('M-9 14Q0 18 9 14Q7 26 0 26Q-7 26 -9 14Z'), '#A02A18');
  else contour(ctx, pen('M-5 17Q0 20 5 17'), '#7A3B00', 3.6);
};
export const stone = (ctx) => {
  const grey = { light: '#C8D4F4', body: '#7F8CC4', shade: '#4A5296', rim: '#20244E' };
  solid(ctx, pen('M-104 2C-116 -18 -98 -44 -72 -48C-50 -62 50 -62 74 -48C100 -42 114 -18 104 2Z'), grey, {
    y: -26,
    r: 84,
    rim: 4,
    edge: 1.6,
  });
  // The paler upper face lies over the top of the block; spreading `grey` keeps its light, shade
  // and rim the same.
  solid(ctx, disc(0, -48, 66, 13), { ...grey, body: '#A8B4E4' }, { y: -48, r: 60, rim: 2, edge: 0.7 });
  for (const way of ['M-72 -30L-56 -22L-60 -8', 'M62 -34L74 -22L68 -12', 'M-12 -26L2 -18L-4 -6'])
    contour(ctx, pen(way), grey.rim, 2.6);
  for (const [x, y, size] of [
    [-78, -44, 0.5],
    [82, -36, 0.42],
  ])
    placed(ctx, x, y, x / 300, size, () =>
      solid(
        ctx,
        pen(
          'M-46 8C-54 -8 -32 -20 -16 -12C-4 -24 20 -20 24 -10C44 -14 54 4 44 12C34 8 30 20 20 12C10 26 -2 24 -8 12C-20 24 -34 18 -46 8Z',
        ),
        leaf,
        { r: 34, rim: 5, edge: 1.6 },
      ),
    );
};
/** Its handle ends at 0, 0; the head looks to the left. */
export const hammer = (ctx) => {
  // The handle runs up to -92, behind the head drawn next, so its end is hidden. Turning the
  // context about 0, 0 swings the hammer from its grip.
  tube(ctx, pen('M0 0L0 -92'), 12, wood, 2.8);
  for (const y of [-8, -18]) contour(ctx, pen(`M-6 ${y}L6 ${y - 3}`), gold.body, 3);
  solid(ctx, slab(-42, -122, 84, 48, 13), red, { y: -98, r: 48, rim: 3.6, edge: 1.4 });
  for (const x of [-47, 31]) solid(ctx, slab(x, -127, 16, 58, 7), gold, { x: x + 8, y: -98, r: 28, rim: 3 });
  solid(ctx, star(0, -98, 14, 6.4), gold, { y: -98, r: 14, rim: 2.2 });
};
export const shard = (ctx) => {
  // Lies around 0, 0, so it can spin about its own middle.
  const shape = pen('M-17 12L-10 -9L3 -17L9 -4L18 2L8 15L-2 9Z');
  solid(ctx, shape, gold, { r: 17, rim: 2.6 });
};
/** Cracks that run from where the blow fell. */
export const cracks = (ctx) => {
  // In the egg's own coordinates. The two branches start at -8, -116 and 12, -98, which are
  // corners of the main crack; keep them equal when reshaping it.
  for (const way of [
    'M-4 -152L6 -132L-8 -116L12 -98L2 -80L16 -62',
    'M-8 -116L-30 -104L-24 -86L-42 -72',
    'M12 -98L32 -92L30 -72L46 -58',
  ]) {
    contour(ctx, pen(way), '#7A3B00', 7);
    contour(ctx, pen(way), '#FFFDE0', 3.2);
  }
};

/**
 * Only the still background has a fixed size. The tide, foam, egg and hammer pieces are exported
 * as plain painters that draw relative to 0, 0.
 */
export const pictures = { boss2_ground: { size: [W, H], opaque: true, draw: mountain } };
