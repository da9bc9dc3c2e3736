/**
 * Tells TypeScript the types of what it imports from setup.mjs.
 */
export const ROOT: string;
export function findBrowser(): Promise<{ executablePath: string; args: string[] }>;
