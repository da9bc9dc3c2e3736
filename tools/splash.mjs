// The letters that the page shows before anything is loaded travel within the page itself.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import subset from 'subset-font';

const ROOT = join(import.meta.dirname, '..');
const { resolve } = createRequire(import.meta.url);
const FONT = '@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf';
/** Beside the page's own words: these say whom it doesn't let in. */
const SPEAKERS = ['src/startup.ts', 'src/sdk/PageSdk.ts', 'src/sdk/YUPESdk.ts'];

const lettersOf = (text) => [...new Set(text.match(/[\d,~\u2000-\uffee]/g))].sort().join('');

/** Gives a page the font "Splash" with exactly the letters that it may have to show. */
export const splashFont = () => ({
  name: 'splash-font',
  async transformIndexHtml(html) {
    const spoken = SPEAKERS.map((file) => readFileSync(join(ROOT, file), 'utf8'));
    const letters = lettersOf([html, ...spoken].join(''));
    const font = await subset(readFileSync(resolve(FONT)), letters, { targetFormat: 'woff2' });
    const source = `url(data:font/woff2;base64,${font.toString('base64')})`;
    return [{ tag: 'style', children: `@font-face{font-family:Splash;src:${source}}`, injectTo: 'head' }];
  },
});
