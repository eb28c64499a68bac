// What of the tall station is whole: its lamp, its bench with the tea on it, its roofs. Picture, steam and lamp light all ask here.
import type { Repairs } from '../../../core/records/state';
import type { StationView, View } from '../../../core/records/view';
import { bState } from './station-state';

const whole: Repairs = { lantern: false, bench: false, roof: false };

const stateOf = (station: StationView, id: string) => bState(station, id)?.state ?? 'ruin';

/** With a station of buildings these decide, else the repairs of the view. One record: read it, don't keep it. */
export function repairsOf({ station, repairs }: Partial<Pick<View, 'station' | 'repairs'>>): Readonly<Repairs> {
  if (station?.buildings) {
    whole.lantern = stateOf(station, 'lamp_row') !== 'ruin';
    whole.bench = stateOf(station, 'waiting_room') === 'done';
    whole.roof = stateOf(station, 'roof') === 'done';
  } else {
    whole.lantern = !!repairs?.lantern;
    whole.bench = !!repairs?.bench;
    whole.roof = !!repairs?.roof;
  }
  return whole;
}

/** Only a finished house has light in its windows. */
export const houseLit = ({ station }: Partial<Pick<View, 'station'>>): boolean =>
  !station?.buildings || stateOf(station, 'ticket_office') === 'done';

/** The platform's lamp shines when it stands and, in a station of buildings, when the robot has lit the lamps this evening. */
export const lampLit = (view: Partial<Pick<View, 'station' | 'repairs'>>): boolean =>
  repairsOf(view).lantern && (!view.station?.buildings || view.station.lit);
