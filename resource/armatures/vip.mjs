// A player's rank, alive: the badge drops into its own light and stays. Two ranks share a file.
import { inTurn, later, popIn, ripple, twinkle } from '../../tools/pack/armature/moves.mjs';
import { pictures } from '../art/ui/bars.mjs';
import { backdrop } from './parts/backdrop.mjs';
import { ring } from './parts/lights.mjs';
import { beams, glintsOn, halo } from './parts/ribbons.mjs';

/**
 * The key ends the armature's name and the list holds its ranks. A rank's place in the list is its
 * frame, so in 3and4 rank 3 is frame 0 and rank 4 is frame 1.
 */
const FILES = {
  '0and1': [0, 1],
  2: [2],
  '3and4': [3, 4],
  '5and6': [5, 6],
  '7and8': [7, 8],
  '9and10': [9, 10],
  '11and12': [11, 12],
};
const SIZE = 60;
const SCALE = 4;

const badge = (levels) => (ctx, frame) => {
  ctx.scale(SCALE, SCALE);
  // Comes after the scaling, so the shift of 30 counts as 120: a picture 60 wide covers -120 to
  // 120 and fits the box of 130.
  ctx.translate(-SIZE / 2, -SIZE / 2);
  // A rank without its picture under this name throws here, when the frame is drawn.
  pictures[`cui_vipLv${levels[frame]}`].draw(ctx);
};
const glints = glintsOn('badge', [
  [-62, -70],
  [74, -30],
  [-40, 62],
]);

/**
 * The badge lands at 0.24 and its light begins at 0.2, so the glow seems to answer the blow. The
 * beams are gone at 1.6, the end, while the halo stays lit.
 */
const shown = (frame) => ({
  length: 1.6,
  times: 1,
  moves: [
    { badge: { frame: () => frame, y: [0, -90, 0.24, 0, 'in'] } },
    { halo: { alpha: [0.2, 0, 0.4, 1], size: [0.2, 0.3, 0.6, 1.1, 0.9, 1] } },
    { beams: { alpha: [0.2, 0, 0.4, 1, 1.1, 1, 1.6, 0], turn: (time) => time * 20 } },
    later(0.2, [popIn('badge', 0.5), ripple('ring', 1.2, 0.5)]),
    inTurn(glints.names, 0.2, (each) => later(0.6, twinkle(each))),
  ],
});

/**
 * The frame count and the animations come from the same list, so a rank added to FILES needs no
 * change here.
 */
const rank = (levels) => ({
  light: '#FFF6D0',
  box: [-130, -130, 130, 130],
  bones: {
    stage: {},
    beams: { parent: 'stage', scale: 0.5 },
    halo: { parent: 'stage', scale: 0.5 },
    ring: { parent: 'stage' },
    badge: { parent: 'stage' },
    ...glints.bones,
  },
  slots: {
    beams: { draw: beams('win'), additive: true, detail: 0.3, alpha: 0 },
    halo: { draw: halo('start'), detail: 0.25, alpha: 0 },
    ring: { draw: ring('#FFF1B8'), alpha: 0 },
    badge: { draw: badge(levels), frames: levels.length },
    ...glints.slots,
  },
  animations: Object.fromEntries(levels.map((level, frame) => [`ef_vip_${level}`, shown(frame)])),
});

export const armatures = {
  ...Object.fromEntries(Object.entries(FILES).map(([name, levels]) => [`ef_vip_${name}`, rank(levels)])),
  /** Behind the privileges, which must be read. */
  forge_di: backdrop('forge_di', ['#9CD0FF', '#2A6FE0', '#0A1E66'], {
    veil: ['D8', 'D0', 'F0'],
    shine: ['48', '24'],
  }),
};
