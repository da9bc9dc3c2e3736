/*
 * Carries the picture of a won item across the screen to a target. `play` dresses the object and
 * asks for the item's texture; when that comes, `fly` builds the movement and `land` sends the
 * notices, sounds and bursts, after which `destroy` puts the object into `flyPool`. Place the
 * object before `play`, since the movement is reckoned from where it stands.
 */
import { PropEnum } from '../../config/enums/items';
import type { Clip } from '../../engine/clip';
import { type Container, Group, Picture, type Texture } from '../../engine/display';
import { ease, sized, tween } from '../../engine/tween';
import { MCFactory } from '../motion/MCFactory';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { IconUtil } from '../res/IconUtil';
import { SoundMgr } from '../sound/SoundMgr';
import { isMe } from '../ui/me';
import { flash, flashPicture } from './AddEffect';
import type { Spot } from './scatter';
import { TweenTools } from './TweenTools';

const SMALL_ICONS: ReadonlySet<number> = new Set([PropEnum.GEM, PropEnum.ENERGY, PropEnum.FISH_TICKIT]);
const GEM = { glow: 'gain_gem_effect_png', scale: 1, wait: 800, size: 142 };
const GOLD = { ...GEM, glow: 'gain_gold_effect_png' };
const WARHEAD = { glow: 'gain_war_effect_png', scale: 1.5, wait: 1500, size: 210 };
const WAR_CLIP = 'ef_gainWar';

/** Icons that have landed, for the next flight. */
export const flyPool: FlyItem[] = [];
export const revertFlyItem = (icon: FlyItem): void => {
  // The same icon twice in the pool would be handed to two flights at once.
  if (!flyPool.includes(icon)) flyPool.push(icon);
};

/** One won item: it pops out, bobs, flies to its counter and bursts there. */
export class FlyItem extends Group {
  private readonly glow = Object.assign(new Picture(), { middle: true });
  private readonly icon = Object.assign(new Picture(), { middle: true });
  private readonly spark = flashPicture();
  private warClip?: Clip | null;
  private callBack?: (() => void) | null;
  /** Grows with each flight: an icon that arrives late belongs to an earlier one. */
  private flight = 0;

  constructor() {
    super();
    this.eventMode = 'none';
  }

  setCallBack(callBack?: (() => void) | null): void {
    this.callBack = callBack;
  }

  /** From where it stands to the target; the `index`-th of a batch comes out a little later. */
  play(itemId: number, target: Spot, ms: number, userId: number, index: number, popSound = false): void {
    // Both bounds are exclusive: 50001 and 59999 get the warhead look, 50000 and 60000 do not.
    const look = itemId > 50000 && itemId < 60000 ? WARHEAD : itemId === PropEnum.GOLD ? GOLD : GEM;
    this.glow.key = look.glow;
    this.glow.scale.set(look.scale);
    this.addChild(this.glow);
    if (look === WARHEAD) {
      this.warClip = MCFactory.instance.getMovieClip(WAR_CLIP, WAR_CLIP);
      this.warClip?.scale.set(look.scale);
      if (this.warClip) this.addChild(this.warClip);
      this.warClip?.play();
    }
    this.icon.key = '';
    this.addChild(this.icon);
    TweenTools.rotationLoop(this.glow, 2000);
    this.scale.set(0);
    // The pivot lies half a size below the middle, so the icon grows upwards from its foot.
    this.pivot.set(0, look.size / 2);

    const flight = ++this.flight;
    IconUtil.getPropIconAsync(itemId, (texture) => {
      // `destroy` raises the count too, so a texture that comes after the end starts nothing.
      if (flight !== this.flight) return;
      this.show(itemId, texture);
      this.fly(target, ms, index, popSound, look).call(() => this.land(itemId, userId));
    });
  }

  /**
   * Hands the object back for reuse instead of freeing it. A flight that is cut short before
   * landing sends no notice and drops its callback uncalled.
   */
  override destroy(): void {
    this.flight++;
    this.clear();
    TweenTools.clearTween(this);
    TweenTools.clearTween(this.spark);
    this.callBack = undefined;
    this.removeFromParent();
    revertFlyItem(this);
  }

  private show(itemId: number, texture?: Texture): void {
    if (texture) this.icon.texture = texture;
    this.icon.scale.set(SMALL_ICONS.has(itemId) ? 1.3 : 1);
  }
  /**
   * The last goal makes up for the pivot: with size 142 and a target at 300 the object goes to
   * 371, which puts its middle at 300.
   */
  private fly([x, y]: Spot, ms: number, index: number, popSound: boolean, { wait, size }: typeof GEM) {
    // Both heights are fixed before the bobbing starts, so it does not drift: from 400 it swings
    // between 380 and 420.
    const up = { y: this.y - 20, scaleX: 1.2, scaleY: 1.1 };
    const down = { y: this.y + 20, scaleX: 1.1, scaleY: 1.2 };
    return tween<Container>(this)
      .wait(50 * index)
      .call(() => {
        if (popSound) SoundMgr.playSound('petboss_poppet');
      })
      .to(sized(1), 220)
      .to(up, 210)
      .to(down, 200)
      .to(up, 210)
      .to(down, 210)
      .wait(wait)
      .to({ x, y: y + size / 2, ...sized(1) }, ms, ease.backIn);
  }
  private land(itemId: number, userId: number): void {
    const stone = itemId === PropEnum.FORGE_STONE;
    if (isMe(userId)) {
      if (stone) _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId });
      else _Notification_.send(NotifyEnum.SET_PROP_NUM);
    }
    SoundMgr.playSound(stone ? 'ls_diamond' : 'ls_blinkc');
    this.clear();
    this.addChild(this.spark);
    flash(this.spark).call(this.destroy, this);
    // The callback runs at landing, while the spark still burns, and not when `destroy` follows.
    const { callBack } = this;
    this.callBack = undefined;
    callBack?.();
  }
  private clear(): void {
    MCFactory.instance.revertMovieClip(this.warClip);
    this.warClip = undefined;
    TweenTools.clearTween(this.glow);
    this.removeChildren();
  }
}
