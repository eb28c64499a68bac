// The twelve stations: what makes each of them a music of its own. Titles are in `titles.ts`, levels and times in `balance.ts`.
import type { PhaseId, WeatherSeasonId } from '../../../data/ids';
import type { WaveId } from '../../../data/radio';
import type { BassKind, LeadName } from '../band/types';
import type { BassPool } from '../bars/bass-patterns';
import type { CompPool } from '../bars/comping-rhythms';
import type { Kit } from '../bars/drum-grooves';
import type { ChordType, ScaleName } from './theory';

/**
 * Describes each station as plain data for the composer and the station chooser to read.
 * `buildForm` turns the templates of a `RadioStation` into sections, `parseProg` reads chord texts
 * of the kind kept in `progs`, and `varyProg` and `chordAt` weigh the chances against seeded
 * draws. `choose` combines `PHASE_ST` with the seasonal fields of `ST`, and `openStations` filters
 * `ORDER`. Several lists are drawn from by position and length, so adding or moving an entry can
 * change what an existing seed plays.
 */
type Range = readonly [low: number, high: number];
/**
 * Bars, and the layers that play in them: `pad` chords, a `sparse` or `low` piano note, accompaniment (`arp`, `ep`, `karp`, `pick`,
 * `strum`, `chug`, `trem`, `gtr`, `box`), `bass` or the upright `ubass` and `ubass2` (two-feel), `drums`, the jazz kit's `ride` and
 * `brush`, `shk` for a shaker, `tsuzumi`, single bells (`bell`, `bellp`, `chime`), the theme `mel=X`, a `solo=X` answered by `resp=Y`,
 * a free `phrase=X`, and the beds `vinyl`, `rain`, `surf`, `wind`. "!" lifts the key where the section ends the song.
 */
export type SectionTemplate = readonly [bars: number, layers: string];

/**
 * A field left out has its default where it is read, not here: `buildForm` and `varyProg` take 0
 * for a missing `turn`, `colour` or `reharm`, and the shared lists stand in for missing `forms`
 * and `domT`. A new optional field needs the same care from its reader.
 */
export interface RadioStation {
  /** Loudness of its tracks. */
  gain: number;
  /** Beats a minute. */
  bpm: Range;
  /** Where in the beat the off-beat eighth falls; 0.5 is straight. */
  swing: Range;
  /** Chance of three beats a bar. */
  waltz?: number;
  /** One named twice comes twice as often. */
  scales: readonly ScaleName[];
  /** Tonics (MIDI). */
  keys: readonly number[];
  /** Bars a chord. */
  cb: 1 | 2;
  /** How readily chords change their colour, and give way to others. */
  colour?: number;
  /**
   * `varyProg` scales this by its `amount`, and 0.35 of the result is the chance that a chord goes
   * on to `substitute`: 0.5 at amount 1 gives 0.175. The first chord of a progression and chords
   * with their own bass are exempt. Turning a minor chord into a dominant also needs a scaled
   * value above 0.2, so at amount 1 a station with 0.15 never does it, while one with 0.35 can.
   */
  reharm?: number;
  /** Chance that a section's last chord leans into the next, and the flavours it may have. */
  turn?: number;
  /**
   * `chordAt` draws from this with a generator seeded by the track and the section's index, so
   * asking twice for the same bar gives the same chord. The root lies seven semitones above the
   * first chord of the next section: 5 there gives (5 + 7) % 12 = 0 here. A missing list means
   * `sus`, but an empty one would yield no type at all.
   */
  domT?: readonly ChordType[];
  /** Unhurried: free phrases in place of themes and solos, slow pads, no turnarounds. */
  free?: boolean;
  /**
   * Lets `substitute` move a chord whose type starts with "d" by six semitones and make it a `d9`,
   * so `7:d7` can become `1:d9`. That rule takes every draw below 0.6, so the later one that turns
   * such chords into `sus` is never reached here. `dim7` starts with "d" too and follows the same
   * rule.
   */
  jazz?: boolean;
  /**
   * One string is drawn for each track, and its letters repeat until the body is full: `ACCA` in
   * 40 bars of eight-bar sections gives A C C A A. Letters other than B and C count as A. Without
   * this field the shared `FORMS` are used.
   */
  forms?: readonly string[];
  /**
   * Set by just those stations whose templates have the `ep` layer.
   */
  comp?: CompPool;
  /**
   * Goes together with `bassK`: the stations that set both are those whose templates have the
   * `bass` layer. The jazz station has `ubass` and `ubass2` instead and sets neither.
   */
  bassP?: BassPool;
  /**
   * Independent of the pattern pool, so one kind can serve several: `sub` appears with `soft`,
   * `folk`, `lofi` and `night`.
   */
  bassK?: BassKind;
  /**
   * Needed where templates have the `drums` layer; `ride`, `brush` and `shk` appear in stations
   * without a kit.
   */
  drums?: Kit;
  /** So many seconds the bass lies behind the beat. */
  laid?: number;
  /** Who runs up into a new section. */
  pickup?: LeadName;
  /**
   * Set by the same four stations that name a kit in `drums`.
   */
  riser?: boolean;
  /**
   * Set on three of the four `free` stations, each time below 1. `moon` leaves it out, so whoever
   * reads it has to cope with a missing value.
   */
  padK?: number;
  /** The pad sings. */
  choir?: boolean;
  /** How loosely free phrases keep time. */
  rubato?: number;
  /** How much likelier a season makes it, and the hours that it suits only then. */
  season?: Partial<Record<WeatherSeasonId, number>>;
  /**
   * Only adds hours to those of `PHASE_ST` and takes none away. `shirakawa` is listed there for
   * the night alone; in winter this adds the other three phases, so it suits the whole day. Its
   * weight is then 1 * 3, as it is first in no phase. With no season known, `suits` looks at
   * `PHASE_ST` only.
   */
  seasonPh?: Partial<Record<WeatherSeasonId, readonly PhaseId[]>>;
  /** Chords as "semitones above the key:type", "/n" for a bass so far above the chord's root. */
  progs: readonly string[];
  /**
   * Begins at bar 0 and is never thinned. Its bars and those of the outro come off the track's
   * length before the body is laid out: 64 bars with 4 and 8 leave 52. The body is given at least
   * 8 bars however short the track.
   */
  intro: SectionTemplate;
  /**
   * Taken in turn, starting over when used up, by every section that has no solo template. The
   * first two keep their places, so they decide how a track opens; the rest are shuffled with one
   * draw for each entry beyond the third, so a new entry also shifts the later draws of a seed.
   * The last section is cut to the bars that remain. Give each template at least 4 bars, because a
   * shorter one ends the body early.
   */
  body: readonly SectionTemplate[];
  /**
   * C sections take these in turn from a start drawn out of 0 to 3. With three templates the
   * starts are 0, 1, 2, 0, so the first opens twice as often as each of the others; with two it is
   * even. Leave the field out where there are no solos: C sections then use `body`, whereas an
   * empty list would make `buildForm` throw.
   */
  solo?: readonly SectionTemplate[];
  /**
   * Starts where the body really ended, which can be before the planned bar. It plays `progA` as
   * the intro does, and `chordAt` lets no chord lean into it or within it.
   */
  outro: SectionTemplate;
}

/**
 * The type demands an entry for every `WaveId`, but the texts inside are only checked when they
 * are read. `parseProg` throws on a token that doesn't match, and two spaces in a row make such a
 * token. An unknown chord type passes there and fails later in `voicing`. In `5:maj/7` the bass is
 * counted from the chord's root: with key 60 and no shift, 60 + 5 + 7 = 72 gives pitch class 0.
 * The order of words in a layer text counts too, as `thin` picks the layer to drop by its
 * position.
 */
export const ST: Record<WaveId, RadioStation> = {
  morning: {
    gain: 0.72,
    bpm: [66, 76],
    swing: [0.5, 0.5],
    waltz: 0.25,
    scales: ['major', 'major', 'lydian'],
    keys: [60, 67, 62, 63, 65, 58],
    cb: 1,
    colour: 0.3,
    reharm: 0.15,
    turn: 0.3,
    domT: ['sus', 'd9'],
    bassP: 'up',
    bassK: 'up',
    pickup: 'piano',
    progs: [
      '0:maj7 4:m7 5:maj7 7:six9',
      '5:maj7 7:d7 4:m7 9:m7',
      '0:maj9 5:maj7 0:maj7/4 5:maj/7',
      '0:add9 9:m7 5:maj7 7:sus',
      '0:q 2:q 5:maj7 7:six9',
      '0:maj7 2:m7 4:m7 5:maj7',
      '5:maj9 4:m7 2:m7 0:add9',
      '0:six9 7:sus 9:m7 5:maj7',
      '9:m7 5:maj7 0:maj7 7:sus',
    ],
    intro: [4, 'pad sparse'],
    body: [
      [8, 'pad arp bass'],
      [8, 'pad arp bass mel=piano'],
      [8, 'pad arp bass mel=flute'],
      [8, 'arp bass mel=piano bell'],
      [8, 'pad arp mel=flute'],
      [8, 'pad arp bass mel=piano bell'],
    ],
    solo: [
      [8, 'pad arp bass solo=piano'],
      [8, 'arp bass solo=flute resp=piano'],
      [8, 'pad bass solo=piano resp=bell'],
    ],
    outro: [4, 'pad sparse'],
  },
  uji: {
    gain: 0.82,
    bpm: [64, 74],
    swing: [0.5, 0.5],
    waltz: 0.2,
    scales: ['yo', 'mpenta', 'yo'],
    keys: [62, 64, 67, 60, 65],
    cb: 1,
    colour: 0.25,
    reharm: 0,
    turn: 0.3,
    domT: ['sus'],
    bassP: 'soft',
    bassK: 'sub',
    pickup: 'koto',
    season: { spring: 1.6, summer: 1.2 },
    progs: [
      '0:add9 5:add9 9:m7 7:sus',
      '0:six9 2:m7 5:add9 0:add9',
      '9:m7 5:add9 0:add9 7:sus',
      '0:q 5:q 7:sus 0:add9',
      '5:maj9 0:add9 2:m7 7:sus',
      '0:add9 2:m7 9:m7 5:add9',
      '2:m7 5:add9 0:six9 0:add9',
    ],
    intro: [4, 'pad chime'],
    body: [
      [8, 'pad karp'],
      [8, 'pad karp bass mel=flute'],
      [8, 'pad karp bass mel=koto'],
      [8, 'karp bass mel=flute chime'],
      [8, 'pad karp mel=flute'],
      [8, 'pad bass karp mel=koto chime'],
    ],
    solo: [
      [8, 'pad karp bass solo=flute resp=koto'],
      [8, 'pad bass solo=koto resp=flute'],
    ],
    outro: [4, 'pad karp'],
  },
  fields: {
    gain: 1.3,
    bpm: [54, 60],
    swing: [0.5, 0.5],
    scales: ['yo', 'mpenta'],
    keys: [62, 57, 67, 60, 64],
    cb: 2,
    colour: 0.3,
    padK: 0.8,
    free: true,
    season: { summer: 1.6, winter: 0.5 },
    progs: [
      '0:add9 5:add9',
      '0:q 2:q',
      '0:six9 9:m7',
      '0:add9 7:sus',
      '0:add9 2:m7',
      '5:add9 0:add9',
      '0:six9 4:m7 5:add9 0:six9',
    ],
    intro: [4, 'pad'],
    body: [
      [8, 'pad phrase=koto'],
      [8, 'pad phrase=piano chime'],
      [8, 'pad phrase=koto low'],
      [8, 'pad chime low'],
      [8, 'pad phrase=piano'],
      [8, 'pad phrase=flute chime'],
      [8, 'pad karp low'],
    ],
    outro: [4, 'pad chime'],
  },
  kayabuki: {
    gain: 0.95,
    bpm: [74, 86],
    swing: [0.5, 0.54],
    waltz: 0.15,
    scales: ['npenta', 'npenta', 'dorian'],
    keys: [57, 62, 64, 60, 55],
    cb: 1,
    colour: 0.25,
    reharm: 0,
    turn: 0.25,
    domT: ['sus'],
    bassP: 'folk',
    bassK: 'sub',
    pickup: 'agtr',
    season: { autumn: 1.6 },
    progs: [
      '0:m7 3:maj 10:maj 0:m7',
      '0:m9 5:m7 3:maj7 10:sus',
      '5:m7 10:maj 3:maj 0:m7',
      '0:m7 8:maj7 10:maj 0:m7',
      '3:maj7 10:maj 0:m7 0:m9',
      '0:m 10:maj 8:maj7 10:sus',
      '0:m7 5:m7 0:m7 10:maj',
    ],
    intro: [4, 'pick'],
    body: [
      [8, 'pick bass'],
      [8, 'pick bass mel=flute'],
      [8, 'pick strum bass mel=sham tsuzumi'],
      [8, 'pick bass shk mel=flute'],
      [8, 'pick pad mel=sham'],
      [8, 'pick strum bass shk mel=flute'],
    ],
    solo: [
      [8, 'pick bass shk solo=sham resp=flute'],
      [8, 'pick pad solo=flute'],
    ],
    outro: [4, 'pick pad'],
  },
  lofi: {
    gain: 0.62,
    bpm: [72, 82],
    swing: [0.58, 0.64],
    scales: ['mpenta', 'mpenta', 'major'],
    keys: [60, 62, 65, 67, 57, 63],
    cb: 1,
    colour: 0.35,
    reharm: 0.35,
    turn: 0.4,
    laid: 0.012,
    riser: true,
    domT: ['d7b9', 'd9', 'sus'],
    comp: 'lofi',
    bassP: 'lofi',
    bassK: 'sub',
    drums: 'lofi',
    pickup: 'ep',
    progs: [
      '2:m7 7:d7 0:maj7 9:m7',
      '0:maj7 9:m7 2:m7 7:d7',
      '5:maj7 4:d7b9 9:m7 0:d7',
      '0:maj9 2:m9 0:maj9 2:m9',
      '9:m9 2:m9 7:maj7 0:maj7',
      '2:m9 7:d13 4:m7 9:d7b9',
      '5:maj9 7:d9 4:m7 9:m7',
      '0:maj7 4:m7 5:maj7 7:d9',
      '9:m7 4:m7 5:maj7 7:sus',
    ],
    intro: [4, 'pad vinyl ep'],
    body: [
      [8, 'ep bass vinyl'],
      [8, 'ep bass drums vinyl'],
      [8, 'ep bass drums vinyl mel=ep'],
      [8, 'ep bass drums vinyl mel=koto'],
      [8, 'ep pad vinyl mel=bell'],
      [8, 'ep bass drums vinyl pad mel=ep'],
    ],
    solo: [
      [8, 'ep bass drums vinyl solo=ep'],
      [8, 'ep bass drums vinyl solo=koto resp=bell'],
      [8, 'ep pad bass vinyl solo=vib'],
    ],
    outro: [4, 'ep pad vinyl'],
  },
  enoden: {
    gain: 0.75,
    bpm: [96, 108],
    swing: [0.5, 0.52],
    scales: ['major', 'mixo', 'mpenta'],
    keys: [64, 62, 67, 69, 60],
    cb: 1,
    colour: 0.3,
    reharm: 0.15,
    turn: 0.4,
    riser: true,
    domT: ['d7', 'sus'],
    bassP: 'surf',
    bassK: 'pick',
    drums: 'surf',
    pickup: 'sgtr',
    season: { summer: 2.5, spring: 1.2, winter: 0.4 },
    progs: [
      '0:maj 9:m7 5:maj 7:maj',
      '0:maj7 5:maj7 0:maj7 7:sus',
      '0:maj 10:maj 5:maj 0:maj',
      '9:m7 5:maj7 0:maj 7:d7',
      '0:add9 4:m7 5:maj7 7:d7',
      '2:m7 7:d7 0:maj7 9:m7',
      '0:maj 5:maj 10:maj 5:maj',
      '5:maj7 7:maj 4:m7 9:m7',
    ],
    intro: [4, 'pad surf trem'],
    body: [
      [8, 'chug bass drums'],
      [8, 'chug bass drums mel=sgtr'],
      [8, 'chug bass drums pad mel=sgtr'],
      [8, 'trem bass drums mel=vib'],
      [8, 'chug bass drums pad mel=sgtr'],
      [8, 'trem pad bass mel=sgtr surf'],
    ],
    solo: [
      [8, 'chug bass drums solo=sgtr'],
      [8, 'trem bass drums pad solo=sgtr'],
      [8, 'chug bass drums solo=vib resp=sgtr'],
    ],
    outro: [4, 'trem pad surf'],
  },
  sunset: {
    gain: 0.58,
    bpm: [96, 104],
    swing: [0.5, 0.53],
    scales: ['major', 'mpenta'],
    keys: [63, 60, 65, 62, 58],
    cb: 1,
    colour: 0.3,
    reharm: 0.3,
    turn: 0.4,
    riser: true,
    domT: ['d13', 'sus', 'd9'],
    comp: 'city',
    bassP: 'city',
    bassK: 'synth',
    drums: 'city',
    pickup: 'ep',
    season: { summer: 1.4 },
    progs: [
      '5:maj7 7:d7 4:m7 9:m7',
      '0:maj9 10:maj7 5:maj7 0:maj9',
      '0:maj7 9:m7 2:m7 7:sus',
      '2:m9 7:d13 0:maj9 5:maj7s11',
      '5:maj7 7:d9 4:m7 9:m7',
      '0:maj7 2:m7 4:m7 5:maj7',
      '10:maj7 0:maj9 5:maj7 7:sus',
      '2:m9 4:m7 5:maj7 7:d13',
    ],
    intro: [4, 'pad ep'],
    body: [
      [8, 'ep bass drums'],
      [8, 'ep bass drums gtr'],
      [8, 'ep bass drums gtr pad mel=ep'],
      [8, 'ep bass drums mel=bell'],
      [8, 'ep bass drums gtr pad mel=ep'],
      [8, 'ep bass gtr pad mel=ep !'],
    ],
    solo: [
      [8, 'ep bass drums gtr pad solo=ep'],
      [8, 'ep bass drums solo=bell resp=ep'],
      [8, 'ep bass drums gtr solo=sgtr'],
    ],
    outro: [8, 'pad ep'],
  },
  kawagoe: {
    gain: 0.55,
    bpm: [84, 108],
    swing: [0.6, 0.66],
    scales: ['major'],
    keys: [65, 58, 63, 60, 67, 62],
    cb: 1,
    colour: 0.35,
    reharm: 0.5,
    turn: 0.5,
    laid: 0.006,
    domT: ['d7b9', 'd13', 'd9'],
    comp: 'jazz',
    pickup: 'ep',
    jazz: true,
    forms: ['AACCA', 'ACCA', 'AABCCA', 'ACBCA'],
    progs: [
      '2:m7 7:d7 0:maj7 0:maj7',
      '0:maj7 9:d7 2:m7 7:d7',
      '4:m7 9:d7 2:m7 7:d7',
      '0:maj7 1:dim7 2:m7 7:d7',
      '5:maj7 4:m7 2:m7 7:d13',
      '0:six 9:m7 2:m9 7:d9',
      '11:m7b5 4:d7b9 9:m7 9:m7',
      '0:maj9 10:d9 9:m7 8:d7',
      '2:m7 7:d7 4:m7 9:d7',
    ],
    intro: [4, 'ep ubass2 brush'],
    body: [
      [8, 'ep ubass2 brush mel=ep'],
      [8, 'ep ubass brush mel=ep'],
      [8, 'ep ubass brush ride mel=vib'],
      [8, 'ep ubass ride brush mel=ep'],
    ],
    solo: [
      [8, 'ep ubass ride brush solo=ep'],
      [8, 'ep ubass ride brush solo=vib'],
      [8, 'ubass ride brush solo=ep resp=vib'],
    ],
    outro: [4, 'ep ubass2 brush'],
  },
  shinjuku: {
    gain: 0.6,
    bpm: [86, 94],
    swing: [0.5, 0.52],
    scales: ['dorian', 'npenta'],
    keys: [57, 62, 55, 60, 64],
    cb: 1,
    colour: 0.3,
    reharm: 0.25,
    turn: 0.35,
    riser: true,
    domT: ['d7b9', 'sus'],
    comp: 'night',
    bassP: 'night',
    bassK: 'sub',
    drums: 'half',
    pickup: 'ep',
    choir: true,
    progs: [
      '0:m9 5:m9 10:maj7 3:maj7',
      '0:m9 8:maj7 5:m9 7:d7b9',
      '5:m9 10:d13 3:maj9 8:maj7s11',
      '0:m11 3:maj7 8:maj7 7:d7b9',
      '0:m9 10:d13 8:maj7 7:d7b9',
      '5:m9 7:m7 0:m9 0:m11',
      '8:maj7 10:d9 0:m9 0:m9',
      '3:maj7 5:m7 7:m7 0:m9',
    ],
    intro: [4, 'pad'],
    body: [
      [8, 'ep pad bass'],
      [8, 'ep bass drums'],
      [8, 'ep bass drums mel=ep'],
      [8, 'pad ep bass drums mel=bell'],
      [8, 'pad ep mel=ep'],
      [8, 'ep bass drums pad mel=ep'],
    ],
    solo: [
      [8, 'ep pad bass drums solo=ep'],
      [8, 'pad bass drums solo=bell resp=ep'],
      [8, 'ep bass drums solo=vib'],
    ],
    outro: [4, 'pad ep'],
  },
  koto: {
    gain: 1.35,
    bpm: [54, 64],
    swing: [0.5, 0.5],
    scales: ['in'],
    keys: [64, 62, 57, 59],
    cb: 2,
    padK: 0.55,
    rubato: 0.08,
    free: true,
    progs: [
      '0:fifth 0:fifth 0:kd 0:fifth',
      '0:fifth 0:kd',
      '0:fifth 5:fifth 0:kd 0:fifth',
      '0:kd 7:fifth 0:fifth',
      '0:fifth 8:fifth 0:kd',
    ],
    intro: [4, 'pad rain'],
    body: [
      [4, 'pad rain phrase=koto'],
      [4, 'pad rain'],
      [4, 'pad rain phrase=koto'],
      [8, 'pad rain phrase=dialog'],
      [8, 'pad rain phrase=dialog tsuzumi'],
      [4, 'pad rain phrase=shaku'],
      [8, 'pad rain phrase=koto low'],
      [4, 'pad rain phrase=koto tsuzumi'],
    ],
    outro: [4, 'pad rain'],
  },
  shirakawa: {
    gain: 1.38,
    bpm: [48, 56],
    swing: [0.5, 0.5],
    scales: ['lydian', 'major', 'mpenta'],
    keys: [65, 62, 67, 60, 64],
    cb: 2,
    colour: 0.3,
    padK: 0.7,
    free: true,
    season: { winter: 3, autumn: 1, summer: 0.3 },
    seasonPh: { winter: ['morning', 'day', 'evening'] },
    progs: [
      '0:maj9 5:maj7s11',
      '0:add9 9:m9',
      '0:six9 4:m7 5:maj9 0:add9',
      '5:maj9 0:add9',
      '0:maj7 2:add9',
      '9:m9 5:maj9 0:add9 7:sus',
    ],
    intro: [4, 'pad wind'],
    body: [
      [8, 'pad wind box'],
      [8, 'pad box phrase=box'],
      [8, 'pad wind bellp'],
      [8, 'pad box chime low'],
      [8, 'pad wind phrase=piano'],
      [8, 'pad phrase=box low'],
    ],
    outro: [4, 'pad wind'],
  },
  moon: {
    gain: 1.25,
    bpm: [50, 58],
    swing: [0.5, 0.5],
    scales: ['mpenta', 'lydian'],
    keys: [65, 60, 62, 67],
    cb: 2,
    colour: 0.25,
    free: true,
    progs: [
      '0:maj9 7:maj7/4',
      '0:six9 5:maj9',
      '0:maj7s11 7:add9',
      '0:maj9 9:m9',
      '5:maj9 7:add9 0:six9',
      '0:add9 4:m7',
    ],
    intro: [4, 'pad surf'],
    body: [
      [8, 'pad surf bellp'],
      [8, 'pad surf bellp'],
      [8, 'pad surf bellp phrase=shaku'],
      [8, 'pad surf bellp'],
      [8, 'pad surf box'],
      [8, 'pad surf phrase=piano'],
    ],
    outro: [4, 'pad surf'],
  },
};

/** Every list of stations follows this order. */
export const ORDER: readonly WaveId[] = [
  'morning',
  'uji',
  'fields',
  'kayabuki',
  'lofi',
  'enoden',
  'sunset',
  'kawagoe',
  'shinjuku',
  'koto',
  'shirakawa',
  'moon',
];

/** The place whose first visit opens a station, or "part:" and the event that does. */
export const UNLOCK_HINT: Partial<Record<WaveId, string>> = {
  uji: 'uji',
  kayabuki: 'miyama',
  enoden: 'enoshima',
  shirakawa: 'shirakawa',
  kawagoe: 'kawagoe',
  fields: 'ohara',
  sunset: 'kamakura',
  koto: 'kyoto',
  moon: 'part:dish',
};

/** What suits the hour, the most typical first. */
export const PHASE_ST: Record<PhaseId, readonly WaveId[]> = {
  morning: ['morning', 'uji', 'fields', 'lofi', 'kayabuki'],
  day: ['fields', 'lofi', 'morning', 'sunset', 'kayabuki', 'enoden', 'uji'],
  evening: ['sunset', 'lofi', 'koto', 'enoden', 'kawagoe', 'kayabuki'],
  night: ['shinjuku', 'moon', 'koto', 'kawagoe', 'shirakawa'],
};
