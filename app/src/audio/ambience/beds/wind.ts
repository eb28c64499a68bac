// Wind that comes in gusts: through the valley, through a bamboo grove, and a typhoon's.
import type { Engine } from '../../engine/types';
import { F, G, inSteps, P, rnd } from '../../kit/nodes';
import type { Bed, LayerRecord } from '../types';
import { BedMaker } from './bed';
import { type Part, play } from './recording';

/**
 * nextGust is the audio context's time at which the next gust is due. The bed builders start it at
 * currentTime, and each gust that a tick function schedules moves it on by a random pause.
 */
interface Gusty extends Bed {
  nextGust: number;
}
interface Wind extends Gusty {
  lowG: GainNode;
  leafG: GainNode;
  bp: BiquadFilterNode;
}

const leavesInWind: Part = (bed, out) => {
  const { E } = bed;
  const leaves = F(E, 'bandpass', 2400, 0.45, F(E, 'lowpass', 6000, 0.5, out));
  bed.loop('rustle', 9, leaves);
  bed.loop('rustle', 9, P(E, 0.5, leaves), 0.83);
};

export function bedWind(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  const lowG = G(E, 0.4, bed.o);
  const bp = F(E, 'bandpass', 420, 0.7, lowG);
  inSteps(bp.frequency);
  bed.noise(bp);
  const leafG = G(E, 0.4, bed.o);
  play(E, bed, leavesInWind, leafG);
  // The steered nodes are hung on the bed itself, where tickWind finds them by a cast. Partial
  // lets a forgotten field compile, and it would then fail only at the first gust.
  return Object.assign(bed, { lowG, leafG, bp, nextGust: E.ctx.currentTime } satisfies Partial<Wind>);
}

const bambooLeaves: Part = (bed, out) =>
  bed.loop('rustle', 9, F(bed.E, 'bandpass', 3400, 0.7, F(bed.E, 'lowpass', 7000, 0.5, out)), 1.18);

export function bedBamboo(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  play(E, bed, bambooLeaves, bed.o, 1);
  const lowG = G(E, 0.4, bed.o);
  const bp = F(E, 'bandpass', 600, 0.6, lowG);
  inSteps(bp.frequency);
  bed.noise(bp);
  // Here leafG is bed.o itself, so a gust moves the whole bamboo bed, and the low noise is scaled
  // twice, by lowG and by bed.o.
  return Object.assign(bed, { lowG, leafG: bed.o, bp, nextGust: E.ctx.currentTime } satisfies Partial<Wind>);
}

/**
 * Schedules at most one gust a call, and only once it falls before the horizon. No fall is
 * planned: each value glides towards its target until the next gust sets another, so a lull is
 * simply a weak draw.
 */
export function tickWind(_E: Engine, L: LayerRecord, horizon: number): void {
  const wind = L.bed as Wind;
  const t = wind.nextGust;
  if (t >= horizon) return;
  // The power favours weak gusts: a draw of 0.5 becomes about 0.38, while 1 stays 1.
  const v = rnd(0.15, 1) ** 1.4;
  const ease = rnd(0.8, 2.2);
  wind.lowG.gain.setTargetAtTime(0.15 + 0.85 * v, t, ease);
  // The leaves answer 0.3 s after the wind, but then swell faster.
  wind.leafG.gain.setTargetAtTime(0.1 + 0.9 * v, t + 0.3, 0.8 * ease);
  wind.bp.frequency.setTargetAtTime(300 + 450 * v, t, ease);
  wind.nextGust = t + rnd(2.5, 8);
}

interface Gale extends Gusty {
  roar: BiquadFilterNode;
  roarG: GainNode;
  howl: BiquadFilterNode;
  howlG: GainNode;
  leafG: GainNode;
}

const tornLeaves: Part = (bed, out) =>
  bed.loop('rustle', 9, F(bed.E, 'bandpass', 2200, 0.5, F(bed.E, 'lowpass', 5000, 0.5, out)), 1.4);

export function bedGale(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  const roarG = G(E, 0.6, bed.o);
  const roar = F(E, 'bandpass', 260, 0.6, roarG);
  bed.noise(roar);
  const howlG = G(E, 0.25, bed.o);
  const howl = F(E, 'bandpass', 700, 3.5, F(E, 'lowpass', 2500, 0.5, howlG));
  bed.noise(howl);
  inSteps(roar.frequency);
  inSteps(howl.frequency);
  const leafG = G(E, 0.2, bed.o);
  play(E, bed, tornLeaves, leafG, 1);
  const steered = { roar, roarG, howl, howlG, leafG, nextGust: E.ctx.currentTime } satisfies Partial<Gale>;
  return Object.assign(bed, steered);
}

export function tickGale(E: Engine, L: LayerRecord, horizon: number): void {
  const gale = L.bed as Gale;
  const t = gale.nextGust;
  if (t >= horizon) return;
  const strength = E.amb.wx.wind ?? 0.8;
  // An unknown wind counts as 0.8, so a draw of 1 gives 1 * (0.5 + 0.4) = 0.9. Even at strength 0
  // half of the draw is left.
  const v = rnd(0.2, 1) ** 1.2 * (0.5 + 0.5 * strength);
  const ease = rnd(0.5, 1.6);
  gale.roarG.gain.setTargetAtTime(0.35 + 0.65 * v, t, ease);
  gale.roar.frequency.setTargetAtTime(200 + 160 * v, t, ease);
  // Squaring keeps the howl for strong gusts: v = 0.9 gives 0.303, v = 0.3 only 0.087.
  gale.howlG.gain.setTargetAtTime(0.06 + 0.3 * v ** 2, t, 0.8 * ease);
  gale.howl.frequency.setTargetAtTime(450 + 650 * v, t, 0.7 * ease);
  gale.leafG.gain.setTargetAtTime(0.1 + 0.4 * v, t + 0.2, ease);
  gale.nextGust = t + rnd(1.2, 4.5);
}
