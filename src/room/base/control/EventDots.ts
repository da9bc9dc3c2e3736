import { CONFIG } from '../../../core/CONFIG';
import type { EntryName } from '../../../core/entries/entries';
import { RedPointModel } from '../../../core/model/RedPointModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { RedTipsUitls as Red } from '../../../core/ui/RedTipsUitls';
import { Duty } from './Duty';

const points = (): RedPointModel => Director.getModelByKey(RedPointModel);
const any = (type: number) => (): boolean => points().getRedById(type).length > 0;
const PLACE = { x: 80, y: 10 };
/** What the rebate gives to spend in the activity center. */
const [MAP, SHARD] = [60_010, 60_016];
const hasRebate = (): boolean => CONFIG.getPropNum(MAP) > 0 || CONFIG.getPropNum(SHARD) >= CONFIG.boss4ECCount;

/** Buttons of events that are marked while something waits behind them. */
const DOTS: readonly (readonly [key: string, entry: EntryName, isOn: () => boolean])[] = [
  [Red.ZN, 'ZNButton', any(11)],
  [Red.ZSBK, 'ZSBKButton', any(20)],
  [Red.YDNJL, 'YdnjlButton', any(29)],
  [Red.HSDSL, 'HsdslButton', any(34)],
  [Red.HSBSD, 'HsbsdButton', () => points().getRed(34, 5)],
  [Red.FSBK, 'FsbkButton', any(36)],
  [Red.TYTT, 'AcTypassButton', () => !!um().getTypassRed()],
  [Red.REBATE, 'ActivityButton', hasRebate],
  [Red.SLB, 'SlbRankButton', () => points().getRed(128, 1)],
];

/** Marks the events beside a pond, as the hall marks them. */
export class EventDots extends Duty {
  override start(): void {
    this.on<string>(NotifyEnum.FRESH_REDALERT, (key) => this.mark(key));
    this.mark(Red.ALL);
  }
  private mark(key: string): void {
    for (const [own, entry, isOn] of DOTS) {
      if (key !== own && key !== Red.ALL) continue;
      if (isOn()) Red.addRed(this.hud.eventButton(entry), own, PLACE.x, PLACE.y);
      else Red.removeRed(own);
    }
  }
}
