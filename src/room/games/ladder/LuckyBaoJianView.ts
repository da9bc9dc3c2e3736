import { BonusGame } from '../BonusGame';

export class LuckyBaoJianView extends BonusGame {}
