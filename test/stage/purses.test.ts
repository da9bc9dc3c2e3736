/*
 * Runs the client against a real server in one process and checks that both agree on what the
 * player owns. The hall is entered once. Then each window in turn is opened, tapped at random and
 * closed, with about a fifth of the taps losing their answers. All waiting goes through `live`,
 * which moves the client's clock and lets both sides finish talking before the clock moves again.
 * After each window the client's coins, gems and item counts must equal those in the server's own
 * player object.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { MessageName } from '../../server/connection';
import { game } from '../../server/game';
import { isEquipment } from '../../server/player';
import { startServer } from '../../server/testServer';
import { PropEnum } from '../../src/config/enums/items';
import { T_SQShow_Table } from '../../src/config/equipment';
import { T_Item_Table } from '../../src/config/general';
import { loadTables, parseTables } from '../../src/config/tables';
import { App } from '../../src/core/App';
import { CONFIG } from '../../src/core/CONFIG';
import * as touches from '../../src/core/config/touches';
import { SocketManager } from '../../src/core/net/SocketManager';
import { Director } from '../../src/core/screens/Director';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { type Container, toStage } from '../../src/engine/display';
import { touch } from '../../src/engine/touch';
import { FishMainMediator } from '../../src/hall/FishMainMediator';
import { FishMainView } from '../../src/hall/FishMainView';
import { launchers } from '../../src/launchers';
import { stage, step, tapAt, texts } from '.';
import { talk, useRealLines } from './realLine';
import { openClient } from './session';

/** `TAPS=60 npx vitest run test/stage/purses.test.ts` plays longer. */
const { TAPS = '10' } = process.env;
/** Keys that cost or bring something. */
const TEMPTING = /抽|领|兑|签|召唤|转动|锁定|确定/;
/** After so many seconds without an answer a client asks for its totals. */
const SILENCE = 10;
/** What sets a purse right by itself. */
const BALANCES: ReadonlySet<MessageName> = new Set(['MajorParameterChange', 'AutoConvertProp']);
/**
 * Each entry is called only once the hall stands. Its index is what a failed comparison reports,
 * so 5 means `openYdnjl`.
 */
const WINDOWS: readonly (() => void)[] = [
  ...[1, 10, 12, 13, 18].map((tab) => () => launchers.openActivityCenter(tab)),
  launchers.openYdnjl,
  launchers.openYgsl,
  launchers.openWelfaceTask,
  launchers.openTytpView,
  launchers.openMonthGift,
];

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
  // The optional call skips the order silently if none is registered under this name.
  for (const { name } of game.events) game.orders.get('开始')?.(name);
});
afterAll(() => server.stop());

/** Time passes for the client, and stands still while anything travels, loads or is written down. */
const live = async (seconds: number): Promise<void> => {
  // Four rounds make a second: `live(3)` is twelve rounds of 250 ms, with loading and talk settled
  // after each.
  for (let i = 0; i < seconds * 4; i++) {
    step(250, 50);
    await vi.dynamicImportSettled();
    await talk();
  }
};
/** `rich` in the hall, over a real connection. */
const enterHall = async (): Promise<void> => {
  // This must come first: it installs a fake socket maker, a fake address and an empty hall, which
  // the lines below replace. With `useRealLines` before it, the client would talk to the fake
  // server.
  openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, touches, launchers, { ACCOUNT: 'rich', PASSWORD: 'any' });
  GlobalManager.scenes.hall = () => new FishMainMediator(new FishMainView());
  App.SERVER_IP = server.host;
  useRealLines();
  SocketManager.resetSocket();
  GlobalManager.login2hall();
  // `talk` looks up the server's sessions by this user id, so `live` has nobody to wait for until
  // the login is answered.
  await vi.waitFor(() => expect(GlobalManager.getUserId()).toBeTruthy());
  await live(8);
};

/**
 * A hidden or fully transparent part drops out with its whole subtree, even if its children are
 * visible themselves.
 */
const keysIn = (part: Container): Container[] => {
  if (!part.visible || part.alpha === 0) return [];
  const own = part.listenerCount('pointertap') + part.listenerCount('pointerup') + part.listenerCount('pointerdown');
  return [...(own ? [part] : []), ...part.children.flatMap((child) => keysIn(child))];
};
/** Presses any of the tempting keys that a finger can reach, twice as hasty people do. */
const press = (): void => {
  // The limit on texts leaves out big containers that listen for taps and merely hold a tempting
  // word somewhere inside.
  const keys = keysIn(stage).filter((key) => texts(key).length < 9 && TEMPTING.test(texts(key).join('')));
  const reachable = keys.flatMap((key) => {
    const { x, y, width, height } = key.getLocalBounds();
    const at = toStage(key, { x: x + width / 2, y: y + height / 2 });
    // The topmost hit may be a child of the key, so the search climbs its parents. A key covered
    // by something else at its centre is never met and drops out.
    let met = touch.hitTest(at.x, at.y) as Container | null;
    while (met && met !== key) met = met.parent;
    return met ? [at] : [];
  });
  // What was won is closed by a tap anywhere.
  const { x, y } = reachable[Math.floor(Math.random() * reachable.length)] ?? { x: stage.width / 2, y: 20 };
  // Both taps go to the same point, whatever the first one has opened or closed there.
  tapAt(x, y);
  tapAt(x, y);
};

test('whatever is pressed, and whatever answer is lost, the purses show what the server has', async () => {
  await enterHall();
  const me = GlobalManager.um();
  const player = game.player(me.getUserId())!;
  const [session] = game.connectionsOf(player.id);
  // Kept before it is replaced below, and called with the session as `this`, since taking it off
  // the object loses that.
  const { send } = session;
  let isDeaf = false;
  session.send = (name: MessageName, message) => {
    // Balance messages pass even while the client is deaf; any other answer is dropped for good,
    // not delayed.
    if (!isDeaf || BALANCES.has(name)) send.call(session, name, message as never);
  };
  const counted = Object.values(T_Item_Table.getAllVo()).filter(
    ({ id, inbag }) => inbag && id > PropEnum.BP_ENERGY && !isEquipment(id) && !T_SQShow_Table.getVoByKey(id),
  );
  const before = JSON.stringify(player);
  for (const [i, open] of WINDOWS.entries()) {
    open();
    await vi.dynamicImportSettled();
    await live(3);
    for (let taps = 0; taps < Number(TAPS); taps++) {
      // The client stays deaf through the whole wait that follows, so only balances can repair its
      // totals within those ten seconds.
      isDeaf = Math.random() < 0.2;
      press();
      await live(isDeaf ? SILENCE : 3);
      isDeaf = false;
    }
    // A tap may have opened further views on top of the window, so one pop would not be enough.
    for (let views = 0; views < 4; views++) Director.popView(false);
    // Shows that nobody watches pay as well.
    await live(25);
    // An item missing on either side counts as 0. What stays is listed as id, shown, held.
    const wrong = counted
      .map(({ id }) => [id, me.getItemById(id)?.count ?? 0, player.items[id]?.count ?? 0])
      .filter(([, shown, held]) => shown !== held);
    expect([i, me.getCoins(), me.getMoney(), wrong]).toEqual([i, player.coins, player.gems, []]);
  }
  // Without this the test would also pass if no tap had ever reached the server.
  expect(JSON.stringify(player)).not.toBe(before);
});
