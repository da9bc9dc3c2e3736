/** What opens by itself says nothing when it can't open yet. */
let unasked = false;
let missing = false;

/** Opens what nobody asked for; false when it isn't there yet. */
export const offer = (open: () => void): boolean => {
  unasked = true;
  missing = false;
  try {
    open();
  } finally {
    unasked = false;
  }
  return !missing;
};
/** Told by a panel that isn't there yet: whether the player need not hear of it. */
export const isPassedOver = (): boolean => {
  missing = true;
  return unasked;
};
