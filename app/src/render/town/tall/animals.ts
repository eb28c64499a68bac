// The animals that the game has sent into a street of the full window. The towns' own deer are the street's.
import { clamp, hash, round } from '../../../art/kit';
import type { AnimalView, View } from '../../../core/records/view';
import { stepsTo, stepTo } from '../../shared/figures/aside';
import { onHisWay } from '../on-foot';
import { placeFor } from './room';

export interface TownAnimal {
  kind: 'animal';
  src: AnimalView;
  i: number;
  x: number;
  y: number;
  /** The side to which it makes room, else 0. */
  way: number;
}

const MOST = 3;
const shown: TownAnimal[] = [];
/** Rows behind and before the robot's in which they are about. */
const [BEHIND, BEFORE] = [2, 8];

/** Half the width of one at rest. */
const HALF = 9;

const about: TownAnimal[] = [];

interface Street {
  feet: number;
  /** Beyond its last row may lie water. */
  band: readonly [top: number, bottom: number];
  deer: number;
}

/** On the wing they keep their height; there is no wire for those who would perch. The list is refilled by the next call. */
export function animalsAbout(
  { animals }: View,
  { feet, band: [, bottom], deer }: Street,
  t: number,
): readonly TownAnimal[] {
  about.length = 0;
  for (let i = 0; i < Math.min(MOST, animals.length); i++) {
    const src = animals[i];
    if (!src.id || (deer > 0 && src.id === 'deer')) continue;
    shown[i] ??= { kind: 'animal', src, i, x: 0, y: 0, way: 0 };
    const z = clamp(src.z ?? hash(3.7 * src.key), 0, 1);
    const flies = src.anim === 'fly';
    const up = flies ? src.y : null;
    const key = `town ${src.key}`;
    // In whole columns, or on the way back to its own it would tremble.
    const own = round(src.x);
    const moves = flies || onHisWay(src.anim);
    const x = stepTo(key, own, moves ? 0 : placeFor(own, HALF) - own, t, moves);
    const row = Math.min(bottom, feet + BEFORE - z * (BEFORE + BEHIND));
    about.push(Object.assign(shown[i], { src, x, y: round(up ?? row), way: stepsTo(key) }));
  }
  return about;
}
