import { type Bar, eventNames, rowOf } from '../../config/eventList';
import { RedPointModel } from '../model/RedPointModel';
import { Director } from '../screens/Director';
import { checkUserGunId } from '../session/guns';
import { um } from '../session/player';
import type { EntryPlace } from './EntryBar';
import type { EntryName } from './entries';

/** A bar's buttons in their order: those of its events, and what else stands between them, by the same numbers. */
export const withEvents = (bar: Bar, others: Readonly<Record<number, EntryPlace>> = {}): readonly EntryPlace[] => {
  const places = Object.entries(others).map(([order, place]): [number, EntryPlace] => [Number(order), place]);
  for (const event of eventNames) {
    const { button, on } = rowOf(event);
    const place = on?.[bar];
    if (!button || !place) continue;
    const [order, from = 0, last = Number.POSITIVE_INFINITY] = place;
    const isSeen = (): boolean => checkUserGunId(from) && um().getMaxGunID() <= last;
    places.push([order, [button as EntryName, (events) => events.isOn(event) && isSeen()]]);
  }
  return places.sort(([a], [b]) => a - b).map(([, place]) => place);
};

/** Events whose button has a dot while something waits in them. */
export const marked = (
  except: readonly EntryName[],
): readonly { dot: string; button: EntryName; isDue: () => boolean }[] =>
  eventNames.flatMap((event) => {
    const { dot, button } = rowOf(event);
    if (!dot || !button || except.includes(button as EntryName)) return [];
    return { dot, button: button as EntryName, isDue: () => Director.getModelByKey(RedPointModel).isDue(event) };
  });
