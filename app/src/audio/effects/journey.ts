// On the way: in and out of the carriage, steam, breakdowns and repairs, towns, the sea; and the train's own voices as effects.
import { evFurin, evHandbell, evWave } from '../ambience/small-voices';
import { evBikeBell } from '../animals/countryside';
import type { Engine, Recipe } from '../engine/types';
import { ahr, bell, F, G, noise, O, type Partial3, perc, rnd, SILENCE, tone } from '../kit/nodes';
import { glides, lines, vibrato } from '../kit/shapes';
import { clack, steps, taikoHit, whoosh } from '../kit/voices';
import { softPsh, stationBrake as stationBrakeVoice } from '../train/brakes';
import { evInCarChime, evSeat } from '../train/carriage';
import { xingStart } from '../train/crossing';
import { departBell as departBellVoice, departSeq } from '../train/departure';
import { hornSoft as hornSoftVoice, trainHorn } from '../train/horns';
import { evOncoming, tunnelEdge } from '../train/line';
import { trDest } from '../train/route';
import { whistle as whistleVoice } from '../train/whistle';
import { chuffs, kotoRun, overtone, ring } from './pieces';

/**
 * `rise` and `fall` together must stay below the 0.5 seconds of noise, or the door breaks off
 * while still audible. Both callers come to 0.45.
 */
function slidingDoor(E: Engine, t: number, band: number, rise: number, fall: number): void {
  const gain = G(E, 0, F(E, 'bandpass', band, 0.8, E.sfxBus));
  perc(gain.gain, t, 0.05, fall, rise);
  noise(E, gain, t, 0.5);
}

export const carEnter: Recipe = (E, t) => {
  slidingDoor(E, t, 1400, 0.08, 0.37);
  // The door thuds home just as its noise dies away, and the steps begin after it.
  tone(E, 'sine', 120, t + 0.42, 0.15, 0.1, E.sfxBus, 80);
  steps(E, t + 0.5, 2, 0.22, 0.08);
};

/**
 * carEnter turned round: first the steps, then the door, which swells more slowly here and shuts
 * with a slightly lower thud.
 */
export const carLeave: Recipe = (E, t) => {
  steps(E, t, 2, 0.22, 0.08);
  slidingDoor(E, t + 0.45, 1200, 0.15, 0.3);
  tone(E, 'sine', 110, t + 0.88, 0.16, 0.1, E.sfxBus, 70);
};

export const passengerBoard: Recipe = (E, t) => {
  steps(E, t, 2, 0.2, 0.12);
  tone(E, 'sine', 120, t + 0.18, 0.12, 0.08, E.sfxBus, 85);
  ring(E, 88, t + 0.5, 0.035, 0.6, overtone(2, 0.2, 0.5));
  ring(E, 84, t + 0.75, 0.035, 0.8, overtone(2, 0.2, 0.5));
};

export const brake: Recipe = (E, t) => {
  // The band is narrow and lies at 1900, between the squeal's start at 1950 and its end at 1750,
  // so the squeal stays near its middle all the way down.
  const gain = G(E, 0, F(E, 'bandpass', 1900, 6, E.sfxBus));
  ahr(gain.gain, t, 0.05, 0.25, 0.5, 0.4);
  const song = O(E, 'triangle', 1950, gain);
  lines(song.frequency, t, [0, 1950], [1.1, 1750]);
  vibrato(E, t, t + 1.3, 6, 25, song.frequency);
  song.start(t);
  song.stop(t + 1.3);
  let at = t;
  let gap = 0.18;
  // Wheels over joints while the train slows. Each gap is 1.35 times the one before, which puts
  // the clacks at 0, 0.18, 0.42 and 0.75; they fade from 0.08 through 0.064 and 0.048 to 0.032.
  for (let i = 0; i < 4; i++) {
    clack(E, at, 0.08 * (1 - i / 5), E.sfxBus);
    at += gap;
    gap *= 1.35;
  }
  whoosh(E, t + 1.05, 0.5, 2200, 900, 0.035);
};

export const steam: Recipe = (E, t) => {
  // The noise passes the gain first, then the band, then the lowpass. The band sinks from 1800 to
  // 800, so the jet grows duller as its pressure goes.
  const jet = F(E, 'bandpass', 1800, 0.6, F(E, 'lowpass', 3500, 0.5, E.sfxBus));
  glides(jet.frequency, t, [0, 1800], [1.2, 800]);
  const gain = G(E, 0, jet);
  // Rise and fall take 0.08 + 1.17 = 1.25 seconds, inside the 1.3 of noise.
  perc(gain.gain, t, 0.09, 1.17, 0.08);
  noise(E, gain, t, 1.3);
  chuffs(E, t, 2, 0.25, 0.25, 0.12);
};

/**
 * Uneven partials again, for iron that clanks and doesn't sing.
 */
const CLANK: readonly Partial3[] = [
  [1, 1, 1],
  [1.48, 0.6, 0.6],
  [2.3, 0.3, 0.4],
];

/** A clank, puffs that slow down, and the engine dies. */
export const breakdown: Recipe = (E, t) => {
  taikoHit(E, t, 0.3, E.sfxBus);
  bell(E, 310, t + 0.02, 0.05, 0.5, E.sfxBus, CLANK);
  // The gap between the puffs grows from 0.18 to 0.42; fixTrain runs the other way, from 0.32 to
  // 0.12, and steam keeps 0.25 throughout.
  chuffs(E, t + 0.25, 6, 0.18, 0.42, 0.12);
  // The engine's hum sinks from 200 to 60 Hz beneath the puffs, and the last air escapes as it
  // ends.
  tone(E, 'sine', 200, t + 0.3, 0.12, 1.6, E.sfxBus, 60, 1.5, 0.05);
  whoosh(E, t + 1.6, 0.7, 1800, 600, 0.04);
};

/** Spanners, and the engine catches. */
export const fixTrain: Recipe = (E, t) => {
  // The pitch is drawn for each blow, so the three don't sound like one repeated sample.
  for (let i = 0; i < 3; i++) bell(E, rnd(1500, 1900), t + 0.13 * i, 0.03, 0.2, E.sfxBus, overtone(2.7, 0.4, 0.4));
  chuffs(E, t + 0.5, 8, 0.32, 0.12, 0.11);
  kotoRun(E, t + 1.5, [74, 79, 86], 0.1, 0.25);
  ring(E, 91, t + 1.7, 0.025, 1);
};

export const furin: Recipe = (E, t) => evFurin(E, t, E.sfxBus, 1, 0.05);
export const wave: Recipe = (E, t) => evWave(E, t, E.sfxBus, 1, 0.5);
export const whistle: Recipe = (E, t) => whistleVoice(E, t, 0.8, 0.09, E.sfxBus);

/** A merchant's bell over a crowd that swells. */
export const market: Recipe = (E, t) => {
  evHandbell(E, t, E.sfxBus);
  const crowd = G(E, 0, F(E, 'bandpass', 600, 0.8, F(E, 'lowpass', 2000, 0.5, E.sfxBus)));
  lines(crowd.gain, t, [0, SILENCE], [0.4, 0.05]);
  // The fall takes the remaining 0.8 seconds and ends at SILENCE, because an exponential ramp
  // can't end at zero.
  crowd.gain.exponentialRampToValueAtTime(SILENCE, t + 1.2);
  noise(E, crowd, t, 1.2);
};

/** Seconds until the train of the `crossing` effect is there, and its speed in m/s. */
const CROSSING = { eta: 5, speed: 50 / 3.6 };

/**
 * From here on the train's own voices are lent out as effects. Those that take trDest go where it
 * sends the train's sound, the others straight to the effects bus; tier and speed are read at the
 * moment of playing.
 */
export const horn: Recipe = (E, t) => trainHorn(E, t, 0.05, trDest(E), E.amb.tier);
export const hornSoft: Recipe = (E, t) => hornSoftVoice(E, t, trDest(E), E.amb.tier);
/**
 * At 50 km/h, about 13.9 m/s, a train five seconds away is some 69 metres off.
 */
export const crossing: Recipe = (E, t) => xingStart(E, CROSSING.eta, t, false, CROSSING.speed, true);
export const stationBrake: Recipe = (E, t) => stationBrakeVoice(E, t, trDest(E));
export const airRelease: Recipe = (E, t) => softPsh(E, t, trDest(E), 1);
/**
 * The extra argument of a recipe comes without a type, so Number makes it a figure here and in
 * depart: '2' becomes 2, a missing one NaN.
 */
export const departBell: Recipe = (E, t, strikes) => departBellVoice(E, t, trDest(E), Number(strikes));
export const depart: Recipe = (E, t, cars) => departSeq(E, t, trDest(E), Number(cars), E.amb.tier);
/**
 * Going in and coming out are the same voice; only the flag differs.
 */
export const tunnelIn: Recipe = (E, t) => tunnelEdge(E, t, true, E.sfxBus);
export const tunnelOut: Recipe = (E, t) => tunnelEdge(E, t, false, E.sfxBus);
export const oncoming: Recipe = (E, t) => evOncoming(E, t, trDest(E), E.amb.speed);
export const chime: Recipe = (E, t) => evInCarChime(E, t, E.sfxBus);
export const seatCreak: Recipe = (E, t) => evSeat(E, t, E.sfxBus);
export const bikeBell: Recipe = (E, t) => evBikeBell(E, t, E.sfxBus);
