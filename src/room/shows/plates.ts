import { flyCoins } from '../../core/effects/coinFlights';
import type { Roomer } from '../../core/model/Roomer';
import type { Payout } from '../../core/session/payouts';
import { isMe } from '../../core/ui/me';
import { type Container, stage } from '../../engine/display';
import { BossPanEffect } from './BossPanEffect';
import { getFlyRes } from './coins';
import { PanEffect, plateArt } from './PanEffect';
import { placeOf, type ShowRoom } from './ShowRoom';
import { TicketPanEffect } from './TicketPanEffect';
import type { WinPlate } from './WinPlate';

type Plate = WinPlate | TicketPanEffect;
const TICKETS = 'h_30002';
/** Tickets have a place of their own. */
const TICKET_ROW = -1;

/** How much of a seat's column a plate takes: a mere amount, and one with a picture. */
const LOW = 90;
const HIGH = 230;
const FIRST = 180;
const EDGE = 60;

interface Row {
  seat: number;
  from: number;
  to: number;
}
const idle: Plate[] = [];
const showing = new Map<Plate, Row>();
/** A later plate stands above those that its seat still shows; in a full column it begins anew. */
const rowFor = (seat: number, size: number): Row => {
  const taken = [...showing.values()].filter((row) => row.seat === seat).sort((a, b) => a.from - b.from);
  let from = 0;
  for (const row of taken) if (row.from < from + size) from = Math.max(from, row.to);
  if (FIRST + from + size > stage.height - EDGE) from = 0;
  return { seat, from, to: from + size };
};

/** Called by a plate that has ended: it waits for the next catch. */
export const playEndCaipan = (plate: Plate): void => {
  showing.delete(plate);
  plate.removeFromParent();
  idle.push(plate);
};
const take = <P extends Plate>(
  Kind: new (over: (plate: Plate) => void) => P,
  layer: Container,
  row: Row,
  x: number,
  y: number,
): P => {
  const at = idle.findIndex((plate) => plate instanceof Kind);
  const plate = at < 0 ? new Kind(playEndCaipan) : (idle.splice(at, 1)[0] as P);
  showing.set(plate, row);
  plate.position.set(x, y);
  return layer.addChild(plate);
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
  { pay = null, onEnd }: { pay?: Payout | null; onEnd?: () => void } = {},
): void => {
  if (!roomer || !(amount > 0)) return;
  const { x, y, down, seat } = placeOf(room, roomer);
  const own = isMe(roomer.getUserId());
  if (plateKey === TICKETS) {
    take(TicketPanEffect, room.getEffectLayer(), rowFor(TICKET_ROW, LOW), x, stage.height - 150).playCaipan(amount);
  } else if (plateKey.includes('boss_')) {
    const [, fishId, steps] = plateKey.split('_');
    const id = Number(fishId);
    const fly = (): void => {
      const coin = getFlyRes(room.getRoomId());
      flyCoins(pay, id, [x, y(200)], [x, y(50)], room.getEffectLayer(), roomer.getUserId(), coin);
    };
    pay?.renew();
    const row = rowFor(seat, HIGH);
    const plate = take(BossPanEffect, room.getTipsLayer(), row, x, y(FIRST + row.from));
    plate.playCaipan(own, amount, id, Number.parseInt(steps, 10), down, fly, onEnd);
  } else {
    const row = rowFor(seat, plateArt(plateKey)?.plain ? LOW : HIGH);
    const plate = take(PanEffect, room.getTipsLayer(), row, x, y(FIRST + row.from));
    plate.playCaipan(own, amount, plateKey, down, onEnd);
  }
};

/** The room closes. */
export const clearPanList = (): void => {
  for (const plate of [...idle.splice(0), ...showing.keys()]) plate.destroy();
  showing.clear();
};
