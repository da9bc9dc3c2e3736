// From a declaration to plain arrays: bones and slots at rest, and each animation as rows of differences from that.
const TAU = Math.PI * 2;
const DEGREE = Math.PI / 180;
const clamp = (value, low = 0, high = 1) => Math.min(high, Math.max(low, value));
const lerp = (a, b, t) => a + (b - a) * t;

/** Rows a second. */
export const RATE = 30;

// What a pose holds for each bone, then for each slot. What rests at 1 is multiplied by its tracks; `size` is wide and high.
const BONE = { x: 0, y: 0, turn: 0, wide: 1, high: 1 };
const SLOT = { alpha: 1, flash: 0, frame: 0 };

/** An error that knows which name it is about, so that the line can be found. */
const wrong = (message, part) => Object.assign(new Error(message), { part });

// ── Tracks ───────────────────────────────────────────────────────────────────

const EASES = {
  hold: (t) => Math.floor(t),
  linear: (t) => t,
  in: (t) => t ** 3,
  out: (t) => 1 - (1 - t) ** 3,
  both: (t) => t * t * (3 - 2 * t),
  back: (t) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
};

/** Keys without an ease are passed in one flowing movement, which rests only where it turns around. */
function keyed(list) {
  const keys = [];
  for (const word of list) {
    if (typeof word === 'string') keys.at(-1)[2] = word;
    else if (keys.at(-1)?.length === 1) keys.at(-1).push(word);
    else keys.push([word]);
  }
  const pace = (i) => (keys[i + 1][1] - keys[i][1]) / (keys[i + 1][0] - keys[i][0]);
  const slopes = keys.map((_, i) => {
    const [before, after] = i && keys[i + 1] ? [pace(i - 1), pace(i)] : [0, 0];
    return before * after > 0 ? (2 * before * after) / (before + after) : 0;
  });
  return (time) => {
    const next = keys.findIndex(([at]) => at > time);
    if (next <= 0) return keys.at(next)[1];
    const [[from, a], [to, b, ease]] = [keys[next - 1], keys[next]];
    const t = (time - from) / (to - from);
    if (ease) return lerp(a, b, EASES[ease](t));
    const bent = t * (1 - t) * ((1 - t) * slopes[next - 1] - t * slopes[next]);
    return lerp(a, b, EASES.both(t)) + (to - from) * bent;
  };
}

export const trackOf = (track) => {
  if (typeof track === 'function') return track;
  return typeof track === 'number' ? () => track : keyed(track);
};

// ── The whole armature ───────────────────────────────────────────────────────

/** `draw` takes a slot's pictures in and answers with their numbers. */
export function compile({ light = '#FFFFFF', box, bones, slots, animations }, draw) {
  const names = Object.keys(bones);
  const boneAt = (name) => {
    if (!bones[name]) throw wrong(`there is no bone "${name}"`, name);
    return names.indexOf(name);
  };
  const shown = Object.entries(slots)
    .map(([name, slot]) => ({ depth: 0, light, ...slot, name }))
    .sort((a, b) => a.depth - b.depth);
  const [rest, places] = [[], {}];
  const add = (name, values) => {
    for (const [channel, value] of Object.entries(values)) {
      const key = `${name}.${channel}`;
      places[key] = rest.push(value) - 1;
    }
  };
  for (const name of names) {
    const { parent, at: [x, y] = [0, 0], turn = 0, scale = 1 } = bones[name];
    if (parent && boneAt(parent) > boneAt(name)) throw wrong(`the bone "${name}" stands before its parent`, name);
    const [wide, high = wide] = [scale].flat();
    add(name, { x, y, turn, wide, high });
  }
  for (const { name, alpha = 1 } of shown) add(name, { ...SLOT, alpha });
  const rig = {
    rest: Float32Array.from(rest),
    parents: names.map((name) => (bones[name].parent ? boneAt(bones[name].parent) : -1)),
    boneNames: names,
  };
  const clips = Object.entries(animations).map(([name, { length, times = 1, over, events = {}, moves }]) => {
    if (over && !animations[over]) throw wrong(`"${name}" is laid over "${over}", which is no animation`, over);
    for (const [event, time] of Object.entries(events)) {
      if (!(time >= 0 && time <= length)) throw wrong(`"${name}" ends before its event "${event}"`, event);
    }
    const tracks = tracksOf(rig, places, moves);
    const loose = names.map((each) => bones[each].loose);
    return {
      name,
      length,
      times,
      over: over ? Object.keys(animations).indexOf(over) : -1,
      events: Object.entries(events).sort(([, a], [, b]) => a - b),
      ...packed(rig, film(rig, loose, tracks, { length, over })),
      flashing: new Set(tracks.filter(({ channel }) => channel === 'flash').map(({ part }) => part)),
    };
  });
  const flashes = (name) => clips.some(({ flashing }) => flashing.has(name));
  const drawn = shown.map(({ bone, along, name, ...slot }) => ({
    ...slot,
    name,
    bones: (along ?? [bone ?? name]).map(boneAt),
    pictures: slot.draw ? draw(name, slot, flashes(name)) : [],
  }));
  return { ...rig, slots: drawn, clips, box: box ?? boxOf(rig, drawn) };
}

/** All tracks, each with its place in the pose. */
function tracksOf({ rest }, places, moves) {
  const each = moves.flat(Infinity).flatMap(Object.entries);
  const tracks = each.flatMap(([part, moving]) =>
    Object.entries(moving).flatMap(([channel, track]) =>
      (channel === 'size' ? ['wide', 'high'] : [channel]).map((own) => [part, own, track]),
    ),
  );
  return tracks.map(([part, channel, track]) => {
    const place = places[`${part}.${channel}`];
    if (place === undefined) throw wrong(`there is no "${part}.${channel}" to move`, part);
    // A mirrored bone moves the other way, so that a pair of wings shares its movements.
    const side = (channel === 'x' || channel === 'turn') && rest[places[`${part}.wide`]] < 0 ? -1 : 1;
    const factor = rest[place] && (BONE[channel] ?? SLOT[channel]) === 1;
    return { part, channel, place, side, run: trackOf(track), factor };
  });
}

// Loose parts are simulated in finer steps, and find their rhythm before the first row is taken.
const FINE = 6;
const WARM_UP = 3;

/** The whole movement as rows of differences from rest. */
function film(rig, loose, tracks, { length, over }) {
  const last = Math.max(1, Math.round(length * RATE));
  const trails = loose.map((amount, bone) => amount && trailing(rig, bone, { amount, tick: 1 / RATE / FINE, over }));
  const [pose, world] = [rig.rest.slice(), worldOf(rig)];
  const rows = [];
  // Between two rows only what is loose matters, and what it hangs on.
  const carriers = loose.flatMap((amount, bone) => (amount ? lineOf(rig, bone) : []));
  const line = [...new Set(carriers)].sort((a, b) => a - b);
  const leading = tracks.filter(({ place }) => line.includes(Math.floor(place / 5)));
  const warmUp = line.length ? WARM_UP * RATE * FINE : 0;
  for (let step = -warmUp; step <= last * FINE; step += warmUp ? 1 : FINE) {
    const part = step / FINE / last;
    const isRow = step >= 0 && step % FINE === 0;
    pose.set(rig.rest);
    for (const { place, side, run, factor } of isRow ? tracks : leading) {
      const value = run(part * length);
      pose[place] = factor ? pose[place] * value : pose[place] + side * value;
    }
    for (const bone of line) {
      if (trails[bone]) trails[bone](pose, world, part);
      settle(rig, pose, world, bone);
    }
    if (isRow) rows.push(pose.map((value, place) => value - rig.rest[place]));
  }
  return rows;
}

/** A bone and all that it hangs on. */
const lineOf = (rig, bone) => (bone < 0 ? [] : [bone, ...lineOf(rig, rig.parents[bone])]);

const wrapped = (angle) => angle - TAU * Math.round(angle / TAU);

/**
 * What is loose keeps its way while its root moves on, and swings after it: hair, fins and cloth need no keys.
 * A loop ends as it began and an action ends at rest, so that they join.
 */
function trailing({ parents, rest }, bone, { amount, tick, over }) {
  const tip = (parents.includes(bone) ? parents.indexOf(bone) : bone) * 5;
  const pull = TAU * lerp(5, 1, amount);
  let [angle, speed, x, y, home] = [undefined, 0, 0, 0, 0];
  return (pose, world, part) => {
    const [a, b, c, d, left, top] = world.subarray((parents[bone] + 1) * 6);
    const [ownX, ownY, turn] = pose.subarray(bone * 5);
    const [cos, sin] = [Math.cos(turn * DEGREE), Math.sin(turn * DEGREE)];
    const [dx, dy] = [rest[tip] * cos - rest[tip + 1] * sin, rest[tip] * sin + rest[tip + 1] * cos];
    const [rootX, rootY] = [a * ownX + c * ownY + left, b * ownX + d * ownY + top];
    const stiff = Math.atan2(b * dx + d * dy, a * dx + c * dy);
    if (angle === undefined) [angle, x, y] = [stiff, rootX, rootY];
    const reach = Math.hypot(dx, dy) || 1;
    const swept = (Math.cos(angle) * (rootY - y) - Math.sin(angle) * (rootX - x)) / tick / reach / 3;
    speed += (pull * pull * wrapped(stiff - angle) - 0.8 * pull * (speed + swept)) * tick;
    const bent = clamp(wrapped(angle + speed * tick - stiff), -0.8 * amount, 0.8 * amount);
    [angle, x, y] = [stiff + bent, rootX, rootY];
    const shown = (bent / DEGREE) * Math.sign(a * d - b * c);
    if (part === 0 && !over) home = shown;
    pose[bone * 5 + 2] += part > 0 ? lerp(shown, home, EASES.both(clamp(part * 4 - 3))) : shown;
  };
}

/** Keeps only what moves. Frames come last, because they are never mixed. */
function packed({ rest, parents }, rows) {
  const isFrame = (place) => place >= parents.length * 5 && (place - parents.length * 5) % 3 === 2;
  const moving = [...rest.keys()]
    .filter((place) => rows.some((row) => Math.abs(row[place]) > 1e-3))
    .sort((a, b) => isFrame(a) - isFrame(b));
  return {
    rows: rows.length - 1,
    mixed: moving.filter((place) => !isFrame(place)).length,
    places: moving,
    columns: moving.map((place) => rows.map((row) => row[place])),
  };
}

// ── Where things are ─────────────────────────────────────────────────────────

/** The places of all bones as [a, b, c, d, x, y], after that of the armature itself. */
const worldOf = ({ parents }) =>
  Float32Array.from({ length: (parents.length + 1) * 6 }, (_, i) => (i === 0 || i === 3 ? 1 : 0));

function settle({ parents }, pose, world, bone) {
  const [p, up, own] = [bone * 5, (parents[bone] + 1) * 6, (bone + 1) * 6];
  const [cos, sin] = [Math.cos(pose[p + 2] * DEGREE), Math.sin(pose[p + 2] * DEGREE)];
  for (let i = 0; i < 2; i++) {
    const [across, down] = [world[up + i], world[up + 2 + i]];
    world[own + i] = (across * cos + down * sin) * pose[p + 3];
    world[own + 2 + i] = (down * cos - across * sin) * pose[p + 4];
    world[own + 4 + i] = across * pose[p] + down * pose[p + 1] + world[up + 4 + i];
  }
}

/** What shows at rest, lights left out. */
function boxOf(rig, slots) {
  const world = worldOf(rig);
  for (let bone = 0; bone < rig.parents.length; bone++) settle(rig, rig.rest, world, bone);
  const seen = slots.filter(({ alpha = 1, additive, pictures }) => alpha > 0 && !additive && pictures.length);
  const corners = seen.flatMap(({ bones, pictures: [{ box }] }) => {
    const [a, b, c, d, x, y] = world.subarray((bones[0] + 1) * 6);
    const [left, top, right, bottom] = box;
    const ends = [
      [left, top],
      [right, top],
      [left, bottom],
      [right, bottom],
    ];
    return ends.map(([u, v]) => [a * u + c * v + x, b * u + d * v + y]);
  });
  if (!corners.length) return [0, 0, 0, 0];
  const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)];
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)].map(Math.round);
}
