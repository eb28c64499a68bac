// The night that is played, or was played last: its notes, its clocks and its counts. Only this file puts another in its place.
import type { NightMove } from '../core/records/view-night';
import { soundTime as now } from '../core/sound-clock';
import type { NightOptions, NightResult } from './api';
import { B } from './balance';
import type { Grade, Note } from './notes';
import type { Difficulty, Lane, NightTrack } from './track';

export interface Night {
  readonly options: Partial<NightOptions>;
  readonly track: NightTrack;
  readonly diff: Difficulty;
  /** Seconds a yokai walks from the door to the line. */
  readonly travel: number;
  /** In order of their times. */
  readonly notes: readonly Note[];
  /** The player's audio offset in seconds. */
  readonly lat: number;
  readonly firstNoteT: number;
  readonly lastNoteT: number;
  readonly tutorial: boolean;
  readonly restarts: number;

  phase: 'intro' | 'play' | 'end';
  /** When the song's time is 0, on the sound's clock. */
  t0: number;
  songT: number;
  /** The sum of the frames' steps: the time of animations and of the player's fingers. */
  wall: number;

  score: number;
  combo: number;
  maxCombo: number;
  perfect: number;
  great: number;
  miss: number;
  /** Of the robot's move, 0..1. */
  charge: number;
  /** Who stepped out of the door. */
  met: Set<string>;
  garden: string[];
  gifts: string[];
  noisy: number;
  bossHits: number;
  holds: { n: number; ok: number; part: number };
  doubles: { n: number; ok: number; one: number };
  /** Perfect hits in a row on each yokai: the current row, and the longest. */
  runs: Map<string, { now: number; most: number }>;
  goldHit: Set<string>;

  /** The robot's move that shows, and since when. */
  skill: NightMove | null;
  skillT: number;
  kindLeft: number;
  slow: number;

  /** Glow of each lane, and the hold that is held there. */
  press: [number, number, number];
  holdOn: [Note | null, Note | null, Note | null];
  /** The lanes that each finger or key has pressed since it last let go. */
  sources: Map<string, Lane[]>;
  emptyPress: { lane: Lane; wall: number } | null;
  /** The latest judgement. */
  judged: Grade | null;
  judgeWall: number;

  paused: boolean;
  /** Seconds left to confirm leaving. */
  exitAsk: number;
  /** When its last phase began. */
  endWall: number;
  ended: boolean;
  tutLeft: number;
  /** Since when the robot's move is charged, as the hint knows it. */
  readySince: number | null;
  doors: number;
  result: NightResult | null;
}

/** What a night begins with; the rest of its record is made here. */
type NewNight = Pick<Night, 'options' | 'track' | 'diff' | 'travel' | 'notes' | 'lat' | 'tutorial' | 'restarts'>;

const SONG_WITHOUT_NOTES = 4;
const count = (notes: readonly Note[], kind: Note['kind']) => notes.filter((note) => note.kind === kind).length;

export function newNight(given: NewNight): Night {
  const { notes } = given;
  return {
    ...given,
    firstNoteT: notes[0]?.t ?? SONG_WITHOUT_NOTES,
    lastNoteT: notes.length ? Math.max(...notes.map(({ t, d }) => t + d)) : SONG_WITHOUT_NOTES,
    phase: 'intro',
    t0: 0,
    songT: 0,
    wall: 0,
    score: 0,
    combo: 0,
    maxCombo: 0,
    perfect: 0,
    great: 0,
    miss: 0,
    charge: 0,
    met: new Set(),
    garden: [],
    gifts: [],
    noisy: 0,
    bossHits: 0,
    holds: { n: count(notes, 'hold'), ok: 0, part: 0 },
    doubles: { n: count(notes, 'double'), ok: 0, one: 0 },
    runs: new Map(),
    goldHit: new Set(),
    skill: null,
    skillT: 0,
    kindLeft: 0,
    slow: 1,
    press: [0, 0, 0],
    holdOn: [null, null, null],
    sources: new Map(),
    emptyPress: null,
    judged: null,
    judgeWall: 0,
    paused: false,
    exitAsk: 0,
    endWall: 0,
    ended: false,
    tutLeft: B.tutNotes,
    readySince: null,
    doors: 0,
    result: null,
  };
}

export let night: Night | null = null;
export let lastResult: NightResult | null = null;

export function setNight(next: Night | null): void {
  night = next;
}
export function setResult(next: NightResult | null): void {
  lastResult = next;
}

/** The night, while it is neither over nor missing. */
export const running = (): Night | null => (night && !night.ended ? night : null);

/** The song's time as the player hears it, at this moment: what presses are judged by. */
export const playerTime = ({ t0, lat }: Night): number => now() - t0 - lat;
