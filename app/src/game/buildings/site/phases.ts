// A building site moves on to its next phase, and at last its ribbon is cut. What is told, thought and heard of it; how fast it is
// built is decided elsewhere.
import type { SfxId } from '../../../audio/api';
import { onNewGame } from '../../../core/new-game';
import type { SiteRecord } from '../../../core/records/state';
import { phaseAt, type SitePhase, V16 } from '../../../data/sites';
import { R } from '../../records';
import { robotHere } from '../../robot/body/presence';
import { robotName } from '../../robot/name';
import { v12Push } from '../../robot/thoughts/express';
import { audio, live } from '../../shared/calls';
import { journal } from '../../shared/journal';
import { K } from '../../shared/texts';
import { site16 } from './active';
import { piles16 } from './piles';
import { type SiteKind, type SitePlan, sd16 } from './plan';

const { PHASES, ICON, JOURNAL_LIVE, openSec, sfxGap } = V16;
/** He was at work so lately that he cuts the ribbon himself. */
const AT_WORK = 1;

const watched = () => live() && robotHere();

/** The robot works at this very site, or has just left it. */
export const cycleAt = (kind: SiteKind, id: string) => (R.j16?.kind === kind && R.j16.id === id ? R.j16 : null);

function tell(kind: SiteKind, id: string, phase: Exclude<SitePhase, 'open'>): void {
  const b = kind === 'ward' ? K(`ward.${id}`) : K(`st.${id}`);
  journal(`j16.${phase}`, { name: robotName(), b }, ICON[phase], 'station', { id, site: kind, ph: phase });
}

/** Flower beds, a lantern or a bridge get neither walls nor a roof, and where there are no boards none are sawn. */
const PARTS: Partial<Record<SitePhase, (plan: SitePlan) => boolean>> = {
  cut: ({ base }) => base.plank > 0,
  frame: ({ base, roof }) => roof || base.log > 0,
  walls: ({ roof }) => roof,
  roof: ({ roof }) => roof,
};
const has = (plan: SitePlan, phase: SitePhase) => PARTS[phase]?.(plan) ?? true;

/** After every change of a site's progress. */
export function phase16(kind: SiteKind, id: string, o: SiteRecord): void {
  const plan = sd16(kind, id);
  if (!plan) return;
  const now = piles16(o, plan);
  if (o.ph == null) {
    o.ph = now.i;
    return;
  }
  if (now.i <= o.ph) return;
  const away = !watched();
  for (const phase of PHASES.slice(o.ph, now.i)) {
    const told = away || (kind === 'building' && JOURNAL_LIVE.includes(phase));
    if (phase !== 'open' && told && has(plan, phase)) tell(kind, id, phase);
  }
  o.ph = now.i;
  const cycle = cycleAt(kind, id);
  if (!away && R.scene === 'station' && has(plan, now.phase)) v12Push(`b16${now.phase}`, null, null, 2);
  if (cycle) cycle.re = true;
}

let lastSound = Number.NEGATIVE_INFINITY;
onNewGame(() => {
  lastSound = Number.NEGATIVE_INFINITY;
});

/** A sound of the work, where somebody hears it; forced ones are never too many. */
export function sfx16(id: SfxId, arg?: unknown, force = false): void {
  if (!watched() || R.scene !== 'station' || R.carMode || R.night) return;
  if (!force && R.t - lastSound < sfxGap) return;
  lastSound = R.t;
  audio('sfx', id, arg);
}

/**
 * Begins the moment of the ribbon; false when nobody would see it, and the caller celebrates in its own way. While he is away the neighbours
 * cut it: no site vanishes from the picture.
 */
export function open16(kind: SiteKind, id: string): boolean {
  if (!live() || R.scene !== 'station' || R.carMode) return false;
  const cycle = cycleAt(kind, id);
  const near = !!cycle && (!!R.robot.job || R.t - (R.j16last ?? Number.NEGATIVE_INFINITY) < AT_WORK);
  const o: SiteRecord = { st: 'done', p: 1, pl: {}, ph: PHASES.length - 1 };
  R.open16 = { kind, id, o, until: R.t + openSec, rib: !near };
  if (R.j16) R.j16.re = true;
  if (!near && !R.night) audio('sfx', 'ribbon');
  return true;
}

/** Back from an absence, he looks at how far it has got. */
export function back16(): void {
  const site = site16();
  if (!site || site.done) return;
  const { phase } = phaseAt(site.o.p);
  if (has(site.sd, phase)) v12Push(`b16${phase}`, null, null, 2);
}
