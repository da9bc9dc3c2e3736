/*
 * Shows the progress towards the next gun in a panel that unfolds beside its key, and claims that
 * gun on a tap. setUpdateGunNum brings the numbers and decides whether a claim is on offer, while
 * checkEnough looks at the player's props to light or darken the key. Opening and closing also
 * slide the gift, which shares the place. Guns above the forging limit don't unfold here through
 * openGunUpdateGroup; their claim leads to another view. The glow on the key serves as a sign too:
 * a claim through the key needs it in place.
 */
import { T_Gun_Table } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { CacheModel } from '../../core/model/CacheModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { HandEnum, HandUtils } from '../../core/ui/HandUtils';
import { Clip } from '../../engine/clip';
import type { Group, Picture } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { FirstTips } from './FirstTips';
import type { GunUpLvTipsView } from './GunUpLvTipsView';
import { amountIn, coversStep } from './gunCost';
import { UnlockGunSkin } from './gunSkins';

/**
 * The distance in pixels that the mask travels from an empty to a full bar.
 */
const BAR = 120;
/** Guns above this are forged. */
const FORGED = 10_000_000;
const FOLD = 200;
const STAYS = 3000;

/** Beside the unlock key: what the next gun costs, and its reward once that is held. */
export class UnlockGunUpdateUI extends UnlockGunSkin {
  /** Once each time the game runs. */
  private static isTold = false;
  isOpen = false;
  /**
   * Set by offer and cleared by resetStatus; lighting the key alone doesn't set it.
   */
  private canUnlock = false;
  private nextRate = 0;
  private glow?: Clip;
  private readonly tips = new FirstTips('gt_font25_png', { x: -47, y: -58, width: 200, height: 52 });

  constructor(
    private readonly key: Group,
    private readonly keyBmp: Picture,
    private readonly gift: () => GunUpLvTipsView | undefined,
  ) {
    super();
    this.visible = false;
    this.progress.mask = this.proMask;
    this.root.eventMode = 'static';
    this.root.on('pointertap', this.claim, this);
  }

  // ── What it shows ──────────────────────────────────────────────────────────

  setUpdateGunNum(gunId: number, held: number, needed: number): void {
    const next = T_Gun_Table.getVoByKey(gunId + 1);
    // Comes before the check for a next gun, so that an old offer is withdrawn even when there is
    // none.
    this.resetStatus();
    if (!next) return;
    this.nextRate = next.bulletNum;
    this.gunUpdateTips.text = CONFIG.expandGunRate(next.bulletNum);
    this.updateGunCost.text = `${held}/${needed}`;
    // The mask slides in from the left. At 30 of 120 it stands at 120 * 0.25 - 120 = -90, and from
    // full on at 0. The lower bound of 1 prevents a division by zero.
    this.proMask.x = BAR * Math.min(1, held / Math.max(1, needed)) - BAR;
    this.progress.visible = held > 0;
    // A need of 0 makes no offer, whatever is held.
    if (held >= needed && needed) this.offer(gunId);
  }
  private offer(gunId: number): void {
    // The limit itself still counts as an ordinary unlock; only a greater rate is forged.
    const isForged = this.nextRate > FORGED;
    this.canUnlock = this.send.visible = true;
    this.icon.visible = this.gunUpdateBg.visible = this.updateGunCost.visible = false;
    // The reward comes from the record of the gun in hand, not from that of the next one.
    this.numLab.text = CONFIG.expandGunRate(amountIn(T_Gun_Table.getVoByKey(gunId)?.upgradeOrForgeAward ?? ''));
    this.bottomGroup.visible = !isForged;
    this.duanzao.visible = isForged;
  }
  private resetStatus(): void {
    this.canUnlock = this.send.visible = this.bottomGroup.visible = this.duanzao.visible = false;
    this.icon.visible = this.gunUpdateBg.visible = this.updateGunCost.visible = true;
  }
  /** Lights the key while the next gun can be had. */
  checkEnough(): boolean {
    const gun = T_Gun_Table.getVoByKey(um().getCurGunID());
    // Without a record for the gun in hand the step counts as covered.
    const covered = !gun || coversStep(gun, (id) => CONFIG.getPropNum(id));
    this.bgBmp.key = covered ? 'roomui_leftbg1_png' : 'roomui_leftbg_png';
    this.keyBmp.key = covered ? 'unlockGunBtn1_png' : 'unlockGunBtn_png';
    if (covered) this.shine();
    else {
      this.clearEFLotteryHint();
      // Withdraws the offer too, for the props may have been spent since the last numbers came.
      this.resetStatus();
    }
    return covered;
  }
  private shine(): void {
    if (!this.glow) {
      this.glow = new Clip('roommc', 'zfx');
      this.glow.blendMode = 'add';
      this.glow.eventMode = 'none';
      this.glow.pivot.set(46.5, 46.5);
      this.glow.position.set(this.key.width / 2, this.key.height / 2 - 2);
    }
    // Already on the key, so the clip plays on and doesn't start anew with each check.
    if (this.glow.parent) return;
    this.key.addChild(this.glow);
    this.glow.play('play');
  }
  clearEFLotteryHint(): void {
    // The clip is kept for the next time. Its missing parent is what tells checkGetAward that the
    // key is dark.
    this.glow?.stop();
    this.glow?.removeFromParent();
  }

  // ── Claiming ───────────────────────────────────────────────────────────────

  /** A tap on the panel brings the next gun; dearer ones are forged elsewhere. */
  private get claims(): boolean {
    return this.canUnlock && this.nextRate <= FORGED;
  }
  /** A tap on the key of the open panel claims what is ready. */
  checkGetAward(): boolean {
    // False hands the tap back to the caller, which then folds or unfolds the panel.
    if (!this.isOpen || !this.glow?.parent || !this.canUnlock) return false;
    this.closeView();
    this.claim();
    return true;
  }
  private claim(): void {
    HandUtils.clearHand(HandEnum.UPGRADE_GUN);
    this.tips.hide();
    // Noted before the guide check, so even a tap during the guide counts the tip as seen.
    Director.getModelByKey(CacheModel).setFirstGunTips(true);
    if (CONFIG.openGuide) return;
    // Three ways lead on: an ordinary gun on offer is requested from the server, a forged one on
    // offer opens the equipment, and without an offer the forge view is called for.
    if (this.claims) {
      ProtobufUtil.sendUpForge(amountIn(T_Gun_Table.getVoByKey(um().getCurGunID())?.upgradeOrForgeCost ?? ''), 0);
      return;
    }
    this.closeView();
    if (this.canUnlock) CONFIG.openEquip(2);
    else _Notification_.send(NotifyEnum.OPEN_FORGE_VIEW);
  }

  // ── Folding ────────────────────────────────────────────────────────────────

  openGunUpdateGroup(): void {
    this.checkEnough();
    // A panel left open from an ordinary gun is folded once the next one has to be forged.
    if (this.nextRate > FORGED) {
      if (this.isOpen) this.closeView();
    } else if (!this.isOpen) this.openView();
  }
  openGunUpdateGroupByEnough(): void {
    if (!this.checkEnough()) return;
    // Runs even when the panel is open, which starts its stay afresh.
    this.openView();
    if (UnlockGunUpdateUI.isTold || Director.getModelByKey(CacheModel).getFirstGunTips()) return;
    UnlockGunUpdateUI.isTold = true;
    // Beside the key, not on it: on a phone the key is small, and the letters would be too.
    if (this.parent) this.tips.show(this.parent);
  }
  openGunUpdateGroupByNoEnough(): void {
    // Only an open panel is renewed; a closed one stays closed.
    if (!this.checkEnough() && this.isOpen) this.openView();
  }
  /** It folds by itself. */
  private openView(): void {
    removeTweens(this);
    // An open panel keeps its width, so a renewed stay doesn't make it unfold again.
    if (!this.isOpen) this.scaleX = 0;
    this.isOpen = this.visible = true;
    tween<UnlockGunUpdateUI>(this).to({ scaleX: 1 }, FOLD).wait(STAYS).call(this.fold, this);
    this.gift()?.slide(true);
  }
  /** It stays where a finger is about to claim, or the guide points: the gift would slide into its place. */
  private fold(): void {
    const stays = (this.claims && this.checkEnough()) || HandUtils.points(HandEnum.UPGRADE_GUN);
    // Looks again after another 3000 ms, as often as a reason to stay remains.
    if (stays) tween(this).wait(STAYS).call(this.fold, this);
    else this.closeView();
  }
  closeView(): void {
    removeTweens(this);
    // Cleared at once, though the panel stays visible for the 200 ms of folding. A tap in that
    // time can open it again.
    this.isOpen = false;
    tween<UnlockGunUpdateUI>(this).to({ scaleX: 0 }, FOLD).set({ visible: false });
    this.gift()?.slide(false);
  }

  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    // The glow hangs on the key, not in this panel, so destroying the children wouldn't reach it.
    this.glow?.destroy();
    super.destroy({ children: true });
  }
}
