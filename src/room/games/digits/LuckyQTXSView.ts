import { BonusGame } from '../BonusGame';

export class LuckyQTXSView extends BonusGame {}
