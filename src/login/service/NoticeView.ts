/*
 * Shows the operator's notices, fetched as one text when the panel opens. `parseNotices` splits
 * that text into titles and bodies, `fill` makes a tab for each title, and `select` puts the body
 * with the tab's index on the sheet. Tabs and bodies are matched by index alone, so their order
 * has to stay the same.
 */
import { App } from '../../core/App';
import { button, cross, ink, panel, sheet } from '../../core/kit';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { UIBase } from '../../core/UIBase';
import { http } from '../../engine/http';
import { group, scroller, skinned } from '../../engine/skin';
import { NoticeTabBtn } from './NoticeTabBtn';

/**
 * Ten letters `t`, not tab characters, and a line break part the titles from the bodies.
 */
const HALVES = /t{10}\r?\n/;
const BODIES = /#{10}\r?\n/;
const STEP = 69;
const WIDTH = 640;

const NoticeUISkin = panel('公告', 980, 560, {
  btnGroup: group({ x: 40, y: 76 }),
  paper: sheet({ left: 250, right: 40, top: 70, bottom: 116 }).with({
    scroll: scroller({ left: 22, right: 22, top: 18, bottom: 18 }).with({
      infoLab: ink({ width: WIDTH, size: 24, lineSpacing: 10, wrap: true }),
    }),
  }),
  myKnowBtn: button('我知道了', { centerX: 105, bottom: 26, width: 240 }),
  closeBtn: cross,
});
class NoticeUI extends skinned(NoticeUISkin, UIBase) {}

/** Titles and texts of the operator's notices. */
export const parseNotices = (text: string): { title: string; body: string }[] => {
  const [titles, bodies = ''] = text.split(HALVES);
  // Each body follows its own line of ten `#`, so the piece before the first one is dropped.
  // Without any such line there are no bodies.
  const texts = bodies.split(BODIES).slice(1);
  // Titles `A|||B` with one body give A that body and B an empty one; surplus bodies are ignored.
  // An empty text still yields one notice, with an empty title.
  return titles.split('|||').map((title, i) => ({ title: title.trim(), body: texts[i] ?? '' }));
};

/** The operator's notices, one a tab. */
export class NoticeView extends PanelView<NoticeUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private tabs: NoticeTabBtn[] = [];
  private bodies: string[] = [];
  private letGo?: () => void;

  initView(): void {
    const ui = this.open(new NoticeUI());
    ui.bindUIClick(ui.myKnowBtn, () => this.closeView());
    this.letGo = http('GET', `${App.NOTICE_PATH}notice.action?v=${Math.floor(Math.random() * 9999999)}`, {
      done: (text) => this.fill(text),
    });
  }

  private fill(text: string): void {
    const notices = parseNotices(text);
    // Stored before `select(0)` below, which reads the first body from here.
    this.bodies = notices.map(({ body }) => body);
    this.tabs = notices.map(({ title }, i) => {
      const tab = this.ui.btnGroup.addChild(new NoticeTabBtn(title, i, this.select));
      tab.y = STEP * i;
      return tab;
    });
    this.select(0);
  }
  private readonly select = (index: number): void => {
    for (const tab of this.tabs) tab.select(tab.getIndex() === index);
    this.ui.infoLab.text = this.bodies[index] ?? '';
    // Otherwise a new notice would open at the place where the previous one had been scrolled to.
    this.ui.scroll.scrollV = 0;
  };

  /**
   * Calls what `http` returned before the tabs and the panel are taken down, as the request may
   * still be under way.
   */
  override destroy(): void {
    this.letGo?.();
    for (const tab of this.tabs) tab.destroy();
    super.destroy();
  }
}

export class NoticeMediator extends PanelMediator<NoticeView> {
  constructor(view: NoticeView) {
    super(view, 'NoticeMediator');
  }
}
