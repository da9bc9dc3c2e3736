import type { Container } from '../../engine/display';
import { column, scroller, skinned } from '../../engine/skin';
import { cross, ink, panel, sheet } from '../kit';
import { PopUp } from './PopUp';

const RuleSkin = panel('规则说明', 900, 570, {
  paper: sheet({ left: 44, right: 44, top: 70, bottom: 44 }).with({
    scroller: scroller({ left: 26, right: 26, top: 18, bottom: 18 }).with({
      listGroup: column({}).with({ ruleLab: ink({ width: 760, size: 26, lineSpacing: 12 }) }),
    }),
  }),
  closeBtn: cross,
});

/** The rules of a screen, as text or as a picture. */
class RuleView extends skinned(RuleSkin, PopUp) {
  setRuleLab(content: string | Container): void {
    for (const old of this.listGroup.children.slice(1)) old.removeFromParent();
    this.ruleLab.text = typeof content === 'string' ? content : '';
    this.ruleLab.visible = typeof content === 'string';
    if (typeof content !== 'string') {
      content.eventMode = 'static';
      this.listGroup.addChild(content);
    }
    this.scroller.scrollV = 0;
  }
}

let view: RuleView | undefined;
/** Shows the rules of a screen over it: there is one sheet for all. */
export const openRules = (content: string | Container): void => {
  view ??= new RuleView();
  view.setRuleLab(content);
  view.open();
};
