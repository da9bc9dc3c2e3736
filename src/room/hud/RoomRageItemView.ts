/*
 * Draws one entry of the rage list and, when tapped, makes its level the chosen one. The choice is
 * kept in HistoryModel, not here: freshUI() compares its level with the stored one to set the
 * frame. A tap stores the level, has the list clear its frames through unChooseCall, and then
 * tells the room of the change.
 */
import { ALL, carved } from '../../core/kit';
import { HistoryModel } from '../../core/model/HistoryModel';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import type { Picture } from '../../engine/display';
import { group, picture } from '../../engine/skin';
import type { Label } from '../../engine/text';
import { RoomSkillItemBase } from './skills/RoomSkillItemBase';

const RoomRageItemSkin = group({ width: 72, height: 72 }).with({
  chooseImg: picture('cui_rowOn_png', { borders: 16, left: -4, right: -4, top: -4, bottom: -4, visible: false }),
  bg: picture('roomSkillRage_default_png', ALL),
  iconImg: picture('', ALL),
  colorImg: picture('', { x: -3, y: 49, width: 78, height: 25 }),
  levelLab: carved('', 21, { centerX: 0, y: 49 }),
  maskImg: picture('room_skillShade_png', ALL),
  lockImg: picture('room_lock_png', { centerX: 0, centerY: -2, width: 30, height: 37 }),
});

/** A level of rage in its list. */
export class RoomRageItemView extends RoomSkillItemBase {
  /**
   * These are declared without being created: a plain field could be reset to undefined after the
   * base constructor has filled it from the skin.
   */
  declare readonly bg: Picture;
  declare readonly iconImg: Picture;
  declare readonly levelLab: Label;

  constructor(index: number, unChooseCall: (index: number) => void) {
    super(index, unChooseCall, RoomRageItemSkin);
    this.on('pointertap', this.onHandSkillBtn, this);
  }
  override initView(): void {
    super.initView();
    // The first entry is the usual rage, which has no level to show and keeps the default ground.
    this.levelLab.visible = this.index > 0;
    if (this.index > 0) this.bg.key = 'roomSkillRage_suerper_png';
  }
  override changeSkin(key: string): void {
    this.iconImg.key = key;
  }
  override freshUI(unlocked: boolean, level: number): void {
    super.freshUI(unlocked, level);
    this.chooseImg.visible = level === Director.getModelByKey(HistoryModel).getRageLevel();
    this.levelLab.text = `Lv.${level}`;
  }

  private onHandSkillBtn(): void {
    // A locked entry still takes taps, in order to say how it is unlocked.
    if (!this.isUnLock) {
      popTips('提升共鸣等级解锁');
      return;
    }
    // The level can't change while a clone, rage or lock runs at the own seat; without a seat
    // nothing holds it back.
    const seat = Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
    if (seat && (seat.getIsClone() || seat.getIsRage() || seat.getIsLock())) {
      popTips('使用技能期间不能切换~');
      return;
    }
    Director.getModelByKey(HistoryModel).setRageLevel(this.level);
    // The list clears the frames of all its entries, this one too, so the own frame is set after
    // this call.
    this.unChooseCall(this.index);
    this.chooseImg.visible = true;
    // Sent last, so that whoever listens finds the new level already stored.
    _Notification_.send(NotifyEnum.CHANGE_ROOM_SKILL, 'rage');
  }
}
