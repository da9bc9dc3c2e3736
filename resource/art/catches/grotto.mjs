// The alchemist's grotto under the sea, with his pagoda and whatever he needs at hand.
import { mix } from '../base/colour.mjs';
import { between, dice } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { curve } from '../base/points.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { trigrams } from '../games/trigrams.mjs';
import { pagoda } from '../looks/buildings.mjs';
import { cloud, line } from '../looks/motifs.mjs';
import { all, glowing, H, vignette, W } from '../minigames/stagecraft.mjs';
import { BRONZE, JADE } from './furnace.mjs';

const { gold, violet, teal } = tones;

const shapeOf = (points) => (c) => {
  // Index 0 is falsy, so the first point opens the path with moveTo and the rest follow with
  // lineTo.
  for (const [i, [x, y]] of curve(points, true).entries()) c[i ? 'lineTo' : 'moveTo'](x, y);
};
/** A wall of rounded rock with lit edges; the farther, the paler. */
const rock = (c, points, body, seed = 1) => {
  const shape = shapeOf(points);
  // Opacity digits are added to body, lit and dark further down, so body must be a six-digit hex
  // and mix has to return one too.
  const [lit, dark] = [mix(body, '#8CFFE0', 0.42), mix(body, '#021A2C', 0.5)];
  // The lumps depend on the seed and on the order of the draws: x, y, radius, then tilt. An extra
  // draw in the loop would shift all the lumps after it.
  const rnd = dice(seed);
  const [xs, ys] = [0, 1].map((axis) => points.map((point) => point[axis]));
  // Turns a part from 0 to 1 into a place within the outline's span: for the floor, whose x runs
  // from -60 to 1340, 0.25 gives 290.
  const inside = (list, part) => Math.min(...list) + part * (Math.max(...list) - Math.min(...list));
  fillShape(c, shape, body);
  within(c, shape, () => {
    // The number of lumps is the same for a small rock and a large one. They are spread over the
    // bounding box, and the clip removes what falls outside the outline.
    for (let i = 0; i < 46; i++) {
      const [x, y, r] = [inside(xs, rnd()), inside(ys, rnd()), between(rnd, 36, 92)];
      placed(c, x, y, between(rnd, -0.4, 0.4), [1, 0.72], () =>
        fillShape(c, disc(0, 0, r), radial(c, -r * 0.4, -r * 0.6, r * 1.5, `${lit}4C`, `${body}30`, `${dark}58`)),
      );
    }
    // Stroked inside the clip, so only the inner half shows: 2.5 of bright edge, and then 9 of
    // soft light within it.
    contour(c, shape, lit, 5);
    contour(c, shape, `${lit}50`, 18);
  });
};
/** Stone that has dripped for ages, in rings. */
const icicle = (c, x, long, half, body) => {
  const widths = [1, 0.74, 0.62, 0.44, 0.36, 0.2, 0.14];
  // The seven rings are spaced by long / 6.4, so the last one lies at about 0.94 of the length and
  // leaves room for the tip. At 210 long it stands near 197.
  const sides = widths.map((part, i) => [half * part, (long * i) / 6.4]);
  // Down the left side, round the tip, then up the right. Odd rings are drawn in by 2. The right
  // side counts from the tip, and its odd rings match the left ones only because the number of
  // widths is odd. toReversed makes a copy, so sides keeps its order for the rings below.
  const shape = shapeOf([
    [x - half * 1.7, -30],
    ...sides.map(([w, y], i) => [x - w + (i % 2) * 2, y]),
    [x, long],
    ...sides.toReversed().map(([w, y], i) => [x + w - (i % 2) * 2, y]),
    [x + half * 1.7, -30],
  ]);
  const across = c.createLinearGradient(x - half, 0, x + half, 0);
  // Three colours at 0, 1 and 2, halved to the stops 0, 0.5 and 1: light on the left, dark on the
  // right.
  for (const [at, colour] of [mix(body, '#8CFFE0', 0.34), body, mix(body, '#021A2C', 0.44)].entries())
    across.addColorStop(at / 2, colour);
  fillShape(c, shape, across);
  contour(c, shape, mix(body, '#021A2C', 0.55), 2.4);
  // Leaves out the root, which merges into the ceiling, and the last ring, which is too narrow for
  // a highlight.
  for (const [i, [w, y]] of sides.slice(1, 6).entries())
    contour(
      c,
      pen(`M${x - w * 0.86} ${y - 2}Q${x} ${y + 7} ${x + w * 0.5} ${y - 1}`),
      i % 2 ? 'rgba(170,255,230,.26)' : 'rgba(170,255,230,.42)',
      2.4,
    );
};
const crystals = (c, x, y, size, tone) =>
  placed(c, x, y, 0, size, () => {
    // The glow lies behind the stones. The two leaning ones follow and the two tall ones come
    // last, so they stand in front.
    glowing(c, 0, -20, 84, tone.body);
    for (const [dx, turn, high, half] of [
      [-22, -0.5, 46, 9],
      [22, 0.5, 42, 9],
      [-10, -0.18, 70, 12],
      [12, 0.2, 58, 11],
    ])
      placed(c, dx, 0, turn, 1, () => {
        solid(c, pen(`M${-half} 4L${-half} ${-high * 0.72}L0 ${-high}L${half} ${-high * 0.72}L${half} 4Z`), tone, {
          y: -high / 2,
          r: high * 0.6,
          rim: 2.4,
        });
        // A pale facet on the left half of each stone. It stays 2 inside the left edge and ends at
        // x = -1, so the rim remains dark.
        fillShape(
          c,
          pen(`M${-half + 2} 2L${-half + 2} ${-high * 0.7}L-1 ${-high * 0.92}L-1 2Z`),
          'rgba(255,255,255,.4)',
        );
      });
  });
/** A bronze lamp on a slender foot, with a cool flame. */
const lamp = (c, x, y, size) =>
  placed(c, x, y, 0, size, () => {
    glowing(c, 0, -196, 150, '#5CFFC8');
    tube(c, line([0, 0], [0, -150]), 9, BRONZE, 2.8);
    solid(c, pen('M-34 8Q-30 -8 0 -12Q30 -8 34 8Z'), BRONZE, { r: 30, rim: 3 });
    solid(c, disc(0, -84, 13, 10), JADE, { y: -84, r: 12, rim: 2.4 });
    // The flame is drawn before the bowl, whose rim then hides its lower edge, so that it seems to
    // burn inside.
    const fire = pen('M0 -246C18 -218 24 -204 18 -186C12 -174 -12 -174 -18 -186C-24 -206 -6 -214 0 -246Z');
    solid(c, fire, { light: '#FFFFFF', body: '#7FFFD0', shade: '#1FC894', rim: '#0A6E5A' }, { y: -200, r: 30, rim: 2 });
    solid(c, pen('M-40 -178Q0 -166 40 -178Q34 -146 0 -144Q-34 -146 -40 -178Z'), BRONZE, { y: -162, r: 36, rim: 3 });
  });
const gourd = (c, x, y, size, tone) =>
  placed(c, x, y, 0, size, () => {
    solid(c, disc(0, -20, 24, 21), tone, { y: -20, r: 24, rim: 2.8 });
    solid(c, disc(0, -50, 15, 14), tone, { y: -50, r: 15, rim: 2.8 });
    // Wipes out the two rims where the halves of the gourd overlap, so that they join into one
    // body; the cord then covers what is left of the seam.
    fillShape(c, disc(0, -37, 10, 6), tone.body);
    tube(c, pen('M-13 -38Q0 -32 13 -38'), 4.6, tones.red, 1.6);
    solid(c, slab(-5, -73, 10, 12, 3), gold, { y: -67, r: 8, rim: 2 });
    glint(c, -10, -27, 6, 3, -0.9);
  });
const jar = (c, x, y, size, tone) =>
  placed(c, x, y, 0, size, () => {
    solid(c, pen('M-22 -44C-34 -30 -30 0 -18 0L18 0C30 0 34 -30 22 -44Z'), tone, { y: -22, r: 30, rim: 2.8 });
    solid(c, slab(-20, -54, 40, 12, 4), BRONZE, { y: -48, r: 18, rim: 2.4 });
    fillShape(c, disc(0, -22, 10), '#FFF3D0');
    glint(c, -16, -30, 3, 8, 0.1, 0.7);
  });
const scroll = (c, x, y, turn) =>
  placed(c, x, y, turn, 1, () => {
    solid(c, slab(-30, -8, 60, 16, 7), tones.paper, { r: 30, rim: 2.4 });
    // The end caps start at 29 from the middle and the paper ends at 30, so they overlap by 1 and
    // no gap opens.
    for (const side of [-1, 1]) solid(c, slab(side * 34 - 5, -6, 10, 12, 3), tones.red, { x: side * 34, r: 7, rim: 2 });
  });
const shelf = (c, x, y, wide) => {
  // y is the top of the board. Things that stand on the shelf are given the same y, because their
  // own base is at 0.
  solid(c, slab(x, y, wide, 14, 4), tones.wood, { x: x + wide / 2, y, r: wide / 2, rim: 3 });
  for (const at of [x + 18, x + wide - 18]) tube(c, pen(`M${at} ${y + 14}L${at} ${y + 34}`), 7, tones.wood, 2.2);
};

const grotto = (c) => {
  // From here on the order of the calls is the depth of the scene, from the far water to the lamps
  // and crystals in front. Moving a call changes what hides what.
  fillShape(c, all, radial(c, 935, 300, 900, '#BFFFE8', '#3FD0B8', '#0E7E8C', '#06405E', '#04263E'));
  // The sea behind the pagoda.
  for (let i = 0; i < 7; i++)
    fillShape(
      c,
      pen(`M${850 + i * 36} -20L${874 + i * 36} -20L${700 + i * 92} 720L${640 + i * 92} 720Z`),
      vertical(c, 0, 700, 'rgba(255,255,255,.26)', 'rgba(255,255,255,0)'),
    );
  // The last stop is the same tint at no opacity, so the light fades into the water without a
  // visible edge.
  fillShape(c, disc(935, 250, 190), radial(c, 935, 250, 190, '#FFFFFF', '#F4FFE8', '#D8FFF0B0', '#D8FFF000'));
  rock(
    c,
    [
      [560, 740],
      [600, 600],
      [690, 560],
      [770, 590],
      [860, 640],
      [1010, 640],
      [1110, 580],
      [1200, 560],
      [1320, 600],
      [1320, 740],
    ],
    '#1A8E94',
    4,
  );
  // Ten storeys from wide to narrow: the first pair is 122 and 62, the last 48.2 and 47.6. The
  // foot is at 652, in front of the reef.
  placed(c, 935, 652, 0, 0.64, () =>
    pagoda(
      c,
      Array.from({ length: 10 }, (_, i) => [122 - i * 8.2, 62 - i * 1.6]),
      teal,
      { light: '#FFFFF0', body: '#FFE9B0', shade: '#E0A85A', rim: '#5A3410' },
    ),
  );
  // The first three clouds lie at 640 to 676 and hide the pagoda's foot, so they must come after
  // it. The two small ones drift higher up.
  for (const [x, y, size] of [
    [826, 640, 2.3],
    [1062, 650, 2.6],
    [930, 676, 2.5],
    [1150, 300, 1.3],
    [776, 214, 1.1],
  ])
    placed(c, x, y, 0, 1, () =>
      cloud(c, { light: '#FFFFFF', body: '#DFFFF4', shade: '#8FDCCB', rim: '#3C9E96' }, size),
    );
  // The cave around the opening.
  rock(
    c,
    [
      [-60, -60],
      [760, -60],
      [700, 60],
      [640, 110],
      [604, 230],
      [580, 380],
      [600, 520],
      [560, 640],
      [600, 780],
      [-60, 780],
    ],
    '#0C5A68',
    2,
  );
  rock(
    c,
    [
      [1340, -60],
      [1120, -60],
      [1160, 40],
      [1220, 120],
      [1236, 260],
      [1250, 420],
      [1226, 560],
      [1250, 780],
      [1340, 780],
    ],
    '#0B5060',
    3,
  );
  // The roof comes after both walls and covers their upper corners. It has a seed of its own, so
  // its lumps do not repeat those of the walls, and it runs on to -80 so that its upper edge stays
  // out of sight.
  rock(
    c,
    [
      [480, -80],
      [520, 16],
      [640, 40],
      [760, 26],
      [860, 12],
      [960, 2],
      [1060, 20],
      [1180, 50],
      [1320, 60],
      [1340, -80],
    ],
    '#0B5060',
    6,
  );
  // Each root starts at -30, above the picture, so it grows out of the roof. None hangs between
  // 798 and 1068, which leaves the view of the pagoda at 935 open.
  for (const [x, long, half] of [
    [690, 150, 30],
    [744, 90, 24],
    [798, 124, 22],
    [1068, 92, 22],
    [1120, 152, 30],
    [1176, 210, 36],
    [560, 110, 34],
    [470, 66, 30],
    [60, 96, 40],
    [170, 60, 30],
  ])
    icicle(c, x, long, half, '#0A4E5E');
  // Signs glow on the wall where the furnace stands.
  placed(c, 330, 420, 0, 1, () => {
    // The centre, x = 330, is shared with the dais below, so the signs form a halo above the place
    // for the furnace. Move them together.
    fillShape(
      c,
      disc(0, 0, 330),
      radial(c, 0, 0, 330, 'rgba(90,255,205,.34)', 'rgba(60,230,190,.14)', 'rgba(60,230,190,0)'),
    );
    for (const r of [262, 250]) contour(c, disc(0, 0, r), 'rgba(150,255,220,.2)', 3);
    trigrams(c, 284, 38, 'rgba(150,255,220,.3)');
  });
  // What he needs stands at hand.
  shelf(c, 20, 316, 150);
  gourd(c, 54, 316, 0.94, violet);
  jar(c, 104, 316, 0.9, JADE);
  gourd(c, 144, 316, 0.66, tones.orange);
  shelf(c, 478, 212, 116);
  jar(c, 510, 212, 0.8, tones.sky);
  scroll(c, 556, 202, -0.06);
  // Lies 15 above the first scroll, about its thickness, and leans the other way, so the two look
  // stacked.
  scroll(c, 556, 187, 0.08);
  // The floor, and a round dais for the furnace.
  rock(
    c,
    [
      [-60, 780],
      [-60, 596],
      [120, 566],
      [420, 580],
      [640, 640],
      [860, 690],
      [1100, 676],
      [1340, 620],
      [1340, 780],
    ],
    '#0A4856',
    5,
  );
  // The lower step is 14 further down and 24 wider than the upper one, so it shows as an edge
  // around it. It must be drawn first.
  solid(
    c,
    disc(330, 646, 312, 66),
    { light: '#7FD8CC', body: '#2F8E90', shade: '#145A68', rim: '#06303E' },
    { x: 330, y: 646, r: 260, rim: 4, edge: 1.6 },
  );
  solid(
    c,
    disc(330, 632, 288, 54),
    { light: '#A8F0E0', body: '#3FAAA4', shade: '#1C7078', rim: '#06303E' },
    { x: 330, y: 632, r: 240, rim: 3, edge: 1.4 },
  );
  // 0.19 is close to the flatness of the upper step, 54 / 288, so the circles and signs look laid
  // on the stone. The outer ring at 250 stays inside its 288.
  placed(c, 330, 632, 0, [1, 0.19], () => {
    for (const r of [250, 170]) contour(c, disc(0, 0, r), 'rgba(255,232,160,.7)', 6);
    trigrams(c, 210, 56, 'rgba(255,232,160,.8)', 0.5);
  });
  lamp(c, 44, 640, 0.96);
  lamp(c, 640, 664, 0.9);
  // The crystals come after the floor and the dais, so they stand nearest to the viewer.
  crystals(c, 118, 700, 1.1, JADE);
  crystals(c, 700, 716, 0.9, teal);
  crystals(c, 1216, 690, 1.3, JADE);
  crystals(c, 1150, 716, 0.7, violet);
  const rnd = dice(8);
  for (let i = 0; i < 34; i++) {
    // A speck has a core of 1.6 to 4.4, but its glow is drawn at three times that, so it reaches
    // from 4.8 to 13.2.
    const [x, y, r] = [between(rnd, 0, W), between(rnd, 40, 680), between(rnd, 1.6, 4.4)];
    fillShape(
      c,
      disc(x, y, r * 3),
      radial(c, x, y, r * 3, 'rgba(220,255,240,.8)', 'rgba(140,255,215,.3)', 'rgba(140,255,215,0)'),
    );
  }
  // Comes last, so that the dark corners lie over the specks and crystals as well.
  vignette(c, '#021A2C', 640, 360, 900);
};

/**
 * The opaque mark depends on the first fill of grotto covering the whole picture; keep that fill
 * if the background changes.
 */
export const pictures = { ljl_ground: { size: [W, H], opaque: true, draw: grotto } };
