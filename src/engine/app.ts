import { AccessibilitySystem, Application, extensions, type Point, type RenderGroup, WebGLRenderer } from 'pixi.js';
import { stage } from './display';
import { startLoop } from './loop';
import { overlay } from './overlay';
import { buildSettings, isCovered, onPageHidden } from './page';
import { frameDrawn } from './pictures';
import { isComputer } from './platform';
import { type Fit, fitStage, onStage, STAGE_WIDTH, shown, stageHeight } from './stage';
import { touch } from './touch';

// It would lay page elements over the stage.
extensions.remove(AccessibilitySystem);

/** More pixels than this cost more than they show. */
const SHARPEST = 2;
/** So long a browser may take to give the graphics back. */
const PATIENCE = 5000;

/** In this time a phone's keyboard gives the window back. */
const KEYBOARD_GOES = 500;

const NO_GRAPHICS =
  '当前浏览器无法显示游戏画面。请更新浏览器，或换用最新版的 Chrome、Edge、Firefox 或 Safari，并在浏览器设置中开启硬件加速。';
const LOST_GRAPHICS = '游戏画面中断了。请刷新页面继续游戏。';

/** Says something in the page itself, where the stage can't. */
const tell = (page: HTMLElement, words: string): HTMLElement => {
  const note = document.createElement('p');
  note.textContent = words;
  note.setAttribute('role', 'alert');
  note.style.cssText =
    'position:absolute;inset:0;display:grid;place-content:center;margin:0;padding:10%;background:#06172dee;' +
    'color:#e8f4ff;font:20px/1.7 GameText,sans-serif;text-align:center;z-index:9';
  page.append(note);
  return note;
};

const layerIn = (frame: HTMLElement): HTMLElement => {
  const layer = document.createElement('div');
  layer.style.cssText = 'position:absolute;left:0;top:0;transform-origin:0 0;pointer-events:none';
  frame.append(layer);
  return layer;
};

/** A browser that takes the graphics away gives them back soon, or has to be asked by a new start. */
const watchGraphics = (page: HTMLElement, renderer: WebGLRenderer): void => {
  const { canvas } = renderer;
  let note: HTMLElement | undefined;
  let timer = 0;
  canvas.addEventListener('webglcontextlost', () => {
    console.warn('The graphics context is lost');
    timer = window.setTimeout(() => {
      note = tell(page, LOST_GRAPHICS);
    }, PATIENCE);
  });
  canvas.addEventListener('webglcontextrestored', () => {
    clearTimeout(timer);
    note?.remove();
    // It believes that the new context still holds the old one's textures in those units that a first frame doesn't use.
    renderer.resetState();
  });
};

/** Hands the page's touches to the stage's own, wherever the stage stands. */
const connectTouches = (renderer: WebGLRenderer, page: HTMLElement, place: () => Fit): void => {
  const { canvas, events } = renderer;
  Object.assign(events, { rootBoundary: touch });
  events.mapPositionToPoint = (point: Point, x: number, y: number) => {
    const { left, top } = page.getBoundingClientRect();
    point.set(...onStage(place(), x - left, y - top));
  };
  // A finger that leaves the window still ends its touch here.
  canvas.addEventListener('pointerdown', ({ pointerId }) => canvas.setPointerCapture(pointerId));
  canvas.addEventListener('pointercancel', ({ pointerId }) => touch.cancel(pointerId));
  // Nobody tells a hidden page that a finger or a mouse's key has come up.
  onPageHidden((hidden) => hidden && touch.cancelAll());
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
};

/** A finger may land so far beside a button, in the page's pixels. */
const REACH = 12;

const layOutAnew = (group: RenderGroup): void => {
  group.structureDidChange = true;
  for (const child of group.renderGroupChildren) layOutAnew(child);
};
/** One object that can't be drawn must not freeze the picture: the next frame lays everything out anew. */
const draw = (renderer: WebGLRenderer): void => {
  try {
    renderer.render(stage);
    frameDrawn(renderer.gc.now);
  } catch (error) {
    if (stage.renderGroup) layOutAnew(stage.renderGroup);
    throw error;
  }
};

/**
 * The stage fits the window as it is; an upright phone will be turned, and its browser's bars then leave other
 * proportions than now.
 */
const heightFor = ({ clientWidth, clientHeight }: HTMLElement, turns: boolean): number =>
  turns && clientHeight > clientWidth
    ? stageHeight(screen.width, screen.height)
    : stageHeight(clientWidth, clientHeight, turns);

/**
 * Opens the stage in an element of the page and runs the game's frames; nothing when the browser can't draw, which the
 * player is told. The stage keeps its height from now on: a window that changes only scales it.
 */
export const openStage = async (page: HTMLElement): Promise<Application | undefined> => {
  const turns = !isComputer();
  stage.height = heightFor(page, turns);
  const fitNow = (): Fit => fitStage(page.clientWidth, page.clientHeight, stage.height, turns);
  let fit = fitNow();
  const sharpness = (): number => Math.min(SHARPEST, Math.max(0.5, fit.scale * window.devicePixelRatio));

  const renderer = new WebGLRenderer();
  try {
    await renderer.init({
      width: STAGE_WIDTH,
      height: stage.height,
      resolution: sharpness(),
      background: 0x06172d,
      powerPreference: 'high-performance',
      skipExtensionImports: true,
    });
  } catch (error) {
    console.error(error);
    tell(page, NO_GRAPHICS);
    return undefined;
  }
  const app = new Application();
  app.stage = stage;
  app.renderer = renderer;
  if (buildSettings().buildKind !== 'release') Object.assign(globalThis, { __PIXI_APP__: app });

  const frame = document.createElement('div');
  frame.style.cssText = 'position:absolute;left:0;top:0;transform-origin:0 0;overflow:hidden';
  const { canvas } = renderer;
  canvas.style.cssText = 'display:block;width:100%;height:100%;touch-action:none';
  frame.append(canvas);
  page.append(frame);
  const layer = layerIn(frame);
  overlay.layer = layer;

  let [width, height] = [0, 0];
  const place = (): void => {
    const { clientWidth, clientHeight } = page;
    // A phone's keyboard takes half the window, from below: the stage stays as it is behind it.
    if (layer.contains(document.activeElement) && clientWidth === width && clientHeight < height) return;
    [width, height] = [clientWidth, clientHeight];
    fit = fitNow();
    const { scale, x, y, turned } = fit;
    shown.pixel = 1 / scale;
    touch.reach = REACH * shown.pixel;
    frame.style.width = `${STAGE_WIDTH * scale}px`;
    frame.style.height = `${stage.height * scale}px`;
    frame.style.transform = `translate(${x}px,${y}px)${turned ? ' rotate(90deg)' : ''}`;
    layer.style.transform = `scale(${scale})`;
    if (renderer.resolution !== sharpness()) renderer.resize(STAGE_WIDTH, stage.height, sharpness());
  };
  place();
  new ResizeObserver(place).observe(page);
  // A field that closes takes its events along.
  new MutationObserver(() => setTimeout(place, KEYBOARD_GOES)).observe(layer, { childList: true });

  watchGraphics(page, renderer);
  connectTouches(renderer, page, () => fit);
  startLoop({
    draw: () => {
      if (!renderer.context.isLost && !isCovered()) draw(renderer);
    },
  });
  return app;
};
