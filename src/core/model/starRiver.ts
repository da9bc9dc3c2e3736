import { T_LuckyXhbz_Table } from '../../config/rooms';
import { Director } from '../screens/Director';
import { LotteryModel } from './lotteries';

const POINTS = 3;

/** How far the player is on his way to the next draw. */
export const riverState = () => {
  const river = Director.getModelByKey(LotteryModel);
  const levels = T_LuckyXhbz_Table.getDatasByType(POINTS)[0].award[0];
  const [score, kills] = [river.getScore(), river.getKillNum()];
  const needed = river.getMaxKill(river.getTodayCount());
  const hasKills = kills >= needed;
  /** The highest that the score reaches; the first also below it. */
  const gear = Math.max(
    0,
    levels.findLastIndex((least) => score >= least),
  );
  return { levels, score, kills, needed, hasKills, gear, isReady: hasKills && score >= levels[0] };
};
