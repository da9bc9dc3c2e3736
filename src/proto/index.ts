import './plainNumbers';

export { AppMsg } from '../../build/proto/messages';
export { type MessageName, type MessageOf, type MessageUnder, type MsgAction, MsgActionDefine, typeNames } from './ids';
