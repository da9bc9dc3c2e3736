import { RequesetRoomState as Room } from '../config/enums/status';
import { T_Guide_Table } from '../config/welfare';
import { CONFIG } from '../core/CONFIG';
import { Guide } from '../core/guide/Guide';
import { NotifyEnum } from '../core/NotifyEnum';
import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { NetManager } from '../core/net/NetManager';
import { _Notification_ } from '../core/notify';
import * as LoaderUtils from '../core/res/LoaderUtils';
import { Director } from '../core/screens/Director';
import { addLoadRoomUI, closeLoadRoomUI, getUserId, quickStart, um } from '../core/session/GlobalManager';
import { SoundMgr } from '../core/sound/SoundMgr';
import * as UIUtil from '../core/ui/UIUtil';
import { clearTimer, setTimer } from '../engine/ticker';
import { AppMsg, MsgActionDefine } from '../proto';

/** The hall's own step of the guide: it points at the start button. */
export const HALL_STEP = 999;
const PATIENCE = 3000;
/** Whoever isn't on his way by then plays from the hall. */
const STAYS = 10_000;

const askForRoom = (): void => NetManager.send(new AppMsg.AutoInRoomMsg(), MsgActionDefine.AutoInRoomMsg);

/** One tap into a room. While the guide runs the client chooses it, else the server. */
export const onStartButtonClick = (): void => {
  if (CONFIG.openGuide) quickStart();
  else {
    UIUtil.startLoading();
    askForRoom();
  }
};

/** The player's purse as it is after his gift. */
export const showPurse = (): void => {
  const change = { userId: getUserId(), isTween: true };
  _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_COINS, { ...change, count: um().getCoins() });
  _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_MONEY, { ...change, count: um().getMoney() });
};
/** The guide is over, as most menus are closed while it runs, and play begins. */
export const enterFirstRoom = (): void => {
  Guide.asyncGuideId(HALL_STEP);
  Guide.endGuide();
  LoaderUtils.destoryGroups(CONFIG.guide_room_groupres_name);
  askForRoom();
};

export const playLobbyMusic = (): void => SoundMgr.playBGM('bgm_lobby');

/** What happens by itself when somebody new stands in the hall. */
export class FirstEntry {
  /** Music is large, and a newcomer only passes through: his first pond comes before it. */
  passes = false;
  private timer = -1;

  check(): void {
    if (!CONFIG.openGuide) return;
    const step = um().getGuideID();
    if (step === 0) this.skipNewPlayerGiftAndEnterRoom();
    if (step <= 0) return;
    Guide.tGuide = T_Guide_Table.getVoByKey(HALL_STEP);
    Guide.openGuide();
  }
  /** The newcomer takes his gift and plays at once. */
  skipNewPlayerGiftAndEnterRoom(): void {
    this.passes = CONFIG.isFirstEnterRoom = true;
    // He has no use for a hall that is still being built.
    addLoadRoomUI(Director.depth, Room.ROOM1);
    const begin = (): void => this.begin();
    MessageDispatcher.register(MsgActionDefine.GetNewPlayerGift, begin);
    NetManager.send(new AppMsg.GetNewPlayerGift(), MsgActionDefine.GetNewPlayerGift);
    this.timer = setTimer(begin, PATIENCE);
  }
  /** With or without an answer. */
  private begin(): void {
    this.destroy();
    showPurse();
    enterFirstRoom();
    this.timer = setTimer(() => um().getRoomType() === Room.HALL && this.stay(), STAYS);
  }
  private stay(): void {
    closeLoadRoomUI();
    playLobbyMusic();
  }
  destroy(): void {
    clearTimer(this.timer);
    this.timer = -1;
    MessageDispatcher.unregister(MsgActionDefine.GetNewPlayerGift);
  }
}
