/*
 * Announces guests from a single script that runs until `waiting` is empty. Each one waits for a
 * turn in the middle of the pond, is skipped if he has left by then, and otherwise plays on the
 * same borrowed armature. `playEffect` starts the script or just adds to the list of the one that
 * runs.
 */
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { StringUtils } from '../../../core/util/StringUtils';
import { Group, stage } from '../../../engine/display';
import { Label } from '../../../engine/text';
import { Props } from '../Props';
import { middle, Rank } from '../Spotlight';

const ART = 'vip';
/**
 * From this level on the name stays hidden until the animation reaches "03".
 */
const HIDDEN_FROM = 10;
/** Between the columns of the seats. */
const SIZE = 0.6;

/** Announces great guests, one after the other, the newest first. */
export class VipJoinEffect extends Group {
  private readonly props = new Props();
  private readonly nameLab = new Label({ size: 30, bold: true, color: 0xffffbc, outline: 0x9c4c1b, outlineWidth: 2 });
  private readonly waiting: { name: string; vip: number; isHere: () => boolean }[] = [];
  private giveUp?: () => void;
  private playing = false;

  constructor() {
    super();
    this.eventMode = 'none';
    this.nameLab.middle = true;
  }

  get isPlaying(): boolean {
    return this.playing;
  }
  /** Who has left before his turn comes isn't announced any more. */
  playEffect(name: string, vip: number, isHere: () => boolean): void {
    this.waiting.push({ name: StringUtils.replaceStr(name), vip, isHere });
    if (this.playing) return;
    this.playing = true;
    this.giveUp = run(this.script(), () => {
      this.playing = false;
      this.props.clear();
      this.removeFromParent();
    });
  }
  destory(): void {
    this.giveUp?.();
    // The armature is only borrowed: it goes back before the group destroys its children.
    this.props.clear();
    this.destroy({ children: true });
  }

  private *script(): Script {
    yield loadedArt(ART);
    const y = Math.max(195, stage.height / 2 - 200);
    const db = this.props.armature(ART, { x: stage.width / 2, y }, SIZE);
    db.put('mz', this.nameLab);
    // A guest is off the list before he waits for his turn, so one who enters during that wait
    // follows him, though he is newer.
    for (let guest = this.waiting.pop(); guest; guest = this.waiting.pop()) {
      yield middle.turn(Rank.NEWS);
      if (!guest.isHere()) continue;
      middle.take(this.addChild(db));
      const { name, vip } = guest;
      this.nameLab.text = name;
      this.nameLab.visible = vip < HIDDEN_FROM;
      // Level 6 plays "span_01", 7 to 9 "span_02", and 10 or more "span_03".
      const entry = new Act(db, `span_0${vip < 7 ? 1 : vip < HIDDEN_FROM ? 2 : 3}`);
      yield entry.at('03');
      this.nameLab.visible = true;
      yield entry.end;
      // Frees the middle. While the armature stayed on the stage, the next guest's turn, which has
      // no limit of patience, would never come.
      db.removeFromParent();
    }
  }
}
