import { beforeEach, expect, test, vi } from 'vitest';
import { Group, stage, Texture } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { removeTweens } from '../../engine/tween';
import { ScreenShakeHelper } from '../../spare/ScreenShakeHelper';
import { MCFactory } from './MCFactory';
import { Movie } from './Movie';
import { ScreenFit } from './ScreenFit';
import { SkillMask } from './SkillMask';

vi.mock('../../engine/resources', async (original) => ({
  ...(await original<typeof import('../../engine/resources')>()),
  getTexture: (key: string) => (key === 'coin_png' ? Texture.WHITE : undefined),
  getJson: (key: string) =>
    key === 'coin_json' ? { clips: { coin: { rate: 10, frames: [[0, 0, 60, 40, -10, 5]] } } } : undefined,
}));

let clock: ReturnType<typeof handClock>;
let told: string[];
const tell = (name: string) => () => told.push(name);
beforeEach(() => {
  clock = handClock();
  told = [];
});

test('clips are held by the middle of their first frame and used again', () => {
  const factory = MCFactory.instance;
  const first = factory.getMovieClip('coin', 'coin');
  const second = factory.getMovieClip('coin', 'coin');
  expect(first).not.toBe(second);
  expect(first?.pivot).toMatchObject({ x: 20, y: 25 });
  first?.position.set(5, 5);
  factory.revertMovieClip(first);
  factory.revertMovieClip(first);
  expect(factory.getMovieClip('coin', 'coin')).toBe(first);
  expect(factory.getMovieClip('coin', 'coin')).not.toBe(first);
  expect([first?.x, first?.y]).toEqual([0, 0]);
});

test('a clip whose sheet is missing is logged once asked for, and still completes', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(MCFactory.instance.getMovieClip('undefined', 'coin')).toBeNull();
  expect(warn).not.toHaveBeenCalled();
  const clip = MCFactory.instance.getMovieClip('nothing', 'nothing');
  expect(warn).toHaveBeenCalledWith('名称为nothing的图集资源不存在');
  MCFactory.playComolete(clip, 2, tell('done'));
  clock.pass(16);
  expect(told).toEqual(['done']);
});

test('a movie turns its pages every 200 ms, ends after its time and shows again once it was ended', () => {
  const movie = new Movie();
  const pages: string[] = [];
  movie.show('face', 5, 3000, tell('done'));
  movie.show('other', 1, 1);
  for (let i = 0; i < 6; i++) {
    pages.push(movie.key);
    clock.pass(200, 200);
  }
  expect(pages).toEqual(['face0', 'face1', 'face2', 'face3', 'face4', 'face0']);
  clock.pass(1800, 200);
  expect(told).toEqual([]);
  clock.pass(2000, 200);
  expect(told).toEqual(['done']);
  movie.destroy();
  movie.show('other', 1, 1);
  expect(movie.key).toBe('other0');
  movie.destroy();
});

test('a shake goes around the place of its target, one step a duration, and comes back when told to', () => {
  const view = new Group();
  view.position.set(640, 360);
  const helper = ScreenShakeHelper.Ins();
  helper.ScreenShakeByTwnByObj(view, [4, 2, -4, -2], false, [33, 33]).to({ x: 640, y: 360 }, 33);
  clock.pass(33, 33);
  expect([view.x, view.y]).toEqual([644, 362]);
  clock.pass(66, 33);
  expect([view.x, view.y]).toEqual([640, 360]);
  helper.ScreenShakeByTwnByObj(view);
  clock.pass(200);
  expect([view.x, view.y]).toEqual([641, 351]);
  helper.ScreenShakeByTwn(view, undefined, true);
  clock.pass(188 + 36, 4);
  expect([view.x, view.y]).toEqual([-3, -11]);
  removeTweens(view);
});

test('a cool-down shade shrinks or grows clockwise from the top, then calls back once', () => {
  const button = new Group();
  button.width = button.height = 100;
  const emptying = new SkillMask(button, 50);
  const filling = new SkillMask(button, 50, true);
  emptying.start(1000, tell('over'));
  filling.start(1000);
  clock.pass(250);
  const [left, grown] = button.children.map((shape) => shape.getLocalBounds());
  // A quarter has gone: what is left of the whole circle still reaches every edge but the top right corner.
  expect([left.x, left.right, left.y, left.bottom].map(Math.round)).toEqual([0, 100, 0, 100]);
  expect([grown.x, grown.right, grown.y, grown.bottom].map(Math.round)).toEqual([50, 100, 0, 50]);
  filling.stop();
  clock.pass(2000);
  expect(told).toEqual(['over']);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  new SkillMask(null, 50);
  emptying.start(-1, tell('never'));
  expect(error).toHaveBeenCalledTimes(2);
});

test.each([
  [undefined, 3, 10],
  [{ id: 5, getCannelID: () => 0 }, 2.1, 60],
  [{ id: 5, getCannelID: () => 0 }, 2, 10],
  [{ id: 0, getCannelID: () => 23 }, 2.1, 60],
  [{ id: 4, getCannelID: () => 0 }, 2.1, 10],
])('on channel %o a screen of %f : 1 keeps side widgets %i px in', (channel, ratio, inset) => {
  const { height } = stage;
  stage.height = 1280 / ratio;
  ScreenFit.channel = channel;
  expect(ScreenFit.offsetX).toBe(inset);
  ScreenFit.channel = undefined;
  stage.height = height;
});
