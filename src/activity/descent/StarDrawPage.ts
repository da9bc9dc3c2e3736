import { T_Gb_Rate_Table } from '../../config/draws';
import { DBCache } from '../../core/armature/DBCache';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Act, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Armature } from '../../engine/armature/Armature';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls } from '../DrawPage';
import { PAGE } from '../EventWindow';
import { themeTile } from '../themeTile';

export const STAR = 60063;
const DRAWN = 1;
const RED = [29, 1] as const;
/** So many draws fill the bar. */
const FULL = 400;
const BAR = 590;
const TILE = 88;
const MARK = 54;

const MarkTile = themeTile('gods', MARK);
/** A reward that so many draws bring. */
class MarkCell extends MarkTile {
  private readonly press = new UIWrap(this);
  private readonly timeLab = this.addChild(gold('', { size: 17, centerX: 0, y: MARK })({}));
  canTake = false;

  constructor(
    private readonly draws: number,
    take: () => void,
  ) {
    super();
    this.press.onClick = () => this.canTake && take();
  }
  fresh(isReached: boolean, isTaken: boolean): void {
    this.canTake = isReached && !isTaken;
    this.alpha = isTaken ? 0.5 : 1;
    this.timeLab.text = this.canTake ? '领取' : isTaken ? '已领' : `${this.draws}次`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy();
  }
}

const pageSkin = (theme: Theme) => {
  const { bar, button, progress, fill } = wearing(theme);
  return group(PAGE).with({
    prizes: group({ width: 214, height: PAGE.height }, bar(ALL)).with({
      scroll: scroller({ x: 12, y: 12, width: 196, height: PAGE.height - 24 }).with({ awardGroup: group() }),
    }),
    dbGroup: group({ x: 500, y: 392, scale: 0.78 }),
    prog: progress({ x: 250, y: 14, width: BAR, height: 28 }).with({ bar: fill(BAR) }),
    markGroup: group({ x: 250, y: 46 }),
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
  private readonly marks: MarkCell[];
  private readonly goals: readonly number[];
  private god?: Armature;
  private isGone = false;

  constructor(
    private readonly look: God,
    season: number,
    private readonly freshRed: () => void,
    getStars: () => void,
  ) {
    super(pageSkin(look.theme));
    const [prizes, goals] = T_Gb_Rate_Table.getWithSession(season);
    const Tile = themeTile(look.theme, TILE);
    prizes?.award.forEach((award, i) => {
      const tile = this.awardGroup.addChild(new Tile());
      tile.setData(...award);
      tile.position.set((TILE + 8) * (i % 2), (TILE + 8) * Math.floor(i / 2));
    });
    this.goals = goals?.rate ?? [];
    this.marks = this.goals.map((draws, i) => {
      const take = (): void => NetManager.send({ id: i }, Id.ActYDNZlBarAwardReq);
      const mark = this.markGroup.addChild(new MarkCell(draws, take));
      mark.setData(...goals.award[i]);
      mark.x = (BAR * draws) / FULL - MARK / 2;
      return mark;
    });
    DBCache.Inst().asyncGet(look.art, (god) => this.place(god), look.art, look.art);
    this.bindDraws();
    this.bindClick(this.btnGet, getStars);
    this.hear(Id.ActYDNZlInfoRes, this.fresh);
    this.hear(Id.ActYDNAwardRes, ({ type, addItem }: AppMsg.ActYDNAwardRes) => {
      if (type === DRAWN) this.drawn(addItem);
    });
  }
  override ask(): void {
    this.freshProp();
    NetManager.send({}, Id.ActYDNZlInfoReq);
  }

  protected override *show(): Script {
    if (this.god) yield new Act(this.god, 'start', this.look.idle).end;
  }
  protected override seen(): void {
    this.checkRedPoint();
  }

  private place(god: Armature): void {
    if (this.isGone) {
      DBCache.Inst().revert(god);
      return;
    }
    this.god = this.dbGroup.addChild(god);
    god.play(this.look.idle, 0);
  }
  private readonly fresh = ({ value, list }: AppMsg.ActYDNZlInfoRes): void => {
    this.bar.width = Math.max(36, (BAR * Math.min(value, FULL)) / FULL);
    this.bar.visible = value > 0;
    this.marks.forEach((mark, i) => {
      mark.fresh(value >= this.goals[i], list.includes(i));
    });
    this.checkRedPoint();
  };
  private checkRedPoint(): void {
    if (this.tickets > 0 || this.marks.some(({ canTake }) => canTake)) return;
    Director.getModelByKey(RedPointModel).deleteRed(...RED);
    this.freshRed();
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.isGone = true;
    if (this.god) DBCache.Inst().revert(this.god);
    super.destroy();
  }
}
