export const ROOT: string;
export const DRAWING: { flags: string[]; env: Record<string, string> };
export function findBrowser(): Promise<{ executablePath: string; args: string[] }>;
