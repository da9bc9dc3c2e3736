import { GameBadge } from '../GameBadge';

export class LuckyTurnTips extends GameBadge {}
