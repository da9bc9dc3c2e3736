/*
 * Settles what happens when bullets meet fish, and keeps the purses shown at the seats in step
 * with it. On each step the bullet list is searched for hits; a hit spreads a net, frightens the
 * fish, charges the seat that fired, and is reported to the server side by a room notice if the
 * bullet is the player's own or a robot's. Bullets are only marked dead here, and Firing takes
 * them out of the shared list on its next pass. In a match a hit costs one bullet instead of
 * coins. Wins are queued separately and shown one after another beside the own gun.
 */
import { MatchStatus, RequesetRoomState } from '../../../config/enums/status';
import { gainOf } from '../../../config/growth';
import { CONFIG } from '../../../core/CONFIG';
import { AddCoinEffect } from '../../../core/effects/AddCoinEffect';
import { LianJiEffect } from '../../../core/effects/LianJiEffect';
import { RedPakModel } from '../../../core/model/lotteries';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { CachePool } from '../../../core/res/CachePool';
import { Director } from '../../../core/screens/Director';
import { bookPayouts, coverShot } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { StringUtils } from '../../../core/util/StringUtils';
import { stage } from '../../../engine/display';
import type { BulletBase } from '../../actors/BulletBase';
import type { FishBase } from '../../actors/FishBase';
import { FishingObjPool } from '../../actors/FishingObjPool';
import { getFishById } from '../../actors/targets';
import type { RoomBase } from '../RoomBase';

const NETS = { rage: 12, superRage: 32, plain: 1 };
/** A "+" follows the last one after so many milliseconds. */
const PLUS_REST = 150;
/** From the own gun towards the middle of the pond: at its other side stand keys, and over it the plates of wins. */
const PLUS = { aside: 260, up: 200 };
const COMBOS = 'LianJiEffect';

/**
 * Rounds down at each stage, so the stages can't be merged. A bullet of 10 with surcharge 5, rage
 * 1.5 and bonus 120 costs 22 after rage (22.5 cut) and 26 at the end (26.4 cut), where a single
 * product would give 27. Rounding the rage percent matters as well: 1.15 * 100 is slightly below
 * 115 in floating point and would lose a coin on a bullet of 100.
 */
const percent = (amount: number, rate: number): number => Math.floor((amount * rate) / 100);
/**
 * What a shot costs as it hits: the surcharge of a card, then rage, then the secretary's bonus. Whole percents keep it equal
 * to what the server takes.
 */
export const costOf = (bullet: number, surcharge: number, rage: number, secretary: number): number =>
  percent(percent(bullet + surcharge, Math.round(rage * 100)), secretary < 0 ? 100 : secretary);

/** Finds which fish a bullet touches, and what the shot takes from its seat's purse. */
export class Hits {
  private readonly plus: number[] = [];
  private sincePlus = 0;
  /**
   * Lets the end of a match be announced once, though further own bullets may still hit with the
   * count at 0.
   */
  private matchOver = false;

  constructor(protected readonly room: RoomBase) {}

  step(ms: number): void {
    this.hitUpdate();
    this.showPlus(ms);
  }

  // ── Bullets and fish ───────────────────────────────────────────────────────

  private hitUpdate(): void {
    const fish = this.room.getFishList();
    for (const bullet of this.room.getBulletList()) {
      if (bullet.isDead) continue;
      // A bullet at its end is settled on the fish it was locked on. If that fish has gone, the
      // net still opens but nothing is charged or reported.
      if (bullet.isEnd) this.sendHitFish(bullet, bullet.lockId, getFishById(fish, bullet.lockId));
      // A locked one passes through all others.
      else if (bullet.lockId < 0 && this.meets(bullet)) return;
    }
  }
  private meets(bullet: BulletBase): boolean {
    for (const action of this.room.getFishList()) {
      const fish = action.getActor();
      // A positive answer is the id of the fish touched. The first one in list order takes the
      // hit, even where several overlap.
      const uid = fish.hitRect(bullet.x, bullet.y);
      if (uid <= 0) continue;
      this.sendHitFish(bullet, uid, fish);
      return true;
    }
    return false;
  }

  private sendHitFish(bullet: BulletBase, uid: number, fish: FishBase | null): void {
    const { room } = this;
    const own = bullet.isMe ? room.getMyRoomer() : null;
    // Set before the cost is worked out, since setCostBullet reads it. -1 stands for no bonus and
    // leaves the price as it is.
    bullet.msAdd = own?.getIsMS() ? own.getMSSkillADD() : -1;
    const skin = CONFIG.getEquipSkin(bullet.bePos);
    // Chosen before setCostBullet, which may still take the rage mark off the bullet.
    const net = bullet.isSuperRage ? NETS.superRage : bullet.isRage ? NETS.rage : (skin?.net ?? NETS.plain);
    const layer = room.getBulletLayer();
    layer.addBulletNet(net, bullet.x, bullet.y, FishingObjPool.getInstance(), bullet.isMe);
    if (bullet.isMe) layer.addKnock(bullet.x, bullet.y, FishingObjPool.getInstance());
    this.frighten(bullet);
    if (fish?.getBossSendState()) {
      // Has to run before the notice is built: it may clear isRage, and the notice must carry the
      // state that was charged. Shots of other seats are charged here too, but not reported.
      const counts = this.setCostBullet(bullet, fish);
      if (bullet.isMe) fish.playHitEffect();
      if (counts && (bullet.isMe || bullet.isRobot)) {
        room.send(NotifyEnum.HIT_FISH, {
          fId: uid,
          isRage: Number(bullet.isRage),
          nettingFishs: [uid],
          cost: bullet.cost,
          msAdd: bullet.msAdd,
          ...(bullet.isRobot && { userId: bullet.userId }),
        });
      }
    }
    bullet.setBDead();
  }

  private frighten({ x, y }: BulletBase): void {
    // Fish are asked in coordinates of the unflipped pond. On a flipped stage of 1280 by 720, a
    // bullet at (300, 200) frightens around (980, 520).
    const pondX = CONFIG.isFlipY ? stage.width - x : x;
    const pondY = CONFIG.isFlipY ? stage.height - y : y;
    for (const action of this.room.getFishList()) action.getActor().shyAway(pondX, pondY);
  }

  /** Takes what the shot costs; false when the hit doesn't count. */
  private setCostBullet(bullet: BulletBase, fish: FishBase): boolean {
    // The seat may have emptied while the bullet flew; then nobody pays and the hit doesn't count.
    const roomer = Director.getModelByKey(RoomModel).getRoomerByPos(bullet.belongGun);
    if (!roomer) return false;
    if (this.room.getRoomId() === RequesetRoomState.DjsRoom) {
      this.countMatchBullet(roomer);
      return true;
    }
    const isOwn = isMe(roomer.getUserId());
    if (isOwn && um().getCoins() <= 0) return false;
    // Rage can end while a bullet is under way. Such a bullet is charged the plain price, with a
    // rage factor of 1.
    if (bullet.isRage && !roomer.getIsRage()) bullet.isRage = false;
    const cost = costOf(
      bullet.cost,
      Math.max(0, roomer.getGunAddCost()),
      bullet.isRage ? roomer.getCostAdd() : 1,
      bullet.msAdd,
    );
    this.reduceRoomerCoins(roomer, cost);
    if (isOwn) this.fillPacket(cost);
    if (fish.isRateFish() && fish.tFish) {
      CONFIG.addRateFishScore(fish.tFish, gainOf(cost, fish.getFishScore()));
      fish.setRateLab(CONFIG.getRateFishScore(fish.tFish.resRunUrl));
    }
    return true;
  }
  private countMatchBullet(roomer: Roomer): void {
    const match = roomer.getDjsObj();
    if (!match) return;
    // Held at 0, as bullets fired earlier can land after the count has run out.
    match.bulletCount = Math.max(0, match.bulletCount - 1);
    if (match.bulletCount === 0 && isMe(roomer.getUserId()) && !this.matchOver) {
      this.matchOver = true;
      CONFIG.matchStatus = MatchStatus.END_MATCH;
      this.room.checkoutTime();
    }
    this.setRoomerBullet(roomer.getRoomPos(), match.bulletCount);
  }
  /** A new match begins. */
  setSendDjsResult(over: boolean): void {
    this.matchOver = over;
  }
  private fillPacket(cost: number): void {
    const packets = Director.getModelByKey(RedPakModel);
    const isOpen = um().getMaxGunID() >= CONFIG.unlockRedpak && this.room.getRoomId() <= CONFIG.classicMaxId;
    if (isOpen && packets.isRedPak()) packets.addHbCost(cost);
  }

  /** Whether own bullets still fly in a match. */
  updateSelfBullets(): boolean {
    return (
      this.room.getRoomId() === RequesetRoomState.DjsRoom &&
      this.room.getBulletList().some((bullet) => bullet.isMe && !bullet.isDead)
    );
  }
  removeSelfBullets(): void {
    // The list keeps its length here, so this may run while others walk it.
    for (const bullet of this.room.getBulletList()) if (bullet.isMe) bullet.setBDead();
  }

  // ── Purses ─────────────────────────────────────────────────────────────────

  /** Takes coins from a seat, never below nothing, and answers what is left. */
  reduceRoomerCoins(roomer: Roomer, amount: number): number {
    const userId = roomer.getUserId();
    const isOwn = isMe(userId);
    // A function and not a value, because bookPayouts may change the purse and it must be read
    // again afterwards. The own purse is read from the session, which is why both it and the
    // roomer are written below.
    const held = (): number => (isOwn ? um().getCoins() : roomer.getCoins());
    // The server takes it from what still flies to the seat as well.
    if (held() < amount) bookPayouts(userId);
    // With 30 held and 50 to pay, whatever bookPayouts adds counts first; if it adds 40, 20
    // remain, and if nothing, 0.
    const left = Math.max(0, held() - amount);
    if (isOwn) um().setCoins(left);
    roomer.setCoins(left);
    this.setRoomerCoins(roomer.getRoomPos(), left);
    coverShot(userId);
    return left;
  }
  /** Shows a seat's coins; `pulse` makes the number jump. */
  addRoomCoins(seat: number, coins: number, pulse: boolean): void {
    // There the label counts bullets.
    const room = this.room.getRoomId();
    // setRoomerBullet writes to the same label, so coins shown in a match would overwrite the
    // bullet count.
    if (CONFIG.isMatch(room)) return;
    // Energy cores are things, and counted as they are.
    const plain = CONFIG.isBossFightNormal(room);
    this.room.getRoomUI().guns.updateRoomerCoins(this.room.placeOf(seat), coins, pulse, plain);
  }
  setRoomerCoins(seat: number, coins: number): void {
    this.addRoomCoins(seat, coins, false);
  }
  /** A match counts bullets. */
  setRoomerBullet(seat: number, count: number, pulse = false): void {
    this.room.getRoomUI().guns.updateRoomerCoins(this.room.placeOf(seat), count, pulse, true);
  }

  // ── What was won ───────────────────────────────────────────────────────────

  /** Queues a "+" beside the own gun. */
  pushAddCoins(amount: number): void {
    this.plus.push(amount);
  }
  private showPlus(ms: number): void {
    if (!this.plus.length) return;
    // Time gathers only while something waits, so even a lone "+" is held back. At 16 ms a frame
    // it appears on the tenth frame, at 160 ms; the 10 ms over are dropped.
    this.sincePlus += ms;
    if (this.sincePlus < PLUS_REST) return;
    this.sincePlus = 0;
    const { room } = this;
    const gun = room.getRoomUI().getGunPointByPos(room.getMyPosition(), room.getIsFlip());
    // Always moves inwards: on a stage 1280 wide, a gun at 300 puts the "+" at 560, and one at 980
    // puts it at 720.
    const x = gun.x > stage.width / 2 ? gun.x - PLUS.aside : gun.x + PLUS.aside;
    const amount = this.plus.shift() ?? 0;
    const shown = CONFIG.isBossFightNormal(room.getRoomId()) ? amount : CONFIG.expandCurrency(amount);
    const written = StringUtils.toEnInLocaleString(shown);
    AddCoinEffect.playAddCoinsOnLab(written, x, stage.height - PLUS.up, room.getEffectLayer());
  }
  CreateLianji({ x, y, rate }: { x: number; y: number; rate: number }): void {
    const { room } = this;
    // An idle effect from the pool is refreshed in place; a new one is built only when none is
    // left.
    const idle = CachePool.getObj<LianJiEffect>(COMBOS);
    if (idle) idle.refresh(rate, x, y, room.getEffectLayer(), room);
    else new LianJiEffect(rate, x, y, room.getEffectLayer(), room);
  }

  destroy(): void {
    this.plus.length = 0;
    CachePool.clear(COMBOS);
  }
}

// Set once as the module loads and shared by all rooms. A finished effect is taken down first and
// then pooled under the key that CreateLianji draws from.
LianJiEffect.onClear = (effect) => {
  effect.destory();
  CachePool.addObj(COMBOS, effect);
};
