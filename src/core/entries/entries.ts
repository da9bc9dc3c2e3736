/*
 * Holds the table of entry buttons and turns a button's name into its picture, tap and texts. Rows
 * written out here are laid over rows derived from the event list, so an event needs a line here
 * only if its plain icon and openEvent aren't enough. The table is built once, when the module
 * loads; anything that changes stays behind a function that asks the models through Director when
 * it is called. Taps end in a CONFIG opener, a notification or a room change. Some also tell
 * AutoFFPopUtils first that the panel was opened by hand.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { eventNames, type Listed, rowOf } from '../../config/eventList';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { GBGfitModel, LimitModel } from '../model/countdowns';
import { HDModel } from '../model/HDModel';
import { RedPakModel } from '../model/lotteries';
import { RoomFirstGiftMoedl } from '../model/RoomFirstGiftMoedl';
import { KingTaskModel, TomorrowModel } from '../model/tasks';
import { UserModel } from '../model/UserModel';
import { WorldBoss1Model } from '../model/WorldBoss1Model';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { gotoBossRoom } from '../session/rooms';
import { HandEnum, HandUtils } from '../ui/HandUtils';
import { TimeUtil } from '../util/TimeUtil';
import { openPackShop, openSeasonGift } from './dressed';

/** A button that leads to an event: its picture, what a tap does, and the time it shows. */
export interface Entry {
  /** A key, or the one that fits the event's present dress. */
  icon?: string | (() => string);
  /** A looping clip in the icon's place: its sheet and name. */
  clip?: readonly [sheet: string, name: string];
  /**
   * Gets no arguments: what a tap depends on, such as the room type or gift ids, has to be read
   * inside the function, not when the table is built.
   */
  open(): void;
  /** How full its bar is, each second anew: a light runs round it while what fills it waits to be taken. */
  filled?: () => number;
  /** Its picture once there is nothing more to take. */
  done?: string;
  /** What is written on it, each second anew. */
  countdown?: () => string;
  /** How the countdown looks, where it differs from most. */
  time?: { color?: number; outline?: number; size?: number; y?: number };
  size?: readonly [width: number, height: number];
  scale?: number;
}

/** Nothing is left that could fill a bar. */
export const DONE = Number.POSITIVE_INFINITY;

/**
 * Looked up anew at each call, so loading this module asks Director for nothing.
 */
const events = (): HDModel => Director.getModelByKey(HDModel);
/** The dress of an event chooses among pictures; the first is that of all others. */
const dressed =
  (dress: () => number, [others, ...rest]: readonly string[]) =>
  (): string =>
    rest[dress() - 1] || others;
/**
 * Returns the tap handler and sends nothing yet. The notification goes out with its id alone; a
 * row that has to pass more, like RoomGiftButton, calls send itself.
 */
const say = (id: NotifyEnum) => (): void => _Notification_.send(id);
/** Closing what was opened by hand doesn't call the next pop-up. */
const byHand = (open: () => void) => (): void => {
  // Comes before open(), so it already holds however soon the panel closes. AutoFFPopUtils.next()
  // returns while it is set; the room, bankrupt and hall queues don't look at it.
  AutoFFPopUtils.isHandPoBing = true;
  open();
};

const roomType = (): number => Director.getModelByKey(UserModel).getRoomType();
/**
 * Shared by several rows: a change here recolours each of them, and OVER_NAME too, which spreads
 * it and adds its own size and y.
 */
const RED = { color: 0xf6ecec, outline: 0x852812 };
/** Where a name stands below it. */
const OVER_NAME = { ...RED, size: 18, y: 30 };

/**
 * `as const satisfies` checks each row against Entry and still keeps the literal keys, from which
 * EntryName is made; a plain Record annotation would widen them to string. In a list given to
 * dressed(), the position is the skin number: for WjbzButton skin 3 reads rest[2],
 * main_btn_wjbz1_png, and skin 0 gets the first picture. Taking out one of the blank places would
 * shift the later pictures to other skins.
 */
export const ENTRIES = {
  // ── Always there ───────────────────────────────────────────────────────────
  ActivityButton: { icon: 'main_btn_activity_png', open: () => CONFIG.openActivityCenter() },
  GPkButton: { icon: 'main_btn_gift_png', open: say(NotifyEnum.CLICK_GPK_BTN) },
  FindButton: { icon: 'main_btn_treasurehunt_png', open: say(NotifyEnum.CLICK_FIND_BTN) },
  GBTehuiButton: { icon: 'main_immortals_png', open: say(NotifyEnum.CLICK_GBTEHUI_BTN) },
  TomorrowGiftButton: {
    icon: 'room_giftpackage_png',
    open: () => {
      HandUtils.clearHand(HandEnum.ONLINE_GIFT);
      CONFIG.openTomorrowGift();
    },
    countdown: () => Director.getModelByKey(TomorrowModel).getBtnDesc(),
  },
  MonthCButton: { icon: 'main_btn_mc_png', open: () => CONFIG.openMonthGift() },
  OnHoodButton: { icon: 'main_btn_zngj_png', open: () => CONFIG.openOnHood() },
  SlbRankButton: { icon: 'btn_slb_png', open: () => CONFIG.openSLBRank(), scale: 1.3 },

  // ── Gift packs ─────────────────────────────────────────────────────────────
  GiftCenterButton: { icon: 'room_discbtn_png', open: () => CONFIG.openGiftCenter(0, -1) },
  UpGunTYButton: { icon: 'room_gun-liftingfund_png', open: () => CONFIG.openActivityCenter(16) },
  JqlbButton: {
    icon: dressed(
      () => events().getJQLBSkin(),
      ['main_btn_hdlb_png', 'main_btn_cxlb_png', 'main_btn_cxlb_png', 'main_btn_jqlb_png'],
    ),
    open: openPackShop,
  },
  JxhlButton: { icon: 'main_btn_onbuy1_png', open: byHand(() => CONFIG.openJxhl()) },
  FirstButton: { icon: 'main_btn_onbuy_png', open: () => CONFIG.openFirstGift() },
  RoomFirstButton: {
    icon: 'main_btn_firstCh_png',
    open: byHand(() => CONFIG.openRoomFirstGift(Director.getModelByKey(RoomFirstGiftMoedl).giftIds)),
    countdown: () => Director.getModelByKey(RoomFirstGiftMoedl).getTimerDesc(),
  },
  RoomGiftButton: {
    // The key is built from the room's number, so room type 3 gives btn_boss3_png as long as
    // classicMaxId is at least 3. It is a function because the player's room changes while the
    // table stays.
    icon: () => (roomType() <= CONFIG.classicMaxId ? `btn_boss${roomType()}_png` : ''),
    // Room type 1 has its own notification, sent without a number. The others share OPEN_ROOM_GIFT
    // and pass their type, just as pop-ups 42 to 47, 53 and 54 do.
    open: () => {
      if (roomType() === 1) _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW);
      else _Notification_.send(NotifyEnum.OPEN_ROOM_GIFT, roomType());
    },
  },
  XsdyButton: { icon: 'btn_xsdy_png', open: () => CONFIG.openXsdy() },
  ZSGiftButton: { icon: 'main_smlb_png', open: () => CONFIG.openZSGift(33) },
  MaterialGiftButton: { icon: 'room_propbtn_png', open: byHand(() => CONFIG.openMaterialGift(-1)) },
  NwanGiftButton: { icon: 'main_btn_upGun_png', open: byHand(() => CONFIG.openNwanGift()) },
  LimitButton: {
    icon: 'main_btn_limit_png',
    open: () => CONFIG.openLimitGiftView(),
    countdown: () => Director.getModelByKey(LimitModel).getTimerDesc(1),
    time: RED,
  },
  MSGiftButton: { icon: 'btn_msfb_png', open: () => CONFIG.openMSGift() },
  YJGiftButton: { icon: 'btn_sbfb_png', open: () => CONFIG.openYJGift() },
  GBGiftButton: {
    icon: 'main_btn_gb_png',
    open: () => CONFIG.openGBGiftView(),
    countdown: () => Director.getModelByKey(GBGfitModel).getTimerDesc(1),
    time: OVER_NAME,
  },
  GBGift1Button: {
    icon: 'main_btn_xl_png',
    open: () => CONFIG.openGBGift1View(),
    // Same model as GBGiftButton, but another method: getTimerDesc1 here, getTimerDesc there.
    // Mixing them up compiles and shows the other gift's time.
    countdown: () => Director.getModelByKey(GBGfitModel).getTimerDesc1(1),
    time: OVER_NAME,
  },
  NswzButton: {
    icon: dressed(() => events().getNSWZSkin(), ['main_btn_nswz2_png', 'main_btn_nswz_png', 'main_btn_nswz1_png']),
    open: () => CONFIG.openNswz(),
  },
  LsxlButton: { icon: 'main_btn_lsxl_png', open: () => CONFIG.openLsxl() },
  ZeroBuyButton: { clip: ['nMainBtn', 'zeroBuy'], size: [90, 80], open: () => CONFIG.openZeroBuyView() },
  EnergyShopButton: { icon: 'room_energyshop_png', open: () => CONFIG.openEnergyShop() },
  EssenceButton: { icon: 'room_essencebtn_png', open: () => CONFIG.openEssence() },

  // ── Draws and games ────────────────────────────────────────────────────────
  QlzlButton: { icon: 'room_bluedragon_png', open: () => CONFIG.openActivityCenter(13) },
  ACLotteryButton: { icon: 'room_Indiana_png', open: () => CONFIG.openActivityCenter(1) },
  ACZztButton: { icon: 'room_luckyturntable_png', open: () => CONFIG.openActivityCenter(12) },
  ACDuanWuButton: { icon: 'room_cicada_png', open: () => CONFIG.openActivityCenter(7) },
  EnergyGameButton: { icon: 'room_energygame_png', open: () => CONFIG.openEnergyGame(0) },
  JBPButton: { icon: 'main_jbp_png', open: () => CONFIG.openJBPView() },
  RedPakButton: {
    icon: 'redpak_50btn_png',
    open: () => CONFIG.openRedPak(),
    // DONE stands for "nothing left" and is no share, so whoever draws the bar has to tell it from
    // a number. It is returned as soon as lastTime() is no longer above 0.
    filled: () => {
      const packets = Director.getModelByKey(RedPakModel);
      // A cost of 30 with a maximum of 120 gives 0.25. With a maximum of 0 the divisor becomes 1
      // and the result 30; dividing by 0 would give Infinity, which equals DONE, or NaN for a cost
      // of 0. The share isn't capped at 1.
      return packets.lastTime() > 0 ? packets.getHbCost() / (packets.getRoomMaxCost() || 1) : DONE;
    },
    done: 'redpak_50btns_png',
  },
  HyflButton: { icon: 'main_hyfl_png', open: () => CONFIG.openHYFLView() },
  DuiHuanNlButton: { icon: 'main_btn_dhnl_png', open: () => CONFIG.openNengLiangDuiHuan() },

  // ── Bosses ─────────────────────────────────────────────────────────────────
  WorldBossButton: {
    icon: 'main_btn_wb1_png',
    open: () => gotoBossRoom(Room.WorldB1Room_Classic, true),
    // End minus now, worked out again at each call, so both have to be in the same unit. A
    // difference of zero or less is passed on as it is; how it looks is up to minSecondStr.
    countdown: () => TimeUtil.minSecondStr(Director.getModelByKey(WorldBoss1Model).getETime() - TimeUtil.getCurrTime()),
    time: RED,
  },
  BigHaoJiaoButton: { icon: 'main_btn_call_png', open: say(NotifyEnum.OPEN_BIG_HAOJIAO) },
  NengHeChooseButton: { icon: 'main_btn_zhaoHuan_png', open: () => CONFIG.openNengHeChooseView() },
  HsdslButton: {
    icon: dressed(
      () => events().getHSDSLSkin(),
      ['main_hsdsl_png', 'main_hsdsl_png', 'main_zsdsl_png', 'main_nwdsl_png', 'main_bosssl_png'],
    ),
    // The skin changes only the picture here. HsbsdButton follows the same getHSDSLSkin(), but its
    // panel changes too: at skin 4 it shows main_btn_bosssl_png, and openSeasonGift, having no row
    // for 4, opens openBoss11.
    open: () => CONFIG.openHsdsl(),
  },
  HsbsdButton: {
    icon: dressed(
      () => events().getHSDSLSkin(),
      ['main_btn_hsbsd_png', 'main_btn_hsbsd_png', 'main_btn_zs_png', 'main_btn_yh_png', 'main_btn_bosssl_png'],
    ),
    open: openSeasonGift,
  },

  // ── Events ─────────────────────────────────────────────────────────────────
  KingTaskButton: {
    icon: 'main_wzzl_png',
    open: () => CONFIG.openKingTask(),
    countdown: () => Director.getModelByKey(KingTaskModel).getTimerDesc(1),
    time: { size: 21, y: 28, color: 0xffffff, outline: 0x5d0849 },
    size: [88, 77],
  },
  AcTypassButton: { icon: 'main1_btn_tytt_png', open: () => CONFIG.openTytpView() },
  ACqlxgButton: { icon: 'main_btn_qlxg_png', open: () => CONFIG.openActivityCenter(9) },
  ACzsbhButton: { icon: 'main_btn_zsbh_png', open: () => CONFIG.openEveryGiftView(1) },
  GqjsButton: { icon: 'main_btn_zxjs_png', open: () => CONFIG.openGqjs() },
  HdButton: {
    icon: dressed(() => events().getHDSkin(), ['main_jnh2_png', 'main_jnh3_png', 'main_jnh1_png']),
    // The digits in the picture names don't follow the skin: 1 gives main_jnh3_png, 2 gives
    // main_jnh1_png and any other main_jnh2_png.
    open: () => CONFIG.openHdTogetherView(),
  },
  QlyxButton: {
    icon: dressed(() => events().getQLYXSkin(), ['main_btn_qlyx_png', '', 'main1_btn_qlyx_png']),
    open: () => CONFIG.openQlyx(),
  },
  WjbzButton: {
    icon: dressed(
      () => events().getWJBZSkin(),
      ['main_btn_wjbz_png', '', '', 'main_btn_wjbz1_png', 'main_btn_wjbz2_png'],
    ),
    open: () => CONFIG.openWjbz(),
  },
  YdnjlButton: {
    icon: dressed(() => events().getYDNJLSkin(), ['main_nwjl_png', 'main_ydnjl_png', 'main_hsjl_png', 'main_zsjl_png']),
    open: () => CONFIG.openYdnjl(),
  },
  YdnkzButton: {
    icon: dressed(() => events().getYDNKZShow(), ['main_btn_ydnkz2_png', 'main_btn_ydnkz_png', 'main_btn_ydnkz1_png']),
    open: () => CONFIG.openYdnkz(),
  },
  ZNButton: {
    icon: dressed(() => events().getZNSkin(), ['', 'main_znq_png', 'main_sqsd_png', 'main_fyxy_png', 'main_hdgq_png']),
    open: byHand(() => (events().getZNSkin() === 4 ? CONFIG.openZN4ActivityView() : CONFIG.openZNActivityView())),
  },
  ZSBKButton: { icon: 'btn_zsbk_png', open: () => CONFIG.openZSKB(0) },
  ZqhlButton: {
    icon: dressed(() => events().getZQHLSkin(), ['main_btn_zqhl_png', '', 'main_btn_zqhl1_png', 'main_btn_zqhl2_png']),
    open: () => CONFIG.openZqhl(),
  },
} as const satisfies Record<string, Entry>;
/**
 * Joins the keys above with the button names from the event list, so a new event row widens the
 * type without a change here.
 */
export type EntryName = keyof typeof ENTRIES | Listed<'button'>;

/**
 * One pair for each event, with just an icon and a tap. A row without a button name lands under
 * the key "undefined", which does no harm, as withEvents and marked skip such rows. Where ENTRIES
 * has the same name, its row replaces this one whole: nothing is merged, so it has to bring its
 * own icon or clip.
 */
const listed = eventNames.map((event): [string | undefined, Entry] => {
  const { button, icon } = rowOf(event);
  return [button, { icon, open: () => CONFIG.openEvent(event) }];
});
/** Every button: one without a line above is told of by its event's row. */
const all: Readonly<Record<string, Entry>> = { ...Object.fromEntries(listed), ...ENTRIES };
/**
 * Returns the shared row, not a copy, so changing it would change it for all who ask. A name that
 * got past the type by a cast and isn't in the table gives undefined, although the return type
 * says Entry.
 */
export const entryOf = (name: EntryName): Entry => all[name];
