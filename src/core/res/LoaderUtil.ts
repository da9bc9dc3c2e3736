import type { Clip } from '../../engine/clip';
import { Picture } from '../../engine/display';
import { DBFactory } from '../armature/DBFactory';
import { oneOf } from '../util/oneOf';
import { ResUtils } from './ResUtils';
import { getEightSoonSkillRes } from './skillArt';

/** Levels share their badges. */
const VIP_BADGES = '0and1 0and1 2 3and4 3and4 5and6 5and6 7and8 7and8 9and10 9and10 11and12 11and12'.split(' ');
const BOSS_MUSIC: Readonly<Record<number, string>> = {
  216: 'sound_anbsbgm_01',
  221: 'sound_qtlgbgm_01',
  223: 'jwh_bgm',
  225: 'jwh_bgm',
  231: 'jwh_bgm',
  228: 'nz_bgm',
  232: 'ydn_bgm',
  234: 'zs_bgm',
};
/** Bosses whose rate counts up while they swim: the plate of the number, and where it hangs. */
const RATE_BOSSES: Readonly<Record<string, readonly [plate: string, x: number, y: number]>> = {
  jcfish: ['cui_txtbg_png', -55, 110],
  csfish: ['cui_txtbg_png', -20, 35],
  zcmfish: ['cui_txt2bg_png', -20, 30],
  xyjzfish: ['cui_txt1bg_png', -60, 110],
};

/** Names of resources that several features share. */
export class LoaderUtil {
  /** Head frames in the order in which the profile offers them; 0 is none. */
  static readonly headKuangs: readonly number[] = [0, 71001, 71002, 71003, 71004, 71005];

  // By the kind of plate that a catch shows.
  static readonly isSmallBossByCP = oneOf(7, 8, 10, 12, 15, 16, 18, 19, 22, 24, 25, 28);
  static readonly isActBossByCP = oneOf(3, 4, 5, 6, 9, 13, 14, 23, 27);
  static readonly isJSBossByCP = oneOf(11, 17, 20);
  static readonly isEnergyActBoss = oneOf(48, 51, 54);

  static readonly getSuperSoonSkillRes = getEightSoonSkillRes;

  /** The glow of precious items. */
  static getItemMC(): Clip {
    const clip = ResUtils.getMC('asyncui_SGSmallItem');
    clip.eventMode = 'none';
    return clip;
  }
  static getBtnMC(clip: string): Clip {
    return ResUtils.getMC('mainBtn_list', clip);
  }
  static clearEConvertDB(): void {
    DBFactory.instance.destory(null, 'econvert_ef');
  }
  static getVIPDBByLv(vip: number): string {
    return `ef_vip_${VIP_BADGES[vip] ?? '9'}`;
  }

  /** The fish whose coming every player hears of. */
  static bossNoticeIds(): number[] {
    return [1101, 1102, 1103, 1333, 1337, 1345, 1346, 1360, 1361, 1363, 1365, 1367, 1369, 1370, 1373];
  }
  static getBossBGSound(fishId: number): string {
    return BOSS_MUSIC[fishId] ?? 'bgm_boss';
  }
  static isRateBoss(art: string): boolean {
    return Object.hasOwn(RATE_BOSSES, art);
  }
  static rateBossTxtRes(art: string): Picture {
    const plate = new Picture(RATE_BOSSES[art]?.[0]);
    plate.width = 250;
    plate.height = 75;
    return plate;
  }
  static rateBossDisPos(art: string, [x, y]: readonly (number | string)[], dx: number, dy: number): [number, number] {
    const [, right = 0, down = 0] = RATE_BOSSES[art] ?? [];
    return [Number.parseInt(`${x}`, 10) + dx + right, Number.parseInt(`${y}`, 10) + dy + down];
  }
}
