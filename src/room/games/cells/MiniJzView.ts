import { BonusGame } from '../BonusGame';

export class MiniJzView extends BonusGame {}
