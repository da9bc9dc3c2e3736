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
/** Later the guest has swum by. */
const FRESH = 5000;

/** Announces rare guests of the pond, one after the other. */
export class SBossNoticeView extends Group {
  private readonly waiting: number[] = [];
  private readonly ground = this.add();
  private readonly guest = this.add();
  private playing = false;
  private giveUp = (): void => {};

  constructor(private readonly layer: Container) {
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
    this.waiting.push(icon);
    if (!this.playing) this.next();
  }
  private next(): void {
    const icon = this.waiting.shift();
    this.playing = icon !== undefined;
    this.removeFromParent();
    if (!this.playing) return;
    const key = `sBosstips_${icon}_png`;
    const tell = (isFresh: boolean): void => {
      if (isFresh) this.slide(key);
      else this.next();
    };
    ResUtils.loadResSingle(key, () => {
      if (!this.destroyed) this.giveUp = middle.turn(Rank.NEWS, FRESH)(tell);
    });
  }
  private slide(key: string): void {
    this.guest.key = key;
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
    removeTweens(this);
    super.destroy({ children: true });
  }
}
