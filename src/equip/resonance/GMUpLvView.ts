import { T_Gmlevel_Table } from '../../config/equipment';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, carved, gold, words } from '../../core/kit';
import { ConvertModel } from '../../core/model/ConvertModel';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { clearOwner, setTimer } from '../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { type Kind, levelText } from './summary';

const STARS = ['', 'gongm_starBlue_png', 'gongm_starpink_png', 'gongm_starRed_png'];
const NAMES = ['', '炮台', '翅膀', '神兵'];
const MOST = 5;
const BESIDE = 340;
const [FIRST_STAR, BETWEEN, COUNTED] = [400, 180, 500];

const GMUpLvSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ width: 1280, height: 560, centerX: 0, centerY: 0 }).with({
    beams: picture('shop_beams_png', { x: 640, y: 270, scale: 2.2, middle: true }),
    titleLab: carved('', 50, { centerX: 0, y: 20, color: 0xffe27a }),
    iconBmp: picture('', { x: 640, y: 240, middle: true, width: 180, height: 180 }),
    lab: gold('', { centerX: 0, y: 340, size: 64 }),
    starRow: group({ x: 640, y: 460 }),
    tipsLab: words('点击屏幕继续', { centerX: 0, y: 530, size: 26, visible: false }),
  }),
});
class GmUpLvUI extends skinned(GMUpLvSkin, UIBase) {}

/** Resonance stars come, or go with equipment that has ended. */
export class GMUpLvView extends FullView {
  private readonly ui = this.addChild(new GmUpLvUI());
  private isPlaying = true;

  constructor(
    private readonly kind: Kind,
    private readonly isUp: boolean,
    private readonly gained: number,
    private readonly oldStars: number,
    private readonly newStars: number,
  ) {
    super();
  }
  initView(): void {
    const { ui, kind, isUp } = this;
    ui.titleLab.text = `${NAMES[kind]}共鸣${isUp ? '提升' : '下降'}`;
    ui.iconBmp.key = STARS[kind];
    ui.lab.text = `${this.oldStars}`;
    ui.eventMode = 'static';
    ui.on('pointertap', this.leave, this);
    TweenTools.rotation(ui.beams, 9000);
    tween(ui.iconBmp).set(sized(0)).to(sized(1), 350, ease.backOut);
    SoundMgr.playSound('getAward');
    const stars = isUp ? Math.min(MOST, this.gained) : 0;
    for (let i = 0; i < stars; i++) this.throwStar(i, stars);
    setTimer(() => this.changeNum(), FIRST_STAR + stars * BETWEEN + COUNTED, this);
  }
  private throwStar(i: number, count: number): void {
    const star = this.ui.starRow.addChild(picture(STARS[this.kind], { middle: true, width: 60, height: 60 })({}));
    star.position.set((i - (count - 1) / 2) * 76, -120);
    tween(star)
      .set({ alpha: 0, ...sized(2.4) })
      .wait(FIRST_STAR + i * BETWEEN)
      .to({ alpha: 1, y: 0, ...sized(1) }, 260, ease.backOut);
  }
  private changeNum(): void {
    const { ui } = this;
    ui.lab.text = `${this.newStars}`;
    TweenTools.tweenLable(ui.lab, 320, [
      { s: 1.25, t: 90 },
      { s: 1, t: 120 },
    ]);
    ui.tipsLab.visible = true;
    this.isPlaying = false;
    this.tipGmDesc();
  }
  /** The lowest level that the new stars have reached is told of. */
  private tipGmDesc(): void {
    const record = T_Gmlevel_Table.getDataByType(this.kind);
    const level = record?.unlock.findIndex((stars) => this.oldStars < stars && stars <= this.newStars) ?? -1;
    const text = level < 0 ? '' : levelText(record?.skStar[level][0] ?? 0);
    // It rises beside the number, not over it.
    if (text) popTips(text, [stage.width / 2 + BESIDE, stage.height * 0.8]);
  }
  private leave(): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    Director.popViewOf(this, false);
    if (this.isUp) Director.getModelByKey(ConvertModel).pauseUpdate = false;
    else CONFIG.openUnPropByQueue();
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    clearOwner(this);
    const { ui } = this;
    for (const part of [ui.beams, ui.iconBmp, ui.lab, ...ui.starRow.children]) removeTweens(part);
    ui.destroy();
    this.removeFromParent();
    // However it goes, what waits behind it isn't held up.
    Director.getModelByKey(ConvertModel).pauseUpdate = false;
  }
}
export class GMUpLvMediator extends SimpleMediator<GMUpLvView> {
  constructor(view: GMUpLvView) {
    super(view, 'GMUpLvMediator');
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
