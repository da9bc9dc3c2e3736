import type { PlayerData } from './player';

/** Whether the operator has opened for a player what has no place in the activity center now. */
export const seesHidden = ({ notes }: PlayerData): boolean => notes.trial === true;
export const showHidden = ({ notes }: PlayerData, on: boolean): void => {
  notes.trial = on;
};
