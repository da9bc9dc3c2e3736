/*
 * Files each pushed boss record in the history, marks the hunters' entry with a red dot and has
 * the top buttons check the activity again. A push without a record changes nothing.
 */
import { OTHER_DOTS } from '../../config/eventList';
import { HistoryModel } from '../../core/model/HistoryModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';

/** Great catches of bosses are kept for the hunters' board, which marks the newest. */
export class StarMoments extends Duty {
  override start(): void {
    this.hear(Id.SLBBossRecordPush, ({ record }) => {
      if (!record) return;
      const { time, bossId, cost, rate, win } = record;
      const history = Director.getModelByKey(HistoryModel);
      // The order of the five is fixed, and all go in as strings; starTime takes the win as a
      // number.
      history.setSLBHistory([time, bossId, cost, rate, win].map(String));
      history.starTime = { fishId: bossId, coins: Number(win) };
      Director.getModelByKey(RedPointModel).setRed(OTHER_DOTS.hunters, 1);
      this.hud.topButtons.checkSLBActivity();
      RedTipsUitls.refresh(RedTipsUitls.SLB);
    });
  }
}
