import { BonusGame } from '../BonusGame';

export class ChooseTreasureView extends BonusGame {}
