import { ShopIndex } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { T_EnergyGame_Table } from '../../config/general';
import { callLater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { openPackShop, openSeasonGift } from '../entries/dressed';
import { HDModel } from '../model/HDModel';
import { HistoryModel } from '../model/HistoryModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { offer } from './offers';

const IN_HALL = 2;
const NOTICES = 1001;
const VERIFICATION = 1002;
/** From here on an id names a page of event promotions. */
const PROMOTIONS = 100_000;

type Open = (id: number) => void;
const events = (): HDModel => Director.getModelByKey(HDModel);
const player = (): UserModel => Director.getModelByKey(UserModel);
const center = (panel: number) => (): void => CONFIG.openActivityCenter(panel);

/** What each pop-up opens. */
const GIFTS = new Map<number, Open>();
const on = (ids: string, open: Open): void => {
  for (const id of ids.split(' ')) GIFTS.set(Number(id), open);
};
on('26', () => CONFIG.openMonthGift());
on('27 60 61 104 105 106', () => CONFIG.openFirstGift());
on('28 31 32 33 48 58', (id) => CONFIG.openGiftCenter(0, id));
on('34 35', (id) => CONFIG.openMaterialGift(id));
on('37 1023 1024', () => CONFIG.openWanGunGift());
on('42 43 44 45 46 47 53 54', () => _Notification_.send(NotifyEnum.OPEN_ROOM_GIFT, player().getRoomType()));
on('90 91 92 93 94 95', (id) => CONFIG.openEveryGiftView(1, id));
on('111 112 113 214 215', (id) => CONFIG.openZSGift(id));
on('202', () => CONFIG.openLimitGiftView());
on('216 217 218 219 234 235 236 237', (id) => CONFIG.openGBGiftView(id));
on('220 221 222 223 224 225', (id) => CONFIG.openGBGift1View(id));
on('307 308', () => CONFIG.openNwanGift());
on('601 602 603 604 605 606', () => CONFIG.openEnergyShop());
on('803', () => CONFIG.openZeroGunGift());
on('807', () => CONFIG.openYJGift());
on('808 809 810', (id) => CONFIG.openMSGift(id));
on(`${NOTICES}`, () => CONFIG.openNotice());
on(`${VERIFICATION}`, () => CONFIG.openRealVerifi(0));
on('1003 1004 1005', (id) => CONFIG.openFGiftActivity(id - 1002));
on('1006', () => CONFIG.openBossPop());
on('1007', () => CONFIG.openWelfaceMonth());
on('1008', () => CONFIG.openWjbz());
on('1009', () => CONFIG.openYxzl());
on('1010', () => CONFIG.openZqhl());
on('1011', center(9));
on('1014', center(12));
on('1021', center(11));
on('1029', center(22));
on('10002', center(4));
on('10003', center(1));
on('10004', center(2));
on('10005', center(17));
on('10001', () => CONFIG.openWelfaceView());
on('1012 8888', () => CONFIG.openShop(ShopIndex.Gold));
on('1013', () => CONFIG.openXsdy());
on('1015', () => {
  CONFIG.delayPopShop = true;
  _Notification_.send(NotifyEnum.CHECK_DELAY_SHOP, ShopIndex.Gold);
});
on('1016', () => CONFIG.openZSKB(0));
on('1017', () => CONFIG.openLsxl());
on('1018 1298 1299 1300', () => CONFIG.openYdnkz());
on('1019', () => CONFIG.openJxhl());
on('1020', () => CONFIG.openNswz());
on('1027', openSeasonGift);
on('1028', openPackShop);
on('1030', () => CONFIG.openACTTypassPopView());
on('1035', () => CONFIG.openZeroBuyView());
on('1293 1294 1295 1296 1297', () => CONFIG.openYdnjl());
on('1417', () => CONFIG.openGongXiFaCai());
on('9999', () => CONFIG.openVipTitle());

const openerOf = (id: number): Open | undefined => {
  if (T_EnergyGame_Table.getAllVo().some(({ shopIds }) => shopIds.includes(id))) {
    return () => {
      if (!Director.isOpenView('EGCenterMediator')) CONFIG.openEnergyGame(0);
    };
  }
  return id > PROMOTIONS ? () => CONFIG.openHdShow(id - PROMOTIONS) : GIFTS.get(id);
};

/** Pop-ups that come one at a time. */
class PopList {
  ids: number[] = [];
  at = 0;
  reset(ids: readonly number[]): void {
    this.ids = [...ids];
    this.at = 0;
  }
  /** The next one, if any. After the last the list stands at its beginning again, and `onEnd` runs. */
  take(onEnd: () => void): number | undefined {
    const id = this.ids[this.at++];
    if (this.at < this.ids.length) return id;
    this.at = 0;
    onEnd();
    return id;
  }
}
const main = new PopList();
const room = new PopList();
const bankrupt = new PopList();
const hall = new PopList();
let overEquips: AppMsg.EquipItem[] = [];

/** The pop-ups that the server wants shown: one after the other, each when the panel before it has closed. */
export class AutoFFPopUtils {
  static isStart = false;
  /** A room's first panel is on screen: the room's other queues wait. */
  static isFirstPop = false;
  static isRoomNext = false;
  static isBankupNext = false;
  static isHallNext = false;
  /** The panel on screen was opened by hand: when it closes, the next one doesn't come by itself. */
  static isHandPoBing = false;
  /** Takes ended equipment out of the bag and announces it; the session hub puts it in place. */
  static checkUnEquipment: (expired: readonly AppMsg.EquipItem[]) => void = () => {};

  // ── The main queue ─────────────────────────────────────────────────────────

  /** An empty list drops the rest. */
  static resetPop(ids: readonly number[]): void {
    main.reset(ids);
  }
  static resetOverEquips(expired: readonly AppMsg.EquipItem[]): void {
    overEquips = [...expired];
  }
  static startPop(): void {
    const user = player();
    if (user.isTodayFirstLogin() && user.getRoomType() === RequesetRoomState.HALL) {
      user.setTodayFirstLogin(0);
      main.ids.unshift(NOTICES);
    }
    if (!user.getIsReal()) main.ids.unshift(VERIFICATION);
    main.at = 0;
    AutoFFPopUtils.isStart = true;
    AutoFFPopUtils.next();
  }
  static next(): void {
    const { isStart, isRoomNext, isBankupNext, isHandPoBing } = AutoFFPopUtils;
    if (!isStart || isRoomNext || isBankupNext || isHandPoBing) return;
    if (main.at >= main.ids.length) AutoFFPopUtils.end();
    else AutoFFPopUtils.popGift(main.ids[main.at++]);
  }
  private static end(): void {
    AutoFFPopUtils.isFirstPop = AutoFFPopUtils.isStart = false;
    // What had ended may have been bought again from a pop-up.
    AutoFFPopUtils.checkUnEquipment(overEquips.filter(({ itemId }) => !player().getItemById(itemId)?.isAct()));
    overEquips = [];
    const history = Director.getModelByKey(HistoryModel);
    if (!events().getHGSkin() || history.getHGPop()) return;
    history.setHGPop(true);
    offer(() => CONFIG.openHGHDTips(1));
  }

  // ── What a room shows on a tap, and to a bankrupt player ───────────────────

  /** What the button for coins would show. */
  static get delayShopid(): readonly number[] {
    return room.ids;
  }
  static resetRoomPop(ids: readonly number[]): void {
    room.reset(ids);
  }
  static roomNext(): void {
    if (!AutoFFPopUtils.isRoomNext || AutoFFPopUtils.isFirstPop) return;
    const id = room.take(() => {
      AutoFFPopUtils.isRoomNext = false;
      askForMore();
    });
    AutoFFPopUtils.popGift(id);
  }
  /** What was bought isn't offered any more. */
  static clearRoomNextWithId(id: number): void {
    const at = room.ids.indexOf(id);
    if (at >= 0) room.ids.splice(at, 1);
  }
  /** Whoever has run out of coins gets offers, in place of all others. */
  static helpBankrupt(): void {
    if (AutoFFPopUtils.isFirstPop || AutoFFPopUtils.isBankupNext) return;
    AutoFFPopUtils.resetPop([]);
    AutoFFPopUtils.isBankupNext = true;
    AutoFFPopUtils.bankupNext();
  }
  static resetBankupPop(ids: readonly number[]): void {
    bankrupt.reset(ids);
  }
  static bankupNext(): void {
    if (!AutoFFPopUtils.isBankupNext || AutoFFPopUtils.isFirstPop) return;
    const id = bankrupt.take(() => {
      AutoFFPopUtils.isBankupNext = false;
      askForMore();
    });
    AutoFFPopUtils.popGift(id);
  }

  // ── What the hall shows when gems are wanted ───────────────────────────────

  static resetHallPop(ids: readonly number[]): void {
    hall.reset(ids);
  }
  static set hallCurPos(at: number) {
    hall.at = at;
  }
  static hallNext(): void {
    if (!AutoFFPopUtils.isHallNext) return;
    const id = hall.take(() => {
      AutoFFPopUtils.isHallNext = false;
    });
    AutoFFPopUtils.popGift(id);
  }

  /** Opens what a pop-up's id stands for; what isn't there yet gives its turn to the next. */
  static popGift(id = 0): void {
    const open = openerOf(id);
    if (open && !offer(() => open(id))) callLater(AutoFFPopUtils.goOn);
  }
  /** What a closing panel calls: whichever queue runs shows its next one. */
  static readonly goOn = (): void => {
    AutoFFPopUtils.next();
    AutoFFPopUtils.roomNext();
    AutoFFPopUtils.bankupNext();
    AutoFFPopUtils.hallNext();
  };
}
const askForMore = (): void => NetManager.send(new AppMsg.ShopPushMsg({ type: IN_HALL }), MsgActionDefine.ShopPushMsg);
