import { PropEnum } from '../../config/enums/items';
import type { Container } from '../../engine/display';
import { BossModel } from '../model/BossModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { isMe } from '../ui/me';
import { MathUtils } from '../util/MathUtils';
import { FlyItem, flyPool } from './FlyItem';
import { ShoujiGame } from './ShoujiGame';
import { aside, flightTime, onRing, type Spot } from './scatter';

/** What can fly: an entry of any reward list. */
export interface Won {
  itemId: number;
  count: number | string;
}

const MOST = 10;
const MOST_GOLD = 50;
const MOST_OF_AN_ITEM = 30;
/** Points of the boss hunters, and their boards: who wins some has to ask for them again. */
const HUNTER_POINTS = 60018;
const HUNTER_BOARDS = [6, 7];

const launch = (
  itemId: number,
  from: Spot,
  to: Spot,
  parent: Container | null | undefined,
  userId: number,
  index: number,
  popSound = true,
): FlyItem => {
  const icon = flyPool.pop() ?? new FlyItem();
  icon.position.set(from[0], from[1]);
  icon.play(itemId, to, flightTime(from, to), userId, index, popSound);
  (parent ?? Director.getGameLayer()).addChild(icon);
  return icon;
};

/** Icons of one caught item fly from the fish to the seat. */
export const flyItems = (
  count: number,
  itemId: number,
  from: Spot,
  to: Spot,
  parent?: Container | null,
  userId = 0,
  noScatter = false,
): void => {
  let icons = Math.min(count, MOST);
  const [width, height] = icons >= 3 && icons <= 5 ? [100, 90] : [200, 125];
  if (itemId === PropEnum.FISH_TICKIT) {
    if (isMe(userId)) _Notification_.send(NotifyEnum.POP_EXCHANGE, { count: icons, gunPos: to });
    if (icons < 1) icons = 2;
  }
  for (let i = 0; i < icons; i++) {
    let [x, y] = from;
    if (!noScatter) {
      x += aside(width);
      y += aside(height);
      if (y < 0) y = MathUtils.randomInt(35, height);
    }
    launch(itemId, [x, y], to, parent, userId, i, false);
    if (itemId === HUNTER_POINTS) Director.getModelByKey(BossModel).dropBoards(...HUNTER_BOARDS);
  }
};

/** One icon each, at most ten, out of a ring; the last one to start calls back as it lands. */
const flyFromRing = (
  { itemId, count }: Won,
  to: Spot,
  around: Spot,
  parent: Container | null | undefined,
  userId: number,
  onLanded?: (() => void) | null,
): void => {
  let last: FlyItem | undefined;
  const icons = Math.min(Number(count), MOST);
  for (let i = 0; i < icons; i++) last = launch(itemId, onRing(...around), to, parent, userId, i);
  last?.setCallBack(onLanded);
};
/** A reward flies to a panel's counter, which hears how much it is. */
export const flyPropToUI = (
  item: Won,
  to: Spot,
  fromX: number,
  fromY: number,
  parent?: Container | null,
  onLanded?: ((count: Won['count']) => void) | null,
  userId = 0,
): void => flyFromRing(item, to, [fromX, fromY], parent, userId, onLanded && (() => onLanded(item.count)));
/** A reward flies from straight above or below its target. */
export const flyPropByItemID = (
  item: Won,
  to: Spot,
  fromY: number,
  parent?: Container | null,
  onLanded?: (() => void) | null,
  userId = 0,
): void => flyFromRing(item, to, [to[0], fromY], parent, userId, onLanded);

/** A whole big win flies to the seat, coins or energy first. */
export const flyProp = (
  goldCount: number,
  items: readonly (Won | null | undefined)[],
  to: Spot,
  fromY: number,
  parent?: Container | null,
  onLanded?: (() => void) | null,
  userId = 0,
  asEnergy = false,
): void => {
  const coins: Won[] = [];
  const others: Won[] = [];
  for (const item of items) {
    const itemId = Number(item?.itemId ?? PropEnum.GOLD);
    if (!item || itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY) {
      coins.push({ itemId: asEnergy ? PropEnum.ENERGY : PropEnum.GOLD, count: Math.min(goldCount, MOST_GOLD) });
    } else others.push({ itemId, count: Math.min(Number(item.count), MOST_OF_AN_ITEM) });
  }
  let last: FlyItem | undefined;
  [...coins, ...others].forEach(({ itemId, count }, entry) => {
    for (let i = 0; i < Number(count); i++) last = launch(itemId, onRing(to[0], fromY), to, parent, userId, entry);
  });
  if (last) last.setCallBack(onLanded);
  else onLanded?.();
};
/** How many coins a big win is shown with. */
export const getFlyPropNum = (value: number): number => (value < 1000 ? 10 : value < 2000 ? 20 : 30);

/** A collection card for each fish flies to the seat. */
export const flyCard = (fishIds: readonly number[], to: Spot, fromY: number, parent?: Container | null): void => {
  fishIds.forEach((fishId, i) => {
    const card = ShoujiGame.take();
    card.setOrignPos(...onRing(to[0], fromY));
    card.setParent(parent ?? Director.getGameLayer());
    card.play(fishId, to, i);
  });
};
