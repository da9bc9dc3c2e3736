import { CONFIG } from '../core/CONFIG';
import { EntryBar, type EntryPlace, type Spot } from '../core/entries/EntryBar';
import { KingTaskModel } from '../core/model/tasks';
import { UserModel } from '../core/model/UserModel';
import { Director } from '../core/screens/Director';
import { checkUserGunId } from '../core/session/guns';
import type { Group } from '../engine/display';
import { STEP } from './places';

const isKingTask = (): boolean => {
  const player = Director.getModelByKey(UserModel);
  const tasks = Director.getModelByKey(KingTaskModel);
  tasks.setKingTaskLastTime(player.getKingTaskTime());
  return tasks.isKingTask() && player.getMaxGunID() >= CONFIG.unlockTaskKing;
};

/** Which buttons the hall's bars show, in their order. */
export const BARS = {
  right: [
    ['ActivityButton'],
    ['GPkButton'],
    ['FindButton'],
    ['MSGiftButton'],
    ['YJGiftButton'],
    ['GBTehuiButton', () => checkUserGunId(14)],
    ['QlyxButton', (events) => events.getQLYXSkin() && checkUserGunId(15)],
  ],
  left: [
    ['HghdButton', (events) => events.getHGSkin()],
    ['JxhlButton', (events) => events.getJXHLSkin()],
    ['FsbkButton', (events) => events.getFSBKkin() && checkUserGunId(15)],
    ['AcTypassButton', (events) => events.getTYTTSkin()],
    ['HdButton', (events) => events.getHDSkin()],
    ['ZNButton', (events) => events.getZNSkin() && checkUserGunId(23)],
    ['ZZGiftButton', (events) => events.getZZGiftActivity()],
    ['LsxlButton', (events) => events.getLSXLSkin()],
    ['ACzsbhButton', () => CONFIG.zsbzbtnActive],
    ['YiJiButton', (_events, before) => before < 6],
  ],
  left1: [
    ['KingTaskButton', isKingTask],
    ['ZeroBuyButton', (events) => events.getZeroBuySkin()],
    ['YdnjlButton', (events) => events.getYDNJLSkin()],
    ['HsdslButton', (events) => events.getHSDSLSkin()],
    ['HsbsdButton', (events) => events.getHSBSDSkin()],
    ['YdnkzButton', (events) => events.getYDNKZShow()],
    ['WjbzButton', (events) => events.getWJBZSkin() && checkUserGunId(15)],
    ['ZqhlButton', (events) => events.getZQHLSkin() && checkUserGunId(15)],
    ['ACqlxgButton', () => CONFIG.qlyxbtnActive && checkUserGunId(23)],
    ['YgslButton', (events) => events.getYGSLSkin()],
    ['GqjsButton', (events) => events.getGQJSSkin()],
  ],
  up: [['MonthCButton']],
} as const satisfies Record<string, readonly EntryPlace[]>;
export type BarName = keyof typeof BARS;

const ENTRY = { x: 50, y: 45 };
/** One below the other. */
const inColumn: Spot = (at) => ({ x: ENTRY.x, y: STEP * at + ENTRY.y });
/** From the right end to the left. */
export const inLine: Spot = (at) => ({ x: -75 * at - 25, y: 30 });

/** The event buttons of one of the hall's bars. */
export class ActivityBar extends EntryBar {
  constructor(bar: BarName, list: Group, spot = inColumn) {
    super(BARS[bar], list, spot);
  }
}
