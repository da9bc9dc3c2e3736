import { GameBadge } from '../GameBadge';

export class LuckyWTips extends GameBadge {}
