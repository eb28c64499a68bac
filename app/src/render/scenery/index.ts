// The scenery kit: what the painters of landscapes, towns and the home valley have in common.
export * from './mirror';
export * from './oval';
export * from './shades';
export * from './strips';
export * from './tanuki';
export * from './trees';
export * from './woods';
