import { BonusGame } from '../BonusGame';

export class MiniLbView extends BonusGame {}
