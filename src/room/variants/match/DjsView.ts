/*
 * Lets the player enter a points match, and shows the prizes, today's leaders and his own
 * standing. The rows are built once from the match's award table; everything that changes is
 * filled by freshUI, which also asks the server for the ranking. The answer comes back through the
 * mediator to showRanks, so names and the own place appear later than the rest. While a match is
 * running the panel only informs, and the sign-up button is replaced by a label.
 */
import { PropEnum } from '../../../config/enums/items';
import { MatchStatus } from '../../../config/enums/status';
import type { T_Match } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { bar, button, carved, cross, gold, ink, panel, plate, sheet, words } from '../../../core/kit';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { fitIcon } from '../../../core/ui/fitIcon';
import { StringUtils } from '../../../core/util/StringUtils';
import { column, own, picture, scroller, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { fee, matchHere, showFee, signUp, standing } from './entry';
import { MatchRuleMediator, MatchRuleView } from './MatchRuleView';
import { Purses } from './Purses';

const NOBODY = '--';
const MEDALS = 3;
/** Coins lie in heaps: the better the place, the higher. */
const HEAPS = [
  [1, 'charge_107_png'],
  [2, 'charge_106_png'],
  [3, 'charge_105_png'],
  [10, 'charge_104_png'],
  [50, 'charge_103_png'],
] as const;
/**
 * For places beyond the last heap above; it has the same form as those pairs, so both can be taken
 * apart in the same way.
 */
const LEAST = [0, 'charge_101_png'] as const;

const DjsRankItemSkin = bar({ width: 620, height: 66 }).with({
  medal: picture('', { x: 14, y: 5, height: 56, width: 50 }),
  rankLab: words('', { x: 20, centerY: 0, size: 24, bold: true }),
  icon: picture('', { x: 150, centerY: 0, middle: true }),
  countLab: gold('', { x: 196, centerY: 0, size: 24 }),
  nameLab: words(NOBODY, { x: 330, centerY: 0, size: 22 }),
  scoreLab: words(NOBODY, { right: 20, centerY: 0, size: 22 }),
});
/** A band of places with its prize, and who leads it today. */
class DjsRankItemView extends skinned(DjsRankItemSkin) {
  /**
   * The award gives only the last place of a band, so the first is passed in by the caller.
   */
  constructor({ rank, award }: T_Match['award'][number], from: number) {
    super();
    if (rank <= MEDALS) this.medal.key = `djsui_r${rank}_png`;
    else this.rankLab.text = `${from}-${rank}`;
    if (award.item === PropEnum.GOLD) {
      // The first heap whose limit reaches the place is taken, so the list must stay sorted
      // upwards: place 7 passes 1, 2 and 3 and stops at 10, while place 100 finds none and gets
      // the least.
      const [, heap] = HEAPS.find(([last]) => rank <= last) ?? LEAST;
      Object.assign(this.icon, { key: heap, width: 84, height: 65 });
    } else fitIcon(this.icon, award.item, 52);
    this.countLab.text = `x${CONFIG.reconvertCount(award.item, award.count)}`;
  }
  /**
   * Called again with each ranking. Without a leader, or with one who has no name, both labels go
   * back to the dashes, so nothing remains of an earlier answer.
   */
  setRankData(leader?: AppMsg.DjsRankItem): void {
    this.nameLab.text = leader?.userName ? StringUtils.replaceStr(leader.userName) : NOBODY;
    this.scoreLab.text = leader?.userName ? `积分:${leader.score}` : NOBODY;
  }
}

const DjsUI = panel('积分赛', 1040, 580, {
  purses: own(() => new Purses(), { x: 40, y: 62 }),
  list: scroller({ x: 40, y: 112, width: 640, height: 430 }).with({ bands: column({ gap: 8 }) }),
  side: sheet({ x: 704, y: 66, width: 300, height: 300 }).with({
    titleLab: ink({ centerX: 0, y: 18, size: 24, bold: true }),
    bestLab: ink({ x: 24, y: 70, size: 22 }),
    rankLab: ink({ x: 24, y: 108, size: 22 }),
    powerLab: ink({ x: 24, y: 146, size: 22 }),
    firstLab: ink({ x: 24, y: 196, size: 21 }),
    firstIcon: picture('', { x: 24, y: 232 }),
    firstCountLab: ink({ x: 82, y: 244, size: 22, bold: true }),
  }),
  ruleBtn: button('规则', { x: 854, y: 416, width: 220, height: 62, color: 'blue', size: 26 }),
  signBtn: plate({ x: 854, y: 496, width: 280, height: 78, color: 'green' }).with({
    signLab: carved('', 30, { centerX: 0, y: 4 }),
    fee: fee(39),
  }),
  ingLab: gold('比赛进行中', { x: 854, y: 496, middle: true, size: 32 }),
  closeBtn: cross,
});
class DjsHolder extends skinned(DjsUI, UIBase) {}

/** Where a match is entered: the prizes with today's leaders, the own standing, and the fee. */
export class DjsView extends PanelView<DjsHolder> {
  /**
   * Fixed when the panel is made, so the rows and the reward texts speak of the same match.
   */
  private readonly match = matchHere();
  /**
   * Kept in the order of the award table, because showRanks matches leaders to rows by index.
   */
  private readonly bands: DjsRankItemView[] = [];

  initView(): void {
    const ui = this.open(new DjsHolder());
    const { award, title, basicsReward, basicsScore } = this.match;
    for (const [i, band] of award.entries()) {
      // A band begins one after the end of the one before. With limits 3, 10 and 50 the last two
      // read 4-10 and 11-50; the first has none before it and starts at 1.
      const cell = new DjsRankItemView(band, (award[i - 1]?.rank ?? 0) + 1);
      this.bands.push(ui.bands.addChild(cell));
    }
    ui.titleLab.text = title;
    ui.firstLab.text = basicsReward ? `首次超过${basicsScore}分,奖励:` : '';
    if (basicsReward) fitIcon(ui.firstIcon, basicsReward, 48);
    ui.bindUIClick(ui.ruleBtn, () => Director.pushView(new MatchRuleMediator(new MatchRuleView())));
    // A tap while the panel is still moving is dropped, so it can't sign up by accident.
    ui.bindUIClick(ui.signBtn, () => this.moving || signUp());
    // Comes after the rows are built, as the answer to the request it sends is written into them.
    this.freshUI();
  }
  /** How the player stands today, and who leads. */
  freshUI(): void {
    const { ui } = this;
    const { basicsReward, basicCount } = this.match;
    // A player without a standing yet is shown with zeros, as one who hasn't entered today.
    const { maxScore = 0, power = 0, joinTime = 0, getAward = 0 } = standing() ?? {};
    const isRunning = CONFIG.matchStatus === MatchStatus.ING_MATCH;
    ui.bestLab.text = `今日最高：${maxScore}`;
    ui.powerLab.text = `积分加成：${power}%`;
    const first = basicsReward ? `x${CONFIG.reconvertItemHB(basicsReward, basicCount)}` : '';
    // A reward already earned is told as such instead of its amount; a match without this reward
    // leaves the label empty in both cases.
    ui.firstCountLab.text = first && getAward ? '已获得' : first;
    ui.purses.fresh();
    // Label and button lie at the same spot, so exactly one of them may be visible.
    ui.ingLab.visible = isRunning;
    ui.signBtn.visible = !isRunning;
    ui.signLab.text = joinTime > 0 ? '再次报名' : '报名参赛';
    showFee(ui);
    // Sent on each refresh, so a new day brings a new ranking too. Until the answer comes, the old
    // leaders stay on show.
    NetManager.send(new AppMsg.EmptyReq(), Id.DjsRankReq);
  }
  showRanks({ ranks, myRank }: AppMsg.DjsRankRes): void {
    // The answer may hold fewer leaders than there are rows; the rest get undefined and show the
    // dashes.
    for (const [i, band] of this.bands.entries()) band.setRankData(ranks[i]);
    // A place of 0 means that the player isn't ranked.
    this.ui.rankLab.text = `今日排名：${myRank || '无'}`;
  }
}

export class DjsMediator extends PanelMediator<DjsView> {
  constructor(view: DjsView) {
    // The room's controller closes the panel by this name after a sign-up, so both must change
    // together.
    super(view, 'DjsMediator');
  }
  /**
   * The handlers are set before the base class goes on, so whatever it sets off already finds them
   * in place.
   */
  override onAdded(): void {
    this.hear(Id.DjsRankRes, (ranks: AppMsg.DjsRankRes) => this.getView().showRanks(ranks));
    this.onNewDay(() => this.getView().freshUI());
    super.onAdded();
  }
}
