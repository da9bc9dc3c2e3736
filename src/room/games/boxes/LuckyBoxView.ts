import { BonusGame } from '../BonusGame';

export class LuckyBoxView extends BonusGame {}
