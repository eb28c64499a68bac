// The moment when a site becomes a building: banners, the ribbon, and the confetti when it is cut.
import { s16 } from '../../../../art/station/site';
import type { Ctx } from '../../../../art/surface';
import { rnd } from '../../../../core/chance';
import type { SiteView, View } from '../../../../core/records/view';
import { burstAt } from '../../../fx/bursts';
import { coming } from '../../coming';
import { blit, s16Job } from '../site-things';
import type { SiteMemory } from './memory';

/** How far the robot has lifted the scissors when the ribbon falls. */
const SNIP = 0.62;
/** Seconds that the ribbon waits for him while he is busy at the site. */
const PATIENCE = 0.8;
const PARTY = 6;

function mayFall(view: View, site: SiteView, memory: SiteMemory, t: number): boolean {
  const job = s16Job(view, site);
  if (!job) return true;
  if (job.step === 'admire' && job.item === 'ribbon') return job.t >= SNIP;
  return t - memory.doneAt >= PATIENCE;
}

/** Whether the ribbon is cut; confetti flies when it falls, and for a while after. */
function s16Cut(view: View, site: SiteView, memory: SiteMemory, X: number, G: number, t: number): boolean {
  if (!site.done) return false;
  const half = Math.floor(2 * t);
  if (memory.cutAt < 0) {
    if (!mayFall(view, site, memory, t)) return false;
    memory.cutAt = t;
    memory.mark = half;
    burstAt('ribbon16', X, G - 10);
    burstAt('confetti16', X, G - 22);
    burstAt('petals', X - 10, G - 26);
    burstAt('petals', X + 12, G - 24);
  } else if (half !== memory.mark && t - memory.cutAt < PARTY) {
    memory.mark = half;
    burstAt(rnd() < 0.5 ? 'confetti16' : 'petals', X + 40 * rnd() - 20, G - 26);
  }
  return true;
}

/** The opening's share at which each of its things is put up, and the seconds that it takes. */
const FROM = [0.25, 0.55, 0.5];
const PUTTING_UP = 1;

/** `half` is half the building's width. */
export function finery(
  ctx: Ctx,
  view: View,
  site: SiteView,
  memory: SiteMemory,
  X: number,
  G: number,
  half: number,
  t: number,
): void {
  const q = site.done ? 1 : site.p || 0;
  const wind = Math.floor(3 * t) % 4;
  const width = Math.max(16, 2 * half + 6);
  const { globalAlpha } = ctx;
  FROM.forEach((from, i) => {
    const share = coming(memory.finery[i], q > from, t, PUTTING_UP);
    if (!share) return;
    ctx.globalAlpha = share * globalAlpha;
    if (i === 0) blit(ctx, s16.nobori(0, wind), X - half - 8, G);
    else if (i === 1) blit(ctx, s16.nobori(1, wind + 1), X + half + 6, G);
    else ctx.drawImage(s16.ribbon(width, s16Cut(view, site, memory, X, G, t)).c, X - (width >> 1) - 2, G - 14);
  });
  ctx.globalAlpha = globalAlpha;
}
