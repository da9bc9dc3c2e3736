/*
 * Shows the pieces of one kind as a list beside the chosen one, and lets the player wear, build
 * and raise them. `fresh` rebuilds the list, settles which part and piece are chosen and ends in
 * `freshView`, which draws that piece; `select` and `freshWorn` only redraw. Raising takes two
 * halves: `rise` asks the server and notes what was asked, and `raised` books fragments and level
 * once the answer is in. `wanted` is a wish for a piece that the next `fresh` fulfils and clears.
 */
import { BagItemType, ShopIndex } from '../config/enums/items';
import { RequesetRoomState } from '../config/enums/status';
import { DBCache } from '../core/armature/DBCache';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { EntryBar, type EntryPlace } from '../core/entries/EntryBar';
import { GongMingModel } from '../core/model/GongMingModel';
import { RoomModel } from '../core/model/RoomModel';
import { UserModel } from '../core/model/UserModel';
import { NetManager } from '../core/net/NetManager';
import * as ProtobufUtil from '../core/net/ProtobufUtil';
import { EventCenter } from '../core/notify';
import { Director } from '../core/screens/Director';
import { Order } from '../core/session/orders';
import { tellPlayer } from '../core/ui/dialogs';
import { HButtonBar } from '../core/ui/HButtonBar';
import { LongList } from '../core/ui/LongList';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import type { Armature } from '../engine/armature/Armature';
import { ease, removeTweens, tween } from '../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { CollectionUI } from './CollectionUI';
import { ArtifactShow, type Moment } from './gain/ArtifactShow';
import { PerkList, type Perks } from './PerkList';
import { PerkOverview } from './PerkOverview';
import { PieceCard } from './PieceCard';
import { CELL, EquipBtn, PORTRAIT } from './PieceCell';
import { inOrder, type Kind, levelOf, type Piece } from './pieces';

const GAP = 6;
/** So far the list comes in from the side. */
const SLIDE = 100;
/** More pieces than a glance takes in. */
const MANY = 12;
/** The tabs over a list in parts. */
const PARTS = { scale: 0.85, height: 70 };
const EMBLEM = 'sb_icon';
/** The table's word for pieces that can't be got. */
const NOWHERE = '0';
/**
 * Indexed by the `resonance` of a kind, 1 to 3, with slot 0 for kinds without one. The idles below
 * and the levels in the `resonance` getter keep the same order.
 */
const RESONANCE_STARS = ['', 'gongm_starBlue_png', 'gongm_starpink_png', 'gongm_starRed_png'];
/** How the emblem of each resonance moves. */
const RESONANCE_IDLES = ['', 'idle2', 'idle3', 'idle1'];

/** Everything of one kind that can be collected: looked at, worn, built and raised. */
export class CollectionPage extends CollectionUI {
  curId = -1;
  private readonly player = Director.getModelByKey(UserModel);
  private readonly cells: LongList<EquipBtn>;
  private readonly step: number;
  private readonly perks: Perks;
  private readonly order = new Order();
  private readonly packs: EntryBar;
  private readonly card: PieceCard;
  private emblem?: Armature;
  /** Spirits that stand as their turrets. */
  private readonly turned = new Set<number>();
  /**
   * Only the pieces of the part on show, in the order of the cells; `reveal` counts lines by it.
   */
  private pieces: readonly Piece[] = [];
  /**
   * Field initializers run after `super()`, so `list` is already there.
   */
  private readonly parts = this.list.addChild(new HButtonBar());
  private part = 0;
  /** Which piece each part was left on. */
  private readonly seen: number[] = [];
  /**
   * What the last request was sent for. The cost is kept with it, because `costs` is looked up by
   * level and the level changes with the answer.
   */
  private rising?: { piece: Piece; cost: number };
  private celebration?: ArtifactShow;

  /**
   * `wanted` is the id to open on; 0 means none, and the first piece of the list is taken.
   */
  constructor(
    readonly kind: Kind,
    private wanted = 0,
  ) {
    super();
    const { width, height } = kind.hasPortraits ? PORTRAIT : CELL;
    this.step = height + GAP;
    this.cells = new LongList(
      this.scroller,
      this.listGroup,
      { step: this.step, columns: this.columns, across: width + GAP },
      () => new EquipBtn(this, (id) => this.select(id)),
    );
    this.card = new PieceCard(this, kind);
    this.perks = kind.answers ? new PerkOverview(this) : new PerkList(this);
    // `curId` is read when the condition is called, not here, so `freshView` has the bar look
    // again after each choice. On the next line, `at` 0 gives y 35 and `at` 1 gives 119.
    const packs = (kind.packs ?? []).map(([entry, when]): EntryPlace => [entry, (events) => when(events, this.curId)]);
    this.packs = new EntryBar(packs, this.shopBtnGroup, (at) => ({ x: -46, y: 35 + 84 * at }), 1);
    this.bindUIClick(this.ctl1Btn, this.rise);
    this.bindUIClick(this.ctl2Btn, this.wear);
    this.bindUIClick(this.addSuiPBtn, () => (kind.buyFragments ? kind.buyFragments() : this.tellFrom()));
    this.bindUIClick(this.gmBtn, () => CONFIG.openGongMingAlert(kind.resonance ?? 0, this.resonance, this.curId));
    this.bindUIClick(this.changeBtn, this.turn);
    this.bindUIClick(this.openBtn, this.spread);
    if (kind.parts) this.divide(kind.parts);
    this.addSuiPBtn.visible = !kind.rising;
    this.gmBtn.visible = kind.resonance !== undefined;
    this.starBmp.key = RESONANCE_STARS[kind.resonance ?? 0];
    this.changeBtn.visible = kind.showTurret !== undefined;
    if (kind.resonance) this.wakeEmblem(RESONANCE_IDLES[kind.resonance]);
    this.show.eventMode = kind.answers ? 'static' : 'none';
    // Ownership is asked at the tap, so a piece built while the page is open greets too.
    if (kind.answers) this.show.on('pointertap', () => CONFIG.getPropItem(this.curId) && this.show.greet());
    EventCenter.addMsg(CenterEvent.BOUGHT, this.freshWorn, this);
    // Comes last because it uses the cells, card, perks and entry bar made above.
    this.fresh();
  }
  /**
   * The armature may arrive after the page has closed; the first function tells whether it is
   * still wanted.
   */
  private wakeEmblem(idle: string): void {
    DBCache.Inst().bring(
      EMBLEM,
      () => !this.destroyed,
      (emblem) => {
        this.emblem = this.dbGroup.addChild(emblem);
        // Its light reaches over the tabs, which must answer there.
        emblem.eventMode = 'none';
        emblem.scale.set(0.62);
        emblem.play(idle);
      },
    );
  }
  /**
   * 0 stands for nothing worn, also for kinds that can't be worn; `wear` sends the same 0 to take
   * a piece off.
   */
  get wornId(): number {
    return this.kind.worn?.(this.player) ?? 0;
  }

  // ── The list ───────────────────────────────────────────────────────────────

  private divide(names: readonly string[]): void {
    const { parts, scroller } = this;
    Object.assign(parts, { x: 14, y: 12 });
    parts.scale.set(PARTS.scale);
    parts.setDefColor(0xffffff, 0x8c4600);
    parts.setData(names, (part) => {
      // Must happen before `part` changes, while `curId` still belongs to the old part. A part
      // left on piece 7 wants 7 again on return; one never visited wants 0, its first piece.
      this.seen[this.part] = this.curId;
      this.part = part;
      this.wanted = this.seen[part] ?? 0;
      this.fresh();
    });
    scroller.top = PARTS.height;
  }
  /** What has ended isn't owned any more, and the server may take it off. */
  private dropEnded(): void {
    const ended = this.kind.pieces().flatMap(({ id }) => {
      const held = CONFIG.getPropItem(id);
      return held && !held.isAct() ? held : [];
    });
    for (const held of ended) this.player.removeItem(held.getItemId(), held.getCount());
    if (ended.length) ProtobufUtil.syncExpriedEquip([]);
  }
  /**
   * Ended pieces go first, so that everything after sees them as not owned. A wanted piece also
   * brings up the part it lies in; without one the current piece stays chosen as long as it is
   * listed.
   */
  override fresh(): void {
    this.dropEnded();
    const all = inOrder(this.kind);
    this.part = all.find(({ id }) => id === this.wanted)?.part ?? this.part;
    this.parts.setSelect(this.part);
    const pieces = all.filter(({ part = 0 }) => part === this.part);
    this.pieces = pieces;
    const isListed = (id: number): boolean => pieces.some((piece) => piece.id === id);
    // An empty part leaves no id at all; `piece` then finds nothing and `freshView` returns early.
    if (this.wanted || !isListed(this.curId)) this.curId = isListed(this.wanted) ? this.wanted : pieces[0]?.id;
    this.wanted = 0;
    this.cells.show(pieces);
    this.resonates();
    if (this.kind.resonance) NetManager.send(new AppMsg.EmptyReq(), Id.GetGmInfoReq);
    this.openBtn.visible = pieces.length > MANY;
    this.reveal();
    this.freshView(true);
  }
  /** Only on the screen is the list as high as it stays. */
  override opened(): void {
    this.reveal();
    // An older slide would go on beside the new one, both writing x.
    removeTweens(this.listGroup);
    // `to` reads its start only when it begins, after `set` has moved the list to -100. `backOut`
    // overshoots by about a tenth, so x gets to about 10 before it rests at 0.
    tween(this.listGroup).set({ x: -SLIDE }).to({ x: 0 }, 300, ease.backOut);
  }
  /** The chosen piece is in sight. */
  private reveal(): void {
    const line = Math.floor(this.pieces.findIndex(({ id }) => id === this.curId) / this.columns);
    if (line > 2) this.scroller.scrollV = (line - 1) * this.step;
  }
  /** Who looks for something in all of it has the list over what is shown. */
  private spread(): void {
    this.layOut(!this.isWide);
    this.cells.spread(this.columns);
    this.reveal();
  }
  /** The stars of its kind together. */
  private get resonance(): number {
    const { GunGmLevel, WingGmLevel, GbGmLevel } = Director.getModelByKey(GongMingModel);
    return [0, GunGmLevel, WingGmLevel, GbGmLevel][this.kind.resonance ?? 0];
  }
  override resonates(): void {
    this.gmLevelLab.text = `${this.resonance}`;
    if (this.piece) this.perks.retell?.(this.kind.perks(this.curId, this.resonance));
  }
  select(id: number): void {
    // A tap on the piece already chosen must not start its show over.
    if (id === this.curId) return;
    this.curId = id;
    this.cells.fresh();
    this.freshView(true);
  }
  /** After a change of what is worn, or a purchase. */
  override freshWorn(): void {
    this.cells.fresh();
    this.freshView(false);
  }

  // ── The chosen piece ───────────────────────────────────────────────────────

  private get piece(): Piece | undefined {
    return this.pieces.find(({ id }) => id === this.curId);
  }
  /**
   * With `replay` the show and the perks start anew; without it only the card, the worn sign and
   * the buttons follow, and the running show isn't disturbed.
   */
  private freshView(replay: boolean): void {
    const { kind, piece } = this;
    if (!piece) return;
    this.packs.activityStatus();
    const held = CONFIG.getPropItem(piece.id);
    const level = levelOf(piece.id);
    if (replay) {
      kind.showSky?.(piece.id);
      const isTurned = this.turned.has(piece.id);
      const show = (isTurned && kind.showTurret) || kind.show;
      this.changeLab.text = isTurned ? '神兵形态' : '炮台形态';
      show(this.show, piece.id, () => {
        this.show.changeGunScale(1.5);
        this.show.changeFlyScale(1.4);
      });
    }
    for (const part of [this.show.gunNameLab, this.show.sxBg, this.show.sxLab]) part.visible = false;
    this.card.show(piece, level);
    const isWorn = this.wornId === piece.id;
    this.wornGroup.visible = isWorn;
    // Where a kind keeps one piece on, the worn one can't be taken off and gets no button; the way
    // out is to wear another.
    const canChange = kind.change !== undefined && !(isWorn && kind.keepsOne);
    // Spirits are built alone: where their fragments come from stands beside those.
    const canGet = kind.change !== undefined && !kind.hasPortraits && piece.from !== NOWHERE;
    // One button with two jobs: it changes an owned piece and tells where to get a missing one.
    // `wear` splits the same way.
    this.ctl2Btn.visible = held ? canChange : canGet;
    this.ctl2Lab.text = !held ? '获 取' : isWorn ? '卸 下' : '装 备';
    if (replay) this.perks.show(kind.perks(piece.id, this.resonance), level);
  }

  /** Shows the other form of a divine weapon. */
  private turn(): void {
    // `delete` answers whether the id was in the set, so this toggles. The form is kept for each
    // piece as long as the page lives.
    if (!this.turned.delete(this.curId)) this.turned.add(this.curId);
    this.freshView(true);
  }

  // ── What the player does ───────────────────────────────────────────────────

  private rise(): void {
    const { piece, kind } = this;
    if (!piece) return;
    // Indexed by the level reached: at level 2, `costs[2]` is the price of the step to 3.
    const cost = piece.costs[levelOf(piece.id)];
    if (CONFIG.getPropNum(piece.chip) < cost) {
      this.tellMissing(piece);
      return;
    }
    // These two kinds have a message of their own that carries no type; the others share one and
    // must name theirs.
    const isArtifact = kind.type === BagItemType.SUPER_WEAPON || kind.type === BagItemType.WUFU;
    const sent = isArtifact
      ? this.order.ask([], new AppMsg.SWUpgradeReq({ equipid: piece.id }), Id.SWUpgradeReq)
      : this.order.ask([], new AppMsg.UpgradeGWBMsg({ id: piece.id, type: kind.type }), Id.UpgradeGWBMsg);
    if (sent) this.rising = { piece, cost };
  }
  /** The server has raised a piece: its fragments go now, and only for what they were asked for. */
  override raised(id: number): void {
    const { rising, player } = this;
    // An answer for any other piece, or with nothing asked, changes nothing here.
    if (rising?.piece.id !== id) return;
    this.order.end();
    this.rising = undefined;
    player.removeItem(rising.piece.chip, rising.cost);
    const held = CONFIG.getPropItem(id);
    // A piece that is missing or has run out starts at 1; one at level 3 becomes 4. The `fresh`
    // below has to come after this to show it.
    player.updateItem(id, 1, 0, held && !held.expried ? levelOf(id) + 1 : 1);
    this.wanted = id;
    this.fresh();
    ProtobufUtil.sendAutoCProp();
    if (this.kind.rising) this.celebrate(id, this.kind.rising);
    else popTips('恭喜您升级成功~');
    // Follows `fresh`, which has drawn the perks by now. A piece just built stands at 1 and
    // doesn't flash.
    if (levelOf(id) > 1) this.perks.flash?.();
  }
  override refused(): void {
    // The tip appears only if `end` reports an order; other refusals pass silently.
    if (this.order.end()) popTips('神器升级失败~');
  }
  /** Over everything, until the player taps. */
  private celebrate(id: number, moment: Moment): void {
    // At most one stands at a time. It lies on the top layer and not in the page, so `destroy` has
    // to take it away as well. After a tap the field still holds the destroyed show, whose
    // `destroy` must therefore bear a second call.
    this.celebration?.destroy();
    const show = new ArtifactShow();
    this.celebration = show;
    show.on('pointertap', () => show.destroy());
    Director.getTopLayer().addChild(show);
    show.play(id, moment, levelOf(id));
  }
  private tellMissing({ id }: Piece): void {
    const { name, worn, fragments } = this.kind;
    // Pieces with a panel of their own lead there, in place of this page; the rest get a tip.
    const panel = fragments?.[id];
    if (!panel) popTips(`${worn ? name : ''}碎片不足~`);
    else {
      Director.popView(false);
      CONFIG.openActivityCenter(panel);
    }
  }
  private wear(): void {
    const { kind, piece, player } = this;
    if (!piece) return;
    if (!CONFIG.getPropItem(piece.id)) {
      this.tellFrom();
      return;
    }
    const seat = Director.getModelByKey(RoomModel).getRoomerById(player.getUserId());
    const isInRoom = player.getRoomType() !== RequesetRoomState.HALL;
    // Counts only inside a room and with a seat found: a running clone, rage or lock then blocks
    // the change.
    if (isInRoom && seat && (seat.getIsClone() || seat.getIsRage() || seat.getIsLock())) {
      popTips(`使用技能期间不能切换${kind.type === BagItemType.MISHU ? kind.name : '装备'}~`);
      return;
    }
    UIUtil.startLoading();
    const changeValue = this.wornId === piece.id ? 0 : piece.id;
    NetManager.send(new AppMsg.ChangeGunReq({ type: kind.change, changeValue }), Id.ChangeGunReq);
  }
  private tellFrom(): void {
    const from = this.piece?.from ?? '';
    // 'vip_6' splits into an empty part and '6', which offers the shop. Text without 'vip_' gives
    // no level and is shown as it is.
    const [, level] = from.split('vip_');
    if (!level) tellPlayer(from);
    else {
      const toShop = (): void => {
        Director.popView();
        CONFIG.openShop(ShopIndex.Gold);
      };
      tellPlayer(`vip等级达到${level}级解锁,要去商城解锁么?`, toShop);
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.freshWorn, this);
    // A chain that doesn't loop runs on for a destroyed target, so the slide has to be ended by
    // hand.
    removeTweens(this.listGroup);
    this.order.end();
    this.celebration?.destroy();
    this.perks.destroy?.();
    this.card.destroy();
    // Handed back before `super.destroy`, while it still hangs in `dbGroup`.
    DBCache.Inst().revert(this.emblem);
    this.cells.destroy();
    this.packs.destroy();
    this.show.destroy();
    super.destroy();
  }
}
