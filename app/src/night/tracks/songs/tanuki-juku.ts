// "Tanuki-juku": tanuki at school, swinging. The shamisen asks in two bars and answers itself in the next two; then two slaps on a round
// belly have the last word. In the break the drum asks and the shamisen answers.
import { makeCharts2 } from '../charts/battle';
import type { Song } from '../make-track';
import { midi, notes } from '../notation';
import type { Score } from '../score';

/** By bar, in turn, with what the chord holds above its root. */
const ROOTS = notes('D2 D2 Bb1 A1');
/**
 * A root named here or in ROOTS needs its entry in CHORDS, which is looked up by note number: Bb1
 * is 34.
 */
const LOUD_ROOTS = notes('Bb1 A1 G1 A1');
const CHORDS: Record<number, readonly number[]> = {
  [midi('D2')]: [0, 7, 12],
  [midi('Bb1')]: [0, 4, 9],
  [midi('A1')]: [0, 5, 10],
  [midi('G1')]: [0, 7, 12],
};

/** The question hops up, the answer waddles home. */
const ASK = '0:D4! 3:D4/1 4:G4 6:A4 8:G4! 10:Eb4 12:D4/3';
const ANSWER = '0:A3! 3:A3/1 4:D4 6:Eb4 8:D4! 10:A3 12:Bb3 14:A3';
const ASK_AGAIN = '0:D4! 3:D4/1 4:G4 6:Bb4 8:A4! 10:G4 12:Eb4/3';
/** The last word belongs to the belly, with one string between its two slaps. */
const HOME = '0:D4! 2:Eb4 3:D4/1 4:A3 6:G3 8:A3! 12:D4/1';
/**
 * One riff for each bar % 4. Part A starts at bar 4, so the question falls on its first bar.
 */
const RIFF_A = [ASK, ANSWER, ASK_AGAIN, HOME];
/** The same once more, with fidgeting pupils. */
const RIFF_A2 = [
  '0:D4! 2:A3/1 3:D4/1 4:G4 6:A4 8:G4! 10:A4 12:G4! 14:Eb4',
  '0:D4! 2:A3/1 3:A3/1 4:D4 6:Eb4 8:D4! 10:A3 12:Bb3! 14:A3',
  '0:D4! 2:D4/1 3:D4/1 4:G4 6:Bb4 8:A4! 10:G4 12:Eb4! 14:D4',
  HOME,
];
/** The whole class at once. */
const RIFF_B = [
  '0:A4! 1:A4/1 2:G4 4:A4 6:Bb4! 8:A4 10:G4 11:A4/1 12:Eb4! 14:D4',
  '0:G4! 2:Eb4 3:D4/1 4:Eb4 6:G4! 8:A4 10:G4 12:D4! 14:Eb4',
  '0:D4! 1:D4/1 2:Eb4 4:G4 6:A4! 8:Bb4 10:A4 11:G4/1 12:Eb4! 14:D4',
  '0:A3! 2:Bb3 3:A3/1 4:D4 6:Eb4! 8:D4 10:A3/1 12:D4/1',
];
/**
 * Eight bars in a row, read by their distance from bar 24. Mixing both riffs keeps the second half
 * from repeating the first.
 */
const RIFF_LOUD = [RIFF_A2[0], RIFF_B[1], RIFF_A2[2], HOME, RIFF_B[0], RIFF_A2[1], RIFF_B[2], RIFF_B[3]];

/**
 * Phrases that run over several bars from a single call; A and break take 64 steps each, so they
 * are started once.
 */
const FLUTE = {
  far: '4:D5/10 20:A4/10~-2',
  A: '0:A4/6~-2! 8:G4/4 12:A4/4 16:D5/10~1! 28:Bb4/4 32:A4/6~1! 40:G4/4 44:Eb4/4 48:D4/8~1!',
  break: '0:D5/14~1! 16:Eb5/6 24:D5/8 32:Bb4/6 40:A4/8 48:A4/16~-2!',
};
/** After every other bar of the second part. */
const FLUTE_B = ['0:D5/5~1! 6:Eb5/4 12:D5/4', '0:A4/8~-2!', '0:G5/5! 6:Eb5/4 12:D5/4~1', '0:A4/4~-2! 4:D5/4 8:G5/8~2!'];
/**
 * One line for bars 24 to 27 and one for 28 to 31.
 */
const FLUTE_LOUD = [
  '0:D5/4~1! 4:Eb5/4 8:G5/8 16:A5/6~-2! 24:G5/4 28:D5/4 32:D5/8~1! 40:Eb5/4 44:G5/4 48:A5/12~-2!',
  '0:A5/8~1! 8:D5/4 12:G5/4 16:A5/8~-2! 24:D5/8 32:G5/4! 36:Eb5/4 40:D5/4~1 44:G5/4 48:A5/4! 52:G5/4 56:A5/8~-2',
];

/**
 * Slaps on steps 11 and 13, on either side of the D4 that HOME plays on step 12. The swing of 0.6
 * makes odd steps 0.2 late, so they sound at 11.2 and 13.2.
 */
const PICKUP = '...........x.x..';
/**
 * The soft hits are the odd steps, the very ones that swing delays, which makes the lilt audible.
 */
const EVERY_STEP = 'xoxoxoxoxoxoxoxo';

/**
 * Exactly the bars of the climax. Bass and pad both learn of the other roots from here, so it has
 * to follow the form.
 */
const isLoud = (bar: number) => bar >= 24 && bar < 32;
const root = (bar: number) => (isLoud(bar) ? LOUD_ROOTS : ROOTS)[bar % 4];

/**
 * Steps 6 and 12 jump up an octave, the others stay on the root. Step 3 is odd and comes late with
 * the swing.
 */
function bounce(score: Score, bar: number, v: number): void {
  const r = root(bar);
  score.add(bar, 0, 'bass', r, v, 2);
  score.add(bar, 3, 'bass', r, 0.55 * v, 1);
  score.add(bar, 6, 'bass', r + 12, 0.8 * v, 2);
  score.add(bar, 10, 'bass', r, 0.7 * v, 1);
  score.add(bar, 12, 'bass', r + 12, 0.5 * v, 1);
  score.add(bar, 14, 'bass', r, 0.8 * v, 2);
}

/** A chord as long as its root stays. */
function pad(score: Score, bar: number, v: number): void {
  // A repeated root is already covered by the chord of the bar before. Bar 0 has no bar before it,
  // and bar % 4 would be negative there.
  if (bar && root(bar) === root(bar - 1)) return;
  // Looks one bar ahead only, as no root stays for more than two. Bar 4 is D2 and so is bar 5, so
  // the chord lasts 32 steps and bar 5 adds none.
  const bars = root(bar) === root(bar + 1) ? 2 : 1;
  score.add(bar, 0, 'pad', root(bar) + 24, v, 16 * bars, { c: CHORDS[root(bar)] });
}

function intro(score: Score): void {
  // A single held D without chord notes, under all four bars, even while the bass moves to Bb and
  // A in the last two.
  score.add(0, 0, 'pad', midi('D3'), 0.6, 64);
  score.phrase(0, FLUTE.far, 'shaku', 0.45);
  for (const bar of [2, 3]) {
    score.pattern(bar, 'X.......x.......', 'odaiko', bar === 2 ? 0.6 : 0.75);
    bounce(score, bar, 0.5);
  }
  score.pattern(3, PICKUP, 'pon', 0.85);
  score.pattern(3, EVERY_STEP, 'shaker', 0.4);
}

function partA(score: Score, bar: number): void {
  score.pattern(bar, 'X.......x.......', 'odaiko', 0.95);
  score.pattern(bar, '......x.......x.', 'tom', 0.75);
  score.pattern(bar, '....o.......o...', 'ka', 0.7);
  if (bar >= 8) score.pattern(bar, EVERY_STEP, 'shaker', 0.55);
  if (bar % 4 === 3) score.pattern(bar, PICKUP, 'pon', 0.85);
  // Bars 4 to 7 have the plain riff, bars 8 to 11 the busier one; both end on HOME, which leaves
  // room for the slaps.
  score.phrase(bar, (bar < 8 ? RIFF_A : RIFF_A2)[bar % 4], 'sham', 0.78);
  bounce(score, bar, 0.65);
  pad(score, bar, 0.4);
  if (bar === 8) score.phrase(bar, FLUTE.A, 'shaku', 0.6);
}

function partB(score: Score, bar: number): void {
  score.pattern(bar, 'X.......X.......', 'odaiko', 1);
  score.pattern(bar, '......x.......x.', 'tom', 0.8);
  score.pattern(bar, '....X.......X...', 'clap', 0.55);
  score.pattern(bar, EVERY_STEP, 'shime', 0.5);
  score.pattern(bar, EVERY_STEP, 'shaker', 0.5);
  // In the last bar before the break a roll on the tom takes the place of the slaps, so they are
  // heard only in bar 15 of this part.
  if (bar === 19) score.pattern(bar, 'x.x.x.x.X.X.XXXX', 'tom', 0.85);
  else if (bar % 4 === 3) score.pattern(bar, PICKUP, 'pon', 0.85);
  score.phrase(bar, RIFF_B[bar % 4], 'sham', 0.72);
  bounce(score, bar, 0.68);
  pad(score, bar, 0.4);
  // Odd bars 13, 15, 17 and 19 give 0 to 3, so the flute comes in beneath the second and fourth
  // riffs of each group.
  if (bar % 2) score.phrase(bar, FLUTE_B[(bar - 13) / 2], 'shaku', 0.65);
}

/** What the belly asks, and what the shamisen says to it. */
const CALLS = [
  ['X..X..X.........', '8:D4! 10:Eb4 11:D4/1 12:A3/3!'],
  ['X..X.XX.........', '8:G4! 10:Eb4 11:D4/1 12:G4/3!'],
  ['X.X.XXX.........', '8:A4! 10:G4 12:Eb4! 14:D4'],
  ['X..X............', ''],
];

function pause(score: Score): void {
  score.add(20, 0, 'pad', midi('D3'), 0.5, 64);
  score.phrase(20, FLUTE.break, 'shaku', 0.6);
  // The drum keeps to the first half of the bar and the strings start on step 8, so question and
  // answer do not overlap.
  for (const [i, [call, answer]] of CALLS.entries()) {
    score.add(20 + i, 0, 'bass', midi('D2'), 0.42, 15);
    score.pattern(20 + i, call, 'pon', 0.95);
    score.phrase(20 + i, answer, 'sham', 0.75);
  }
  // In the fourth bar the tom replies, from step 4, just after the slaps on 0 and 3, and rolls
  // into the climax.
  score.pattern(23, '....x...x.x.XXXX', 'tom', 0.95);
  score.add(23, 0, 'riser', 0, 0.7, 16);
}

function climax(score: Score, bar: number): void {
  score.pattern(bar, 'X.....x.X.......', 'odaiko', 1);
  score.pattern(bar, bar % 4 === 3 ? '......x..x..xxXX' : '......x..x....x.', 'tom', 0.85);
  score.pattern(bar, '....X.......X...', 'clap', 0.6);
  score.pattern(bar, 'x.x.x.x.x.x.x.x.', 'shime', 0.45);
  score.pattern(bar, EVERY_STEP, 'shaker', 0.55);
  if (bar % 4 === 1) score.pattern(bar, PICKUP, 'pon', 0.9);
  // An octave higher than written. Accents reach exactly 1, the cap that phrase sets.
  score.phrase(bar, RIFF_LOUD[bar - 24], 'sham', 0.8, 12);
  bounce(score, bar, 0.72);
  pad(score, bar, 0.4);
  // The crash and the long flute line belong to bars 24 and 28 only; what each bar needs is
  // written above.
  if (bar % 4) return;
  score.add(bar, 0, 'crash', 0, 0.5, 16);
  score.phrase(bar, FLUTE_LOUD[(bar - 24) / 4], 'shaku', 0.75);
}

function outro(score: Score): void {
  for (const bar of [32, 33]) {
    // A factor here: bar 32 is played in full, bar 33 at three quarters.
    const fading = 1 - 0.25 * (bar - 32);
    score.pattern(bar, 'X.......x.......', 'odaiko', 0.85 * fading);
    score.pattern(bar, '......x.......x.', 'tom', 0.65 * fading);
    score.pattern(bar, EVERY_STEP, 'shaker', 0.45 * fading);
    score.phrase(bar, RIFF_A[bar % 4], 'sham', 0.6 * fading);
    bounce(score, bar, 0.65 * fading);
  }
  // Four even slaps with a string note on each, as the rest of the band has stopped.
  score.pattern(34, 'X...X...X...X...', 'pon', 0.8);
  score.phrase(34, '0:G4! 4:Eb4 8:D4! 12:A3', 'sham', 0.45);
  // Three bars long, so it ends where the final stroke falls. Writing it after bar 34 does no
  // harm, because the events are sorted by step once all the parts are done.
  score.add(32, 0, 'pad', midi('D3'), 0.4, 48);
  // Step 560 at 96 bpm is 87.5 s, so with the tail the track lasts 90 s.
  score.add(35, 0, 'odaiko', 0, 1);
  score.add(35, 0, 'pon', 0, 0.9);
  score.add(35, 0, 'sham', midi('D4'), 0.8, 8);
  score.add(35, 0, 'koto', midi('D3'), 0.7, 8);
  score.add(35, 0, 'shaku', midi('D5'), 0.55, 14);
  score.add(35, 0, 'bass', midi('D2'), 0.7, 16);
}

export const tanukiJuku: Song = {
  title: 'Tanuki-juku',
  mood: 'playful',
  bpm: 96,
  swing: 0.6,
  form: [8, 8, 4, 8, 4],
  gain: 1,
  delaySteps: 3,
  lp0: 16000,
  parts: { intro, partA, partB, pause, climax, outro },
  charts: (source) => makeCharts2(source, { shiftEvery: 2 }),
};
