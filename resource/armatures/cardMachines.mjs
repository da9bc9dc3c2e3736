// The machines that draw the carnival's cards, two for each of its dresses: a vessel that is closed, and what it lets out.
import { createCanvas } from '@napi-rs/canvas';
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { glow } from '../art/base/light.mjs';
import { TAU } from '../art/base/numbers.mjs';
import { tones } from '../art/base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pearl,
  pen,
  placed,
  rays,
  slab,
  solid,
  vertical,
  within,
} from '../art/base/solid.mjs';
import { cat } from '../art/creatures/fortunes.mjs';
import { eggHalf } from '../art/draws/capsules.mjs';
import { flame } from '../art/looks/motifs.mjs';
import { pot } from '../art/looks/props.mjs';
import { cardBack } from './parts/cardBack.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import { blink, face } from './parts/moods.mjs';
import { tray } from './parts/ribbons.mjs';

const { sky, gold, silver, paper, coral, wood } = tones;
/**
 * The moves at rest use LOOP or an even part of it as their period, so they close when the
 * animation repeats.
 */
const LOOP = 3;
/** The moment it lets go. */
const OPEN = 0.9;

/**
 * `bones` hang in `vessel`, `slots` are drawn from back to front; the card comes out of `mouth` between those of `back` and
 * the others. `alive` moves at rest, `opens` from the moment it opens. `lift` is where its middle stands.
 */
function machine({ tone, lift = 0, bones, back = {}, slots, alive, wakes = [], opens, mouth }, [idle, open]) {
  // `wakes` runs on the clock of the whole opening, while `opens` counts from 0 at OPEN. The
  // card's bone stands at `mouth`, so its heights have `mouth` taken off again: -110 - mouth puts
  // it 110 above the stage's middle whichever machine it leaves. The card has two slots, `rising`
  // behind the vessel's front and `taken` before it, and they change over at 0.28 to 0.29 after
  // OPEN, near the top of its flight.
  const coins = crowd('coin', 11, { parent: 'stage', at: [0, mouth], draw: coin });
  const sparks = crowd('spark', 6, { parent: 'stage', draw: star(tone.light) });
  // Shivers from 0.2 until OPEN, growing from 0 to 5 degrees; at 0.55 the reach is 2.5. The 0.7 is
  // OPEN less 0.2 written out, so it must be changed along with OPEN.
  const shaken = (time) => (time > 0.2 && time < OPEN ? 5 * ((time - 0.2) / 0.7) * Math.sin(time * 58) : 0);
  return {
    light: '#FFFDF0',
    box: [-125, lift - 130, 125, lift + 130],
    bones: {
      stage: { at: [0, lift] },
      beams: { parent: 'stage', at: [0, -10] },
      vessel: { parent: 'stage', at: [0, 92] },
      ...bones,
      card: { parent: 'stage', at: [0, mouth] },
      plate: { parent: 'stage', at: [0, 112] },
      number: { parent: 'plate' },
      ring: { parent: 'stage', at: [0, mouth] },
      ...coins.bones,
      ...sparks.bones,
    },
    slots: {
      halo: {
        bone: 'beams',
        // It hangs on the bone of the beams, so it swells and shrinks with them when the vessel
        // opens.
        draw: (ctx) => glow(ctx, 0, 0, 150, tone.body, 0.75, 'source-over'),
        detail: 0.2,
      },
      beams: { draw: (ctx) => rays(ctx, 0, 0, 150, tone.light, { count: 12 }), detail: 0.5 },
      stand: {
        bone: 'stage',
        // Both circles are pressed to 0.27 of their height, which turns them into a round stand
        // seen from a low angle.
        draw: (ctx) =>
          placed(ctx, 0, 98, 0, [1, 0.27], () => {
            // The lower disc comes first. Its 26 units of offset shrink to about 7 once flattened,
            // and what shows below the upper disc is the thickness of the stand.
            solid(ctx, disc(0, 26, 112), tone, { r: 112, rim: 8 });
            solid(ctx, disc(0, 0, 104), tone, { r: 100, rim: 5 });
          }),
      },
      ...back,
      rising: { bone: 'card', draw: cardBack(tone), alpha: 0 },
      ...slots,
      plate: { draw: tray(56, 20) },
      number: { box: [-50, -18, 50, 18] },
      ring: { draw: ring(tone.light), detail: 0.5, alpha: 0 },
      ...coins.slots,
      taken: { bone: 'card', draw: cardBack(tone), alpha: 0 },
      ...sparks.slots,
    },
    animations: {
      [idle]: {
        length: LOOP,
        times: 0,
        moves: [
          { beams: { turn: (time) => (time / LOOP) * 30, size: (time) => 1 + sine(0.05, LOOP)(time) } },
          alive,
          inTurn(sparks.names.slice(0, 4), 0.7, (each, i) => [
            later(0.1, twinkle(each, { size: 0.55, time: 0.5 })),
            { [each]: { x: 84 * Math.cos(i * 2.3 + 0.4), y: -20 + 70 * Math.sin(i * 2.3 + 0.4) } },
          ]),
        ],
      },
      // It draws itself in, shivers harder and harder, and the card shoots out and turns towards the player.
      [open]: {
        length: 2.3,
        over: idle,
        moves: [
          {
            vessel: {
              high: [0, 1, 0.3, 0.86, OPEN - 0.06, 0.8, OPEN + 0.08, 1.16, OPEN + 0.24, 0.95, OPEN + 0.4, 1],
              wide: [0, 1, 0.3, 1.08, OPEN - 0.06, 1.12, OPEN + 0.08, 0.92, OPEN + 0.24, 1.03, OPEN + 0.4, 1],
              turn: shaken,
            },
            beams: { size: [0.2, 1, OPEN, 0.7, OPEN + 0.14, 1.7, 'out', 2, 1.5, 2.3, 1] },
          },
          wakes,
          later(OPEN, [
            opens,
            { stage: { y: blow(8, 0.13, 0.1) } },
            ripple('ring', 1.1, 0.55),
            burst(coins.names, {
              towards: -90,
              spread: 150,
              speed: 1500,
              weight: 2000,
              calm: 0.26,
              life: 1.1,
              flips: 1.4,
              size: 0.6,
            }),
            burst(sparks.names, {
              from: [0, mouth],
              towards: -90,
              spread: 200,
              speed: 1200,
              weight: 300,
              calm: 0.2,
              life: 0.8,
              size: 0.7,
            }),
            {
              card: {
                y: [0, 40, 0.3, -110 - mouth, 'out', 0.44, -104 - mouth, 0.8, -16 - mouth, 1.28, -20 - mouth],
                size: [0, 0.34, 0.3, 0.8, 0.44, 0.8, 0.8, 1.86, 0.94, 1.7, 1.28, 1.74],
                // Two whole turns that slow down over 0.8 seconds: at 0.4 it has made 1.5, and the
                // width is -1. It begins and ends at 1, so there is no jump where the formula
                // takes over or lets go.
                wide: (time) => (time > 0 && time < 0.8 ? Math.cos(TAU * 2 * (1 - (1 - time / 0.8) ** 2)) : 1),
                turn: [0, -16, 0.4, 9, 0.8, -4, 1, 0],
              },
              rising: { alpha: [0, 0, 0.01, 1, 0.28, 1, 0.29, 0] },
              taken: { alpha: [0.28, 0, 0.29, 1, 1.24, 1, 1.38, 0] },
            },
            later(0.8, flashing(['taken'], 0.9, 0.3)),
          ]),
        ],
      },
    },
  };
}

// ── A bottle that the years have washed ashore ───────────────────────────────

const GLASS = pen('M-24 -84L24 -84L24 -52Q66 -38 66 10L66 68Q66 88 46 88L-46 88Q-66 88 -66 68L-66 10Q-66 -38 -24 -52Z');
/**
 * The foot of GLASS lies at 88 and the bottle hangs at -88 in the vessel, so its foot is on the
 * vessel's origin and stays on the stand while the vessel is pressed flat or stretched. The sea is
 * in `back` and the glass in `slots`, which lets the card rise inside the bottle. When the cork is
 * home again it has turned 360 degrees and is set to 0, which looks the same.
 */
const bottle = {
  tone: sky,
  mouth: -86,
  bones: {
    bottle: { parent: 'vessel', at: [0, -88] },
    scroll: { parent: 'bottle', at: [0, 26], turn: -20 },
    cork: { parent: 'bottle', at: [0, -82] },
  },
  back: {
    sea: {
      bone: 'bottle',
      // The far side of the bottle: the tinted glass first, then the water over it.
      draw(ctx) {
        fillShape(ctx, GLASS, vertical(ctx, -84, 88, '#E6FBFFC0', '#9FE2FFA0', '#5CB4F0B0'));
        // The water is drawn out to 80 on both sides, wider than the glass at 66, and cut to its
        // shape here, so it meets the wall without a gap.
        within(ctx, GLASS, () => {
          fillShape(
            ctx,
            pen('M-80 26Q-40 10 0 26Q40 42 80 26L80 100L-80 100Z'),
            vertical(ctx, 14, 90, '#3FC4F0', '#1668C8'),
          );
          // The bright line follows the same curve as the top of the water above; change both or
          // the foam leaves the surface.
          contour(ctx, pen('M-80 26Q-40 10 0 26Q40 42 80 26'), '#FFFFFFD0', 4);
        });
      },
    },
  },
  slots: {
    scroll: {
      // The band is laid over the paper and is 40 wide against 34, so it stands out by 3 on either
      // side and looks wrapped around.
      draw(ctx) {
        solid(ctx, slab(-17, -46, 34, 92, 8), paper, { r: 44, rim: 2.6 });
        solid(ctx, slab(-20, -8, 40, 15, 4), coral, { r: 18, rim: 2.4 });
      },
    },
    cork: { draw: (ctx) => solid(ctx, slab(-20, -28, 40, 36, 7), wood, { y: -10, r: 22, rim: 3 }) },
    glass: {
      bone: 'bottle',
      // The near side, drawn over scroll and card. Its fill is nearly clear in the middle, so what
      // is inside stays visible.
      draw(ctx) {
        fillShape(ctx, GLASS, vertical(ctx, -84, 88, '#FFFFFF30', '#BFEBFF10', '#2E8AE060'));
        contour(ctx, GLASS, sky.rim, 5);
        // A thin light line on the same path as the broad one before it, which leaves dark on both
        // sides of it. In the other order the broad line would cover it.
        contour(ctx, GLASS, '#CFF4FF', 1.6);
        // The lip comes after the outlines and hides their top edge.
        solid(ctx, slab(-30, -90, 60, 13, 6), sky, { y: -84, r: 30, rim: 2.6 });
        glint(ctx, -46, 10, 34, 7, 1.5, 0.9);
        glint(ctx, 50, 56, 12, 5, 1.4, 0.6);
      },
    },
  },
  alive: [
    {
      bottle: { turn: sine(5, LOOP), y: sine(4, LOOP / 2) },
      scroll: { turn: sine(9, LOOP, 0.2), y: sine(6, LOOP / 2, 0.2) },
    },
  ],
  wakes: [
    {
      cork: {
        y: [0.3, 0, 0.5, -5, 0.56, -2, 0.74, -9, OPEN, -6],
        // Rattles from 0.3 until OPEN and is 0 afterwards, when the moves in `opens` throw the
        // cork out.
        turn: (time) => (time > 0.3 && time < OPEN ? 6 * Math.sin(time * 50) : 0),
      },
    },
  ],
  opens: [
    {
      cork: {
        y: [0, 0, 0.34, -150, 'out', 0.74, 0, 'in'],
        x: [0, 0, 0.34, 46, 0.74, 0],
        turn: [0, 0, 0.74, 360, 'linear', 0.741, 0, 'hold'],
      },
      scroll: { size: [0, 1, 0.1, 1.3, 0.3, 1] },
    },
    later(0.74, squash('bottle', 0.08, 0.2, 0.1)),
    flashing(['scroll'], 1, 0.4),
  ],
};

// ── A capsule with a clock, to be opened later ───────────────────────────────

const TWICE = 2.05;
/**
 * The hand points straight up from its bone and reaches 4 past it, so turning the bone turns the
 * hand about the middle of the dial.
 */
const hand = (long, width) => (ctx) => {
  solid(ctx, slab(-width / 2, -long, width, long + 4, width / 2), tones.navy, { y: -long / 2, r: long, rim: 1.4 });
};
/**
 * Cup and cap share one place and one scale, so the two halves of the egg meet when closed. The
 * inside is in `back` and the cup in `slots`, so the card comes up between them. At rest the
 * minute hand jumps 30 degrees every quarter of a second, 12 jumps in a loop of 3 seconds, one
 * full round; the 0.001 keeps a rounding error from holding back a jump. When waking, the hands
 * run back 4 turns and 1 turn, so they stop where they started.
 */
const capsule = {
  tone: gold,
  mouth: -12,
  bones: {
    cup: { parent: 'vessel', at: [0, -70], scale: TWICE },
    cap: { parent: 'vessel', at: [0, -70], scale: TWICE },
    dial: { parent: 'vessel', at: [0, -66], scale: 1.2 },
    hour: { parent: 'dial', turn: -60 },
    minute: { parent: 'dial' },
  },
  back: { inside: { bone: 'cup', draw: (ctx) => solid(ctx, disc(0, -1, 29, 8), tones.orange, { r: 28, rim: 2 }) } },
  slots: {
    cup: { draw: eggHalf(gold, 1) },
    cap: { draw: eggHalf(gold, 0) },
    dial: {
      // Gold first, then the smaller pearl disc over it, which leaves a gold frame 8 wide for the
      // face.
      draw(ctx) {
        solid(ctx, disc(0, 0, 30), gold, { r: 30, rim: 3 });
        solid(ctx, disc(0, 0, 22), tones.pearl, { r: 24, rim: 2 });
        // Sine across and minus cosine down start at the top and go clockwise: mark 3 lands at 17,
        // 0 on the right. Where `i % 3` is 0, at the four quarters, the mark is 2.4 large instead
        // of 1.3.
        for (let i = 0; i < 12; i++)
          fillShape(
            ctx,
            disc(17 * Math.sin((i / 12) * TAU), -17 * Math.cos((i / 12) * TAU), i % 3 ? 1.3 : 2.4),
            '#3A5CA8',
          );
      },
    },
    hour: { draw: hand(11, 5) },
    minute: { draw: hand(16, 4) },
    pin: { bone: 'dial', draw: (ctx) => pearl(ctx, 0, 0, 4) },
  },
  alive: [
    { vessel: { turn: sine(4, LOOP) }, minute: { turn: (time) => Math.floor(time * 4 + 0.001) * 30 } },
    { cap: { y: (time) => -Math.max(0, sine(5, LOOP / 2)(time)) } },
  ],
  wakes: [{ minute: { turn: [0.1, 0, OPEN, -1440, 'in'] }, hour: { turn: [0.1, 0, OPEN, -360, 'in'] } }],
  opens: [
    {
      cap: {
        y: [0, 0, 0.26, -112, 'out', 0.9, -96, 1.24, 0, 'in'],
        x: [0, 0, 0.26, 44, 'out', 0.9, 40, 1.24, 0],
        turn: [0, 0, 0.26, 42, 'out', 0.9, 34, 1.24, 0],
      },
    },
    flashing(['dial', 'cup'], 1, 0.3),
  ],
};

// ── Two cauldrons over their fire ────────────────────────────────────────────

const FIRES = ['fire1', 'fire2', 'fire3'];
/** The dear one burns at all times. */
const cauldron = (metal, knob, size, burns = false) => ({
  tone: metal,
  lift: -125,
  mouth: -36,
  bones: {
    pot: { parent: 'vessel', at: [0, 8], scale: size },
    lid: { parent: 'pot', at: [0, -166] },
    ...Object.fromEntries(
      FIRES.map((each, i) => [each, { parent: 'stage', at: [(i - 1) * 28, 102], scale: i === 1 ? 1 : 0.75 }]),
    ),
    blaze: { parent: 'pot', at: [0, -160], scale: burns ? [1.6, 1.06] : 1 },
  },
  back: {
    ...Object.fromEntries(
      FIRES.map((each) => [
        each,
        { draw: (ctx) => placed(ctx, 0, -28, 0, 1, () => flame(ctx, tones.orange, gold, 1)) },
      ]),
    ),
    blaze: {
      // Comes before the pot in `back`, so the pot covers the foot of the flame. It burns from the
      // start if `burns` is set; otherwise it has alpha 0 until `opens` lights it for about a
      // second.
      draw: (ctx) => placed(ctx, 0, -66, 0, 1, () => flame(ctx, tones.orange, gold, 3.2)),
      alpha: burns ? 1 : 0,
    },
    pot: { draw: (ctx) => pot(ctx, metal) },
  },
  slots: {
    lid: {
      // Drawn around the lid's own origin at the pot's brim, so when it is thrown off it tilts
      // about the middle of its edge.
      draw(ctx) {
        solid(ctx, pen('M-112 4Q-104 -62 0 -68Q104 -62 112 4Z'), metal, { y: -30, r: 110, rim: 3.6 });
        // Four studs, two on each side. `x * 0.1` sets the outer ones lower, at -17.2 against
        // -20.6, to follow the fall of the dome.
        for (const side of [-1, 1])
          for (const x of [34, 68])
            solid(ctx, disc(side * x, -24 + x * 0.1, 7), gold, { x: side * x, y: -20, r: 7, rim: 2 });
        // Reaches from -6 to 12 and so covers the lower edge of the dome, which ends at 4.
        solid(ctx, slab(-122, -6, 244, 18, 9), gold, { y: 2, r: 118, rim: 3 });
        solid(ctx, disc(0, -78, 19), knob, { y: -78, r: 20, rim: 3 });
        glint(ctx, -6, -84, 7, 4);
      },
    },
  },
  alive: [
    inTurn(FIRES, 0, (each, i) => ({
      [each]: { high: (time) => 1 + sine(0.16, LOOP / 5, i * 0.31)(time), turn: sine(5, LOOP / 3, i * 0.2) },
    })),
    {
      blaze: {
        // Two waves of different speed make the flicker uneven, between 0.91 and 1.09. Their
        // periods, a quarter and a tenth of LOOP, both fit the loop.
        high: (time) => 1 + sine(0.06, LOOP / 4)(time) + sine(0.03, LOOP / 10)(time),
        turn: sine(1.5, LOOP / 3),
      },
    },
    { lid: { y: (time) => -4 * Math.abs(Math.sin((TAU * time) / LOOP)) ** 3, turn: sine(1.2, LOOP / 2) } },
  ],
  wakes: [
    { lid: { y: (time) => (time > 0.2 && time < OPEN ? -14 * (time / OPEN) * Math.abs(Math.sin(time * 26)) : 0) } },
    FIRES.map((each) => ({ [each]: { size: [0.1, 1, OPEN, 1.7, 1.6, 1.5, 2.2, 1] } })),
  ],
  opens: [
    {
      lid: {
        y: [0, 0, 0.32, -190, 'out', 0.8, -150, 1.24, 0, 'in'],
        x: [0, 0, 0.32, -96, 'out', 0.8, -96, 1.24, 0],
        turn: [0, 0, 0.32, -38, 'out', 0.8, -24, 1.24, 0],
      },
      blaze: {
        alpha: burns ? 1 : [0, 0, 0.03, 1, 0.7, 1, 1, 0],
        high: burns ? [0, 1, 0.16, 1.5, 0.5, 1.1, 0.7, 1.2, 1.1, 1] : [0, 0.2, 0.16, 1.3, 0.4, 0.9, 0.6, 1.05, 1, 0.3],
        turn: sine(4, 0.3),
      },
    },
    later(1.24, squash('pot', 0.06, 0.2, 0.1)),
  ],
});

// ── Two cats that beckon money ───────────────────────────────────────────────

const SIZE = 1.9;
/**
 * Joints are given in the cat's own measure and enlarged like its drawn parts: `at(29, -24)` is
 * 55.1, -45.6. If a joint skipped this, it would come away from the drawing. The torso is put 30
 * down and the body 30 up again, which leaves the body where it was but lets it rock from lower
 * down.
 */
const at = (x, y) => [x * SIZE, y * SIZE];
/**
 * The side of the canvas that `pale` draws on. A part that reaches further than 320 from its
 * origin would be cut off there.
 */
const FIELD = 640;
/** The cat that brings silver has lost its colours. */
const pale = (draw) => (ctx, frame) => {
  // The part is finished on a canvas of its own, so the filter works on the whole picture at once
  // and not on each stroke.
  const canvas = createCanvas(FIELD, FIELD);
  const own = canvas.getContext('2d');
  // Puts the origin in the middle, since parts also reach to negative places. Drawing the canvas
  // back from minus half its side cancels this shift.
  own.translate(FIELD / 2, FIELD / 2);
  draw(own, frame);
  ctx.filter = 'saturate(0.12) brightness(1.12)';
  ctx.drawImage(canvas, -FIELD / 2, -FIELD / 2);
  // Must be set back, or what is drawn later on the same context would lose its colour too.
  ctx.filter = 'none';
};
/**
 * `dye` wraps a drawing and gives back another. `pale` takes out the colour, and the gold cat
 * hands in a function that returns the drawing as it is, so both cats share bones and moves.
 */
const beckoner = (tone, dye) => {
  const part = (parts) => dye(drawn(parts, SIZE));
  // Follows SIZE like the rest of the cat: the factor is 1.9 / 3, so 23 becomes about 14.6 and 47
  // about 29.8. `wakes` steps through its frames 0, 1 and 2. That is why `pale` passes the frame
  // on, and why the slot keeps the other settings of `eyes` and changes only the drawing.
  const eyes = face(23 * (SIZE / 3), 47 * (SIZE / 3), '#FFF7EE', '#7A2438');
  return {
    tone,
    lift: -118,
    mouth: 20,
    bones: {
      cat: { parent: 'vessel', at: [0, -80] },
      boat: { parent: 'cat' },
      torso: { parent: 'cat', at: at(0, 30) },
      body: { parent: 'torso', at: at(0, -30) },
      arm: { parent: 'torso', at: at(29, -24), turn: 20 },
      paw: { parent: 'arm', at: at(8, -32) },
      head: { parent: 'torso', at: at(0, -30) },
      eyes: { parent: 'head', at: at(0, -34) },
    },
    back: {
      body: { draw: part(cat.body), detail: 0.85 },
      arm: { draw: part(cat.arm), detail: 0.85 },
      head: { draw: part(cat.head), detail: 0.85 },
      eyes: { ...eyes, draw: dye(eyes.draw) },
      paw: { draw: part(cat.paw), detail: 0.85 },
    },
    slots: { boat: { draw: part(cat.boat), detail: 0.85 } },
    alive: [
      { cat: { turn: sine(3, LOOP) }, head: { turn: sine(3, LOOP, 0.2) } },
      { paw: { turn: (time) => 18 + sine(18, LOOP / 4)(time) }, arm: { turn: sine(4, LOOP / 4, 0.1) } },
      blink,
    ],
    // It winds up its arm, and calls the card out of its boat.
    wakes: [
      { eyes: { frame: [0, 0, 0.2, 1, 'hold', OPEN, 2, 'hold', 2.2, 0, 'hold'] } },
      {
        arm: { turn: [0, 0, OPEN * 0.8, -42, OPEN, 34, 'in', OPEN + 0.2, -8, OPEN + 0.4, 20, OPEN + 0.7, 0] },
        paw: { turn: [0, 0, OPEN * 0.8, -34, OPEN, 40, 'in', OPEN + 0.2, -10, OPEN + 0.4, 30, OPEN + 0.7, 0] },
        torso: { turn: [0, 0, OPEN * 0.8, -9, OPEN, 8, 'in', OPEN + 0.4, 0] },
      },
    ],
    opens: [
      { boat: { turn: blow(9, 0.3, 0.2) }, head: { y: [0, 0, 0.16, -12, 0.4, 0] } },
      flashing(['boat'], 0.8, 0.3),
    ],
  };
};

/**
 * The names are idle first, then opening. The two cauldrons differ in metal, knob, size and the
 * last argument, which keeps the blaze of `jinlu` burning. Both cats use the same animation names,
 * `idle` and `dian`.
 */
export const armatures = {
  sjplp: machine(bottle, ['sjplp_idle', 'sjplp_open']),
  sjjn: machine(capsule, ['sjjn_idle', 'sjjn_open']),
  yinlu: machine(cauldron(silver, tones.sky, 0.72), ['yinlu_idle', 'yinlu_open']),
  jinlu: machine(cauldron(gold, tones.red, 0.74, true), ['jinlu_idle', 'jinlu_open']),
  jnh_yinmao: machine(beckoner(silver, pale), ['idle', 'dian']),
  jnh_jinmao: machine(
    beckoner(gold, (draw) => draw),
    ['idle', 'dian'],
  ),
};
