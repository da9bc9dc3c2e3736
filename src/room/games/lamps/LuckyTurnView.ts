import { BonusGame } from '../BonusGame';

export class LuckyTurnView extends BonusGame {}
