/*
 * Runs one treasure from payment to claim. `start` sends the order and shows the closed chest; the
 * first good answer in `drawn` opens it and fills the cells, and later ones update the cells they
 * name. `claimed` closes the view and pays out. `id` and `isOpen` tell these stages apart, and
 * `leave` clears the stage and reports to `done`. The same object serves one treasure after
 * another, so `start` resets what the last one left.
 */
import { T_Shop_Table } from '../../config/general';
import type { T_Every1 } from '../../config/offers';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Act, run } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Figure } from '../parts/Figure';
import { BALL, THEME } from './theme';

const CELL = { width: 168, height: 142 };
/** Where they stand around the chest, from the middle of the stage. */
const PLACES = [
  [-100, -120],
  [100, -120],
  [-270, -60],
  [270, -60],
  [-220, 110],
  [220, 110],
];
/** An odd number has its first over the chest, and pairs beside it. */
const ODD = [[0, -112], ...PLACES.slice(2)];
const FIRST = 89;
/** What the chest stands on, with friends who look on. */
const GROUND = { art: 'every_get', enters: 'every_get_span', rests: 'every_get_idle', scale: 1.25, y: -100 };
const { carved, caption, words, bar, barOn, ink, button } = wearing(THEME);

const DrawnSkin = group({ ...CELL, middle: true }, bar(ALL)).with({
  selBgBmp: barOn(ALL),
  iconBmp: picture('', { x: CELL.width / 2, y: 46, middle: true }),
  curCountLab: gold('', { centerX: 0, y: 80, size: 26 }),
  maxCountLab: words('', { centerX: 0, y: 111, size: 22 }),
  maxOnLab: ink('', { centerX: 0, y: 111, size: 22 }),
  tipGroup: group({ x: CELL.width / 2, y: -4, width: 150, height: 48, middle: true }, barOn(ALL)).with({
    newLab: ink('', { centerX: 0, centerY: 0, size: 21, bold: true }),
  }),
});
/** A reward as it was drawn; another draw only makes it better. */
class DrawnCell extends skinned(DrawnSkin) {
  itemId = 0;
  /**
   * Runs ahead of the label, which takes it over only through `syncCount`.
   */
  private best = 0;
  private readonly press = new UIWrap(this, false, 2);

  constructor(choose: (cell: DrawnCell) => void) {
    super();
    this.press.onClick = () => choose(this);
  }
  setData({ id, curcount, maxcount }: AppMsg.EveryAwardItem): void {
    this.itemId = id;
    this.best = Number(curcount);
    fitIcon(this.iconBmp, id, 72);
    this.maxCountLab.text = this.maxOnLab.text = `最高${CONFIG.reconvertCount(id, Number(maxcount))}`;
    // A tip left from an earlier draw would still write the count and hide the group later, so it
    // is stopped before the cell is used again.
    removeTweens(this.tipGroup);
    this.tipGroup.visible = false;
    this.syncCount();
  }
  select(on: boolean): void {
    this.selBgBmp.visible = this.maxOnLab.visible = on;
    this.maxCountLab.visible = !on;
  }
  /** Says what came this time, then takes over what is better. */
  openTips({ newcount }: AppMsg.EveryAwardItem): void {
    const { tipGroup } = this;
    // With a best of 20 and a draw of 15 the tip says 15, but 20 is kept.
    this.best = Math.max(this.best, Number(newcount));
    this.newLab.text = `${CONFIG.reconvertCount(this.itemId, Number(newcount))}`;
    removeTweens(tipGroup);
    tipGroup.visible = true;
    // The label takes the best count only when the tip has shrunk again, after 300 + 2000 + 300 on
    // the tween's clock.
    tween(tipGroup)
      .set(sized(0))
      .to(sized(1), 300, ease.backOut)
      .wait(2000)
      .to(sized(0), 300)
      .call(() => {
        this.syncCount();
        tipGroup.visible = false;
      });
  }
  syncCount(): void {
    this.curCountLab.text = `${CONFIG.reconvertCount(this.itemId, this.best)}`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The tween's last step writes to the label, so it has to end before the cell's parts are
    // destroyed.
    removeTweens(this.tipGroup);
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const OpeningSkin = group(ALL, picture('cui_shade_png', ALL)).with({
  fit: group({ centerX: 0, centerY: 0, width: 0, height: 0 }).with({
    getDBGroup: group({ y: 80, scale: 0.8 }),
    titleLab: carved('', 40, { y: -262, x: -90 }),
    cells: own(() => new UIBase()),
    freshBtn: button('', { x: -130, y: 236, width: 220, height: 76 }).with({
      cardLab: caption('', 26),
    }),
    getBtn: button('领取', { x: 130, y: 236, width: 220, height: 76 }),
  }),
});

/** A treasure opens: single rewards can be drawn again, and the best of each is taken home. */
export class TreasureOpening extends skinned(OpeningSkin, UIBase) {
  private readonly box = DBFactory.instance.buildArmature('every_box', 'every_box', 'every_box');
  /**
   * One cell for each place is made once; `open` shows as many as there are rewards.
   */
  private readonly awards = PLACES.map(() => this.cells.addChild(new DrawnCell((one) => this.choose(one))));
  private readonly order = new Order(() => this.answered());
  private id = 0;
  /** The server's list holds it already. */
  isCounted = false;
  private cards = 0;
  private chosen?: DrawnCell;
  private isOpen = false;
  private ground?: Figure;
  private stop?: () => void;

  /** `done` hears when it is gone again, and which treasure was bought in it. */
  constructor(private readonly done: (bought?: number) => void) {
    super();
    this.getDBGroup.addChild(this.box);
    this.bindUIClick(this.freshBtn, () => this.drawAgain());
    this.bindUIClick(this.getBtn, () => this.claim());
  }
  /** Whether this treasure is paid for, and its answer was missed: then it goes on for nothing. */
  isMissed(id: number): boolean {
    // A treasure whose answer never came keeps its id while `isOpen` stays false. `drawn` puts the
    // id back to 0 when the server refuses, so that one isn't taken for paid.
    return id === this.id && !this.isOpen;
  }
  /** Pays for a treasure and opens it, unless it is paid already. */
  start({ id, price }: T_Every1, isPaid = this.isMissed(id)): void {
    // The default for `isPaid` is worked out on entry, while `this.id` is still that of the last
    // treasure; the assignment below must not move ahead of it.
    const cost = isPaid ? [] : [{ itemId: BALL, count: price }];
    this.isCounted = isPaid;
    this.isOpen = false;
    this.id = id;
    if (!this.order.ask(cost, new AppMsg.EveryFAwardReq({ id, itemid: 0 }), Id.EveryFAwardReq)) return;
    this.titleLab.text = T_Shop_Table.getVoById(id)?.name ?? '';
    // Cells and buttons may still be visible from the last treasure and would cover the closed
    // chest; `open` brings them back.
    for (const part of [...this.awards, this.freshBtn, this.getBtn]) part.visible = false;
    this.box.play(this.look('close'));
    this.ground = new Figure(GROUND);
    // Index 0 puts the ground behind the box, which is there since the constructor.
    this.getDBGroup.addChildAt(this.ground, 0);
    Director.getUILayer().addChild(this);
  }
  drawn({ code, resetcard, items }: AppMsg.EveryFAwardRes): void {
    // With no order waiting, an answer has nothing to belong to and is dropped.
    if (!this.order.isOpen) return;
    if (code !== 1) {
      popTips('奖励重置失败~');
      // Only a refused first draw forgets the treasure. A refused redraw keeps it, with its
      // rewards still to claim.
      if (!this.isOpen) this.id = 0;
      this.order.end(true);
      return;
    }
    this.cards = resetcard;
    this.cardLab.text = `刷新 x${resetcard}`;
    if (this.isOpen) {
      // Redrawn rewards are matched by item id and not by position; an id that no cell holds is
      // passed over.
      for (const item of items) this.awards.find(({ itemId }) => itemId === item.id)?.openTips(item);
    } else {
      // Has to be set before the order ends: `answered` leaves whenever it finds this false.
      this.isOpen = true;
      this.stop = run(this.open(items));
    }
    this.order.end();
  }
  /** What is refused is in the bag already, after a broken line or a late answer: there is nothing to stay for. */
  claimed({ state, rndItems }: AppMsg.EveryGetAwardRes): void {
    if (!this.isOpen || !this.parent) return;
    this.order.end();
    this.leave();
    if (state === 1) payOut(rndItems)();
    else popTips('领取失败~');
  }

  private *open(items: readonly AppMsg.EveryAwardItem[]) {
    const act = new Act(this.box, this.look('open'));
    // The rewards come out at the animation's `open` mark, while the chest is still moving; the
    // idle look waits for its end.
    yield act.at('open');
    // Three rewards take ODD: (0, -112), then the pair at (-270, -60) and (270, -60). Two take the
    // first pair of PLACES. ODD has five places and PLACES six, which bounds how many rewards can
    // be placed.
    const places = items.length % 2 ? ODD : PLACES;
    this.awards.forEach((cell, i) => {
      cell.visible = i < items.length;
      if (!cell.visible) return;
      cell.setData(items[i]);
      const [x, y] = places[i];
      cell.position.set(x, y);
    });
    // One cell is chosen from the start, which also replaces the choice left from the last
    // treasure.
    this.choose(this.awards[0]);
    this.freshBtn.visible = this.getBtn.visible = true;
    yield act.end;
    this.box.play(this.look('idle'));
  }
  private look(state: string): string {
    // Animations are numbered from the first treasure's id: id 90 with `open` gives `1_open`.
    return `${this.id - FIRST}_${state}`;
  }
  private choose(cell: DrawnCell): void {
    this.chosen = cell;
    for (const one of this.awards) one.select(one === cell);
  }
  private drawAgain(): void {
    const { chosen, id } = this;
    if (this.order.isOpen) return;
    if (!chosen) popTips('请先选择一个要重新随机的道具~');
    else if (this.cards <= 0) popTips('重置卡数量不足~');
    else {
      // A tip that is still up hasn't passed its count to the label yet, so this is done now,
      // before the next tip replaces it.
      chosen.syncCount();
      this.order.ask([], new AppMsg.EveryFAwardReq({ id, itemid: chosen.itemId }), Id.EveryFAwardReq);
    }
  }
  private claim(): void {
    this.order.ask([], new AppMsg.EveryGetAwardReq({ shopid: this.id }), Id.EveryGetAwardReq);
  }
  /** Without rewards there is nothing to stay for. */
  private answered(): void {
    // An order that ends before the chest has opened leaves nothing to show. Once it is open, the
    // view stays for redraws and the claim.
    if (!this.isOpen) this.leave();
  }
  private leave(): void {
    // The script goes first, so that it can't place cells or play the box after the view has left.
    this.stop?.();
    this.ground?.destroy();
    this.removeFromParent();
    // The id is reported only if the treasure was really opened and isn't in the server's list
    // yet; otherwise `done` gets undefined and nothing is counted twice.
    this.done(this.isOpen && !this.isCounted ? this.id : undefined);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The same clearing as in `leave`, but `done` is not called, so the owner hears nothing of a
    // view that is destroyed.
    this.stop?.();
    this.ground?.destroy();
    this.removeFromParent();
    if (this.order.isOpen) this.order.leave();
    // The box was built by the factory and is handed back to it before the rest is destroyed.
    DBFactory.instance.destory(this.box);
    super.destroy();
  }
}
