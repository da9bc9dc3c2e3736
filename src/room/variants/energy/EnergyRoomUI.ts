/*
 * Adapts the shared room HUD to rooms played for energy: it adds the furnace key, swaps coin
 * pictures for energy ones and hides parts of the base HUD. The room type, read from the player
 * through um() when needed, splits the behaviour between special ponds and the rest. Setup runs
 * once in childrenCreated, after the base has built the parts whose places are borrowed here. Taps
 * on the furnace's leaf leave as a notification, which Smelting answers by opening the panel.
 */
import { RequesetRoomState } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { EntryBar, type EntryPlace } from '../../../core/entries/EntryBar';
import type { EntryName } from '../../../core/entries/entries';
import { withEvents } from '../../../core/entries/eventButtons';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { um } from '../../../core/session/player';
import { type Container, Group } from '../../../engine/display';
import { BaseRoomUI } from '../../hud/BaseRoomUI';
import { EventColumn } from '../../hud/base/EventColumn';
import { SEATS } from '../../hud/places';
import { leftColumns } from '../../hud/sideParts';
import { LuckySButton } from './LuckySButton';

const EVENTS = withEvents('energyRoom', {
  10: ['EnergyGameButton'],
  20: ['XsdyButton', () => !um().getIsBuyDy()],
});
/** All that the special ponds show, in the row of the shop and the activity center. */
const SPECIAL: readonly EntryPlace[] = [['ZSBKButton', (events) => events.getZSBKSkin() === 1]];
const BESIDE = { x: -170, y: -2 };
const EVENTS_END = { x: 150, y: 0 };
/**
 * These are inclusive bounds in hasFurnace, so the test depends on the numeric order of the enum:
 * a room type numbered between them counts as having a furnace.
 */
const { EnergyRoom_Normal, EnergyRoom_High } = RequesetRoomState;
/** Furnaces stand in the three energy rooms; others where energy is played for have none. */
export const hasFurnace = (roomType: number): boolean => roomType >= EnergyRoom_Normal && roomType <= EnergyRoom_High;

/** The HUD of the rooms where energy is played for. */
export class EnergyRoomUI extends BaseRoomUI {
  readonly furnace = new LuckySButton(() => _Notification_.send(NotifyEnum.OPEN_LOTTERY_UI, false));

  private readonly events = new EventColumn(EVENTS, this.lBtnGroup, 35, 0, leftColumns().rows);

  private readonly besideShop = this.addChild(new Group());
  private readonly specialEvents = new EntryBar(SPECIAL, this.besideShop, () => BESIDE, 1);

  private get isSpecial(): boolean {
    return CONFIG.isSpecialNormal(um().getRoomType());
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.besideShop.position.copyFrom(this.getCoinsBtn);
    this.besideShop.scale.copyFrom(this.getCoinsBtn.scale);
    this.freshEvents();
    // The base lottery button lends only its place and scale, for dress() hides it below. The
    // offsets 46 and 48 are the centre of the key inside LuckySButton's skin. With the button at
    // (100, 200) and scale 0.5, the furnace goes to (77, 176), and its key is centred on (100,
    // 200) again.
    const { x, y, scale } = this.lotteryBtn;
    this.furnace.scale.copyFrom(scale);
    this.furnace.position.set(x - 46 * scale.x, y - 48 * scale.y);
    this.furnace.visible = hasFurnace(um().getRoomType());
    // Attach and place the furnace before the toLocal call below: the result depends on where it
    // stands in the tree.
    this.leftBtnGroup.addChild(this.furnace);
    // Its leaf unfolds beyond the events.
    this.furnace.lotteryGroup.x = this.furnace.toLocal(EVENTS_END, this.lBtnGroup).x;
    this.panels.addBgResource();
    this.bindUIClick(this.unlockBtn, () => this.gunUnlock.clickGunUpdateBtn());
    this.bindUIClick(this.getCoinsBtn, () => this.panels.getCoins());
    this.bindUIClick(this.activityBtn, () => CONFIG.openActivityCenter());
    this.dress();
    this.furnace.fresh();
    this.gunUnlock.open();
    this.skills.frozenAndLock(!this.isSpecial);
    this.gunUnlock.unlockGunUpdate();
    this.gunTemp();
  }
  /** An event has come or gone. */
  freshEvents(): void {
    // Both sets exist in each of these rooms, but only the one that fits the room type is
    // refreshed.
    if (this.isSpecial) this.specialEvents.activityStatus();
    else this.events.refresh();
  }
  override layoutOtherBtn(isLeft: boolean): void {
    super.layoutOtherBtn(isLeft);
    if (!this.isSpecial) return;
    // The player's own seat is 0 on the left and 1 on the right; it picks both the gun plate and
    // the coinbg field.
    const own = isLeft ? 0 : 1;
    for (const seat of SEATS) {
      this.guns.at(seat)?.dressPlate(seat === own ? 'SpecialRoomui_gunbg_png' : 'SpecialRoomui_gunbg1_png');
    }
    if (!um().getCurKuangId()) this[`coinbg${own}`].key = 'SpecialRoomui_coinbg_png';
  }
  override eventButton(entry: EntryName): Container | undefined {
    return entry === 'ActivityButton'
      ? this.activityBtn
      : (this.events.button(entry) ?? this.specialEvents.button(entry));
  }
  override destroy(): void {
    this.events.destroy();
    this.specialEvents.destroy();
    super.destroy();
  }
  private dress(): void {
    const { guideTaskGroup, lotteryBtn, lotteryGroup, warGroupPos, openWarHeadBtn, findBtn, teHuiBtn, gbthBtn } = this;
    for (const part of [guideTaskGroup, lotteryBtn, lotteryGroup, warGroupPos, openWarHeadBtn]) part.visible = false;
    for (const part of [findBtn, teHuiBtn, gbthBtn]) part.visible = false;
    this.energyBtn.visible = true;
    if (this.isSpecial) this.getCoinsBmp.key = 'room_getEnergy_png';
    else Object.assign(this.getCoinsBmp, { key: 'room_energyshop_png', scaleX: 1, scaleY: 1 });
    for (const icon of [this.glod0Bmp, this.glod1Bmp, this.glod2Bmp, this.glod3Bmp]) icon.key = 'common_energy_png';
  }
}
