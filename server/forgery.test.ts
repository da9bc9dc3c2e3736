import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { BagItemType } from '../src/config/enums/items';
import { T_Item_Table } from '../src/config/general';
import { AppMsg, MsgActionDefine } from '../src/proto';
import { decode, encode } from '../src/proto/envelope';
import type { Connection, MessageName } from './connection';
import { game } from './game';
import { isEquipment, type PlayerData } from './player';
import { seatOf, stepRooms } from './room/rooms';
import { enter, newGuest, startServer } from './testServer';

/** `TRIES=200 ROOM=6 npx vitest run server/forgery.test.ts` looks longer, and in another room. */
const { TRIES = '6', ROOM = '1' } = process.env;
/** They end the visit, or are costly on purpose. */
const ENDS = /^(Login|Account|Verify|GetVerify|IntoRoom|RoomInfo|ChangeRoom|QuitRoom)/;

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

const one = <T>(all: readonly T[]): T => all[Math.floor(Math.random() * all.length)];
/** What somebody may write into a number: small ones choose, large ones break, and some name what there is. */
const numberFor = ({ id, items }: PlayerData): number => {
  const fish = [...(seatOf(id)?.room.pond.fish.keys() ?? [0])];
  const small = Math.floor(Math.random() * one([4, 12, 500]));
  return one([small, small, small, 4_294_967_295, 100_000, one(fish), Number(one(Object.keys(items)))]);
};
/** A message with anything in its fields. */
const forged = (name: string, player: PlayerData): object => {
  const Type = (AppMsg as unknown as Record<string, (new () => object) | undefined>)[name];
  const fields: Record<string, unknown> = {};
  // Defaults stand on the prototype.
  for (const field in Type && new Type()) {
    const usual = (new Type!() as Record<string, unknown>)[field];
    if (typeof usual === 'number') fields[field] = numberFor(player);
    else if (typeof usual === 'string') fields[field] = one(['', '1', '[1,2]', '{}']);
    else if (Array.isArray(usual)) fields[field] = Array.from({ length: one([0, 1, 3]) }, () => numberFor(player));
  }
  return fields;
};

test('whatever a client writes, no handler fails and no purse breaks', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  Object.assign(player, { coins: 1e12, energys: 1e12, maxGunId: 45, vipLevel: 12 });
  player.notes.trial = true;
  for (const { name } of game.events) game.orders.get('开始')?.(name);
  for (const { id, type } of Object.values(T_Item_Table.getAllVo())) {
    if (type !== BagItemType.BASE) player.items[id] = { count: isEquipment(id) ? 1 : 99, expried: 0, lv: 0 };
  }
  await enter(guest, Number(ROOM));
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {});
  const session = [...game.connectionsOf(player.id)].at(-1) as Connection;
  // No pace is asked for here.
  vi.spyOn(session, 'read').mockImplementation((bytes) => {
    const { message } = decode(bytes)!;
    return { name: sending, message };
  });
  let sending: MessageName = 'Heartbeat';
  for (const name of Object.keys(MsgActionDefine).filter((one) => !ENDS.test(one))) {
    sending = name as MessageName;
    for (let tries = 0; tries < Number(TRIES); tries++) {
      let bytes: Uint8Array | undefined;
      try {
        bytes = encode(MsgActionDefine[sending], forged(name, player));
      } catch {
        // Lists of messages take no numbers.
      }
      if (bytes) game.receive(session, bytes);
    }
    await new Promise((done) => setImmediate(done));
    const amounts = [
      player.coins,
      player.energys,
      player.gems,
      ...Object.values(player.items).map(({ count }) => count),
    ];
    expect([name, amounts.every((amount) => amount >= 0)]).toEqual([name, true]);
  }
  stepRooms(60_000);
  expect(failed.mock.calls).toEqual([]);
}, 120_000);
