/*
 * Plays out a kill in which one fish takes others with it. killMany pairs each reported catch with
 * its fish and its winnings, then hands everything to the script play, which stops the fish, waits
 * for the art, shows lightning or a blast, and after a delay lets the victims die with their
 * payouts. A Bolts layer made for this one chain holds its effects and is destroyed when the chain
 * ends or is cancelled. The static set holds a cancel function for each running chain, so that
 * clearTimer can end them together.
 */
import { OneKillManyType as Chain } from '../../config/enums/pond';
import type { Reward } from '../../core/config/bag';
import { Log } from '../../core/Log';
import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { loadedClips } from '../../core/motion/art';
import { after, all, run, type Script, type Wait } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import type { Payout } from '../../core/session/payouts';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Clip } from '../../engine/clip';
import { Group, type PointData } from '../../engine/display';
import type { AppMsg } from '../../proto';
import { winningsOf } from '../base/control/winnings';
import type { RoomBase } from '../base/RoomBase';
import { fishDeadHandler } from '../shows/flights/flyOut';
import { playCaipan } from '../shows/plates/plates';
import type { PointsAction } from './PointsAction';
import { getActionByUid } from './targets';

/** How long the victims hang in the chain, and how long after their death the plate comes. */
const PACE: Readonly<Record<number, readonly [kill: number, plate: number]>> = {
  [Chain.ELECTRIC]: [800, 3000],
  [Chain.BOMB]: [600, 800],
  [Chain.CATCH_WHOLE]: [800, 600],
};
const LIGHTNING = { flash: 'electric', ball: 'electric_qiu', line: 'electric_line' };
const BLAST = 'bomb';
/** A bomb's coins burst all over the pond. */
const SCATTERED = 3;
const LARGE = 4;
const OPENING_RATE = 10;
const LINE_BREADTH = 1.3;

interface Victim {
  /** Nothing when the fish has left this pond already. */
  action: PointsAction | null;
  items: readonly Reward[];
  coins: number;
  pay: Payout;
}

/** Lightning, balls and blasts over the pond, gone with the chain that they belong to. */
class Bolts extends Group {
  private readonly endless: Clip[] = [];

  constructor(room: RoomBase) {
    super();
    this.width = this.height = 1;
    this.eventMode = 'none';
    room.getActLayer().addChild(this);
  }
  private make(art: string, { x, y }: PointData): Clip {
    const clip = this.addChild(new Clip(art));
    clip.pivot.set(clip.offsetX + clip.width / 2, clip.offsetY + clip.height / 2);
    clip.position.set(x, y);
    return clip;
  }
  /** It crackles until the victims die. */
  add(art: string, at: PointData): Clip {
    const clip = this.make(art, at);
    clip.play(1, -1);
    this.endless.push(clip);
    return clip;
  }
  calm(): void {
    // splice empties the list as it hands the clips over, so a second call finds nothing to
    // destroy twice. Clips from strike are not in the list and play on.
    for (const clip of this.endless.splice(0)) clip.destroy();
  }
  strike(art: string, at: PointData, rate?: number): Wait {
    // Nothing shows until a script waits on this. The function handed back removes the clip when
    // the wait is cut short.
    return (go) => {
      const clip = this.make(art, at);
      clip.scale.set(LARGE);
      if (rate) clip.rate = rate;
      clip.play(1, 1, () => {
        clip.destroy();
        go();
      });
      return () => clip.destroy();
    };
  }
  link(from: PointData, to: PointData): void {
    const line = this.add(LIGHTNING.line, from);
    // With the pivot at the art's left edge, the line turns and stretches away from its starting
    // point instead of around its middle.
    line.pivot.x = line.offsetX;
    line.rotation = Math.atan2(to.y - from.y, to.x - from.x);
    // From (100, 100) to (400, 500) the distance is 500, so art 250 wide is stretched by 2. A
    // width of 0 counts as 1, which keeps the division finite.
    line.scale.set(Math.hypot(to.x - from.x, to.y - from.y) / (line.width || 1), LINE_BREADTH);
  }
}

/** A fish that takes others with it: lightning, a bomb, a net over all. */
export class OneKillMany {
  private static readonly chains = new Set<() => void>();

  static killMany(
    room: RoomBase,
    userId: number,
    mainFishUid: number,
    catches: readonly AppMsg.FishingHit[],
    kind: number,
  ): void {
    const roomer = Director.getModelByKey(RoomModel).getRoomerById(userId);
    const fish = room.getFishList();
    const main = getActionByUid(fish, mainFishUid);
    // Without its main fish the chain still runs: play leaves out the effects, but the victims die
    // and pay as usual.
    if (!main) Log.warn('#--------warnning-----killMany--mainFish is null---id-->', mainFishUid);
    // A catch whose fish is gone stays in the list with a null action, so its coins still count
    // towards the total.
    const victims = catches.map(({ fishId, getItems }) => ({
      action: getActionByUid(fish, fishId),
      ...winningsOf(userId, getItems),
    }));
    // The server has killed them all: no paid shot may still meet one.
    for (const action of [main, ...victims.map((victim) => victim.action)]) action?.getActor().giveUp();
    const bolts = new Bolts(room);
    const { chains } = OneKillMany;
    const end = (): void => {
      bolts.destroy({ children: true });
      chains.delete(cancel);
    };
    const cancel = (): void => {
      stop();
      end();
    };
    // Registered before the script starts, so that even an end that comes at once finds the entry
    // to delete.
    chains.add(cancel);
    const stop = run(play(room, roomer, main, victims, kind, bolts), end);
  }
  /** -1 ends all that is still to come. */
  static clearTimer(_kind: number): void {
    for (const cancel of [...OneKillMany.chains]) cancel();
    OneKillMany.chains.clear();
  }
}

function* play(
  room: RoomBase,
  roomer: Roomer | null,
  main: PointsAction | null,
  victims: readonly Victim[],
  kind: number,
  bolts: Bolts,
): Script {
  // An unknown kind takes the times of CATCH_WHOLE. For ELECTRIC the plate comes 800 + 3000 = 3800
  // ms after the links are drawn.
  const [kill, plate] = PACE[kind] ?? PACE[Chain.CATCH_WHOLE];
  // The victims stop before the wait for the art, so the lock points read after it match where the
  // fish are seen.
  for (const { action } of victims) action?.pause();
  if (main) {
    main.pause();
    const at = main.getActor().lockPoint();
    if (kind === Chain.BOMB) {
      const swollen: Wait = (go) => {
        main.getActor().bombEffect(go);
        return () => {};
      };
      // The blast needs both: the swelling must be over and its art must be loaded.
      yield all(swollen, loadedClips(BLAST));
      SoundMgr.playSound('zd_boom');
      // Started as a script of its own, so the kill delay counts from the start of the blast and
      // not from its end.
      run(blast(bolts, at));
    } else {
      yield loadedClips(...Object.values(LIGHTNING));
      if (kind === Chain.ELECTRIC) SoundMgr.playSound('dm_boom');
      else yield bolts.strike(LIGHTNING.flash, at, OPENING_RATE);
      bolts.add(LIGHTNING.ball, at);
      for (const { action } of victims) {
        // The main fish can be among the victims, and a link from it to itself would have no
        // length.
        if (!action || action === main) continue;
        const there = action.getActor().lockPoint();
        bolts.link(at, there);
        bolts.add(LIGHTNING.flash, there);
      }
    }
  }
  const to = roomer ? room.seats.getRoomerPos(roomer) : ([0, 0] as const);
  const total = victims.reduce((sum, { coins }) => sum + coins, 0);
  // A bomb's coins go out as one burst for all: victims worth 100, 0 and 250 send a single 350.
  // Their items are then held back below, so that the same coins don't fly again from each fish.
  const isScattered = kind === Chain.BOMB && total > 0;
  if (roomer && isScattered) {
    const burst = { time: SCATTERED, userid: roomer.getUserId(), coins: total, bulletCost: roomer.getCurGunRate() };
    _Notification_.send(NotifyEnum.ACT_FLYCOIN, { ...burst, endPos: to });
  }
  yield after(kill);
  bolts.calm();
  for (const { action, items, pay } of victims) {
    const left = roomer && !isScattered ? items : null;
    fishDeadHandler(room.getFishList(), action, roomer?.getUserId() ?? 0, [...to], left, room, pay);
  }
  // Without a player or coins there is no plate, and the chain ends here, taking its remaining
  // effects along.
  if (!roomer || total <= 0) return;
  yield after(plate);
  playCaipan(room, roomer, total, `s_${kind}`);
}
function* blast(bolts: Bolts, at: PointData): Script {
  yield bolts.strike(BLAST, at);
}
