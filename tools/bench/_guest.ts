import { WebSocket } from 'ws';
import { Client } from '../../server/client';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { decode, encode } from '../../src/proto/envelope';

/** The pause between two shots of a gun. */
const SHOT = 200;
/** Most of those that came longer ago have left. */
const SEEN = 80;

interface Seat {
  room?: number;
  /** What a shot costs. */
  cost?: number;
  /** Before he goes to his room. */
  equip?: (userId: number) => Promise<unknown>;
  /** How long each answer to a hit took. */
  onAnswer?: (ms: number) => void;
}
/** Somebody new sits down at a table and fires without a pause, until he is told to leave. */
export const sitDown = async (
  host: string,
  { room = 1, cost = 100_000, equip, onAnswer }: Seat = {},
): Promise<() => void> => {
  const hall = await Client.connect(host);
  const { playerInfo } = await hall.ask('LoginReq', {}, 'LoginRes');
  const own = playerInfo?.userId ?? 0;
  await equip?.(own);
  const { ip } = await hall.ask('RoomInfoReq', { type: room }, 'RoomInfoRes');
  hall.close();
  const socket = new WebSocket(`ws://${ip}/ws`);
  await new Promise((done) => socket.once('open', done));
  const send = (id: number, message: object): void => socket.send(encode(id, message)!);

  const fish: number[] = [];
  const sent = new Map<number, number>();
  socket.on('message', (bytes: Buffer) => {
    const message = decode(bytes)?.message;
    if (message instanceof AppMsg.IntoRoomRes && !fish.length) send(Id.PondFishes, {});
    else if (message instanceof AppMsg.PondFishes) {
      fish.push(...message.fishes.map(({ uniId }) => uniId[0].id));
      send(Id.ChargeLogReq, {});
    } else if (message instanceof AppMsg.AddFish) {
      fish.push(message.uniId[0].id);
      if (fish.length > SEEN) fish.shift();
    } else if (message instanceof AppMsg.FishingHitRes) {
      const [{ userId, fishId }] = message.fishingHit;
      const at = userId === own ? sent.get(fishId) : undefined;
      if (at === undefined) return;
      sent.delete(fishId);
      onAnswer?.(performance.now() - at);
    }
  });
  send(Id.IntoRoomReq, {});

  let shots = 0;
  const timer = setInterval(() => {
    // Most of these fish swim, some are gone: both are answered, only a miss isn't.
    const fishId = fish[Math.floor(Math.random() * fish.length)];
    if (!fishId) return;
    send(Id.FishingGunReq, { angle: shots % 360, gunIndex: 0, bulletId: ++shots });
    sent.set(fishId, performance.now());
    send(Id.FishingHitReq, { fishId, cost, robotId: 0 });
  }, SHOT);
  return () => {
    clearInterval(timer);
    socket.close();
  };
};
