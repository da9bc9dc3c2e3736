// Chests that hold other things: the dearer, the richer, with what is inside on their lid.
import { tones } from '../base/palette.mjs';
import { disc, glint, placed, radial, solid, sparkle, star } from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';
import { CHESTS, chest } from '../icons/things.mjs';
import { turretOf } from './guns.mjs';
import { item, pieceOf } from './item.mjs';

/**
 * Palette names are looked up without a check, so a misspelt one gives undefined. The metal tone
 * serves twice, since box also rims the medal with it.
 */
const look = (wood, metal, jewel) => ({ wood: tones[wood], metal: tones[metal], jewel: tones[jewel] });

/** A chest with a medal over it that shows its contents. */
const box =
  (kind, draw, stars = 0) =>
  (c) => {
    // The chest goes first and sits 5 units low, so that the medal and stars can be painted over
    // it.
    placed(c, 0, 5, 0, 0.96, () => chest(c, kind));
    if (draw) {
      // Radius 14.5 under a blue disc of 11.4 leaves a metal ring 3.1 wide.
      solid(c, disc(0, -15, 14.5), kind.metal, { y: -15, r: 14, rim: 2 });
      solid(c, disc(0, -15, 11.4), tones.navy, {
        y: -15,
        r: 11,
        rim: 1,
        fill: radial(c, 0, -17, 13, '#9FE4FF', '#2F78E0', '#123F92'),
      });
      // At 0.34 a drawing that reaches 32 units from its centre shrinks to about 10.9 and stays
      // within the blue disc.
      placed(c, 0, -15, 0, 0.34, draw);
    }
    for (let i = 0; i < stars; i++) {
      // Centres the row whatever its length: three stars land at -11, 0 and 11, two at -5.5 and
      // 5.5, one at 0.
      const x = (i - (stars - 1) / 2) * 11;
      solid(c, star(x, 25, 6, 3, 5, 0.6), tones.gold, { x, y: 25, r: 6, rim: 1.5, edge: 0.4 });
    }
    if (stars > 2) sparkle(c, -21, -12, 7, '#FFF6C8');
  };

/**
 * The turret's pivot is its origin, so it is moved down 12 to bring the gun into the medal. The
 * armature is looked up when the box is drawn, not when this module loads.
 */
const gun = (id) => (c) => placed(c, 0, 12, 0.2, 0.3, turretOf(id));
const wing = icons.翅膀;
const weapon = (c) => icons.锻造(c);

/**
 * Without a picture the medal is left out, and without a count there are no stars. The entries
 * built with pieceOf are fragments, not chests, but are equally functions of the context.
 */
const BOXES = {
  40017: box(look('wood', 'gold', 'teal'), undefined, 2),
  40018: box(look('stone', 'silver', 'teal'), icons.晶魄, 1),
  40019: box(CHESTS.wood, icons.号角),
  40020: box(look('teal', 'gold', 'red'), icons.金币),
  40021: box(look('red', 'silver', 'sky'), icons.黄金弹头),
  40022: box(look('orange', 'gold', 'violet'), gun(20066), 3),
  40023: box(look('orange', 'gold', 'sky'), wing, 3),
  40024: box(look('violet', 'gold', 'red'), weapon, 2),
  40025: box(look('violet', 'gold', 'teal'), weapon, 3),
  40026: box(look('navy', 'gold', 'red'), weapon, 2),
  40027: box(look('leaf', 'gold', 'red'), icons.成就, 2),
  40028: box(look('navy', 'gold', 'teal'), weapon, 3),
  40029: box(look('sky', 'silver', 'coral'), gun(20061), 1),
  40030: box(look('violet', 'silver', 'coral'), gun(20063), 2),
  40031: box(look('red', 'gold', 'sky'), gun(20079), 3),
  40032: box(look('sky', 'silver', 'violet'), wing, 1),
  40033: box(look('violet', 'silver', 'sky'), wing, 2),
  40034: box(look('red', 'gold', 'violet'), wing, 3),
  60003: box(
    look('red', 'gold', 'leaf'),
    (c) => {
      solid(c, disc(0, 0, 22), tones.orange, { r: 22 });
      glint(c, -8, -10, 6, 3);
    },
    1,
  ),
  60034: box(look('red', 'gold', 'leaf'), icons.活动, 2),
  60039: box(look('stone', 'bronze', 'orange'), icons.神器, 2),
  60048: box(look('teal', 'gold', 'violet'), icons.设置, 2),
  60075: box(look('red', 'gold', 'red'), (c) => solid(c, star(0, 0, 28, 14, 5, 3), tones.gold, { r: 28 }), 3),
  50006: pieceOf(icons.黄金弹头, tones.orange),
  50007: pieceOf(icons.核弹, tones.leaf),
  60016: pieceOf(icons.成就, tones.sky),
};

export const pictures = Object.fromEntries(
  Object.entries(BOXES).map(([id, draw]) => [`goodsicon_${id}`, item((c) => draw(c))]),
);
