import { expect, test, vi } from 'vitest';
import { BagItemType } from '../src/config/enums/items';
import { T_Item_Table } from '../src/config/general';
import { MsgActionDefine } from '../src/proto';
import { decode, encode, typeOf } from '../src/proto/envelope';
import type { Connection, MessageName } from './connection';
import { skipDays } from './days';
import { game } from './game';
import { Deed, happened } from './news';
import { isEquipment, type PlayerData } from './player';
import { seatOf, stepRooms } from './room/rooms';
import { enter, newGuest, testServer } from './testServer';

/** `TRIES=200 ROOM=6 npx vitest run server/forgery.test.ts` looks longer, and in another room. */
const { TRIES = '6', ROOM = '1' } = process.env;
/** They end the visit, or are costly on purpose. */
const ENDS = /^(Login|Account|Verify|GetVerify|IntoRoom|RoomInfo|ChangeRoom|QuitRoom)/;

const server = testServer();

const one = <T>(all: readonly T[]): T => all[Math.floor(Math.random() * all.length)];
/** What somebody may write into a number: small ones choose, large ones break, and some name what there is. */
const numberFor = ({ id, items }: PlayerData): number => {
  const fish = [...(seatOf(id)?.room.pond.fish.keys() ?? [0])];
  const small = Math.floor(Math.random() * one([4, 12, 500]));
  return one([small, small, small, 4_294_967_295, 100_000, one(fish), Number(one(Object.keys(items)))]);
};
/** A message with anything in its fields. */
const forged = (name: MessageName, player: PlayerData): object => {
  const Type = typeOf(MsgActionDefine[name]);
  const sample = Type ? new Type() : {};
  const fields: Record<string, unknown> = {};
  // Defaults stand on the prototype.
  for (const field in sample) {
    const usual = sample[field];
    if (typeof usual === 'number') fields[field] = numberFor(player);
    else if (typeof usual === 'string') fields[field] = one(['', '1', '[1,2]', '{}']);
    else if (Array.isArray(usual)) fields[field] = Array.from({ length: one([0, 1, 3]) }, () => numberFor(player));
  }
  return fields;
};

/** Somebody who has everything, in a room, while every event runs; what he sends is read as it was written. */
const sitDown = async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  Object.assign(player, { coins: 1e12, energys: 1e12, maxGunId: 45, vipLevel: 12 });
  player.notes.trial = true;
  for (const { name } of game.events) game.orders.get('开始')?.(name);
  for (const { id, type } of Object.values(T_Item_Table.getAllVo())) {
    if (type !== BagItemType.BASE) player.items[id] = { count: isEquipment(id) ? 1 : 99, expried: 0, lv: 0 };
  }
  // All that tasks ask for is done.
  for (const deed of Object.values(Deed)) if (typeof deed === 'number') happened(player, deed, 0, 1e12);
  await enter(guest, Number(ROOM));
  const session = [...game.connectionsOf(player.id)].at(-1) as Connection;
  const send = (name: MessageName, fields: object): void => {
    let bytes: Uint8Array | undefined;
    try {
      bytes = encode(MsgActionDefine[name], fields);
    } catch {
      // Lists of messages take no numbers.
    }
    // No pace is asked for here.
    if (bytes) game.receive(session, { name, message: decode(bytes)!.message });
  };
  return { player, send };
};
const names = (): MessageName[] => (Object.keys(MsgActionDefine) as MessageName[]).filter((name) => !ENDS.test(name));
const wealthOf = ({ coins, energys, gems, coupon, items }: PlayerData): Map<string, number> =>
  new Map([
    ...Object.entries({ coins, energys, gems, coupon }),
    ...Object.entries(items).map(([id, { count }]): [string, number] => [id, count]),
  ]);

test('whatever a client writes, no handler fails and no purse breaks', async () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { player, send } = await sitDown();
  for (const name of names()) {
    for (let tries = 0; tries < Number(TRIES); tries++) send(name, forged(name, player));
    await new Promise((done) => setImmediate(done));
    expect([name, [...wealthOf(player).values()].every((amount) => amount >= 0)]).toEqual([name, true]);
  }
  stepRooms(60_000);
  expect(failed.mock.calls).toEqual([]);
});

/** Real money, which is free here. */
const SELLS = 'QuickPay';
/** Who begins a game of skill has the cards back of the one before, if he never heard of it: that is no gift. */
const isStart = (name: MessageName, fields: object): boolean =>
  name === 'SGameReq' && 'type' in fields && (fields.type === 1 || fields.type === 3);
const PATIENCE = 80;

test('no request pays twice for nothing, and a crash takes no win back', async () => {
  const { player, send } = await sitDown();
  const paying: [MessageName, object][] = [];
  /** Whether a request has brought something and taken nothing. */
  const isGift = (name: MessageName, fields: object): boolean => {
    const before = wealthOf(player);
    send(name, fields);
    const after = wealthOf(player);
    const changes = [...new Set([...before.keys(), ...after.keys()])].map(
      (item) => (after.get(item) ?? 0) - (before.get(item) ?? 0),
    );
    return changes.some((change) => change > 0) && !changes.some((change) => change < 0);
  };
  for (const name of names().filter((one) => one !== SELLS)) {
    for (let tries = 0; tries < Number(TRIES); tries++) {
      const fields = forged(name, player);
      let gifts = 0;
      while (gifts < PATIENCE && isGift(name, fields)) gifts++;
      if (gifts && !isStart(name, fields)) paying.push([name, fields]);
      expect.soft([name, fields, gifts < PATIENCE]).toEqual([name, fields, true]);
    }
    await game.flush();
    expect.soft([name, wealthOf(game.store.byId(player.id)!)]).toEqual([name, wealthOf(player)]);
  }
  const again = () => paying.filter(([name, fields]) => isGift(name, fields));
  // Claims are deeds themselves, and days bring new ones: what is due comes first. After three weeks most events are over.
  for (const days of [0, 1, 20]) {
    skipDays(days);
    // The wheel of the VIPs turns some times a day.
    for (let turn = 0; turn < 10; turn++) again();
    expect([days, again()]).toEqual([days, []]);
  }
});
