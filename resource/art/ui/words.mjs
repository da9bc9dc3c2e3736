// Drawn words: the names of whole screens, and of the tabs at their left side. Tabs take their colour in the game.
import { lettering } from '../base/lettering.mjs';

const SIZE = 40;
const word = (text, size, ink, rim) => ({
  size: [text.length * size * 1.06 + 14, size * 1.5],
  draw: (ctx) => lettering(ctx, text, (text.length * size * 1.06 + 14) / 2, size * 0.74, { size, ink, rim }),
});
const gold = { fill: ['#FFFFFF', '#FFF3B0', '#FFC93C'], rim: '#1B1464' };
const white = { fill: ['#FFFFFF', '#FFFFFF'], rim: 'rgba(6,24,78,.55)' };

const TABS = {
  tab_font1: '道具',
  tab_font9: '短语',
  tab_font18: '表情',
  tab_font19: '材料',
  tab_font24: '碎片',
  tab_font23: '卡券',
  tab_font15: '推荐',
  tab_font13: '全部',
  tab_font10: '记录',
};
const TITLES = { bagui_title: '背包', exui_title: '兑换', vipui_title: 'VIP特权', hall4_smTitle: '趣味小游戏' };

export const pictures = {
  ...Object.fromEntries(Object.entries(TABS).map(([key, text]) => [key, word(text, 30, white, 1.5)])),
  ...Object.fromEntries(Object.entries(TITLES).map(([key, text]) => [key, word(text, SIZE, gold)])),
};
