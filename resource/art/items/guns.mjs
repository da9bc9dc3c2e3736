// Gun skins as items, drawn from the very turrets that stand in the rooms, and their fragments.
import { armatures } from '../../armatures/guns.mjs';
import { tones } from '../base/palette.mjs';
import { placed } from '../base/solid.mjs';
import { item, pieceOf } from './item.mjs';

/**
 * Painted in this order, so the wings lie at the back and the face in front.
 */
const PARTS = ['wingLeft', 'wingRight', 'barrel', 'face'];

/** A turret at rest, its pivot on the origin. */
export function turretOf(id) {
  // An unknown id throws here, when the turret is asked for, and not later when it is drawn.
  const { bones, slots } = armatures[`mugun_${id}`];
  return (ctx) => {
    // Parts without a slot are skipped, but a slot needs a bone of the same name.
    for (const part of PARTS.filter((name) => slots[name])) {
      const { at = [0, 0], scale = 1 } = bones[part];
      placed(ctx, ...at, 0, scale, () => slots[part].draw(ctx, 0));
    }
  };
}

const small = (id) => (c) => placed(c, 0, 14, 0.32, 0.34, turretOf(id));

/**
 * Turns "mugun_20003" into 20003, and relies on all keys having that prefix.
 */
const ids = Object.keys(armatures).map((key) => Number(key.slice('mugun_'.length)));
const QUALITY = { 2: [20003, 20004, 20057, 20058, 20061, 20062], 3: [20005, 20006, 20051, 20063, 20067, 20069, 20073] };
/**
 * Ids in neither list fall through to violet.
 */
const toneOf = (id) => (QUALITY[2].includes(id) ? tones.leaf : QUALITY[3].includes(id) ? tones.sky : tones.violet);
const WHOLE = [20000, 20001, 20002];

/**
 * A fragment's id is the gun's plus 5000, so 20003 gives 25003. Guns in WHOLE get none.
 */
export const pictures = {
  ...Object.fromEntries(ids.map((id) => [`goodsicon_${id}`, item(small(id))])),
  goodsicon_20078: { like: 'goodsicon_20000' },
  ...Object.fromEntries(
    ids
      .filter((id) => !WHOLE.includes(id))
      .map((id) => [`goodsicon_${id + 5000}`, item(pieceOf(small(id), toneOf(id)))]),
  ),
};
