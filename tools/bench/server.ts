import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WebSocket } from 'ws';
import { Client } from '../../server/client';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { decode, encode } from '../../src/proto/envelope';
import { freePort } from '../../test/journey/browser';

const CLIENTS = 200;
/** The pause between two shots of a gun. */
const SHOT = 200;
const COST = 100_000;
const WARM = 2000;
const MEASURED = 8000;

const pause = (ms: number): Promise<void> => new Promise((done) => setTimeout(done, ms));

/** Sits down at a table and fires without a pause; tells how long each answer to a hit took. */
const play = async (host: string, onAnswer: (ms: number) => void): Promise<() => void> => {
  const hall = await Client.connect(host);
  const { playerInfo } = await hall.ask('LoginReq', {}, 'LoginRes');
  const { ip } = await hall.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  hall.close();
  const own = playerInfo?.userId ?? 0;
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
    } else if (message instanceof AppMsg.AddFish) fish.push(message.uniId[0].id);
    else if (message instanceof AppMsg.FishingHitRes) {
      const [{ userId, fishId }] = message.fishingHit;
      const at = userId === own ? sent.get(fishId) : undefined;
      if (at === undefined) return;
      sent.delete(fishId);
      onAnswer(performance.now() - at);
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
    send(Id.FishingHitReq, { fishId, cost: COST, robotId: 0 });
  }, SHOT);
  return () => {
    clearInterval(timer);
    socket.close();
  };
};

/** A full house against the real server in a process of its own. */
export const bench = async (): Promise<Record<string, string>> => {
  const port = await freePort();
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const env = { ...process.env, PORT: `${port}`, DATA_DIR: folder };
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    env,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await new Promise((done) => server.stdout.once('data', done));
  try {
    let answers: number[] = [];
    const leave = await Promise.all(
      Array.from({ length: CLIENTS }, () => play(`localhost:${port}`, (ms) => answers.push(ms))),
    );
    await pause(WARM);
    answers = [];
    await pause(MEASURED);
    answers.sort((one, other) => one - other);
    for (const end of leave) end();
    const slow = answers[Math.floor(answers.length * 0.9)];
    return {
      server: `slowest tenth of ${answers.length} hit answers ${slow.toFixed(1)} ms, ${CLIENTS} clients firing`,
    };
  } finally {
    server.kill();
    rmSync(folder, { recursive: true, force: true });
  }
};
