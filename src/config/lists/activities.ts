/**
 * Exports no tables; the empty export just makes it a module.
 */
export {};
