import { T_FishKinds_Table } from '../../config/fish';
import type { T_SLBRank } from '../../config/seasons';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Language } from '../../core/text/Language';
import { AwardRow } from '../../core/ui/AwardRow';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';

export const HUNTER_ROW = 84;
const ON_PODIUM = 3;
const { bar, words } = wearing('boss');

/** What a board tells of a catch: the gun, the score, the boss. */
const catchOf = ({ otherParam }: AppMsg.RankDataMessage): { gun: number; score: number; boss: number } => {
  try {
    const [, gun = 0, score = 0, boss = 0] = JSON.parse(otherParam || '[]') as number[];
    return { gun: Number(gun), score: Number(score), boss: Number(boss) };
  } catch {
    return { gun: 0, score: 0, boss: 0 };
  }
};
export const iconOf = (boss: number): string => {
  const kind = T_FishKinds_Table.getVoByKey(boss);
  return kind ? `fishkind_${kind.fishkindIcon}_png` : '';
};

export const nameOf = (boss: number): string => Language.getText(T_FishKinds_Table.getVoByKey(boss)?.name ?? 0);

const RowSkin = group({ width: PAGE.width, height: HUNTER_ROW - 6 }, bar(ALL)).with({
  dbGroup: group({ x: PAGE.width / 2, y: (HUNTER_ROW - 6) / 2, width: 0, height: 0 }),
  rankBmp: picture('', { x: 18, centerY: 0 }),
  rankLab: gold('', { x: 26, centerY: 0, size: 28 }),
  bossBmp: picture('', { x: 118, centerY: 0, middle: true }),
  nameLab: words('', { x: 168, centerY: 0, size: 24, bold: true }),
  gunLab: words('', { x: 348, centerY: 0, size: 21 }),
  numLab: gold('', { x: 488, centerY: 0, size: 25 }),
  descLab: words('', { x: 348, centerY: 0, size: 22 }),
  awardRow: own(() => new AwardRow(74), { x: 700, centerY: 0 }),
});
/** A hunter with his greatest catch and what his place earns. */
export class HunterRow extends skinned(RowSkin) {
  private light?: Figure;

  /** In a duel the first three lines glow. */
  constructor(
    private readonly write: (score: number) => string,
    private readonly unit = '',
    private readonly isDuel = false,
  ) {
    super();
  }
  setData(entry: AppMsg.RankDataMessage, { id, award }: T_SLBRank): void {
    this.fill(StringUtils.replaceStr(entry.name), id, entry);
    this.awardRow.show(award);
    if (!this.isDuel) return;
    this.shine(id);
    // What is told of another's catch may lack his score; his place always has it.
    this.numLab.text = this.write(Number(entry.rankValue));
  }
  private shine(place: number): void {
    const isBest = place <= ON_PODIUM;
    const rests = `idle${place + 1}`;
    if (isBest && !this.light) this.light = this.dbGroup.addChild(new Figure({ art: 'slb_ani1', enters: '', rests }));
    if (isBest) this.light?.rest(rests);
    this.dbGroup.visible = isBest;
  }
  /** The player's own; without a place it tells what is missing. */
  setOwn(
    name: string,
    entry: AppMsg.RankDataMessage,
    prize: T_SLBRank | undefined,
    last?: AppMsg.RankDataMessage,
  ): void {
    this.fill(name, entry.rank, entry);
    this.awardRow.show(prize?.award ?? []);
    if (prize) return;
    this.rankLab.text = '未上榜';
    this.gunLab.text = this.numLab.text = this.bossBmp.key = '';
    this.descLab.text = last ? `还差${this.write(Number(last.rankValue))}分上榜` : '';
  }
  private fill(name: string, place: number, entry: AppMsg.RankDataMessage): void {
    const { gun, score, boss } = catchOf(entry);
    const isBest = place > 0 && place <= ON_PODIUM;
    this.rankBmp.key = isBest ? `bossFightRank_pai${place}_png` : '';
    this.rankLab.text = isBest ? '' : `${place}`;
    this.bossBmp.key = iconOf(boss);
    this.bossBmp.scale.set(0.5);
    this.nameLab.text = name;
    this.gunLab.text = `${CONFIG.expandGunRate(gun)}炮`;
    this.numLab.text = `${this.write(score)}${this.unit}`;
    this.descLab.text = '';
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.light?.destroy();
    super.destroy({ children: true });
  }
}
