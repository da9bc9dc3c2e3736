/*
 * Builds the cards of the ordinary rooms and decides whether a tap may enter. The constructor
 * reads the room and gun tables for the texts, playDB starts the animations and the rolling
 * number, and gotoRoom either tells what is missing or plays the entering animation and reports to
 * onEnter after a delay. An id that isn't in the room table still gives a card, but tapping it
 * does nothing. The layout parts and the condition strip are exported because the energy card is
 * built from them as well.
 */
import { InRoomStatus, RequesetRoomState as Room } from '../config/enums/status';
import { T_Gun_Table } from '../config/guns';
import { T_RoomType_Table } from '../config/rooms';
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import type { HallCard } from '../core/config/values';
import { TweenTools } from '../core/effects/TweenTools';
import { ALL, carved, gold } from '../core/kit';
import { UserModel } from '../core/model/UserModel';
import { Director } from '../core/screens/Director';
import { checkRoom } from '../core/session/GlobalManager';
import { openUnlockRoomConfirm } from '../core/ui/dialogs';
import { popTips } from '../core/ui/tips';
import { DARKENS, UIWrap } from '../core/ui/UIWrap';
import type { Armature } from '../engine/armature/Armature';
import { type Container, Picture, Rectangle } from '../engine/display';
import { group, picture, skinned } from '../engine/skin';
import { clearOwner, setTimer } from '../engine/ticker';
import { MainItemNumConst } from './MainItemNumConst';
import { CARD } from './places';

/** The art is drawn around its middle, for a smaller card. */
const MIDDLE = 336;
const GROWN = 1.1;
/**
 * Multiplied by the 1.1 of its group, the ruler is drawn at 0.99 of its own size.
 */
const LIFE = 0.9;
const ENTERING = 800;

/** A card's parts; the energy battle's wears the same. */
export const card = {
  dbGroup: group({ x: 200, y: MIDDLE, scale: GROWN }),
  titleGroup: group({ x: 200, y: MIDDLE + 172, scale: 1.2 }),
  coinLab: gold('', { x: 200, y: MIDDLE + 231, size: 36 }),
};
/** What opens a closed room. */
export const condition = (visible = true) =>
  group(
    { centerX: 0, y: MIDDLE + 44, width: 290, height: 56, visible },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({ lockLab: carved('', 36, { centerX: 0, centerY: -1 }) });
/**
 * Chains and condition strip both start hidden; setLock shows or hides them together.
 */
const MainItemSkin = group(CARD).with({
  ...card,
  bpcGroup: group({ x: 292, y: 120 }),
  lockGroup: group({ x: 200, y: MIDDLE, visible: false }, picture('hall_chains_png', { middle: true, scale: 1.08 })),
  unlockGroup: condition(false),
  needCoinGroup: group(
    { centerX: 0, y: MIDDLE + 270, width: 310, height: 56 },
    picture('cui_well_png', { borders: 16, ...ALL }),
    picture('common_coins_png', { x: 8, y: 5, width: 46, height: 46 }),
  ).with({ needCoinLab: carved('', 36, { centerX: 22, centerY: -1 }) }),
  singleBtn: group(
    { x: 336, y: 112, width: 92, height: 92, middle: true },
    picture('cui_round_violet_png', { x: -4, y: -4 }),
    carved('单人', 36, { centerX: 0, centerY: -2 }),
  ),
});

/**
 * Creates an armature under one key and adds it to the host. The caller owns the result and has to
 * hand it back to DBFactory when it is destroyed.
 */
export const living = (host: Container, key: string, scale: number): Armature => {
  const made = host.addChild(DBFactory.instance.creatArmature(key, key, key));
  made.scale.set(scale);
  return made;
};

/** A classic room: a tap wakes its ruler and leads in, or tells what is missing. */
export class MainItem extends skinned(MainItemSkin) {
  private readonly room;
  private readonly multiple: string;
  private readonly life: Armature;
  private readonly title: Armature;
  /**
   * The order counts: the constructor unpacks the first as the whole card and the second as the
   * single-player button.
   */
  private readonly wraps = [new UIWrap(this, ...DARKENS), new UIWrap(this.singleBtn)];
  private readonly badge?: Picture;
  private entering = false;

  constructor(
    { id, r }: HallCard,
    private readonly onEnter: (roomType: number, single: boolean) => void,
  ) {
    super();
    this.label = `room${id}`;
    this.room = T_RoomType_Table.getVoByKey(id);
    // The first entry of the room's gun interval is the lowest gun; a missing or empty interval
    // falls back to gun 1, and a gun that isn't in the table to a multiple of 0.
    const [lowest = 1] = this.room?.gunInterval ?? [];
    this.multiple = CONFIG.expandGunRate(T_Gun_Table.getVoByKey(lowest)?.bulletNum ?? 0);
    this.life = living(this.dbGroup, r, LIFE);
    this.title = living(this.titleGroup, 'zqhall_rTitle', 1);
    this.life.on('loopComplete', this.calm, this);
    this.lockLab.text = `${this.multiple}炮解锁`;
    const floor = this.room?.minCoins ?? 0;
    // A room without a minimum shows no coin plate.
    this.needCoinGroup.visible = floor > 0;
    this.needCoinLab.text = `${CONFIG.reconvertHB(floor)}以上`;
    // Its ruler reaches over the cards beside it.
    this.hitArea = new Rectangle(0, 0, CARD.width, CARD.height);
    // The button is 92 square; 16 more on every side makes 92 + 32 = 124.
    this.singleBtn.hitArea = new Rectangle(-16, -16, 124, 124);
    // The card behind it isn't meant.
    this.singleBtn.on('pointerdown', (touch) => touch.stopPropagation());
    // Room 1 has no single-player button, nor has a room above classicMaxId.
    this.singleBtn.visible = id > 1 && id <= CONFIG.classicMaxId;
    const [whole, single] = this.wraps;
    whole.onClick = () => this.gotoRoom(false);
    single.onClick = () => this.gotoRoom(true);
    if (id === Room.NoBankruptRoom) {
      this.badge = this.bpcGroup.addChild(new Picture('nhall_bpc_png'));
      this.badge.pivot.set(138, 110);
      TweenTools.shakeBubble(this.badge);
    }
  }

  setLock(locked: boolean): void {
    // Changes the looks alone: gotoRoom doesn't read this state but checks the room again.
    this.lockGroup.visible = this.unlockGroup.visible = locked;
  }
  playDB(): void {
    this.life.play('idle1', 0);
    this.title.play(`idle${this.room?.id}`, 0);
    // Without a room the id is 0, which has no counter, so the label is left as it is.
    MainItemNumConst.register(this.room?.id ?? 0, this.coinLab);
  }
  private calm({ animation }: { animation: string }): void {
    // idle2 is played once on entering; when it ends, the ruler goes back to its resting loop.
    if (animation === 'idle2') this.life.play('idle1', 0);
  }

  gotoRoom(single: boolean): void {
    const { room, multiple } = this;
    // A second tap during the delay would otherwise start a second timer and enter twice.
    if (this.entering || !room) return;
    // The reasons are tried in order and the first that applies is the one shown. The VIP level
    // matters for single play alone, and is looked at after the room's own conditions have passed.
    const status = checkRoom(room);
    if (status === InRoomStatus.TOO_COIN) popTips('当前持有金币过多，可进入高级房间游戏哦~');
    else if (status === InRoomStatus.NO_RATE) {
      openUnlockRoomConfirm(room.id, `炮倍需要大于${multiple}才可进入`, status);
    } else if (status === InRoomStatus.NO_COIN) {
      openUnlockRoomConfirm(room.id, `金币需要大于${CONFIG.reconvertHB(room.minCoins)}才可进入`, status);
    } else if (single && Director.getModelByKey(UserModel).getVipLevel() < CONFIG.unlockAloneModel) {
      popTips(`VIP${CONFIG.unlockAloneModel}开启单人模式`);
    } else {
      this.entering = true;
      this.life.play('idle2', 1);
      // The wait gives the waking animation time to be seen. The timer belongs to this card, so
      // clearOwner in destroy cancels it and onEnter isn't called for a card that is gone.
      setTimer(
        () => {
          // Released before onEnter, so the card can be tapped again if the player comes back to
          // it.
          this.entering = false;
          this.onEnter(room.id, single);
        },
        ENTERING,
        this,
      );
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    clearOwner(this);
    TweenTools.clearTween(this.badge);
    for (const wrap of this.wraps) wrap.destroy();
    // Handed back before the card destroys its children, since both armatures hang inside it.
    for (const lives of [this.life, this.title]) DBFactory.instance.destory(lives);
    super.destroy({ children: true });
  }
}
