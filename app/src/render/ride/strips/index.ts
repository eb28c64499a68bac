// Landscapes in strips that repeat: behind the carriages' windows, the station and the towns; the track's gravel and poles; and the city
// that rises at the end of a trip.

export { rideDest, rideKit } from './destinations';
export type { StripKit } from './kit';
export { REGB, REGIONS, regionKit, rideRegion } from './regions/kits';
export { citySil } from './skyline';
export { ballastStrip, drawPoles } from './track';
