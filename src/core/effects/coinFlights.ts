import { T_Fish_Table } from '../../config/fish';
import { type Clip, hasClip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import { ease, sized, type Tween, tween } from '../../engine/tween';
import { MCFactory } from '../motion/MCFactory';
import { ResUtils } from '../res/ResUtils';
import { Director } from '../screens/Director';
import type { Payout } from '../session/payouts';
import { SoundMgr } from '../sound/SoundMgr';
import { isMe } from '../ui/me';
import { AddEffect } from './AddEffect';
import { flightTime, getPosByCount, getPosByCountOld, type Spot } from './scatter';

const COIN = 'iconEffect';
const SCORE = 'ef_score';
const ENERGY = 'energyEffect';
/** Dear catches bring greater coins, and more of their sound. */
const GREATER = [
  { least: 150, clip: 'iconEffect3', sound: 'coins_long' },
  { least: 40, clip: 'iconEffect2', sound: 'coins_medium' },
];
const SMALL = 10;
const coinOf = (clip: string, score: number): string =>
  (clip === COIN && GREATER.find(({ least, clip: greater }) => score >= least && hasClip(greater))?.clip) || clip;

/** The coins of a catch spill out. */
export const soundCoins = (fishId: number, userId: number): void => {
  const own = isMe(userId);
  const score = T_Fish_Table.getVoByKey(fishId)?.score ?? 0;
  const greater = own && GREATER.find(({ least }) => score >= least);
  // Small fish are caught every second: their coins only trickle.
  if (greater) SoundMgr.playCatch(greater.sound, own);
  else SoundMgr.playCatch('drop_gold', own, score < SMALL ? 0.45 : 0.7);
};

interface Hop {
  /** Milliseconds before it shows. */
  after: number;
  /** How far it drops at first. */
  drop: number;
  /** Milliseconds that it lies there. */
  pause?: number;
}

/** A picture that pops up and bounces where it lies. */
const hop = (coin: Container, [x, y]: Spot, parent: Container, { after, drop, pause = 0 }: Hop): Tween<Container> => {
  coin.eventMode = 'none';
  coin.position.set(x, y);
  coin.visible = false;
  parent.addChild(coin);
  return tween(coin)
    .wait(after)
    .set({ visible: true })
    .to({ y: y + drop }, 120)
    .to({ y: y - 20 }, 90)
    .wait(75)
    .to({ y: y + 20 }, 120)
    .wait(pause);
};

/** Coins from the clip pool, one at each spot; they go back as they land. Answers how many there are. */
const throwCoins = (
  clip: string,
  rate: number,
  spots: readonly Spot[],
  parent: Container | null | undefined,
  hopOf: (i: number) => Hop,
  to: (from: Spot) => { at: Spot; ms: number },
  landed?: (i: number, parent: Container) => void,
): number => {
  const layer = parent ?? Director.getGameLayer();
  const coins = spots
    .map((from) => ({ from, coin: MCFactory.instance.getMovieClip(clip, clip) }))
    .filter((one): one is { from: Spot; coin: Clip } => !!one.coin);
  coins.forEach(({ from, coin }, i) => {
    const { at, ms } = to(from);
    coin.rate = rate;
    coin.play('play');
    hop(coin, from, layer, hopOf(i))
      .to({ x: at[0], y: at[1] }, ms, ease.backIn)
      .call(() => {
        MCFactory.instance.revertMovieClip(coin);
        landed?.(i, layer);
      });
  });
  return coins.length;
};

/** A catch is worth more coins the more shots it took. */
export const getCoinNumByScore = (score: number): number => {
  const steps = [
    [2, 2],
    [3, 4],
    [10, 2],
    [13, 3],
    [45, 5],
    [101, 7],
  ];
  return steps.find(([below]) => score < below)?.[1] ?? 9;
};

const chime = (userId: number): void => SoundMgr.playCatch('ls_blinkc', isMe(userId));

/** A catch's coins fly from the fish to the seat. The first that lands brings the whole payout to the counter. */
export const flyCoins = (
  payout: Payout | null,
  fishId: number,
  from: Spot,
  to: Spot,
  parent?: Container | null,
  userId = 0,
  clip = '',
): void => {
  const score = T_Fish_Table.getVoByKey(fishId)?.score ?? 0;
  const count = fishId ? getCoinNumByScore(score) : 10;
  const bring = (): void => {
    if (!payout) return;
    payout.book();
    chime(userId);
  };
  const flying = throwCoins(
    coinOf(clip || COIN, score),
    24,
    getPosByCount(count, from),
    parent,
    (i) => ({ after: 800 + 50 * i, drop: 60, pause: 800 }),
    () => ({ at: to, ms: 400 }),
    (i, layer) => {
      if (i === 0) bring();
      if (isMe(userId)) AddEffect.playAddEffect(layer, to[0], to[1]);
    },
  );
  if (!flying) bring();
};

/** Coins that only look good. */
export const flyCoinsByPos = (count: number, from: Spot, to: Spot, parent?: Container | null, clip = ''): void => {
  throwCoins(
    clip || COIN,
    24,
    getPosByCount(count, from),
    parent,
    (i) => ({ after: 500 + 50 * i, drop: 60, pause: 500 }),
    () => ({ at: to, ms: 400 }),
  );
};
/** Points of a match fly to the score. */
export const flyScoresToInfo = (
  count: number,
  x: number,
  y: number,
  toX: number,
  toY: number,
  parent?: Container | null,
): void => {
  throwCoins(
    SCORE,
    24,
    getPosByCount(count, [x, y]),
    parent,
    (i) => ({ after: 800 + 50 * i, drop: 60, pause: 800 }),
    () => ({ at: [toX, toY], ms: 400 }),
  );
};

/** Coins that were given, not won: relief, a gun's reward. */
export const flyCoinsTOTOTO = (
  pay: Payout,
  count: number,
  parent: Container | null | undefined,
  to: Spot,
  userId: number,
  from: Spot,
): void => {
  const bring = (): void => {
    pay.book();
    chime(userId);
  };
  const flying = throwCoins(
    COIN,
    15,
    getPosByCountOld(count, from),
    parent,
    (i) => ({ after: 800 + 100 * i, drop: 20 }),
    (start) => ({ at: to, ms: flightTime(start, to) }),
    (i, layer) => {
      if (i === 0) bring();
      if (isMe(userId)) AddEffect.playAddEffect(layer, to[0], to[1]);
    },
  );
  if (!flying) bring();
};

/** Copies of a picture fly to a point and vanish there. */
export const flyBmpTOTOTO = (
  textureKey: string,
  count: number,
  to: Spot,
  from: Spot,
  parent?: Container | null,
): void => {
  getPosByCountOld(count, from).forEach((start, i) => {
    const picture = ResUtils.createBitmapByName(textureKey);
    hop(picture, start, parent ?? Director.getGameLayer(), { after: 800 + 100 * i, drop: 20 })
      .to({ x: to[0], y: to[1], ...sized(0.5) }, flightTime(start, to), ease.backIn)
      .call(() => picture.destroy());
  });
};

/** A room that closes forgets its idle coins. */
export const clearCoinAnimation = (): void => {
  for (const clip of [COIN, ENERGY, SCORE, ...GREATER.map(({ clip: greater }) => greater)])
    MCFactory.instance.clear(clip, clip);
};
