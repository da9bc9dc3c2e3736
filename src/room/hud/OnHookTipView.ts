import { Group } from '../../engine/display';

/** Over the own seat while the game plays by itself. */
export class OnHookTipView extends Group {}
