import { DBCache } from '../../core/armature/DBCache';
import { Act } from '../../core/motion/script';
import type { Armature } from '../../engine/armature/Armature';
import { Group } from '../../engine/display';

interface Life {
  /** What goes on for ever. */
  idle: string;
  /** What comes first, once. */
  span?: string;
  /** Puts live things into its slots. */
  dress?(figure: Armature): void;
}

/** Someone who lives in a window: comes as soon as the art is there, and leaves with the window. */
export class Figure extends Group {
  private db?: Armature;

  constructor(
    art: string,
    private readonly life: Life,
  ) {
    super();
    this.eventMode = 'none';
    DBCache.Inst().asyncGet(art, (db) => this.enter(db), art, art);
  }
  private enter(db: Armature): void {
    if (this.destroyed) {
      DBCache.Inst().retire(db);
      return;
    }
    const { idle, span, dress } = this.life;
    this.db = this.addChild(db);
    dress?.(db);
    if (span) new Act(db, span, idle);
    else db.play(idle, 0);
  }
  /** Does something else once. Nothing while the art is missing: nobody waits for it. */
  act(animation: string): Act | undefined {
    return this.db && new Act(this.db, animation, this.life.idle);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // What is in its slots belongs to this window.
    if (this.life.dress) DBCache.Inst().destroy(this.db);
    else DBCache.Inst().retire(this.db);
    super.destroy({ children: true });
  }
}
