import type { Roomer } from '../model/Roomer';
import { ResUtils } from './ResUtils';

/** Numbers of the animations that a divine weapon's two skills are drawn with. */
type Art = Readonly<Record<number, readonly [killSoon: string, rain: string]>>;
const EIGHT: Art = {
  91001: ['01', '02'],
  91002: ['03', '04'],
  91003: ['05', '06'],
  91004: ['07', '08'],
  91005: ['09', '10'],
  91006: ['13', '12'],
  91007: ['15', '16'],
  91008: ['17', '18'],
};
const ALL: Art = { ...EIGHT, 91009: ['19', '20'], 91010: ['21', '22'], 91011: ['23', '24'], 91012: ['25', '26'] };

const loader =
  (art: Art, skill: 0 | 1, plain: string) =>
  (seat: Pick<Roomer, 'getGBId'>, onReady?: () => void): void => {
    const numbers = art[seat.getGBId()];
    if (numbers) ResUtils.loadDBRes(`sbkill_${numbers[skill]}`, onReady);
    else ResUtils.loadRes(plain, onReady);
  };

export const getSuperSoonSkillRes = loader(ALL, 0, 'killsoon_ball');
export const getSuperSRainkillRes = loader(ALL, 1, 'ef_fireRain');
/** The super kill-soon effects know the first eight weapons. */
export const getEightSoonSkillRes = loader(EIGHT, 0, 'killsoon_ball');

/** The animation of a divine weapon's kill-soon, or of its rain. */
export const weaponArt = (seat: Pick<Roomer, 'getGBId'>, skill: 'soon' | 'rain'): string =>
  `sbkill_${(ALL[seat.getGBId()] ?? ALL[91001])[skill === 'soon' ? 0 : 1]}`;
