import { PropEnum } from '../../config/enums/items';
import { FREE_SKILLS } from '../../config/rooms';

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
  /** How often each skill may still be used in this run; the bag's cards have nothing to do with it. */
  skills: Record<number, number>;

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
    const [rages, clones] = values.slice(7);
    this.skills = DjsObj.skillsOf(rages, clones);
  }
  /** As each run begins. */
  static skillsOf(rages = FREE_SKILLS, clones = FREE_SKILLS): Record<number, number> {
    return { [PropEnum.FREE_RAGE]: rages, [PropEnum.FREE_CLONE]: clones };
  }
}
