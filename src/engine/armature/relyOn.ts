/** What a view needs of an armature, by name. */
export interface Reliance {
  animations?: readonly string[];
  /** Moments that the view waits for. */
  events?: readonly string[];
  slots?: readonly string[];
}

/**
 * Stands beside the code that plays an armature. It does nothing in the game: the build reads it and fails, with file and
 * line, when the armature's declaration has no such animation, event or slot. Names are written out, not computed.
 */
export const relyOn = (_armature: string, _needs: Reliance): void => {};
