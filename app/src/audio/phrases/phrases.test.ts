// The quiet phrases come seldom, stay in their scale, and never all at once after a sleep.
import { expect, it } from 'vitest';
import { SoundEngine } from '../engine/engine';
import { FakeContext } from '../fake-context';
import { pumpMusic, startMusic, stopMusicSession } from './player';
import { degMidi, PHR } from './presets';

// Checks the note arithmetic, then walks one player through its life by calling pumpMusic with
// invented times: theme, long silence, sleep and stop. No real time passes, and the random pauses
// are tested by their bounds.
it('finds the notes of each mood in every octave', () => {
  // Degree -2 lies an octave down at scale index 3: 57 - 12 + 7 = 52.
  expect([0, 4, 5, -2].map((degree) => degMidi(PHR.night, degree))).toEqual([57, 65, 69, 52]);
  expect(degMidi(PHR.morning, 9)).toBe(83);
});

it('waits before a phrase and long after it, and starts the title with its theme', () => {
  const clock = new FakeContext();
  const E = new SoundEngine(clock as unknown as BaseAudioContext);
  const pump = (now: number) => pumpMusic(E, E.musicSession!, now + 0.1, now);
  // An inherited property name must not pass for a mood.
  expect(startMusic(E, 'toString', 0)).toBeNull();
  expect(startMusic(E, 'day', 100)!.next).toBeGreaterThanOrEqual(106);
  const title = startMusic(E, 'title', 0)!;
  E.musicSession = title;
  pump(0.3);
  // The theme starts at 0.3 and takes 11 beats of 0.5 s plus 3 s; the rest is silence.
  const silence = title.next - (0.3 + 11 * 0.5 + 3);
  expect(silence).toBeGreaterThanOrEqual(40);
  expect(silence).toBeLessThanOrEqual(90);
  pump(5000);
  expect(title.next, 'after a sleep').toBeGreaterThanOrEqual(5002);
  expect(title.next).toBeLessThanOrEqual(5006);
  stopMusicSession(E, title, 2);
  // Stopping only marks the player dead; this pump lets go of it.
  pump(5001);
  expect(E.musicSession).toBeNull();
});
