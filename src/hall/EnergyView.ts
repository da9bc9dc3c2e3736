/*
 * Lays a dark shade over the stage and puts up to three energy rooms on it as a row of cards. A
 * tap that bubbles up to the view sends RETURN_HOME, so the cards and the space between them stop
 * theirs. The hint below depends on how far down the cards reach, and is placed again after each
 * change of their locks.
 */
import { CONFIG } from '../core/CONFIG';
import { gold } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { gotoRoom } from '../core/session/GlobalManager';
import { Component, Picture, stage } from '../engine/display';
import { ENERGY_CARD, EnergyItem } from './EnergyItem';

const ROOMS = [
  [3001, 'hall2_kun'],
  [3002, 'hall2_eyu'],
  [3003, 'hall2_jl'],
] as const;
const [ROW, PITCH] = [1240, 420];
/** How far over the lower edge the way out is told: above the dock's names, unless the cards need the room. */
const [HINT, LEAST, LINE] = [60, 3, 24];

/** The rooms where energy is played for, over the dimmed hall. A tap beside them leads back. */
export class EnergyView extends Component {
  private readonly cards: readonly EnergyItem[];
  private readonly hint = gold('点击空白处关闭', { centerX: 0, size: 21, color: 0xf4d36b })({});

  constructor() {
    super();
    Object.assign(this, { width: stage.width, height: stage.height });
    const shade = this.addChild(new Picture('hitRect_png', 12));
    Object.assign(shade, { width: stage.width, height: stage.height, alpha: 0.75 });
    this.on('pointertap', this.leave, this);
    const enter = (roomType: number): void => {
      gotoRoom(roomType, true, true);
    };
    // A count of 2 gives rooms 3001 and 3002; a count above 3 still gives three cards.
    this.cards = ROOMS.slice(0, CONFIG.ENERGY_ITEM_COUNT).map(([id, art]) => new EnergyItem(id, art, enter));
    const [left, top] = [(stage.width - ROW) / 2, (stage.height - ENERGY_CARD.height) / 2 - 10];
    // An empty strip behind the cards. It is added before them and so lies beneath, catching taps
    // in the gaps of 32 (420 - 388).
    const row = Object.assign(new Component(), { x: left, y: top, width: ROW, height: ENERGY_CARD.height });
    for (const [i, card] of this.cards.entries()) card.position.set(left + PITCH * i, top);
    for (const part of [row, ...this.cards]) {
      // Not beside them.
      part.on('pointertap', (touch) => touch.stopPropagation());
      this.addChild(part);
    }
    this.addChild(this.hint);
    this.placeHint();
    this.playAni();
  }
  private leave(): void {
    _Notification_.send(NotifyEnum.RETURN_HOME);
  }
  playAni(): void {
    for (const card of this.cards) card.playDB();
  }
  stopAni(): void {
    for (const card of this.cards) card.stopDB();
  }
  setLock(): void {
    for (const card of this.cards) card.setLock();
    // Only after the cards, since setLock changes the end that is measured here.
    this.placeHint();
  }
  private placeHint(): void {
    // What is left beneath the lowest card once the hint's own 24 are taken off. At height 720 the
    // cards stand at 100 and may end at 632: 64 remain, capped to 60, and the hint stands at 636.
    // At height 640 only 24 remain and it stands at 592, right under the cards. LEAST keeps it on
    // the stage when nothing remains.
    const room = stage.height - Math.max(...this.cards.map((card) => card.y + card.end)) - LINE;
    this.hint.y = stage.height - LINE - Math.max(LEAST, Math.min(HINT, room));
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Each card has tweens and armatures to release. Its own guard makes a second call from the
    // children's destruction harmless.
    for (const card of this.cards) card.destroy();
    super.destroy({ children: true });
  }
}
