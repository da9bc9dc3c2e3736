/*
 * Fills the records page from two sources. `FeedPage` asks the server: `showBoss` sends time 0 for
 * the whole list, which `showAll` writes, and from then on a repeater asks with `next` for what
 * has come since, which `add` slides in. `OwnPage` reads the history kept on the device and needs
 * no answer. The feed shares its records and their request times with later visits through
 * `BossModel`, kept apart for each tab.
 */
import { BossModel } from '../../core/model/BossModel';
import { HistoryModel } from '../../core/model/HistoryModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import * as UIUtil from '../../core/ui/UIUtil';
import { TimeUtil } from '../../core/util/TimeUtil';
import { getTimer as now } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { ease, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { LINE, RecordsPage } from './RecordsPage';
import { type BossWin, bestToday, fromHistory, fromServer } from './wins';

/**
 * A function and not a constant, so the model is looked up on use and not when the module loads.
 */
const boards = (): BossModel => Director.getModelByKey(BossModel);

// ── What everybody catches ───────────────────────────────────────────────────

const EVERY = 10_000;
/** So many lines at first, and so many at most. */
const [SHOWN, MOST] = [24, 25];
const SLIDE = 500;

export class FeedPage extends RecordsPage {
  private wins: readonly BossWin[] = [];
  /** Where the next question goes on. */
  private next = 0;
  /**
   * Keeps `showAll` from starting a second repeater when another boss is chosen. One is enough,
   * because it reads `next` and `at` anew each time it fires.
   */
  private polls = false;

  constructor() {
    super();
    // The loading sign is closed before the boss is compared, since a late answer for another boss
    // must close it as well. Only an answer for the chosen boss may move `next`.
    this.hear(Id.GetBossPetRecords, ({ bossVoId, time, records, nexttime }: AppMsg.GetBossPetRecords) => {
      UIUtil.closeLoading();
      // The answer for a boss that was left meanwhile.
      if (bossVoId !== this.bosses[this.at].fvoid) return;
      this.next = nexttime;
      // A time above 0 marks an addition to the list; otherwise the records are the whole list,
      // which is also stored for this tab.
      if (time > 0) this.add(records.map(fromServer));
      else {
        boards().setTWRedordData(records, this.at);
        this.showAll(records);
      }
    });
  }
  protected override showBoss(): void {
    const { at } = this;
    const model = boards();
    const known = model.twRecordData(at) as AppMsg.RankRecode[] | undefined;
    // A tab that was not asked for yet counts as -1 and so goes to the server. A kept list serves
    // for ten seconds, the same span as between two polls.
    const asked = model.twRecordTime(at) ?? -1;
    if (known && asked >= 0 && now() - asked <= EVERY) {
      this.showAll(known);
      return;
    }
    model.setTWRecordTime(now(), at);
    UIUtil.startLoading();
    this.send(0);
  }
  private send(time: number): void {
    NetManager.send({ bossVoId: this.bosses[this.at].fvoid, time }, Id.GetBossPetRecords);
  }
  /** The day's best comes first, then the others, the oldest before the newer. */
  private showAll(records: readonly AppMsg.RankRecode[]): void {
    const [best, ...others] = records.map(fromServer);
    // After the best is taken off, records a, b, c become c, b, a, so the newest is on top, and
    // the cut to 24 drops the oldest.
    this.wins = others.toReversed().slice(0, SHOWN);
    this.showList(this.wins);
    this.firstGroup.visible = !!best;
    if (best) this.showDay(best);
    if (!this.polls) setRepeater(() => this.send(this.next), EVERY, this);
    this.polls = true;
  }
  private showDay(best: BossWin): void {
    this.showBest(best, `今日\n${this.bosses[this.at].desc}`);
  }
  /** A new one slides in above the others. */
  private add([best, newest]: readonly BossWin[]): void {
    // An answer may bring the best alone; the frame on top is then renewed and the list stays as
    // it is.
    if (best) this.showDay(best);
    if (!newest) return;
    // The new one goes in front, and beyond 25 the oldest falls off at the end.
    this.wins = [newest, ...this.wins].slice(0, MOST);
    for (const [i, line] of this.showList(this.wins).entries()) {
      // `showList` has already put the row at its final place, so this is the target. The second
      // row has the target 82, starts at 0 and slides down, while the first grows from a fifth of
      // its size.
      const { y } = line;
      if (i) line.y = y - LINE;
      else line.scale.set(0.2);
      tween<Container>(line).to({ y, ...sized(1) }, SLIDE, ease.quadOut);
    }
  }
  override destroy(): void {
    // The repeater was registered with this page as its owner; without this it would go on sending
    // after the page is gone.
    clearOwner(this);
    super.destroy();
  }
}

// ── What the player has caught on this device ────────────────────────────────

export class OwnPage extends RecordsPage {
  protected override showBoss(): void {
    const wins = Director.getModelByKey(HistoryModel).getTwHistory().map(fromHistory);
    const { fvoid } = this.bosses[this.at];
    // A `fvoid` of 0 lets every win through, otherwise only those of the chosen boss. The list
    // runs opposite to the order of the history.
    this.showList(wins.filter(({ bossId }) => !fvoid || bossId === fvoid).toReversed());
    this.showBest(bestToday(wins, TimeUtil.getCurrTime()), '今日\n最佳');
  }
}
