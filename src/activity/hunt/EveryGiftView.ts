/*
 * Holds two pages in one window, the treasure hunt and the stepped packs. `fill` wires the two
 * page tabs and passes each server reply to the page or opening it belongs to, and `changePage`
 * swaps the page in the content group. Both pages are made with the window and live as long as it
 * does, so replies reach them even while they are hidden.
 */
import { CONFIG } from '../../core/CONFIG';
import { wearing } from '../../core/kitThemes';
import { UIBase } from '../../core/UIBase';
import { stage } from '../../engine/display';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { type PackUI, PackWindow } from '../packs/PackWindow';
import { Figure } from '../parts/Figure';
import { ChainPage } from './ChainPage';
import { TreasurePage } from './TreasurePage';
import { BALL, THEME } from './theme';

const RULES = [
  '1. 寻宝中的每个奖励都有一个随机区间，若不满意当前奖励，可使用【刷新】功能，重新获取奖励。',
  '2. 每次购买会获得一些【刷新】次数，用于重新获取奖励。',
  '3. 最终奖励将会以随机到的最高奖励为结果。',
  '4. 每日寻宝会在 00：00 进行重置。',
].join('\n');
const NAMES = ['每日寻宝', '每日礼包'];

const { tab, tabOn } = wearing(THEME);
const PLACE = { y: 0, height: 60 };
const PageTabs = group({ x: 382, y: 552 }).with({
  tab1Btn: tab(NAMES[0], { x: 0, ...PLACE }),
  tab2Btn: tab(NAMES[1], { x: 206, ...PLACE }),
  tab1SelBmp: tabOn(NAMES[0], { x: 0, ...PLACE }),
  tab2SelBmp: tabOn(NAMES[1], { x: 206, ...PLACE }),
});
class PageTabsUI extends skinned(PageTabs, UIBase) {}

/** What is sold anew each day: treasures for tech balls, and prices in three steps. */
export class EveryGiftView extends PackWindow {
  private readonly tabs = new PageTabsUI();
  private readonly treasures = new TreasurePage((names, at, choose) => this.showTabs(names, at, choose));
  private readonly chains = new ChainPage((names, at, choose) => this.showTabs(names, at, choose));

  /** A chest bursts: sea folk swim out of it, and the window. */
  private readonly chest = new Figure({ art: 'every_start', enters: 'every_start_span', rests: 'every_start_idle' });
  private stop?: () => void;

  /** `isPaid` opens the treasure that was bought elsewhere. */
  constructor(
    private readonly first = 1,
    isPaid = false,
  ) {
    super({ theme: THEME, title: '每日寻宝', rules: RULES });
    this.treasures.isPaid = isPaid;
  }
  protected fill(ui: PackUI): void {
    const { tabs, treasures, chains } = this;
    ui.root.addChild(tabs);
    tabs.bindUIClick(tabs.tab1Btn, () => this.changePage(1));
    tabs.bindUIClick(tabs.tab2Btn, () => this.changePage(2));
    // Both pages share this reply: type 1 is for the treasures and any other goes to the chains,
    // which ask with type 2.
    this.hear(Id.EveryGiftRes, (reply: AppMsg.EveryGiftRes) => (reply.type === 1 ? treasures : chains).setData(reply));
    this.hear(Id.EveryFAwardRes, (reply: AppMsg.EveryFAwardRes) => treasures.opening.drawn(reply));
    this.hear(Id.EveryGetAwardRes, (reply: AppMsg.EveryGetAwardRes) => treasures.opening.claimed(reply));
    this.changePage(this.first);
  }
  override playAni(): void {
    const { chest, ui } = this;
    chest.position.set(stage.width / 2, stage.height / 2);
    // Before the shade, behind the window.
    ui.addChildAt(chest, 1);
    // The window is hidden until the chest calls back, and its own entrance starts only then;
    // `moving` is set here to cover that wait.
    this.moving = true;
    ui.root.visible = false;
    // Kept for `destroy`, since the window can go while the chest is still on its way.
    this.stop = chest.shown(() => {
      ui.root.visible = true;
      super.playAni();
    });
  }
  private changePage(page: number): void {
    const { tab1SelBmp, tab2SelBmp } = this.tabs;
    const { contentGroup, help } = this.ui;
    // Any number but 2 means the hunt. Its rules button is hidden on the other page.
    const isHunt = page !== 2;
    tab1SelBmp.visible = help.visible = isHunt;
    tab2SelBmp.visible = !isHunt;
    contentGroup.removeChildren();
    // The former page was only detached and keeps its state. The new one is added before `open`,
    // because a ChainPage puts up its tabs on a reply only while it has a parent.
    contentGroup.addChild(isHunt ? this.treasures : this.chains).open();
  }
  protected override bought(): void {
    this.treasures.ballLab.text = `${CONFIG.getPropNum(BALL)}`;
  }
  protected override renew(): void {
    this.treasures.renew();
    this.chains.renew();
  }
  override destroy(): void {
    this.stop?.();
    this.chest.destroy();
    // At most one page is in the content group, so the other wouldn't go with the window; both are
    // destroyed by hand.
    this.treasures.destroy();
    this.chains.destroy();
    this.tabs.destroy();
    super.destroy();
  }
}
