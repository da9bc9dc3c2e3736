/*
 * Runs the forge page, where a player puts crystals into slots, pays stones and waits for the
 * server to say whether the next gun comes out. A tap on upBtn sends the ids; forged receives the
 * answer, charges the stock, prepares the winnings and starts the hammer; settle then takes the
 * gun over and either celebrates or, a second later, shows the failure. The order covers the wait
 * for the server and running covers the animation, and isBusy joins them to block further taps. At
 * the last gun the page offers smelting instead.
 */
import { GunUpdateType, PropEnum, UpdateOrForgeType as Result } from '../../config/enums/items';
import { T_GunShow_Table } from '../../config/equipment';
import { type T_Gun, T_Gun_Table } from '../../config/guns';
import { pairsOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { clearForgeTipsAnimaion, playForgeTipsAnimation } from '../../core/effects/Announcement';
import { GunRise } from '../../core/effects/GunRise';
import { EntryBar, type EntryPlace } from '../../core/entries/EntryBar';
import { CacheModel } from '../../core/model/CacheModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { checkUserGunId } from '../../core/session/guns';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { checkOpenPop } from '../../core/session/promotions';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { tellPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { type Container, stage } from '../../engine/display';
import { clearOwner, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { ForgeGuide } from './ForgeGuide';
import { ForgeShow } from './ForgeShow';
import { ForgeSlots } from './ForgeSlots';
import { BAR, ForgeUI } from './ForgeUI';

/**
 * For gun 60 no next gun is looked up, so fresh hides the forging controls and shows ronglianBtn.
 */
const LAST_GUN = 60;
/** The great letters of a failure stand alone at first; what it has left comes then, and later the offer of essence. */
const [ALONE_MS, READ_MS] = [1000, 1200];
/**
 * States listed here end the attempt at no cost. One that isn't listed goes to the hammer, where
 * whatever isn't TYPE_SUC counts as a failure.
 */
const REFUSALS: Readonly<Record<number, string>> = {
  [Result.TYPE_NOENOUGH]: '材料不足',
  [Result.TYPE_MAX]: '炮倍已达最大',
  [Result.TYPE_CUR_ROOM_MAX]: '房间内炮倍已达最大,去下个房间继续升炮吧',
};
const [ESSENCE_PACK, ESSENCE_TIMES] = [309, 2];
/**
 * Shared by the button and the offer after a failure, so both follow the same rule.
 */
const sellsEssence = (): boolean =>
  checkUserGunId(45) && Director.getModelByKey(UserModel).getXgLbBoughtCount(ESSENCE_PACK) < ESSENCE_TIMES;
const PACKS: readonly EntryPlace[] = [
  ['EssenceButton', sellsEssence],
  ['MaterialGiftButton', () => checkUserGunId(14)],
];

/** The forge: crystals go into its slots, and the server decides whether the next gun comes out. */
export class ForgePage extends ForgeUI {
  private readonly player = Director.getModelByKey(UserModel);
  private readonly crystals = new ForgeSlots(this, () => this.tellOdds());
  private readonly order = new Order();
  private readonly rise = new GunRise(() => Director.getTopLayer());
  private readonly packs = new EntryBar(PACKS, this.btnGroup, (at) => ({ x: 46, y: 35 + 88 * at }), 1);
  private readonly work = new ForgeShow(this.gunGroup, this.gunImgGroup);
  private gun?: T_Gun;
  private skinShown = 0;
  private running = false;
  /** What the hammer hasn't told yet. */
  private pending?: AppMsg.UpgradeOrForgeRes;
  /** Shows what a forge has left. */
  private showWon?: () => void;
  private guide?: ForgeGuide;

  constructor() {
    super();
    this.bindUIClick(this.putBtn, () => this.isBusy || this.crystals.putAll());
    this.bindUIClick(this.upBtn, this.forge);
    this.bindUIClick(this.ronglianBtn, this.smelt);
    this.fresh();
  }
  /**
   * ForgeSlots asks this too before it heeds a tap on a cell. The slots must stay as they were
   * sent until the answer comes, since spendAll reads the costs from them.
   */
  override get isBusy(): boolean {
    return this.running || this.order.isOpen;
  }

  override opened(back: Container): void {
    this.guide ??= new ForgeGuide(this, back);
  }
  override fresh(): void {
    const { player } = this;
    const gunId = player.getCurGunID();
    // Set before tellCost and before serve, which calls back into tellOdds: both read this.gun.
    this.gun = T_Gun_Table.getVoByKey(gunId);
    const next = gunId < LAST_GUN ? T_Gun_Table.getVoByKey(gunId + 1) : undefined;
    this.paobeiNum.text = CONFIG.expandGunRate(this.gun?.bulletNum ?? 0);
    this.titleTips.text = next ? '锻造至' : '炮倍已达上限';
    this.titleShow.runs = next ? [{ text: CONFIG.expandGunRate(next.bulletNum) }, { text: ' 倍炮', size: 22 }] : [];
    for (const part of [this.upBtn, this.putBtn, this.cost]) part.visible = next !== undefined;
    this.ronglianBtn.visible = !next;
    this.showGun(player.getCurSkinId());
    this.tellCost();
    this.crystals.serve(this.gun, !next);
    this.pages.show(gunId);
    this.packs.activityStatus();
    this.pages.askTaken();
  }
  /** It enters once; a blow doesn't bring it anew. */
  private showGun(skinId: number): void {
    const skin = T_GunShow_Table.getVoByKey(skinId);
    if (!skin || skinId === this.skinShown) return;
    this.skinShown = skinId;
    this.gunImgGroup.show(skin, false);
    this.gunImgGroup.gunNameLab.visible = false;
  }
  private get price(): readonly [number, number] {
    // A cost of 120 stones gives [FORGE_STONE, 120]; without a gun or a cost the price is zero
    // stones.
    return pairsOf(this.gun?.forgeCostGem ?? '')[0] ?? [PropEnum.FORGE_STONE, 0];
  }
  private tellCost(): void {
    const [itemId, need] = this.price;
    const held = Math.min(need, CONFIG.getPropNum(itemId));
    this.gemIcon.key = `goodsicon_${itemId}_png`;
    this.progressLab.text = `${held}/${need}`;
    // 30 is the sum of the picture's two borders of 15, so a short bar keeps both ends whole. 45
    // of 120 gives 82.5 of 220, and need || 1 avoids a division by zero.
    this.progress.width = Math.max(30, (BAR * held) / (need || 1));
    this.progress.visible = held > 0;
  }
  private tellOdds(): void {
    // All three parts are fractions. Chance 0.5 with crystals of 0.03, 0.03, 0.02 and 0.01 and
    // nothing carried over gives 59%.
    const rate = 100 * (this.crystals.rate + this.player.getUpGunRate() + (this.gun?.chance ?? 0));
    // The length counts slots, not crystals, so empty slots still show the odds; it is 0 at the
    // last gun, which has no slots. The 1e-6 stops a rounding error from costing a whole percent.
    this.successLab.runs = this.crystals.held.length
      ? [{ text: '本次成功率：' }, { text: `${Math.min(100, Math.floor(rate + 1e-6))}%`, color: 0xedf075 }]
      : [{ text: '水晶可一键\n熔炼成符石' }];
  }

  // ── A forge ────────────────────────────────────────────────────────────────

  private forge(): void {
    if (this.isBusy) return;
    const [stone, need] = this.price;
    const { missing, held } = this.crystals;
    if (missing) popTips(missing);
    else if (CONFIG.getPropNum(stone) < need) popTips(stone === PropEnum.ENERGY_WARHEAD ? '能核不足~' : '符石不足~');
    else {
      // One id for each slot, in slot order behind the stone, without amounts.
      const itemId = [stone, ...held];
      const request = { type: GunUpdateType.NO_ESSENCE_FORGE_TYPE, mode: 1, itemId };
      this.order.ask([], new AppMsg.UpgradeOrForgeReq(request), Id.UpgradeOrForgeReq);
    }
  }
  override forged(answer: AppMsg.UpgradeOrForgeRes): void {
    // Closes the order first, so that the early returns below leave the page free for another try.
    const awaited = this.order.end();
    if (answer.type === GunUpdateType.UNLOCK) {
      this.fresh();
      return;
    }
    // The slots keep their crystals, as neither spendAll nor fresh has run.
    const refusal = REFUSALS[answer.state];
    if (refusal) {
      tellPlayer(refusal);
      return;
    }
    // An answer that nobody waited for has its costs in the totals that were asked for meanwhile.
    if (awaited) this.spendAll();
    const { state, items, itemProto } = answer;
    const won = state === Result.TYPE_SUC && itemProto?.count ? [itemProto] : items;
    // What the new gun has earned doesn't cover what it has brought.
    const comfort = (): number => setTimer(() => this.offerEssence(), READ_MS, this);
    // Kept for later: the function is called when the gun's rise is over, when a failure is shown,
    // or when the page closes.
    this.showWon = payOut(won, { after: state === Result.TYPE_SUC ? checkOpenPop : comfort });
    this.hammer(answer);
  }
  private spendAll(): void {
    const { player } = this;
    const userId = player.getUserId();
    // Must run before fresh, which empties the slots and may change the gun and with it the price.
    // A material in two slots is listed twice and removed twice.
    for (const cost of [...this.crystals.costs, this.price]) player.removeItem(...cost);
    _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId });
    _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_MONEY, { userId });
    _Notification_.send(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED);
  }
  /** Only the last blow tells. */
  private hammer(answer: AppMsg.UpgradeOrForgeRes): void {
    this.running = true;
    this.pending = answer;
    this.work.play(answer.state === Result.TYPE_SUC, this.crystals.icons, () => this.settle(answer));
  }
  /** Takes the new gun over; also when the page closes under the hammer. */
  private takeOver(): void {
    const { pending, player } = this;
    // Cleared first, so the answer is applied once though settle and destroy both come here.
    this.pending = undefined;
    if (!pending) return;
    player.setUpGunRate(pending.upGunSucRate);
    if (pending.state !== Result.TYPE_SUC) return;
    player.setCurGunID(pending.afterGunId);
    player.setMaxGunID(pending.afterGunId);
  }
  private settle({ state, afterGunId, items }: AppMsg.UpgradeOrForgeRes): void {
    this.takeOver();
    if (state !== Result.TYPE_SUC) {
      SoundMgr.playSound('forge_fail');
      playForgeTipsAnimation('forge_fail');
      // running stays true through this second, so no forge can start under the letters.
      setTimer(() => this.fail(items.length > 0), ALONE_MS, this);
      return;
    }
    this.running = false;
    SoundMgr.playSound('forge_success');
    const over = (): void => this.showWon?.();
    this.rise.play({ gunId: afterGunId, skinId: this.player.getCurSkinId(), isForged: true, over });
    this.fresh();
  }
  /** What a failure gives back takes the place of its letters. */
  private fail(givesBack: boolean): void {
    this.running = false;
    if (givesBack) clearForgeTipsAnimaion();
    // Below the great letters.
    popTips('下次锻造成功率 +1%', [stage.width / 2, stage.height * 0.86]);
    this.showWon?.();
    this.fresh();
  }
  /** Once a day, and only where the pack could be opened by hand. */
  private offerEssence(): void {
    // Another forge may have begun during the 1200 ms. destroyed matters because destroy calls
    // showWon after clearOwner, and what follows may set this timer anew.
    if (this.running || this.destroyed || !sellsEssence()) return;
    if (Director.getModelByKey(CacheModel).getFirstUpGunFalse()) CONFIG.openEssence();
  }
  private smelt(): void {
    if (!this.isBusy) this.order.ask([], new AppMsg.ForgeRonglianMsg(), Id.ForgeRonglianMsg);
  }
  override smelted({ items }: AppMsg.GetRwdRes): void {
    this.order.end();
    // Takes the whole stock of each crystal the gun accepts; serve fills materials even for the
    // last gun, which has no slots.
    for (const itemId of this.crystals.materials) this.player.removeItem(itemId, CONFIG.getPropNum(itemId));
    payOut(items)();
    this.crystals.fresh();
  }
  override gifted(answer: AppMsg.FreeGiftRes): void {
    this.pages.gifted(answer);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Stops the timers of settle and comfort before the parts they use are gone.
    clearOwner(this);
    clearForgeTipsAnimaion();
    this.guide?.destroy();
    this.order.leave();
    this.rise.clear();
    // An answer still under the hammer is applied here, as work.clear below stops the script that
    // would have led to settle.
    this.takeOver();
    this.showWon?.();
    this.work.clear();
    this.crystals.destroy();
    this.gunImgGroup.destroy();
    this.pages.destroy();
    this.packs.destroy();
    super.destroy();
  }
}
