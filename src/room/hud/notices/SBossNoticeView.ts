/*
 * Queues rare fish and slides a sign for one at a time across the stage. addTips() starts the
 * chain if it is idle; next() loads the picture, waits for its turn in the middle and then slides
 * the sign or skips to the next guest. playing stays true through all of that, which keeps a
 * second chain from starting.
 */
import { T_FishKinds_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { ResUtils } from '../../../core/res/ResUtils';
import { um } from '../../../core/session/player';
import { type Container, Group, Picture, stage } from '../../../engine/display';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { middle, news, Rank } from '../../shows/Spotlight';
import { newsEnd } from '../places';

const [ASIDE, ABOVE] = [236, 100];
/** Half of its height: on low stages it passes below the news. */
const HALF = 64;
const SLIDE = 500;
const STAYS = 1500;

/** Announces rare guests of the pond, one after the other. */
export class SBossNoticeView extends Group {
  private readonly waiting: { fishId: number; icon: number }[] = [];
  private readonly ground = this.add();
  private readonly guest = this.add();
  private playing = false;
  /**
   * Gives up the turn asked of middle; does nothing until one has been asked for.
   */
  private giveUp = (): void => {};

  constructor(
    private readonly layer: Container,
    private readonly isHere: (fishId: number) => boolean,
  ) {
    super();
    this.eventMode = 'none';
    this.ground.key = CONFIG.isSpecialNormal(um().getRoomType()) ? 'sbosstips1_bg_png' : 'sbosstips_bg_png';
  }
  private add(): Picture {
    const picture = this.addChild(new Picture());
    picture.middle = true;
    return picture;
  }
  addTips(fishId: number): void {
    const icon = T_FishKinds_Table.getVoByKey(fishId)?.fishkindIcon ?? 0;
    if (!LoaderUtil.bossNoticeIds().includes(icon)) return;
    this.waiting.push({ fishId, icon });
    if (!this.playing) this.next();
  }
  private next(): void {
    const guest = this.waiting.shift();
    this.playing = guest !== undefined;
    this.removeFromParent();
    if (!guest) return;
    const key = `sBosstips_${guest.icon}_png`;
    const tell = (): void => {
      // Asked when the turn comes, since the fish may have gone while it waited.
      if (this.isHere(guest.fishId)) this.slide(key);
      else this.next();
    };
    ResUtils.loadResSingle(key, () => {
      // The picture may arrive after destroy(), when nobody would give up a new turn.
      if (!this.destroyed) this.giveUp = middle.turn(Rank.NEWS)(tell);
    });
  }
  private slide(key: string): void {
    this.guest.key = key;
    // With the news ending at 150, a stage 720 high gives max(260, 214) = 260, one 576 high
    // max(188, 214) = 214.
    this.position.set(stage.width + ASIDE, Math.max(stage.height / 2 - ABOVE, newsEnd() + HALF));
    news.take(middle.take(this.layer.addChildAt(this, 0)));
    tween<SBossNoticeView>(this)
      .to({ x: stage.width / 2 }, SLIDE, ease.backOut)
      .wait(STAYS)
      .to({ x: -ASIDE }, SLIDE, ease.backIn)
      .call(() => this.next());
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.giveUp();
    // Otherwise the tween would go on moving a destroyed view and call next() on it.
    removeTweens(this);
    super.destroy({ children: true });
  }
}
