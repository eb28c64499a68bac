// A new game opens with a short film, before there is anything to tap: its start, its end, and the way its beats follow one
// another. The pictures are the cut-scene painters'; what comes after it is in tutorial.ts.
import { CUTS } from '../../data/intro';
import { R, state } from '../records';
import type { CutScene } from '../runtime';
import { save } from '../saved-game/save';
import { sfx, ui } from '../shared/calls';
import { clamp } from '../shared/maths';

const FILM = CUTS.intro;
/** From here the sky eases to the morning. */
const FIRST_LIGHT = 4.2;

const openShot = (shot: number) => sfx(FILM.sfx[shot]);

export function coldStart(): void {
  R.cold = { t: 0 };
  R.cut = { id: 'intro', shot: 0, t: 0, el: 0, beat: 0 };
  R.train = null;
  openShot(0);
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

/** Places the current beat in its shot, whose progress runs on through all its beats. */
function placeBeat(cut: CutScene): void {
  const { beats } = FILM;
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

/** On to the next beat; past the last one the opening ends. */
export function cutNext(cut: CutScene): void {
  const { shot } = cut;
  cut.el = 0;
  cut.beat++;
  if (cut.beat >= FILM.beats.length) {
    coldEnd();
    return;
  }
  placeBeat(cut);
  if (cut.shot !== shot) openShot(cut.shot);
}

export function coldUpdate(dt: number): void {
  const { cold, cut } = R;
  if (!cold || !cut) return;
  cold.t += dt;
  cut.el += dt;
  if (cut.el >= FILM.beats[cut.beat].sec) cutNext(cut);
  else placeBeat(cut);
}
