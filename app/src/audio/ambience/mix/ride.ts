// On the train: what it does itself, by its speed, age and wear, and what lives along the line. Inside, all of it is muffled.
import type { PhaseId } from '../../../data/ids';
import type { SceneSound } from '../types';
import { type Levels, type Mix, scale } from './levels';

type Life = readonly [dogs: number, roosters: number, fieldWork: number, cars: number];
/**
 * Keyed by the scene's seg; one that is not listed falls back to ANYWHERE.
 */
const ALONG_THE_LINE: Record<string, Life> = {
  village: [1, 1, 1, 0.8],
  rice: [0.5, 0.4, 1, 0.4],
  river: [0.3, 0.2, 0.3, 0.2],
  coast: [0.3, 0.2, 0.2, 0.4],
  mountain: [0.15, 0, 0.1, 0.05],
  forest: [0.1, 0, 0.1, 0],
  city_edge: [0.6, 0.15, 0.2, 1.2],
};
const ANYWHERE: Life = [0.3, 0.2, 0.3, 0.3];
/**
 * Multiplies the segment's roosters, so a village morning reaches 1.4, above the layer's own
 * loudness.
 */
const ROOSTER_CROWS: Record<PhaseId, number> = { morning: 1.4, day: 0.5, evening: 0.25, night: 0 };

export const onTrain = ({ place }: SceneSound) => place === 'ride' || place === 'car';
export const inCar = (amb: SceneSound) => amb.place === 'car' || (onTrain(amb) && !!amb.inside);

function lifeOutside(phase: PhaseId, seg: string): Levels {
  const [dogs, roosters, fieldWork, cars] = ALONG_THE_LINE[seg] ?? ANYWHERE;
  const night = phase === 'night';
  return {
    farDog: dogs * (night ? 0.6 : 1),
    rooster: roosters * ROOSTER_CROWS[phase],
    fieldWork: night || phase === 'evening' ? 0 : fieldWork,
    farCars: cars * (night ? 0.4 : 1),
  };
}

/** The train's generation, 1 to 5: one that nobody has told is a second. */
export const generation = ({ tier }: SceneSound): number => Math.min(5, Math.max(1, tier || 2));

function trainItself(amb: SceneSound, car: boolean): Levels {
  const moving = amb.speed > 3;
  const s = Math.min(1, amb.speed / 80);
  const tier = generation(amb);
  // From 0 for the newest generation to 1 for the oldest; tier 2 gives 0.75.
  const old = (5 - tier) / 4;
  const worn = Math.min(1, Math.max(0, amb.scratches));
  const lv: Levels = {
    rumble: (car ? 0.75 : 1) * (moving ? 0.25 + 0.75 * s : 0.12) * (0.8 + 0.4 * old),
    railWind: (car ? 0.15 : 1) * s ** 2,
  };
  // Values for a standing car. Once it moves, the assignment near the end replaces them.
  if (car) Object.assign(lv, { creak: 0.4, cups: 0.2, seats: 0.5 });
  // At a speed of 3 or less, rails, horn, bridge, squeal and motor are never set and so stay
  // silent.
  if (!moving) return lv;
  Object.assign(lv, { rails: car ? 0.7 : 1, horn: car ? 0.5 : 1, bridge: amb.scenery === 'bridge' ? 1 : 0 });
  // Wear 1 and age 1 make 1.35, held at 1.3; a full curve then adds 1.2, held at 2.
  lv.squeal = Math.min(1.3, 0.1 + 0.9 * worn + 0.35 * old);
  if (amb.curve > 0) lv.squeal = Math.min(2, lv.squeal + 1.2 * amb.curve);
  // Generations 3, 4 and 5 give 1/3, 2/3 and 1, and 0.6 of that inside.
  if (tier >= 3) lv.motor = ((tier - 2) / 3) * (car ? 0.6 : 1);
  if (car) Object.assign(lv, { creak: Math.min(1.6, 0.6 + 0.5 * old + 0.6 * worn), cups: 1, seats: 1 });
  return lv;
}

export function mixRide(mix: Mix, amb: SceneSound, phase: PhaseId): void {
  const car = inCar(amb);
  const { lv } = mix;
  Object.assign(lv, { farTrain: 0, furin: 0 }, trainItself(amb, car), lifeOutside(phase, amb.seg));
  // This must come before the tunnel, which takes 0.6 of the trainLP set here: 3200 becomes 1920,
  // and 750 inside becomes 450.
  Object.assign(mix, { natLP: car ? 1100 : 2600, natG: car ? 0.35 : 0.55, trainLP: car ? 750 : 3200 });
  if (!amb.tunnel) return;
  lv.tunHum = amb.speed > 3 ? 0.4 + 0.6 * Math.min(1, amb.speed / 80) : 0.3;
  scale(lv, ['railWind'], 1.6);
  scale(lv, ['rumble'], 1.5);
  Object.assign(mix, { natLP: 350, natG: 0.05, trainLP: 0.6 * mix.trainLP });
}
