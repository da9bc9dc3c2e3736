import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { HistoryModel } from '../model/HistoryModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { quietly } from '../res/loading';
import { Director } from '../screens/Director';
import { isScreenFree } from '../ui/gains';
import { um } from './player';

interface Offer {
  open(): void;
  /** Whether there is still something to offer. */
  stands(): boolean;
}
const always = (open: () => void): Offer => ({ open, stands: () => true });
const zeroGunGift: Offer = {
  open: () => {
    CONFIG.openWanGunGift();
    _Notification_.send(NotifyEnum.BTN_SHOW_UPDATE);
  },
  stands: () => um().getMaxGunID() < CONFIG.zeroGunRate && !um().getLbBoughtById(um().getZeroGiftId()),
};
const anyMaterial = always(() => CONFIG.openMaterialGift(-1));

/** What the highest gun earns as it passes a level. The first level that was passed counts. */
const LEVELS: readonly (readonly [gunId: number, offer: Offer])[] = [
  [5, zeroGunGift],
  [10, always(() => CONFIG.openJxhl())],
  [12, always(() => CONFIG.openZeroBuyView())],
  [14, always(() => CONFIG.openActivityCenter(16))],
  [17, always(() => CONFIG.openMonthGift())],
  [16, anyMaterial],
];
let earned: Offer | undefined;

/** Its player fires until it is there, and may open windows of his own or win a game meanwhile. */
const openBetween = (offer: Offer | undefined): void => {
  if (!offer?.stands()) return;
  // It may cover the window that has earned it, as the forge, and no other.
  const earnedIn = Director.curView?.getView();
  quietly(offer.open, {
    stands: offer.stands,
    waits: () => !isScreenFree() || Director.windows.some((window) => window !== earnedIn),
    opens: () => {
      // The automatic pop-ups don't go on when it closes.
      AutoFFPopUtils.isHandPoBing = true;
    },
  });
};

export const isPop = (oldMax: number, newMax: number, level: number): boolean => oldMax < level && newMax >= level;
/** Remembers what a higher gun has earned, until there is time to show it. */
export const checkNewGunPopup = (oldMax: number, newMax: number): void => {
  if (!oldMax) return;
  earned = LEVELS.find(([level]) => isPop(oldMax, newMax, level))?.[1] ?? earned;
};
export const checkOpenPop = (): void => {
  const offer = earned;
  earned = undefined;
  openBetween(offer);
};

/** The first visit to some rooms brings an offer; the device remembers it, whether or not there was one to make. */
export const isFirstEnterRoomFour = (roomType: number): void => {
  const history = Director.getModelByKey(HistoryModel);
  if (roomType === Room.ROOM2 && !history.getFirstEnter()) {
    history.setFirstEnter(true);
    openBetween(zeroGunGift);
  } else if (roomType === Room.ROOM3 && history.getDuanZaoGuide() && !history.getFirstEnter2()) {
    history.setFirstEnter2(true);
    openBetween(zeroGunGift);
  } else if (roomType === Room.ROOM4 && !history.getFirstEnter3()) {
    history.setFirstEnter3(true);
    if (um().getMaxGunID() >= CONFIG.zeroGunRate) openBetween(anyMaterial);
  }
};
