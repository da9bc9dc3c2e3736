/*
 * Uses items from the bag while the player is in the hall. Boxes give a drawn or a chosen prize,
 * fragments join into warheads, and other usable items turn into gold. In each case the items are
 * taken first and the gain is given only if that succeeds; then the player is saved and told.
 */
import { BagItemType, PropEnum } from '../../src/config/enums/items';
import { type T_Item, T_Item_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { News, spread } from '../marquee';
import { amountOf, give, isEquipment, type PlayerData, take, totals } from '../player';
import { nameOf, shownCount } from '../words';
import { isDear } from '../worth';

const [USED, TOO_FEW] = [1, 0];
/** Fragments that make a warhead. */
const CHIPS = 10;
const WARHEADS: Readonly<Record<number, PropEnum>> = {
  [PropEnum.CLIP_GOLD_WARHEAD]: PropEnum.GOLD_WARHEAD,
  [PropEnum.CLIP_NUCLEAR_WARHEAD]: PropEnum.NUCLEAR_WARHEAD,
};
/** No picker asks for more. */
const MOST = 100;
/** A box within a box is a rare catch. */
const RARE = 0.1;

const isBox = ({ type }: T_Item): boolean => type === BagItemType.BOX || type === BagItemType.GBBOX_CHOOSE;
/**
 * The weight of a prize in the draw: with two plain prizes and one box the sum is 2.1, so the box
 * comes about one time in 21.
 */
const chanceOf = ([itemId]: readonly [number, number]): number => {
  const item = T_Item_Table.getVoByKey(itemId);
  return item && isBox(item) ? RARE : 1;
};
const draw = ({ props }: T_Item): Reward => {
  let left = Math.random() * props.reduce((sum, prop) => sum + chanceOf(prop), 0);
  // Walks along the prizes, taking off each weight until the random rest falls below zero. The
  // first prize stands in if rounding leaves none.
  const [itemId, count] = props.find((prop) => (left -= chanceOf(prop)) < 0) ?? props[0];
  return { itemId, count };
};

/** Everybody hears what dear things lay in a box. */
export const spreadPrizes = ({ name, vipLevel }: PlayerData, boxId: number, prizes: readonly Reward[]): void => {
  for (const { itemId, count } of prizes.filter(isDear)) {
    spread(News.BOX, vipLevel, name, nameOf(boxId), shownCount(itemId, count), nameOf(itemId));
  }
};

/** Opens boxes; from some the player has picked what he wants. */
const open = (session: Session, box: T_Item, count: number, choice: number): void => {
  const { player } = session;
  const chosen = box.props.find(([itemId]) => itemId === choice);
  const isChoice = box.type === BagItemType.GBBOX_CHOOSE;
  // The choice is checked before the boxes are taken, so a wrong pick costs nothing.
  if ((isChoice && !chosen) || !take(player, box.id, count)) {
    session.send('UseGiftBoxRes', { state: TOO_FEW, itemId: box.id });
    return;
  }
  // Equal prizes are added up, so a hundred boxes give one entry for each kind of item.
  const won = new Map<number, number>();
  for (let i = 0; i < count; i++) {
    const prize = chosen && isChoice ? { itemId: chosen[0], count: chosen[1] } : draw(box);
    won.set(prize.itemId, (won.get(prize.itemId) ?? 0) + prize.count);
  }
  const getItems = [...won].map(([itemId, amount]) => ({ itemId, count: amount }));
  for (const { itemId, count: amount } of getItems) give(player, itemId, amount);
  game.save(player);
  spreadPrizes(player, box.id, getItems);
  session.send('UseGiftBoxRes', { state: USED, itemId: box.id, count, getItems });
};

export const handlers: Handlers = {
  /** In the hall; a seat uses its cards in the pond. */
  UseItemReq(session, { itemId, itemSubId, itemChildId }) {
    const { player, seat } = session;
    const item = T_Item_Table.getVoByKey(itemId);
    if (seat || !item) return;
    // A request for 0 uses one and a request for 250 uses a hundred.
    const count = Math.min(MOST, Math.max(1, itemSubId));
    if (isBox(item)) {
      open(session, item, count, itemChildId);
      return;
    }
    const warhead = WARHEADS[itemId];
    if (!warhead && (!item.recoins || !item.inbag || isEquipment(itemId))) return;
    // Fragments ignore the count asked for and join as far as they go: 37 make 3 warheads, use 30
    // and leave 7. Fewer than ten make none and are refused below.
    const made = warhead ? Math.floor(amountOf(player, itemId) / CHIPS) : 0;
    const used = warhead ? made * CHIPS : count;
    if (!used || !take(player, itemId, used)) {
      session.send('UseItemRes', { state: TOO_FEW, itemId });
      return;
    }
    if (warhead) give(player, warhead, made);
    else give(player, PropEnum.GOLD, item.recoins * used);
    game.save(player);
    // The answer carries the number used as userId and the warheads made as tickets.
    session.send('UseItemRes', { state: USED, itemId, userId: used, tickets: made });
    session.send('MajorParameterChange', totals(player));
  },
};
