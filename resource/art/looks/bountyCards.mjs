// The five kinds of bounty, each in its colour and with its sign behind the words.
import { tones } from '../base/palette.mjs';
import { contour, fillShape, placed, slab, solid, vertical, within } from '../base/solid.mjs';
import { swims, thing } from './actors.mjs';
import { bolt, trident } from './motifs.mjs';

const SIZE = [210, 336];
const PLATE = [350, 84];
const { sky, leaf, orange, red, violet } = tones;

/**
 * Fill and sign need a context, so both are made at each drawing; the sign comes as a function
 * that draws around 0, 0.
 */
const card = (tone, sign) => ({
  size: SIZE,
  draw(c) {
    const [width, height] = SIZE;
    const shape = slab(3, 3, width - 6, height - 6, 20);
    const fill = vertical(c, 0, height, tone.body, tone.shade, tone.rim);
    solid(c, shape, tone, { x: width / 2, y: height / 2, r: height / 2, rim: 3.4, fill });
    // The band below has square corners and relies on this clip to follow the card's round ones.
    within(c, shape, () => {
      fillShape(c, slab(0, 0, width, 48, 0), `${tone.rim}80`);
      // Set only after the band, which has its own alpha of 80 in hex, about half. The sign alone
      // is meant to be this faint, so that words stay readable over it.
      c.globalAlpha = 0.3;
      placed(c, width / 2, 196, 0, 1, () => sign(c));
    });
    contour(c, slab(9, 9, width - 18, height - 18, 15), `${tone.light}70`, 2);
  },
});

/** Lies below the words about what a kind's bounties add up to. */
const plate = (tone) => ({
  size: PLATE,
  draw(c) {
    const [width, height] = PLATE;
    const shape = slab(3, 3, width - 6, height - 6, 16);
    const fill = vertical(c, 0, height, tone.light, tone.body, tone.body);
    solid(c, shape, tone, { x: width / 2, y: height / 2, r: height / 2, rim: 2.6, fill });
  },
});

/**
 * A card and a plate with the same number share their tone, so a change of colour has to be made
 * in both rows.
 */
export const pictures = {
  qlyx_sbg1: card(sky, (c) => swims(c, 'clownfish', 0, 0, 170)),
  qlyx_sbg2: card(leaf, (c) => thing(c, '背包', 0, 0, 140)),
  qlyx_sbg3: card(orange, (c) => placed(c, 0, 0, 0.4, 3.4, () => trident(c))),
  qlyx_sbg4: card(red, (c) => swims(c, 'shark', 0, 0, 190)),
  qlyx_sbg5: card(violet, (c) => placed(c, 0, 0, 0, 3.2, () => bolt(c))),
  qlyx_ssbg1: plate(sky),
  qlyx_ssbg2: plate(leaf),
  qlyx_ssbg3: plate(orange),
  qlyx_ssbg4: plate(red),
  qlyx_ssbg5: plate(violet),
};
