import { BonusGame } from '../BonusGame';

export class LuckyZWView extends BonusGame {}
