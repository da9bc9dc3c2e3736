// The way into the game: its name over a lit reef, and what shows while things load.
import { lettering } from '../base/lettering.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';
import { icon } from '../icons/icons.mjs';
import { BUTTONS, keycap } from '../kit/buttons.mjs';
import { dial } from '../kit/dials.mjs';
import { logo } from '../kit/logo.mjs';
import { groove } from '../kit/parts.mjs';
import { deepen, sunburst, swimmers } from '../kit/water.mjs';
import { drawScene } from '../ponds/scenes.mjs';

/** A pond as a ground for a whole screen, cut to the middle of a lower picture. */
function ground(ctx, id, w, h, light, [x, y] = [w / 2, h * 0.3]) {
  ctx.save();
  // The larger ratio makes the 1280 by 720 scene cover the whole picture. For 1083 by 463 it is
  // 0.846, so the scene is 609 high and starts at -146: the bottom edges meet and the surplus is
  // cut off at the top.
  const scale = Math.max(w / 1280, h / 720);
  ctx.translate((w - 1280 * scale) / 2, h - 720 * scale);
  ctx.scale(scale, scale);
  drawScene(ctx, id);
  ctx.restore();
  // Drawn after the restore, so the light is placed in units of the picture and not of the scaled
  // scene.
  sunburst(ctx, x, y, w * 0.6, light, 0.5);
}

/**
 * Painted in this order, so the two large figures at the end lie over any fish they meet. Fish of
 * one kind get different sizes and phases so that they don't look like copies.
 */
const LIFE = [
  ['turtle', 170, 250, 112, -0.2, 0.2],
  ['batRay', 1100, 250, -120, 0.1, 0.3],
  ['butterflyfish', 470, 366, 60, 0, 0.1],
  ['butterflyfish', 414, 392, 52, 0, 0.5],
  ['clownfish', 838, 380, -62, 0.1, 0.2],
  ['clownfish', 786, 410, -54, 0.1, 0.7],
  ['mermaid', 250, 420, 300, -0.06, 0.1],
  ['goldenDragon', 1030, 420, -340, 0, 0.15],
];

/** Pictures behind the loading bar of a room, in their own water. */
const roomGround = (id, w, h, life, light = '#4FC8F0') => ({
  size: [w, h],
  draw(ctx) {
    // The light sits at half the width and 40 percent of the height, close behind the large
    // creature in the middle.
    ground(ctx, id, w, h, light, [w * 0.5, h * 0.4]);
    swimmers(ctx, life);
  },
});

/** A round button with its name below. */
const round = (text, picture, kind = 'blue') => ({
  size: [92, 104],
  draw(ctx) {
    placed(ctx, 46, 38, 0, 1, () => {
      dial(ctx, 35, kind);
      icon(ctx, picture, 0, -1, 51);
    });
    lettering(ctx, text, 46, 87, { size: 20, font: fonts.number, rim: 5.4, ink: inks.white });
  },
});

/** The box of an agreement, and its tick. */
const box = {
  size: [46, 46],
  draw(ctx) {
    solid(ctx, slab(5, 4, 36, 36, 9), tones.pearl, { x: 23, y: 22, r: 22, rim: 2.2 });
    hollow(ctx, slab(5, 4, 36, 36, 9), 'rgba(40,90,160,.6)', 5, 0, 3);
  },
};
/**
 * Has the same size as the box, and its key reaches a little past the box on all sides, so either
 * picture can stand in the same place.
 */
const tick = {
  size: [46, 46],
  draw(ctx) {
    keycap(ctx, 4, 3, 38, 39, 11, BUTTONS.green);
    ctx.lineCap = ctx.lineJoin = 'round';
    const mark = (c) => {
      c.moveTo(13, 21);
      c.lineTo(20, 29);
      c.lineTo(34, 12);
    };
    contour(ctx, mark, '#0B6330', 9.5, 0, 1);
    contour(ctx, mark, '#fff', 5.4);
  },
};

/** The bar that fills while loading: a groove, and the water that runs into it. */
const BAR = 1038;
/**
 * The groove begins at 8, 8 and measures BAR by 20, exactly the size of the water picture. The
 * water therefore fits when laid at that offset, and the margin leaves room for the gold edge and
 * the shadow.
 */
const rail = {
  size: [BAR + 16, 38],
  draw(ctx) {
    ctx.save();
    castShadow(ctx, 'rgba(2,10,40,.6)', 5, 0, 2);
    fillShape(ctx, slab(2, 3, BAR + 12, 30, 15), tones.gold.rim);
    ctx.restore();
    fillShape(ctx, slab(3.5, 4.5, BAR + 9, 27, 13.5), vertical(ctx, 4, 32, '#FFF0A0', '#F0A010'));
    placed(ctx, 8, 8, 0, 1, () => groove(ctx, 0, 0, BAR, 20));
  },
};
const water = {
  size: [BAR, 20],
  draw(ctx) {
    const shape = slab(0, 0, BAR, 20, 10);
    // The same three colours as FILLS.gold in the kit, but written out here, so a change there
    // does not reach this bar.
    fillShape(ctx, shape, vertical(ctx, 0, 20, '#FFF3A0', '#FFC52B', '#F98A0B'));
    within(ctx, shape, () => {
      ctx.globalAlpha = 0.2;
      // Stripes 10 wide lean 14 to the right and repeat every 24. The first starts at -20, so that
      // its upper end, from -6 to 4, still fills the left corner; the clip trims the overhang.
      for (let x = -20; x < BAR; x += 24) fillShape(ctx, pen(`M${x} 20L${x + 10} 20L${x + 24} 0L${x + 14} 0Z`), '#fff');
      ctx.globalAlpha = 0.75;
      fillShape(ctx, slab(7, 3, BAR - 14, 4, 2), '#fff');
    });
  },
};

/**
 * Allows one full size of width per character, which suits Chinese glyphs: four characters at 44
 * give 4 * 44 + 20 = 196 by 62. The text sits 2 units above the middle.
 */
const title = (text, size = 44) => ({
  size: [text.length * size + 20, size + 18],
  draw: (ctx) =>
    lettering(ctx, text, (text.length * size + 20) / 2, (size + 14) / 2, { size, ink: inks.title, rim: size * 0.19 }),
});

/** Advice on the right age, as the law wants it, to be scrolled. */
const AGE_ADVICE = [
  ['《潮汐猎手》适龄提示', ''],
  ['适用年龄', '本游戏是一款休闲捕鱼玩法的游戏，适用于年满18周岁的用户。'],
  ['实名认证', '请使用有效身份信息完成实名认证。未实名的用户不能登录和充值。'],
  ['未成年人', '未满18周岁的用户不能注册、登录和充值。如发现未成年人使用，请联系客服处理。'],
  ['合理游戏', '请合理安排时间，享受健康生活。游戏内的金币仅供娱乐，不能兑换现金。'],
];
const advice = {
  size: [760, 540],
  // y runs down the page as the sections are written. A section takes 40 for its heading, 34 for
  // each line and 18 after it, and the present text ends at 516 of 540. The height is fixed, so
  // another section would run out of the picture.
  draw(ctx) {
    let y = 24;
    for (const [head, text] of AGE_ADVICE) {
      // An empty text marks the title of the page, which is larger, centred and followed by no
      // lines.
      const top = !text;
      ctx.font = `${top ? 32 : 26}px "${fonts.text.family}"`;
      ctx.textAlign = top ? 'center' : 'left';
      ctx.fillStyle = top ? '#C2500A' : '#1769D2';
      ctx.fillText(head, top ? 380 : 10, y + 12);
      y += top ? 56 : 40;
      ctx.font = `23px "${fonts.text.family}"`;
      ctx.fillStyle = '#17407D';
      // Breaks after 32 characters, whatever they are: at 23 pixels that is 736 wide, which fits
      // in 760 with the margin of 10. A text of 38 characters becomes lines of 32 and 6.
      for (let i = 0; i < text.length; i += 32) {
        ctx.fillText(text.slice(i, i + 32), 10, y + 8);
        y += 34;
      }
      y += text ? 18 : 0;
    }
  },
};

const figure = (key, width, height, size, turn = 0) => ({
  size: [width, height],
  // The creature is centred in its picture and its phase is fixed, so the same pose comes out on
  // every drawing.
  draw: (ctx) =>
    placed(ctx, width / 2, height / 2, turn, 1, () => drawCreature(ctx, key, { x: 0, y: 0, size, phase: 0.12 })),
});

/**
 * Pictures by name: size gives the width and height, and draw paints within them from the upper
 * left corner.
 */
export const pictures = {
  loading_bg: {
    size: [1280, 576],
    opaque: true,
    draw(ctx) {
      ground(ctx, 1, 1280, 576, '#4FC8F0', [640, 170]);
      swimmers(ctx, LIFE);
      placed(ctx, 640, 176, 0, 0.72, () => logo(ctx));
    },
  },
  loading_bg1: roomGround(22, 1083, 463, [
    ['octopusKing', 560, 220, 330, 0, 0.1],
    ['lanternfish', 220, 270, 120, 0, 0.2],
    ['clownfish', 860, 160, -90, 0, 0.3],
    ['butterflyfish', 820, 290, -84, 0, 0.6],
  ]),
  loading_bg3: roomGround(2, 1000, 428, [
    ['goldenDragon', 500, 200, 400, 0, 0.15],
    ['goldfish', 190, 230, 90, 0, 0.4],
    ['goldenTurtle', 830, 230, -130, 0, 0.2],
  ]),
  loading_bg4: roomGround(
    24,
    1000,
    428,
    [
      ['iceDragon', 500, 200, 380, 0, 0.15],
      ['swordfish', 200, 150, 170, 0.1, 0.3],
      ['lobster', 820, 250, -130, 0, 0.2],
    ],
    '#FF9A5C',
  ),
  loading_bg5: roomGround(
    7,
    1000,
    537,
    [
      ['pixiu', 500, 270, 320, 0, 0.1],
      ['goldenShark', 190, 200, 220, 0, 0.4],
      ['treasureFish', 820, 290, -190, 0, 0.2],
    ],
    '#FFE08A',
  ),
  login_bg: {
    size: [1280, 720],
    draw(ctx) {
      ground(ctx, 1, 1280, 720, '#4FC8F0', [640, 200]);
      // With white for the first two colours, the tint only sets in towards the bottom. deepen
      // fills 1280 by 720, which is just this picture.
      deepen(ctx, '#FFFFFF', '#FFFFFF', '#B8DCFA');
    },
  },
  login_logo: { size: [1120, 380], draw: (ctx) => placed(ctx, 560, 196, 0, 0.82, () => logo(ctx)) },
  login_mermaid: figure('mermaid', 400, 320, 330, -0.06),
  login_dragon: figure('goldenDragon', 460, 340, 400),
  login_start: {
    size: [356, 116],
    draw(ctx) {
      // Stretches a round light of radius 58 to 168 on each side, so it fits the wide key. It must
      // come before the key, which covers its bright middle.
      placed(ctx, 178, 56, 0, [2.9, 1], () =>
        fillShape(
          ctx,
          disc(0, 0, 58),
          radial(ctx, 0, 0, 58, 'rgba(255,226,122,.8)', 'rgba(255,226,122,.3)', 'rgba(255,226,122,0)'),
        ),
      );
      // keycap returns the height for the lettering, so the words follow the face of the key.
      const level = keycap(ctx, 14, 8, 328, 96, 38, BUTTONS.gold);
      lettering(ctx, '开始游戏', 178, level, { size: 50, ink: inks.onGold });
      for (const x of [16, 340]) pearl(ctx, x, 55, 11);
      sparkle(ctx, 58, 18, 15);
    },
  },
  login_switch: round('切换账号', '切换账号'),
  login_account: round('账号', '账号'),
  login_notice: round('公告', '公告'),
  login_service: round('客服', '客服'),
  login_age: {
    size: [78, 100],
    draw(ctx) {
      solid(ctx, slab(4, 4, 70, 90, 10), tones.leaf, { x: 39, y: 48, r: 50, rim: 2.4 });
      lettering(ctx, '18+', 39, 34, { size: 32, font: fonts.number, rim: 7, ink: inks.onGreen });
      fillShape(ctx, slab(10, 60, 58, 27, 5), '#FFFFFF');
      // At size 13 a thick rim would swallow the strokes, so it is almost nothing and white like
      // the panel beneath.
      lettering(ctx, '适龄提示', 39, 74, {
        size: 13,
        font: fonts.number,
        rim: 0.1,
        ink: { fill: ['#0B6330', '#0B6330'], rim: '#FFFFFF' },
      });
    },
  },
  login_strip: {
    size: [80, 60],
    borders: 29,
    draw: (ctx) => fillShape(ctx, slab(0, 0, 80, 60, 30), 'rgba(5,28,84,.66)'),
  },
  login_cadpainfo: advice,
  /** Opens the name for writing: a pencil on a round key. */
  roleui_edit: {
    size: [56, 58],
    draw(ctx) {
      placed(ctx, 28, 27, 0, 1, () => dial(ctx, 24, 'blue'));
      // The pencil is drawn upright, from the rubber at -17 to the point at 17, and then turned by
      // an eighth of a circle about its middle, so the point ends at the lower left.
      placed(ctx, 28, 27, Math.PI / 4, 1, () => {
        fillShape(ctx, slab(-5.5, -17, 11, 7, 2.5), '#FF8E7A');
        fillShape(ctx, slab(-5.5, -9, 11, 18, 1), '#FFE27A');
        fillShape(ctx, pen('M-5.5 9L5.5 9L0 17Z'), '#FFF6DC');
        fillShape(ctx, pen('M-1.9 14.2L1.9 14.2L0 17Z'), '#17407D');
      });
    },
  },
  /** Shows whether an answer is open. */
  kf_arrow: {
    size: [30, 22],
    draw(ctx) {
      ctx.lineCap = ctx.lineJoin = 'round';
      // The dark line is 8 wide and the light one 4.6, which leaves an edge of 1.7 on either side.
      contour(ctx, pen('M5 15L15 6L25 15'), '#0A2E6E', 8, 0, 1);
      contour(ctx, pen('M5 15L15 6L25 15'), '#FFE27A', 4.6);
    },
  },
  cui_check: box,
  cui_checkOn: tick,
  loading_rail: rail,
  loading_bar: water,
  loading_fish: figure('clownfish', 110, 96, 84),
  loading_shade: {
    size: [64, 200],
    draw(ctx) {
      // The colour changes only from top to bottom, so the picture can be stretched sideways
      // without any visible change.
      ctx.fillStyle = vertical(ctx, 0, 200, 'rgba(4,20,70,0)', 'rgba(4,20,70,.55)', 'rgba(4,16,60,.85)');
      ctx.fillRect(0, 0, 64, 200);
    },
  },
  notice_title1: title('用户协议'),
  notice_title2: title('隐私保护政策', 37),
  roleui_title: title('个人信息', 40),
};
