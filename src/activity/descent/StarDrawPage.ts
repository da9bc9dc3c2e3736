/*
 * Offers draws paid with star tickets before an animated god, with a strip of possible prizes and
 * a bar of goals for the number of draws. The season picks the table rows for both. The info
 * answer moves the bar and decides whether a goal can be claimed; draw answers go on to the base
 * page, which works with the ticket, request and light named here. The red mark joins two sources,
 * tickets in hand and a goal to claim, so it is checked again after either may have changed.
 */
import { T_Gb_Rate_Table } from '../../config/draws';
import { type Theme, wearing } from '../../core/kitThemes';
import type { Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { lit } from '../parts/lights';
import { Milestones } from '../parts/Milestones';
import { PrizeStrip } from '../parts/PrizeStrip';

export const STAR = 60063;
const DRAWN = 1;
const BAR = 600;

const pageSkin = (theme: Theme) => {
  const { button } = wearing(theme);
  return group(PAGE).with({
    dbGroup: group({ x: 520, y: 396, scale: 0.7 }),
    btnGet: button('获取', { x: 296, y: 366, width: 116, height: 50, size: 22 }),
    ...drawControls(theme, STAR),
  });
};
class PageUI extends skinned(pageSkin('gods'), DrawPage) {}

/** Where each god stands: the animation's name, and how it rests. */
export interface God {
  theme: Theme;
  art: string;
  idle: string;
}

/** Draws for stars before a god, and what so many of them bring. */
export class StarDrawPage extends PageUI {
  protected override readonly ticket = STAR;
  protected override readonly requestId = Id.ActYDNZlReq;
  protected override readonly keyLight = 'effect_ydnjlzhufu';
  private readonly goals: readonly number[];
  private readonly marks: Milestones;
  /**
   * Kept from the last info answer, since the mark is also checked when only the tickets may have
   * changed.
   */
  private canTake = false;
  private readonly god: Figure;

  constructor(look: God, season: number, getStars: () => void) {
    super(pageSkin(look.theme));
    // The session gives two rows in a fixed order, prizes first and goals second. Either may be
    // absent, which leaves an empty strip or an empty bar.
    const [prizes, goals] = T_Gb_Rate_Table.getWithSession(season);
    // Only the first prize carries the mark 必得.
    const won = (prizes?.award ?? []).map(([itemId, count], i) => ({
      itemId,
      count,
      mark: i ? undefined : '必得',
    }));
    this.addChild(new PrizeStrip(look.theme, won));
    this.goals = goals?.rate ?? [];
    const rewards = this.goals.map((at, i) => {
      // Goals and awards are matched by position, so the table needs an award for each rate. This
      // runs only if there are goals, so the row is known to exist.
      const [itemId, count] = goals.award[i];
      return {
        at,
        itemId,
        count,
        // The last goal gets a light of its own: of three, the first two use effect_ydnjlsui and
        // the third effect_ydnjlgj.
        light: () => lit(i + 1 < this.goals.length ? 'effect_ydnjlsui' : 'effect_ydnjlgj', { scale: 1.7 }, true),
      };
    });
    const take = (id: number): void => NetManager.send({ id }, Id.ActYDNZlBarAwardReq);
    this.marks = this.addChild(
      Object.assign(new Milestones(look.theme, BAR, rewards, take, 'effect_ydnjljdt'), { x: 236 }),
    );
    this.god = this.dbGroup.addChild(new Figure({ art: look.art, enters: '', rests: look.idle }));
    this.bindDraws();
    this.bindClick(this.btnGet, getStars);
    // fresh can be passed without binding because it is an arrow field, set right after super()
    // and before this line.
    this.hear(Id.ActYDNZlInfoRes, this.fresh);
    this.hear(Id.ActYDNAwardRes, ({ type, addItem }: AppMsg.ActYDNAwardRes) => {
      // Award answers of another type are not treated as a draw here.
      if (type === DRAWN) this.drawn(addItem);
    });
  }
  override ask(): void {
    this.freshProp();
    NetManager.send({}, Id.ActYDNZlInfoReq);
  }

  /**
   * A script of one step: the sound starts, then the god's start act is handed over to be played.
   */
  protected override *show(): Script {
    SoundMgr.playSound('godlamp_begin');
    yield this.god.act('start');
  }
  protected override seen(): void {
    this.checkRedPoint();
  }

  private readonly fresh = ({ value, list }: AppMsg.ActYDNZlInfoRes): void => {
    // A goal counts as taken only if it is both reached and listed, so a listed goal beyond the
    // present value isn't shown as taken.
    const isTaken = (i: number): boolean => value >= this.goals[i] && list.includes(i);
    this.marks.show(value, `已抽${value}次`, isTaken, (draws) => `${draws}次`);
    // With goals 10 and 20 and a value of 12, an empty list leaves the first to claim; the list
    // [0] leaves none. It must be set before the mark is checked.
    this.canTake = this.goals.some((draws, i) => value >= draws && !isTaken(i));
    this.checkRedPoint();
  };
  private checkRedPoint(): void {
    this.mark(this.tickets > 0 || this.canTake);
  }
}
