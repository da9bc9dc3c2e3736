/*
 * Draws one bounty as a card: an animated frame with a lock button, and within it a face with the
 * text, the award and the progress. New data enters at the outer view, which passes it on to the
 * face and then picks the animation. Both can be filled again and again, as each call overwrites
 * the last. Whether a reward waits is decided in one place, which serves the claim button and the
 * frame here and the window's red mark elsewhere.
 */
import { T_Ttt_Task_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';
import { themeTile } from '../parts/themeTile';

const THEME = 'tower';
const CARD = 'ttt';
/** The stars of the hardest bounties: their frame wears gold. */
export const HARDEST = 6;
/**
 * Stands in the progress count once the reward has been claimed, so that count must not be shown
 * as it comes.
 */
const TAKEN = -1;
/** Its keys wait. */
export const isDue = ({ id, num }: AppMsg.ActTttInfoTaskInfo): boolean =>
  Number(num) >= (T_Ttt_Task_Table.getVoByKey(id)?.target ?? Number.POSITIVE_INFINITY);
/**
 * Width of the full progress bar, which the filling is measured against.
 */
const BAR = 156;
const { words, button, carved, caption, progress, fill } = wearing(THEME);
const Tile = themeTile(THEME, 74);

const FaceSkin = group({ width: 196, height: 256, middle: true }).with({
  bg: picture('', { centerX: 0, centerY: 0 }),
  titleImg: picture('', { centerX: 0, y: 10, width: 170, height: 41 }),
  starLab: gold('', { centerX: 0, y: 54, size: 22 }),
  desc: words('', { centerX: 0, y: 77, size: 22, bold: true }),
  awardTile: own(() => new Tile(), { centerX: 0, y: 102 }),
  progress: progress({ centerX: 0, y: 178, width: BAR, height: 24 }).with({
    proImg: fill(BAR),
    progressLab: carved('', 20, { centerX: 0, centerY: 0 }),
  }),
  handBtn: button('领取', { x: 98, y: 230, width: 138, height: 54, size: 25 }),
  getImg: carved('已领取', 30, { centerX: 0, centerY: 20, angle: -14 }),
});
class TttaTab2SItemView extends skinned(FaceSkin) {
  private readonly tap = new UIWrap(this.handBtn);

  setData(bounty: AppMsg.ActTttInfoTaskInfo, take: () => void): void {
    const task = T_Ttt_Task_Table.getVoByKey(bounty.id);
    // An unknown bounty leaves the face as it was, its click handler included.
    if (!task) return;
    const { level, target, desc, award } = task;
    const isTaken = Number(bounty.num) === TAKEN;
    // A claimed bounty counts as full, and surplus is cut off: 7 of 5 shows 5/5.
    const done = isTaken ? target : Math.min(target, Number(bounty.num));
    this.bg.key = level < HARDEST ? `ttta_tab2_item${level}_png` : '';
    this.titleImg.key = `ttta_tab2_title${level}_png`;
    this.starLab.text = '★'.repeat(level);
    this.desc.text = desc;
    this.desc.color = level < HARDEST ? 0x0b2a5c : 0xffffff;
    this.awardTile.setData(...award);
    this.progressLab.text = `${done}/${target}`;
    this.proImg.visible = done > 0;
    // A short filling is widened to 36: 1 of 10 would give 15.6, while 5 of 10 gives 78. At zero
    // it is hidden, so the minimum never shows as progress.
    this.proImg.width = Math.max(36, (BAR * done) / target);
    this.handBtn.visible = !isTaken;
    this.getImg.visible = isTaken;
    setUsable(this.handBtn, isDue(bounty));
    // Replaces the handler of the bounty shown before, so one click claims one bounty.
    this.tap.onClick = take;
  }
  override destroy(): void {
    // A second call ends here, so the click wrapper is not destroyed twice.
    if (this.destroyed) return;
    this.tap.destroy();
    super.destroy({ children: true });
  }
}

const CardSkin = group({ width: 250, height: 390 }).with({
  dbGroup: group({ x: 125, y: 190 }),
  lockBtn: button('', { x: 125, y: 364, width: 170, height: 56 }).with({
    lockTips: caption('锁定', 25),
    lockImg: carved('已锁定', 25, { centerX: 0, centerY: -3, color: 0xffdd55 }),
  }),
});
/** A bounty in its frame, which shines when it is done. */
export class TttaTab2ItemView extends skinned(CardSkin) {
  private readonly frame = this.dbGroup.addChild(DBFactory.instance.buildArmature(CARD, CARD, CARD));
  private readonly face = new TttaTab2SItemView();
  private readonly tap = new UIWrap(this.lockBtn);

  constructor() {
    super();
    // Until it is told what it holds, its frame would show all that it is drawn with.
    this.visible = false;
    this.frame.scale.set(1.4);
    this.face.scale.set(0.68);
    // The face hangs inside the armature, not beside it, and so belongs to the frame.
    this.frame.put('k1', this.face);
  }
  setData(task: AppMsg.ActTttInfoTaskInfo, take: () => void, lock: () => void): void {
    this.visible = true;
    const isHard = (T_Ttt_Task_Table.getVoByKey(task.id)?.level ?? 0) >= HARDEST;
    this.face.setData(task, take);
    // Four cases: due and hardest idle_03, due idle_02, hardest but not due idle_09, all else
    // idle_08.
    const animation = isDue(task) ? (isHard ? 'idle_03' : 'idle_02') : isHard ? 'idle_09' : 'idle_08';
    // A new state often changes nothing here, and the running animation is then left alone.
    if (this.frame.animation !== animation) this.frame.play(animation, 0);
    this.lockImg.visible = task.lock;
    this.lockTips.visible = !task.lock;
    this.tap.onClick = lock;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tap.destroy();
    // The face goes before the frame that holds it is handed back to the factory.
    this.face.destroy();
    DBFactory.instance.destory(this.frame);
    super.destroy({ children: true });
  }
}
