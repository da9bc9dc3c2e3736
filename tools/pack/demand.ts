// What the tables ask for and the pack doesn't have: node --import tsx tools/pack/demand.ts
import { readFileSync } from 'node:fs';
import type { ResourceList } from '../../src/engine/resourceList';

type Row = Record<string, unknown>;
const clip = (name: unknown): string => `${name}_json`;
const armature = (name: unknown): string => `${name}_ske_dbbin`;
const picture = (name: unknown): string => `${name}_png`;
/**
 * The test is for the text 'null', not for a null value: a row whose resRunUrl is missing would
 * count as having art and ask for "c_undefined_png".
 */
const hasArt = ({ resRunUrl }: Row): boolean => resRunUrl !== 'null';

/** By table, the keys that one of its records needs. */
const NEEDS: Record<string, (row: Row) => string[]> = {
  Item_Table: ({ id }) => [picture(`goodsicon_${id}`)],
  Fish_Table: (row) => [
    ...(hasArt(row) ? [picture(`c_${row.resRunUrl}`)] : []),
    ...(row.sound as number[]).map((number) => `fish${number}_mp3`),
  ],
  Fishboss_Table: ({ db }) => [armature(db)],
  // This resUrl is already a whole key, so no ending is added.
  Bullet_Table: ({ resUrl }) => [`${resUrl}`],
  Net_Table: ({ movie }) => [clip(movie)],
  // Without a zuoUrl this gives an empty key, which the filter for missing keys drops.
  Gun_skin_Table: ({ resUrl, resCloneUrl, zuoUrl }) => [armature(resUrl), clip(resCloneUrl), `${zuoUrl || ''}`],
  FlyShow_Table: ({ movie }) => [armature(movie)],
  GBShow_Table: ({ resUrl, resCloneUrl, zuoUrl }) => [armature(resUrl), clip(resCloneUrl), `${zuoUrl}`],
  RoomType_Table: ({ bgRes }) => (bgRes as number[]).map((id) => picture(`background_${id}`)),
  EquipEffect_Table: ({ res }) => (res ? [picture(res)] : []),
};

const { resources }: ResourceList = JSON.parse(
  readFileSync(new URL('../../build/pack/default.res.json', import.meta.url), 'utf8'),
);
for (const [name, needs] of Object.entries(NEEDS)) {
  // The module has to export its table under the file's own name, since the rows are looked up by
  // it.
  const module: Record<string, Row[] | Record<string, Row>> = await import(`../../src/config/data/${name}.ts`);
  // Object.values takes the rows from a list or from a record alike, and the set counts a key once
  // however many rows need it.
  const keys = new Set(Object.values(module[name]).flatMap(needs));
  const missing = [...keys].filter((key) => key && !(key in resources));
  console.log(`${name}: ${keys.size} keys, ${missing.length} missing`);
  if (missing.length) console.log(`  ${missing.join(' ')}`);
}
