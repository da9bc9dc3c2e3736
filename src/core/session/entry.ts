import { RequesetRoomState as Room } from '../../config/enums/status';
import { silentFor } from '../../engine/line';
import { isGroupLoaded } from '../../engine/resources';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { GoldDebugModel } from '../model/GoldDebugModel';
import { RoomModel } from '../model/RoomModel';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { NetManager } from '../net/NetManager';
import * as LoaderUtils from '../res/LoaderUtils';
import { dbFiles, ResUtils } from '../res/ResUtils';
import { Director } from '../screens/Director';
import { SoundMgr } from '../sound/SoundMgr';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { showScene } from './hall';
import { addLoadRoomUI, bringLoadPicture, closeLoadRoomUI, updateLoadRoom } from './loadViews';
import { synProp, um } from './player';
import { rcvFishingHit, rcvPlayerInfos, rcvPondFishes } from './seats';
import { scenes, session } from './session';

const PATIENCE = 10_000;
/** A line over which nothing has come for this long is dead; one that is slow isn't. */
const STANDSTILL = 15_000;
const GUN = 'room_gun';
const REFUSED = '进入房间失败~';
const NO_DOWNLOAD = '下载失败,请检查网络是否正确';
const CLOSED = '当前活动暂未开启';
/** Rooms that a quick start doesn't come back to. */
const PASSING: ReadonlySet<number> = new Set([Room.DjsRoom, Room.WorldB1Room_Classic, Room.WorldB1Room_Energy]);

const room = (): RoomModel => Director.getModelByKey(RoomModel);

// ── One entry at a time ──────────────────────────────────────────────────────

/** A way into a room: what comes back for an older one no longer counts. */
interface Entry {
  /** Where the player stands meanwhile. */
  from: number;
  timer: number;
}
let entry: Entry | undefined;

const rest = (): void => {
  if (entry) clearTimer(entry.timer);
};
/** One thing at a time is waited for. */
const waitFor = (ms: number, late: () => void): void => {
  rest();
  if (entry) entry.timer = setTimer(late, ms);
};
/** The server has some seconds for its next answer. */
const expectAnswer = (): void => waitFor(PATIENCE, () => giveUp(REFUSED));
const expectBytes = (ms = STANDSTILL): void =>
  waitFor(ms, () => {
    const left = STANDSTILL - silentFor();
    if (left > 0) expectBytes(left);
    else giveUp(NO_DOWNLOAD);
  });
const begin = (from: number): void => {
  endEntry();
  entry = { from, timer: -1 };
};
/** Nothing that still arrives of it counts. */
export const endEntry = (): void => {
  rest();
  entry = undefined;
  LoaderUtils.clearCostomCallBack();
};

/** Back to where the player came from: the hall as it stands, or the hall's server when a room was left. */
const giveUp = (tip?: string): void => {
  const stays = entry?.from === Room.HALL && !session.atRoom;
  endEntry();
  UIUtil.closeLoading();
  closeLoadRoomUI();
  if (stays) {
    if (tip) popTips(tip);
    um().setRoomType(Room.HALL);
    // Totals that came on the way were taken for those of a room.
    synProp();
  } else backToHall(tip);
};
/** Leaves the room's server for the hall's; its login answer builds the hall. */
export const backToHall = (reason = ''): void => {
  endEntry();
  Object.assign(session, { leaving: false, reason });
  NetManager.clearTimerFlag();
  room().clearRoom();
  removeListenerIntoRoom();
  session.atRoom = false;
  NetManager.reconnHall();
};

/** A connection that breaks in the hall takes an entry with it; to a room's server the connection finds its own way. */
export const entryBroken = (): void => {
  if (!entry) return;
  if (session.atRoom) {
    rest();
    return;
  }
  endEntry();
  UIUtil.closeLoading();
  closeLoadRoomUI();
  um().setRoomType(Room.HALL);
};

// ── The way, step by step ────────────────────────────────────────────────────

export const addListenerIntoRoom = (): void => {
  MessageDispatcher.register(Id.RoomInfoRes, roomInfoResBack);
  MessageDispatcher.register(Id.IntoRoomRes, intoRoomResBack);
};
export const removeListenerIntoRoom = (): void => {
  for (const id of [Id.RoomInfoRes, Id.IntoRoomRes, Id.PondFishes]) MessageDispatcher.unregister(id);
};

/** Asks for a seat; until the player has it or is refused, nothing more is asked. */
export const sendIntoRoom = (roomType: number, single = false): void => {
  if (entry) return;
  session.leaving = false;
  const player = um();
  begin(session.atRoom ? player.getRoomType() : Room.HALL);
  UIUtil.startLoading();
  player.setRoomType(roomType);
  room().single = single;
  NetManager.send(new AppMsg.RoomFishVoIdReq({ roomid: roomType }), Id.RoomFishVoIdReq);
  expectAnswer();
};

export const roomFishVoIdBack = ({ fishes, roomid }: AppMsg.RoomFishVoIdRes): void => {
  // It may have been asked for on the way to a room that nobody waits for any more.
  if (!entry || (fishes.length && roomid !== um().getRoomType())) return;
  if (!fishes.length) {
    Log.info('获取房间鱼资源列表错误');
    giveUp(REFUSED);
    return;
  }
  room().addFishVOIds(fishes);
  const request = new AppMsg.RoomInfoReq({
    userId: um().getUserId(),
    type: roomid,
    roomId: CONFIG.isMatch(roomid) ? CONFIG.subMatchId : roomid,
    isAlone: room().single ? 1 : 0,
  });
  NetManager.send(request, Id.RoomInfoReq);
  expectAnswer();
};

const roomInfoResBack = (reply: AppMsg.RoomInfoRes): void => {
  if (!entry) return;
  MessageDispatcher.unregister(Id.RoomInfoRes);
  Log.info(`进入房间:${reply.flag}`);
  UIUtil.closeLoading();
  if (reply.flag === 1) {
    session.roomInfoMsg = reply;
    connectRoom();
    return;
  }
  closeLoadRoomUI();
  backToHall(reply.flag === 2 ? CLOSED : REFUSED);
};

export const connectRoom = (): void => {
  const info = session.roomInfoMsg;
  if (!info) return;
  um().setRoomId(info.roomId);
  session.atRoom = true;
  expectAnswer();
  NetManager.resetNet(info.ip, info.port, () => {
    room().clearRoom();
    um().setRoomType(info.type);
    loadRoomGroup(info.type);
  });
};

/** Brings what the room needs; a player who only comes back has it. */
export const loadRoomGroup = (roomType: number, reconnect = false): void => {
  const name = CONFIG.room_groupres_name;
  if (NetManager.reconning && isGroupLoaded(name)) {
    resLoadedFun(reconnect);
    return;
  }
  expectBytes();
  addLoadRoomUI(Director.depth, roomType);
  SoundMgr.dispose();
  const asked = entry;
  bringLoadPicture(roomType, () => asked === entry && bringRoom(name, roomType));
};
const ownGun = (): string[] => {
  const gun = CONFIG.getEquipSkinByRoomer(um());
  return gun ? dbFiles(gun.resUrl) : [];
};
const bringRoom = (name: string, roomType: number): void => {
  const wasThere = isGroupLoaded(name);
  const asked = entry;
  const gun = ownGun();
  LoaderUtils.loadBehind(GUN, gun);
  // A gun that never comes keeps nobody out of the pond.
  const artThere = (): void => {
    if (gun.length) ResUtils.loadKeys(gun, () => asked === entry && artLoaded());
    else artLoaded();
  };
  LoaderUtils.loadCustomGroup(
    name,
    LoaderUtils.getRoomGroupByServer(room().getFishRealVoids(), roomType),
    artThere,
    () => giveUp(NO_DOWNLOAD),
    updateLoadRoom,
  );
  // What both rooms need has stayed; the rest of the last one went with the new list.
  if (wasThere) LoaderUtils.destoryGroups(name);
};

/** The scripts of ponds came behind the login: mostly they are there long before the art. */
const artLoaded = (): void => {
  if (!scenes.bringRooms) {
    resLoadedFun();
    return;
  }
  const asked = entry;
  scenes.bringRooms().then(
    () => asked === entry && resLoadedFun(),
    () => asked === entry && giveUp(NO_DOWNLOAD),
  );
};
export const resLoadedFun = (reconnect = false): void => {
  const player = um();
  const info = session.roomInfoMsg;
  const request = new AppMsg.IntoRoomReq({
    roomId: info?.roomId ?? player.getRoomId(),
    type: info?.type ?? player.getRoomType(),
    userId: player.getUserId(),
    account: player.getAccount(),
    identity: CONFIG.msgToken,
    reConnect: reconnect ? 1 : 0,
  });
  NetManager.send(request, Id.IntoRoomReq);
  expectAnswer();
};

const intoRoomResBack = (reply: AppMsg.IntoRoomRes): void => {
  if (!entry) return;
  if (reply.flag === 2) {
    giveUp();
    return;
  }
  CONFIG.reConnect = reply.reConnect;
  rcvPlayerInfos(reply);
  UIUtil.startLoading();
  CONFIG.surperZhaoHuanBoss = reply.state;
  MessageDispatcher.register(Id.PondFishes, pondFishesBack);
  NetManager.send(new AppMsg.PondFishes(), Id.PondFishes);
  expectAnswer();
};

const pondFishesBack = (message: AppMsg.PondFishes): void => {
  if (!entry) return;
  endEntry();
  UIUtil.closeLoading();
  CONFIG.isForzen = message.isForzen === 1;
  rcvPondFishes(message);
  // The room takes these over as soon as its seats are drawn.
  for (const id of [Id.PondFishes, Id.FishingHitRes]) MessageDispatcher.unregister(id);
  MessageDispatcher.register(Id.PondFishes, rcvPondFishes);
  MessageDispatcher.register(Id.FishingHitRes, rcvFishingHit);
  intoRoom(um().getRoomType());
};

export const intoRoom = (roomType: number): void => {
  Director.getModelByKey(GoldDebugModel).initEnterRoom(um().getCoins());
  if (!PASSING.has(roomType)) CONFIG.CACHE_ROOMID = roomType;
  showScene(scenes.room(roomType));
  NetManager.reconning = false;
};

/** Takes the old seat again over a new connection to its room. */
export const reConnect2Room = (roomType: number): void => {
  if (session.leaving) {
    backToHall();
    return;
  }
  // When a change to another room broke on its way, the seat is still in the old one.
  const seated = session.roomInfoMsg?.type ?? roomType;
  begin(seated);
  um().setRoomType(seated);
  room().clearRoom();
  removeListenerIntoRoom();
  addListenerIntoRoom();
  loadRoomGroup(seated, true);
};
