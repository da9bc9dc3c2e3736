import { EGG_CHANCES, EGG_WORTHS } from '../../../config/eggs';
import { amount, carved, well, words } from '../../../core/kit';
import { Act, after, all, got, moved, played, type Script, type Wait } from '../../../core/motion/script';
import { choose, ticksOn } from '../../../core/ui/choose';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container } from '../../../engine/display';
import { group, own, skinned } from '../../../engine/skin';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins, type Round } from '../BonusGame';
import { EggNest } from './EggNest';

const TableSkin = group({ width: 960, height: 720, middle: true }).with({
  gpSum0: well({ width: 460, height: 84, centerX: 0, y: 62, middle: true }).with({
    labSum: words('累计倍数', { x: 26, centerY: 0, size: 30, bold: true }),
    bitSum0: amount({ right: 28, centerY: 0 }, 'font19_fnt'),
  }),
  imgChoose: carved('选择一枚凤凰蛋', 38, { centerX: 0, y: 136 }),
  gpEgg0: own(() => new EggNest(), { y: 460 }),
  gpEgg1: own(() => new EggNest(), { y: 460 }),
  bitTime: amount({ x: 480, y: 430, middle: true, scale: 1.5 }, 'font19_fnt'),
});
/** Two eggs under the total. */
class EggTable extends skinned(TableSkin) {}

/** What the server calls the left and the right egg. */
const SIDES = [2, 4];
const SECONDS = 10;
/** Whoever was still firing when his game came in chooses nothing by it. */
const CALM = 1200;
const PLACES = [220, 740];
const MIDDLE = 480;
/** Where an egg's mouth is. */
const MOUTH = 500;
const [LIES, ROLLS_IN, BREAKS] = ['murvartfh_dan_loop', 'murvartfh_dan_cx', 'murvartfh_dan_xz'];
/** What it has brought stands over its fire, and great words over that. */
const [WON, WORDS] = [420, -112];
/** The words for what has hatched, and for the phoenix itself. */
const [HATCHED, RISEN] = ['luckydb_fehcg', 'luckydb_fehzjnp'];
const RESULT = 'luckydb_fehjs';
/** What can come out of an egg, and how it shakes the stage. */
const EMPTY = { art: 'murvartfh_sb', sound: 'fh_xuliSB', strength: 0 };
const FIRE = { art: 'murvartfire', sound: 'fh_xuliCG', strength: 1 };
const PHOENIX = { art: 'murvartfh_jx', sound: 'fh_xuliJX', strength: 3 };

/** Two eggs a round, the surer and the dearer one: what hatches adds up, an empty shell ends it. */
export class LuckyFHView extends BonusGame {
  protected override readonly flies = byCoins;
  private readonly table = this.board.addChild(new EggTable());
  private total = 0;

  protected override *script(): Script<number> {
    const worths = EGG_WORTHS[this.param<number>() ?? -1] ?? [];
    this.expect(HATCHED, RISEN, RESULT);
    this.ground('ground_fenghuang');
    this.sound('fh_bg1');
    this.offer(false);
    this.table.bitSum0.text = '0';
    for (const [round, chances] of EGG_CHANCES.entries()) {
      const adds = worths[round] ?? [0, 0];
      yield* this.present(adds, chances, round ? 650 : CALM);
      const side = yield* this.pick();
      const answer = yield* this.tried(side);
      if (!answer) break;
      yield* this.hatch(side, adds[side], chances[side], answer.f_iBet_u4);
      if (!answer.f_cType_u1) break;
    }
    this.table.visible = false;
    yield* this.plate(this.total, { art: RESULT, sound: 'fh_bg2' });
    return this.total;
  }

  // ── A round ────────────────────────────────────────────────────────────────

  private get nests(): readonly EggNest[] {
    return [this.table.gpEgg0, this.table.gpEgg1];
  }
  private offer(open: boolean): void {
    const { imgChoose, bitTime } = this.table;
    for (const part of [imgChoose, bitTime]) part.visible = open;
  }
  /** The eggs roll in; what they promise shows once they lie still. */
  private *present(adds: readonly number[], chances: readonly number[], ms: number): Script {
    this.sound('fh_eggAP');
    for (const [i, nest] of this.nests.entries()) {
      Object.assign(nest, { x: PLACES[i], alpha: 1, visible: true });
      nest.tell(adds[i], chances[i]);
      nest.gpChance.alpha = 0;
      nest.egg.timeScale = 1;
      new Act(nest.egg, ROLLS_IN, LIES);
    }
    yield after(ms);
    this.sound('fh_numAP');
    this.sound('fh_VOselect');
    for (const { gpChance } of this.nests) tween<Container>(gpChance).to({ alpha: 1 }, 200);
  }
  private *pick(): Script<number> {
    const { table } = this;
    const options = new Map<Container, number>(this.nests.map((nest, i) => [nest, i]));
    this.offer(true);
    // They can still be chosen while "0" is shown.
    const tell = ticksOn(table.bitTime, (left) => `${Math.max(0, left - 1)}`);
    const side = yield* got(choose(options, SECONDS + 1, tell));
    this.offer(false);
    this.sound(side === undefined ? 'fh_dianji' : 'fh_countdown');
    return side ?? 0;
  }
  /** While the server decides, the egg comes to the middle. */
  private *tried(side: number): Script<Round | undefined> {
    this.sound('fh_numP1');
    const other = this.nests[1 - side];
    tween<Container>(other)
      .to({ alpha: 0 }, 250)
      .call(() => {
        other.visible = false;
      });
    let answer: Round | undefined;
    const told: Wait = (go) =>
      this.ask(SIDES[side])((round) => {
        answer = round;
        go();
      });
    yield all(told, moved(tween<Container>(this.nests[side]).to({ x: MIDDLE }, 500, ease.cubicInOut)));
    return answer;
  }
  /** The less likely it was, the longer the egg keeps its secret. */
  private *hatch(side: number, worth: number, chance: number, total: number): Script {
    const nest = this.nests[side];
    const { egg, gpChance } = nest;
    const won = total - this.total;
    const { art, sound, strength } = won <= 0 ? EMPTY : won > worth ? PHOENIX : FIRE;
    egg.timeScale = 0.5 + chance / 200;
    // Its power gathers while the egg still shakes.
    this.sound(sound);
    yield new Act(egg, BREAKS).at('fh_dan_bk');
    gpChance.alpha = 0;
    const hatched = Object.assign(this.bring('luckydb_fehfire', MIDDLE, MOUTH, this.table), { scale: 0.9 });
    const awakes = art === PHOENIX.art;
    const { gpSum0 } = this.table;
    // The phoenix comes out of what looks like any other fire.
    const shows = new Act(hatched, awakes ? FIRE.art : art);
    if (strength) {
      yield shows.at('fire');
      this.shake(FIRE.strength);
      // Great words come where it stands.
      tween<Container>(gpSum0).to({ alpha: 0 }, 200);
      const number = this.number(`+${Math.min(won, worth)}`);
      this.table.addChild(Object.assign(number, { x: MIDDLE, y: MOUTH - 80, scale: 0.4 }));
      yield moved(tween<Container>(number).to({ y: WON, ...sized(1.8) }, 260, ease.backOut));
      if (awakes) {
        yield shows.end;
        yield new Act(hatched, FIRE.art).end;
        yield* this.awake(hatched, number, won);
      } else yield all(shows.end, played(this.herald(HATCHED, 'murvartfh_cgz', 'cgzp', WORDS)));
      tween<Container>(nest).to({ alpha: 0 }, 500);
      tween<Container>(gpSum0).to({ alpha: 1 }, 300);
      yield* this.add([number], this.table.bitSum0, this.total, total);
    } else {
      yield shows.end;
      yield after(500);
    }
    this.total = total;
    hatched.destroy();
    nest.visible = false;
  }
  /** The phoenix itself has come: it counts twice. */
  private *awake(hatched: Armature, number: BitmapLabel, won: number): Script {
    const rises = new Act(hatched, PHOENIX.art);
    yield rises.at('fire');
    this.shake(PHOENIX.strength);
    yield rises.end;
    yield* this.herald(RISEN, 'murvartfh_zjnp', 'zjnpzp', WORDS);
    const doubles = (): void => {
      number.text = `+${won}`;
      this.burst(this.middleOf(number), 2);
      tween<Container>(number).to(sized(3), 140, ease.quadOut).to(sized(2.4), 160);
    };
    yield* this.herald(RISEN, 'murvartfh_jb', 'jxzp', WORDS, doubles);
    yield after(500);
  }
}
