/*
 * Checks the fish tables against each other and against a pond of 1280 by 720. The tables are
 * loaded once before the tests, while the paths come straight from their data module. `swim`
 * replays a path and tells how long it is in sight, whether it ends outside and whether it ends
 * belly down; the tests of paths and of groups both rely on it. Several tests gather the records
 * that break a rule and expect an empty list, so a failure shows which ones they are.
 */
import { beforeAll, describe, expect, it, test } from 'vitest';
import { PATHS, type Path } from './data/paths';
import { FishGroupType } from './enums/pond';
import {
  T_BossComing_Table,
  T_Call_Super_Table,
  T_Call_Table,
  T_Fish_Func_Boss_Table,
  T_Fish_Table,
  T_FishGroup_Table,
  T_FishKinds_Table,
  T_FishPath_Table,
  T_FishRect_Table,
} from './fish';
import { loadTables } from './tables';

beforeAll(loadTables);

const WIDTH = 1280;
const HEIGHT = 720;
/** How far a point is outside the pond; negative inside. */
const outside = (x: number, y: number): number => Math.max(-x, x - WIDTH, -y, y - HEIGHT);

/** Swims a path in short strokes, as the room does. */
const swim = ({ id, start, points }: Path) => {
  let [x, y] = start;
  let [angle, mirrored, time, seen] = [0, false, 0, 0];
  for (const step of points) {
    // Each step is sampled at the start of its twentieths, and a sample inside adds a twentieth of
    // its time: a step with `d` 2000 and 12 samples inside adds 1200. A point right on the edge
    // gives 0 and doesn't count as seen.
    for (let part = 0; part < 20; part++) {
      if (outside(x + (step.x * part) / 20, y + (step.y * part) / 20) < 0) seen += step.d / 20;
    }
    x += step.x;
    y += step.y;
    angle += step.r;
    time += step.d;
    if (step.e === 2) mirrored = !mirrored;
  }
  // Turns add up over the whole path. At 180 degrees the cosine is -1, so the fish must end
  // mirrored; at 0 degrees it must not. Within about 23 degrees of vertical the cosine stays under
  // 0.4 in size, and both pass.
  const ahead = Math.cos((angle * Math.PI) / 180);
  return { id, time, seen, left: outside(x, y) >= 0, upright: Math.abs(ahead) < 0.4 || mirrored === ahead < 0 };
};

describe('a path', () => {
  it('leads from out of sight across the pond and out again, belly down', () => {
    // An empty list would pass the search for wrong paths below, so a least number is asked for
    // first.
    expect(PATHS.length).toBeGreaterThanOrEqual(200);
    const wrong = PATHS.filter((path) => {
      const { seen, left, upright } = swim(path);
      const [first] = path.points;
      // With a `room` of 200 the start must lie at least 199 beyond an edge.
      const hidden = outside(...path.start) >= path.room - 1;
      return !hidden || first.x !== 0 || first.y !== 0 || seen < 5000 || !left || !upright;
    });
    expect(wrong.map(({ id }) => id)).toEqual([]);
  });

  it('lasts as long as its steps, and is found by number and text', () => {
    // A path without a record yields undefined here, which equals no time, so it is reported as
    // well.
    const wrong = PATHS.filter((path) => T_FishPath_Table.getVoByKey(`${path.id}`)?.during !== swim(path).time);
    expect(wrong).toEqual([]);
    expect(T_FishPath_Table.getVoByKey('1000317')).toBe(T_FishPath_Table.getVoByKey(1000317));
    expect(T_FishPath_Table.getVoByKey(900101)?.during).toBeGreaterThan(60_000);
  });
});

describe('a kind of fish', () => {
  // A function, because the body of `describe` runs before `beforeAll` has loaded the tables.
  const kinds = () => Object.values(T_Fish_Table.getAllVo());

  it('can be hit wherever its areas are', () => {
    const short = kinds().filter(({ resRunUrl, posLocked, dis, id }) => {
      const [lockX, lockY] = posLocked.split(',').map(Number);
      // The point of a rectangle farthest from the lock point is one of its corners, so four
      // distances an area are enough. A kind without areas counts as 0 and passes.
      const corners = (T_FishRect_Table.getVoByKey(resRunUrl) ?? []).flatMap(({ x, y, w, h }) =>
        [x, x + w].flatMap((left) => [y, y + h].map((top) => Math.hypot(left - lockX, top - lockY))),
      );
      // The plane's reach ends a little before its wing tip.
      return id !== 100 && Math.max(0, ...corners) > dis;
    });
    expect(short.map(({ id }) => id)).toEqual([]);
  });

  it('that a room lists can swim there, and no two variants of a boss share a room', () => {
    // The first character decides: "0" becomes 0 and drops the kind, while "2,3" gives 2 and keeps
    // it.
    const listed = Object.values(T_FishKinds_Table.getAllVo()).filter(({ containRoomId }) => Number(containRoomId[0]));
    expect(listed.filter(({ id }) => !T_Fish_Table.getVoByKey(id))).toEqual([]);
    const places = listed
      .filter(({ id }) => T_BossComing_Table.getVoByKey(id))
      .flatMap(({ id, containRoomId }) =>
        containRoomId.split(',').map((room) => `${T_Fish_Table.getVoByKey(id)?.resRunUrl} ${room}`),
      );
    expect(places.filter((place, index) => places.indexOf(place) !== index)).toEqual([]);
  });

  it('keeps its number however it is asked for', () => {
    expect(T_Fish_Table.getVoByKey('41')).toBe(T_Fish_Table.getVoByKey(41));
    expect(T_Fish_Table.getVoByKey(5)).toBeUndefined();
    expect(T_Fish_Table.getVoByKey(1)?.btParam3).toBe(6_750_000_000);
    // Every plain object inherits `constructor`, so a lookup that didn't ask for own keys would
    // return a function.
    expect(T_FishRect_Table.getVoByKey('constructor')).toBeUndefined();
  });
});

describe('a group of fish', () => {
  it('that swims as one keeps within reach, with members that have art', () => {
    const shoals = Object.values(T_Fish_Table.getAllVo()).filter(({ resRunUrl }) => resRunUrl === 'null');
    expect(shoals).toHaveLength(12);
    for (const { dis, groupId } of shoals) {
      for (const member of T_FishGroup_Table.getVoByKey(groupId)!.pos.split('|')) {
        // The part before "_" has the kind and four numbers of its disk, the part after it the
        // member's offset.
        const [disk, place] = member.split('_').map((part) => part.split(',').map(Number));
        expect(disk).toHaveLength(5);
        const areas = T_FishRect_Table.getVoByKey(T_Fish_Table.getVoByKey(disk[0])!.resRunUrl)!;
        for (const { x, y, w, h } of areas) {
          // An upper bound that ignores the side a member is on: an area from -40 to 60 reaches
          // 60, and an offset of -30 makes that 90.
          const farthest = Math.hypot(
            Math.max(-x, x + w) + Math.abs(place[0]),
            Math.max(-y, y + h) + Math.abs(place[1]),
          );
          expect(farthest).toBeLessThan(dis + 60);
        }
      }
    }
  });

  it('that crosses the pond starts out of sight and has paths for all', () => {
    const groups = T_FishGroup_Table.getAllVo().filter(({ type }) => type !== FishGroupType.SIMPLE);
    for (const { id, type, num, pos, move, fishId } of groups) {
      const places = pos.split('|').map((place) => place.split(',').map(Number));
      const paths = move.split(',').map((path) => PATHS.find((known) => known.id === Number(path))!);
      expect([id, places.length, Boolean(T_Fish_Table.getVoByKey(fishId))]).toEqual([id, num, true]);
      if (type === FishGroupType.GROUP) expect(paths).toHaveLength(num);
      for (const [index, [x, y]] of places.entries()) {
        // Only a `GROUP` must have one path for each member; in other types the members take the
        // listed paths in turn, so with two paths the third member swims the first again.
        const path = paths[index % paths.length];
        // Offsets of a `GROUP` count from the middle of the pond, the others from the start of the
        // member's path.
        const [startX, startY] = type === FishGroupType.GROUP ? [WIDTH / 2, HEIGHT / 2] : path.start;
        const swum = swim({ ...path, start: [startX + x, startY + y] });
        expect([id, outside(startX + x, startY + y) > 100, swum.seen > 5000, swum.left]).toEqual([
          id,
          true,
          true,
          true,
        ]);
      }
    }
  });
});

describe('a called boss', () => {
  it('comes in the variant of the room, or as itself where a room has none', () => {
    const wrong = T_Call_Table.getAllVo().flatMap(({ id: room, fishid, fishinfo }) =>
      fishinfo.filter(([, , kind], entry) => {
        // `fishid` and `fishinfo` run side by side by position. An entry without a kind must be
        // one for any fish.
        if (!kind) return !fishid[entry].startsWith('-1_');
        // Split into whole numbers, since a search in the text would find room 1 in "12".
        const rooms = T_FishKinds_Table.getVoByKey(kind)?.containRoomId.split(',') ?? [];
        return !rooms.includes(`${room}`) && kind !== Number(fishid[entry].split('_')[0]);
      }),
    );
    expect(wrong).toEqual([]);
    expect(T_Call_Table.getVoByKey(2)?.fishinfo[8]).toEqual([40011, 6, 225]);
    expect(T_Call_Table.getVoByKey(3000)).toBeUndefined();
  });

  // 7 and 0 match no cost and fall back to the first option.
  test.each([
    [10, 2],
    ['25', 3],
    [7, 1],
    [0, 1],
  ])('for %s tokens is option %i', (tokens, option) =>
    expect(T_Call_Super_Table.getVoByCount(tokens)?.id).toBe(option),
  );

  it('shows the picture of its family', () => {
    expect(T_Fish_Func_Boss_Table.getVoByKey(1400)?.fid).toBe(1234);
    expect(
      T_Fish_Func_Boss_Table.getAllVo().every((alias) => T_Fish_Func_Boss_Table.getVoByKey(alias.id) === alias),
    ).toBe(true);
  });
});
