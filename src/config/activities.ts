/** Tables of everything that comes and goes: seasons, festivals, draws, passes and packs. */
export * from './draws';
export * from './events';
export * from './seasons';
