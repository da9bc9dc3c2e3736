import { CONFIG } from '../../../core/CONFIG';
import { amount, caption, plate, well, words } from '../../../core/kit';
import { Act, after, all, got, moved, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { choose } from '../../../core/ui/choose';
import { readJson } from '../../../core/util/json';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture, stage } from '../../../engine/display';
import { group, skinned } from '../../../engine/skin';
import { ease, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';

const ForgeSkin = group().with({
  gpBet: well({ width: 400, height: 84, centerX: 0, middle: true, visible: false }).with({
    labBet: amount({ centerX: 0, centerY: 0 }, 'font19_fnt'),
  }),
  gpResult: group({ width: 640, height: 154, centerX: 0, bottom: 14, visible: false }).with({
    labTip: words('', { centerX: 0, top: 0, size: 28, bold: true, outline: 0x2a1030 }),
    btnStop: plate({ color: 'blue', width: 270, height: 84, x: 160, y: 98 }).with({ labStop: caption('') }),
    btnContinue: plate({ width: 270, height: 84, x: 480, y: 98 }).with({ labContinue: caption('') }),
  }),
});

const [FORGE, COLLECT] = [0, 1];
/** The furnace's grades by their sounds; from the fourth on everything is mightier. */
const GRADES = ['lv', 'jin', 'lan', 'zi', 'hong'];
const MIGHTY = 3;
const IDLE = 'murvartdaiji';
const FISH = [1033, 1035, 1036, 1037, 1038, 1039, 1040, 1041];
const FLIGHT = 3700;
const [GREEN, RED] = [0xa5ff00, 0xff1f1a];
/** They share the stage with what the player is asked. */
const SIZE = 720 / 840;
/** The bet stands before the furnace's feet. */
const FEET = 0.64;

/** An alchemist forges what his fish are worth: it doubles, or falls back to where it began. */
export class LuckyTSLJView extends skinned(ForgeSkin, BonusGame) {
  private host!: Armature;
  private furnace!: Armature;
  private sky!: Armature;
  private back?: Armature;
  private bet = 0;

  protected override *script(): Script<number> {
    const base = this.param<{ msg?: { f_iValue_u4?: number } }>()?.msg?.f_iValue_u4 ?? 0;
    this.back = this.ground('luckydb_tsljbj', 'murvartyunhai_loop');
    this.furnace = this.bring('luckydb_tsljdj');
    this.host = this.bring('luckydb_tsljrole', -378, -26);
    this.sky = this.bring('luckydb_tsljtxy', 0, -232);
    for (const one of [this.furnace, this.host, this.sky]) one.scale.set(SIZE);
    this.sky.visible = false;
    this.gpBet.y = stage.height * FEET;
    SoundMgr.playBGM('tsj_BG1');
    this.sound('tslj_st');
    yield* this.enter(base);

    for (let round = 0; round < GRADES.length; round++) {
      const choice = yield* this.decide(round);
      const answer = yield* got(this.ask(choice));
      if (!answer || choice === COLLECT) break;
      const { isEnd, roundBet = 0 } = readJson<{ isEnd?: number; roundBet?: number }>(
        'param3' in answer ? answer.param3 : '',
      ) ?? { isEnd: 1 };
      this.gpBet.visible = false;
      const succeeds = !isEnd || roundBet > base;
      yield* succeeds ? this.succeed(round, roundBet) : this.fail(round, base);
      if (isEnd) break;
    }
    yield* this.collect();
    return this.bet;
  }

  // ── The furnace ────────────────────────────────────────────────────────────

  private *enter(base: number): Script {
    const { host, furnace } = this;
    yield new Act(host, 'murvartrwcx', IDLE).at('murvartwf_zh');
    new Act(host, 'murvartzhaohuan', IDLE);
    const comes = new Act(furnace, 'murvartspan');
    yield comes.at('murvartwf_xs');
    new Act(host, 'murvartxianji', IDLE);
    this.showBet();
    yield comes.at('murvartpd');
    this.shake();
    yield all(this.fishFly(), rolled(this.labBet, 0, base, FLIGHT), comes.at('murvartddz'));
    this.bet = base;
  }
  /** A handful of fish, from all corners. */
  private fishFly() {
    const count = MathUtils.randomInt(5, 7);
    return all(
      ...Array.from({ length: count }, (_, i) => {
        const fish = new Picture(`fishkind_${MathUtils.getRandomElement(FISH)}_png`);
        Object.assign(fish, { middle: true, scale: 2.5, x: i % 4 < 2 ? -80 : stage.width + 80 });
        fish.y = i % 2 ? stage.height * 0.8 : stage.height * 0.15;
        this.addChildAt(fish, this.getChildIndex(this.gpBet));
        const goal = { x: stage.width / 2, y: stage.height * 0.6, angle: 720, scaleX: 0.5, scaleY: 0.5 };
        const ms = FLIGHT - 300 * (count - i);
        return moved(
          tween<Container>(fish)
            .to(goal, ms)
            .call(() => fish.destroy()),
        );
      }),
    );
  }
  private proclaim(words: string): Act {
    this.sky.visible = true;
    return new Act(this.sky, words);
  }
  private cast(round: number): void {
    new Act(this.host, round < MIGHTY ? 'murvartfagong' : 'murvartfagong1', IDLE);
    this.sound(`tslj_${GRADES[round]}`);
  }
  private *succeed(round: number, roundBet: number): Script {
    const isMighty = round >= MIGHTY;
    const strength = isMighty ? 3 : 2;
    this.cast(round);
    const forges = new Act(this.furnace, `murvartsuccess${round + 1}`);
    yield forges.at('224_game_amb_fire');
    yield* this.during('tslj_kaohuo', forges.at('murvartjb'));
    this.sound(isMighty ? `tslj_${GRADES[round]}_cg` : 'tslj_cg');
    const doubles = this.proclaim('murvartsjb');
    yield doubles.at('murvartdfd');
    this.shake(strength);
    yield doubles.at('murvartjkcx');
    this.showBet();
    yield forges.at('murvartcg');
    const rises = this.proclaim('murvartuplevel');
    yield rises.at('murvartjd');
    this.shake(strength);
    yield rises.at('murvartjsg2');
    this.shine(this.gpBet);
    yield rolled(this.labBet, this.bet, roundBet, 1700);
    this.bet = roundBet;
    if (isMighty) {
      SoundMgr.playBGM('224_game_bgm3');
      this.back?.play('murvarttiankong', 0);
    }
    yield* this.leap(1.3);
    yield forges.end;
    if (round < GRADES.length - 1) return;
    // Of the highest grade, the furnace overflows with gold.
    const flows = new Act(this.furnace, 'murvartretultMove');
    yield flows.at('224_game_bigend');
    this.sound('tsj_baogold');
    yield flows.at('murvartfs');
  }
  private *fail(round: number, base: number): Script {
    this.cast(round);
    const forges = new Act(this.furnace, `murvartfail${round + 1}`);
    yield forges.at('murvartkt');
    this.showBet();
    new Act(this.host, 'murvartshibai', IDLE);
    yield forges.at('murvartsb');
    this.sound('tslj_end');
    const falls = this.proclaim('murvartfail');
    yield falls.at('murvartjd');
    this.shake();
    yield falls.at('murvartjsg');
    this.bet = base;
    this.labBet.text = `${base}`;
    this.shine(this.gpBet);
    yield* this.leap(1.2);
    yield after(1500);
  }

  // ── The player ─────────────────────────────────────────────────────────────

  /** The first forge is his anyway; later he may stop. */
  private *decide(round: number): Script<number> {
    const { gpResult, btnContinue, btnStop, labTip, labContinue, labStop } = this;
    const isFirst = round === 0;
    btnStop.visible = !isFirst;
    btnContinue.x = isFirst ? gpResult.width / 2 : 480;
    const risk = [{ text: '，锻造失败回到' }, { text: '基础奖励', color: RED }];
    labTip.runs = [{ text: '锻造成功' }, { text: '奖励翻倍', color: GREEN }, ...(isFirst ? [] : risk)];
    labContinue.text = '继续锻造';
    gpResult.visible = true;
    gpResult.alpha = 0;
    tween<Container>(gpResult).to({ alpha: 1 }, 300);
    const options = new Map<Container, number>([[btnContinue, FORGE]]);
    if (!isFirst) options.set(btnStop, COLLECT);
    const tell = (left: number): void => {
      if (isFirst) labContinue.text = `点击锻造 (${left})`;
      else labStop.text = `见好就收 (${left})`;
    };
    const choice = yield* got(choose(options, isFirst ? 5 : 10, tell));
    gpResult.visible = false;
    return choice ?? (isFirst ? FORGE : COLLECT);
  }
  private showBet(): void {
    this.gpBet.visible = true;
    this.gpBet.alpha = 0;
    this.labBet.text = `${this.bet}`;
    tween<Container>(this.gpBet).to({ alpha: 1 }, 200);
  }
  private *leap(to: number): Script {
    const size = (scale: number) => ({ scaleX: scale, scaleY: scale });
    yield moved(tween<Container>(this.gpBet).to(size(to), 200, ease.quadOut).to(size(1), 200));
  }
  /** What he has now fades in as coins, and flies to his seat. */
  private *collect(): Script {
    const { gpBet, labBet, host, furnace } = this;
    this.sound('tslj_shuF');
    for (const part of [host, furnace]) tween<Container>(part).to({ alpha: 0 }, 1300);
    yield moved(
      tween<Container>(gpBet)
        .wait(400)
        .to({ y: stage.height / 2 }, 600, ease.cubicInOut),
    );
    const coins = CONFIG.expandCurrency(CONFIG.getCoinsByItems(this.start.items));
    this.shine(gpBet);
    if (coins) yield rolled(labBet, 0, coins, 2500, { minStep: 20, randomTail: true });
    yield after(400);
    yield this.flyHome(gpBet);
  }
}
