import { T_WorldB1Rank_Table } from '../../../config/events';
import { CONFIG } from '../../../core/CONFIG';
import { bar, carved, cross, gold, ink, panel, plate, sheet, words } from '../../../core/kit';
import { WorldBoss1Model } from '../../../core/model/bosses';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import { openRules } from '../../../core/ui/RuleView';
import { StringUtils } from '../../../core/util/StringUtils';
import { column, picture, scroller, skinned } from '../../../engine/skin';
import type { AppMsg } from '../../../proto';

const DEFEAT = 1;
const MOST_STRIKES = 48;
const RULES = [
  '1、BOSS战中开炮即可对BOSS造成伤害，炮倍越高伤害越高。',
  '2、BOSS的生命值会随伤害减少。',
  '3、“击伤”：打掉BOSS的一条生命值。',
  '4、战斗中随时可能击伤BOSS，并获得奖励。',
  '5、“击败”：打掉BOSS的最后一条生命值，也称为“幸运一击”。',
  '6、伤害排行只统计伤害最高的十名玩家。',
  '7、BOSS被击败或活动时间结束后，排行不再变化，奖励通过邮件发放。',
].join('\n');

const WorldB1RankItem = bar({ width: 620, height: 60 }).with({
  rankLab: words('', { x: 20, centerY: 0, size: 24, bold: true }),
  vipBmp: picture('', { x: 66, y: 10, width: 40, height: 40 }),
  nameLab: words('', { x: 116, centerY: 0, size: 22 }),
  hitLab: words('', { x: 300, centerY: 0, size: 22 }),
  awardLab: gold('', { right: 18, centerY: 0, size: 22 }),
});
class WorldB1RankItemView extends skinned(WorldB1RankItem) {
  setData({ rank, name, vipLevel, rankValue, roleLevel }: AppMsg.RankDataMessage, isEnergy: boolean): void {
    const prize = T_WorldB1Rank_Table.getVoByKey(rank);
    const base = (isEnergy ? prize?.eaward : prize?.caward) ?? 0;
    this.rankLab.text = rank || '-';
    this.vipBmp.key = `cui_vipLv${vipLevel}_png`;
    this.nameLab.text = StringUtils.replaceStr(name);
    this.hitLab.text = CONFIG.reconvertCount(0, Number(rankValue), 2);
    this.awardLab.text = base ? `${CONFIG.reconvertCount(0, roleLevel * base, 1)}${isEnergy ? '能量' : '金币'}` : '';
  }
}

const WorldB1Rank = panel('首领伤害排行', 1000, 590, {
  timeLab: words('', { x: 40, y: 56, size: 20 }),
  rankScroller: scroller({ x: 40, y: 88, width: 640, height: 390 }).with({ rankGroup: column({ gap: 6 }) }),
  awardTipsLab: words('暂无排名', { x: 360, y: 260, middle: true, size: 26 }),
  own: column({ x: 40, y: 494 }),
  side: sheet({ x: 704, y: 88, width: 256, height: 390 }).with({
    luckyTitle: ink({ centerX: 0, y: 14, size: 22, bold: true }),
    luckyNameLab: ink({ centerX: 0, y: 46, size: 22 }),
    hitScroller: scroller({ x: 20, y: 92, width: 216, height: 280 }).with({ hitGroup: column({ gap: 8 }) }),
  }),
  helpBtn: plate({ x: 832, y: 526, width: 200, height: 62, color: 'blue' }).with({
    helpLab: carved('规则', 26, { centerX: 0, centerY: -3 }),
  }),
  closeBtn: cross,
});
class WorldB1RankUI extends skinned(WorldB1Rank, UIBase) {}

/** Who has struck the world's boss hardest, and who has wounded it. */
export class WorldB1RankView extends PanelView<WorldB1RankUI> {
  initView(): void {
    const ui = this.open(new WorldB1RankUI());
    const model = Director.getModelByKey(WorldBoss1Model);
    const isEnergy = CONFIG.playsForEnergy(um().getRoomType());
    const page = isEnergy ? 1 : 0;
    const entries = model.hitAwardData(page)?.ranklist ?? [];
    ui.timeLab.text = model.curTime();
    ui.awardTipsLab.visible = !entries.length;
    for (const entry of entries) ui.rankGroup.addChild(new WorldB1RankItemView()).setData(entry, isEnergy);
    const mine = model.getMyData(page);
    if (mine) ui.own.addChild(new WorldB1RankItemView()).setData(mine, isEnergy);
    const strikes = isEnergy ? model.getEHitList : model.getCHitList;
    ui.luckyTitle.text = '幸运一击';
    ui.luckyNameLab.text = strikes.find(({ state }) => state === DEFEAT)?.name ?? '虚位以待';
    for (const { name } of strikes.slice(0, MOST_STRIKES)) {
      ui.hitGroup.addChild(ink({ size: 20 })({})).text = `击伤：${StringUtils.replaceStr(name)}`;
    }
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
  }
}
export class WorldB1RankMediator extends PanelMediator<WorldB1RankView> {
  constructor(view: WorldB1RankView) {
    super(view, 'WorldB1RankMediator');
  }
}
