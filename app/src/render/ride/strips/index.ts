// Landscapes in strips that repeat: behind the carriages' windows, the station and the towns; the track's gravel and poles; and the city
// that rises at the end of a trip.
import { offer, register } from '../../painters';
import { rideKit } from './destinations';
import { REGIONS, regionKit } from './regions';
import { approachCity, wApproach } from './skyline';
import { ballastStrip } from './track';

export { rideDest, rideKit } from './destinations';
export type { StripKit } from './kit';
export { midSteam } from './onsen';
export { REGB, REGIONS, regionKit, rideRegion } from './regions';
export { citySil } from './skyline';
export { ballastStrip, drawPoles } from './track';

register({ rideKit, regionKit, ballastStrip, approachCity, wApproach });
offer({ REGIONS });
