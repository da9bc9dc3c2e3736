/*
 * Measures in a real browser how long windows and guns take to appear, and how much the heap grows
 * with the guns. The functions handed to evaluate run inside the page, where they start launchers
 * through CONFIG and walk the display tree, so the times hold no trip between the two processes.
 * Windows are timed in the hall first; then the equipment window stays open while guns are tried
 * in three steps: a few uncounted, many new ones, and the last of those again.
 */
import { Player, startGame, stopGame } from '../../test/journey/browser';
import { heapOf } from './_heap';

const WINDOWS = ['openShop', 'openBag', 'openEmailView', 'openAchieve', 'openYgsl', 'openHsdsl', 'openActivityCenter'];
const SKINS = 50;
/** The first ones bring what all of them use. */
const TRIED = 4;

/**
 * Only what the page functions read of a display object. The optional fields serve to tell the
 * list and its cells from other nodes.
 */
interface Node {
  label: string;
  children: Node[];
  visible: boolean;
  scrollV?: number;
  lockBmp?: object;
  hcBmp?: object;
  x: number;
  y: number;
  emit(event: string, touch: object): void;
}
declare const __PIXI_APP__: { stage: Node };
declare const CONFIG: Record<string, (...args: unknown[]) => void>;

/** Opens a window, tells after how long it stands, and closes it. */
const open = (player: Player, name: string): Promise<number> =>
  player.page.evaluate(async (launcher) => {
    const frame = (): Promise<unknown> => new Promise((done) => requestAnimationFrame(done));
    const layer = __PIXI_APP__.stage.children.find(({ label }) => label === 'uiLayer') as Node;
    const before = layer.children.length;
    const started = performance.now();
    CONFIG[launcher]();
    // A window counts as there once the layer has one child more or less than before; the further
    // frame lets it be drawn.
    while (layer.children.length === before) await frame();
    await frame();
    return performance.now() - started;
  }, name);

/** Tries on one gun after the other, and tells after how long each stood there. */
const tryOn = (player: Player, from: number, count: number): Promise<number[]> =>
  player.page.evaluate(
    async ([first, last]) => {
      // These stand inside because the function is sent to the page as text and can't see the
      // constants of this module.
      const [STEP, COLUMNS] = [121, 3];
      const frame = (): Promise<unknown> => new Promise((done) => requestAnimationFrame(done));
      // Goes down through visible nodes only, parents before their children, so whatever lies
      // under a hidden node is left out.
      const all = (node: Node, test: (one: Node) => boolean): Node[] =>
        node.children
          .filter(({ visible }) => visible)
          .flatMap((child) => [...(test(child) ? [child] : []), ...all(child, test)]);
      const { stage } = __PIXI_APP__;
      const [list] = all(stage, ({ label, scrollV }) => label === 'scroller' && scrollV !== undefined);
      const times: number[] = [];
      for (let i = first; i < last; i++) {
        const line = Math.floor(i / COLUMNS);
        list.scrollV = line * STEP;
        await frame();
        await frame();
        const cell = all(list, ({ lockBmp, hcBmp }) => !!lockBmp && !!hcBmp).find(
          ({ x, y }) => Math.round(x / STEP) === i % COLUMNS && Math.round(y / STEP) === line,
        );
        // The list may end early. Then fewer times come back than were asked for, which is why the
        // caller counts with cold.length.
        if (!cell) break;
        const started = performance.now();
        cell.emit('pointertap', {});
        while (!all(stage, ({ label }) => label === 'gunGroup').some(({ children }) => children.length)) await frame();
        times.push(performance.now() - started);
        await new Promise((done) => setTimeout(done, 150));
      }
      return times;
    },
    [from, from + count] as const,
  );
/**
 * Sorts a copy. With an even count the upper of the two middle values is taken: 10, 20, 30, 40
 * give 30.
 */
const median = (times: number[]): string =>
  `${Math.round(times.toSorted((a, b) => a - b)[times.length >> 1])} ms (slowest ${Math.round(Math.max(...times))} ms)`;

/** How fast windows open whose art is there, and what trying on many guns costs. */
export const bench = async (): Promise<Record<string, string | number>> => {
  await startGame();
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.toHall();
  const times: number[] = [];
  // The first pass only brings the art; the second pass is the one that counts.
  for (const isWarm of [false, true]) {
    for (const name of WINDOWS) {
      const time = await open(player, name);
      if (isWarm) times.push(time);
      await player.tap('closeBtn');
      await player.page.waitForTimeout(500);
    }
  }
  await player.page.evaluate(() => CONFIG.openEquip(0));
  await player.see('gunGroup');
  await player.page.waitForTimeout(1500);
  await tryOn(player, 0, TRIED);
  // Read after the first guns, so that what they load for all doesn't count as growth.
  const heap = await heapOf(player);
  // Starts where the uncounted ones ended. If all 50 are found these are guns 4 to 53, and the
  // warm run repeats 51 to 53.
  const cold = await tryOn(player, TRIED, SKINS);
  const growth = (await heapOf(player)) / heap - 1;
  // The last ones are still there.
  const warm = await tryOn(player, TRIED + cold.length - 3, 3);
  await stopGame();
  return {
    'window/open': median(times),
    'skin/cold': median(cold),
    'skin/warm': median(warm),
    'skin/heap': `${(growth * 100).toFixed(1)} % more after ${cold.length} guns`,
  };
};
