// The kit that every window is built from. What stretches keeps its ornaments within its borders.
import { dice } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  pen,
  placed,
  sheen,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { BUTTONS, closeButton, keycap } from '../kit/buttons.mjs';
import { card, namePlate, sheet, well, windowFrame } from '../kit/frames.mjs';
import { toggle } from '../kit/parts.mjs';
import { waveRows } from '../kit/water.mjs';

/** Deep water over what lies below a window: weeds at the sides, a few bubbles, light from above. */
function shade(ctx, w, h) {
  ctx.fillStyle = vertical(ctx, 0, h, 'rgba(8,62,92,.82)', 'rgba(7,36,82,.86)', 'rgba(4,12,50,.92)');
  ctx.fillRect(0, 0, w, h);
  for (const [x, wide] of [
    [-0.02, 0.1],
    [0.2, 0.06],
    [0.44, 0.12],
    [0.74, 0.07],
  ]) {
    // A slanted beam that widens 1.8 times and leans right by 0.4 of the height. At 640 by 360 the
    // first one runs from -12.8 to 51.2 at the top and from 131.2 to 246.4 at the foot.
    const ray = (c) => {
      c.moveTo(w * x, 0);
      c.lineTo(w * (x + wide), 0);
      c.lineTo(w * (x + wide * 1.8) + h * 0.4, h);
      c.lineTo(w * x + h * 0.4, h);
    };
    // The light reaches zero at 0.9 of the height, before the beam ends, so its lower edge leaves
    // no line.
    fillShape(ctx, ray, vertical(ctx, 0, h * 0.9, 'rgba(140,230,255,.1)', 'rgba(140,230,255,0)'));
  }
  // Weeds and bubbles draw from this one series in turn. One more call, or a changed order, alters
  // everything drawn after it.
  const rnd = dice(11);
  for (let i = 0; i < 16; i++) {
    // Odd weeds grow at the right edge and even ones at the left, up to 0.13 of the width to
    // either side of it, which keeps the middle clear.
    const x = (i % 2 ? w : 0) + (rnd() - 0.5) * w * 0.26;
    const tall = h * (0.14 + rnd() * 0.26);
    const [lean, r] = [(rnd() - 0.5) * 30, 4 + rnd() * 5];
    const weed = pen(
      `M${x - r} ${h}C${x - r + lean} ${h - tall * 0.4} ${x - r - lean} ${h - tall * 0.7} ${x + lean} ${h - tall}C${x + r - lean} ${h - tall * 0.6} ${x + r + lean} ${h - tall * 0.4} ${x + r} ${h}Z`,
    );
    fillShape(ctx, weed, 'rgba(10,60,110,.38)');
  }
  for (let i = 0; i < 10; i++) {
    const [x, y, r] = [(i % 2 ? 0.93 : 0.03) * w + rnd() * 24, h * (0.25 + rnd() * 0.6), 2 + rnd() * 5];
    fillShape(ctx, disc(x, y, r), 'rgba(120,200,240,.16)');
    fillShape(ctx, disc(x - r * 0.3, y - r * 0.35, r * 0.3), 'rgba(230,250,255,.4)');
  }
}

/**
 * The cap's corners end at 3 + 26 = 29, just inside the border of 30, so stretching leaves them
 * round. A larger radius needs a larger border.
 */
const key = (kind) => ({
  size: [128, 72],
  borders: 30,
  draw: (ctx) => {
    keycap(ctx, 3, 1, 122, 66, 26, BUTTONS[kind]);
  },
});

const row = (look) => ({ size: [64, 64], borders: 16, draw: (ctx) => card(ctx, 0, 0, 64, 64, { look }) });

/** The strip across the top of a full screen; its left part carries the screen's name. */
function titleBar(ctx, w, h) {
  // The 9 units left below the foot hold the lower half of the golden line and the shadow.
  const foot = h - 9;
  ctx.save();
  castShadow(ctx, 'rgba(2,10,40,.6)', 5, 0, 2);
  // Reaches 10 past the top and both sides, so that only the lower edge casts a shadow into the
  // picture.
  fillShape(ctx, slab(-10, -10, w + 20, foot + 10, 0), '#0B2F78');
  ctx.restore();
  fillShape(ctx, slab(0, 0, w, foot, 0), vertical(ctx, 0, foot, '#1F68CC', '#12469C', '#0B2F78'));
  // The plate ends at 372, within the left border of 444 that `cui_titlebg` sets, so a wider bar
  // does not distort it. Its slanted side has the same curve as the golden line below; change both
  // together.
  const plate = pen(`M0 0L372 0C350 8 352 ${foot - 6} 326 ${foot}L0 ${foot}Z`);
  within(ctx, plate, () => {
    fillShape(ctx, plate, vertical(ctx, 0, foot, '#3E93F2', '#2266D2', '#174CB0'));
    waveRows(ctx, 0, 0, 380, foot, 20);
  });
  tube(
    ctx,
    (c) => {
      // Starts above the picture, so the upper end of the line is cut off. The lower end is
      // covered by the line along the foot, which is drawn later.
      c.moveTo(372, -6);
      c.bezierCurveTo(350, 8, 352, foot - 6, 326, foot);
    },
    4,
    tones.gold,
    1.6,
  );
  const edge = (c) => {
    c.moveTo(-20, foot);
    c.lineTo(w + 20, foot);
  };
  tube(ctx, edge, 5, tones.gold, 1.8);
}

/** A bent arrow that leads back. */
function backArrow(ctx) {
  const shape = pen('M-16 1L2 -16L2 -7C14 -7 20 0 20 12C15 6 10 4 2 5L2 14Z');
  solid(ctx, shape, tones.pearl, { r: 18, rim: 3, fill: vertical(ctx, -16, 14, '#FFFFFF', '#E4F4FF') });
}

/** A round button on the bar across the top. */
const roundKey = (kind, mark) => ({
  size: [76, 62],
  draw(ctx) {
    keycap(ctx, 6, 2, 64, 55, 22, BUTTONS[kind]);
    // `mark` draws around its own zero point, which is moved here to the middle of the key.
    placed(ctx, 38, 27, 0, 0.98, () => mark(ctx));
  },
});

/** A plate for a line that floats by, dense enough to be read over anything. */
function tipPlate(ctx, w, h) {
  // The dark plate lies 2 further in on each side, with a radius smaller by 2, so the gold beneath
  // shows as an even line.
  fillShape(ctx, slab(1, 1, w - 2, h - 2, 26), vertical(ctx, 0, h, '#FFD75E', '#B9802A'));
  fillShape(ctx, slab(3, 3, w - 6, h - 6, 24), vertical(ctx, 0, h, '#0A2354', '#04102E'));
}

/** Where a piece of equipment is looked at: a pedestal in a beam of light, under water. */
function showcase(ctx, w, h) {
  const frame = slab(3, 3, w - 6, h - 6, 22);
  within(ctx, frame, () => {
    ctx.fillStyle = vertical(ctx, 0, h, '#4CC3EE', '#1F7FCB', '#0C3F8C', '#082A66');
    ctx.fillRect(0, 0, w, h);
    // The narrow beam lies over the wide one, so the middle is brightest. At a width of 420 the
    // wide one opens from 168–252 at the top to 67.2–352.8 at the foot.
    for (const [top, foot] of [
      [0.1, 0.34],
      [0.05, 0.2],
    ]) {
      const beam = (c) => {
        c.moveTo(w * (0.5 - top), 0);
        c.lineTo(w * (0.5 + top), 0);
        c.lineTo(w * (0.5 + foot), h - 58);
        c.lineTo(w * (0.5 - foot), h - 58);
      };
      fillShape(ctx, beam, vertical(ctx, 0, h, 'rgba(226,252,255,.42)', 'rgba(190,240,255,.1)'));
    }
    const rnd = dice(7);
    for (let i = 0; i < 14; i++) {
      // Bubbles take turns between the two sides, at 0.04 to 0.22 and 0.78 to 0.96 of the width,
      // and leave the middle free for what is shown.
      const [x, y, r] = [(i % 2 ? 0.78 : 0.04) * w + rnd() * w * 0.18, h * (0.2 + rnd() * 0.62), 3 + rnd() * 7];
      fillShape(ctx, disc(x, y, r), 'rgba(200,244,255,.22)');
      fillShape(ctx, disc(x - r * 0.3, y - r * 0.35, r * 0.3), 'rgba(255,255,255,.7)');
    }
    // Flattening a disc to 0.26 makes it look seen from above. The side colour goes down first,
    // `thick` lower, and the part that the top leaves uncovered reads as the height of the step.
    const step = (y, r, thick, side, top) => {
      for (const [at, color] of [
        [y + thick, side],
        [y, top],
      ])
        placed(ctx, w / 2, at, 0, [1, 0.26], () => fillShape(ctx, disc(0, 0, r), color));
      placed(ctx, w / 2, y, 0, [1, 0.26], () => contour(ctx, disc(0, 0, r - 4), 'rgba(255,224,130,.9)', 6));
    };
    // The wide lower step comes first, since the upper one has to stand on it.
    step(h - 54, 172, 16, '#123C78', '#2F74BE');
    step(h - 74, 136, 18, '#1B4F92', '#63B4E6');
    placed(ctx, w / 2, h - 74, 0, [1, 0.26], () => fillShape(ctx, disc(0, 0, 104), 'rgba(255,255,255,.35)'));
  });
  // Drawn after the clip has ended, so the full width of the line shows and covers the cut edge.
  contour(ctx, frame, '#FFD75E', 5);
}

/**
 * `key`, `row` and `roundKey` are called while this table is built and must stand above it;
 * `bubblePlate` may follow, because function declarations are hoisted. An entry with `like` names
 * another key here instead of drawing.
 */
export const pictures = {
  cui_window: { size: [240, 430], borders: 90, draw: (ctx) => windowFrame(ctx, 10, 8, 220, 408) },
  cui_title: {
    size: [340, 100],
    draw: (ctx) => placed(ctx, 170, 54, 0, 0.88, () => namePlate(ctx, 0, 0, 122)),
  },
  cui_shade: { size: [640, 360], draw: (ctx) => shade(ctx, 640, 360) },
  cui_close: { size: [64, 64], draw: (ctx) => closeButton(ctx, 31.5, 30.5) },
  cui_sheet: { size: [72, 100], borders: 16, draw: (ctx) => sheet(ctx, 3, 1, 66, 94, 14) },
  cui_well: { size: [72, 100], borders: 16, draw: (ctx) => well(ctx, 0, 0, 72, 98, 14) },
  cui_row: row('plain'),
  cui_rowOn: row('chosen'),
  cui_btn_gold: key('gold'),
  cui_btn_blue: key('blue'),
  cui_btn_green: key('green'),
  cui_btn_red: key('red'),
  cui_btn_violet: key('violet'),
  cui_btn_grey: key('grey'),
  cui_btn2: { like: 'cui_btn_gold' },
  cui_btn4: { like: 'cui_btn_green' },
  cui_btn5: { like: 'cui_btn_blue' },
  cui_on: { size: [96, 44], draw: (ctx) => placed(ctx, 4, 2, 0, [0.96, 0.94], () => toggle(ctx, 0, 0, true)) },
  cui_off: { size: [96, 44], draw: (ctx) => placed(ctx, 4, 2, 0, [0.96, 0.94], () => toggle(ctx, 0, 0, false)) },
  cui_titlebg: { size: [1000, 78], borders: [444, 11, 44, 30], draw: (ctx) => titleBar(ctx, 1000, 78) },
  cui_backBtn: roundKey('blue', backArrow),
  cui_popCloseBtn: { like: 'cui_close' },
  newshop_close: { like: 'cui_backBtn' },
  cui_tipbg: { size: [72, 62], borders: [30, 0, 30, 0], draw: (ctx) => tipPlate(ctx, 72, 62) },
  cui_tipsbg1: { size: [72, 72], borders: [26, 22, 17, 18], draw: (ctx) => bubblePlate(ctx, 72, 72) },
  cui_tips: { size: [72, 72], borders: 24, draw: (ctx) => bubblePlate(ctx, 72, 72) },
  cui_stage: { size: [420, 460], draw: (ctx) => showcase(ctx, 420, 460) },
  /** A dark glass behind small numbers. */
  cui_glass: {
    size: [48, 32],
    borders: 15,
    // The radius equals the border of 15, which leaves a strip 18 wide and 2 high to stretch.
    draw: (ctx) =>
      fillShape(ctx, slab(0, 0, 48, 32, 15), vertical(ctx, 0, 32, 'rgba(4,18,58,.82)', 'rgba(8,34,92,.72)')),
  },
  /** The golden light around a cell that is chosen. */
  cui_pick: {
    size: [96, 96],
    borders: 40,
    draw(ctx) {
      // Goes from widest to narrowest, each stroke covering the middle of the last, so the light
      // fades outwards. The widest reaches 7.5 past the outline at 8 and just stays inside the
      // picture.
      for (const [width, color] of [
        [15, 'rgba(255,214,92,.28)'],
        [10, 'rgba(255,224,120,.5)'],
        [6, '#FFB800'],
        [3, '#FFF7C8'],
      ]) {
        // Without a new path each stroke would also run over the outlines added before it.
        ctx.beginPath();
        slab(8, 8, 80, 80, 24)(ctx);
        ctx.lineWidth = width;
        ctx.strokeStyle = color;
        ctx.stroke();
      }
    },
  },
};

/** The pale plate of a tip, in a golden line. */
function bubblePlate(ctx, w, h) {
  ctx.save();
  castShadow(ctx, 'rgba(2,10,40,.55)', 5, 0, 2);
  fillShape(ctx, slab(4, 3, w - 8, h - 9, 16), tones.gold.rim);
  // Ends the shadow here, or every plate laid on top would cast one too.
  ctx.restore();
  fillShape(ctx, slab(5.5, 4.5, w - 11, h - 12, 14.5), vertical(ctx, 0, h, '#FFF0A0', '#F0A010'));
  fillShape(ctx, slab(8, 7, w - 16, h - 17, 12), '#0A2C66');
  // Each plate's inset and radius change by the same amount, 16, 14.5, 12 and 10.5, so the rings
  // stay even around the corners.
  const inside = slab(9.5, 8.5, w - 19, h - 20, 10.5);
  fillShape(ctx, inside, vertical(ctx, 0, h, '#1C62BE', '#123F92', '#0C2D72'));
  within(ctx, inside, () => {
    // As tall as the whole picture, so its lower edge falls outside the clip: at 72 it ends at 82
    // and the inside at 60.5. Only the top and the sides get the pale line.
    contour(ctx, slab(9.5, 10, w - 19, h, 10.5), 'rgba(150,220,255,.6)', 2.4);
    sheen(ctx, w / 2, 4, w * 0.6, 26, '#7FD0FF', 0.3);
  });
}
