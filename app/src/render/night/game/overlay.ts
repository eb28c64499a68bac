// The rhythm night over the night's picture, layer by layer.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { paint } from '../../paint';
import { drawNightRobot } from '../../shared/figures/night-robot';
import { drawGate } from './gate';
import { drawLanes, pulseOf } from './lanes';
import { braveBeam, kindWave, robotColumn } from './moves';
import { drawNote } from './note';
import { drawCharge, drawCombo, drawGrade } from './words';

/**
 * Lays the rhythm night down in painting order, so that what comes later covers what came before.
 * The brave beam goes under the robot, the kind wave over him, and the notes and words over both.
 * Without a night the robot is painted alone.
 */
export function nightOverlay(ctx: Ctx, view: View, t: number): void {
  const { night } = view;
  if (!night) {
    paint(drawNightRobot, ctx, view, t);
    return;
  }
  // Taken once, so that gate and combo share one beat.
  const pulse = pulseOf(night);
  drawLanes(ctx, night, t);
  drawGate(ctx, robotColumn(view), pulse, t);
  if (night.skill === 'brave') braveBeam(ctx, view, t);
  paint(drawNightRobot, ctx, view, t);
  if (night.skill === 'kind') kindWave(ctx, view, t);
  for (const note of night.notes) drawNote(ctx, note, t, note.n, night.skill, night.beat);
  drawGrade(ctx, night.judge);
  drawCombo(ctx, night.combo, pulse);
  drawCharge(ctx, night.charge, t);
}
