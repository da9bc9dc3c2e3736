import { trackOf } from '../../../tools/pack/armature/compile.mjs';

/** The same from a moment on; before it, all stands as it begins. */
export const since = (start, moves) =>
  [moves].flat(Infinity).map((move) =>
    Object.fromEntries(
      Object.entries(move).map(([part, channels]) => [
        part,
        Object.fromEntries(
          Object.entries(channels).map(([channel, track]) => {
            const run = trackOf(track);
            return [channel, (time) => run(Math.max(0, time - start))];
          }),
        ),
      ]),
    ),
  );
