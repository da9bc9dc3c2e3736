import { packOf, roomPacksOf } from '../../config/packs';
import { T_RoomType_Table } from '../../config/rooms';
import { TweenTools } from '../../core/effects/TweenTools';
import { after, run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import type { CenterMessage } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import type { Bought } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { isScreenFree } from '../../core/ui/gains';
import type { TextRun } from '../../engine/text';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { OfferWindow } from './OfferWindow';
import { inWords } from './priceTag';

const THEME = 'room';
const SOLD = 1;
const NAMES = ['小补给包', '大补给包'];
/** What the first rooms' packs promise besides: points at least, and times. */
const PROMISES: Readonly<Record<number, readonly string[]>> = {
  1: ['赠保底800积分50次', '赠保底1200积分100次'],
  2: ['赠保底2000积分50次', '赠保底3000积分100次'],
  3: ['赠保底800积分50次', '赠保底1200积分100次'],
};
/** A promise with its gift and its numbers brighter. */
const praised = (promise: string): TextRun[] =>
  promise.split(/(赠|\d+)/).map((text) => (/赠|\d/.test(text) ? { text, color: 0xfff95a } : { text }));
/** So often it looks whether the prize is still on show. */
const GLANCE = 200;

/** What a room's own game is played with: a small pack and a big one, each once a day. */
export class RoomGiftView extends OfferWindow {
  private readonly packs: readonly number[];
  private states: readonly number[] = [SOLD, SOLD];
  private stop?: () => void;

  constructor(private readonly room: number) {
    super({ theme: THEME, title: `${T_RoomType_Table.getVoByKey(room)?.name ?? '渔场'}补给` });
    this.packs = roomPacksOf(room);
  }
  protected fill(): void {
    if (this.packs.length < 2) {
      this.leave();
      return;
    }
    this.hear(Id.RoomGiftStateRes, ({ sState, bState }: AppMsg.RoomGiftStateRes) => {
      this.states = [sState, bState];
      this.offer(NAMES, []);
    });
    this.offer(NAMES, []);
    TweenTools.scale(this.board.markGroup, 1.05, 800);
    this.renew();
  }
  protected override renew(): void {
    NetManager.send(new AppMsg.RoomGiftStateReq({ roomid: this.room }), Id.RoomGiftStateReq);
  }
  protected show(at: number): void {
    const { board } = this;
    const shopId = this.packs[at];
    const pack = packOf(shopId);
    const [find] = pack?.rest ?? [];
    if (!pack || !find) return;
    const mark = PROMISES[this.room]?.[at] ?? '';
    board.show({ shopId, isSold: this.states[at] === SOLD, mark, limit: '每日限购1次' });
    board.markLab.runs = praised(mark);
    board.nameLab.text = `${itemName(find.itemId)}x${find.count}`;
    inWords(board, `${pack.price[1]}元`);
  }
  protected override bought(purchase?: CenterMessage<Bought>): void {
    if (!this.packs.includes(purchase?.data?.shopId ?? 0)) return;
    // While the prize is on its way, another tap would buy tickets for nothing.
    this.states = [SOLD, SOLD];
    this.offer(NAMES, []);
    this.stop ??= run(this.goOn());
  }
  /** It closes once the prize has been seen, and a VIP level that came with it: the next offer would cover them. */
  private *goOn(): Script {
    do yield after(GLANCE);
    while (!isScreenFree() || Director.windows.at(-1) !== this);
    this.closeView();
  }
  override destroy(): void {
    this.stop?.();
    TweenTools.clearTween(this.board.markGroup);
    super.destroy();
  }
}
