/**
 * Without this empty export, TypeScript would not see a module.
 */
export {};
