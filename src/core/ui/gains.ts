import { PropEnum } from '../../config/enums/items';
import type { Container } from '../../engine/display';
import { loadGroup as loadQuietly } from '../../engine/resources';
import { CONFIG } from '../CONFIG';
import type { Spot } from '../effects/scatter';
import { after, type Script } from '../motion/script';
import { Director } from '../screens/Director';
import { coinsHere, openPayout } from '../session/payouts';
import { syncBagItem } from '../session/rewards';
import { CommonGainView } from './CommonGainView';
import { CommonGameGainView } from './CommonGameGainView';
import type { Shown } from './ItemUI';
import { MultGainView } from './MultGainView';
import { myId } from './me';
import { awardOf, UserLvUpView } from './UserLvUpView';

type Run = (() => void) | null | undefined;
type Parent = Container | null | undefined;

/** What runs at the end credits the player who has won it, and nobody who has logged in since. */
const forMe = (run: Run): (() => void) | undefined => {
  if (!run) return undefined;
  const winner = myId();
  return () => {
    if (myId() === winner) run();
  };
};
/** What gives up the pop-ups whose pictures are on their way. */
const coming = new Set<() => void>();
/** Loads a pop-up's pictures, and covers nothing that still plays; what was won shows without them as well. */
const withGroup = (name: string, open: () => void, dropped: () => void): void => {
  const once = (how: () => void) => (): void => {
    if (coming.delete(giveUp)) how();
  };
  const giveUp = once(dropped);
  coming.add(giveUp);
  loadQuietly(name, { done: once(open) });
};

// ── One line of rewards, one after the other ─────────────────────────────────

interface Gain {
  root: Parent;
  items: readonly Shown[];
  callBack?: () => void;
  winner: number;
}
let gainView: CommonGainView | undefined;
const GainList: Gain[] = [];

/** The session frees it after a new login, whatever became of the last pop-up. */
export const gains = {
  /** One shows, or its pictures are on their way. */
  isGainShowIng: false,
};
/** Games that have the whole screen; none outlives its scene. */
const games = new Set<object>();
/** No reward shows, and no game has the whole screen. */
export const isScreenFree = (): boolean => !gains.isGainShowIng && !games.size;
/** So often it looks whether something is still on show. */
const GLANCE = 100;
/** What shows now or comes right behind is seen first. */
export function* allSeen(): Script {
  do yield after(GLANCE);
  while (!isScreenFree());
}
/** What was won elsewhere is shown once the game is over: that is when to call what this answers. */
export const holdGains = (): (() => void) => {
  const game = {};
  games.add(game);
  return () => {
    if (games.delete(game)) showNext();
  };
};

const show = ({ root, items, callBack }: Gain): void => {
  gains.isGainShowIng = true;
  const open = (): void => {
    gainView ??= new CommonGainView();
    if (gainView.setData(root ?? Director.getUILayer(), items, () => end(callBack))) return;
    gains.isGainShowIng = false;
    showNext();
  };
  if (gainView) open();
  else withGroup('gainui', open, () => end(callBack));
};
const end = (callBack: Run): void => {
  gains.isGainShowIng = false;
  try {
    callBack?.();
  } finally {
    showNext();
  }
};
/** The newest request first. */
const showNext = (): void => {
  while (isScreenFree()) {
    const gain = GainList.pop();
    if (!gain) return;
    if (gain.winner === myId()) show(gain);
  }
};

/** Shows what was won; `onClosed` runs once the player has closed it. While one shows, or a game plays, others wait. */
export const openCommonGainByPos = (parent: Parent, items: readonly Shown[], onClosed?: Run): void => {
  if (isScreenFree()) show({ root: parent, items, callBack: forMe(onClosed), winner: myId() });
  else queueGain(items, onClosed);
};
/** Shows what was won after the pop-up that is on screen, or the next one. */
export const queueGain = (items: readonly Shown[], onClosed?: Run): void => {
  GainList.push({ root: null, items, callBack: forMe(onClosed), winner: myId() });
  // A window that opened meanwhile may cover the one that all others wait for.
  if (gainView?.isOpen && !games.size) gainView.parent?.addChild(gainView);
};

// ── Much at once ─────────────────────────────────────────────────────────────

export let multGainView: MultGainView | undefined;

export const openMultGainByPos = (items: readonly Shown[], onClosed?: Run): void => {
  const ended = forMe(onClosed);
  const open = (): void => {
    multGainView ??= new MultGainView();
    multGainView.play(items, ended);
    Director.getUILayer().addChild(multGainView);
  };
  if (multGainView) open();
  else withGroup('multgain', open, () => ended?.());
};

// ── Small games and levels ───────────────────────────────────────────────────

let gameGainView: CommonGameGainView | undefined;

export const openCommonGameGain = (parent: Parent, item?: Shown | null, onDone?: Run, animation = 'result'): void => {
  const open = (): void => {
    gameGainView ??= new CommonGameGainView();
    gameGainView.play(item, onDone, animation);
    (parent ?? Director.getUILayer()).addChild(gameGainView);
  };
  if (gameGainView) open();
  else withGroup('gamegainui', open, () => onDone?.());
};

let userLvUping = false;
let lvUpView: UserLvUpView | undefined;

/** Celebrates a new level; one at a time, and when it is its turn. The rewards fly to the given place. */
export const openUserLvup = (
  level: number,
  targetPos: Spot = [0, 0],
  turn: (celebrate: () => Container | undefined) => void = (celebrate) => celebrate(),
): void => {
  const awards = awardOf(level);
  if (!awards) return;
  syncBagItem(awards, false);
  const coins = CONFIG.getCoinsByItems(awards);
  const pay = coins && coinsHere() === PropEnum.GOLD ? openPayout(myId(), coins) : null;
  if (userLvUping) {
    pay?.book();
    return;
  }
  userLvUping = true;
  const open = (): Container => {
    lvUpView = new UserLvUpView(level, awards, pay, targetPos, () => {
      userLvUping = false;
      lvUpView = undefined;
    });
    return Director.getGameLayer().addChild(lvUpView);
  };
  // Nothing covers the pond meanwhile. It brings the payout, so it also opens without its pictures: then it ends at once.
  const give = (): Container | undefined => (coming.delete(give) ? open() : undefined);
  coming.add(give);
  loadQuietly(UserLvUpView.resGroups, { done: () => turn(give) });
};

// ── The end of a scene ───────────────────────────────────────────────────────

/** Pages follow one another from their callbacks; nobody wins more than that. */
const MOST_PAGES = 100;

/** Left open they would block all that comes later: everything ends, and whoever waits for an end hears of it. */
const endAll = (): void => {
  games.clear();
  const isBusy = (): unknown => coming.size || GainList.length || gainView?.isOpen || multGainView?.isOpen;
  for (let i = 0; i < MOST_PAGES && isBusy(); i++) {
    const waiting = GainList.splice(0);
    for (const giveUp of [...coming]) giveUp();
    gainView?.close();
    multGainView?.close();
    for (const { callBack } of waiting) callBack?.();
  }
  lvUpView?.destroy();
};
Director.beforeScene(endAll);
