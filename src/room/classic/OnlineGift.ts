import { T_Gun_Table } from '../../config/guns';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { BtnShowModel } from '../../core/model/BtnShowModel';
import { TomorrowModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_, EventCenter } from '../../core/notify';
import { quietly } from '../../core/res/loading';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { isScreenFree } from '../../core/ui/gains';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import * as UIUtil from '../../core/ui/UIUtil';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';

const [STATE, CHOICE, CLAIM] = [0, 2, 3];
const OVER = -1;
/** What the open panel is told after a claim. */
const [NEXT, DONE] = [9, 10];
/** The gift opens by itself for who plays with shots of this price. */
const OPENS_AT = 300_000;

/** The gift for time spent in a classic pond: hears its answers, whether its panel is open or not. */
export class OnlineGift extends Duty {
  private isKnown = false;

  override start(): void {
    this.hear(Id.GetTomorrowRes, (answer) => this.answered(answer));
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.turnDay, this);
    this.model.checkTomorrow();
  }
  private turnDay(): void {
    this.model.checkTomorrow();
  }
  override end(): void {
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.turnDay, this);
    RedTipsUitls.removeRed(RedTipsUitls.ONLINE_GIFT);
  }
  tick(): void {
    const { ONLINE_GIFT } = RedTipsUitls;
    const isDue = this.isKnown && this.model.isDue();
    if (isDue === RedTipsUitls.hasKey(ONLINE_GIFT)) return;
    if (isDue) RedTipsUitls.addRed(this.hud.eventButton('TomorrowGiftButton'), ONLINE_GIFT, 80, 10);
    else RedTipsUitls.removeRed(ONLINE_GIFT);
  }
  private get model(): TomorrowModel {
    return Director.getModelByKey(TomorrowModel);
  }

  private answered({ type, isEnd, item, cd, leftCount, getItem }: AppMsg.GetTomorrowRes): void {
    const { model } = this;
    // Its panel hears of a claim only when the prize has been seen: nothing may lie over that.
    UIUtil.closeLoading();
    model.type = type;
    model.items = item;
    if (type === CHOICE) model.setCD(cd);
    if (type === STATE || type === CLAIM) {
      model.isEnd = isEnd === -2 ? 0 : isEnd;
      model.leftCount = leftCount;
      model.setCD(cd);
    }
    if (type === CLAIM) {
      const after = (): void => {
        model.type = STATE;
        // A new day may have begun meanwhile.
        _Notification_.send(NotifyEnum.FRESH_TOMORROW, model.isEnd ? DONE : NEXT);
      };
      payOut(getItem, { after })();
    } else if (type <= CHOICE) _Notification_.send(NotifyEnum.FRESH_TOMORROW, type);
    if (type !== STATE) return;
    // Who has had everything today sees it again tomorrow.
    Director.getModelByKey(BtnShowModel).setJxlbShow(isEnd !== OVER);
    this.desk.checkNewFunction();
    if (!this.isKnown) this.begin();
  }
  private begin(): void {
    this.isKnown = true;
    const gun = this.roomerOf(um().getUserId())?.getGunRate() ?? 0;
    // Who is back after his line was cut has had it already.
    if (CONFIG.reConnect === 1 || T_Gun_Table.getVoByKey(gun)?.bulletNum !== OPENS_AT) return;
    quietly(() => CONFIG.openTomorrowGift(), {
      stands: () => this.model.isEnd !== OVER,
      waits: () => !isScreenFree() || Director.windows.length > 0,
    });
  }
}
