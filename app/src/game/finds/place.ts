// Where the picture has room for a find, and where it has put the post box.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { POST } from '../../data/letters';
import { R } from '../records';
import { ask } from '../shared/calls';

const ANYWHERE: [number, number] = [16, 164];
const EDGE = 4;
/** What may be seen is at least so wide. */
const NARROWEST = 20;
const SKY_ROOM = 30;

/** From where to where a find may show; what flies keeps away from the strip's status line. */
export function spanFor(air: boolean): [from: number, to: number] {
  const seen = ask('room for a find', () => QM.Render?.f22Vis());
  if (!seen || !(seen[1] - seen[0] > NARROWEST)) return ANYWHERE;
  const station = R.scene === 'station';
  const from = Math.max(station ? 6 : -40, seen[0] + EDGE);
  const to = Math.min(station ? 174 : 220, seen[1] - EDGE);
  const open = seen[2];
  return [air && open !== undefined && to - open > SKY_ROOM ? Math.max(from, open) : from, to];
}

/** The post box's middle, and where the robot stands to open it. */
export function f22Bx(): { x: number; stand: number } {
  const box = ask('place of the post box', () => QM.Render?.f22Box());
  const there = typeof box?.x === 'number' && typeof box.stand === 'number';
  return there ? box : { x: POST.MBX, stand: POST.MBX + CONFIG.FINDS22.mail.stand };
}
