/*
 * Runs a capsule machine: the player picks one to five claws and the draw spends that many. The
 * request goes out through the order, and the answer names a grade that is looked up in the award
 * row for the claws spent. The prize is held as a function in won while a script plays the machine
 * and the capsule, and is shown when the script ends or the panel is destroyed. As long as the
 * order is open or won is set, no new draw starts and the panel does not close.
 */
import { T_BG1Award_Table } from '../../../config/awards';
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, button, carved, gold, well, words } from '../../../core/kit';
import { Act, run, type Script } from '../../../core/motion/script';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { payOut } from '../../../core/session/prizes';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { UIBase } from '../../../core/UIBase';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { tellNoAnswer } from '../../../core/ui/waiting';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture } from '../../../engine/display';
import { group, label, picture, rect, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { bring, corner, scene } from '../scene';

const { CLAW } = PropEnum;
const MACHINE = { x: 295, y: 346, scale: 0.9 };
const EGG = { width: 134, height: 134, scale: 0.8 };
/** An arc, where a thumb finds them. */
const EGGS = [
  [480, 100],
  [550, 185],
  [580, 290],
  [575, 400],
  [520, 495],
].map(([x, y]) => ({ x, y }));
const [CHOSEN, OTHERS] = [0xffffff, 0xa0580a];

const PrizeSkin = group({ width: 300, height: 72 }).with({
  qiuBmp: picture('', { x: 36, centerY: 0, scale: 0.42, middle: true }),
  awardLab: gold('', { x: 84, centerY: 0, size: 34 }),
});
/** A capsule and what it holds. */
class PrizeView extends skinned(PrizeSkin) {}

const EggSkin = group({ ...EGG, middle: true }, picture('boss1_egg_png', ALL)).with({
  selectBmp: picture('boss1_eggOn_png', ALL),
  countLab: label({ centerX: 0, centerY: 4, size: 46, bold: true, outlineWidth: 0 }),
});
/** So many claws in one go. */
class Boss1EggView extends skinned(EggSkin) {
  constructor(readonly count: number) {
    super();
    Object.assign(this, { scale: EGG.scale });
    this.countLab.text = `x${count}`;
  }
  /**
   * The picture of the chosen egg lies over the plain one, so switching its visibility and the
   * colour of the number is enough.
   */
  select(on: boolean): void {
    this.selectBmp.visible = on;
    this.countLab.color = on ? CHOSEN : OTHERS;
  }
}

const Boss1UISkin = scene('boss1_ground_jpg', {
  coinBmp: picture('boss1_coins_png', { x: 0, bottom: -120, width: 1280, height: 272 }),
  dbGroup: group(),
  titleBmp: carved('章鱼扭蛋', 46, { x: 684, y: 152 }),
  infoGroup: group({ x: 684, y: 216 }),
  qiuGroup: group({ x: 474, y: 50 }),
  own: well({ x: 456, y: 575, width: 184, height: 60 }).with({
    ownIcon: picture(`goodsicon_${CLAW}_png`, { x: 14, centerY: 0, width: 50, height: 50 }),
    labelPropNum: gold('', { x: 78, centerY: 0, size: 32 }),
  }),
  betterLab: words('章鱼爪越多，\n大奖机会越高', {
    x: 1156,
    y: 552,
    middle: true,
    size: 26,
    lineSpacing: 6,
    outline: 0x140a2c,
  }),
  startBtn: button('开始扭蛋', { x: 800, y: 604, width: 270, height: 86, size: 38 }),
  corner,
  effectGroup: group({ width: 1280, height: 720, visible: false }).with({
    effectShade: rect({ x: -640, y: -360, width: 2560, height: 1440, color: 0x140a2c, alpha: 0.7 }),
    effectDBGroup: group({ x: 640, y: 360 }),
  }),
});
class Boss1UI extends skinned(Boss1UISkin, UIBase) {}

/** An octopus keeps capsules: claws set it going, and more of them bring better ones. */
export class Boss1View extends PanelView<Boss1UI> {
  private readonly order = new Order(undefined, tellNoAnswer);
  /**
   * The places on the arc decide the choices: five places make eggs for 1 to 5 claws. Each number
   * is also a key of the award table, so a sixth place would need a sixth row.
   */
  private readonly eggs = EGGS.map((_, i) => new Boss1EggView(i + 1));
  /**
   * One claw is chosen at first. The field reads eggs and has to stand after it.
   */
  private chosen = this.eggs[0];
  private machine!: Armature;
  private capsule?: Armature;
  /** So many claws went into the draw that is asked for. */
  private spent = 1;
  /** What the capsule that opens holds: it shows when it is open, or when the panel goes before. */
  private won?: () => void;
  private stop?: () => void;

  initView(): void {
    const ui = this.open(new Boss1UI());
    ui.coverByBg();
    ui.bindUIClick(ui.startBtn, () => this.start());
    this.machine = bring('boss1_qiu', ui.dbGroup);
    Object.assign(this.machine, MACHINE);
    this.machine.play('boss1_qiu_idle', 0);
    // The list of prizes comes from the first row of the table, whichever egg is chosen, so the
    // table must not be empty.
    const [{ award, count }] = T_BG1Award_Table.getAllVo();
    // The position in the list is the grade: grade 0 gets the first capsule picture at the top,
    // grade 2 the third one at 136. The same numbering picks the capsule in play.
    count.forEach((amount, grade) => {
      const prize = ui.infoGroup.addChild(Object.assign(new PrizeView(), { y: 68 * grade }));
      prize.qiuBmp.key = `boss1ui_qiu${grade + 1}_png`;
      prize.awardLab.text = CONFIG.reconvertCount(award, amount);
    });
    this.createCount();
    this.setPropCount();
  }
  private createCount(): void {
    const { ui, eggs } = this;
    for (const [i, egg] of eggs.entries()) {
      const { x, y } = EGGS[i];
      // The eggs start 300 to the right of their places and slide in one after the other. The
      // fifth waits 240 and arrives at 440.
      ui.qiuGroup.addChild(Object.assign(egg, { x: x + 300, y }));
      ui.bindUIClick(egg, () => this.choose(egg), this, ...DARKENS);
      tween<Container>(egg)
        .wait(60 * i)
        .to({ x }, 200, ease.backOut);
    }
    // A new egg has its chosen look on, so this call is also what turns it off on the other four.
    this.choose(this.chosen);
    for (const part of [ui.titleBmp, ui.infoGroup]) {
      // The place given by the skin is remembered before the part is moved out to the left, as the
      // tween has to bring it back there.
      const { x } = part;
      part.x = -100;
      tween<Container>(part).to({ x }, 200);
    }
  }
  private choose(egg: Boss1EggView): void {
    this.chosen = egg;
    for (const one of this.eggs) one.select(one === egg);
  }
  setPropCount(): void {
    this.ui.labelPropNum.text = `${CONFIG.getPropNum(CLAW)}`;
  }

  private get isBusy(): boolean {
    // The order covers the wait for the answer, won the time while the capsule is played.
    return this.order.isOpen || this.won !== undefined;
  }
  private start(): void {
    const { count } = this.chosen;
    if (this.isBusy) popTips('不要疯狂点击哦');
    else if (CONFIG.getPropNum(CLAW) < count) popTips('你的道具不够开启扭蛋哦');
    else {
      // The eggs can still be switched while the draw runs, so the number is kept apart from the
      // choice. The answer is read against it.
      this.spent = count;
      this.order.ask([{ itemId: CLAW, count }], new AppMsg.OpenEggReq({ propNum: count }), Id.OpenEggReq);
    }
  }
  openEggResBack({ resultId }: AppMsg.OpenEggRes): void {
    // The claws spent pick the row and resultId the amount in it: after 3 claws, result 0 is the
    // first amount of row 3.
    const draw = T_BG1Award_Table.getVoByKey(this.spent);
    const count = draw?.count[resultId];
    // No row or no amount for the result counts as a failure. The order hears of it before the
    // method returns, so the player can try again.
    this.order.end(count === undefined);
    if (!draw || count === undefined) {
      popTips('开启失败,请检查网络~');
      return;
    }
    // The function from payOut is kept and not called yet, so that the prize does not show before
    // the capsule is open.
    this.won = payOut([{ itemId: draw.award, count }]);
    this.stop = run(this.play(resultId), () => this.showAward());
  }
  private *play(grade: number): Script {
    const { ui, machine } = this;
    SoundMgr.playSound('jzzy_ui_niudan');
    yield new Act(machine, 'boss1_qiu_start', 'boss1_qiu_idle').end;
    SoundMgr.playSound('hb_open');
    ui.effectGroup.visible = true;
    // The armature is made at the first draw and used again later; only the capsule in its slot is
    // changed to match the grade.
    this.capsule ??= bring('boss1_qiu_play', ui.effectDBGroup);
    const capsule = Object.assign(new Picture(`boss1ui_qiu${grade + 1}_png`), { middle: true });
    this.capsule.put('colorQiu', capsule);
    yield new Act(this.capsule, 'boss1_qiu_play').end;
    // The shade is gone before showAward runs, which follows as the end of this script.
    ui.effectGroup.visible = false;
  }
  private showAward(): void {
    const { won } = this;
    // Emptied before the call: a second call from destroy then shows nothing, and the panel is no
    // longer busy while the prize is on show.
    this.won = undefined;
    won?.();
  }

  override closeView(then?: () => void): void {
    // The callback is dropped together with the refused closing.
    if (this.isBusy) popTips('扭蛋开启中，暂时不能关闭');
    else super.closeView(then);
  }
  override destroy(): void {
    // The script is stopped first, then a prize still held is shown, so closing in the middle of a
    // draw does not lose it. The eggs, the title and the list may still be sliding in, so their
    // tweens are removed before the parts go.
    this.stop?.();
    this.showAward();
    this.order.leave();
    for (const part of [...this.eggs, this.ui.titleBmp, this.ui.infoGroup]) removeTweens(part);
    super.destroy();
  }
}
export class Boss1Mediator extends PanelMediator<Boss1View> {
  constructor(view: Boss1View) {
    super(view, 'Boss1Mediator');
    this.hear(Id.OpenEggRes, (answer) => view.openEggResBack(answer));
  }
  freshAward(): void {
    // Only the number of claws depends on the bag here; the eggs and the list of prizes stay as
    // they are.
    this.getView().setPropCount();
  }
}
