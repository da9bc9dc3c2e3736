/**
 * Holds no tables yet stays importable, thanks to the empty export.
 */
export {};
