/*
 * Shows one of two legal texts in a scrolling window and, where allowed, offers to withdraw
 * consent. `initView` sets up title and buttons and starts the download, and `fill` adds the
 * paragraphs when the text arrives. Withdrawing passes through two questions before the stored
 * consent is cleared and the login starts over.
 */
import { App } from '../core/App';
import { caption, panel, plate, well } from '../core/kit';
import { CacheModel } from '../core/model/CacheModel';
import * as LoaderUtils from '../core/res/LoaderUtils';
import { Director } from '../core/screens/Director';
import { PanelView } from '../core/screens/PanelView';
import * as GlobalManager from '../core/session/GlobalManager';
import { Language } from '../core/text/Language';
import { UIBase } from '../core/UIBase';
import { openSmallConfirmByTwoButton } from '../core/ui/dialogs';
import { popTips } from '../core/ui/tips';
import { column, group, picture, scroller, skinned } from '../engine/skin';
import { Label } from '../engine/text';

const PARAGRAPHS = ':::::';
/**
 * The paper is 800 - 40 - 40 = 720 wide and its scroller leaves 22 and 18 free, so 680 remain and
 * a line of 675 fits.
 */
const WIDTH = 675;
const cancelling = '您正在进行取消同意《用户协议》和《隐私保护政策》';

const key = { width: 200, bottom: 30 } as const;

const AgreeInfoSkin = panel('', 800, 570, {
  titleBg: picture('', { centerX: 0, centerY: 8 }),
  paper: well({ left: 40, right: 40, top: 66, height: 376 }).with({
    scroll: scroller({ left: 22, right: 18, top: 14, bottom: 14 }).with({ txtGroup: column({ gap: 16 }) }),
  }),
  foot: group({ x: 40, width: 720, top: 0, bottom: 0 }).with({
    fqBtn: plate({ ...key, color: 'blue' }, caption('不同意', 30)),
    tyBtn: plate(key, caption('同意', 30)),
  }),
});
class AgreeInfoUI extends skinned(AgreeInfoSkin, UIBase) {}

/** The user agreement (1) or the privacy policy (2), to read. From the settings it can be withdrawn. */
export class AgreeInfoView extends PanelView<AgreeInfoUI> {
  constructor(
    private readonly isCancel: boolean,
    private readonly xyType: number,
  ) {
    super();
  }

  initView(): void {
    const ui = this.open(new AgreeInfoUI());
    // It hangs with the window's sign, which is smaller where the stage is low.
    ui.windowSign.addChild(ui.titleBg);
    // Any type other than 1 counts as the privacy policy. The file below is chosen by the same
    // test, and the two must stay alike or a title would stand over the wrong text.
    ui.titleBg.key = this.xyType === 1 ? 'notice_title1_png' : 'notice_title2_png';
    ui.fqBtn.visible = this.isCancel;
    ui.fqBtn.x = 236;
    // Alone, the button takes the middle of the 720 wide foot; beside the other one it moves to
    // 461.
    ui.tyBtn.x = this.isCancel ? 461 : 360;
    ui.bindUIClick(ui.tyBtn, () => this.closeView());
    ui.bindUIClick(ui.fqBtn, this.withdraw, this);
    const file = this.xyType === 1 ? 'agreeInfo.action' : 'privacyInfo.action';
    // The random number makes the address differ from one opening to the next, so a cached copy of
    // an older text is not shown.
    LoaderUtils.loadTextFile(`${App.NOTICE_PATH}${file}?v=${Math.floor(Math.random() * 9999999)}`, this.fill, () => {
      popTips('协议获取失败，稍后再试~');
    });
  }

  /**
   * An arrow property, because it is handed over as a bare callback and still needs `this`.
   */
  private readonly fill = (text: string): void => {
    const { txtGroup } = this.ui;
    // Each piece between separators becomes a label of its own, so a text with two separators
    // gives three.
    for (const paragraph of text.split(PARAGRAPHS)) {
      const label = new Label({ color: 0xc0e9ff, size: 21, lineSpacing: 10, wrap: true });
      label.width = WIDTH;
      label.runs = Language.getTextFiled(paragraph.trim());
      txtGroup.addChild(label);
    }
  };
  private withdraw(): void {
    this.leave();
    openSmallConfirmByTwoButton(
      () => {
        // Here the roles are turned round: the OK button keeps the player in the game and has
        // nothing to do, while the cancel button carries out the withdrawal.
        const sure = openSmallConfirmByTwoButton(null, withdrawn, `${cancelling}，取消将会直接关闭游戏哦~`);
        sure.setOkBtnLabel('继续游戏');
        sure.setCancelBtnLabel('仍然取消');
      },
      null,
      `${cancelling}操作哦~`,
    );
  }
}

const withdrawn = (): void => {
  // Has to come before the new login, since the login scene reads this flag to decide whether it
  // must ask again.
  Director.getModelByKey(CacheModel).setAgreeXY(0);
  GlobalManager.reLogin();
};
