/*
 * Gives the room's notifications their payload types. It holds declarations and type imports only,
 * so it adds nothing at runtime and can name types from many modules without creating import
 * cycles there. The entries merge into the Notified interface of the core, which thereby needs no
 * knowledge of the room.
 */
import type { RoomGuideEnum } from '../config/enums/status';
import type { Roomer } from '../core/model/Roomer';
import type { NotifyEnum } from '../core/NotifyEnum';
import type { Container } from '../engine/display';
import type { AppMsg } from '../proto';
import type { LaserStep } from './base/control/AreaSkills';
import type { Emoji } from './base/control/Chat';
import type { BossShow, GameOver } from './base/control/Games';
import type { MusicChange } from './base/control/Pond';
import type { Bursts, PurseNews, SeatCoins } from './base/control/Purses';
import type { Hit, Shot } from './base/control/Shots';
import type { Dropped } from './base/control/winnings';
import type { Handed } from './shows/Win';

/**
 * The point shared by several payloads below, which add their own fields to it with an
 * intersection.
 */
interface Place {
  x: number;
  y: number;
}

/**
 * The imports above make this file a module, so the block extends the existing one instead of
 * declaring a new one. The path must keep leading to the file that declares Notified.
 */
declare module '../core/notified' {
  // A key that is also declared elsewhere must have the identical type there, or the compiler
  // rejects the merge.
  interface Notified {
    [NotifyEnum.ACT_FLYCOIN]: Bursts;
    [NotifyEnum.ADD_BOSS_BGDB]: { isAdd: boolean; dbRes: string };
    [NotifyEnum.ADD_COINS]: SeatCoins;
    [NotifyEnum.AUTO_GUN_FIRE]: boolean;
    [NotifyEnum.BANKRUPT_MESSAGE]: PurseNews;
    [NotifyEnum.BOSS_FIGHT_OTHER]: string;
    [NotifyEnum.CHANGE_BG_SOUND]: MusicChange;
    [NotifyEnum.CHANGE_ROOM_SKILL]: string;
    [NotifyEnum.CHANGE_SANDAN]: number;
    [NotifyEnum.CHANGE_SKILL_SKIN]: Roomer;
    /**
     * Null is a permitted payload here, so a listener has to tell it from false if the difference
     * matters to it.
     */
    [NotifyEnum.CHECK_UNLOCKGUNUI_LOADED]: boolean | null;
    [NotifyEnum.CLEAR_ALL_FISH]: string | null;
    [NotifyEnum.CLEAR_LUCKY_GAME]: GameOver;
    [NotifyEnum.CLICK_TASK_GET_AWARD]: number;
    /**
     * In the button tests a card that starts and then stops ticking sends the times 50 and 1000,
     * in that order.
     */
    [NotifyEnum.CONTINUE_SKLL]: { propid: number; time: number };
    /**
     * The intersection makes x, y and rate all required.
     */
    [NotifyEnum.CREATE_LIANJI]: Place & { rate: number };
    [NotifyEnum.DROP_CARD]: Dropped;
    [NotifyEnum.FRESH_BG_STATUS]: number;
    [NotifyEnum.GUN_SEND]: Shot;
    [NotifyEnum.HIDE_DRAWER]: string;
    [NotifyEnum.HIDE_ROOM_SKILLVIEW]: string;
    [NotifyEnum.HIT_FISH]: Hit;
    [NotifyEnum.KILL_ANI_COM]: { type: number };
    [NotifyEnum.KILL_BOSS_DB_ANI]: Place & { score: number; zIndex: number };
    /**
     * Area skills send this when used; isAuto is true if autoUseSkill sent it, not a tap.
     */
    [NotifyEnum.KILL_SOON]: { skillType: number; isAuto: boolean };
    [NotifyEnum.LOCKED_FISH_CHANGE]: { fishId: number; gunIndex: number };
    [NotifyEnum.LOCKED_FISH_DISAPPEAR]: { index: number; simple: boolean };
    [NotifyEnum.LUCKY_END]: { result: number; index: number };
    [NotifyEnum.LUCKY_SEL_XHBZ]: number;
    [NotifyEnum.ON_HOOK_STATUS]: boolean;
    [NotifyEnum.OPEN_BOSS_VIEW]: boolean | null;
    [NotifyEnum.OPEN_LOTTERY_UI]: boolean | null;
    [NotifyEnum.OPEN_ROOM_GIFT]: number;
    [NotifyEnum.OPEN_SANDAN]: boolean;
    [NotifyEnum.PLAY_BOSS_BAO]: Place;
    [NotifyEnum.PLAY_LONG_TOUCH_EFF]: Container;
    [NotifyEnum.POP_GUIDE]: RoomGuideEnum;
    [NotifyEnum.REPLACE_COINS]: SeatCoins;
    [NotifyEnum.RESET_RATE]: number;
    [NotifyEnum.RGAME_START_NEWFUN_SHOW]: BossShow;
    [NotifyEnum.ROOMBG_DRAK]: boolean;
    [NotifyEnum.ROOM_SET_STATUS]: boolean;
    [NotifyEnum.SHARK_SCREEN]: boolean;
    [NotifyEnum.SHOW_BAO_FU]: Handed;
    [NotifyEnum.SHOW_BAO_FU_DB]: Handed;
    [NotifyEnum.SHOW_CHAKAN_PANEL]: number | null;
    /**
     * Either a number or a string may come, so a listener must check the type before using it.
     */
    [NotifyEnum.SHOW_FINGER]: number | string;
    [NotifyEnum.SPECIAL_SKILL]: LaserStep;
    [NotifyEnum.TASK_ROOM_STATE]: AppMsg.GetRoomTaskRes;
    [NotifyEnum.UPDATE_JB]: { userid: number };
    /**
     * isTween may be left out, and a listener then reads undefined, which is not the same as an
     * explicit false under a strict comparison.
     */
    [NotifyEnum.UPDATE_ROOM_UI_STONE]: { userId: number; isTween?: boolean };
    [NotifyEnum.USE_CALLFISH]: { propid: number; index: number };
    [NotifyEnum.USE_EMOJI]: Emoji;
    /**
     * The gourd effect sends this with isBoss false once its burst has grown, or at once if there
     * is no burst clip. The fish is passed along whole.
     */
    [NotifyEnum.USE_HULU]: { isBoss: boolean; fish: AppMsg.AddFish };
    [NotifyEnum.USE_MULT_PROP]: { id: number; num: number };
    [NotifyEnum.USE_PROP_ITEM]: number;
    /**
     * num can be missing here, unlike in USE_MULT_PROP, where it is required.
     */
    [NotifyEnum.USE_WARHEAD]: { itemid: number; num?: number };
    [NotifyEnum.WEAKGUIDE_TIPS]: number;
    [NotifyEnum.WORLDB1_END]: boolean;
    [NotifyEnum.WORLDB1_MOVIE_END]: AppMsg.WorldBoss1Notice;
  }
}
