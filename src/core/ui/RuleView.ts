import type { Container } from '../../engine/display';
import { column, scroller, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { cross, ink, panel, sheet } from '../kit';
import { Director } from '../screens/Director';
import { UIBase } from '../UIBase';
import * as UIUtil from './UIUtil';

const RuleSkin = panel('规则说明', 900, 570, {
  paper: sheet({ left: 44, right: 44, top: 70, bottom: 44 }).with({
    scroller: scroller({ left: 26, right: 26, top: 18, bottom: 18 }).with({
      listGroup: column({}).with({ ruleLab: ink({ width: 760, size: 26, lineSpacing: 12 }) }),
    }),
  }),
  closeBtn: cross,
});

/** The rules of a screen, as text or as a picture. */
class RuleView extends skinned(RuleSkin, UIBase) {
  /** It opens or closes: taps wait. */
  private _bPop = false;

  constructor() {
    super();
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.pushUIClickTarget(this.closeBtn);
    this.closeBtn.on('pointertap', this.close, this);
    this.on('onStage', this.playAni, this);
  }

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

  private playAni(): void {
    this._bPop = true;
    UIUtil.popView(this.root, () => {
      this._bPop = false;
    });
  }
  private close(): void {
    if (this._bPop) return;
    this._bPop = true;
    this.scroller.scrollV = 0;
    UIUtil.closeView(this.root, () => this.removeFromParent());
  }
}

let view: RuleView | undefined;
/** Shows the rules of a screen over it: there is one sheet for all. */
export const openRules = (content: string | Container): void => {
  view ??= new RuleView();
  view.setRuleLab(content);
  Director.getUILayer().addChild(view);
};
