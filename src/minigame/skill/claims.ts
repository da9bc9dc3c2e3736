import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { CenterEvent } from '../../core/CenterEvent';
import { NetManager } from '../../core/net/NetManager';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { synProp, um } from '../../core/session/player';
import { syncBagItem } from '../../core/session/rewards';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

interface Claim {
  userId: number;
  end: AppMsg.SGameReq;
  /** Whether it was sent since this scene began. */
  isSent: boolean;
}
/** What was won last, until the server has surely heard of it: a dead line takes a claim without a word. */
let open: Claim | undefined;
let timer = -1;

const send = (claim: Claim): void => {
  claim.isSent = true;
  NetManager.send(claim.end, Id.SGameReq);
  // Nothing answers it, but the totals that are asked for behind it come after it.
  synProp();
};
/** Asks for the score of a game, whose end has the number `type`. On a broken line that waits for the next hall. */
export const claimScore = (type: number, score: number): void => {
  if (score <= 0) return;
  open = { userId: um().getUserId(), end: new AppMsg.SGameReq({ type, cost: score }), isSent: false };
  if (!NetManager.settled || !NetManager.getConneStaus()) return;
  send(open);
  syncBagItem([{ itemId: PropEnum.GOLD, count: score }]);
};
/** It may have been paid before the line broke: what the purse holds is left to the totals. */
const claimAgain = (): void => {
  const player = um();
  const isInHall = player.getIsLogin() && player.getRoomType() === RequesetRoomState.HALL;
  if (open?.userId === player.getUserId() && isInHall && NetManager.getConneStaus()) send(open);
};

Director.beforeScene(() => {
  if (!open) return;
  open.isSent = false;
  clearTimer(timer);
  timer = setTimer(claimAgain, 0);
});
EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, () => {
  if (open?.isSent && NetManager.settled && !NetManager.totalsAsked) open = undefined;
});
