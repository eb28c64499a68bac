// What the painters of the station, its props and its building sites have in common, in both layouts: where things stand, and the
// pooled items that join the actors' depth order.
import { clamp } from '../../../art/kit';
import { P } from '../../../art/pixels';
import { s16 } from '../../../art/station/site';
import type { SiteRef } from '../../../art/station/site/reference';
import type { Ctx } from '../../../art/surface';
import type { Passenger, SiteJob, SiteView, View } from '../../../core/records/view';
import { LEFT_OUT } from '../../page/box';
import { inWide, TALL_W } from '../../surface';
import { PROPF0, S16, type SiteItem } from '../../traces';
import type { Anchored } from '../../types';
import { mapX, zY } from '../metrics';
import { besideTrain, isGreat, wLay } from './layout';
import { spArt } from './specials/pictures';

/** Draws a sprite with its anchor column at X and its last row on G. */
export function blit(x: Ctx, sprite: Anchored, X: number, G: number): void {
  x.drawImage(sprite.c, X - sprite.ax, G - sprite.c.height + 1);
}

/** Rows between the far walking row and the ground of a prop. */
const FOOT: ReadonlyMap<string, number> = new Map([
  ['crows', 3],
  ['sparrows', 5],
  ['cat', 1],
  ['dog', 2],
  ['laundry', -2],
  ['vending', -2],
  ['bicycle', 0],
  ['bench', -1],
  ['bird_feeder', 0],
]);
export const propY = (id: string, i: number): number => (PROPF0.y ?? wLay().f0) + (FOOT.get(id) ?? 1 + (i % 3));

/** Half the vending machine's width: it alone would hide a short train. */
const VENDING = 6;
/** The column of a prop in the layout being drawn. */
export const propX = (id: string, x: number): number =>
  Math.round(inWide && id === 'vending' ? besideTrain(mapX(x), VENDING) : mapX(x));

/** The building sites of the station; null when nothing is being built. */
export function s16List({ station }: View): readonly SiteView[] | null {
  if (station?.sites?.length) return station.sites;
  return station?.site ? [station.site] : null;
}

/** Ground rows of the tall view's building strip, before the line. */
export const TG = (z?: number | null): number => Math.floor(226 - 18 * clamp(z ?? 0.6, 0, 1) + 0.5);
/** A tall column in the layout being drawn. */
export const s16X = (x: number, wide: boolean): number => Math.floor((wide ? mapX(x) : x) + 0.5);
/** The columns of the tall scene that a narrow window shows, too, with one to spare. */
const [SHOWN_FROM, SHOWN_TO] = [LEFT_OUT + 1, TALL_W - LEFT_OUT - 1];
/** The column nearest to this one on which a picture stands there whole. The bell tower leaves the large shrine its room: half of it shows. */
export const wholeAt = (id: string, X: number, { ax, c }: Anchored): number =>
  id === 'bell_tower' ? X : Math.max(SHOWN_FROM + ax, Math.min(SHOWN_TO - c.width + ax, X));
/** The ground row of a depth in the layout being drawn. */
export const s16Y = (z: number | undefined, wide: boolean): number => (wide ? zY(z ?? 0.6) : TG(z));

const kindOf = (site: { kind?: string }) => site.kind || 'building';

/** What the finished building will look like, with its measures. */
export function s16Ref({ kind, id }: SiteView, view: View, wide: boolean): SiteRef | null {
  const season = view.season || 'autumn';
  if (kind !== 'ward' && isGreat(id)) {
    const { c } = spArt(id, season);
    const measured = s16.measure(c);
    // Trees are never of bare timber.
    return measured && id === 'sakura_row' ? { ...measured, raw: c } : measured;
  }
  return s16.ref(kind === 'ward' ? 'ward' : 'building', id, season, wide);
}

/** The robot's work, when it is at this site. */
export function s16Job({ robot }: View, site: SiteView): SiteJob | null {
  const job = robot?.job;
  return job && job.site === site.id && kindOf(job) === kindOf(site) ? job : null;
}

/** The next item of the frame's depth list, in a record of the pool. */
export function s16Item(kind: string, X: number, wy: number, z: number): SiteItem {
  let item = S16.items[S16.n];
  if (!item) {
    item = { s16: true, kind, X, wy, z, a: null, b: null, c: 0, d: 0 };
    S16.items.push(item);
  }
  S16.n++;
  item.kind = kind;
  item.X = X;
  item.wy = wy;
  item.z = z;
  item.a = item.b = null;
  item.c = item.d = 0;
  return item;
}

/** A guest on the strip's platform, drawn among all others when his row comes; `seen` is how much of him is. */
export function standsAmong(who: Partial<Passenger>, seen = 1): void {
  const item = s16Item('res', who.x!, who.y!, who.z!);
  item.a = who;
  item.d = 1 - seen;
}

/** What a yokai helper brings along. */
export const YOKAI_LOAD: ReadonlyMap<string, string> = new Map([
  ['kodama', 'sapling'],
  ['kappa', 'water'],
  ['bakezori', 'nails'],
  ['ittan_momen', 'cloth'],
  ['tanuki', 'leaf'],
  ['nurikabe', 'stone'],
  ['warashi', 'leaf'],
]);

/** A thing carried in the hands of whoever stands at X, Y. */
export function s16Held(x: Ctx, kind: string, X: number, Y: number, dir?: number): void {
  const { c, ax, ay } = s16.held(kind);
  const hands = Y - (kind === 'plank' || kind === 'log' ? 19 : 14);
  x.drawImage(c, X + ((dir ?? 1) < 0 ? -3 : 3) - ax, hands - ay);
}

/** Clapping hands over a head; helpers clap apart from each other. */
export function s16Clap(x: Ctx, X: number, Y: number, t: number, id: string): void {
  if ((4 * t + id.length) % 2 >= 0.5) return;
  P(x, X - 2, Y - 24, '#ffffff');
  P(x, X + 2, Y - 24, '#ffffff');
  P(x, X, Y - 26, '#fff2a0');
}

/** He works at a site, which the full window then shows before the line. */
export const s16TallOn = (view: View): boolean =>
  view.scene === 'station' && !!view.robot?.job?.site && s16List(view) !== null;
