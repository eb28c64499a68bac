// What drives: cars, trams and commuter trains that pass, a train behind the hills, the signal of a crossing for pedestrians.
// Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { farOut, panSweep } from '../../kit/loops';
import { ahr, bell, F, G, inSteps, noise, O, P, type Partial3, pick, rnd, SILENCE } from '../../kit/nodes';
import { glides, inTurn, lines, vibrato, whole } from '../../kit/shapes';
import { clack, rumble } from '../../kit/voices';
import { whistle } from '../../train/whistle';

/**
 * Answers one edge, left or right. Callers sweep from it to its negative, so a vehicle crosses the
 * middle instead of staying on one side.
 */
const side = (width: number) => pick([-width, width]);

/** Comes nearer until a little before the middle of its time, and goes. */
function passing(E: Engine, t: number, length: number, cutoff: number, dest: AudioNode): GainNode {
  const heard = G(E, 0, F(E, 'lowpass', cutoff, 0.5, dest));
  // The peak lies at 0.45 of the length: of 8 seconds, 3.6 go up and 4.4 down.
  glides(heard.gain, t, [0, SILENCE], [0.45 * length, 1], [length, SILENCE]);
  return heard;
}

/**
 * Starts and stops its own hum, and answers the frequency so that the caller can draw the pitch
 * over it. The 100 Hz are only a first value: both callers set their own from t on.
 */
function motor(E: Engine, t: number, length: number, dest: AudioNode): AudioParam {
  const hum = O(E, 'sawtooth', 100, G(E, 0.012, dest));
  hum.start(t);
  hum.stop(t + length);
  return hum.frequency;
}

/** An electric train on a viaduct, on its way to the next stop or braking into it. */
export function evCommuter(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(6, 8);
  const from = side(0.85);
  const train = passing(E, t, length, 2200, panSweep(E, out, t, from, -from, length));
  rumble(E, t, length, 0.16, false, train);
  // Pairs of clacks 0.077 s apart, one pair every 0.473 s. The margin of 0.3 s keeps them off both
  // ends: a ride of 6 s has twelve pairs, the last at 5.503 s.
  for (let at = t + 0.3; at < t + length - 0.3; at += 0.473) {
    clack(E, at, 0.07, train);
    clack(E, at + 0.077, 0.05, train);
  }
  // First and last pitch of the motor. The second pair falls from 1100 to 300, so there `low` is
  // the higher one.
  const [low, high] = pick([
    [280, 1100],
    [1100, 300],
  ]);
  glides(motor(E, t, length, F(E, 'bandpass', 900, 6, train)), t, [0, low], [length, high]);
  return length;
}

/** A car hisses by. */
export function evCarPass(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(2.2, 3.6);
  const v = rnd(0.05, 0.11);
  const from = side(0.9);
  const place = panSweep(E, out, t, from, -from, length);
  const low = F(E, 'lowpass', 500, 0.6, place);
  lines(inSteps(low.frequency), t, [0, 500], [length / 2, 1300], [length, 450]);
  // Two layers of noise with the same swell: the body through the moving lowpass, and a hiss
  // around 2600 Hz at 18 percent of it. With v at 0.1 the hiss peaks at 0.018.
  for (const [peak, dest] of [
    [v, low],
    [0.18 * v, F(E, 'bandpass', 2600, 0.6, place)],
  ] as const) {
    const tyres = G(E, 0, dest);
    glides(tyres.gain, t, [0, SILENCE], [length / 2, peak], [length, SILENCE]);
    noise(E, tyres, t, length);
  }
  return length;
}

export const evFarCar = (E: Engine, t: number, out: AudioNode): number => evCarPass(E, t, farOut(E, out, 0.4, 650));

const TRAM_BELL: readonly Partial3[] = [
  [1, 1, 1],
  [2.1, 0.45, 0.6],
  [2.9, 0.25, 0.4],
  [4.2, 0.1, 0.25],
];

/** Its wheels sing in the bend. */
function tramSqueal(E: Engine, t: number, dest: AudioNode): void {
  const gain = G(E, 0, dest);
  // The envelope rises for 0.2 s, holds for 0.6 and falls for 0.4; `end` is the moment it is over,
  // and both the vibrato and the oscillator stop there.
  const end = ahr(gain.gain, t, 0.006, 0.2, 0.6, 0.4);
  const flange = O(E, 'sine', rnd(3000, 3600), gain);
  vibrato(E, t, end, 6, 30, flange.frequency);
  flange.start(t);
  flange.stop(end);
}

/** A streetcar rings twice and rolls by. */
export function evTram(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(5.5, 7);
  const from = side(0.8);
  // The sweep starts with the bell and goes on past the rolling, which ends at length + 0.4, so
  // the tram is still moving while it fades.
  const place = panSweep(E, out, t, from, -from, length + 1.2);
  const f = rnd(1150, 1350);
  bell(E, f, t, 0.05, 0.9, place, TRAM_BELL);
  bell(E, f, t + 0.26, 0.045, 1.1, place, TRAM_BELL);
  const rolls = t + 0.4;
  const tram = passing(E, rolls, length, 1600, place);
  rumble(E, rolls, length, 0.13, false, tram);
  for (let at = rolls + 0.4; at < rolls + length - 0.4; at += rnd(0.9, 1.3)) clack(E, at, 0.05, tram);
  lines(motor(E, rolls, length, F(E, 'lowpass', 500, 0.7, tram)), rolls, [0, 90], [length, 140]);
  // At 0.4 of the ride the tram is almost at its loudest, and even in the shortest one, 5.5 s, the
  // squeal of 1.2 s ends long before the fade does.
  if (rnd(0, 1) < 0.45) tramSqueal(E, rolls + 0.4 * length, tram);
  return length + 0.6;
}

const FAR_TRAIN = 7;

export function evFarTrain(E: Engine, t: number, out: AudioNode): number {
  const train = G(E, 0, F(E, 'lowpass', 700, 0.5, out));
  glides(train.gain, t, [0, SILENCE], [FAR_TRAIN / 2, 1], [FAR_TRAIN, SILENCE]);
  rumble(E, t, FAR_TRAIN, 0.12, false, train);
  for (let at = t; at < t + 6.7; at += 0.704) {
    clack(E, at, 0.06, train);
    clack(E, at + 0.132, 0.045, train);
  }
  // The whistle goes through the train's own gain, so it swells with the rumble and is dulled by
  // the same lowpass.
  if (rnd(0, 1) < 0.6) whistle(E, t + 1.5, 0.9, 0.02, train);
  return FAR_TRAIN;
}

/**
 * `sound` writes one call on a pitch and a level that all calls share, and the next follows after
 * `period` seconds. A call therefore has to be silent before its period is over.
 */
interface Signal {
  period: number;
  sound(pitch: AudioParam, level: AudioParam, t: number, vol: number): void;
}

const CUCKOO: Signal = {
  period: 1.1,
  sound(pitch, level, t, vol) {
    pitch.setValueAtTime(1050, t);
    // The pitch drops in the gap: the first note fades from 0.1 s with a time constant of 0.01, so
    // twelve of them have passed by 0.22 and the step isn't heard.
    pitch.setValueAtTime(840, t + 0.22);
    level.setTargetAtTime(vol, t, 0.004);
    level.setTargetAtTime(0, t + 0.1, 0.01);
    level.setTargetAtTime(vol, t + 0.22, 0.004);
    level.setTargetAtTime(0, t + 0.38, 0.015);
  },
};

const CHICK: Signal = {
  period: 0.62,
  sound(pitch, level, t, vol) {
    glides(pitch, t, [0, 2400], [0.05, 3300]);
    glides(pitch, t, [0.13, 3300], [0.21, 2300]);
    level.setTargetAtTime(vol, t, 0.003);
    level.setTargetAtTime(0, t + 0.05, 0.008);
    level.setTargetAtTime(0.85 * vol, t + 0.13, 0.003);
    level.setTargetAtTime(0, t + 0.2, 0.01);
  },
};

/** Tells people who can't see that they may cross. */
export function evPiyo(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, F(E, 'lowpass', 5000, 0.5, P(E, rnd(-0.6, 0.6), out)));
  const vol = rnd(0.03, 0.05);
  // `sound` is taken off its object and called bare, which works as long as no signal uses `this`
  // in it.
  const { period, sound } = rnd(0, 1) < 0.4 ? CUCKOO : CHICK;
  const beeper = O(E, 'triangle', 1050, gain);
  // One oscillator serves all calls, and the sum of the periods tells when to stop it: eight
  // chicks make 4.96 s.
  const length = inTurn(t, whole(6, 10), (at) => {
    sound(beeper.frequency, gain.gain, at, vol);
    return period;
  });
  beeper.start(t);
  beeper.stop(t + length);
  return length;
}
