/*
 * Spends keys on climbs and plays them on an animated tower. A successful climb is answered by two
 * messages, the prizes and the new standing, in either order; each handler keeps its half and
 * settles the climb once nothing more is awaited. The floor on display lags behind the floor told
 * by the server, and the gap between them is the number of leaps to play. When the show is over,
 * or an answer comes unasked, the page settles on the server's floor.
 */
import { T_Ttt_Tower_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { wearing } from '../../core/kitThemes';
import { Act, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import type { Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { popTips } from '../../core/ui/tips';
import type { Armature } from '../../engine/armature/Armature';
import type { Container } from '../../engine/display';
import { group, rect, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { themeTile } from '../parts/themeTile';

const THEME = 'tower';
export const KEY = 60080;
/**
 * Equal by value but not in use: the first asks for a kind of information, the second marks a kind
 * of reward.
 */
const [CLIMB, CLIMBED] = [1, 1];
const [TOWER, SKY] = ['ttt', 'tttbj'];
/** Steps of the tower with a floor's number and its prize; the last comes into sight as he climbs. */
const STEPS = [2, 3, 4, 5, 6, 7];
/** What the tower holds. */
const PRIZES = [10005, 40004, 40008, 60058, 40022, 40023, 40027];
const ABOVE = 3;
const { well, words, outline, worth } = wearing(THEME);
const Tile = themeTile(THEME, 56);
const Prize = themeTile(THEME, 60, { write: () => '' });

/**
 * The skip button is split off, so that only the other controls are spread into the skin below.
 */
const { skipBtn: _skip, ...controls } = drawControls(THEME, KEY, ['闯塔1次', '闯塔10次']);
const PageSkin = group(PAGE).with({
  skyGroup: group(),
  skyMask: rect({ ...PAGE }),
  dbGroup: group({ x: 548, y: 204 }),
  tAwardGroup: group({ x: 8, y: 8 }, well({ width: 280, height: 168 }), words('通天奖励', { x: 16, y: 8, size: 22 })),
  rateLab: worth('', { x: 20, y: 402, size: 28 }),
  ...controls,
});
/** Keys try the next floors of the tower. */
export class TttaTab1View extends skinned(PageSkin, DrawPage) {
  protected override readonly ticket = KEY;
  protected override readonly requestId = Id.ActTttPtReq;
  protected override readonly hurried = '稍后再试！';
  /** What waits on the floors, as it was first told. */
  private readonly awards = new Map<number, number>();
  private readonly sky = this.put(SKY, this.skyGroup);
  private readonly tower = this.put(TOWER, this.dbGroup);
  /**
   * Index 0 is step 2 of the tower, the next floor to climb; stand() fills the steps by that
   * index.
   */
  private readonly floors = STEPS.map((step) => {
    const name = new Label({ size: 21, bold: true, color: 0xffffff, outline });
    const prize = new Tile();
    this.hang(`c${step}`, name);
    this.hang(`j${step}`, prize);
    return { name, prize };
  });
  /**
   * Undefined while the standing is not known, and draw() then refuses to climb.
   */
  private state?: AppMsg.ActTttInfoPtRes;
  /** What a climb has paid: told before or after where it has led. */
  private won?: readonly AppMsg.GetItem[];
  /**
   * The floor the tower shows now, which trails the level in the state until the leaps are played.
   */
  private shown = 0;

  constructor() {
    super();
    this.order.covers = false;
    this.sky.position.set(PAGE.width / 2, PAGE.height / 2);
    // Scaled by width alone; the mask below cuts off what reaches beyond the page.
    this.sky.scale.set(PAGE.width / this.sky.width);
    this.sky.play('idle', 0);
    this.skyGroup.mask = this.skyMask;
    this.tower.play('idle_04', 0);
    PRIZES.forEach((itemId, i) => {
      const tile = this.tAwardGroup.addChild(new Prize());
      tile.setData(itemId, 0);
      // Three tiles above and four below: the second stands at 110, 34, the fourth at 9, 100 and
      // the fifth at 76, 100.
      if (i < ABOVE) tile.position.set(43 + 67 * i, 34);
      else tile.position.set(9 + 67 * (i - ABOVE), 100);
    });
    this.bindDraws();
    this.hear(Id.ActTttRewardRes, ({ type, getItems }: AppMsg.ActTttRewardRes) => {
      if (type !== CLIMBED) return;
      this.won = getItems;
      // During a climb, prizes that come before the standing are only kept. If the standing has
      // already shown a rise, they complete the answer.
      if (!this.isAsking || this.rises > 0) this.climbed();
    });
    this.hear(Id.ActTttInfoPtRes, (state: AppMsg.ActTttInfoPtRes) => {
      this.state = state;
      // The ids count up from the present level: at level 3 the first belongs to floor 3, the
      // second to floor 4. A floor already known keeps its first id.
      state.configId.forEach((id, i) => {
        const floor = state.level + i;
        if (!this.awards.has(floor)) this.awards.set(floor, id);
      });
      // A rise without prizes waits for them. No rise means that the climb failed and no prizes
      // are awaited, so it is settled at once.
      if (!this.isAsking || this.rises <= 0 || this.won) this.climbed();
    });
  }
  private climbed(): void {
    const { won = [] } = this;
    // Cleared before it is used, so the next climb cannot inherit these prizes.
    this.won = undefined;
    if (this.isAsking) {
      this.drawn(won);
      return;
    }
    // What comes too late is booked with the totals.
    if (won.length) _Notification_.send(NotifyEnum.SYNC_MAJOR);
    // A running show is not disturbed; it comes to rest through seen().
    if (!this.busy) this.rest();
  }
  /** The floors that he has won and not seen yet. */
  private get rises(): number {
    // Shown 2 and told 5 makes 3. Without a state it is zero or less, so nothing would be played.
    return (this.state?.level ?? 0) - this.shown;
  }
  private put(name: string, where: { addChild(one: Armature): Armature }): Armature {
    return where.addChild(DBFactory.instance.buildArmature(name, name, name));
  }
  private hang(name: string, view: Container): void {
    view.middle = true;
    this.tower.put(name, view);
  }
  override ask(): void {
    // Forgetting the state holds back new climbs until the answer is in. A climb under way keeps
    // it, as its show still reads it.
    if (!this.busy) this.state = undefined;
    NetManager.send({ type: CLIMB }, Id.ActTttInfoReq);
  }
  /** Where he stands comes in the same message as a climb: one would be taken for the other. */
  protected override draw(count: number): void {
    if (this.state) super.draw(count);
    else popTips(this.hurried);
  }
  protected override request(itemNum: number): object {
    return { itemNum };
  }
  protected override short(): void {
    popTips('道具数量不足！');
  }
  /** Half of an answer is none: the totals tell what was paid, and the next climb begins where this one has led. */
  protected override late(): void {
    super.late();
    this.won = undefined;
    // Moves the shown floor up to the told one, so a rise given up here is not counted again in
    // the next climb.
    this.rest();
  }
  protected override *show(_count: number, _won: readonly Won[]): Script {
    // Read once, since the getter shrinks with each floor that stand() shows.
    const { tower, rises } = this;
    // More floors play faster: one at 1, two at 1.3, ten at 3.7.
    tower.timeScale = 1 + 0.3 * Math.max(0, rises - 1);
    // A failed climb has its own animation and leaves the floor as it is.
    if (rises <= 0) yield new Act(tower, 'start_02', 'idle_04').end;
    for (let left = rises; left > 0; left--) {
      const leap = new Act(tower, 'start_01', 'idle_04');
      yield leap.at('land');
      SoundMgr.playSound('unlocked');
      yield leap.end;
      this.stand(this.shown + 1);
    }
    tower.timeScale = 1;
  }
  override cutShort(): void {
    super.cutShort();
    // A show that is cut short never reaches its own last line, so the speed is set back here.
    this.tower.timeScale = 1;
  }
  protected override seen(): void {
    this.rest();
  }
  private rest(): void {
    const { state } = this;
    this.freshProp();
    // Comes before the check for a state, so the red mark is right even while the standing is
    // unknown.
    this.mark(this.tickets > 0);
    if (!state) return;
    // Rounded to one decimal: 61.26 reads 61.3.
    this.rateLab.text = `成功率 ${Math.round(state.sucRate * 10) / 10}%`;
    this.stand(state.level);
  }
  private stand(floor: number): void {
    this.shown = floor;
    for (const [i, { name, prize }] of this.floors.entries()) {
      // From floor 3 the first step reads 4, yet its prize is looked up under 3: a prize is kept
      // under the floor it is climbed from.
      name.text = `第${floor + i + 1}层`;
      const record = T_Ttt_Tower_Table.getVoByKey(this.awards.get(floor + i) ?? 0);
      // Floors that were never told have no record and hide their tile.
      prize.visible = !!record;
      if (record) prize.setData(...record.award);
    }
  }
  override destroy(): void {
    // Keeps the two armatures from being handed back twice.
    if (this.destroyed) return;
    super.destroy();
    DBFactory.instance.destory(this.tower, TOWER);
    DBFactory.instance.destory(this.sky, SKY);
  }
}
