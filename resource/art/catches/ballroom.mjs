// A ballroom that sank with all its velvet and gold, and its round card table.
import { shades } from '../base/colour.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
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
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { gem, line } from '../looks/motifs.mjs';
import { all, glowing, H, vignette, W } from '../minigames/stagecraft.mjs';
import { suit } from './cards.mjs';

const { gold, red, wood } = tones;
const wine = shades('#8E1438');

/** A tall window with the sea behind it. */
const windowAt = (c, x, guests) => {
  // A larger inset gives a smaller window: the half width is 74 less the inset and the arch sinks
  // by it, while the sill stays at 430. So -8 is the dark surround, -4 the middle of the gold
  // frame and 2 the pane.
  const opening = (inset) =>
    pen(
      `M${x - 74 + inset} 430L${x - 74 + inset} 150Q${x - 74 + inset} ${60 + inset} ${x} ${44 + inset}Q${x + 74 - inset} ${60 + inset} ${x + 74 - inset} 150L${x + 74 - inset} 430Z`,
    );
  fillShape(c, opening(-8), wine.rim);
  tube(c, opening(-4), 9, gold, 2.6);
  within(c, opening(2), () => {
    fillShape(c, all, vertical(c, 40, 430, '#7FF0F0', '#1FA6C8', '#0E4E9A'));
    // Each pair is a beam's offset from the window's middle at the top and at the bottom. A beam
    // widens from 24 to 56 and has faded out by 430.
    for (const [from, to] of [
      [-50, -120],
      [-10, -30],
      [40, 60],
    ])
      fillShape(
        c,
        pen(`M${x + from - 10} 20L${x + from + 14} 20L${x + to + 34} 440L${x + to - 22} 440Z`),
        vertical(c, 20, 430, 'rgba(255,255,255,.42)', 'rgba(255,255,255,0)'),
      );
    // Weeds rooted at 440, below the sill, so the clip hides their cut ends. The remainders of 4
    // and 3 vary bend, height and thickness: tips end at 360, 326 or 292.
    for (let i = 0; i < 9; i++)
      contour(
        c,
        pen(
          `M${x - 80 + i * 19} 440Q${x - 96 + i * 21} ${390 - (i % 4) * 16} ${x - 78 + i * 19} ${360 - (i % 3) * 34}`,
        ),
        i % 2 ? '#0B4288' : '#0E5496',
        9 - (i % 3) * 2,
      );
    // A fish looks to the right. A negative size turns it half round, and as its outline is the
    // same above and below, it simply swims to the left.
    for (const [dx, y, size] of guests)
      placed(c, x + dx, y, 0, size, () =>
        fillShape(c, pen('M30 0C18 -15 -8 -15 -20 -3L-36 -14Q-30 0 -36 14L-20 3C-8 15 18 15 30 0Z'), '#0C4A96'),
      );
  });
  for (const y of [170, 300]) tube(c, line([x - 72, y], [x + 72, y]), 4, gold, 1.6);
  tube(c, line([x, 46], [x, 430]), 4, gold, 1.6);
};
/** Velvet that is gathered by a golden cord. */
const drape = (c, x, side) =>
  placed(c, x, 0, 0, [side, 1], () => {
    // Drawn for the left side; -1 mirrors it. Hung 96 from the window's middle, the cloth reaches
    // that middle at the top, so a pair meets there, and the cord draws each back to 74, the
    // window's edge.
    const cloth = pen('M-14 30L96 30C92 150 62 230 22 282C44 330 52 380 54 452L-14 452Z');
    solid(c, cloth, red, { x: 40, y: 220, r: 190, rim: 3.4 });
    within(c, cloth, () => {
      for (const [from, to] of [
        [20, 8],
        [44, 14],
        [70, 20],
      ])
        contour(c, pen(`M${from} 30Q${from} 200 ${to} 284Q${to + 14} 350 ${to + 8} 452`), 'rgba(90,0,40,.5)', 8);
      // The light folds run a little to the left of the dark ones, 12 at the top and 3 to 6 at the
      // cord, so each pair reads as one raised pleat.
      for (const [from, to] of [
        [8, 2],
        [33, 11],
        [58, 17],
      ])
        contour(c, pen(`M${from} 30Q${from} 200 ${to} 284Q${to + 12} 350 ${to + 6} 452`), 'rgba(255,160,150,.5)', 5);
    });
    tube(c, pen('M-14 274Q8 292 32 272'), 9, gold, 2.4);
    solid(c, pen('M24 278L38 276L44 318L22 320Z'), gold, { x: 32, y: 296, r: 22, rim: 2.4 });
  });
/** A jellyfish of glass and candles. */
const chandelier = (c, x, y, size) =>
  placed(c, x, y, 0, size, () => {
    glowing(c, 0, 20, 190, '#FFC25A');
    tube(c, line([0, -140], [0, -30]), 5, gold, 2);
    // The outer arms turn most, and outwards: 0.2 moves the tip of the left one some 15 further
    // left. They are drawn before the bell, which covers their upper ends.
    for (const [dx, turn] of [
      [-46, 0.2],
      [-16, 0.06],
      [16, -0.06],
      [46, -0.2],
    ])
      placed(c, dx, 12, turn, 1, () =>
        tube(
          c,
          pen('M0 0C-12 16 12 30 0 48C-8 60 4 70 0 78'),
          5,
          { light: '#FFFFFF', body: '#FFD0DC', shade: '#F08AA8', rim: '#8A2450' },
          1.6,
        ),
      );
    const bell = pen(
      'M-70 12C-74 -34 -36 -50 0 -50C36 -50 74 -34 70 12Q58 24 46 12Q34 24 23 12Q12 24 0 12Q-12 24 -23 12Q-34 24 -46 12Q-58 24 -70 12Z',
    );
    solid(c, bell, { light: '#FFFFFF', body: '#FFC2D0', shade: '#F07E9E', rim: '#8A2450' }, { y: -16, r: 66, rim: 3 });
    for (const dx of [-50, -18, 18, 50]) {
      glowing(c, dx, 2, 30, '#FFE27A');
      fillShape(c, disc(dx, 2, 6, 9), '#FFFBD8');
    }
    glint(c, -30, -30, 18, 7, -0.5, 0.8);
  });
const column = (c, x) => {
  solid(
    c,
    slab(x - 23, 40, 46, 420, 4),
    { light: '#FFD9A8', body: '#D8803C', shade: '#8A3A20', rim: '#4A1216' },
    { x, y: 240, r: 120, rim: 3.4 },
  );
  for (const dx of [-10, 2, 13]) contour(c, line([x + dx, 80], [x + dx, 430]), 'rgba(90,20,20,.4)', 4);
  // Capital and foot come after the shaft, whose plain ends they hide.
  solid(c, pen(`M${x - 40} 24L${x + 40} 24L${x + 28} 66L${x - 28} 66Z`), gold, { x, y: 44, r: 36, rim: 3 });
  solid(c, slab(x - 36, 430, 72, 34, 6), gold, { x, y: 446, r: 34, rim: 3 });
  gem(c, x, 45, 9, red);
};

const ballroom = (c) => {
  fillShape(c, all, vertical(c, 0, 460, '#4A0A34', '#8A1440', '#A8203E'));
  // Silk on the walls.
  within(c, slab(0, 0, W, 460, 0), () => {
    // Odd rows are shifted by half a step of 60, so the lozenges stand in a staggered pattern.
    for (let row = 0; row < 9; row++)
      for (let x = 0; x < W + 60; x += 60)
        placed(c, x + (row % 2) * 30, row * 54, 0, 0.24, () =>
          fillShape(
            c,
            pen('M0 -49C9 -31 22 -13 39 0C22 13 9 31 0 49C-9 31 -22 13 -39 0C-22 -13 -9 -31 0 -49Z'),
            'rgba(255,150,120,.16)',
          ),
        );
  });
  // The first entry is the window's middle, the rest are its fish as [sideways, height, size].
  // Each window is finished before its drapes, which must lie over the frame.
  for (const [x, ...guests] of [
    [140, [-6, 240, 0.9]],
    [430, [14, 206, 0.7], [-16, 236, 0.5], [20, 258, 0.5]],
    [775, [0, 250, -1.2]],
    [1120, [-10, 226, 0.8], [22, 262, 0.55]],
  ]) {
    windowAt(c, x, guests);
    drape(c, x - 96, 1);
    drape(c, x + 96, -1);
  }
  // The first three stand midway between neighbouring windows, so moving a window means moving the
  // columns beside it.
  for (const x of [285, 602, 948, 1265]) column(c, x);
  fillShape(c, slab(0, 0, W, 44, 0), vertical(c, 0, 44, '#3A0628', '#6E0E34'));
  solid(c, slab(-10, 34, W + 20, 18, 3), gold, { x: 640, y: 42, r: 640, rim: 3 });
  for (let x = 26; x < W; x += 44) pearl(c, x, 43, 5);
  // A floor of squares that shines like still water.
  fillShape(c, slab(0, 452, W, 270, 0), vertical(c, 452, 720, '#3E0A34', '#7A1240', '#5A0C38'));
  within(c, slab(0, 452, W, 270, 0), () => {
    for (let i = -14; i < 15; i++)
      for (let row = 0; row < 5; row++) {
        // Leaves out every other square. For negative `i` the remainder is -1, which also counts
        // as true, so the chequer holds on both sides of the middle.
        if ((i + row) % 2) continue;
        // Turns column and row into a point on the floor. Squaring the row makes the lines spread
        // towards the viewer: row 1 starts at y 463.5 with squares 85 wide, row 2 at 498 with 130.
        const at = (k, r) => [775 + k * (70 + r * r * 15), 452 + r * r * 11.5];
        const corners = [at(i, row), at(i + 1, row), at(i + 1, row + 1), at(i, row + 1)];
        fillShape(c, line(...corners), 'rgba(255,150,110,.15)');
      }
    for (const x of [430, 775, 1120])
      fillShape(
        c,
        pen(`M${x - 60} 452L${x + 60} 452L${x + 96} 640L${x - 96} 640Z`),
        vertical(c, 452, 640, 'rgba(120,240,250,.3)', 'rgba(120,240,250,0)'),
      );
  });
  // Covers the seam at 452 where wall and floor meet, so it has to follow both.
  solid(c, slab(-10, 446, W + 20, 12, 2), gold, { x: 640, y: 452, r: 640, rim: 2.6 });
  // The room lies deep: all but its lights and its table is dimmed.
  fillShape(c, all, vertical(c, 0, H, 'rgba(44,2,50,.5)', 'rgba(44,2,50,.22)', 'rgba(44,2,50,.3)'));
  // Drawn after the veil to stay bright. At this height and size the chain begins at about -3,
  // just beyond the upper edge, so no loose end shows.
  chandelier(c, 602, 126, 0.92);
  chandelier(c, 948, 126, 0.92);
  // The round table.
  const [x, y] = [775, 600];
  // `castShadow` leaves its settings on the context; without this pair everything after it would
  // throw the table's heavy shadow.
  c.save();
  castShadow(c, 'rgba(30,0,20,.8)', 30, 0, 20);
  fillShape(c, disc(x, y + 12, 510, 150), wood.rim);
  c.restore();
  solid(c, disc(x, y + 14, 506, 148), wood, { x, y, r: 420, rim: 4, edge: 2 });
  solid(c, disc(x, y, 502, 140), gold, { x, y, r: 420, rim: 3, edge: 2 });
  const felt = disc(x, y, 478, 126);
  fillShape(c, felt, radial(c, x, y - 30, 470, '#FF5A5A', '#D01E42', '#86103A'));
  hollow(c, felt, 'rgba(60,0,24,.8)', 18, 0, 9);
  // The felt's markings are drawn as true circles and then flattened. 0.262 is close to the felt's
  // own 126 / 478, so the rings run parallel to its edge, and their lines grow thinner at the
  // front and back as well.
  within(c, felt, () =>
    placed(c, x, y, 0, [1, 0.262], () => {
      contour(c, disc(0, 0, 430), 'rgba(255,214,120,.75)', 6);
      contour(c, disc(0, 0, 250), 'rgba(255,214,120,.6)', 5);
      for (let i = 0; i < 8; i++) {
        // 0.39 is about half of an eighth turn, which keeps the suits off the axes; 340 is midway
        // between the rings at 250 and 430. This `x, y` hides the table's own only inside the
        // loop.
        const [x, y] = polar((i / 8) * TAU + 0.39, 340);
        // Set outside `placed`, so its restore does not undo it; the line that returns it to 1 is
        // needed for the light in the middle.
        c.globalAlpha = 0.5;
        placed(c, x, y, 0, 0.9, () => suit(c, ['hearts', 'clubs', 'diamonds', 'spades'][i % 4]));
        c.globalAlpha = 1;
      }
      fillShape(c, disc(0, 0, 248), 'rgba(255,190,120,.14)');
    }),
  );
  for (let i = 0; i < 40; i++) {
    const a = (i / 40) * TAU;
    // 490 and 133 lie midway between the felt (478, 126) and the gold disc (502, 140), so the
    // pearls sit in the middle of the rim.
    pearl(c, x + Math.cos(a) * 490, y + Math.sin(a) * 133, 5.4);
  }
  const rnd = dice(5);
  for (let i = 0; i < 26; i++) {
    const [bx, by, r] = [rnd() * W, 60 + rnd() * 380, 3 + rnd() * 7];
    contour(c, disc(bx, by, r), 'rgba(255,255,255,.4)', 1.6);
    fillShape(c, disc(bx - r * 0.3, by - r * 0.35, r * 0.24), 'rgba(255,255,255,.8)');
  }
  // Comes last, so that it darkens the edges of everything, table and bubbles included.
  vignette(c, '#22031E', 760, 380, 880);
};

export const pictures = { jpsl_ground: { size: [W, H], opaque: true, draw: ballroom } };
