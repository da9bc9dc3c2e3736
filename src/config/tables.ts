import { fill } from './table';

/** The tables that start-up prepares, and the preparation in its order. */
export const loadFirstTables = async (): Promise<void> => {
  fill(await import('./lists/first'));
};

/** All others: they are there before the first login request is sent. */
export const loadOtherTables = async (): Promise<void> => {
  const lists = await Promise.all([
    import('./lists/general'),
    import('./lists/fish'),
    import('./lists/rooms'),
    import('./lists/activities'),
  ]);
  for (const list of lists) fill(list);
};
