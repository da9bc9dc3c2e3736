/*
 * Shows the weapon packs that the server lists, a page for each pack that this room may offer. A
 * reply goes to `listed`, which fills the boards and hands them to the pager when their number has
 * changed. Turning a page calls `present`, which moves one shared weapon stage to the board in
 * view. `bought` asks for the list again, so a purchase comes back by the same path.
 */
import { RequesetRoomState } from '../../config/enums/status';
import { GBGfitModel } from '../../core/model/countdowns';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { countdown } from '../../core/ui/countdown';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { OfferBoard } from './OfferBoard';
import { PackPager } from './PackPager';
import { type PackUI, PackWindow } from './PackWindow';
import { WeaponStage } from './WeaponStage';

const THEME = 'divine';
const PACKS = 1;
/** Rooms offer only these. */
const IN_ROOMS = [216, 218, 234, 236];
/**
 * From shop id to weapon, two packs for one weapon. Ids not named here, such as 218, fall to 91002
 * in `weaponOf`.
 */
const WEAPONS: Readonly<Record<number, number>> = {
  216: 91001,
  217: 91001,
  234: 91003,
  235: 91003,
  236: 91004,
  237: 91004,
};
const weaponOf = (shopId: number): number => WEAPONS[shopId] ?? 91002;

/** Packs of the divine weapons, each once a day. */
export class WeaponPackView extends PackWindow {
  override readonly yieldsTo = NotifyEnum.CLOSE_VIEW;
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext', 'hallNext'];
  private readonly pager = new PackPager();
  private readonly figure = new WeaponStage();
  private boards: OfferBoard[] = [];

  constructor(private readonly wanted = IN_ROOMS[0]) {
    super({ theme: THEME, title: '神兵礼包' });
  }
  protected fill(ui: PackUI): void {
    // The model tells how much time is left, while the countdown takes the moment of the end,
    // hence the sum. At zero the label is emptied.
    const left = Director.getModelByKey(GBGfitModel).getLastTime();
    countdown(ui.timeLab, TimeUtil.getCurrTime() + left, (rest) =>
      rest ? `剩余时间：${TimeUtil.dayHoursMinSecondStr(rest)}` : '',
    );
    ui.contentGroup.addChild(this.pager);
    // Without tabs the pages stand in the middle.
    ui.contentGroup.x = (ui.root.width - PAGE.width) / 2;
    this.pager.onTurn = () => this.present();
    // The tier window is answered by the same message with types 2 and 3, which must not be taken
    // for this list.
    this.hear(Id.GBGiftRes, ({ type, list }: AppMsg.GBGiftRes) => {
      if (type <= PACKS) this.listed(list);
    });
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({ type: PACKS }, Id.GBGiftReq);
  }
  /**
   * An empty list means that the event is over: the player is told and the window leaves before a
   * board is touched.
   */
  private listed(all: readonly AppMsg.GetItem[]): void {
    if (!all.length) {
      popTips('当前活动已结束~');
      this.leave();
      return;
    }
    // The hall lets through the whole list. In a room 217, 235 and 237 drop out, for instance.
    const packs = all.filter(
      ({ itemId }) => IN_ROOMS.includes(itemId) || um().getRoomType() === RequesetRoomState.HALL,
    );
    // Must be read before the loop below adds boards, which makes the two lengths equal.
    const isNew = this.boards.length !== packs.length;
    while (this.boards.length < packs.length) this.boards.push(new OfferBoard(THEME, PAGE));
    for (const [i, { itemId: shopId, count }] of packs.entries()) {
      const isSold = Number(count) > 0;
      this.boards[i].show({ shopId, isSold, limit: `每日限购：${isSold ? 1 : 0}/1` });
    }
    // With the same number of packs the boards have just been refreshed in place, so the player
    // stays on the page he was reading.
    if (!isNew) return;
    // A wanted pack that is not on offer gives -1, which becomes the first page.
    const at = packs.findIndex(({ itemId }) => itemId === this.wanted);
    this.pager.show(this.boards, Math.max(0, at));
    this.present();
  }
  /**
   * Needs boards that `listed` has filled, since the weapon is found by the shop id that the board
   * keeps.
   */
  private present(): void {
    const board = this.boards[this.pager.at];
    const weapon = weaponOf(board.shopId);
    this.figure.present(weapon);
    board.present(this.figure, itemName(weapon));
  }
  override destroy(): void {
    this.figure.destroy();
    this.pager.destroy();
    for (const board of this.boards) board.destroy();
    super.destroy();
  }
}
