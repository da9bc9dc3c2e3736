/*
 * Runs the shows of two bosses that pay by themselves. The base class builds the armature, plays
 * the subclass's `script`, flies the whole picture to the prize's place and then, in `over`, tells
 * the server and the room. Subclasses read the server's `result` step by step and add to `rate`,
 * which `over` hands on, so it must be complete when the script returns. Destroying the show stops
 * the running script first.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import { Act, after, all, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { rolled } from '../../core/text/rolled';
import { isMe } from '../../core/ui/me';
import { readJson } from '../../core/util/json';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { Group, stage } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import { AppMsg, MsgActionDefine } from '../../proto';
import { flyHome } from '../shows/flights/flyHome';
import { watched } from '../shows/watched';
import { ActCoinSEffect } from '../shows/wins/ActCoinSEffect';
import type { SuperKill } from './BossBody';

/** What a kill show needs of the kill. */
export type ShownKill = SuperKill & Required<Pick<SuperKill, 'roomer' | 'pay'>>;
interface Kind {
  /**
   * The number under which BossShows keeps this kind of show.
   */
  gid: number;
  /** What the server calls it. */
  state: number;
  fishId: number;
  /**
   * The resource group its files were loaded under, named again when the room is told to clear up.
   */
  group: string;
  /** With how large a part of itself it flies to the seat. */
  flies: number;
  /** An own great win is announced first. */
  great: boolean;
}

/** A boss that pays with a show over the whole pond, which every player sees. */
export abstract class KillShow extends Group {
  /** What it has come to. */
  protected rate = 0;
  protected readonly db: Armature;
  private readonly stop: () => void;

  constructor(
    private readonly kind: Kind,
    art: string,
    protected readonly kill: ShownKill,
  ) {
    super();
    // Touches pass through the show to whatever lies beneath it.
    this.eventMode = 'none';
    this.position.set(stage.width / 2, stage.height / 2);
    this.db = this.addChild(DBFactory.instance.creatArmature(art, art, art));
    this.db.on('frameEvent', this.shake, this);
    kill.counts?.(this);
    if (!isMe(kill.userId)) watched(this);
    // It begins once it is complete.
    this.stop = run(this.whole(), () => this.over());
  }
  private *whole(): Script {
    yield after(0);
    yield* this.script();
    // Without a target it flies to where it already is and only shrinks.
    const { offsetX = this.x, offsetY = this.y } = this.kill;
    yield flyHome(this, { x: offsetX, y: offsetY }, this.kind.flies * this.scale.x);
  }
  protected abstract script(): Script;

  /**
   * Runs when the whole script has ended, flight included. `rate` here is what the show added up,
   * while the last notification carries the coins of the items under the same name.
   */
  private over(): void {
    const { gid, state, fishId, group, great } = this.kind;
    const { roomer, items, pay } = this.kill;
    const told = new AppMsg.UserRoomStateRes({ seatId: roomer.getRoomPos(), roomState: state, bossVoId: fishId });
    NetManager.send(told, MsgActionDefine.UserRoomStateRes);
    const flyNum = getFlyPropNum(Math.floor(this.rate));
    _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });
    _Notification_.send(great ? NotifyEnum.SHOW_BAO_FU_DB : NotifyEnum.SHOW_BAO_FU, {
      items,
      roomer,
      pay,
      fvoid: fishId,
      flyNum,
      rate: this.rate,
    });
    _Notification_.send(NotifyEnum.HUANYUAN_SKILL);
    _Notification_.send(NotifyEnum.CLEAR_LUCKY_GAME, {
      other: !isMe(roomer.getUserId()),
      gid,
      fvoid: fishId,
      resGroups: group,
      rate: CONFIG.getCoinsByItems(items),
    });
  }
  private shake({ name }: ArmatureEvent): void {
    if (name === 'shake_start' || name === 'shake_end') {
      _Notification_.send(NotifyEnum.SHARK_SCREEN, name === 'shake_start');
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The script goes first, as it would otherwise go on playing an armature that no longer
    // exists.
    this.stop();
    // A show that ends between 'shake_start' and 'shake_end' would leave the screen shaking.
    _Notification_.send(NotifyEnum.SHARK_SCREEN, false);
    super.destroy({ children: true });
  }
}

const number = (): BitmapLabel =>
  Object.assign(new BitmapLabel('superBoss_fnt', '0'), { middle: true, scaleX: 0.7, scaleY: 0.7 });
/**
 * Each value needs an animation of its own, named like 'die_1888'.
 */
const GREAT_RATES: ReadonlySet<number> = new Set([1888, 2888, 3888, 6888]);

/** Rate after rate adds up, the great ones with a deed of their own. */
export class GameBossJwhRen_New extends KillShow {
  /**
   * Static, because BossShows loads the group before it makes the first instance.
   */
  static readonly resGroups = 'miniJWHRen';

  constructor(kill: ShownKill) {
    const group = GameBossJwhRen_New.resGroups;
    super({ gid: 100002, state: 48, fishId: 225, group, flies: 0.8, great: true }, 'boss_jwh_ren', kill);
  }
  protected override *script(): Script {
    const { db } = this;
    const [rate, total] = [number(), number()];
    db.put('number1', rate);
    db.put('number', total);
    // Drawn for a height of 576: a stage 720 high scales it by 1.25, in both directions alike.
    db.scale.set(stage.height / 576);
    SoundMgr.playSound('jwhren_span');
    const enters = new Act(db, 'span');
    yield enters.at('fire');
    // It frames the whole stage: the others would miss their purses.
    if (isMe(this.kill.userId)) this.burn();
    yield enters.end;

    // A result of [100, 1888, 50] rolls the total from 0 to 100, then to 1988 and to 2038. Without
    // a result the loop is skipped and `rate` stays 0.
    for (const value of readJson<number[]>(this.kill.result) ?? []) {
      this.kill.pay.renew();
      const isGreat = GREAT_RATES.has(value);
      // A great value has its own animation, so the small number keeps its old text.
      if (!isGreat) rate.text = `${value}`;
      SoundMgr.playSound(isGreat ? 'jwhren_die_plus' : 'jwhren_die1');
      const adds = new Act(db, isGreat ? `die_${value}` : 'die1');
      yield adds.at('addNum');
      const from = this.rate;
      this.rate += value;
      yield all(rolled(total, from, this.rate, 1500), adds.end);
    }
    SoundMgr.playSound('jwhren_die3');
    yield new Act(db, 'die3').end;
    SoundMgr.playSound('jwhren_die');
    // Returns at the event 'fly' and not at the end, so the flight home starts while the animation
    // still runs.
    yield new Act(db, 'die').at('fly');
  }
  private burn(): void {
    // At index 0 it lies behind the boss.
    const fire = this.addChildAt(
      DBFactory.instance.creatArmature('boss_jwh_fire', 'boss_jwh_fire', 'boss_jwh_fire'),
      0,
    );
    fire.scale.set(stage.width / 1280, stage.height / 720);
    fire.play('idle', 0);
  }
}

const LAST_KIND = 3;

/** Each deed drops coins onto her counter, until she fails or outdoes herself. */
export class GameBossYdn_New extends KillShow {
  static readonly resGroups = 'miniYDN';

  constructor(kill: ShownKill) {
    const group = GameBossYdn_New.resGroups;
    super({ gid: 100001, state: 54, fishId: 232, group, flies: 0.6, great: false }, 'boss_ydn', kill);
  }
  protected override *script(): Script {
    const { db, kill } = this;
    const counter = new ActCoinSEffect('superact_bg5');
    db.put('ban', counter);
    yield new Act(db, 'span').end;

    // Three lists: the rates, the kinds counted from 0, and the shot cost alone in the last. [[2,
    // 5], [0, 2], [100]] pays 200 with kind 1 and 500 with kind 3, which brings `rate` to 700.
    const [rates = [], kinds = [], [shot = 0] = []] = readJson<number[][]>(kill.result) ?? [];
    let kind = 0;
    // Ends in one of two ways: kind 3 closes the show after its coins, or the kinds run out and
    // 'die_fail' plays without paying.
    for (let step = 0; kind !== LAST_KIND; step++) {
      kill.pay.renew();
      SoundMgr.playSound('ydn_die_span');
      yield new Act(db, 'die_span').end;
      if (kinds[step] === undefined) {
        yield new Act(db, 'die_fail').end;
        break;
      }
      kind = kinds[step] + 1;
      const coins = Math.floor((rates[step] ?? 0) * shot);
      SoundMgr.playSound(`ydn_die${kind}`);
      const deed = new Act(db, `die_show${kind}`);
      yield deed.at('bao');
      const burst = { time: kind, userid: kill.userId, coins, bulletCost: shot, font: 'font4' };
      _Notification_.send(NotifyEnum.ACT_FLYCOIN, burst);
      // Here `rate` adds up coins, with the shot cost already multiplied in, where the other show
      // adds the bare rates.
      this.rate += coins;
      counter.addCoin(coins);
      yield deed.end;
    }
    // Loops without end, so she keeps moving with her counter during the flight home.
    db.play('ban', 0);
  }
}
