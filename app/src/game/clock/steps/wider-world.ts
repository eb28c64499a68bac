// The wider world, in step with the clock: settlements, radio waves, holidays and story arcs. The features themselves are in folders
// of their own; liveries and the train's late cars have their morning in the day's own steps.
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { festCheck, holidayMinute, holidayView } from '../../holidays/celebration';
import { keepOlderWaves, radioDay, radioSync, radioTown } from '../../radio-waves/waves';
import { R, state } from '../../records';
import { vilArrive } from '../../settlements/arrival';
import { vilView } from '../../settlements/view';
import { step } from '../../step';
import { arcTry, episodeView, stationStoryMinute } from '../../story-arcs/episodes';

const { coinCap, coinCapK } = CONFIG.V13;

/** A rich robot treats himself: most of what he has too much goes on little joys. */
function littleJoys(): void {
  const { v12, coins } = state;
  if (coins <= coinCap) return;
  const spent = Math.round((coins - coinCap) * coinCapK);
  state.coins -= spent;
  v12.joy = (v12.joy ?? 0) + spent;
}

/** The morning of the wider world: a radio wave, little joys, and unseen a holiday or a story. */
export function v13Day(): void {
  if (!state.tut.done) return;
  step(radioDay);
  step(littleJoys);
  // Nobody watches him at the station then.
  if (!R.catching) return;
  step(festCheck);
  step(arcTry, 'station');
}

/** With every slice of the clock, so in live play every frame. */
export function v13Minute(): void {
  if (!state.tut.done || !state.station) return;
  step(holidayMinute);
  step(stationStoryMinute);
}

/** `lacked`: the game is from before the waves had to be won. */
export function v13Load(lacked: boolean): void {
  if (lacked) keepOlderWaves();
  radioSync();
}

/** The robot has arrived in a place: who greets him there, its radio wave, its story. */
export function v13Town(id: string, first: boolean): void {
  if (!state.tut.done) return;
  step(vilArrive, id, first);
  if (first) step(radioTown, id);
  step(arcTry, id);
}

/** The holiday, the story on screen and the settlement, as drawing sees them. */
export function v13View(v: View): void {
  const on = state.tut.done;
  v.fest13 = on ? holidayView() : null;
  v.arc13 = on ? episodeView(v.scene) : null;
  if (!on) return;
  if (v.town) vilView(v.town);
  if (!v.station) return;
  v.station.fest13 = v.fest13?.id ?? null;
  v.station.gifts13 = state.v13.gifts;
}
