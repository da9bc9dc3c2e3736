import { T_Bs_BossSeason_Table } from '../../config/activities';
import { T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import type { Theme } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Language } from '../../core/text/Language';
import type { SignLook } from '../parts/EventWindow';

interface Look {
  group: string;
  theme: Theme;
  title: string;
  privilege: string;
  /** The boss that is hunted, where the season doesn't choose it. */
  boss: number;
  /** The cards of its board, as they fly to pieces, and the light on a full line. */
  frame: string;
  /** What the badge of the player's bonus stands on beside its packs. */
  badge: number;
  /** Living letters, where there are some. */
  sign?: SignLook;
}
const LOOKS: readonly Look[] = [
  { group: 'hsdsl', theme: 'sea', title: '海神试炼', privilege: '海神特权', boss: 243, frame: 'kuang', badge: 12 },
  {
    group: 'zsdsl',
    theme: 'thunder',
    title: '雷神试炼',
    privilege: '雷神特权',
    boss: 234,
    frame: 'zs_kuang',
    badge: 20,
  },
  { group: 'nwdsl', theme: 'queen', title: '女王试炼', privilege: '女王特权', boss: 232, frame: 'yh_kuang', badge: 26 },
];
const BOSS_LOOK: Look = {
  group: 'bosssl',
  theme: 'boss',
  title: '首领赛季',
  privilege: '首领特权',
  boss: 235,
  frame: 'kuang',
  badge: 30,
  sign: { art: 'bosssl', rests: 'idle_02', isWhole: true },
};
const CRYSTAL = 60066;

export interface SeasonDress extends Look {
  season: number;
  /** What the season's board is turned with. */
  item: number;
  /** The boss's picture and name. */
  picture: string;
  bossName: string;
  time: readonly [from: number, to: number];
  /** Who opens it where energy is played for gets energy. */
  forEnergy: boolean;
}

/** How the season of bosses looks now, and whom it hunts. */
export const dressNow = (): SeasonDress => {
  const events = Director.getModelByKey(HDModel);
  const season = events.getHSDSLSession();
  const look = LOOKS[events.getHSDSLSkin() - 1] ?? BOSS_LOOK;
  const chosen = look === BOSS_LOOK ? T_Bs_BossSeason_Table.getVoBySeason(season) : undefined;
  const boss = chosen?.bossFishId ?? look.boss;
  return {
    ...look,
    season,
    boss,
    item: chosen?.itemId ?? CRYSTAL,
    picture: chosen?.bossImg || IconUtil.getFishResById(boss).icon,
    bossName: Language.getText(T_FishKinds_Table.getVoByKey(boss)?.name ?? 0),
    time: [events.hsdslST, events.hsdslET],
    forEnergy: CONFIG.isEnergy(um().getRoomType()),
  };
};
