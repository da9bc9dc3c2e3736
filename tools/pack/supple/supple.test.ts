import { Texture, TextureSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Supple } from '../../../src/engine/supple';
import { living, suppleFigure } from './index.mjs';

const SIDE = 40;
const LID = 0.2;
type Point = [x: number, y: number];

/** A plank that seesaws about the middle of its frame, with an eye that closes and a corner that opens. */
const turned = (phase: number, [x, y]: Point): Point => {
  const angle = 0.4 * Math.sin(2 * Math.PI * phase);
  return [100 + x * Math.cos(angle) - y * Math.sin(angle), 100 + x * Math.sin(angle) + y * Math.cos(angle)];
};
const corners: Point[] = [
  [-SIDE, -SIDE],
  [SIDE, -SIDE],
  [SIDE, SIDE],
  [-SIDE, SIDE],
];
const plank = living({
  size: [200, 200],
  detail: 1,
  line: 0.1,
  beat: 10,
  middle: [100, 100],
  bends: 1,
  stand: () => {},
  parts: (phase: number, lid = 0, open = 0) => [
    { shape: corners.map(([x, y]) => turned(phase, [x, y > 0 ? y + 10 * open : y])), fill: '#fff' },
    { shape: corners.map(([x, y]) => turned(phase, [x * LID, y * LID])), fill: lid ? '#f00' : '#00f' },
  ],
});
const { canvases, told } = suppleFigure(plank);
const sheet = { clips: {}, figures: { plank: told(canvases.map(() => [0, 0, 80, 80])) } };
const picture = new Texture({ source: new TextureSource({ width: 80, height: 80 }) });
vi.mock('../../../src/engine/resources', async (original) => ({
  ...(await original<typeof import('../../../src/engine/resources')>()),
  getTexture: () => picture,
  getJson: () => sheet,
}));

test('a figure moves on the screen as it was drawn', () => {
  const shown = Supple.find('plank');
  const still = { stroke: 0, reach: 1, bend: 0, gape: 0, roll: 1, asleep: false };
  const ends = (change: object): number[] => {
    shown?.pose({ ...still, ...change });
    const at = [...(shown?.geometry.positions ?? [])];
    const ys = at.filter((_, i) => i % 2);
    return [Math.min(...ys), Math.max(...ys)];
  };
  for (const stroke of [0, 0.25, 0.6]) {
    const drawn = corners.map((corner) => turned(stroke, corner)[1]);
    // Closed lids fold up at the frame's corner.
    expect(ends({ stroke, asleep: true })[0]).toBeCloseTo(Math.min(...drawn), 0);
    expect(ends({ stroke })[1]).toBeCloseTo(Math.max(...drawn), 0);
  }
  expect(ends({ gape: 1 })[1] - ends({})[1]).toBeCloseTo(10, 0);
  expect(ends({ bend: 0.005 })[1]).toBeGreaterThan(ends({})[1] + 2);
});
