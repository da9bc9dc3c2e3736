import type { Handlers } from './connection';

/** What the client waits for although there is nothing to tell. A feature that answers one of these takes its place. */
export const silence: Handlers = {
  ActivityCenter: (session) => session.send('ActivityCenter'),
  BossFightBaseInfoReq: (session) => session.send('BossFightBaseInfoRes', { state: 0, isOpen: false }),
  SimpleRoomMessage: (session, { roomid }) =>
    session.send('SimpleRoomMessage', { roomid, rank: 0, score: 0, value: 0 }),
  TFInfoReq: (session) => session.send('TFInfoRes'),
};
