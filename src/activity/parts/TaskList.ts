import type { AwardRow } from '../../core/ui/AwardRow';
import { ItemUI } from '../../core/ui/ItemUI';
import { Copies } from '../../core/ui/Rows';
import { Component, type Container } from '../../engine/display';

export type Step = 'due' | 'open' | 'taken';
/** How far the player has come with a task. */
export interface Goal {
  id: number;
  done: number;
  state: Step;
}
/** Counted by the server, which tells a number below 0 once the reward was taken. */
const goalOf = (id: number, done = 0, target = Number.POSITIVE_INFINITY): Goal => ({
  id,
  done,
  state: done < 0 ? 'taken' : done >= target ? 'due' : 'open',
});
/** What the server says of a task: messages have two ways to put it. */
type Counted = { readonly id: number; readonly state: number } | { readonly itemId: number; readonly count: number };
const isOf = (id: number) => (one: Counted) => id === ('itemId' in one ? one.itemId : one.id);
/** How far the player has come with each of these tasks: what the server doesn't name has just begun. */
export const goalsOf = (
  tasks: readonly { readonly id: number; readonly target: number }[],
  counted: readonly Counted[],
): Goal[] =>
  tasks.map(({ id, target }) => {
    const told = counted.find(isOf(id));
    return goalOf(id, told && ('itemId' in told ? told.count : told.state), target);
  });
export interface TaskRow<T> extends Container {
  /** The whole list writes its amounts alike. */
  readonly awardRow?: AwardRow;
  setData(task: T, done: number, state: Step): void;
}

const ORDER: readonly Step[] = ['due', 'open', 'taken'];

/** Tasks below one another: first those whose reward waits, last those that are done with. */
export class TaskList<T extends { readonly id: number }> extends Component {
  private readonly rows: Copies<TaskRow<T>>;
  /** The tasks by their places. */
  private places: readonly T[] = [];

  constructor(pitch: number, makeRow: () => TaskRow<T>) {
    super();
    this.rows = new Copies(this, pitch, makeRow);
  }

  /** With `keepsPlaces` nothing moves under the finger that has just taken a reward. Tells whether one waits. */
  show(tasks: readonly T[], goals: readonly Goal[], keepsPlaces = false): boolean {
    const ofTask = ({ id }: T): Goal => goals.find((goal) => goal.id === id) ?? { id, done: 0, state: 'open' };
    const rank = (task: T): number => ORDER.indexOf(ofTask(task).state);
    if (!keepsPlaces) this.places = tasks.toSorted((a, b) => rank(a) - rank(b));
    const rows = this.rows.take(this.places.length);
    for (const [i, row] of rows.entries()) {
      const { done, state } = ofTask(this.places[i]);
      row.setData(this.places[i], done, state);
    }
    ItemUI.align(rows.flatMap(({ awardRow }) => awardRow?.cells ?? []));
    return goals.some(({ state }) => state === 'due');
  }
}
