import { BonusGame } from '../BonusGame';

export class LuckyFHView extends BonusGame {}
