/*
 * Sends comments across the screen from right to left, one every 500 ms, in eight lanes used in
 * turn. `setBarrageList` stores the list and `startBarrage` runs through it once; a label whose
 * run has ended goes to a pool for later comments. The next launch hangs on a timer owned by this
 * group and each run on a tween of its label, so stopping has to end both. At most one comment is
 * held at a time.
 */
import { type Container, Group, stage } from '../../engine/display';
import { Label } from '../../engine/text';
import { clearOwner, setTimer } from '../../engine/ticker';
import { ease, pauseTweens, removeTweens, resumeTweens, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';

const LANES = 8;
const [TOP, BOTTOM] = [0.2, 0.85];
const EVERY = 500;
const EDGE = 50;
const GROWN = 1.2;
const NAMELESS = '神秘玩家';
/** Pixels a millisecond, from the slowest to the quickest. */
const [SLOW, QUICK] = [0.12, 0.24];

class Comment extends Label {
  nickName = '';
}

/** What players say of a pack, moving across the screen; a tap on a comment holds it and tells who wrote it. */
export class NwanGiftBarrageView extends Group {
  /**
   * Spread evenly from 20% to 85% of the stage height: on a stage 1000 high, the first lanes lie
   * at 200 and about 293, the last at 850.
   */
  private readonly lanes = Array.from(
    { length: LANES },
    (_, i) => stage.height * (TOP + ((BOTTOM - TOP) * i) / (LANES - 1)),
  );
  private readonly line = this.addChild(new Group());
  private readonly tag = new Label({ size: 18, bold: true, color: 0xffffff, outline: 0x000000, outlineWidth: 2 });
  private readonly pool: Comment[] = [];
  private comments: readonly AppMsg.GiftBarrageItem[] = [];
  private next = 0;
  private held?: Comment;

  setBarrageList(comments: readonly AppMsg.GiftBarrageItem[]): void {
    this.comments = comments;
  }
  startBarrage(): void {
    this.next = 0;
    this.playNext();
  }
  private playNext(): void {
    const comment = this.comments[this.next];
    // At the end of the list no new timer is set, which ends the run; an empty list ends at once.
    if (!comment) return;
    // The index moves on after it is used: comment 9 takes lane 1.
    this.launch(comment, this.lanes[this.next++ % LANES]);
    setTimer(() => this.playNext(), EVERY, this);
  }
  private launch({ content, nickName }: AppMsg.GiftBarrageItem, y: number): void {
    const comment = this.pool.pop() ?? this.make();
    comment.text = content;
    comment.nickName = nickName;
    comment.size = 24 + Math.floor(Math.random() * 9);
    comment.position.set(stage.width + EDGE, y);
    this.line.addChild(comment);
    // Measured after text and size are set, since the width depends on both. On a stage 1000 wide,
    // a comment of 200 goes from 1050 to -250, which is 1300 pixels in about 5.4 to 10.8 seconds.
    const way = stage.width + 2 * EDGE + comment.width;
    tween(comment)
      .to({ x: -comment.width - EDGE }, way / (SLOW + (QUICK - SLOW) * Math.random()), ease.linear)
      .call(() => this.recycle(comment));
  }
  private make(): Comment {
    const comment = new Comment({ bold: true, color: 0xffffff, outline: 0x000000, outlineWidth: 2 });
    comment.eventMode = 'static';
    comment.on('pointertap', (touch) => {
      // Otherwise the tap would go on to a parent that listens for taps, and NwanGiftView lets the
      // held comment go on any tap that reaches it.
      touch.stopPropagation();
      this.hold(comment);
    });
    return comment;
  }
  private hold(comment: Comment): void {
    if (this.held === comment) return;
    this.letGo();
    this.held = comment;
    pauseTweens(comment);
    comment.scale.set(GROWN);
    this.tag.text = comment.nickName || NAMELESS;
    this.tag.position.set(comment.x + (comment.width * GROWN - this.tag.width) / 2, comment.y - 25);
    this.addChild(this.tag);
  }
  /** A held comment goes on. */
  letGo(): void {
    const { held } = this;
    this.held = undefined;
    this.tag.removeFromParent();
    if (!held) return;
    held.scale.set(1);
    resumeTweens(held);
  }
  private recycle(comment: Comment): void {
    // Puts scale and `held` back before the label is pooled, so it doesn't come out enlarged for
    // another comment.
    if (this.held === comment) this.letGo();
    removeTweens(comment);
    comment.removeFromParent();
    this.pool.push(comment);
  }
  stopBarrage(): void {
    // The waiting timer goes first, or it would launch another comment after the stop.
    clearOwner(this);
    this.letGo();
    // Copied, because `recycle` takes labels out of the very list that is being walked.
    for (const comment of [...this.line.children] as Container[]) this.recycle(comment as Comment);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stopBarrage();
    // Pooled labels have no parent, so destroying the group with its children wouldn't reach them.
    for (const comment of this.pool) comment.destroy();
    this.tag.destroy();
    super.destroy({ children: true });
  }
}
