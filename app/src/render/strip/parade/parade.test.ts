import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { wRobot } from '../../shared/figures/actors';
import { acYokai } from '../../shared/figures/people';
import { WM } from '../../shared/metrics';
import { enterWide, leaveWide, Wx } from '../../surface';
import { quietView } from '../../testing';
import { TRW, WNP } from '../../traces';
import { wNightParade } from './parade';

vi.mock('../../shared/figures/actors', { spy: true });
vi.mock('../../shared/figures/people', { spy: true });

const rows = { H: 100, rail: 70, plat: 72, front: 94, f0: 79, f1: 91 };
const drawn: [who: string, row: number][] = [];

beforeEach(() => {
  enterWide(1000, 100);
  Object.assign(WM, { sc: 'station', ax0: 212, aw: 273 });
  Object.assign(TRW, { x: 300, len: 160, kind: 'yokai' });
  vi.mocked(acYokai).mockImplementation((_ctx, x, y, id) => {
    drawn.push([id, y]);
    return { x: x - 5, y: y - 20, w: 10, h: 20 };
  });
  vi.mocked(wRobot).mockImplementation((_ctx, robot, x, y) => {
    drawn.push([robot.anim ?? '', y]);
    return { x, y };
  });
});
afterEach(() => {
  vi.mocked(acYokai).mockReset();
  vi.mocked(wRobot).mockReset();
  TRW.kind = '';
  leaveWide();
});

function walk(more: object, t = 25): typeof drawn {
  drawn.length = 0;
  wNightParade(Wx, quietView({ robot: { x: 90, y: 174 }, ...more }), t, rows);
  return drawn;
}

it('one after another leaves the train; each stands in the order of the rows, the robot among them', () => {
  const seen = walk({}, 26);
  expect(seen.length).toBeGreaterThan(3);
  expect(seen.filter(([who]) => who === 'cheer' || who === 'shine').length).toBe(1);
  const walkers = seen.map(([, row]) => row);
  expect(walkers).toEqual([...walkers].sort((a, b) => a - b));
  expect(WNP.list.length).toBe(seen.length - 1);
});

it('a single yokai walks through the middle of the night', () => {
  const ids = (t: number) => walk({ nightAuto: { yokai: ['tanuki'], t } }).map(([who]) => who);
  expect([0.22, 0.24, 0.64, 0.66].map((t) => ids(t).includes('tanuki'))).toEqual([false, true, true, false]);
});

it('in a rhythm night only the robot stands there', () => {
  expect(walk({ night: {} })).toEqual([['idle', 90]]);
});
