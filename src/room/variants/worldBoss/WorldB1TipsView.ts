/*
 * Shows the first three entries of a world boss's damage board, each with its damage and prize,
 * and opens the full board on a tap. The rows are built in the constructor and again at each
 * freshData call, from the board that WorldBoss1Model holds. Nothing is requested here, so whoever
 * stores a new record has to call freshData afterwards. The isEnergy flag given at creation picks
 * both the board and the prize column.
 */
import { T_WorldB1Rank_Table } from '../../../config/events';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { Director } from '../../../core/screens/Director';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { StringUtils } from '../../../core/util/StringUtils';
import { group, picture, skinned } from '../../../engine/skin';
import type { AppMsg } from '../../../proto';

/**
 * Three rows of 29 that start at y 38 end at 125, inside the panel's height of 132; a fourth would
 * stick out.
 */
const SHOWN = 3;
const WIDTH = 364;
const WorldB1TipsItem = group({ width: WIDTH - 10, height: 29 }).with({
  rankLab: words('', { x: 12, centerY: 0, size: 21 }),
  hitLab: words('', { right: 116, centerY: 0, size: 21 }),
  awardLab: gold('', { right: 12, centerY: 0, size: 21 }),
});
class WorldB1TipsItemView extends skinned(WorldB1TipsItem) {
  setData({ rank, name, rankValue, roleLevel }: AppMsg.RankDataMessage, isEnergy: boolean): void {
    const prize = T_WorldB1Rank_Table.getVoByKey(rank);
    // A rank without a row in the table earns 0. roleLevel serves as a multiplier: a caward of 500
    // with roleLevel 2 gives 1000 before formatting.
    const base = (isEnergy ? prize?.eaward : prize?.caward) ?? 0;
    this.rankLab.text = `${rank}.${StringUtils.fontNumber(name, 4)}`;
    this.hitLab.text = CONFIG.reconvertCount(-1, Number(rankValue), 1);
    this.awardLab.text = CONFIG.reconvertCount(-1, roleLevel * base, 1);
  }
}

const WorldB1Tips = group({ width: WIDTH, height: 132 }, picture('cui_well_png', { borders: 16, ...ALL })).with({
  head: group(
    { width: WIDTH, height: 36 },
    words('伤害排名', { x: 14, y: 8, size: 21, bold: true }),
    words('伤害', { right: 121, y: 8, size: 21, bold: true }),
    words('奖励', { right: 17, y: 8, size: 21, bold: true }),
  ),
  list: group({ x: 5, y: 38 }),
  hitTipsLab: words('暂无排名', { centerX: 0, y: 66, size: 21 }),
});

/** Who strikes the world's boss hardest; a tap opens the whole board. */
export class WorldB1TipsView extends skinned(WorldB1Tips) {
  private readonly wrap = new UIWrap(this, ...DARKENS);

  constructor(private readonly isEnergy: boolean) {
    super();
    this.wrap.onClick = () => CONFIG.openWorldBoss1Rank();
    this.freshData();
  }
  freshData(): void {
    const board = Director.getModelByKey(WorldBoss1Model).hitAwardData(this.isEnergy ? 1 : 0);
    const first = (board?.ranklist ?? []).slice(0, SHOWN);
    this.hitTipsLab.visible = !first.length;
    // The old rows go first, or the new ones would be laid over them at the same heights.
    for (const line of this.list.removeChildren()) line.destroy({ children: true });
    for (const [i, entry] of first.entries()) {
      const line = this.list.addChild(new WorldB1TipsItemView());
      line.y = 29 * i;
      line.setData(entry, this.isEnergy);
    }
  }
  override destroy(): void {
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}
