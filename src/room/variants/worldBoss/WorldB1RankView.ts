/*
 * Shows the ranking by damage, with the player's own row beneath it, and beside it the last blow
 * and the list of those who wounded the boss. Opening the panel fills it once from
 * WorldBoss1Model; nothing here redraws it later. Whether the room plays for energy decides which
 * ranking page, strikes and prizes are read, so all parts must ask the same flag.
 */
import { RequesetRoomState } from '../../../config/enums/status';
import { T_WorldB1Rank_Table, T_Worldb_Conf_Table } from '../../../config/events';
import { CONFIG } from '../../../core/CONFIG';
import { bar, caption, cross, gold, ink, panel, plate, sheet, words } from '../../../core/kit';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { sendWB1Record } from '../../../core/net/ProtobufUtil';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import { fitText } from '../../../core/ui/fitText';
import { nothing } from '../../../core/ui/nothing';
import { openRules } from '../../../core/ui/RuleView';
import { column, group, picture, row, scroller, skinned } from '../../../engine/skin';
import { AppMsg } from '../../../proto';

const { WorldB1Room_Classic: CLASSIC, WorldB1Room_Energy: ENERGY } = RequesetRoomState;
/**
 * The state that marks the strike that felled the boss.
 */
const DEFEAT = 1;
/**
 * Caps the rows built for the list of strikes, however long the model's list is.
 */
const MOST_STRIKES = 48;
const MEDALS = 3;
const LAST = 10;
/** What a name and its damage share, and as much as the badge of who has struck leaves room for. */
const [SHARED, STRIKER] = [270, 174];
/** What wounding it pays, and felling it. */
const paid = (roomId: number): string[] => {
  const { award = [] } = T_Worldb_Conf_Table.getAllVo().find(({ roomVoId }) => roomVoId === roomId) ?? {};
  return award.map((coins) => CONFIG.reconvertHB(coins));
};
/**
 * Takes the awards of the classic room and of the energy room as paid returns them, wounding first
 * and felling second. The energy room's award for wounding is skipped.
 */
const rules = ([wound, defeat]: readonly string[], [, energy]: readonly string[]): string =>
  [
    '1、金甲天神战中开炮即可对金甲天神造成伤害，炮倍越高伤害越高。',
    '2、金甲天神的生命值会随受到的伤害减少。',
    '3、“击伤”：打掉金甲天神的一条生命值。',
    '4、战斗中随时可能提前击伤金甲天神，并获得奖励。',
    '5、“击败”：打掉金甲天神的最后一条生命值，也称为“幸运一击”。',
    `6、经典模式每次击伤金甲天神可获得${wound}金币。`,
    `7、经典模式的幸运一击可获得${defeat}金币。`,
    `9、众神战场的幸运一击可获得${energy}能量。`,
    '10、伤害排行只统计伤害最高的十名玩家。',
    '11、金甲天神每损失一条生命值，伤害排行刷新一次。',
    '12、金甲天神被击败或活动时间结束后，排行不再变化，等待发放奖励。',
    '13、排行奖励通过邮件发放。',
  ].join('\n');
/**
 * The place picks the row and the mode the column. A place without a row, or a row without that
 * prize, counts as 0.
 */
const baseOf = (place: number, isEnergy: boolean): number => {
  const prize = T_WorldB1Rank_Table.getVoByKey(place);
  return (isEnergy ? prize?.eaward : prize?.caward) ?? 0;
};

const WorldB1RankItem = bar({ width: 640, height: 68 }).with({
  medal: picture('', { x: 12, y: 6, width: 50, height: 56 }),
  rankLab: words('', { x: 8, centerY: 0, width: 58, size: 25, bold: true, align: 'center' }),
  iconBmp: picture('', { x: 74, y: 9, width: 50, height: 50 }),
  vipBmp: picture('', { x: 130, y: 14, width: 40, height: 40 }),
  nameLab: words('', { x: 176, centerY: 0, size: 23 }),
  hitLab: words('', { right: 186, centerY: 0, size: 23 }),
  aBmp: picture('', { right: 142, centerY: 0, width: 36, height: 36 }),
  awardLab: gold('', { x: 506, y: 5, size: 25 }),
  rateLab: words('', { x: 506, y: 37, size: 23 }),
});
class WorldB1RankItemView extends skinned(WorldB1RankItem) {
  /** The damage of others is told more exactly than the own. */
  setData(place: number, entry: AppMsg.RankDataMessage, isEnergy: boolean, decimals: number): void {
    const { name, vipLevel, rankValue, roleLevel, iconUrl } = entry;
    const base = baseOf(place, isEnergy);
    // Places 1 to 3 get a medal instead of a number, 4 to 10 their number, and anything beyond
    // reads "10+".
    const hasMedal = place >= 1 && place <= MEDALS;
    this.medal.key = hasMedal ? `djsui_r${place}_png` : '';
    this.rankLab.text = hasMedal ? '' : place > LAST ? `${LAST}+` : place;
    this.iconBmp.key = `head_${iconUrl || 1}_png`;
    this.vipBmp.key = `cui_vipLv${vipLevel}_png`;
    this.hitLab.text = CONFIG.reconvertCount(-1, Number(rankValue), decimals);
    // The damage has to be written first, because its width decides what is left for the name: 100
    // of the 270 taken leaves 170.
    fitText(this.nameLab, name, this.nameLab.size, SHARED - this.hitLab.textWidth);
    this.aBmp.key = isEnergy ? 'common_energy_png' : 'common_coins_png';
    // roleLevel serves as the multiplier of the prize. A base of 500 with a roleLevel of 3 pays
    // 1500, and the line below spells out the 500 and the 3.
    this.awardLab.text = CONFIG.reconvertCount(-1, roleLevel * base, 1);
    this.rateLab.text = `(${CONFIG.reconvertCount(-1, base, 1)}x${roleLevel})`;
  }
}
const WorldB1HitItem = group({ width: 216, height: 40 }).with({
  badge: picture('', { width: 34, height: 34 }),
  striker: ink({ x: 42, y: 4, size: 23 }),
});
class WorldB1HitItemView extends skinned(WorldB1HitItem) {
  constructor({ name, value }: AppMsg.CharIntInt) {
    super();
    // In a strike, `value` is the VIP level of the striker.
    this.badge.key = `cui_vipLv${value}_png`;
    fitText(this.striker, name, this.striker.size, STRIKER);
  }
}

/**
 * The own row has a column outside the scroller, so it stays in sight while the ranking moves.
 */
const WorldB1Rank = panel('伤害排行', 1000, 590, {
  timeLab: words('', { x: 40, y: 48, size: 23 }),
  rankScroller: scroller({ x: 32, y: 84, width: 648, height: 386 }).with({ rankGroup: column({ gap: 8 }) }),
  awardTipsLab: nothing(words('暂无排名', { size: 26 }), { x: 360, y: 260, middle: true }),
  own: column({ x: 32, y: 484 }),
  side: sheet({ x: 704, y: 84, width: 264, height: 396 }).with({
    luckyTitle: ink({ centerX: 0, y: 12, size: 23, bold: true, text: '幸运一击' }),
    lucky: row({ centerX: 0, y: 46, height: 36, gap: 6, across: 'middle' }).with({
      luckyVipBmp: picture('', { width: 36, height: 36 }),
      luckyNameLab: ink({ size: 22 }),
    }),
    luckyAwardBmp: picture('', { x: 132, y: 124, middle: true }),
    luckyAwardLab: gold('', { x: 166, y: 126, middle: true, size: 28 }),
    hitTitle: ink({ centerX: 0, y: 174, size: 23, bold: true, text: '击伤记录' }),
    hitTipsLab: ink({ centerX: 0, y: 270, size: 23, text: '暂无记录' }),
    hitScroller: scroller({ x: 24, y: 208, width: 216, height: 178 }).with({ hitGroup: column({ gap: 5 }) }),
  }),
  helpBtn: plate({ x: 836, y: 530, width: 200, height: 62, color: 'blue' }).with({
    helpLab: caption('规则', 26),
  }),
  closeBtn: cross,
});
class WorldB1RankUI extends skinned(WorldB1Rank, UIBase) {}

/** Who has struck the world's boss hardest, and who has wounded it. */
export class WorldB1RankView extends PanelView<WorldB1RankUI> {
  /**
   * Read once as the view is built; the board keeps to this mode for as long as it is open.
   */
  private readonly isEnergy = CONFIG.playsForEnergy(um().getRoomType());
  private readonly model = Director.getModelByKey(WorldBoss1Model);

  initView(): void {
    const ui = this.open(new WorldB1RankUI());
    ui.timeLab.text = this.model.curTime();
    // The rules name the awards of both rooms, whichever of them the player is in.
    ui.bindUIClick(ui.helpBtn, () => openRules(rules(paid(CLASSIC), paid(ENERGY))));
    this.showBoard();
    this.showStrikes();
    // The pond hears the answer: it is there when the board opens again.
    if (!this.model.isHitAwardData()) sendWB1Record();
  }
  private showBoard(): void {
    const { ui, model, isEnergy } = this;
    const page = isEnergy ? 1 : 0;
    // A page the model does not have counts as an empty ranking, which brings up the notice that
    // nobody is ranked.
    const entries = model.hitAwardData(page)?.ranklist ?? [];
    ui.awardTipsLab.visible = !entries.length;
    for (const [i, entry] of entries.entries()) {
      // The place comes from the position in the list and not from the entry's rank, so the list
      // has to arrive in order.
      ui.rankGroup.addChild(new WorldB1RankItemView()).setData(i + 1, entry, isEnergy, 2);
    }
    const player = um();
    const id = player.getUserId();
    const own = entries.find(({ userId }) => userId === id);
    const me = { iconUrl: player.getHeadUrl(), name: player.getUserName(), vipLevel: player.getVipLevel() };
    // The model's own record goes before the entry in the ranking. Portrait, name and VIP level
    // are spread last, so the session's values win over either.
    const mine = new AppMsg.RankDataMessage({ ...(model.getMyData(page) ?? own), ...me });
    // The place is taken from the ranking alone: whoever is not in it gets 11 and so reads "10+",
    // even if the model knows his damage.
    ui.own.addChild(new WorldB1RankItemView()).setData(own?.rank ?? LAST + 1, mine, isEnergy, 1);
  }
  private showStrikes(): void {
    const { ui, model, isEnergy } = this;
    const strikes = isEnergy ? model.getEHitList : model.getCHitList;
    // Searched in the whole list, so the last blow is shown even if its row falls outside the 48
    // below. Until there is one, the badge stays hidden and a placeholder stands for the name.
    const felled = strikes.find(({ state }) => state === DEFEAT);
    ui.luckyAwardBmp.key = isEnergy ? 'wb1_i2_png' : 'wb1_i1_png';
    // The hole skips the award for wounding; the label shows the one for felling.
    [, ui.luckyAwardLab.text] = paid(isEnergy ? ENERGY : CLASSIC);
    ui.hitTipsLab.visible = !strikes.length;
    ui.luckyVipBmp.visible = felled !== undefined;
    ui.luckyVipBmp.key = `cui_vipLv${felled?.value ?? 0}_png`;
    fitText(ui.luckyNameLab, felled?.name ?? '虚位以待', ui.luckyNameLab.size, STRIKER);
    for (const strike of strikes.slice(0, MOST_STRIKES)) ui.hitGroup.addChild(new WorldB1HitItemView(strike));
  }
}
export class WorldB1RankMediator extends PanelMediator<WorldB1RankView> {
  constructor(view: WorldB1RankView) {
    super(view, 'WorldB1RankMediator');
  }
}
