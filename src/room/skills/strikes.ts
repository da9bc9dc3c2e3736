import { CONFIG } from '../../core/CONFIG';
import type { Roomer } from '../../core/model/Roomer';
import { loadedArt, loadedClips } from '../../core/motion/art';
import { Act, moved, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { clipFiles, dbFiles } from '../../core/res/ResUtils';
import { weaponArt } from '../../core/res/skillArt';
import type { Payout } from '../../core/session/payouts';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { isMe } from '../../core/ui/me';
import { type Container, type PointData, stage } from '../../engine/display';
import { tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { PointsAction } from '../actors/PointsAction';
import { Props } from '../shows/Props';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { shakeWith } from '../shows/shaking';
import { WeaponBlow } from './WeaponBlow';

/** A fish that a seat's area skill strikes. */
export interface Strike {
  /** 1 fire rain, 2 and 3 kill-soon; 4 and 5 the same of a divine weapon. */
  type: number;
  action: PointsAction;
  /** Which of the struck fish it is. */
  index: number;
  roomer: Roomer;
  room: ShowRoom;
  /** How many shots the skill has cost. */
  share: number;
}
/** A divine weapon goes off by itself. */
export interface SuperKillShow {
  weaponId: number;
  roomer: Roomer;
  room: ShowRoom;
  coins: number;
  cost: number;
  pay: Payout;
}

const LANDS = { rain: 11, kill: 12 };
/** Milliseconds that anything flies, at least and at most. */
const [SHORT, LONG] = [100, 1250];
/** Plain stars of fire turn by so many degrees a millisecond. */
const SPIN = 0.3;
const notify = (id: NotifyEnum, data: unknown): void => _Notification_.send(id, data);

/** The kill-soon of this player's wings, which all seats show here. */
const BOLTS = [
  { below: 2, orbs: 'killsoon_ball', burst: 'killsoon_bao', blow: 'killsoon_bao' },
  { below: 4, orbs: 'killsoon_ball1', burst: 'killsoon_bao1', blow: 'killsoon_bao' },
  { below: Number.POSITIVE_INFINITY, orbs: 'killsoon_ball1', burst: 'killsoon_bao2', blow: 'enter' },
];

const boltOf = () => BOLTS.find(({ below }) => CONFIG.killSoonIndex < below) ?? BOLTS[0];
const RAIN = 'ef_fireRain';
const burstOf = (roomer: Roomer): string => (roomer.getJRainKill() ? 'fireRain_bao1' : 'fireRain_bao');

/** What the strikes of a seat are drawn with: nobody else at the table may have them. */
export const armsOf = (roomer: Roomer): string[] => {
  const { orbs, burst } = boltOf();
  return [
    ...(roomer.getSoonKill() ? [...clipFiles(orbs), ...dbFiles(burst)] : []),
    ...(roomer.getRainKill() || roomer.getJRainKill() ? [...clipFiles(RAIN), ...dbFiles(burstOf(roomer))] : []),
    ...(roomer.getGBId() ? [...dbFiles(weaponArt(roomer, 'soon')), ...dbFiles(weaponArt(roomer, 'rain'))] : []),
  ];
};

/** What is heard as a strike lands; the rain's stars bring their own. */
const BLOWS: Readonly<Record<number, string>> = { 2: 'dm_boom', 3: 'dm_boom', 4: 'zd_boom', 5: 'cycle_bomb' };

/** One strike on its way. The server settles it when the striker's own show says that it has landed. */
class StrikeShow {
  private readonly props = new Props();
  private readonly isOwn: boolean;
  private readonly uid: number;
  private readonly target: PointData;
  private readonly giveUp: () => void;
  private calm = (): void => {};
  private held = false;
  private dark = false;

  constructor(
    private readonly strike: Strike,
    over: (show: StrikeShow) => void,
  ) {
    const fish = strike.action.getActor();
    this.isOwn = isMe(strike.roomer.getUserId());
    this.uid = fish.getUniqId();
    this.target = fish.lockPoint();
    const script = [this.rain, this.bolt, this.bolt, this.rainOfWeapons, this.weapon][strike.type - 1] ?? this.bolt;
    this.giveUp = run(script.call(this), () => {
      if (this.isOwn) notify(NotifyEnum.KILL_ANI_COM, { type: strike.type === 3 ? 2 : strike.type });
      this.clear();
      over(this);
    });
  }
  clear(): void {
    this.giveUp?.();
    this.calm();
    this.letGo();
    this.props.clear();
  }

  // ── Three ways to strike ───────────────────────────────────────────────────

  private *rain(): Script {
    const { roomer, room } = this.strike;
    const golden = roomer.getJRainKill() !== 0;
    const burst = burstOf(roomer);
    yield loadedClips(RAIN);
    yield loadedArt(burst);
    SoundMgr.playSound('byj_star');
    const from = this.muzzle(50);
    const layer = room.getEffectLayer();
    layer.addChildAt(this.props.clip(RAIN, 'fireRain_cx', from), 0);
    const star = this.props.clip(RAIN, golden ? 'fireRain_bullet1' : 'fireRain_bullet', from);
    star.rotation = Math.atan2(this.target.y - from.y, this.target.x - from.x);
    layer.addChild(star);
    yield moved(this.fly(star, 2, golden ? 0 : SPIN));
    this.props.drop(star);
    SoundMgr.playSound('byj_end');
    const blast = this.props.armature(burst, this.target);
    blast.timeScale = 1.5;
    (golden ? room.getActLayer() : layer).addChildAt(blast, 0);
    yield* this.hit(blast, 'fireRain_bao', LANDS.rain);
  }
  private *bolt(): Script {
    const { room } = this.strike;
    const look = boltOf();
    this.hold();
    yield loadedClips(look.orbs);
    yield loadedArt(look.burst);
    SoundMgr.playSound('zlj_ing');
    this.darken(this.isOwn);
    const layer = room.getEffectLayer();
    const from = this.muzzle(180);
    const { x, y } = this.target;
    const line = this.props.clip(look.orbs, 'killsoon_sd', from);
    line.pivot.x = 0;
    line.rotation = Math.atan2(y - from.y, x - from.x);
    line.scale.set(Math.hypot(x - from.x, y - from.y) / (line.width || 1), 1.3);
    layer.addChildAt(line, 0);
    for (const at of [from, this.target]) layer.addChildAt(this.props.clip(look.orbs, 'killsoon_ball', at, 1.5), 1);
    const blast = this.props.armature(look.burst, this.target, stage.height / 576);
    layer.addChildAt(blast, 2);
    yield* this.hit(blast, look.blow, LANDS.kill);
  }
  /** The weapon itself flies there, one of many in a rain. */
  private *rainOfWeapons(): Script {
    yield* this.throwWeapon(weaponArt(this.strike.roomer, 'rain'), LANDS.rain, 1.4, 1.5);
  }
  /** Alone it points at its fish, and has a strike of its own. */
  private *weapon(): Script {
    this.hold();
    yield* this.throwWeapon(weaponArt(this.strike.roomer, 'soon'), LANDS.kill, 1.2, 1.25, (from) => this.heading(from));
  }
  private *throwWeapon(
    art: string,
    report: number,
    speed: number,
    pace: number,
    heading = (_from: PointData) => 0,
  ): Script {
    yield loadedArt(art);
    const from = this.muzzle(50);
    const weapon = this.props.armature(art, from, 1.2);
    weapon.angle = heading(from);
    weapon.timeScale = pace;
    weapon.play('fly', 0);
    this.strike.room.getEffectLayer().addChildAt(weapon, 0);
    SoundMgr.playCatch('ddz25', this.isOwn);
    yield moved(this.fly(weapon, speed));
    weapon.angle = 0;
    weapon.timeScale = 1;
    yield* this.hit(weapon, art, report);
  }
  /** Upwards is 0. From the lower seats it never points into the edge below them. */
  private heading({ x, y }: PointData): number {
    const angle = (Math.atan2(this.target.x - x, y - this.target.y) * 180) / Math.PI;
    return y > stage.height / 2 && Math.abs(angle) < 180 ? Math.max(-90, Math.min(90, angle)) : angle;
  }

  private muzzle(up: number): PointData {
    const { x, y } = placeOf(this.strike.room, this.strike.roomer);
    return { x, y: y(up) };
  }
  /** In a straight line, so many pixels and degrees a millisecond. */
  private fly(one: Container, speed: number, spin = 0) {
    const { x, y } = this.target;
    const ms = Math.min(LONG, Math.max(SHORT, Math.hypot(x - one.x, y - one.y) / speed));
    return tween(one).to({ x, y, angle: one.angle + spin * ms }, ms);
  }
  private *hit(burst: ReturnType<Props['armature']>, animation: string, report: number): Script {
    const { room, roomer, action, share } = this.strike;
    this.calm = shakeWith(burst, room);
    const blow = new Act(burst, animation);
    notify(NotifyEnum.CREATE_LIANJI, { x: this.target.x, y: this.target.y, rate: share });
    const tell = (): void => {
      if (!this.isOwn) return;
      const landed = { type: report, fids: [this.uid], gunAdd: roomer.getGunAddCost() };
      NetManager.send(new AppMsg.UseKillSoonReq(landed), MsgActionDefine.UseKillSoonReq);
    };
    yield blow.at('shake_start');
    const sound = BLOWS[this.strike.type];
    if (sound) SoundMgr.playCatch(sound, this.isOwn);
    if (report === LANDS.rain) tell();
    if (this.isThere()) action.getActor().playHitEffect();
    yield blow.end;
    // The server lets a held fish swim on when it hears of this: here it has to stand as long, or it falls behind.
    this.letGo();
    if (report === LANDS.kill) tell();
  }

  private darken(on: boolean): void {
    if (on !== this.dark) notify(NotifyEnum.ROOMBG_DRAK, on);
    this.dark = on;
  }

  // ── The fish stands still meanwhile ────────────────────────────────────────

  private isThere(): boolean {
    const { action } = this.strike;
    return action.getActionAlive() && action.getActor().getUniqId() === this.uid;
  }
  private hold(): void {
    if (this.strike.action.getFrozen()) return;
    this.held = true;
    this.strike.action.pause();
  }
  private letGo(): void {
    if (this.dark) this.darken(false);
    if (!this.held) return;
    this.held = false;
    // A fish that was frozen meanwhile swims on when it thaws.
    if (this.isThere() && !this.strike.action.getFrozen()) this.strike.action.resume();
  }
}

const strikes = new Set<StrikeShow>();
export const playStrike = (strike: Strike): void => {
  strikes.add(new StrikeShow(strike, (show) => strikes.delete(show)));
};

const blows = new Set<WeaponBlow>();
export const playSuperKill = (show: SuperKillShow): void => {
  blows.add(new WeaponBlow(show, (blow) => blows.delete(blow)));
};
/** The room closes. */
export const clearStrikes = (): void => {
  for (const show of [...strikes, ...blows]) show.clear();
  strikes.clear();
  blows.clear();
};
