// A night's notes from a song's chart: what they become by difficulty, night, wishes and guests, and that chance repeats itself.
import { expect, it } from 'vitest';
import '../../data/index';
import type { NightOptions } from '../api';
import { song } from '../testing';
import type { ChartNote, Difficulty, Lane } from '../track';
import { chartChance } from './chance';
import { prepareChart } from './prepare';

/**
 * The notes start at 5 s and carry no kind, so copying them gives taps. line(3, 0.5) stands at 5,
 * 5.5 and 6, all in one lane.
 */
const line = (n: number, gap: number, type: ChartNote['type'] = 'kodama', lane: Lane = 1): ChartNote[] =>
  Array.from({ length: n }, (_, i) => ({ t: 5 + gap * i, lane, type }));
/**
 * Day 3 fixes the chance unless a test names another day. The hard chart is the same list by
 * default, so a storm finds nothing to add unless a test passes a denser one.
 */
const chart = (
  notes: ChartNote[],
  options: Partial<NightOptions> = {},
  difficulty: Difficulty = 'normal',
  hard = notes,
) => prepareChart(song(notes, hard), difficulty, { day: 3, ...options });
const taps = { hold: false, double: false };
const hold: ChartNote = { t: 10, lane: 1, type: 'heavy', kind: 'hold', d: 1 };

it('draws the same numbers for the same day and length of the difficulty', () => {
  // The seed is day × 7919 + 31 × the length of the word: 7919 + 31 × 4 = 8043 for day 1 on easy.
  const draw = chartChance(1, 'easy');
  // (7919 + 124) × 1664525 + 1013904223, modulo 2³²
  expect(draw()).toBeCloseTo(((8043 * 1664525 + 1013904223) % 2 ** 32) / 2 ** 32, 12);
  expect(draw()).not.toBe(chartChance(1, 'normal')());
  // Twelve stones give 0.08 × 12 = 0.96, capped at an even chance of gold, so this night uses its
  // chance for guests and gold alike, and whole notes are compared.
  const night = () => chart(line(60, 0.8), { stones: 12, pool: ['kodama', 'kappa', 'karakasa', 'chochin'] });
  expect(night()).toEqual(night());
});

it('keeps every note of a first night as a tap', () => {
  // Easy turns the written hold into a tap. A calm night doesn't thin an easy chart, so all 8 + 1
  // notes stay.
  const notes = chart([...line(8, 0.5), { ...hold, t: 20 }], { nightType: 'calm', kinds: taps }, 'easy');
  expect(notes.map(({ kind }) => kind)).toEqual(Array(9).fill('tap'));
});

it('makes every fourth wide note of a plain chart a long one, and others double', () => {
  // Notes 0 and 4 are the first and fifth to qualify as holds, with 1 − 0.35 = 0.65 s each. Note 1
  // fails the hold's turn but is the first to qualify as a double. The sixth and last one to
  // qualify isn't yet the seventh, which would be the next double.
  const kinds = chart(line(8, 1)).map(({ kind, d }) => `${kind}${d || ''}`);
  // The note after a hold has little room before it: 1 − 0.65.
  expect(kinds).toEqual(['hold0.65', 'double', 'tap', 'tap', 'hold0.65', 'tap', 'tap', 'tap']);
});

it('removes what two hands cannot play', () => {
  const at = (t: number, more: Partial<ChartNote> = {}): ChartNote => ({ t, lane: 1, type: 'kind', ...more });
  // The first hold keeps lane 1 busy until 11. Notes whose main lane is 1 need 11 ≤ t − 0.12, so
  // 10.3, 10.7 and 10.9 go and 11.2 stays. The double at 10.5 only loses its second lane. The one
  // at 13 becomes a tap because lane 2 has a note 0.1 s later.
  const notes = chart([
    hold,
    at(10.3, { type: 'shifty', lane: 0, to: 1 }),
    at(10.5, { kind: 'double', lane: 0, lane2: 1 }),
    at(10.7, { kind: 'double', lane: 1, lane2: 0 }),
    at(10.9),
    at(11.2),
    at(13, { kind: 'double', lane: 0, lane2: 2 }),
    at(13.1, { lane: 2 }),
  ]);
  expect(notes.map(({ t, kind }) => `${t} ${kind}`)).toEqual(['10 hold', '10.5 tap', '11.2 tap', '13 tap', '13.1 tap']);
});

// Calm needs 0.5 s between notes, so of those 0.4 s apart every second one stays. A storm adds 15%
// of 100.
it.each([
  ['calm', 0.4, 50],
  ['storm', 0.4, 115],
  ['normal', 0.4, 100],
])('a %s night has its own number of notes', (nightType, gap, n) => {
  // Between two notes 0.4 s apart only the hard note in the middle, 0.2 s from both, keeps the
  // storm's 0.15 s distance. That leaves far more than the 15 wanted.
  const hard = line(400, 0.1);
  const notes = chart(line(100, gap), { nightType, kinds: taps }, 'normal', hard);
  expect(notes).toHaveLength(n);
  expect(notes.every(({ t }, i) => !i || t - notes[i - 1].t > 0.1499)).toBe(true);
});

it('invites only fitting guests: the lead often, noisy ones sometimes, shy ones not with assist', () => {
  const pool = ['kodama', 'kappa', 'nekomata', 'warashi', 'bakezori', 'tanuki', 'nowhere'];
  const shy = chart(line(200, 0.4, 'shy'), { pool, lead: 'nekomata', kinds: taps });
  const led = shy.filter(({ type }) => type === 'nekomata').length;
  expect(new Set(shy.map(({ type }) => type))).toEqual(new Set(['nekomata', 'warashi']));
  // The lead's own share brings about 0.4 × 200 = 80. The rest must come from the ordinary
  // weighted draw, in which the lead takes part too.
  expect(led).toBeGreaterThan(110);
  const noisy = (nightType: string) =>
    chart(line(200, 0.4), { pool, nightType, kinds: taps }).filter(({ cls }) => cls === 'noisy').length;
  // The shares of 0.12 and 0.35 make about 24 and 70 of 200, and the limits lie well below to
  // leave room for chance.
  expect([noisy('normal') > 10, noisy('noisy') > 45]).toEqual([true, true]);
  const eased = chart([...line(9, 1, 'shy'), { ...hold, t: 30 }], { pool, assist: true });
  expect(eased.filter(({ cls, kind }) => cls === 'shy' || kind !== 'tap')).toEqual([]);
});

it('lets a boss take over every third note near the end: the tengu jumps, the oni stays', () => {
  const last = (boss: 'tengu' | 'oni') => {
    // The last note is at 84.6 s, so the boss may come after 0.72 × 84.6 = 60.9 s. That leaves 60
    // notes, every third makes 20, and the limit of 8 cuts them off.
    const notes = chart(line(200, 0.4, 'shifty'), { boss, kinds: taps });
    const bosses = notes.filter(({ cls }) => cls === 'boss');
    expect(bosses).toHaveLength(8);
    expect(bosses[0].t).toBeGreaterThan(0.72 * notes[199].t);
    return bosses.map(({ lane, judgeLane }) => lane !== judgeLane);
  };
  expect(last('tengu')).toEqual(Array(8).fill(true));
  expect(last('oni')).toEqual(Array(8).fill(false));
});

it.each([
  ['the other lane', [0], 2],
  ['nowhere', [0, 2], 1],
] as const)('where long notes hold lanes, the tengu jumps to %s', (_, held, to) => {
  // Each hold outlasts the whole line, so its lane is never free for a jump. With lanes 0 and 2
  // both held no lane is left to choose, and the boss is judged in his own lane 1.
  const long = held.map((lane, i): ChartNote => ({ ...hold, t: 4 + i / 2, lane, d: 100 }));
  const notes = chart([...long, ...line(200, 0.4)], { boss: 'tengu' });
  const jumps = notes.filter(({ cls }) => cls === 'boss').map(({ judgeLane }) => judgeLane);
  expect(jumps).toEqual(Array(8).fill(to));
});

it.each([
  [1, [0]],
  [9, [3, 6]],
])('a rare night with %i kind guests has golden ones among them', (n, gold) => {
  // Two golden ones are wanted, at floor(n × 1 / 3) and floor(n × 2 / 3). For 9 notes these are 3
  // and 6; for a single note both are 0, so it is gilded once.
  const notes = chart(line(n, 0.4), { nightType: 'rare', kinds: taps });
  expect(notes.flatMap((note, i) => (note.gold ? [i] : []))).toEqual(gold);
});
