// What the robot does next at a building site: one cycle of steps for the phase that it is in. How he does them is in work.ts.
import { rnd } from '../../../core/chance';
import { type PileKind, phaseAt, type SitePhase, V16 } from '../../../data/sites';
import type { RobotAnim } from '../../../robot/api';
import { R, state } from '../../records';
import type { BuildSite } from './active';
import { shortOf } from './piles';
import { onGround, type Spot } from './plan';

const { Z } = V16;

export interface SiteStep {
  s: 'fetch' | 'carry' | 'measure' | 'hammer' | 'saw' | 'lift' | 'tile' | 'brush' | 'admire' | 'tea';
  x: number;
  z: number;
  /** Seconds of work at the spot. */
  dur: number;
  anim: RobotAnim;
  hold?: string;
  /** What the picture shows him work with. */
  item?: string;
  /** How far up the scaffold, 0..1. */
  high?: number;
  /** Seconds between two strokes that are heard. */
  hits?: number;
  /** A fetch: what, and where from. */
  take?: PileKind;
  from?: 'cart' | 'pile';
  /** A carry: where to. */
  put?: 'pile' | 'site' | 'saw';
  /** Left out when the fetch before it got nothing. */
  need?: boolean;
  heavy?: boolean;
  /** The careful robot's second measuring. */
  twice?: boolean;
  /** He cuts the ribbon. */
  ribbon?: boolean;
  /** The neighbour who gets his tea. */
  to?: string;
}
type More = Partial<SiteStep>;

/** How his character shows in his work. */
export function traits16() {
  const { brave, kind } = state.robot;
  return { brave: brave > 30, careful: brave < -30, kind: kind > 30 };
}

/** Collects the steps of one cycle at a site. */
class Cycle {
  readonly seq: SiteStep[] = [];
  readonly nature = traits16();

  constructor(readonly site: BuildSite) {}

  at(d: number): Spot {
    return { x: onGround(this.site.sd.x + d), z: Z.site };
  }
  /** Before the site, toward the middle of the station. */
  front(): Spot {
    return { x: onGround(this.site.sd.x + 12 * this.site.sd.side), z: Z.front };
  }
  has(kind: PileKind): boolean {
    return this.site.sd.base[kind] > 0;
  }
  /** The brave work at full height. */
  height(usual: number, brave = 1): number {
    return this.nature.brave ? brave : usual;
  }

  step(s: SiteStep['s'], spot: Spot, dur: number, anim: RobotAnim, more: More): void {
    this.seq.push({ s, x: spot.x, z: spot.z, dur, anim, ...more });
  }
  carry(kind: PileKind, to: Spot, put: SiteStep['put'], need = true): void {
    this.step('carry', to, 1, 'carry', { hold: kind, item: kind, put, need });
  }
  fetch(kind: PileKind, to: Spot, put: SiteStep['put'] = 'site'): void {
    if (!this.has(kind)) return;
    const { x, side, piles } = this.site.sd;
    const pile = piles[kind];
    const by = { x: pile ? pile.x - 3 * side : onGround(x + 16 * side), z: Z.pile + 0.04 };
    this.step('fetch', by, 1.3, 'feed', { item: kind, take: kind, from: 'pile' });
    this.carry(kind, to, put);
  }
  measure(spot: Spot): void {
    const tape = { hold: 'tape', item: 'tape' };
    this.step('measure', spot, 2.4, 'fix', tape);
    if (this.nature.careful) this.step('measure', spot, 2, 'think', { ...tape, twice: true });
  }
  hammer(spot: Spot, dur = 2.6, more: More = {}): void {
    this.step('hammer', spot, dur, 'fix', { hold: 'hammer', item: 'hammer', hits: 0.8, ...more });
  }
  brush(spot: Spot, dur: number, item: string, hits: number, high = 0): void {
    this.step('brush', spot, dur, 'sweep', { hold: 'brush', item, hits, high });
  }
  admire(spot: Spot, dur: number, anim: RobotAnim = 'think', more: More = {}): void {
    this.step('admire', spot, dur, anim, more);
  }
}

function deliver(c: Cycle): void {
  const { o, sd } = c.site;
  let most: PileKind | null = null;
  for (const kind of sd.kinds) if (shortOf(o, sd, kind) > (most ? shortOf(o, sd, most) : 0)) most = kind;
  if (!most) {
    c.admire({ x: onGround(sd.x + 8 * sd.side), z: Z.front }, 2.5);
    return;
  }
  const cart = { x: sd.cart.x - 4 * sd.side, z: Z.cart + 0.04 };
  const pile = { x: sd.piles[most]!.x + 2 * sd.side, z: Z.pile + 0.04 };
  for (let i = 0; i < 2; i++) {
    c.step('fetch', cart, 1.4, 'feed', { item: most, take: most, from: 'cart' });
    c.carry(most, pile, 'pile');
  }
}

function layout(c: Cycle): void {
  for (const d of [-9, 9]) {
    c.measure(c.at(d));
    c.hammer(c.at(d), 1.8, { item: 'stake' });
  }
  if (!c.has('stone')) return;
  c.fetch('stone', c.at(0));
  c.hammer(c.at(0), 2.2, { item: 'stone' });
}

function cut(c: Cycle): void {
  const { saw, side } = c.site.sd;
  const planks = c.has('plank');
  c.fetch(planks ? 'plank' : 'stone', saw, 'saw');
  c.measure(saw);
  if (planks) {
    c.step('saw', saw, 4.8, 'fix', { hold: 'saw', item: 'saw', hits: 2.3, heavy: true });
    c.carry('plank', c.at(-4 * side), 'site', false);
  } else {
    c.hammer(saw, 3.6, { item: 'chisel', hits: 0.7, heavy: true });
    c.carry('stone', c.at(0), 'site', false);
  }
}

function frame(c: Cycle): void {
  if (c.has('log')) {
    c.fetch('log', c.at(-6));
    c.step('lift', c.at(-6), 2.8, 'carry', { hold: 'log', item: 'log', heavy: true });
  }
  c.hammer(c.at(-6), 2.8, { high: c.height(0.4) });
  c.hammer(c.at(6), 2.4, { high: c.height(0.4) });
}

function walls(c: Cycle): void {
  c.fetch(c.has('plank') ? 'plank' : 'stone', c.at(-5));
  c.hammer(c.at(-5), 3.2, { high: c.height(0, 0.5) });
  if (c.has('paper')) {
    c.fetch('paper', c.at(6));
    c.brush(c.at(6), 2.8, 'paper', 1.6);
  } else c.hammer(c.at(6), 2.4);
}

function roof(c: Cycle): void {
  if (!c.site.sd.roof) {
    c.measure(c.at(0));
    c.hammer(c.at(0), 3, { item: 'top', high: c.height(0.6) });
    return;
  }
  for (const d of [-5, 5]) {
    c.fetch('tile', c.at(d));
    c.step('tile', c.at(d), 3, 'fix', { hold: 'tile', item: 'tile', high: c.height(0.7), hits: 1.1 });
  }
}

function paint(c: Cycle): void {
  c.fetch('paint', c.at(-8));
  c.brush(c.at(-8), 4, 'paint', 1.7, c.height(0, 0.5));
  c.brush(c.at(8), 4, 'paint', 1.7);
}

function open(c: Cycle): void {
  if (c.site.done) {
    if (!R.open16?.rib) c.admire(c.front(), 3, 'celebrate', { item: 'ribbon', ribbon: true, hits: 9 });
    c.admire(c.front(), 4, 'wave');
    return;
  }
  for (const d of [-10, 10]) c.hammer(c.at(d), 2, { item: 'flag' });
  c.admire(c.front(), 3);
}

const PLANS: Record<SitePhase, (c: Cycle) => void> = { deliver, layout, cut, frame, walls, roof, paint, open };

/** The kind bring tea to a neighbour who helps. */
function tea(c: Cycle): void {
  if (!c.nature.kind || c.site.done) return;
  const helper = R.h16?.list.find(({ id, act }) => id !== 'carter' && act !== 'tea');
  if (!helper || rnd() >= 0.5) return;
  c.step('tea', c.front(), 3, 'feed', { hold: 'cup', item: 'cup', to: helper.id });
}

/** The robot's next round of steps at a site, for the phase that it is in. */
export function plan16(site: BuildSite): SiteStep[] {
  const phase = site.done ? 'open' : phaseAt(site.o.p).phase;
  const c = new Cycle(site);
  PLANS[phase](c);
  tea(c);
  if (phase !== 'open' && phase !== 'deliver' && rnd() < 0.35) c.admire(c.front(), 1.8);
  return c.seq;
}
