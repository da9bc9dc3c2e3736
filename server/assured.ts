import { game } from './game';
import type { Offer } from './offers';
import { noted, type PlayerData } from './player';

/** What a pack promises of a play: so many results reach the least. */
interface Promised {
  least: number;
  left: number;
}
type Play = 'chests' | 'calls' | 'draws';

const promisesOf = noted<Partial<Record<Play, Promised[]>>>('promised', () => ({}));
/** The best first. */
const promisedTo = (player: PlayerData, play: Play): Promised[] => (promisesOf(player)[play] ??= []);

/** A pack that promises so many good results. */
export const promise = (play: Play, least: number, left: number): Offer => ({
  bought({ player }) {
    const all = promisedTo(player, play);
    all.push({ least, left });
    all.sort((one, other) => other.least - one.least);
    game.save(player);
  },
});
/** The least that the next result must reach; the best promise is used up first. */
export const nextLeast = (player: PlayerData, play: Play): number => {
  const all = promisedTo(player, play);
  const [best] = all;
  if (!best) return 1;
  if (--best.left <= 0) all.shift();
  return best.least;
};
