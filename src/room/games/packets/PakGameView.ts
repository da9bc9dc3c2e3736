import { BonusGame } from '../BonusGame';

export class PakGameView extends BonusGame {}
