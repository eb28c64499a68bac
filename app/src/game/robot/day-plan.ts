// What the robot does next: rules as small functions, asked in their order; the first that has an answer decides.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { STATION_BALANCE } from '../../data/station-balance';
import { nextTown } from '../board/plan';
import { rate } from '../clock/pace';
import { hour, nightFromH, phase } from '../clock/time';
import { held } from '../economy/costs';
import { spokenFor } from '../economy/prices';
import { matsuriDue, matsuriStart } from '../festival/festival';
import { v8Run } from '../night/run-schedule';
import { v8Plan } from '../night/ward-work';
import { n20Plan } from '../night/watch/plan';
import { onPlatform } from '../passengers/at-his-train';
import { waitingFor } from '../passengers/next-scene';
import { hintIs } from '../player/hint-now';
import { R, state } from '../records';
import { live } from '../shared/calls';
import { clamp, rint } from '../shared/maths';
import { ownTrain } from '../station/own-train';
import { step } from '../step';
import { planBodywork } from '../train/bodywork';
import { canUpgrade } from '../train/depot';
import { savingTier } from '../train/tier-needs';
import { startRide } from '../trips/departure';
import { lastTripH } from '../trips/hours';
import { inviteGo, specialTown } from '../trips/invitation';
import { fresh21 } from '../trips/routes';
import { wantTrip } from '../trips/want-trip';
import { stormDuty } from '../weather/shelter';
import { setAct } from './activity/begin';
import { craftWant } from './parts/workshop';

type Plan = Activity | null | undefined;

/** The first steps of the game: he looks round, finds the old train, mends it, and leaves on it. */
function onboarding(): Plan {
  const { ob } = state;
  if (ob.step === 'explore') return setAct('explore', CONFIG.FIRSTDAY.exploreMin);
  if (ob.step === 'find') return setAct('findTrain', 25);
  if (ob.step === 'repair') return setAct('repairTrain', 50);
  if (ob.step !== 'go') return null;
  ob.step = 'done';
  return startRide('station', 'market');
}

const gardenWaits = () => !state.today?.gardenDone;

/** Seconds in which he walks to the garden and rakes it: on the first day's fast clock he would say so and be done. */
const RAKES = 12;
const rakeGarden = () => setAct('garden', Math.max(20, RAKES * rate()));

/** Seconds for which he rests until his train has let everybody off and made room for the spirits', and whoever leaves is out of sight. */
const MAKES_ROOM = 12;
const trainStirs = () => !!ownTrain() && ownTrain()!.state !== 'park';
const someoneLeaves = () => onPlatform().some(({ state: now }) => now === 'bow' || now === 'leave');
const makesRoom = () => live() && (trainStirs() || someoneLeaves());

/** From nine in the evening: the garden, a rest, the yokai's hour, and the bed. */
function night(h: number): Plan {
  const from = nightFromH();
  const yokai = !state.today?.nightDone;
  if (yokai && h >= from && !R.night) return makesRoom() ? setAct('rest', MAKES_ROOM * rate()) : setAct('night', 60);
  if (h >= 6 && h < 21) return null;
  if (h >= 21 && gardenWaits()) return rakeGarden();
  if (h >= 21 && h < from) return setAct('rest', Math.max(5, (from - h) * 60));
  return n20Plan(h);
}

function invitation(): Plan {
  const town = state.invite?.st === 'given' ? specialTown() : null;
  return town ? inviteGo(town) : null;
}

function recovery(): Plan {
  const { energy, mood } = state.robot;
  const advised = hintIs('rest') && (state.today?.rested ?? 0) < 2 && rnd() < 0.4;
  return energy < 0.25 || advised || (mood < -0.5 && rnd() < 0.3) ? setAct('rest', rint(25, 45)) : null;
}

/** A brave robot lets more go by, a kind one washes sooner. */
function trainCare(): Plan {
  const { robot, train, today } = state;
  const brave = robot.brave / 100;
  const mendBelow = clamp(0.55 - 0.2 * brave, 0.3, 0.8);
  const washBelow = clamp(0.55 - 0.25 * brave + 0.1 * (robot.kind / 100), 0.25, 0.85);
  if (train.condition < mendBelow && held('part') >= 1 && !today?.fixed) return setAct('fix', 30);
  const washes = train.clean < 0.3 ? 2 : 1;
  return train.clean < washBelow && Number(today?.washed ?? 0) < washes ? setAct('chores', 25) : null;
}

function newTier(h: number): Plan {
  const ready = h >= 7 && h < 16 && savingTier() && canUpgrade(state.train.tier + 1);
  return ready ? setAct('depot', 120) : null;
}

const tripTime = (h: number) => h < lastTripH();

function passengers(h: number): Plan {
  const waiting = state.today?.queue.length && waitingFor(phase()) && rnd() < 0.7 && state.act?.id !== 'station';
  if (!waiting || (tripTime(h) && fresh21() && wantTrip())) return null;
  return setAct('station', rint(40, 60));
}

function trip(h: number): Plan {
  if (R.fHold22 || !tripTime(h) || !wantTrip()) return null;
  const town = nextTown();
  return town ? startRide('station', town) : null;
}

function workshop(h: number): Plan {
  const { station } = state;
  if (!station || h < 6) return null;
  if (station.cur && h < 20 && rnd() < 0.6) return setAct('build', rint(...STATION_BALANCE.buildAct));
  if (h >= 19 || state.day - (station.craftDay ?? -9) < STATION_BALANCE.craftEvery || rnd() >= 0.35) return null;
  const part = craftWant();
  if (!part) return null;
  station.craftDay = state.day;
  return setAct('craft', STATION_BALANCE.craftMin, { data: { part } });
}

function evening(h: number): Plan {
  if (phase() !== 'evening') return null;
  if (h >= 18.5 && gardenWaits()) return rakeGarden();
  return setAct(rnd() < 0.55 || state.today?.queue.length ? 'station' : 'rest', rint(30, 50));
}

function ordinary(): Activity {
  const short = spokenFor('wood') > held('wood') || spokenFor('stone') > held('stone');
  return setAct(rnd() < (short ? 0.6 : 0.4) ? 'gather' : 'station', rint(45, 80));
}

export function planNext(): Activity {
  if (!state.tut.done) return setAct('idle', 600);
  const h = hour();
  return (
    step(onboarding) ||
    step(v8Run, h) ||
    step(night, h) ||
    step(stormDuty, h) ||
    step(v8Plan, h) ||
    step(invitation) ||
    step(recovery) ||
    step(trainCare) ||
    step(newTier, h) ||
    (matsuriDue(h) && step(matsuriStart)) ||
    step(planBodywork, h) ||
    step(passengers, h) ||
    step(trip, h) ||
    step(workshop, h) ||
    step(evening, h) ||
    ordinary()
  );
}
