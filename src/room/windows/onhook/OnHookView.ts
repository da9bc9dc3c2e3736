/*
 * Lets the player set up automatic play: which skills to use, how many cards each may take, what
 * to aim at and whether to release skills. The settings live in OnHookModel, and the view keeps no
 * copy of its own. A click changes the model through set, which then redraws the whole panel from
 * it by show. A refresh notification goes through the mediator to resetView, which also has the
 * model sync its data first.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { FilterEnmu } from '../../../core/effects/FilterEnmu';
import { LockChange, OnHookModel, SkillAutoRelease } from '../../../core/model/OnHookModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { superCardEnd } from '../../../core/session/player';
import { getShop } from '../../../core/session/purchases';
import { openRules } from '../../../core/ui/RuleView';
import { SliderBar } from '../../../core/ui/SliderBar';
import { popTips } from '../../../core/ui/tips';
import * as UIUtil from '../../../core/ui/UIUtil';
import { DARKENS } from '../../../core/ui/UIWrap';
import { type Container, Picture } from '../../../engine/display';
import { OnHookUI } from './OnHookUI';

const SUPER_MONTH_CARD = '802';
const RUNNING = '请先停止自动挂机.';
/**
 * The literal types let names such as `check${n}Btn` and `_cur${n}Num` be checked by the compiler;
 * a plain number would not do.
 */
const BUDGETS = [1, 2, 3] as const;
type Budget = (typeof BUDGETS)[number];

const spends = (name: string): string =>
  `1.勾选后，将开启自动${name}功能，自动锁定并消耗${name}道具.\n2.取消勾选后，将停止使用${name}道具.\n3.可选择使用${name}道具的数量.`;
/**
 * In the order of the help buttons, help1Btn to help5Btn, as the two are paired by index.
 */
const HELP = [
  spends('锁定'),
  spends('狂暴'),
  spends('分身'),
  '1.智能模式：智能判断优先级并锁定目标.\n2.优先特殊鱼：优先锁定特殊鱼，场上无特殊鱼时按智能模式锁定.\n3.优先BOSS：优先锁定BOSS，场上无BOSS时按智能模式锁定.',
  '1.自动释放：挂机期间将自动释放炮翅、神兵及秘书技能。如：天雷斩、暗雷阵、神兵技能等.\n2.不使用：挂机期间不会自动释放技能.',
];

/** What the gun does while it plays by itself. */
export class OnHookView extends PanelView<OnHookUI> {
  private readonly model = Director.getModelByKey(OnHookModel);
  private sliders: SliderBar[] = [];

  initView(): void {
    // Comes before the first drawing, since show reads the model.
    this.model.asyncData();
    const ui = this.open(new OnHookUI());
    const { model } = this;
    // Sliders are kept in the order of BUDGETS, so skill n has the slider at n - 1.
    this.sliders = BUDGETS.map((n) => {
      ui.bindUIClick(ui[`check${n}Btn`], () => this.toggle(n), this, ...DARKENS);
      ui.bindUIClick(ui[`resouce${n}Btn`], () => this.step(n, -1));
      ui.bindUIClick(ui[`add${n}Btn`], () => this.step(n, 1));
      return this.addSlider(n);
    });
    for (const [button, mode] of [
      [ui.check4_1Btn, LockChange.AUTO],
      [ui.check4_2Btn, LockChange.Special],
      [ui.check4_3Btn, LockChange.Boss],
    ] as const) {
      ui.bindUIClick(button, () => this.set(() => model.setLockType(mode)), this, ...DARKENS);
    }
    for (const [button, mode] of [
      [ui.skill5_1Btn, SkillAutoRelease.Auto],
      [ui.skill5_2Btn, SkillAutoRelease.NoRelease],
    ] as const) {
      ui.bindUIClick(button, () => this.set(() => model.setSkillAutoRelease(mode)), this, ...DARKENS);
    }
    for (const [i, text] of HELP.entries()) {
      ui.bindUIClick([ui.help1Btn, ui.help2Btn, ui.help3Btn, ui.help4Btn, ui.help5Btn][i], () => openRules(text));
    }
    ui.bindUIClick(ui.changeBtn, () => {
      // The panel stays open when the model refuses to start.
      if (model.start()) this.closeView();
    });
    ui.bindUIClick(ui.activeBtn, () => {
      UIUtil.startLoading();
      getShop(SUPER_MONTH_CARD);
    });
    this.show();
  }
  private addSlider(n: Budget): SliderBar {
    const thumb = new Picture('cui_sprobar_png');
    thumb.middle = true;
    const track = Object.assign(new Picture('onhookui_pro_png', 9), { width: 263 });
    const fill = Object.assign(new Picture('onhookui_pro1_png', 5), { width: 257 });
    const slider = new SliderBar(track, fill, thumb);
    slider.setBGCenter(257, 11);
    // The lower end matches spend, which raises smaller counts to 1 before it applies the limit.
    slider.setMinValue = 1;
    // Dragging may give fractions; spend rounds them, and the redraw puts the thumb on the rounded
    // count.
    slider.on('slide', (value) => this.set(() => this.spend(n, value)));
    return this.ui[`slider${n}Group`].addChild(slider);
  }
  /** The choice or the cards have changed. */
  resetView(): void {
    this.model.asyncData();
    this.show();
  }

  /**
   * Changes made in the panel pass through here, so the ticks, numbers and sliders follow the
   * model.
   */
  private set(change: () => void): void {
    change();
    this.show();
  }
  private toggle(n: Budget): void {
    const { model } = this;
    const free = [PropEnum.LOCK, PropEnum.FREE_RAGE, PropEnum.FREE_CLONE][n - 1];
    // A free card goes first while the player has one: with 2 free rage cards the click switches
    // FREE_RAGE, with none RAGE. Locking has no free kind, so both lists hold the same card for
    // it.
    const card = CONFIG.getPropNum(free) > 0 ? free : [PropEnum.LOCK, PropEnum.RAGE, PropEnum.CLONE][n - 1];
    // Free and paid cards have separate switches in the model, so the one to flip is looked up by
    // the card just chosen.
    const on: Partial<Record<PropEnum, boolean>> = {
      [PropEnum.LOCK]: model._autoLock,
      [PropEnum.RAGE]: model._autoRage,
      [PropEnum.FREE_RAGE]: model._autoFreeRage,
      [PropEnum.CLONE]: model._autoClone,
      [PropEnum.FREE_CLONE]: model._autoFreeClone,
    };
    this.set(() => model.setAutoStatus(card, !on[card]));
  }
  private step(n: Budget, by: number): void {
    // Step buttons do nothing but show a hint while automatic play runs. Otherwise they move by
    // the skill's own step: 10 with a step of 5 becomes 5 or 15.
    if (this.model.getUseing()) popTips(RUNNING);
    else this.set(() => this.spend(n, this.model[`_cur${n}Num`] + by * this.model[`_step${n}Count`]));
  }
  private spend(n: Budget, count: number): void {
    // The limit is applied last and wins over the minimum: with a limit of 20, 25 becomes 20 and
    // -2 becomes 1, but with a limit of 0 the count is 0.
    this.model[`_cur${n}Num`] = Math.min(Math.max(1, Math.round(count)), this.model[`_limit${n}Num`]);
  }

  private show(): void {
    const { ui, model, sliders } = this;
    // Must stay in the order of BUDGETS: lock, rage, clone.
    const chosen = [model._autoLock, model.regeStatus, model.cloneStatus];
    for (const n of BUDGETS) {
      const on = chosen[n - 1];
      ui[`check${n}Sel`].visible = on;
      // The count can be stepped only while its skill is ticked.
      for (const button of [ui[`resouce${n}Btn`], ui[`add${n}Btn`]]) enable(button, on);
      ui[`num${n}Lab`].text = `${model[`_cur${n}Num`]}`;
      sliders[n - 1].setMaxValue = model[`_limit${n}Num`];
      sliders[n - 1].value = model[`_cur${n}Num`];
      sliders[n - 1].setEnable(on);
    }
    ui.check4_1Sel.visible = model._lockType === LockChange.AUTO;
    ui.check4_2Sel.visible = model._lockType === LockChange.Special;
    ui.check4_3Sel.visible = model._lockType === LockChange.Boss;
    ui.skill5_1Sel.visible = model.getSkillAutoRelease() === SkillAutoRelease.Auto;
    ui.skill5_2Sel.visible = model.getSkillAutoRelease() === SkillAutoRelease.NoRelease;
    ui.btnLab.text = model.getUseing() ? '挂机中...' : '开始挂机';
    // Without the card the shade covers the settings, and the button to get the card takes the
    // place of the start button.
    const hasCard = superCardEnd() > 0;
    ui.lockGroup.visible = ui.activeBtn.visible = !hasCard;
    ui.changeBtn.visible = hasCard;
  }

  override destroy(): void {
    for (const slider of this.sliders) slider.destroy();
    super.destroy();
  }
}
const enable = (button: Container, on: boolean): void => {
  // Setting the filters to null takes the grey away again. The event mode goes with it, so a grey
  // button gets no taps either.
  button.filters = on ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  button.eventMode = on ? 'static' : 'none';
};

export class OnHookCtr extends PanelMediator<OnHookView> {
  constructor(view: OnHookView) {
    super(view, 'OnHookCtr');
  }
  override onAdded(): void {
    this.subscrib(NotifyEnum.ON_HOOK_FRESH, () => this.getView().resetView());
    super.onAdded();
  }
}
