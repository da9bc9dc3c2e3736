/*
 * Fetches a model in the background, stands it on a small stage and lets it enter and then rest.
 * Each request for a model takes the same path: `begin` clears the stage and hands out a version
 * number, DBCache delivers the model later, `place` takes it in or gives it back, and then its
 * animations start. The version ties a late answer to its request, while `kind` and `model` tell
 * the scale methods and `greet` what stands there now. `destroy` empties the view without ending
 * it, which is why `begin` can call it before a new show.
 */
import { BagItemType, IconType } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import type { T_FlyShow, T_GBShow, T_GunShow, T_Msshow, T_SQShow } from '../../config/guns';
import type { Armature } from '../../engine/armature/Armature';
import type { Group } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { DBCache } from '../armature/DBCache';
import { TweenTools } from '../effects/TweenTools';
import { ALL, gold, words } from '../kit';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { IconUtil } from '../res/IconUtil';
import { Language } from '../text/Language';
import { MathUtils } from '../util/MathUtils';

/** Models stand around this point, whatever their size. */
const MIDDLE = { centerX: 0, centerY: 10, width: 0, height: 0 };
const ROLE_Y = 180;
const SECRETARY_Y = 30;
const TURN = 500;
const ANSWER = 'click';

const GunShow = group({ width: 420, height: 460 }).with({
  bgGroup: group(ALL, picture('cui_stage_png', ALL)),
  leftGroup: group(ALL).with({
    gunGroup: group(MIDDLE),
    flyGroup: group(MIDDLE),
  }),
  loadBmp: group(
    { centerX: 0, centerY: 0, width: 90, height: 90, middle: true, visible: false },
    picture('cui_busyRing_png', ALL),
  ),
  lockBmp: picture('cui_lock_png', { centerX: 0, centerY: 0, visible: false }),
  gunNameLab: gold('', { centerX: 0, top: 14, size: 28 }),
  sxBg: picture('cui_tips_png', { borders: 20, left: 20, right: 20, bottom: 16, height: 76 }),
  sxLab: words('', { centerX: 0, bottom: 28, size: 21, align: 'center', lineSpacing: 4 }),
});

/** Shows one piece of equipment, alive: a gun, a wing, an artifact or a divine weapon's spirit. */
export class GunShowView extends skinned(GunShow) {
  /** What arrives for an older request goes back unseen. */
  private version = 0;
  /**
   * Undefined from `begin` until the model has been placed.
   */
  private model?: Armature;
  /**
   * 'role' covers spirits and secretaries alike; '' means that nothing is shown.
   */
  private kind: 'gun' | 'wing' | 'bao' | 'role' | '' = '';

  show(record: T_GunShow | T_GBShow, showBg = true, onLoaded?: () => void): void {
    const version = this.begin('gun', record.id, showBg);
    DBCache.Inst().asyncGet(record.resUrl, (model) => {
      if (!this.place(model, version, this.gunGroup, record.id)) return;
      const seated = T_Item_Table.getVoByKey(record.id)?.type === BagItemType.BATTERY;
      this.playThen(seated ? 'appear_zuo' : 'appear', seated ? 'loop_zuo' : 'loop');
      onLoaded?.();
    });
  }
  showFly(record: T_FlyShow, showBg = true, onLoaded?: () => void): void {
    const version = this.begin('wing', record.id, showBg);
    // Empty lines drop out: '命中+1%' with an empty `sx2` gives one line without a trailing break.
    // With both empty the text is '' and the plate that `begin` showed is hidden again.
    this.sxLab.text = [record.sx1, record.sx2].filter(Boolean).join('\n');
    this.sxBg.visible = !!this.sxLab.text;
    DBCache.Inst().asyncGet(record.movie, (model) => {
      if (!this.place(model, version, this.flyGroup, record.id)) return;
      this.playThen('appear', 'loop');
      onLoaded?.();
    });
  }
  showBao(record: T_SQShow, showBg = true, entrance = 'span', onLoaded?: () => void): void {
    const version = this.begin('bao', record.id, showBg);
    const arrived = (model: Armature): void => {
      this.spin(false);
      if (!this.place(model, version, this.gunGroup, record.id)) return;
      // Only type 2 has an entrance here, and a caller can skip it by passing another `entrance`
      // than 'span'; no notice is sent then. Type 3 rests in 'idle3' or 'idle4', the others in
      // 'idle'.
      if (record.type === 2 && entrance === 'span') {
        this.playThen('span', 'idle', NotifyEnum.BAO_SHOW_COMPLETE);
      } else this.model?.play(record.type === 3 ? `idle${MathUtils.getRandomElement([3, 4])}` : 'idle', 0);
      onLoaded?.();
    };
    DBCache.Inst().asyncGet(record.res, arrived, record.res, record.res);
  }
  showGBRole(record: T_GBShow, showBg = true, y = ROLE_Y, onLoaded?: () => void): void {
    const version = this.begin('role', record.id, showBg);
    const arrived = (model: Armature): void => {
      // Called before the version check, so a caller who waits for the spirit is released even if
      // something else has been shown meanwhile. The model isn't placed yet at this point.
      onLoaded?.();
      if (!this.place(model, version, this.gunGroup, record.id)) return;
      model.y = y;
      const { span, idle } = record.resShowMovie;
      const rest = MathUtils.getRandomElement(idle.split('|')) ?? idle;
      if (span) this.playThen(span, rest, NotifyEnum.GB_SHOW_COMPLETE);
      else {
        model.play(rest, 0);
        _Notification_.send(NotifyEnum.GB_SHOW_COMPLETE);
      }
    };
    DBCache.Inst().asyncGet(record.resShowUrl, arrived, '', record.resShowUrl);
  }

  showSecretary(record: T_Msshow, onLoaded?: () => void): void {
    const version = this.begin('role', record.id, false);
    const arrived = (model: Armature): void => {
      onLoaded?.();
      if (!this.place(model, version, this.gunGroup, record.id)) return;
      model.scale.set(0.9);
      model.y = SECRETARY_Y;
      this.playThen('roomjoin2', 'idle');
    };
    DBCache.Inst().asyncGet(record.resShowUrl, arrived, record.resShowUrl, record.resShowUrl);
  }

  /** A secretary answers who taps her; one answer at a time. */
  greet(): void {
    const { model } = this;
    // Her 'idle' must be running: during 'roomjoin2' or an earlier answer a tap is ignored, so no
    // second 'complete' listener is added to a waiting one.
    if (this.kind !== 'role' || !model?.animations.includes(ANSWER) || model.animation !== 'idle') return;
    this.playThen(ANSWER, 'idle');
  }

  /**
   * Works on a model that has arrived; a scale set earlier is not remembered, so set it from
   * `onLoaded` or later.
   */
  changeGunScale(scale: number): void {
    if (this.kind === 'gun') this.model?.scale.set(scale);
  }
  changeFlyScale(scale: number): void {
    if (this.kind === 'wing') this.model?.scale.set(scale);
  }
  changeBaoScale(scale: number): void {
    if (this.kind === 'bao') this.model?.scale.set(scale);
  }
  showLockBmp(owned: boolean): void {
    this.lockBmp.visible = !owned;
  }
  closeTouch(): void {
    for (const part of [this.leftGroup, this.bgGroup]) part.eventMode = 'none';
  }

  override destroy(): void {
    // Outdates the requests still under way, so `place` gives their models back.
    this.version++;
    this.kind = '';
    if (this.model) {
      // A listener left from `playThen` could otherwise start the rest on a model already handed
      // back, and the pivot shifted in `place` would go along with it.
      this.model.off('complete');
      this.model.pivot.set(0);
      DBCache.Inst().retire(this.model);
    }
    this.model = undefined;
    this.spin(false);
    this.gunGroup.removeChildren();
    this.flyGroup.removeChildren();
  }

  // ── The one model ──────────────────────────────────────────────────────────

  private begin(kind: typeof this.kind, itemId: number, showBg: boolean): number {
    this.destroy();
    this.kind = kind;
    const wing = kind === 'wing';
    this.bgGroup.visible = showBg;
    this.sxLab.visible = this.sxBg.visible = this.flyGroup.visible = wing;
    this.gunGroup.visible = !wing;
    this.gunNameLab.text = Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
    if (!wing) this.spin(true);
    // Read after `destroy` has raised it: on a new view the first request gets 1, the second 2,
    // and an answer carrying 1 is then refused.
    return this.version;
  }
  private spin(on: boolean): void {
    this.loadBmp.visible = on;
    if (on) TweenTools.rotationLoop(this.loadBmp, TURN);
    else TweenTools.clearTween(this.loadBmp);
  }
  /** Where the animation isn't drawn the item's own picture stands. */
  private place(model: Armature, version: number, holder: Group, itemId: number): boolean {
    if (version !== this.version) {
      DBCache.Inst().revert(model);
      return false;
    }
    this.spin(false);
    this.model = model;
    // Guns and wings are drawn where a turret wears them.
    if (this.kind === 'gun' || this.kind === 'wing') model.pivot.copyFrom(model.centre);
    holder.addChild(model);
    if (!model.hasArt) {
      IconUtil.getIconByIdAsync(IconType.PROP, itemId, (icon) => {
        // The picture comes later still, so the version is checked a second time.
        if (!icon || version !== this.version) return;
        icon.pivot.set(icon.width / 2, icon.height / 2);
        icon.scale.set(1.6);
        holder.addChild(icon);
      });
    }
    return true;
  }
  private playThen(entrance: string, rest: string, told?: NotifyEnum): void {
    const { model } = this;
    if (!model) return;
    // Listening starts before the entrance does, so that even one that ends at once leads to the
    // rest. The listener holds this very model, not whatever `this.model` has become by then.
    model.once('complete', () => {
      model.play(rest, 0);
      // Compared with undefined, so a notice whose value is 0 would be sent too.
      if (told !== undefined) _Notification_.send(told);
    });
    model.play(entrance, 1);
  }
}
