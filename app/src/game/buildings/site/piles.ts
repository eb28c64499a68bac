// The piles of a building site: they grow while the cart is unloaded and shrink with the work. Robot and neighbours take from
// them, but never what a later phase needs, and the site's progress uses up whatever nobody has taken.
import type { SiteRecord } from '../../../core/records/state';
import { type PileKind, phaseAt, type SitePhase, V16 } from '../../../data/sites';
import { clamp } from '../../shared/maths';
import type { BuildSite } from './active';
import type { SitePlan } from './plan';

type PhaseNow = ReturnType<typeof phaseAt>;
const { PHASES } = V16;
/** Against sums of shares that miss a whole number by a hair. */
const HAIR = 1e-6;

/** How far a phase is at a moment of the build, 0..1. */
function progressOf(phase: SitePhase, current: number, inner: number): number {
  const i = PHASES.indexOf(phase);
  return i < current ? 1 : i > current ? 0 : inner;
}

/** Refilled by every call of `pileB16`. */
const bounds = { lo: 0, hi: 0, del: false };

/** What must stay on a pile until the phase ends, and what the progress has left on it. While it is delivered: what must lie there. */
export function pileB16(plan: SitePlan, kind: PileKind, { i, inner }: PhaseNow): typeof bounds {
  const full = plan.base[kind];
  bounds.del = i === 0;
  if (bounds.del) {
    bounds.lo = Math.floor(full * inner + HAIR);
    bounds.hi = full;
    return bounds;
  }
  const uses = plan.cons[kind];
  let used = 0;
  let end = 0;
  for (const phase in uses) {
    const share = uses[phase as SitePhase]!;
    used += share * progressOf(phase as SitePhase, i, inner);
    end += share * progressOf(phase as SitePhase, i, 1);
  }
  bounds.lo = Math.max(0, Math.floor(full * (1 - end) + HAIR));
  bounds.hi = Math.max(0, Math.ceil(full * (1 - used) - HAIR));
  return bounds;
}

/** Brings the saved piles to where the progress is, and tells the phase. */
export function piles16(o: SiteRecord, plan: SitePlan): PhaseNow {
  const now = phaseAt(o.p);
  o.pl ??= {};
  const unloaded = now.i > 0 && !o.dl;
  if (now.i > 0) o.dl = 1;
  for (const kind of plan.kinds) {
    const { lo, hi, del } = pileB16(plan, kind, now);
    const n = unloaded ? hi : (o.pl[kind] ?? (del ? lo : hi));
    o.pl[kind] = clamp(n, lo, hi);
  }
  return now;
}

/** What is missing on a pile while it is delivered. */
export const shortOf = (o: SiteRecord, plan: SitePlan, kind: PileKind) => plan.base[kind] - (o.pl?.[kind] ?? 0);

/** Takes a thing from the cart, or from its pile when it may be spared. */
export function take16({ o, sd, done }: BuildSite, kind: PileKind, from: 'cart' | 'pile'): boolean {
  if (done || !sd.base[kind]) return false;
  const { lo, hi } = pileB16(sd, kind, phaseAt(o.p));
  const n = o.pl?.[kind] ?? hi;
  // From the cart it only counts once it lies on its pile.
  if (from === 'cart') return n < sd.base[kind];
  if (n <= lo) return false;
  o.pl ??= {};
  o.pl[kind] = n - 1;
  return true;
}

/** Puts one piece back on a pile. */
export function put16({ o, sd }: BuildSite, kind: PileKind): void {
  o.pl ??= {};
  o.pl[kind] = Math.min(sd.base[kind], (o.pl[kind] ?? 0) + 1);
}

/** Something may be taken from one of the piles. */
export function canSpare({ o, sd, done }: BuildSite): boolean {
  if (done) return false;
  const now = phaseAt(o.p);
  for (const kind of sd.kinds) {
    const { lo, hi } = pileB16(sd, kind, now);
    if ((o.pl?.[kind] ?? hi) > lo) return true;
  }
  return false;
}
