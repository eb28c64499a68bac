// The animals that the game has sent into a street of the full window. The towns' own deer are the street's.
import { clamp, hash, round } from '../../../art/kit';
import type { AnimalView, View } from '../../../core/records/view';
import { stepTo } from '../../shared/figures/aside';
import { onHisWay } from '../on-foot';

export interface TownAnimal {
  kind: 'animal';
  src: AnimalView;
  i: number;
  x: number;
  y: number;
}

const MOST = 3;
const shown: TownAnimal[] = [];
/** Rows behind and before the robot's in which they are about. */
const [BEHIND, BEFORE] = [2, 8];

/** Columns between its middle and the robot's where he stands. */
const BESIDE = 20;

interface Him {
  x: number;
  anim?: string;
}
function besideHim(x: number, him: Him | null): number {
  const from = x - (him?.x ?? 0);
  return !him || onHisWay(him.anim) || Math.abs(from) >= BESIDE ? 0 : (from < 0 ? -BESIDE : BESIDE) - from;
}

/** On the wing they keep their height; there is no wire for those who would perch. */
export function animalsAbout(
  { animals }: View,
  { feet, ownDeer = false }: { feet: number; ownDeer?: boolean },
  him: Him | null,
  t: number,
  join: (one: TownAnimal) => void,
): void {
  for (let i = 0; i < Math.min(MOST, animals.length); i++) {
    const src = animals[i];
    if (!src.id || (ownDeer && src.id === 'deer')) continue;
    shown[i] ??= { kind: 'animal', src, i, x: 0, y: 0 };
    const z = clamp(src.z ?? hash(3.7 * src.key), 0, 1);
    const up = src.anim === 'fly' ? src.y : null;
    const x = up === null ? stepTo(`town ${src.key}`, src.x, besideHim(src.x, him), t) : src.x;
    join(Object.assign(shown[i], { src, x: round(x), y: round(up ?? feet + BEFORE - z * (BEFORE + BEHIND)) }));
  }
}
