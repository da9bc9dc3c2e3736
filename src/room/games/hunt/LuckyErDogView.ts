import { amount, carved, well } from '../../../core/kit';
import { Act, after, all, moved, played, type Script, type Wait } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { UIWrap } from '../../../core/ui/UIWrap';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture, Rect, stage } from '../../../engine/display';
import { group, skinned } from '../../../engine/skin';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';

const HuntSkin = group().with({
  jstGp: well({ width: 380, height: 84, centerX: 0, bottom: 10, middle: true, visible: false }).with({
    jsBet: amount({ centerX: 0, centerY: 0 }, 'font19_fnt'),
  }),
});

/** What the server tells of a hunt, in shots. */
interface Hunt {
  /** A chase, and who catches up with him in it. */
  f_iBasePoint_10_4?: readonly number[];
  /** What the last blow brings; 0 when the mountain withstands. */
  f_iAwakePoint_u4?: number;
  getRate?: number | string;
}

/** Feet stand here, from the middle of the board. */
const PATH = 236;
const SIZE = 1.35;
/** So far beyond the edge nothing of a figure is seen. */
const BEYOND = 120;
/** How the hero dodges before anybody catches up: in turn to both sides. */
const DODGES = [1000, 1500, 1000, 800, 800];
/** So often in a hunt that is marked as a test; there he never just gets away. */
const TESTED = 4;
/** Who hunts him: how he runs and strikes, where he stands to reach him, and what is heard. */
const HUNTERS = [
  { art: 'luckydb_ernm', runs: 'murvarthkby', strikes: 'attack1', from: -285, sound: 'els_actow' },
  { art: 'luckydb_erxtq', runs: 'run', strikes: 'murvartts', from: -235, sound: 'els_atdog' },
];
const COIN_EVERY = 260;
const FIGHT = 2800;
const CHARGE = 6000;
const GATHERS = 'murvartcxjz';
const [RUNS, STANDS, HURT] = ['murvartcxp', 'idle', 'shouji'];
/** The god who hunts him runs behind all others. */
const GOD = { x: -500, scale: 1.05 };
const HUNTS = 'murvartyjp';
/** What comes with his last blow. */
const [CAPTION, MOUNTAIN] = ['luckydb_ertx', 'luckydb_erddsb'];
const RESULT = 'luckydb_erjs';
const [STILL, RUSHING] = ['murvartbj_loop', 'murvartcj_loop'];
const NUMBER = 0.62;
/** What the last blow brings counts on so much longer than he has dodged, in legs of so much of that time. */
const [LONGER, LEGS] = [600, [0.3, 0.35, 0.35]];
/** On the first of them it may draw back, as small as this. */
const DRAWN_BACK = 0.5;

const leap = (most: number): number => MathUtils.random(most / 2, most);

/** A hero runs through the night. Whoever catches up makes him dearer; in the end he may cleave the mountain. */
export class LuckyErDogView extends skinned(HuntSkin, BonusGame) {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '杨戬参数解析错误';
  private night?: Armature;
  private hero!: Armature;
  private god!: Armature;
  private sum = 0;
  private dodged = 0;
  private readonly outside = stage.width / 2 / this.board.scaleX + BEYOND;

  protected override *script(): Script<number> {
    const {
      f_iBasePoint_10_4: [chased = 0, ...caught] = [],
      f_iAwakePoint_u4: blow = 0,
      getRate,
    } = this.content<Hunt>();
    const isTest = this.param<{ isTest?: boolean }>()?.isTest === true;
    this.expect(CAPTION, MOUNTAIN, RESULT);
    this.night = this.ground('luckydb_erbj', STILL);
    this.hero = this.figure('luckydb_erpd');
    this.god = Object.assign(this.bring('luckydb_erdz', GOD.x, PATH), { scale: GOD.scale, visible: false });
    SoundMgr.playBGM('212_game_bgm1');
    yield* this.enter();
    yield* this.dodge(chased, DODGES.slice(0, isTest ? TESTED : MathUtils.random(2, DODGES.length)));
    // The mountain may withstand: nobody knows before.
    const cleaves = blow > 0 || (isTest && !caught[0]) || Math.random() < 0.5;
    // Where nobody catches up with him and he faces no mountain, he just gets away.
    if (caught[0] || cleaves) {
      this.sound('els_stbattle');
      SoundMgr.playBGM('212_game_bgm2');
    }
    for (const [i, hunter] of HUNTERS.entries()) {
      if (!caught[i]) break;
      yield* this.fight(hunter, caught[i]);
    }
    if (cleaves) {
      if (!caught[0]) yield* this.close();
      yield* this.cleave(blow);
    } else yield* this.escape();
    this.jstGp.visible = false;
    yield* this.plate(this.sum, { art: RESULT });
    return Number(getRate ?? this.sum);
  }

  // ── The chase ──────────────────────────────────────────────────────────────

  /** Whoever comes, comes from the left. */
  private figure(art: string): Armature {
    return Object.assign(this.bring(art, -this.outside, PATH), { scale: SIZE });
  }
  private *enter(): Script {
    const { hero } = this;
    this.sound(`els_stvo${MathUtils.random(1, 3)}`);
    hero.play(RUNS, 0);
    yield moved(tween<Container>(hero).to({ x: 0 }, 1000, ease.sineOut));
    hero.play(STANDS, 0);
    yield* this.descend();
  }
  /** The god with three eyes comes down, and his glance sets the boy running; from now on he is behind him. */
  private *descend(): Script {
    const { god, hero } = this;
    god.visible = true;
    const comes = new Act(god, 'murvartcxdz', STANDS);
    yield comes.at('212_game_start_battle');
    this.sound('els_stbattle');
    this.sound(`els_stvo${MathUtils.random(1, 3)}`);
    this.shake();
    yield comes.end;
    const glances = new Act(god, 'murvartdc', STANDS);
    yield glances.at('murvarts1');
    this.burst({ x: hero.x - 60, y: PATH - 120 });
    new Act(hero, HURT, STANDS);
    yield glances.end;
    new Act(god, 'murvartjtxj', HUNTS);
  }
  private run(on: boolean): void {
    this.night?.play(on ? RUSHING : STILL, 0);
    this.hero.play(on ? RUNS : STANDS, 0);
    this.god.play(on ? HUNTS : STANDS, 0);
  }
  /** Nobody is near yet: coins lie on his way, and he runs into every one of them. */
  private *dodge(worth: number, dodges: readonly number[]): Script {
    this.run(true);
    const way = tween<Container>(this.hero);
    let side = Math.random() < 0.5 ? 1 : -1;
    for (const ms of dodges) {
      way.to({ x: side * leap(220) }, ms, ease.sineInOut);
      side = -side;
    }
    this.dodged = dodges.reduce((sum, each) => sum + each);
    const ms = this.dodged + 1200;
    const coins = Array.from({ length: Math.floor(ms / COIN_EVERY) - 3 }, (_, i) => played(this.meet(i * COIN_EVERY)));
    yield* this.during('els_runamb', all(moved(way), played(this.earn(worth, ms)), ...coins));
  }
  private *meet(delay: number): Script {
    yield after(delay);
    const { hero, board, outside } = this;
    const coin = board.addChild(this.coin());
    const top = PATH - MathUtils.random(50, 170);
    const way = { part: 0 };
    const move = (): void => {
      const { part } = way;
      coin.position.set(outside + (hero.x + 40 - outside) * part, top + (PATH - 90 - top) * part ** 2);
    };
    move();
    yield moved(tween(way, { onChange: move }).to({ part: 1 }, 900));
    this.sound('ls_blinkc');
    this.burst(coin, 0.5);
    coin.destroy();
  }
  /** They come from behind, he has to stand, and every blow that hits him pays. */
  private *fight({ art, runs, strikes, from, sound }: (typeof HUNTERS)[number], worth: number): Script {
    const { hero, board } = this;
    const size = board.scaleX;
    const hunter = this.figure(art);
    hunter.play(runs, 0);
    this.sound('els_CXbxt');
    tween<Container>(hero).to({ x: 260 }, 1200, ease.sineInOut).to({ x: 120 }, 1000, ease.sineInOut);
    const comes = tween<Container>(hunter)
      .to({ x: -420 }, 1200, ease.sineOut)
      .to({ x: 120 + from }, 1000, ease.sineIn);
    yield* this.chase(moved(comes));

    this.run(false);
    tween<Container>(board).to(sized(size * 1.16), 200, ease.quadOut);
    yield all(played(this.earn(this.sum + worth, FIGHT)), played(this.struck(hunter, strikes, sound)));
    tween<Container>(board).to(sized(size), 300, ease.quadInOut);

    this.run(true);
    for (const steps of ['els_CXstep', 'els_YJstep']) this.sound(steps);
    hunter.play(runs, 0);
    tween<Container>(hero).to({ x: 240 }, 700, ease.cubicOut).to({ x: 0 }, 900, ease.sineInOut);
    yield moved(tween<Container>(hunter).to({ x: -this.outside }, 1600, ease.sineIn));
    hunter.destroy();
  }
  /** Nobody else has come: the god himself closes in on him. */
  private *close(): Script {
    const { hero, god } = this;
    this.sound('els_CXbxt');
    tween<Container>(hero).to({ x: 260 }, 1500, ease.sineInOut).to({ x: 120 }, 1500, ease.sineInOut);
    const comes = tween<Container>(god).to({ x: -360 }, 1500, ease.sineInOut).to({ x: -160 }, 1500, ease.sineIn);
    yield* this.chase(moved(comes));
  }
  /** The steps of both are heard, and the wind. */
  private *chase(wait: Wait<unknown>): Script {
    const steps = played(this.during('els_YJstep', played(this.during('els_CXstep', wait))));
    yield* this.during('els_runamb', steps);
  }
  private *struck(hunter: Armature, strikes: string, sound: string): Script {
    const { hero } = this;
    for (const strength of [0.6, 0.8, 1.4]) {
      const act = new Act(hunter, strikes);
      this.sound(sound);
      yield act.at('hit');
      new Act(hero, HURT, STANDS);
      this.shake(strength);
      this.burst({ x: hero.x, y: PATH - 110 }, 0.7 + strength / 2);
      yield act.end;
    }
  }
  private *escape(): Script {
    this.run(true);
    tween<Container>(this.god).to({ x: this.outside }, 1700, ease.cubicIn);
    yield* this.during('els_CXstep', moved(tween<Container>(this.hero).to({ x: this.outside }, 1300, ease.cubicIn)));
    this.night?.play(STILL, 0);
    yield after(500);
  }

  // ── The last blow ──────────────────────────────────────────────────────────

  private *cleave(worth: number): Script {
    const { hero } = this;
    this.run(false);
    SoundMgr.playBGM('212_game_jx_start');
    this.sound('els_JXst');
    yield moved(
      tween<Container>(hero)
        .to({ x: 0 }, 200)
        .to({ y: PATH - 260, ...sized(1.3) }, 420, ease.cubicOut),
    );
    yield* this.flash();
    hero.visible = this.god.visible = false;
    yield this.arrived;
    const mountain = this.bring(MOUNTAIN);
    mountain.play(GATHERS, 0);
    yield* this.herald(CAPTION, 'murvartjgxlcx', 'murvartshake', -40);
    this.sound(`els_JXvo${MathUtils.random(1, 2)}`);
    yield* this.gather(mountain);

    this.sound('els_black');
    yield after(100);
    SoundMgr.playBGM('els_blkresume');
    if (!worth) {
      const fails = new Act(mountain, 'murvartcxsb');
      yield after(420);
      this.shake();
      yield fails.end;
      return;
    }
    this.sound('els_JXcxcg');
    // His blow still gathers.
    yield after(700);
    const splits = new Act(mountain, 'murvartcxfj');
    yield splits.at('murvartboom');
    this.shake(3);
    yield splits.end;
    const to = this.sum + worth;
    const [first, second] = [Math.floor(to / 10), Math.floor(to / 10) + Math.floor(to / 5)];
    yield* this.earn(to, this.dodged + LONGER, [first, second]);
    yield after(900);
  }
  /** Every tap fires the axe on; what it brings is settled. */
  private *gather(mountain: Armature): Script {
    const button = Object.assign(new Picture('luckyErDog_tap_png'), {
      label: 'clickGb',
      middle: true,
      x: 350,
      y: 160,
      scale: 1.2,
    });
    const words = carved('快速点击', 34, { middle: true, x: 350, y: 44 })({});
    this.board.addChild(button, words);
    const press = new UIWrap(button);
    press.onClick = () => {
      new Act(mountain, 'tap', GATHERS);
      this.shake(0.5);
      this.burst({ x: -60, y: -150 }, 1.4);
    };
    const beats = tween<Container>(words, { loop: true }).to(sized(1.15), 260).to(sized(1), 260);
    yield after(CHARGE);
    beats.remove();
    press.destroy();
    for (const part of [button, words]) part.destroy();
  }
  private *flash(): Script {
    const light = Object.assign(new Rect(stage.width, stage.height), { alpha: 0 });
    this.addChild(light);
    yield moved(tween<Container>(light).to({ alpha: 1 }, 140));
    tween<Container>(light)
      .to({ alpha: 0 }, 500)
      .call(() => light.destroy());
  }

  // ── What he is worth ───────────────────────────────────────────────────────

  /** A large number counts in the sky, by way of some others; then it drops into the total. */
  private *earn(to: number, ms: number, by: readonly number[] = []): Script {
    const { jstGp, jsBet } = this;
    const number = this.board.addChild(amount({ middle: true, y: -130, scale: NUMBER * 0.6 }, 'wzt_num_fnt')({}));
    yield* this.during('zq_boss_num', played(this.count(number, [...by, to], ms)));
    number.text = `${to}`;
    this.sound(by.length ? 'els_JXnumP' : 'els_numP');
    yield this.leap(number);
    yield moved(
      tween<Container>(number)
        .wait(300)
        .to({ y: 300, ...sized(0.2) }, 300, ease.sineOut),
    );
    number.destroy();

    this.sum = to;
    this.sound('els_JXbetP');
    jsBet.text = `${to}倍`;
    jstGp.visible = true;
    jstGp.scale.set(0.7);
    tween<Container>(jstGp).to(sized(1), 200, ease.backOut);
    this.shine(jstGp);
  }
  private *count(number: BitmapLabel, goals: readonly number[], ms: number): Script {
    let from = this.sum;
    for (const [i, goal] of goals.entries()) {
      const size = goal < from ? DRAWN_BACK : 0.76 + (0.24 * (i + 1)) / goals.length;
      tween<Container>(number).to(sized(NUMBER * size), 200, ease.cubicOut);
      yield rolled(number, from, goal, goals.length > 1 ? ms * LEGS[i] : ms, { prefix: 'x' });
      from = goal;
    }
  }
}
