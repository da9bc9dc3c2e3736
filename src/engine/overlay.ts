/**
 * The layer of page elements over the stage. It shares the stage's pixels: whatever scales or turns the stage, moves it
 * along. There is none in tests.
 */
export const overlay: { layer?: HTMLElement } = {};
