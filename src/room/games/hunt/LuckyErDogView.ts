import { BonusGame } from '../BonusGame';

export class LuckyErDogView extends BonusGame {}
