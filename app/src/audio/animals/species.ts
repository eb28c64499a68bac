// Every species that the player can meet, with three or four calls each, so that none repeats itself.
import type { Engine, EventVoice } from '../engine/types';
import { pd } from '../kit/loops';
import { rnd, tone } from '../kit/nodes';
import { click, whole } from '../kit/shapes';
import * as beasts from './beasts';
import * as birds from './birds';
import { type Call, fv, plop, rustle, splash, ticks } from './pieces';

/**
 * A plain number is a fixed count of syllables; for a pair, whole draws the count anew each time
 * the phrase is called.
 */
type Count = number | readonly [least: number, most: number];
/**
 * Seconds of rest after a syllable, drawn afresh for each one; left out, fv rests 0.1.
 */
type Gaps = readonly [from: number, to: number];

/** A phrase of equal syllables, somewhere around the listener, without the highs above the cutoff. */
const phrase =
  (cutoff: number, count: Count, call: Call, gaps?: Gaps): EventVoice =>
  (E, t, out) =>
    fv(E, t, pd(E, out, cutoff), call, typeof count === 'number' ? count : whole(...count), gaps);

/** The phrase with leaves that stir under it. */
const inLeaves =
  (cutoff: number, call: Call, leaves: number, length: number): EventVoice =>
  (E, t, out) => {
    // pd is called once and its node shared, so that the voice and the leaves go the same way to
    // the listener.
    const place = pd(E, out, cutoff);
    fv(E, t, place, call);
    // The leaves stir just as long as the cry lasts, and fade out with it.
    rustle(E, t, place, call.dur, leaves);
    // The length is given by hand, since fv's own answer is dropped: 0.6 for the crow's cry of
    // 0.5, and 0.5 for the fox's of 0.45.
    return length;
  };

/**
 * For the softer throats: without a type, formantVoice takes its sawtooth, which is richer in
 * overtones.
 */
const TRIANGLE = 'triangle';

/**
 * The place of a call in its list is its variant number, so moving one changes what a told variant
 * plays. The effects test, for one, excuses `uguisu:2` from its click check by that place.
 */
const SPECIES: Record<string, readonly EventVoice[]> = {
  deer: [
    beasts.evDeer,
    phrase(
      3000,
      [1, 2],
      { f0: [1250, 1500, 900], dur: 0.17, vol: 0.07, F1: [1300, 1100], F2: [2600, 2300], q: 3, type: TRIANGLE },
      [0.5, 0.9],
    ),
    phrase(2400, 1, {
      f0: [650, 880, 420],
      dur: 1.5,
      vol: 0.045,
      F1: [900, 700],
      F2: [1800, 1400],
      q: 3,
      type: TRIANGLE,
    }),
    phrase(3000, 2, { f0: [620, 680, 560], dur: 0.32, vol: 0.08, F1: [700, 800], F2: [1900, 1700], q: 4 }, [0.25, 0.5]),
  ],
  monkey: [
    beasts.evMonkey,
    phrase(
      3200,
      [2, 3],
      { f0: [1250, 1700, 1100], dur: 0.2, vol: 0.05, F1: [1000, 1200], F2: [2000, 2300], q: 3, type: TRIANGLE },
      [0.06, 0.15],
    ),
    phrase(
      1500,
      [2, 3],
      { f0: [190, 210, 160], dur: 0.12, vol: 0.07, F1: [500, 450], F2: [1000, 900], q: 2 },
      [0.12, 0.25],
    ),
    (E, t, out) => ticks(E, t, pd(E, out), whole(5, 8), rnd(800, 1000), 0.08, 0.03),
  ],
  crow: [
    birds.evCrow,
    inLeaves(2400, { f0: [420, 450, 330], dur: 0.5, vol: 0.07, F1: [900, 800], F2: [1700, 1500], q: 2.2 }, 0.01, 0.6),
    birds.evCrowGurgle,
    phrase(2600, 3, { f0: [700, 760, 600], dur: 0.3, vol: 0.05, F1: [1100, 1000], F2: [2000, 1900], q: 3 }, [0.2, 0.4]),
  ],
  crane: [
    birds.evCrane,
    phrase(2600, 1, { f0: [860, 900, 840], dur: 0.5, vol: 0.06, F1: [950, 1000], F2: [1800, 1900], q: 3 }),
    phrase(
      2600,
      5,
      { f0: [1150, 1250, 1100], dur: 0.16, vol: 0.05, F1: [1300, 1350], F2: [2400, 2500], q: 3 },
      [0.03, 0.08],
    ),
    birds.far(birds.evCrane, 0.4, 1600),
  ],
  heron: [
    birds.evHeron,
    phrase(2200, 2, { f0: [260, 280, 220], dur: 0.2, vol: 0.1, F1: [650, 750], F2: [1300, 1400], q: 3 }, [0.1, 0.2]),
    birds.far(birds.evHeron, 0.4, 1300),
    (E, t, out) => {
      // The wings beat first and the cry follows 0.9 seconds later, so the answer is 0.9 plus
      // whatever length the cry reports.
      beasts.wingBeats(E, t, pd(E, out, 900));
      return 0.9 + birds.evHeron(E, t + 0.9, out);
    },
  ],
  frog: [
    (E, t, out) => beasts.evFrog(E, t, out, 0.9),
    beasts.evTreeFrog,
    phrase(900, [1, 2], { f0: [110, 122, 95], dur: 0.6, vol: 0.08, F1: [300, 280], F2: [700, 620], q: 2 }, [0.3, 0.5]),
    (E, t, out) => {
      // Drop and splash share one place, as they are one leap into the water. The 0.4 answered
      // below outlasts both, the drop with 0.12 and the splash with 0.3.
      const place = pd(E, out);
      plop(E, t, place, rnd(500, 700), 0.05);
      splash(E, t, place, 0.025, 0.3);
      return 0.4;
    },
  ],
  kite: [birds.evTonbi, birds.evTonbiShort, birds.far(birds.evTonbi, 0.65, 2400), birds.evTonbiPair],
  cat: [
    beasts.evCat,
    (E, t, out) =>
      fv(E, t, pd(E, out, 3200, 0.6), {
        ...{ f0: [700, 780, 640], dur: 0.2, vol: 0.06 },
        ...{ F1: [400, 700], F2: [2300, 1900], q: 4 },
      }),
    beasts.evCatPurr,
    beasts.evCatTrill,
  ],
  dog: [
    beasts.evDog,
    phrase(
      2600,
      [2, 4],
      { f0: [620, 700, 500], dur: 0.09, vol: 0.07, F1: [900, 800], F2: [1800, 1600], q: 2.5 },
      [0.1, 0.2],
    ),
    birds.far(
      phrase(1500, 1, { f0: [380, 520, 360], dur: 2.1, vol: 0.06, F1: [700, 800], F2: [1300, 1400], q: 5 }),
      0.6,
      1400,
    ),
    beasts.evDogWhine,
  ],
  sparrow: [
    birds.evSparrow,
    birds.evSparrowFlock,
    (E, t, out) => {
      // A single chirp that starts somewhere between 3600 and 4200 Hz and falls to 3000.
      tone(E, 'sine', rnd(3600, 4200), t, 0.025, 0.06, pd(E, out, 6000), 3000, 0.05, 0.006);
      return 0.15;
    },
    birds.evSparrowTwice,
  ],
  fox: [
    beasts.evFox,
    inLeaves(
      3000,
      { f0: [700, 950, 500], dur: 0.45, vol: 0.045, F1: [1100, 900], F2: [2200, 1900], q: 2.5 },
      0.008,
      0.5,
    ),
    phrase(
      3200,
      [4, 6],
      { f0: [900, 1200, 800], dur: 0.08, vol: 0.05, F1: [1100, 1200], F2: [2100, 2300], q: 3, type: TRIANGLE },
      [0.06, 0.12],
    ),
    phrase(3200, 1, {
      f0: [1000, 1350, 850],
      dur: 0.16,
      vol: 0.06,
      F1: [1100, 1250],
      F2: [2200, 2400],
      q: 3,
      type: TRIANGLE,
    }),
  ],
  tanuki: [
    beasts.evTanuki,
    phrase(
      1800,
      3,
      { f0: [300, 330, 260], dur: 0.14, vol: 0.05, F1: [600, 550], F2: [1200, 1100], q: 3 },
      [0.08, 0.15],
    ),
    beasts.evTanukiCalls,
    (E, t, out) => rustle(E, t, pd(E, out), rnd(0.8, 1.3), 0.035),
  ],
  boar: [
    beasts.evBoar,
    beasts.evBoarSnort,
    phrase(2400, 1, { f0: [600, 820, 500], dur: 0.3, vol: 0.045, F1: [900, 800], F2: [1800, 1600], q: 3 }),
    beasts.evBoarRooting,
  ],
  owl: [birds.evOwl, birds.evOwlOnce, birds.evOwlPair, birds.evScopsOwl],
  uguisu: [birds.evUguisu, birds.evUguisuValley, birds.evUguisuWinter],
  gull: [
    birds.evGull,
    phrase(
      3000,
      [5, 7],
      { f0: [1100, 1300, 900], dur: 0.12, vol: 0.05, F1: [1200, 1300], F2: [2400, 2500], q: 3, type: TRIANGLE },
      [0.05, 0.1],
    ),
    birds.far(birds.evGull, 0.45, 1700),
  ],
  koi: [
    (E, t, out) => 0.2 + plop(E, t, pd(E, out, 3000, 0.5), rnd(500, 750), 0.04),
    (E, t, out) => {
      // Two drops from one place, the second 0.16 later and a fifth quieter. It ends at about 0.16
      // + 0.12 = 0.28, well within the 0.4 answered.
      const place = pd(E, out, 3000, 0.5);
      plop(E, t, place, rnd(900, 1200), 0.04);
      plop(E, t + 0.16, place, rnd(800, 1100), 0.032);
      click(E, t + 0.01, 2500, 3, 0.03, 0.02, place);
      return 0.4;
    },
    (E, t, out) => {
      const place = pd(E, out, 3000, 0.5);
      splash(E, t, place, 0.05, 0.5);
      // The delay is drawn anew for each drop, yet they keep their order: the second falls 0.35 to
      // 0.43 after the start, the third 0.45 to 0.61. The last is over by 0.73, before the 0.9
      // answered.
      for (let i = 0; i < 3; i++) plop(E, t + 0.25 + i * rnd(0.1, 0.18), place, rnd(1100, 1600), 0.012);
      return 0.9;
    },
  ],
  rooster: [
    (E, t, out) => birds.evRooster(E, t, out),
    (E, t, out) => birds.evRooster(E, t, out, true),
    phrase(
      1800,
      [3, 5],
      { f0: [300, 330, 280], dur: 0.08, vol: 0.05, F1: [700, 650], F2: [1400, 1300], q: 3 },
      [0.08, 0.2],
    ),
  ],
};

/** The call that each species gave last. */
const lastCall: Record<string, number> = {};

/**
 * A function that also carries a figure: calling it plays a call and answers its length in
 * seconds.
 */
interface Species {
  /** The given call, else any but the last one. */
  (E: Engine, t: number, out: AudioNode, variant?: number): number;
  /**
   * How many calls there are; told variants from 0 to one less than this reach each of them once.
   */
  variants: number;
}

/**
 * Makes the chooser for one species. `calls` needs at least one entry, for an empty list leaves
 * nothing to play and the call throws. The memory hangs on `id`, not on the function: two choosers
 * with the same id would share their last call.
 */
export function species(id: string, calls: readonly EventVoice[]): Species {
  const n = calls.length;
  const choose = (variant?: number): number => {
    // Any number is brought into range: with four calls, 5 and -5 both give 1, and 2.9 gives 2.
    // NaN and infinity leave NaN after the remainder, which `|| 0` turns into the first call. A
    // told variant may repeat the last one.
    if (variant !== undefined) return Math.abs(Math.trunc(variant)) % n || 0;
    const drawn = Math.floor(rnd(0, n));
    // A draw that hits the last call moves on to the next, round the end: with four calls, a 3
    // after a 3 becomes 0. So one draw is enough, though the neighbour comes up more often than
    // the others. A species with a single call has to repeat it, and before the first call nothing
    // is barred.
    return n > 1 && drawn === lastCall[id] ? (drawn + 1) % n : drawn;
  };
  const call = (E: Engine, t: number, out: AudioNode, variant?: number) => {
    // Told calls are remembered as well, so a free draw after a told 2 won't give 2 again.
    lastCall[id] = choose(variant);
    return calls[lastCall[id]](E, t, out);
  };
  // The count is hung onto the function itself, which makes it a Species.
  return Object.assign(call, { variants: n });
}

/**
 * Each key of the table serves as the id under which the last call is kept, and the order of the
 * table is preserved.
 */
export const ANIMALS: Record<string, Species> = Object.fromEntries(
  Object.entries(SPECIES).map(([id, calls]) => [id, species(id, calls)]),
);
