import { BonusGame } from '../BonusGame';

export class LuckyYueLaoView extends BonusGame {}
