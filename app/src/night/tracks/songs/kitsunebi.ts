// "Kitsunebi": foxfires over the fields. Three beats of unequal length carry a koto that never rests; a flute calls from afar, a little
// higher each time, and is answered only in the climax. In between nothing is left but the lights.
import { makeCharts2 } from '../charts/battle';
import type { Song } from '../make-track';
import { midi, notes } from '../notation';
import type { Score } from '../score';

/** By bar, in turn. */
const CHORDS = [
  { root: midi('A2'), c: [0, 7, 14], sub: midi('A1'), koto: notes('A3 E4 B4 E5 B4 E4') },
  { root: midi('F#2'), c: [0, 3, 8], sub: midi('F#2'), koto: notes('F#3 D4 A4 D5 A4 F#4') },
  { root: midi('D2'), c: [0, 4, 7], sub: midi('D2'), koto: notes('D4 A4 D5 F#5 D5 A4') },
  { root: midi('E2'), c: [0, 5, 7], sub: midi('E2'), koto: notes('E4 A4 B4 E5 B4 A4') },
];
/** Steps of the koto: three, three and two, twice. */
const GAIT = [0, 3, 6, 8, 11, 14];

/**
 * One row a bar, by k % 4. The rows have four or five hits, and only an x counts, unlike in
 * parseDrums.
 */
const SPARKS = ['..x..x....x..x.x', '.x...x..x...x..x', '...x..x.x.....x.', 'x....x...x.x....'];
/**
 * Up to F#6 and down again in a circle of eight. As the rows repeat after four bars, rhythm and
 * notes together repeat only after eight.
 */
const SPARK_NOTES = notes('A5 B5 D6 E6 F#6 E6 D6 B5');
/**
 * No third among the intervals, so one shape serves both major and minor chords.
 */
const ARPEGGIO = [0, 7, 12, 7, 14, 12, 7, 12, 0, 7, 12, 14, 19, 14, 12, 7];

/** The call, and the same call that dares to go on. */
const CALL = '0:E5/6! 6:F#5/6 12:E5/4 16:D5/12~-3! 28:B4/4 32:A4/6! 38:B4/6 44:D5/4 48:E5/12~-2!';
/**
 * Parts from the first call at its third note, A5 instead of E5. The ~3 on the B slides down from
 * D5, where a negative number slides up.
 */
const CALL_ON = '0:E5/6! 6:F#5/6 12:A5/4 16:F#5/12~-2! 28:E5/4 32:D5/6! 38:E5/6 44:D5/4 48:B4/8~3! 56:A4/8';
/** The shamisen climbs with the chords and stops where the drum comes in. */
const FIGURES = [
  '0:E4! 2:D4/1 3:E4! 6:B3! 8:D4 10:E4 11:D4! 14:B3!',
  '0:F#4! 2:E4/1 3:F#4! 6:D4! 8:A3 10:B3 11:D4! 14:F#4!',
  '0:A4! 2:F#4/1 3:A4! 6:F#4! 8:E4 10:D4 11:F#4! 14:A4!',
  '0:B4! 2:A4/1 3:B4! 6:F#4! 8:E4/4',
];
/** Two bars of koto and two of flute. */
const DIALOGUE = [
  ['0:E5/6! 6:D5/6 12:B4/4 16:A4/6! 22:B4/6 28:D5/4', '32:F#5/8~-2! 40:E5/4 44:D5/4 48:E5/14~-2!'],
  ['0:E5/6! 6:F#5/6 12:E5/4 16:D5/6! 22:E5/6 28:F#5/4', '32:A5/8~-3! 40:F#5/4 44:E5/4 48:B4/14~3!'],
];
/** Three notes a bar, and one long breath above them. */
const ALONE = ['0:A3! 6:E4 12:B4', '0:F#3! 6:D4 12:A4', '0:D4! 4:A4 10:F#4', '0:E4! 4:B4 10:E5'];
/**
 * Counted in steps from the first bar of the break: 48 opens its fourth bar, and the last note
 * lasts to the end of it.
 */
const BREATH = '0:E5/14~2! 16:D5/6 22:B4/10 32:A4/8! 40:B4/8 48:E5/16~-2!';
/**
 * One line of 64 steps for each four bars of the climax, with the instrument that plays it: flute,
 * koto, flute.
 */
const LOUD = [
  ['shaku', '0:E5/4! 4:F#5/4 8:A5/8 16:F#5/6~-2! 24:E5/4 28:D5/4 32:F#5/8! 40:A5/4 44:F#5/4 48:E5/14~-2!'],
  [
    'koto',
    '0:A4! 2:A4/1 3:B4 6:E5! 8:D5 10:D5/1 11:B4 14:A4! 16:F#4! 18:F#4/1 19:A4 22:D5! 24:F#5 26:F#5/1 27:E5 30:D5! ' +
      '32:D5! 34:D5/1 35:E5 38:F#5! 40:A5 42:A5/1 43:F#5 46:E5! 48:E5! 50:E5/1 51:F#5 54:B5! 56:A5 60:F#5!',
  ],
  ['shaku', '0:A5/8~-3! 8:F#5/4 12:E5/4 16:F#5/8~-2! 24:D5/8 32:E5/4! 36:F#5/4 40:A5/8 48:B5/8~-2! 56:A5/4 60:F#5/4'],
];

const chord = (bar: number) => CHORDS[bar % 4];

/**
 * The stored roots lie low, so the pad plays an octave above them; the sub keeps to the low
 * register.
 */
function pad(score: Score, bar: number, v: number): void {
  const { root, c } = chord(bar);
  score.add(bar, 0, 'pad', root + 12, v, 16, { c });
}

/** Every other time it comes down the way it went up. Soft strokes fill the gaps. */
function arpeggio(score: Score, bar: number, v: number, between: readonly number[] = []): void {
  const { koto } = chord(bar);
  // Even groups of four bars are turned: bars 0 to 3, 8 to 11 and so on. Three of the four figures
  // read the same both ways after the root, so the turn is heard only in the F# bar.
  const turned = Math.floor(bar / 4) % 2 === 0;
  for (const [j, step] of GAIT.entries()) {
    // The first note stays in place, since koto[6] would be undefined. In bar 9 the turned order
    // is F#3 F#4 A4 D5 A4 D4.
    const note = turned && j ? koto[koto.length - j] : koto[j];
    // The accents fall on j 0 and 3, which are steps 0 and 8, the starts of the two halves of the
    // bar.
    score.add(bar, step, 'koto', note, j % 3 ? v : v + 0.15, 3);
  }
  // Steps 4 and 12 take the second note of the figure, steps 2 and 10 the third.
  for (const step of between) score.add(bar, step, 'koto', koto[step % 8 === 4 ? 1 : 2], 0.7 * v, 1);
}

/**
 * k chooses both the row and the place in the circle of notes. Bar 5 uses the second row and
 * starts at index 5: E6 D6 B5 A5 B5. Passing another k gives a second layer in the same bar.
 */
function sparks(score: Score, bar: number, v: number, k = bar): void {
  const hits = [...SPARKS[k % 4]].flatMap((sign, step) => (sign === 'x' ? [step] : []));
  for (const [j, step] of hits.entries()) score.add(bar, step, 'spark', SPARK_NOTES[(j + k) % 8], v, 2);
}

/**
 * Whatever falls after step 0 is played at 0.8 of the velocity, so the start of the bar stays the
 * heaviest.
 */
function subs(score: Score, bar: number, v: number, steps: readonly (readonly [step: number, length: number])[]): void {
  for (const [step, length] of steps) score.add(bar, step, 'sub', chord(bar).sub, step ? 0.8 * v : v, length);
}

function intro(score: Score): void {
  for (let bar = 0; bar < 4; bar++) {
    pad(score, bar, 0.5);
    sparks(score, bar, 0.4 + 0.12 * bar);
    if (bar >= 2) arpeggio(score, bar, 0.35 + 0.1 * (bar - 2));
  }
  // A single D over bars 2 and 3, 30 steps long, which leaves two steps free before part A brings
  // its own low notes.
  score.add(2, 0, 'sub', chord(2).sub, 0.45, 30);
  score.pattern(3, '........x..x.xXX', 'taiko', 0.75);
}

function partA(score: Score, bar: number): void {
  score.pattern(bar, 'x..x..x.x..x.x..', 'kick', 0.75);
  score.pattern(bar, '....o.......o...', 'snare', 0.7);
  score.pattern(bar, bar % 4 === 3 ? '........X..X.X.X' : '........x.......', 'taiko', 0.8);
  // From bar 8 on there are four soft strokes between the steps of the gait instead of two.
  arpeggio(score, bar, 0.6, bar < 8 ? [4, 12] : [2, 4, 10, 12]);
  subs(score, bar, 0.65, [
    [0, 6],
    [8, 6],
  ]);
  pad(score, bar, 0.4);
  if (bar % 2) sparks(score, bar, 0.6);
  // Only at bars 4 and 8, as each call is four bars long.
  if (bar % 4 === 0) score.phrase(bar, bar === 4 ? CALL : CALL_ON, 'shaku', 0.65);
}

function partB(score: Score, bar: number): void {
  score.pattern(bar, 'x..x..x.x..x.x..', 'kick', 0.8);
  score.pattern(bar, '....x.......x...', 'snare', 0.75);
  score.pattern(bar, 'x.x.x.x.x.x.x.x.', 'hat', 0.45);
  score.pattern(bar, bar % 4 === 3 ? '........X..X.XXX' : '........X.......', 'taiko', 0.85);
  score.phrase(bar, FIGURES[bar % 4], 'sham', 0.65);
  subs(score, bar, 0.7, [
    [0, 3],
    [3, 3],
    [6, 2],
    [8, 6],
  ]);
  pad(score, bar, 0.4);
  sparks(score, bar, 0.65);
  // Below this only the first bar of each group of four goes on, so whatever belongs in all bars
  // has to stand above.
  if (bar % 4) return;
  // Bars 12 and 16 give 0 and 1. Both voices are written from the same bar; the flute's steps
  // begin at 32 and so wait until the koto's two bars are over.
  const [koto, flute] = DIALOGUE[(bar - 12) / 4];
  score.phrase(bar, koto, 'koto', 0.7);
  score.phrase(bar, flute, 'shaku', 0.7);
}

function pause(score: Score): void {
  for (let bar = 20; bar < 24; bar++) {
    pad(score, bar, 0.5);
    sparks(score, bar, 0.75);
    // A softer second layer that reads two rows ahead, so bar 20 joins the first row with the
    // third and the lights come more thickly.
    sparks(score, bar, 0.55, bar + 2);
    score.phrase(bar, ALONE[bar % 4], 'koto', 0.6);
  }
  score.phrase(20, BREATH, 'shaku', 0.65);
  // The only drum in the break, in its last bar, together with the riser that ends where the
  // climax starts.
  score.pattern(23, '....x..xx.x.xXXX', 'taiko', 0.85);
  score.add(23, 0, 'riser', 0, 0.7, 16);
}

function climax(score: Score, bar: number): void {
  score.pattern(bar, 'xx.xx.xxxx.xx.xx', 'kick', 0.55);
  score.pattern(bar, 'X.......X.......', 'taiko', 1);
  if (bar % 4 === 3) score.pattern(bar, '.........X..X.XX', 'taiko', 0.9);
  score.pattern(bar, '....x.......x...', 'snare', 0.8);
  score.pattern(bar, 'x.x.x.x.x.x.x.x.', 'hat', 0.5);
  const { root } = chord(bar);
  // All sixteen steps, two octaves above the stored root, with each first of four louder.
  for (const [j, interval] of ARPEGGIO.entries()) score.add(bar, j, 'saw', root + 24 + interval, j % 4 ? 0.55 : 0.8);
  subs(score, bar, 0.8, [
    [0, 3],
    [6, 2],
    [8, 3],
    [14, 2],
  ]);
  pad(score, bar, 0.4);
  if (bar % 2) sparks(score, bar, 0.7);
  if (bar % 4) return;
  score.add(bar, 0, 'crash', 0, 0.5, 16);
  // Bars 24, 28 and 32 give 0, 1 and 2. A climax longer than twelve bars would need another line
  // here, or the destructuring would throw.
  const [instrument, line] = LOUD[(bar - 24) / 4];
  score.phrase(bar, line, instrument, instrument === 'koto' ? 0.8 : 0.75);
}

function outro(score: Score): void {
  for (let bar = 36; bar < 39; bar++) {
    // Grows by 0.08 a bar and is taken off the velocities, so the koto goes from 0.6 to 0.44.
    const fading = 0.08 * (bar - 36);
    arpeggio(score, bar, 0.6 - fading, [4, 12]);
    pad(score, bar, 0.45 - fading);
    sparks(score, bar, 0.6 - fading);
    score.add(bar, 0, 'sub', chord(bar).sub, 0.6 - fading, 14);
  }
  for (const bar of [36, 37]) {
    score.pattern(bar, 'x..x..x.........', 'kick', bar === 36 ? 0.65 : 0.5);
    score.pattern(bar, '........X.......', 'taiko', bar === 36 ? 0.8 : 0.65);
  }
  score.pattern(38, '........x..x..x.', 'taiko', 0.7);
  // The final chord stands on the first step of bar 39. At 108 bpm that is 86.667 s, so the track
  // lasts 89.167 s with its tail.
  score.add(39, 0, 'taiko', 0, 1);
  score.add(39, 0, 'koto', midi('A3'), 0.8, 8);
  score.add(39, 0, 'koto', midi('E4'), 0.65, 8);
  score.add(39, 0, 'pad', midi('A3'), 0.45, 12);
  score.add(39, 0, 'shaku', midi('A4'), 0.55, 14);
  score.add(39, 0, 'sub', midi('A1'), 0.7, 16);
  // Two last lights after the chord, the second lower and softer.
  score.add(39, 5, 'spark', midi('E6'), 0.5, 2);
  score.add(39, 10, 'spark', midi('A5'), 0.35, 2);
}

/**
 * The form adds up to 36 bars after the four of the intro. The parts use absolute bars throughout,
 * so changing one length means moving the bars of all that follows.
 */
export const kitsunebi: Song = {
  title: 'Kitsunebi',
  mood: 'mysterious',
  bpm: 108,
  form: [8, 8, 4, 12, 4],
  gain: 1,
  delaySteps: 3,
  lp0: 16000,
  parts: { intro, partA, partB, pause, climax, outro },
  charts: (source) => makeCharts2(source, { shiftEvery: 1 }),
};
