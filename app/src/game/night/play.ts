// How the game asks the rhythm game for a night and takes back what came of it. What is special about a night at the station
// or on the rails is in station.ts and run-stop.ts.
import { QM } from '../../core/qm';
import type { NightOptions } from '../../night/api';
import { R, state } from '../records';
import { sfx, ui } from '../shared/calls';
import type { NightResult, RunningNight } from './types';

/** What differs from night to night. */
export type NightWish = Omit<NightOptions, 'onEnd' | 'robot' | 'day' | 'stones' | 'latency' | 'assist'>;
/** Settles the night: as played, or without a result as the robot's. */
type Settle = (result: NightResult | null, auto: boolean) => void;

export const canPlay = () => !!QM.Night?.start;

function optionsFor(wish: NightWish, onEnd: NightOptions['onEnd']): NightOptions {
  const { robot, settings, garden, day } = state;
  const { kind, brave, arms, legs } = robot;
  return {
    ...wish,
    robot: { kind, brave, arms, legs },
    day,
    stones: garden.stones.length,
    latency: settings.latency || 0,
    assist: settings.assist,
    onEnd,
  };
}

/** Begins the rhythm night; false when it can't be played, and then nothing runs. */
export function playNight(wish: NightWish, settle: Settle, ride = false): boolean {
  const night: RunningNight = { done: false, day: state.day, ride };
  R.night = night;
  const onEnd: NightOptions['onEnd'] = (result) => {
    // An end that comes late belongs to a night that is long settled.
    if (R.night !== night) return;
    if (result.aborted) settle(null, true);
    else settle(result, false);
  };
  try {
    QM.Night!.start(optionsFor(wish, onEnd));
  } catch (error) {
    console.error(ride ? '[night] ride start failed' : '[night] start failed', error);
    R.night = null;
    return false;
  }
  sfx('ui');
  ui('flashFade');
  return true;
}
