// What the robot gives off in the strip: dust, hearts, notes, sighs. Also the clocks of the strip's other particles, whose bursts
// the frame fires itself.
import { rnd } from '../../core/chance';
import type { View } from '../../core/records/view';
import { burstAt } from '../fx/bursts';
import { frame, WEM } from '../traces';

/** Fires what his doing gives off and tells how long to wait. */
function give(view: View, x: number, y: number): number {
  const { anim, arms, dir, mood: own } = view.robot!;
  const mood = own ?? frame.mood;
  const ahead = dir < 0 ? -1 : 1;
  if (anim === 'work') {
    if (arms !== 'broom') return 0.3;
    burstAt('dust', x + 6 * ahead, y);
    return 0.35;
  }
  if (anim === 'happy') {
    burstAt('heart', x + 10 * rnd() - 5, y - 32);
    return 0.45;
  }
  if (anim === 'sleep') {
    if (!((view.n20?.sleep ?? -1) >= 1.5)) burstAt('zzz', x + 5, y - 30);
    return 1.1;
  }
  if (anim === 'broken') {
    burstAt(rnd() < 0.6 ? 'spark' : 'smoke', x + 3, y - 26);
    return 0.7;
  }
  if (anim && anim !== 'idle') return 0.3;
  if (mood > 0.6) {
    burstAt('note', x + 7 * ahead, y - 34);
    return 2.4 + rnd();
  }
  if (mood < -0.5) {
    burstAt('sigh', x + 6 * ahead, y - 24);
    return 3.2 + rnd();
  }
  return 0.3;
}

/** The point is between his feet; without one he isn't to be seen, and only the clocks run. */
export function wEmitters(view: View, dt: number, x?: number, y?: number): void {
  WEM.robot -= dt;
  WEM.smoke -= dt;
  WEM.rain -= dt;
  WEM.wisp -= dt;
  if (view.robot && x !== undefined && y !== undefined && WEM.robot <= 0) WEM.robot = give(view, x, y);
}
