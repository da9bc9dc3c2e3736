import { T_BigWinRank_Table } from '../../config/awards';
import type { Pair } from '../../config/table';
import { BossModel } from '../../core/model/BossModel';
import { HistoryModel } from '../../core/model/HistoryModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import * as UIUtil from '../../core/ui/UIUtil';
import { TimeUtil } from '../../core/util/TimeUtil';
import { getTimer as now } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { ease, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { RankPage } from '../parts/RankPage';
import { LINE, RecordsPage } from './RecordsPage';
import { type BossWin, bestToday, energyOf, fromHistory, fromServer, THEME } from './wins';

const boards = (): BossModel => Director.getModelByKey(BossModel);

// ── Who won most from one boss today ─────────────────────────────────────────

const RANK = 10;
export class WinnersPage extends RankPage {
  constructor() {
    const bands = T_BigWinRank_Table.getAllVo().map(({ award, ...band }) => ({
      ...band,
      award: award.map(({ itemId, count }): Pair => [itemId, count]),
    }));
    super(THEME, RANK, bands, { score: '最高能量', write: energyOf, outside: '50+' });
  }
  /** A board is good for some minutes, unless the player's own place has changed. */
  override ask(): void {
    const model = boards();
    const known = model.getETWData();
    if (known && model.eTWTime >= 0 && now() - model.eTWTime <= model.rFTimeConst) {
      this.show(known as AppMsg.GetRankDataRes);
      return;
    }
    model.setETWTime(now());
    super.ask();
  }
  protected override show(answer: AppMsg.GetRankDataRes): void {
    super.show(answer);
    const model = boards();
    model.setETWData(answer);
    const own = answer.ranklist.at(-1);
    const place = model.getMyTwRank();
    if (!own?.rank || (place > 0 && place <= own.rank)) return;
    model.setMyTwInfo(own.rank, Math.max(model.getMyTwScore(), Number(own.rankValue)));
    _Notification_.send(NotifyEnum.FRESH_ML_TIPS);
  }
}

// ── What everybody catches ───────────────────────────────────────────────────

const EVERY = 10_000;
const SHOWN = 24;
const SLIDE = 500;

export class FeedPage extends RecordsPage {
  private wins: readonly BossWin[] = [];
  /** Where the next question goes on. */
  private next = 0;
  private polls = false;

  constructor() {
    super();
    this.hear(Id.GetBossPetRecords, ({ bossVoId, time, records, nexttime }: AppMsg.GetBossPetRecords) => {
      UIUtil.closeLoading();
      // The answer for a boss that was left meanwhile.
      if (bossVoId !== this.bosses[this.at].fvoid) return;
      this.next = nexttime;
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
    if (best) this.showDay(best);
    if (!newest) return;
    this.wins = [newest, ...this.wins].slice(0, SHOWN);
    for (const [i, line] of this.showList(this.wins).entries()) {
      const { y } = line;
      if (i) line.y = y - LINE;
      else line.scale.set(0.2);
      tween<Container>(line).to({ y, ...sized(1) }, SLIDE, ease.quadOut);
    }
  }
  override destroy(): void {
    clearOwner(this);
    super.destroy();
  }
}

// ── What the player has caught on this device ────────────────────────────────

export class OwnPage extends RecordsPage {
  protected override showBoss(): void {
    const wins = Director.getModelByKey(HistoryModel).getTwHistory().map(fromHistory);
    const { fvoid } = this.bosses[this.at];
    this.showList(wins.filter(({ bossId }) => !fvoid || bossId === fvoid).toReversed());
    this.showBest(bestToday(wins, TimeUtil.getCurrTime()), '今日\n最佳');
  }
}
