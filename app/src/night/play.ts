// The course of a night: how it begins, what every frame finds out, how it pauses, and that it ends exactly once.
import { CONFIG } from '../core/config';
import { onNewGame } from '../core/new-game';
import { QM } from '../core/qm';
import { soundTime as now } from '../core/sound-clock';
import type { NightOptions } from './api';
import { B } from './balance';
import { prepareChart } from './chart/prepare';
import { sound, stopSong } from './effects';
import { endHold, settleDouble } from './hold';
import { greatWindow, judge } from './judge';
import { clamp } from './maths';
import { progressAt, SHIFT_FROM, walkTime } from './motion';
import { wearOff } from './move';
import { type Note, shifts } from './notes';
import { resultOf } from './result';
import { type Night, newNight, night, running, setNight, setResult } from './state';
import type { Difficulty, NightTrack } from './track';

const FIRST_SONG = 'night1';
const LEAD_IN = 0.25;
const WALK = 1.7;

/**
 * The track that is really played is written back into the options, so a restart with the same
 * options plays the same song. It throws before a night has been made or a song started.
 */
function songFor(options: Partial<NightOptions>): NightTrack {
  const songs = QM.TRACKS ?? {};
  if (!options.track || !songs[options.track]) options.track = FIRST_SONG;
  const song = songs[options.track];
  if (!song) throw new Error(`no track ${options.track}`);
  return song;
}

const known = (difficulty?: string): Difficulty =>
  difficulty === 'easy' || difficulty === 'hard' ? difficulty : 'normal';

/** When the song's time is 0. */
function playSong(id: string): number {
  // A player that is absent, fails or gives no finite start doesn't stop the night: it then runs
  // silently, with its zero 0.25 s from now.
  try {
    const t0 = QM.Audio?.playTrack(id).t0;
    if (Number.isFinite(t0)) return t0!;
    console.warn('[night] playTrack', 'gave no start');
  } catch (error) {
    console.warn('[night] playTrack', error);
  }
  return now() + LEAD_IN;
}

const isHidden = (): boolean => !!globalThis.document?.hidden || !!QM.Main?.hidden();
function pauseHidden(): void {
  // With no night running the phase is undefined and the test passes, but pause() then does
  // nothing. A night in its last phase is left to finish.
  if (isHidden() && running()?.phase !== 'end') pause();
}
/**
 * The same function is given each time, so adding it again on a restart has no effect and one
 * removal is enough.
 */
const watchPage = () => globalThis.document?.addEventListener('visibilitychange', pauseHidden);
const unwatchPage = () => globalThis.document?.removeEventListener('visibilitychange', pauseHidden);

function begin(options: Partial<NightOptions>, restarts: number): Night {
  const track = songFor(options);
  const diff = known(options.difficulty);
  // Milliseconds become seconds: 120 gives 0.12. A missing value counts as 0, and both signs are
  // kept within the same limit.
  const lat = clamp((options.latency || 0) / 1000, -B.latencyMax, B.latencyMax);
  const next = newNight({
    options,
    track,
    diff,
    travel: CONFIG.NIGHT.travel[diff] ?? WALK,
    notes: prepareChart(track, diff, options),
    lat,
    tutorial: !restarts && (options.tutorial ?? (options.day ?? 1) <= 1),
    restarts,
  });
  // The song starts only after the track and chart are ready, so an error in either leaves the
  // former night in place. With the fallback start, songT begins at about -0.25.
  next.t0 = playSong(options.track!);
  next.songT = now() - next.t0;
  setNight(next);
  watchPage();
  return next;
}

/** Throws when there is no song to play. */
export function start(options: Partial<NightOptions>): boolean {
  begin(options, 0);
  return true;
}

/** There is no way on from a pause but to play from the start, or to leave. */
export function pause(): void {
  const current = running();
  if (!current || current.paused) return;
  // The update goes on counting wall time during a pause, but leaves songT and the notes as they
  // are.
  current.paused = true;
  stopSong();
}

/** The same notes again; the night that ends here counts for nothing. */
export function restart(): void {
  const current = running();
  if (!current) return;
  // The old night is replaced without finish(), so its onEnd is not called. The new one skips the
  // intro.
  begin(current.options, current.restarts + 1).phase = 'play';
  sound('ui');
}

function finish(current: Night, aborted = false): void {
  // The night is marked as ended, its listener removed and its result stored before onEnd is
  // called. The callback may then start another night without losing that night's listener or
  // song, and an error in it is only logged.
  current.ended = true;
  unwatchPage();
  stopSong();
  const result = resultOf(current);
  if (aborted) result.aborted = true;
  current.result = result;
  setResult(result);
  try {
    current.options.onEnd?.(result);
  } catch (error) {
    console.error('[night] onEnd', error);
  }
}

export function abort(): void {
  const current = running();
  if (current) finish(current, true);
}

/** Another game has nothing to do with this night. */
onNewGame(() => {
  // The night is dropped without a result and without a call of onEnd.
  if (running()) {
    night!.ended = true;
    unwatchPage();
    stopSong();
  }
  setNight(null);
  setResult(null);
});

/**
 * A glow falls by 5 per second, so a lane goes dark 0.2 s after a press.
 */
const GLOW_FALL = 5;
/** The first yokai is about to leave the train. */
const ABOUT_TO_LEAVE = 0.3;
const AHEAD = 0.1;

function fadeGlows(current: Night, dt: number): void {
  for (let lane = 0; lane < 3; lane++) {
    current.press[lane] = current.holdOn[lane] ? 1 : Math.max(0, current.press[lane] - GLOW_FALL * dt);
  }
}

/** Marks those that the tutorial speaks of. */
function markTutorial(current: Night): void {
  // The count starts afresh every frame and includes notes marked before, so at most the first
  // tutLeft walking notes are marked at a time.
  let left = current.tutLeft;
  for (const note of current.notes) {
    if (left <= 0) return;
    if (note.state !== 'come') continue;
    note.tut = true;
    left--;
  }
}

function walkOn(current: Night, note: Note): void {
  const p = progressAt(current, note.t);
  // Below 0 it is still behind the door: it has not been met, and can't shift.
  if (p < 0) return;
  if (!note.seen) {
    note.seen = true;
    current.met.add(note.type);
  }
  if (!note.shifted && p >= SHIFT_FROM && shifts(note)) {
    note.shifted = true;
    sound('tanukiShift');
  }
}

function moveNotes(current: Night): void {
  // Later notes have not set out yet. The loop stops at the first of them, so the notes must stay
  // sorted by time.
  const last = current.songT + walkTime(current) + AHEAD;
  // Misses and hold ends use the player's time. With a latency of 0.12 s a note is given up 0.12 s
  // later in the song, so a press that was on time for the player still finds it.
  const t = current.songT - current.lat;
  const late = greatWindow(current);
  if (current.tutorial && current.tutLeft > 0) markTutorial(current);
  for (const note of current.notes) {
    if (note.t > last) return;
    if (note.state === 'hold') {
      if (t >= note.t + note.d) endHold(current, note, t);
    } else if (note.state === 'come') {
      walkOn(current, note);
      // Once half of a double is pressed it can no longer be missed; it waits for the second press
      // by wall time, and is then settled with what it has.
      if (note.dbl) {
        if (current.wall - note.dbl.wall > B.dblWin) settleDouble(current, note);
      } else if (t - note.t > late) judge(current, note, 'miss');
    }
  }
}

const REST = 0.3;
const LAST_PHASE = 4;
const isOpen = ({ state }: Note) => state === 'come' || state === 'hold';

function seeTheEnd(current: Night): void {
  const { lastNoteT, songT, wall, lat, track, notes } = current;
  // An open note or hold keeps the night from ending, even after the last note's time.
  if (current.phase !== 'end' && songT - lat > lastNoteT + REST && !notes.some(isOpen)) {
    current.phase = 'end';
    current.endWall = wall;
  }
  if (current.phase !== 'end') return;
  // The night finishes at the earlier of the track's end and a short tail after the last note. The
  // limit in wall time ends it even if the sound's clock has stopped.
  const end = Math.min(track.duration, lastNoteT + B.endTail + 0.5);
  if (songT >= end || wall - current.endWall >= LAST_PHASE) finish(current);
}

export function update(dt: number): void {
  const current = running();
  if (!current) return;
  // The shell may hide a window whose page knows nothing of it.
  pauseHidden();
  // Wall time, glows and the exit question run on during a pause; everything below the check for
  // it stands still.
  current.wall += dt;
  fadeGlows(current, dt);
  current.exitAsk = Math.max(0, current.exitAsk - dt);
  if (current.paused) return;
  // Song time is read from the sound's clock and not summed from dt, so slow frames can't pull the
  // notes away from the music.
  current.songT = now() - current.t0;
  current.doors = Math.min(1, current.wall / B.introDoors);
  // With a first note at 3 and a walk of 1.7 s, play begins at 3 - 1.7 - 0.3 = 1.
  if (current.phase === 'intro' && current.songT >= current.firstNoteT - current.travel - ABOUT_TO_LEAVE) {
    current.phase = 'play';
  }
  // The order matters: the pace is set before the notes are moved by it, and the last note is
  // judged before the end is looked for.
  wearOff(current, dt);
  moveNotes(current);
  seeTheEnd(current);
}

/** How far the yokai train's doors are open. */
export const doors = (): number => night?.doors ?? 1;
