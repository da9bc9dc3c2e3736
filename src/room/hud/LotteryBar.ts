/*
 * Shows the state that riverState() reports on pictures and labels that belong to RoomUI, while
 * the leaf and the glow are its own. A tap on the key folds the leaf in or out, and a tap on the
 * open leaf asks for the lottery panel; both do nothing while the guide check holds. fresh() reads
 * the state anew at each call and may unfold the leaf itself.
 */
import { Guide } from '../../core/guide/Guide';
import { riverState } from '../../core/model/starRiver';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { DARKENS } from '../../core/ui/UIWrap';
import { Clip } from '../../engine/clip';
import { Leaf } from './Leaf';
import type { RoomUI } from './RoomUI';

const BAR = 150;
const KILLS = 6;

/** The key of the star river, and the leaf beside it that tells how full it is. */
export class LotteryBar {
  private readonly leaf: Leaf;
  private readonly glow = new Clip('roommc', 'zfx');

  constructor(private readonly ui: RoomUI) {
    this.leaf = new Leaf(ui.lotteryGroup);
    ui.poolProgress.mask = ui.poolMask;
    ui.poolTips.pivot.x = BAR / 2;
    this.glow.blendMode = 'add';
    this.glow.eventMode = 'none';
    this.glow.pivot.set(46.5, 46.5);
    this.glow.position.set(51, 39);
    ui.bindUIClick(ui.lotteryBtn, () => {
      if (!Guide.checkGuideStatus()) this.leaf.toggle();
    });
    // The tap can still arrive while the leaf folds away, hence the look at isOpen.
    const enter = (): void => {
      if (this.leaf.isOpen && !Guide.checkGuideStatus()) _Notification_.send(NotifyEnum.OPEN_LOTTERY_UI);
    };
    ui.bindUIClick(ui.lotteryGroup, enter, this, ...DARKENS);
  }

  /** Shows the river as it stands; a full one unfolds by itself. */
  fresh(): void {
    const { levels, score, kills, needed, hasKills, gear, isReady } = riverState();
    const { ui, glow } = this;
    // With enough kills the picture follows the gear, so gear 2 shows picture 3; before that it is
    // picture 6.
    ui.poolTips.key = `roomui_djcj${hasKills ? gear + 1 : KILLS}_png`;
    ui.lotteryBgBmp.key = isReady ? 'roomui_leftbg1_png' : 'roomui_leftbg_png';
    ui.lotteryBtnBmp.key = isReady ? 'lotteryBtn1_png' : 'lotteryBtn_png';
    if (!hasKills) this.fill(kills, needed, `${kills} / ${needed}`);
    else {
      // A ready river aims at the level after its gear, or stays at the last one; otherwise it
      // aims at the first. A score of 450 towards 600 reads 75%, and rounding down keeps 100% from
      // showing too early.
      const next = levels[isReady ? Math.min(gear + 1, levels.length - 1) : 0];
      this.fill(score, next, `${Math.floor(Math.min(1, score / next) * 100)}%`);
    }
    // The glow's parent remembers whether the river was ready at the last call. So the leaf
    // unfolds once when it becomes ready, and after that at each call whose score has reached the
    // last level.
    if (!isReady) {
      glow.stop();
      glow.removeFromParent();
    } else if (!glow.parent) {
      ui.lotteryBtn.addChild(glow);
      glow.play('play', -1);
      this.open();
    } else if (score >= levels[levels.length - 1]) this.open();
  }
  open(stays = false): void {
    if (!Guide.checkGuideStatus(false)) this.leaf.open(stays);
  }
  close(): void {
    this.leaf.close();
  }
  destroy(): void {
    this.leaf.destroy();
    this.glow.destroy();
  }

  private fill(value: number, most: number, text: string): void {
    const { poolMask, poolProgress, poolLab } = this.ui;
    // The mask slides in from the left: it lies at -150 for nothing, at -75 for half and at 0 when
    // full, and more than full moves it no further.
    poolMask.x = BAR * (Math.min(1, value / most) - 1);
    // A mask that lies wholly beside its picture hides nothing.
    poolProgress.visible = value > 0;
    poolLab.text = text;
  }
}
