/*
 * Plays the celebration of a new VIP level. initView starts the sound, the lines of the level and
 * the entrance all at once; when the bands of light have crossed, the badge plays, and when that
 * is done a tap may close the view. The steps are chained by callbacks, so one that doesn't call
 * back would leave the view open.
 */
import { T_VipLevel_Table } from '../../config/general';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, carved, gold, sheet, words } from '../../core/kit';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { FullView } from '../../core/screens/FullView';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { Copies } from '../../core/ui/Rows';
import { VipBadge } from '../../core/ui/VipBadge';
import { Picture, stage } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, type Tween, tween } from '../../engine/tween';
import { Perk } from './VipView';

/** Ten of them fill the sheet. */
const LINE = 38;

const VipLvUpSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ width: 1280, height: 600, centerX: 0, centerY: 0 }).with({
    zuoBmp: picture('shop_beams_png', { x: 386, y: 300, scale: 2.2, middle: true }),
    effectGroup: own(() => new VipBadge(1.2), { x: 386, y: 300 }),
    getBmp: carved('恭喜升级', 52, { x: 790, y: 34, color: 0xffe27a }),
    fontBmp: gold('', { x: 1020, y: 30, size: 60 }),
    infoGroup: sheet({ x: 660, y: 116, width: 600, height: 424 }).with({ list: group({ x: 26, y: 24 }) }),
    desLab: words('点击屏幕继续', { x: 820, y: 556, size: 26, visible: false }),
  }),
});
/**
 * The two parts of the entrance add up to the crossing, 210 + 125 = 335, so titles, light and
 * bands end together.
 */
const [GROW, SETTLE, CROSS] = [210, 125, 335];
/** So far the plate and the titles swing past their places. */
const PAST = 22;

class VipLvUpUI extends skinned(VipLvUpSkin, UIBase) {}

/** Celebrates a new VIP level with what it brings. */
export class VipLvUpView extends FullView {
  private readonly ui = this.addChild(new VipLvUpUI());
  /**
   * Ten lines take 380, which with the 24 above them fits the sheet's height of 424.
   */
  private readonly perks = new Copies(this.ui.list, LINE, () => new Perk());

  /**
   * The bands are children of the view and not of ui, so destroy has to find them here.
   */
  private readonly bands: Picture[] = [];

  constructor(private readonly level: number) {
    super();
  }
  initView(): void {
    const { ui, level } = this;
    SoundMgr.playSound('getAward');
    ui.fontBmp.text = `VIP${level}`;
    this.enter();
    // A level that isn't in the table, or has no description, simply shows no lines.
    const lines = T_VipLevel_Table.getVoByKey(level)?.desc ?? [];
    for (const [k, perk] of this.perks.take(lines.length).entries()) {
      perk.write(lines[k]);
      // Set at once and not by the tween, so that a line waits off to the right until its turn.
      // The third (k = 2) starts after 130 ms and arrives at 330.
      perk.x = 500;
      tween(perk)
        .wait(100 + 15 * k)
        .to({ x: 0 }, 200, ease.backOut);
    }
  }
  /** The light grows and the titles slide in while two bands of light cross the stage; then the badge plays. */
  private enter(): void {
    const { zuoBmp, getBmp, fontBmp } = this.ui;
    // Read before the tween sets it to 0. The light grows from there to 2.2 * 1.2 = 2.64 and
    // settles at 2.2.
    const size = zuoBmp.scale.x;
    TweenTools.rotation(zuoBmp, 9000);
    tween(zuoBmp)
      .set(sized(0))
      .to(sized(size * 1.2), GROW)
      .to(sized(size), SETTLE);
    // Each title comes from its own side and overshoots in its direction of travel: the left one
    // runs to 790 + 22 = 812 and back to 790, the right one to 1020 - 22 = 998 and back to 1020.
    for (const [title, from, past] of [
      [getBmp, -369, PAST],
      [fontBmp, stage.width, -PAST],
    ] as const) {
      const { x } = title;
      tween(title)
        .set({ x: from })
        .to({ x: x + past }, GROW)
        .to({ x }, SETTLE);
    }
    // A band is two stages wide, so at this x it lies wholly to the left of the stage; at
    // stage.width it lies wholly to the right.
    const far = -2 * stage.width;
    this.cross(far, stage.width);
    // Both bands take equally long, so it is enough that one of them calls the badge.
    this.cross(stage.width, far).call(() => this.showBadge());
  }
  private cross(from: number, to: number): Tween<Picture> {
    const band = new Picture('vipupui_guang_png');
    Object.assign(band, { x: from, width: stage.width * 2, height: stage.height, blendMode: 'add' });
    this.bands.push(this.addChild(band));
    return tween(band).to({ x: to }, CROSS);
  }
  private showBadge(): void {
    const { ui, level } = this;
    ui.effectGroup.show(level, () => {
      tween(ui.desLab).set({ alpha: 0, visible: true }).to({ alpha: 1 }, 300);
      // The tap is accepted from here on, so the celebration can't be closed before the badge has
      // played.
      ui.eventMode = 'static';
      ui.on('pointertap', () => this.closeView());
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // A level brings equipment that the player may have.
    ProtobufUtil.sendAutoCProp();
    const { zuoBmp, getBmp, fontBmp, desLab } = this.ui;
    // Tweens go before their targets: the view can be destroyed halfway through the entrance.
    for (const part of [zuoBmp, getBmp, fontBmp, desLab, ...this.bands]) removeTweens(part);
    for (const band of this.bands) band.destroy();
    this.perks.destroy();
    this.ui.effectGroup.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class VipUpMediator extends PanelMediator<VipLvUpView> {
  constructor(view: VipLvUpView) {
    super(view, 'VipUpMediator');
  }
}
