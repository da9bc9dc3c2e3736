import { Log } from '../Log';

/** Reads a text that holds data, as servers and storage send it; an empty or damaged one gives nothing. */
export const readJson = <T>(text: string | null | undefined): T | undefined => {
  if (!text) return undefined;
  try {
    return (JSON.parse(text) as T | null) ?? undefined;
  } catch {
    // Not the text itself: it may hold what nobody else should read.
    Log.warn('A damaged text was dropped');
    return undefined;
  }
};
