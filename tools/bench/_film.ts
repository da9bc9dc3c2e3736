/*
 * Sets up a trial pond in the browser against a fake server and a clock turned by hand, then puts
 * a film object on the window, with which a caller starts games, lets time pass and takes
 * pictures. Starting a game draws its outcome from the server's own tables and says it to the page
 * as a message; a game played in rounds is also kept as the current stake. While time passes frame
 * by frame, the page's requests are read and answered from that stake. All the setup is awaited at
 * the top level, so film appears on the window only after it is done.
 */
import { BONUSES } from '../../server/room/bonus';
import { ROUNDS, type Stake } from '../../server/room/rounds';
import { FunctionKillType } from '../../src/config/enums/pond';
import { T_Fish_Table } from '../../src/config/fish';
import { ROUND_IDS } from '../../src/config/rounds';
import { App } from '../../src/core/App';
import { playsForEnergy } from '../../src/core/config/rules';
import { RoomModel } from '../../src/core/model/RoomModel';
import { NetManager } from '../../src/core/net/NetManager';
import { Director } from '../../src/core/screens/Director';
import { coinsHere, openPayout } from '../../src/core/session/payouts';
import { um } from '../../src/core/session/player';
import { openStage } from '../../src/engine/app';
import { type Container, stage } from '../../src/engine/display';
import { handClock } from '../../src/engine/handClock';
import type { ResourceList } from '../../src/engine/resourceList';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { loadTextFonts } from '../../src/engine/text';
import { ticker } from '../../src/engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { BossManager } from '../../src/room/classic/BossManager';
import { GAMES } from '../../src/room/games/games';
import type { BaseRoomUI } from '../../src/room/hud/BaseRoomUI';
import { RoomUI } from '../../src/room/hud/RoomUI';
import { playSmallAct } from '../../src/room/shows/wins/bossShows';
import { EnergyRoomUI } from '../../src/room/variants/energy/EnergyRoomUI';
import { TotalWin } from '../../src/room/variants/energy/TotalWin';
import { TrialRoom } from '../../src/stage/TrialRoom';
import { openTrialDesk } from '../../src/stage/trialDesk';
import { FakeServer } from '../../test/stage/socket';

/** A pond in which bonus games play by the server's rules, picture by picture: nothing moves until it is told to. */
const PACK = '/build/pack/';
const FRAME = 1000 / 60;
/** The own seat, and the one that the others' games are played from. */
const [ME, OTHER] = [1, 2];
/**
 * The price of one shot. Rates are counted in shots, so a rate of 30 pays 30 * 100,000 =
 * 3,000,000.
 */
const PRICE = 100_000;
const FISH = 20;
/** What the server tells of them is no game: their numbers aren't those of fish. */
const PLAIN: ReadonlySet<number> = new Set([FunctionKillType.SLOT2, FunctionKillType.SLOT3, FunctionKillType.LASER]);
/**
 * Comes from room in the page's query; a missing, zero or unreadable number gives room 4.
 */
const ROOM = Number(new URLSearchParams(location.search).get('room')) || 4;
const isEnergy = playsForEnergy(ROOM);
const brought = (name: string): Promise<void> => new Promise((done) => loadGroup(name, { done: () => done() }));

// Callbacks handed to it from here on are dropped, so no frame of the browser's moves the pond
// beside the hand-turned clock. It stands before the stage is opened, so that a request made there
// is dropped too.
window.requestAnimationFrame = () => 0;
const clock = handClock();
const server = new FakeServer();
useResourceList((await (await fetch(`${PACK}default.res.json`)).json()) as ResourceList, PACK);
const frame = Object.assign(document.createElement('div'), { style: 'position:fixed;inset:0;overflow:hidden' });
document.body.append(frame);
const app = await openStage(frame);
ticker.ahead = () => 0;
await loadTextFonts();
for (const name of ['common', 'commonui', 'fishing', 'fishes', 'strikes']) await brought(name);
await TrialRoom.prepare();
um().setRoomType(ROOM);
App.SERVER_IP = 'hall:1';
NetManager.initNet(App.SERVER_IP, 0);
server.last.open();
NetManager.settled = true;
/** With the cards and keys of a real pond. */
class FilmRoom extends TrialRoom {
  protected override makeHud(): BaseRoomUI {
    return isEnergy ? new EnergyRoomUI() : new RoomUI();
  }
}
const room = new FilmRoom(FISH);
Director.getGameLayer().addChild(room);
room.initView();
openTrialDesk(room, [isEnergy ? TotalWin : BossManager]);
room.getRoomUI().messageGroup.visible = false;
const me = room.getMyRoomer();
if (me) {
  me.setSoonKill(1);
  me.setRainKill(1);
  room.getRoomUI().skills.checkSuperSKillBtn(me);
}

/** In the currency that the pond plays for. */
const gold = (rate: number) => (rate ? [{ itemId: coinsHere(), count: rate * PRICE }] : []);
/**
 * The latest game that is played in rounds. A game without rounds leaves it as it is, and once it
 * is over its requests get no answer.
 */
let stake: Stake | undefined;
/**
 * Index of the next message to look at in what the page has sent. It only grows, so no request is
 * answered twice.
 */
let heard = 0;
/**
 * From 0 on, each Math.random within a round's play gives this very number.
 */
let luck = -1;
/** Answers what a game has asked since. */
const answer = (): void => {
  const { sent } = server.last;
  for (; heard < sent.length; heard++) {
    const { message } = sent[heard];
    if (message instanceof AppMsg.UserRoomStateRes)
      console.log(`over after ${(clock.now / 1000).toFixed(1)} s: ${message.endRate} shots`);
    // Such messages still count as heard: a request that comes without an open stake isn't
    // answered later either.
    if (!(message instanceof AppMsg.FishGameRoundReq) || !stake || stake.isOver) continue;
    const { random } = Math;
    // The dice are fixed for this one play alone and are put back before the answer is said, so
    // that the page goes on with real ones.
    if (luck >= 0) Math.random = () => luck;
    const told = ROUNDS[stake.type].play(stake, message.type);
    Math.random = random;
    console.log(`asks ${message.type}, hears ${JSON.stringify(told)}`);
    const id = stake.type === FunctionKillType.LUCKY_FENGHUANG ? Id.FHGameRoundRes : Id.FishGameRoundRes;
    // The stake is read after the play, which may have ended it. Only the answer that ends it
    // carries the win; those before carry an empty list.
    server.last.say(id, { id: ROUND_IDS[stake.type], ...told, addItem: stake.isOver ? gold(stake.rate) : [] });
  }
};

/**
 * A wish that isn't empty goes out as the param in place of the drawn one. The score is the rate
 * to draw for, and other gives the game to the second seat.
 */
interface Wish {
  wish: string;
  score: number;
  other: boolean;
  /** Below 0 the dice fall as they like. */
  luck: number;
}
const film = {
  // Answers with a line on what was started. A fish with neither game nor drawn outcome is played
  // straight in the room, with no message; all else reaches the page as a hit from the server.
  async begin(type: number, { wish, score, other, luck: fixed }: Wish): Promise<string> {
    luck = fixed;
    const game = GAMES.get(type);
    // Else time would pass while art and script arrive.
    if (game) await Promise.all([game.view(), game.badge?.(), brought(game.group)]);
    await film.pass(1500);
    const begun = ROUNDS[type]?.begin(score, PRICE);
    // The bonus table is asked only if the type has no rounds, so a game's outcome is drawn once.
    const drawn = begun ?? BONUSES.find((one) => one.type === type)?.bonus.draw(score, PRICE);
    const roomer = Director.getModelByKey(RoomModel).getRoomerById(other ? OTHER : ME);
    if (!game && !drawn && !PLAIN.has(type) && T_Fish_Table.getVoByKey(type) && roomer) {
      const pay = openPayout(roomer.getUserId(), score * PRICE);
      const caught = { room, roomer, items: gold(score), pay, fishId: type, bulletCost: PRICE, effect: 13 };
      playSmallAct(caught, [600, 300]);
      return `fish ${type}`;
    }
    // What was drawn may pay another rate than the score asked for; the score counts only where
    // nothing was drawn.
    const rate = drawn?.rate ?? score;
    // With a wish the stake stays open even if the game was over as it began, so that requests
    // from the wished game are still answered.
    if (begun)
      stake = {
        type,
        price: PRICE,
        purse: 'coins',
        rate,
        base: begun.base ?? rate,
        step: 0,
        isOver: !wish && begun.isOver,
      };
    // A wish that reads as a number is sent as the effect too: "3" gives effect 3, any other text
    // gives 0.
    const param = wish || JSON.stringify(drawn?.param);
    // A game with rounds ahead pays with its last answer, so its hit brings nothing yet.
    const getItems = begun && !begun.isOver ? [] : gold(rate);
    const userId = other ? OTHER : ME;
    server.last.say(Id.FunctionFishHitRes, {
      userId,
      fishFunctionType: type,
      param,
      effect: Number(wish) || 0,
      getItems,
    });
    return `${param}, ${rate} shots`;
  },
  /** How another seat's game has ended. */
  async end(type: number, endRate: number): Promise<void> {
    const roomState = GAMES.get(type)?.gid ?? type;
    // Seats are counted from 0 here and users from 1, so user 2 sits on seat 1.
    server.last.say(Id.UserRoomStateRes, { seatId: OTHER - 1, roomState, endRate, items: gold(endRate) });
  },
  async pass(ms: number): Promise<void> {
    // The last step is cut to what is left: 40 ms pass as 16.67, 16.67 and 6.67.
    for (let left = ms; left > 0; left -= FRAME) {
      clock.pass(Math.min(left, FRAME), FRAME);
      answer();
      // Pictures that were asked for come in meanwhile.
      await new Promise((done) => setTimeout(done));
    }
  },
  async shoot(): Promise<string> {
    // No browser frame draws the stage, so it is drawn here, in the same task in which the canvas
    // is read: a WebGL canvas may lose its picture afterwards.
    app?.renderer.render(stage);
    return app?.canvas.toDataURL('image/jpeg', 0.85) ?? '';
  },
  /** Where a part stands on the page. */
  async find(name: string): Promise<{ x: number; y: number } | undefined> {
    app?.renderer.render(stage);
    const all = (node: Container): Container[] =>
      node.children.filter(({ visible }) => visible).flatMap((child) => [child, ...all(child)]);
    // Parents come before their children and lower siblings before upper ones, so the last match
    // is the one drawn on top. Whatever lies below a hidden part is left out.
    const found = all(stage).findLast(({ label }) => label === name);
    if (!found || !app) return undefined;
    const { x, y, width, height } = found.getBounds();
    const page = app.canvas.getBoundingClientRect();
    // Page pixels for one unit of the stage. At 0.5, a part at x 100 that is 40 wide has its
    // middle (100 + 20) * 0.5 = 60 pixels from the canvas's left edge.
    const scale = page.width / stage.width;
    return { x: page.x + (x + width / 2) * scale, y: page.y + (y + height / 2) * scale };
  },
};
export type Film = typeof film;
Object.assign(window, { film, run: film.pass });
