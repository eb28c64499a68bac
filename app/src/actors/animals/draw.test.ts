/*
 * Checks which clip and frame an animal shows, and what lands on the canvas. The mocked frame
 * module notes the cache keys, from which `draw` reads the clip, while the pixel tests look at the
 * one stage that all tests share. `play` runs a timeline through `draw` for the tests about
 * landing, waking, fright and habits. Because the drawing code remembers animals by id, a fresh id
 * is set before each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../art/surface';
import type { ActorState } from '../state';
import { drawn } from '../testing';
import { animalWays } from '../travel';
import { drawAnimal } from './draw';
import { ANIMALS, type AnimalKind, animalAnim, clipOf } from './vocabulary';

// Vitest hoists this above the imports, so `./draw` already receives the wrapped module; the
// factory therefore imports its helper itself.
vi.mock('../frames', async (original) => (await import('../testing')).noteFrames(original));

const stage = new Surface(200, 80);
/** Draws an animal and answers its clip and frame, as "sit 2". */
const draw = (id: string, state: ActorState, x = 40) => {
  // Without this, pixels of the previous animal would count in the silhouette and footprint tests.
  stage.getContext().clearRect(0, 0, 200, 80);
  drawAnimal(stage.getContext(), x, 60, id, state);
  // A key such as "A|cat|sit|2|0" yields "sit 2".
  return drawn.at(-1)!.split('|').slice(2, 4).join(' ');
};

let id: number | null;
/**
 * Never reset, so no two tests share a remembered animal. A test added further up shifts the later
 * ids, and with them the seeds that choose habits.
 */
let count = 0;
beforeEach(() => {
  id = ++count;
});

type Step = readonly [anim: string, seconds: number, more?: ActorState];
/** Plays steps and answers the clips that were seen, each once in a row. */
function play(kind: string, steps: readonly Step[]): string[] {
  const seen: string[] = [];
  // Time runs on across the steps, so a change of clip is seen as one animal's continuing life.
  let t = 0;
  for (const [anim, seconds, more] of steps) {
    // The tiny subtraction keeps rounding in the summed 0.04 steps from adding a draw: 0.4 seconds
    // give ten, from 0 to 0.36.
    for (const end = t + seconds - 1e-9; t < end; t += 0.04) {
      const [clip] = draw(kind, { id, t, anim, ...more }).split(' ');
      // Compares with the last clip only, so one that returns later is listed again.
      if (clip !== seen.at(-1)) seen.push(clip);
    }
  }
  return seen;
}

// The same request can end differently by kind: scratch becomes idle for the boar but groom for
// the crow.
it.each<[AnimalKind, string, string]>([
  ['deer', 'groom', 'look'],
  ['boar', 'scratch', 'idle'],
  ['tanuki', 'stretch', 'idle'],
  ['fox', 'fly', 'run'],
  ['kite', 'walk', 'fly'],
  ['crow', 'scratch', 'groom'],
  ['koi', 'fly', 'walk'],
  ['frog', 'fly', 'run'],
  ['butterfly', 'eat', 'sit'],
  ['butterfly', 'startle', 'fly'],
  ['heron', 'pet', 'look'],
  ['frog', 'pet', 'idle'],
  ['deer', 'bow', 'idle'],
  ['firefly', 'bow', 'fly'],
  ['cat', 'lick', 'groom'],
  ['dog', 'pounce', 'idle'],
])('a %s asked to %s shows %s', (kind, asked, shows) => {
  expect(animalAnim(kind, asked)).toBe(shows);
});

it('paints every frame inside its canvas, and every kind unlike the others', () => {
  const looks = new Set<string>();
  for (const kind of ANIMALS) {
    for (const anim of [
      'idle',
      'walk',
      'run',
      'eat',
      'fly',
      'sit',
      'sleep',
      'look',
      'startle',
      'pet2',
      'stretch',
    ] as const) {
      for (let f = 0; f < clipOf(anim)[0]; f++) {
        // With a frame given and no id, memory and habits are bypassed and the clip stays the one
        // asked for.
        draw(kind, { anim, f }, 100);
        expect(stage.px.some(Boolean), `${kind} ${anim} ${f}`).toBe(true);
      }
    }
    draw(kind, { anim: 'idle', f: 0 });
    // Reduced to painted or not, so two kinds that differ only in colour would count as one.
    looks.add(stage.px.map((p) => (p ? 1 : 0)).join(''));
  }
  expect(looks.size).toBe(ANIMALS.length);
});

describe('of its own accord', () => {
  it('starts when something comes near, then watches it', () => {
    // The fright takes 0.5 of the second step's 1 second, which leaves time for the wag.
    expect(
      play('dog', [
        ['look', 0.4],
        ['look', 1, { react: -1, reactDir: -1 }],
      ]),
    ).toEqual(['look', 'startle', 'wag']);
    const asleep = play('cat', [
      ['sleep', 0.4],
      ['sleep', 1, { react: 1, reactDir: 1 }],
    ]);
    expect(asleep).toEqual(['sleep']);
  });

  it('turns to what is behind it, and leaves the record as it was', () => {
    const state: ActorState = { id, t: 0, anim: 'look', dir: 1 };
    draw('fox', state);
    const right = stage.px.slice();
    Object.assign(state, { t: 0.1, react: -1, reactDir: -1 });
    draw('fox', state);
    // This is 0.55 seconds after the fright began, just past its 0.5, so the fox now watches,
    // turned round.
    Object.assign(state, { t: 0.65 });
    draw('fox', state);
    expect(state.dir).toBe(1);
    const side = (px: Uint32Array) => {
      // The white tip of its brush.
      let x = 0;
      // Finds the first painted pixel row by row; index 8045 is column 45, right of the fox's x of
      // 40.
      px.forEach((p, i) => {
        if (p && x === 0) x = i % 200;
      });
      return x < 40 ? 'left' : 'right';
    };
    expect([side(right), side(stage.px)]).toEqual(['right', 'left']);
  });

  it.each<[string, string, string, string | undefined]>([
    ['crow', 'fly', 'eat', 'land'],
    ['crow', 'fly', 'run', undefined],
    ['deer', 'sleep', 'eat', 'sleep2'],
    ['monkey', 'sleep', 'eat', undefined],
  ])('%s: from %s to %s by way of %s', (kind, from, to, way) => {
    const seen = play(kind, [
      [from, 0.4],
      [to, 1],
    ]);
    expect(seen).toEqual(way ? [from, way, to] : [from, to]);
  });

  it('follows its habits while it only stands, and none without a name', () => {
    // Slots last 6 to 12 seconds, so 400 seconds hold at least 33 picks among the fox's four
    // habits.
    const habits = new Set(play('fox', [['idle', 400]]));
    expect([...habits].sort()).toEqual(['eat', 'idle', 'look', 'pounce', 'stretch']);
    id = null;
    expect(play('fox', [['idle', 30]])).toEqual(['idle']);
    id = 50;
  });
});

it('keeps a foot on the ground in its column while the animal walks', () => {
  for (const kind of ['deer', 'cat', 'heron']) {
    const footprints: string[] = [];
    for (let i = 0; i < 24; i++) {
      draw(kind, { id, t: i / 20, anim: 'walk' }, 40 + i);
      // Row 60 is the ground line, since `draw` puts the feet at y = 60.
      const soles = [...stage.px.subarray(60 * 200, 61 * 200)].map((p) => (p ? 1 : 0));
      footprints.push(soles.join(''));
    }
    // From one pixel of the way to the next at least one foot stays exactly where it was.
    for (let i = 3; i < footprints.length; i++) {
      const stays = [...footprints[i]].some((p, x) => p === '1' && footprints[i - 1][x] === '1');
      expect(stays, `${kind} at ${i}`).toBe(true);
    }
  }
});

it('forgets the ways of all when it has met too many', () => {
  for (let n = 0; n < 700; n++) {
    // The second draw is one pixel further on, so each of the 700 ids really walks.
    for (const t of [0, 0.1]) draw('cat', { id: `many${n}`, t, anim: 'walk' }, 40 + 10 * t);
  }
  expect(animalWays.size).toBeLessThan(602);
});
