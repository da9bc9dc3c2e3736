import './plainNumbers';

export { AppMsg } from '../../build/proto/messages';
export { type MsgAction, MsgActionDefine, typeNames } from './ids';
