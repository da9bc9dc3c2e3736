import { BonusGame } from '../BonusGame';

export class LuckyYHView extends BonusGame {}
