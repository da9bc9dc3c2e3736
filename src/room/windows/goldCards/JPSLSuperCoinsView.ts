/*
 * Plays the show for a great hand: coins, title and counter slide into place, the sum is counted
 * up from 0, and the body swells and shrinks away. count() is a script, so nothing moves until a
 * runner or another script takes it up, and its caller has to destroy the view afterwards.
 */
import { amount, carved } from '../../../core/kit';
import { after, all, moved, type Script } from '../../../core/motion/script';
import { heard } from '../../../core/sound/heard';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolledCoins } from '../../../core/text/rolled';
import type { Container } from '../../../engine/display';
import { group, rect, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { bring } from '../scene';

const SuperSkin = group().with({
  shadeBmp: rect({ x: -1000, y: -600, width: 2000, height: 1200, color: 0x10021c, alpha: 0.72 }),
  body: group().with({
    mcGroup: group({ y: -193, scale: 1.3 }),
    numTips: group({ y: -100 }).with({ tipsLab: carved('恭喜赢得巨奖', 54, { middle: true }) }),
    poolTips: group({ y: 282 }).with({ numLab: amount({ middle: true }, 'giftFont_fnt') }),
  }),
});

/** A great hand is counted out between springing coins. */
export class JPSLSuperCoinsView extends skinned(SuperSkin) {
  constructor() {
    super();
    bring('jpsl_jb', this.mcGroup).play('idle', 0);
  }
  /**
   * The three slides run together; each later step waits for the one before it.
   */
  *count(coins: number): Script {
    const { mcGroup, numTips, poolTips, numLab, body } = this;
    const slide = (part: Container, y: number) => moved(tween<Container>(part).to({ y }, 200, ease.backOut));
    yield all(slide(mcGroup, -93), slide(numTips, -200), slide(poolTips, 122));
    yield heard('zq_boss_num', rolledCoins(numLab, 0, coins, 2000));
    SoundMgr.playSound('zq_boss_szzt');
    yield after(1000);
    // Only the body shrinks to nothing; the shade stays until the view is destroyed.
    yield moved(tween<Container>(body).to(sized(1.2), 100, ease.backOut).to(sized(0), 200));
  }
}
