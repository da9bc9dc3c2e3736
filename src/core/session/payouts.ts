import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { clearTimer, setRepeater, setTimer } from '../../engine/ticker';
import { CONFIG } from '../CONFIG';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { isMe } from '../ui/me';

/** What the counter of coins shows where the player is. */
export const coinsHere = (): PropEnum => {
  const roomType = Director.getModelByKey(UserModel).getRoomType();
  if (roomType === Room.HALL) return PropEnum.GOLD;
  if (CONFIG.isBossFightNormal(roomType)) return PropEnum.ENERGY_WARHEAD;
  return CONFIG.playsForEnergy(roomType) || CONFIG.isNengheRoom(roomType) ? PropEnum.ENERGY : PropEnum.GOLD;
};

/** Longer than any step of a show, also one that waits for an answer. */
const PATIENCE = 20_000;

/** Coins that the server has paid and the player doesn't see yet: a show is on its way with them. */
export interface Payout {
  /** The show goes on: a further banner or step of a game begins. */
  renew(): void;
  /** The coins reach the counter, once. */
  book(): void;
  /** The server tells the prize anew: it is so many coins more, or less. What has landed already stays. */
  add(coins: number): void;
}

/** A prize waits however long its game plays, until the answer is called. */
export const keptOpen = (prize: () => Pick<Payout, 'renew'> | undefined): (() => void) => {
  const renewing = setRepeater(() => prize()?.renew(), PATIENCE / 2);
  return () => clearTimer(renewing);
};

class OpenPayout implements Payout {
  coins = 0;
  private watchdog = -1;

  constructor(
    readonly userId: number,
    private readonly onBooked?: () => void,
  ) {}

  add(coins: number): void {
    if (open.includes(this)) this.coins += coins;
    else {
      this.coins = coins;
      open.push(this);
      this.rest();
    }
    if (coins > 0) coverShot(this.userId);
  }

  /** What was won later may be waiting in a queue behind this show, so it gets its time anew as well. */
  renew(): void {
    const from = open.indexOf(this);
    if (from < 0) return;
    for (const payout of open.slice(from)) if (payout.userId === this.userId) payout.rest();
  }
  book(): void {
    // A catch that brings nothing has no show that others would wait for.
    if (this.coins) this.renew();
    if (!this.forget()) return;
    if (this.coins) credit(this.userId, this.coins);
    this.onBooked?.();
  }
  /** False when it was booked, or a total has taken its place. */
  forget(): boolean {
    clearTimer(this.watchdog);
    const at = open.indexOf(this);
    if (at >= 0) open.splice(at, 1);
    return at >= 0;
  }
  private rest(): void {
    clearTimer(this.watchdog);
    this.watchdog = setTimer(() => this.book(), PATIENCE);
  }
}

/** In the order in which they were won. */
const open: OpenPayout[] = [];
const openOf = (userId: number): OpenPayout[] => open.filter((payout) => payout.userId === Number(userId));

const credit = (userId: number, count: number): void => {
  if (_Notification_.isHeard(NotifyEnum.ADD_COINS)) {
    _Notification_.send(NotifyEnum.ADD_COINS, { userId, count });
    return;
  }
  const seat = Director.getModelByKey(RoomModel).getRoomerById(userId);
  seat?.setCoins(seat.getCoins() + count);
  if (!isMe(userId)) return;
  const player = Director.getModelByKey(UserModel);
  player.setCoins(player.getCoins() + count);
  _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_COINS, { userId });
};

/** Call it when the message that tells of the coins arrives; whoever shows them books it when they land. */
export const openPayout = (userId: number, coins: number, onBooked?: () => void): Payout => {
  const payout = new OpenPayout(Number(userId), onBooked);
  payout.add(Number(coins));
  return payout;
};

/** What of a total that the server tells is to be shown now. */
export const shownOf = (userId: number, total: number): number =>
  openOf(userId).reduce((rest, { coins }) => rest - coins, Number(total));

/** Nobody stands before an empty counter while his coins still fly; to be called when the counter has gone down. */
export const coverShot = (userId: number): void => {
  const seat = Director.getModelByKey(RoomModel).getRoomerById(Number(userId));
  if (!seat) return;
  // A shot costs one energy core, whatever the gun.
  const price = coinsHere() === PropEnum.ENERGY_WARHEAD ? 1 : seat.getCurGunRate();
  if (seat.getCoins() < Math.max(1, price)) bookPayouts(userId);
};
export const bookPayouts = (userId: number): void => {
  for (const payout of openOf(userId)) payout.book();
};

/** A login or a new seat begins with a total that holds everything; what still plays only looks good. */
export const forgetPayouts = (userId?: number): void => {
  for (const payout of userId === undefined ? [...open] : openOf(userId)) payout.forget();
};
