import { BonusGame } from '../BonusGame';

export class LuckyShouXingLayer extends BonusGame {}
