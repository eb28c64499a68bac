// The street pieces and hillsides that all towns, villages, postcards and rides are built of. They paint day colours only;
// what shines at night goes into the kit's emissive layer and lists.
export * from './hills';
export * from './houses';
export * from './signs';
