// The station's animals live in the player's sight.
import { expect, it, vi } from 'vitest';
import '../../../actors/index';
import { Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';
import { enterWide } from '../../surface';
import { quietView } from '../../testing';
import { frame } from '../../traces';
import { clearHits, HITS, mapX } from '../metrics';
import { propDraw } from './living-props';

it('sparrows fly to where there is room for them, and never leap there', () => {
  enterWide(400, 100);
  frame.view = quietView({ scene: 'station' });
  const x = new Surface(400, 100).getContext();
  const at = (column: number, t: number) => {
    // The hit areas are emptied before each draw, so that the first one belongs to this draw and
    // tells where the flock is now.
    clearHits();
    propDraw(x, { id: 'sparrows', x: column } as never, 0, t, 0.1, null);
    return HITS[0].x;
  };
  const before = at(72, 0);
  // The wanted column has jumped by 58, yet a tenth of a second later the flock must still be
  // where it was.
  expect(at(130, 0.1)).toBe(before);
  // Only the passing of time matters here: each draw moves the flock on from where the last one
  // left it.
  for (let t = 0.2; t < 20; t += 0.1) at(130, t);
  expect(at(130, 20)).toBeGreaterThan(before + 20);
});

it.each(['walk', 'run'])('the cat is on its feet while the game has it %s along the line', (anim) => {
  enterWide(400, 100);
  frame.view = quietView({ scene: 'station' });
  const drawn = vi.spyOn(QM.Actors!, 'drawAnimal');
  const x = new Surface(400, 100).getContext();
  // The second draw finds the cat 2 columns further on, so it keeps its gait; the third finds it
  // at the same column and must seat it, though the game still says it moves.
  const seen = [60, 62, 62].map((at, i) => {
    propDraw(x, { id: 'cat', x: at, anim, dir: 1 } as never, 0, i / 2, 0.5, null);
    return drawn.mock.lastCall![4]!.anim;
  });
  // It only comes nearer then, which no window shows.
  expect(seen.slice(1)).toEqual([anim, 'sit']);
});

it('the cat never runs backwards from where it has made room for him', () => {
  enterWide(400, 100);
  frame.view = quietView({ scene: 'station', robot: { x: 60, anim: 'idle' } });
  const drawn = vi.spyOn(QM.Actors!, 'drawAnimal');
  const x = new Surface(400, 100).getContext();
  const seen = Array.from({ length: 30 }, (_, i) => {
    // The cat sits 2 columns from the robot at first, then runs left by 2 columns a frame, from 58
    // down to 0. Only the first draw is given the robot's place, so the room made for him has to
    // be given up on the run.
    const cat = { id: 'cat', x: 58 - 2 * i, anim: i ? 'run' : 'sit', dir: -1 };
    propDraw(x, cat as never, 0, 50 + i / 30, 1 / 30, i ? null : mapX(60));
    return { x: drawn.mock.lastCall![1], dir: drawn.mock.lastCall![4]!.dir };
  });
  // Facing left, its column may stay or fall but never rise. Comparing starts with the first two
  // running frames, so the change from sitting to running is left out.
  for (let i = 2; i < 30; i++) expect([seen[i].dir, seen[i].x <= seen[i - 1].x]).toEqual([-1, true]);
});
