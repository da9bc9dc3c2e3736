import { PropEnum } from '../../config/enums/items';
import { values } from './values';

const WAN = 1e4;
const YI = 1e8;
const WAN_YI = 1e12;

/** Stands for amounts that belong to no item: gun multiples, totals. */
const NO_ITEM = -1;
const EXPANDED: ReadonlySet<number> = new Set([PropEnum.GOLD, PropEnum.ENERGY, NO_ITEM]);

/** An amount in a unit, cut to some decimals. Dividing first would make 65.59 of 65.6. */
const cut = (amount: number, unit: number, decimals: number): number =>
  Math.floor((amount * 10 ** decimals) / unit) / 10 ** decimals;

export const expandCurrency = (amount: number): number => amount * values.currencyExpandRatio;
export const expandCurrencyNum = (itemId: number, amount: number): number =>
  EXPANDED.has(itemId) ? expandCurrency(amount) : amount;

/** An amount with its unit from 万 upwards, cut to some decimals: rewards, pools and targets. */
export const reconvertCount = (itemId: number, amount: number, decimals = 2): string => {
  const shown = expandCurrencyNum(itemId, amount);
  const [unit, suffix] =
    shown >= WAN_YI ? [WAN_YI, '万亿'] : shown >= YI ? [YI, '亿'] : shown >= WAN ? [WAN, '万'] : [1, ''];
  if (decimals) return `${cut(shown, unit, Math.max(0, decimals))}${suffix}`;
  return `${shown / unit}${suffix}`;
};

export const hbSub = (amount: number, unit: number, suffix: string): string => {
  const decimals = amount < 1000 * unit ? 2 : amount < 10_000 * unit ? 1 : 0;
  return `${cut(amount, unit, decimals)}${suffix}`;
};

const inFiveDigits = (amount: number): string => {
  if (amount < 1e5) return `${amount}`;
  if (amount < 1e9) return hbSub(amount, WAN, '万');
  return amount < 1e13 ? hbSub(amount, YI, '亿') : hbSub(amount, WAN_YI, '万亿');
};
/** A balance or price in about five digits. */
export const reconvertHB = (amount: number): string => inFiveDigits(expandCurrency(amount));
export const reconvertItemHB = (itemId: number, amount: number): string =>
  inFiveDigits(expandCurrencyNum(itemId, amount));

/** A table text with amounts in it: a piece of two texts whose second is 1 is an amount of coins. */
export const reconvertDescPz = (pieces?: ReadonlyArray<readonly (string | number)[]>): string =>
  (pieces ?? [])
    .map(([first, kind, ...rest]) =>
      `${kind}` === '1' && !rest.length ? reconvertCount(PropEnum.GOLD, Number(first)) : `${first}`,
    )
    .join('');

export const expandGunRate = (multiple: number): string => reconvertCount(NO_ITEM, multiple);
/** What pictures with amounts on them carry at the end of their keys. */
export const getPicExpandSubfix = (): string =>
  values.currencyExpandRatio === 1 ? '' : `_pz${values.currencyExpandRatio}`;

export const setDisplayExpandRatios = (currencyRatio: number, gunRateRatio: number): void => {
  values.currencyExpandRatio = currencyRatio;
  values.gunRateExpandRatio = gunRateRatio;
  if (values._expandLogged) return;
  values._expandLogged = true;
  console.info(`[DisplayExpand] Activated - currency ratio: ${currencyRatio}, gunRate ratio: ${gunRateRatio}`);
};
