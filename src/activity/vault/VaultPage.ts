/*
 * Runs one vault: the player picks a grand prize, then spends tickets on draws that light lamps.
 * Two server messages drive it. The awards carry what a draw has won, and the state carries
 * tickets, lamps, chosen prize and claimed rewards. Usually a state is shown at once, but while a
 * draw's script waits for one, `fresh` stores the numbers and lets the script light the lamps with
 * their flashes. The pending choice is tracked apart from the draw.
 */
import { T_Fsbk_Base_Table, T_Fsbk_Jaward_Table } from '../../config/events';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { after, all, first, type Script, type Wait } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { itemName } from '../../core/text/itemName';
import { askPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Container } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { light, lit } from '../parts/lights';
import { OfferPiece } from '../parts/OfferPiece';
import { themeTile } from '../parts/themeTile';
import { LAMP, Lamp } from './Lamp';

const DRAWN = 1;
const LAMPS = 10;
/** Lamps stand in their light for so long before the prizes come up. */
const REST = 500;
/** The state of the lamps follows a draw at once; without it the prizes show all the same. */
const PATIENCE = 1000;
const TOP = 118;
const POOL = { width: 276, height: 332, columns: 4, tile: 61, step: 64 };
const SIDE = { width: 290, height: 246 };
const GAP = 8;
/** Turrets and wings are small beside artifacts. */
const PIECE = { artifact: 0.63, dress: 0.76 };
/** Runs behind the lamps, from the first to the last. */
const LINE = { x: LAMP.width / 2, y: 12, width: LAMP.step * (LAMPS - 1), height: 22 };

const { words, well, bar, barOn, button, progress, fill, hero } = wearing('vault');
const Tile = themeTile('vault', POOL.tile);

/**
 * One skin for two sizes. An offer is 290 wide with its piece at 145; the chosen prize takes both
 * places and the gap, 2 * 290 + 8 = 588, so its piece moves to 588 * 0.62, about 365, and the hero
 * picture fills the left.
 */
const prizeSkin = (width: number, isArtifact = true) => {
  // Beside the one prize there is room for the vault itself.
  const isAlone = width > SIDE.width;
  const x = isAlone ? width * 0.62 : width / 2;
  return group({ ...SIDE, width }).with({
    restBg: bar(ALL),
    chosenBg: barOn(ALL),
    heroBmp: hero({ x: 54, y: 30, width: 196, height: 196, visible: isAlone }),
    effDiGroup: group({ x, y: 112, scale: 0.72 }),
    piece: own(() => new OfferPiece({ x, y: 111 }, isArtifact ? PIECE.artifact : PIECE.dress)),
    nameLab: gold('', { centerX: x - width / 2, y: 215, size: 24 }),
    mcGroup: group(
      { right: 4, y: 4, width: 64, height: 64 },
      light('fsbkEff_bq', { x: 36, y: 24, scale: 0.52 }, true),
      picture('cui_helpBtn_png', { x: 12, width: 48, height: 48 }),
    ),
  });
};
class PrizeUI extends skinned(prizeSkin(SIDE.width)) {}
/** A prize that the vault is about: the player may want it, or look at it closely. */
class PrizeView extends PrizeUI {
  private readonly taps = [new UIWrap(this), new UIWrap(this.mcGroup)];
  private itemId = 0;

  /**
   * Without `pick` a tap on the whole does nothing, and without `look` the glass is hidden and the
   * piece gets the scale for dresses.
   */
  constructor(width: number, pick?: (view: PrizeView) => void, look?: (itemId: number) => void) {
    super(prizeSkin(width, !!look));
    const [whole, glass] = this.taps;
    whole.onClick = () => pick?.(this);
    glass.onClick = () => look?.(this.itemId);
    // To look at a prize is not to choose it.
    this.mcGroup.on('pointerdown', (touch) => touch.stopPropagation());
    this.mcGroup.visible = !!look;
    this.choose(false);
  }
  get prize(): number {
    return this.itemId;
  }
  hold(itemId: number): void {
    // The same item isn't presented again, so repeated calls don't restart the piece.
    if (this.itemId === itemId) return;
    this.itemId = itemId;
    this.piece.present(itemId);
    this.nameLab.text = itemName(itemId);
  }
  /** What turns below it: the light of who is chosen, or of who asks to be. */
  stand(on: Container): void {
    this.effDiGroup.removeChildren();
    this.effDiGroup.addChild(on);
  }
  choose(isChosen: boolean): void {
    this.chosenBg.visible = isChosen;
    this.restBg.visible = !isChosen;
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    this.piece.destroy();
    super.destroy({ children: true });
  }
}

const PageSkin = group(PAGE).with({
  line: progress(LINE).with({ fill: fill(LINE.width) }),
  dengGroup: group(),
  pool: group({ y: TOP, width: POOL.width, height: POOL.height }, well(ALL)).with({
    itemGroup: group({ x: 11, y: 8 }),
  }),
  chooseGroup: group({ x: 288, y: TOP }),
  hints: group({ x: 288, y: TOP + 248, width: 2 * SIDE.width + GAP, height: 24 }).with({
    tipsLab: words('点选一件心仪大奖，即可开始抽奖', { centerX: 0, size: 22 }),
    awardTitle: words('点亮全部神灯，必得大奖', { centerX: 0, size: 22 }),
  }),
  countGroup: group({ x: 286, y: 400 }).with({
    ticketBmp: picture('', { width: 46, height: 46 }),
    countLab: gold('', { x: 48, y: 9, size: 25 }),
  }),
  addBtn: button('获取', { x: 477, y: 422, width: 104, height: 54, size: 24 }),
  oneBtn: button('抽一次', { x: 622, y: 422, width: 164, height: 62, size: 26 }),
  tenBtn: button('抽十次', { x: 792, y: 422, width: 164, height: 62, size: 26 }),
});

/** A vault: what opens it, and where more of that is found. */
export interface VaultLook {
  type: number;
  ticket: number;
  flash: string;
  /** Its prizes can be looked at in their own window. */
  isArtifact: boolean;
  /** Lamps light as their flash has ended, not as it begins. */
  lightsLate?: boolean;
}

/** Draws that light lamps; when all are lit, the prize that the player has chosen is his. */
export class VaultPage extends skinned(PageSkin, DrawPage) {
  protected override readonly ticket: number;
  protected override readonly requestId = Id.ActFsbkDrawReq;
  protected override readonly hurried = '正在抽奖中';
  protected override readonly keyLight = 'fsbkEff_lot';
  private readonly lamps: readonly Lamp[];
  private readonly prizes: readonly PrizeView[];
  private readonly chosen: PrizeView;
  private readonly crest = DBFactory.instance.buildArmature('fsbk', 'fsbk', 'fsbk');
  private prize = 0;
  /** He has just chosen it: the server hasn't said so yet. */
  private readonly choice = new Order();
  /**
   * How many lamps are shown as lit. It lags behind `reached` while a draw plays, and that
   * difference tells which lamps must flash.
   */
  private light = 0;
  private taken: readonly number[] = [];
  /** How many are lit, which a draw waits to hear. */
  private reached = 0;
  /**
   * Set only while a draw's script waits for the state; `fresh` uses it to tell whether a draw is
   * being shown.
   */
  private goOn?: () => void;

  constructor(
    private readonly look: VaultLook,
    season: number,
    getTickets: () => void,
  ) {
    super();
    this.order.covers = false;
    const { type, ticket, isArtifact } = look;
    this.ticket = ticket;
    this.ticketBmp.key = `goodsicon_${ticket}_png`;
    // A season without a track leaves the page with no lamps and no prizes to pick.
    const track = T_Fsbk_Jaward_Table.getTypeWithSession(type, season);
    const claim = (id: number): void => NetManager.send({ type, id }, Id.ActFsbkDrawAwardReq);
    this.lamps = (track?.award ?? []).map((reward, i) => {
      // Rewards are claimed by their place from 0, the same number that `awardList` brings back.
      // The tenth lamp, place 9, is the grand one.
      const lamp = this.dengGroup.addChild(new Lamp(reward, i === LAMPS - 1, () => claim(i)));
      lamp.x = LAMP.step * i;
      return lamp;
    });
    for (const [i, [itemId, count]] of (T_Fsbk_Base_Table.getVoByType(type)?.award ?? []).entries()) {
      const tile = this.itemGroup.addChild(new Tile());
      tile.setData(itemId, count);
      // Fills rows of four: the seventh tile, i = 6, stands at column 2 of row 1, so at 128, 64.
      tile.position.set(POOL.step * (i % POOL.columns), POOL.step * Math.floor(i / POOL.columns));
    }
    const inspect = isArtifact ? (itemId: number): void => CONFIG.openSuperWeapon(1, itemId) : undefined;
    this.prizes = (track?.bigaward ?? []).map((itemId, i) => {
      const view = this.chooseGroup.addChild(new PrizeView(SIDE.width, (one) => this.pick(one), inspect));
      view.x = (SIDE.width + GAP) * i;
      view.hold(itemId);
      return view;
    });
    // Made without `pick`, because a prize can't be changed once it is chosen.
    this.chosen = this.chooseGroup.addChild(new PrizeView(2 * SIDE.width + GAP, undefined, inspect));
    this.crest.play('idle_02', 0);
    this.bindDraws();
    this.bindClick(this.addBtn, getTickets);
    this.hear(Id.ActFsbkAwardRes, (answer: AppMsg.ActFsbkAwardRes) => {
      // DRAWN names the kind of award and not the vault, and both vaults may hear the same
      // message. Only the page with an open draw takes it.
      if (answer.type === DRAWN && this.isAsking) this.drawn(answer.addItem);
    });
    this.hear(Id.ActFsbkDrawInfoRes, (state: AppMsg.ActFsbkDrawInfoRes) => {
      // What isn't of the first is of the second.
      if ((state.type === 1) === (type === 1)) this.fresh(state);
    });
    this.showPrizes();
  }
  override ask(): void {
    this.freshProp();
    this.mark(this.tickets > 0);
    NetManager.send({ type: this.look.type }, Id.ActFsbkInfoReq);
  }

  // ── The prize ──────────────────────────────────────────────────────────────

  private pick(view: PrizeView): void {
    // The prize is highlighted before the question is answered. Declining sends nothing and leaves
    // the highlight until the next `showPrizes`.
    if (this.choice.isOpen) return;
    for (const one of this.prizes) one.choose(one === view);
    if (this.look.isArtifact) view.stand(this.crest);
    const { type } = this.look;
    const choose = (): void => {
      // Begun on confirmation and not on the tap, so a declined question doesn't block the next
      // pick.
      this.choice.begin();
      NetManager.send({ type, id: view.prize }, Id.ActFsbkSelectAwardReq);
    };
    askPlayer(`选择“${itemName(view.prize)}”作为本轮大奖？\n赢得之前不能更换。`, choose);
  }
  /**
   * A prize of 0 means that none is chosen: both offers and their hint show, and the chosen one
   * hides. Otherwise it is the other way round.
   */
  private showPrizes(): void {
    const { prize } = this;
    for (const view of this.prizes) {
      view.visible = !prize;
      view.choose(false);
    }
    this.chosen.visible = this.awardTitle.visible = prize > 0;
    this.tipsLab.visible = !prize;
    // The crest marks a pick that isn't settled, so it leaves whenever the server's state is
    // shown.
    this.crest.removeFromParent();
    // States come after each draw too; without this check the light at the foot would be built
    // anew every time.
    if (prize && this.chosen.prize !== prize) {
      this.chosen.hold(prize);
      const isFirst = this.look.isArtifact && this.prizes[0]?.prize === prize;
      // Round the foot.
      this.chosen.stand(lit(isFirst ? 'fsbkEff_ziG' : 'fsbkEff_heiG', { y: 50 }, true));
    }
    this.lamps.at(-1)?.changeBigAward(prize);
    // The buttons only look dim. They still answer a tap, and `draw` then tells the player to
    // choose first.
    for (const btn of [this.oneBtn, this.tenBtn]) btn.alpha = prize ? 1 : 0.6;
  }

  // ── Draws ──────────────────────────────────────────────────────────────────

  private fresh({ itemNum, light, bigAward, awardList }: AppMsg.ActFsbkDrawInfoRes): void {
    // The order counts: `taken` must be set before the lamps are shown, and `reached` before
    // `goOn`, because the script reads both once it goes on.
    um().updateItem(this.ticket, itemNum);
    this.freshProp();
    this.taken = awardList;
    this.prize = bigAward;
    this.showPrizes();
    this.reached = light;
    if (this.goOn) this.goOn();
    else this.showLamps(light);
    // The next lamp answers.
    if (this.choice.end()) this.lamps[light]?.playMovie(this.look.flash);
    this.seen();
  }
  private showLamps(light: number): void {
    this.light = light;
    this.fill.visible = light > 1;
    // The line joins the lit lamps, so it needs two of them. With 4 lit it is 792 * 3 / 9 = 264
    // wide, which ends at the fourth lamp; with 0 or 1 it is hidden.
    this.fill.width = (LINE.width * (light - 1)) / (LAMPS - 1);
    this.lamps.forEach((lamp, i) => {
      lamp.show(i < light, this.taken.includes(i));
    });
  }
  protected override draw(count: number): void {
    if (this.prize) super.draw(count);
    else popTips('请先选择心仪大奖');
  }
  protected override request(num: number): object {
    return { type: this.look.type, num };
  }
  protected override short(): void {
    popTips('道具不足');
  }
  /**
   * What it returns takes the hook away again. If it stayed after the wait had timed out, later
   * states would reach a finished script and the lamps would never be redrawn.
   */
  private readonly newLight: Wait = (go) => {
    this.goOn = go;
    return () => {
      this.goOn = undefined;
    };
  };
  /**
   * Shows what a draw did to the lamps. From 3 lit to 5, lamps 3 and 4 flash with the sound of
   * success. With nothing gained, lamp 3 flashes alone with the sound of failure. If all ten were
   * lit before, nothing flashes and there is no rest.
   */
  protected override *show(): Script {
    const before = this.light;
    yield first(this.newLight, after(PATIENCE));
    const light = this.reached;
    const isLit = light > before;
    const flashing = this.lamps.slice(before, isLit ? light : before + 1);
    // All flashes start here together; whether the lamps light now or after them depends on
    // `lightsLate`.
    const flashes = flashing.map((lamp) => lamp.playMovie(this.look.flash));
    if (flashing.length) SoundMgr.playSound(isLit ? 's_suc' : 's_fail');
    if (this.look.lightsLate) yield all(...flashes);
    this.showLamps(light);
    if (flashing.length) yield after(REST);
  }
  protected override seen(): void {
    this.mark(this.tickets > 0);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // The crest often hangs on no parent, so destroying the page's children wouldn't reach it.
    DBFactory.instance.destory(this.crest, 'fsbk');
  }
}
