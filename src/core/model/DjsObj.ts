import { PropEnum } from '../../config/enums/items';
import { FREE_SKILLS } from '../../config/rooms';

const SKILLS = [PropEnum.FREE_RAGE, PropEnum.FREE_CLONE];

/** How one seat stands in the points match. */
export class DjsObj {
  /** Today's best score. */
  maxScore: number;
  /** Today's rank; 0 for none. */
  maxRank: number;
  /** Left in this run; none when no run is on. */
  bulletCount: number;
  curScore: number;
  /** Today's entries: they raise the fee of the next. */
  joinTime: number;
  /** Percents that the next run's score gains. */
  power: number;
  /** 1 when today's first reward is earned. */
  getAward: number;
  /** How often each skill may still be used in this run; those that aren't counted here use up the bag's cards. */
  readonly skills: Record<number, number> = {};

  /** The server writes the values in this order, with commas between them. */
  constructor(matchInfo: string) {
    const values = matchInfo.split(',').map((value) => Number(value) || 0);
    [
      this.maxScore = 0,
      this.maxRank = 0,
      this.bulletCount = 0,
      this.curScore = 0,
      this.joinTime = 0,
      this.power = 0,
      this.getAward = 0,
    ] = values;
    for (const [i, left] of values.slice(7, 9).entries()) this.skills[SKILLS[i]] = left;
  }
  /** At midnight another day's entries, scores and rewards begin. */
  beginDay(): void {
    this.maxScore = this.maxRank = this.joinTime = this.power = this.getAward = 0;
  }
  /** As each run begins. */
  renewSkills(): void {
    for (const card in this.skills) this.skills[card] = FREE_SKILLS;
  }
}
