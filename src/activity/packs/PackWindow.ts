import type { EventName } from '../../config/eventList';
import { CenterEvent } from '../../core/CenterEvent';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import type { NotifyEnum } from '../../core/NotifyEnum';
import { EventCenter } from '../../core/notify';
import { Answers } from '../../core/screens/Answers';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import type { Queue } from '../../core/screens/queues';
import { UIBase } from '../../core/UIBase';
import type { HButtonBar } from '../../core/ui/HButtonBar';
import { openRules } from '../../core/ui/RuleView';
import { themeTabs } from '../../core/ui/themeTabs';
import { group, picture, skinned } from '../../engine/skin';
import type { MessageUnder } from '../../proto';
import { hangSign, PAGE, type SignLook } from '../parts/EventWindow';
import type { Figure } from '../parts/Figure';
import { TimedWindow } from '../parts/TimedWindow';

/** The room that a window without tabs has. */
export const WHOLE = { width: 1082, height: 454 };
const WINDOW = { width: 1150, height: 590 };
const TAB_STEP = 82;
const TOP = 92;

const packSkin = (theme: Theme, title: string) => {
  const { words } = wearing(theme);
  return panel(
    title,
    WINDOW.width,
    WINDOW.height,
    {
      tabGroup: group({ x: 34, y: TOP }),
      contentGroup: group({ x: 226, y: TOP, ...PAGE }),
      wholeGroup: group({ x: 34, y: TOP, ...WHOLE }),
      timeLab: words('', { x: 94, y: 60, size: 23 }),
      help: group(
        { right: 84, top: 18, width: 52, height: 52, middle: true },
        picture('cui_helpBtn_png', { width: 52, height: 52 }),
      ),
      closeBtn: cross,
    },
    theme,
  );
};
export class PackUI extends skinned(packSkin('first', ''), UIBase) {}

export interface PackLook {
  theme: Theme;
  title: string;
  rules?: string;
  /** Living letters in the place of the carved title. */
  sign?: SignLook;
  /** What sells its packs: the window closes with it. */
  event?: EventName;
}

/** A window that sells packs: it hears what the server says of them, and of each purchase. */
export abstract class PackWindow extends TimedWindow<PackUI, PackLook> {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];
  /** Whoever sends this goes to another screen: the window makes room. */
  readonly yieldsTo?: NotifyEnum;
  private readonly answers = new Answers();
  private bar?: HButtonBar;
  private letters?: Figure;

  initView(): void {
    const { theme, title, rules, sign } = this.look;
    const ui = this.open(new PackUI(packSkin(theme, sign ? '' : title)));
    if (sign) this.letters = hangSign(ui.root, sign, WINDOW);
    ui.help.visible = !!rules;
    ui.bindUIClick(ui.help, () => rules && openRules(rules));
    EventCenter.addMsg(CenterEvent.BOUGHT, this.bought, this);
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.renew, this);
    this.fill(ui);
  }
  /** Lays out what the window has for itself. */
  protected abstract fill(ui: PackUI): void;
  /** Another screen is chosen. */
  makeRoom(): void {
    Director.popViewOf(this, false);
  }
  /** Something was bought, here or elsewhere. */
  protected bought(): void {}
  /** A day has begun: what was bought on the last one can be bought anew. */
  protected renew(): void {
    this.bought();
  }

  /** Tabs on the left; the first choice is made by whoever calls. */
  protected showTabs(names: readonly string[], chosen: number, choose: (tab: number) => void, size?: number): void {
    this.bar?.destroy();
    this.bar = this.ui.tabGroup.addChild(themeTabs(this.look.theme));
    this.bar.setData(names, choose, chosen, Math.min(TAB_STEP, PAGE.height / names.length), 'v');
    this.bar.onAgain = () => this.chosenAgain();
    if (size) for (const tab of this.bar.getBtns()) tab.setTextSize(size);
  }
  /** The chosen tab was tapped once more. */
  protected chosenAgain(): void {}
  protected selectTab(tab: number): void {
    this.bar?.setSelect(tab);
  }

  protected hear<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    this.answers.hear(id, handler);
  }
  answer(id: number, message: object): boolean {
    return this.answers.pass(id, message);
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.bought, this);
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.renew, this);
    this.bar?.destroy();
    this.letters?.destroy();
    super.destroy();
  }
}

/** The controller of any of these windows; its name keeps a second one from opening over it. */
export class PackMediator extends PanelMediator<PackWindow> {
  override onAdded(): void {
    const view = this.getView();
    if (view.yieldsTo !== undefined) this.subscrib(view.yieldsTo, () => view.makeRoom());
    super.onAdded();
  }
  override hears(id: number, message: object): boolean {
    const isOwn = super.hears(id, message);
    return this.getView().answer(id, message) || isOwn;
  }
}
