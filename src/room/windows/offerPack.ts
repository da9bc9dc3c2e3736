import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { um } from '../../core/session/player';
import { askPlayer } from '../../core/ui/dialogs';
import type { Container } from '../../engine/display';

/** Something is missing that the room's supply packs hold: `leave` closes the panel that asks. */
export const offerPack = (text: string, panel: Container, leave: () => void): void => {
  const buy = (): void => {
    leave();
    _Notification_.send(NotifyEnum.OPEN_ROOM_GIFT, um().getRoomType());
  };
  const question = askPlayer(text, buy);
  question.setOkBtnLabel('去购买');
  question.closeWith(panel);
};
