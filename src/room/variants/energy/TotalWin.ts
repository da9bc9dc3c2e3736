import { CONFIG } from '../../../core/CONFIG';
import { gold, words } from '../../../core/kit';
import { BossModel } from '../../../core/model/BossModel';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { group, picture, skinned } from '../../../engine/skin';
import { MsgActionDefine as Id } from '../../../proto';
import { Duty } from '../../base/control/Duty';
import { middle, Rank } from '../../shows/Spotlight';

/** Wins are told in units of so much energy. */
const UNIT = 10_000;
const BEYOND = '50+';
/** The server may ask for another card than this, where there is none. */
const OWN_CARD = 0;

const CARD = { width: 300, height: 76 };
const TotalWinTipsSkin = group(
  CARD,
  picture('cui_well_png', { borders: 16, left: 0, right: 0, top: -16, bottom: 0 }),
  words('今日最高捕获', { x: 16, y: 8, size: 21 }),
  words('全服排名', { x: 206, y: 8, size: 21 }),
).with({
  winLab: gold('', { x: 16, y: 36, size: 26 }),
  rankLab: gold('', { x: 206, y: 36, size: 26 }),
});
/** The player's greatest win of energy from one boss, and where that puts him; a tap opens the whole board. */
class TotalWinTipsView extends skinned(TotalWinTipsSkin) {
  private readonly wrap = new UIWrap(this, ...DARKENS);

  constructor() {
    super();
    this.wrap.onClick = () => CONFIG.openTotalWin();
    this.freshData();
  }
  freshData(): void {
    const boards = Director.getModelByKey(BossModel);
    this.winLab.text = CONFIG.reconvertHB(UNIT * boards.getMyTwScore());
    this.rankLab.text = boards.getMyTwRank() || BEYOND;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}

/** Keeps the bosses that the player has caught for energy. */
export class BossRecords extends Duty {
  override start(): void {
    this.hear(Id.PetBossRecordPush, ({ record }) => {
      if (!record) return;
      const { time, rate, bossId, win, killTypeList, killTypePowerList } = record;
      const entry = [time, rate, bossId, win, killTypeList.join(), killTypePowerList.join()].map(String);
      this.desk.getModel(HistoryModel).setTwHistory(entry);
    });
  }
}
/** Follows the board of great wins, and where the player stands on it. */
export class TotalWin extends Duty {
  private tips?: TotalWinTipsView;

  override listen(): void {
    this.on(NotifyEnum.FRESH_ML_TIPS, () => this.tips?.freshData());
  }
  override start(): void {
    const tips = (this.tips = this.hud.bossTipsGroup.addChild(new TotalWinTipsView()));
    this.hear(Id.ChangeTipMessage, ({ code }) => {
      tips.visible = code === OWN_CARD;
    });
    this.hear(Id.ChangeTotalRank, ({ rank, count }) => {
      const boards = this.desk.getModel(BossModel);
      boards.setMyTwInfo(rank, Number(count));
      // The board that was fetched is an old one now.
      boards.setETWData(null);
      boards.setETWTime(-1);
      // It would tell the win before its show does.
      middle.turn(Rank.LEVEL)(() => this.tips?.freshData());
    });
  }
  override end(): void {
    this.tips?.destroy();
    this.tips = undefined;
  }
}
