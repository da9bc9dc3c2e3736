import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { flyCard, flyProp } from '../../../core/effects/itemFlights';
import { ShakeUtils } from '../../../core/effects/ShakeUtils';
import type { Roomer } from '../../../core/model/Roomer';
import { ShoujiData } from '../../../core/model/ShoujiData';
import { got, run, type Script, type Wait } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { stage } from '../../../engine/display';
import { playBao, playBossBao, playKillBoss } from '../../shows/flights/bursts';
import { placeOf } from '../../shows/ShowRoom';
import { middle, winSeen } from '../../shows/Spotlight';
import { playComSkill, playDoublekill, playDoubleSuitEffect, playTuPokill } from '../../shows/seats/atSeats';
import { beforeSuits } from '../../shows/seats/suits';
import type { Handed } from '../../shows/Win';
import { baoFuDBEffect } from '../../shows/wins/bigWins';
import { caipanPopup } from '../../shows/wins/payout';
import { Duty } from './Duty';
import type { Dropped } from './winnings';

const FLIGHT = 330;
const FULL = 100;
/** What suits have added to a prize: `add` is how far it broke through. */
interface Bonus {
  coins: number;
  add: number;
  isDouble: boolean;
  isTu: boolean;
}
type Marked = Reward & { fromSq?: number };

/** Adds up how the parts of a prize were multiplied: 100 means doubled, more a breakthrough, above 200 both. */
export const bonusOf = (items: readonly Marked[]): Bonus => {
  const bonus: Bonus = { coins: 0, add: 1, isDouble: false, isTu: false };
  for (const { count, fromSq = 0 } of items) {
    if (fromSq < FULL) continue;
    if (fromSq === FULL) {
      bonus.isDouble = true;
      bonus.coins += count;
      continue;
    }
    const both = fromSq > 2 * FULL;
    bonus.isTu = true;
    bonus.isDouble = both;
    bonus.add = Math.round((fromSq - (both ? FULL : 0)) / 10) / 10;
    bonus.coins += (both ? 2 : 1) * FULL * Math.ceil(count / fromSq);
  }
  return bonus;
};
/** Shows a prize that a game or a boss hands over: its bonuses one after the other, the flight, and the plate. */
export class Payouts extends Duty {
  private readonly running = new Map<Script, () => void>();

  override listen(): void {
    this.on(NotifyEnum.SHOW_BAO_FU, (handed: Handed) => this.play(this.bonuses(handed), handed));
    this.on(NotifyEnum.SHOW_BAO_FU_DB, (handed: Handed) => this.play(this.greatWin(handed), handed));
    this.on(NotifyEnum.DROP_CARD, (dropped: Dropped) => this.checkDropCard(dropped));
    this.on(NotifyEnum.PLAY_BOSS_BAO, ({ x, y }: { x: number; y: number }) => playBossBao(this.room, x, y));
    this.on(NotifyEnum.KILL_BOSS_DB_ANI, (at: { x: number; y: number; score: number }) => playKillBoss(this.room, at));
    this.on(NotifyEnum.ROOMBG_DRAK, (dark: boolean) => this.room.getBgLayer().bgDark(dark));
    this.on(NotifyEnum.CREATE_LIANJI, (combo: { x: number; y: number; rate: number }) =>
      this.room.hits.CreateLianji(combo),
    );
    this.on(NotifyEnum.SHARK_SCREEN, (on: boolean) => {
      if (on) ShakeUtils.Instance.shakeObj(this.room, 0, 10, 10);
      else ShakeUtils.Instance.stop();
    });
  }
  override end(): void {
    for (const stop of this.running.values()) stop();
    this.running.clear();
  }
  /** Coins spurt from a caught fish. */
  playBurst(x: number, y: number): void {
    playBao(this.room, x, y);
  }

  /** The book counts the catch; a fish whose next star is ready shows its card. */
  private checkDropCard({ cards, gold }: Dropped): void {
    const roomer = this.roomerOf(um().getUserId());
    if (!roomer) return;
    const { x, y } = this.hud.getGunPointByPos(roomer.getRoomPos(), this.room.getIsFlip());
    const from = y > stage.height / 2 ? stage.height - FLIGHT : FLIGHT;
    const ready = cards.flatMap(({ fromSq: fishId = 0, expried: bet = 0, expriedSec: topBet }) =>
      ShoujiData.ins.fishDeadHandler(fishId, { gold, bet, topBet }) ? [fishId] : [],
    );
    // Until then the plate of the win stands in its way.
    if (ready.length) winSeen(() => flyCard(ready, [x, y], from, this.room.getEffectLayer()));
  }

  /** Nothing speaks over what the player himself has won, until it lies on its plate. */
  private play(script: Script, { roomer }: Handed): void {
    let over = false;
    const stop = run(script, () => {
      over = true;
      this.running.delete(script);
    });
    if (over) return;
    this.running.set(script, stop);
    if (isMe(roomer.getUserId())) middle.hold(script, () => this.running.has(script));
  }
  private *greatWin(handed: Handed): Script {
    const { items, roomer, pay, rate = 0, killList } = handed;
    const { room } = this;
    if (isMe(roomer.getUserId()) && CONFIG.isBigWin(rate, room.getRoomId())) {
      // Here too the suits wait for their turn.
      const counted = items.map((one) => ({ ...one, count: beforeSuits(one.count, killList) }));
      yield banner((onEnd) => baoFuDBEffect({ room, roomer, items: counted, pay, plateKey: null }, { onEnd }));
    }
    const base = beforeSuits(CONFIG.getCoinsByItems(items), killList);
    // A game that was lost may still bring goods.
    if (base && killList?.keys.length) {
      pay.renew();
      yield banner((go) => playDoubleSuitEffect(room, roomer, killList, base, go));
    }
    yield* this.bonuses(handed);
  }
  /** The banners only tell numbers: what is paid is what the server sent. */
  private *bonuses({ items, roomer, pay, fvoid, flyNum }: Handed): Script {
    const { room } = this;
    const bonus = bonusOf(items);
    if (items.some(({ itemId }) => itemId === PropEnum.ENERGY_WARHEAD)) {
      yield banner((go) => playComSkill(room, roomer, go));
      pay.renew();
    }
    if (bonus.isDouble) {
      bonus.coins = yield* got(shown((go) => playDoublekill(room, bonus.coins, roomer, go)));
      pay.renew();
    }
    if (bonus.isTu && bonus.coins > 0 && bonus.add > 1) {
      yield* got(shown((go) => playTuPokill(room, roomer, bonus, go)));
      pay.renew();
    }
    yield banner((go) => this.fly(items, roomer, flyNum, go));
    caipanPopup({ room, roomer, items, pay, plateKey: `f_${fvoid}` }, false);
  }
  private fly(items: readonly Reward[], roomer: Roomer, flyNum: number, landed: () => void): void {
    const { room } = this;
    const { x, y } = placeOf(room, roomer);
    const to = this.hud.getGunPointByPos(roomer.getRoomPos(), room.getIsFlip());
    const asEnergy = CONFIG.playsForEnergy(room.getRoomId());
    flyProp(flyNum, items, [x, to.y], y(FLIGHT), room.getEffectLayer(), landed, roomer.getUserId(), asEnergy);
  }
}
/** A banner that waits for its turn can't be called back; what it tells then is no longer heard. */
const shown =
  <T>(play: (go: (value: T) => void) => void): Wait<T> =>
  (go) => {
    play(go);
    return () => {};
  };
const banner = (play: (go: () => void) => void): Wait => shown<void>(play);
