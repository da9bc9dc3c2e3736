import { BonusGame } from '../BonusGame';

export class LuckyLuXingView extends BonusGame {}
