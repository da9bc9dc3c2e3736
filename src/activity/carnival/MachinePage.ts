/*
 * Runs the two card machines on top of DrawPage, which supplies the course of a draw. This class
 * adds the prices, the request, the animation and the card shown at the end. The server's answer
 * is stored in `got` before the draw is reported as done, and whatever shows the card reads it
 * from there. A card already drawn is still shown when the player leaves or closes the window
 * midway.
 */
import { PropEnum } from '../../config/enums/items';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import type { Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { popTips } from '../../core/ui/tips';
import { group, own, picture, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { Ask, lightDot } from './asks';
import { type Dress, dressOf, type Vessel } from './dresses';
import { cardSeen, type Got } from './HdGetPropView';

export const TICKET = 60028;
/**
 * Position 0 is the first machine and 1 the second; prices are turned back into positions by
 * indexOf, so they must differ.
 */
export const PRICES = [15, 40];
const SIDE = { width: 400, height: 360 };
const TICK = { width: 34, height: 34 };
const MIDDLE = 200;
const COST = { size: 28, bold: true, color: 0xffffff };

const pageSkin = ({ theme, machines: [one, other], vessels }: Dress) => {
  const { bar, words, button, worth } = wearing(theme);
  const stand = ({ art, idle, low = 0 }: Vessel, x: number) =>
    own(() => new Figure({ art, rests: idle }), { x, y: MIDDLE + low });
  const side = (name: string, x: number) =>
    group({ ...SIDE, x }, bar(ALL), words(name, { centerX: 0, y: 14, size: 26, bold: true }));
  return group(PAGE, side(one, 22), side(other, 454)).with({
    machine1: stand(vessels[0], 222),
    machine2: stand(vessels[1], 654),
    countGroup: group({ x: 22, y: 396 }, picture(`goodsicon_${TICKET}_png`, { width: 46, height: 46 })).with({
      countLab: worth('', { x: 52, y: 8, size: 26 }),
    }),
    oneBtn: button('抽 取', { x: 262, y: 416, width: 190, height: 66 }),
    tenBtn: button('抽 取', { x: 654, y: 416, width: 190, height: 66 }),
    skipBtn: group(
      { x: 392, y: 400, width: 130, height: 36 },
      picture('cui_check_png', TICK),
      words('跳过动画', { x: 40, y: 5, size: 22 }),
    ).with({
      selectBmp: picture('cui_checkOn_png', { ...TICK, visible: false }),
    }),
  });
};
/**
 * Any dress serves to give the class its members; the constructor passes the skin of the real one.
 */
class PageUI extends skinned(pageSkin(dressOf(0)), DrawPage) {}

/** Two machines that draw a card for the albums: the dearer one knows the better cards. */
export class MachinePage extends PageUI {
  protected override readonly ticket = TICKET;
  protected override readonly requestId = Id.JnhInfoReq;
  protected override readonly hurried = '抽奖进行中，稍后再试~';
  /**
   * The card of the latest draw; the zeros only stand until the first answer.
   */
  private got: Got = { id: 0, state: 0, score: 0 };

  constructor(private readonly dress: Dress) {
    super(pageSkin(dress));
    for (const [i, machine] of [this.machine1, this.machine2].entries()) {
      machine.put('number', Object.assign(new Label({ ...COST, text: `x${PRICES[i]}` }), { middle: true }));
    }
    this.bindDraws();
    this.hear(Id.JnhStateRes, ({ type, id, state, score }: AppMsg.JnhStateRes) => {
      // Claims are answered by the same message and must not pass for draws.
      if (type !== Ask.Draw) return;
      // Has to be set before `drawn`, because `show` and `brief` take the card from it.
      this.got = { id, state: Number(state), score };
      // The numbers are the tab ids of HdTogetherView. A card turned into coins adds nothing to
      // the albums, so their dot is lit only for a new one.
      if (!this.got.state) lightDot(2);
      lightDot(6);
      // Passes on the coins as a prize; a new card brings an empty list.
      this.drawn(this.got.state ? [{ itemId: PropEnum.GOLD, count: this.got.state }] : []);
    });
  }
  override ask(): void {
    this.freshProp();
    this.checkRed();
  }
  /**
   * Turns the machine's number into its price, which names the machine from here on.
   */
  protected override draw(machine: number): void {
    super.draw(machine === 1 ? PRICES[0] : PRICES[1]);
  }
  /**
   * Turns the price back into a machine number counted from 1: 15 gives 1 and 40 gives 2.
   */
  protected override request(price: number): object {
    return { type: Ask.Draw, id: PRICES.indexOf(price) + 1 };
  }

  /**
   * Lets the machine that was paid for play its opening and waits for it, then goes on to the
   * card.
   */
  protected override *show(price: number): Script {
    const at = PRICES.indexOf(price);
    const { open, idle } = this.dress.vessels[at];
    SoundMgr.playSound('znlottery');
    yield (at ? this.machine2 : this.machine1).act(open, idle);
    yield* this.brief();
  }
  /**
   * The part of the show that is never left out: it waits until the player has closed the card.
   */
  protected override *brief(): Script {
    yield cardSeen(this.dress, this.got);
  }
  /** Whoever leaves the machine sees his card at once. */
  override cutShort(): void {
    super.cutShort(this.brief());
  }
  /**
   * Refuses to change the setting while a draw is running and says why.
   */
  protected override maySkip(): boolean {
    if (this.busy) popTips('抽奖进行中,请稍后再试~');
    return !this.busy;
  }
  protected override seen(): void {
    this.checkRed();
  }
  private checkRed(): void {
    // Enough tickets for the cheaper machine are enough for a mark.
    this.mark(this.tickets >= PRICES[0]);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Read before super.destroy, which may reset both. A draw still waiting for its answer is left
    // out, as `got` would hold an older card or none.
    const isUnseen = this.busy && !this.isAsking;
    super.destroy();
    // Whoever closes the window in the middle of a draw sees his card all the same.
    if (isUnseen) cardSeen(this.dress, this.got)(() => {});
  }
}
