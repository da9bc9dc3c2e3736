/*
 * Describes the great bosses as plain data: armatures, sounds, pictures, and when they grow.
 * SuperBossManager looks a fish's art key up in the combo table, so an entry there is enough to
 * make that art a great boss. The one without a combo stands apart, because it has a class of its
 * own and needs none of the combo fields.
 */
import type { ComboArt } from './ComboBoss';
import type { SuperArt } from './SuperBoss';

/**
 * In the order of the shapes, which count from 1, so the first sound of a list belongs to shape 1.
 */
const SHAPES = ['1', '2', '3'];
/** The sounds of one attack in each shape. */
const each = (sound: (shape: string) => string): readonly string[] => SHAPES.map(sound);
/**
 * Shared by the jwhdj body and its finale, so a change here shows in both.
 */
const WATER = {
  bg: ['s3_bg_png', 1700, 720],
  yun_l: ['s3_bg1_png', 1468, 316],
  yun_r: ['s3_bg2_png', 1352, 316],
} as const;
/**
 * Spread first in every entry, so that what an entry sets itself wins: jwhdj starts in shape 3
 * instead of 1.
 */
const great = { rest: 6000, deadTime: 800, ice: [0, 0], entry: ['span'], shape: 1 } as const;
const SIDES = ['shouji_l', 'shouji_r'] as const;

/** Great bosses that count a combo as they die, by the art key of their fish. */
export const COMBO_BOSSES: Readonly<Record<string, ComboArt>> = {
  anbs: {
    ...great,
    db: 'boss_anbs',
    lock: [0, 110],
    herald: 'boss_anbs_span',
    sound: 'sound_hj_02',
    attacks: [each(() => 'sound_hz_01'), each(() => 'sound_hj_01')],
    hurt: { play: SIDES, sound: 'sound_sj_01' },
    pictures: { bg: 's1_bj1_png' },
    grows: [{ after: 5000, play: '1_bian2' }],
    aura: {
      db: 'boss_anbs_fire',
      size: [1700, 720],
      plays: { fire1: ['span1', 'idle1'], fire2: ['span2', 'idle2'] },
    },
    stepSound: 'lyjg_roar',
    spent: 'die_idle2',
    finale: { db: 'boss_anbs_die', event: 'show2', sounds: ['sound_llz_01', ''] },
    plate: 'superact_bg1',
  },
  qdlg: {
    ...great,
    db: 'boss_lg',
    high: 576,
    lock: [0, 110],
    slot: 'Hitrect',
    sound: 'qtlgspan',
    attacks: [each((shape) => `qtlg${shape}_attack1`), each((shape) => `qtlg${shape}_attack2`)],
    hurt: { play: SIDES, sound: 'fish26' },
    grows: [
      { after: 15_000, play: '1_bian2', sound: 'qtlg1_bian2' },
      { after: 25_000, play: '2_bian3', sound: 'qtlg2_bian3' },
    ],
    aura: { db: 'boss_lg_elec', size: [1024, 576], plays: { fire: [null, 'idle'] } },
    fallSound: 'qtlg3_attack1',
    stepSound: 'qtlg3_attack1',
    finale: {
      db: 'boss_lg_die',
      event: 'show',
      sounds: ['qtlgdie_show_1', 'qtlgdie_show_2'],
      pictures: { bg: ['s2_bj1_png', 1700, 720] },
    },
    plate: 'superact_bg2',
  },
  jwhdj: {
    ...great,
    db: 'boss_jwh_hu',
    high: 576,
    shape: 3,
    lock: [0, 0],
    slot: 'Hitrect2',
    sound: 'jwh_span',
    leaving: 'jwh_runaway',
    attacks: [each(() => 'jwh_3attack1'), each(() => 'jwh_3attack2'), each(() => 'jwh_3attack3')],
    hurt: { play: SIDES, sound: 'jwh_3shouji' },
    pictures: WATER,
    aura: { db: 'boss_jwh_fire', size: [1280, 720], plays: { entry: [null, 'idle'] } },
    overlay: { db: 'boss_jwh_wei', plays: { 2: '3_attack2', 3: '2_attack3' } },
    fallSound: 'jwh_die',
    stepSound: 'jwh_die',
    finale: { db: 'boss_jwh_die', event: 'show', sounds: ['jwh_dieshow1', 'jwh_dieshow2'], pictures: WATER },
    plate: 'superact_bg3',
  },
};

/**
 * The delays of growing follow one another. After the entry animation it takes 15 seconds to shape
 * 2 and another 25 to shape 3, 40 in all. The second attack sounds different in each shape,
 * nz_1attack2 to nz_3attack2, while the first keeps one sound.
 */
export const NEZHA: SuperArt = {
  ...great,
  db: 'boss_nz',
  high: 720,
  lock: [0, 40],
  slot: 'Hitrect',
  sound: 'nz_span',
  attacks: [each(() => 'nz_attack1'), each((shape) => `nz_${shape}attack2`)],
  hurt: { play: SIDES, sound: 'nz_shouji' },
  pictures: { bg: ['boss_nz_bg_png', 1700, 720] },
  grows: [
    { after: 15_000, play: '1_bian2', sound: 'nz_bian' },
    { after: 25_000, play: '2_bian3', sound: 'nz_bian' },
  ],
  die: 'runaway',
  fallen: 'die_bao',
};
