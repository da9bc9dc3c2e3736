import { WorldBossState as State } from '../../config/enums/status';
import type { AppMsg } from '../../proto';
import { isBossRoom } from '../config/rules';
import { ModelBase } from '../screens/ModelBase';
import { DAY, TimeUtil } from '../util/TimeUtil';

type Board = AppMsg.GetRankDataRes | null;

/** The boss that everybody shoots at: its state, its strength, and who hit it. */
export class WorldBoss1Model extends ModelBase {
  private status = 0;
  private left = 0;
  private end = 0;
  private session = 0;
  private strength?: number;
  private notices: AppMsg.WorldBoss1Notice[] = [];
  private playing = false;
  private boards: Board[] = [];
  private coinHits: AppMsg.CharIntInt[] = [];
  private energyHits: AppMsg.CharIntInt[] = [];
  private own: AppMsg.RankDataMessage[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    this.resetModel();
    this.boards = [];
    this.coinHits = [];
    this.energyHits = [];
    this.own = [];
    this.session = 0;
  }
  override destroy(): void {}

  /** Takes over what the server announces: in which state it is, and until when. */
  setMessage({ status, etime }: AppMsg.WorldBoss1Message): void {
    this.status = status;
    this.end = Number(etime);
    // Its `time` is old where a room had to load first.
    this.left = this.end - TimeUtil.getCurrTime();
  }
  /** Its rooms are open from when it is announced until it has gone. */
  isHere(): boolean {
    return this.status === State.ON || this.status === State.COMING;
  }
  wbStatus(status: number): void {
    this.status = status;
  }
  getWBStatus(): number {
    return this.status;
  }
  fireEnable(): boolean {
    return this.status === State.ON;
  }
  /** Its rooms hold nothing else to shoot at: until it comes, and once it has gone, guns and cards rest there. */
  restsIn(room: number): boolean {
    return isBossRoom(room) && !this.fireEnable();
  }
  coundDown(seconds: number): void {
    this.left = seconds;
  }
  getCountDown(): number {
    return this.left;
  }
  reduceLastTime(seconds: number): void {
    this.left -= seconds;
  }
  eTime(time: number): void {
    this.end = time;
  }
  getETime(): number {
    return this.end;
  }
  private shown(): number {
    return this.left > DAY ? this.left - DAY : this.left;
  }
  getTimerDesc(): string {
    return TimeUtil.hoursMinSecondStr(this.shown());
  }
  getTimerDesc1(): string {
    return TimeUtil.minSecondStr(this.shown());
  }
  setCurTime(ms: number): void {
    this.session = Number(ms);
  }
  curTime(): string {
    return this.session ? `${TimeUtil.longToDateStr2(this.session)}场` : '';
  }
  setHitNum(strength: number): void {
    this.strength = Number(strength);
  }
  getHitNum(): number | undefined {
    return this.strength;
  }

  pushNoticeMsg(notice: AppMsg.WorldBoss1Notice): void {
    this.notices.push(notice);
  }
  noticeMsg(): AppMsg.WorldBoss1Notice | undefined {
    return this.notices.shift();
  }
  isNotice(): boolean {
    return this.notices.length > 0;
  }
  setNoticeing(on: boolean): void {
    this.playing = on;
  }
  noticeing(): boolean {
    return this.playing;
  }
  resetModel(): void {
    this.notices = [];
    this.playing = false;
  }

  /** Boards, strikes and the own places of both kinds of rooms. */
  setRecord(record: AppMsg.WorldBoss1Record): void {
    this.setHitAwardData(record.hitAwardlistc, 0);
    this.setHitAwardData(record.hitAwardliste, 1);
    this.setCHitList(record.cHitlist);
    this.setEHitList(record.eHitlist);
    if (record.myC) this.setMyData(record.myC, 0);
    if (record.myE) this.setMyData(record.myE, 1);
    this.setCurTime(Number(record.time));
  }
  setHitAwardData(board: Board, at: number): void {
    this.boards[at] = board;
  }
  hitAwardData(at: number): Board | undefined {
    return this.boards[at];
  }
  isHitAwardData(): boolean {
    return this.boards.length > 0;
  }
  /** Newest first. */
  setCHitList(list?: readonly AppMsg.CharIntInt[]): void {
    if (list) this.coinHits = [...list].reverse();
  }
  get getCHitList(): AppMsg.CharIntInt[] {
    return this.coinHits;
  }
  setEHitList(list?: readonly AppMsg.CharIntInt[]): void {
    if (list) this.energyHits = [...list].reverse();
  }
  get getEHitList(): AppMsg.CharIntInt[] {
    return this.energyHits;
  }
  setMyData(entry: AppMsg.RankDataMessage, at: number): void {
    this.own[at] = entry;
  }
  getMyData(at: number): AppMsg.RankDataMessage | undefined {
    return this.own[at];
  }
  cloneRankList<T>(list: readonly T[]): T[] {
    return [...list];
  }
}
