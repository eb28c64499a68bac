// The building sites of a frame: in the strip at their depth on the platform, in the tall view on the ground before the line, where the
// robot walks down to work.
import { round } from '../../../../art/kit';
import type { Ctx } from '../../../../art/surface';
import { CONFIG } from '../../../../core/config';
import { QM } from '../../../../core/qm';
import type { Passenger, ResidentView, RobotBody, SiteView, View } from '../../../../core/records/view';
import { refill, S16, type SiteItem } from '../../../traces';
import { stepsTo, stepTo } from '../../figures/aside';
import { shownColumn, siteKey } from '../../figures/columns';
import { atSite, crossing, feetRow, seenAtFoot, worksAtSite } from '../../figures/footing';
import { walkThere } from '../../figures/robot-column';
import { s16Item, s16List, TG } from '../site-things';
import { s16Friends } from './friends';
import { s16Site } from './site';
import { s16Draw, s16Props } from './things';

function reset(): void {
  S16.n = 0;
  S16.glow.length = 0;
  S16.hset.clear();
}

/** What those do and hold who lend a hand at a site. */
function noteResidents({ helpers }: SiteView): void {
  for (let i = 0; i < helpers.length; i++) if (helpers[i].resident) S16.hset.set(helpers[i].id, helpers[i]);
}

/** The building sites in the strip. */
export function s16Wide(ctx: Ctx, view: View, t: number, dt: number): void {
  reset();
  S16.deck = 0;
  const list = s16List(view);
  for (let i = 0; list && i < list.length; i++) {
    s16Site(ctx, view, list[i], t, dt, true);
    s16Props(view, list[i], t, true);
    noteResidents(list[i]);
  }
  s16Friends(ctx, view, t, true);
}

/** One figure for each resident at the tall sites, by their place in the frame. */
const people: Partial<Passenger>[] = [];
let shown = 0;

/** A neighbour who lends a hand, or comes back from there. */
function addResident(one: ResidentView, t: number): void {
  people[shown] ??= {};
  const who = people[shown++];
  const way = stepsTo(siteKey(one));
  who.id = one.id;
  who.x = round(shownColumn(one));
  // He may come from a bench.
  who.y = stepTo(`row of ${one.id}`, feetRow(one), 0, t);
  who.dir = way || one.dir;
  who.anim = way || crossing(one) ? 'walk' : one.anim;
  who.look = one.look;
  const item = s16Item('res', who.x, who.y, one.z);
  item.a = who;
  item.b = one.hold;
  item.c = S16.hset.get(one.id)?.act === 'cheer' ? 1 : 0;
  item.d = 1 - seenAtFoot(one);
}

const FEET = CONFIG.LAYOUT.feetY;
const DEPTH = 0.84;
/** Rows a second on his way down to the site and back up. */
const STRIDE = 60;
const him = {} as RobotBody;
let goesDown = false;

/** How far below the platform he is; positive on the way down. */
function walkDown(view: View, t: number): number {
  const target = worksAtSite(view) ? TG(view.robot?.z ?? DEPTH) - FEET : 0;
  const passed = t - S16.tallT;
  S16.tallT = t;
  if (passed < 0 || passed > 1) S16.tallOff = target;
  // While he puts one thing away and takes up the next his feet stay where they are; that he does so shows one picture later.
  const stands = !target === goesDown || (QM.Robot?.rooted().left ?? 0) > 0;
  goesDown = !!target;
  const step = stands ? 0 : STRIDE * Math.min(0.1, Math.max(0, passed));
  const way = target - S16.tallOff;
  S16.tallOff += Math.max(-step, Math.min(step, way));
  return target;
}

function addRobot(view: View, target: number): void {
  const { robot } = view;
  // Whoever else draws him has asked before this frame: in the one in which he is back he is still drawn here.
  const wasOn = S16.tallOn;
  S16.tallOn = worksAtSite(view) || Math.abs(S16.tallOff) > 0.5;
  if (!(wasOn || S16.tallOn) || !robot) return;
  refill(him, robot);
  him.x = shownColumn(robot);
  him.y = Math.max(feetRow(robot), robot.y + round(S16.tallOff));
  const way = target - S16.tallOff;
  if (Math.abs(way) > 1) him.anim = way > 0 ? 'walk_down' : 'walk_up';
  walkThere(him);
  const item = s16Item('robot', round(him.x), him.y + round(14 * (robot.job?.high ?? 0)), DEPTH);
  item.a = him;
  // Farther down he has been in sight for long.
  item.c = him.y > feetRow(robot) ? 1 : seenAtFoot(robot);
}

/** By ground row, the far ones first; the pool is sorted in place, so that no list is made. */
function sortItems(): void {
  const { items, n } = S16;
  for (let i = 1; i < n; i++) {
    const item: SiteItem = items[i];
    let at = i;
    for (; at > 0 && items[at - 1].wy > item.wy; at--) items[at] = items[at - 1];
    items[at] = item;
  }
}

/** The building sites in the full window. */
export function s16Tall(ctx: Ctx, view: View, t: number, dt: number): void {
  reset();
  shown = 0;
  if (!view.station) return;
  const list = s16List(view);
  for (let i = 0; list && i < list.length; i++) {
    const site = list[i];
    s16Site(ctx, view, site, t, dt, false);
    s16Props(view, site, t, false);
    noteResidents(site);
  }
  for (const one of view.station.residents) if (atSite(one)) addResident(one, t);
  s16Friends(ctx, view, t, false);
  addRobot(view, walkDown(view, t));
  sortItems();
  for (let i = 0; i < S16.n; i++) s16Draw(ctx, S16.items[i], t);
}
