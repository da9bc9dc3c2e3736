/*
 * Holds the numbers a player sees around the boxes and draws them: draws left, credit gathered,
 * the promise of free credit and the doubling. The public fields are plain state that BoxPlay
 * writes while a draw runs; nothing redraws by itself, so a change shows only after the matching
 * fresh method is called. promise() sets the gift that credit counts towards and refreshes all of
 * it at once.
 */
import { T_TjhfAward_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { Clip } from '../../engine/clip';
import { type Group, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { build } from './Boxes';
import { BAR, GOLDEN, HIDDEN, SHOWN, TjhfGiftBoxView, TjhfUI, Winners } from './TjhfUI';

/**
 * Indexed by must. BoxPlay moves it 1, 2, 3 and back to 1 with each draw, so the words count down
 * to the certain one; 0 has no words and hides the panel.
 */
const MUST = ['', '三次内必中免费额度', '两次内必中免费额度', '本次必中免费额度'];

/** The hall around the boxes: it knows and shows what the player may draw, and how far his free credit has come. */
export class BoxHall extends TjhfUI {
  isDouble = false;
  must = 0;
  exp = 0;
  draws = 0;
  readonly gift: TjhfGiftBoxView;
  readonly winners = this.descGroup.addChild(new Winners());
  private readonly ground = this.dbGroup.addChild(build('tjhf_bg'));
  private readonly rain = this.coinGroup.addChild(new Clip('tjhfmc', 'coin'));

  constructor(openGift: (box: TjhfGiftBoxView) => void) {
    super();
    this.gift = this.boxGroup.addChild(new TjhfGiftBoxView(openGift));
    const { ground, rain } = this;
    ground.play('idle_all', 0);
    // The larger ratio wins, so the ground covers both directions: a stage of 1720 by 1080 gives
    // 1.5 from its height, not 1 from its width.
    ground.scale.set(Math.max(stage.height / 720, stage.width / 1720));
    rain.scale.set(2.5);
    rain.position.set(-1.25 * rain.width, -1.25 * rain.height);
    const spark = this.sparkGroup.addChild(new Clip('tjhfmc', 'pro'));
    // Shifted by half its size, the spark is centred on its group, whose x then marks the end of
    // the bar.
    spark.position.set(-spark.width / 2, -spark.height / 2);
    spark.blendMode = 'add';
    spark.play('play');
  }

  /**
   * Before a gift is set the target is 1, which keeps the division in freshBar defined.
   */
  get target(): number {
    return this.gift.data?.target ?? 1;
  }
  /** Credit fills the bar towards this gift from now on. */
  promise(boxId: number): void {
    const record = T_TjhfAward_Table.getVoByKey(boxId);
    // An id without a record leaves the former gift in place, while the rest is still redrawn.
    if (record) this.gift.setData(record);
    this.freshBar();
    this.p1Group.visible = this.isDouble;
    this.freshMust();
    this.freshTimes();
  }
  freshBar(): void {
    const { exp, target } = this;
    // Credit of 30 towards 120 fills a quarter of BAR, and more than the target stays at the full
    // width. The picture is never narrower than 36, but the spark sits at the true width.
    const width = BAR * Math.min(1, exp / target);
    this.propNumLab.text = `${exp}`;
    this.proBmp.visible = this.sparkGroup.visible = exp > 0;
    this.proBmp.width = Math.max(36, width);
    this.sparkGroup.x = width;
    if (exp >= target) this.gift.setGet(true);
  }
  freshMust(): void {
    const { p2Group, p2Bg, mustLab } = this;
    p2Group.visible = this.must > 0;
    mustLab.text = MUST[this.must] ?? '';
    // The background is measured from the label, so the text has to be set first.
    p2Bg.width = mustLab.width + 35;
  }
  freshTimes(): void {
    this.ltTimesLab.runs = [{ text: '剩余次数:' }, { text: `${this.draws}`, color: GOLDEN }];
  }
  checkRed(): void {
    this.redBmp.visible = CONFIG.tjhfRed;
  }
  rainCoins(on: boolean): void {
    this.coinGroup.visible = on;
    if (on) this.rain.play('play');
    else this.rain.stop();
  }
  /** What the boxes may hold comes in from the edge for a while, or goes back. */
  slideInfo(): void {
    const { awardInfoBmp } = this;
    // The direction follows from where the panel is now, not from a flag: a call during the slide
    // or the 3000 ms pause sends it back at once. The old tween must go first, or both would move
    // it.
    const isOut = awardInfoBmp.x > HIDDEN;
    removeTweens(awardInfoBmp);
    const move = tween<Group>(awardInfoBmp);
    if (!isOut) move.to({ x: SHOWN }, 200).wait(3000);
    move.to({ x: HIDDEN }, 200);
  }

  override destroy(): void {
    removeTweens(this.awardInfoBmp);
    this.gift.destroy();
    this.winners.destroy();
    super.destroy();
    // The ground came from the factory through build(), so it goes back there under the same name.
    DBFactory.instance.destory(this.ground, 'tjhf_bg');
  }
}
