/*
 * Paints a character's head and shoulders from a table of colours, paths and small drawing
 * functions. bustOf looks up the entry, fills a round ground and clips to it, then paints from
 * back to front: whatever hangs behind the head, then the head itself, which finishes with the
 * things worn on it. Later shapes hide the edges of earlier ones, so the order of calls is part of
 * the picture. The entries share one set of face positions, and their paths are written to fit it.
 */
import { tones } from '../base/palette.mjs';
import {
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  ring,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';

// A portrait is drawn around 0, 0 within 32 units, like an icon; hats may rise above the frame.
const SKINS = {
  fair: { light: '#FFF3E4', body: '#FFDCC0', shade: '#F2A58E', rim: '#7A2C2E' },
  rosy: { light: '#FFE9DA', body: '#FFC9A6', shade: '#E98E74', rim: '#742A22' },
  tanned: { light: '#F8C99C', body: '#D9925E', shade: '#A85C38', rim: '#4E2012' },
};

/**
 * Both eyes use this same drawing without mirroring, so the large highlight sits at the upper left
 * in each and the light seems to come from one side.
 */
function gaze(c, x, y, iris) {
  placed(c, x, y, 0, 1, () => {
    fillShape(c, disc(0, 0, 3.9, 5.1), '#2A1240');
    fillShape(c, disc(0.2, 0.5, 3.1, 4.2), vertical(c, -4, 5, '#1A0B38', iris, '#E8FFF8'));
    fillShape(c, disc(0.2, 0, 1.6, 2.2), '#170A30');
    fillShape(c, disc(-1.2, -2, 1.5, 1.6), '#fff');
    fillShape(c, disc(1.4, 2, 0.8), '#fff');
  });
}

/**
 * One colour stands in for all four tones, which leaves the tube flat like a stroke of hair. The
 * two brows get opposite tilts to mirror each other.
 */
const brow = (c, x, y, tilt, color) =>
  placed(c, x, y, tilt, 1, () =>
    tube(
      c,
      (k) => {
        k.moveTo(-3.4, 0.6);
        k.quadraticCurveTo(0, -1.4, 3.6, 0.4);
      },
      1.9,
      { light: color, body: color, shade: color, rim: color },
      0.1,
    ),
  );

/**
 * The keys are the values that an entry may give as its mouth. The shapes are fixed between about
 * 10 and 18 below the centre, so they fit only the shared face.
 */
const MOUTHS = {
  smile(c) {
    fillShape(c, pen('M-5 12.4Q0 13.6 5 12.4Q4.4 18 0 18Q-4.4 18 -5 12.4Z'), '#8E1740');
    fillShape(c, pen('M-4.2 12.7Q0 13.8 4.2 12.7L3.8 14.2Q0 15 -3.8 14.2Z'), '#fff');
  },
  grin(c) {
    fillShape(c, pen('M-7 11.6Q0 15 7.6 10.4Q6.6 18 0 18.2Q-5.6 17.8 -7 11.6Z'), '#7A1230');
    fillShape(c, pen('M-6.2 12.4Q0 15.6 6.8 11.4L6 14Q0 17 -5 14.6Z'), '#fff');
    // One gold tooth, laid over the white band and so drawn after it.
    fillShape(c, pen('M1.6 14.3L4 13.4L3.8 15L1.6 15.9Z'), '#FFC93C');
  },
  small(c) {
    fillShape(c, pen('M-2.6 13.4Q0 14.2 2.6 13.4Q2 16.8 0 16.8Q-2 16.8 -2.6 13.4Z'), '#A11D48');
  },
};

const HAIR = {
  brown: { light: '#E0A066', body: '#9A5428', shade: '#663014', rim: '#3A1608' },
  pink: { light: '#FFC8DC', body: '#FF7FA8', shade: '#DB4480', rim: '#7A1246' },
  white: { light: '#FFFFFF', body: '#EDF3FC', shade: '#A9BCDA', rim: '#4A5C82' },
  teal: { light: '#C4FFF4', body: '#3FD0C8', shade: '#16929C', rim: '#064A5A' },
  gold: { light: '#FFF6C8', body: '#FFD45C', shade: '#E09A1E', rim: '#7A4300' },
  plum: { light: '#D8A8FF', body: '#7A4AC8', shade: '#4A2496', rim: '#240C5A' },
  black: { light: '#7A74B8', body: '#3A346E', shade: '#221C4A', rim: '#120C2E' },
};

/** Every player picture: skin, hair, clothes, face, and what is worn behind and in front of the head. */
const PORTRAITS = {
  captain: {
    ground: ['#B4F0FF', '#2F95EC', '#1552B8'],
    skin: SKINS.fair,
    hair: HAIR.brown,
    coat: tones.navy,
    iris: '#1E8AD8',
    mouth: 'smile',
    fringe:
      'M-17 4C-19 -8 -12 -14 0 -14C12 -14 19 -8 17 4C14 2 13 -2 12 -5C7 0 2 -2 -1 -5C-4 -1 -9 0 -12 -4C-13 -1 -14 2 -17 4Z',
    // Crown, band, peak and star overlap downwards and forwards: the band hides the lower edge of
    // the crown, and the peak that of the band.
    wear(c) {
      solid(c, pen('M-19 -9C-25 -22 -14 -29 0 -29C14 -29 25 -22 19 -9C10 -14 -10 -14 -19 -9Z'), tones.pearl, {
        y: -19,
        r: 18,
        rim: 2,
      });
      solid(c, pen('M-19 -10C-10 -15 10 -15 19 -10L18 -4C10 -9 -10 -9 -18 -4Z'), tones.gold, {
        y: -9,
        r: 16,
        rim: 1.6,
        edge: 0.6,
      });
      solid(c, pen('M-17 -4C-10 -9 10 -9 17 -4C14 1 8 -1 0 -1C-8 -1 -14 1 -17 -4Z'), tones.navy, {
        y: -4,
        r: 14,
        rim: 1.8,
        edge: 0.7,
      });
      solid(c, star(0, -18, 6, 3), tones.gold, { y: -18, r: 6, rim: 1.5, edge: 0.5 });
    },
  },
  diver: {
    ground: ['#FFF0C8', '#FFB46A', '#F0704A'],
    skin: SKINS.fair,
    hair: HAIR.pink,
    coat: tones.teal,
    iris: '#12A08A',
    mouth: 'small',
    behind(c, hair) {
      // The lock is drawn once for the right side; a horizontal scale of -1 mirrors it to the
      // left.
      for (const side of [-1, 1])
        placed(c, side * 19, 0, 0, [side, 1], () =>
          solid(c, pen('M-4 -10C8 -16 14 -4 12 8C11 16 8 22 3 26C5 18 -1 12 -4 4Z'), hair, {
            x: 4,
            y: 4,
            r: 15,
            rim: 2,
          }),
        );
    },
    fringe:
      'M-17 6C-20 -12 -10 -20 0 -20C10 -20 20 -12 17 6C14 3 13 -1 12 -5C8 -2 5 -4 3 -8C0 -3 -6 -1 -11 -4C-12 0 -14 4 -17 6Z',
    wear(c) {
      tube(
        c,
        (k) => {
          k.moveTo(-18, -10);
          k.quadraticCurveTo(0, -19, 18, -10);
        },
        4,
        tones.navy,
        1.6,
      );
      // The lenses are centred at -8 and 8 with a half width of 8, so they meet at 0, and they
      // cover the strap drawn before them. The glint is moved by -2 on both sides instead of being
      // mirrored, which keeps the light coming from the left.
      for (const side of [-1, 1]) {
        solid(c, disc(side * 8, -16, 8, 6.6), tones.gold, { x: side * 8, y: -16, r: 8, rim: 1.8, edge: 0.6 });
        fillShape(c, disc(side * 8, -16, 5.6, 4.4), vertical(c, -21, -11, '#D8FFFF', '#3CC8E8', '#0F7FC0'));
        glint(c, side * 8 - 2, -18, 2.2, 1.1, -0.5);
      }
    },
  },
  fisher: {
    ground: ['#D8FFD0', '#58CC8C', '#128A70'],
    skin: SKINS.rosy,
    hair: HAIR.white,
    coat: tones.orange,
    iris: '#3A78C8',
    mouth: null,
    fringe: 'M-17 4C-18 -6 -14 -10 -12 -10L-11 -4C-12 -1 -14 2 -17 4Z',
    wear(c, hair) {
      // The beard spans the place where head paints a mouth and is drawn later, so a mouth named
      // in the entry would vanish beneath it. That is why the entry has null there and the mouth
      // follows here, on top of the beard.
      solid(
        c,
        pen('M-17 3C-15 9 -9 9 -4 10C-2 11 2 11 4 10C9 9 15 9 17 3C20 16 12 28 0 28C-12 28 -20 16 -17 3Z'),
        hair,
        { y: 16, r: 17, rim: 2 },
      );
      fillShape(c, pen('M-4 15.4Q0 16.6 4 15.4Q3 19.4 0 19.4Q-3 19.4 -4 15.4Z'), '#8E1740');
      for (const side of [-1, 1])
        placed(c, 0, 11, 0, [side, 1], () =>
          solid(c, pen('M0 -1C4 -4 12 -3 14 3C9 5 3 5 0 2Z'), hair, { x: 6, r: 8, rim: 1.4, edge: 0.6 }),
        );
      // The nose comes after both halves of the moustache: it reaches down to 11.6 and so covers
      // the top of their joint at 0, 11.
      solid(c, disc(0, 8.4, 4, 3.2), SKINS.rosy, { y: 8, r: 4, rim: 1.3, edge: 0.5 });
      solid(
        c,
        pen(
          'M-27 -5C-20 -12 -16 -12 -15 -15C-13 -26 -6 -29 0 -29C6 -29 13 -26 15 -15C16 -12 20 -12 27 -5C20 1 12 -5 0 -5C-12 -5 -20 1 -27 -5Z',
        ),
        tones.gold,
        { y: -14, r: 22, rim: 2.2 },
      );
      tube(
        c,
        (k) => {
          k.moveTo(-15, -12);
          k.quadraticCurveTo(0, -16, 15, -12);
        },
        3,
        tones.orange,
        1.2,
      );
    },
  },
  pirate: {
    ground: ['#F0D8FF', '#9A6CF0', '#4A28B0'],
    skin: SKINS.tanned,
    hair: HAIR.black,
    coat: tones.red,
    iris: '#E08A00',
    mouth: 'grin',
    patch: true,
    behind(c, hair) {
      solid(c, pen('M-18 -4C-24 8 -22 20 -15 25L15 25C22 20 24 8 18 -4Z'), hair, { y: 8, r: 20, rim: 2 });
      // The tails of the scarf belong behind the head, where the hair and face hide their inner
      // ends. The outer tip at 31 lands at 31 * 1.06 = 32.9 in bustOf and is trimmed by the round
      // field.
      solid(c, pen('M15 -13L30 -19L27 -9L31 0L16 -7Z'), tones.red, { x: 22, y: -10, r: 10, rim: 2 });
    },
    fringe: 'M-17 3C-18 -5 -15 -9 -13 -9L-11 -5C-12 -2 -14 1 -17 3Z',
    wear(c) {
      solid(c, pen('M-18 -3C-21 -18 -12 -26 0 -26C12 -26 21 -18 18 -3C12 -9 -12 -9 -18 -3Z'), tones.red, {
        y: -15,
        r: 18,
        rim: 2.2,
      });
      for (const [x, y] of [
        [-9, -18],
        [0, -13],
        [8, -19],
        [-2, -22],
        [13, -11],
        [-14, -9],
      ])
        fillShape(c, disc(x, y, 1.9), '#FFE9C8');
      // The ring is centred at 12, just below the left ear, which ends at 10.4, so it seems to
      // hang from it.
      solid(c, ring(-17.4, 12, 3.6, 2), tones.gold, { x: -17, y: 12, r: 4, rim: 1.1, edge: 0.4 });
    },
  },
  princess: {
    ground: ['#FFE4F4', '#F59AC8', '#C04C9C'],
    skin: SKINS.fair,
    hair: HAIR.gold,
    coat: tones.coral,
    iris: '#3A7BE0',
    mouth: 'small',
    behind(c, hair) {
      // The hair reaches down to 32, past the shoulders; the coat is painted over it later, which
      // leaves it visible only at the sides.
      solid(c, pen('M-17 -8C-30 2 -27 24 -21 32L21 32C27 24 30 2 17 -8Z'), hair, { y: 10, r: 26, rim: 2 });
    },
    fringe:
      'M-17 8C-21 -10 -12 -19 0 -19C12 -19 21 -10 17 8C14 4 14 0 13 -4C8 -1 2 -5 0 -10C-3 -4 -8 -1 -13 -3C-14 1 -14 5 -17 8Z',
    wear(c) {
      const tiara = pen('M-15 -13L-17 -24L-8 -18L0 -29L8 -18L17 -24L15 -13C8 -17 -8 -17 -15 -13Z');
      solid(c, tiara, tones.gold, { y: -19, r: 15, rim: 2 });
      solid(c, disc(0, -18.6, 3), tones.sky, { y: -18, r: 3, rim: 1.2, edge: 0.5 });
      for (const x of [-10, 10]) solid(c, disc(x, -16.6, 1.8), tones.red, { x, y: -16, r: 2, rim: 1, edge: 0.4 });
    },
  },
  surfer: {
    ground: ['#E8FFD8', '#7FE0A0', '#1F9A9A'],
    skin: SKINS.tanned,
    hair: HAIR.teal,
    coat: tones.gold,
    iris: '#2A9A5A',
    mouth: 'smile',
    fringe:
      'M-17 4C-22 -8 -20 -18 -14 -20L-12 -25L-6 -22L0 -28L5 -22L12 -25L13 -19C20 -17 21 -7 17 4C15 1 14 -3 12 -6C8 -2 4 -3 1 -7C-3 -2 -8 -1 -12 -5C-14 -1 -14 2 -17 4Z',
    wear(c) {
      // The arc runs clockwise from the left over the top to the right. Both ends come down to
      // about y -3.3, where the cushions drawn next begin at -3.
      tube(c, (k) => k.arc(0, -1, 19, Math.PI * 1.04, -0.12), 4.4, tones.violet, 1.6);
      for (const side of [-1, 1]) {
        solid(c, slab(side * 19 - 4.4, -3, 8.8, 14, 4), tones.violet, { x: side * 19, y: 4, r: 8, rim: 1.8 });
      }
    },
  },
  secretary: {
    ground: ['#F4D8FF', '#9A5CF0', '#3A1A92'],
    skin: SKINS.fair,
    hair: HAIR.plum,
    coat: tones.navy,
    iris: '#C83AA8',
    mouth: 'smile',
    behind(c, hair) {
      solid(c, pen('M-17 -8C-28 2 -24 20 -27 32L27 32C24 20 28 2 17 -8Z'), hair, { y: 10, r: 26, rim: 2 });
      for (const side of [-1, 1])
        placed(c, 0, 0, 0, [side, 1], () => {
          // These pointed ears are painted before the head, so that the round hair and the fringe
          // hide their lower ends.
          solid(c, pen('M4 -14L15 -31L20 -8Z'), hair, { x: 14, y: -16, r: 11, rim: 2 });
          fillShape(c, pen('M10 -15L14.6 -25L17 -11Z'), '#FF9AC8');
        });
    },
    fringe:
      'M-17 9C-21 -10 -12 -19 0 -19C12 -19 21 -10 17 9C14 5 14 1 13 -3C9 1 5 0 2 -4C-2 1 -9 1 -12 -4C-14 1 -14 5 -17 9Z',
    wear(c) {
      solid(c, pen('M-13 -15C-19 -14 -20 -5 -13 -3C-16 -7 -16 -11 -13 -15Z'), tones.gold, {
        x: -15,
        y: -9,
        r: 6,
        rim: 1.4,
      });
      fillShape(c, slab(-4, 21.4, 8, 3.4, 1.6), tones.gold.body);
    },
  },
};

/**
 * Paints everything from the coat to the headwear, without the ground and the part behind, which
 * bustOf has already drawn. An entry needs both fringe and wear, since they are used without a
 * check; mouth and patch may be empty.
 */
function head(c, { skin, hair, coat, iris, mouth, fringe, wear, patch }) {
  // The coat starts at 20 and the chin ends at 21, so the face overlaps it and no neck is needed.
  solid(c, pen('M-25 40C-24 24 -11 20 0 20C11 20 24 24 25 40Z'), coat, { y: 30, r: 20, rim: 2 });
  // This hair disc is 17.6 wide to each side against 15.6 for the face, so a rim of about 2 units
  // stays visible around it.
  solid(c, disc(0, 1, 17.6, 16.6), hair, { y: 0, r: 17, rim: 2 });
  // The ears come before the face, which covers their inner halves.
  for (const side of [-1, 1])
    solid(c, disc(side * 16.4, 6, 3.6, 4.4), skin, { x: side * 16, y: 6, r: 4, rim: 1.8, edge: 0.5 });
  solid(c, pen('M-15.6 1C-17 12 -8.6 21 0 21C8.6 21 17 12 15.6 1C15.6 -9 9 -14 0 -14C-9 -14 -15.6 -9 -15.6 1Z'), skin, {
    y: 4,
    r: 17,
    rim: 2,
    edge: 0.8,
  });
  // The last two hex digits are the opacity: 60 is 96 of 255, about 38 percent, so the skin shows
  // through the blush.
  for (const side of [-1, 1]) fillShape(c, disc(side * 10.6, 10.6, 3.6, 2.3), '#FF5A7860');
  gaze(c, -6.4, 5, iris);
  // The patch replaces the right eye and its brow. Its strap goes first so that the patch covers
  // the middle of it, and the left brow, drawn later, lies over the strap.
  if (patch) {
    tube(
      c,
      (k) => {
        k.moveTo(-15, -6);
        k.lineTo(16, 7);
      },
      1.6,
      tones.navy,
      0.8,
    );
    solid(c, pen('M1.6 0.6C5 -0.6 10 0 12 2C12 8 9.6 11 7 11C4 11 1.6 7 1.6 0.6Z'), tones.navy, {
      x: 7,
      y: 5,
      r: 6,
      rim: 1.2,
      edge: 0.6,
    });
  } else {
    gaze(c, 6.4, 5, iris);
  }
  brow(c, -6.8, -2.8, -0.12, hair.shade);
  if (!patch) brow(c, 6.8, -2.8, 0.12, hair.shade);
  if (mouth) MOUTHS[mouth](c);
  // The fringe must follow the brows and the face, because it falls over the forehead; the
  // headwear then covers its upper edge.
  solid(c, pen(fringe), hair, { y: -4, r: 16, rim: 1.8, edge: 0.8 });
  // Hair is handed on for wearers whose beard must match it; the others ignore the second
  // argument.
  wear(c, hair);
}

/** A player's picture alone, in a round field of 32 units. */
export function bustOf(ctx, who) {
  // The name must be a key of PORTRAITS. An unknown one throws at person.ground, before anything
  // is painted.
  const person = PORTRAITS[who];
  const inside = disc(0, 0, 32);
  fillShape(ctx, inside, radial(ctx, -5, -10, 44, ...person.ground));
  within(ctx, inside, () => {
    // Moves the figure down by 2 and enlarges it a little: a hat top at -29 lands at 2 - 29 * 1.06
    // = -28.7, still inside the radius of 32. The coat ends at 40, well outside, so its lower edge
    // never shows.
    placed(ctx, 0, 2, 0, 1.06, () => {
      // Only some entries have a part behind the head, hence the optional call.
      person.behind?.(ctx, person.hair);
      head(ctx, person);
    });
  });
}
