// The star river's machine with its two keepers, and the treasure that three coins of a kind bring.
import {
  blow,
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, placed, rays, solid, star as starShape } from '../art/base/solid.mjs';
import { boxBeam, boxBody, boxLid, boxMouth } from '../art/draws/boxes.mjs';
import { childMouth, galaxy, moon, planet, starChild } from '../art/draws/starFolk.mjs';
import { lamps, rim } from '../art/draws/wheel.mjs';
import { finFan } from '../art/kit/ornaments.mjs';
import { coin as starCoin, TIERS } from '../art/room/starRiver.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import { face } from './parts/moods.mjs';
import { arrive, band, GLINTS, glintsOn, LETTERS, ribbonBones, TAILS, tail, tray } from './parts/ribbons.mjs';

const TAU = Math.PI * 2;
/**
 * R is shared by the rim and the lamps, and the galaxy is made 2 larger, so the three have to
 * change together. LOOP is the idle length in seconds; the start animation takes half of it.
 */
const [R, LOOP] = [212, 4];
/**
 * One tone for the rim, the chest's parts and the wished coins, so that they match.
 */
const { violet } = tones;

// ── The keepers ──────────────────────────────────────────────────────────────

const keeper = (name, parent, at, eyes, mouth) => ({
  [name]: { parent, at },
  [`${name}Eyes`]: { parent: name, at: eyes },
  [`${name}Mouth`]: { parent: name, at: mouth },
});
/**
 * These keys must be the names that keeper builds from 'child': the name itself, then the same
 * with Eyes and Mouth. The mouth has two frames, 0 and 1, and the moves choose between them.
 */
const childSlots = {
  child: { draw: starChild },
  childEyes: face(9, 14, '#FFC83C', '#5A2400'),
  childMouth: { draw: childMouth, frames: 2 },
};

// ── The machine ──────────────────────────────────────────────────────────────

/** Planets run round the machine, aslant, and are hidden behind it half of their way. */
const PLANETS = ['planet1', 'planet2', 'planet3'];
/**
 * Gives one move per planet, with the given number of rounds in the given seconds. Whole rounds
 * bring the planets back to where they began: one in 4 seconds when idle, one in 2 at the start,
 * four in 3.4 during play. All three animations therefore begin with the planets in the same
 * places.
 */
const orbiting = (rounds, every = LOOP) =>
  PLANETS.map((name, i) => {
    // The angle in radians, with the planets a third of a round apart. For planet2 in the idle
    // loop it is 120 degrees at time 0 and 300 at time 2.
    const at = (time) => TAU * ((time * rounds) / every + i / 3);
    // The first two leans are those of the paths that orbit paints; change them there too. The
    // list needs one entry for each planet.
    const lean = [-0.42, 0.42, -0.2][i];
    // The half-axes of the path. The width equals that of the painted paths, while the heights of
    // 74, 92 and 110 lie around their 84, so the planets don't run exactly on the line.
    const [wide, high] = [332, 74 + i * 18];
    return {
      [name]: {
        // A point on a level ellipse, turned by the lean. At angle 0 planet1 stands at x 303 and y
        // -135. The minus here and the plus in y belong together; with equal signs the path would
        // no longer be a turned ellipse.
        x: (time) => wide * Math.cos(at(time)) * Math.cos(lean) - high * Math.sin(at(time)) * Math.sin(lean),
        y: (time) => wide * Math.cos(at(time)) * Math.sin(lean) + high * Math.sin(at(time)) * Math.cos(lean),
        // Since y grows downwards, a planet swells to 1.22 on the lower half of its path and
        // shrinks to 0.78 on the upper, which makes the lower half look nearer.
        size: (time) => 1 + 0.22 * Math.sin(at(time)),
      },
    };
  });
/**
 * Four glints just fit both loops. When idle the last one begins at 3.0 and is out at 3.5 of 4
 * seconds; at the start it is out at 1.8 of 2. With a fifth, both would run over the end.
 */
const glints = glintsOn('crest', [
  [-146, -16],
  [138, 16],
  [-60, 24],
  [70, -24],
]);
const coins = crowd('coin', 20, { parent: 'stage', draw: coin });
const sparks = crowd('spark', 14, { parent: 'stage', draw: star('#FFE38A') });
/**
 * Thrown together with the coins and sparks when the chest opens, but with a seed, speed and
 * weight of their own.
 */
const wished = crowd('wish', 5, { parent: 'stage', draw: starCoin(violet, 26), detail: 0.9 });

/** At the foot of the machine, with fins; the jackpot runs on it. */
const crest = (ctx) => {
  // A negative width mirrors the left fin, and its place and turn change sign with it, so one
  // drawing serves both sides. The fins come before the tray so that it covers their roots.
  for (const side of [-1, 1])
    placed(ctx, side * 122, 0, side * 0.1, [side * 0.34, 0.34], () => finFan(ctx, [130, 176, 206, 212, 198, 166, 120]));
  // tray gives back a drawing function, which is called at once. Its size has to leave room for
  // the box of sz, which reaches 138 to either side and 20 up and down.
  tray(152, 27)(ctx);
};
const orbit = (ctx) => {
  // Each path is stroked twice, first broad and faint, then thin and bright on top. In the other
  // order the haze would dull the line.
  for (const lean of [-0.42, 0.42])
    for (const [colour, width] of [
      ['rgba(140,110,255,.35)', 12],
      ['rgba(255,236,170,.9)', 3],
    ])
      contour(ctx, disc(0, 0, 332, 84, lean), colour, width);
};

/**
 * A sine swings about zero, so sizes add it to 1: the halo goes from 0.95 to 1.05. The galaxy
 * turns a quarter round per loop, so its picture has to look alike after 90 degrees for the seam
 * to stay hidden.
 */
const calm = [
  {
    halo: { size: (time) => 1 + sine(0.05, LOOP / 2)(time) },
    galaxy: { turn: (time) => (time / LOOP) * 90 },
    crest: { y: sine(3, LOOP) },
    child: { y: sine(6, LOOP / 2), turn: sine(5, LOOP / 2, 0.2) },
    moon: { y: sine(5, LOOP, 0.2), turn: sine(4, LOOP) },
  },
  inTurn(glints.names, 0.9, (each) => later(0.3, twinkle(each, { size: 0.6, time: 0.5 }))),
];

/** Where the child sits and waits. */
const HOME = [186, -260];
/**
 * The moment the child reaches the middle of the stage. Moves count from the bone's own place, so
 * the way there is HOME with its signs turned: 186 - 186 and -260 + 260 both give 0.
 */
const DIVE = 0.75;
/**
 * Until now the child has waited in the middle at a tenth of its size. Chest and lid switch from
 * hidden to shown within the 0.02 seconds before, while the chest is still tiny, so they seem to
 * grow out of the stars.
 */
const RISE = 1.15;
/**
 * The child's stamp, the lid's flight, the bursts and the event all hang on this time. Plain times
 * such as 1.72 and 1.8 stand between RISE and OPEN, and 2.34 and 2.7 between OPEN and END. If a
 * constant is moved past one of them, the keys are no longer in order.
 */
const OPEN = 2.05;
const END = 3.4;
/**
 * Planets and orbit are listed before the rim and the galaxy, whose disc is to hide them. The sz
 * slot has only a box and no drawing. It hangs on the crest but fades by its own alpha keys, which
 * must stay equal to the crest's. Chest, mouth, lid, beams and ring start at alpha 0 because only
 * play shows them.
 */
const xhbz = {
  light: '#FFFBE4',
  box: [-340, -360, 340, 290],
  bones: {
    stage: {},
    halo: { parent: 'stage' },
    orbit: { parent: 'stage' },
    rim: { parent: 'stage' },
    lamps: { parent: 'rim' },
    galaxy: { parent: 'stage' },
    beams: { parent: 'stage', at: [0, -30] },
    ring: { parent: 'stage' },
    crest: { parent: 'stage', at: [0, 241] },
    sz: { parent: 'crest' },
    ...keeper('moon', 'stage', [-174, -262], [-20, -6], [-14, 17]),
    ...keeper('child', 'stage', HOME, [0, 0], [0, 17]),
    chest: { parent: 'stage', at: [0, 92], scale: 1.5 },
    lid: { parent: 'chest', at: [0, -92] },
    beam: { parent: 'chest', at: [0, -100] },
    ...Object.fromEntries(PLANETS.map((name) => [name, { parent: 'stage' }])),
    ...glints.bones,
    ...coins.bones,
    ...wished.bones,
    ...sparks.bones,
  },
  slots: {
    halo: { draw: (ctx) => glow(ctx, 0, 0, 390, '#7A5CFF', 0.8, 'source-over'), detail: 0.12 },
    orbit: { draw: orbit, detail: 0.5 },
    ...Object.fromEntries(PLANETS.map((name, i) => [name, { draw: (ctx) => planet(ctx, i) }])),
    rim: { draw: (ctx) => rim(ctx, R, violet), detail: 0.66 },
    lamps: { draw: lamps(R), frames: 3, detail: 0.36 },
    galaxy: { draw: galaxy(R + 2), detail: 0.4 },
    crest: { draw: crest },
    sz: { box: [-138, -20, 138, 20] },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 400, '#FFC84A', { count: 14 }), detail: 0.3, alpha: 0 },
    mouth: { bone: 'chest', draw: boxMouth(violet), alpha: 0 },
    beam: { draw: boxBeam, detail: 0.4, alpha: 0 },
    chest: { draw: boxBody(violet), alpha: 0 },
    lid: { draw: boxLid(violet), alpha: 0 },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
    moon: { draw: moon },
    moonEyes: face(7, 11, '#B8A4F4', '#2A1470'),
    ...childSlots,
    ...coins.slots,
    ...wished.slots,
    ...glints.slots,
    ...sparks.slots,
  },
  animations: {
    // The moon sleeps, the child waits.
    idle: {
      length: LOOP,
      times: 0,
      moves: [
        calm,
        orbiting(1),
        {
          lamps: { frame: (time) => Math.floor(time * 1.5) % 3 },
          moonEyes: { frame: 2, turn: 180, y: -4 },
          childEyes: { frame: [0, 0, 1.9, 2, 'hold', 2.04, 0, 'hold', 3.2, 2, 'hold', 3.32, 0, 'hold'] },
        },
      ],
    },
    // Everybody is wide awake, the lamps chase each other.
    start: {
      length: LOOP / 2,
      times: 0,
      moves: [
        {
          halo: { size: (time) => 1.06 + sine(0.1, 0.5)(time) },
          lamps: { frame: (time) => Math.floor(time * 12) % 3 },
          crest: { turn: sine(1.2, 0.5), y: sine(3, 0.25) },
          child: { turn: sine(12, 0.5, 0.1) },
          moon: { turn: sine(9, 0.5, 0.4) },
          childMouth: { frame: 1 },
          childEyes: { frame: [0, 2, 'hold', 1, 0, 'hold'] },
          galaxy: { turn: (time) => time * 45 },
        },
        orbiting(1, LOOP / 2),
        [0, 0.5, 1, 1.5].map((at, i) => later(at, hop(i % 2 ? 'moon' : 'child', 34, 0.5))),
        inTurn(glints.names, 0.4, (each) => later(0.2, twinkle(each, { size: 0.8, time: 0.4 }))),
      ],
    },
    // The child dives into the river of stars and comes back on a chest.
    play: {
      length: END,
      events: { open: OPEN },
      moves: [
        orbiting(4, END),
        {
          crest: { y: [0, 0, 0.16, -10, 0.42, 190, 'in'], alpha: [0.3, 1, 0.42, 0] },
          sz: { alpha: [0.3, 1, 0.42, 0] },
          halo: { size: [0, 1, DIVE, 0.9, RISE, 1.3, END, 1.2] },
          lamps: { frame: (time) => Math.floor(time * 16) % 3 },
          rim: {
            size: [0, 1, 0.5, 0.94, RISE - 0.06, 0.9, RISE + 0.1, 1.12, RISE + 0.3, 1.05],
            // Winds backwards faster and faster, then stays at the angle reached at RISE, about
            // -79 degrees. Both branches agree at that moment, so the rim stops without a leap.
            turn: (time) => (time < RISE ? -60 * time * time : -60 * RISE * RISE),
          },
          galaxy: {
            // The squared part stops growing at RISE. The speed climbs from 60 to 612 degrees a
            // second and then drops back to 60, while the angle itself runs on unbroken from 386.
            turn: (time) => 60 * time + 240 * Math.min(time, RISE) ** 2,
            size: [0, 1, RISE - 0.06, 0.9, RISE + 0.1, 1.14, RISE + 0.3, 1.06],
          },
          moon: {
            x: [0, 0, RISE, 0, RISE + 0.2, -16, RISE + 0.5, 0],
            // One key takes one value, so the jolt and the steady sway are added here. The jolt
            // gets a clock that reads zero at RISE.
            turn: (time) => blow(16, 0.5, 0.5)(time - RISE) + sine(4, 1)(time),
          },
          moonEyes: { frame: [0, 0, OPEN, 2, 'hold'] },
          childEyes: { frame: [0, 0, 0.2, 1, 'hold', RISE, 1, 'hold', OPEN, 2, 'hold'] },
          childMouth: { frame: [0, 0, RISE, 1, 'hold'] },
          // A run-up, a leap in an arc, a dive; then he rides up on the lid and stamps it open.
          child: {
            x: [0, 0, 0.24, 34, DIVE, -HOME[0], RISE, -HOME[0], END, -HOME[0]],
            y: [
              ...[0, 0, 0.24, 16, 0.5, -60, DIVE, -HOME[1], 'in', RISE, -HOME[1]],
              ...[1.42, 36, 'out', 1.72, 70, 1.86, -20, OPEN, 74, 'in', 2.34, -62, 'out', 2.7, -30, END, -36],
            ],
            turn: [0, 0, 0.24, 24, DIVE, -420, RISE, -360, 'hold', 1.8, -360, OPEN, -348, 2.3, -366, END, -360],
            size: [0, 1, 0.24, 0.9, 0.5, 1.15, DIVE, 0.1, 'in', RISE, 0.1, 1.42, 1.3, 'out', END, 1.3],
          },
          chest: {
            alpha: [RISE - 0.02, 0, RISE, 1],
            y: [RISE, -90, 1.42, -26, 'out', 1.6, 6, 1.72, 0],
            size: [RISE, 0.05, 1.42, 1.16, 'out', 1.6, 0.96, 1.72, 1],
            // The chest rattles about seven times a second, harder and harder: nothing at 1.7, up
            // to 4 degrees at OPEN, then still. The 0.35 is OPEN less 1.7 and must change with it.
            turn: (time) => (time > 1.7 && time < OPEN ? 4 * Math.sin(time * 44) * ((time - 1.7) / 0.35) : 0),
            high: [OPEN - 0.2, 1, OPEN - 0.02, 0.78, OPEN + 0.1, 1.18, OPEN + 0.26, 0.95, OPEN + 0.4, 1],
            wide: [OPEN - 0.2, 1, OPEN - 0.02, 1.14, OPEN + 0.1, 0.92, OPEN + 0.26, 1.03, OPEN + 0.4, 1],
          },
          lid: {
            alpha: [RISE - 0.02, 0, RISE, 1, OPEN + 0.34, 1, OPEN + 0.5, 0],
            x: [OPEN, 0, OPEN + 0.5, 190],
            y: [OPEN, 0, OPEN + 0.5, -330, 'out'],
            turn: [OPEN, 0, OPEN + 0.5, 420],
          },
          mouth: { alpha: [OPEN, 0, OPEN + 0.02, 1] },
        },
        later(RISE, ripple('ring', 1.5, 0.5)),
        later(OPEN, [
          { beam: { alpha: [0, 0, 0.06, 1], high: [0, 0.1, 0.22, 1.15, 0.4, 1] } },
          { beams: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 1, 'out'], turn: (time) => time * 20 } },
          ripple('ring', 2.1, 0.6),
          { stage: { y: blow(12, 0.13, 0.12) } },
          burst(coins.names, {
            towards: -90,
            spread: 120,
            speed: 2300,
            weight: 2300,
            calm: 0.28,
            life: 1.3,
            flips: 1.5,
          }),
          burst(wished.names, {
            towards: -90,
            spread: 160,
            speed: 1900,
            weight: 1500,
            calm: 0.28,
            life: 1.4,
            size: 1.2,
            seed: 4,
          }),
          burst(sparks.names, { from: [0, -20], spread: 300, speed: 1700, weight: 300, calm: 0.2, life: 1, size: 0.7 }),
        ]),
      ],
    },
  },
};

// ── The treasure of a tier ───────────────────────────────────────────────────

const [SPAN, STAY, CALL] = [1.8, 2.4, 0.5];
/**
 * Turns by one gap between the fourteen beams, about 25.7 degrees, in one STAY, so the loop ends
 * on a picture like its first. The 14 must equal the count given to the beams in xhxtc.
 */
const turning = (time) => (time / STAY) * (360 / 14);
/**
 * Tiers count from 0 and show one star more than their number, so these five serve tiers up to 4.
 */
const RANKS = ['rank1', 'rank2', 'rank3', 'rank4', 'rank5'];
const shine = glintsOn('banner', GLINTS.slice(0, 3));
/**
 * A win throws 5 coins plus 2 per tier: 5 at tier 0 and all 13 at tier 4. Beyond that the slice
 * would yield no more.
 */
const hoard = crowd('coin', 13, { parent: 'stage', draw: coin });
const stardust = crowd('spark', 5, { parent: 'stage', draw: star('#FFE38A') });

/**
 * Sets all that depends on the tier. Both won and kept include it, so each can be played without
 * relying on what the other left behind. The stars are centred on half the tier: at tier 2 they
 * stand at x -50, 0 and 50, the outer ones about 9 lower, in a shallow arch.
 */
const dressed = (tier) => [
  ...['medal', 'halo', 'letter1', 'letter2'].map((part) => ({ [part]: { frame: tier } })),
  // Stars over the coin tell its rank.
  RANKS.map((name, i) => ({
    [name]: {
      alpha: i <= tier ? 1 : 0,
      x: (i - tier / 2) * 50,
      y: ((i - tier / 2) * 9) ** 2 * 0.11,
    },
  })),
];

/** Three coins fall into one: the dearer, the heavier it lands, and the more it throws. */
const won = (tier) => ({
  length: SPAN,
  events: { hit: CALL },
  moves: [
    dressed(tier),
    {
      coinLeft: {
        alpha: [0, 0, 0.04, 1, CALL - 0.01, 1, CALL, 0],
        x: [0, -560, 0.3, -190, 'out', CALL, 0, 'in'],
        turn: [0, -360, CALL, 0],
      },
      coinRight: {
        alpha: [0, 0, 0.04, 1, CALL - 0.01, 1, CALL, 0],
        x: [0, 560, 0.3, 190, 'out', CALL, 0, 'in'],
        turn: [0, 360, CALL, 0],
      },
      medal: {
        alpha: [0, 0, 0.04, 1],
        y: [0, -420, 0.3, -36, 'out', CALL, 0, 'in'],
        size: [0, 0.6, 0.3, 0.62, CALL, 0.7, CALL + 0.1, 1.34, 'out', CALL + 0.28, 0.94, CALL + 0.44, 1],
        turn: [CALL, 0, CALL + 0.1, -8, CALL + 0.3, 4, CALL + 0.5, 0],
      },
    },
    ['coinLeft', 'coinRight'].map((part) => ({ [part]: { frame: tier } })),
    later(CALL, [
      {
        beams: {
          alpha: [-0.01, 0, 0, 0, 0.2, 1],
          size: [0, 0.2, 0.4, 1, 'out'],
          // Reckoned backwards so that the angle is 0 just when SPAN ends, where kept takes up the
          // same turning from 0. Within this delay the clock then reads 1.3, and 1.3 - 1.8 + 0.5
          // is 0. At the call itself the beams stand at about -14 degrees.
          turn: (time) => turning(time - SPAN + CALL),
        },
      },
      { halo: { alpha: [-0.01, 0, 0.1, 1], size: [0, 0.2, 0.3, 1.15, 0.5, 1] } },
      ripple('ring', 1.4 + tier * 0.25, 0.6),
      flashing(['medal'], 1, 0.3),
      { stage: { y: blow(7 + 3 * tier, 0.13, 0.11) } },
      burst(hoard.names.slice(0, 5 + tier * 2), {
        from: [0, -80],
        speed: 1900 + tier * 220,
        weight: 1900,
        calm: 0.25,
        life: 1.3,
        flips: 1.5,
        seed: tier,
      }),
      burst(stardust.names, { from: [0, -80], speed: 1500, weight: 200, calm: 0.2, life: 0.9, size: 0.8 }),
    ]),
    later(CALL + 0.06, arrive),
    inTurn(RANKS, 0.09, (name) => later(CALL + 0.34, { [name]: { size: [0, 0, 0.14, 1.5, 0.26, 0.9, 0.34, 1] } })),
    later(CALL + 0.5, popIn('plate')),
    later(CALL + 0.5, popIn('01')),
  ],
});
/**
 * The loop that follows won. The two side coins are hidden since they have become one with the
 * medal. Its sines take STAY or half of it, so they close at the seam; other periods would make
 * the banner or the medal jump.
 */
const kept = (tier) => ({
  length: STAY,
  times: 0,
  moves: [
    dressed(tier),
    {
      coinLeft: { alpha: 0 },
      coinRight: { alpha: 0 },
      beams: { turn: turning },
      halo: { size: (time) => 1 + sine(0.06, STAY / 2)(time) },
      banner: { y: sine(4, STAY) },
      medal: { y: sine(7, STAY / 2), turn: sine(3, STAY), wide: (time) => 1 - 0.05 * sine(1, STAY / 2)(time) },
    },
    TAILS.map((each) => ({ [each]: { turn: sine(4, STAY / 2) } })),
    later(0.3, squash('ranks', 0.16, 0.3, 0.16)),
    inTurn(LETTERS, 0.12, (each) => later(0.9, flashing([each], 0.4, 0.3))),
    inTurn(shine.names, 0.45, (each) => later(0.4, twinkle(each, { size: 0.9 }))),
  ],
});
/**
 * A slot's drawing is handed the frame number, which here is the tier. This wraps a drawing that
 * wants a tone, and takes that tone from the first entry of the tier.
 */
const tinted = (draw) => (ctx, tier) => draw(ctx, TIERS[tier][0]);
/**
 * Has to be spread into each slot whose frame is set to the tier, so that there is a picture for
 * each.
 */
const perTier = { frames: TIERS.length };
/**
 * One drawing for the medal and both side coins. The bones shrink the side coins to 0.66, close to
 * the medal's 0.7 at the moment they merge, so the change hardly shows.
 */
const medal = tinted((ctx, tone) => starCoin(tone, 104)(ctx));

/**
 * Tier 0 gets span_01 and idle_01, and so on upwards. The coin slots are split around the medal
 * and the ribbon: the first six come last in the list, the rest before the medal. The key '01'
 * keeps its place because of its leading zero; a plain '1' would be moved to the front of the
 * object.
 */
const xhxtc = {
  light: '#FFFBE4',
  box: [-420, -300, 420, 260],
  bones: {
    stage: {},
    halo: { parent: 'stage', at: [0, -80] },
    beams: { parent: 'stage', at: [0, -80] },
    ring: { parent: 'stage', at: [0, -80] },
    medal: { parent: 'stage', at: [0, -112] },
    coinLeft: { parent: 'stage', at: [0, -112], scale: 0.66 },
    coinRight: { parent: 'stage', at: [0, -112], scale: 0.66 },
    ranks: { parent: 'stage', at: [0, -244] },
    ...Object.fromEntries(RANKS.map((name) => [name, { parent: 'ranks' }])),
    ...ribbonBones({ at: [0, 56], scale: 0.84 }),
    plate: { parent: 'stage', at: [0, 176] },
    '01': { parent: 'stage', at: [0, 176] },
    ...shine.bones,
    ...hoard.bones,
    ...stardust.bones,
  },
  slots: {
    halo: {
      draw: tinted((ctx, tone) => glow(ctx, 0, 0, 330, tone.body, 0.85, 'source-over')),
      ...perTier,
      detail: 0.1,
    },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 430, '#FFEFC0', { count: 14 }), detail: 0.22 },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
    ...Object.fromEntries(Object.entries(hoard.slots).slice(6)),
    coinLeft: { draw: medal, ...perTier, detail: 0.75 },
    coinRight: { draw: medal, ...perTier, detail: 0.75 },
    medal: { draw: medal, ...perTier, detail: 0.75 },
    ...Object.fromEntries(RANKS.map((name) => [name, { draw: rank }])),
    ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('bonus') }])),
    band: { bone: 'banner', draw: band('bonus') },
    letter1: { draw: (ctx, tier) => heavy(TIERS[tier][1][0], 'gold', 116)(ctx), ...perTier, detail: 0.8 },
    letter2: { draw: (ctx, tier) => heavy(TIERS[tier][1][1], 'gold', 116)(ctx), ...perTier, detail: 0.8 },
    letter3: { draw: heavy('宝', 'gold', 116), detail: 0.8 },
    letter4: { draw: heavy('藏', 'gold', 116), detail: 0.8 },
    plate: { draw: tray(250, 40) },
    '01': { box: [-230, -30, 230, 30] },
    ...shine.slots,
    ...stardust.slots,
    ...Object.fromEntries(Object.entries(hoard.slots).slice(0, 6)),
  },
  animations: {
    ...Object.fromEntries(TIERS.map((_, tier) => [`span_0${tier + 1}`, won(tier)])),
    ...Object.fromEntries(TIERS.map((_, tier) => [`idle_0${tier + 1}`, kept(tier)])),
  },
};
/**
 * Has to stay a function declaration: xhxtc above uses it while the module loads, and a constant
 * would not be ready by then.
 */
function rank(ctx) {
  // With an outer radius of 23 each star is about 46 across, which just fits the 50 between
  // neighbours in dressed.
  solid(ctx, starShape(0, 0, 23, 12, 5, 3), tones.gold, { r: 21, rim: 3 });
}

export const armatures = { xhbz, xhxtc };
