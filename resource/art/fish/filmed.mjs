// An armature as a fish: what a small figure needs of its bones.
import { living } from '../../../tools/pack/supple/index.mjs';
import { carrier, FIELD, figure, posed } from '../creatures/posed.mjs';

/** The swimming of an armature as a figure that moves by its points; see `swim` for what it is told. */
export const filmed =
  (declaration, { beat = 10, animation = 'idle', without } = {}) =>
  ({ hits, size, zoom }) => {
    const [x, y, w, h] = hits;
    let known;
    const place = () => {
      if (known) return known;
      const [left, top, right, bottom] = figure(declaration, animation, 0, without).room();
      const scale = Math.max((w * 1.06) / (right - left), (h * 1.02) / (bottom - top)) / zoom;
      const middle = [size[0] / 2 + (x + w / 2) / zoom, size[1] / 2 + (y + h / 2) / zoom];
      return (known = { scale, at: [(left + right) / 2, (top + bottom) / 2].map((each) => each - FIELD / 2), middle });
    };
    return living({
      hits,
      size,
      beat,
      bends: 0,
      detail: zoom,
      get scale() {
        return place().scale;
      },
      get middle() {
        return place().middle;
      },
      /** All slots at a phase, each with the way from its picture to the frame. */
      slots(phase) {
        const { scale, at, middle } = place();
        return posed(declaration, animation, phase)
          .filter(({ name }) => !without?.test(name))
          .map((slot) => {
            const carry = carrier(slot);
            return {
              ...slot,
              carry: (u, v) => carry(u, v).map((each, axis) => middle[axis] + scale * (each - at[axis])),
            };
          });
      },
    });
  };
