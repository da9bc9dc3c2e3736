import { EVENTS } from '../../src/config/eventList';
import { type T_Endless, T_Endless_Table, T_Endlessaward_Table } from '../../src/config/events';
import { T_Shop_Table } from '../../src/config/general';
import { paidIn } from '../../src/config/links';
import type { Reward } from '../../src/config/table';
import { pick, toRewards } from '../calendar';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { addToResult } from '../deliveries';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { packed } from '../handOver';
import { sendLeft } from '../mails';
import type { Given, Offer } from '../offers';
import { giveAll, type PlayerData } from '../player';
import type { PopUps } from '../popUps';

const { key: KEY, red: RED } = EVENTS.treasure;
const [LINK, CHEST] = [1, 2];
const [SEASONS, FIRST] = [7, 27];
/** The dresses of the window, in turn. */
const LOOKS = [1, 3, 4];
/** The pop-up that opens its window, and the gun from which on the hall shows its button. */
const POP_UP = 1008;
const [, FROM_GUN] = EVENTS.treasure.on.hallLeft1;

interface Chain {
  /** The link that was taken last. */
  pos: number;
  points: number;
  chests: number[];
}
const fresh = (): Chain => ({ pos: 0, points: 0, chests: [] });
const chestsOf = (run: Run) => T_Endlessaward_Table.getWithSession(FIRST + turnOf(run, SEASONS));
/** The chests that are full and not taken yet. */
const openChests = ({ points, chests }: Chain, run: Run) =>
  chestsOf(run).filter(({ id, target }) => points >= target && !chests.includes(id));

/** A chain of gifts: each is taken before the next, and some have to be bought. */
const treasure: EventRow<Chain> = {
  ...listed('treasure'),
  params: (run) => [{ key: KEY, value: (FIRST + turnOf(run, SEASONS)) * 10 + LOOKS[turnOf(run, LOOKS.length)] }],
  close(player, state, run) {
    const left = openChests(state, run).map(({ award }) => award);
    sendLeft(player, '无尽宝藏', '活动', toRewards(left));
  },
};
export const events = [treasure];
export const popUps: PopUps = ({ maxGunId }) => (runOf(treasure) && maxGunId >= FROM_GUN ? [POP_UP] : []);
const stateFor = (player: PlayerData): Chain | undefined => stateOf(player, treasure, fresh);
const nextOf = (player: PlayerData): T_Endless | undefined => {
  const state = stateFor(player);
  return state && T_Endless_Table.getVoByKey(state.pos + 1);
};

const tell = (session: Session): void => {
  const state = stateFor(session.player);
  if (!state) return;
  const { pos, points, chests } = state;
  session.send('EndlessInfoRes', { pos, lvInfo: { lvPoint: points, getAward: chests } });
};
const goOn = (state: Chain, { id, award1 }: T_Endless): void => {
  state.pos = id;
  state.points += award1;
};

/** Who has opened the chain on this visit. */
const lookers = new WeakSet<Session>();
/** Links that are paid for: `bought` hands them over within the same turn. */
const owed = new WeakMap<PlayerData, () => Given[]>();
/** Who looks at the chain is given a link behind its purchase, as he is given a free one; all others with it. */
const keepBack = (player: PlayerData, shopId: number): [] | undefined => {
  const session = [...game.connectionsOf(player.id)].at(-1);
  if (!session || !lookers.has(session)) return undefined;
  owed.set(player, packed(player, T_Shop_Table.getVoById(shopId)!));
  return [];
};

const links = T_Endless_Table.getAllVo().filter(({ isfree }) => isfree !== 1);
export const offers: Record<number, Offer> = Object.fromEntries(
  links.flatMap((link) => {
    const ids = [link.awardc[0][0], link.awardp[0][0]];
    return ids.map((id): [number, Offer] => [
      id,
      {
        times: 1,
        per: treasure,
        twins: ids.filter((twin) => twin !== id),
        may: (player) => nextOf(player)?.id === link.id,
        hands: (player) => keepBack(player, id),
        bought(session) {
          const { player } = session;
          const addItem = owed.get(player)?.() ?? [];
          owed.delete(player);
          if (addItem.length) addToResult(player, id, addItem);
          const state = stateFor(player);
          if (state) goOn(state, link);
          game.save(player);
          tell(session);
          if (addItem.length) session.send('EndlessAwardRes', { addItem });
          tellDue(player);
        },
      },
    ]);
  }),
);

export const due: Due = (player) => {
  const [state, run] = [stateFor(player), runOf(treasure)];
  if (!state || !run) return [];
  return dotsOf(RED, { [LINK]: nextOf(player)?.isfree === 1, [CHEST]: openChests(state, run).length > 0 });
};

/** What a free link gives: all of it, or one of a box's amounts, the greater the rarer. */
const giftOf = (link: T_Endless, room: number): Reward[] => {
  const { all, isBox } = paidIn(link, room);
  return toRewards(isBox ? [pick(all, ([, amount]) => 1 / amount)] : all);
};

export const handlers: Handlers = {
  EndlessInfoReq(session) {
    lookers.add(session);
    tell(session);
  },
  EndlessAwardReq(session, { type, configId }) {
    const { player, seat } = session;
    const [state, run] = [stateFor(player), runOf(treasure)];
    if (!state || !run) return dismiss(session);
    let won: Reward[] = [];
    if (type) {
      const chest = openChests(state, run).find(({ id }) => id === configId);
      if (chest) {
        state.chests.push(chest.id);
        won = toRewards([chest.award]);
      }
    } else {
      const link = nextOf(player);
      if (link?.id === configId && link.isfree === 1) {
        goOn(state, link);
        won = giftOf(link, seat?.room.type ?? 0);
      }
    }
    if (!won.length) return refuse(session);
    giveAll(player, won);
    game.save(player);
    tell(session);
    session.send('EndlessAwardRes', { addItem: won });
    tellDue(player);
  },
};
