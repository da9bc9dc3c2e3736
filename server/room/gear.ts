import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table, T_Msshow_Table } from '../../src/config/equipment';
import type { AppMsg } from '../../src/proto';
import type { Content } from '../connection';
import type { PlayerData } from '../player';
import { best, Power, powerOf, Resonance, resonanceOf } from '../powers';
import { starsOf } from '../stars';

/** Skills of guns and wings that a room plays. */
const PLAYED: ReadonlySet<number> = new Set([2, 6, 7, 8, 9, 13, 14, 18, 19, 20]);
const RAGES = [6, 7, 14, 19];
const RAINS = [9, 13];
const KILL_SOON = 18;
/** Wings that resonate strike harder, the more stars they have. */
const RESONANCE = [
  { stars: 9, power: 500 },
  { stars: 6, power: 300 },
  { stars: 4, power: 200 },
  { stars: 2, power: 100 },
];
const RAGE_POWER = 1;
/** Divine weapons: what their two skills strike with, and how often more. */
const [RAIN_POWER, RAIN_USES, KILL_POWER, KILL_USES] = [1064, 1065, 1066, 1067];
const HELP = 301;
const HELP_SECONDS = 10;
const HELP_PAUSE = 30;

/** The two strikes of wings and of divine weapons. */
const [FIRST, SECOND] = [0, 1];

/** What a player's equipment does in a room, as the client is told it. */
export type Gear = Content<AppMsg.SkillBuff> & { list: number[]; skillMaxNum: number[]; costAdd: number };

/** `rageLevel` is the level of resonance that his last rage was used with. */
export const gearOf = (player: PlayerData, rageLevel = 0): Gear => {
  const { items, skinId, wingId, weaponId, secretaryId } = player;
  const starOf = (itemId: number): number => items[itemId]?.lv ?? 0;
  const worn = [
    { id: skinId, piece: T_GunShow_Table.getVoByKey(skinId) },
    { id: wingId, piece: T_FlyShow_Table.getVoByKey(wingId) },
  ].flatMap(
    ({ id, piece }) => piece?.icSkill.map((skill, at) => ({ skill, stars: piece.skStar[at], star: starOf(id) })) ?? [],
  );
  /** The value of a skill, whatever effect carries it. */
  const power = (skills: readonly number[], effect?: number): number =>
    Math.max(
      0,
      ...worn
        .filter(({ skill }) => skills.includes(skill))
        .map(({ stars, star }) => best(stars, effect ?? stars[0][0], star)),
    );
  const [rain, kill] = T_GBShow_Table.getVoByKey(weaponId)?.skStar ?? [[], []];
  const help = T_Msshow_Table.getVoByKey(secretaryId)?.skStar[0] ?? [];
  const weaponStar = starOf(weaponId);
  const msSkillAdd = Math.round(100 * best(help, HELP, starOf(secretaryId)));
  const { wings } = starsOf(player);
  const ksPow = Math.max(power([KILL_SOON]), RESONANCE.find(({ stars }) => wings >= stars)?.power ?? 0);
  const rage = resonanceOf(player, Resonance.Guns, FIRST, rageLevel).power;
  const [wing, wing2, weapon, weapon2] = [Resonance.Wings, Resonance.Weapons].flatMap((kind) =>
    [FIRST, SECOND].map((strike) => resonanceOf(player, kind, strike)),
  );
  /** Resonance makes a strike dearer, and what it brings with it. */
  const raised = (shots: number, resonance: { power: number }): number =>
    Math.round(shots * Math.max(1, resonance.power));
  const skills = worn.map(({ skill }) => skill).filter((skill) => PLAYED.has(skill) && skill !== KILL_SOON);
  return {
    list: ksPow ? [...skills, KILL_SOON] : skills,
    costAdd: Math.round(100 * (1 + Math.max(1, power(RAGES, RAGE_POWER)))) + rage,
    itemLiveAdd: powerOf(player, Power.LongerCards),
    frPow: raised(power(RAINS), wing),
    ksPow: raised(ksPow, wing2),
    gbFrSkillPow: raised(best(rain, RAIN_POWER, weaponStar), weapon),
    gbKsSkillPow: raised(best(kill, KILL_POWER, weaponStar), weapon2),
    // The client adds what talents give.
    skillMaxNum: [
      1 + wing.uses,
      1 + wing2.uses,
      1 + best(rain, RAIN_USES, weaponStar) + weapon.uses,
      1 + best(kill, KILL_USES, weaponStar) + weapon2.uses,
    ],
    msSkillAdd,
    msSkillSecs: msSkillAdd && HELP_SECONDS,
    msSkillCD: msSkillAdd && HELP_PAUSE,
  };
};
