import type { Handlers } from '../connection';
import { totals } from '../player';

/** Switches of a quiet hall. */
const ZZ_GIFT = 35;

export const handlers: Handlers = {
  ClientParamReq(session, { type }) {
    session.send('ClientParamRes', { type, params: [{ key: ZZ_GIFT, value: 0 }] as never });
  },
  ActivityCenter(session) {
    session.send('ActivityCenter', { info: [] });
  },
  MailReq(session) {
    session.send('MailRes', { mails: [] });
  },
  CollectInitPush(session) {
    session.send('CollectInitPush', { cfgJson: '{}', fishInfo: [], pbIdx: 0 });
  },
  BossFightBaseInfoReq(session) {
    session.send('BossFightBaseInfoRes', { state: 0, isOpen: false });
  },
  SynCoinItem(session) {
    session.send('MajorParameterChange', totals(session.player));
  },
};
