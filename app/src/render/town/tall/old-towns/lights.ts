// Dusk in the first three towns: windows, festival lanterns, and the lighthouse's beam that sweeps over the harbour.
import { clamp } from '../../../../art/kit';
import { glow } from '../../../../art/pixels';
import { addDots, layDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { widerThanScene } from '../../../page/box';
import { lighthouseBeam } from '../../../ride/land/beam';
import { shineAt } from '../../pieces';
import { townLit } from '../../wide/town';
import type { OldTownKit } from './kit';

const { sin } = Math;

/** The lamp room of the lighthouse on its cape. */
const LAMP = { x: 153, y: 82 };

function lighthouse(t: number): void {
  const k = (env.dark - 0.35) / 0.65;
  if (k <= 0) return;
  addDots(glow(6, '#fff4d0', 3), LAMP.x - 6, LAMP.y - 6, 0.8 * k);
  lighthouseBeam(LAMP.x, LAMP.y, k, t, widerThanScene());
}

/** The lighthouse itself stands in the landscape behind the line. */
export function townLights({ em, lights, lanterns, mid }: OldTownKit, t: number, harbour: boolean): void {
  const lit = townLit();
  if (lit > 0) layDots(em, 0, 0, 0.85 * lit);
  const a = clamp(1.6 * (env.dark - 0.25), 0, 1);
  for (let i = 0; a > 0 && i < lights.length; i++) {
    const [x, y, radius] = lights[i];
    shineAt(x, y, Math.max(5, radius - 3), '#ffb860', 4, a * (0.32 + 0.05 * sin(2 * t + i)));
  }
  for (let j = 0; j < lanterns.length; j++) {
    const [x, y, colour] = lanterns[j];
    shineAt(x, y, 7, colour, 3, (0.15 + 0.75 * env.dark) * (0.85 + 0.15 * sin(6 * t + 1.7 * j)));
  }
  if (harbour && mid.c.toX > 0) lighthouse(t);
}
