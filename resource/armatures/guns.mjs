// The turrets of all gun skins: one barrel, its wings and its face each, from one table. They turn about [76, 195] and shoot
// from [76, 90]; the base that they stand on is a picture of its own.
import { burst, crowd, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { muzzleFlash } from '../art/shots/flashes.mjs';
import { BARRELS, MUZZLE, SIDES } from './parts/barrels.mjs';
import { beast, COIN, FISHES, heart, helmet, jewel, pumpkin, SCALES, STAR, sign, TWINS } from './parts/faces.mjs';
import { ring, star } from './parts/lights.mjs';

const { coral, gold, leaf, navy, orange, pearl, red, silver, sky, teal, violet, wood } = tones;
/**
 * The nose takes the rim of the given tone, so it follows the colour of each dragonling: violet,
 * silver or teal.
 */
const dragonling = (tone) => beast({ tone, horns: 'dragon', snout: '#FFF3C8', nose: tone.rim, fangs: true });

/** Who looks out from the barrels. */
const cat = beast({ tone: pearl, ears: 'pointed', marks: '#F5A63C' });
/**
 * A beast is made once here and its result is used directly as the draw function of a face slot.
 * Only the features named in the options are set.
 */
const rabbit = beast({ tone: pearl, ears: 'long', inner: '#FF9CBC', nose: '#E0487E' });
const lion = beast({ tone: gold, mane: orange, snout: '#FFF6DC' });
const tiger = beast({ tone: pearl, ears: 'round', marks: '#2C3E78', fangs: true });
const phoenix = beast({ tone: red, mane: orange, beak: true });
const mammoth = beast({ tone: wood, horns: 'bull', snout: '#F6D8B0', fangs: true });
/**
 * The insides of the ears and the nose share one yellow; change both together to keep them
 * matched.
 */
const jackal = beast({ tone: navy, ears: 'tall', inner: '#FFC93C', snout: '#3F78CC', nose: '#FFC93C' });
const tortoise = beast({ tone: leaf, snout: '#E0FBD0', marks: '#0B6B48' });
/**
 * The horns are the same 'dragon' kind that dragonling has; the gold mane sets this face apart.
 */
const unicorn = beast({ tone: teal, mane: gold, horns: 'dragon', fangs: true });
const guardian = beast({ tone: red, mane: gold, horns: 'bull', fangs: true });
const ram = beast({ tone: pearl, horns: 'ram', nose: '#A0405E' });
/**
 * Unlike the other lion it has fangs and gives no snout colour of its own.
 */
const sunLion = beast({ tone: orange, mane: red, fangs: true });
const scorpion = beast({ tone: violet, snout: '#C9A8FF', fangs: true });
const bull = beast({ tone: orange, horns: 'bull', snout: '#FFE9C8' });
const crab = beast({ tone: red, snout: '#FFD0B0' });

/** Barrel and its metals, sides and theirs, face, and which flash it has. */
const GUNS = {
  20000: ['cannon', 'bronze gold navy', '', '', heart(red), 'bronze'],
  20001: ['cannon', 'steel gold ruby', 'plates', 'steel ruby', sign(STAR, red), 'steel'],
  20002: ['slim', 'navy silver ice', 'fins', 'ice silver', jewel('#35D0FF', 'silver'), 'crystal'],
  20003: ['bell', 'gold pearl ruby', 'clouds', 'gold ruby', cat, 'gold'],
  20004: ['slim', 'violet gold night', 'flames', 'violet ice', dragonling(violet), 'crystal'],
  20005: ['cannon', 'night gold violet', 'bat', 'night ruby', jewel('#FFB02E'), 'dragon'],
  20006: ['twin', 'steel gold navy', 'plates', 'navy ice', jewel('#5CF0FF', 'silver'), 'steel'],
  20051: ['cannon', 'gold pearl navy', 'feathers', 'pearl gold', jewel('#F23D45'), 'gold'],
  20052: ['dragon', 'gold gold gold', '', '', undefined, 'dragon'],
  20053: ['crystal', 'ice gold navy', 'feathers', 'silver ice', jewel('#2F9BFF'), 'crystal'],
  20057: ['bell', 'rose gold pearl', '', '', rabbit, 'gold'],
  20058: ['cannon', 'ruby gold night', 'blades', 'flame gold', helmet, 'bronze'],
  20059: ['bell', 'gold pearl ruby', 'flames', 'gold flame', lion, 'gold'],
  20060: ['slim', 'rose pearl violet', 'petals', 'rose pearl', heart(coral), 'dragon'],
  20061: ['cannon', 'ruby gold jade', 'clouds', 'gold jade', sign(COIN, red), 'gold'],
  20062: ['bell', 'night flame violet', 'bat', 'violet flame', pumpkin, 'bronze'],
  20063: ['slim', 'flame steel ruby', 'blades', 'steel flame', jewel('#FF7A1E', 'steel'), 'bronze'],
  20064: ['cannon', 'silver gold navy', 'blades', 'silver ice', tiger, 'steel'],
  20065: ['cannon', 'silver pearl ice', 'feathers', 'silver pearl', dragonling(silver), 'crystal'],
  20066: ['bell', 'flame gold ruby', 'feathers', 'flame gold', phoenix, 'gold'],
  20067: ['bell', 'violet gold rose', 'petals', 'violet rose', sign(STAR, violet), 'gold'],
  20068: ['slim', 'jade gold navy', 'flames', 'jade gold', dragonling(teal), 'dragon'],
  20069: ['cannon', 'wood bronze steel', 'claws', 'pearl wood', mammoth, 'bronze'],
  20070: ['slim', 'night gold navy', 'feathers', 'gold navy', jackal, 'gold'],
  20071: ['cannon', 'night jade steel', 'plates', 'jade night', tortoise, 'dragon'],
  20072: ['bell', 'gold jade flame', 'flames', 'jade gold', unicorn, 'gold'],
  20073: ['crystal', 'jade pearl rose', 'clouds', 'pearl jade', jewel('#3FD0A0'), 'dragon'],
  20074: ['crystal', 'violet gold night', 'shards', 'violet ice', jewel('#9468FF'), 'crystal'],
  20075: ['twin', 'ruby gold night', 'blades', 'ruby gold', sign(STAR, navy), 'bronze'],
  20076: ['twin', 'gold pearl violet', 'feathers', 'violet gold', sign(STAR, coral), 'gold'],
  20077: ['crystal', 'ruby gold night', 'shards', 'ruby flame', jewel('#FF4A3C'), 'bronze'],
  20079: ['cannon', 'ruby gold ruby', 'clouds', 'ruby gold', guardian, 'gold'],
  20080: ['bell', 'pearl gold rose', 'clouds', 'pearl rose', ram, 'gold'],
  20081: ['cannon', 'gold flame navy', 'feathers', 'flame pearl', sunLion, 'gold'],
  20082: ['slim', 'pearl gold jade', 'petals', 'pearl jade', heart(teal), 'crystal'],
  20083: ['twin', 'silver gold ice', 'feathers', 'ice gold', sign(SCALES, sky), 'steel'],
  20084: ['slim', 'night ruby violet', 'claws', 'violet ruby', scorpion, 'dragon'],
  20085: ['cannon', 'bronze gold jade', 'plates', 'gold jade', bull, 'gold'],
  20086: ['twin', 'gold silver violet', 'petals', 'gold violet', sign(TWINS, violet), 'crystal'],
  20087: ['bell', 'flame gold navy', 'claws', 'flame gold', crab, 'bronze'],
  20088: ['slim', 'ice pearl violet', 'fins', 'violet ice', sign(FISHES, teal), 'dragon'],
};

/**
 * Both wing bones exist in every turret, even one without sides, so the moves in loop, appear and
 * fire can name them without a check. Whether a wing is drawn depends on its slot.
 */
const WINGS = ['wingLeft', 'wingRight'];
/**
 * Used both as the frame count of the flash slot and as the end of its track in fire, which runs
 * linearly from frame 0 to 5. In the plain shot of 0.3 seconds the last frame comes at 0.186
 * seconds, and the flash has faded by 0.21.
 */
const FLASHES = 6;

/** The barrel jumps back and springs home, and what grows from its sides is flung up. */
const fire = (force, length) => ({
  length,
  over: 'loop',
  moves: [
    {
      barrel: {
        y: [0, 0, 0.035, 26 * force, length * 0.45, -5 * force, length * 0.7, 2 * force, length, 0],
        high: [
          0,
          1,
          0.035,
          1 - 0.22 * force,
          length * 0.4,
          1 + 0.09 * force,
          length * 0.7,
          1 - 0.02 * force,
          length,
          1,
        ],
        wide: [0, 1, 0.035, 1 + 0.14 * force, length * 0.4, 1 - 0.05 * force, length, 1],
      },
    },
    WINGS.map((each) => ({
      [each]: { turn: [0, 0, 0.05, 9 * force, length * 0.45, -22 * force, length * 0.75, 4 * force, length, 0] },
    })),
    {
      flash: {
        alpha: [0, 1, length * 0.62, 1, length * 0.7, 0],
        frame: [0, 0, length * 0.62, FLASHES - 1, 'linear'],
        size: 0.5 + 0.6 * force,
      },
    },
  ],
});

/**
 * Builds one armature from a row of GUNS, whose order must match this list. Everything hangs from
 * aim, so turning that bone swings barrel, wings, face and flash together. The wings, the face and
 * the flash are children of the barrel and also share its recoil. A row may leave its sides empty
 * and its face undefined, as 20052 does; the slots for them are then left out.
 */
function turret([barrel, metals, side, sideMetals, face, style]) {
  // Three names in a fixed order: 'bronze gold navy' gives a bronze body, gold trim and navy
  // bands.
  const [body, trim, bands] = metals.split(' ');
  // The style chooses this colour for the barrel and the ring, and also the kind of muzzle flash.
  // A new style needs an entry here, or light is undefined.
  const light = { bronze: '#FF9A3C', steel: '#5CF0FF', crystal: '#9CF0FF', gold: '#FFE27A', dragon: '#4FECDC' }[style];
  // These hang from aim and not from the barrel, so a recoil doesn't drag them along. All eight
  // burst out in appear, while loop borrows only star1 for a glint at [22, 46].
  const stars = crowd('star', 8, { parent: 'aim', at: [0, -60], draw: star('#FFE38A') });
  // Only the keys matter: they name the wing slots and the parts that flash in appear. Rows with
  // an empty side, 20000, 20052 and 20057, get no keys and so neither.
  const winged = side ? { wingLeft: {}, wingRight: {} } : {};
  // One drawing serves both wings, and the bone of the left one mirrors it with a scale of -1. The
  // side is looked up only when a wing slot is drawn, so an empty side never reaches SIDES. The
  // metals come as two names: 'steel ruby' becomes two arguments.
  const grown = (ctx) => SIDES[side](ctx, ...sideMetals.split(' '));
  return {
    light: '#FFF8DC',
    box: [0, 60, 152, 240],
    bones: {
      aim: { at: [76, 195] },
      barrel: { parent: 'aim' },
      wingRight: { parent: 'barrel', at: [18, -10], loose: 0.1 },
      wingLeft: { parent: 'barrel', at: [-18, -10], scale: [-1, 1], loose: 0.1 },
      face: { parent: 'barrel', at: [0, 0], scale: 1.16 },
      flash: { parent: 'barrel', at: [0, 8 - MUZZLE] },
      ring: { parent: 'aim', at: [0, -20] },
      ...stars.bones,
    },
    slots: {
      flash: {
        // Turns the frame into a moment of the flash: frame 0 is drawn at 0.04 and frame 5 at
        // 0.69. Changing FLASHES without the 0.13 step makes the flash end earlier or later in its
        // course.
        draw: (ctx, frame) => muzzleFlash(ctx, style, 0.04 + frame * 0.13),
        frames: FLASHES,
        alpha: 0,
        detail: 0.7,
      },
      ...Object.fromEntries(Object.keys(winged).map((each) => [each, { draw: grown }])),
      barrel: { draw: (ctx) => BARRELS[barrel](ctx, body, trim, bands, light) },
      ...(face && { face: { draw: face } }),
      ring: { draw: ring(light), alpha: 0, detail: 0.4 },
      ...stars.slots,
    },
    animations: {
      loop: {
        length: 2.4,
        times: 0,
        moves: [
          {
            barrel: { high: (time) => 1 + sine(0.012, 2.4)(time), y: sine(1.2, 2.4, 0.2) },
            face: { turn: sine(2, 2.4, 0.1) },
          },
          WINGS.map((each) => ({ [each]: { turn: sine(5, 2.4, 0.12) } })),
          later(1.3, twinkle('star1', { size: 0.4 })),
          { star1: { x: 22, y: 46 } },
        ],
      },
      appear: {
        length: 0.9,
        over: 'loop',
        moves: [
          {
            barrel: {
              y: [0, 130, 0.2, -16, 0.34, 6, 0.48, 0],
              high: [0, 0.5, 0.16, 1.2, 0.3, 0.9, 0.44, 1.04, 0.56, 1],
              wide: [0, 1.2, 0.16, 0.86, 0.3, 1.08, 0.46, 1],
            },
          },
          WINGS.map((each) => ({
            [each]: { turn: [0.12, 90, 0.38, -20, 0.56, 7, 0.72, 0], size: [0.12, 0.2, 0.36, 1.12, 0.6, 1] },
          })),
          [...(face ? ['face'] : []), 'barrel', ...Object.keys(winged)].map((each) => ({
            [each]: { flash: [0, 1, 0.16, 0.9, 0.4, 0] },
          })),
          later(0.14, ripple('ring', 0.6, 0.45)),
          later(0.16, burst(stars.names, { spread: 220, speed: 900, weight: 400, calm: 0.22, life: 0.7, size: 0.4 })),
        ],
      },
      fire: fire(0.65, 0.3),
      // With the laser of a raging seat.
      fireJG: fire(1.1, 0.55),
    },
  };
}

/**
 * Each row becomes an armature of its own, so 20000 is found as mugun_20000 and a new gun needs
 * nothing but a row. All have the same four animations: loop, appear, fire and fireJG. The two
 * shots differ in force and length: the plain one throws the barrel back 26 * 0.65 = 16.9 units
 * and lasts 0.3 seconds, the raging one 28.6 units and 0.55 seconds.
 */
export const armatures = Object.fromEntries(Object.entries(GUNS).map(([id, parts]) => [`mugun_${id}`, turret(parts)]));
