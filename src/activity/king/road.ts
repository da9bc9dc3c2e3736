/*
 * Holds what the road's window, page and rows share: the theme, the point item, access to the
 * model and the claim request, whose flag tells a task from a prize.
 */
import { KingTaskModel } from '../../core/model/tasks';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { MsgActionDefine as Id } from '../../proto';

export const THEME = 'road';
/** The king's points, as an item. */
export const POINTS = 30006;
export const [TASK, PRIZE] = [0, 1];

export const king = (): KingTaskModel => Director.getModelByKey(KingTaskModel);
export const claim = (kingTaskId: number, isGetScoreRwd: number): void =>
  NetManager.send({ kingTaskId, isGetScoreRwd }, Id.KingTaskRwdReq);
