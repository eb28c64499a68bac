// Plays one event of a score. What no voice knows makes no sound.
import { own } from '../../../data/lookup';
import type { ScoreEvent } from '../../../night/track';
import type { Engine } from '../../engine/types';
import { mtof } from '../../kit/nodes';
import type { Buses } from '../buses';
import { DRUMS } from './drums';
import { NOISES } from './noises';
import { STRUCK } from './struck';
import { SUSTAINED } from './sustained';
import type { Voice } from './types';

/**
 * If two tables shared a name, the later one would win.
 */
const VOICES: Record<string, Voice> = { ...DRUMS, ...NOISES, ...STRUCK, ...SUSTAINED };

export function playEvent(E: Engine, bus: Buses, event: ScoreEvent, t: number, stepDur: number): void {
  const { i, n, v, d, g, c } = event;
  // The optional call lets an unknown name pass in silence. Steps become seconds here: 4 steps of
  // 0.1 make a `length` of 0.4.
  own(VOICES, i)?.(E, bus, t, { n, f: mtof(n), v, d, stepDur, length: d * stepDur, g, c });
}
