/*
 * Translates message names into their numeric ids and back; an id that no message has gives
 * undefined.
 */
import { MsgActionDefine } from '../src/proto';
import type { MessageName } from './connection';

const names = new Map(Object.entries(MsgActionDefine).map(([name, id]) => [id as number, name as MessageName]));

export const idOf = (name: MessageName): number => MsgActionDefine[name];
export const nameOf = (id: number): MessageName | undefined => names.get(id);
