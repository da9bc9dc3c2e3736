/*
 * Holds the parts that Tower moves: coins, floors and pools, with the lights they share. Methods
 * that return scripts or waits let Tower play the parts together or one after another, while the
 * plain ones change a part at once. Each part has a rest that clears the traces of the last game,
 * since Tower builds them once and uses them for every game.
 */
import { MARKS, rateOf, type Turn } from '../../config/stepTower';
import { ALL, amount, gold } from '../../core/kit';
import { after, clipEnd, moved, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { written } from '../../core/text/written';
import { Clip } from '../../engine/clip';
import { Component, Group } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';

const MC = 'jiegsmc';
const [LIT, DARK] = [0xffffff, 0x7a7a88];
const EMPTY = 'jiegs_d0_png';
const WON = 'jiegs_d1_png';

/** A clip of the tower's lights, around its own middle. */
export const light = (name: string, x = 0, y = 0): Clip => {
  const clip = new Clip(MC, name);
  clip.blendMode = 'add';
  // Takes off the art's offset and half its size. With an offset of -20 and a width of 100, x 200
  // gives 200 + 20 - 50 = 170; the art then spans 150 to 250, with its middle at 200.
  clip.position.set(x - clip.offsetX - clip.width / 2, y - clip.offsetY - clip.height / 2);
  return clip;
};
/** Comes large and settles. */
export const stamped = (part: Group, size: number): Wait => {
  // Stays large for 300 ms and then shrinks to its normal size within 100.
  part.scale.set(size);
  return moved(tween(part).wait(300).to(sized(1), 100, ease.backOut));
};

// ── Coins ────────────────────────────────────────────────────────────────────

/** A lucky coin: it shows an ingot or a red dragon. */
export class GSItemView extends Group {
  private readonly mc = this.addChild(new Clip(MC, 'mc'));
  private readonly glow = this.addChild(light('bao'));

  constructor(private readonly home: { x: number; y: number }) {
    super();
    // Centred on the coin's own origin, so it shrinks towards the point it flies to.
    this.mc.position.set(-this.mc.width / 2, -this.mc.height / 2);
  }
  rest(): void {
    removeTweens(this);
    // Undoes what leave did: place, dimmed tint and visibility, with the scale just below.
    Object.assign(this, { ...this.home, visible: true, tint: LIT });
    this.scale.set(1);
    this.mc.stop('yb');
    this.glow.rate = 5;
    this.glow.play('shao');
  }
  /** Spins, and falls on a side; one that stays flashes. */
  *toss(face: 'yb' | 'hl', stays: boolean): Script {
    this.glow.visible = false;
    // The face is set after two rounds of spinning; stopping the clip earlier would cut the spin
    // short.
    yield clipEnd(this.mc, 'idle', 2);
    this.mc.stop(face);
    this.glow.visible = stays;
    if (stays) {
      this.glow.rate = 10;
      this.glow.play('play', 1, () => {
        // Hides the glow when its flash has run out, whether or not the half second below is over.
        this.glow.visible = false;
      });
    }
    yield after(500);
  }
  /** To its floor of the tower, above everything. */
  *leave(x: number, y: number): Script {
    // Adding a child again moves it to the end of its parent's list, so it is drawn over the other
    // coins.
    this.parent?.addChild(this);
    this.tint = 0xb0b0b8;
    yield moved(tween<Group>(this).to({ x, y, ...sized(0.2) }, 600, ease.sineOut));
    this.visible = false;
  }
}

// ── Floors ───────────────────────────────────────────────────────────────────

/** The plate beside a floor, by its middle. */
const PLATE = { x: 330, y: 47, width: 164, height: 46 };
const FloorSkin = group({ width: 500, height: 74 }).with({
  leftGroup: group({ width: 310, height: 74 }).with({ bg1Bmp: picture('', { centerX: 0, bottom: 0 }) }),
  rightGroup: group({ ...PLATE, middle: true }).with({
    bgBmp: picture('', ALL),
    rateBmp: gold('', { x: 26, centerY: -2, size: 21 }),
    flag1Bmp: picture('', { x: 78, centerY: -1, width: 32, height: 32 }),
    numLab: gold('', { x: 116, centerY: -2, size: 22 }),
  }),
  flagGroup: group({ x: 432, y: PLATE.y - 2, width: 44, height: 44, middle: true }).with({ flagBmp: picture('', ALL) }),
});
/** A floor of the tower, dark until a turn reaches it. */
export class GSLeftView extends skinned(FloorSkin, Component) {
  /** Where coins land, in the tower. */
  get goal(): { x: number; y: number } {
    // Relative to the group that holds the floors: 342 to the right of the floor's edge and 47
    // down.
    return { x: this.x + PLATE.x + 12, y: this.y + PLATE.y };
  }
  constructor(private readonly floor: number) {
    super();
    // Floors count from 0, their pictures from 1.
    this.bg1Bmp.key = `jiegs_sbg${floor + 1}_png`;
    this.bgBmp.key = `jiegs_fbg${floor + 1}_png`;
  }
  darken(): void {
    this.tint = DARK;
  }
  rest(): void {
    this.tint = LIT;
    this.flag1Bmp.key = '';
    this.flagBmp.key = '';
    this.numLab.text = '';
  }
  /** Its plate turns over to what the stake multiplies here. */
  show(stake: number): void {
    const { rightGroup, rateBmp, floor } = this;
    const write = (): void => {
      rateBmp.text = `x${rateOf(floor, stake)}`;
    };
    // Stakes can change faster than a plate turns. Dropping the old turn also drops its pending
    // text, and the scale is reset because the plate may have been stopped half flat.
    removeTweens(rightGroup);
    rightGroup.scale.set(1);
    // Higher floors start later, 50 ms apiece. Floor 3 waits 150 ms, is flat at 250, where its
    // text changes unseen, and is open again at 350.
    tween(rightGroup)
      .wait(50 * floor)
      .to({ scaleY: 0.1 }, 100)
      .call(write)
      .to({ scaleY: 1 }, 100);
  }
  reach(coins: number, isLeft: boolean): void {
    this.tint = LIT;
    this.flag1Bmp.key = isLeft ? 'jiegs_i2_png' : 'jiegs_i1_png';
    this.numLab.text = `${coins}`;
  }
  *mark({ pool }: Turn): Script {
    const { flagGroup, flagBmp } = this;
    const flash = this.addChild(light('fly', flagGroup.x, flagGroup.y));
    // The flag gets its picture after the flash, as if the light had left it there.
    yield clipEnd(flash);
    flash.destroy();
    flagBmp.key = `jiegs_f${pool}_png`;
    SoundMgr.playSound('Sound_fdj');
    yield stamped(flagGroup, 2);
  }
}

// ── Pools ────────────────────────────────────────────────────────────────────

const POOLS = [
  { key: 'jiegs_k5_png', x: 610, y: 194, width: 196, height: 74, size: 0.62 },
  { key: 'jiegs_k7_png', x: 814, y: 194, width: 196, height: 74, size: 0.62 },
  { key: 'jiegs_k6_png', x: 1018, y: 194, width: 196, height: 74, size: 0.62 },
  { key: 'jiegs_k8_png', x: 814, y: 110, width: 320, height: 88, size: 0.8 },
];
/** The stars at both ends of a pool. */
const ENDS = 50;
const GREATEST = POOLS.length;
/**
 * Places 0, 1 and 2 lie left of, on and right of the middle, each 1.1 dot widths from the next.
 */
const dot = (place: number, size: number) =>
  picture(EMPTY, { centerX: (place - 1) * size * 1.1, bottom: 9, width: size, height: size });
const poolSkin = ({ key, width, height, size }: (typeof POOLS)[number]) =>
  group({ width, height, middle: true }, picture(key, ALL)).with({
    guangBmp: picture('jiegs_guang_png', { left: -14, right: -14, top: -14, bottom: -10, visible: false }),
    numGroup: group({ width, height, middle: true, scale: size, centerX: 0, centerY: -14 }).with({
      numLab: amount({ centerX: 0, centerY: 0 }, 'font5_fnt'),
    }),
    dian1Bmp: dot(0, size * 34),
    dian2Bmp: dot(1, size * 34),
    dian3Bmp: dot(2, size * 34),
  });
/** A pool of coins, won with three marks. */
export class GSPoolView extends skinned(poolSkin(POOLS[0]), Component) {
  private readonly dots = [this.dian1Bmp, this.dian2Bmp, this.dian3Bmp];
  private marks = 0;

  constructor(private readonly at: number) {
    // The base class is made from the first pool's skin for its part names; the pool's own skin
    // replaces it here.
    super(poolSkin(POOLS[at]));
    this.position.copyFrom(POOLS[at]);
  }
  rest(value: number): void {
    const { numLab, numGroup } = this;
    const { width, size } = POOLS[this.at];
    numLab.text = written(value);
    // Needs the new text first, as it measures it. A pool 196 wide has 146 for its number: a label
    // of 300 shrinks to about 0.49, while one of 200 would fit at 0.73 and so keeps the usual
    // 0.62.
    numGroup.scale.set(Math.min(size, (width - ENDS) / numLab.width));
    this.marks = 0;
    this.guangBmp.visible = false;
    for (const dot of this.dots) dot.key = EMPTY;
  }
  /** Tells whether that wins it. */
  *mark(): Script<boolean> {
    // Reads the dot of the old count and then raises the count. A mark beyond the third finds no
    // dot and changes none.
    const dot = this.dots[this.marks++];
    if (dot) dot.key = WON;
    const isWon = this.marks >= MARKS;
    // The first three pools glow when won; the greatest, at index 3, does not.
    this.guangBmp.visible = isWon && this.at + 1 < GREATEST;
    SoundMgr.playSound('unlocked');
    const burst = this.addChild(light('bao', this.width / 2, this.height / 2));
    yield clipEnd(burst);
    burst.destroy();
    // Handed over after the burst, so the winning board can't cover the last mark.
    return isWon;
  }
}
