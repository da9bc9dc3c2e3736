import { expect, test } from 'vitest';
import { Fish_Table } from '../../../src/config/data/Fish_Table';
import { Fishboss_Table } from '../../../src/config/data/Fishboss_Table';
import { Fishsuperboss_Table } from '../../../src/config/data/Fishsuperboss_Table';
import { sheets as atlases } from './atlas.mjs';
import { sheets as common } from './common.mjs';
import { sheets as dear, greatOnes } from './dear.mjs';
import { sheets as fortunes } from './fortunes.mjs';

type Figure = { size: number[] };
const figures: Record<string, Figure> = Object.assign(
  {},
  ...Object.values({ ...common, ...dear, ...fortunes, ...atlases }).map((sheet) => sheet.figures),
);

test('fish are drawn as large as their table says', () => {
  const wrong = Fish_Table.filter(
    ({ resRunUrl, showWH }) => figures[resRunUrl] && figures[resRunUrl].size.join('_') !== showWH,
  );
  expect(wrong.map(({ id, resRunUrl, showWH }) => `${id} ${resRunUrl} ${showWH}`)).toEqual([]);

  const bosses = new Set([
    ...Object.keys(greatOnes),
    ...[...Fishboss_Table, ...Fishsuperboss_Table].map(({ resRunUrl }) => resRunUrl),
  ]);
  const undrawn = new Set(
    Fish_Table.filter(({ resRunUrl }) => resRunUrl !== 'null' && !figures[resRunUrl] && !bosses.has(resRunUrl)).map(
      ({ resRunUrl }) => resRunUrl,
    ),
  );
  if (undrawn.size) console.info(`Fish still to draw: ${[...undrawn].join(' ')}`);
});
