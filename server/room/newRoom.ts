/** Until the new room opens, only who asks for them meets the fish that the first one can't show. */
export const isNewRoom = process.env.NEW_ROOM === '1';
