/*
 * Lays out the login screen: the art, a column of buttons at the left, the start button, the
 * account's name and the line for the agreements. It handles no taps itself; LoginView binds them
 * and fills in the texts. The constructor adds what depends on the screen's offset, and the tick
 * is the one state that can be switched here.
 */
import { ALL, words } from '../core/kit';
import { ScreenFit } from '../core/motion/ScreenFit';
import { UIBase } from '../core/UIBase';
import { stage } from '../engine/display';
import { group, late, picture, rect, skinned } from '../engine/skin';

const DEEP = 0x06264f;
/** What the law wants on the first screen. */
const ADVICE =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';
/** Drawn for 720 lines: a lower stage shows less of the sea above the name. */
const LOW = 640;

/**
 * The picture's key is made from the name, so `notice` gives `login_notice_png`. The four buttons
 * stand 110 apart and are 104 high, which leaves 6 between them.
 */
const side = (key: string, y: number) =>
  group({ y, width: 92, height: 104, middle: true }, picture(`login_${key}_png`));
const strip = picture('login_strip_png', { borders: 29, ...ALL });

/**
 * The root sits in a `late` callback, so the stage's height is read when that runs and not while
 * the module loads. At a height of 720 the logo starts at (720 - 640) / 4 = 20. At 500 the sum
 * gives -35, which is held at -20, and the logo takes its smaller size.
 */
const FishLoginSkin = group().with({
  bg: picture('login_bg_png'),
  root: late(() =>
    group(
      ALL,
      picture('login_mermaid_png', { left: 70, bottom: 60 }),
      picture('login_dragon_png', { right: 40, bottom: 80 }),
      picture('login_logo_png', {
        centerX: 0,
        top: Math.max(-20, (stage.height - LOW) / 4),
        width: stage.height < LOW ? 887 : 1120,
        height: stage.height < LOW ? 301 : 380,
      }),
      words(ADVICE, { centerX: 0, bottom: 8, size: 21, outline: DEEP }),
    ).with({
      btnNotice: side('notice', 74),
      btnKF: side('service', 184),
      btnNickLogin: side('account', 294),
      btnChange: side('switch', 404),
      tipsBtn: group({ right: 26, top: 24, width: 78, height: 100, middle: true }, picture('login_age_png')),
      btnLogin: group({ centerX: 0, bottom: 112, width: 320, height: 132, middle: true }, rect({ ...ALL, alpha: 0 })),
      accountGroup: group({ centerX: 0, bottom: 250, width: 330, height: 56 }, strip).with({
        accountLab: words('', { centerX: 0, centerY: 0, size: 26 }),
      }),
      agreeBtn: group(
        { centerX: 0, bottom: 46, width: 570, height: 56 },
        strip,
        picture('cui_check_png', { x: 10, centerY: 0 }),
        words('我已阅读并同意《用户协议》和《隐私保护政策》', { x: 70, centerY: 0, size: 22 }),
      ).with({ selectBmp: picture('cui_checkOn_png', { x: 10, centerY: 0, visible: false }) }),
      versionLab: words('', { right: 14, bottom: 42, size: 21, outline: DEEP }),
    }),
  ),
});

/** What the login screen shows. */
export class FishLoginUI extends skinned(FishLoginSkin, UIBase) {
  constructor() {
    super();
    const inset = ScreenFit.offsetX;
    // The skin gives these buttons just a `y`; their `x` follows the screen's offset. With an
    // offset of 40 three of them stand at 76.5 and the account button at 78.
    this.btnNotice.x = this.btnKF.x = this.btnChange.x = inset + 36.5;
    this.btnNickLogin.x = inset + 38;
  }
  agreeInfoSelect(on: boolean): void {
    // The tick has the same place as the empty box, so showing it is enough and the box can stay.
    this.selectBmp.visible = on;
  }
}
