/*
 * Checks drawYokai in two ways: by the key of the frame it asks for, which the replaced frames
 * module notes in `drawn`, and by the pixels it leaves on one shared stage. The stage is cleared
 * by `draw` but not by `boxOf`, which reads only the returned box. What a resting yokai remembers
 * outlives a single test, so the last group takes a new id each time and draws with rising times.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../art/surface';
import { YOKAI } from '../../art/yokai';
import type { ActorState } from '../state';
import { drawn } from '../testing';
import { drawYokai } from './draw';
import { YOKAI_STATES, yMotion } from './motion';

// Vitest lifts this call above the imports, so the factory has to import the testing module
// itself.
vi.mock('../frames', async (original) => (await import('../testing')).noteFrames(original));

const stage = new Surface(160, 80);
/** Draws a yokai and answers the key of its picture, without its family. */
function draw(id: string, state?: ActorState | null): string {
  stage.getContext().clearRect(0, 0, 160, 80);
  drawYokai(stage.getContext(), 80, 70, id, state);
  // Cuts off the leading 'Y|' of the key.
  return drawn.at(-1)!.slice(2);
}

// A missing id still gives a fixed seed, so time 0 shows frame 1. Frames wrap round the eight: -1
// becomes 7 and 9 becomes 1. 'react' cannot be asked for and falls back to 'come', and 'toString',
// a name every plain object inherits, must not pass for a yokai.
it.each<[string, ActorState | null, string]>([
  ['tanuki', null, 'tanuki|come|1|x'],
  ['tanuki', { t: 0.7, fx: false }, 'tanuki|come|7|'],
  ['tanuki', { anim: 'hit', f: 2, gold: true }, 'tanuki|hit|2|gx'],
  ['oni', { anim: 'gold', f: -1 }, 'oni|gold|7|gx'],
  ['oni', { anim: 'react', f: 1 }, 'oni|come|1|x'],
  ['oni', { state: 'garden', f: 1, id: 'a' }, 'oni|garden|1|x'],
  ['toString', { anim: 'walk', f: 9 }, 'kodama|come|1|x'],
])('%s asked for %o shows %s', (id, state, key) => {
  expect(draw(id, state)).toBe(key);
});

it('paints every state of every yokai inside its frame, each with a shape of its own', () => {
  const shapes = new Set<string>();
  for (const id of YOKAI) {
    for (const anim of [...YOKAI_STATES, 'idle']) {
      for (let f = 0; f < 8; f++) {
        const [x, y, w, h] = boxOf(id, { anim, f, fx: false });
        // These are the edges of the cached frame, 56 by 60 with the feet at (28, 54): 80 - 28 =
        // 52 and 70 - 54 = 16.
        const inside = x > 52 && y > 16 && x + w <= 108 && y + h <= 76;
        expect(w > 8 && (inside || id === 'tsurube_otoshi'), `${id} ${anim} ${f}: ${[x, y, w, h]}`).toBe(true);
      }
    }
    draw(id, { f: 0, fx: false });
    // Only filled or empty counts here, so two yokai that differ in colour alone would fall
    // together in the set.
    shapes.add(stage.px.map((p) => (p ? 1 : 0)).join(''));
  }
  expect(shapes.size).toBe(16);
});

function boxOf(id: string, state: ActorState): number[] {
  const { x, y, w, h } = drawYokai(stage.getContext(), 80, 70, id, state)!;
  return [x, y, w, h];
}

it('lets floaters drift instead of hopping', () => {
  const bobs = (st: 'hit' | 'miss') => [0, 1, 2, 3, 4, 5, 6, 7].map((k) => yMotion(st, k, 'chochin').bob);
  // Negative is up: a hit lifts the floater by up to 3, a miss keeps it 1 to 3 below its place.
  expect(bobs('hit')).toEqual([0, 0, -1, -2, -3, -3, -2, -1]);
  expect(bobs('miss')).toEqual([2, 3, 3, 3, 2, 1, 1, 1]);
});

it('keeps feet and body together in a hop', () => {
  draw('tanuki', { anim: 'hit', f: 3, fx: false });
  const rows = Array.from({ length: 80 }, (_, y) => stage.px.subarray(160 * y, 160 * (y + 1)).some(Boolean));
  const [first, last] = [rows.indexOf(true), rows.lastIndexOf(true)];
  // An empty row in between would mean that the feet had come away from the body.
  expect(rows.slice(first, last + 1)).not.toContain(false);
  expect(last).toBeLessThan(70);
});

describe('while it rests', () => {
  let id = 0;
  beforeEach(() => {
    id++;
  });
  const seen = (from: number, to: number, more: ActorState): string[] => {
    const states: string[] = [];
    // Steps of 0.05 stay well below the gap of 0.7 after which the memory starts afresh.
    for (let t = from; t < to; t += 0.05) {
      const state = draw('kappa', { id, anim: 'garden', t, ...more }).split('|')[1];
      if (state !== states.at(-1)) states.push(state);
    }
    return states;
  };
  const near = { react: 1, reactDir: 1 };

  it('starts when the robot comes near, then watches him', () => {
    seen(0, 0.5, {});
    expect(seen(0.5, 2, near)).toEqual(['react', 'idle']);
  });

  it('does not start at what was there already, nor after a pause', () => {
    expect(seen(0, 1, near)).toEqual(['idle']);
    seen(1, 1.5, {});
    expect(seen(3, 4, near)).toEqual(['idle']);
  });

  it('looks about and yawns by itself', () => {
    expect([...new Set(seen(0, 300, {}))].sort()).toEqual(['garden', 'idle', 'idle2']);
  });

  it('turns to him when he is behind, and leaves the record as it was', () => {
    const state: ActorState = { id, anim: 'garden', t: 0, dir: 1, react: 1, reactDir: -1, fx: false };
    draw('kappa', state);
    // A copy is needed, as the next draw overwrites the stage.
    const turned = stage.px.slice();
    draw('kappa', { ...state, reactDir: 1 });
    expect(state.dir).toBe(1);
    expect(turned).not.toEqual(stage.px);
  });
});
