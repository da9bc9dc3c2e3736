/*
 * Runs a pond that feeds itself. `prepare` loads the tables, fills the configuration and seats
 * four players, and must finish before a room starts. Once the seats' display reports that it is
 * ready, `begin` sets up guns and coins, subscribes to hits and boss shows and starts the frame
 * loop. From then on `live` clears dead fish, refills the pond and fires for the other seats,
 * while hit messages lead to `mayCatch`.
 */
import { PATHS } from '../config/data/paths';
import { PropEnum } from '../config/enums/items';
import { AddFishType } from '../config/enums/pond';
import { loadTables, parseTables } from '../config/tables';
import { CONFIG } from '../core/CONFIG';
import * as bag from '../core/config/bag';
import * as guns from '../core/config/guns';
import { registerModels } from '../core/model';
import { Roomer } from '../core/model/Roomer';
import { RoomModel } from '../core/model/RoomModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { getRoomEnds, getRoomGroupByServer } from '../core/res/bossArt';
import { Director } from '../core/screens/Director';
import { openPayout } from '../core/session/payouts';
import { um } from '../core/session/player';
import { stage } from '../engine/display';
import { loadGroup, makeGroup } from '../engine/resources';
import { onFrame, setTimer } from '../engine/ticker';
import { getActionByUid } from '../room/actors/targets';
import { RoomBase } from '../room/base/RoomBase';
import { BossShows } from '../room/boss/BossShows';
import type { ShownKill } from '../room/boss/KillShow';
import { BaseRoomUI } from '../room/hud/BaseRoomUI';
import { superFishDeadHandler } from '../room/shows/flights/flyOut';

const OWN = 1;
const PURSE = 1e12;
const CATCH = 0.2;
/** Small fish are many, large ones few. */
const KINDS = [30, 37, 38, 39, 40, 41, 38, 39, 40, 41, 36, 32, 29, 33, 30, 38, 40, 41, 39, 28, 24, 31];

/** Seats alone. */
class TrialUI extends BaseRoomUI {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.gunTemp();
  }
}

/** A pond without a server: fish come by themselves, four seats fire, and a hit is a catch now and then. */
export class TrialRoom extends RoomBase {
  private hud!: BaseRoomUI;
  /**
   * Small fish and bosses share this counter, so no two fish get the same uid; the first has 1.
   */
  private lastUid = 0;
  /** Whether the other seats fire, too. */
  crowded = false;
  private sinceShot = 0;

  static async prepare(): Promise<void> {
    await loadTables();
    parseTables();
    const { width, height } = stage;
    // For a key in more than one source the later one wins. A stage of 1920 by 1080 gives 1.5 for
    // both ratios.
    Object.assign(CONFIG, { width, height, ratioW: width / 1280, ratioH: height / 720 }, bag, guns);
    Director.initFramework(stage);
    registerModels();
    um().setUserId(OWN);
    um().setRoomType(1);
    um().setCurSkinId(20000);
    um().setCoins(PURSE);
    for (let seat = 0; seat < 4; seat++) {
      // Ids run from 1 to 4 for seats 0 to 3, so seat 0 belongs to the local user set above.
      const roomer = new Roomer(
        OWN + seat,
        seat,
        `渔夫${seat + 1}`,
        20,
        PURSE,
        0,
        [],
        [],
        0,
        20000,
        0,
        1,
        0,
        '',
        0,
        20,
      );
      Director.getModelByKey(RoomModel).addRoomer(roomer);
    }
  }

  constructor(private readonly wanted = 60) {
    super();
  }

  override initRoomUI(): void {
    this.hud = this.makeHud();
    // Subscribed before the display is added, as adding it may already set off the message.
    _Notification_.subscrib(NotifyEnum.ROOM_UI_INIT_END, () => this.begin());
    this.addChild(this.hud);
  }
  protected makeHud(): BaseRoomUI {
    return new TrialUI();
  }
  override getRoomUI(): BaseRoomUI {
    return this.hud;
  }
  private begin(): void {
    const roomers = Director.getModelByKey(RoomModel).getRoomerList();
    this.resetView(false, roomers, 0);
    for (const roomer of roomers) {
      this.hud.guns.changeGunSkin(roomer, false);
      this.hud.guns.updateGunPow(roomer.getRoomPos(), 0);
      this.hits.setRoomerCoins(roomer.getRoomPos(), roomer.getCoins());
    }
    _Notification_.subscrib(NotifyEnum.HIT_FISH, ({ fId }: { fId: number }) => this.mayCatch(fId));
    const shows = new BossShows(this);
    _Notification_.subscrib(NotifyEnum.RGAME_START_NEWFUN_SHOW, ({ type, params }) =>
      shows.start(type, params as ShownKill),
    );
    this.startRoom();
    onFrame(this.live, this);
  }

  private live(ms: number): void {
    const fish = this.getFishList();
    // Backwards, since `splice` shifts the entries behind the one it removes.
    for (let i = fish.length - 1; i >= 0; i--) {
      if (!fish[i].getActionAlive()) fish.splice(i, 1)[0].getActor().poolPushFish();
    }
    // `addAny` has to lengthen this very list at once, or the loop would not end.
    while (fish.length < this.wanted) this.addAny();
    this.sinceShot += ms;
    if (!this.crowded || this.sinceShot < CONFIG.GUN_FRAME_TIME) return;
    // Keeps the remainder and fires one volley however long the frame was: with a gun time of 200,
    // 450 leaves 50.
    this.sinceShot %= CONFIG.GUN_FRAME_TIME;
    // Seat 1 gets -60 to 60, seats 2 and 3 get 120 to 240. Seat 0 is skipped below, being the
    // local player's.
    const angle = (seat: number): number => (seat < 2 ? -60 : 120) + Math.random() * 120;
    for (const roomer of Director.getModelByKey(RoomModel).getRoomerList()) {
      const seat = roomer.getRoomPos();
      if (seat) this.fire.otherGunFire(roomer, seat, angle(seat));
    }
  }
  /** A boss stands in the middle; after a while it is killed, for a fortune. */
  showBoss(fishId: number, killed = 0, steps = 4, result?: string): void {
    const BOSS_WAY = 900004;
    makeGroup('trialBoss', [...getRoomGroupByServer([fishId], 1), ...getRoomEnds([fishId])], true);
    const appear = (): void => {
      const uid = ++this.lastUid;
      this.arrivals.addWarHeadBossFish(AddFishType.FISH, fishId, [uid], BOSS_WAY);
      // With `killed` at 0 the boss stays alive. An omitted `result` arrives as undefined and
      // takes the default of `killBoss`.
      if (killed) setTimer(() => this.killBoss(uid, steps, result), killed);
    };
    loadGroup('trialBoss', { done: appear });
  }
  private killBoss(uid: number, effect: number, result = '[[10,20,30],[5,5,5,5],[-1,-1,7]]'): void {
    const roomer = this.getMyRoomer();
    const items = [{ itemId: PropEnum.GOLD, count: 300_000_000 }];
    const kill = { userId: OWN, items, effect, bulletCost: 100_000, result, pay: openPayout(OWN, 300_000_000) };
    const fish = this.getFishList();
    if (roomer) superFishDeadHandler(fish, getActionByUid(fish, uid), roomer, kill, this);
  }
  private addAny(): void {
    const way = PATHS[Math.floor(Math.random() * PATHS.length)];
    // Repeated entries act as weights: 38 stands 3 times among 22, 24 only once.
    const kind = KINDS[Math.floor(Math.random() * KINDS.length)];
    // Lets new fish start at different ages instead of all at 0: if the `d` values add up to 1000,
    // the age lies between 0 and 800.
    const age = Math.random() * 0.8 * way.points.reduce((sum, { d }) => sum + d, 0);
    this.arrivals.addUnitFish(AddFishType.FISH, [++this.lastUid], kind, way.id, ...way.start, age);
  }
  private mayCatch(uid: number): void {
    const fish = this.getFishList();
    const action = getActionByUid(fish, uid);
    // About one hit in five goes on; a fish no longer in the list is ignored.
    if (!action || Math.random() > CATCH) return;
    // Out of the list first, so `live` does not pool the fish while it plays its death, and a
    // second hit finds nothing.
    fish.splice(fish.indexOf(action), 1);
    action.pause();
    action.getActor().playDead();
  }
}
