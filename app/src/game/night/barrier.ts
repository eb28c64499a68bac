// The barrier around the station, 0 to 1: the finished wards, a part of what buildings and the robot's own parts ward off, and
// the lantern spirits that live there. Asked in every frame. Building the wards is in wards.ts.
import { keys, own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { stWard } from '../buildings/buildings';
import { state } from '../records';
import { clamp } from '../shared/maths';
import { yk16Fx } from '../yokai/friends';

const WARDS = keys(V8.WARDS);

export const wardDone = (id: string) => own(state.v8.w, id)?.st === 'done';

export function wardCount(): number {
  let n = 0;
  for (const id of WARDS) if (wardDone(id)) n++;
  return n;
}

export function barrier(): number {
  if (!state.station) return 0;
  const { force } = state.v8;
  if (typeof force === 'number') return force;
  let sum = stWard() * V8.oldWard + yk16Fx('barrier');
  for (const id of WARDS) if (wardDone(id)) sum += V8.WARDS[id].v;
  return clamp(sum, 0, 1);
}

/** 0 to 5; only the whole barrier gives 5. */
export const wardLevel = (b = barrier()) => clamp(Math.floor(b * 5 + 1e-6), 0, 5);
