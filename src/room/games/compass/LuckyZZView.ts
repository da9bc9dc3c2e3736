import { BonusGame } from '../BonusGame';

export class LuckyZZView extends BonusGame {}
