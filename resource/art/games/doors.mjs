// The temple of the thunder god: its wall, its roof, and the doors behind which the prizes are.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  star as starOf,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, gem, leafOf } from '../looks/motifs.mjs';

const { gold, sky } = tones;
export const EMERALD = { light: '#B4FFD6', body: '#1FBE80', shade: '#0A7454', rim: '#033428' };
const marble = { light: '#FFFFFF', body: '#DDF0E2', shade: '#93BFA8', rim: '#1E4E40' };

/**
 * Runs 44 up and down from the middle. Sign draws it at 0.7, which makes 30.8 and keeps it inside
 * the emerald disc of radius 32.
 */
const BOLT = pen('M12 -44L-20 6L-4 6L-14 44L22 -10L5 -10L20 -44Z');
/** The god's sign: his lightning in a wreath, about 110 across. */
const sign = (ctx, size = 1) =>
  placed(ctx, 0, 0, 0, size, () => {
    both(ctx, () => {
      // The angle is measured from straight down and climbs the right side: the first leaf lies at
      // about 20, 37 and the last at 25, -34. Both supplies the left side, so the wreath stays
      // open at the top and bottom.
      for (let i = 0; i < 5; i++) {
        const a = 0.5 + i * 0.5;
        leafOf(ctx, Math.sin(a) * 42, Math.cos(a) * 42, Math.PI - a - 0.95, 0.86, gold);
      }
    });
    solid(ctx, disc(0, 0, 32), EMERALD, { r: 32, rim: 3 });
    placed(ctx, 0, 0, 0, 0.7, () => solid(ctx, BOLT, gold, { r: 36, rim: 3.6 }));
  });

// ── The wall, 1700 by 1120 ───────────────────────────────────────────────────

const [WIDE, HIGH] = [1700, 1120];
export const wall = (ctx) => {
  ctx.fillStyle = radial(ctx, 0, -40, 980, '#2FA67C', '#14704F', '#084230', '#03201A');
  ctx.fillRect(-WIDE / 2, -HIGH / 2, WIDE, HIGH);
  const rnd = dice(12);
  // Twelve rows of 94 make 1128, just enough for the height of 1120.
  for (let row = 0; row < 12; row++) {
    const y = -HIGH / 2 + row * 94;
    // Odd rows move half a block to the right. Starting at -1 fills the gap this opens at the left
    // edge.
    for (let i = -1; i < 10; i++) {
      const x = -WIDE / 2 + i * 190 + (row % 2) * 95;
      const block = slab(x + 4, y + 4, 182, 86, 9);
      // Two draws for each block: the first chooses a light or a dark tint, the second an opacity
      // from 0.05 to 0.12.
      fillShape(ctx, block, fade(rnd() < 0.5 ? '#7CFFC0' : '#002018', 0.05 + rnd() * 0.07));
      // A dark line moved down and a light one moved up make the block stand out from the wall.
      contour(ctx, block, '#02201880', 6, 1, 3);
      contour(ctx, block, '#8CFFCC30', 3, -1, -2);
    }
  }
  // The ledge on which the roof lies.
  fillShape(ctx, slab(-900, -236, 1800, 16, 0), vertical(ctx, -236, -220, '#FFE9A0', '#C87A0A'));
  fillShape(ctx, slab(-900, -220, 1800, 12, 0), '#02201870');
  // The floor on which the doors stand, in three steps.
  for (const [y, half, top, low] of [
    [196, 900, '#3CC496', '#0E6A4C'],
    [246, 900, '#2EA880', '#0A543C'],
    [304, 900, '#1F8A68', '#053024'],
  ]) {
    // Each step is 400 high and is partly covered by the next one in front, so the list must run
    // from back to front. The gradient ends after 70, and below that the low colour simply
    // continues.
    fillShape(ctx, slab(-half, y, half * 2, 400, 0), vertical(ctx, y, y + 70, top, low));
    fillShape(ctx, slab(-half, y, half * 2, 9, 0), '#FFE9A0');
    fillShape(ctx, slab(-half, y + 9, half * 2, 5, 0), '#8A5A0A');
  }
};

/** A fluted column whose foot stands on 0, 0; 560 high. */
export const column = (ctx) => {
  const shaft = pen('M-46 -30L-40 -500L40 -500L46 -30Z');
  solid(ctx, shaft, marble, { rim: 4, fill: vertical(ctx, -500, 0, '#FFFFFF', '#DDF0E2', '#A4CCB6') });
  // The flutes are straight while the shaft tapers from 46 to 40 on either side of its middle, so
  // they are clipped to it.
  within(ctx, shaft, () => {
    for (let i = 0; i < 5; i++) {
      const x = -33 + i * 16.5;
      // The flutes grow darker from left to right, from 0.55 to 0.91, and the wide strip of shade
      // below adds to it, so the light seems to come from the left.
      fillShape(ctx, slab(x - 4, -492, 8, 454, 4), fade(marble.shade, 0.55 + i * 0.09));
      fillShape(ctx, slab(x + 3, -492, 2.4, 454, 1), '#FFFFFFC0');
    }
    fillShape(ctx, slab(14, -510, 60, 520, 0), 'rgba(10,80,60,.26)');
  });
  // The rings are drawn after the shaft and hide its cut ends at both foot and head.
  for (const [y, half, high] of [
    [-34, 58, 18],
    [-18, 68, 20],
    [-516, 56, 18],
  ])
    solid(ctx, slab(-half, y, half * 2, high, 6), gold, { y, r: 50, rim: 3.4 });
  both(ctx, () => {
    solid(ctx, pen('M0 -552L74 -552C92 -548 92 -518 70 -516C58 -516 56 -530 66 -532C50 -530 30 -520 0 -520Z'), marble, {
      x: 40,
      y: -534,
      r: 40,
      rim: 3.6,
    });
    contour(ctx, (c) => c.arc(70, -532, 7, 0, TAU), marble.shade, 3);
  });
  solid(ctx, slab(-84, -570, 168, 22, 5), gold, { y: -560, r: 80, rim: 3.4 });
};

/** One half of the roof: it ends at 0 on its right, and hangs above y = 0. */
export const roof = (ctx) => {
  // Inside this function beam is the slab of the roof and hides the exported painter of that name.
  const beam = slab(-880, -330, 880, 330, 0);
  fillShape(ctx, beam, vertical(ctx, -330, 0, '#03201A', '#0C5A40', '#1A8A62'));
  // Panels of 128 with gaps of 20, counted from the right. The sixth starts at -140 - 740 = -880,
  // flush with the end of the beam, so a change of width has to be made in both. The star's x of
  // -76 is the middle of the first panel.
  for (let i = 0; i < 6; i++) {
    const own = slab(-140 - i * 148, -172, 128, 104, 8);
    fillShape(ctx, own, vertical(ctx, -172, -68, '#05382A', '#0E6448'));
    hollow(ctx, own, 'rgba(0,20,14,.9)', 14, 0, 7);
    contour(ctx, own, gold.rim, 8);
    contour(ctx, own, gold.body, 4);
    placed(ctx, -76 - i * 148, -120, 0, 0.8, () => solid(ctx, starOf(0, 0, 30, 13, 8, 2), gold, { r: 28, rim: 4 }));
  }
  solid(ctx, slab(-890, -46, 890, 46, 6), gold, {
    rim: 5,
    fill: vertical(ctx, -46, 0, '#FFF3B0', '#FFC93C', '#D88206'),
  });
  // A running key pattern, as such temples have.
  for (let x = -868; x < -30; x += 46)
    contour(ctx, pen(`M${x} -12L${x} -34L${x + 30} -34L${x + 30} -16L${x + 13} -16L${x + 13} -25`), '#8A4A00', 5);
};

/** Light that falls through the roof from far above onto 0, 0. */
export const beam = (ctx) => {
  // Three cones, one inside the other, from wide and faint to narrow and strong, so their light
  // adds up in the middle. The strongest fades from 0.5 through 0.4 to 0.1 at the foot.
  for (const [top, foot, alpha] of [
    [90, 170, 0.3],
    [60, 120, 0.4],
    [28, 64, 0.5],
  ])
    fillShape(
      ctx,
      pen(`M${-top} -760L${top} -760L${foot} 0Q0 34 ${-foot} 0Z`),
      vertical(ctx, -760, 0, fade('#FFFBE0', alpha), fade('#FFE27A', alpha * 0.8), fade('#FFC24A', alpha * 0.2)),
    );
};
/** What shows when it opens, down to the top of the wall. */
export const heaven = (ctx) => {
  ctx.fillStyle = vertical(ctx, -560, -230, '#4FC8F0', '#9CF0F4', '#FFF6C8');
  ctx.fillRect(-850, -560, 1700, 330);
  glow(ctx, 0, -400, 420, '#FFFBE0', 0.9, 'source-over');
  const rnd = dice(6);
  // The clouds stand 68 apart, give or take 30, and are at least 57 wide to either side, so
  // neighbours overlap and leave no hole in the bank.
  for (let i = 0; i < 26; i++) {
    const [x, r] = [-860 + i * 68 + rnd() * 30, 44 + rnd() * 46];
    fillShape(ctx, disc(x, -226, r * 1.3, r), vertical(ctx, -300, -230, '#FFFFFF', '#D4F4F0'));
  }
};
/** A piece of the wall. */
export const rubble = (ctx) => {
  const shape = pebble(
    [
      [-20, -10],
      [-2, -18],
      [20, -8],
      [14, 14],
      [-12, 15],
    ],
    4,
  );
  solid(ctx, shape, EMERALD, { r: 20, rim: 3 });
};

/** A bowl of fire on a stand, its foot on 0, 0. */
export const brazier = (ctx) => {
  // The pole goes first. Its lower end disappears under the foot and its upper end, at -96, behind
  // the bowl that reaches down to -84.
  tube(ctx, pen('M0 -8L0 -96'), 13, gold, 3);
  solid(ctx, pen('M-36 0Q-30 -16 0 -18Q30 -16 36 0Z'), gold, { y: -8, r: 34, rim: 3.2 });
  solid(ctx, pen('M-54 -128C-46 -92 -24 -84 0 -84C24 -84 46 -92 54 -128Z'), gold, {
    y: -108,
    r: 50,
    rim: 3.6,
    edge: 1.4,
  });
  solid(ctx, slab(-62, -138, 124, 16, 7), EMERALD, { y: -130, r: 60, rim: 3.2 });
};

// ── A door, its foot on 0, 0; 190 by 340 ─────────────────────────────────────

const ARCH = pen('M-70 0L-70 -212C-70 -262 -38 -284 0 -284C38 -284 70 -262 70 -212L70 0Z');
export const frame = (ctx) => {
  // The stone is painted as a full shape without an opening; the arch is laid over it further
  // down.
  solid(ctx, pen('M-92 0L-92 -216C-92 -284 -50 -312 0 -312C50 -312 92 -284 92 -216L92 0Z'), marble, {
    y: -150,
    r: 170,
    rim: 4.4,
    edge: 1.8,
  });
  both(ctx, () => {
    // The joints run from 71 to 91, between the edge of the opening at 70 and the outer edge at
    // 92.
    for (const y of [-40, -90, -140, -190]) contour(ctx, pen(`M71 ${y}L91 ${y}`), fade(marble.rim, 0.5), 3);
    solid(ctx, slab(62, -18, 33, 18, 4), gold, { x: 78, y: -9, r: 18, rim: 2.8 });
  });
  contour(ctx, ARCH, gold.rim, 12);
  contour(ctx, ARCH, gold.body, 7);
  contour(ctx, ARCH, gold.light, 2.4, -1, -1);
  // Filling the arch after its golden lines covers their inner halves, so of the 12 and 7 about 6
  // and 3.5 remain outside the opening. Painted earlier, the fill would leave the gold reaching
  // into the doorway.
  fillShape(ctx, ARCH, vertical(ctx, -284, 0, '#02140F', '#05382A'));
};
/** What lies behind: light that fills the opening. */
export const inside = (ctx) => {
  fillShape(ctx, ARCH, radial(ctx, 0, -130, 190, '#FFFFFF', '#FFF6B8', '#FFC93C', '#E8850A'));
};
export const keystone = (ctx) => {
  placed(ctx, 0, -300, 0, 0.62, () => sign(ctx));
};
/** The right leaf, hinged at its right edge, where it is 0. */
export const leaf = (ctx) => {
  // This is the right half of ARCH moved 70 to the left. Placed at x = 70 it closes that half
  // exactly, and narrowing it about 0 keeps the hinge still while the door opens. A change to ARCH
  // has to be repeated here.
  const shape = pen('M0 0L0 -212C0 -262 -32 -284 -70 -284L-70 0Z');
  solid(ctx, shape, EMERALD, { x: -35, y: -150, r: 130, rim: 3.4, edge: 1.4 });
  for (const [y, high] of [
    [-118, 100],
    [-232, 96],
  ]) {
    const panel = slab(-58, y, 46, high, 7);
    fillShape(ctx, panel, vertical(ctx, y, y + high, '#0E8A62', '#2FD096'));
    hollow(ctx, panel, 'rgba(2,48,36,.85)', 8, 0, 4);
    tube(ctx, panel, 4, gold, 1.6);
  }
  for (const y of [-124, -10]) solid(ctx, slab(-70, y - 4, 70, 9, 3), gold, { x: -35, y, r: 34, rim: 2 });
  // The ring hangs near the free edge, at the left. The stud painted after it covers the top of
  // the ring, as if holding it.
  tube(ctx, (c) => c.arc(-58, -112, 10, 0, TAU), 4.6, gold, 1.8);
  solid(ctx, disc(-58, -124, 6), gold, { x: -58, y: -124, r: 6, rim: 2 });
};
/** Light that breaks through between the leaves before they give way. */
export const crack = (ctx) => {
  // A round glow squeezed to 0.32 of its width: about 54 to either side, but still 168 up and
  // down.
  placed(ctx, 0, -140, 0, [0.32, 1], () => glow(ctx, 0, 0, 168, '#FFC24A', 1, 'source-over'));
  fillShape(ctx, pen('M-3 0L-7 -60L4 -100L-6 -150L5 -200L0 -280L9 -200L1 -150L10 -100L2 -60L5 0Z'), '#FFFFFF');
};

// ── A great door, 320 by 560, its foot on 0, 0 ───────────────────────────────

export const portal = (ctx) => {
  const arch = pen('M-92 0L-92 -330L92 -330L92 0Z');
  solid(ctx, slab(-128, -372, 256, 372, 5), marble, { y: -190, r: 190, rim: 4.6, edge: 1.8 });
  fillShape(ctx, arch, vertical(ctx, -330, 0, '#02140F', '#05382A'));
  contour(ctx, arch, gold.rim, 13);
  contour(ctx, arch, gold.body, 8);
  // The large column is reused at half its width and 0.7 of its height. Its top then lies at -399,
  // behind the slab from -418 to -384 that is drawn next and seems to rest on it.
  both(ctx, () => placed(ctx, 124, 0, 0, [0.5, 0.7], () => column(ctx)));
  solid(ctx, slab(-156, -418, 312, 34, 5), marble, { y: -400, r: 150, rim: 4 });
  solid(ctx, slab(-156, -390, 312, 10, 3), gold, { y: -385, r: 150, rim: 2.4 });
  // The gable with the god's sign.
  solid(ctx, pen('M-164 -416L0 -522L164 -416Z'), gold, { y: -460, r: 140, rim: 4.6, edge: 1.7 });
  const field = pen('M-122 -426L0 -504L122 -426Z');
  fillShape(ctx, field, vertical(ctx, -504, -426, '#0E8A62', '#0A5A42'));
  hollow(ctx, field, 'rgba(2,40,30,.9)', 9, 0, 5);
  placed(ctx, 0, -452, 0, 0.56, () => sign(ctx));
  both(ctx, () => gem(ctx, 156, -424, 9, sky));
};
export const portalLight = (ctx) => {
  // Smaller than the opening by 4 at the sides and the top, which is the inner half of the golden
  // line of 8 around it. The light therefore fills the doorway without painting over the gold.
  fillShape(ctx, slab(-88, -326, 176, 326, 3), radial(ctx, 0, -170, 220, '#FFFFFF', '#FFF6B8', '#FFC93C', '#E8850A'));
};
/** Its right leaf, hinged at its right edge. */
export const portalLeaf = (ctx) => {
  // As wide as half of portalLight, 88, so two leaves hinged at 88 and -88 meet in the middle and
  // cover the light.
  solid(ctx, slab(-88, -326, 88, 326, 3), EMERALD, { x: -44, y: -160, r: 150, rim: 3.6, edge: 1.5 });
  // Three panels of 88 with gaps of 14. The stud at -44 sits in the middle of a panel that runs
  // from -74 to -14.
  for (const y of [-308, -206, -104]) {
    const panel = slab(-74, y, 60, 88, 8);
    fillShape(ctx, panel, vertical(ctx, y, y + 88, '#0E8A62', '#2FD096'));
    hollow(ctx, panel, 'rgba(2,48,36,.85)', 9, 0, 4);
    tube(ctx, panel, 5, gold, 1.8);
    solid(ctx, disc(-44, y + 44, 13), gold, { x: -44, y: y + 44, r: 13, rim: 2.6 });
  }
};

// ── The frame of the sum, and its stars ──────────────────────────────────────

/** Room for a sum of 420 by 100. */
export const board = (ctx) => {
  const shape = pen(
    'M-232 -64L232 -64Q250 -64 254 -46L266 0L254 46Q250 64 232 64L-232 64Q-250 64 -254 46L-266 0L-254 -46Q-250 -64 -232 -64Z',
  );
  // The shadow belongs to this first fill alone; restore removes it before the gold and the marble
  // are drawn.
  ctx.save();
  castShadow(ctx, 'rgba(0,20,14,.6)', 14, 0, 8);
  fillShape(ctx, shape, EMERALD.rim);
  ctx.restore();
  fillShape(ctx, shape, vertical(ctx, -64, 64, '#0C5A44', '#0A4636', '#063026'));
  hollow(ctx, shape, 'rgba(0,20,14,.9)', 16, 0, 8);
  // The golden edge comes after the inner shade and covers its outermost part.
  tube(ctx, shape, 13, gold, 3.4);
  both(ctx, () => {
    // Two clamps at the right corners, doubled by both to make four.
    for (const [x, y] of [
      [214, -64],
      [214, 64],
    ])
      solid(ctx, slab(x - 26, y - 10, 52, 20, 6), marble, { x, y, r: 26, rim: 3 });
  });
};
/** A wreath that grips the board's right end. */
export const laurel = (ctx) => {
  tube(ctx, pen('M-14 78C42 62 58 -10 24 -84'), 7, gold, 2.4);
  // Six pairs climb from y = 72 to -74 while the sine bows them outwards to about x = 38, along
  // the stem. The leaves shrink on the way up, the gold ones from 1.5 to 1.2 and the green ones
  // from 1.2 to 1.
  for (let i = 0; i < 6; i++) {
    const t = i / 5;
    const [x, y] = [-8 + Math.sin(t * 2.5) * 46, 72 - t * 146];
    leafOf(ctx, x + 8, y, 0.95 - t * 0.7, 1.5 - t * 0.3, gold);
    leafOf(ctx, x - 4, y - 6, -0.5 - t * 0.6, 1.2 - t * 0.2, EMERALD);
  }
};
export const gable = (ctx) => {
  solid(ctx, pen('M-104 4L0 -54L104 4Z'), gold, { y: -20, r: 90, rim: 4, edge: 1.5 });
  placed(ctx, 0, -16, 0, 0.74, () => sign(ctx));
};

/** A star with a smile of light, 66 across. */
export const prize = (ctx) => {
  glow(ctx, 0, 0, 35, '#FFC24A', 0.8, 'source-over');
  solid(ctx, starOf(0, 1, 32, 15.5, 5, 5), gold, { r: 30, rim: 3, edge: 1.2 });
  // The same star at 0.6 of its size, in paler colours, makes the middle seem to shine. The glow
  // has to stay first, behind both.
  placed(ctx, 0, 1, 0, 0.6, () =>
    fillShape(ctx, starOf(0, 0, 32, 15.5, 5, 5), vertical(ctx, -30, 24, '#FFFFF0', '#FFE27A')),
  );
  glint(ctx, -9, -8, 5, 3, -0.7, 1);
};
