import { BonusGame } from '../BonusGame';

export class LuckyWheelRealView extends BonusGame {}
