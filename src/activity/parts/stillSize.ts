/** Bosses have larger pictures than other fish. */
const SMALL = 1.9;

/** How large the still picture of a fish stands, so that all look alike. */
export const stillSize = (key: string, size: number): number => (key.startsWith('zq_') ? size : size * SMALL);
