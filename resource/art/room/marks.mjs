// Marks on fish, rings under turrets and signs over seats.
import { lettering } from '../base/lettering.mjs';
import { bubble, glow, radial as light } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { shard } from '../guns/metal.mjs';
import { icon } from '../icons/icons.mjs';
import { lockOn } from '../shots/skills.mjs';

/** A circle of signs that turns; `points` is the star drawn in it. */
const seal = (size, colors, points, signs) =>
  centred(size, (ctx, half) => {
    // The margin of 6 keeps the outer ring, whose dark stroke is 7 wide, inside the picture.
    const r = half - 6;
    const [deep, body, pale] = colors;
    glow(ctx, 0, 0, half, deep, 0.55);
    for (const [part, width] of [
      [1, 4],
      [0.86, 1.8],
      [0.56, 2.6],
    ]) {
      // The dark stroke is 3 wider than the coloured one over it, leaving an edge of 1.5 inside
      // and outside.
      contour(ctx, disc(0, 0, r * part), deep, width + 3);
      contour(ctx, disc(0, 0, r * part), body, width);
    }
    // Corners on a circle just inside the second ring. With sine for x and minus cosine for y the
    // first one is at the top and the rest follow clockwise.
    const corners = Array.from({ length: points }, (_, i) => [
      Math.sin((i / points) * TAU) * r * 0.84,
      -Math.cos((i / points) * TAU) * r * 0.84,
    ]);
    const web = (c) =>
      corners.forEach(([x, y], i) => {
        // Joins each corner to one further round, as far as a star allows: 2 on for five or six
        // points, 3 on for eight. The remainder wraps the last corners to the first.
        const [nx, ny] = corners[(i + Math.floor((points - 1) / 2)) % points];
        // Each edge is a stroke of its own. With six points the star is two separate triangles,
        // which a single running line could not draw.
        c.moveTo(x, y);
        c.lineTo(nx, ny);
      });
    contour(ctx, web, deep, 5);
    contour(ctx, web, pale, 2);
    for (let i = 0; i < signs; i++) {
      // The half step puts the signs between the even divisions: with 24 signs, each has 15° and
      // the first is at 7.5°. Their radius 0.93 is midway between the rings at 1 and 0.86.
      const angle = ((i + 0.5) / signs) * TAU;
      placed(ctx, Math.cos(angle) * r * 0.93, Math.sin(angle) * r * 0.93, angle, 1, () =>
        fillShape(
          ctx,
          pebble(
            [
              [4.4, 0],
              [0, 2.8],
              [-4.4, 0],
              [0, -2.8],
            ],
            0.6,
          ),
          pale,
        ),
      );
    }
  });

/** The turning disk beneath a fish that can be caught whole. */
const disk = (size, colors) =>
  centred(size, (ctx, half) => {
    const r = half - 4;
    // Clear in the middle and densest at the rim, so the fish above stays readable. The alpha
    // digits are appended to the colour, which must therefore have six hex digits.
    fillShape(ctx, disc(0, 0, r), radial(ctx, 0, 0, r, `${colors[0]}00`, `${colors[0]}30`, `${colors[0]}B0`));
    contour(ctx, disc(0, 0, r - 3), colors[1], 5);
    contour(ctx, disc(0, 0, r - 3), colors[2], 2);
    contour(ctx, disc(0, 0, r * 0.7), `${colors[2]}A0`, 1.6);
    for (let i = 0; i < 8; i++) {
      // The blades are drawn for a disk of radius 100 and scaled to the real one. For size 240, if
      // half is 120, r is 116 and the tips at 94 land near 109, inside the ring at 113.
      placed(ctx, 0, 0, (i / 8) * TAU, r / 100, () => {
        fillShape(ctx, pen('M74 -4C84 -14 92 -12 94 0C92 12 84 14 74 4Z'), i % 2 ? colors[1] : colors[2]);
        fillShape(ctx, disc(62, 0, 3), colors[2]);
      });
    }
  });

/** A board that hangs over a seat and tells what its player is doing. */
const sign = (text, picture) => ({
  size: [150, 92],
  draw(ctx) {
    // The two cords hang 39 to either side of the middle. They are drawn down to y = 24 before the
    // board, whose top at 20 then covers their ends.
    for (const x of [36, 114])
      tube(
        ctx,
        (c) => {
          c.moveTo(x, 2);
          c.lineTo(x, 24);
        },
        3,
        tones.gold,
        1.4,
      );
    solid(ctx, slab(6, 20, 138, 58, 16), tones.gold, { x: 75, y: 48, r: 64, rim: 2.2 });
    // Set in by 6 on each side of the golden board; fill and shading share it so that their edges
    // agree.
    const inside = slab(12, 26, 126, 46, 11);
    fillShape(ctx, inside, vertical(ctx, 24, 74, '#2A74D4', '#123F92'));
    hollow(ctx, inside, '#071B4F', 6, 0, 3);
    icon(ctx, picture, 34, 49, 38);
    lettering(ctx, text, 94, 50, { size: 23, ink: inks.title, rim: 5 });
  },
});

/** Ice around a fish that cannot move: clear in the middle, thick at the rim. */
const ice = {
  size: [658, 522],
  draw(ctx) {
    // One outline serves the fill, the clipping and both rim strokes. The facets below repeat its
    // corners as plain numbers, so moving a corner here means moving it there too.
    const block = pebble(
      [
        [90, 60],
        [250, 18],
        [440, 26],
        [590, 90],
        [640, 260],
        [580, 430],
        [420, 504],
        [220, 496],
        [70, 420],
        [18, 250],
      ],
      44,
    );
    // This is the radial of the light module, renamed on import because the solid module has one
    // of the same name with other arguments. Opacity rises from 14 percent in the middle to 86 at
    // the rim, so the fish shows through.
    const body = light(ctx, 329, 261, 90, 340, [
      [0, 'rgba(190,240,255,.14)'],
      [0.55, 'rgba(160,226,255,.42)'],
      [1, 'rgba(232,251,255,.86)'],
    ]);
    fillShape(ctx, block, body);
    within(ctx, block, () => {
      const rnd = dice(4);
      // Each facet takes two neighbouring corners of the block and one point further in. The block
      // is rounded, so those corners stick out of it and rely on the clipping.
      for (const [points, alpha] of [
        [
          [
            [90, 60],
            [300, 190],
            [250, 18],
          ],
          0.4,
        ],
        [
          [
            [590, 90],
            [380, 210],
            [640, 260],
          ],
          0.3,
        ],
        [
          [
            [70, 420],
            [270, 330],
            [18, 250],
          ],
          0.34,
        ],
        [
          [
            [420, 504],
            [370, 340],
            [580, 430],
          ],
          0.24,
        ],
        [
          [
            [440, 26],
            [340, 180],
            [590, 90],
          ],
          0.22,
        ],
      ]) {
        fillShape(
          ctx,
          (c) => {
            // On an empty path the first lineTo only sets the starting point, so no moveTo is
            // needed.
            for (const point of points) c.lineTo(...point);
            c.closePath();
          },
          `rgba(255,255,255,${alpha})`,
        );
      }
      for (let i = 0; i < 22; i++) bubble(ctx, 90 + rnd() * 480, 70 + rnd() * 380, 4 + rnd() * 9, 0.6);
      // Stroked inside the clipping, so the outer half is cut off: 8 of the 16 remain, and 2.5 of
      // the blue 5 drawn over it.
      contour(ctx, block, 'rgba(255,255,255,.95)', 16);
      contour(ctx, block, 'rgba(90,180,240,.8)', 5);
    });
    // Position, angle and length of the splinters at the rim. They are drawn after the clipping
    // ends, since they have to stick out of the block. Their width follows the length, so 74 gives
    // about 25.
    for (const [x, y, angle, long] of [
      [90, 90, -0.9, 74],
      [160, 48, -0.5, 60],
      [590, 120, 0.9, 74],
      [520, 62, 0.5, 56],
      [70, 400, -2.2, 62],
      [560, 440, 2.3, 66],
      [300, 506, 3.1, 48],
    ]) {
      shard(ctx, { x, y, angle, length: long, width: long * 0.34, metal: 'frost', outline: 1.6 });
    }
    for (const [x, y, r] of [
      [170, 120, 24],
      [520, 180, 18],
      [240, 420, 16],
    ])
      sparkle(ctx, x, y, r);
  },
};

/**
 * Only 'win' is tested for; any other tone, the default included, gives the title ink. Height and
 * rim follow the size, so 96 makes a picture 144 high with a rim of 19.2. The width is not
 * measured from the text: the caller must pass enough, as the lists below do with 42 per character
 * plus 20.
 */
const banner = (text, size, width, tone = 'onGold') => ({
  size: [width, size * 1.5],
  draw: (ctx) =>
    lettering(ctx, text, width / 2, size * 0.74, {
      size,
      ink: tone === 'win' ? { fill: ['#FFFFFF', '#FFF3B0', '#FFB52E'], rim: '#8A0E34' } : inks.title,
      rim: size * 0.2,
    }),
});

/** A round glow with rays behind something won; it turns. */
const aura = (size, colors) =>
  centred(size, (ctx, half) => {
    // The glow lies under both sets of rays, and the shorter white set comes last. A small phase
    // shifts the white rays against the coloured ones.
    glow(ctx, 0, 0, half, colors[0], 0.9);
    rays(ctx, 0, 0, half, colors[1], { count: 12 });
    rays(ctx, 0, 0, half * 0.8, '#FFFFFF', { count: 8, phase: 0.1 });
  });

export const pictures = {
  ef_fazhen: seal(250, ['#1F6CFF', '#6FD0FF', '#E8FCFF'], 6, 24),
  ef_rage: seal(230, ['#E0283F', '#FF8A4A', '#FFF0B0'], 8, 16),
  ef_clone: seal(220, ['#6A3FE0', '#B99AFF', '#FFFFFF'], 5, 10),
  fish_disk: disk(240, ['#FFB52E', '#F08A10', '#FFF3B0']),
  chassis_group_small: disk(170, ['#2FA8F5', '#1C78E0', '#D8F6FF']),
  chassis_group_big: disk(280, ['#A05CFF', '#7038E2', '#F0DCFF']),
  fish_shadow: {
    size: [120, 70],
    draw(ctx) {
      ctx.globalAlpha = 0.45;
      fillShape(ctx, pen('M10 35C30 8 78 8 92 28L112 12C108 28 108 44 112 58L92 42C78 62 30 62 10 35Z'), '#0B3A78');
    },
  },
  fish_shadow_circle: centred(72, (ctx) => {
    // Nine dots round a circle that grow from radius 2.4 to 5.12 and from alpha 0.15 to 0.87, so
    // that they read as a head with a fading tail.
    for (let i = 0; i < 9; i++) {
      ctx.globalAlpha = 0.15 + i * 0.09;
      fillShape(ctx, disc(Math.cos((i / 9) * TAU) * 28, Math.sin((i / 9) * TAU) * 28, 2.4 + i * 0.34), '#E8FCFF');
    }
  }),
  frozen_bing: ice,
  locked: centred(130, (ctx) => lockOn(ctx, 56, 0.1)),
  locked_circle: centred(190, (ctx) => lockOn(ctx, 84, 0)),
  room_lock: centred(64, (ctx) => icon(ctx, '锁', 0, 0, 60)),
  ef_addcoin: aura(150, ['#FFC24A', '#FFE9A0']),
  gain_gem_effect: aura(200, ['#4FB8FF', '#BFF0FF']),
  gain_war_effect: aura(200, ['#FF8A3D', '#FFE08A']),
  ef_hulu: centred(90, (ctx) => icon(ctx, '葫芦', 0, 0, 86)),
  room_chargeing: sign('充值中', '钻石'),
  room_lottery_ing: sign('抽奖中', '转盘'),
  fishing_xunbao1: sign('寻宝中', '金宝箱'),
  fishing_xunbao3: sign('夺宝中', '银宝箱'),
  bankrupt_fishing: {
    size: [161, 106],
    draw(ctx) {
      // Tilts frame and word together by about 8° anticlockwise, like a stamp. The dark stroke is
      // 4 wider than the red one and shows 2 on either side.
      placed(ctx, 80.5, 53, -0.14, 1, () => {
        contour(ctx, slab(-66, -27, 132, 54, 10), '#7A0B22', 9);
        contour(ctx, slab(-66, -27, 132, 54, 10), '#FF6A5C', 5);
        lettering(ctx, '破产', 0, 1, {
          size: 46,
          ink: { fill: ['#FFE0D0', '#FF8A7A', '#F2403F'], rim: '#7A0B22' },
          rim: 8,
        });
      });
    },
  },
  youAreHere: {
    size: [297, 200],
    draw(ctx) {
      // The origin is moved across only: x counts from the middle, which keeps the shapes
      // symmetric, while y still counts from the top.
      placed(ctx, 148.5, 0, 0, 1, () => {
        solid(ctx, slab(-118, 40, 236, 78, 26), tones.gold, { y: 78, r: 110, rim: 3 });
        fillShape(ctx, slab(-110, 48, 220, 62, 19), vertical(ctx, 46, 112, '#3C8CF2', '#1848AC'));
        lettering(ctx, '您在这里', 0, 80, { size: 42, ink: inks.title, rim: 8 });
        // The arrow starts at y = 122, just under the board that ends at 118, and its tip at 176
        // points down at the seat.
        solid(ctx, pen('M-30 122L30 122L0 176Z'), tones.red, { y: 140, r: 30, rim: 3 });
      });
    },
  },
  roomui_locktips: banner('请点击要锁定的鱼', 38, 340),
  fishing_startMatch: banner('比赛开始', 96, 430, 'win'),
  fising_pipeiing1: banner('快速赛 匹配中', 52, 400),
  fising_pipeiing2: banner('精英赛 匹配中', 52, 400),
  fising_pipeiing3: banner('大师赛 匹配中', 52, 400),
  roomui_kbosstip: banner('击杀首领 赢取大奖', 40, 390, 'win'),
  roomui_warfont: banner('弹头可用啦！', 32, 220),
  ...Object.fromEntries(
    ['太棒了', '好身手', '满载而归', '大丰收', '神勇无敌', '手到擒来'].map((text, i) => [
      `c_font${i + 1}`,
      banner(text, 40, text.length * 42 + 20, 'win'),
    ]),
  ),
  ...Object.fromEntries(
    [
      [50001, '黄金弹头'],
      [50002, '白银弹头'],
      [50003, '青铜弹头'],
      [50004, '核弹头'],
    ].map(([id, text]) => [`c_warhead${id}_f`, banner(text, 40, text.length * 42 + 20)]),
  ),
  zq_bc_star: centred(60, (ctx) => solid(ctx, star(0, 0, 26, 12.6, 5, 3), tones.gold, { r: 24, rim: 2.6 })),
  zq_bc_star_alpha: centred(60, (ctx) => solid(ctx, star(0, 0, 26, 12.6, 5, 3), tones.stone, { r: 24, rim: 2.6 })),
};
