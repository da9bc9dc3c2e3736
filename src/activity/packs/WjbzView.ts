/*
 * Runs a chain of links that are taken strictly in order, with chests along a bar of points. The
 * server says how far the player is; `pos` keeps it, and `lineUp` moves the cards to fit. A tap on
 * the next link opens the shop or plays the gift and then claims it. The reply pays out, and
 * `goOn` waits until the gains are seen before the chain moves. The fields `giving` and
 * `settling`, with the open order, keep a second tap from starting anything meanwhile.
 */
import { CoinChangeType } from '../../config/enums/items';
import { EVENTS } from '../../config/eventList';
import { T_Endless_Table, T_Endlessaward_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import type { Theme } from '../../core/kitThemes';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { after, run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { AddBtn } from '../../core/ui/AddBtn';
import { allSeen } from '../../core/ui/gains';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, skinned } from '../../engine/skin';
import { ease, sized, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Chest } from '../daily/Chest';
import { Figure, type FigureLook } from '../parts/Figure';
import { LINK_HEIGHT, type LinkArt, LinkCard } from './LinkCard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

interface Look {
  theme: Theme;
  /** So many links are seen. */
  count: number;
  /** The last ones turn in a ring, so that the next always stands first. */
  turns?: boolean;
  /** Who guards them; at the end of the chain their last box is open. */
  guard: FigureLook;
  links: LinkArt;
}
/**
 * The figure's idle movements while the chain runs, and the one for its end.
 */
const [GUARDS, ENDS] = ['idle_01', 'idle_02'];
const BEDS = { hasBed: true, coins: 'idle_01', energy: 'idle_04' };
/** The guard of a short chain stands beside it; of a long one, over its bar. */
const SIDE = 238;
const beside = (art: string): FigureLook => ({
  art,
  enters: 'span_01',
  rests: GUARDS,
  x: SIDE / 2 - 6,
  y: 292,
  scale: 0.78,
});
/**
 * By the skin number that the model gives; any other number gets `PLAIN`. These two are short
 * chains, which leave room for the guard on the left and do not turn in a ring.
 */
const LOOKS: Readonly<Record<number, Look>> = {
  3: { theme: 'wish', count: 4, guard: beside('wjbzq'), links: { art: 'wjbz_fy', ...BEDS, tilts: true } },
  4: { theme: 'queen', count: 4, guard: beside('wjbzd'), links: { art: 'wjbz_bk', ...BEDS } },
};
const PLAIN: Look = {
  theme: 'bounty',
  count: 6,
  turns: true,
  guard: { art: 'wjbz', x: 56, y: 42, scale: 0.42 },
  links: { art: 'wjbz', hasBed: false, coins: 'idle_01', energy: 'idle_03' },
};

const RED = EVENTS.treasure.red;
/**
 * The types of an award request: a link of the chain or a chest on the bar.
 */
const [LINK, CHEST] = [0, 1];
/**
 * The points at which the bar is full. Places on the bar are measured against it, and the chest
 * with this target is the great one.
 */
const FULL = 100;
const HURRIED = '不要疯狂点击';
const BAR = { x: 200, width: 800 };
/** Over the bar, beside the sign. */
const BADGE = { x: 750, y: -60, visible: false };
const GAP = 12;
const [LEAVES, MOVES] = [250, 400];
/** From one link that moves up to the next. */
const APART = 110;
/** The last prize is larger, and stands for itself. */
const [PRIZE, GREAT] = [66, 84];

/** The links on show, by their places, when `pos` was taken last. */
export const linksAt = (pos: number, all: number, { count, turns }: Pick<Look, 'count' | 'turns'>): number[] => {
  const line = (from: number): number[] => Array.from({ length: count }, (_, i) => from + i);
  // The normal case: the links right after the last one taken. With 38 links and six on show,
  // `pos` 32 still gives 33 to 38.
  if (pos + count <= all) return line(pos + 1);
  const last = line(all - count + 1);
  // Near the end the window stays on the last links. After 35 of 38 a ring of six gives 36, 37,
  // 38, 33, 34, 35; after 38 it is back to 33 to 38. Without a ring the order stays as it is.
  return turns ? [...last.filter((id) => id > pos), ...last.filter((id) => id <= pos)] : last;
};

const pointsSkin = (theme: Theme) => {
  const { words, progress, fill } = wearing(theme);
  return group({ width: WHOLE.width, height: 110 }).with({
    nameLab: words('积分', { x: 124, y: 20, size: 25, bold: true }),
    labelCount: gold('', { x: 124, y: 50, size: 32 }),
    progress: progress({ x: BAR.x, y: 40, width: BAR.width }).with({ bar: fill(BAR.width) }),
    titleGroup: group({ x: BAR.x, y: 4 }),
  });
};
/**
 * The skin named here gives the parts their types; the constructor passes the one of the real
 * theme.
 */
class PointsBar extends skinned(pointsSkin('first')) {
  constructor(theme: Theme) {
    super(pointsSkin(theme));
    // Until it is told how far the player is.
    this.bar.visible = false;
  }
}

/** The treasure chain: gift after gift, some for money, and prizes for the points that they bring. */
export class WjbzView extends PackWindow {
  private readonly order = new Order(undefined, () => this.putBack());
  private readonly points: PointsBar;
  /**
   * One chest for each row of this session, kept with its id and target so that `showPoints` can
   * compare them with the player's.
   */
  private readonly chests = T_Endlessaward_Table.getWithSession(Director.getModelByKey(HDModel).getWJBZSession()).map(
    ({ id, target, award: [itemId, count] }) => {
      const isGreat = target === FULL;
      const size = isGreat ? GREAT : PRIZE;
      const chest = new Chest({
        size,
        art: IconUtil.getPropResById(itemId),
        text: [isGreat ? '' : `x${count}`, target].join('\n'),
        textY: size - 16,
        tips: `积分达到${target}可领取`,
        award: [{ itemId, count }],
        glow: 0.9,
        open: () => this.claim({ type: CHEST, configId: id }),
        early: '道具不足',
      });
      // Centred on its target: 50 points on a bar of 800 give x = 400 - 33 = 367. The great chest
      // starts 18 higher, so that the lower edges are level.
      chest.position.set((BAR.width * target) / FULL - size / 2, PRIZE - size);
      return { id, target, chest };
    },
  );
  /** What its packs hold, and how much of that comes from the player's bonuses. */
  private readonly currency = CONFIG.isEnergy(um().getRoomType()) ? CoinChangeType.PET : CoinChangeType.COIN;
  private readonly badge = new AddBtn(this.currency, 2);
  private readonly guard: Figure;
  private cards: LinkCard[] = [];
  /**
   * The id of the last link taken; 0 before the first. The next one to take is `pos + 1`.
   */
  private pos = 0;
  /**
   * Stops the gift that is being played. While it is set, taps on links are put off.
   */
  private giving?: () => void;
  /**
   * Stops the wait for cards that are still moving, and blocks taps in the same way.
   */
  private settling?: () => void;
  private stop?: () => void;

  constructor(private readonly dress = LOOKS[Director.getModelByKey(HDModel).getWJBZSkin()] ?? PLAIN) {
    super({ theme: dress.theme, title: '无尽宝藏', event: 'treasure' });
    this.points = new PointsBar(dress.theme);
    this.guard = new Figure(dress.guard);
  }
  protected fill(ui: PackUI): void {
    const { wjbzST, wjbzET } = Director.getModelByKey(HDModel);
    ui.timeLab.text = TimeUtil.period(wjbzST, wjbzET);
    // Beside whoever stands over the bar.
    if (this.dress.turns) ui.timeLab.x = 160;
    ui.wholeGroup.addChild(this.points, this.guard, Object.assign(this.badge, BADGE));
    // The cards write their amounts again, since these depend on the player's bonuses.
    this.badge.onChange = () => {
      for (const card of this.cards) card.writeMoney();
    };
    for (const { chest } of this.chests) this.points.titleGroup.addChild(chest);
    // The position is stored at once, but with an order open the cards wait: the award's reply
    // moves them after its gains are paid out.
    this.hear(Id.EndlessInfoRes, ({ pos, lvInfo }: AppMsg.EndlessInfoRes) => {
      this.pos = pos;
      this.showPoints(lvInfo?.lvPoint ?? 0, lvInfo?.getAward ?? []);
      if (!this.order.isOpen) this.goOn();
    });
    this.hear(Id.EndlessAwardRes, ({ addItem }: AppMsg.EndlessAwardRes) => {
      this.order.end();
      payOut(addItem, { after: () => this.goOn() })();
    });
    // An error ends the open order, if there is one. The cards are put back in either case, so
    // that none stays as if it were given away.
    this.hear(Id.CommonErr, () => {
      if (this.order.isOpen) this.order.end(true);
      this.putBack();
    });
    NetManager.send(new AppMsg.EndlessInfoReq(), Id.EndlessInfoReq);
  }
  /** Also what has dropped already, when it was refused or stays unanswered. */
  private putBack(): void {
    for (const card of this.cards) card.show(this.pos);
  }

  /**
   * Needs `pos` to be up to date, because the second red dot looks at the next link.
   */
  private showPoints(points: number, taken: readonly number[]): void {
    const { labelCount, bar } = this.points;
    labelCount.text = `${points}`;
    bar.visible = points > 0;
    // 50 points fill 400 of 800, and points above 100 fill no more than the whole bar. The least
    // width of 36 matters for 1 to 4 points.
    bar.width = Math.max(36, (BAR.width * Math.min(points, FULL)) / FULL);
    let isDue = false;
    for (const { id, target, chest } of this.chests) {
      // What is taken stays taken, even though its points are reached too.
      const state = taken.includes(id) ? 'taken' : points >= target ? 'due' : 'open';
      chest.show(state);
      isDue ||= state === 'due';
    }
    const dots = Director.getModelByKey(RedPointModel);
    dots.markRed(RED, 2, isDue);
    // Marks a free next link. Past the end there is no row, and the mark is cleared.
    dots.markRed(RED, 1, T_Endless_Table.getVoByKey(this.pos + 1)?.isfree === 1);
    RedTipsUitls.refresh(RedTipsUitls.WJBZ);
  }

  /** What was won or bought comes right behind, and is seen first; then the chain goes on. */
  private goOn(): void {
    // Drops an earlier wait, so that two replies close together do not line the cards up twice.
    this.stop?.();
    this.stop = run(this.seen(), () => this.lineUp());
  }
  private *seen(): Script {
    // At the first opening there are no cards and no gains to wait for, so the chain is laid out
    // at once.
    if (this.cards.length) yield* allSeen();
  }
  /** Brings each link to its place: what is done leaves, what is new grows. */
  private lineUp(): void {
    // Gains may have been on show for a while, and the window may be off the stage by now.
    if (!this.parent) return;
    const { theme, count, turns, links } = this.dress;
    const left = turns ? 0 : SIDE;
    // What is left after the guard's side and the gaps is shared equally. If the window were 1000
    // wide, six cards of a ring would get (1000 - 60) / 6 each, about 157.
    const width = (WHOLE.width - left - GAP * (count - 1)) / count;
    // The number of rows serves as the last id, so ids in the table must run from 1 without gaps.
    const all = T_Endless_Table.getAllVo().length;
    // The same border as in `linksAt`: from here on the window of links no longer moves.
    if (!turns && this.pos + count > all) this.guard.rest(ENDS);
    // Read before `cards` is replaced below: the first cards stand at once, later ones come with
    // movement.
    const isFirst = !this.cards.length;
    const ids = linksAt(this.pos, all, this.dress);
    const leaving = this.cards.filter(({ id }) => !ids.includes(id));
    // These shrink away to the left and destroy themselves when done, since the new list no longer
    // holds them.
    for (const card of leaving) {
      tween(card)
        .to({ x: card.x - 80, ...sized(0) }, LEAVES, ease.cubicInOut)
        .call(() => card.destroy());
    }
    // One after the other where one has left; those of a ring change places together.
    const startOf = (place: number): number => (leaving.length ? APART * place : 0);
    this.cards = ids.flatMap((id, i) => {
      const x = left + width / 2 + (width + GAP) * i;
      // A card that is still on show is kept and slides from where it is. It does not learn the
      // new `pos` here; `stand` tells it once the movement is over.
      const known = this.cards.find((card) => card.id === id);
      const link = T_Endless_Table.getVoByKey(id);
      if (!known && !link) return [];
      const card = known ?? new LinkCard(link!, theme, width, links, (one) => this.tap(one));
      if (known) tween(card).wait(startOf(i)).to({ x }, MOVES, ease.cubicInOut);
      else {
        card.show(this.pos);
        card.position.set(x, WHOLE.height - LINK_HEIGHT / 2);
        this.ui.wholeGroup.addChild(card);
        // A new card grows after its left neighbour has arrived. With one link gone from six, the
        // last waits 110 * 4 + 400 = 840.
        const arrived = startOf(i - 1) + MOVES;
        if (!isFirst) tween(card).set(sized(0)).wait(arrived).to(sized(1), LEAVES, ease.cubicInOut);
      }
      return card;
    });
    // The badge tells of bonuses on bought goods, so it shows when at least one card on show is
    // for sale.
    this.badge.visible = this.cards.some(({ shopId }) => shopId);
    if (isFirst) return;
    this.settling?.();
    // Covers the whole movement: six cards with one gone take 440 + 400 + 250 = 1090, while a ring
    // that just turns takes 400.
    this.settling = run(this.stand(startOf(ids.length - 2) + MOVES + (leaving.length ? LEAVES : 0)));
  }
  /** The next link opens once all have found their places. */
  private *stand(arrived: number): Script {
    yield after(arrived);
    // Cleared together with the opening of the next link, so that it can be tapped as soon as it
    // looks open.
    this.settling = undefined;
    this.putBack();
  }
  /**
   * The order of the checks decides what the player is told. With `pos` 5, link 5 is already taken
   * and link 7 is out of turn, even while cards move; link 6 goes on to the check for anything
   * still running.
   */
  private tap(card: LinkCard): void {
    const { id, shopId } = card;
    if (id <= this.pos) popTips('已经领取过了~');
    else if (id > this.pos + 1) popTips('请按照顺序解锁~');
    else if (this.settling || this.giving || this.order.isOpen) popTips(HURRIED);
    else if (shopId) getShop(shopId);
    else {
      // The argument tells whether this link brings the chain to its last window, by the same sum
      // as in `lineUp`. The claim is sent after the card has played, and `giving` is cleared just
      // before it.
      this.giving = run(card.give(id + this.dress.count > T_Endless_Table.getAllVo().length), () => {
        this.giving = undefined;
        this.claim({ type: LINK, configId: id, subType: this.currency });
      });
    }
  }
  /**
   * Chests come here straight from a tap, with no check before, so an order that cannot be asked
   * is answered with the tip about haste.
   */
  private claim(what: Partial<AppMsg.EndlessAwardReq>): void {
    if (!this.order.ask([], new AppMsg.EndlessAwardReq(what), Id.EndlessAwardReq)) popTips(HURRIED);
  }
  override destroy(): void {
    // The scripts stop first, because their endings send claims or touch cards that are destroyed
    // below.
    this.giving?.();
    this.settling?.();
    this.stop?.();
    this.guard.destroy();
    if (this.order.isOpen) this.order.leave();
    for (const card of this.cards) card.destroy();
    for (const { chest } of this.chests) chest.destroy();
    super.destroy();
  }
}
