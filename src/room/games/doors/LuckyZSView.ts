import { BonusGame } from '../BonusGame';

export class LuckyZSView extends BonusGame {}
