/*
 * Plays one bet on the sum of two dice. The script in play() waits for the player's bet, asks the
 * server for the throw, and only then shows cup, dice, verdict and amount, so the animation never
 * decides anything. Whether the bet is won comes from the server's resultId; the amount shown is
 * worked out here from the base energy of the bought pack and the fixed rates. Armatures made on
 * the way are collected and given back when the view is destroyed.
 */
import { T_EnergyGame_Table } from '../../config/general';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, carved, gold, panel, plate } from '../../core/kit';
import { Act, after, all, got, moved, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Armature } from '../../engine/armature/Armature';
import type { Container } from '../../engine/display';
import { group, picture, skinned, tiles } from '../../engine/skin';
import { ease, sized, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { scene } from '../scene';
import { PlayView } from './PlayView';

const GAME = 2;
/**
 * Codes for the two side bets. They lie above 12, so they cannot be mistaken for a guessed sum,
 * which is sent as the number itself.
 */
const [BIG, SMALL] = [101, 100];
/**
 * Sums from 7 to 12 are big and those from 2 to 6 small.
 */
const [LEAST_BIG, MOST] = [7, 12];
const [PLAIN_RATE, EXACT_RATE, LOST_RATE] = [1.9, 10, 0.1];
const isSide = (code: number): boolean => code === BIG || code === SMALL;

/**
 * Card n stands at x 300, 640 or 980, which centres the three on a scene 1280 wide; prize() and
 * stamp() use the same step of 340.
 */
const card = (n: number) => ({ x: 300 + 340 * (n - 1), y: 318, width: 250, height: 290, middle: true });
const prize = (n: number) => gold('', { x: 300 + 340 * (n - 1), y: 494, middle: true, size: 30 });
const stamp = (n: number) => picture('enxxsc_got_png', { x: 392 + 340 * (n - 1), y: 196, middle: true });
/**
 * Frames a card of 250 by 290 with 12 px to spare on each side.
 */
const chosen = picture('enxxsc_chosen_png', { x: -12, y: -12, width: 274, height: 314, visible: false });
const dieAt = (x: number, y: number) => group({ x, y });
const EGXXSCBig = scene('enxxsc_bg_jpg', {
  tz1Group: dieAt(520, 372),
  tz2Group: dieAt(752, 392),
  cupBmp: picture('enxxsc_cup_png', { x: 640, y: 380, middle: true, visible: false }),
  betGroup: group({ width: 1280, height: 720 }).with({
    titleLab: carved('请选择竞猜', 44, { centerX: 0, y: 96 }),
    s1Btn: group(card(1), picture('enxxsc_bet1_png')).with({ sel1: chosen }),
    s2Btn: group(card(2), picture('enxxsc_bet2_png')).with({ sel2: chosen }),
    s3Btn: group(card(3), picture('enxxsc_bet3_png')).with({ sel3: chosen }),
    font1Lab: prize(1),
    font2Lab: prize(2),
    font3Lab: prize(3),
    get1: stamp(1),
    get2: stamp(2),
    get3: stamp(3),
  }),
  infoGroup: group({ x: 640, y: 168, visible: false }).with({
    descLab: carved('', 46, { x: -190, middle: true }),
    desc0Lab: gold('', { middle: true, size: 60 }),
    desc2Lab: carved('', 46, { x: 190, middle: true }),
  }),
  tipsBmp: picture('', { x: 1010, y: 260, middle: true, visible: false }),
  nearLab: carved('', 48, { x: 640, y: 262, middle: true, visible: false }),
  resultGroup: group({ x: 640, y: 588, visible: false }),
});
class DiceTableUI extends skinned(EGXXSCBig, UIBase) {}

const PickerSkin = panel('猜点数', 760, 420, {
  numbers: tiles({ columns: 6, gap: 16, gapY: 16, x: 64, y: 92 }),
  sureBtn: plate({ x: 380, y: 350, width: 240, height: 78 }).with({ sureLab: caption('确定', 32) }),
});
class PickerUI extends skinned(PickerSkin, UIBase) {}
const NumberSkin = group({ width: 92, height: 92 }).with({
  ground: picture('enxxsc_bg2_png', ALL),
  digitsLab: carved('', 38, { centerX: 0, centerY: -2 }),
});
class NumberButton extends skinned(NumberSkin) {}

interface Throw {
  results: readonly number[];
  resultId: number | string;
}

/** One guess at the sum of two dice. */
export class DicePlay extends PlayView<DiceTableUI> {
  private readonly armatures: Armature[] = [];
  private readonly picker = new PickerUI();

  constructor(
    bought: AppMsg.ChargeLogReq,
    /** By bet: 1 is won today already. */
    private readonly wonBets: readonly number[],
  ) {
    super(GAME, bought, new DiceTableUI());
  }
  /**
   * The pack's place in shopIds picks the entry at the same place in baseEnergy: the second pack
   * takes baseEnergy[1]. An unknown pack or a missing game gives 0.
   */
  private get base(): number {
    const game = T_EnergyGame_Table.getVoByKey(GAME);
    return game?.baseEnergy[game.shopIds.indexOf(this.bought.shopId)] ?? 0;
  }

  protected *play(): Script {
    const { ui } = this;
    const code = yield* got(this.choice());
    const { results, resultId } = yield* got(this.ask<Throw>(`${code}`));
    const isWon = Number(resultId) === code;
    const [first, second] = results;
    const sum = first + second;
    // Counts the points that were lacking. A side is measured from its nearest sum, 7 for big and
    // 6 for small: big with a sum of 6 misses by 1, small with 8 by 2. A guess of 9 with a sum of
    // 8 misses by 1. Exactly 1 counts as near.
    const misses = isSide(code) ? Math.abs(sum - (code === BIG ? LEAST_BIG : LEAST_BIG - 1)) : Math.abs(sum - code);
    const isNear = !isWon && misses === 1;

    yield* this.shakeCup();
    // The right place comes first, so dice[0] shows the second number and dice[1], on the left,
    // shows the first and is thrown 100 ms later.
    const dice = [ui.tz2Group, ui.tz1Group].map((place) => this.build('EGXXSC_db', place));
    SoundMgr.playSound('yl_roll');
    const landed = new Act(dice[0], `m${second}`);
    yield after(100);
    // The last die decides: it takes its time when it is close.
    if (isWon || isNear) dice[1].timeScale = 0.62;
    yield all(landed.end, new Act(dice[1], `m${first}`).end);
    SoundMgr.playSound('yl_noroll');
    yield* this.showResult(sum, Math.abs(first - second), isWon, isNear, isWon ? 0 : misses);
    // A win with a pair or with neighbouring numbers, such as 3 and 4, is doubled.
    yield* this.showAmount(isWon, isSide(code) ? PLAIN_RATE : EXACT_RATE, isWon && Math.abs(first - second) <= 1);
  }

  // ── The bet ────────────────────────────────────────────────────────────────

  private choice(): Wait<number> {
    return (go) => {
      const { ui, base } = this;
      const bets = [ui.s1Btn, ui.s2Btn, ui.s3Btn];
      [ui.font1Lab, ui.font2Lab, ui.font3Lab].forEach((label, i) => {
        // The label names the most that a bet can bring, the doubled win: with a base of 100 that
        // is 380 for a side and 2000 for an exact sum.
        label.text = CONFIG.reconvertHB(2 * base * (i === 1 ? EXACT_RATE : PLAIN_RATE));
      });
      const choose = (code: number): void => {
        // All cards are locked before the animation starts, otherwise a second tap during the 440
        // ms until go() could choose again.
        for (const bet of bets) bet.eventMode = 'none';
        SoundMgr.playSound('yl_bet');
        const at = code === BIG ? 0 : code === SMALL ? 2 : 1;
        [ui.sel1, ui.sel2, ui.sel3][at].visible = true;
        tween<Container>(bets[at]).to(sized(1.12), 120, ease.backOut);
        tween<Container>(ui.betGroup)
          .wait(260)
          .to({ alpha: 0 }, 180)
          .call(() => {
            ui.betGroup.visible = false;
            go(code);
          });
      };
      const won = this.wonBets;
      bets.forEach((bet, i) => {
        // wonBets follows the cards: big, exact sum, small. A list that is empty or too short
        // leaves its bets open, since only 1 closes one.
        [ui.get1, ui.get2, ui.get3][i].visible = won[i] === 1;
        setUsable(bet, won[i] !== 1);
      });
      this.bindClick(ui.s1Btn, () => choose(BIG), this, ...DARKENS);
      this.bindClick(ui.s3Btn, () => choose(SMALL), this, ...DARKENS);
      this.bindClick(ui.s2Btn, () => this.pickNumber(choose), this, ...DARKENS);
      return () => {};
    };
  }
  private pickNumber(choose: (code: number) => void): void {
    const { picker } = this;
    // While the picker is up, another tap on the card must not add it again.
    if (picker.parent) return;
    this.ui.sel2.visible = true;
    this.addChild(picker);
    UIUtil.popView(picker.root);
    // The buttons are made and bound once; opening the picker again would otherwise add a second
    // set.
    if (picker.numbers.children.length) return;
    // 0 stands for no number picked, which no sum of two dice can be.
    let chosen = 0;
    // Eleven buttons, for the sums 2 to 12.
    const buttons = Array.from({ length: MOST - 1 }, (_, i) => {
      const button = picker.numbers.addChild(new NumberButton());
      button.digitsLab.text = i + 2;
      picker.bindUIClick(button, () => {
        chosen = i + 2;
        for (const each of buttons) each.ground.key = each === button ? 'enxxsc_bg3_png' : 'enxxsc_bg2_png';
      });
      return button;
    });
    picker.bindUIClick(picker.sureBtn, () => {
      if (!chosen) popTips('请选择要抽中的数字');
      else {
        picker.removeFromParent();
        choose(chosen);
      }
    });
  }

  // ── The throw ──────────────────────────────────────────────────────────────

  private *shakeCup(): Script {
    const { cupBmp } = this.ui;
    cupBmp.visible = true;
    cupBmp.alpha = 0;
    // The resting place is read before anything moves, so that each swing is measured from it and
    // the cup comes back to it.
    const { x, y } = cupBmp;
    yield moved(tween<Container>(cupBmp).to({ alpha: 1 }, 140));
    SoundMgr.playSound('yl_preroll');
    const shake = tween<Container>(cupBmp);
    // Eight swings of 70 ms go left and right in turn, while the height runs through 0, 14 and 28
    // px.
    for (let i = 0; i < 8; i++) shake.to({ x: x + (i % 2 ? 26 : -26), y: y - 14 * (i % 3), angle: i % 2 ? 6 : -6 }, 70);
    yield moved(shake.to({ x, y, angle: 0 }, 60));
    yield moved(
      tween<Container>(cupBmp)
        .wait(160)
        .to({ y: y - 420, alpha: 0 }, 260, ease.backIn),
    );
  }
  private *showResult(sum: number, apart: number, isWon: boolean, isNear: boolean, misses: number): Script {
    const { ui } = this;
    ui.descLab.text = apart === 0 ? '对子' : apart === 1 ? '顺子' : '散牌';
    ui.desc0Lab.text = `${sum}点`;
    ui.desc2Lab.text = sum < LEAST_BIG ? '小' : '大';
    ui.infoGroup.visible = ui.tipsBmp.visible = true;
    if (isNear) {
      ui.nearLab.text = `就差${misses}点！`;
      ui.nearLab.visible = true;
      ui.nearLab.scale.set(0);
      // Not waited for: the near miss pops up together with the verdict below it.
      tween<Container>(ui.nearLab).to(sized(1), 260, ease.backOut);
    }
    ui.tipsBmp.key = isWon ? 'enxxsc_f1_png' : 'enxxsc_f5_png';
    ui.tipsBmp.scale.set(0);
    SoundMgr.playSound(isWon ? 's_suc1' : 's_fail');
    yield moved(tween<Container>(ui.tipsBmp).to(sized(1.5), 200, ease.backOut));
  }
  /**
   * Counts from the stake to what is paid. With a base of 100, a lost bet runs down to 10 and a
   * side that is won up to 190; if it is doubled, the count rests for a second at 190 and then
   * climbs to 380.
   */
  private *showAmount(isWon: boolean, rate: number, isDouble: boolean): Script {
    const { ui, base } = this;
    const plain = base * (isWon ? rate : LOST_RATE);
    ui.resultGroup.visible = true;
    const result = this.build('EGXXSC_DI', ui.resultGroup);
    // A skin piece such as gold() answers a maker; calling that with {} yields the picture itself,
    // which the slot can hold.
    const amount = gold('', { middle: true, size: 44 })({});
    const bei = result.slot('bei');
    const num = result.slot('num');
    if (bei && isDouble) bei.display = carved('x2', 48, { middle: true })({});
    if (num) num.display = amount;
    const write = (value: number): void => {
      amount.text = CONFIG.reconvertHB(value);
    };
    const count = { value: base };
    write(base);
    // Kept until the last line, since the armature's movement runs beside the counting and the
    // script must wait for both.
    const end = new Act(result, isDouble ? 'double' : 'normal').end;
    yield after(500);
    const step = (to: number, ms: number): Wait =>
      moved(
        tween(count, {
          onChange: () => write(count.value),
        }).to({ value: to }, ms),
      );
    if (isWon) SoundMgr.playSound('coins_long');
    yield step(plain, isDouble ? 1000 : 1300);
    if (isDouble) {
      yield after(1000);
      SoundMgr.playSound('psdx_double');
      yield step(2 * plain, 500);
    }
    yield all(end, after(900));
  }

  /**
   * Armatures have to be made here, because destroy() gives back only those that are in the list.
   */
  private build(name: string, place: Container): Armature {
    const made = DBFactory.instance.creatArmature(name, name, name);
    this.armatures.push(made);
    return place.addChild(made);
  }
  override destroy(): void {
    super.destroy();
    for (const made of this.armatures.splice(0)) DBFactory.instance.destory(made);
    // The picker is on the display tree only while a number is being picked, so it is destroyed by
    // itself.
    this.picker.destroy();
  }
}
