// "Kappa River": two kappa call to each other across the water, the synth from one bank and the shamisen from the other. They come nearer,
// first bar by bar, then within one, until both sing the same tune.
import { makeCharts2 } from '../charts/battle';
import type { Song } from '../make-track';
import { midi, notes } from '../notation';
import type { Score } from '../score';

/** By bar, in turn: the root, its fifth in semitones, and what the chord holds. */
const CHORDS = [
  { root: midi('G2'), fifth: 7, c: [0, 5, 7] },
  { root: midi('E2'), fifth: 3, c: [0, 3, 10] },
  { root: midi('C2'), fifth: 7, c: [0, 4, 7] },
  { root: midi('D2'), fifth: 7, c: [0, 5, 7] },
];

/** A hop and a jump from one bank, four bars long with the answers from the other. */
const PART_A = [
  '0:G4/3! 3:A4/1 4:C5/4 8:D5/7!',
  '0:E4! 3:E4/1 4:G4 6:A4 8:G4! 10:E4 12:D4/4',
  '0:E5/3! 3:D5/1 4:C5/4 8:A4/7!',
  '0:A4! 3:A4/1 4:G4 6:E4 8:D4! 10:E4 12:G4/4',
  '0:G4/3! 3:A4/1 4:C5/4 8:E5/5! 14:D5/2',
  '0:G4! 3:G4/1 4:A4 6:C5 8:A4! 10:G4 12:E4/4',
  '0:G5/3! 3:E5/1 4:D5/4 8:C5/7!',
  '0:D4! 2:E4 4:G4! 6:A4 8:C5! 10:A4 12:G4/4!',
];
/** Bolder: four more calls, and the first one's end as a farewell. */
const PART_B = [
  '0:D5/2! 2:E5/2 4:G5/4 10:E5/5!',
  '0:E4! 2:G4 4:A4 6:G4! 8:E4 9:G4/1 10:A4 12:C5! 14:A4',
  '0:E5/2! 2:D5/2 4:C5/4 10:D5/5!',
  '0:D4! 2:E4 4:G4 6:A4! 8:G4 9:E4/1 10:D4 12:E4! 14:G4',
  '0:G5/4! 6:E5/2 8:D5/2 10:C5/5!',
  '0:G4! 2:A4 4:C5 6:D5! 8:C5 9:A4/1 10:G4 12:A4! 14:G4',
  '0:A4/2! 2:C5/2 4:D5/2 6:E5/8!',
  '0:A4! 2:C5 4:A4 6:G4! 8:E4 9:D4/1 10:E4 12:D4/4!',
  '0:G5/4! 4:E5/4 8:D5/7!',
  '0:E4! 2:D4 4:E4 6:G4/6!',
];
/** Drifting, then up and out of the water. */
const DRIFT = '0:E5/8! 8:D5/4 12:C5/4 16:A4/14! 32:G4/4! 36:A4/4 40:C5/8 48:D5/4! 52:E5/4 56:G5/4! 60:A5/4';
/** Both within a bar. */
const NEAR = [
  ['0:E5/2! 2:D5/2 4:C5/4', '8:G4! 10:A4 12:C5! 14:A4'],
  ['0:D5/2! 2:C5/2 4:A4/4', '8:D4! 10:E4 12:G4! 14:A4'],
  ['0:G5/2! 2:E5/2 4:D5/4', '8:G4! 10:C5 12:D5! 14:C5'],
  ['0:E5/4! 4:G5/4', '8:E5! 10:D5 11:C5/1 12:A4! 14:G4'],
  ['0:C5/2! 2:D5/2 4:E5/4', '8:E4! 10:G4 12:A4! 14:C5'],
  ['0:D5/2! 2:E5/2 4:A5/4', '8:A4! 10:G4 12:E4! 14:D4'],
  ['0:G5/2! 2:A5/2 4:G5/4', '8:D5! 10:C5 12:A4! 14:G4'],
  ['0:E5/4! 4:D5/4', '8:E4! 9:G4/1 10:A4 12:C5! 14:D5'],
];
/** The hop and the jump again, now on both banks. */
const TOGETHER =
  '0:C5/3! 3:D5/1 4:E5/4 8:G5/7! 16:A5/3! 19:G5/1 20:E5/4 24:D5/7! ' +
  '32:G4/3! 35:A4/1 36:C5/4 40:D5/4! 44:E5/4 48:G5/4! 52:E5/4 56:D5/7!';

/**
 * Five notes without a semitone between any two, so whichever the chance picks sits well beside
 * its neighbours.
 */
const BELLS = notes('G5 A5 C6 D6 E6');
/**
 * Strong on even steps, soft on odd ones. With a swing of 0.56 the soft ones come 0.12 of a step
 * late.
 */
const EVERY_STEP = 'xoxoxoxoxoxoxoxo';

/**
 * Goes by the absolute bar: the break starts at bar 22 and therefore on the third chord, C2.
 */
const chord = (bar: number) => CHORDS[bar % 4];

/** The river's own chance, the same at every play. */
function water(score: Score) {
  // A fixed seed gives the same row of numbers each time the score is written. It must not be 0,
  // or each later draw would be 0 as well.
  let seed = 7;
  const draw = () => {
    // The product stays below 2 to the power of 53, so it is exact. The first seed is 7 * 16807 =
    // 117649, a draw of about 0.00005.
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  /** So many bells are to be expected in the bar. */
  return (bar: number, n: number, v: number) => {
    // A silent step uses one draw, a bell four. Changing a density or adding a call therefore
    // changes all the bells after it. In bar 0 with n = 2 the first draw lies below 0.125 and
    // rings; the second, 0.92, picks index 4, E6.
    for (let step = 0; step < 16; step++) {
      if (draw() >= n / 16) continue;
      // A draw stays below 1, so the index ends at 4.
      const note = BELLS[Math.floor(draw() * BELLS.length)];
      const low = draw() < 0.3 ? 12 : 0;
      score.add(bar, step, 'wbell', note - low, v * (0.6 + 0.4 * draw()), 2);
    }
  };
}

/**
 * Here fifth is whatever the chord names: on E2 it is 3, so steps 4 and 12 play G2. The busy form
 * adds the octave on step 6.
 */
function bass(score: Score, bar: number, v: number, busy = false): void {
  const { root, fifth } = chord(bar);
  score.add(bar, 0, 'bass', root, v, 3);
  score.add(bar, 4, 'bass', root + fifth, 0.7 * v, 2);
  if (busy) score.add(bar, 6, 'bass', root + 12, 0.6 * v, 1);
  score.add(bar, 10, 'bass', root, 0.8 * v, 2);
  score.add(bar, 12, 'bass', root + fifth, 0.65 * v, 2);
}

function pad(score: Score, bar: number, v: number, length = 16): void {
  const { root, c } = chord(bar);
  score.add(bar, 0, 'pad', root + 12, v, length, { c });
}

/** Calls on even bars, answers on odd ones. */
function across(score: Score, bar: number, line: string): void {
  // Parity of the absolute bar chooses the bank. Parts A and B start at bars 4 and 12, both even,
  // so the first line of each table is a call; a section starting on an odd bar would swap the two
  // voices.
  if (bar % 2) score.phrase(bar, line, 'sham', 0.8);
  else score.phrase(bar, line, 'lead', 0.75);
}

/**
 * Taken from the function itself, so a new parameter of the bells reaches the parts without a
 * second declaration.
 */
type Water = ReturnType<typeof water>;

function intro(score: Score, bells: Water): void {
  for (let bar = 0; bar < 4; bar++) {
    // The density rises from two expected bells to five, and the velocity from 0.5 to 0.8.
    bells(bar, 2 + bar, 0.5 + 0.1 * bar);
    // Bar 0 is left to the water alone; the bass enters in bar 1 at 0.5.
    if (bar) bass(score, bar, 0.4 + 0.1 * bar);
  }
  score.add(0, 8, 'drop', 0, 0.7);
  score.add(1, 4, 'drop', 0, 0.8);
  score.add(1, 14, 'drop', 0, 0.6);
  // One G chord held over bars 2 and 3, while the bass below moves to C and D.
  score.add(2, 0, 'pad', midi('G3'), 0.5, 32, { c: [0, 5, 7] });
  score.pattern(3, EVERY_STEP, 'shaker', 0.45);
  score.pattern(3, '........x...x.XX', 'tom', 0.75);
}

function partA(score: Score, bells: Water, bar: number): void {
  score.pattern(bar, 'X.........x.....', 'kick', 0.85);
  score.pattern(bar, '........x.......', 'snare', 0.85);
  score.pattern(bar, '............x...', 'tom', 0.8);
  score.pattern(bar, EVERY_STEP, 'shaker', 0.55);
  bells(bar, 3, 0.7);
  // Eight lines for bars 4 to 11. A longer part A would run past the table, and parsePhrase would
  // throw on the undefined line.
  across(score, bar, PART_A[bar - 4]);
  bass(score, bar, 0.6);
  pad(score, bar, 0.4);
  if (bar % 4 === 3) score.add(bar, 15, 'drop', 0, 0.8);
}

function partB(score: Score, bells: Water, bar: number): void {
  score.pattern(bar, 'X.........x.....', 'kick', 0.9);
  score.pattern(bar, '........X.......', 'snare', 0.9);
  score.pattern(bar, bar % 4 === 3 ? '..........x.X.x.' : '............x...', 'tom', 0.85);
  score.pattern(bar, EVERY_STEP, 'shaker', 0.6);
  score.pattern(bar, '..x...x...x...x.', 'hat', 0.4);
  // The stroke falls on step 0 under a call and on step 6 under an answer.
  score.pattern(bar, bar % 2 ? '......X.........' : 'X...............', 'taiko', 0.85);
  bells(bar, 4, 0.7);
  // Ten lines for bars 12 to 21, so the length of part B and this table must change together.
  across(score, bar, PART_B[bar - 12]);
  bass(score, bar, 0.65, true);
  pad(score, bar, 0.4);
}

function pause(score: Score, bells: Water): void {
  for (let bar = 22; bar < 26; bar++) {
    pad(score, bar, 0.5);
    score.add(bar, 0, 'bass', chord(bar).root, 0.45, 15);
  }
  // A phrase may run past its bar: step 60 counted from bar 22 lands on step 12 of bar 25. The
  // last note ends exactly where the climax begins.
  score.phrase(22, DRIFT, 'lead', 0.65);
  score.add(22, 6, 'wbell', midi('E6'), 0.7, 2);
  score.add(22, 12, 'drop', 0, 0.7);
  score.add(23, 6, 'wbell', midi('D6'), 0.7, 2);
  score.add(23, 12, 'wbell', midi('A5'), 0.55, 2);
  // In bars 22 and 23 the bells are set by hand and take no draws; the chance goes on from where
  // part B left it.
  bells(24, 3, 0.7);
  bells(25, 6, 0.8);
  // 32 steps lead from bar 24 to the first step of the climax.
  score.add(24, 0, 'riser', 0, 0.7, 32);
  score.pattern(25, 'X...X...X.x.XXXX', 'tom', 0.95);
}

function climax(score: Score, bells: Water, bar: number): void {
  score.pattern(bar, 'X.........X.....', 'kick', 0.9);
  score.pattern(bar, '........X.......', 'snare', 0.95);
  score.pattern(bar, bar % 4 === 3 ? '..........x.XxXX' : '............x.x.', 'tom', 0.9);
  score.pattern(bar, bar % 2 ? 'X.....X.........' : 'X.........X.....', 'taiko', 0.95);
  score.pattern(bar, EVERY_STEP, 'shaker', 0.6);
  score.pattern(bar, '..x...x...x...x.', 'hat', 0.45);
  bells(bar, 5, 0.75);
  bass(score, bar, 0.72, true);
  pad(score, bar, 0.4);
  if (bar % 4 === 2) score.add(bar, 0, 'crash', 0, 0.5, 16);
  // Eight pairs for bars 26 to 33, the call in the first half of the bar and the answer in the
  // second.
  if (bar < 34) {
    const [call, answer] = NEAR[bar - 26];
    score.phrase(bar, call, 'lead', 0.8);
    score.phrase(bar, answer, 'sham', 0.82);
  } else if (bar === 34) {
    // The tune is four bars long and written once, at bar 34. Bars 35 to 37 match neither branch,
    // or it would start again on top of itself.
    score.phrase(bar, TOGETHER, 'lead', 0.8);
    // The same steps an octave lower, so the two banks keep apart in pitch while they sing
    // together.
    score.phrase(bar, TOGETHER, 'sham', 0.8, -12);
  }
}

function outro(score: Score, bells: Water): void {
  for (const bar of [38, 39, 40]) {
    // 0, 0.12 and 0.24 are taken off, so the bells go from 0.7 to 0.46. The shaker drops out a bar
    // before the rest.
    const fading = 0.12 * (bar - 38);
    bells(bar, 3, 0.7 - fading);
    pad(score, bar, 0.4 - fading);
    bass(score, bar, 0.65 - fading);
    if (bar < 40) score.pattern(bar, EVERY_STEP, 'shaker', 0.5 - fading);
  }
  score.pattern(38, 'X.........x.....', 'kick', 0.8);
  score.pattern(38, '........x.......', 'snare', 0.7);
  score.pattern(38, 'X...............', 'taiko', 0.8);
  score.pattern(39, 'X...............', 'kick', 0.7);
  score.pattern(38, '............X...', 'tom', 0.8);
  score.pattern(39, '............X...', 'tom', 0.75);
  score.pattern(40, '........X...X.x.', 'tom', 0.72);
  score.phrase(38, '0:E5/3! 3:D5/1 4:C5/4 8:A4/7!', 'lead', 0.65);
  score.phrase(39, '0:A4! 3:A4/1 4:G4 6:E4 8:D4/4!', 'sham', 0.55);
  score.phrase(40, '0:G4! 4:A4 6:G4 8:E4! 12:D4', 'sham', 0.5);
  // The last bar. The bass rings longest, 16 steps or 2.14 s at 112 bpm, and still fits the 2.5 s
  // that makeTrack leaves after this step.
  score.add(41, 0, 'tom', 0, 1);
  score.add(41, 0, 'sham', midi('G4'), 0.8, 8);
  score.add(41, 0, 'lead', midi('G5'), 0.6, 12);
  score.add(41, 0, 'bass', midi('G2'), 0.75, 16);
  score.add(41, 0, 'wbell', midi('D6'), 0.8, 2);
  score.add(41, 4, 'drop', 0, 0.7);
  score.add(41, 10, 'wbell', midi('G5'), 0.5, 2);
}

export const kappaRiver: Song = {
  title: 'Kappa River',
  mood: 'cheerful',
  bpm: 112,
  swing: 0.56,
  form: [8, 10, 4, 12, 4],
  gain: 0.85,
  delaySteps: 3,
  lp0: 16000,
  // A function rather than a plain record, because the six parts must share one run of the chance.
  // makeTrack calls them in the order of the song, and the bells depend on that order. The score
  // passed to A, B and climax is the one already held here, so it is ignored.
  parts(score) {
    const bells = water(score);
    return {
      intro: () => intro(score, bells),
      partA: (_, bar) => partA(score, bells, bar),
      partB: (_, bar) => partB(score, bells, bar),
      pause: () => pause(score, bells),
      climax: (_, bar) => climax(score, bells, bar),
      outro: () => outro(score, bells),
    };
  },
  charts: (source) => makeCharts2(source, { shiftEvery: 3 }),
};
