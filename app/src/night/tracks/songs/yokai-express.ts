// "Yokai Express": the song of the first night, a march of taiko in the Japanese in-scale on D. The shamisen drives, the flute answers
// above it from the second half of each section on.
import { makeCharts } from '../charts/first-song';
import type { Song } from '../make-track';
import { midi, notes } from '../notation';
import type { Score } from '../score';

/** By bar, in turn. */
const ROOTS = notes('D2 Bb1 G1 A1');
/**
 * From bar 24 on `root` reads this set. It differs from ROOTS in the second and third bar of each
 * four: Eb2 for Bb1, and Bb1 for G1.
 */
const LOUD_ROOTS = notes('D2 Eb2 Bb1 A1');

/**
 * One string per bar, picked with `bar % 2`. An entry is step:note; `!` accents it, `/` gives a
 * length in steps and 2 is the default, so `0:D4!` is an accented D4 over steps 0 and 1.
 */
const RIFF_A = ['0:D4! 2:A3 3:D4 6:Eb4 8:D4! 10:A3 12:G3 14:A3', '0:Bb3! 2:A3 4:G3 6:A3 8:D4! 11:Eb4 12:D4 14:A3'];
/** A gallop that leaps back up into its own beginning. */
const RIFF_C = [
  '0:D4! 1:D4 2:Eb4 4:D4 6:Bb3! 7:A3 8:Bb3 10:D4! 12:A3 13:G3 14:A3',
  '0:Eb4! 2:D4 3:Eb4 4:D4 6:A3! 8:G3 9:A3 10:Bb3 12:D4! 14:G4',
];

/**
 * Steps count on through four bars, so 48 opens the fourth. Every phrase ends by step 64, which
 * lets it start again four bars later without overlapping itself.
 */
const FLUTE = {
  intro: '4:A4/10 16:Bb4/6 24:A4/8 32:G4/4 36:A4/12 48:D5/8 56:Eb5/4 60:D5/4',
  B: '0:D5/6! 8:Bb4/4 12:A4/4 16:Bb4/12 32:A4/6! 40:G4/4 44:Eb4/4 48:D4/14',
  break: '0:A4/12! 16:G4/8 24:Bb4/6 32:A4/12 48:Eb5/6 56:D5/8',
  climax: '0:D5/4! 4:Eb5/4 8:D5/8 16:G5/6! 24:Eb5/4 28:G5/4 32:A5/8! 40:G5/4 44:Eb5/4 48:D5/16',
};

/**
 * Looks up by the song's bar, which fits because every section starts on a multiple of four: bar
 * 25 gives index 1, Eb2.
 */
const root = (bar: number) => (bar < 24 ? ROOTS : LOUD_ROOTS)[bar % 4];

function intro(score: Score): void {
  score.add(0, 0, 'pad', midi('D3'), 0.6, 64);
  score.phrase(0, FLUTE.intro, 'shaku', 0.7);
  for (const bar of [2, 3]) {
    score.pattern(bar, 'X.......x.......', 'taiko', bar === 3 ? 0.8 : 0.6);
    score.add(bar, 0, 'sub', root(bar), 0.5, 14);
  }
  score.pattern(3, '............x.x.', 'ka', 0.7);
  score.add(3, 0, 'riser', 0, 0.5, 16);
}

function twoSubs(score: Score, bar: number): void {
  score.add(bar, 0, 'sub', root(bar), 0.75, 6);
  score.add(bar, 8, 'sub', root(bar), 0.6, 6);
}

function partA(score: Score, bar: number): void {
  score.pattern(bar, 'X.....x.X.....o.', 'taiko', 0.9);
  score.pattern(bar, '....x.......x...', 'ka', 0.75);
  if (bar >= 8) score.pattern(bar, '..x...x...x...x.', 'hat', 0.5);
  score.phrase(bar, RIFF_A[bar % 2], 'sham', 0.75);
  twoSubs(score, bar);
  // The pad lasts 64 steps, so it starts only every fourth bar; otherwise four would sound at
  // once. Bar 4 gives 38 + 24 = 62, D4.
  if (bar % 4 === 0) score.add(bar, 0, 'pad', root(bar) + 24, 0.45, 64);
}

function partB(score: Score, bar: number): void {
  score.pattern(bar, 'X.......X.......', 'taiko', 1);
  score.pattern(bar, 'x...x...x...x...', 'kick', 0.7);
  score.pattern(bar, '....X.......X...', 'clap', 0.6);
  score.pattern(bar, '..x...x...x...x.', 'hat', 0.55);
  if (bar % 2) score.pattern(bar, '......x.......x.', 'ka', 0.7);
  score.phrase(bar, RIFF_A[bar % 2], 'sham', 0.6);
  score.add(bar, 0, 'arp', root(bar) + 24, 0.5, 16);
  twoSubs(score, bar);
  if (bar % 4) return;
  score.add(bar, 0, 'pad', root(bar) + 24, 0.45, 64);
  score.phrase(bar, FLUTE.B, 'shaku', 0.7);
}

function pause(score: Score): void {
  score.add(20, 0, 'crash', 0, 0.6, 16);
  score.add(20, 0, 'pad', midi('D3'), 0.55, 64);
  score.phrase(20, FLUTE.break, 'shaku', 0.75);
  for (let bar = 20; bar < 24; bar++) score.add(bar, 0, 'sub', root(bar), 0.4, 14);
  for (const bar of [20, 21]) score.phrase(bar, '0:D4/4! 8:A3/4', 'sham', 0.5);
  score.pattern(22, 'X...x...X...x...', 'taiko', 0.7);
  score.pattern(23, 'X.x.X.x.XxXxXXXX', 'taiko', 0.85);
  score.add(23, 0, 'riser', 0, 0.8, 16);
}

function climax(score: Score, bar: number): void {
  score.pattern(bar, bar % 4 === 3 ? 'X.x.X..xX.x.XxXx' : 'X.x...x.X.x...x.', 'taiko', 1);
  score.pattern(bar, '....x..x....x...', 'ka', 0.8);
  score.pattern(bar, 'x...x...x...x...', 'kick', 0.8);
  score.pattern(bar, '....X.......X...', 'clap', 0.65);
  score.pattern(bar, 'xoxoxoxoxoxoxoxo', 'hat', 0.55);
  score.phrase(bar, RIFF_C[bar % 2], 'sham', 0.8);
  score.add(bar, 0, 'arp', root(bar) + 24, 0.6, 16);
  // The four subs cover steps 0 to 2, 6 to 7, 8 to 10 and 14 to 15, so none runs into the next;
  // the last is an octave higher.
  score.add(bar, 0, 'sub', root(bar), 0.85, 3);
  score.add(bar, 6, 'sub', root(bar), 0.6, 2);
  score.add(bar, 8, 'sub', root(bar), 0.8, 3);
  score.add(bar, 14, 'sub', root(bar) + 12, 0.5, 2);
  if (bar % 4) return;
  score.add(bar, 0, 'crash', 0, 0.55, 16);
  score.add(bar, 0, 'pad', root(bar) + 24, 0.4, 64);
  // The flute plays bars 24 to 27 and 32 to 35, and rests in the four between.
  if (bar !== 28) score.phrase(bar, FLUTE.climax, 'shaku', 0.8);
}

function outro(score: Score): void {
  for (const bar of [36, 37]) {
    score.pattern(bar, 'X.......X.......', 'taiko', 0.9);
    score.pattern(bar, '....x.......x...', 'ka', 0.7);
    score.phrase(bar, RIFF_A[bar % 2], 'sham', 0.6);
    score.add(bar, 0, 'sub', root(bar), 0.6, 14);
  }
  score.pattern(38, 'X...X...X...X.x.', 'taiko', 0.9);
  score.phrase(38, '0:D4! 4:Eb4 8:A3! 12:D4', 'sham', 0.7);
  score.add(38, 0, 'pad', midi('D3'), 0.45, 32);
  // The closing hit, at step 39 × 16 = 624. The tests want the last note of the charts here, so a
  // loud hit must stay on this step.
  score.add(39, 0, 'taiko', 0, 1);
  score.add(39, 0, 'gong', 0, 0.8, 32);
  score.add(39, 0, 'sham', midi('D3'), 0.8, 8);
  score.add(39, 0, 'shaku', midi('D5'), 0.6, 14);
  score.add(39, 0, 'sub', midi('D1'), 0.7, 16);
}

/**
 * The form counts the bars after the four of the intro: 4 + 8 + 8 + 4 + 12 + 4 = 40. Several parts
 * name fixed bars (20, 24, 28, 36), so a changed length means moving those too.
 */
export const yokaiExpress: Song = {
  title: 'Yokai Express',
  bpm: 104,
  form: [8, 8, 4, 12, 4],
  parts: { intro, partA, partB, pause, climax, outro },
  charts: makeCharts,
};
