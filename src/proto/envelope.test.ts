/*
 * Pins down how messages become bytes and come back, both for single bodies and for the envelope
 * that carries an id with its body. Most cases compare exact hex, so a change in field numbers,
 * field order or the handling of empty values shows at once. The rest send values through encode
 * and decode and check what is left of them.
 */
import { expect, test } from 'vitest';
import { decode, encode } from './envelope';
import { AppMsg, MsgActionDefine, typeNames } from './index';

const hex = (bytes?: Uint8Array) => Buffer.from(bytes ?? []).toString('hex');
const bodyOf = (bytes: { finish(): Uint8Array }) => hex(bytes.finish());

test('every id has its message type, and its number for itself', () => {
  const ids = Object.values(MsgActionDefine);
  // Keeps each id that already stood earlier in the list, so an empty result means that no two
  // names share a number.
  expect(ids.filter((id, i) => ids.indexOf(id) < i)).toEqual([]);
  for (const name of typeNames.values()) expect(AppMsg, name).toHaveProperty(name);
  expect(typeNames.get(MsgActionDefine.QuickPay)).toBe('QQXcxPay');
  // An id without a message type is allowed, but encoding it gives undefined instead of bytes.
  expect(typeNames.has(MsgActionDefine.BossWheelReq)).toBe(false);
  expect(encode(MsgActionDefine.BossWheelReq, {})).toBeUndefined();
});

test('a message is written as it was set', () => {
  expect(hex(encode(MsgActionDefine.Heartbeat, new AppMsg.Heartbeat()))).toBe('08e9071200');
  expect(bodyOf(AppMsg.SignInfo.encode({ multiRate: [2, 3] }))).toBe('18021803');
  const shot = new AppMsg.FishingGunReq();
  // A field that was never set writes nothing, while one set to 0 is written; a fraction is cut
  // off, not rounded, so 123.9 comes back as 123.
  expect(bodyOf(AppMsg.FishingGunReq.encode(shot))).toBe('');
  shot.angle = 0;
  expect(bodyOf(AppMsg.FishingGunReq.encode(shot))).toBe('0800');
  shot.angle = 123.9;
  expect(AppMsg.FishingGunReq.decode(AppMsg.FishingGunReq.encode(shot).finish()).angle).toBe(123);
});

// Each row holds a type, the fields set and the hex of the body alone. Zeros, empty strings and
// empty objects are written once they are given, and -1 takes ten bytes. Fields follow the type's
// order, not the object's: shopId comes before zxId although it is set after it.
test.each([
  ['GetItem', {}, ''],
  ['MailMessage', { params: ['a', ''] }, '2201612200'],
  ['MatchResultRes', { awardGem: {} }, '2a00'],
  ['ChangeRobotTargetMessage', { robotId: 7, fishUid: [-1], gunIndex: 2 }, '080710ffffffffffffffffff011802'],
  ['RedPakEcInfoRes', { nums: [3, 0] }, '28032800'],
  ['ChargeLogReq', { shopId: 26 }, '101a'],
  ['FishingHit', { userId: 5, bulletCost: 300 }, '080538ac02'],
  ['RoomFishVoIdRes', { roomid: 1, fishes: [101, 102] }, '080110651066'],
  ['FishGameRoundRes', { f_iBet_u4: 2.5 }, '1d00002040'],
  ['FHGameRoundRes', { f_iBet_u4: 2 }, '1002'],
  ['YDNSKillGhsyProRes', { progress: 1 }, '0d0000803f'],
  ['UserRoomStateReq', { coins: 0 }, '1800'],
  ['ExchangeHFRes', { getItem: {} }, '1200'],
  ['OpenEggRes', { resultId: -1 }, '08ffffffffffffffffff01'],
  ['YearZxShopReq', { zxId: 0, shopId: -1 }, '08ffffffffffffffffff011000'],
  ['FishGameRoundReq', { id: 1, type: 0 }, '08011000'],
  ['EndlessAwardRes', { addItem: [{}] }, '1200'],
  ['YdnKillRes', { gbId: 3, coin: 1, cost: 2 }, '200128023003'],
  ['GetItem', { count: 0 }, '1000'],
] as const)('%s %j is %s', (name, fields, bytes) => {
  const type = AppMsg[name] as unknown as { encode(message: object): { finish(): Uint8Array } };
  expect(bodyOf(type.encode(fields))).toBe(bytes);
});

test('the id decides the type, whatever the sender built', () => {
  const paid = Object.assign(new AppMsg.GWMessage(), { shopId: 7 });
  expect(decode(encode(MsgActionDefine.WXXcxPay, paid) ?? new Uint8Array())?.message).toBeInstanceOf(AppMsg.QQXcxPay);
});

test('a payment reads the same, whichever of its two types wrote it', () => {
  // The two types name one field differently: what is written as `params` is read as `prepayId`.
  const bytes = AppMsg.GWMessage.encode({ shopId: 7, params: 'order', buyDqNum: 2, yhItem: 3 }).finish();
  expect(AppMsg.QQXcxPay.decode(bytes)).toMatchObject({ shopId: 7, prepayId: 'order', buyDqNum: 2, yhItem: 3 });
});

test('amounts beyond 32 bits, markers and unset fields come back', () => {
  const item = AppMsg.GetItem.decode(AppMsg.GetItem.encode({ itemId: 10001, count: 9e14, expried: -1 }).finish());
  expect(item).toMatchObject({ itemId: 10001, count: 9e14, expried: -1, ext: '' });
  const hit = AppMsg.FishingHitReq.decode(AppMsg.FishingHitReq.encode({ msAdd: -1 }).finish());
  // Whether -1 survives depends on the field: `expried` is signed and keeps it, `msAdd` is
  // unsigned and reads it as 2^32 - 1.
  expect(hit.msAdd).toBe(4294967295);
  const none = Buffer.from('08ffffffffffffffffff01', 'hex');
  expect(AppMsg.VipWheelRes.decode(none).state).toBe(4294967295);
  // Each message gets a nested default of its own, so filling one cannot change another.
  expect(new AppMsg.FishingHitRes().fishingHit).not.toBe(new AppMsg.FishingHitRes().fishingHit);
});

test('numbers of a list may come in one block', () => {
  expect(AppMsg.SignInfo.decode(Buffer.from('1a020203', 'hex')).multiRate).toEqual([2, 3]);
});

test('unknown ids and newer fields are skipped, broken bytes are told', () => {
  expect(decode(Uint8Array.from([0x08, 0x07]))).toBeUndefined();
  const newer = Uint8Array.from([0x08, 0xe9, 0x07, 0x12, 0x03, 0xf8, 0x06, 0x01]);
  // The body carries a field that Heartbeat does not know, and the message is still recognised.
  expect(decode(newer)?.id).toBe(MsgActionDefine.Heartbeat);
  expect(() => decode(Uint8Array.from([0x12, 0xff]))).toThrow();
});
