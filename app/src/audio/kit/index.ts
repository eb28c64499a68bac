// The synthesis kit: everything that effects, ambience, radio and the night's songs are made of.
export * from './loops';
export * from './nodes';
export * from './notes';
export * from './ramps';
export * from './reverb';
export * from './shapes';
export * from './speech';
export * from './strings';
export * from './textures';
export * from './voices';
