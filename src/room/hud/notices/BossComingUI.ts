/*
 * Plays the warning for a boss as one of two armature shows and, with the big one, has the pond
 * cleared of other fish. playAni() ends what still plays, loads the art and lets show() fill the
 * slots; the show's frame event then runs the pending clearing, and the end of its loop takes it
 * off the display. A warning cut short by the next one still gets its clearing, while destroy()
 * drops it.
 */
import { type BossComing, T_Fish_Table } from '../../../config/fish';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { loadedArt, loadedPictures } from '../../../core/motion/art';
import { all } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { Group, Picture, stage } from '../../../engine/display';
import { Label } from '../../../engine/text';
import { middle, news } from '../../shows/Spotlight';

const BIG = 'zq_bBossComing';
const SMALL = 'zq_sBossComing';
const STARS = [0, 1, 2, 3, 4];
/** Ground, its lower half and the cry, by the colour of the warning. */
const COLOURS: Readonly<Record<string, readonly [bg: string, bgBottom: string, bossComing: string]>> = {
  r: ['zq_bc_redbg', 'zq_bc_redbg1', 'zq_bc_redfont'],
  b: ['zq_bc_bluebg', 'zq_bc_bluebg1', 'zq_bc_bluefont'],
  xdr: ['zq_bc1_redbg', 'zq_bc1_redbg1', 'zq_bc_redfont'],
  xdb: ['zq_bc1_bluebg', 'zq_bc1_bluebg1', 'zq_bc_bluefont'],
};
/** Such a boss keeps the pond to itself while it lives. */
const ALONE = 1;

/**
 * The fish field joins colour and number: "r_12" gives the icon zq_bigFish_12 and the name
 * zq_bigFish_12_fnt.
 */
const portraitOf = ({ fish }: BossComing): Readonly<Record<'icon' | 'name', string>> => {
  const [, number] = fish.split('_');
  return { icon: `zq_bigFish_${number}`, name: `zq_bigFish_${number}_fnt` };
};
/**
 * Reuses the picture that an earlier warning left in the slot; an armature without that slot is
 * passed over.
 */
const hang = (show: Armature, name: string, key: string): void => {
  const slot = show.slot(name);
  if (!slot) return;
  const shown = slot.display instanceof Picture ? slot.display : new Picture();
  shown.middle = true;
  shown.key = key && `${key}_png`;
  slot.display = shown;
};
/**
 * Works like hang(), but the label keeps the style of its first use and only its text changes.
 */
const write = (show: Armature, name: string, text: string): void => {
  const slot = show.slot(name);
  if (!slot) return;
  const label =
    slot.display instanceof Label
      ? slot.display
      : new Label({ size: 34, bold: true, color: 0xffe66b, outline: 0x5a1a04 });
  label.middle = true;
  label.text = text;
  slot.display = label;
};

/** Warns of a boss: over the whole pond, or as a sign with stars. */
export class BossComingUI extends Group {
  private readonly shows = new Map<string, Armature>();
  /**
   * Raised by each end(). A warning that asked for its art at turn 3 is shown only if the turn is
   * still 3 when the art has come.
   */
  private turn = 0;
  /** What the boss of the warning that plays does to the others. */
  private clear?: () => void;

  constructor() {
    super();
    this.eventMode = 'none';
  }
  playAni(record: BossComing, fishId: number): void {
    // Has to run before clear is set below, or it would carry out the new boss's clearing at once.
    this.end();
    SoundMgr.playSound('warring');
    // Read after end() has raised it; a value taken earlier would never match.
    const { turn } = this;
    const key = record.award === 'big' ? BIG : SMALL;
    if (key === BIG) this.clear = () => clearPond(fishId);
    // Rays without a boss warn of nobody.
    all(
      loadedArt(key),
      loadedPictures(...Object.values(portraitOf(record)).map((picture) => `${picture}_png`)),
    )(() => turn === this.turn && this.show(key, record));
  }
  private show(key: string, record: BossComing): void {
    const { fish, rate, star } = record;
    const show = this.shows.get(key) ?? DBFactory.instance.creatArmature(key, key, key);
    this.shows.set(key, show);
    const [colour] = fish.split('_');
    const [bg = '', bgBottom = '', bossComing = ''] = COLOURS[colour] ?? [];
    // The big show gets the ground and cry of its colour, the small one its stars: with star 3,
    // star0 to star2 are lit, star3 and star4 pale.
    if (key === BIG) for (const [slot, art] of Object.entries({ bg, bgBottom, bossComing })) hang(show, slot, art);
    else for (const i of STARS) hang(show, `star${i}`, i < Number(star) ? 'zq_bc_star' : 'zq_bc_star_alpha');
    for (const [slot, art] of Object.entries(portraitOf(record))) hang(show, slot, art);
    write(show, 'bet', rate);
    show.position.set(stage.width / 2, stage.height / 2);
    show.reset();
    // The armature is reused, and a warning cut short leaves its listeners behind; they would fire
    // along with the new ones.
    show.removeAllListeners('frameEvent');
    show.removeAllListeners('loopComplete');
    show.once('frameEvent', this.tidy, this);
    show.once('loopComplete', this.end, this);
    news.take(middle.take(this.addChild(show)));
    show.play('span', 1);
  }
  /**
   * The field is emptied after the call, so the loop's end finds nothing left to clear once the
   * frame event has passed.
   */
  private tidy(): void {
    this.clear?.();
    this.clear = undefined;
  }
  /** Whatever cuts a warning short, its boss has come. */
  private end(): void {
    this.turn++;
    this.tidy();
    for (const show of this.shows.values()) show.stop();
    this.removeChildren();
  }

  override destroy(): void {
    // Dropped first, because end() would otherwise still send the clearing.
    this.clear = undefined;
    this.end();
    // end() has taken the shows off the display, so only the map still reaches them.
    for (const show of this.shows.values()) show.destroy({ children: true });
    super.destroy();
  }
}

/**
 * A value of 1 raises clearFlag and then notifies, another non-zero value only notifies, and 0 or
 * an unknown fish does neither.
 */
const clearPond = (fishId: number): void => {
  const clears = T_Fish_Table.getVoByKey(fishId)?.isClearOther;
  if (clears === ALONE) CONFIG.clearFlag = true;
  if (clears) _Notification_.send(NotifyEnum.CLEAR_ALL_FISH);
};
