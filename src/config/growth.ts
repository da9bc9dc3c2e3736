import type { T_Fish } from './fish';

/** Fish whose value grows with every hit, on all screens alike: some count coins, the others whole shots. */
export const GROWING: Readonly<Record<string, 'coins' | 'shots'>> = {
  jcfish: 'coins',
  csfish: 'coins',
  zcmfish: 'shots',
  xyjzfish: 'shots',
};
type Growing = Pick<T_Fish, 'resRunUrl'> & Partial<Pick<T_Fish, 'btParam3'>>;
/** What one is worth after its next hit; `coins` is what that adds where coins count. */
export const grown = ({ resRunUrl, btParam3 = Number.POSITIVE_INFINITY }: Growing, value: number, coins: number) =>
  Math.min(btParam3, value + (GROWING[resRunUrl] === 'shots' ? 1 : coins));
/** What a hit or strike of this price adds. */
export const gainOf = (price: number, score: number): number => (price * score) / 100;
