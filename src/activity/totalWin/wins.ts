import { PropEnum } from '../../config/enums/items';
import { T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { type Theme, wearing } from '../../core/kitThemes';
import { Language } from '../../core/text/Language';
import { Copies } from '../../core/ui/Rows';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import type { AppMsg } from '../../proto';

export const THEME: Theme = 'thunder';
/** What the day's places earn, and the exchange takes. */
export const POINTS = 60033;
const { carved, look } = wearing(THEME);
/** Wins are told in units of so much energy. */
const UNIT = 10_000;
export const energyOf = (win: number): string => CONFIG.reconvertCount(PropEnum.ENERGY, UNIT * win);

/** What made a catch greater, with its power. */
type Boost = readonly [kind: number, power: number];
/** A boss that somebody has caught; the player's own has no name. */
export interface BossWin {
  name?: string;
  vip?: number;
  rate: number;
  win: number;
  bossId: number;
  time: number;
  boosts: readonly Boost[];
}
const boostsOf = (kinds: readonly number[], powers: readonly number[]): Boost[] =>
  kinds.flatMap((kind, i) => (kind > 0 ? [[kind, powers[i] ?? 1] as const] : []));

export const fromServer = (record: AppMsg.RankRecode): BossWin => ({
  name: record.name,
  vip: Number(record.gunid),
  rate: Number(record.rate),
  win: Number(record.win),
  bossId: record.bossId,
  time: record.time,
  boosts: boostsOf(record.killTypeList, record.killTypePowerList),
});
/** As this device keeps them; older ones have no boosts. */
export const fromHistory = ([time, rate, bossId, win, kinds, powers]: readonly (string | number)[]): BossWin => {
  const numbers = (list?: string | number): number[] => (list ? `${list}`.split(',').map(Number) : []);
  const [at, times, boss, won] = [time, rate, bossId, win].map(Number);
  return { time: at, rate: times, bossId: boss, win: won, boosts: boostsOf(numbers(kinds), numbers(powers)) };
};

export const ago = ({ time }: BossWin): string =>
  TimeUtil.getTimeAgo(Math.max(0, Math.floor(TimeUtil.getCurrTime() - time)));
export const bossName = (bossId: number): string => Language.getText(T_FishKinds_Table.getVoByKey(bossId)?.name ?? 0);
/** "Caught … times … for so much energy", its figures in a colour of their own. */
export const told = ({ rate, bossId, win }: BossWin, strong: Omit<TextRun, 'text'>): TextRun[] => [
  { text: '捕获 ' },
  { text: `${rate}倍 `, ...strong },
  { text: `${bossName(bossId)},赢得能量 ` },
  { text: energyOf(win), ...strong },
];

const BOOSTS: Readonly<Record<number, string>> = { 1: '众神', 2: '封神', 3: '屠神', 4: '宝器', 5: '猎金' };
/** Their power is rolled; all others double. */
const ROLLED: ReadonlySet<number> = new Set([3, 5]);
export const boostText = ([kind, power]: Boost): string =>
  `${BOOSTS[kind] ?? ''}${ROLLED.has(kind) ? Math.round(power * 100) / 100 : 'x2'}`;

const BadgeSkin = group({ width: 82, height: 26 }, look('rowOn', { borders: 12 })).with({
  boostLab: carved('', 18, { centerX: 0, centerY: 0 }),
});
class Badge extends skinned(BadgeSkin) {}
/** The boosts of a catch, one badge each. */
export const badges = (holder: ConstructorParameters<typeof Copies>[0]): ((win?: BossWin) => void) => {
  const made = new Copies(
    holder,
    (at) => ({ x: 86 * at }),
    () => new Badge(),
  );
  return (win) => {
    const boosts = win?.boosts ?? [];
    for (const [i, badge] of made.take(boosts.length).entries()) badge.boostLab.text = boostText(boosts[i]);
  };
};

/** The icon of a boss; no boss stands for all. */
export const bossIcon = (bossId: number): string => {
  const kind = T_FishKinds_Table.getVoByKey(bossId);
  return kind ? `fishkind_${kind.fishkindIcon}_png` : 'common_energy_png';
};
export const vipPicture = (vip?: number): string => (vip === undefined ? '' : `cui_vipLv${vip}_png`);

const DAY = 86_400;
/** The greatest win of today, whichever boss it was. */
export const bestToday = (wins: readonly BossWin[], seconds: number): BossWin | undefined =>
  wins
    .filter(({ time }) => seconds - time < DAY && TimeUtil.isToday(seconds, time))
    .reduce<BossWin | undefined>((best, one) => (!best || one.win > best.win ? one : best), undefined);
