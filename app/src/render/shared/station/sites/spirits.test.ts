import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { env } from '../../../light/env';
import { enterWide, leaveWide, Wx } from '../../../surface';
import { quietView } from '../../../testing';
import { frame, S16 } from '../../../traces';
import { findRoom } from '../../figures/room';
import { clearHits, HITS, hitCount, WM } from '../../metrics';
import { s16Item } from '../site-things';
import { s16Friends } from './friends';
import { s16Glow } from './spirit-glow';
import { s16Yokai } from './spirits';

interface Seen {
  id: string;
  anim: string;
  y: number;
  dir: number;
}
const seen = vi.hoisted(() => [] as Seen[]);
vi.mock('../../figures/people', async (original) => ({
  ...(await original<object>()),
  acYokai: (_ctx: unknown, _x: number, y: number, id: string, o: { anim: string; dir: number }) => {
    seen.push({ id, anim: o.anim, y, dir: o.dir });
    return { x: 0, y: 0, w: 1, h: 1 };
  },
}));

beforeEach(() => {
  enterWide(680, 100);
  Object.assign(WM, { sc: 'station', ax0: 212, aw: 273, f0: 79, f1: 91 });
  S16.n = S16.glow.length = seen.length = 0;
  clearHits();
});
afterEach(() => {
  frame.view = null;
  leaveWide();
});

let known = 0;
const friend = (more: object) => ({ id: 'tanuki', key: `tanuki:${known++}`, act: 'rest', dir: 1, ...more });

function draw(who: object, X: number, t: number, site: object | null = null, wy = 85): Seen {
  S16.n = 0;
  if (frame.view) findRoom(frame.view);
  const item = s16Item('friend', X, wy, 0.5);
  item.a = who;
  item.b = site;
  s16Yokai(Wx, item, t, true);
  return seen.at(-1)!;
}

it.each([
  [undefined, 0.2, 'come'],
  [undefined, 0.3, 'garden'],
  [false, 0.1, 'come'],
  [false, 0.2, 'garden'],
  [true, 5, 'come'],
])('whose record says %s shows %f s after its last step: %s', (moving, after, anim) => {
  const who = friend({ moving });
  draw(who, 100, 1);
  draw(who, 101, 2);
  expect(draw(who, 101, 2 + after).anim).toBe(anim);
});

it('passes before the bench, and a wall turns to what it holds', () => {
  const props = [{ id: 'bench', x: 90, state: 'ok' }];
  frame.view = quietView({ station: { props } });
  const X = 212 + Math.round((90 / 180) * 273);
  const rows = [60, 80, 90].map((wy) => {
    const passes = friend({});
    draw(passes, X - 40, 1, null, wy);
    return draw(passes, X, 1.03, null, wy).y;
  });
  expect([rows[0], rows[1] > 80, rows[2]]).toEqual([60, true, 90]);
  const wall = { id: 'nurikabe', key: `w${known++}`, act: 'help', dir: 1 };
  expect(draw(wall, 400, 1, { id: 'house1', x: 20 }).dir).toBe(-1);
});

it('puts friends, what they made and their shelter into the picture, which shine in the dark only', () => {
  const station = {
    yokaiFriends: [friend({ id: 'kitsune', x: 50 })],
    yokaiDecor: [{ id: 'foxfire', x: 20 }],
    yokaiLamp: { lit: true, guests: [{}, {}, {}, {}, {}] },
  };
  s16Friends(Wx, quietView({ season: 'autumn', station }), 1, true);
  expect(S16.items.slice(0, S16.n).map(({ kind }) => kind)).toEqual(['shelter', 'friend']);
  expect(S16.glow.map(({ strength }) => strength)).toEqual([0.6, 0.6, 0.6, 0.8]);
  expect(HITS.slice(0, hitCount).map(({ kind }) => kind)).toEqual(['yokaiHome']);
  const { dark } = env;
  const sprites = vi.spyOn(Wx, 'drawImage');
  for (const [now, lights] of [
    [0.1, 0],
    [0.25, 4],
  ]) {
    sprites.mockClear();
    env.dark = now;
    s16Glow(Wx, 1);
    expect(sprites).toHaveBeenCalledTimes(lights);
  }
  env.dark = dark;
  sprites.mockRestore();
});
