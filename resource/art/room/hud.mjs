// Buttons, panels and hints around the pond of a room.
import { lettering } from '../base/lettering.mjs';
import { glint, glow } from '../base/light.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  hollow,
  pebble,
  pen,
  placed,
  slab,
  solid,
  sparkle,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawCreature, drawFigure, roomOf } from '../creatures/creatures.mjs';
import { iceDragon } from '../creatures/dragon.mjs';
import { sheets as common } from '../fish/common.mjs';
import { sheets as dear } from '../fish/dear.mjs';
import { icon } from '../icons/icons.mjs';
import { meteors, skill, slash } from '../items/skills.mjs';
import { WEAPONS } from '../items/treasures.mjs';
import { BUTTONS, keycap } from '../kit/buttons.mjs';
import { dial } from '../kit/dials.mjs';
import { bustOf } from '../kit/portraits.mjs';

/**
 * The rim is a fifth of the size, so the outline keeps its proportion at any size: 28 gets a rim
 * of 5.6 and 56 gets 11.2. Ink falls back to the title ink.
 */
const words = (ctx, text, x, y, size, ink = inks.title) => lettering(ctx, text, x, y, { size, ink, rim: size * 0.2 });

/**
 * Returns a drawer that paints around the origin, so it must be handed to something that first
 * moves the origin to the middle of the picture, as skill and centred are used here. Called
 * directly from a top-left origin, three quarters of the icon would fall outside.
 */
const named = (name) => (ctx) => icon(ctx, name, 0, 0, 62);
/**
 * The id is looked up when the returned drawer runs, not when the picture table is built, so an id
 * that WEAPONS lacks throws at that later moment.
 */
const weapon = (id) => (ctx) => WEAPONS[id](ctx);

/**
 * The order of these keys decides the numbers in the picture names further down. Keys that are
 * whole numbers come out in ascending order, however WEAPONS lists them, so adding a smaller id
 * shifts the number of each weapon after it.
 */
const IDS = Object.keys(WEAPONS);
const strip = (tone) => ({
  size: [120, 30],
  borders: [14, 0, 14, 0],
  // The radius is half of the height 22, so both ends are half circles. The left one ends at 3 +
  // 11 = 14, which is the border, and the straight part between the borders can stretch without
  // bending the ends.
  draw: (ctx) => solid(ctx, slab(3, 3, 114, 22, 11), tone, { x: 60, y: 14, r: 50, rim: 1.8 }),
});

/** An entry in the list of gun rates. */
const rate = (tone, face) => ({
  size: [150, 46],
  borders: 16,
  draw(ctx) {
    // The inner plate lies 5 inside this one on each side (9 against 4, 8 against 3), and that
    // leaves an even band of the tone as a frame. The inner radius is smaller, 9 against 13, so
    // the band keeps its look around the corners.
    solid(ctx, slab(4, 3, 142, 38, 13), tone, { x: 75, y: 22, r: 60, rim: 2 });
    // The entries of face are spread as the colours of the gradient, from top to bottom. It runs
    // from 6 to 38 while the plate covers 8 to 36, so the outermost colours are not quite reached.
    fillShape(ctx, slab(9, 8, 132, 28, 9), vertical(ctx, 6, 38, ...face));
  },
});

/** A leaf that folds out of the left edge and holds progress. */
const leaf = (tone, face) => ({
  size: [240, 84],
  draw(ctx) {
    // The outline starts at x = -20, left of the picture, so the left rim and its lighting fall
    // outside and the leaf seems to grow out of the screen's edge. Starting it at 0 would show a
    // closed edge there.
    solid(ctx, pen('M-20 6L206 6Q234 6 234 32L234 48Q234 76 206 76L-20 76Z'), tone, {
      x: 110,
      y: 40,
      r: 110,
      rim: 2.2,
    });
    // The same shape drawn 6 further in at the top and right and 7 at the bottom, again open-ended
    // past the left edge. It is kept in a constant because the fill and the shading after it must
    // follow one outline.
    const inside = pen('M-20 12L204 12Q228 12 228 34L228 46Q228 69 204 69L-20 69Z');
    fillShape(ctx, inside, vertical(ctx, 8, 74, ...face));
    hollow(ctx, inside, 'rgba(2,14,50,.7)', 7, 0, 3);
  },
});

/**
 * The last argument may be left out: lit is then undefined, which counts as false, and the tab
 * gets white lettering and no glow.
 */
const tab = (text, picture, kind, lit) => ({
  size: [102, 96],
  draw(ctx) {
    // Comes first so that the dial covers its middle and only a halo remains around the button.
    // With radius 48 around x = 51 it spans 3 to 99, just inside the width of 102.
    if (lit) glow(ctx, 51, 40, 48, '#FFE27A', 0.85);
    // Moves the origin to the middle of the dial, so dial and icon can both be drawn around zero.
    // The lettering below is outside this and counts from the top left again.
    placed(ctx, 51, 39, 0, 1, () => {
      dial(ctx, 36, kind);
      icon(ctx, picture, 0, -1, 54);
    });
    lettering(ctx, text, 51, 83, { size: 20, font: fonts.number, rim: 5.2, ink: lit ? inks.amount : inks.white });
  },
});

/**
 * The kind must be a key of BUTTONS, since both the face and the ink are read from that entry; an
 * unknown one throws when its ink is read.
 */
const key = (text, kind) => ({
  size: [176, 68],
  draw(ctx) {
    // The cap has to be drawn before its text, not only to lie beneath it: the value it returns is
    // the height at which the lettering is placed.
    const level = keycap(ctx, 4, 2, 168, 60, 25, BUTTONS[kind], false);
    lettering(ctx, text, 88, level, { size: 28, ink: BUTTONS[kind].ink });
  },
});

/**
 * The board grows with the text, 24 for each character plus fixed room for the icon and the
 * margins. Seven characters give a picture of 7 * 24 + 84 = 252 and a board that ends at w = 244.
 * The two sums must change together, or the board runs out of its picture.
 */
const hint = (text, picture) => ({
  size: [text.length * 24 + 84, 66],
  draw(ctx) {
    const w = text.length * 24 + 76;
    // A rounded board from y = 5 to 47 with a pointer in the middle of its lower edge: the line
    // leaves the edge at w / 2 + 11, drops to the tip at y = 60 and returns at w / 2 - 11.
    solid(
      ctx,
      pen(
        `M16 5L${w - 12} 5Q${w} 5 ${w} 17L${w} 35Q${w} 47 ${w - 12} 47L${w / 2 + 11} 47L${w / 2} 60L${w / 2 - 11} 47L16 47Q4 47 4 35L4 17Q4 5 16 5Z`,
      ),
      tones.gold,
      { x: w / 2, y: 26, r: w / 2, rim: 2 },
    );
    fillShape(ctx, slab(9, 10, w - 14, 32, 8), vertical(ctx, 8, 44, '#2A74D4', '#123F92'));
    icon(ctx, picture, 30, 26, 34);
    // The text is placed by its middle. Half of 24 per character is 12, so seven characters are
    // centred at 50 + 84 = 134 and take about 50 to 218, clear of the icon centred at 30.
    lettering(ctx, text, 50 + text.length * 12, 26.5, { size: 23, ink: inks.title, rim: 5 });
  },
});

// ---------------------------------------------------------------- great fish that are announced

const clips = { ...common, ...dear };
/**
 * Each number becomes part of a picture name. The first entry of the pair is the key of the
 * creature in clips, the second the name that is lettered. Here 'ice' is an exception that
 * portraitOf treats by itself, so it needs no entry in clips.
 */
const figures = {
  1: ['meirenyu', '人鱼公主'],
  603: ['jinlong', '金龙'],
  3: ['huangjinzhangyuwang', '金章鱼仔'],
  4: ['longzhu', '龙魂珠'],
  7: ['ice', '冰龙王'],
  10: ['yinlong', '银龙'],
  11: ['zhangyuwang', '章鱼仔'],
  1257: ['sunwukong', '齐天小圣'],
};
const portraitOf = (key) => ({
  size: [360, 280],
  draw(ctx) {
    // A sheet and the clip inside it are expected to share one name, hence the double lookup by
    // key. The ice dragon is given as bare parts, so it is put into the same shape with a glow of
    // its own and the rest of the method need not tell them apart.
    const { parts, glow: light } = key === 'ice' ? { parts: iceDragon, glow: '#BFF4FF' } : clips[key].clips[key];
    const room = roomOf(parts);
    // The smaller of the two ratios wins, so the whole figure fits without being stretched. The
    // limits 336 and 256 leave 12 free on each side of 360 by 280. A room of 672 by 256 gives
    // min(0.5, 1) = 0.5.
    const scale = Math.min(336 / (room[2] - room[0]), 256 / (room[3] - room[1]));
    ctx.translate(180, 140);
    drawFigure(ctx, parts, room, { scale, phase: 0.1, glow: light });
  },
});

/** The band across the screen that warns of a great fish; `edge` is the one that runs behind it. */
const warning = (colors, edge, spiky) => ({
  size: [1280, 250],
  draw(ctx) {
    const [light, body, deep] = colors;
    // Chooses the outline once, as a function that draws a path, because it is used both to fill
    // the band and to confine the stripes. Either form is symmetric about y = 125, the middle of
    // the picture, and runs past the left and right edges.
    const band = spiky
      ? (c) => {
          c.moveTo(-10, 50);
          // Goes along the top from left to right, with notches at y = 52 and tips at y = 30, one
          // tooth for each 80.
          for (let x = 0; x <= 1290; x += 80) {
            c.lineTo(x, 52);
            c.lineTo(x + 40, 30);
          }
          // Comes back along the bottom from right to left, so the path closes without crossing
          // itself. Notches at 198 and tips at 220 mirror the upper row.
          for (let x = 1280; x >= -10; x -= 80) {
            c.lineTo(x, 198);
            c.lineTo(x - 40, 220);
          }
          c.closePath();
        }
      : (c) => c.rect(-10, 46, 1300, 158);
    // The band is strongest in the middle and vanishes at both ends. The end stops keep the deep
    // colour and only drop its alpha to 00, so the fade passes through no foreign tint.
    const fade = ctx.createLinearGradient(0, 0, 1280, 0);
    for (const [place, color] of [
      [0, `${deep}00`],
      [0.18, `${deep}F0`],
      [0.5, `${body}F8`],
      [0.82, `${deep}F0`],
      [1, `${deep}00`],
    ])
      fade.addColorStop(place, color);
    fillShape(ctx, band, fade);
    // The band that runs behind gets stripes only: this branch returns before the bright lines and
    // glints are drawn.
    if (edge) {
      within(ctx, band, () => {
        ctx.globalAlpha = 0.3;
        // Slanted stripes 34 wide at a step of 68, so stripe and gap are equal. Each leans 90 to
        // the right on its way from y = 210 up to y = 40.
        for (let x = -60; x < 1340; x += 68)
          fillShape(ctx, pen(`M${x} 210L${x + 34} 210L${x + 124} 40L${x + 90} 40Z`), light);
      });
      ctx.globalAlpha = 1;
      return;
    }
    // Two bright lines, 5 high, along the upper and lower edge of the plain band. Their alpha
    // rises from 00 to FF in the middle and falls again, in step with the fade of the band.
    for (const y of [46, 200]) {
      const line = ctx.createLinearGradient(0, 0, 1280, 0);
      for (const [place, alpha] of [
        [0, '00'],
        [0.5, 'FF'],
        [1, '00'],
      ])
        line.addColorStop(place, `${light}${alpha}`);
      fillShape(ctx, slab(0, y, 1280, 5, 0), line);
    }
    // Position and size come from arithmetic on i, so the scatter looks loose but is the same at
    // each drawing. The heights begin 70, 123, 176, 119 and stay below 180; the sizes go round 8,
    // 12, 16 and 20.
    for (let i = 0; i < 14; i++) glint(ctx, 120 + i * 80, 70 + ((i * 53) % 110), 8 + (i % 4) * 4, 0.7);
  },
});
/**
 * The order is light, body, deep, as warning takes them apart. Each must be written with six hex
 * digits, because warning appends two more for the alpha.
 */
const RED = ['#FFD45C', '#C81F35', '#5A0A24'];
const BLUE = ['#9FE8FF', '#1F5CD0', '#0A1C66'];
/**
 * Both warnings carry the same words; only the rim changes, to match the red or the blue band.
 */
const cry = (rim) => ({
  size: [420, 110],
  draw: (ctx) =>
    lettering(ctx, '首领来袭', 210, 52, { size: 88, rim: 17, ink: { fill: ['#FFFFFF', '#FFF3B0', '#FFB52E'], rim } }),
});

/**
 * The origin is the top left corner, so a drawer that wants to work around the middle has to move
 * there itself. Inside this function rate is the number passed in and hides the rate function
 * declared above.
 */
const clip = (size, frames, rate, draw) => ({ size, frames, rate, origin: [0, 0], labels: { play: 1 }, draw });

/** Glints that run over a button of the hall. */
const shimmer = (w, h) =>
  clip([w, h], 16, 10, (ctx, phase) => {
    // Place as a share of width and height, then the delay as a share of the cycle, then the
    // largest size. Shares let one list serve buttons of different measures.
    for (const [u, v, late, r] of [
      [0.25, 0.3, 0, 12],
      [0.72, 0.24, 0.33, 10],
      [0.55, 0.72, 0.66, 13],
    ]) {
      // Each glint has its own clock, shifted by late and wrapped to stay below 1.
      const t = (phase + late) % 1;
      // A glint shows during the first half of its clock: the size rises from 0.5 to r + 0.5 at t
      // = 0.25 and falls back. In the other half the sine is negative and would give a negative
      // size, hence the test.
      if (t < 0.5) sparkle(ctx, w * u, h * v, 0.5 + r * Math.sin(t * 2 * Math.PI), '#FFF6C8');
    }
  });

export const sheets = {
  mainBtn_list: { clips: { mainEF_vip: shimmer(90, 80), mainEF_shop: shimmer(70, 60), mainEF_froge: shimmer(60, 80) } },
  guide_click: {
    clips: {
      guild_click: clip([200, 200], 12, 14, (ctx, t) => {
        ctx.translate(100, 100);
        // Two rings half a cycle apart, so one is spreading while the other fades. At t = 0.25
        // their parts are 0.25 and 0.75, their radii 32.5 and 65.5.
        for (const late of [0, 0.5]) {
          const part = (t + late) % 1;
          // The ring is fully clear at part = 1, just where it jumps back to the small radius, so
          // the jump is not seen.
          ctx.globalAlpha = 1 - part;
          contour(ctx, disc(0, 0, 16 + part * 66), '#FFD24A', 8 * (1 - part) + 1);
          // White goes over the gold on the same circle but thinner, 3.6 against 9 at the start,
          // and so the gold remains as an edge on both sides.
          contour(ctx, disc(0, 0, 16 + part * 66), '#FFFFFF', 3 * (1 - part) + 0.6);
        }
      }),
    },
  },
};

/**
 * Several names differ only by an underscore, such as btn_firerain_1 and btn_firerain1, and are
 * separate pictures. The numbering of the weapons also differs: the first one in IDS is
 * btn_firerain1 but btn_kill2. Where a spread list and a written key have the same name, the later
 * one wins.
 */
export const pictures = {
  btn_firerain: skill(meteors, 'violet'),
  btn_firerain_1: skill(meteors, 'violet', true),
  ...Object.fromEntries(IDS.map((id, i) => [`btn_firerain${i + 1}`, skill(weapon(id), 'violet')])),
  btn_kill: skill(slash),
  btn_kill_1: skill(slash, 'violet'),
  btn_kill_2: skill(slash, 'violet', true),
  ...Object.fromEntries(IDS.map((id, i) => [`btn_kill${i + 2}`, skill(weapon(id), 'blue', true)])),
  ...Object.fromEntries(
    [91005, 91006, 91007, 91008].map((id, i) => [`btn_Skill${i + 1}`, skill(weapon(id), 'violet', true)]),
  ),
  btn_killms: skill((c) => placed(c, 0, 0, 0, 0.9, () => bustOf(c, 'secretary'))),
  superCloneBtn: skill(named('分身'), 'violet', true),
  roomSkillRage_default: skill(named('狂暴')),
  roomSkillRage_suerper: skill(named('狂暴'), 'violet', true),
  roomSkillRage_0: skill(named('狂暴')),
  roomSkillRage_1: skill(named('狂暴'), 'violet'),
  roomSkillRage_2: skill(named('狂暴'), 'violet', true),
  roomSkillRage_boBg_1: strip(tones.sky),
  roomSkillRage_boBg_2: strip(tones.violet),
  roomSkillRage_boBg_3: strip(tones.orange),
  roomui_gunbg1: rate(tones.sky, ['#1C5CB8', '#0E3A86']),
  roomui_gunbg2: rate(tones.gold, ['#FFB92E', '#E07A0A']),
  roomui_gunbg3: rate(tones.violet, ['#7A4CE8', '#3F22A8']),
  gunRateBg_png: rate(tones.sky, ['#06193F', '#123F88']),
  gunRateBg2_png: rate(tones.gold, ['#5A0A24', '#B3142F']),
  roomui_leftbg: leaf(tones.sky, ['#1F68CC', '#0B2F78']),
  roomui_leftbg1: leaf(tones.gold, ['#E0463A', '#8A0E3A']),
  roomui_di4: {
    size: [150, 150],
    draw: (ctx) =>
      placed(ctx, 75, 74, 0, 1, () => {
        // A regular hexagon of radius 70 standing on a corner: 70 * cos 30° is about 61 and 70 *
        // sin 30° is 35.
        solid(
          ctx,
          pebble(
            [
              [0, -70],
              [61, -35],
              [61, 35],
              [0, 70],
              [-61, 35],
              [-61, -35],
            ],
            14,
          ),
          tones.gold,
          { r: 66, rim: 3 },
        );
        // The same hexagon at radius 59, which leaves a golden border about 10 wide along the
        // sides.
        fillShape(
          ctx,
          pebble(
            [
              [0, -59],
              [51, -30],
              [51, 30],
              [0, 59],
              [-51, 30],
              [-51, -30],
            ],
            10,
          ),
          vertical(ctx, -60, 60, '#3C7BF2', '#1A2E9C'),
        );
      }),
  },
  unlockGunBtn: tab('升级', '炮台', 'blue'),
  unlockGunBtn1: tab('可升级', '炮台', 'violet', true),
  lotteryBtn: tab('抽奖', '转盘', 'blue'),
  lotteryBtn1: tab('可抽奖', '转盘', 'violet', true),
  gunLvup_gun: centred(90, named('炮台')),
  q222p: centred(110, (ctx) => icon(ctx, '活动', 0, 0, 100)),
  ...Object.fromEntries(
    ['普通大奖', '青铜大奖', '白银大奖', '黄金大奖', '钻石大奖', '捕鱼进度'].map((text, i) => [
      `roomui_djcj${i + 1}`,
      { size: [150, 36], draw: (ctx) => words(ctx, text, 75, 17, 28) },
    ]),
  ),
  roomui_kill1font: hint('点这里锁定大鱼', '锁定'),
  roomui_kill2font: hint('狂暴时更容易捕获', '狂暴'),
  onhookui_pro: {
    size: [80, 19],
    borders: [11, 0, 11, 0],
    draw: (ctx) => {
      // The lighter slab is covered by a dark one set in by 1.5, so what stays visible of it is a
      // thin edge. The borders of 11 hold the round ends, whose radius is 9.5.
      fillShape(ctx, slab(0, 0, 80, 19, 9.5), '#4FA9EE');
      fillShape(ctx, slab(1.5, 1.5, 77, 16, 8), '#0A2C66');
    },
  },
  onhookui_pro1: {
    size: [80, 11],
    borders: [6, 0, 6, 0],
    draw: (ctx) => {
      fillShape(ctx, slab(0, 0, 80, 11, 5.5), vertical(ctx, 0, 11, '#B4F4FF', '#36BDF8', '#1673DE'));
    },
  },
  main_btn_bg_circle: centred(86, (ctx) => dial(ctx, 40, 'blue')),
  nhall_morebg1: {
    size: [60, 90],
    borders: [20, 30, 20, 30],
    draw(ctx) {
      // The left corners end at 4 + 16 = 20, exactly the side border, so stretching leaves them
      // round.
      solid(ctx, slab(4, 3, 52, 80, 16), tones.gold, { x: 30, y: 44, r: 44, rim: 2 });
      fillShape(ctx, slab(9, 8, 42, 70, 11.5), vertical(ctx, 6, 80, '#1F68CC', '#0B2F78'));
    },
  },
  room_drawBarBg: {
    size: [409, 114],
    borders: [172, 52, 172, 52],
    draw(ctx) {
      // The borders leave only 409 - 344 = 65 across and 114 - 104 = 10 down to stretch; corners
      // and golden rim lie outside that part.
      solid(ctx, slab(5, 4, 398, 102, 26), tones.gold, { x: 204, y: 54, r: 180, rim: 2.4 });
      const inside = slab(11, 10, 386, 90, 21);
      fillShape(ctx, inside, vertical(ctx, 8, 102, 'rgba(30,104,204,.98)', 'rgba(11,47,120,.98)'));
      hollow(ctx, inside, 'rgba(3,18,66,.7)', 8, 0, 3);
    },
  },
  room_drawArrow: centred(44, (ctx) => solid(ctx, pen('M-9 -15L13 0L-9 15Z'), tones.gold, { r: 15, rim: 2.4 })),
  hj_btn: key('召唤', 'gold'),
  hj_btn1: key('召唤', 'blue'),
  hj_bg1: rate(tones.sky, ['#2A74D4', '#123F92']),
  hj_bg2: rate(tones.gold, ['#E07A3A', '#8A2A1A']),
  hj_di1: strip(tones.navy),
  hj_di2: strip(tones.orange),
  h_jjy: centred(110, named('号角')),
  h_jjy_f: { size: [150, 46], draw: (ctx) => words(ctx, '随机召唤', 75, 22, 34) },
  ...Object.fromEntries(
    ['初级战场', '中级战场', '深海龙宫', '魔龙禁区', '章鱼海湾'].map((text, i) => [
      `hj_t${i + 1}`,
      { size: [300, 44], draw: (ctx) => words(ctx, `${text}开启召唤`, 150, 21, 32) },
    ]),
  ),
  room_bossf3: centred(48, (ctx) => icon(ctx, '金币', 0, 0, 45)),
  room_bossf4: centred(48, (ctx) => icon(ctx, '能量', 0, 0, 45)),
  common_bullet: centred(56, (ctx) => icon(ctx, '黄金弹头', 0, 0, 54)),
  BaoMing: key('报名参赛', 'gold'),
  room_lookRank: key('查看排名', 'blue'),
  room_reBaoming: key('再次报名', 'green'),
  guide_bg: {
    size: [120, 110],
    borders: 34,
    draw(ctx) {
      // The corners end at 6 + 24 = 30, inside the border of 34. The fill given here sets a nearly
      // white face, while the tone still applies to the rest.
      solid(ctx, slab(6, 5, 108, 94, 24), tones.sky, {
        x: 60,
        y: 50,
        r: 60,
        rim: 3,
        fill: vertical(ctx, 4, 100, '#FFFFFF', '#F1F9FF', '#D5EBFB'),
      });
      contour(ctx, slab(12, 11, 96, 82, 18), '#9AD6FF', 2);
    },
  },
  guide_role: {
    size: [330, 300],
    draw: (ctx) =>
      placed(ctx, 165, 150, 0, [-1, 1], () => drawCreature(ctx, 'mermaid', { x: 0, y: 0, size: 290, phase: 0.1 })),
  },
  guideline: {
    size: [156, 76],
    borders: [0, 12, 0, 12],
    draw(ctx) {
      // Widest first, since each narrower bar must lie on top of the last. All share the middle x
      // = 78 and fill the whole height, so the line has no ends that stretching could distort.
      for (const [w, color] of [
        [8, tones.gold.rim],
        [5, tones.gold.body],
        [2, tones.gold.light],
      ])
        fillShape(ctx, slab(78 - w / 2, 0, w, 76, 0), color);
    },
  },
  startGaneMask: {
    size: [257, 92],
    draw: (ctx) => {
      // One outline stroked three times, from wide and faint to thin and full, which reads as a
      // soft glow. The widest stroke reaches 6 beyond the outline and still fits the margin of 8.
      for (const [w, alpha] of [
        [12, 0.3],
        [7, 0.6],
        [3, 1],
      ]) {
        ctx.globalAlpha = alpha;
        contour(ctx, slab(9, 8, 239, 76, 36), '#FFE27A', w);
      }
    },
  },
  ...Object.fromEntries(
    Object.entries(figures).flatMap(([id, [key, text]]) => [
      [`zq_bigFish_${id}`, portraitOf(key)],
      [
        `zq_bigFish_${id}_fnt`,
        { size: [text.length * 58 + 20, 76], draw: (ctx) => words(ctx, text, text.length * 29 + 10, 36, 56) },
      ],
    ]),
  ),
  zq_bc_redbg: warning(RED, false),
  zq_bc_redbg1: warning(RED, true),
  zq_bc_bluebg: warning(BLUE, false),
  zq_bc_bluebg1: warning(BLUE, true),
  zq_bc1_redbg: warning(RED, false, true),
  zq_bc1_redbg1: warning(RED, true, true),
  zq_bc1_bluebg: warning(BLUE, false, true),
  zq_bc1_bluebg1: warning(BLUE, true, true),
  zq_bc_redfont: cry('#7A0B22'),
  zq_bc_bluefont: cry('#0A1C8A'),
  boss_coming_bg: warning(RED, false),
  act_sbg1: {
    size: [420, 150],
    draw: (ctx) => solid(ctx, slab(6, 6, 408, 132, 40), tones.sky, { x: 210, y: 70, r: 170, rim: 3 }),
  },
  act_sbg2: {
    size: [420, 150],
    draw: (ctx) => solid(ctx, slab(6, 6, 408, 132, 40), tones.gold, { x: 210, y: 70, r: 170, rim: 3 }),
  },
  sbosstips_bg: warning(RED, false),
  sbosstips1_bg: warning(BLUE, false),
};
