// Chests of the daily gifts: the third day's, the one that draws among three prizes, and the one that deals cards for time spent.
import { burst, flashing, inTurn, later, popIn, sine, squash } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, fillShape, hollow, radial, rays, slab, solid, tube, vertical, within } from '../art/base/solid.mjs';
import { fateCard } from '../art/draws/boxes.mjs';
import { porter } from '../art/looks/actors.mjs';
import { dozing, eager, livingChest, open, opens } from './parts/livingChest.mjs';
import { title, window } from './parts/livingSigns.mjs';
import { tray } from './parts/ribbons.mjs';

const { gold, red, sky, violet, navy } = tones;
/**
 * Length of the resting loops in this module. The card's icon sways with periods of 2 and LOOP, so
 * both are back at their start when it is over.
 */
const LOOP = 4;

// ── The third day ────────────────────────────────────────────────────────────

const third = livingChest(red);
/**
 * Both loops move the same chest. eager has to be called with that chest, while dozing is a ready
 * set of moves.
 */
const threeDays = {
  light: '#FFFBE4',
  box: [-150, -150, 150, 110],
  bones: { stage: {}, ...third.bones },
  slots: third.slots,
  animations: {
    idle_01: { length: LOOP, times: 0, moves: [eager(third)] },
    idle_02: { length: LOOP, times: 0, moves: [dozing] },
  },
};

// ── One of three prizes ──────────────────────────────────────────────────────

const drawer = livingChest(violet, { at: [0, 20], scale: 1.25 });
/**
 * Counted from 1, because the number becomes part of slot names and of result1 to result3.
 */
const PLATES = [1, 2, 3];
const STEP = 290;
/**
 * Gives -290, 0 and 290. The 2 is the middle plate, so another count of plates needs another
 * centre.
 */
const plateX = (k) => (k - 2) * STEP;
/**
 * The light that runs over the plates. A corner of 48 on a height of 96 makes the ends fully
 * round.
 */
const frame = (ctx) => {
  // The widest and faintest stroke goes first, so the narrow bright one lies on top and the edge
  // seems to glow.
  for (const [width, alpha] of [
    [26, 0.25],
    [14, 0.5],
    [6, 1],
  ])
    contour(ctx, slab(-134, -48, 268, 96, 48), `rgba(255,226,120,${alpha})`, width);
};
/**
 * Merges the results for all plates into one object; make must put k into its keys.
 */
const all = (make) => Object.assign({}, ...PLATES.map(make));
/** The light jumps from plate to plate, ever slower, until it rests on the one that won. */
function lightRun(won) {
  // This count makes the run stop on the right plate. The last step is i = 8 + won: for won = 2
  // that is 10, and 10 % 3 + 1 is 2 again. Any other base must also be a multiple of 3.
  const steps = 9 + won;
  // The light begins on plate 1, so the first jump, i = 1, goes to plate 2.
  const track = [0, plateX(1)];
  let time = 0;
  for (let i = 1; i < steps; i++) {
    // The pause grows with the cube of the progress: for won = 1 from about 0.07 at first to 0.25
    // before the last jump.
    time += 0.07 + 0.25 * (i / steps) ** 3;
    // The 'hold' makes the light jump from plate to plate; without it, it would slide between
    // them.
    track.push(time, plateX((i % 3) + 1), 'hold');
  }
  // The moment of the last jump, about 1.14, 1.27 or 1.4 for plates 1 to 3. result sets its length
  // and the reveal by it.
  return { track, end: time };
}
const laid = all((k) => ({ [`plate${k}`]: { y: 0 } }));
/**
 * The light's frame and the winning plate follow the same size and height curves, so they must be
 * changed together. The coins live inside the chest, which is scaled by 1.25, so the plate's place
 * is divided by that: 290 becomes 232.
 */
const result = (won) => {
  const { track, end } = lightRun(won);
  return {
    length: end + 1.5,
    moves: [
      open,
      laid,
      { lit: { alpha: 1, x: track } },
      later(end + 0.08, [
        { [`plate${won}`]: { size: [0, 1, 0.14, 1.3, 0.28, 1.12, 0.4, 1.18], y: [0, 0, 0.16, -34, 0.4, -20] } },
        { lit: { size: [0, 1, 0.14, 1.3, 0.28, 1.12, 0.4, 1.18], y: [0, 0, 0.16, -34, 0.4, -20] } },
        flashing([`back${won}`], 1, 0.4),
        PLATES.filter((k) => k !== won).map((k) => ({
          [`plate${k}`]: { size: [0, 1, 0.3, 0.8], y: [0, 0, 0.3, 16] },
          [`back${k}`]: { alpha: [0, 1, 0.3, 0.45] },
          [`number${k}`]: { alpha: [0, 1, 0.3, 0.45] },
        })),
        burst(drawer.coins, {
          from: [plateX(won) / 1.25, 90],
          towards: -90,
          spread: 150,
          speed: 1900,
          weight: 2200,
          calm: 0.28,
          life: 1,
          flips: 1.5,
          size: 0.9,
        }),
      ]),
    ],
  };
};
/**
 * Backs and numbers are visible by default, so the loops played before the draw have to hide them.
 */
const noPlates = [all((k) => ({ [`back${k}`]: { alpha: 0 }, [`number${k}`]: { alpha: 0 } }))];
/**
 * Back and number share the bone of their plate, so one move carries both while each keeps its own
 * alpha. act starts the plates in the middle by undoing plateX and ends with them in the row where
 * result begins.
 */
const drawing = {
  light: '#FFFBE4',
  box: [-430, -230, 430, 200],
  bones: {
    stage: {},
    ...drawer.bones,
    ...all((k) => ({ [`plate${k}`]: { parent: 'stage', at: [plateX(k), 136] } })),
    lit: { parent: 'stage', at: [0, 136] },
  },
  slots: {
    ...drawer.slots,
    ...all((k) => ({
      [`back${k}`]: { bone: `plate${k}`, draw: tray(130, 44) },
      [`number${k}`]: { bone: `plate${k}`, box: [-112, -32, 112, 32] },
    })),
    lit: { draw: frame, alpha: 0, detail: 0.5 },
  },
  animations: {
    idle: { length: LOOP, times: 0, moves: [dozing, noPlates] },
    show: { length: LOOP, times: 0, moves: [eager(drawer), noPlates] },
    // Three prizes fly out of the chest and line up below it.
    act: {
      length: 2.1,
      moves: [
        opens(drawer, 0.9),
        inTurn(PLATES, 0.12, (k) =>
          later(0.92, {
            [`plate${k}`]: {
              x: [0, -plateX(k), 0.5, 0, 'out'],
              y: [0, -200, 0.22, -330, 'out', 0.5, 14, 'in', 0.64, 0],
              size: [0, 0.1, 0.3, 0.9, 0.5, 1.08, 0.66, 1],
              turn: [0, (2 - k) * 60 + 20, 0.5, 0],
            },
            [`back${k}`]: { alpha: [0, 0, 0.02, 1] },
            [`number${k}`]: { alpha: [0, 0, 0.02, 1] },
          }),
        ),
      ],
    },
    ...all((k) => ({ [`result${k}`]: result(k) })),
  },
};

// ── Gifts for time spent in a pond ───────────────────────────────────────────

const dealer = livingChest(sky, { at: [0, 96] });
const [WIDTH, HEIGHT] = [270, 330];
/**
 * Painted from the back to the front, with the gold rim last so that it covers the edges of the
 * fills. The glow is centred at -36, where the icon sits, and the dark bands lie behind the name
 * and behind the text and button.
 */
const faceOf = (ctx) => {
  // The same outline, drawn in by inset on every side. edge(9) is 252 by 312 with a corner of
  // 18.6, so the corners stay parallel.
  const edge = (inset) =>
    slab(inset - WIDTH / 2, inset - HEIGHT / 2, WIDTH - inset * 2, HEIGHT - inset * 2, 24 - inset * 0.6);
  solid(ctx, edge(0), navy, { r: 160, rim: 3.4 });
  fillShape(ctx, edge(9), vertical(ctx, -160, 160, '#4FB2FF', '#2A78E4', '#1648A8'));
  // The rays and the lower band reach past the card, to 192 where it ends at 165, and are cut off
  // at this edge.
  within(ctx, edge(9), () => {
    ctx.globalAlpha = 0.7;
    rays(ctx, 0, -36, 170, '#D8F4FF', { count: 14 });
    // Without this the bands below would also be painted at 0.7 of their strength.
    ctx.globalAlpha = 1;
    fillShape(ctx, slab(-WIDTH / 2, -HEIGHT / 2, WIDTH, 58, 0), 'rgba(8,34,100,.5)');
    fillShape(ctx, slab(-WIDTH / 2, 32, WIDTH, 160, 0), 'rgba(8,34,100,.42)');
  });
  fillShape(
    ctx,
    (c) => c.ellipse(0, -36, 66, 62, 0, 0, Math.PI * 2),
    radial(ctx, 0, -36, 66, '#FFF8D0E0', '#FFE9A060', '#FFE9A000'),
  );
  hollow(ctx, edge(9), 'rgba(6,20,80,.6)', 12, 0, 4);
  tube(ctx, edge(5), 9, gold, 2.6);
};
const backOf = (ctx) => {
  // Stretches a back of 210 by 290 to the size of the face, so the card does not change size as it
  // turns.
  ctx.scale(WIDTH / 210, HEIGHT / 290);
  fateCard(sky)(ctx, 0);
};
/**
 * These slots have no drawing of their own and do not turn over with the picture, so span shows
 * them only from 0.72, after the last flip at about 0.54.
 */
const LIVE = ['name', 'icon', 'txt', 'btn'];
/**
 * Runs from 1 to -1 through three half turns between 0.1 and 0.85, slowing down towards the end.
 * The limits keep it still before and after. Positive means the back is seen, negative the face.
 */
const spin = (time) => Math.cos(Math.PI * 3 * (1 - (1 - Math.min(1, Math.max(0, (time - 0.1) / 0.75))) ** 2));
const card = {
  bones: {
    card: { parent: 'stage' },
    name: { parent: 'card', at: [0, -132] },
    icon: { parent: 'card', at: [0, -36] },
    txt: { parent: 'card', at: [0, 62] },
    btn: { parent: 'card', at: [0, 119] },
  },
  slots: {
    card: { draw: (ctx, side) => (side ? faceOf : backOf)(ctx), frames: 2 },
    name: { box: [-123, -20, 123, 20] },
    icon: { box: [-60, -60, 60, 60] },
    txt: { box: [-123, -28, 123, 28] },
    btn: { box: [-105, -35, 105, 35] },
  },
  idle: [
    { card: { frame: 1 }, icon: { y: sine(4, 2), turn: sine(2.5, LOOP) } },
    later(1.4, flashing(['card'], 0.22, 0.5)),
  ],
  // Dealt from above, it turns over ever slower and shows what it is.
  span: [
    {
      card: {
        y: [0, -420, 0.5, 12, 'out', 0.7, 0],
        turn: [0, -30, 0.6, 3, 0.8, 0],
        // The sign is dropped because the frame already tells which side is seen; otherwise the
        // face would come out mirrored. The least width of 0.04 keeps the card from vanishing when
        // it is edge on.
        wide: (time) => Math.max(0.04, Math.abs(spin(time))),
        // This is added to the frame 1 from idle: -1 gives the back and 0 leaves the face.
        frame: (time) => (spin(time) < 0 || time > 0.85 ? 0 : -1),
      },
    },
    LIVE.map((slot) => ({ [slot]: { alpha: [0.72, 0, 0.74, 1] } })),
    later(0.86, [
      squash('card', 0.05, 0.24, 0.12),
      flashing(['card'], 0.6, 0.35),
      popIn('icon', 0.4),
      popIn('btn', 0.4),
    ]),
  ],
};
/**
 * The card brings its own bones, slots, idle and span, while the chest is given the last two here,
 * along with its duration.
 */
const timeSpent = window(
  [-210, -170, 210, 170],
  {
    title: title({ look: 'room', words: '在线好礼', friends: [{ who: porter, size: 190, at: [-10, -72], turn: -5 }] }),
    chest: { ...dealer, idle: eager(dealer), span: opens(dealer, 0.9), lasts: 2 },
    card,
  },
  { title: ['title'], box_idle: ['chest', 'box'], card_idle: ['card', 'card'] },
);

export const armatures = { '3rgyl': threeDays, welfacesign: drawing, zqonlinedb: timeSpent };
