import { type Container, stage } from '../../engine/display';

/** So much of the stage the own news and keys take up, and how high a show is between its highest number and its sum. */
const [NEWS, KEYS, SHOW] = [110, 176, 560];

/** What another player has won is counted between the own news and keys; the show grows about its middle. */
export const watched = <T extends Container>(show: T): T => {
  const room = stage.height - NEWS - KEYS;
  const size = Math.min(1, room / SHOW);
  show.y = NEWS + room / 2;
  show.scale.set(show.scale.x * size, show.scale.y * size);
  return show;
};
