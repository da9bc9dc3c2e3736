/*
 * Counts seconds over the shaded stage in two ways: down to the start of a match, and up while
 * players are being matched. Both use Counting, which draws the number and asks a tick function
 * every second for the next one; the tick that has no more ends the counting itself and answers
 * undefined. The two are kept apart in `counting` and `matching`, at most one of each, because
 * starting one first removes its predecessor.
 */
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Group, Picture, Rect, stage } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import { clearTimer, setRepeater, setTimer } from '../../engine/ticker';

const START_SHOWS = 500;
const SHADE = 0.7;

/** A number over the shaded stage that changes every second; nothing beneath it can be touched. */
class Counting {
  private readonly cover = new Group();
  private readonly number = new BitmapLabel('number_fnt');
  private readonly timer: number;

  /** `tick` answers the next number; nothing more is shown after the last. */
  constructor(
    private value: number,
    tick: (value: number) => number | undefined,
    picture?: Picture,
  ) {
    const shade = new Rect(stage.width, stage.height, 0);
    shade.alpha = SHADE;
    shade.eventMode = 'static';
    this.number.scale.set(2);
    this.number.position.set(stage.width / 2, stage.height / 2);
    this.cover.addChild(shade, ...(picture ? [picture] : []), this.number);
    this.show();
    Director.getGameLayer().addChild(this.cover);
    this.timer = setRepeater(() => {
      const next = tick(this.value);
      // The tick may have called end() by now, which destroys the number, so it must not be
      // touched after undefined.
      if (next === undefined) return;
      this.value = next;
      this.show();
    }, 1000);
  }
  end(): void {
    clearTimer(this.timer);
    this.cover.destroy({ children: true });
  }
  private show(): void {
    this.number.text = this.value;
    this.number.pivot.set(this.number.width / 2, this.number.height / 2);
  }
}

// ── A match starts ───────────────────────────────────────────────────────────

let counting: Counting | undefined;
let start: { picture: Picture; timer: number } | undefined;

/**
 * With 3 seconds, 3 stands at once, 2 and 1 follow a second apart, and the tick on 1 brings the
 * start picture at the third second.
 */
export const playCountDown = (seconds: number): void => {
  removeCountDownAction();
  SoundMgr.playSound('sMatch_count1');
  counting = new Counting(seconds, (value) => {
    if (value > 1) {
      SoundMgr.playSound('sMatch_count1');
      return value - 1;
    }
    SoundMgr.playSound('sMatch_start');
    // Goes before showMatchStart, as it also takes away a start picture and would remove the new
    // one.
    removeCountDownAction();
    showMatchStart();
    return undefined;
  });
};
export const removeCountDownAction = (): void => {
  counting?.end();
  counting = undefined;
  removeMatchStart();
};
export const showMatchStart = (): void => {
  // An older timer left running would take the new picture away too early.
  removeMatchStart();
  const picture = Object.assign(new Picture('fishing_startMatch_png'), { middle: true });
  picture.position.set(stage.width / 2, stage.height / 2);
  start = { picture: Director.getGameLayer().addChild(picture), timer: setTimer(removeMatchStart, START_SHOWS) };
};
export const removeMatchStart = (): void => {
  if (!start) return;
  clearTimer(start.timer);
  start.picture.destroy();
  start = undefined;
};

// ── Players are being matched ────────────────────────────────────────────────

const MATCHES: Readonly<Record<number, number>> = { 2301: 1, 2302: 2, 2303: 3 };
let matching: Counting | undefined;

/**
 * With a total of 3 it shows 1, 2 and 3 and goes a second after the last; a kind outside MATCHES
 * gets the first title.
 */
export const matchingAction = (total: number, kind: number): void => {
  removeMatchingAction();
  const title = Object.assign(new Picture(`fising_pipeiing${MATCHES[kind] ?? 1}_png`), { middle: true });
  title.position.set(stage.width / 2, stage.height / 2 - 100);
  const tick = (value: number): number | undefined => {
    if (value < total) return value + 1;
    removeMatchingAction();
    return undefined;
  };
  matching = new Counting(1, tick, title);
};
export const removeMatchingAction = (): void => {
  matching?.end();
  matching = undefined;
};
