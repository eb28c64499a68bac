// What the robot works at on the strip's platform, and what holidays and stories bring there: who paints each, and how it gets into the
// picture. What moves is reduced to the size of its depth in every frame; people and animals bring their own size.
import type { Ctx } from '../../../../art/surface';
import { guarded } from '../../../paint';
import { CHORE } from '../../../traces';
import { comesIn, goesOut } from '../../coming';
import { beginScale, endDepth } from '../../figures/depth';
import { zS, zY } from '../../metrics';
import { storyGifts } from '../../moments/holidays/gifts';
import { holiday } from '../../moments/holidays/painter';
import { storyPerson } from '../../moments/holidays/person';
import type { ChoreEntry } from './entries';
import { feeder } from './feeder';
import { festivalPreparations } from './festival-preparations';
import type { ChorePainter } from './kit';
import { teaBench } from './tea-bench';
import { vegetableBeds } from './vegetable-beds';
import { washing } from './washing';
import { workbench } from './workbench';

const CHORES: Readonly<Record<string, ChorePainter>> = {
  veg_bed: vegetableBeds,
  tea_table: teaBench,
  feeder,
  laundry: washing,
  workbench,
  festival_prep: festivalPreparations,
  fest13: holiday,
  gifts13: storyGifts,
  arc13: storyPerson,
};
/** The painters by the chore's id. */
const CHD: ReadonlyMap<string, ChorePainter> = new Map(Object.entries(CHORES));
export const chorePainter = (id: string): ChorePainter | undefined => CHD.get(id);

function drawParts(ctx: Ctx, entry: ChoreEntry, painter: ChorePainter, t: number): void {
  const { X, z } = entry;
  const Y = zY(z);
  painter.still?.(ctx, entry, X, Y, t);
  if (painter.moving) {
    const onto = beginScale(ctx, X, Y, zS(z));
    try {
      painter.moving(onto, entry, X, Y, t);
    } finally {
      endDepth();
    }
  }
  painter.figures?.(ctx, entry, X, Y, t);
}

export function choreDraw(ctx: Ctx, entry: ChoreEntry, t: number): void {
  const painter = CHD.get(entry.p.id);
  if (!painter) return;
  ctx.globalAlpha = (entry.leaves ? goesOut : comesIn)(entry.p.id, t);
  guarded(`chore ${entry.p.id}`, drawParts, [ctx, entry, painter, t]);
  ctx.globalAlpha = 1;
}

/** What of the frame's chores shines after dark. */
export function choreLights(t: number): void {
  for (let i = 0; i < CHORE.n; i++) {
    const entry = CHORE.list[i];
    const light = CHD.get(entry.p.id)?.light;
    if (light) guarded(`light of ${entry.p.id}`, light, [entry, entry.X, zY(entry.z), t]);
  }
}
