/*
 * Customer service panel with two tabs: foldable questions fetched as text over HTTP, and a talk
 * kept in `KFModel`. Opening the talk asks the model for replies; the mediator hears the model's
 * notices and calls back into the view to redraw, clear the input or ask again. `kfloaded` links
 * the two: it is false while replies are being fetched, and sending is refused until it is true.
 */
import { App } from '../../core/App';
import { button, cross, field, ink, panel, well, words } from '../../core/kit';
import { KFModel } from '../../core/model/KFModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { tellPlayer } from '../../core/ui/dialogs';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import { http } from '../../engine/http';
import { column, group, scroller, skinned } from '../../engine/skin';
import { KFItemView } from './KFItemView';
import { KFMsgItem } from './KFMsgItem';
import { NoticeTabBtn } from './NoticeTabBtn';

/**
 * Entries are parted by ten `#` and a line break.
 */
const ENTRIES = /#{10}\r?\n/;
const TABS = ['常见问题', '问题反馈'];
const STEP = 110;
const PATIENCE = 8000;
const OWN = '1';
/** Where the heads stand: the service's on the left, the player's on the right. */
const HEADS = [35, 635];
const WIDTH = 670;

const KFSkin = panel('客服中心', 1020, 570, {
  btnGroup: group({ x: 36, y: 80 }),
  tab1Group: well({ left: 246, right: 36, top: 70, bottom: 36 }).with({
    scroller1: scroller({ left: 18, right: 18, top: 16, bottom: 16 }).with({ listGroup: column({ gap: 6 }) }),
  }),
  tab2Group: group({ left: 246, right: 36, top: 70, bottom: 36 }).with({
    talk: well({ left: 0, right: 0, top: 0, bottom: 166 }).with({
      scroller2: scroller({ left: 18, right: 18, top: 14, bottom: 14 }).with({ msgGroup: group() }),
      emptyLab: words('遇到问题了吗？请在下方告诉我们，客服会尽快回复您~', { centerX: 0, centerY: 0, size: 24 }),
    }),
    descLab: ink({ size: 22, visible: false, wrap: false }),
    contact: words('联系方式', { x: 6, bottom: 118, size: 22 }),
    adressEdit: field({ x: 106, bottom: 102, width: 454, height: 54, size: 22, prompt: '(选填)', maxLength: 30 }),
    talkEdit: field({
      x: 0,
      bottom: 0,
      width: 560,
      height: 94,
      size: 22,
      prompt: '文字长度5-100个字',
      maxLength: 120,
      multiline: true,
    }),
    btnSure: button('发送', { color: 'green', right: 0, bottom: 10, width: 164, height: 76 }),
  }),
  closeBtn: cross,
});
class KFUI extends skinned(KFSkin, UIBase) {}

/** Common questions, and the player's talk with customer service. */
export class KFView extends PanelView<KFUI> {
  private readonly model = Director.getModelByKey(KFModel);
  private tabs: NoticeTabBtn[] = [];
  private questions: KFItemView[] = [];
  /**
   * Kept between redraws: message i reuses bubble i, and a new one is made only when the talk has
   * grown.
   */
  private readonly bubbles: KFMsgItem[] = [];
  /** Replies have been fetched since the last request. */
  private kfloaded = false;
  /**
   * Returned by `http` for the questions; `destroy` calls it if the request was made.
   */
  private letGo?: () => void;

  initView(): void {
    const ui = this.open(new KFUI());
    // The tabs must be stored before `select(0)` below, which loops over them to mark the first.
    this.tabs = TABS.map((text, i) => {
      const tab = ui.btnGroup.addChild(new NoticeTabBtn(text, i, this.select));
      tab.y = STEP * i;
      return tab;
    });
    emptied(ui.adressEdit, ui.talkEdit);
    ui.bindUIClick(ui.btnSure, this.sendText, this);
    this.select(0);
    this.loadQuestions();
  }
  /**
   * An arrow field, so it can be handed to the tabs as it is. Entering the talk fetches replies
   * unless they are already there, and clears the red marks; the questions tab needs neither.
   */
  private readonly select = (index: number): void => {
    for (const tab of this.tabs) tab.select(tab.getIndex() === index);
    this.ui.tab1Group.visible = index === 0;
    this.ui.tab2Group.visible = index === 1;
    if (index === 0) return;
    if (!this.kfloaded) this.askReplies();
    for (const key of [RedTipsUitls.KEFU, RedTipsUitls.MORE]) RedTipsUitls.removeRed(key);
  };

  // ── Questions ──────────────────────────────────────────────────────────────

  private loadQuestions(): void {
    UIUtil.startLoading();
    // The random number makes the address differ between requests, so a cached copy isn't served.
    this.letGo = http('GET', `${App.NOTICE_PATH}qanda.action?v=${Math.floor(Math.random() * 9999999)}`, {
      timeout: PATIENCE,
      // Both this and `failed` close the loading sign; a path that left it out would keep the sign
      // up.
      done: (text) => {
        UIUtil.closeLoading();
        this.fillQuestions(text);
      },
      failed: () => {
        UIUtil.closeLoading();
        popTips('加载失败~');
      },
    });
  }
  private fillQuestions(text: string): void {
    this.questions = text.split(ENTRIES).map((entry) => {
      // The first line is the question and the second the answer; further lines are ignored, and a
      // missing answer becomes empty.
      const [question, answer = ''] = entry.split(/\r?\n/);
      return this.ui.listGroup.addChild(new KFItemView(question, answer, this.toggle));
    });
  }
  /**
   * At most one answer is open. Tapping a closed question opens it and closes the others; tapping
   * the open one closes them all.
   */
  private readonly toggle = (tapped: KFItemView): void => {
    const open = !tapped.isOpen;
    for (const question of this.questions) question.open(open && question === tapped);
  };

  // ── The talk ───────────────────────────────────────────────────────────────

  askReplies(): void {
    // Blocks sending until `repliesLoaded` sets it again.
    this.kfloaded = false;
    this.model.getKFList();
  }
  repliesLoaded(): void {
    this.kfloaded = true;
    this.frshMsgList();
  }
  /**
   * Rebuilds the whole talk from the model's cache. `reset` also empties the input, which happens
   * once a message has been accepted and not at the tap, so a failed message isn't lost.
   */
  frshMsgList(reset = false): void {
    const { msgGroup, scroller2, emptyLab, descLab, talkEdit } = this.ui;
    if (reset) talkEdit.text = '';
    msgGroup.removeChildren();
    // Half a head of 70, because items are placed by the head's centre; the first head then
    // touches the top.
    let y = 35;
    const talk = this.model.getKFCache();
    emptyLab.visible = !talk.length;
    for (const [i, [direction, text]] of talk.entries()) {
      const bubble = (this.bubbles[i] ??= new KFMsgItem());
      const own = direction === OWN;
      // This hidden label doesn't wrap, so its text width is the one-line width that `setData`
      // needs. Its font size must match the bubble's, both 22.
      descLab.text = text;
      bubble.setData(text, own, descLab.textWidth);
      bubble.position.set(HEADS[Number(own)], y);
      msgGroup.addChild(bubble);
      // After a bubble 70 high the next head's centre is at 35 + 70 + 20 = 125.
      y += bubble.height + 20;
    }
    msgGroup.width = WIDTH;
    msgGroup.height = y;
    // Scrolls to the newest message: content 400 high in a window of 300 gives 100, and shorter
    // content stays at 0.
    scroller2.scrollV = Math.max(0, y - scroller2.height);
  }

  private sendText(): void {
    const { talkEdit, adressEdit } = this.ui;
    const text = talkEdit.text;
    // An empty contact is replaced by the field's prompt, so that prompt goes into the message; at
    // 4 characters it passes the length check.
    const contact = adressEdit.text || adressEdit.prompt;
    const stop = (why: string): void => {
      tellPlayer(why);
    };
    // The first check that fails gives the message and ends the chain. The state of the talk is
    // tested before the input, so the player isn't asked to correct a text that couldn't be sent
    // anyway.
    if (this.model.checkLimit()) stop('本次回复已达上限，请等待客服回复~');
    else if (!this.kfloaded) stop('无法连接服务器，请尝试关闭面板后再试~');
    else if (!text) popTips('问题描述不能为空');
    else if (contact.length > 20) popTips('联系方式不能超过20个字');
    else if (text.length < 5) popTips('描述最少需要5个字');
    else if (text.length > 100) popTips('描述不能超过100个字');
    else {
      // Line breaks are removed after the length checks, so they count towards the 5 to 100
      // characters.
      const line = text.replace(/[\r\n]/g, '');
      // The model keeps the bare text, while the text sent on the next line has the contact
      // appended in brackets.
      this.model.setSubCache(line);
      this.model.kfInfo(`${line}【${contact}】`);
    }
  }

  override destroy(): void {
    this.letGo?.();
    for (const part of [...this.tabs, ...this.questions]) part.destroy();
    super.destroy();
  }
}

/** Hears what becomes of messages and replies. */
export class KFMediator extends PanelMediator<KFView> {
  constructor(view: KFView) {
    super(view, 'KFMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    // `allSuc` marks the replies as loaded, `subSuc` redraws and clears the input, and `fresh`
    // fetches again. Other words find no entry and are ignored.
    const reactions: Record<string, () => void> = {
      allSuc: () => view.repliesLoaded(),
      subSuc: () => view.frshMsgList(true),
      fresh: () => view.askReplies(),
    };
    this.subscrib(NotifyEnum.KF, (what: string) => reactions[what]?.());
    super.onAdded();
  }
}
