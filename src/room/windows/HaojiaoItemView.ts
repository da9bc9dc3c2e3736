/*
 * Draws one boss card with its picture, worth and price, and sends the call when its button is
 * tapped. The constructor takes an entry of the call table apart, chooses colours and pictures
 * from it and compares the room with the first one that allows this boss. A card that is not open
 * yet is darkened and shows a lock and a hint in place of the button. The tap checks the bag anew,
 * so a card may stay on screen while amounts change.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Fish_Table, T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { ALL, gold } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, label, picture, skinned } from '../../engine/skin';

/**
 * Used in place of a fish id. Such an entry has pictures of its own and cannot be called while
 * CONFIG.clearFlag is set.
 */
const ANY_BOSS = -1;
/** Tells from which room on a boss can be called: in coin rooms, and in those for energy. */
const LATER: readonly Readonly<Record<number, string>>[] = [
  { 4: 'hj_t5_png', 5: 'hj_t3_png', 6: 'hj_t4_png' },
  { 2: 'hj_t1_png', 3: 'hj_t2_png' },
];
const [BLUE, VIOLET, BROWN] = [0x1e3bb8, 0x2a2b81, 0x7e3901];

const HaojiaoItem = group({ width: 264, height: 344 }).with({
  root: group(ALL, picture('cui_well_png', { borders: 16, ...ALL })).with({
    colorBg: picture('hj_bg1_png', { centerX: 0, y: 12, width: 220, height: 52 }),
    bossName: picture('', { x: 132, y: 38, scale: 0.8, middle: true }),
    iconBmp: picture('', { x: 132, y: 152, middle: true }),
    rateBg: picture('hj_di1_png', { centerX: 0, y: 226, width: 150, height: 34 }),
    rateLab: gold('', { x: 132, y: 243, size: 22, middle: true }),
    callBtn: group({ x: 132, y: 300, width: 190, height: 70, middle: true }).with({
      btnBmp: picture('hj_btn_png', ALL),
      propBmp: picture('', { x: 16, centerY: -3, width: 42, height: 42 }),
      countLab: label({ centerX: 22, centerY: -3, size: 26, bold: true, color: 0xffffff }),
    }),
  }),
  lockBmp: picture('cui_lock_png', { x: 132, y: 152, middle: true, visible: false }),
  tipsBmp: picture('', { x: 132, y: 300, middle: true, visible: false }),
});

/** A boss that can be called, and what that takes. */
export class HaojiaoItemView extends skinned(HaojiaoItem) {
  private readonly button = new UIWrap(this.callBtn);

  constructor(entry: string, [item, count]: readonly number[], index: number, colour: number, room: number) {
    super();
    // An entry holds up to three numbers: "7_4_200" is fish 7, from room 4 on, worth 200. Without
    // the third part rate is undefined, the comparison below fails, and no multiplier is shown.
    const [fishId, from, rate] = entry.split('_').map(Number);
    const isEnergy = item === PropEnum.CALL;
    const style = colour === 1 ? '1' : '2';
    this.colorBg.key = `hj_bg${style}_png`;
    this.rateBg.key = `hj_di${style}_png`;
    this.btnBmp.key = colour === 1 ? 'hj_btn1_png' : 'hj_btn_png';
    this.countLab.outline = colour !== 1 ? BROWN : isEnergy ? VIOLET : BLUE;
    this.countLab.text = `x${count} 召唤`;
    this.propBmp.key = IconUtil.getPropRes(item);
    // For energy every boss tells what it is good for.
    const worth = rate > 0 ? `${rate}倍` : isEnergy ? T_FishKinds_Table.getVoByKey(fishId)?.score : '';
    // A rate above 0 comes first, then for energy the score of the fish kind. If neither gives
    // anything, the strip is hidden together with its text.
    this.rateBg.visible = this.rateLab.visible = !!worth;
    this.rateLab.text = worth ?? '';
    this.picture(fishId);

    // The room where a boss begins is included: with from = 4 the card is open in room 4 and
    // closed in room 3.
    const open = room >= from;
    this.callBtn.visible = open;
    // The lock and the hint lie beside root, so the dark filter set below does not cover them.
    this.lockBmp.visible = this.tipsBmp.visible = !open;
    this.root.filters = open ? null : FilterEnmu.getFilter(FilterEnmu.BLACK);
    // LATER has pictures for rooms 4 to 6 with coins and 2 to 3 with energy. A boss that begins in
    // another room needs an entry there, or its hint stays without a picture.
    if (!open) this.tipsBmp.key = LATER[isEnergy ? 1 : 0][from];
    this.button.onClick = () => {
      // The amount is read at the tap and not when the card is built, and too few items are
      // reported before a boss that is already present.
      if (CONFIG.getPropNum(item) < count) popTips(isEnergy ? '号角数量不足~' : '召唤卡数量不足~');
      else if (fishId === ANY_BOSS && CONFIG.clearFlag) popTips('当前Boss在场,请稍后召唤~');
      else _Notification_.send(NotifyEnum.USE_CALLFISH, { propid: item, index: index + 1 });
    };
  }
  private picture(fishId: number): void {
    if (fishId === ANY_BOSS) {
      this.iconBmp.key = 'h_jjy_png';
      this.iconBmp.scale.set(1.6);
      this.bossName.key = 'h_jjy_f_png';
      return;
    }
    const { icon, resType } = IconUtil.getFishResById(fishId);
    // Fish with a resType bring their own icon, drawn at half size. The others use the picture of
    // their fish kind at double size.
    this.iconBmp.key = resType ? icon : `fishkind_${T_FishKinds_Table.getVoByKey(fishId)?.fishkindIcon}_png`;
    this.iconBmp.scale.set(resType ? 0.5 : 2);
    const fish = T_Fish_Table.getVoByKey(fishId);
    this.bossName.key = fish && `c_${fish.resRunUrl}_f_png`;
  }
  override destroy(): void {
    // HaojiaoView calls this for each card after its own base class was destroyed, so a card that
    // is gone already must be left alone.
    if (this.destroyed) return;
    this.button.destroy();
    super.destroy({ children: true });
  }
}
