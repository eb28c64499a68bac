// The robot on his watch, frame by frame: he turns to one occupation after another, walks to each step's place, does it, and
// leaves behind what it brings.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { Activity } from '../../../core/records/state';
import { NIGHT20 as OCCUPATIONS } from '../../../data/night-watch';
import { STATION_BALANCE } from '../../../data/station-balance';
import { fact } from '../../diary/facts';
import { R, state } from '../../records';
import { lifeSpeed, walkTo } from '../../robot/body/walk';
import { fx } from '../../shared/calls';
import { faceX } from '../../station/depth';
import { lightLamps } from '../../station/lamps';
import type { NightWatch, WatchEffect, WatchPart, WatchStep } from '../types';
import { n20Build, n20Can, n20Lit } from './tasks';

/**
 * Runs the robot's watch as a small state machine kept in R.n20. On each frame n20Update finds the
 * watch of the current activity, chooses an occupation if no steps are set, and then either walks
 * to the step's place ('go') or does it ('do'). After a step's time is up its effect is applied
 * and the next step begins; after the last one the steps become null, which makes the next frame
 * choose again.
 */
const { NIGHT20 } = CONFIG;
/** By night he takes his time. */
const PACE = 0.75;

/**
 * Setting the bit with | makes a second lighting harmless: 0101 with i = 1 becomes 0111. leave has
 * already made sure that there is a station.
 */
function lit(i: number): void {
  const station = state.station!;
  station.n20lit = n20Lit() | (1 << i);
  fx('firefly', NIGHT20.andon[i], R.robot.y - 8);
  lightLamps();
}

function swept(): void {
  const station = state.station!;
  // Taken off at each stop of the walk, so a value of 10 removes 5 at a time and 25 over five
  // stops, but never below zero.
  station.dirt = Math.max(0, station.dirt - STATION_BALANCE.sweep / 2);
  fx('dust', R.robot.x, R.robot.y);
}

function leave(effect: WatchEffect): void {
  const { station } = state;
  if (!station) return;
  if (effect.do === 'lit') lit(effect.i);
  else if (effect.do === 'out') station.n20lit = n20Lit() & ~(1 << effect.i);
  else if (effect.do === 'swept') swept();
  else if (effect.do === 'offered') R.n20offer = R.t;
  else {
    // Whatever has no branch above ends here, so a new kind of effect needs its own branch or it
    // would feed the cat.
    station.props.cat = 'fed';
    fact('cat');
  }
}

function shuffled(list: readonly string[]): string[] {
  const bag = [...list];
  for (let i = bag.length - 1; i > 0; i--) {
    // j may equal i, which leaves the entry in place; that is needed for an even shuffle.
    const j = Math.floor(rnd() * (i + 1));
    [bag[i], bag[j]] = [bag[j], bag[i]];
  }
  return bag;
}

/** The next possible occupation of the bag, which is refilled once it is empty. */
function fromBag(w: NightWatch, pool: readonly string[]): string | undefined {
  // The first try uses up what is left in the bag, the second a fresh filling. Undefined comes
  // back when nothing but the last occupation is possible.
  for (let tries = 0; tries < 2; tries++) {
    if (!w.bag.length) {
      w.bag = shuffled(pool.filter(n20Can));
      // The loop below would throw the last occupation away if it came first. Moved to the end it
      // keeps its turn: tea, fix, note after tea becomes fix, note, tea.
      if (w.bag.length > 1 && w.bag[0] === w.last) w.bag.push(w.bag.shift()!);
    }
    while (w.bag.length) {
      const id = w.bag.shift()!;
      // Asked again although the bag was filtered, since the weather may have changed since it was
      // filled.
      if (id !== w.last && n20Can(id)) return id;
    }
  }
  return undefined;
}

/** Turns to the next occupation. */
function choose(w: NightWatch): void {
  const { first, pool } = OCCUPATIONS[w.part === 'dawn' ? 'DAWN' : 'EVE'];
  // Past the end of the list this is undefined and the bag takes over. A due occupation that is
  // impossible now loses its turn, because w.n goes on regardless.
  const due = first[w.n];
  const id = (due && n20Can(due) ? due : fromBag(w, pool)) ?? 'tea';
  const steps = n20Build(id);
  w.n++;
  w.id = id;
  // The list must not be empty, as n20Update reads its first step at once.
  w.steps = steps.length ? steps : n20Build('tea');
  w.i = 0;
  w.stage = 'go';
  w.seen[id] = (w.seen[id] ?? 0) + 1;
}

export const freshWatch = (key: number, part: WatchPart, last: string | null = null): NightWatch => ({
  key,
  part,
  id: null,
  steps: null,
  i: 0,
  stage: 'go',
  t: 0,
  el: 0,
  n: 0,
  last,
  bag: [],
  seen: {},
});

function watchOf(a: Activity): NightWatch {
  // The activity's start time identifies the watch, so a new activity gets a new one. Only the
  // last occupation is handed on, to keep the bag from repeating it.
  if (R.n20?.key !== a.t0) R.n20 = freshWatch(a.t0, a.data.part === 'dawn' ? 'dawn' : 'eve', R.n20?.last);
  return R.n20;
}

function go(w: NightWatch, step: WatchStep, dt: number): void {
  const r = R.robot;
  if (!walkTo(r, step.x, step.z, dt, lifeSpeed() * PACE)) return;
  w.stage = 'do';
  w.t = step.sec;
  w.el = 0;
  if (step.tgt) faceX(r, step.tgt.x, 2);
}

function work(w: NightWatch, step: WatchStep, dt: number): void {
  R.robot.anim = step.anim;
  w.t -= dt;
  w.el += dt;
  // The effect comes when the time is up, so a step broken off earlier leaves nothing behind.
  if (w.t > 0) return;
  if (step.fn) leave(step.fn);
  w.i++;
  w.stage = 'go';
  if (w.i < w.steps!.length) return;
  // Has to be noted before the id is cleared in the next line.
  w.last = w.id;
  w.id = w.steps = null;
  R.robot.holding = R.robot.target = null;
}

/** `dt` in real seconds. */
export function n20Update(dt: number, a: Activity): void {
  const w = watchOf(a);
  if (!w.steps) choose(w);
  const step = w.steps![w.i];
  const r = R.robot;
  r.holding = step.hold;
  r.target = step.tgt;
  if (w.stage === 'go') go(w, step, dt);
  else work(w, step, dt);
}
