import type { RankBracket } from '../../config/awards';
import type { Reward } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL, bar, gold, plate, words } from '../../core/kit';
import { BossModel, placesOf } from '../../core/model/BossModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { AwardRow } from '../../core/ui/AwardRow';
import { ItemUI } from '../../core/ui/ItemUI';
import { nothing } from '../../core/ui/nothing';
import { RankList } from '../../core/ui/RankList';
import { UIWrap } from '../../core/ui/UIWrap';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import type { Label } from '../../engine/text';
import { clearTimer, setTimer } from '../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

export interface BoardRow {
  /** What the server calls it. */
  type: number;
  /** What each place earns, from the first on: below the third a row tells what its last place takes. */
  bands: readonly RankBracket[];
  /** Places beyond these are told roughly, and earn nothing. */
  places: number;
  /** So many rows show at once. */
  page: number;
  /** Every row names its player, the own one too; else a bracket says what it asks for. */
  named?: boolean;
  /** Tells how much is missing to the next prize. */
  hint?: boolean;
}

const ROW = 84;
const OWN = 88;
const AWARD = 66;
const GAP = 10;
const ON_PODIUM = 3;
const HINT_SHOWN = 5000;
const ROW_GAP = 6;

/** Without a count it shows the item alone. */
class PrizeCell extends ItemUI {
  constructor() {
    super(0);
    this.setSize(AWARD - GAP);
  }
  override setData(itemId: number, count: number | null = null, ...more: number[]): void {
    super.setData(itemId, count || null, ...more);
  }
}
const awards = own(() => new AwardRow(AWARD, () => new PrizeCell()), { right: 14, centerY: 0 });
const money = gold('', { right: 24 + AWARD, centerY: 0, size: 27 });
/** An amount that is won alone stands beside its picture, where there is room for all of it. */
const showPrizes = (row: { awardRow: AwardRow; moneyLab: Label }, prizes: readonly Reward[]): void => {
  const [{ itemId, count } = { itemId: 0, count: 0 }] = prizes;
  const isAlone = prizes.length === 1;
  row.moneyLab.text = isAlone ? CONFIG.reconvertCount(itemId, count) : '';
  row.awardRow.show(isAlone ? [{ itemId }] : prizes);
};

const RowSkin = group({ width: 500, height: ROW }, bar(ALL)).with({
  rankBmp: picture('', { x: 46, centerY: 0, middle: true }),
  rankLab: gold('', { x: 46, centerY: 0, middle: true, size: 24 }),
  nameLab: words('', { x: 94, y: 12, size: 22 }),
  propNumLab: gold('', { x: 94, y: 43, size: 25 }),
  awardRow: awards,
  moneyLab: money,
});
/** A place of the podium and who holds it, or a bracket and the points that its last place takes. */
class BracketItemView extends skinned(RowSkin) {
  constructor(private readonly isNamed = false) {
    super();
  }
  setData({ name, rankValue }: AppMsg.RankDataMessage, { desc, award }: RankBracket): void {
    const [, last] = placesOf({ desc });
    const isBest = last <= ON_PODIUM;
    this.rankBmp.key = isBest ? `bossFightRank_pai${last}_png` : '';
    this.rankLab.text = isBest ? '' : desc;
    this.nameLab.text = isBest || this.isNamed ? StringUtils.replaceStr(name) : `进前${last}需积分`;
    this.propNumLab.text = `${rankValue}`;
    showPrizes(this, award);
  }
}

const BoardSkin = group({ width: 500, height: 480 }).with({
  scroll: scroller({ left: 0, right: 0, top: 0, bottom: OWN + ROW_GAP }),
  nullLab: nothing(words('暂时还没有人上榜', { size: 24 }), { centerX: 0, centerY: -OWN / 2 }),
  mine: group({ left: 0, right: 0, bottom: 0, height: OWN }, bar(ALL)).with({
    myRankTitle: words('我的排名', { x: 16, y: 13, size: 22 }),
    rankLab: gold('', { x: 116, y: 10, size: 25 }),
    myNameLab: words('', { x: 196, y: 13, size: 22 }),
    myScoreTitle: words('我的积分', { x: 16, y: 47, size: 22 }),
    propLab: gold('', { x: 116, y: 44, size: 25 }),
    awardRow: awards,
    moneyLab: money,
    helpBtn: plate({ x: 270, centerY: 0, width: 70, height: 70, color: 'blue', visible: false }).with({
      helpLab: gold('?', { centerX: 0, centerY: -2, size: 30 }),
    }),
  }),
  rankTipGroup: group(
    { right: 0, bottom: OWN + 2, width: 270, height: 56, visible: false },
    picture('cui_tips_png', { borders: 24, ...ALL }),
  ).with({ rankTipLab: words('', { centerX: 0, centerY: 0, size: 23, bold: true }) }),
});

/**
 * A board of a room's own play: what each place takes and earns, and where the player stands. It asks the server for itself;
 * the panel hands it every answer.
 */
export class BracketBoard extends skinned(BoardSkin) {
  private readonly list: RankList<RankBracket>;
  private readonly help = new UIWrap(this.helpBtn);
  private timer = -1;

  constructor(private readonly row: BoardRow) {
    super();
    const { bands, page, named } = row;
    const make = (): BracketItemView => Object.assign(new BracketItemView(named), { width: this.width });
    this.list = new RankList(this.scroll, { pitch: ROW + ROW_GAP, page, grows: true, bands, row: make });
    this.mine.visible = this.nullLab.visible = false;
    this.help.onClick = () => (this.rankTipGroup.visible ? this.closeRankTips() : this.openRankTips());
  }
  private get model(): BossModel {
    return Director.getModelByKey(BossModel);
  }

  /** What was fetched is good for some minutes, unless the player has scored since: then the own entry is there at once. */
  ask(anew = false): AppMsg.RankDataMessage | undefined {
    const { type } = this.row;
    if (anew) this.model.dropBoards(type);
    const known = this.model.boardOf(type);
    if (known) return this.lay(known);
    NetManager.send(new AppMsg.GetRankDataReq({ rankType: type }), Id.GetRankDataReq);
    return undefined;
  }
  /** Answers the player's own entry; nothing when the answer belongs to another board. */
  show(answer: AppMsg.GetRankDataRes): AppMsg.RankDataMessage | undefined {
    if (answer.type !== this.row.type) return undefined;
    this.model.keepBoard(answer);
    return this.lay(answer);
  }
  private lay(answer: AppMsg.GetRankDataRes): AppMsg.RankDataMessage | undefined {
    const { list, row } = this;
    const mine = list.show(answer);
    const others = answer.ranklist.slice(0, -1);
    // The podium fits without it.
    this.scroll.enabled = others.length > ON_PODIUM;
    this.nullLab.visible = list.isEmpty;
    this.mine.visible = !!mine;
    if (!mine) return undefined;
    const { rank } = mine;
    const score = Number(mine.rankValue);
    const isPlaced = rank > 0 && rank <= row.places;
    const band = isPlaced ? row.bands.find((one) => placesOf(one)[1] >= rank) : undefined;
    this.rankLab.text = isPlaced ? `${rank}` : `${row.places}+`;
    this.propLab.text = `${score}`;
    this.myNameLab.text = row.named ? mine.name : '';
    showPrizes(this, band?.award ?? []);
    const missing = row.hint ? this.model.getUpRank(rank, score, others, row.places, row.bands) : undefined;
    this.helpBtn.visible = !!missing;
    this.closeRankTips();
    if (missing) {
      this.rankTipLab.runs = missing;
      this.openRankTips();
    }
    return mine;
  }

  private openRankTips(): void {
    const { rankTipGroup } = this;
    this.closeRankTips();
    rankTipGroup.visible = true;
    rankTipGroup.scale.set(0);
    tween(rankTipGroup).to(sized(1), 200, ease.backOut);
    this.timer = setTimer(() => this.closeRankTips(), HINT_SHOWN);
  }
  private closeRankTips(): void {
    clearTimer(this.timer);
    removeTweens(this.rankTipGroup);
    this.rankTipGroup.visible = false;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.closeRankTips();
    this.help.destroy();
    super.destroy({ children: true });
  }
}
