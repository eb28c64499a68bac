// A famous passenger: rides out with the robot on one trip and back on a later one, and leaves an autograph.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { V11 as KEEPSAKES } from '../../data/album';
import { state } from '../records';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { onceUnderWay } from '../town/once-in-town';
import { rareNote, rareSeen } from './events';

/**
 * Moves one guest at a time through v11.famous: null while nobody is expected, stage 0 until a
 * ride out, stage 1 until the ride home. famousDay invites, famousRide checks each departure and
 * hands over to rideOut or rideBack, and rideBack clears the field and sets fNext, the day from
 * which famousDay may invite again.
 */
const { famousEvery, famousFrom } = CONFIG.V11;
const { FAMOUS } = KEEPSAKES;

export const famousOf = (id: string | null | undefined) => FAMOUS.find((one) => one.id === id);

/** They come one after the other; once all four have signed, the first comes again. */
export function famousNext(): void {
  const { v11, day } = state;
  // The number of autographs is the index: with two signed, the third in FAMOUS comes.
  v11.famous = { id: FAMOUS[Object.keys(v11.auto).length % FAMOUS.length].id, stage: 0, day };
}

export function famousDay(): void {
  const { v11, day, train } = state;
  // Sets a first date only where there is none; rideBack sets the later ones.
  v11.rare.fNext ||= Math.max(day + 2, famousFrom);
  if (!v11.famous && day >= v11.rare.fNext && train.tier >= 1) famousNext();
}

function rideOut(id: string, a: Activity): void {
  const vars = { who: K(`famous.${id}`), name: robotName(), town: K(`town.${a.town}`), story: K(`famous.${id}.1`) };
  journal('j11.famous.1', vars, '🌟', 'rare', { rare: 'famous', id, part: 1 });
  rareSeen('famous');
  onceUnderWay(() => rareNote('famous', { who: K(`famous.${id}`) }));
}

function rideBack(id: string): void {
  const { v11, day } = state;
  v11.auto[id] = day;
  v11.famous = null;
  v11.rare.fNext = day + famousEvery;
  const vars = { who: K(`famous.${id}`), name: robotName(), story: K(`famous.${id}.2`) };
  journal('j11.famous.2', vars, '🖋️', 'rare', { rare: 'famous', id, part: 2 });
}

/** At every departure. */
export function famousRide(a: Activity): void {
  const { famous } = state.v11;
  if (!famous || a.data.branch) return;
  const home = a.data.to === 'station';
  // Stage 0 needs a trip that doesn't end at the station, stage 1 one that does; on the wrong trip
  // the guest goes on waiting.
  if (home !== (famous.stage === 1) || state.day < famous.day) return;
  a.data.famous = famous.id;
  famous.stage = 1;
  if (home) rideBack(famous.id);
  else rideOut(famous.id, a);
}
