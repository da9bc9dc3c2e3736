import { CONFIG } from '../../../core/CONFIG';
import { flyCoins } from '../../../core/effects/coinFlights';
import type { Roomer } from '../../../core/model/Roomer';
import type { Payout } from '../../../core/session/payouts';
import { isMe } from '../../../core/ui/me';
import { getFlyRes } from '../flights/coins';
import { placeOf, type ShowRoom } from '../ShowRoom';
import { middle } from '../Spotlight';
import { BossPanEffect } from './BossPanEffect';
import { clearSpots, HIGH, LOW, standAt } from './column';
import { PanEffect, plateArt } from './PanEffect';
import { TicketPanEffect } from './TicketPanEffect';
import type { WinPlate } from './WinPlate';

type Plate = WinPlate | TicketPanEffect;
const TICKETS = 'h_30002';

const idle: Plate[] = [];
const showing = new Set<Plate>();

/** Called by a plate that has ended: it waits for the next catch. */
export const playEndCaipan = (plate: Plate): void => {
  showing.delete(plate);
  plate.removeFromParent();
  idle.push(plate);
};
const take = <P extends Plate>(Kind: new (over: (plate: Plate) => void) => P): P => {
  const at = idle.findIndex((plate) => plate instanceof Kind);
  const plate = at < 0 ? new Kind(playEndCaipan) : (idle.splice(at, 1)[0] as P);
  showing.add(plate);
  return plate;
};

/**
 * Shows what a catch was worth; every catch has a plate of its own. The key tells what was caught: "f_" and a fish, "s_" and
 * a kind of kill, "d_" and a warhead, "h_30002" for tickets, "boss_", a fish and a number of steps for a boss. Only a boss's
 * plate pays: its coins fly when it ends.
 */
export const playCaipan = (
  room: ShowRoom,
  roomer: Roomer | null | undefined,
  amount: number,
  plateKey: string,
  { pay = null, onEnd, isMoney = true }: { pay?: Payout | null; onEnd?: () => void; isMoney?: boolean } = {},
): void => {
  if (!roomer || !(amount > 0)) return;
  const place = placeOf(room, roomer);
  const { x, y, down } = place;
  const own = isMe(roomer.getUserId());
  const stand = <P extends Plate>(plate: P, size: number): P => {
    standAt(plate, place, size, 180);
    const shown = room.getTipsLayer().addChild(plate);
    // A mere amount may be passed over, a picture not.
    if (own && size === HIGH) middle.take(shown);
    return shown;
  };
  if (plateKey === TICKETS) {
    const plate = take(TicketPanEffect);
    standAt(plate, place, HIGH, 150);
    room.getEffectLayer().addChild(plate);
    plate.playCaipan(amount);
  } else if (plateKey.includes('boss_')) {
    const [, fishId, steps] = plateKey.split('_');
    const id = Number(fishId);
    const fly = (): void => {
      const coin = getFlyRes(room.getRoomId());
      flyCoins(pay, id, [x, y(200)], [x, y(50)], room.getEffectLayer(), roomer.getUserId(), coin);
    };
    pay?.renew();
    const plate = stand(take(BossPanEffect), HIGH);
    plate.playCaipan(own, amount, id, Number.parseInt(steps, 10), down, fly, onEnd);
  } else {
    const plate = stand(take(PanEffect), plateArt(plateKey)?.plain ? LOW : HIGH);
    plate.playCaipan(own, isMoney ? CONFIG.expandCurrency(amount) : amount, plateKey, down, onEnd);
  }
};

/** The room closes. */
export const clearPanList = (): void => {
  for (const plate of [...idle.splice(0), ...showing]) plate.destroy();
  showing.clear();
  clearSpots();
};
