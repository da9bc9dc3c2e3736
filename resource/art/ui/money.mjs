// Money, tickets and what belongs to them, as cells, counters and shops show them.
import { glow } from '../base/light.mjs';
import { placed } from '../base/solid.mjs';
import { coinHeap } from '../icons/heaps.mjs';
import { icons } from '../icons/icons.mjs';

/** An icon that fills its picture. */
const whole = (name, size = 100) => ({
  size: [size, size],
  draw: (ctx) => placed(ctx, size / 2, size / 2 - 0.5, 0, size / 67, icons[name]),
});

/** The largest need the whole width. */
const WIDE = { 7: 0.98, 8: 0.9 };
// Heaps of coins grow with the amount; the same heaps stand in the shop.
const heap = (step) => ({
  size: [180, 140],
  draw: (ctx) => placed(ctx, 90, 74, 0, WIDE[step] ?? 1.06, (c) => coinHeap(c, step)),
});

/** Energy piles up as coins do: what lies in front covers what lies behind. */
const PILES = [
  [[90, 74, 1.36]],
  [
    [62, 66, 1.2],
    [118, 84, 1.2],
  ],
  [
    [90, 44, 1.04],
    [58, 92, 1.04],
    [122, 92, 1.04],
  ],
  [
    [46, 58, 0.86],
    [134, 58, 0.86],
    [90, 42, 1.06],
    [62, 94, 0.96],
    [120, 96, 0.96],
  ],
  [
    [62, 38, 0.8],
    [118, 38, 0.8],
    [32, 74, 0.84],
    [148, 74, 0.84],
    [90, 70, 0.94],
    [60, 102, 0.92],
    [120, 102, 0.92],
  ],
  [
    [90, 24, 0.66],
    [62, 40, 0.7],
    [118, 40, 0.7],
    [38, 68, 0.74],
    [142, 68, 0.74],
    [90, 66, 0.88],
    [24, 102, 0.76],
    [156, 102, 0.76],
    [60, 104, 0.86],
    [120, 104, 0.86],
    [90, 110, 0.92],
  ],
];
const charges = (pile) => ({
  size: [180, 140],
  draw(ctx) {
    glow(ctx, 90, 76, 88, '#8A5CFF', 0.7, 'source-over');
    for (const [x, y, size] of pile) placed(ctx, x, y, 0, size, icons['能量']);
  },
});

export const pictures = {
  common_coins: whole('金币'),
  common_diamond: whole('钻石'),
  common_energy: whole('能量'),
  common_energy1: whole('黄色能量'),
  cui_pt: whole('点券'),
  common_ticket: whole('渔票'),
  TalentIcon: whole('天赋'),
  cicon_401: whole('金币', 56),
  cicon_402: whole('钻石', 56),
  cicon_403: whole('能量', 56),
  cicon_404: whole('狂暴', 56),
  cicon_405: whole('晶魄', 56),
  cicon_406: whole('核弹', 56),
  cicon_407: whole('强化石', 56),
  ...Object.fromEntries(PILES.map((pile, i) => [`heap_energy${i + 1}`, charges(pile)])),
  ...Object.fromEntries([1, 2, 3, 4, 5, 7, 8].map((step, i) => [`charge_${101 + i}`, heap(step)])),
};
