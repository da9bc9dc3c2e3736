import { DBCache } from '../../core/armature/DBCache';
import { Act, after, first, type Wait, Word } from '../../core/motion/script';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, Group } from '../../engine/display';

/** Nobody waits longer for a figure that doesn't come. */
const PATIENCE = 2500;

/** What a window names its figure by: its armature, which bears one name throughout, and what this plays. */
export interface FigureLook {
  art: string;
  /** Played once, if it is drawn. */
  enters?: string;
  /** Goes on afterwards. */
  rests?: string;
  x?: number;
  y?: number;
  scale?: number;
}

/** Who stands in a window: comes once, tells when the goods may follow, and lives on until the window closes. */
export class Figure extends Group {
  private armature?: Armature;
  /** What it lives in now. */
  private rests: string;
  private readonly held = new Map<string, Container>();
  private readonly word = new Word<void>();
  private stop?: () => void;
  /** Its event has come: at the latest as the entrance ends, or when the art takes too long. */
  readonly shown: Wait = first(this.word.heard, after(PATIENCE));

  constructor(private readonly look: FigureLook) {
    super();
    const { art, x = 0, y = 0, scale = 1, rests = 'idle' } = look;
    this.rests = rests;
    this.position.set(x, y);
    this.scale.set(scale);
    this.eventMode = 'none';
    DBCache.Inst().bring(
      art,
      () => !this.destroyed,
      (armature) => this.take(armature),
    );
  }
  /** Puts something alive into a slot, where it moves along. */
  put(slot: string, shown: Container): void {
    this.held.set(slot, shown);
    // What lies there may be pressed; the figure itself never is.
    this.eventMode = 'passive';
    this.armature?.put(slot, shown);
  }
  /** Plays something once, then what it lives in, or another loop. */
  act(animation: string, rests?: string): Wait {
    return this.begin(animation, rests)?.end ?? after(0);
  }
  /** The same for who waits for a moment in it; nothing while its art is on its way. */
  begin(animation: string, rests = this.rests): Act | undefined {
    this.rests = rests;
    return this.armature && new Act(this.armature, animation, rests);
  }
  /** Lives in another loop from now on. */
  rest(animation: string): void {
    if (animation === this.rests) return;
    this.rests = animation;
    this.armature?.play(animation, 0);
  }

  private take(armature: Armature): void {
    this.armature = armature;
    this.addChild(armature);
    for (const [slot, shown] of this.held) armature.put(slot, shown);
    const { rests } = this;
    const { enters = 'span' } = this.look;
    if (!armature.animations.includes(enters)) {
      armature.play(rests, 0);
      this.word.give();
      return;
    }
    armature.once('frameEvent', () => this.word.give());
    this.stop = new Act(armature, enters, rests).end(() => this.word.give());
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stop?.();
    // What stands in its slots belongs to the window.
    for (const shown of this.held.values()) shown.removeFromParent();
    DBCache.Inst().retire(this.armature);
    super.destroy({ children: true });
  }
}
