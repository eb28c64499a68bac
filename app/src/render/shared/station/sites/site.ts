// A building site itself, flat on the ground: the building as far as it has grown, his ladders and the plank that he stands on, and
// what flies about while he works. What stands around it is sorted among the people: things.ts.
import { clamp, round } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import { s16 } from '../../../../art/station/site';
import type { SiteStage } from '../../../../art/station/site/stages';
import type { Ctx } from '../../../../art/surface';
import type { SiteView, View } from '../../../../core/records/view';
import { burstAt } from '../../../fx/bursts';
import { frame, S16 } from '../../../traces';
import { coming, watchedSince } from '../../coming';
import { siteColumn } from '../../figures/robot-column';
import { hitAdd } from '../../metrics';
import { s16Job, s16Ref, s16X, s16Y, wholeAt } from '../site-things';
import { isMended } from '../station-state';
import { begun, memoryOf, pileOf, type SiteMemory } from './memory';
import { finery } from './opening';

/** Seconds that a finished building stays here after it was first seen done, and in which it then fades into the village. */
const SHOWN = 13;
const FADING = 3;
/** Seconds in which one phase gives way to the next: a whole scaffold is put up or taken down. */
const TURNING = 1.5;
/** Height of a scaffold's deck in the tall view. */
const TALL_DECK = 14;
const DEPTH = 0.84;
const CLIMBED = new Set(['frame', 'walls', 'roof', 'paint']);

/** Measures the finished building and finds the picture of its present state; false when nobody paints it. */
function look(site: SiteView, view: View, wide: boolean, memory: SiteMemory, t: number): boolean {
  const season = view.season || 'autumn';
  if (!memory.ref || memory.season !== season || memory.wide !== wide) {
    memory.ref = s16Ref(site, view, wide);
    memory.season = season;
    memory.wide = wide;
    memory.stage = memory.before = null;
  }
  if (!memory.ref) return false;
  const phase = site.phase || 'deliver';
  const [p, roof, of] = [site.p || 0, site.roof !== false, memory.stageOf];
  if (of.phase !== phase) {
    memory.before = watchedSince(memory.seenAt, t) ? memory.stage : null;
    memory.turnedAt = t;
  }
  memory.seenAt = t;
  if (!memory.stage || of.phase !== phase || of.p !== p || of.roof !== roof) {
    of.phase = phase;
    of.p = p;
    of.roof = roof;
    memory.stage = s16.stage(memory.ref, phase, p, roof);
  }
  return !!memory.stage;
}

function picture(ctx: Ctx, { c, ax }: SiteStage, X: number, G: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.drawImage(c, X - ax, G - c.height + 1);
}

/** The new phase's picture comes over the last one, which only then goes: what both show stays solid. */
function grown(ctx: Ctx, memory: SiteMemory, X: number, G: number, alpha: number, t: number): void {
  const turned = (2 * (t - memory.turnedAt)) / TURNING;
  if (!(turned >= 0 && turned < 2)) memory.before = null;
  if (memory.before) picture(ctx, memory.before, X, G, alpha * Math.min(1, 2 - turned));
  picture(ctx, memory.stage!, X, G, memory.before ? alpha * Math.min(1, turned) : alpha);
  ctx.globalAlpha = alpha;
}

function strength(site: SiteView, memory: SiteMemory, t: number): number {
  if (!site.done) return begun(memory, t);
  if (memory.doneAt < 0 || t < memory.doneAt) memory.doneAt = t;
  // Whoever looks away for a moment sees it fade no later than it goes.
  return clamp(Math.min(memory.doneAt + SHOWN + FADING - t, site.left) / FADING, 0, 1);
}

function noteLadders(view: View, site: SiteView, memory: SiteMemory): void {
  const { ladders } = memory;
  if (memory.phase !== site.phase) {
    memory.phase = site.phase;
    ladders.length = 0;
  }
  if (!s16Job(view, site)?.climb) return;
  const at = 2 * round(view.robot!.x / 2);
  if (ladders.includes(at)) return;
  if (ladders.length > 1) ladders.shift();
  ladders.push(at);
  memory.leaned.set(at, { k: 1, t: Number.NaN });
}

/** Where the picture has him when the game has him at `x`. */
const columnOf = (x: number, wide: boolean) => s16X(wide ? x : siteColumn(x), wide);

function ladder(ctx: Ctx, X: number, G: number, deck: number): void {
  const top = G - deck - 3;
  R(ctx, X - 3, top, 1, G - top + 1, '#b4b058');
  R(ctx, X + 3, top, 1, G - top + 1, '#7a7632');
  for (let y = G - 2; y > top; y -= 3) R(ctx, X - 2, y, 5, 1, '#d2a66c');
}

/** One that he no longer needs is taken away as the scaffold is. */
function drawLadders(
  ctx: Ctx,
  { phase }: SiteView,
  memory: SiteMemory,
  G: number,
  deck: number,
  t: number,
  wide: boolean,
): void {
  const { globalAlpha } = ctx;
  for (const [at, leaned] of memory.leaned) {
    const seen = coming(leaned, CLIMBED.has(phase) && memory.ladders.includes(at), t, TURNING);
    ctx.globalAlpha = seen * globalAlpha;
    if (seen) ladder(ctx, columnOf(at, wide), G, deck);
    else memory.leaned.delete(at);
  }
  ctx.globalAlpha = globalAlpha;
}

/** He stands on a plank of his own, wherever the scaffold's deck ends. */
function plankUnderHim(ctx: Ctx, view: View, site: SiteView, G: number, deck: number, wide: boolean): void {
  const job = s16Job(view, site);
  const { robot } = view;
  if (!robot || !job || !(job.high > 0.05) || job.climb) return;
  const X = columnOf(robot.x, wide);
  const Y = (wide ? s16Y(robot.z ?? DEPTH, true) : G) - round(job.high * deck);
  R(ctx, X - 7, Y + 1, 14, 2, '#d2a66c');
  R(ctx, X - 7, Y + 1, 14, 1, '#ecc890');
  P(ctx, X - 7, Y + 2, '#a87c4c');
  P(ctx, X + 6, Y + 2, '#a87c4c');
}

/** Dust where a material is taken or put down, sawdust while he saws. */
function flying(view: View, site: SiteView, memory: SiteMemory, dt: number, wide: boolean): void {
  if (frame.low) return;
  for (let i = 0; i < site.piles.length; i++) {
    const { kind, n, x, z } = site.piles[i];
    const pile = pileOf(memory, kind, n);
    if (pile.count === n) continue;
    pile.count = n;
    burstAt('dust', s16X(x, wide), s16Y(z, wide) - 1);
  }
  const job = s16Job(view, site);
  if (job?.step !== 'saw' || job.walk || !site.saw) return;
  S16.sawE -= dt;
  if (S16.sawE > 0) return;
  S16.sawE = 0.14;
  burstAt('sawdust', s16X(site.saw.x, wide) + 2, s16Y(site.saw.z, wide) - 10);
}

/** One site with all that happens on it. */
export function s16Site(ctx: Ctx, view: View, site: SiteView, t: number, dt: number, wide: boolean): void {
  const memory = memoryOf(site);
  if (!look(site, view, wide, memory, t)) return;
  const [ref, stage] = [memory.ref!, memory.stage!];
  const alpha = strength(site, memory, t);
  if (alpha <= 0) return;
  const X = wide ? s16X(site.x, wide) : wholeAt(site.id, s16X(site.x, wide), stage);
  const G = s16Y(site.z, wide);
  const deck = wide ? stage.deck : TALL_DECK;
  const half = Math.max(8, (ref.x1 - ref.x0) >> 1);
  if (view.station?.site?.id === site.id) S16.deck = deck;

  ctx.globalAlpha = alpha;
  if (!wide || site.kind === 'ward' || !isMended(site.id)) grown(ctx, memory, X, G, alpha, t);
  noteLadders(view, site, memory);
  drawLadders(ctx, site, memory, G, deck, t, wide);
  plankUnderHim(ctx, view, site, G, deck, wide);
  if (site.phase === 'open') finery(ctx, view, site, memory, X, G, half, t);
  ctx.globalAlpha = 1;

  const high = ref.y1 - ref.y0;
  hitAdd(site.kind === 'ward' ? 'ward' : 'building', site.id, X - half - 2, G - high - 2, 2 * half + 4, high + 3);
  flying(view, site, memory, dt, wide);
}
