import { BonusGame } from '../BonusGame';

export class LuckyZZJView extends BonusGame {}
