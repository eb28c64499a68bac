// A night in a test: a small song, a clock that the test moves, and presses at exact moments.
import type { AudioApi } from '../audio/api';
import { QM } from '../core/qm';
import '../data/index';
import type { NightOptions, NightResult } from './api';
import './index';
import type { ChartNote, Difficulty, NightTrack } from './track';

export function song(notes: readonly ChartNote[], hard = notes, duration = 60): NightTrack {
  return {
    title: 'Test',
    bpm: 120,
    stepDur: 0.125,
    steps: 480,
    bars: 30,
    duration,
    score: [],
    sections: [],
    sec: () => 'A',
    charts: { easy: notes, normal: notes, hard } satisfies Record<Difficulty, readonly ChartNote[]>,
  };
}

const FRAME = 1 / 60;
export const clock = { now: 0, playing: '' };
export const results: NightResult[] = [];
/** All that was to be heard, in order. */
export const sounds: string[] = [];

/** Starts a night on these notes. */
export function play(notes: readonly ChartNote[], options: Partial<NightOptions> = {}, duration?: number) {
  results.length = sounds.length = 0;
  clock.now = 100;
  QM.t = (key) => key;
  QM.Audio = {
    now: () => clock.now,
    sfx: (id) => void sounds.push(id),
    playTrack(id) {
      clock.playing = id;
      return { t0: clock.now + 0.25 };
    },
    stopTrack() {
      clock.playing = '';
    },
  } as AudioApi;
  QM.TRACKS = { night1: song(notes, notes, duration) };
  const night = QM.Night!;
  // Only the notes that are given: a chart of taps would get some of them made into others.
  const has = (kind: ChartNote['kind']) => notes.some((note) => note.kind === kind);
  const kinds = { hold: has('hold'), double: has('double') };
  night.start!({ tutorial: false, kinds, onEnd: (result) => void results.push(result), ...options });
  return night.state!;
}

/** Frames until the song's time is there; the clock then stands at exactly that moment. */
export function until(t: number): void {
  const { t0 } = QM.Night!.state!;
  while (clock.now + FRAME < t0 + t && QM.Night!.isActive!()) {
    clock.now += FRAME;
    QM.Night!.update!(FRAME);
  }
  clock.now = t0 + t;
}

/** A short press at this moment of the song. */
export function tap(t: number, lane: number): void {
  until(t);
  QM.Night!.input!(lane);
  QM.Night!.release!(lane);
}
