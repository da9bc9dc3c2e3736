/*
 * Keeps the coins shown at the seats in step with the balances behind them, scatters coins for
 * show, and leads a player into bankruptcy and out again. New totals go through setCoins, which
 * writes the roomer, the counter and, for the own player, the session's purse too. Bankruptcy news
 * either empties the seat or restores it, with relief flying in as a payout. For the own player a
 * single timer delays the offer of help; recovering or leaving the room cancels it.
 */
import { PropEnum } from '../../../config/enums/items';
import { BankruptStauts } from '../../../config/enums/pond';
import { CONFIG } from '../../../core/CONFIG';
import { flyCoinsByPos, flyCoinsTOTOTO } from '../../../core/effects/coinFlights';
import { AutoFFPopUtils } from '../../../core/guide/AutoFFPopUtils';
import { GoldDebugModel } from '../../../core/model/GoldDebugModel';
import { OnHookModel } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import * as ProtobufUtil from '../../../core/net/ProtobufUtil';
import { Director } from '../../../core/screens/Director';
import { openPayout } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import { MathUtils } from '../../../core/util/MathUtils';
import { stage } from '../../../engine/display';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getFlyRes } from '../../shows/flights/coins';
import { placeOf } from '../../shows/ShowRoom';
import { playAddCoinsEff } from '../../shows/seats/marks';
import { Duty } from './Duty';
import { winningsOf } from './winnings';

export interface SeatCoins {
  userId: number;
  /**
   * An amount to add with ADD_COINS, but the whole new total with REPLACE_COINS.
   */
  count: number;
}
export interface PurseNews {
  status: BankruptStauts;
  userId: number;
  /** Seconds until relief may be asked for; -1 when there is none. */
  time?: number;
  /**
   * The relief that was granted; read only when the status is GET_SUCC.
   */
  coins?: number;
}
/** Coins that burst all over the pond and fly to one place. */
export interface Bursts {
  /** How many there are: -1 few, 1, 2, or more. */
  time: number;
  userid: number;
  coins: number;
  /**
   * The price of one shot, by which the bursts are measured; at 0 or less they are all alike.
   */
  bulletCost: number;
  endPos?: readonly [x: number, y: number];
  font?: string;
}
/**
 * The most bursts for each `time`; any other value gets MOST_BURSTS. With a shot price a small win
 * makes fewer of them.
 */
const BURSTS: Readonly<Record<number, number>> = { [-1]: 3, 1: 6, 2: 8 };
const MOST_BURSTS = 10;
const RELIEF_COINS = 8;
const NEWS_AFTER = 1500;
const ASK = -1;

/** Splits a win into random bursts; each is worth a shot, and at least one flies. */
const burstsOf = (coins: number, shotCost: number, most: number): number[] => {
  // 1050 coins at 100 a shot are 10 shots, so with a limit of 6 there are 6 bursts. 50 coins are
  // no full shot and fly as one burst of 50.
  const shots = shotCost > 0 ? Math.floor(coins / shotCost) : 0;
  const count = shotCost > 0 ? Math.min(most, Math.max(1, shots)) : most;
  let left = coins;
  return Array.from({ length: count }, (_, i) => {
    // One shot is kept back for each burst still to come. In the example of 1050 the first may use
    // 10 - 5 = 5 shots and draws 1 or 2 of them, so nobody later goes empty.
    const further = count - i - 1;
    // Without a shot to measure by all are alike.
    const part = shots ? shotCost * upTo(Math.floor(left / shotCost) - further, further + 1) : Math.floor(coins / most);
    if (further) left -= part;
    // The last burst takes whatever remains, so the parts add up to the win exactly: 100 coins in
    // 3 equal bursts give 33, 33 and 34.
    return further ? part : left;
  });
};
/** A random number of shots, so that about as much is left for each of the others. */
const upTo = (spare: number, sharers: number): number =>
  Math.min(spare, 1 + Math.floor((Math.random() * 2 * spare) / sharers));

/** The seats' coins: what is added and taken, and what happens when nothing is left. */
export class Purses extends Duty {
  /**
   * The timer that will offer help after a bankruptcy; -1 before there has been one.
   */
  private news = -1;

  override listen(): void {
    this.on(NotifyEnum.ADD_COINS, (coins: SeatCoins) => this.addCoinsToView(coins));
    this.on(NotifyEnum.REPLACE_COINS, ({ userId, count }: SeatCoins) => this.setCoins(userId, count));
    // Windows over the pond spend and win as well.
    this.on(NotifyEnum.UPDATE_ROOM_UI_COINS, ({ userId }) => {
      // Only the counter is drawn again from what the roomer holds; no balance changes here.
      const roomer = this.roomerOf(userId);
      if (roomer) this.room.hits.setRoomerCoins(roomer.getRoomPos(), roomer.getCoins());
    });
    this.on(NotifyEnum.ACT_FLYCOIN, (bursts: Bursts) => this.actFlyCoin(bursts));
    this.on(NotifyEnum.BANKRUPT_MESSAGE, (news: PurseNews) => this.bankruptStauts(news));
  }
  override start(): void {
    this.hear(Id.RoomItemAdd, (given) => this.desk.roomItemAddBack(given));
  }
  override end(): void {
    clearTimer(this.news);
  }

  // ── Counters ───────────────────────────────────────────────────────────────

  private setCoins(userId: number, coins: number, source = 'repeadCoinsToView'): void {
    // Takes a total, not a difference. `source` only labels the entry in the debug record, which
    // is kept for the own player alone.
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    if (isMe(userId)) {
      um().setCoins(coins);
      Director.getModelByKey(GoldDebugModel).recordSync(coins, source);
    }
    roomer.setCoins(coins);
    this.room.hits.setRoomerCoins(roomer.getRoomPos(), coins);
  }
  private addCoinsToView({ userId, count }: SeatCoins): void {
    const roomer = this.roomerOf(userId);
    if (!roomer || !count) return;
    const isOwn = isMe(userId);
    // The own player's sum starts from the session's purse, the others' from their roomer.
    // Number() keeps a count that arrives as text from being joined on: 100 and '50' would make
    // '10050'.
    const coins = (isOwn ? um().getCoins() : roomer.getCoins()) + Number(count);
    this.setCoins(userId, coins, 'BaseRoomMediator_addCoinsToView');
    const seat = roomer.getRoomPos();
    this.room.hits.addRoomCoins(seat, coins, isOwn);
    // Only the mark at the seat goes; the roomer's bankrupt flag is taken back in `recover`.
    if (coins > 0) this.room.seats.removeBankrupt(seat);
    if (isOwn) this.room.hits.pushAddCoins(count);
  }
  /** Given outside of any catch; a loss comes the same way. */
  roomItemAddBack({ uid, items }: AppMsg.RoomItemAdd): void {
    const roomer = this.roomerOf(uid);
    // A negative count of gold marks a loss: -200 takes 200 from the seat, and nothing from that
    // message is booked as a win.
    const loss = items.find(({ itemId, count }) => itemId === PropEnum.GOLD && Number(count) < 0);
    if (loss) {
      if (roomer) this.room.hits.reduceRoomerCoins(roomer, -Number(loss.count));
      return;
    }
    if (isMe(uid)) ProtobufUtil.sendAutoCProp(items);
    winningsOf(uid, items).pay.book();
  }
  /** Only looks good: whoever asks for it carries the payout. */
  private actFlyCoin({ time, userid, coins, bulletCost, endPos, font }: Bursts): void {
    // Without a target the coins gather in the middle, 250 short of the stage's height.
    const to = endPos ?? [stage.width / 2, stage.height - 250];
    const clip = getFlyRes(this.room.getRoomId());
    for (const part of burstsOf(coins, bulletCost, BURSTS[time] ?? MOST_BURSTS)) {
      const from = [MathUtils.randomInt(100, stage.width - 100), MathUtils.randomInt(100, stage.height - 100)] as const;
      playAddCoinsEff(part, from, this.hud, userid, font);
      flyCoinsByPos(5, from, to, this.room.getEffectLayer(), clip);
    }
    // Once for all the bursts together, so it stays outside the loop.
    SoundMgr.playSound('boss_coins1');
  }

  // ── Nothing left ───────────────────────────────────────────────────────────

  /** Whether the own player has been bankrupt since before the room was entered. */
  checkBankrupt(): void {
    NetManager.send(new AppMsg.Bankrupt({ state: ASK }), Id.Bankrupt);
  }
  private bankruptStauts({ status, userId, time = -1, coins = 0 }: PurseNews): void {
    const roomer = this.roomerOf(userId);
    // A match is played with its own bullets.
    if (!roomer || CONFIG.isMatch(this.room.getRoomId())) return;
    if (status === BankruptStauts.BANKRUPT) this.bankrupt(roomer, time);
    else {
      // Every status other than BANKRUPT ends the bankruptcy; only GET_SUCC brings coins as well.
      // The seat is restored before they set out.
      this.recover(roomer);
      if (status === BankruptStauts.GET_SUCC) this.bringRelief(roomer, coins);
    }
  }
  private recover(roomer: Roomer): void {
    if (isMe(roomer.getUserId())) {
      um().setBankruptTime(-1);
      // Help that is still waiting to be offered would come too late now.
      clearTimer(this.news);
    }
    this.room.seats.removeBankrupt(roomer.getRoomPos());
    roomer.setBankrupt(false);
  }
  private bringRelief(roomer: Roomer, coins: number): void {
    const userId = roomer.getUserId();
    const { x, y } = placeOf(this.room, roomer);
    // Nothing is added to the purse here: the payout is opened first and travels with the flight.
    const pay = openPayout(userId, coins);
    flyCoinsTOTOTO(pay, RELIEF_COINS, this.room.getEffectLayer(), [x, y(50)], userId, [x, y(250)]);
  }
  private bankrupt(roomer: Roomer, time: number): void {
    const userId = roomer.getUserId();
    const isOwn = isMe(userId);
    // When this succeeds the own player isn't declared bankrupt at all: no mark, no emptied
    // counter, no offer of help.
    if (isOwn && this.room.checkAutoConvert()) {
      this.room.locks.cleanBuff();
      return;
    }
    // Repeated news changes nothing, so it neither sets a new relief time nor starts the wait for
    // help over again.
    if (roomer.getBankrupt()) return;
    if (isOwn) um().setBankruptTime(time);
    // The second argument is true only for the own seat, and only when there is a time for relief.
    this.room.seats.setBackrupt(roomer.getRoomPos(), isOwn && time !== -1);
    roomer.setBankrupt(true);
    this.setCoins(userId, 0);
    this.room.beams.endSuperLaser(roomer);
    // Everything above holds for any seat; what follows concerns the own player only.
    if (!isOwn) return;
    Director.getModelByKey(OnHookModel).stop();
    clearTimer(this.news);
    // The offer waits 1500 ms, and a recovery within that time calls it off.
    this.news = setTimer(() => this.offerHelp(), NEWS_AFTER);
  }
  private offerHelp(): void {
    this.hud.panels.showWeakGuide();
    this.room.locks.cleanBuff();
    AutoFFPopUtils.helpBankrupt();
  }
}
