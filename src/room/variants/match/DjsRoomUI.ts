/*
 * Turns the common HUD into that of a points match: what has no use here is hidden, coin icons
 * become bullets, and the score boards come up. The room's controller pushes scores and the day's
 * standing into it, and the button beside the standing opens the match panel. Seats are numbered
 * as on the screen, from 0 to 3, so callers must translate room positions first.
 */
import { MatchStatus } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { Director } from '../../../core/screens/Director';
import { stage } from '../../../engine/display';
import { BaseRoomUI } from '../../hud/BaseRoomUI';
import { DjsMediator, DjsView } from './DjsView';
import { MatchTask } from './MatchTask';

/** The HUD of a points match: bullets for coins, and everybody's score. */
export class DjsRoomUI extends BaseRoomUI {
  readonly task = new MatchTask(this);

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.panels.addBgResource();
    const { guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, callBtn, callBigBtn, onhookBtn } = this;
    for (const part of [guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, callBtn, callBigBtn, onhookBtn]) {
      part.visible = false;
    }
    // One icon for each of the four seats, since what is counted there are bullets.
    for (const icon of [this.glod0Bmp, this.glod1Bmp, this.glod2Bmp, this.glod3Bmp]) icon.key = 'common_bullet_png';
    // The first slot would lie on the neighbour's score.
    this.lt1Group.x = this.lt2Group.x;
    this.DjsGroup.visible = true;
    this.DjsTaskGroup.visible = false;
    // The board takes no taps itself, so it doesn't catch those meant for what lies beneath.
    this.myScoreGroup.eventMode = 'none';
    this.bindUIClick(this.DjsBtn, () => this.openArenaSignView());
    this.skills.frozenAndLock(true, false);
    this.gunTemp();
  }
  override layoutOtherBtn(isLeft: boolean): void {
    super.layoutOtherBtn(isLeft);
    const other = isLeft ? this.DjsScoreGroup_1 : this.DjsScoreGroup_0;
    // Measured from the bottom edge: on a stage 720 high, a group of height 50 gets y = 720 - 41 -
    // 50 = 629.
    other.y = stage.height - 41 - other.height;
  }
  private scoreOf(screenSeat: number) {
    return [this.DjsScoreGroup_0, this.DjsScoreGroup_1, this.DjsScoreGroup_2, this.DjsScoreGroup_3][screenSeat];
  }
  override setGunVisableByPos(screenSeat: number, shown: boolean): void {
    super.setGunVisableByPos(screenSeat, shown);
    // A seat's score comes and goes with its gun, so an empty seat shows no old score.
    this.scoreOf(screenSeat).visible = shown;
  }

  setDjsScoreByPos(screenSeat: number, score: number, isOwn: boolean): void {
    const labels = [this.DjsScoreLab_0, this.DjsScoreLab_1, this.DjsScoreLab_2, this.DjsScoreLab_3];
    labels[screenSeat].text = `${score}`;
    // The own score stands twice: at the seat and on the separate board.
    if (isOwn) this.myScoreLab.text = `${score}`;
  }
  /** The best of today, and what the key beside it leads to. */
  showStanding(best: number, entries: number): void {
    this.maxScoreLab.text = `最高 ${best}`;
    const again = entries > 0 ? 'room_reBaoming_png' : 'BaoMing_png';
    // A running match comes before the number of entries: the button then leads to the ranking,
    // whether this is the first run or a later one. The status must therefore be set before this
    // is called.
    this.DjsBtnBmp.key = CONFIG.matchStatus === MatchStatus.ING_MATCH ? 'room_lookRank_png' : again;
  }
  openArenaSignView(): void {
    Director.pushView(new DjsMediator(new DjsView()));
  }
  override destory(): void {
    // The task was built on this HUD, so it goes while the HUD still stands.
    this.task.destroy();
    super.destory();
  }
}
