// Lights that run round buttons, prizes and days of gifts; they are added to what lies beneath. And the gifts of the first days.
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { contour, fillShape, pen, placed, slab, vertical } from '../base/solid.mjs';
import { boxBody, boxLid, boxMouth } from '../draws/boxes.mjs';
import { boxFace } from '../draws/boxFaces.mjs';
import { bang, clip, rising, shining } from '../draws/clips.mjs';
import { sunEye } from '../draws/ruins.mjs';
import { loop, rim } from '../room/energies.mjs';

const soft = { detail: 0.5 };
const GOLD = '#FFE07A';
/** The same on light ground. */
const AMBER = '#FF9E1A';
const FRAMES = 12;

/** The point `way` along the rim of a box with round corners, from 0 to 1. */
const onRim = (w, h, r) => {
  const [straight, high, bend] = [w - r * 2, h - r * 2, (Math.PI / 2) * r];
  const sides = [straight, high, straight, high];
  const all = 2 * (straight + high) + 4 * bend;
  return (way) => {
    let rest = (((way % 1) + 1) % 1) * all;
    for (let side = 0; side < 4; side++) {
      const [long, turn] = [sides[side], (side * Math.PI) / 2];
      const [half, deep] = side % 2 ? [h / 2, w / 2] : [w / 2, h / 2];
      const at = (x, y) => [x * Math.cos(turn) - y * Math.sin(turn), x * Math.sin(turn) + y * Math.cos(turn)];
      if (rest < long) return at(r - half + rest, -deep);
      rest -= long;
      if (rest < bend) return at(half - r + r * Math.sin(rest / r), r - deep - r * Math.cos(rest / r));
      rest -= bend;
    }
    return [0, 0];
  };
};
/** How much of the way a tail covers. */
const TAIL = 0.22;
/** Two lights with long tails run round a button or a card, so much smaller than its picture. */
export const round = ([w, h], rate, { inset = 14, colour = GOLD, r = 18 } = {}) => {
  const [wide, high] = [w - inset * 2, h - inset * 2];
  const corner = Math.min(r, high / 2 - 1);
  const at = onRim(wide, high, corner);
  const frame = slab(-wide / 2, -high / 2, wide, high, corner);
  const dots = Math.ceil((TAIL * 2 * (wide + high)) / (inset * 0.36));
  return clip(
    [w, h],
    FRAMES,
    rate,
    (ctx, phase) => {
      contour(ctx, frame, fade(colour, 0.16), inset * 0.9);
      contour(ctx, frame, fade(colour, 0.5), 3);
      for (const head of [0, 0.5])
        for (let i = dots; i >= 0; i--) {
          const left = 1 - i / (dots + 1);
          const [x, y] = at(phase / 2 + head - (i / dots) * TAIL);
          glow(ctx, x, y, inset * (0.5 + 0.5 * left), i < 3 ? '#FFFFF0' : colour, 0.6 * left ** 1.4, 'source-over');
        }
    },
    soft,
  );
};
/** The same, with sparks that rise from it. */
const festive = ([w, h], rate, more) => {
  const own = round([w, h], rate, more);
  const sparks = rising(w, h, ['#FFE27A', '#FF9ADC'], 9, 4);
  return {
    ...own,
    draw(ctx, phase, frame) {
      own.draw(ctx, phase, frame);
      placed(ctx, w / 2, h / 2, 0, 1, () => sparks(ctx, phase));
    },
  };
};
/** A band of light that crosses a picture. */
export const sweep = ([w, h], rate, more) =>
  clip(
    [w, h],
    FRAMES,
    rate,
    (ctx, phase) => {
      const x = -w * 0.5 + phase * w;
      const [lean, half] = [h * 0.2, Math.min(w * 0.1, 22)];
      const strength = Math.sin(phase * Math.PI);
      for (const [wide, alpha] of [
        [half * 1.6, 0.3],
        [half * 0.7, 0.7],
      ])
        fillShape(
          ctx,
          pen(
            `M${x + lean - wide} ${-h / 2}L${x + lean + wide} ${-h / 2}L${x - lean + wide} ${h / 2}L${x - lean - wide} ${h / 2}Z`,
          ),
          vertical(
            ctx,
            -h / 2,
            h / 2,
            'rgba(255,255,230,0)',
            `rgba(255,250,215,${alpha * strength})`,
            'rgba(255,255,230,0)',
          ),
        );
    },
    { ...soft, ...more },
  );
export const sun = (size, rate, r) => clip(size, FRAMES, rate, shining(r), soft);

/** Runs round a large cell. */
const around = (size, colour) => ({ ...round(size, 8, { inset: 12, r: 20, colour }), detail: 0.32 });
/** Runs round the key that takes what waits. */
const key = { ...round([200, 84], 10, { inset: 9, r: 26 }), detail: 0.36 };

const clips = {
  effect_jxhlDe: festive([608, 174], 10, { inset: 15, r: 22 }),
  effect_jxhlPr: festive([318, 126], 10, { inset: 26, r: 34 }),
  effect_jxhlLing: round([165, 69], 10, { inset: 8, r: 24 }),
  effect_jxhlItem: round([98, 99], 10, { inset: 9, r: 14 }),
  effect_jxhlSe: round([200, 98], 10, { inset: 12, r: 28 }),
  effect_yxzlGuang: round([134, 75], 12, { inset: 8, r: 24 }),
  effect_yxzlCoin: sun([150, 170], 12, 72),
  effect_yxzlSign: round([180, 80], 12, { inset: 9, r: 26 }),
  effect_yxzlSao: sweep([113, 104], 12, { labels: { run: 1 } }),
  effect_zqhlZlChoose: festive([150, 180], 8, { r: 16 }),
  effect_zqhlGunag1: festive([150, 196], 8, { r: 16, colour: '#FFB8D8' }),
  effect_zqhlGuang: round([308, 99], 10, { inset: 14, r: 34 }),
  effect_zqhlSao: sweep([308, 99], 10),
  effect_hsdslCoin: round([116, 88], 12, { inset: 11, r: 12 }),
  effect_hsdslBoxG: sun([180, 200], 12, 74),
  effect_hsbsdGet: round([220, 86], 12, { inset: 10, r: 26 }),
  effect_ydnjlsign: around([142, 240]),
  ef_ygsl_get: around([142, 240], AMBER),
  ef_ygsl_duiD: around([237, 478], AMBER),
  effect_ydnjlXx: sun([220, 200], 8, 96),
  ef_ygsl_gold: sun([220, 200], 8, 96),
  Effect_krKXLight: round([82, 82], 8, { inset: 9, r: 14 }),
  Effect_krKLight: { ...round([896, 116], 8, { inset: 12, r: 20, colour: '#D8B8FF' }), detail: 0.3 },
  eff_wfcoin: sun([240, 220], 12, 104),
  eff_wfgyl: sweep([264, 66], 12),
  // The carnival's days and cards, in each of its dresses: they lie on light ground.
  hd_a1ef: around([152, 240], '#FF5AA8'),
  hd_a2ef: around([162, 180], '#FF5AA8'),
  hdnew_a1ef: around([152, 240], '#A860FF'),
  hdnew_a2ef: around([162, 180], '#A860FF'),
  hdxn_a1ef: around([152, 240], '#FF7A2E'),
  hdxn_a2ef: around([162, 180], '#FF7A2E'),
  every_sg: key,
  effect_ydnjllq: key,
  zn4Effect_duiGuang: key,
  ef_ygsl_duiZ: around([162, 245], AMBER),
  gxfc_dl: sun([190, 190], 10, 92),
  main_btnef: { ...loop([140, 140], FRAMES, rim('#FFB52E'), { rate: 12 }) },
};

// ── Gifts of the first days ──────────────────────────────────────────────────

const GIFT = [220, 250];
const HOP = 14;
/** Frame 1 waits with shut eyes; from 2 on it hops and lifts its lid. */
const gift = (ctx, _phase, frame) => {
  const t = frame ? (frame - 1) / HOP : 0;
  const up = frame ? Math.max(0, Math.sin(t * TAU)) : 0;
  const pressed = frame ? Math.max(0, -Math.sin(t * TAU)) * 0.1 : 0;
  placed(ctx, 0, 108 - up * 26, Math.sin(t * TAU * 2) * 0.05, [0.94 + pressed, 0.94 - pressed], () => {
    if (up > 0.2) boxMouth(tones.leaf)(ctx);
    boxBody(tones.leaf)(ctx);
    boxFace(frame ? 'awake' : 'asleep')(ctx);
    placed(ctx, 0, -92 - up * 22, up * 0.12, 1, () => boxLid(tones.leaf)(ctx));
  });
};

export const sheets = {
  // Bounties that can be claimed, and those that were dealt anew.
  qlyxMc: {
    clips: {
      click: { ...round([232, 358], 10, { inset: 13, r: 22 }), detail: 0.3 },
      title: clip([360, 90], 12, 6, rising(360, 90, ['#FFE27A', '#FFB84A'], 12, 7), { detail: 0.4 }),
      fresh: clip([260, 380], 10, 16, bang(150, '#FFE27A', 9), { detail: 0.3 }),
    },
  },
  // Behind the presents of those who are back, and round what they can take.
  hghdMc: {
    clips: {
      guang1: { ...sun([260, 260], 8, 124), detail: 0.36 },
      guang2: { ...round([664, 121], 8, { inset: 12, r: 20 }), detail: 0.3 },
    },
  },
  ...Object.fromEntries(Object.entries(clips).map(([name, each]) => [name, { clips: { [name]: each } }])),
  fgift_mc: {
    clips: { fgift_mc: clip(GIFT, 1 + HOP, 14, gift, { detail: 0.8, labels: { stop: 1, play: 2 } }) },
  },
};

/** The jackal god's eye, wide open: his power is full. */
export const pictures = {
  yij_full: {
    size: [120, 120],
    draw(ctx) {
      glow(ctx, 60, 56, 60, '#FFC84A', 0.9, 'source-over');
      placed(ctx, 60, 56, 0, 0.66, () => sunEye(ctx));
      lettering(ctx, '100%', 60, 100, { size: 30, font: fonts.number, ink: inks.amount, rim: 8 });
    },
  },
};
