/*
 * Checks the order of events in GunShowView without loading a model. DBCache is replaced by spies:
 * a request is merely stored in `arrive`, and the test decides when its model comes in by calling
 * the stored function. Models given back land in `given`, notices sent land in `heard`, and the
 * animations asked of a model are read from its spied `play`. So a test shows something, lets it
 * arrive, steps the stage on and compares these lists.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { BagItemType } from '../../config/enums/items';
import type { T_FlyShow, T_GBShow, T_GunShow, T_SQShow } from '../../config/guns';
import { fill } from '../../config/table';
import { Armature } from '../../engine/armature/Armature';
import { DBCache } from '../armature/DBCache';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { GunShowView } from './GunShowView';

const GUN = { id: 20001, resUrl: 'gun' } as T_GunShow;
const WING = { id: 80001, movie: 'wing', sx1: '命中+1%', sx2: '' } as T_FlyShow;
const RELIC = { id: 91001, type: 2, res: 'relic' } as T_SQShow;
/**
 * An empty `span` stands for a spirit without an entrance; `idle` offers two resting animations,
 * of which the view picks one at random.
 */
const role = (span: string) =>
  ({ id: 95001, resShowUrl: 'role', resShowMovie: { span, idle: 'rest1|rest2' } }) as T_GBShow;

let view: GunShowView;
let given: Armature[];
let heard: NotifyEnum[];
/** The model that was asked for arrives, or one asked for earlier. */
let arrive: Record<string, () => Armature>;

beforeEach(() => {
  fill({ Item_Table: { 20001: { id: 20001, type: BagItemType.BATTERY } }, Language_Table: {} });
  view = freshStage().addChild(new GunShowView());
  given = [];
  heard = [];
  arrive = {};
  vi.spyOn(_Notification_, 'send').mockImplementation((id) => void heard.push(id));
  vi.spyOn(DBCache.Inst(), 'revert').mockImplementation((model) => void given.push(model as Armature));
  vi.spyOn(DBCache.Inst(), 'asyncGet').mockImplementation((name, callback) => {
    const model = new Armature();
    vi.spyOn(model, 'play');
    // The closure keeps its own callback, so requests can be answered in another order than they
    // were made; a second request under the same name replaces the first.
    arrive[name] = () => {
      callback(model);
      return model;
    };
  });
});
const played = (model: Armature) => vi.mocked(model.play).mock.calls;

test('what arrives for an older request goes back unseen', () => {
  const [gunLoaded, wingLoaded, roleLoaded] = [vi.fn(), vi.fn(), vi.fn()];
  view.show(GUN, false, gunLoaded);
  view.showGBRole(role(''), false, undefined, roleLoaded);
  view.showFly(WING, false, wingLoaded);
  // The wing was asked for last, so the gun and the spirit are both outdated by now.
  const old = [arrive.gun(), arrive.role()];
  expect(given).toEqual(old);
  const wing = arrive.wing();
  expect(view.flyGroup.children).toEqual([wing]);
  // Whoever shows a spirit waits for it in any case.
  expect([gunLoaded, roleLoaded, wingLoaded].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 1]);
});

test.each<[string, () => void, string, string, string, NotifyEnum[]]>([
  ['a seated gun', () => view.show(GUN), 'gun', 'appear_zuo', 'loop_zuo', []],
  ['a wing', () => view.showFly(WING), 'wing', 'appear', 'loop', []],
  ['a relic', () => view.showBao(RELIC), 'relic', 'span', 'idle', [NotifyEnum.BAO_SHOW_COMPLETE]],
])('%s enters, then rests', (_name, show, key, entrance, rest, told) => {
  show();
  const model = arrive[key]();
  expect(played(model)).toEqual([[entrance, 1]]);
  // The rest starts on the model's 'complete', so the steps must carry the entrance past its end.
  step(50);
  expect(played(model).at(-1)).toEqual([rest, 0]);
  expect(heard).toEqual(told);
});

test('a spirit without an entrance rests at once, one with an entrance when it has ended', () => {
  for (const span of ['', 'rise']) {
    heard = [];
    // The same view serves both rounds, so the second show also clears away the first spirit.
    view.showGBRole(role(span));
    const model = arrive.role();
    expect(heard).toEqual(span ? [] : [NotifyEnum.GB_SHOW_COMPLETE]);
    step(50);
    expect(heard).toEqual([NotifyEnum.GB_SHOW_COMPLETE]);
    expect(played(model).at(-1)?.[0]).toMatch(/^rest[12]$/);
    expect(model.y).toBe(180);
  }
});
