import { BonusGame } from '../BonusGame';

export class LuckyCSView extends BonusGame {}
