import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import type { AppMsg } from '../../src/proto';
import type { Session } from '../connection';
import { amountOf, give, type PlayerData, playerInfo } from '../player';
import { bossLuckOf, type Power, powerOf } from '../powers';
import { type Gear, gearOf } from './gear';
import { gunsOf } from './guns';
import type { BossLuck } from './odds';
import type { Room } from './Room';
import { rules } from './rules';
import { Trigger } from './Trigger';

const ENERGY_ROOMS: ReadonlySet<number> = new Set([
  Type.EnergyRoom_Normal,
  Type.EnergyRoom_Middle,
  Type.EnergyRoom_High,
  Type.WorldB1Room_Energy,
  Type.BossNengHeCall_Normal,
  Type.SpecialNormal_Normal,
  Type.SpecialNormal_Middle,
  Type.SpecialNormal_High,
]);
/** What a room is played for. */
export const purseOf = (roomType: number): 'coins' | 'energys' => (ENERGY_ROOMS.has(roomType) ? 'energys' : 'coins');

/** What a seat plays for, as an item. */
export const purseItem = ({ purse }: Pick<Seat, 'purse'>): number =>
  purse === 'coins' ? PropEnum.GOLD : PropEnum.ENERGY;

/** The free card runs the same skill as the paid one. */
const SAME: Readonly<Record<number, PropEnum>> = {
  [PropEnum.FREE_RAGE]: PropEnum.RAGE,
  [PropEnum.FREE_CLONE]: PropEnum.CLONE,
};

/** A player's place in a room. It stays his for a while when his line breaks. */
export class Seat {
  /** Proves the player to the room: it stands in the address that only he was given. */
  readonly ticket = crypto.randomUUID();
  readonly purse;
  connection?: Session;
  /** He has come back after his line broke, and still has a pond on his screen. */
  isBack = false;
  /** His screen shows the room: from now on he hears of everything. */
  ready = false;
  /** The others know of him. */
  introduced = false;
  /** What happened while his screen loaded. */
  held: Uint8Array[] = [];
  /** The fish that he was shown when he came. */
  shown: ReadonlySet<number> = new Set();
  /** They stood in ice. */
  sawIce = false;

  gunId: number;
  readonly trigger = new Trigger();
  /** Skills that run, by the card that started them, and for how many milliseconds more. */
  readonly skills = new Map<number, number>();
  /** Fish that his guns are locked on, by gun. */
  readonly locks = new Map<number, number>();
  /** The bonus card in use, and what it adds to every shot. */
  card = 0;
  gunAdd = 0;
  /** With which level of resonance he rages. */
  private rageLevel = 0;
  /** What his equipment does here. */
  gear: Gear;
  bossLuck: BossLuck;
  /** Effects that were looked up: every shot asks for some. */
  private readonly powers = new Map<Power, number>();

  /** Milliseconds since his line broke, his last hit, his last skill, rage and help, and since all were told what he has. */
  away = 0;
  idle = 0;
  sinceSkill = Number.POSITIVE_INFINITY;
  sinceRage = Number.POSITIVE_INFINITY;
  sinceHelp = Number.POSITIVE_INFINITY;
  /** Milliseconds that his secretary still helps. */
  help = 0;
  untold = 0;
  /** His own counter is to be set right at the next pause. */
  isStale = false;
  broke = false;
  /** Server seconds from which relief can be claimed. */
  reliefAt = -1;

  constructor(
    readonly room: Room,
    readonly position: number,
    readonly player: PlayerData,
    readonly isBot = false,
  ) {
    this.purse = purseOf(room.type);
    this.gear = gearOf(player);
    this.bossLuck = bossLuckOf(player, this.purse);
    const [lowest, highest] = gunsOf(room.type);
    this.gunId = Math.max(lowest, Math.min(highest, player.gunId, player.maxGunId));
  }

  /** What he plays with: coins, energy, or in some rooms an item. */
  get coins(): number {
    const item = rules.get(this.room.type)?.purse;
    return item ? amountOf(this.player, item) : this.player[this.purse];
  }
  set coins(coins: number) {
    const item = rules.get(this.room.type)?.purse;
    if (item) give(this.player, item, coins - this.coins);
    else this.player[this.purse] = coins;
  }

  /** Whether gold that he gets here belongs to what he plays with. */
  get playsForGold(): boolean {
    return this.purse === 'coins' && !rules.get(this.room.type)?.purse;
  }

  /** New equipment does new things, and what has ended does nothing any more. */
  refit(): void {
    this.gear = gearOf(this.player, this.rageLevel);
    this.bossLuck = bossLuckOf(this.player, this.purse);
    this.powers.clear();
    this.room.tell('SkillBuff', { userid: this.player.id, ...this.gear });
  }
  /** Rage with resonance makes his shots dearer, and worth more. */
  rage(level: number): void {
    if (level === this.rageLevel) return;
    this.rageLevel = level;
    this.gear.costAdd = gearOf(this.player, level).costAdd;
    this.room.tell('SkillBuff', { userid: this.player.id, ...this.gear });
  }
  /** How strong an effect of his equipment and talents is here. */
  power(effect?: Power): number {
    if (!effect) return 0;
    const power = this.powers.get(effect) ?? powerOf(this.player, effect);
    this.powers.set(effect, power);
    return power;
  }
  isRunning(skill: PropEnum): boolean {
    return [...this.skills.keys()].some((card) => (SAME[card] ?? card) === skill);
  }
  info(): AppMsg.PlayerInfo {
    return Object.assign(playerInfo(this.player), this.gear, rules.get(this.room.type)?.info?.(this), {
      position: this.position,
      coins: this.coins,
      gunId: this.gunId,
      items: [...this.skills.keys()]
        .map((card) => SAME[card] ?? card)
        .concat(this.help > 0 ? this.player.secretaryId : []),
      lockRelation: [...this.locks]
        .map(([gunIndex, fishId]) => ({ gunIndex, fishId }))
        .filter(({ fishId }) => this.room.pond.fish.has(fishId)),
    });
  }
}
