/*
 * Plays just as BonusGame does, with nothing added or overridden.
 */
import { BonusGame } from '../BonusGame';

export class LuckyWZTView extends BonusGame {}
