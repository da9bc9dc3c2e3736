/*
 * Plays a wheel of three nested rings whose results are fixed beforehand: the start data lists the
 * field at which each ring stops. The rings grow in, the lamps start to blink, and a pointer moves
 * from ring to ring while they turn. A fourth entry in the list stands for a super prize, which is
 * then picked from the bars at the side. The last entry alone decides the rate, which is shown on
 * the closing plate and returned.
 */
import { FunctionKillType } from '../../../config/enums/pond';
import { T_Luckywheel1_Table } from '../../../config/rooms';
import { carved, gold } from '../../../core/kit';
import { after, all, moved, played, type Script } from '../../../core/motion/script';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { PrizeBars } from '../PrizeBars';

/** From the middle outwards, with the way from there to the numbers and to the pointer's tip. */
const RINGS = [
  { art: 'lucky3Z_pan1_png', numbers: 88, tip: 118, size: 34 },
  { art: 'lucky3Z_pan2_png', numbers: 156, tip: 184, size: 36 },
  { art: 'lucky3Z_pan3_png', numbers: 221, tip: 248, size: 40 },
];
const RESULT = 'luopan_ban';
/**
 * Degrees from one field to the next, so a full ring has eight.
 */
const FIELD = 45;
const TURNS = 3;
const LAMPS = { count: 16, radius: 279.5 };
/** The super prizes, the dearest first. */
const BARS = { x: 290, y: -180, width: 390, height: 80, pitch: 88 };

/**
 * Degrees run clockwise from the top: 0 lies straight above the middle, 90 to its right.
 */
const at = (radius: number, degrees: number) => ({
  x: radius * Math.sin((degrees * Math.PI) / 180),
  y: -radius * Math.cos((degrees * Math.PI) / 180),
});
/**
 * Rows count from 1: 1 to 3 are the rings from the inside out, 4 the super prizes. A missing row
 * gives an empty list.
 */
const numsOf = (ring: number): readonly number[] =>
  T_Luckywheel1_Table.getDatasByGameid(FunctionKillType.LUCKY_L3Z, ring)?.num ?? [];

/** Three rings turn, one after the other, to a prize or onwards; after the last of them a light may pick a super prize. */
export class Lucky3ZView extends BonusGame {
  private readonly compass = this.board.addChild(Object.assign(new Group(), { x: -220, y: 14 }));
  private readonly prizes = new PrizeBars('lucky3Z_bar_png', numsOf(RINGS.length + 1), BARS);
  private readonly title = carved('超级大奖', 46, { x: BARS.x, y: BARS.y - 84, middle: true })({});

  protected override *script(): Script<number> {
    const { compass } = this;
    const stops = (this.param<(number | string)[]>() ?? []).map(Number);
    // The length of the list names the row, its last entry the field: [3, 5] takes field 5 of the
    // second ring. What can't be found counts as 0.
    const rate = numsOf(stops.length)[stops.at(-1) ?? 0] ?? 0;
    this.expect(RESULT);
    this.ground('ground_lucky3Z');

    this.sound('qklp_perform_star');
    const frame = Object.assign(new Picture('lucky3Z_frame_png'), { middle: true });
    // The outermost come first, so that the smaller rings are drawn on top of the larger.
    const plates = [frame, ...RINGS.map((_, i) => this.ring(i)).reverse()];
    for (const plate of plates) compass.addChild(plate).scale.set(0);
    yield all(
      ...plates.map((plate, i) =>
        moved(
          tween<Container>(plate)
            .wait(200 * i)
            .to(sized(1), 300, ease.backOut),
        ),
      ),
    );
    this.prizes.position.copyFrom(BARS);
    this.board.addChild(this.prizes, this.title);
    yield* this.prizes.appear();
    // Lamps and pointer are added after the plates, or the plates would cover them.
    this.light();
    const pointer = compass.addChild(Object.assign(new Picture('lucky3Z_pos_png'), { middle: true, y: -340 }));

    for (const [i, stop] of stops.slice(0, RINGS.length).entries()) {
      // Undoes the reversed order behind the frame: ring 0, the innermost, is plates[3].
      const ring = plates[RINGS.length - i];
      // The picture is placed by its middle, 45 above the tip: -163 for the first ring, then -229
      // and -293.
      const y = -RINGS[i].tip - 45;
      // The bobbing from the ring before loops without end and would fight the move to the next
      // one.
      removeTweens(pointer);
      yield moved(tween<Container>(pointer).to({ y }, 300, ease.circOut));
      tween<Container>(pointer, { loop: true })
        .to({ y: y - 20 }, 500)
        .to({ y }, 500);
      // Child 0 is the disc itself; the numbers follow in the order of their fields.
      const number = ring.children[1 + stop];
      yield* this.during('qklp_perform_roll', played(this.turn(ring, stop, number)));
      this.sound('qklp_perform_hit');
      this.burst({ x: 0, y: -RINGS[i].numbers }, 1.3, compass);
      yield moved(tween(number).to(sized(1.8), 200, ease.backOut).wait(500).to(sized(1.2), 200));
    }
    // Three entries end on the outer ring; only a fourth leads to the bars.
    const isSuper = stops.length > RINGS.length;
    if (isSuper) yield* this.pick(stops[RINGS.length]);
    this.board.visible = false;
    const art = RESULT;
    // Each super prize has a picture that tells it.
    if (isSuper) yield* this.plate(rate, { art, text: '', grade: rate, sound: 'qklp_perform_super' });
    else yield* this.plate(rate, { art, text: `x${rate}倍`, grade: 0, sound: 'qklp_perform_normal' });
    return rate;
  }

  /** It comes to rest, and the field under the pointer blinks. */
  private *turn(ring: Container, stop: number, field: Container): Script {
    // Turning back by the field's own angle brings it to the top: for field 3, three rounds and
    // 135 degrees make -1215.
    yield moved(tween(ring).to({ angle: -360 * TURNS - FIELD * stop }, 6000, ease.cubicOut));
    const blinks = tween(field);
    for (const alpha of [0.5, 1, 0.5, 1]) blinks.to({ alpha }, 150);
    yield moved(blinks);
  }
  private ring(index: number): Group {
    const { art, numbers, size } = RINGS[index];
    const ring = new Group();
    ring.addChild(Object.assign(new Picture(art), { middle: true }));
    for (const [i, rate] of numsOf(index + 1).entries()) {
      // Who wins nothing here goes on with the next ring.
      const number = gold(rate ? `${rate}` : '晋级', { size, middle: true, ...at(numbers, i * FIELD) })({});
      // Tilted by its place on the ring, so that a number stands upright once it has come to the
      // top.
      ring.addChild(Object.assign(number, { angle: i * FIELD }));
    }
    return ring;
  }
  /** Every other lamp is lit in turn. */
  private light(): void {
    // Two groups of eight lamps with opposite alpha swap every half second, so two tweens serve
    // all sixteen.
    for (const odd of [0, 1]) {
      const lamps = this.compass.addChild(new Group());
      for (let i = odd; i < LAMPS.count; i += 2) {
        const place = at(LAMPS.radius, (i * 360) / LAMPS.count);
        lamps.addChild(Object.assign(new Picture('lucky3Z_lamp_png'), { middle: true, ...place }));
      }
      lamps.alpha = odd;
      tween<Container>(lamps, { loop: true })
        .wait(500)
        .to({ alpha: 1 - odd })
        .wait(500)
        .to({ alpha: odd });
    }
  }
  private *pick(prize: number): Script {
    const { prizes, title } = this;
    this.sound('qklp_perform_lop');
    this.burst(title, 2.4);
    this.shake();
    yield moved(tween<Container>(title).to(sized(1.9), 260, ease.backOut).wait(500).to(sized(1), 200));
    // The rolling sound is handed over only in the player's own game.
    yield* prizes.pick(prize, 'cylw_lucky_move', this.isOwn ? 'qklp_perform_lroll' : undefined);
    // Bars lie 88 apart, counted from 0: prize 2 bursts at -180 + 176 = -4.
    this.burst({ x: BARS.x, y: BARS.y + prize * BARS.pitch }, 2.2);
    yield* prizes.swell(prize);
    yield after(300);
  }
}
