// The rooms' cards in the hall: a window into the pond, what swims there, its name, and the chains of a locked one.
// A card is drawn around its middle; armatures take its parts, pictures show them at rest.
import { lettering } from '../base/lettering.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  sheen,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { waveRows } from '../kit/water.mjs';
import { drawScene } from '../ponds/scenes.mjs';

/**
 * The card spans -170 to 170 across and -270 to 270 down; FOOT is how much of that height the
 * water below the view takes.
 */
const [W, H] = [340, 540];
const FOOT = 150;

/** By room type: its name, its colour, the pond with the part of it that the window shows, and its creatures. */
const ROOMS = {
  1: {
    name: '章鱼海湾',
    tone: tones.leaf,
    pond: 22,
    view: 90,
    life: [
      ['octopusKing', 6, -92, 300],
      ['clownfish', -104, 62, 86],
      ['butterflyfish', 112, 44, -80],
    ],
  },
  2: {
    name: '大圣领域',
    tone: tones.orange,
    pond: 7,
    view: 420,
    life: [
      ['monkeyKing', 0, -84, 310],
      ['goldfish', -112, 66, 80],
      ['clownfish', 110, -196, -70],
    ],
  },
  3: {
    name: '深海龙宫',
    tone: tones.sky,
    pond: 2,
    view: 400,
    life: [
      ['mermaid', -2, -92, 350],
      ['goldenTurtle', 108, 60, -96],
    ],
  },
  4: {
    name: '魔龙禁区',
    tone: tones.violet,
    pond: 24,
    view: 520,
    life: [
      ['iceDragon', 2, -90, 356],
      ['lanternfish', -110, 66, 96],
    ],
  },
  5: {
    name: '炎凤涅槃',
    tone: tones.red,
    pond: 19,
    view: 560,
    life: [
      ['phoenix', -6, -92, 380],
      ['lobster', 104, 66, -92],
    ],
  },
  6: {
    name: '赛博秘境',
    tone: tones.navy,
    pond: 3,
    view: 420,
    life: [
      ['airship', 0, -104, 330],
      ['batRay', -92, 46, 120],
      ['swordfish', 92, 66, -118],
    ],
  },
  7: {
    name: '星河幻境',
    tone: tones.violet,
    pond: 10,
    view: 420,
    life: [
      ['goldenShark', 0, -100, 330],
      ['batRay', 96, 48, -120],
      ['lanternfish', -104, 62, 92],
    ],
  },
  8001: {
    name: '不破产房',
    tone: tones.teal,
    pond: 1,
    view: 900,
    life: [
      ['treasureFish', 0, -92, 280],
      ['puffer', -106, 62, 84],
      ['goldfish', 108, 56, -84],
    ],
  },
};

/**
 * Six units inside the card on each side. It clips both the window and the chains, so the veil of
 * a locked room ends where the view does.
 */
const frame = slab(-W / 2 + 6, -H / 2 + 6, W - 12, H - 12, 32);

/** The window, its foot and its golden frame. */
const roomWindow = (id) => (ctx) => {
  const { tone, pond, view } = ROOMS[id];
  const [left, top] = [-W / 2, -H / 2];
  ctx.save();
  castShadow(ctx, 'rgba(2,12,46,.6)', 12, 0, 6);
  fillShape(ctx, slab(left, top, W, H, 38), tones.gold.rim);
  ctx.restore();
  within(ctx, frame, () => {
    // 430 / 720, about 0.597: the scene reaches from -270 down to 160, 40 past the level where the
    // foot begins, so no gap shows under the curved crest.
    const scale = (H - FOOT + 40) / 720;
    ctx.save();
    // view is the scene's x at the card's left edge. About 569 scene units fit across, so it is
    // held to 710.7; room 8001 with its 900 would otherwise run out of scene after 227 of 340
    // units. The shift comes before the scale, hence the factor.
    ctx.translate(left - Math.min(view, 1280 - W / scale) * scale, top);
    ctx.scale(scale, scale);
    drawScene(ctx, pond);
    ctx.restore();
    sheen(ctx, 0, -90, 190, 190, '#E8FFFF', 0.6);
    hollow(ctx, frame, 'rgba(4,18,80,.75)', 16, 0, 8);
    // Left open because it serves three times: as the top of foot, for the dark line along it and
    // for the golden tube, which must not run round the sides.
    const crest = (c) => {
      c.moveTo(left, H / 2 - FOOT + 18);
      c.quadraticCurveTo(0, H / 2 - FOOT - 18, W / 2, H / 2 - FOOT + 18);
    };
    const foot = (c) => {
      crest(c);
      c.lineTo(W / 2, H / 2);
      c.lineTo(left, H / 2);
      c.closePath();
    };
    fillShape(ctx, foot, vertical(ctx, H / 2 - FOOT, H / 2, tone.body, tone.shade, tone.rim));
    // Starts at y 114, above the crest's highest point at 120, and ends below the card; the clip
    // cuts it to the foot.
    within(ctx, foot, () => waveRows(ctx, left, H / 2 - FOOT - 6, W, FOOT + 10, 26));
    contour(ctx, crest, 'rgba(4,14,60,.4)', 14, 0, -4);
    tube(ctx, crest, 5.6, tones.gold, 2);
    const strip = slab(left + 34, H / 2 - 66, W - 68, 42, 21);
    fillShape(ctx, strip, 'rgba(4,14,56,.62)');
    hollow(ctx, strip, 'rgba(2,8,40,.8)', 5, 0, 2);
  });
  // Outside the clip, which follows this same line and would cut away the outer half of the tube.
  tube(ctx, frame, 10, tones.gold, 2.6);
  placed(ctx, 0, top + 8, 0, 1, () => scallop(ctx, 38, 5));
  pearl(ctx, 0, top + 11, 10);
};

/** What swims in the room; the great one leans out of the frame. */
const roomLife = (id) => (ctx) => {
  // The sign of length is the direction and its amount the size: -80 draws a creature of 80,
  // mirrored. Later rows cover earlier ones, so the great one comes first.
  for (const [key, x, y, length] of ROOMS[id].life)
    placed(ctx, x, y, 0, [Math.sign(length), 1], () =>
      drawCreature(ctx, key, { x: 0, y: 0, size: Math.abs(length), phase: 0.1 }),
    );
};

const roomTitle = (id) => (ctx) =>
  lettering(ctx, ROOMS[id].name, 0, 0, { size: 54, ink: { fill: inks.title.fill, rim: ROOMS[id].tone.rim }, rim: 10 });

/** Chains and a padlock over a room that is out of reach. */
const chains = (ctx) => {
  within(ctx, frame, () => {
    fillShape(
      ctx,
      slab(-W / 2, -H / 2, W, H, 0),
      vertical(ctx, -H / 2, H / 2, 'rgba(14,16,92,.25)', 'rgba(14,16,92,.6)', 'rgba(14,16,92,.3)'),
    );
    for (const side of [-1, 1]) {
      // The two chains cross at 0, -30. With links 19 apart and scaled by 1.2, the last one's
      // middle lies 205 out, about 180 across, past the frame's edge at 164, so the clip hides the
      // loose ends.
      placed(ctx, 0, -30, side * 0.5, 1.2, () => {
        for (let i = -9; i <= 9; i++) {
          // Odd links are seen edge-on, even ones flat. i % 2 gives -1 for negative odd numbers,
          // which still counts as true. Neighbours overlap by 3: link 0 ends at 14, link 1 begins
          // at 11.
          if (i % 2)
            tube(
              ctx,
              (c) => {
                c.moveTo(i * 19 - 8, 0);
                c.lineTo(i * 19 + 8, 0);
              },
              6,
              tones.stone,
              2,
            );
          else tube(ctx, slab(i * 19 - 14, -7.5, 28, 15, 7.5), 5, tones.stone, 2);
        }
      });
    }
  });
  placed(ctx, 0, -30, 0, 1.9, () => {
    // The shackle goes first, as its legs end at -8, under the body that starts at -10.
    tube(
      ctx,
      (c) => {
        c.moveTo(-13, -8);
        c.lineTo(-13, -18);
        c.arc(0, -18, 13, Math.PI, 0);
        c.lineTo(13, -8);
      },
      6,
      tones.silver,
      2,
    );
    solid(ctx, slab(-22, -10, 44, 36, 9), tones.gold, { y: 8, r: 24, rim: 2.4 });
    fillShape(ctx, disc(0, 5, 5), tones.gold.rim);
    fillShape(ctx, pen('M-2.6 6L2.6 6L4 16L-4 16Z'), tones.gold.rim);
  });
};

const each = (key, make) => Object.fromEntries(Object.keys(ROOMS).map((id) => [`${key}_${id}`, make(id)]));

/**
 * 400 by 620 leaves 30 and 40 units around the card for its shadow and the ornament on top.
 * hall_life is moved 60 down, so a creature at -92 in ROOMS lies at -32 in that picture.
 */
export const pictures = {
  ...each('hall_room', (id) => centred([400, 620], roomWindow(id))),
  ...each('hall_life', (id) => centred([440, 460], (ctx) => placed(ctx, 0, 60, 0, 1, roomLife(id)))),
  ...each('hall_title', (id) => centred([270, 80], roomTitle(id))),
  hall_chains: centred([360, 560], chains),
  nhall_bpc: {
    size: [160, 120],
    draw(ctx) {
      placed(ctx, 80, 56, -0.06, 1, () => {
        solid(
          ctx,
          pen(
            'M-66 -34L66 -34Q74 -34 74 -26L74 22Q74 30 66 30L34 30L46 52L12 30L-66 30Q-74 30 -74 22L-74 -26Q-74 -34 -66 -34Z',
          ),
          tones.red,
          { r: 66, rim: 3 },
        );
        lettering(ctx, '永不破产', 0, -1, { size: 32, ink: inks.title, rim: 6 });
      });
    },
  },
};
