import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import type { ShowRoom } from '../ShowRoom';
import { middle } from '../Spotlight';
import { Turns } from '../Turns';
import { SpecialBossEffect } from './SpecialBossEffect';
import { SpecialEffect } from './SpecialEffect';

/** From this kind on a catch is a boss. */
const BOSS = 4;

let boss: SpecialBossEffect | undefined;
const turns = new Turns(() => boss?.isPlaying, middle);
let idle: SpecialEffect[] = [];

export const playEndSpecialPan = (): void => turns.next();
export const playEndSpecialCaipan = (plate: SpecialEffect): void => {
  plate.stop();
  idle.push(plate);
};

/** Shows a catch of the special rooms: small ones side by side, bosses one after the other. */
export const specialPan = (
  kind: number,
  items: readonly Reward[],
  roomer: Roomer,
  room: ShowRoom,
  plateKey: string,
  _onEnd: unknown = null,
  _flyAndSync = true,
  delay = 0,
): void => {
  if (kind < BOSS) {
    const plate = idle.pop() ?? new SpecialEffect(playEndSpecialCaipan);
    plate.play(kind, items, roomer, room, plateKey);
    return;
  }
  boss ??= new SpecialBossEffect(playEndSpecialPan);
  turns.ask(() => boss?.play(kind, items, roomer, room, plateKey), delay);
};

/** The room closes. */
export const clearSpecialPanList = (): void => {
  turns.clear();
  boss?.destroy();
};
export const clearSpecialCaipanList = (): void => {
  for (const plate of idle) plate.destroy();
  idle = [];
};
