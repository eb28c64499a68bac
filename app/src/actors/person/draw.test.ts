/*
 * Draws people at small steps of time and checks which pictures were asked for. The mocked frame
 * cache notes the keys, draw cuts the newest one down to animation, frame and small states, and
 * play strings such draws together into a list that the tests search for clips and frame numbers.
 * Since drawPerson remembers people by id, the id changes before each test. The remaining tests go
 * past the keys and look at poses or at painted pixels.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../art/surface';
import { type Look, lookKey } from '../look';
import { personSpec } from '../looks/spec';
import type { ActorState } from '../state';
import { drawn } from '../testing';
import { drawPerson } from './draw';
import { figureOf } from './figure';
import { personPose } from './motion';
import { newFlags } from './pose';
import { ICLIP } from './vocabulary';

// Vitest lifts this call above the imports, so drawPerson already receives the wrapped module. The
// helper is imported inside the factory for the same reason.
vi.mock('../frames', async (original) => (await import('../testing')).noteFrames(original));

const man: Look = { body: 'adult', hair: 'short', outfit: 'jacket', color: 'blue' };
/**
 * The person must stand within this surface: out of sight, drawPerson returns before it asks for a
 * frame, and the newest key would be that of an earlier draw.
 */
const stage = new Surface(200, 80);
/** Draws a person and answers animation, frame and all that shows. */
const draw = (state: ActorState, x = 40, who: Look | string = man) => {
  // The first two parts of a key, the 'P' and the look, are cut off: walking frame 3 without any
  // flags is left as 'walk|3||||'.
  drawPerson(stage.getContext(), x, 60, who, state);
  return drawn.at(-1)!.split('|').slice(2).join('|');
};

let id = 0;
beforeEach(() => {
  id++;
});

/** Plays a list of [animation, seconds] and answers what was drawn, each picture once in a row. */
function play(steps: readonly (readonly [string, number, ActorState?])[]): string[] {
  const shown: string[] = [];
  let t = 0;
  for (const [anim, seconds, more] of steps) {
    // Time runs on from one step to the next, as the person's memory expects. The tiny margin
    // keeps rounding in the sums of 0.05 from adding a draw: one second gives 20.
    for (const end = t + seconds - 1e-9; t < end; t += 0.05) {
      const key = draw({ id, t, anim, moving: false, ...more });
      if (key !== shown.at(-1)) shown.push(key);
    }
  }
  return shown;
}
/**
 * A clip is the last name in the key with a digit after it: 'settle2' gives 'settle', also when
 * '|w' or 'r' follows. Keys without a clip drop out, and the Set keeps the order of first
 * appearance.
 */
const clips = (shown: string[]) => [...new Set(shown.map((key) => /\|([a-z_]+)\d\D*$/.exec(key)?.[1]).filter(Boolean))];

describe('from one animation to the next', () => {
  it.each([
    ['walk', 'idle', 'settle'],
    ['walk', 'sit', 'sitdown'],
    ['sit', 'umbrella', 'standup'],
    ['idle', 'umbrella', 'umbopen'],
    ['umbrella', 'wave', 'umbclose'],
    ['umbrella', 'sit', 'umbclose sitdown'],
    ['wave', 'walk', 'wave_out'],
    ['walk', 'run', undefined],
  ])('%s to %s', (from, to, clip) => {
    // Two names in the table mean two clips in that order, and undefined means that none may show.
    expect(
      clips(
        play([
          [from, 1],
          [to, 1],
        ]),
      ),
    ).toEqual(clip?.split(' ') ?? []);
  });

  it('leaves the clip out after a moment, without an id, and when told to', () => {
    expect(
      clips(
        play([
          ['idle', 1],
          ['walk', 0.2],
          ['idle', 1],
        ]),
      ),
    ).toEqual([]);
    // The null replaces the id that play sets, because the step's own fields are spread last.
    // Without an id drawPerson keeps no memory, and so no clip can run.
    expect(
      clips(
        play([
          ['walk', 1, { id: null }],
          ['idle', 1, { id: null }],
        ]),
      ),
    ).toEqual([]);
    expect(
      clips(
        play([
          ['walk', 1],
          ['umbrella', 1, { trans: false }],
        ]),
      ),
    ).toEqual([]);
  });

  it('begins a bow at its beginning', () => {
    const bow = play([
      ['walk', 1],
      ['bow', 1.55],
    ]).filter((key) => key.startsWith('bow'));
    // play drops only equal neighbours, so the three zeros are pictures that differ elsewhere in
    // the key while the bow waits at its first frame.
    expect(bow.map((key) => Number(key.split('|')[1]))).toEqual([0, 0, 0, 1, 2, 3, 4, 5, 6, 7]);
  });

  it('starts when something comes close, then watches it', () => {
    const shown = play([
      ['idle', 1],
      ['idle', 1.2, { react: 1, reactDir: -1 }],
    ]);
    expect(clips(shown)).toEqual(['notice']);
    // The 'w' shows up once the notice clip has ended. The 'r' means that the thing is behind:
    // reactDir -1 times the default dir 1 is negative.
    expect(shown.at(-1)).toMatch(/\|wr$/);
  });

  it('stands up from the seat that the person sat on', () => {
    const up = play([
      ['sit', 1, { seat: 9 }],
      ['idle', 0.3],
    ]).filter((key) => key.includes('standup'));
    // Without this the loop below would pass on an empty list. The idle step names no seat, so the
    // 9 can come only from memory.
    expect(up.length).toBeGreaterThan(1);
    for (const key of up) expect(key).toContain('h9|');
  });
});

describe('people who wait', () => {
  it('play each habit from its first frame to its last', () => {
    for (const who of ['granny', 'salaryman', 'traveler', 'kid_net', 'p_tokyo_1']) {
      let [habit, frame] = ['', 0];
      for (let t = 0; t < 120; t += 0.05) {
        const [, f, , now = ''] = draw({ id: `${who}${id}`, t, anim: 'idle' }, 40, who).split('|');
        if (now !== habit && t > 9) {
          // When the habit changes, frame still holds the number from the draw before, which must
          // be the habit's last. The new habit has to start at 0.
          if (habit) expect(frame, `${who} breaks off ${habit}`).toBe(ICLIP.get(habit)![0] - 1);
          if (now) expect(Number(f), `${who} is thrown into ${now}`).toBe(0);
        }
        [habit, frame] = [now, Number(f)];
      }
    }
  });

  it('take fields that are null for missing', () => {
    const fields = ['f', 'seat', 'dist', 'expr', 'emote', 'activity', 'u', 'alpha', 'scale', 'react', 'dir'];
    const unset = Object.fromEntries(fields.map((field) => [field, null]));
    for (const anim of ['walk', 'sit', 'talk', 'shop', 'idle']) {
      // Both draws share id, animation and time, so a difference can come only from the null
      // fields.
      for (const t of [9, 5.3, 2.1]) expect(draw({ id, anim, t, ...unset })).toBe(draw({ id, anim, t }));
    }
  });
});

it.each([0, 1, 2, 3])('an old person stands up straight and waves beside the face (%i)', (f) => {
  const old: Look = { ...man, body: 'elder' };
  const spec = personSpec(old, lookKey(old));
  // Goes straight from pose to figure without drawPerson, because a key would not tell where the
  // hand is.
  const { lean, handN, headX, B } = figureOf(spec, 'wave', personPose(spec, 'wave', f, newFlags()));
  expect(lean).toBe(0);
  expect(handN[0]).toBeGreaterThanOrEqual(headX + B.hw);
});

it('an umbrella opens where it is then held', () => {
  const spec = personSpec(man, lookKey(man));
  const held = (more: object) => personPose(spec, 'umbrella', 0, { ...newFlags(), still: true, ...more }).hN;
  // If these places differed from the plain hold, the hand would jump as the clip gives way to it
  // or takes over.
  expect(held({ tr: 'umbopen', trf: 4 })).toEqual(held({}));
  expect(held({ tr: 'umbclose', trf: 0 })).toEqual(held({}));
});

describe('a walk', () => {
  it.each([1, -1])('keeps planted feet on their pixels, to both sides (%i)', (dir) => {
    const soles: boolean[][] = [];
    for (let i = 0; i < 80; i++) {
      const picture = new Surface(200, 80);
      // The person moves 0.7 pixels a step, rounded to whole ones: 79 steps lead from 100 to 155
      // or 45, well inside the picture.
      const x = Math.round(100 + dir * i * 0.7);
      drawPerson(picture.getContext(), x, 60, man, { id: `${dir}${id}`, anim: 'walk', t: i / 20, dir });
      // Row 60 is the one the feet stand on. A fresh surface for each step keeps old footprints
      // out of it.
      soles.push(Array.from({ length: 200 }, (_, col) => picture.px[60 * 200 + col] > 0));
    }
    // A foot that slides to and fro uncovers a pixel and covers it again.
    const slips = soles
      .slice(2, -1)
      .flatMap((now, i) => now.filter((on, c) => !on && soles[i + 1][c] && soles[i + 3][c]));
    // After slice(2, -1) the row called now is soles[i + 2], with its neighbours at i + 1 and i +
    // 3. A column that is covered, bare and covered again counts as a slip.
    expect(slips.length).toBe(0);
  });
});
