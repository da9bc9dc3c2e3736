/*
 * Draws the screens that cover the stage during loading: a picture, a bar of water that grows with
 * progress, and a line of text. A shared base lays the skin out and moves bar, fish and percentage
 * together, while its two children choose the picture and the text. The base constructor starts
 * the play itself, so a child's begin hook runs before the child's own constructor body. Taking a
 * screen off leaves it whole, and playDB starts it again.
 */
import { stage } from '../../engine/display';
import { crop } from '../../engine/looks';
import { hurry } from '../../engine/resources';
import { group, label, picture, rect, skinned } from '../../engine/skin';
import { ALL, words } from '../kit';
import { UIBase } from '../UIBase';
import { MathUtils } from '../util/MathUtils';

const BAR = 1038;

/** A great picture with a bar of water on which a fish swims along. */
const LoadingSkin = group({}, rect({ ...ALL, color: 0x06264f })).with({
  bgBmp: picture(),
  root: group({ left: 0, right: 0, bottom: 0, height: 200 }, picture('loading_shade_png', ALL)).with({
    infoLab: words('', { size: 24, centerX: 0, bottom: 36, outline: 0x06264f }),
    bar: group({ width: BAR, height: 38, centerX: 0, bottom: 84 }, picture('loading_rail_png', { x: -8, y: -8 })).with({
      progressBar: picture('loading_bar_png'),
      fishAniGroup: group({ y: -40 }, picture('loading_fish_png', { x: -55, y: -38 })),
    }),
    preLab: label({ size: 30, bold: true, color: 0xffe27a, outline: 0x4a2508, centerX: 0, bottom: 140 }),
  }),
});

class LoadingScreen extends skinned(LoadingSkin, UIBase) {
  private _isPlaying = false;

  constructor() {
    super();
    this.eventMode = 'static';
    this.playDB();
  }

  /** Begins anew after the screen was taken off. */
  playDB(): void {
    // While it plays, a second call changes nothing, so the percentage does not jump back to 0.
    // After destroy the flag is down and the call works again.
    if (this._isPlaying) return;
    this._isPlaying = true;
    this.preLab.text = '0%';
    this.begin();
  }
  setTipsText(text: string): void {
    this.infoLab.text = text;
  }
  setProgress(loaded: number, total: number): void {
    // Progress past the total stays at the full bar. With 3 of 4 loaded, part is 0.75: the bar
    // shows 778.5 of its 1038 pixels, the fish stands at 778.5 and the label reads 75%.
    const part = Math.min(1, loaded / total);
    crop(this.progressBar, { x: 0, y: 0, width: BAR * part, height: 20 });
    this.fishAniGroup.x = BAR * part;
    this.preLab.text = `${Math.floor(100 * part)}%`;
  }
  /**
   * Takes the screen off the stage without calling the inherited destroy, so that the same object
   * can be added and played again.
   */
  override destroy(): void {
    this._isPlaying = false;
    this.removeFromParent();
  }

  /**
   * Called from the base constructor through playDB: an override may use the skin's labels, but no
   * field that the child class sets up itself.
   */
  protected begin(): void {}
  /** Fills the stage with a picture of this design size. */
  protected dress(key: string, width: number, height: number): void {
    const picture = this.bgBmp;
    picture.key = key;
    picture.pivot.set(width / 2, height / 2);
    // The larger ratio wins, so no edge stays bare and the picture may stick out on the other
    // axis. A picture of 1280 by 576 on a stage of 1600 by 576 is scaled by 1.25 and becomes 720
    // high. It is not shrunk below its design size.
    picture.scale.set(Math.max(1, stage.width / width, stage.height / height));
    picture.position.set(stage.width / 2, stage.height / 2);
  }
}

/** Covers the stage while the client starts. */
export class LoadingHallView extends LoadingScreen {
  setBg(): void {
    this.dress('loading_bg_jpg', 1280, 576);
  }
  protected override begin(): void {
    this.setTipsText('首次加载时间较长,请耐心等待~');
  }
}

const TIPS = [
  '使用【锁定卡】可以提升捕鱼概率喲！',
  '使用【狂暴卡】可以让捕鱼概率翻倍！',
  '使用【分身卡】可以让捕鱼更效率！',
  '每个房间中的BOSS玩法，都有丰厚的奖励回报，一定要参与！',
  '一定要提升炮倍，炮倍越高有趣的玩法就越多！',
  '每日登录奖励一定要记得领取呀！',
  '提升共鸣等级可大幅提高捕获效率。',
  '限购礼包一般都超级优惠，也许有你心仪的商品呐！',
  '这里弹头是宝贝，品质越高越珍贵！',
  '房间中的补给包，可以助你更轻松取胜！',
];
/**
 * Design sizes of pictures that differ from the usual 1000 by 428, which getSizeByName gives for a
 * name not listed here.
 */
const SIZES: Readonly<Record<string, [number, number]>> = {
  loading_bg1_png: [1083, 463],
  loading_bg5_png: [1000, 537],
};
/** The octopus, the dragon and the ice, the beasts: what is at home where the player is going. */
export const pictureOf = (roomType: number): string => {
  if (roomType === 1) return 'loading_bg1_png';
  // The bound is exclusive: 1001 gets this picture, 1000 falls through to the last line.
  if (roomType === 2 || roomType > 1000) return 'loading_bg5_png';
  return roomType === 3 ? 'loading_bg3_png' : 'loading_bg4_png';
};

/** Covers the stage on the way into a room. */
export class LoadingRoomView extends LoadingScreen {
  constructor(roomType: number) {
    super();
    this.setBg(roomType);
    this.setProgress(0, 1);
  }
  setBg(roomType: number): void {
    const key = pictureOf(roomType);
    hurry([key]);
    this.dress(key, ...this.getSizeByName(key));
  }
  getSizeByName(name: string): [width: number, height: number] {
    return SIZES[name] ?? [1000, 428];
  }
  protected override begin(): void {
    this.setTipsText(MathUtils.getRandomElement(TIPS) ?? TIPS[0]);
  }
}
