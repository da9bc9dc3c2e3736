import { PropEnum } from '../../config/enums/items';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import type { Purses } from '../../core/config/bag';
import { carved, plate } from '../../core/kit';
import { run, type Script, type Wait } from '../../core/motion/script';
import { type CenterMessage, EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { UIBase } from '../../core/UIBase';
import { openItemConfirm } from '../../core/ui/dialogs';
import { GameTitleUI } from '../../core/ui/GameTitleUI';
import { openCommonGameGain } from '../../core/ui/gains';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { tellNoAnswer } from '../../core/ui/waiting';
import { Item } from '../../core/util/Item';
import type { Group, Place } from '../../engine/display';
import { freeze } from '../../engine/freeze';
import { group, picture, row } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { claimScore } from './claims';

const { GAME_CARD, GOLD } = PropEnum;
const GRANTED = 1;

export interface SkillRules {
  /** The request that starts it; the next number ends it. */
  type: number;
  /** In game cards. */
  cost: number;
  rules: string;
}
type GameUI = UIBase & { readonly startBtn: Group };

/** The key that begins a game says what that costs. */
export const startKey = (text: string, cost: number, { size, ...place }: Place & { size: number }) => {
  const high = size * 1.4;
  return plate(
    place,
    row(
      { height: high, centerX: 0, centerY: -3, gap: 6, across: 'middle' },
      carved(text, size),
      picture(`goodsicon_${GAME_CARD}_png`, { width: high, height: high }),
      carved(`x${cost}`, size),
    ),
  );
};

/** A game of skill: it costs cards, is played here alone, and its score is paid in coins. */
export abstract class SkillGame<U extends GameUI = GameUI> extends FullView {
  protected readonly title = new GameTitleUI(
    () => this.onCloseEvent(),
    () => openRules(this.rules.rules),
  );
  /** While a game runs, all that is left of the bar. */
  private readonly wayOut = this.addChild(group({ x: 46, y: 44, middle: true }, picture('cui_backBtn_png'))({}));
  protected score = 0;
  /** What is paid for: an answer that comes late may be that of the other game. */
  private granted = 0;
  private readonly music = SoundMgr.music;
  private readonly order = new Order(undefined, tellNoAnswer);
  private stop?: () => void;
  /** The player is asked: until he answers the game rests. */
  private wake?: () => void;
  /** What was to come meanwhile. */
  private due?: () => void;

  constructor(
    protected readonly ui: U,
    private readonly rules: SkillRules,
  ) {
    super();
    this.eventMode = 'static';
    this.addChild(ui);
    ui.coverByBg();
    this.title.y = 8;
    this.addChild(this.title, this.wayOut);
    this.bindClick(ui.startBtn, () => this.startGameHandler());
    this.bindClick(this.wayOut, () => this.onCloseEvent());
    this.showGame(false);
  }
  private showGame(isPlaying: boolean): void {
    this.ui.startBtn.visible = !isPlaying;
    this.title.setRootStatus(!isPlaying);
    this.wayOut.visible = isPlaying;
  }
  /** The whole game; `score` is what it has brought so far. */
  protected abstract play(dds: readonly number[]): Script;
  /** Everything as it was before the first game. */
  protected abstract resetUI(): void;

  get isPlaying(): boolean {
    return this.stop !== undefined;
  }
  updateAllHB(purses: Purses): void {
    this.title.updateAllHB(purses);
  }

  private startGameHandler(): void {
    const { type, cost } = this.rules;
    if (this.isPlaying || this.order.isOpen) popTips('网络请求中，请稍后...');
    else if (CONFIG.getPropNum(GAME_CARD) < cost) popTips('道具不足~');
    else {
      late.asked.push(type);
      this.order.ask([{ itemId: GAME_CARD, count: cost }], new AppMsg.SGameReq({ type, cost }), Id.SGameReq);
    }
  }
  /** Also a grant that comes late is played: its cards are taken. */
  startBack({ state, type, dds }: AppMsg.SGameRes): void {
    const started = type || this.rules.type;
    // The server has taken the other game back: the own answer follows.
    if (started !== this.rules.type && this.order.isOpen) return;
    if (state === GRANTED) this.granted = started;
    this.order.end(state !== GRANTED);
    this.title.updateAllHB(CONFIG.getAllHB());
    if (state !== GRANTED) popTips('游戏进入异常，请稍后再试');
    else if (!this.isPlaying) {
      this.score = 0;
      this.resetUI();
      this.showGame(true);
      // Set before the first step: a script may end at once.
      this.stop = () => {};
      const stop = run(this.play(dds), () => this.startMoveResult());
      if (this.stop) this.stop = stop;
    }
  }
  /** The shared call over the game: it starts, a stage is over. */
  protected called(animation: string): Wait {
    return (go) => {
      let isWanted = true;
      openCommonGameGain(this, null, () => isWanted && this.whenAwake(go), animation);
      return () => {
        isWanted = false;
      };
    };
  }

  private whenAwake(run: () => void): void {
    if (this.wake) this.due = run;
    else run();
  }
  private pause(): void {
    const ends = [freeze(this), SoundMgr.hush()];
    this.wake = () => {
      this.wake = undefined;
      for (const end of ends) end();
      const { due } = this;
      this.due = undefined;
      due?.();
    };
  }

  private startMoveResult(): void {
    const { score, stop } = this;
    if (!stop) return;
    stop();
    this.stop = undefined;
    const end = (): void => {
      if (this.destroyed) return;
      this.resetUI();
      this.showGame(false);
      SoundMgr.playBGM(this.music);
      this.title.updateAllHB(CONFIG.getAllHB());
    };
    claimScore(this.granted + 1, score);
    openCommonGameGain(null, score > 0 ? new Item(GOLD, score) : null, end);
  }

  private onCloseEvent(): void {
    if (!this.isPlaying) {
      Director.popViewOf(this, false);
      return;
    }
    if (this.wake) return;
    this.pause();
    const items = [new Item(GOLD, Math.max(0, this.score))];
    const leave = (): void => this.startMoveResult();
    const dialog = openItemConfirm(Director.getTopLayer(), leave, this, '是否确认领取当前奖励并退出?', items);
    dialog.closeWith(this);
    dialog.once('offStage', () => this.wake?.());
  }
  override destroy(): void {
    if (this.isPlaying) {
      this.stop?.();
      this.stop = undefined;
      claimScore(this.granted + 1, this.score);
    }
    this.wake?.();
    this.order.leave();
    SoundMgr.playBGM(this.music);
    super.destroy();
    this.title.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}

interface Late {
  /** It came after its game had closed: where cards were taken, the next game that opens is played for them. */
  answer?: AppMsg.SGameRes;
  /** The starts that no answer has come for. */
  asked: number[];
}
export const late: Late = { asked: [] };
/** An answer with the start that it belongs to. Not every server names the game: that counts only where several wait, or none. */
export const matched = ({ state, type, dds }: AppMsg.SGameRes): AppMsg.SGameRes => {
  const at = Math.max(0, late.asked.indexOf(type));
  return new AppMsg.SGameRes({ state, type: late.asked.splice(0, at + 1).at(-1) ?? type, dds });
};

export class SkillMediator extends SimpleMediator<SkillGame> {
  override onAdded(): void {
    this.hear(Id.SGameRes, (answer: AppMsg.SGameRes) => this.getView().startBack(matched(answer)));
    if (late.answer?.state === GRANTED) this.getView().startBack(late.answer);
    late.answer = undefined;
    EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, this.updateAllHB, this);
  }
  private updateAllHB({ data }: CenterMessage<Purses>): void {
    this.getView().updateAllHB(data);
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, this.updateAllHB, this);
    this.getView().destroy();
  }
}
