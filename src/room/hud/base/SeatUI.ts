/*
 * Gathers the HUD's elements for one seat and draws on them the turret, its clones, the base, the
 * flame of a bonus card, and the player's coins, stones and rate. The constructor takes note of
 * the plate's ordinary look, and makeGuns later fills the turret holders. Armatures for the flame
 * and the raised rate are fetched when first needed, parked while idle and given back in destroy.
 * SeatGuns decides when each of these changes; nothing here looks up a player by itself.
 */
import { DBCache } from '../../../core/armature/DBCache';
import { DBFactory } from '../../../core/armature/DBFactory';
import { TweenTools } from '../../../core/effects/TweenTools';
import type { Roomer } from '../../../core/model/Roomer';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Armature } from '../../../engine/armature/Armature';
import type { GameFishingUI } from '../GameFishing';
import { GunTempleUI } from '../GunTempleUI';
import { GunZuoUI } from '../GunZuoUI';
import { SEATS, type Seat } from '../places';

const WAITS = 3000;
/** Clones of a player who has both stand at his sides. */
const ASIDE = 100;
const FLAME = 'zq_gunbgFire';
const OVER = { key: 'gunRateBg2_png_png', color: 0xf2ec40, outline: 0x4a2508 };

/**
 * Most names differ only in the seat number and are built from it. The plates do not follow one
 * pattern and are listed by hand, and only seats 0 and 1 have a label for stones.
 */
const partsOf = (hud: GameFishingUI, seat: Seat) => ({
  turrets: [hud[`groupGun_${seat}`], hud[`groupGun_${seat}_1`], hud[`groupGun_${seat}_2`]] as const,
  base: hud[`zuoGroup_${seat}`],
  flame: hud[`gunAddGroup_${seat}`],
  info: hud[`group_${seat}`],
  waiting: hud[`waiting_${seat}`],
  coins: hud[`goldLab_num_${seat}`],
  rate: hud[`rageLab_num_${seat}`],
  plate: seat === 0 ? hud.rateBG0 : seat === 1 ? hud.rateBG1 : seat === 2 ? hud.rateBg_2 : hud.rateBg_3,
  overEffect: hud[`rateeff${seat}`],
  stones: seat === 0 ? hud.gemLab_num_0 : seat === 1 ? hud.gemLab_num_1 : undefined,
});

/** A seat as it shows: its turret with clones, base and flame, and what its player has. */
export class SeatUI {
  private readonly parts;
  private readonly isBelow: boolean;
  private readonly calm;
  private guns: readonly GunTempleUI[] = [];
  private base?: GunZuoUI;
  private over?: Armature;
  private flame?: Armature;
  private burning = false;

  /**
   * Keeps the order of SEATS. SeatGuns uses the index as the screen seat, so the two must agree.
   */
  static all = (hud: GameFishingUI): SeatUI[] => SEATS.map((seat) => new SeatUI(hud, seat));

  constructor(
    hud: GameFishingUI,
    private readonly seat: Seat,
  ) {
    this.parts = partsOf(hud, seat);
    this.isBelow = seat < 2;
    const { plate, rate } = this.parts;
    // Copied before showRate first overwrites these values, or there would be no way back from the
    // raised look.
    this.calm = { key: plate.key, color: rate.color, outline: rate.outline };
    // These groups are decoration and must not catch taps.
    this.parts.base.eventMode = 'none';
    this.parts.flame.eventMode = 'none';
    this.parts.overEffect.eventMode = 'none';
  }
  makeGuns(): void {
    this.guns = this.parts.turrets.map((holder, i) => {
      const gun = holder.addChild(new GunTempleUI());
      // The pivot sits at the middle of the foot, so the half turn for the upper seats swings the
      // turret around its foot, not around a corner.
      gun.pivot.set(gun.width / 2, gun.height);
      gun.angle = this.isBelow ? 0 : 180;
      gun.setRoomerPos(this.seat);
      // Clones are made along with the main turret but stay hidden until showClones.
      gun.visible = i === 0;
      return gun;
    });
  }

  // ── Who sits here ──────────────────────────────────────────────────────────

  /** A free seat waits for a player. */
  setTaken(taken: boolean): void {
    const { turrets, base, info, waiting } = this.parts;
    turrets[0].visible = base.visible = info.visible = taken;
    waiting.visible = !taken;
    // Cleared in both cases, so calling twice for a free seat does not stack two fades.
    TweenTools.clearTween(waiting);
    if (!taken) TweenTools.showOutAndIn(waiting, WAITS);
  }
  /** Something else stands in the turret's place, or no longer. */
  showTurret(shown: boolean): void {
    const { turrets, base } = this.parts;
    turrets[0].visible = turrets[1].visible = base.visible = shown;
  }

  // ── What the player has ────────────────────────────────────────────────────

  showCoins(text: string): void {
    this.parts.coins.text = text;
  }
  get coinLabel() {
    return this.parts.coins;
  }
  showStones(count: number): void {
    const { stones } = this.parts;
    // Seats without such a label ignore the call; a negative count shows as 0.
    if (stones) stones.text = StringUtils.formatNumToDotString(Math.max(0, count));
  }
  /** Some ponds have plates of their own. */
  dressPlate(key: string): void {
    // The calm look must change as well, or the next showRate would bring the old plate back.
    this.calm.key = this.parts.plate.key = key;
  }
  /** `isOver`: equipment has lifted the rate above the player's own guns. */
  showRate(text: string, isOver: boolean): void {
    const { rate, plate, overEffect } = this.parts;
    const look = isOver ? OVER : this.calm;
    plate.key = look.key;
    rate.text = text;
    rate.color = look.color;
    rate.outline = look.outline;
    if (!isOver) {
      // The armature is parked, not given back, so the next raised rate can use it again.
      DBFactory.instance.cacheDB(this.over);
      return;
    }
    this.over ??= overEffect.addChild(DBFactory.instance.getDB('fishing', 'fishing', 'pbxz'));
    DBFactory.instance.resetDB(this.over);
    this.over.play('idle_02', 1);
  }

  // ── Turrets ────────────────────────────────────────────────────────────────

  /** The main turret, or a clone from 1 on. */
  gun(index = 0): GunTempleUI | undefined {
    return this.guns[index];
  }
  stand(): GunZuoUI | undefined {
    return this.base;
  }
  showClones(on: boolean, count: number): void {
    // With three turrets the offsets are 0, -100 and 100. With two, the clone gets no offset.
    // Turrets from `count` on are not touched and keep their former state.
    const aside = on && count === 3 ? ASIDE : 0;
    for (const [i, gun] of this.guns.slice(0, count).entries()) {
      gun.visible = on || i === 0;
      gun.setOffsetX([0, -aside, aside][i]);
    }
  }
  wear(skinId: number, userId: number, appear: boolean, flip: boolean): void {
    const [main, ...clones] = this.guns;
    // The clones take only the skin, while the main turret also gets the user, the entrance effect
    // and the flip.
    for (const gun of this.guns) gun.setGunImageAnchor(skinId);
    main?.setGunNorData(skinId, userId, appear, flip);
    for (const clone of clones) clone.setGunData(skinId);
  }
  setBase(key: string): void {
    // The first key creates the base; later ones only change its skin.
    if (this.base) this.base.changeSkin(key);
    else this.base = this.parts.base.addChild(new GunZuoUI(this.seat, key));
  }
  /** A bonus card burns under the turret. */
  burn(on: boolean): void {
    this.burning = on;
    if (!on) DBFactory.instance.cacheDB(this.flame);
    else if (this.flame) this.light(this.flame);
    else {
      DBCache.Inst().bring(
        FLAME,
        () => this.burning && !this.flame,
        (flame) => this.light(flame),
      );
    }
  }
  private light(flame: Armature): void {
    this.flame = flame;
    // Mirrored for the upper seats, with the offset turned round too, so the flame points the same
    // way as the turret.
    flame.scale.y = this.isBelow ? 1 : -1;
    flame.y = this.isBelow ? -10 : 10;
    DBFactory.instance.resetDB(flame);
    flame.play('fire1', 0);
    this.parts.flame.addChild(flame);
  }

  showSecretary(roomer: Roomer): void {
    this.guns[0]?.setMiShu(roomer.getMSId(), roomer);
  }

  destroy(): void {
    // Comes first, so that the test given to the loader turns down a flame that is still on its
    // way.
    this.burning = false;
    TweenTools.clearTween(this.parts.waiting);
    // This label's jump is started by SeatGuns, but its tween has to end along with the seat.
    TweenTools.clearTween(this.parts.coins);
    for (const gun of this.guns) gun.destroy();
    this.guns = [];
    this.base?.destroy();
    DBFactory.instance.revertDB(this.over);
    DBCache.Inst().revert(this.flame);
    // Both have gone back to their stores and may be used elsewhere, so no reference is kept.
    this.over = this.flame = undefined;
  }
}
