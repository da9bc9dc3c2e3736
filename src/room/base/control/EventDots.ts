import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { OTHER_DOTS } from '../../../config/eventList';
import { CONFIG } from '../../../core/CONFIG';
import type { EntryName } from '../../../core/entries/entries';
import { marked } from '../../../core/entries/eventButtons';
import { RedPointModel } from '../../../core/model/RedPointModel';
import { AchieveModel, GiftTaskModel, KingTaskModel } from '../../../core/model/tasks';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { RedTipsUitls as Red } from '../../../core/ui/RedTipsUitls';
import type { Container } from '../../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { Duty } from './Duty';

const points = (): RedPointModel => Director.getModelByKey(RedPointModel);
const any = (type: number) => (): boolean => points().getRedById(type).length > 0;
const PLACE = { x: 80, y: 10 };
/** The shop stands at the edge of the stage. */
const AT_SHOP = { x: 70, y: 10 };
/** In the first room the shop's place leads to the octopus, as long as there are claws for it. */
const hasClaws = (): boolean => um().getRoomType() === Room.ROOM1 && CONFIG.getPropNum(PropEnum.CLAW) > 0;
/** Where energy is played for, the shop's place sells energy only, and nobody is called away from the world's boss. */
const hasFreePacks = (): boolean => {
  const roomType = um().getRoomType();
  return !CONFIG.isEnergy(roomType) && !CONFIG.isBossRoom(roomType) && any(OTHER_DOTS.shop)();
};
const isKingReady = (): boolean => CONFIG.kingTaskRed || Director.getModelByKey(KingTaskModel).isRed().length > 0;

const SHOP = 'getCoinsBtn';
const MARKED = marked(['QlyxButton', 'WjbzButton', 'ZqhlButton']).map(
  ({ dot, button, isDue }) => [dot, button, isDue] as const,
);
/** Buttons that are marked while something waits behind them. */
const DOTS: readonly (readonly [key: string, target: EntryName | typeof SHOP, isOn: () => boolean])[] = [
  [Red.SHOP, SHOP, hasFreePacks],
  [Red.KINGTASK, 'KingTaskButton', isKingReady],
  ...MARKED,
  [Red.TYTT, 'AcTypassButton', () => !!um().getTypassRed()],
  [Red.REBATE, 'ActivityButton', () => points().isRedTreasure()],
  [Red.BOSSEC, 'RoomGiftButton', hasClaws],
  [Red.SLB, 'SlbRankButton', () => points().getRed(OTHER_DOTS.hunters, 1)],
];

/** Marks what is offered beside a pond, as the hall marks it. */
export class EventDots extends Duty {
  override start(): void {
    this.on(NotifyEnum.FRESH_REDALERT, (key) => {
      // Its button comes and goes with what it leads to; all dots are looked at again with it.
      if (key === Red.BOSSEC) this.desk.checkNewFunction();
      else this.mark(key);
    });
    this.hear(Id.GiftTaskListRes1, ({ giftTaskInfo }: AppMsg.GiftTaskListRes) => {
      if (!giftTaskInfo.some(({ taskStatus }) => taskStatus === GiftTaskModel.GETING)) return;
      um().setGiftTaskIsGet(0);
      this.mark(Red.GIFT);
    });
    this.mark(Red.ALL);
  }
  private mark(key: string): void {
    const isMeant = (own: string): boolean => key === own || key === Red.ALL;
    for (const [own, target, isOn] of DOTS) {
      if (!isMeant(own)) continue;
      const { x, y } = target === SHOP ? AT_SHOP : PLACE;
      if (isOn()) Red.addRed(this.partOf(target), own, x, y);
      else Red.removeRed(own);
    }
    if (CONFIG.isCoin(this.room.getRoomId())) this.markMenu(isMeant);
  }
  private partOf(target: EntryName | typeof SHOP): Container | undefined {
    return target === SHOP ? this.hud[SHOP] : this.hud.eventButton(target);
  }
  /** The side menu is folded: its key tells that something waits in it. */
  private markMenu(isMeant: (key: string) => boolean): void {
    const { menu } = this.hud.panels;
    if (isMeant(Red.GIFT)) menu.redGiftAlert(um().getGiftTaskIsGet() === 0);
    if (isMeant(Red.ACHIEVE)) menu.redAchieveAlert(Director.getModelByKey(AchieveModel).isRed());
    this.hud.shrinkRed.visible = menu.isRed();
  }
}
