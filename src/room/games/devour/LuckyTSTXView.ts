import { Log } from '../../../core/Log';
import { Act, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolledCoins } from '../../../core/text/rolled';
import { written } from '../../../core/text/written';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, stage } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import type { FishBase } from '../../actors/FishBase';
import { BonusGame, byCoins } from '../BonusGame';

/** What the server tells: the win at a bet, the shot's own bet, and what the win has been multiplied by. */
interface Meal {
  f_iValue_u4?: number;
  f_iFishRoomBet_u4?: number;
  f_iShotBet_u4?: number;
  f_iBets_u4?: number;
  f_iFishID_20_u4?: number[];
}

const HELD = 'tstx';
/** The sum stands under the mouth, and the factor breaks out above it. */
const [SUM, FACTOR] = [178, -20];

/** The sea opens below the fish, and a devourer swallows a shoal; then it may spit fire, and multiply what that was worth. */
export class LuckyTSTXView extends BonusGame {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '吞噬天下参数解析错误';
  /** Between the ground and the fish. */
  private readonly depths = Object.assign(new Group(), { alpha: 0 });
  private sum!: BitmapLabel;

  protected override *script(): Script<number | undefined> {
    const {
      f_iValue_u4: value = 0,
      f_iFishRoomBet_u4: unit = 1,
      f_iShotBet_u4: shot = 0,
      f_iBets_u4: factor = 1,
      f_iFishID_20_u4: ids = [],
    } = this.content<Meal>();
    const rate = value / unit;
    const total = this.coins || rate * (shot || 1);
    const base = Math.floor(total / factor);
    const shoal = this.room.getFishList().flatMap((action) => {
      const fish = action.getActor();
      return ids.includes(fish.getUniqId()) ? fish : [];
    });
    for (const fish of shoal) fish.freezeByTSTX = true;

    const devourer = this.rise();
    const box = this.bring('luckydb_ttxbytx', 0, SUM);
    box.alpha = 0;
    box.play('murvartk_loop', 0);
    this.sum = this.number(0, box, 'murvartcc_sz');
    this.fit(this.sum, box, 'murvartcc_sz', written(total));
    this.sound('ttjj_BGS');
    const eats = new Act(devourer, factor > 1 ? 'murvartcg' : 'murvartsb');
    yield eats.at('murvartsbzp');
    SoundMgr.playBGM('226_bgm');
    this.shake();
    yield eats.at('murvartkcx');
    tween<Container>(box).to({ alpha: 1 }, 300);
    this.swallow(shoal);
    yield eats.at('murvartzd');
    this.shake(0.5, 1.2);
    this.sound(factor > 1 ? 'ttjj_xuliCG' : 'ttjj_xuliSB');
    yield eats.at('murvartszd');
    this.throb(box);
    yield* this.during('zq_boss_szgd_long', rolledCoins(this.sum, 0, base, 2400));
    yield eats.at('murvartszt');
    this.surface();
    this.rest(box);
    this.sound('zq_boss_szzt');
    yield eats.at('murvartjz');
    this.shake(2);
    if (factor > 1) {
      yield eats.at('murvartztcx');
      this.sound('zq_boss_bgm1_2');
      this.shake(2);
      yield eats.at('murvartszcx');
      yield* this.multiply(factor, base, total);
    } else yield eats.end;
    yield this.flyHome(box, 0.5);
    return rate;
  }

  /** Who sits above sees it upright, too. */
  private rise(): Armature {
    const { depths, room } = this;
    const fish = room.getObjectLayer();
    depths.position.set(stage.width / 2, stage.height / 2);
    depths.scale.set(this.board.scaleX);
    fish.parent?.addChildAt(depths, fish.parent.getChildIndex(fish));
    tween<Container>(depths).to({ alpha: 0.85 }, 600);
    return this.bring('luckydb_ttxby', 0, 0, depths);
  }
  /** It has eaten: now it comes up before all that still swims. */
  private surface(): void {
    const fish = this.room.getObjectLayer();
    fish.parent?.addChildAt(this.depths, fish.parent.getChildIndex(fish));
  }
  /** They die on their way round the mouth and into it. */
  private swallow(shoal: readonly FishBase[]): void {
    Log.info('开始吞噬鱼群');
    _Notification_.send(NotifyEnum.CLEAR_ALL_FISH, HELD);
    for (const fish of shoal) {
      const ms = MathUtils.random(1400, 2800);
      tween<Container>(fish).to({ x: stage.width / 2, angle: fish.angle + 360 }, ms, ease.sineInOut);
      tween<Container>(fish)
        .to({ y: stage.height / 2, ...sized(0.1) }, ms, ease.cubicIn)
        .to({ alpha: 0 }, 60);
    }
  }
  private throb(box: Container): void {
    tween(box, { loop: true }).to(sized(1.2), 100).to(sized(1), 170).wait(30);
  }
  private rest(box: Container): void {
    removeTweens(box);
    tween(box).to(sized(1.1), 100).to(sized(1), 170);
  }
  private *multiply(factor: number, from: number, to: number): Script {
    const db = this.bring('luckydb_ttx', 0, FACTOR);
    this.number(`x${factor}`, db, 'murvartcc_sz');
    const breaks = new Act(db, 'murvartzttx');
    yield breaks.at('murvartzp');
    this.shake(3);
    yield breaks.end;
    db.destroy();
    this.sound('zq_boss_num_punch_M');
    this.sound('zq_boss_bgm1_end');
    this.shine(this.sum);
    yield rolledCoins(this.sum, from, to, 1000);
  }

  /** Fish that it still holds when it breaks off are free of it. */
  override destroy(): void {
    if (this.destroyed) return;
    _Notification_.send(NotifyEnum.CLEAR_ALL_FISH, HELD);
    this.depths.destroy({ children: true });
    super.destroy();
  }
}
