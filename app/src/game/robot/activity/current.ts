// Reading the robot's current activity: how far it is, and where it takes him.
import type { Activity } from '../../../core/records/state';
import { state } from '../../records';
import type { Runtime } from '../../runtime';
import { clamp } from '../../shared/maths';

export function actProgress(a: Activity | null | undefined = state.act): number {
  return a ? clamp((state.gt - a.t0) / a.dur, 0, 1) : 0;
}

export function actScene(a?: Activity | null): Runtime['scene'] {
  const id = a?.id;
  return id === 'gather' ? 'fields' : id === 'ride' || id === 'town' ? id : 'station';
}

/** Everyday activities at the station, during which he lives his small tasks. */
const EVERYDAY = new Set(['station', 'rest', 'build', 'idle', 'explore']);
export const everyday = (id = state.act?.id) => id !== undefined && EVERYDAY.has(id);

/** The ride that he is on. */
export const rideAct = (): Activity | null => (state.act?.id === 'ride' ? state.act : null);
/** On the way home the train runs to the left. */
export const ridesHome = (): boolean => rideAct()?.data.to === 'station';

export function robotHome(): boolean {
  const scene = actScene(state.act);
  return scene === 'station' || scene === 'fields';
}

/** The town whose street is shown. While he walks back to the train it is the one that he leaves, wherever the ride goes. */
export function streetTown(): string | null | undefined {
  const { act } = state;
  return act?.id === 'ride' ? act.data.from : act?.town;
}
