import { BonusGame } from '../BonusGame';

export class LuckyHSView extends BonusGame {}
