import type { Pair, Reward } from '../src/config/table';
import type { Board } from './boards';
import { game } from './game';
import { sendMail } from './mails';
import type { PlayerData } from './player';

const PLACE_MAIL = 49;

/** A band of places, up to `rank`, with its prizes. */
interface Band {
  rank: number;
  award: readonly (Pair | Reward)[];
}
/** Each band of the prizes is told with the player who leads it; the asking player comes last. */
export const leadersOf = (board: Board, player: PlayerData, bands: readonly Band[]) => {
  const list = board.listFor(player, bands.at(-1)?.rank);
  const leaders = bands.flatMap((_, i) => list.slice(0, -1)[bands[i - 1]?.rank ?? 0] ?? []);
  return { ranklist: [...leaders, list.at(-1)!] };
};
/** Pays the places of a run that is over. */
export const payPlaces = (board: Board, run: number, bands: readonly Band[], name: string): void => {
  board.places(run).forEach(([playerId], i) => {
    const band = bands.find(({ rank }) => i < rank);
    const player = band && game.player(playerId);
    if (!player) return;
    const gifts = band.award.map((one) => (Array.isArray(one) ? { itemId: one[0], count: one[1] } : one));
    sendMail(player, PLACE_MAIL, [`${i + 1}`, name, `${i + 1}`], gifts);
  });
};
