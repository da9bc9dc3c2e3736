/*
 * Shows one energy room as an animated card, marks it with chains and a label while it is closed,
 * and leads into it on a tap. The constructor looks up the room's row once; the lock, the label's
 * text, the shards and the check on entering all draw on it. setLock may be called again whenever
 * the player's level or gun has changed, and it also moves the bottom line, from which end tells
 * the owner how far the card reaches. playDB and stopDB start and settle the entrance.
 */
import { InRoomStatus } from '../config/enums/status';
import { T_Gun_Table } from '../config/guns';
import { T_RoomType_Table } from '../config/rooms';
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { carved, words } from '../core/kit';
import { checkRoom, um } from '../core/session/GlobalManager';
import { SoundMgr } from '../core/sound/SoundMgr';
import { openUnlockRoomConfirm } from '../core/ui/dialogs';
import { UIWrap } from '../core/ui/UIWrap';
import { Component } from '../engine/display';
import { group, own, picture, row, skinned } from '../engine/skin';
import { ease, removeTweens, sized, tween } from '../engine/tween';
import { DropChipItemView } from './DropChipItemView';
import { living } from './MainItem';

export const ENERGY_CARD = { width: 388, height: 500 };
/**
 * Half of ENERGY_CARD, so the two change together. The body is placed by its centre here, which
 * lets it grow from the middle.
 */
const MIDDLE = { x: 194, y: 250 };
const FULL = 0.9;
/** How large it is at first. */
const SEED = 0.55;
const GROWTH = 300;
/** Where its lines stand: on the plate of the card, and beneath it. */
const [PLATE, BELOW] = [446, 504];
/** How far down its frame reaches, and a line beneath that. */
const [FRAME_END, LINE_END] = [506, BELOW + 28];
/** Rooms that a low VIP level keeps closed, whatever the gun. */
const FOR_VIPS = 3002;
const tag = (text: string, x: number) =>
  group(
    { x, y: 66, width: 84, height: 84, middle: true, scale: 0.86 },
    picture('cui_round_blue_png', { x: -8, y: -8 }),
    carved(text, 26, { centerX: 0, centerY: -2 }),
  );

const EnergyItemSkin = group({ ...ENERGY_CARD }).with({
  body: group({ ...MIDDLE, ...ENERGY_CARD, middle: true }).with({
    touchRect: own(() => new Component(), { x: 36, y: 4, width: 316, height: 492 }),
    dbGroup: group(MIDDLE),
    titleGroup: group({ x: 194, y: 404, scale: 0.9 }),
    lockGroup: group({ ...MIDDLE, visible: false }, picture('hall_chains_png', { middle: true, scale: 0.92 })),
    lockLab: carved('', 24, { centerX: 0, y: PLATE }),
    chipGroup: group({ centerX: 0, y: 470, visible: false }).with({ chipItemGroup: row({ gap: 10 }) }),
    noChipGroup: group({ centerX: 0, y: BELOW }, words('以能量开炮，捕获众神', { size: 21, color: 0xf4d36b })),
    infoBtn: tag('鱼种', 77),
    yulanBtn: tag('掉落', 311),
  }),
});

/** A room where energy is played for. */
export class EnergyItem extends skinned(EnergyItemSkin) {
  private readonly room;
  private readonly multiple: string;
  private readonly life;
  private readonly title;
  /**
   * Field initialisers run after the skin's constructor and before the rest of this one, so
   * dbGroup exists by now, but room and id do not.
   */
  private readonly flash = living(this.dbGroup, 'hall_cx', 2);
  private readonly wraps = [new UIWrap(this.infoBtn), new UIWrap(this.yulanBtn)];

  constructor(
    readonly id: number,
    art: string,
    private readonly onEnter: (roomType: number) => void,
  ) {
    super();
    this.room = T_RoomType_Table.getVoByKey(id);
    this.multiple = CONFIG.expandGunRate(T_Gun_Table.getVoByKey(this.lowestGun)?.bulletNum ?? 0);
    this.lockLab.text = `${this.multiple}炮解锁`;
    this.life = living(this.dbGroup, art, FULL);
    // Adding it now puts it last among the children of dbGroup, so it is drawn over what already
    // stands there.
    this.dbGroup.addChild(this.flash);
    this.flash.visible = false;
    this.flash.on('loopComplete', () => {
      this.flash.visible = false;
    });
    this.title = living(this.titleGroup, 'zqhall_rTitle', 1);
    this.title.play(`idle${id}`, 0);
    const [info, drops] = this.wraps;
    info.onClick = () => CONFIG.openFishKinds(id);
    drops.onClick = () => CONFIG.openDropChipView(id);
    // The two round tags are siblings of touchRect and not its children, so a tap on them doesn't
    // bubble to it and enter the room.
    this.touchRect.on('pointertap', this.clicked, this);
    // The first element of gf_chip holds the shards shown on the card. Without any, the line of
    // text takes their place and the button for the drops goes too.
    const [shards = []] = this.room?.gf_chip ?? [];
    this.chipGroup.visible = shards.length > 0;
    this.noChipGroup.visible = !shards.length;
    this.yulanBtn.visible = shards.length > 0;
    for (const shard of shards) this.chipItemGroup.addChild(new DropChipItemView(shard));
    this.setLock();
  }
  private get lowestGun(): number {
    // Read from room, so it can be used only once that is set. A room without a row counts as open
    // to gun 1.
    return this.room?.gunInterval[0] ?? 1;
  }

  setLock(): void {
    const isVip = um().getVipLevel() >= CONFIG.unlockEnergy;
    const isWeak = um().getMaxGunID() < this.lowestGun;
    // A player of sufficient VIP level sees chains only if his best gun is below the room's
    // lowest. For others the room id decides: 3001 has no chains, 3002 and 3003 do. The label is
    // wider: below that level and with a weak gun, 3001 shows the label without chains.
    this.lockGroup.visible = isVip ? isWeak : this.id >= FOR_VIPS;
    this.lockLab.visible = this.lockGroup.visible || isWeak;
    // The card's plate is never empty.
    this.noChipGroup.y = this.lockLab.visible ? BELOW : PLATE;
  }
  /** So far down it reaches. */
  get end(): number {
    // Goes by where the line stands, not by whether it is visible: 532 while the label holds the
    // plate, else 506. It is right only after setLock.
    return this.noChipGroup.y === BELOW ? LINE_END : FRAME_END;
  }
  private clicked(): void {
    SoundMgr.playSound('clickBtn');
    this.gotoRoom();
  }
  gotoRoom(): void {
    const { room } = this;
    if (!room) return;
    // The chains aren't consulted; checkRoom alone decides. Any status but the three below does
    // nothing.
    const status = checkRoom(room);
    if (status === InRoomStatus.OK) this.onEnter(room.id);
    if (status === InRoomStatus.NO_RATE) openUnlockRoomConfirm(room.id, `炮倍需要大于${this.multiple}才可进入`);
    if (status === InRoomStatus.NO_COIN) {
      openUnlockRoomConfirm(room.id, `能量需要大于${CONFIG.reconvertHB(room.minCoins)}才可进入`);
    }
  }

  playDB(): void {
    this.flash.visible = true;
    this.flash.play('hall_cx', 1);
    this.life.play('idle', 0);
    // A second call may come while the card is still growing; the old tween would work against the
    // new one.
    removeTweens(this.body);
    this.body.scale.set(SEED);
    tween(this.body).to(sized(1), GROWTH, ease.backIn);
  }
  stopDB(): void {
    removeTweens(this.body);
    // A tween removed halfway would leave the card at some size between 0.55 and 1.
    this.body.scale.set(1);
    this.life.stop();
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.body);
    for (const wrap of this.wraps) wrap.destroy();
    // The armatures go back through the factory before the children are destroyed, as they would
    // otherwise be destroyed along with them.
    for (const lives of [this.life, this.title, this.flash]) DBFactory.instance.destory(lives);
    super.destroy({ children: true });
  }
}
