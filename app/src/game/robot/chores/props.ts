// The things of the robot's chores as drawing sees them: what grows in the beds, and what stands ready or is in use.
import type { PropView, StationView } from '../../../core/records/view';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import { bedStage, bedsSync, wateredToday } from './beds';
import { festPrep } from './occasions';

type BedView = NonNullable<PropView['beds']>[number];

const WASHING_DRY = 18;
const bedViews: BedView[] = [];

function beds(v: PropView): void {
  const list = bedsSync();
  v.state = 'empty';
  bedViews.length = list.length;
  for (let i = 0; i < list.length; i++) {
    bedViews[i] ??= { crop: null, stage: 'empty', wet: false };
    const bed = bedViews[i];
    bed.crop = list[i].crop;
    bed.stage = bedStage(list[i]);
    bed.wet = wateredToday(list[i]);
    if (bed.stage === 'ripe') v.state = 'ripe';
    else if (bed.crop && v.state === 'empty') v.state = 'grow';
  }
  v.beds = bedViews;
}

const doing = (id: string) => R.life?.stage === 'do' && R.life.id === id;
const teaTime = () => doing('teaRes') || (doing('ritual') && R.life?.rit === 'tea');

const STATE = new Map<string, () => string>([
  ['festival_prep', () => 'prep'],
  ['tea_table', () => (teaTime() ? 'set' : 'ok')],
  ['workbench', () => (doing('craft') ? 'busy' : 'ok')],
  ['feeder', () => (state.v12.fed.d === state.day ? 'full' : 'empty')],
  ['laundry', () => ((state.v12.laundryD === state.day || doing('laundry')) && hour() < WASHING_DRY ? 'hung' : 'ok')],
]);

/** Every frame. */
export function v12Props(v: StationView): void {
  const { props } = v;
  for (let i = props.length - 1; i >= 0; i--) {
    const prop = props[i];
    if (prop.id === 'veg_bed') beds(prop);
    else if (prop.id === 'festival_prep' && !festPrep()) props.splice(i, 1);
    else prop.state = STATE.get(prop.id)?.() ?? prop.state;
  }
  v.pantry = state.v12.pantry;
}
