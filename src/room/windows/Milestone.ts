/*
 * Draws one entry of a gun's award step: a picture picked by resource id, with one of two captions
 * beneath it.
 */
import type { T_GunLvUp } from '../../config/guns';
import { group, picture, skinned } from '../../engine/skin';

const Award = group({ width: 90, height: 78 }).with({
  awardBmp: picture('', { centerX: 0, centerY: 0, scale: 0.9, middle: true }),
  font1: picture('gunLvup_font1_png', { centerX: 0, y: 78, middle: true }),
  font2: picture('gunLvup_font2_png', { centerX: 0, y: 78, middle: true }),
});

/** What a gun's milestone brings, as a picture: a gift, or something new. */
export class Milestone extends skinned(Award) {
  show({ awardResid, awardType }: T_GunLvUp, place: number): void {
    // `place` indexes the parallel award arrays; an id of 4 there gives `gunLvup_4_png`.
    this.awardBmp.key = `gunLvup_${awardResid[place]}_png`;
    this.font1.visible = awardType[place] === 'a';
    this.font2.visible = !this.font1.visible;
  }
}
