/** Names of the client's own events, and of the calls to and from a native shell. */
export const CenterEvent = {
  GAME_ENTER_FRAME: 'GAME_ENTER_FRAME',

  UPDATE_ALLHB: 'UPDATE_ALLHB',
  CHANGE_SKIN: 'CHANGE_SKIN',
  DRAG_END: 'DRAG_END',
  /** Something was bought: {shopId, items}. */
  BOUGHT: 'BOUGHT',
  /** Midnight has passed, in the hall or a pond: what was used up yesterday is there again. */
  NEW_DAY: 'NEW_DAY',
  /** Beside a pond events have come and gone at midnight; the hall is built anew. */
  DAY_TURNED: 'DAY_TURNED',

  // The shell calls back.
  NATIVE_KEYEVENT: 'keyEvent',
  NATIVE_GAME_ITEM_BACK: 'getItemBack',
  NATIVE_GAME_ITEM_BACK1: 'getItemBack',
  NATIVE_LOGIN_QD: 'onQDLoginBack',
  NATIVE_PAY_QD: 'onQDPayBack',
  NATIVE_DATA_QD: 'onQDDataBack',
  NATIVE_CANNEL_ID: 'onQDCannelIDBack',
  NATIVE_CANNEL_ZFTYPE: 'onQDCannelZFTypeBack',
  NATIVE_FLAG: 'onQDFlagBack',

  // The client calls the shell.
  SNATIVE_EXITGAME: 'exitGame',
  SNATIVE_CLOSE_LOADING_VIEW: 'closeLoadingView',
  SNATIVE_GET_ITEM: 'getItem',
  SNATIVE_GET_ITEM1: 'getItem',
  SNATIVE_SET_ITEM: 'setItem',
  SNATIVE_LOGIN_QD: 'loginQD',
  SNATIVE_PAY_QD: 'payQD',
  SNATIVE_DATA_QD: 'dataQD',
  SNATIVE_CANNEL_DATA: 'cannelData',
  SNATIVE_YSZC: 'yszc',
} as const;
