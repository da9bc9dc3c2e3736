import type { Script, Wait } from '../../core/motion/script';
import { run } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { payOut } from '../../core/session/prizes';
import { checkAward } from '../../core/session/purchases';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { UIBase } from '../../core/UIBase';
import type { ConfirmView } from '../../core/ui/ConfirmView';
import { openSmallConfirmByTwoButton } from '../../core/ui/dialogs';
import { Waiting } from '../../core/ui/waiting';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

/** Won things fill the large pop-up from here on. */
const LARGE = 11;

/** A bought play, on the whole screen. The server knows its end; the screen leads there, and away once all is shown. */
export abstract class PlayView<U extends UIBase> extends FullView {
  protected readonly ui: U;
  private readonly waiting = new Waiting();
  private readonly music = SoundMgr.music;
  private stop?: () => void;
  private heard?: (answer: never) => void;
  /** Without an answer the player is asked what to do. */
  private question?: ConfirmView;
  /** Shows and books what the play has brought. */
  private pay?: () => void;
  private isOver = false;

  constructor(
    private readonly game: number,
    protected readonly bought: AppMsg.ChargeLogReq,
    ui: U,
  ) {
    super();
    this.ui = this.addChild(ui);
    this.eventMode = 'static';
    ui.coverByBg();
  }
  initView(): void {
    this.stop = run(this.play(), () => this.leave());
  }
  /** All of the play, from the first request to the last number. */
  protected abstract play(): Script;

  /** Asks for the next result. Without one the player may ask again, or leave with what he has bought. */
  protected ask<T>(param1 = '', param2 = ''): Wait<T> {
    return (go) => {
      const { shopId } = this.bought;
      const request = new AppMsg.EnegryGamePlayStart({ typeid: this.game, shopId, param1, param2 });
      const send = (): void => {
        this.waiting.begin(() => this.offer(send));
        NetManager.send(request, Id.EnegryGamePlayStart);
      };
      this.heard = go as (answer: never) => void;
      send();
      return () => {
        this.heard = undefined;
      };
    };
  }
  answered({ typeid, param1, items }: AppMsg.EnegryGamePlayStart): void {
    const { heard, bought } = this;
    if (typeid !== this.game || !heard) return;
    let result: unknown;
    try {
      result = JSON.parse(param1);
    } catch {
      this.refused();
      return;
    }
    this.endWaiting();
    this.heard = undefined;
    if (items.length) {
      const after = (): void => checkAward(new AppMsg.ChargeLogReq({ ...bought, rndItems: [] }));
      this.pay = payOut(items, { along: bought.rndItems, large: LARGE, after });
    }
    heard(result as never);
  }
  refused(): void {
    if (!this.heard) return;
    this.endWaiting();
    this.stop?.();
    this.leave();
  }
  private offer(again: () => void): void {
    if (this.isOver) return;
    const leave = (): void => this.refused();
    this.question = openSmallConfirmByTwoButton(() => this.heard && again(), leave, '没有收到游戏结果，是否重试？');
    this.question.setOkBtnLabel('重试');
    this.question.setCancelBtnLabel('离开');
  }
  /** The answer is there, or nobody waits for it any more. */
  private endWaiting(): void {
    this.waiting.end();
    this.question?.destroy();
  }

  /** Shows what was won together with what was bought, and uncovers the centre. */
  private leave(): void {
    if (this.isOver) return;
    this.isOver = true;
    if (this.pay) this.pay();
    else checkAward(this.bought);
    NetManager.send(new AppMsg.EnegryGamePlayEnd({ typeid: this.game }), Id.EnegryGamePlayEnd);
    Director.popViewOf(this, false);
  }
  override destroy(): void {
    this.stop?.();
    this.endWaiting();
    if (!this.isOver) this.pay?.();
    this.isOver = true;
    SoundMgr.playBGM(this.music);
    super.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}

export class PlayMediator extends SimpleMediator<PlayView<UIBase>> {
  override onAdded(): void {
    const view = this.getView();
    this.hear(Id.EnegryGamePlayStart, (answer: AppMsg.EnegryGamePlayStart) => view.answered(answer));
    this.hear(Id.CommonErr, () => view.refused());
    view.initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
