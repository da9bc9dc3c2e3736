/*
 * Lays out a small panel of activity buttons in a grid and unfolds it sideways inside whatever
 * container the caller hands over. A refresh decides which buttons belong and sizes the frame to
 * them, while opening and closing attach and detach the panel together with one listener on the
 * stage. A touch elsewhere doesn't close the panel directly but sends a notification. Button
 * objects stay in a map between refreshes, so a refresh creates just the ones it doesn't find
 * there.
 */
import { ActivityBtnBase } from '../core/entries/ActivityBtnBase';
import type { EntryName } from '../core/entries/entries';
import { HDModel } from '../core/model/HDModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { type Container, type FederatedPointerEvent, Group, Picture, stage } from '../engine/display';
import { removeTweens, tween } from '../engine/tween';

const CELL = { width: 80, height: 70 };
/** Names are wider than their pictures. */
const [BESIDE, GAP] = [18, 10];
/** The frame stands out so far around them. */
const [EDGE, FOOT] = [8, 20];
const COLUMNS = 4;
const UNFOLD = 200;
const TOUCH_END = 'pointerupcapture';

/** The gift packs that fold out beside their button. */
export class GiftPakBarView extends Group {
  private readonly ground = this.addChild(
    new Picture('nhall_morebg1_png', { left: 24, top: 29, right: 16, bottom: 37 }),
  );
  private readonly list = this.addChild(new Group());
  private readonly btns = new Map<EntryName, ActivityBtnBase>();

  constructor() {
    super();
    this.list.position.set(45, 45);
  }
  button(entry: EntryName): ActivityBtnBase | undefined {
    return this.btns.get(entry);
  }

  freshUI(): void {
    const hasPacks = Director.getModelByKey(HDModel).getJQLBSkin() !== 0;
    if (!hasPacks) {
      // Dropped from the map as well as destroyed, so that a later refresh with packs builds a new
      // button instead of reusing a dead one.
      this.btns.get('JqlbButton')?.destory();
      this.btns.delete('JqlbButton');
    }
    const shown: EntryName[] = ['GiftCenterButton', ...(hasPacks ? (['JqlbButton'] as const) : []), 'UpGunTYButton'];
    const columns = Math.min(shown.length, COLUMNS);
    const rows = Math.ceil(shown.length / columns);
    for (const [i, entry] of shown.entries()) {
      const btn = this.btns.get(entry) ?? new ActivityBtnBase(entry);
      this.btns.set(entry, btn);
      btn.position.set((i % columns) * (CELL.width + BESIDE), Math.floor(i / columns) * (CELL.height + GAP));
      this.list.addChild(btn);
    }
    // Three buttons give 3 × 80 + 2 × 18 + 10 = 286, hence a frame 302 wide and 70 + 20 + 16 = 106
    // high.
    const width = columns * CELL.width + (columns - 1) * BESIDE + 10;
    this.ground.position.set(-EDGE, -EDGE);
    this.ground.width = width + 2 * EDGE;
    this.ground.height = rows * CELL.height + (rows - 1) * GAP + FOOT + 2 * EDGE;
    // This is the frame's right edge (-8 + 302 = 294 for three buttons), so growing scale.x from 0
    // unfolds the panel leftwards from there.
    this.pivot.set(width + EDGE, 35);
  }

  open(parent: Container): void {
    parent.addChild(this);
    removeTweens(this);
    this.scale.x = 0;
    tween<GiftPakBarView>(this).to({ scaleX: 1 }, UNFOLD);
    // Taken off before it is put on, so opening twice doesn't leave two listeners.
    stage.off(TOUCH_END, this.touched, this).on(TOUCH_END, this.touched, this);
  }
  close(): void {
    stage.off(TOUCH_END, this.touched, this);
    removeTweens(this);
    this.removeFromParent();
  }
  /** Its own button folds it by itself. */
  private touched(touch: FederatedPointerEvent): void {
    const isOwn = touch.composedPath().some(({ label }) => label === 'GPkButton');
    if (!isOwn) _Notification_.send(NotifyEnum.CLOSE_GPK_BAR);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The stage outlives this panel, so its listener has to go first.
    this.close();
    for (const btn of this.btns.values()) btn.destory();
    super.destroy({ children: true });
  }
}
