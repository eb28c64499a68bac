// One tame yokai at the station, whether it lives there or lends a hand at a building site: how it moves, what it carries, and the
// small things that happen around it.
import { ell, P, R } from '../../../../art/pixels';
import { s16 } from '../../../../art/station/site';
import type { Carried } from '../../../../art/station/site/spirits';
import type { Ctx } from '../../../../art/surface';
import { YOKAI_GLOW } from '../../../../art/yokai';
import { rnd } from '../../../../core/chance';
import { onNewGame } from '../../../../core/new-game';
import type { SiteView } from '../../../../core/records/view';
import { air } from '../../../fx/air';
import type { BurstId } from '../../../fx/burst-patterns';
import { burstAt } from '../../../fx/bursts';
import { frame, type SiteItem } from '../../../traces';
import { stepsTo } from '../../figures/aside';
import { siteKey } from '../../figures/columns';
import { type ActorOptions, acYokai, robNear } from '../../figures/people';
import { benchAt } from '../../figures/roofs';
import { stepAside } from '../../figures/room';
import { hitAdd } from '../../metrics';
import { s16X, YOKAI_LOAD } from '../site-things';
import { type Shown, showing, shown } from './memory';
import { shineAt } from './spirit-glow';

/** A friend's record, or a helper's. */
interface Spirit {
  id?: string;
  key?: string;
  kind?: string;
  act?: string;
  hold?: string | null;
  dir?: number;
  moving?: boolean;
}

/** What is kept of each from frame to frame, for every site apart. */
interface Memory {
  species: string;
  /** The name by which its rig knows it. */
  name: string;
  x: number;
  movedAt: number;
  held: Shown<Carried>;
}
const memories = new Map<string, Map<string, Memory>>();
onNewGame(() => memories.clear());

function memoryOf(who: Spirit, site: SiteView | null, X: number): Memory {
  const place = site?.id ?? '';
  let known = memories.get(place);
  if (!known) {
    known = new Map();
    memories.set(place, known);
  }
  const key = who.key ?? who.id ?? '';
  let memory = known.get(key);
  if (!memory) {
    const [species] = (who.kind || who.id || 'kodama').split(':');
    memory = { species, name: `y16${key}${place}`, x: X, movedAt: Number.NEGATIVE_INFINITY, held: shown() };
    known.set(key, memory);
  }
  return memory;
}

function moves(memory: Memory, { moving }: Spirit, X: number, t: number): boolean {
  if (Math.abs(X - memory.x) > 0.2) memory.movedAt = t;
  memory.x = X;
  const since = t - memory.movedAt;
  // The clock may have gone back.
  const lately = since >= 0 && since < (moving === undefined ? 0.25 : 0.15);
  return !!moving || lately;
}

const HOLDING: ReadonlySet<string> = new Set(['help', 'carry', 'hold', 'decorate']);
const LIVELY: ReadonlySet<string> = new Set(['play', 'cheer']);
const FLOATING: ReadonlySet<string> = new Set(['chochin', 'ittan_momen']);
const atWork = (act: string) => act === 'help' || act === 'hold';

/** Nobody walks through the bench. */
function rowOf(X: number, row: number, wide: boolean): number {
  const bench = wide && frame.view ? benchAt(frame.view) : null;
  if (!bench || Math.abs(X - bench[0]) >= 17) return row;
  return row > bench[1] - 12 && row <= bench[1] + 3 ? bench[1] + 4 : row;
}

function carry(ctx: Ctx, who: Spirit, act: string, memory: Memory, X: number, Y: number, t: number): void {
  const load = who.hold || (HOLDING.has(act) ? YOKAI_LOAD.get(memory.species) : null);
  if (!load || (memory.species === 'karakasa' && load === 'umbrella')) return;
  const { c, ax, ay } = showing(memory.held, load, Math.floor(3 * t) & 1, s16.yprop)!;
  ctx.drawImage(c, X - ax, Y - 14 - ay);
}

type Happening = readonly [burst: BurstId, chance: number, x: number, y: number];
function happening(species: string, act: string, moving: boolean, dir: number): Happening | null {
  if (species === 'bakezori' && moving) return ['dust', 0.08, -4 * dir, 0];
  if (species === 'kappa' && act === 'help' && !moving) return ['splash', 0.03, 6 * dir, -10];
  if (act === 'sleep') return ['zzz', 0.012, 4, -20];
  return act === 'decorate' ? ['guide', 0.02, 6 * dir, -6] : null;
}

function smallEffects(species: string, act: string, moving: boolean, dir: number, X: number, Y: number): void {
  if (air.lod < 1) return;
  const now = happening(species, act, moving, dir);
  if (now && rnd() < now[1]) burstAt(now[0], X + now[2], Y + now[3]);
}

/** The strip of cotton holds itself over an open wall. */
function sheet(ctx: Ctx, X: number, Y: number, t: number): void {
  const c = Math.floor(3 * t) % 2;
  ctx.globalAlpha = 0.9;
  R(ctx, X - 6, Y - 18 + c, 12, 1, '#f4f0e4');
  R(ctx, X - 6, Y - 17 + c, 12, 6, '#ece6d6');
  R(ctx, X - 6, Y - 12 + c, 12, 1, '#d8d0bc');
  ctx.globalAlpha = 1;
}

/** Stands in for a yokai without a rig. */
function plain(ctx: Ctx, X: number, Y: number): void {
  R(ctx, X - 3, Y - 8, 7, 8, '#e8f0e0');
  P(ctx, X - 1, Y - 6, '#2a2228');
  P(ctx, X + 1, Y - 6, '#2a2228');
}

const options: ActorOptions = { anim: 'garden', t: 0, dir: 1, z: 0, id: '', fx: false, react: 0, shadow: false };

/** One tame yokai. */
export function s16Yokai(ctx: Ctx, { X: place, wy, z, a, b }: SiteItem, t: number, wide: boolean): void {
  const who = a as Spirit;
  const site = b as SiteView | null;
  const X = wide && !site && frame.view ? stepAside(who.key ?? who.id ?? '', place, t) : place;
  const memory = memoryOf(who, site, X);
  const { species } = memory;
  const act = who.act || 'help';
  const moving = moves(memory, who, X, t);
  const Y = rowOf(X, wy, wide);
  const way = stepsTo(wide ? (who.key ?? who.id ?? '') : siteKey(who as { id: string }));
  let dir = (way || (who.dir ?? 1)) < 0 ? -1 : 1;
  if (species === 'nurikabe' && site && atWork(act) && !moving) dir = s16X(site.x, wide) < X ? -1 : 1;
  if (!FLOATING.has(species)) {
    ctx.globalAlpha = 0.28;
    ell(ctx, X, Y, species === 'nurikabe' ? 7 : 5, 1, '#1a1428');
    ctx.globalAlpha = 1;
  }
  options.anim = moving ? 'come' : LIVELY.has(act) ? 'hit' : 'garden';
  options.t = t;
  options.dir = dir;
  options.z = wide ? z : 0;
  options.id = memory.name;
  options.react = options.anim === 'garden' ? robNear(X, Y, 20) : 0;
  if (!acYokai(ctx, X, Y, species, options)) plain(ctx, X, Y);
  carry(ctx, who, act, memory, X + 5 * dir, Y - (moving ? Math.floor(8 * t) & 1 : 0), t);
  smallEffects(species, act, moving, dir, X, Y);
  if (act === 'glow') shineAt(X, Y - 12, 14, YOKAI_GLOW[species] ?? '#ffcf70', 1);
  else if (species === 'chochin' || species === 'kitsune') {
    shineAt(X, Y - 12, 9, YOKAI_GLOW[species] ?? '#ffcf70', 0.5);
  }
  if (species === 'ittan_momen' && site && atWork(act)) sheet(ctx, X, Y, t);
  if (wide) hitAdd('yokaiFriend', who.key ?? who.id ?? '', X - 8, Y - 22, 16, 22);
}
