/*
 * Runs the festival's draw page, from the strip of prizes to the machine's animation. The
 * constructor reads the pool of the dress, and the answer to a draw names prizes by their place in
 * that pool. They are passed on to drawn, while show is the script that plays the machine and, for
 * some dresses, a greeting. The machine and the greeting share one limelight, which must be given
 * back before the page goes.
 */
import { T_Year_Base_Table } from '../../config/activities';
import type { Lasting } from '../../config/seasons';
import { DBFactory } from '../../core/armature/DBFactory';
import { type Theme, wearing } from '../../core/kitThemes';
import { Act, type Script } from '../../core/motion/script';
import { ResUtils } from '../../core/res/ResUtils';
import type { Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { popTips } from '../../core/ui/tips';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { Picture } from '../../engine/display';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { Limelight } from '../parts/Limelight';
import { type Prize, PrizeStrip } from '../parts/PrizeStrip';
import { type Dress, isDrawDue } from './dresses';

const GREETING = 'eff_yh_2024';
/** What a machine plays at rest, for one prize and for ten. */
const PLAYS = ['idle', 'idle_1', 'idle_10'] as const;
/** So many wishes are written. */
const WISHES = 10;

const pageSkin = (theme: Theme, ticket: number) => {
  const { button } = wearing(theme);
  return group(PAGE).with({
    dbGroup: group({ x: 545, y: 196, scale: 0.67 }),
    getBtn: button('去悬赏', { x: 300, y: 366, width: 116, height: 50, size: 22 }),
    ...drawControls(theme, ticket),
  });
};
/**
 * Skinned with stand-by values so that the parts have types; the constructor passes the skin of
 * the real dress.
 */
class PageUI extends skinned(pageSkin('spring', 0), DrawPage) {}

/** The prizes of a dress's pool. */
export const poolOf = (no: Dress['no']): readonly Lasting[] => T_Year_Base_Table.getVoByKey(1)?.[`yhAward${no}`] ?? [];

/** The festival's draw: its beast turns a machine of lucky eggs. */
export class MachinePage extends PageUI {
  protected override readonly ticket: number;
  protected override readonly requestId = Id.YearFireReq;
  protected override readonly page = 12;
  protected override readonly keyLight: string;
  private readonly machine: Figure;
  private greeting?: Armature;
  private readonly limelight = new Limelight();

  constructor(
    private readonly dress: Dress,
    toPass: () => void,
  ) {
    super(pageSkin(dress.theme, dress.ticket));
    this.ticket = dress.ticket;
    this.keyLight = dress.keyLight ?? '';
    const pool = poolOf(dress.no);
    // The three plays are ordered: at rest, for one draw, for more. The first goes to the figure
    // here and the other two are picked in show.
    const [rests] = dress.plays ?? PLAYS;
    const [low = 0, high = 0] = T_Year_Base_Table.getVoByKey(1)?.yhScore ?? [];
    const prizes = pool.map(([itemId, count, days]): Prize => ({ itemId, count, days }));
    // The score has no fixed count, so its range is written as text, and a missing table row gives
    // 0-0.
    const score = { itemId: dress.score, count: 0, text: `${low}-${high}` };
    this.addChild(new PrizeStrip(dress.theme, [score, ...prizes]));
    this.machine = this.dbGroup.addChild(new Figure({ art: dress.machine, enters: '', rests }));
    this.bindDraws();
    this.bindClick(this.getBtn, toPass);
    // Each award is an index into the pool, so the pool's order must match the server's. An index
    // outside it is dropped, and the scores follow as items of their own.
    this.hear(Id.YearFireRes, ({ awards, scores }: AppMsg.YearFireRes) => {
      const prizes = awards.flatMap((at): Won[] => {
        const [itemId, count, expried] = pool[at] ?? [];
        return itemId ? [{ itemId, count, expried }] : [];
      });
      this.drawn([...prizes, ...scores.map((count) => ({ itemId: dress.score, count }))]);
    });
  }
  override ask(): void {
    this.freshProp();
    this.seen();
    // It is long until the first prizes.
    if (this.dress.greets) ResUtils.loadDBRes(GREETING);
  }

  protected override request(num: number): object {
    return { num };
  }
  protected override *show(count: number): Script {
    const [, one, ten] = this.dress.plays ?? PLAYS;
    // One draw plays the second entry and any other count the third. When no turn begins, the
    // script ends at once without sound or light.
    const turn = this.machine.begin(count === 1 ? one : ten);
    if (!turn) return;
    if (this.dress.sound) SoundMgr.playSound(this.dress.sound);
    if (this.dress.isLarge) this.limelight.take(this.machine);
    // Waits for the moment that the animation itself names 'show', and not for its end, so the
    // light begins to fade while the machine may still be moving.
    yield turn.at('show');
    yield* this.limelight.fade();
    if (this.dress.greets) yield* this.greet(count);
  }
  /** The prizes come up in a shower of coins, ten of them around a wish. */
  private *greet(count: number): Script {
    const greeting = DBFactory.instance.buildArmature(GREETING, GREETING, GREETING);
    // Kept in a field so that destroy can remove it when the page closes in the middle of the
    // script.
    this.greeting = greeting;
    this.limelight.take(greeting);
    if (count > 1) {
      const wish = `txt${MathUtils.randomInt(0, WISHES + 1)}_png`;
      // Both slots of the animation get the same wish, each with a picture of its own.
      for (const name of ['txt1', 'txt2']) {
        greeting.put(name, Object.assign(new Picture(wish), { middle: true }));
      }
    }
    // The script stops here until the animation has ended; removing it earlier would cut the
    // greeting short.
    yield new Act(greeting, count > 1 ? 'idle_2' : 'idle_1').end;
    this.endGreeting();
  }
  /**
   * Called at the end of a greeting and again from destroy, so it also has to work when no
   * greeting is there. Clearing the field keeps a removed armature from being used again.
   */
  private endGreeting(): void {
    this.limelight.end();
    DBFactory.instance.destory(this.greeting);
    this.greeting = undefined;
  }
  /**
   * While a draw is running the player gets a tip and the answer is no.
   */
  protected override maySkip(): boolean {
    if (this.busy) popTips('抽奖进行中,请稍后再试~');
    return !this.busy;
  }
  protected override seen(): void {
    this.mark(isDrawDue(this.dress));
  }
  /**
   * A second call does nothing. The page's own animation and light go first, before the base class
   * takes down the display that holds them.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.endGreeting();
    this.limelight.destroy();
    super.destroy();
  }
}
