/*
 * Fills the two event columns beside a classic pond and ties three buttons to their fold-out
 * drawers. Each table pairs a button name with an optional test, and the columns get these tables
 * when they are built. refresh sets the gun-gated buttons and then passes the call on to both
 * columns, so it has to be called whenever something the tests read has changed. Lookups by name
 * go through the left column first, then the right.
 */
import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { DrawerType } from '../../../core/entries/ButtonDrawer';
import type { EntryName } from '../../../core/entries/entries';
import { withEvents } from '../../../core/entries/eventButtons';
import { FoldOut } from '../../../core/entries/FoldOut';
import { BtnShowModel } from '../../../core/model/BtnShowModel';
import { RedPakModel } from '../../../core/model/lotteries';
import { KingTaskModel } from '../../../core/model/tasks';
import { Director } from '../../../core/screens/Director';
import { checkUserGunId } from '../../../core/session/guns';
import { um } from '../../../core/session/player';
import { type Container, stage } from '../../../engine/display';
import type { BaseRoomUI } from '../BaseRoomUI';
import { sideScale } from '../places';
import { leftColumns } from '../sideParts';
import { EventColumn } from './EventColumn';

/**
 * Asking has a side effect: the user's king task time is copied into the model before the model is
 * questioned. The gun is checked only if the model agrees.
 */
const isKingTask = (): boolean => {
  const tasks = Director.getModelByKey(KingTaskModel);
  tasks.setKingTaskLastTime(um().getKingTaskTime());
  return tasks.isKingTask() && checkUserGunId(CONFIG.unlockTaskKing);
};

const LEFT = withEvents('roomLeft', {
  10: ['TomorrowGiftButton', () => Director.getModelByKey(BtnShowModel)._tgShow],
  20: ['KingTaskButton', isKingTask],
});
/**
 * RoomGiftButton stands under two keys, 20 and 130. Their tests exclude each other, one asking for
 * ROOM1 and the other for a type above it, so the button is not wanted twice at once.
 */
const RIGHT = withEvents('roomRight', {
  10: ['MonthCButton'],
  // The only way to what claws are for.
  20: ['RoomGiftButton', () => um().getRoomType() === Room.ROOM1 && CONFIG.getPropNum(PropEnum.CLAW) > 0],
  50: ['RedPakButton', () => checkUserGunId(CONFIG.unlockRedpak) && Director.getModelByKey(RedPakModel).isRedPak()],
  60: ['MSGiftButton', () => checkUserGunId(13)],
  70: ['YJGiftButton', () => checkUserGunId(13)],
  130: ['RoomGiftButton', () => um().getRoomType() > Room.ROOM1],
});

/** What is offered beside a classic pond: two columns of events, and three drawers. */
export class Offers {
  private readonly left: EventColumn;
  private readonly right: EventColumn;
  private readonly drawers: readonly FoldOut[];

  constructor(private readonly hud: BaseRoomUI) {
    const { lBtnGroup, rightBtnGroup, findBtn, teHuiBtn, gbthBtn } = hud;
    // The left column is given its rows ready-made, while the right one reckons them from the
    // stage. At side scale 1 a stage 1000 high gives floor(600 / 80) = 7, cut to 5, and one 700
    // high gives floor(300 / 80) = 3.
    this.left = new EventColumn(LEFT, lBtnGroup, 35, -5, leftColumns().rows);
    // A low stage shows fewer of them at once.
    this.right = new EventColumn(
      RIGHT,
      rightBtnGroup,
      0,
      -10,
      Math.min(5, Math.floor((stage.height / sideScale() - 400) / 80)),
    );
    // The tuples keep each button beside its drawer, so the click below cannot open the wrong one.
    const drawers = [
      [findBtn, new FoldOut('find', hud.findGroup, DrawerType.TreasureCoin)],
      [teHuiBtn, new FoldOut('tehui', hud.teHuiGroup, DrawerType.TeHuiCoin)],
      [gbthBtn, new FoldOut('gbth', hud.gbthGroup, DrawerType.GBTehuiCoin, 3)],
    ] as const;
    this.drawers = drawers.map(([, drawer]) => drawer);
    for (const [btn, drawer] of drawers) hud.bindUIClick(btn, () => drawer.press());
    hud.bindUIClick(hud.activityBtn, () => CONFIG.openActivityCenter());
    // Must come last, as it reaches into both columns.
    this.refresh();
  }

  /** An event has come or gone, or the player has a greater gun. */
  refresh(): void {
    const { findBtn, teHuiBtn, gbthBtn } = this.hud;
    // One answer serves both buttons; the third drawer waits for gun 13.
    findBtn.visible = teHuiBtn.visible = checkUserGunId(10);
    gbthBtn.visible = checkUserGunId(13);
    this.left.refresh();
    this.right.refresh();
  }
  button(entry: EntryName): Container | undefined {
    return this.left.button(entry) ?? this.right.button(entry);
  }
  /** Where the king's road begins. */
  get kingBtn(): Container | undefined {
    return this.left.button('KingTaskButton');
  }
  /** Another drawer opens, or the water was touched. */
  hideDrawer(kind: string): void {
    // The drawer whose key equals `kind` is spared. A kind that matches no key closes all of them.
    for (const drawer of this.drawers) if (drawer.key !== kind) drawer.close(0);
  }

  destroy(): void {
    for (const part of [this.left, this.right, ...this.drawers]) part.destroy();
  }
}
