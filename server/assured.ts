import type { PlayerData } from './player';

/** What a pack promises of a play: so many results reach the least. */
interface Promised {
  least: number;
  left: number;
}
type Play = 'chests' | 'calls';

const promisedTo = ({ notes }: PlayerData): Partial<Record<Play, Promised[]>> => {
  notes.promised ??= {};
  return notes.promised as Partial<Record<Play, Promised[]>>;
};

export const assure = (player: PlayerData, play: Play, least: number, left: number): void => {
  const all = promisedTo(player);
  all[play] = [...(all[play] ?? []), { least, left }].sort((one, other) => other.least - one.least);
};
/** The least that the next result must reach; the best promise is used up first. */
export const nextLeast = (player: PlayerData, play: Play): number => {
  const all = promisedTo(player);
  const best = all[play]?.[0];
  if (!best) return 1;
  if (--best.left <= 0) all[play]!.shift();
  return best.least;
};
