// The landmark kit: the buildings, mountains and statues by which one knows a town. They are painted into pictures that are kept
// (town streets, ride scenery, postcards, stamps), always in daylight colours, anchored at their middle column and foot row.
export * from './brush';
export * from './fuji';
export * from './garden';
export * from './gates';
export * from './kanazawa-castle';
export type * from './kit';
export * from './roofs';
export * from './statues';
