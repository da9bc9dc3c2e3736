import { EVENTS } from '../../config/eventList';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import { askAndWait } from '../../core/session/orders';
import { MsgActionDefine as Id } from '../../proto';

/** What the one message of the carnival asks for, and its answers repeat. */
export enum Ask {
  Days = 1,
  Sign = 2,
  Album = 3,
  Claim = 4,
  Draw = 5,
  Tasks = 6,
  Packs = 7,
  Task = 8,
}
export const ask = (type: Ask, id?: number): void => askAndWait({ type, id }, Id.JnhInfoReq);

/** Something waits on a tab that doesn't know of it yet. */
export const lightDot = (tab: number): void => Director.getModelByKey(RedPointModel).setRed(EVENTS.carnival.red, tab);
