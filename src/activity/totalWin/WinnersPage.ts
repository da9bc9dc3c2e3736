/*
 * Shows the day's board: three places on a podium, a list below and the player's own line at the
 * foot. `ask` either shows the board kept in `BossModel` or requests a new one, and both ways end
 * in `show`, which stores the answer and deals its entries out. The last entry of an answer is the
 * player's own. `ChangeTotalRank` brings a new own place, marks the kept board as stale and asks
 * again. Board, request time and own place live in the model, not in the page.
 */
import { T_BigWinRank_Table } from '../../config/awards';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { BossModel, placesOf } from '../../core/model/BossModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { RankList } from '../../core/ui/RankList';
import { StringUtils } from '../../core/util/StringUtils';
import { Clip } from '../../engine/clip';
import { getTimer as now } from '../../engine/clock';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { energyOf, POINTS, THEME, vipPicture } from './wins';

/**
 * Taken from the table's own reader, so the type follows when the columns of the table change.
 */
type Band = ReturnType<typeof T_BigWinRank_Table.getAllVo>[number];
const RANK = 10;
/**
 * Written in place of a number when no band of the award table covers the player's place.
 */
const BEYOND = '50+';
const { words, ink, bar, barOn, worth, carved } = wearing(THEME);
const pointsIcon = `goodsicon_${POINTS}_png`;

// ── The podium ───────────────────────────────────────────────────────────────

/** The best stands highest, in the middle; feet are all on one line. */
const STEPS = [
  { width: 304, height: 236, x: 286 },
  { width: 280, height: 218, x: 4 },
  { width: 280, height: 204, x: 592 },
];
/**
 * As high as the tallest step. A step starts at `PODIUM` minus its own height, so the second at
 * 236 - 218 = 18 and the third at 32, and all of them end at 236.
 */
const PODIUM = 236;
const StepSkin = group().with({
  stepBmp: picture(),
  lines: group({ left: 0, right: 0, bottom: 20, height: 84 }).with({
    vipBmp: picture('', { x: 40, y: -4, width: 34, height: 34 }),
    nameLab: carved('', 22, { centerX: 14, y: -2 }),
    scoreLab: worth('', { centerX: 0, y: 25, size: 26 }),
    award: group({ centerX: -16, y: 55, height: 30 }, picture(pointsIcon, { width: 30, height: 30 })).with({
      awardLab: carved('', 22, { x: 36, y: 1 }),
    }),
  }),
});
/** One of the three greatest, on his step. */
class Step extends skinned(StepSkin) {
  /**
   * `place` counts from 0, while the award table and the pictures count from 1. A place without a
   * row in the table shows 0 points.
   */
  constructor(place: number) {
    super();
    const { width, height, x } = STEPS[place];
    Object.assign(this, { width, height, x, y: PODIUM - height });
    this.stepBmp.key = `totalWin_step${place + 1}_png`;
    this.awardLab.text = `${T_BigWinRank_Table.getVoByRank(place + 1)?.award[0].count ?? 0}`;
  }
  /**
   * Called without an entry it resets the step to a vacant place, so a name from an earlier board
   * can't remain.
   */
  setData(entry?: AppMsg.RankDataMessage): void {
    this.vipBmp.key = vipPicture(entry?.vipLevel);
    this.nameLab.text = entry ? StringUtils.replaceStr(entry.name) : '虚位以待';
    this.scoreLab.text = entry ? energyOf(Number(entry.rankValue)) : '';
  }
}

// ── The list ─────────────────────────────────────────────────────────────────

const LINE = 50;
/**
 * Both variants have the same parts at the same places and differ only in colours, so `Line` can
 * be built with either skin.
 */
const lineSkin = (isOwn = false) =>
  group({ width: PAGE.width, height: LINE - 4 }, (isOwn ? barOn : bar)(ALL)).with({
    rankLab: worth('', { x: 20, centerY: 0, size: 24 }),
    vipBmp: picture('', { x: 126, centerY: 0, width: 38, height: 38 }),
    nameLab: (isOwn ? ink : words)('', { x: 174, centerY: 0, size: 23, bold: true }),
    scoreLab: worth('', { x: 440, centerY: 0, size: 25 }),
    pointsBmp: picture(pointsIcon, { x: 704, centerY: 0, width: 36, height: 36 }),
    awardLab: worth('', { x: 748, centerY: 0, size: 25 }),
  });
class Line extends skinned(lineSkin()) {
  setData(entry: AppMsg.RankDataMessage, { desc, award }: Band): void {
    this.write(StringUtils.replaceStr(entry.name), entry.vipLevel, desc, Number(entry.rankValue), award[0].count);
  }
  /**
   * Shared by the rows of the list, which take place and points from their band, and by the own
   * line, whose values `showOwn` works out.
   */
  write(name: string, vip: number, place: string, win: number, points: number): void {
    this.rankLab.text = place;
    this.vipBmp.key = vipPicture(vip);
    this.nameLab.text = name;
    this.scoreLab.text = energyOf(win);
    this.awardLab.text = `${points}`;
  }
}

const PageSkin = group(PAGE).with({
  glowMc: own(() => new Clip('totalwin_mc'), { x: PAGE.width / 2, y: 92, scale: 1.6 }),
  podium: group({ width: PAGE.width, height: PODIUM }),
  nullLab: words('暂时还没有人上榜', { centerX: 0, y: 300, size: 25 }),
  scroll: scroller({ y: PODIUM + 4, width: PAGE.width, height: PAGE.height - PODIUM - LINE - 8 }),
});

/** Who won most from one boss today: three on a podium, what the places below them take, and the player's own. */
export class WinnersPage extends skinned(PageSkin, EventPage) {
  /**
   * The index in `STEPS` is the place, which is why the middle step is listed first although it is
   * not the leftmost.
   */
  private readonly steps = STEPS.map((_, place) => this.podium.addChild(new Step(place)));
  private readonly mine = this.addChild(
    Object.assign(new Line(lineSkin(true)), { label: 'mine', y: PAGE.height - LINE + 4 }),
  );
  /**
   * The first three bands are left out because the podium shows their awards. This needs the table
   * to begin with one band for each of these places.
   */
  private readonly list = new RankList<Band>(this.scroll, {
    pitch: LINE,
    page: 5,
    grows: true,
    bands: T_BigWinRank_Table.getAllVo().slice(STEPS.length),
    row: () => new Line(),
  });

  constructor() {
    super();
    const { glowMc } = this;
    glowMc.pivot.set(87, 95);
    glowMc.blendMode = 'add';
    glowMc.play('play');
    this.mine.visible = this.nullLab.visible = false;
    // Marks the three steps as vacant until an answer arrives.
    for (const step of this.steps) step.setData();
    this.hear(Id.GetRankDataRes, (answer: AppMsg.GetRankDataRes) => this.show(answer));
    // It comes here instead of to the pond below.
    this.hear(Id.ChangeTotalRank, ({ rank, count }: AppMsg.ChangeTotalRank) => {
      const { model } = this;
      model.setMyTwInfo(rank, Number(count));
      // The negative time makes `ask` pass over the kept board, however young it is, so this must
      // come before the call of `ask` below.
      model.setETWTime(-1);
      _Notification_.send(NotifyEnum.FRESH_ML_TIPS);
      this.ask();
    });
  }
  /**
   * Fetched at each use, so the page keeps no model of its own.
   */
  private get model(): BossModel {
    return Director.getModelByKey(BossModel);
  }
  /** A board is good for some minutes, unless the player's own place has changed. */
  override ask(): void {
    const { model } = this;
    const known = model.getETWData();
    // Three things must hold for the kept board to be used: it exists, its time is not negative,
    // and it is no older than `rFTimeConst`.
    if (known && model.eTWTime >= 0 && now() - model.eTWTime <= model.rFTimeConst) {
      this.show(known);
      return;
    }
    // The age counts from the request and not from the answer. Asking again meanwhile shows the
    // older board, if there is one, and sends nothing.
    model.setETWTime(now());
    this.inquire({ rankType: RANK }, Id.GetRankDataReq);
  }
  private show(answer: AppMsg.GetRankDataRes): void {
    this.model.setETWData(answer);
    // Of five entries the first three go to the podium, the fourth to the list and the fifth to
    // the own line. With an empty answer `own` is undefined: the steps become vacant, the list is
    // emptied and the own line is hidden.
    const own = answer.ranklist.at(-1);
    const others = answer.ranklist.slice(0, -1);
    for (const [place, step] of this.steps.entries()) step.setData(others[place]);
    const below = others.slice(STEPS.length);
    this.list.show({ ...answer, ranklist: own ? [...below, own] : [] });
    this.nullLab.visible = !below.length;
    this.mine.visible = !!own;
    if (own) this.showOwn(own);
  }
  private showOwn({ rank, rankValue, name, vipLevel }: AppMsg.RankDataMessage): void {
    const { model } = this;
    const known = model.getMyTwRank();
    // The board's place replaces the known one when its number is lower, or when none was known. A
    // known 3 stays against a board that says 8, while a known 8 gives way to 0, which means no
    // place. The larger of the two scores is kept.
    if (known > rank || (known <= 0 && rank > 0)) {
      model.setMyTwInfo(rank, Math.max(model.getMyTwScore(), Number(rankValue)));
      _Notification_.send(NotifyEnum.FRESH_ML_TIPS);
    }
    // Read again, because the lines above may just have changed it.
    const place = model.getMyTwRank();
    // Both ends of a band belong to it. Place 0 lies in none, so the line then shows 50+ and 0
    // points.
    const band = T_BigWinRank_Table.getAllVo().find((one) => {
      const [from, to] = placesOf(one);
      return place >= from && place <= to;
    });
    const points = band?.award[0].count ?? 0;
    this.mine.write(name, vipLevel, band ? `${place}` : BEYOND, model.getMyTwScore(), points);
  }
}
