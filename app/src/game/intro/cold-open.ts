// A new game opens with a short film, before there is anything to tap: its start, its end, and the way its beats follow one
// another. The pictures are the cut-scene painters'; what comes after it is in tutorial.ts.
import type { Film } from '../../data/intro';
import { R, state } from '../records';
import type { CutScene } from '../runtime';
import { save } from '../saved-game/save';
import { sfx, ui } from '../shared/calls';
import { D, row } from '../shared/content';
import { clamp } from '../shared/maths';

const FILM = 'intro';
/** Without a film the night over the valley still takes a moment. */
const STILL_SEC = 5.5;
/** From here the sky eases to the morning. */
const FIRST_LIGHT = 4.2;

type Beats = Film['beats'];
const filmOf = (cut: CutScene) => row(D().CUTS, cut.id);

function openShot(film: Film | undefined, shot: number): void {
  const sound = film?.sfx?.[shot];
  if (sound) sfx(sound);
}

export function coldStart(): void {
  const film = row(D().CUTS, FILM);
  R.cold = { t: 0 };
  R.cut = film ? { id: FILM, shot: 0, t: 0, el: 0, beat: 0 } : null;
  R.train = null;
  openShot(film, 0);
  ui('cold', true);
}

export function coldEnd(): void {
  if (!R.cold) return;
  R.cold = null;
  R.cut = null;
  R.train = null;
  ui('cold', false);
  ui('flashFade');
  R.hourV = FIRST_LIGHT;
  R.lastPhase = null;
  R.lastMusic = null;
  state.tut.step = 1;
  save();
}

export function coldUpdate(dt: number): void {
  const cold = R.cold;
  if (!cold) return;
  cold.t += dt;
  if (R.cut) cutUpdate(dt);
  else if (cold.t >= STILL_SEC) coldEnd();
}

/** Places the current beat in its shot, whose progress runs on through all its beats. */
export function cutT(cut: CutScene, beats: Beats): void {
  const beat = beats[cut.beat];
  cut.shot = beat.s;
  let before = 0;
  let all = 0;
  for (let i = 0; i < beats.length; i++) {
    if (beats[i].s !== beat.s) continue;
    all += beats[i].sec;
    if (i < cut.beat) before += beats[i].sec;
  }
  cut.t = clamp((before + Math.min(cut.el, beat.sec)) / all, 0, 1);
}

/** On to the next beat, or to the next shot of a film without beats; past the last one the opening ends. */
export function cutNext(): void {
  const cut = R.cut;
  if (!cut) return;
  const film = filmOf(cut);
  const beats = film?.beats;
  const shot = cut.shot;
  cut.el = 0;
  if (beats?.length) cut.beat++;
  else cut.shot++;
  if (!film || (beats?.length ? cut.beat >= beats.length : cut.shot >= film.shots.length)) {
    coldEnd();
    return;
  }
  if (beats?.length) cutT(cut, beats);
  else cut.t = 0;
  if (cut.shot !== shot) openShot(film, cut.shot);
}

export function cutUpdate(dt: number): void {
  const cut = R.cut;
  if (!cut) return;
  const film = filmOf(cut);
  const beats = film?.beats;
  cut.el += dt;
  const length = (beats?.length ? beats[cut.beat]?.sec : film?.shots[cut.shot]) ?? 0;
  if (cut.el >= length) cutNext();
  else if (beats?.length) cutT(cut, beats);
  else cut.t = clamp(cut.el / length, 0, 1);
}
