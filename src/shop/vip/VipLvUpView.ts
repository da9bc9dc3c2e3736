import { T_VipLevel_Table } from '../../config/general';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, carved, gold, sheet, words } from '../../core/kit';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { Copies } from '../../core/ui/Rows';
import { VipBadge } from '../../core/ui/VipBadge';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { Perk } from './VipView';

const LINE = 40;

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
class VipLvUpUI extends skinned(VipLvUpSkin, UIBase) {}

/** Celebrates a new VIP level with what it brings. */
export class VipLvUpView extends FullView {
  private readonly ui = this.addChild(new VipLvUpUI());
  private readonly perks = new Copies(this.ui.list, LINE, () => new Perk());

  constructor(private readonly level: number) {
    super();
  }
  initView(): void {
    const { ui, level } = this;
    SoundMgr.playSound('getAward');
    TweenTools.rotation(ui.zuoBmp, 9000);
    ui.fontBmp.text = `VIP${level}`;
    const lines = T_VipLevel_Table.getVoByKey(level)?.desc ?? [];
    for (const [k, perk] of this.perks.take(lines.length).entries()) {
      perk.write(lines[k], true);
      perk.x = 500;
      tween(perk)
        .wait(100 + 15 * k)
        .to({ x: 0 }, 200, ease.backOut);
    }
    ui.effectGroup.show(level, () => {
      ui.desLab.visible = true;
      ui.eventMode = 'static';
      ui.on('pointertap', () => this.closeView());
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // A level brings equipment that the player may have.
    ProtobufUtil.sendAutoCProp();
    removeTweens(this.ui.zuoBmp);
    this.perks.destroy();
    this.ui.effectGroup.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class VipUpMediator extends SimpleMediator<VipLvUpView> {
  constructor(view: VipLvUpView) {
    super(view, 'VipUpMediator');
  }
  override onAdded(): void {
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
  override noEffectDestory(): void {
    this.destroy();
  }
}
