// The robot at work on a building site, frame by frame: he walks, climbs, takes, carries, hammers, and his body tells drawing which
// step he is at. What the steps are is in steps.ts.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { RobotBody, SiteJob, Target } from '../../../core/records/view';
import { type PileKind, phaseAt, V16 } from '../../../data/sites';
import { R } from '../../records';
import { countTime, lifeSpeed, walkTo } from '../../robot/body/walk';
import { lifeDone, lifeStart } from '../../robot/life/effects';
import { v12Push } from '../../robot/thoughts/express';
import type { LifeTask } from '../../runtime';
import { hundredths } from '../../shared/maths';
import { K } from '../../shared/texts';
import { faceX, toward } from '../../station/depth';
import type { BuildSite } from './active';
import { teaFor } from './helpers';
import { cycleAt, sfx16 } from './phases';
import { put16, take16 } from './piles';
import { onGround, type SiteKind, type SitePlan } from './plan';
import { plan16, type SiteStep, traits16 } from './steps';

const { PHASES, Z, highPx } = V16;
/** Seconds after which a chore of site work ends in any case. */
const LONGEST = 120;
const [NEAR, STILL_NEAR] = [1.5, 4];
const LEVEL = 0.01;
/** Share of the step at which the ribbon is seen to fall. */
const SNIP = 0.62;

export interface SiteCycle {
  kind: SiteKind;
  id: string;
  /** Where all lies; the strip has other places than the full window. */
  sd: SitePlan;
  seq: SiteStep[];
  i: number;
  /** He has reached the step's spot. */
  at: boolean;
  /** Seconds worked there, when the next stroke is due, when the last one was, and how many there were. */
  t: number;
  hit: number;
  struck: number;
  n: number;
  /** What is in his hands. */
  got: PileKind | null;
  /** A new plan is wanted. */
  re: boolean;
  climb: boolean;
  /** The last step that he has finished. */
  last: SiteStep | null;
}

function newCycle(site: BuildSite, held: PileKind | null): SiteCycle {
  const { kind, id, sd } = site;
  const seq = plan16(site);
  if (held) {
    const down = { x: onGround(sd.x), z: Z.site, dur: 1, anim: 'carry' } as const;
    seq.unshift({ s: 'carry', ...down, hold: held, item: held, put: 'site', need: true });
  }
  const start = { i: 0, at: false, t: 0, hit: 0, struck: 0, n: 0, re: false, climb: false, last: null };
  return { kind, id, sd, seq, got: held, ...start };
}

const resident = (id: string | undefined) => R.resL.find((w) => w.id === id);

function next(c: SiteCycle): void {
  c.i++;
  c.at = false;
}

/** The step he is at, past those that have lost their sense. */
function stepOf(c: SiteCycle): SiteStep | undefined {
  for (; c.i < c.seq.length; next(c)) {
    const step = c.seq[c.i];
    if (step.need && !c.got) continue;
    if (step.s === 'tea' && !resident(step.to)) continue;
    return step;
  }
  return undefined;
}

function followGuest(r: RobotBody, step: SiteStep): void {
  const guest = resident(step.to)!;
  step.x = onGround(guest.x + (r.x < guest.x ? -9 : 9));
}

/** One step up or down the ladder. */
function climbTo(r: RobotBody, c: SiteCycle, high: number, dt: number): void {
  r.hy = toward(r.hy ?? 0, high, (lifeSpeed() / highPx) * dt);
  r.anim = 'walk';
  c.climb = true;
}

/** True once he stands where the step is done. */
function getThere(r: RobotBody, c: SiteCycle, step: SiteStep, dt: number): boolean {
  const near = c.at ? STILL_NEAR : NEAR;
  c.climb = false;
  if ((r.hy ?? 0) > 0 && Math.abs(step.x - r.x) > near) {
    climbTo(r, c, 0, dt);
    return false;
  }
  if (!walkTo(r, step.x, step.z, dt, lifeSpeed(), near)) return false;
  const high = step.high ?? 0;
  if (Math.abs((r.hy ?? 0) - high) > LEVEL) {
    climbTo(r, c, high, dt);
    return false;
  }
  r.anim = step.anim;
  return true;
}

/** Things are fetched on the side of the station's middle and carried back; for the rest he looks at his work. */
function face(r: RobotBody, step: SiteStep, { sd }: BuildSite): void {
  if (step.s === 'fetch') r.dir = sd.side;
  else if (step.s === 'carry') r.dir = -sd.side;
  // The neighbours stand on that side.
  else if (step.s === 'admire' && step.anim === 'wave') r.dir = sd.side;
  else faceX(r, step.s === 'tea' ? resident(step.to)!.x : sd.x, 1);
}

function beginStep(c: SiteCycle, step: SiteStep): void {
  const { brave } = traits16();
  if (step.s === 'fetch') c.got = null;
  else if (step.twice) {
    if (rnd() < 0.45) v12Push('b16careful', 'headscratch', null, 1);
  } else if (step.s === 'hammer' || step.s === 'tile') {
    if (brave && (step.high ?? 0) >= 0.9 && rnd() < 0.2) v12Push('b16brave', null, null, 1);
  } else if (step.s === 'tea') {
    teaFor(step.to!);
    if (rnd() < 0.6) v12Push('b16kind', 'tea', { who: K(`p.${step.to}.name`) }, 1);
  } else if (step.ribbon && R.open16) {
    R.open16.rib = true;
    c.hit = SNIP * step.dur;
  }
}

function strike(c: SiteCycle, step: SiteStep): void {
  c.n++;
  c.struck = c.t;
  if (step.ribbon) sfx16('ribbon', undefined, true);
  else if (step.s === 'hammer') sfx16('hammer', c.n % 3);
  else if (step.s === 'saw' || step.s === 'tile' || step.s === 'brush') sfx16(step.s);
}

const thud = (thing: string | undefined) => (thing === 'tile' ? sfx16('tile') : sfx16('plank', thing));

function endStep(c: SiteCycle, step: SiteStep, site: BuildSite): void {
  if (step.s === 'fetch') {
    c.got = take16(site, step.take!, step.from!) ? step.take! : null;
    if (c.got) thud(c.got);
  } else if (step.s === 'carry') {
    if (step.put === 'pile' && c.got) put16(site, c.got);
    thud(c.got ?? step.item);
    c.got = null;
  } else if (step.heavy && rnd() < 0.3) v12Push('b16tired', 'wipe', null, 1);
}

function work(c: SiteCycle, step: SiteStep, site: BuildSite, dt: number): void {
  if (!c.at) {
    c.at = true;
    c.t = c.hit = c.struck = 0;
    beginStep(c, step);
  }
  if (step.hits && c.t >= c.hit) {
    strike(c, step);
    c.hit += step.hits;
  }
  c.t += dt;
  if (c.t < step.dur) return;
  endStep(c, step, site);
  c.last = step;
  next(c);
}

const job: SiteJob = { site: '', kind: '', step: '', x: 0, high: 0, t: 0 };

/** What he carries is what he has got; else what belongs to the step. */
const itemOf = (c: SiteCycle, step: SiteStep) =>
  (step.s === 'carry' ? (c.got ?? step.item) : step.s === 'fetch' ? step.take : step.item) ?? null;

/** `there`: he does the step's work, and isn't on his way to it. */
function showJob(r: RobotBody, c: SiteCycle, step: SiteStep, site: BuildSite, there: boolean): void {
  job.step = step.s;
  job.item = itemOf(c, step);
  job.phase = site.done ? PHASES[PHASES.length - 1] : phaseAt(site.o.p).phase;
  job.site = site.id;
  job.kind = site.kind;
  job.x = step.x;
  job.high = hundredths(r.hy ?? 0);
  job.climb = c.climb;
  job.walk = !there;
  job.t = there ? hundredths(Math.min(1, c.t / step.dur)) : 0;
  job.i = c.i;
  job.n = c.seq.length;
  job.twice = !!step.twice;
  job.to = step.to ?? null;
  job.struck = there && step.hits ? c.t - c.struck : null;
  job.every = step.hits ?? null;
  r.job = job;
}

const workplace: Target = { kind: 'building', id: null, x: 0 };

function aimAt(r: RobotBody, { kind, id, sd }: BuildSite): void {
  workplace.kind = kind;
  workplace.id = id;
  workplace.x = sd.x;
  r.target = workplace;
}

/** His feet follow the ladder. */
function keepHeight(r: RobotBody, dt: number): void {
  r.y = toward(r.y, CONFIG.LAYOUT.feetY - highPx * (r.hy ?? 0), 1.5 * lifeSpeed() * dt);
}

/** All is done. Whoever still stands on the scaffold comes down first; else he keeps his pose until he knows what comes next. */
function finish(r: RobotBody, c: SiteCycle, site: BuildSite, dt: number): 'go' | 'done' {
  const high = (r.hy ?? 0) > 0;
  c.climb = false;
  if (high) {
    r.holding = null;
    climbTo(r, c, 0, dt);
    keepHeight(r, dt);
  }
  if (c.last) showJob(r, c, c.last, site, !high);
  c.re = !high;
  return high ? 'go' : 'done';
}

/** One frame of work; `done` when a cycle is over and another is wanted. */
export function siteWork(r: RobotBody, dt: number, site: BuildSite): 'go' | 'done' {
  let c = cycleAt(site.kind, site.id);
  if (!c || c.re || c.sd !== site.sd) {
    c = newCycle(site, c?.got ?? null);
    R.j16 = c;
  }
  aimAt(r, site);
  const step = stepOf(c);
  if (!step) return finish(r, c, site, dt);

  if (step.s === 'tea' && !c.at) followGuest(r, step);
  r.holding = (step.s === 'carry' ? (c.got ?? step.hold) : step.hold) ?? null;
  const there = getThere(r, c, step, dt);
  keepHeight(r, dt);
  if (there) {
    face(r, step, site);
    work(c, step, site, dt);
  }
  showJob(r, c, step, site, there);
  return 'go';
}

/** A chore at the station that is work at its building site: one cycle, or two minutes of it. */
export function siteLife(r: RobotBody, task: LifeTask, dt: number, site: BuildSite): void {
  if (!task.j16) {
    task.j16 = true;
    task.el16 = 0;
    task.stage = 'do';
    lifeStart(task);
  }
  task.el16 = (task.el16 ?? 0) + dt;
  countTime(task.id, dt);
  if (siteWork(r, dt, site) === 'go' && task.el16 <= LONGEST) return;
  R.life = null;
  task.dur = Math.max(1, Math.round(task.el16));
  lifeDone(task);
  r.holding = null;
}
