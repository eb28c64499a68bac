// What stands on the strip's platform, as columns that are taken there. Who finds room beside it is the matter of room.ts and his-room.ts.
import type { View } from '../../../core/records/view';
import { V8N } from '../../night/wards/record';
import { S16 } from '../../traces';
import { boxColumn } from '../finds/room';
import { F13 } from '../moments/holidays/set';
import { BRD } from '../station/board/picture';
import { choreColumn } from '../station/chores/table';
import { eachCosyColumn } from '../station/decorations';
import { SLAY, teaColumn } from '../station/layout';
import { propX, s16List, s16X } from '../station/site-things';
import { hasProp } from '../station/station-state';
import type { Ground } from './ground';

/** Half the width of each. */
const TABLE = 18;
export const LETTERS = 5;
const PILE = 9;
const HOLIDAY = 20;
const SHELF = 16;
const WORKBENCH = 18;
const WASHING = 13;
const VENDING = 6;
const NOODLE_STAND = 17;
/** With what lies and stands around it: nobody waits between two piles. */
const SITE = 24;
/** A post takes its own column alone. */
export const POST = 0;
/** From a lamp's column to its post. */
const LAMP_POST = 5;

function takeSiteThings(by: Ground, ...kinds: string[]): void {
  for (let i = 0; i < S16.n; i++) if (kinds.includes(S16.items[i].kind)) by.take(S16.items[i].X, PILE);
}

/** The tea table, and what stands before everybody: the post box, and the paper lantern in which the tame yokai live. */
export function takeFixed(by: Ground, { station, f22 }: View): void {
  if (hasProp(station, 'tea_table')) by.take(teaColumn(), TABLE);
  if (f22?.mail) by.take(boxColumn(f22.mail.x) + LETTERS, LETTERS);
  takeSiteThings(by, 'shelter');
}

/** Half the width of what hides legs and a cat; of the vegetable beds, of one. */
const HIDES: Readonly<Record<string, number | undefined>> = { veg_bed: 18, tea_table: 20, workbench: 20 };

/** Each of these; `but` for what he has come to. */
export function takeLow(by: Ground, { station }: View, but?: unknown): void {
  for (const { id, x, beds } of station?.props ?? []) {
    const half = (HIDES[id] ?? 0) * (beds?.length || 1);
    if (half && id !== but) by.take(choreColumn(id, x), half);
  }
}

const ROPE = 'shimenawa';

/** A building site with its carter, the sacred rope between its posts, and what is put up to celebrate the day or the season. */
export function takePutUp(by: Ground, view: View): void {
  if (F13.f) by.take(choreColumn(F13.id), HOLIDAY);
  if (view.station?.gifts13?.length) by.take(choreColumn('gifts13'), SHELF);
  for (const { id, X, o } of V8N.wards) if (id === ROPE) by.take(X, o.c.width / 2);
  eachCosyColumn(view, (x, half) => by.take(x, half));
  for (const { x, done } of s16List(view) ?? []) if (!done) by.take(s16X(x, true), SITE);
  takeSiteThings(by, 'pile', 'horse', 'cart', 'person');
}

/** Those of lamps and roofs: they would grow out of a hat. */
export function takePosts(by: Ground): void {
  for (const lamp of SLAY.lamps) by.take(lamp + LAMP_POST, POST);
  for (const post of SLAY.posts) by.take(post, POST);
}

/** What is as high as people are, and may be behind them where it is crowded; `but` for what he has come to. */
export function takeBig(by: Ground, { station }: View, but?: unknown): void {
  for (const { id, x } of station?.props ?? []) {
    if (id === but) continue;
    if (id === 'workbench') by.take(choreColumn(id, x), WORKBENCH);
    else if (id === 'laundry') by.take(choreColumn(id, x), WASHING);
    else if (id === 'vending') by.take(propX(id, x), VENDING);
  }
  if (BRD.shown) by.take(BRD.x + BRD.ax, BRD.ax);
  if (but !== 'ramen_stand') by.take(SLAY.anchors.ramen_stand ?? 0, NOODLE_STAND);
}
