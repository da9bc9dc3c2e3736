import { BonusGame } from '../BonusGame';

export class FindBoxView extends BonusGame {}
