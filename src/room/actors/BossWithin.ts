import type { T_Fish } from '../../config/fish';
import { bossBody } from '../../core/res/bossArt';
import { ResUtils } from '../../core/res/ResUtils';
import { hasRes, hurry, isLoaded } from '../../engine/resources';
import type { BossBody, BossEnd } from '../boss/BossBody';
import { bossOf } from '../boss/bossOf';
import type { FishBody } from './FishBody';

/** The boss that some fish are. Quicker than his art he comes once more, in a body that has some; where none came his shadow stays. */
export class BossWithin {
  boss?: BossBody;

  constructor(
    private readonly kind: T_Fish,
    private readonly fish: FishBody,
    private readonly ended: BossEnd,
  ) {}

  enter(): void {
    if (this.boss) return;
    const boss = this.wrap();
    if (boss && !boss.hasArt) this.awaitArt(boss, bossBody(this.kind.resRunUrl).filter(hasRes));
  }
  private wrap(): BossBody | undefined {
    this.boss = bossOf(this.kind, this.ended);
    if (this.boss) this.fish.hold(this.boss, 0);
    return this.boss;
  }
  private awaitArt(early: BossBody, files: readonly string[]): void {
    if (!files.length || files.every(isLoaded)) return;
    this.fish.cast();
    // For good: whatever comes of them, he goes on in another body.
    early.isAwaited = true;
    hurry(files);
    ResUtils.loadKeys(files, () => {
      if (this.boss !== early || early.isDead) return;
      early.destroy();
      const boss = this.wrap();
      boss?.follow(early);
      if (boss?.hasArt) this.fish.lift();
    });
  }
  leave(): void {
    if (!this.boss) return;
    this.fish.lift();
    this.boss.removeFromParent();
    this.boss = undefined;
  }
}
