import { BonusGame } from '../BonusGame';

export class LuckyTSTXView extends BonusGame {}
