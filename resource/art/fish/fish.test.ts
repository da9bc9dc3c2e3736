/*
 * Holds the figures of the fish sheets against the game's tables: where shots strike, what a fish
 * is called, and whether it has a picture. The figures of five modules are merged as the tests
 * load, and the rows of Fish_Table that have one form the list for the first two tests, while the
 * last goes through the whole table. Offenders are gathered and compared with an empty list, so a
 * failure names them.
 */
import { beforeAll, expect, test } from 'vitest';
import { Fish_Table } from '../../../src/config/data/Fish_Table';
import { Fishboss_Table } from '../../../src/config/data/Fishboss_Table';
import { FishRect_Table } from '../../../src/config/data/FishRect_Table';
import { Fishsuperboss_Table } from '../../../src/config/data/Fishsuperboss_Table';
import { T_Language_Table } from '../../../src/config/general';
import { loadTables } from '../../../src/config/tables';
import { sheets as atlases } from './atlas.mjs';
import { sheets as common } from './common.mjs';
import { sheets as dear, greatOnes } from './dear.mjs';
import { sheets as fortunes } from './fortunes.mjs';
import { sheets as machines } from './machines.mjs';
import { NAMES } from './names.mjs';

type Figure = { size: number[]; hits: number[] };
/**
 * Where two modules share a name, the later one wins.
 */
const figures: Record<string, Figure> = Object.assign(
  {},
  ...Object.values({ ...common, ...dear, ...fortunes, ...machines, ...atlases }).map((sheet) => sheet.figures),
);
const drawn = Fish_Table.filter(({ resRunUrl }) => figures[resRunUrl]);
const toldOf = (wrong: typeof Fish_Table): string[] => wrong.map(({ id, resRunUrl }) => `${id} ${resRunUrl}`);
beforeAll(() => loadTables());

test('no shot strikes beside a fish: its areas lie where it is drawn', () => {
  const isBeside = ({ resRunUrl }: (typeof drawn)[number]): boolean => {
    const { size, hits } = figures[resRunUrl];
    const [left, top, width, height] = hits;
    // An eighth of the picture's size is allowed on each side: 400 by 320 gives 50 and 40.
    const [outX, outY] = size.map((side) => side / 8);
    return FishRect_Table[resRunUrl].some(
      ({ x, y, w, h }) =>
        x < left - outX || y < top - outY || x + w > left + width + outX || y + h > top + height + outY,
    );
  };
  expect(toldOf(drawn.filter(isBeside))).toEqual([]);
});

test('pictures call a fish what its table calls it', () => {
  // Some pictures serve several kinds, and are named after one of them.
  const isOther = ([art, name]: [string, string]): boolean => {
    const kinds = drawn.filter(({ resRunUrl }) => resRunUrl === art);
    // A name whose picture no row uses passes.
    return kinds.length > 0 && !kinds.some((kind) => T_Language_Table.getVoByKey(kind.name)?.value === name);
  };
  expect(Object.entries(NAMES).filter(isOther)).toEqual([]);
});

test('every fish is drawn', () => {
  // Bosses may go without a figure.
  const bosses = new Set([
    ...Object.keys(greatOnes),
    ...[...Fishboss_Table, ...Fishsuperboss_Table].map(({ resRunUrl }) => resRunUrl),
  ]);
  const isUndrawn = ({ resRunUrl }: (typeof drawn)[number]): boolean =>
    resRunUrl !== 'null' && !figures[resRunUrl] && !bosses.has(resRunUrl);
  expect(toldOf(Fish_Table.filter(isUndrawn))).toEqual([]);
});
