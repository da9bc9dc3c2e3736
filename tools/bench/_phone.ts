/*
 * Measures, inside the running page, how large its keys, letters and pictures are for somebody who
 * holds it as a phone. One walk down the visible scene fills three lists, with keys probed through
 * the page's own touch logic. The function given to evaluate runs in the browser, where it can
 * reach only its argument and the page's globals; so all its helpers stand within it, and plain
 * numbers and texts come back.
 */
import type { Player } from '../../test/journey/browser';

interface Node {
  label: string;
  parent?: Node;
  children: Node[];
  visible: boolean;
  renderable: boolean;
  alpha: number;
  text?: unknown;
  size?: number;
  key?: string;
  width: number;
  height: number;
  texture?: { orig: { height: number } };
  scrollV?: number;
  worldTransform: { a: number; c: number; d: number; tx: number; ty: number };
  getBounds(): { x: number; y: number; width: number; height: number };
  listenerCount(event: string): number;
}
interface Touch {
  isButton(node: Node): boolean;
  grounds: WeakSet<Node>;
  meant(landing: { global: { x: number; y: number }; pointerType: string }): Node | null;
}
/**
 * Only declared here: the page has to provide it, or look fails.
 */
declare const __PIXI_APP__: {
  stage: Node;
  canvas: HTMLCanvasElement;
  renderer: { events: { rootBoundary: Touch } };
};

/** How large something is, in the page's pixels, and what it is. */
export type Sized = readonly [size: number, what: string];
interface Seen {
  /** The shorter side of where each key answers. */
  keys: Sized[];
  letters: Sized[];
  /** Pictures, with how much larger than drawn they show. */
  pictures: Sized[];
}

/** What a finger finds on the page or in one of its layers, and what can be read there. */
export const look = (player: Player, layer = ''): Promise<Seen> =>
  player.page.evaluate((within) => {
    const { stage, canvas, renderer } = __PIXI_APP__;
    const touch = renderer.events.rootBoundary;
    const frame = canvas.getBoundingClientRect();
    // Stage units for one page pixel: a canvas 640 pixels wide gives 1280 / 640 = 2.
    const pixel = 1280 / frame.width;
    const [width, height] = [1280, frame.height * pixel];
    const FAR = 100;
    const seen: Seen = { keys: [], letters: [], pictures: [] };

    const isKey = (node: Node): boolean =>
      touch.isButton(node) ||
      (node.listenerCount('pointertap') > 0 && node.scrollV === undefined && !touch.grounds.has(node));
    /** Who answers a finger there. */
    const keyAt = (x: number, y: number): Node | undefined => {
      // Asks the page whom a touch would reach, then climbs to the nearest parent that is a key.
      let at = touch.meant({ global: { x, y }, pointerType: 'touch' }) ?? undefined;
      while (at && !isKey(at)) at = at.parent;
      return at;
    };
    const textOf = (node: Node): string =>
      typeof node.text === 'string' ? node.text : node.children.map(textOf).find((text) => text) || '';
    const nameOf = (node: Node): string => {
      // At most the two nearest labels, the outer one first, then the first text found in the
      // part.
      const names: string[] = [];
      for (let at: Node | undefined = node; at && names.length < 2; at = at.parent)
        if (at.label) names.unshift(at.label);
      return `${names.join('/')} ${textOf(node)}`.trim();
    };
    /** What a list cuts off is scrolled to. */
    const isWhole = (node: Node): boolean => {
      const own = node.getBounds();
      const inside = ({ width, height, worldTransform: { a, d, tx, ty } }: Node): boolean =>
        own.x > tx - 2 &&
        own.y > ty - 2 &&
        own.x + own.width < tx + width * a + 2 &&
        own.y + own.height < ty + height * d + 2;
      // Every list around the part must hold it, with 2 units to spare at each edge; of the page
      // itself it is enough that the part's middle lies on it.
      for (let at = node.parent; at; at = at.parent) {
        if (at.scrollV !== undefined && !inside(at)) return false;
      }
      const [x, y] = [own.x + own.width / 2, own.y + own.height / 2];
      return own.width > 0 && x > 0 && y > 0 && x < width && y < height;
    };
    const measureKey = (node: Node): void => {
      const own = node.getBounds();
      const [x, y] = [own.x + own.width / 2, own.y + own.height / 2];
      // A key that is covered at its middle, or gives way to another there, isn't listed.
      if (keyAt(x, y) !== node) return;
      const reach = (right: number, down: number): number => {
        let far = 0;
        // Goes on by one page pixel at a time until something else answers, 100 at most.
        while (far < FAR && keyAt(x + right * (far + 1) * pixel, y + down * (far + 1) * pixel) === node) far++;
        return far;
      };
      // The 1 is the middle pixel itself: 20 left, 23 right, 15 up and 18 down give min(43, 33) +
      // 1 = 34.
      seen.keys.push([Math.min(reach(-1, 0) + reach(1, 0), reach(0, -1) + reach(0, 1)) + 1, nameOf(node)]);
    };
    const walk = (node: Node, alpha: number): void => {
      // Alpha multiplies on the way down: 0.3 within 0.3 is 0.09, which counts as hidden along
      // with all below it.
      const shown = alpha * node.alpha;
      if (!node.visible || !node.renderable || shown < 0.1) return;
      // From the part's own units to page pixels: letters of size 24 at world scale 1 show 12
      // pixels high where a pixel is 2 units.
      const scale = Math.hypot(node.worldTransform.c, node.worldTransform.d) / pixel;
      const { text, size, key, texture } = node;
      if (typeof text === 'string' && text.trim() && size && isWhole(node)) seen.letters.push([size * scale, text]);
      if (key && texture && isWhole(node)) seen.pictures.push([(scale * node.height) / texture.orig.height, key]);
      if (isKey(node) && isWhole(node)) measureKey(node);
      for (const child of node.children) walk(child, shown);
    };
    // An empty or unknown layer name leads to the whole stage.
    walk(stage.children.find(({ label }) => label === within) ?? stage, 1);
    return seen;
  }, layer);
