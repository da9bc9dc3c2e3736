// The hall around its rooms: bars above and below, the dock's buttons and the round ones at the sides.
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  centred,
  disc,
  fillShape,
  hollow,
  pearl,
  placed,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
} from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { BUTTONS, keycap } from '../kit/buttons.mjs';
import { dial } from '../kit/dials.mjs';
import { menuTab, plusKey } from '../kit/room.mjs';
import { deepen, waveRows } from '../kit/water.mjs';
import { drawScene } from '../ponds/scenes.mjs';

/** Which name and icon each button of the hall carries. */
const DOCK = {
  shop: ['商城', '商城'],
  bag: ['背包', '背包'],
  make: ['装备', '锻造'],
  sq: ['神器', '神器'],
  ms: ['秘书', '客服'],
  sj: ['图鉴', '图鉴'],
  achieve: ['成就', '成就'],
  welface: ['福利', '活动'],
  yc: ['养成', '天赋'],
  exchange: ['兑换', '代金券'],
  vip: ['贵族', '王冠'],
  more: ['更多', '菜单'],
};
/**
 * Rows as in DOCK. Both tables end up under hall_ names in one object, so a key used in both would
 * keep this table's picture and lose the other.
 */
const SIDE = {
  email: ['邮件', '邮件'],
  bind: ['绑定', '账号'],
  notice: ['公告', '公告'],
  setting: ['设置', '设置'],
  help: ['客服', '客服'],
  w1: ['签到', '签到'],
  w2: ['任务', '任务'],
  w3: ['月签', '签到'],
  jbp: ['聚宝盆', '聚宝盆'],
  hyfl: ['骰子', '骰子'],
  rank: ['排行榜', '排行榜'],
  activity: ['活动', '活动'],
  first: ['首充', '金宝箱'],
  wheel: ['转盘', '转盘'],
  guns: ['炮台', '炮台'],
};

const caption = (ctx, text, x, y, size) =>
  lettering(ctx, text, x, y, { size, font: fonts.number, rim: size * 0.26, ink: inks.white });

const dock = ([text, picture]) => ({
  size: [104, 104],
  draw(ctx) {
    icon(ctx, picture, 52, 40, 76);
    caption(ctx, text, 52, 88, 21);
  },
});
const round = ([text, picture], kind = 'blue') => ({
  size: [92, 104],
  draw(ctx) {
    // placed moves the origin to 46, 38, so dial and icon are drawn around 0, 0; the caption stays
    // outside and counts from the picture's corner.
    placed(ctx, 46, 38, 0, 1, () => {
      dial(ctx, 35, kind);
      icon(ctx, picture, 0, -1, 52);
    });
    caption(ctx, text, 46, 87, 20);
  },
});

/** A bar of the hall; its golden edge lies towards the middle of the screen. */
const bar = (h, above) => ({
  size: [320, h + 12],
  draw(ctx) {
    // The 12 spare pixels lie beyond the golden edge. For hall_up, h 72, the slab fills 0 to 72
    // and the edge runs at 72 of 84; for hall_down, h 97, the slab fills 12 to 109 with the edge
    // at 12.
    const [top, edge] = above ? [0, h] : [12, 12];
    ctx.save();
    castShadow(ctx, 'rgba(2,10,40,.6)', 7, 0, above ? 3 : -3);
    fillShape(ctx, slab(-10, top, 340, h, 0), '#0B2F78');
    ctx.restore();
    fillShape(ctx, slab(0, top, 320, h, 0), vertical(ctx, top, top + h, '#1F68CC', '#12469C', '#0B2F78'));
    waveRows(ctx, 0, top, 320, h, 20);
    tube(
      ctx,
      (c) => {
        c.moveTo(-20, edge);
        c.lineTo(340, edge);
      },
      6,
      tones.gold,
      2,
    );
  },
});

/**
 * make gets the row and nothing else, so hall_shop comes from dock(['商城', '商城']). A second
 * argument, such as the kind for round, needs a wrapper like the one used for SIDE.
 */
const named = (prefix, table, make) => Object.entries(table).map(([key, look]) => [`${prefix}_${key}`, make(look)]);

export const pictures = {
  hall_bg: {
    size: [1700, 720],
    draw(ctx) {
      ctx.save();
      // A scene is 1280 wide, so a scale of 1.328 fills the 1700. The shift comes after the scale
      // and counts in scene units: the picture shows the scene from y 150 to about 692 of its 720,
      // leaving no bare strip below.
      ctx.scale(1700 / 1280, 1700 / 1280);
      ctx.translate(0, -150);
      drawScene(ctx, 1);
      ctx.restore();
      ctx.save();
      ctx.scale(1700 / 1280, 1);
      deepen(ctx, '#7FC4F6', '#5A90E4', '#3A58B8');
      ctx.restore();
    },
  },
  hall_up: bar(72, true),
  hall_down: bar(97, false),
  ...Object.fromEntries([
    ...named('hall', DOCK, dock),
    ...named('hall', SIDE, (look) => round(look, ['金宝箱', '转盘'].includes(look[1]) ? 'violet' : 'blue')),
  ]),
  ...Object.fromEntries(
    [
      ['email', '邮件'],
      ['bind', '账号'],
      ['more', '菜单'],
    ].map(([key, name]) => [`hall_top_${key}`, centred(56, (ctx) => icon(ctx, name, 0, -1, 54))]),
  ),
  hall_start: {
    size: [332, 122],
    draw(ctx) {
      // A circle of radius 62 stretched 2.6 times across reaches about 161 to either side of 166,
      // just inside the 332 pixels.
      placed(ctx, 166, 58, 0, [2.6, 1], () => glow(ctx, 0, 0, 62, '#FFE27A', 0.85, 'source-over'));
      // keycap returns the height at which the lettering sits on the key, so it has to run first.
      const level = keycap(ctx, 14, 10, 304, 98, 39, BUTTONS.gold);
      lettering(ctx, '快速开始', 166, level, { size: 51, ink: inks.onGold });
      for (const x of [15, 317]) pearl(ctx, x, 58, 12);
      sparkle(ctx, 56, 20, 15);
      sparkle(ctx, 272, 92, 9);
    },
  },
  hall_fade: {
    size: [64, 8],
    draw(ctx) {
      const across = ctx.createLinearGradient(0, 0, 64, 0);
      across.addColorStop(0, 'rgba(6,36,104,.92)');
      across.addColorStop(0.55, 'rgba(6,36,104,.62)');
      across.addColorStop(1, 'rgba(6,36,104,0)');
      fillShape(ctx, slab(0, 0, 64, 8, 0), across);
    },
  },
  hall_news: {
    size: [120, 42],
    borders: [50, 0, 50, 0],
    draw(ctx) {
      const across = ctx.createLinearGradient(0, 0, 120, 0);
      // The even part runs from pixel 48 to 72 and so covers the 20 pixels between the two borders
      // of 50. The fades stay within the borders, and the middle can be stretched without showing
      // a slope.
      for (const [place, alpha] of [
        [0, 0],
        [0.4, 0.78],
        [0.6, 0.78],
        [1, 0],
      ])
        across.addColorStop(place, `rgba(6,30,92,${alpha})`);
      fillShape(ctx, slab(0, 0, 120, 42, 0), across);
    },
  },
  hall_panel: {
    size: [80, 80],
    borders: 30,
    draw(ctx) {
      ctx.save();
      castShadow(ctx, 'rgba(2,10,40,.6)', 6, 0, 3);
      fillShape(ctx, slab(6, 4, 68, 66, 20), tones.gold.rim);
      ctx.restore();
      // Four pixels in from the golden slab on each side; the tube below runs halfway between the
      // two outlines and hides the seam.
      const inside = slab(10, 8, 60, 58, 16);
      fillShape(ctx, inside, vertical(ctx, 4, 70, 'rgba(30,104,204,.97)', 'rgba(12,48,122,.97)'));
      hollow(ctx, inside, 'rgba(3,18,66,.7)', 7, 0, 3);
      tube(ctx, slab(8, 6, 64, 62, 18), 4, tones.gold, 1.6);
    },
  },
  cui_round_blue: centred(100, (ctx) => dial(ctx, 46, 'blue')),
  cui_round_violet: centred(100, (ctx) => dial(ctx, 46, 'violet')),
  cui_plus_green: centred(66, (ctx) => plusKey(ctx, 60)),
  room_menuTab: { size: [66, 116], draw: (ctx) => menuTab(ctx, 57) },
  room_auto: centred(108, (ctx) => {
    dial(ctx, 50, 'violet');
    icon(ctx, '自动', 0, -1, 74);
  }),
  room_autoStop: centred(108, (ctx) => {
    dial(ctx, 50, 'blue');
    // The square's middle is at y -1, like the icon of room_auto, and the size 108 and the dial of
    // 50 match too, so the two can change places without a jump.
    solid(ctx, slab(-17, -18, 34, 34, 7), tones.red, { r: 20, rim: 2.6 });
  }),
  ...Object.fromEntries(
    ['锁定', '冰冻', '狂暴', '分身', '葫芦'].map((name, i) => [
      `room_skill${i + 1}`,
      centred(86, (ctx) => {
        // The place in the list makes the number: 锁定 is room_skill1 and 葫芦 room_skill5, so a new
        // order would rename the pictures.
        dial(ctx, 39, 'blue');
        icon(ctx, name, 0, -1, 58);
      }),
    ]),
  ),
  room_skillShade: centred(86, (ctx) => fillShape(ctx, disc(0, 0, 32), 'rgba(4,14,60,.66)')),
  room_count: centred(34, (ctx) => solid(ctx, disc(0, 0, 13), tones.navy, { r: 13, rim: 1.8, edge: 0.6 })),
  room_rate: {
    size: [120, 44],
    borders: 18,
    draw(ctx) {
      solid(ctx, slab(5, 4, 110, 34, 15), tones.sky, { x: 60, y: 20, r: 50, rim: 2 });
      fillShape(ctx, slab(11, 10, 98, 22, 9), vertical(ctx, 8, 34, '#06193F', '#123F88'));
    },
  },
  room_rateOwn: {
    size: [120, 44],
    borders: 18,
    // The same outlines as room_rate with gold for sky; a change of shape belongs in both if they
    // are to stay alike.
    draw(ctx) {
      solid(ctx, slab(5, 4, 110, 34, 15), tones.gold, { x: 60, y: 20, r: 50, rim: 2 });
      fillShape(ctx, slab(11, 10, 98, 22, 9), vertical(ctx, 8, 34, '#06193F', '#123F88'));
    },
  },
};
