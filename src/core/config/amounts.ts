import { PropEnum } from '../../config/enums/items';
import { inUnit, unitFor } from '../../config/units';
import { values } from './values';

const WAN = 1e4;
const YI = 1e8;
const WAN_YI = 1e12;

/** Stands for amounts that belong to no item: gun multiples, totals. */
const NO_ITEM = -1;
const EXPANDED: ReadonlySet<number> = new Set([PropEnum.GOLD, PropEnum.ENERGY, NO_ITEM]);

export const expandCurrency = (amount: number): number => amount * values.currencyExpandRatio;
export const expandCurrencyNum = (itemId: number, amount: number): number =>
  EXPANDED.has(itemId) ? expandCurrency(amount) : amount;

/** An amount with its unit from 万 upwards, cut to some decimals: rewards, pools and targets. */
export const reconvertCount = (itemId: number, amount: number, decimals = 2): string => {
  const shown = expandCurrencyNum(itemId, amount);
  const unit = unitFor(shown);
  if (decimals) return inUnit(shown, unit, Math.max(0, decimals));
  const [size, suffix] = unit;
  return `${shown / size}${suffix}`;
};

export const hbSub = (amount: number, unit: number, suffix: string): string => {
  const decimals = amount < 1000 * unit ? 2 : amount < 10_000 * unit ? 1 : 0;
  return inUnit(amount, [unit, suffix], decimals);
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
