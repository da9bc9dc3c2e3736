// Small signs over the seats of others who play a bonus game: what they are at, and what they have won.
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { polar, TAU } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import { centred, disc, fillShape, glint, placed, radial, solid } from '../base/solid.mjs';
import { airship } from '../creatures/heroes.mjs';
import { face } from '../games/digits.mjs';
import { portal } from '../games/doors.mjs';
import { head as phoenix } from '../games/eggs.mjs';
import { boxBody, boxLid, porthole } from '../games/findBox.mjs';
import { jaw, skull } from '../games/findML.mjs';
import { pictures as fortune } from '../games/fortune.mjs';
import { locket } from '../games/grid.mjs';
import { pictures as shells } from '../games/luckyBox.mjs';
import { spiderling } from '../games/luckySpider.mjs';
import { plateOf } from '../games/plate.mjs';
import { icon } from '../icons/icons.mjs';
import { swims } from '../looks/actors.mjs';
import { pagoda } from '../looks/buildings.mjs';
import { coralRed, crabClaw, crabTrunk } from '../minigames/dishes.mjs';

/**
 * Every sign has this size, and its drawing starts by moving the origin to the middle, 103 and
 * 102, so all places below count from there.
 */
const [WIDE, HIGH] = [206, 204];
/** An amount is written so far below the middle. */
const LINE = 19;

/** What a game is known by, around 0, 0 and some 80 high. */
const EMBLEMS = {
  airship: (c) => swims(c, airship, 0, 0, 120),
  puffer: (c) => swims(c, 'puffer', 0, 2, 92),
  box(c) {
    // The order is that of painting: the porthole covers the body, and the lid comes last, on top
    // of both.
    placed(c, 0, 4, 0, 0.86, () => {
      boxBody(c);
      placed(c, 0, 16, 0, 1, () => porthole(c, 1));
      placed(c, 0, -16, 0, 1, () => boxLid(c));
    });
  },
  skull(c) {
    placed(c, 0, 0, 0, 0.2, () => {
      jaw(c);
      // This calls the imported function, not the method around it: a method's short name is no
      // variable in its own body, so there is no endless loop.
      skull(c);
    });
  },
  shell(c) {
    const { size, draw } = shells.luckyBox_open;
    // The borrowed picture is moved back by half its width and height, which brings its middle
    // rather than its corner to the emblem's origin.
    placed(c, 0, -4, 0, 0.86, () => placed(c, -size[0] / 2, -size[1] / 2, 0, 1, () => draw(c)));
    placed(c, 0, 8, 0, 0.86, () => {
      // A width factor of -1 mirrors the claw, so one drawing serves both sides. The trunk
      // follows, covering the inner ends.
      for (const side of [-1, 1]) placed(c, 0, 0, 0, [side, 1], () => crabClaw(c, coralRed));
      crabTrunk(c, coralRed);
    });
  },
  gate: (c) => placed(c, 0, 50, 0, 0.22, () => portal(c)),
  tower: (c) =>
    placed(c, 0, 44, 0, 0.34, () =>
      pagoda(c, [
        [108, 66],
        [84, 54],
        [62, 46],
      ]),
    ),
  weaver: (c) => placed(c, 0, 2, 0, 1.5, () => spiderling(c, tones.gold)),
  phoenix: (c) => placed(c, -6, 14, 0, 0.46, () => phoenix(c)),
  forge: (c) => icon(c, '锻造', 0, 0, 84),
  hare: (c) => placed(c, 0, 8, 0, 0.86, () => face(c, 0)),
  bowl(c) {
    const { size, draw } = fortune.murvartcaiShen_jbp02;
    placed(c, 0, 0, 0, 0.54, () => placed(c, -size[0] / 2, -size[1] / 2, 0, 1, () => draw(c)));
  },
  locket: (c) => placed(c, 0, 0, 0, 0.5, () => locket(c)),
};

/**
 * With words in `says`, the sign glows blue and carries them on its plate. Without them it glows
 * golden, shows three coins and leaves the plate blank. The names of emblem and plate are looked
 * up only when the sign is drawn, so a misspelt emblem goes unnoticed until then.
 */
const sign = (emblem, look, says) => ({
  size: [WIDE, HIGH],
  // The shift of the origin is not undone here, so whoever calls this must save and restore the
  // context.
  draw(ctx) {
    ctx.translate(WIDE / 2, HIGH / 2);
    // Normal blending replaces the glow's default of adding light, and being first keeps it behind
    // coins, emblem and plate.
    glow(ctx, 0, -26, 62, says ? '#6FD0FF' : '#FFC24A', 0.8, 'source-over');
    if (!says)
      for (const [x, y, turn] of [
        [-44, 46, -0.3],
        [44, 46, 0.3],
        [0, 50, 0],
      ])
        placed(ctx, x, y, turn, 1, () => icon(ctx, '金币', 0, 0, 32));
    placed(ctx, 0, -30, 0, 1, () => EMBLEMS[emblem](ctx));
    // Plate and words share the same height; a change to one alone would push the words off their
    // plate.
    placed(ctx, 0, LINE, 0, 0.3, () => plateOf(look)(ctx));
    if (says) lettering(ctx, says, 0, LINE, { size: 25, ink: inks.title, rim: 5 });
  },
});

/** Every other lamp on the rim of a plate burns; the two pictures take turns. */
const LAMPS = 16;
/**
 * The distance of 95 plus a glow of 13 makes 108, half of 216, so the light just reaches the
 * border. The half step keeps lamps off the axes: the first sits at 11.25 degrees.
 */
const lamps = (lit) =>
  centred(216, (ctx) => {
    for (let i = 0; i < LAMPS; i++) {
      const [x, y] = polar(((i + 0.5) / LAMPS) * TAU, 95);
      // `lit` must be the number 0 or 1. The count of lamps has to stay even, or two neighbours
      // would match where the ring closes.
      const burns = i % 2 === lit;
      if (burns) glow(ctx, x, y, 13, '#FFB52E', 1, 'source-over');
      solid(ctx, disc(x, y, 6.6), tones.bronze, { x, y, r: 7, rim: 1.8, edge: 0.6 });
      const glass = burns ? ['#FFFFFF', '#FFF6B8', '#FFC93C'] : ['#E8A070', '#A04A2A', '#5A1E12'];
      fillShape(ctx, disc(x, y, 5), radial(ctx, x - 1, y - 1.4, 6.4, ...glass));
      glint(ctx, x - 1.6, y - 2, 1.8, 1.1, -0.6, burns ? 1 : 0.7);
    }
  });

/**
 * The first argument of a sign must be a key of the emblems above. The two lamp pictures complete
 * each other: a lamp that burns in one is dark in the other.
 */
export const pictures = {
  fishing_xunbao4: sign('airship', 'helm', '寻宝中'),
  fishing_xunbao5: sign('puffer', 'helm', '寻宝中'),
  fishing_xunbao6: sign('box', 'helm'),
  fishing_xunbao7: sign('skull', 'lost', '探险中'),
  fishing_xunbao8: sign('skull', 'wheel'),
  fishing_xunbao10: sign('shell', 'shells'),
  fishing_xunbao12: sign('gate', 'rings'),
  fishing_xunbao14: sign('tower', 'won'),
  fishing_xunbao15: sign('weaver', 'shells'),
  fishing_xunbao16: sign('phoenix', 'won'),
  fishing_xunbao17: sign('forge', 'wheel'),
  fishing_xunbao18: sign('hare', 'helm'),
  fishing_xunbao19: sign('locket', 'won'),
  fishing_caishen20: sign('bowl', 'shells'),
  pan_lamps1: lamps(0),
  pan_lamps2: lamps(1),
};
