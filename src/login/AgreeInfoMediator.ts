/*
 * Ties the agreement reader to the panel mediator base and gives it a name.
 */
import { PanelMediator } from '../core/screens/PanelMediator';
import type { AgreeInfoView } from './AgreeInfoView';

export class AgreeInfoMediator extends PanelMediator<AgreeInfoView> {
  constructor(view: AgreeInfoView) {
    super(view, 'AgreeInfoMediator');
  }
}
