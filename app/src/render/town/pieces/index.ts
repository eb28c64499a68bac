// What all towns and villages, postcards and rides are built of: street pieces and hillsides, and what moves and shines in a street.
// The pieces paint day colours only; what shines at night goes into the kit's emissive layer and lists.
export * from './crowd';
export * from './foliage';
export * from './garden-tree';
export * from './hills';
export * from './houses';
export * from './movers';
export * from './paving-stones';
export * from './signs';
export * from './street-lights';
