/*
 * Runs the draw page: it requests draws, plays the shaken tree and sends each blossom to the line
 * of its item. A draw info answer sets the wine count, refreshes the lines and asks for the reward
 * when a line is full. An award answer of type DRAWN goes to the inherited drawn, and show is the
 * script for what the player then sees. The counts in the lines come from the server's list and
 * not from landing blossoms, which is why seen asks for the state again.
 */
import { type T_Ft_Base, T_Ft_Base_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Act, after, all, moved, played, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { um } from '../../core/session/player';
import type { Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { popTips } from '../../core/ui/tips';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { fromStage, Picture, toStage } from '../../engine/display';
import { group, own, skinned } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { themeTile } from '../parts/themeTile';

export const WINE = 60067;
/**
 * Award answers of another type are passed over here; the window's mediator does the reverse and
 * leaves out this one.
 */
const DRAWN = 1;
const [TREE, FLOWER] = ['yghd', 'yghd_f'];
const LINE = { width: 318, height: 78 };
/** Amounts reach beyond their tiles. */
const [TILE, STEP] = [62, 82];
/** Where blossoms open around the tree's foot. */
const BLOSSOMS = [
  [-150, -120],
  [-96, -214],
  [-30, -150],
  [30, -240],
  [88, -170],
  [146, -110],
  [-120, -40],
  [-40, -70],
  [46, -90],
  [112, -30],
];
/** One lets go a little after the other. */
const APART = 10;
const FLIGHT = 600;

const { bar, button, words } = wearing('laurel');
/**
 * With STEP at 82 the room is 80, two less than the distance from one tile to the next.
 */
const Tile = themeTile('laurel', TILE, { room: STEP - 2 });
/**
 * Writes no amount, since the line's own label shows the count.
 */
const FoundTile = themeTile('laurel', TILE, { write: () => '' });

const LineSkin = group(LINE, bar(ALL)).with({
  leftGroup: own(() => new FoundTile(), { x: 10, centerY: 0 }),
  numLab: words('', { x: 82, centerY: 0, size: 24, bold: true }),
  rightGroup: group({ x: 154, centerY: 0 }),
});
/** Five of a find bring their reward. */
class LineView extends skinned(LineSkin) {
  private curCount = 0;

  constructor(private readonly find: T_Ft_Base) {
    super();
    this.leftGroup.setData(find.item, 0);
    find.award.forEach((award, i) => {
      const tile = new Tile();
      // An award is the argument list of setData. The tiles stand 82 apart, so the third one
      // starts at 164.
      tile.setData(...award);
      tile.x = STEP * i;
      this.rightGroup.addChild(tile);
    });
    // The empty list leaves the count at 0, so the label reads "0/5" for a find of five until the
    // server has answered.
    this.fresh([]);
  }
  /** Tells whether it is full. */
  fresh(found: readonly AppMsg.GetItem[]): boolean {
    const { item, num } = this.find;
    // An item that the list doesn't name keeps its last count: a line at 3 stays at 3. Only an
    // entry with count 0 brings it back to 0.
    this.curCount = Number(found.find(({ itemId }) => itemId === item)?.count ?? this.curCount);
    this.numLab.text = `${this.curCount}/${num}`;
    return this.curCount >= num;
  }
}

const TreeSkin = group(PAGE).with({
  dbGroup: group({ x: 270, y: 376 }),
  itemGroup: group({ x: PAGE.width - LINE.width }),
  flyGroup: group({ x: 270, y: 376 }),
  jumpBtn: button('去捕鱼', { x: 106, y: 420, width: 180, height: 68 }),
  ...drawControls('laurel', WINE),
});

/** The laurel is shaken: what falls from it flies to its own kind. */
export class TreePage extends skinned(TreeSkin, DrawPage) {
  protected override readonly ticket = WINE;
  protected override readonly requestId = Id.ActYgslDrawReq;
  protected override readonly keyLight = 'ef_ygsl_sao';
  private readonly finds = T_Ft_Base_Table.getAllVo();
  /**
   * Lines and finds share their indexes, and fly relies on that to get from an item to its line.
   * The lines are 84 apart, so the third one stands at 168. This field has to come after finds,
   * because fields are set in the order they are written.
   */
  private readonly lines = this.finds.map((find, i) => {
    const line = this.itemGroup.addChild(new LineView(find));
    line.y = (LINE.height + 6) * i;
    return line;
  });
  private readonly tree = this.dbGroup.addChild(DBFactory.instance.buildArmature(TREE, TREE, TREE));

  constructor() {
    super();
    this.tree.play('idle_02', 0);
    this.bindDraws();
    this.bindClick(this.jumpBtn, () => {
      // The room is not entered while a draw is under way; the player gets a tip instead.
      if (this.busy) popTips('正在抽奖中！');
      else NetManager.send({}, Id.AutoInRoomMsg);
    });
    this.hear(Id.ActYgslDrawInfoRes, ({ ghj, list }: AppMsg.ActYgslDrawInfoRes) => {
      // The price of a draw on its way may still be counted there.
      if (!this.isAsking) um().updateItem(WINE, ghj);
      this.freshProp();
      this.mark(this.tickets > 0);
      // Each line has to take in the list, so this is filter and not some, which would stop at the
      // first full line and leave those after it with old counts.
      const full = this.lines.filter((line) => line.fresh(list));
      // One request without details goes out, however many lines are full.
      if (full.length) NetManager.send({}, Id.ActYgslDrawAwardReq);
    });
    this.hear(Id.ActYgslAwardRes, ({ type, addItem }: AppMsg.ActYgslAwardRes) => {
      if (type === DRAWN) this.drawn(addItem);
    });
  }
  override ask(): void {
    this.freshProp();
    NetManager.send({ type: 1 }, Id.ActYgslInfoReq);
  }

  protected override request(num: number): object {
    return { num };
  }
  /**
   * Won may hold more entries than there were draws; only the first count of them get a blossom.
   * The blossoms open at the event "hua" in the middle of the shake, but none leaves before the
   * shake has ended.
   */
  protected override *show(count: number, won: readonly Won[]): Script {
    const shake = new Act(this.tree, count === 1 ? 'start_01' : 'start_02', 'idle_02');
    SoundMgr.playSound('ddz25');
    yield shake.at('hua');
    const blossoms = won.slice(0, count).map((one, i) => this.bloom(one, i));
    yield shake.end;
    // Indexes are shuffled and not the blossoms, so that each blossom stays with its own prize.
    // With the order [2, 0, 1] blossom 2 leaves first, and i sets nothing but the delay.
    const order = MathUtils.getRandomArray([...blossoms.keys()]);
    yield all(...order.map((at, i) => played(this.fly(blossoms[at], won[at].itemId, i))));
  }
  private bloom({ itemId }: Won, i: number): Armature {
    const blossom = this.flyGroup.addChild(DBFactory.instance.buildArmature(FLOWER, FLOWER, FLOWER));
    // There are ten places; an eleventh blossom opens on the first one again.
    const [x, y] = BLOSSOMS[i % BLOSSOMS.length];
    blossom.position.set(x, y);
    blossom.scale.set(0.62);
    const icon = Object.assign(new Picture(`goodsicon_${itemId}_png`), { middle: true });
    icon.scale.set(0.5);
    blossom.put('h', icon);
    blossom.play('span', 1);
    return blossom;
  }
  private *fly(blossom: Armature, itemId: number, i: number): Script {
    yield after(APART * i);
    // An item that no line collects gives -1, which is raised to 0: its blossom flies to the first
    // line instead of failing on a line that doesn't exist.
    const at = Math.max(
      0,
      this.finds.findIndex(({ item }) => item === itemId),
    );
    const { leftGroup } = this.lines[at];
    // The goal is the middle of the tile, 31 from its corner. Line and blossom have different
    // parents, so the point goes through stage coordinates into those of flyGroup.
    const { x, y } = fromStage(this.flyGroup, toStage(leftGroup, { x: TILE / 2, y: TILE / 2 }));
    blossom.play('idle', 0);
    SoundMgr.playSound('zs_fei');
    yield moved(tween(blossom).to({ x, y }, FLIGHT, ease.backIn));
    SoundMgr.playSound('s_suc');
    yield new Act(blossom, 'zha').end;
    // The blossom is given back only after its last animation has ended, and it leaves its parent
    // first.
    blossom.removeFromParent();
    DBFactory.instance.destory(blossom);
  }
  protected override seen(): void {
    // The flight changes no count, so the lines learn about the draw from this answer.
    this.ask();
  }
  override destroy(): void {
    // A second call stops here, so that the tree isn't handed to the factory twice.
    if (this.destroyed) return;
    super.destroy();
    DBFactory.instance.destory(this.tree, TREE);
  }
}
