import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { um } from '../../core/session/player';
import { openConfirmByTwoButton } from '../../core/ui/dialogs';

/** Something is missing that the room's supply packs hold: `leave` closes the panel that needs it. */
export const offerPack = (text: string, leave: () => void): void => {
  const buy = (): void => {
    leave();
    _Notification_.send(NotifyEnum.OPEN_ROOM_GIFT, um().getRoomType());
  };
  openConfirmByTwoButton(null, buy, null, text).setOkBtnLabel('去购买');
};
