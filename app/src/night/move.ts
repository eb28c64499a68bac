// The robot's move, once it is charged: a brave one catches a whole lane with his lantern, a kind one calms everybody down.
import type { NightMove } from '../core/records/view-night';
import { B } from './balance';
import { burst, flash, shake, sound } from './effects';
import { greatWindow, judge } from './judge';
import { heightAt, laneAt, laneX, progressAt } from './motion';
import { type Night, playerTime, running } from './state';

export function moveOf({ options }: Night): NightMove {
  const { brave = 0, kind = 0 } = options.robot ?? {};
  return Math.abs(brave) > Math.abs(kind) ? 'brave' : 'kind';
}

/** Not while the first yokai is still in the train. */
const tooEarly = (night: Night) => night.phase === 'intro' && night.songT < night.firstNoteT - night.travel;

/** All that walk towards the fullest lane. Those being held are not touched. */
function catchLane(night: Night): void {
  const t = playerTime(night);
  const from = t - greatWindow(night);
  const near = night.notes.filter((note) => note.state === 'come' && note.t >= from && note.t <= t + B.braveSpan);
  const inLane = [0, 1, 2].map((lane) => near.filter(({ judgeLane }) => judgeLane === lane));
  const fullest = inLane.reduce((most, notes) => (notes.length > most.length ? notes : most));
  for (const note of fullest) {
    if (note.kind === 'hold') {
      night.holds.ok++;
      note.hp = 1;
    } else if (note.kind === 'double') night.doubles.ok++;
    judge(night, note, 'perfect', true);
    const p = progressAt(night, note.t);
    note.ex = laneX(laneAt(note, p));
    note.ey = heightAt(p);
    burst('perfect', note.ex, note.ey);
  }
  sound('perfect');
}

/** True when it fired. */
export function robotMove(): boolean {
  const night = running();
  if (!night || night.paused || night.charge < 1 || tooEarly(night)) return false;
  night.charge = 0;
  night.skill = moveOf(night);
  night.skillT = night.wall;
  sound('skill');
  if (night.skill === 'brave') {
    flash('#ffd24a');
    shake(2);
    catchLane(night);
  } else {
    flash('#a0ffd8');
    night.kindLeft = B.kindSec;
  }
  return true;
}

const BRAVE_SHOWS = 0.8;
const TURN = 3;

/** How the move wears off. */
export function wearOff(night: Night, dt: number): void {
  night.kindLeft = Math.max(0, night.kindLeft - dt);
  const slow = night.kindLeft > 0 ? B.kindSlow : 1;
  night.slow += (slow - night.slow) * Math.min(1, TURN * dt);
  if (night.skill === 'brave' ? night.wall - night.skillT >= BRAVE_SHOWS : night.kindLeft <= 0) night.skill = null;
}
