/*
 * Checks which texture keys and file lists the art helpers derive from table rows. Every test
 * starts from the same few pictures and rows, chosen so that some ids lack a row, a picture or
 * both; the room test fills in further tables of its own.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { givePictures } from '../../../test/stage';
import { fill } from '../../config/table';
import { bossRes, getRoomEnds, getRoomGroupByServer, superBossRes } from './bossArt';
import { IconUtil } from './IconUtil';

beforeEach(async () => {
  // Keeps expected warnings out of the output and records them for the check of the message.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await givePictures({ goodsicon_40001_png: [1, 1], goodsicon_69999_png: [1, 1], zq_bigFish_603_png: [1, 1] });
  fill({
    Item_Table: { 40001: { id: 40001 }, 40002: { id: 40002 } },
    Fish_Table: Object.fromEntries([603, 7, 8].map((id) => [id, { id, resRunUrl: `art${id}` }])),
    BossComing_Table: { 603: { fish: 's_603' }, 7: { fish: 'r_7' } },
    Fish_Func_Boss_Table: [{ id: 8, fid: 603 }],
  });
});

// 69999 has a picture but no row and is still found; 40002 has a row but no picture; 5 has
// neither, and gets a different warning.
test.each([
  [40001, 'goodsicon_40001_png', undefined],
  [69999, 'goodsicon_69999_png', undefined],
  [10001, '', '贴图资源不存在：common_coins_png'],
  [40002, '', '贴图资源不存在：goodsicon_40002_png'],
  [5, '', '道具[5]不存在！'],
])('the picture of item %d is %j', (itemId, key, warning) => {
  expect(IconUtil.getPropRes(itemId)).toBe(key);
  if (warning) expect(console.warn).toHaveBeenCalledWith(warning);
});

// Pairs on either side of a limit: 50,000 itself already belongs to the higher heap, and so does
// 100,000,000.
test.each([
  [49_999, 101],
  [50_000, 102],
  [99_999_999, 106],
  [100_000_000, 107],
])('%d coins are heap %d', (count, heap) =>
  expect(IconUtil.getPropResByCount(10001, count)).toBe(`charge_${heap}_png`),
);

// Fish 8 has no `BossComing_Table` row; its `Fish_Func_Boss_Table` row leads to 603, whose
// pictures it shares. Fish 1 is in no table and gets empty keys.
test.each([
  [603, { icon: 'zq_bigFish_603_png', font: 'zq_bigFish_603_fnt_png', resType: 1 }],
  [8, { icon: 'zq_bigFish_603_png', font: 'zq_bigFish_603_fnt_png', resType: 1 }],
  [7, { icon: 'c_art7_png', font: 'c_art7_f_png', resType: 1 }],
  [1, { icon: '', font: '', resType: 0 }],
])('fish %d is shown by %j', (fishId, expected) => expect(IconUtil.getFishResById(fishId)).toEqual(expected));

test('a room loads what its bosses are drawn with', () => {
  const boss = { type: 1, resRunUrl: 'art603', db: 'b1', bgCount: 2, act: 1, actef: 0, dbef: 1 };
  fill({
    Fishboss_Table: [boss, { ...boss, type: 2, resRunUrl: 'art7', db: 'b7' }],
    Fishsuperboss_Table: [{ resRunUrl: 'anbs', dbfire: '', dbspan: 'span:bj1', dbshow: 'anbs', dbdie: '' }],
    RoomType_Table: { 3001: { id: 3001, bgRes: [4] } },
  });
  // The `bgCount` of 2 yields the two numbered backgrounds, `b1_bj1_png` and `b1_bj2_png`.
  expect(bossRes('art603')).toEqual([...['b1_ske_dbbin', 'b1_tex_json', 'b1_tex_png', 'b1_bj1_png', 'b1_bj2_png']]);
  expect(superBossRes('anbs')).toHaveLength(7);
  // In room 3001 the list holds no boss files, only the background from `bgRes` and the shared
  // groups.
  expect(getRoomGroupByServer([603, 7], 3001)).toEqual(['background_4_png', 'fishing', 'fishes', 'energyConvert']);
  // Where a boss is all there is, it is there with the first shot.
  expect(getRoomGroupByServer([603, 7], 6001)).toContain('b7_ske_dbbin');
  // The bosses' own skeletons are due ahead of the `act_` ones, even when they belong to a later
  // boss.
  const ends = getRoomEnds([603, 7]);
  expect(ends.indexOf('b7_ske_dbbin')).toBeLessThan(ends.indexOf('act_b1_ske_dbbin'));
});
