// Heroes who lead through a game: limbs, clothes and tool of a figure, without the lights of a fighter.
import { jointsOf, ORDER } from '../../art/heroes/puppet.mjs';
import { hero } from '../parts/heroes.mjs';
import { CAPE } from '../parts/heroMoves.mjs';

/** Bones and slots; everything hangs on `stage`, and `skin` names what flashes. */
export function hostOf(look, detail = 1) {
  const { bones, slots } = hero(look, () => ({}));
  const limbs = new Set(['stage', 'heart', 'aura', ...CAPE, ...Object.keys(jointsOf(look))]);
  const skin = Object.keys(ORDER).filter((name) => look.pieces[name]);
  return {
    skin,
    bones: Object.fromEntries(Object.entries(bones).filter(([name]) => limbs.has(name))),
    slots: Object.fromEntries(skin.map((name) => [name, { ...slots[name], detail }])),
  };
}
