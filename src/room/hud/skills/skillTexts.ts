import type { TextRun } from '../../../engine/text';

const STRONG = { color: 0xf3b608, outline: 0x313665, outlineWidth: 2 };

/** Asks before a skill is paid for; `bonus` tells that a bonus card makes it dearer. */
export const askSkill = (bonus: boolean, name: string, cost: string, unit = ''): TextRun[] => [
  ...(bonus
    ? [{ text: '炮倍加成卡 生效中...\n ', size: 30, ...STRONG }, { text: ' \n', size: 3 }, { text: '本次' }]
    : [{ text: '使用' }]),
  { text: ` ${name} `, ...STRONG },
  { text: '将消耗' },
  { text: ` ${cost} `, ...STRONG },
  ...(unit ? [{ text: unit }] : []),
];
