// The station's cat by night: it comes for its meal while the robot has it ready, and late at night it sits on a roof.
import { CONFIG } from '../../../core/config';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import type { Cat } from '../../runtime';
import { faceX, xStep, zStep } from '../../station/depth';

const { catRoof, catRoofX } = CONFIG.NIGHT20;
const SPEED = 12;

/** It walks to its bowl and waits there, facing the robot. */
function comesToEat(c: Cat, dt: number): boolean {
  const watch = R.n20;
  const step =
    watch?.id === 'cat' && state.act?.id === 'vigil' && R.scene === 'station' ? watch.steps?.[watch.i] : null;
  if (!step) return false;
  c.mode = 'n20';
  c.t = 4;
  c.roof = false;
  const x = step.tgt?.x ?? step.x;
  const deep = zStep(c, x, Math.max(0, step.z - 0.02), dt);
  const there = xStep(c, x, SPEED * dt, 1);
  c.anim = there && deep ? 'sit' : 'walk';
  if (there) faceX(c, R.robot.x);
  return true;
}

/** Up there it looks about for a while, then dozes. */
const onRoof = () => (R.t % 50 < 30 ? 'sit' : 'sleep');

function staysOnRoof(c: Cat, dt: number, h: number): boolean {
  if (h < catRoof[0] || h >= catRoof[1] || R.scene !== 'station') {
    c.mode = null;
    c.roof = false;
    c.t = 1;
    return false;
  }
  const deep = zStep(c, c.tx, 1, dt);
  const there = xStep(c, c.tx, SPEED * dt, 1);
  c.roof = there && deep;
  c.anim = c.roof ? onRoof() : 'walk';
  return true;
}

function climbs(c: Cat, dt: number, h: number): boolean {
  const free = c.mode !== 'hide' && c.mode !== 'n20' && c.t <= 1.5 * dt;
  if (state.day < 2 || !free || R.scene !== 'station' || h < catRoof[0] || h >= catRoof[1] - 0.3) return false;
  c.mode = 'roof';
  c.tx = catRoofX[(h > 26 ? state.day + 1 : state.day) % catRoofX.length];
  c.tz = 1;
  return true;
}

/** True when the cat had something of the night to do. */
export function n20Cat(c: Cat, dt: number): boolean {
  if (comesToEat(c, dt)) return true;
  const h = hour();
  return c.mode === 'roof' ? staysOnRoof(c, dt, h) : climbs(c, dt, h);
}
