/*
 * Draws one bounty card and reports taps on it through the two callbacks it is given. setData
 * looks up the bounty's record and either refreshes the card in place or, when the id differs from
 * the one shown, flips it and swaps the content while it is edge-on. fillIn derives everything
 * visible from the record and the server's status, including isKept, which the owning page reads
 * before it pays for a refresh. The card itself changes no state on a tap; it waits for the next
 * setData.
 */
import { type T_RewardTask, T_RewardTask_Table } from '../../config/events';
import { T_FishKinds_Table } from '../../config/fish';
import { unitOf } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { Language } from '../../core/text/Language';
import { AwardRow } from '../../core/ui/AwardRow';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Container } from '../../engine/display';
import { group, label, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { lit } from '../parts/lights';
import { KINDS } from './bounty';

const coins = (amount: number): string => CONFIG.reconvertCount(-1, amount);
/**
 * Task texts by task type. fillIn shows an empty text for a type that has no entry here.
 */
const ASKS: Readonly<Record<number, (task: T_RewardTask) => string>> = {
  1: ({ target }) => `击杀任意鱼${target}条`,
  7: ({ target }) => `击杀黄金鱼${target}条`,
  3: ({ target, typeId }) => `击杀${Language.getText(T_FishKinds_Table.getVoByKey(typeId)?.name ?? 0)}${target}条`,
  5: ({ target, typeId }) => `使用${itemName(typeId)}${target}个`,
  13: ({ target }) => `累计获得金币\n${coins(target)}`,
  18: ({ target }) => `累计获得能量\n${coins(target)}`,
  // typeId is the minimum in millions: 2 asks for 2,000,000 or more, and 0 drops that condition
  // from the text.
  21: ({ target, typeId }) => (typeId ? `使用${coins(1e6 * typeId)}以上炮倍\n开炮${target}次` : `开炮${target}次`),
};
const MC = 'qlyxMc';
const [DONE, TAKEN] = [1, 2];
/**
 * Duration of each half of the flip, so the new content appears after 120 ms and the whole turn
 * takes 240.
 */
const FLIP = 120;
/**
 * The bar's full width, and the least width its fill is drawn with once there is any progress.
 */
const [BAR, LEAST] = [180, 36];

export const CARD = { width: 210, height: 336, step: 222 };
const said = (place: object) => label({ text: '', color: 0xffffff, outline: 0x201438, outlineWidth: 2, ...place });
/**
 * The three buttons share one place, because fillIn shows at most one of them at a time.
 */
const cardSkin = (theme: Theme) => {
  const { button, progress, fill } = wearing(theme);
  return group({ ...CARD, middle: true }).with({
    bg: picture('', ALL),
    kindLab: gold('', { centerX: 0, y: 11, size: 27 }),
    lockBmp: picture('cui_lock_png', { right: 10, y: 10, width: 28, height: 32 }),
    starLab: gold('', { centerX: 0, y: 51, size: 22 }),
    descLab: said({ x: 12, y: 82, width: 186, size: 22, align: 'center', wrap: true }),
    awards: own(() => new AwardRow(80), { centerX: 0, y: 150 }),
    bar: progress({ x: 15, y: 232, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      proLab: said({ centerX: 0, centerY: -1, size: 22 }),
    }),
    getBtn: button('领取', { x: 105, y: 294, width: 150, height: 56, size: 24 }),
    lockBtn: button('锁定', { x: 105, y: 294, width: 150, height: 56, size: 24 }),
    unlockBtn: button('解锁', { x: 105, y: 294, width: 150, height: 56, size: 24 }),
    getedLab: said({ text: '已领取', centerX: 0, y: 280, size: 24 }),
  });
};
class CardUI extends skinned(cardSkin('bounty')) {}

/** A bounty of one of five kinds. Whoever wants to keep it locks it before others are dealt. */
export class QlyxTaskView extends CardUI {
  /**
   * The order is that of the destructuring in the constructor: claim, lock, unlock. The first gets
   * no handler of its own, since a tap on the card already claims.
   */
  private readonly taps = [this.getBtn, this.lockBtn, this.unlockBtn].map((button) => new UIWrap(button));
  /** Runs round a bounty that can be claimed. */
  private readonly click = this.addChild(
    lit(MC, { x: CARD.width / 2, y: CARD.height / 2, visible: false }, true, 'click'),
  );
  private task?: T_RewardTask;
  private isLocked = false;
  /** Others that are dealt leave it where it is. */
  isKept = false;

  constructor(
    theme: Theme,
    claim: (id: number) => void,
    private readonly lock: (id: number, isLocked: boolean) => void,
  ) {
    super(cardSkin(theme));
    const [, hold, free] = this.taps;
    // Wherever it is touched.
    this.eventMode = 'static';
    // Claims only while the claim button is showing, so taps on the lock or unlock button, which
    // are never visible together with it, don't claim as well.
    this.on('pointertap', () => this.task && this.getBtn.visible && claim(this.task.id));
    // Both buttons pass the present lock state; the receiver works out from it whether to lock or
    // unlock.
    hold.onClick = free.onClick = () => this.task && this.lock(this.task.id, this.isLocked);
  }
  /** Another bounty turns up from behind the card. */
  setData(state: AppMsg.RewardTask): void {
    // Falsy for the first bounty too, as there is no earlier task to turn away from, so a new card
    // is filled without a flip.
    const isOther = this.task && this.task.id !== state.id;
    this.task = T_RewardTask_Table.getVoByKey(state.id);
    // An answer can arrive in the middle of a flip. Stopping the tween and restoring the scale
    // keeps the card from staying narrow or being filled later with outdated content.
    removeTweens(this);
    this.scale.set(1);
    if (!isOther) {
      this.fillIn(state);
      return;
    }
    tween<Container>(this)
      .to({ scaleX: 0 }, FLIP)
      .call(() => {
        // Runs when the card has no width, so the change of content is not seen.
        this.fillIn(state);
        this.flash();
      })
      .to({ scaleX: 1 }, FLIP);
  }
  /** Another bounty lies there. */
  private flash(): void {
    const flash = this.addChild(lit(MC, { x: CARD.width / 2, y: CARD.height / 2 }, false, 'fresh'));
    flash.play(1, 1, () => flash.destroy());
  }
  private fillIn({ value, status, isLock }: AppMsg.RewardTask): void {
    const { task } = this;
    // An id without a record leaves the card looking as it did.
    if (!task) return;
    this.isLocked = isLock > 0;
    // A finished bounty counts as kept even without a lock; a taken one that isn't locked does
    // not.
    this.isKept = this.isLocked || status === DONE;
    this.bg.key = `qlyx_sbg${task.bg}_png`;
    this.kindLab.text = KINDS[task.bg - 1];
    this.starLab.text = '★'.repeat(task.level);
    this.descLab.text = ASKS[task.type]?.(task) ?? '';
    this.awards.show(task.award);
    // A taken bounty shows its full target, whatever value was sent; otherwise progress is capped
    // at the target.
    const done = status === TAKEN ? task.target : Math.min(Number(value), task.target);
    const unit = unitOf(task.type);
    this.fill.visible = done > 0;
    // With a target of 5, 2 done gives 180 * 2 / 5 = 72. With a target of 10, 1 done would give 18
    // and is raised to 36. No progress at all hides the fill.
    this.fill.width = Math.max(LEAST, (BAR * done) / task.target);
    this.click.visible = status === DONE;
    this.proLab.text = `${CONFIG.reconvertCount(unit, done)}/${CONFIG.reconvertCount(unit, task.target)}`;
    this.getBtn.visible = status === DONE;
    this.lockBtn.visible = !status && !this.isLocked;
    this.unlockBtn.visible = !status && this.isLocked;
    this.lockBmp.visible = this.isLocked;
    this.getedLab.visible = status === TAKEN;
  }
  override destroy(): void {
    if (this.destroyed) return;
    // A flip still running would otherwise call fillIn on parts that are gone.
    removeTweens(this);
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}
