import { Act, after, all, moved, played, type Script, type Wait } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture, type PointData, stage } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';
import { artOf, CELL, LuckyRoller } from './LuckyRoller';
import { type Spell, spellsOf, type Waking } from './spells';

const [LEFT, MIDDLE, RIGHT] = [0, 1, 2];
const REELS = [LEFT, MIDDLE, RIGHT];
const [PITCH, LEVEL] = [265, -42];
/** The rabbit's lever reaches its edge. */
const STAGE = 1280;
/** What a reel sounds like when it stops. */
const LANDS = ['245_game_DEF_num1', '245_game_DEF_num3', '245_game_DEF_num2'];
/** The middle one, when all held their breath: for a score, and for a great one. */
const HOT_LANDS = ['245_game_spe_num1', '245_game_spe_num2'].map((name) => ['245_game_bgm2_stop', name]);
/** The toy and what its waking makes greater share the stage. */
const WAITING = { y: -262, scale: 0.42 };
/** Where that has its digits, and how close they stand. */
const [DIGITS, CLOSE] = [286, 200];
/** The factor before them. */
const FACTOR = { half: 280, feet: 150 };
/** The last toy. */
const MOST = 3;
/** From the flash on, until nothing is to be seen. */
const WHITE = 420;
const EVER = 0;

/** A rabbit sets three reels going; a box adds what they spell, and toys that wake up put factors before it. */
export class LuckyQTXSView extends BonusGame {
  protected override readonly flies = byCoins;
  private sky?: Armature;
  private rabbit!: Armature;
  private frames!: readonly Armature[];
  private reels!: readonly LuckyRoller[];
  private box!: Armature;
  private sum!: BitmapLabel;
  /** The digits that have left their reels. */
  private word!: Group;
  private fires = new Group();
  /** It beats until the digits are on their way. */
  private heart = -1;
  private total = 0;

  protected override *script(): Script<number> {
    const spells = spellsOf(this.param<{ f_iBasePoint_20_4?: number[] }>()?.f_iBasePoint_20_4 ?? []);
    SoundMgr.playBGM('245_game_bgm');
    this.sky = this.ground('luckydb_qtxsbj', 'murvartdl');
    this.frames = REELS.map((at) => this.bring('luckydb_qtxscjl', (at - MIDDLE) * PITCH, LEVEL));
    this.reels = this.frames.map((frame) => {
      const reel = Object.assign(new LuckyRoller(), { middle: true });
      frame.put('murvartcc_szg', reel);
      frame.visible = false;
      return reel;
    });
    this.box = this.bring('luckydb_qtxsjsk', 0, LEVEL);
    this.box.visible = false;
    this.sum = this.number(0, this.box, 'murvartcc_jssz');
    // On a wide stage he stands clear of the digits.
    const beside = (stage.width / this.board.scaleX - STAGE) / 2;
    this.rabbit = this.bring('luckydb_qtxscx', Math.min(30, beside));

    const comes = new Act(this.rabbit, 'murvarttz_cx', 'idle');
    yield comes.at('245_game_start');
    this.sound('qtxs_st');
    SoundMgr.playBGM('245_game_bgm1');
    yield comes.at('245_game_xuli1');
    this.sound('qtxs_juli1');
    yield comes.at('murvartbjl');
    for (const [i, spell] of spells.entries()) {
      if (i) yield* this.comeBack();
      yield* this.spell(spell);
      yield* spell.wakings ? this.wake(spell) : this.gather(spell);
    }
    this.sum.text = `${this.total}倍`;
    this.fit(this.sum, this.box, 'murvartcc_jssz');
    yield after(1000);
    this.unveil();
    this.rabbit.visible = false;
    yield this.flyHome(this.box);
    return this.total;
  }

  // ── The reels ──────────────────────────────────────────────────────────────

  /** The outer reels first: when they are alike, the middle one is in no hurry. */
  private *spell({ digits, isHot, score }: Spell): Script {
    const { reels, frames } = this;
    this.sky?.play('murvartbjl', 0);
    this.word = this.wordOf(digits);
    for (const cell of this.word.children) cell.visible = false;
    for (const at of REELS) {
      reels[at].setData(digits[at], isHot && at === MIDDLE ? digits[LEFT] : undefined);
      frames[at].visible = true;
      new Act(frames[at], 'murvartcjl_cx', 'murvartcjl');
    }
    const isGreat = score >= 1000;
    const middle = isHot ? reels[MIDDLE].tease(2, isGreat, (ms) => this.shake(0.7, ms / 1000)) : reels[MIDDLE].show(2);
    const lands = isHot ? HOT_LANDS[Number(isGreat)] : undefined;
    yield all(played(this.outer(isHot)), played(this.stop(MIDDLE, middle, lands)));
    if (isHot) this.heart = this.sound('245_game_bgm3', EVER);
  }
  private *outer(isHot: boolean): Script {
    const { reels } = this;
    yield all(played(this.stop(LEFT, reels[LEFT].show(0))), played(this.stop(RIGHT, reels[RIGHT].show(1))));
    if (!isHot) return;
    this.sound('qtxs_BG2');
    this.sound('qtxs_juli2');
    this.sky?.play('murvartbjh', 0);
    this.frames[MIDDLE].play('murvartcjlh', 0);
    // Everything trembles until the middle one begins to tease.
    this.shake(0.4, 10);
  }
  /** A reel comes to rest: its digit leaps out of the frame. */
  private *stop(at: number, runs: Wait, lands: readonly string[] = [LANDS[at]]): Script {
    yield runs;
    for (const name of lands) this.sound(name);
    this.shake();
    this.frames[at].visible = false;
    const cell = this.word.children[at];
    cell.visible = true;
    cell.scale.set(1.3);
    this.shine(cell);
    yield moved(tween(cell).to(sized(1), 500, ease.backOut).wait(700));
  }
  private wordOf(digits: readonly number[], pitch = PITCH): Group {
    const word = this.board.addChild(Object.assign(new Group(), { y: LEVEL }));
    for (const [at, digit] of digits.entries()) {
      const cell = Object.assign(new Group(), { ...CELL, middle: true, x: (at - MIDDLE) * pitch });
      word.addChild(cell).addChild(new Picture(artOf(digit)));
    }
    return word;
  }

  // ── What they are worth ────────────────────────────────────────────────────

  /** The digits leap up, and drop into the box. */
  private *gather({ score }: Spell): Script {
    const { box, word } = this;
    box.visible = true;
    box.put('murvartcc_szf', word);
    const fly = new Act(box, 'murvartszf');
    yield fly.at('245_game_num_fly');
    this.calm();
    this.sound('qtxs_numF');
    yield fly.at('murvartjs');
    word.destroy({ children: true });
    yield* this.count(score, 500);
    yield fly.end;
  }
  private calm(): void {
    SoundMgr.stopEffectSoundById(this.heart);
    this.heart = -1;
  }
  private *count(score: number, ms: number): Script {
    this.shine(this.sum);
    this.total += score;
    yield* this.during('zq_boss_szgd_long', rolled(this.sum, this.total - score, this.total, ms));
  }
  /** The rabbit is fetched, and leaps onto his lever anew. */
  private *comeBack(): Script {
    const { rabbit, box } = this;
    const goes = new Act(rabbit, 'murvarttz_zc');
    this.shake();
    yield goes.at('245_game_continue');
    this.sound('qtxs_jixu');
    yield goes.end;
    box.visible = false;
    const comes = new Act(rabbit, 'murvartxfj_zc', 'idle');
    yield comes.at('245_game_xuli1');
    this.sound('qtxs_juli1');
    yield comes.at('murvartbjl');
  }

  // ── The waking ─────────────────────────────────────────────────────────────

  /** Toys are wound up, one after the other; each that wakes puts a greater factor before the digits. */
  private *wake({ digits, score, wakings = [] }: Spell): Script {
    const toy = this.bring('luckydb_qtxsjx');
    const number = this.bring('luckydb_qtxs_jxjs');
    toy.scale.set(1.15);
    toy.visible = number.visible = false;
    yield* this.flash();
    number.put('murvartcc_jxdf3', this.wordOf(digits, CLOSE));
    // As long as they are alone, the digits stand in the middle.
    number.pivot.x = DIGITS;
    number.visible = toy.visible = true;
    for (const [round, { factor, succeeds }] of wakings.entries()) {
      number.play('murvartjx_ysjsz', 0);
      tween<Container>(number).to({ y: WAITING.y, ...sized(WAITING.scale) }, 300, ease.cubicOut);
      yield* this.wind(toy, round, succeeds);
      tween<PointData>(number.pivot).to({ x: succeeds || round ? 0 : DIGITS }, 300);
      yield moved(tween<Container>(number).to({ y: 0, ...sized(1) }, 300, ease.cubicIn));
      if (succeeds) yield* this.slam(number, factor, round === MOST);
    }
    toy.visible = false;
    yield* this.addUp(number, score, wakings);
  }
  /** The digits swell until all is light; then it is day. */
  private *flash(): Script {
    const { box, word, rabbit, sky } = this;
    box.visible = true;
    box.put('murvartcc_szf', word);
    yield new Act(box, 'murvartszfd').at('murvartpx');
    this.calm();
    const light = this.bring('luckydb_qtxspx');
    const opens = new Act(light, 'murvartpx');
    yield opens.at('245_game_jx');
    this.sound('qtxs_jx');
    this.sound('qtxs_jx_bgm');
    yield after(WHITE);
    word.destroy({ children: true });
    box.visible = rabbit.visible = false;
    sky?.play('murvartbj_jx', 0);
    yield opens.end;
    light.destroy();
  }
  private *wind(toy: Armature, round: number, succeeds: boolean): Script {
    const winds = new Act(toy, `murvartjx_${succeeds ? 'cg' : 'sb'}_${round}`);
    yield winds.at('245_game_jx_xuli1');
    this.sound(`qtxs_jx_xuli${1 + (round % 2)}`);
    yield winds.at('murvartxlzp');
    this.sky?.play('murvarthdl', 0);
    this.shake(0.5, 1.9);
    if (succeeds) {
      yield winds.at('murvartxzzp');
      this.shake(2);
      this.sky?.play('murvartbj_jx', 0);
      yield winds.at('murvartjx_chbj');
      this.sound(`qtxs_jx_num${round + 1}`);
    } else {
      yield winds.at('245_game_jx_sb');
      this.sound('qtxs_jx_sb');
    }
    yield winds.end;
  }
  private *slam(number: Armature, factor: number, isLast: boolean): Script {
    number.put('murvartcc_jxdf2', this.burning([...`${factor}`].map(Number)));
    const slams = new Act(number, isLast ? 'murvartdf_xz2' : 'murvartdf_xz1');
    yield slams.at(isLast ? '245_game_jx_num_full' : '245_game_jx_num_punch');
    if (isLast) this.sound('qtxs_jx_numfull');
    this.sound('qtxs_jx_numpunch');
    this.shake(isLast ? 3 : 2);
    tween<Container>(this.fires).to({ alpha: 1 }, 300);
    yield slams.end;
  }
  /** The factor stands right before the digits, so that they read as one number; behind it flames rise until all is added up. */
  private burning(digits: readonly number[]): Group {
    const factor = new Group();
    const size = Math.min(1, (2 * FACTOR.half) / (digits.length * CLOSE));
    this.fires = factor.addChild(Object.assign(new Group(), { alpha: 0 }));
    for (const [i, digit] of digits.entries()) {
      const x = FACTOR.half - (digits.length - i - 0.5) * size * CLOSE;
      const fire = this.bring('luckydb_qtxs_jsbd', x, FACTOR.feet * size, this.fires);
      fire.scale.set(size);
      fire.play('murvartxhm', 0);
      factor.addChild(Object.assign(new Picture(artOf(digit)), { middle: true, x, scale: size }));
    }
    return factor;
  }
  /** Factor and digits close up to one number, which the box takes in. */
  private *addUp(number: Armature, score: number, wakings: readonly Waking[]): Script {
    const { box } = this;
    tween<Container>(this.fires).to({ alpha: 0 }, 300);
    const sums = new Act(number, wakings.at(-1)?.succeeds ? 'murvartjx_cgjs' : 'murvartjx_sbjs');
    yield sums.at('murvartszcxzp');
    this.sound(`qtxs_jx_num${wakings.length}`);
    this.shake(2);
    yield sums.at('murvarttyjs');
    this.sound('qtxs_jx_bgm_end');
    this.sound('zq_boss_smoll_num_punch');
    yield after(300);
    this.board.addChild(box).visible = true;
    const counts = new Act(box, 'murvartzh_js');
    tween<Container>(number).to({ y: LEVEL, alpha: 0, ...sized(0.15) }, 250, ease.quadIn);
    yield counts.at('murvartjsg');
    yield* this.count(score, 2000);
    yield counts.end;
  }
}
