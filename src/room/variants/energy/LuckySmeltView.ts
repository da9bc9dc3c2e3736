import { CONFIG } from '../../../core/CONFIG';
import { gold } from '../../../core/kit';
import { LotteryEnergyModel } from '../../../core/model/lotteries';
import { loadedArt } from '../../../core/motion/art';
import { Act, after, all, clipEnd, got, moved, run, type Script, type Wait } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import type { Payout } from '../../../core/session/payouts';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { AwardRow } from '../../../core/ui/AwardRow';
import { PopUp } from '../../../core/ui/PopUp';
import { openRules } from '../../../core/ui/RuleView';
import { popTips } from '../../../core/ui/tips';
import { Clip } from '../../../engine/clip';
import { type Container, Picture } from '../../../engine/display';
import { skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { Props } from '../../shows/Props';
import { GAP, ITEM, LuckySmeltSkin, PRIZE, WAY } from './LuckySmeltSkin';

const ART = 'luckysmelt';

const RULES = [
  `1.捕获奖金鱼10%的能量会灌入高能熔炉池中，最高可累计${CONFIG.reconvertHB(2e11)}能量。捕获奖金鱼10只可开始进行熔炼。`,
  '2.每次可以选择左侧或右侧熔炉投入能量进行熔炼，只可选择一次性使用全部或一半的熔炉池进行熔炼。',
  '3.熔炼成功，可获得投入能量的双倍奖励，连续成功4次可获得额外通关奖励。',
  '4.熔炼失败或者通关则本次熔炼结束，可获得熔炉中剩余的能量。',
  '5.熔炼无论成功或者失败，都可获得道具奖励。',
].join('\n');

export enum Gear {
  RESUME,
  WHOLE,
  HALF,
  TAKE,
}
const [WON, LOST] = [1, 2];
const BOLTS = 10;
const CLEARED = 4;
const LAST_WHOLE = 3;

/** The run has ended, and its result hasn't been seen yet. */
const isUnseen = ({ state, count, end }: AppMsg.PetLotteryRes): boolean =>
  state === Gear.RESUME && end === 1 && count > 0;

/** What the furnace asks of the room. */
export interface Smelter {
  /** The answer, or nothing when none comes. */
  ask(gear: Gear): Wait<AppMsg.PetLotteryRes | undefined>;
  /** The run is over: so much energy is on its way to the player. */
  won(energy: number): Payout;
}

/** The furnaces: energy doubles in them or burns, and four in a row bring a prize. */
export class LuckySmeltView extends skinned(LuckySmeltSkin, PopUp) {
  private readonly props = new Props();
  private giveUp?: () => void;
  private seen?: () => void;
  private pool = 0;
  /** Smelts of this run; all but the last have worked. */
  private smelts = 0;
  private isBusy = false;
  /** An answer was lost, or the run was left: nobody knows how it stands. */
  private isLost = false;
  private readonly usedLab = gold('', { size: 22, middle: true })({});
  private readonly gainLab = gold('', { size: 24, middle: true })({});
  private bolts: Picture[] = [];

  constructor(private readonly smelter: Smelter) {
    super();
    this.bindUIClick(this.helpBtn, () => openRules(RULES));
    this.bindUIClick(this.fishkindBtn, () => CONFIG.openFishKinds());
    this.bindUIClick(this.allLeftBtn, () => this.play(this.smelt('l', true)));
    this.bindUIClick(this.banLeftBtn, () => this.play(this.smelt('l', false)));
    this.bindUIClick(this.allRightBtn, () => this.play(this.smelt('r', true)));
    this.bindUIClick(this.banRightBtn, () => this.play(this.smelt('r', false)));
    this.bindUIClick(this.goBtn, () => this.show(this.uiGroup));
    this.bindUIClick(this.okBtn, () => this.seen?.());
    this.bindUIClick(this.backBtn, () => this.play(this.take()));
  }
  private get furnace(): LotteryEnergyModel {
    return Director.getModelByKey(LotteryEnergyModel);
  }
  get isSmelting(): boolean {
    return this.isBusy || this.smelts > 0;
  }
  /** A run is under way: what the room tells of the furnace waits. */
  get knowsBetter(): boolean {
    return this.isSmelting && !this.isLost;
  }

  /** Opens it as the furnace stands, or goes on with a run that was left. */
  start(resumes: boolean): void {
    this.open();
    this.giveUp?.();
    this.clearBolts();
    this.smelts = 0;
    this.itemRow.show([]);
    this.fresh();
    this.isLost ||= resumes;
    this.play(this.isLost ? this.resume() : this.light());
  }
  /** The furnace has filled meanwhile. */
  fresh(): void {
    if (this.knowsBetter) return;
    const { furnace } = this;
    this.pool = furnace.getScore();
    this.awardLab.text = CONFIG.reconvertHB(furnace.getBigAward());
    this.awardGroup.visible = furnace.getBigAward() > 0;
    const [caught, wanted] = [furnace.getKillNum(), furnace.getMaxKill()];
    this.progressLab.text = `${caught}/${wanted}`;
    this.doneBmp.visible = caught > 0;
    this.doneBmp.width = (WAY * caught) / wanted;
    this.show(caught < wanted ? this.noGroup : this.uiGroup);
    this.showPool();
  }
  private showPool(): void {
    const [whole, half] = [this.pool, Math.floor(this.pool / 2)].map((amount) => CONFIG.reconvertHB(amount));
    this.hasLab.text = this.allLeftLab.text = this.allRightLab.text = whole;
    this.banLeftLab.text = this.banRightLab.text = half;
    for (const key of [this.allLeftBtn, this.allRightBtn]) {
      const may = this.smelts < LAST_WHOLE;
      key.alpha = may ? 1 : 0.5;
      key.eventMode = may ? 'static' : 'none';
    }
  }
  /** One thing at a time can be done. */
  private show(shown?: Container): void {
    for (const one of [this.noGroup, this.uiGroup, this.yesGroup, this.resultGroup]) one.visible = one === shown;
    this.closeBtn.visible = shown === this.noGroup || shown === this.uiGroup;
  }
  /** In the middle of a run the way out leads past the question. */
  override close(): void {
    if (this.smelts) {
      this.show(this.yesGroup);
      return;
    }
    // Nobody waits any more to hear how the run stands: the next opening asks anew.
    if (this.isLost && !this.moving) {
      this.giveUp?.();
      this.isBusy = false;
    }
    super.close();
  }

  // ── A run ──────────────────────────────────────────────────────────────────

  /** One thing at a time: a second tap changes nothing. */
  private play(script: Script): void {
    if (this.isBusy) return;
    this.isBusy = true;
    this.giveUp = run(script, () => {
      this.isBusy = false;
    });
  }
  private *light(): Script {
    yield loadedArt(ART);
    this.machine.play('idle', 0);
  }
  private get machine() {
    const [held] = this.dbGroup.children;
    if (held) return held as ReturnType<Props['armature']>;
    const made = this.dbGroup.addChild(this.props.armature(ART, { x: 0, y: 0 }));
    made.put('number', this.usedLab);
    made.put('coin_number', this.gainLab);
    return made;
  }
  /** The next opening asks how the run stands. */
  private fail(): void {
    this.isLost = true;
    this.isBusy = false;
    this.smelts = 0;
    // During the run only this pool was kept up to date.
    this.furnace.setScore(this.pool);
    popTips('出现网络错误~');
    super.close();
  }

  private *resume(): Script {
    yield* this.light();
    const answer = yield* got(this.smelter.ask(Gear.RESUME));
    if (!answer) {
      this.fail();
      return;
    }
    this.isLost = false;
    if (isUnseen(answer)) {
      yield* this.finish(answer.items, this.smelter.won(this.pool));
      return;
    }
    // Also the answer that was missed may come now: with it the run is over.
    this.smelts = answer.end ? 0 : answer.count;
    this.itemRow.show(answer.end ? [] : answer.items);
    this.showPool();
    if (this.smelts) this.show(this.yesGroup);
  }
  private *smelt(side: 'l' | 'r', whole: boolean): Script {
    const staked = whole ? this.pool : Math.floor(this.pool / 2);
    this.show();
    const answer = yield* got(this.smelter.ask(whole ? Gear.WHOLE : Gear.HALF));
    if (answer?.state !== WON && answer?.state !== LOST) {
      this.fail();
      return;
    }
    const works = answer.state === WON;
    this.smelts = answer.count;
    this.pool -= staked;
    const isCleared = works && this.smelts >= CLEARED;
    const prize = isCleared && answer.end ? this.furnace.getBigAward() : 0;
    const left = this.pool + (works ? 2 * staked : 0) + prize;
    const pay = answer.end ? this.smelter.won(left) : undefined;
    this.showPool();

    const way = `${side}_${whole ? 'all' : 'half'}`;
    const [once, twice] = [staked, 2 * staked].map((energy) => CONFIG.reconvertHB(energy));
    this.usedLab.text = once;
    yield new Act(this.machine, way).end;
    SoundMgr.playSound(works ? 'rl_act_succ' : 'rl_act_fail');
    const outcome = new Act(this.machine, `${way}_${works ? 'yes' : 'no'}`, 'idle');
    if (works) {
      yield outcome.at('number1');
      this.gainLab.text = `${once} x 2`;
      yield outcome.at('number2');
      this.gainLab.text = twice;
    }
    yield outcome.end;
    this.usedLab.text = this.gainLab.text = '';
    // After a failure it is shown with the rest, at once.
    if (works) {
      this.itemRow.show(answer.items);
      this.reveal(this.itemRow, ITEM, answer.items.length - 1);
      yield* this.pour(2 * staked);
    }
    if (prize) {
      yield* this.fly(prize);
      yield* this.pour(prize);
    }
    if (pay) yield* this.finish(answer.items, pay, isCleared);
    else this.show(this.yesGroup);
  }
  /** Light bursts over an award that has just come. */
  private reveal(row: AwardRow, step: number, at: number): void {
    const middle = (step - GAP) / 2;
    const light = this.root.addChild(new Clip('luckyS_ef'));
    light.scale.set(middle / 30);
    light.pivot.set(50);
    light.position.copyFrom(this.root.toLocal({ x: step * at + middle, y: middle }, row));
    light.blendMode = 'add';
    SoundMgr.playSound('rl_toppop');
    clipEnd(light)(() => light.destroy());
  }
  /** The prize springs apart, and its pieces fly into the pool. */
  private *fly(prize: number): Script {
    const { awardGroup, awardLab, hasLab, root } = this;
    const [x, y] = [awardGroup.x + awardGroup.width / 2, awardGroup.y + awardGroup.height / 2];
    this.bolts = Array.from({ length: BOLTS }, () => {
      const bolt = Object.assign(new Picture('common_energy_png'), { middle: true, x, y });
      bolt.scale.set(0);
      return root.addChild(bolt);
    });
    const spring = (bolt: Picture, i: number): Wait => {
      const way = (Math.PI * 2 * i) / BOLTS;
      const place = { x: x + 90 * Math.cos(way), y: y + 50 * Math.sin(way) };
      const grows = tween<Container>(bolt)
        .wait(150 * i)
        .call(() => SoundMgr.playSound('rl_toppop'))
        .to({ ...sized(0.7), ...place }, 300)
        .call(() => {
          awardGroup.alpha = 1 - (i + 1) / BOLTS;
          awardLab.text = CONFIG.reconvertHB(prize - Math.floor((prize * (i + 1)) / BOLTS));
        });
      return moved(grows);
    };
    yield all(...this.bolts.map(spring));
    const goal = { x: hasLab.x, y: hasLab.y };
    yield all(
      ...this.bolts.map((bolt) =>
        moved(
          tween<Container>(bolt)
            .wait(10 + Math.random() * 140)
            .to(goal, 500, ease.backIn),
        ),
      ),
    );
    this.clearBolts();
    awardGroup.visible = false;
    awardGroup.alpha = 1;
  }
  private clearBolts(): void {
    for (const bolt of this.bolts.splice(0)) bolt.destroy();
  }
  /** What was won rises into the pool. */
  private *pour(energy: number): Script {
    const { addLab, hasLab } = this;
    addLab.text = `+${CONFIG.reconvertHB(energy)}`;
    addLab.visible = true;
    addLab.y = 235;
    yield moved(tween<Container>(addLab).to({ y: 205 }, 500));
    addLab.visible = false;
    this.pool += energy;
    this.showPool();
    SoundMgr.playSound('rl_curpet_num');
    yield moved(tween<Container>(hasLab).to(sized(1.4), 100).to(sized(1), 100));
    yield after(500);
  }
  private *take(): Script {
    const answer = yield* got(this.smelter.ask(Gear.TAKE));
    if (answer && (answer.state === Gear.TAKE || isUnseen(answer))) {
      yield* this.finish(answer.items, this.smelter.won(this.pool));
    } else this.fail();
  }

  /** Shows all that the run has brought; the energy is his when he has seen it. */
  private *finish(items: AppMsg.GetItem[], pay: Payout, isCleared = false): Script {
    this.smelts = 0;
    this.furnace.clear();
    _Notification_.send(NotifyEnum.LOTTERY_UI_LOAD_END);
    if (this.pool > 0) SoundMgr.playSound(isCleared ? 'rl_jiesuan_fail' : 'rl_jiesuan_succ');
    this.titleBmp.key = isCleared ? 'luckyS_title2_png' : 'luckyS_title1_png';
    this.wonRow.show(items);
    this.wonLab.text = CONFIG.reconvertCount(-1, this.pool);
    this.wonLab.scale.set(0);
    this.okBtn.visible = false;
    this.itemRow.show([]);
    this.show(this.resultGroup);
    yield after(300);
    for (const at of items.keys()) this.reveal(this.wonRow, PRIZE, at);
    yield after(200);
    SoundMgr.playSound('rl_jiesuan_num');
    yield moved(tween<Container>(this.wonLab).to(sized(1.3), 100, ease.circInOut).to(sized(1), 100));
    yield after(500);
    this.okBtn.visible = true;
    yield (go) => {
      this.seen = () => go(undefined);
      return () => {
        this.seen = undefined;
      };
    };
    this.seen = undefined;
    pay.book();
    this.isBusy = false;
    super.close();
  }

  override destroy(): void {
    this.giveUp?.();
    this.clearBolts();
    this.props.clear();
    super.destroy();
  }
}
