import { navigator } from './navigator';
import 'pixi.js/browser';
import { createRequire } from 'node:module';
import { createCanvas, GlobalFonts, Image } from '@napi-rs/canvas';
import { DOMAdapter } from 'pixi.js';

/** Lets display objects measure text and test hits without a page. */
DOMAdapter.set({
  createCanvas: (width = 1, height = 1) => createCanvas(width, height) as never,
  createImage: () => new Image() as never,
  getCanvasRenderingContext2D: () => (createCanvas(1, 1).getContext('2d') as object).constructor as never,
  getWebGLRenderingContext: () => class {} as never,
  getNavigator: () => navigator,
  getBaseUrl: () => 'http://localhost/',
  getFontFaceSet: () => null,
  fetch: (url) => fetch(url as string),
  parseXML: () => {
    throw new Error('no XML here');
  },
});

// Text is as long here as in the game, whatever the machine has installed.
const { resolve } = createRequire(import.meta.url);
GlobalFonts.registerFromPath(resolve('@expo-google-fonts/noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf'), 'GameText');
