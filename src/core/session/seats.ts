/*
 * Turns the server's player records into seats of the room model and keeps the fish of that model
 * in step with its messages. The answer to entering a room is walked record by record: each
 * becomes a Roomer, joins the room and then gets its skills, which are set on the seat found by
 * user id. The own player's record also updates the user model. Nothing is stored here; the state
 * lives in models fetched through Director.
 */
import { T_Fish_Table } from '../../config/fish';
import { getTimer } from '../../engine/clock';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { AddModel } from '../model/AddModel';
import { DjsObj } from '../model/DjsObj';
import { RedPakModel } from '../model/lotteries';
import { Roomer } from '../model/Roomer';
import { RoomModel } from '../model/RoomModel';
import { ResUtils } from '../res/ResUtils';
import { Director } from '../screens/Director';
import { forgetPayouts } from './payouts';
import { um } from './player';

/** From this position on a player stands beside the table. */
const NO_SEAT = 99;
/**
 * Fetched on each call, so a model that is registered later is the one used.
 */
const room = (): RoomModel => Director.getModelByKey(RoomModel);

/** What a seat's equipment does for its skills. */
export type SkillValues = Pick<
  AppMsg.PlayerInfo,
  | 'list'
  | 'costAdd'
  | 'itemLiveAdd'
  | 'ksSkill'
  | 'frSkill'
  | 'ksPow'
  | 'frPow'
  | 'gbksSkill'
  | 'gbFrSkill'
  | 'gbKsSkillPow'
  | 'gbFrSkillPow'
  | 'gunAddLevel'
  | 'skillMaxNum'
  | 'msSkillAdd'
  | 'msSkillSecs'
  | 'msSkillCD'
>;

/**
 * Keyed by skill id; an id without an entry is passed over.
 */
const SWITCHES: Readonly<Record<number, (seat: Roomer, on: number) => void>> = {
  2: (seat, on) => seat.setSuperPauseRage(on),
  6: (seat, on) => seat.setSuperRage(on),
  7: (seat, on) => seat.setRageDianJi(on),
  9: (seat, on) => seat.setRainKill(on),
  13: (seat, on) => seat.setJRainKill(on),
  14: (seat, on) => seat.setSuperDianJi(on),
  18: (seat, on) => seat.setSoonKill(on),
  19: (seat, on) => seat.setSuperLaserSkill(on),
  20: (seat, on) => seat.setSuperCloneSkill(on),
};

/** Gives a seat its skills, as the server tells them; nothing when nobody of that id sits here. */
export const setSkillBuff = (userId: number, skills: SkillValues): Roomer | null => {
  const seat = room().getRoomerById(userId);
  if (!seat) return null;
  // Walks the known ids, not the seat's own list, so that a skill missing from the list is
  // switched off. With 2, 6 and 9 known and a list of 2 and 6, the first two get 1 and 9 gets 0.
  for (const id of Director.getModelByKey(AddModel).skillIds) {
    SWITCHES[id]?.(seat, skills.list.includes(id) ? 1 : 0);
  }
  seat.setCostAdd(skills.costAdd);
  seat.setItemLiveAdd(skills.itemLiveAdd);
  seat.setSoonKillCD(skills.ksSkill);
  seat.setRainKillCD(skills.frSkill);
  seat.setSoonKillPow(skills.ksPow);
  seat.setRainKillPow(skills.frPow);
  seat.setGbSoonKillCD(skills.gbksSkill);
  seat.setGbRainKillCD(skills.gbFrSkill);
  seat.setGbSoonKillPow(skills.gbKsSkillPow);
  seat.setGbRainKillPow(skills.gbFrSkillPow);
  seat.setGunAddLevel(skills.gunAddLevel);
  seat.setSkillMaxNum(skills.skillMaxNum);
  seat.setMSSkill(skills.msSkillAdd, skills.msSkillSecs, skills.msSkillCD);
  return seat;
};

/**
 * The constructor takes its values by position, and many neighbours are plain numbers, so a
 * swapped pair would go unnoticed by the type check.
 */
const seatOf = (info: AppMsg.PlayerInfo): Roomer => {
  const seat = new Roomer(
    info.userId,
    info.position,
    info.nickName,
    info.gunId,
    info.coins,
    info.gems,
    info.items,
    info.lockRelation,
    info.vipLevel,
    info.batterySkinId,
    info.gunrestSkinId,
    info.roleLevel,
    info.gunPow,
    info.iconUrl,
    info.wingId,
    info.maxGunId,
  );
  seat.setIsRobot(info.isRobot);
  seat.setAutoLock(info.autoLock);
  seat.setGBId(info.curGbId);
  seat.setMSId(info.curMSId);
  return seat;
};

/** Gives somebody a seat; nothing for who only stands beside the table. */
export const takeSeat = (info: AppMsg.PlayerInfo): Roomer | undefined => {
  // Position 98 still gets a seat, 99 does not. The return comes before anything is changed in the
  // room.
  if (info.position >= NO_SEAT) return undefined;
  const seat = seatOf(info);
  forgetPayouts(info.userId);
  room().addRoomer(seat);
  // Has to follow addRoomer: the seat is looked up in the room, and before that it would not be
  // found and would stay without its skills.
  setSkillBuff(info.userId, info);
  if (CONFIG.isMatch(um().getRoomType())) seat.setDjsObj(new DjsObj(info.matchInfo));
  return seat;
};
/** Fills the table with those who sit there. */
export const rcvPlayerInfos = (reply: AppMsg.IntoRoomRes): void => {
  const player = um();
  const roomType = player.getRoomType();
  for (const info of reply.playerInfo) {
    const isOwn = info.userId === player.getUserId();
    if (isOwn) player.setMonthLeftSec(info.monthLeftSec);
    // The answer to an unlock is lost with its line: the next one would cost more than its panel says.
    if (isOwn && info.maxGunId > player.getMaxGunID()) {
      // Guns only move upwards here. If 30 is known and 32 arrives, both values become 32; if 30
      // or less arrives, the gun in use stays as it is.
      player.setCurGunID(info.maxGunId);
      player.setMaxGunID(info.maxGunId);
    }
    // takeSeat stands first because it must run for everyone; behind isOwn it would seat the own
    // player alone. The own purse follows the server only when a seat was given.
    if (takeSeat(info) && isOwn) player.setCoins(info.coins);
  }
  const packets = Director.getModelByKey(RedPakModel);
  if (CONFIG.isClassic(roomType) && packets.isRedPak()) {
    packets.setHbCost(reply.hbCost);
    packets.setPakNum(reply.pakNum);
    packets.getCount = reply.rwdNum;
    packets.initRoom(packets.getCurrentLevel());
  }
  CONFIG.autoCD = reply.autoCd;
};

export const rcvPondFishes = (message: AppMsg.PondFishes): void => {
  // Noted even when the message brings no fish.
  room().fishesAt = getTimer();
  for (const fish of message.fishes) {
    // The path id decides whether a fish is new to the room. One that is already there is not
    // added again, but its looks are still requested below.
    if (!room().isPathExist(fish.pathId)) room().addRoomLiveFish(fish);
    // While the room is set up its fish get their looks.
    const { resRunUrl = 'null' } = T_Fish_Table.getVoByKey(fish.fishId) ?? {};
    // The text 'null' covers a missing table row, a missing field and a row that says so itself;
    // none of them has anything to load.
    if (resRunUrl !== 'null') ResUtils.loadRes(resRunUrl);
  }
};
export const removeFish = (fishUid: number): void => {
  room().removeRoomLiveFish(fishUid);
};
export const rcvFishingHit = (message: AppMsg.FishingHitRes): void => {
  // Here fishId is the unique id of one fish in the room, unlike in rcvPondFishes, where it is the
  // key into the fish table.
  for (const { fishId } of message.fishingHit) {
    Log.info(`服务器通知移除了一条unid=${fishId}的鱼~`);
    removeFish(fishId);
  }
};
