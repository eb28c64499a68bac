// What the picture shows of the night: one record with the notes that are to be seen, refilled every frame.
import { rnd } from '../core/chance';
import type { NightNote, NightView, NoteState } from '../core/records/view-night';
import { burst } from './effects';
import { clamp } from './maths';
import { DOOR, heightAt, LINE, laneAt, laneAtX, laneX, progressAt, walkTime } from './motion';
import type { Note } from './notes';
import { type Night, night } from './state';

const BEAT = 104;
/**
 * In seconds. `showWalking` drops notes whose progress is still negative, so the margin only
 * widens the search.
 */
const AHEAD = 0.05;
/** Fades in over the first sixth of its way. */
const APPEAR = 6;
const LABEL_SHOWS = 0.75;

/**
 * `y` turns the height at judging and the seconds since then into the height now. Smaller is
 * higher up, so a hit rises 30 × 0.35 = 10.5 before it is gone.
 */
type Farewell = { lasts: number; y(ey: number, age: number): number };
/** How a settled yokai leaves. */
const FAREWELLS: Readonly<Record<Exclude<NoteState, 'come' | 'hold'>, Farewell>> = {
  hit: { lasts: 0.35, y: (ey, age) => ey - 30 * age },
  garden: { lasts: 0.9, y: (ey, age) => ey + 22 * age },
  miss: { lasts: 0.5, y: (ey, age) => ey + 4 + 18 * age },
  flee: { lasts: 0.7, y: (ey, age) => ey - 160 * age * age },
};
/** The garden lies at both sides. */
const DRIFT = 26;
const MIDDLE = 90;

/**
 * The same object and arrays come back from every `view` that has a night, so a reader who wants
 * to keep a frame has to copy it.
 */
const shown: NightView = {
  notes: [],
  combo: 0,
  charge: 0,
  beat: 0,
  lanePress: [0, 0, 0],
  holding: [false, false, false],
  skill: null,
  judge: null,
  place: 'station',
};
const label: NonNullable<NightView['judge']> = { text: 'miss', t: 0 };
/** Grows to the most notes ever shown at once. */
const pool: NightNote[] = [];

/**
 * Takes the pooled record at the next free index, so a new one is made only when a frame shows
 * more notes than any before. The record may still hold another note, hence every field is
 * written; `y2` equals `y` until the caller of a long note sets its tail.
 */
function show(lane: number, y: number, alpha: number, note: Note, holdProgress: number): NightNote {
  const at = shown.notes.length;
  pool[at] ??= {} as NightNote;
  const record = pool[at];
  record.n = note.n;
  record.lane = lane;
  record.y = record.y2 = y;
  record.alpha = alpha;
  record.type = note.type;
  record.cls = note.cls;
  record.state = note.state;
  record.gold = note.gold;
  record.kind = note.kind;
  record.lane2 = note.lane2;
  record.holdProgress = holdProgress;
  shown.notes.push(record);
  return record;
}

/**
 * Until the end of a long note has come through the door, its tail stays there.
 */
const tailHeight = (of: Night, note: Note) => Math.max(DOOR, heightAt(progressAt(of, note.t + note.d)));

/** Golden ones glitter on their way, in bursts. */
function glitter(of: Night, { gold }: Note, x: number, y: number): void {
  // The wall clock opens one eighth of a second in every three, and within it a draw below 0.08 is
  // needed too.
  if (gold && Math.floor(8 * of.wall) % 3 === 0 && rnd() < 0.08) burst('spark', x, y - 6);
}

function showWalking(of: Night, note: Note): void {
  const p = progressAt(of, note.t);
  if (p < 0) return;
  const lane = laneAt(note, p);
  const record = show(lane, heightAt(p), Math.min(1, APPEAR * p), note, 0);
  if (note.kind === 'hold') record.y2 = tailHeight(of, note);
  glitter(of, note, laneX(lane), record.y);
}

function showHeld(of: Night, note: Note): void {
  // `lat` is taken off the song's time first. Half a second into a note of two gives 0.25.
  const held = clamp((of.songT - of.lat - note.t) / note.d, 0, 1);
  show(note.judgeLane, LINE, 1, note, held).y2 = tailHeight(of, note);
}

/**
 * Only for states other than come and hold, which have no entry in FAREWELLS.
 */
function showSettled(of: Night, note: Note): void {
  const { lasts, y } = FAREWELLS[note.state as keyof typeof FAREWELLS];
  const age = of.wall - note.jt;
  const height = y(note.ey, age);
  if (age >= lasts || (note.state === 'flee' && height < DOOR)) return;
  const drift = note.state === 'garden' ? DRIFT * age * (note.ex < MIDDLE ? -1 : 1) : 0;
  // Where it was judged: the robot's move catches some between two lanes.
  show(laneAtX(note.ex + drift), height, 1 - age / lasts, note, note.hp);
}

function showNotes(of: Night): void {
  shown.notes.length = 0;
  const last = of.songT + walkTime(of) + AHEAD;
  for (const note of of.notes) {
    // Ends the whole loop, not just this turn, so the notes have to be sorted by `t`.
    if (note.t > last) return;
    if (note.state === 'come') showWalking(of, note);
    else if (note.state === 'hold') showHeld(of, note);
    else showSettled(of, note);
  }
}

export function view(): NightView | null {
  if (!night) return null;
  showNotes(night);
  const beats = ((night.track.bpm || BEAT) / 60) * night.songT;
  // At 104 bpm, 1.5 s make 2.6 beats, which leaves 0.6. Rounding down keeps the fraction from 0 to
  // below 1 for negative times too.
  shown.beat = beats - Math.floor(beats);
  shown.combo = night.combo;
  shown.charge = night.charge;
  for (let lane = 0; lane < 3; lane++) {
    shown.lanePress[lane] = night.press[lane];
    shown.holding[lane] = !!night.holdOn[lane];
  }
  shown.skill = night.skill;
  shown.place = night.options.place ?? 'station';
  const age = night.wall - night.judgeWall;
  shown.judge = null;
  if (night.judged && age < LABEL_SHOWS) {
    label.text = night.judged;
    label.t = age;
    shown.judge = label;
  }
  return shown;
}
