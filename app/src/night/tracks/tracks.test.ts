// The songs of the night and their charts.
import { describe, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { ChartNote, Difficulty, NightTrack } from '../track';
import '.';
import { midi, parseDrums, parsePhrase } from './notation';
import { Score } from './score';

const LEVELS: Difficulty[] = ['easy', 'normal', 'hard'];
/**
 * Read while the module loads, so the songs must be in QM.TRACKS once the imports are done. The
 * order of the keys counts too: `battle` drops the first entry, night1.
 */
const tracks = Object.entries(QM.TRACKS!) as [string, NightTrack][];
const battle = tracks.slice(1);

/**
 * Only types that occur become keys, so an exact comparison also fails on a type that wasn't
 * expected.
 */
function counted(notes: readonly ChartNote[]): Record<string, number> {
  const found: Record<string, number> = {};
  for (const { type } of notes) found[type] = (found[type] ?? 0) + 1;
  return found;
}

describe('the notation', () => {
  it('reads notes, phrases and drums', () => {
    expect(['C4', 'A4', 'Bb1', 'F#2', 'C-1', 'B-1'].map(midi)).toEqual([60, 69, 34, 42, 0, 11]);
    expect(parsePhrase(' 0:D4!  18:Eb4/3~-2 ')).toEqual([
      { at: 0, note: 62, length: 2, grace: 0, accent: true },
      { at: 18, note: 63, length: 3, grace: -2, accent: false },
    ]);
    expect(parseDrums('X.x-o').map(({ at, velocity }) => [at, velocity])).toEqual([
      [0, 1],
      [2, 0.75],
      [4, 0.45],
    ]);
    expect(() => parsePhrase('0:H4')).toThrow('H4');
  });

  it('accents, transposes, and swings odd steps only', () => {
    const score = new Score(0.6);
    score.phrase(5, '3:D4! 4:Eb4~1', 'sham', 0.9, 12);
    score.pattern(0, '.x', 'taiko', 0.9);
    // With swing 0.6 step 1 moves to 1.2 and step 83 to 83.2, while 84 stays. D4 becomes 62 + 12 =
    // 74 and its accent lifts 0.9 to 1; an `x` gives 0.75 × 0.9 = 0.675.
    expect(score.events.map(({ s, n, v, d, g }) => [Number(s.toFixed(6)), n, Number(v.toFixed(6)), d, g])).toEqual([
      [83.2, 74, 1, 2, undefined],
      [84, 75, 0.9, 2, 1],
      [1.2, 0, 0.675, 1, undefined],
    ]);
  });
});

it('keeps the five songs in their order, each as long as its closing hit rings', () => {
  // At 104 bpm a step lasts 60 / 104 / 4 s, so night1's closing hit at step 624 falls on 90 s and
  // has 2.5 s to ring.
  expect(tracks.map(([id, { bars, duration }]) => [id, bars, duration])).toEqual([
    ['night1', 40, 92.5],
    ['tanuki_juku', 36, 90],
    ['kitsunebi', 40, 89.167],
    ['kappa_river', 42, 90.357],
    ['hyakki_yako', 48, 93.468],
  ]);
  expect(QM.BATTLE_TRACKS).toEqual(battle.map(([id]) => id));
});

it.each([
  ['night1', 'easy', { kodama: 36, warashi: 27, tanuki: 9 }],
  ['night1', 'normal', { kodama: 23, warashi: 104, tanuki: 9 }],
  ['night1', 'hard', { kodama: 16, warashi: 202, tanuki: 6 }],
  ['hyakki_yako', 'easy', { kind: 37, noisy: 32, shifty: 1 }],
  ['hyakki_yako', 'normal', { heavy: 15, flyer: 10, shy: 89, kind: 33, shifty: 3 }],
  ['hyakki_yako', 'hard', { heavy: 28, flyer: 28, shy: 139, kind: 31, shifty: 4 }],
] as const)('makes the notes of %s on %s', (id, level, expected) => {
  expect(counted(QM.TRACKS![id]!.charts[level])).toEqual(expected);
});

/** What a player hears begin: not the chords that swell, nor what glitters on top. */
const HITS = /odaiko|taiko|tom|pon|kick|ka|snare|clap|shime|sham|koto|lead|shaku|choir|crash|gong|bass/;

describe.each(tracks)('every chart of %s', (_id, track) => {
  const { charts, score, stepDur, bars } = track;
  const all = LEVELS.flatMap((level) => charts[level]);

  it('lies on hits that can be heard, between the intro and the closing hit', () => {
    const heard = new Set(
      score.filter(({ i, v }) => HITS.test(i) && v >= 0.3).map(({ s }) => Math.round(s * stepDur * 1e4)),
    );
    // Times are compared as whole tenths of a millisecond, and a neighbour on either side counts,
    // so that rounding at a boundary doesn't make a note deaf.
    const deaf = all.filter(({ t }) => ![-1, 0, 1].some((near) => heard.has(Math.round(t * 1e4) + near)));
    expect(deaf).toEqual([]);
    // The intro's four bars of 16 steps carry no notes; the small allowance is for rounding.
    expect(Math.min(...all.map(({ t }) => t))).toBeGreaterThanOrEqual(64 * stepDur - 1e-4);
    expect(Math.max(...all.map(({ t }) => t))).toBeCloseTo((bars - 1) * 16 * stepDur, 3);
  });

  it('keeps a held lane free, and the two lanes of a double apart', () => {
    for (const level of LEVELS) {
      const notes = charts[level];
      for (const hold of notes.filter(({ kind }) => kind === 'hold')) {
        // Strictly between: a note may share the hold's start or come at its very end.
        const during = notes.filter(({ t }) => t > hold.t && t < hold.t + hold.d!);
        // A note that crosses into the held lane counts as well as one that has it as its own.
        expect(during.filter(({ lane, to }) => lane === hold.lane || to === hold.lane)).toEqual([]);
        expect(hold.d).toBeGreaterThanOrEqual(0.5);
      }
      // A note without `lane2` passes, since undefined equals no lane number.
      expect(notes.filter(({ lane, lane2 }) => lane === lane2)).toEqual([]);
    }
  });
});

it.each(battle)('%s offers all the long and double notes that its charts want', (_id, { charts }) => {
  // `toMatchObject` leaves the other types free, so only these two counts are fixed.
  expect(counted(charts.normal)).toMatchObject({ heavy: 15, flyer: 10 });
  expect(counted(charts.hard)).toMatchObject({ heavy: 28, flyer: 28 });
  expect(charts.easy.every(({ kind }) => kind === 'tap')).toBe(true);
});
