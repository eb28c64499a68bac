// The corner of the platform with the post box: the small things that the robot has bought stand around it, and the rewards of completed
// collections along the front edge. The game asks here where he must stand to open the box.
import { type CornerOptions, LAMPS_LIT, postBox, things } from '../../../art/finds/post-box';
import { REW_W, reward } from '../../../art/finds/rewards';
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import type { FindsView, View } from '../../../core/records/view';
import { HOLIDAY_COLUMN } from '../../../data/holidays';
import { env } from '../../light/env';
import { inWide } from '../../surface';
import { F22H } from '../../traces';
import { WXS } from '../../weather/state';
import { comesIn, goesOut } from '../coming';
import { beforeParked, behindWards, rowBeforeTrain, type Side } from '../figures/footing';
import { hitAdd, mapX, unmapX } from '../metrics';
import { celebrates, holidayColumn } from '../moments/holidays/tall-column';
import { s16TallOn } from '../station/site-things';
import { findBeforeTrain, findOnPostBox } from './find';
import { shine } from './lights';
import { boxColumn, f22Free, MIDDLE } from './room';

/** Another game has another box, or none. */
onNewGame(() => Object.assign(F22H, { on: false, box: null, bm: null, sm: null }));

const column = (x: number) => round(inWide ? mapX(x) : x);

const options: CornerOptions = { t: 0, dark: 0, snow: false };
const NO_WIDTH = 10;

function rewards(ctx: Ctx, { rewards: ids, rx }: FindsView, ground: number): void {
  const { globalAlpha } = ctx;
  for (let i = 0; i < ids.length; i++) {
    const at = rx[ids[i]];
    if (at === undefined) continue;
    const width = REW_W[ids[i]] ?? NO_WIDTH;
    const left = column(at) - (width >> 1);
    const X = inWide ? f22Free(left, width) : left;
    ctx.globalAlpha = globalAlpha * comesIn(ids[i], options.t);
    reward(ctx, ids[i], X, ground, options);
    if (ids[i] === 'yokai_lamp') shine(X + 3, ground - 9, 7, '#7ad8ff', false);
  }
  ctx.globalAlpha = globalAlpha;
}

const spot: [number, number] = [0, 0];

/** Columns from the box's left to where the robot stands. */
const STAND_STRIP = 21;
const STAND_TALL = 16;

/** The corner's row on the full window's platform. It stands farther back than everybody. */
export const TALL_CORNER = 166;
/** The first row beyond the line in the full window. Nobody puts a post box on the rails. */
const GRASS = 197;
/** The row before the wards, which would hide it there. */
const BEFORE_WARDS = 216;
/** There a holiday's things would hide the box: it stands between them and the robot, who stops beside them anyway. */
const BESIDE_HOLIDAY = 60;
/** Where the box stands on the grass or last stood, and how much of it is seen there; the rest is on the platform. */
const onGrass = { x: 0, row: GRASS, seen: 0 };

function boxAndThings(ctx: Ctx, f22: FindsView, X: number, ground: number, seen: number, before: boolean): void {
  ctx.globalAlpha = seen;
  things(ctx, f22, X, ground, options);
  if (options.dark > LAMPS_LIT && f22.own.includes('andon')) shine(X + 20, ground - 5, 7, '#ffcf6a', before);
  postBox(ctx, X, ground, !!f22.mail?.flag, !!f22.mail?.open, options.t);
  ctx.globalAlpha = 1;
}

/**
 * In the full window a parked train hides the box, or him alone as he opens it: then it stands before the line, too. While he works at a
 * site there it would hide him.
 */
function comesAcross(view: View, X: number, ground: number): boolean {
  if (view.robot?.target?.id === 'postbox') return beforeParked(X + STAND_TALL);
  return rowBeforeTrain(X, ground) !== ground && !s16TallOn(view);
}

/** The post box with all that stands around it, and the rewards. */
export function f22Station(ctx: Ctx, view: View, t: number, ground: number): void {
  F22H.box = null;
  const { f22 } = view;
  if (!f22?.mail) return;
  const X = inWide ? boxColumn(f22.mail.x) : round(f22.mail.x) - MIDDLE;
  options.t = t;
  options.dark = env.dark;
  options.snow = view.season === 'winter' && WXS.kind === 'snow';
  rewards(ctx, f22, ground);
  F22H.boxBefore = !inWide && comesAcross(view, X, ground);
  if (F22H.boxBefore) {
    onGrass.x = celebrates(view) && holidayColumn(view) === HOLIDAY_COLUMN.left ? BESIDE_HOLIDAY : X;
    onGrass.row = behindWards(onGrass.x + MIDDLE, view) ? BEFORE_WARDS : GRASS;
  }
  onGrass.seen = inWide ? 0 : (F22H.boxBefore ? comesIn : goesOut)('post box before the train', t);
  if (onGrass.seen < 1) boxAndThings(ctx, f22, X, ground, 1 - onGrass.seen, false);
  spot[0] = F22H.boxBefore ? onGrass.x : X;
  spot[1] = F22H.boxBefore ? onGrass.row : ground;
  F22H.box = spot;
  F22H.bm = inWide ? unmapX(X + MIDDLE) : X + MIDDLE;
  F22H.sm = inWide ? unmapX(X + STAND_STRIP) : X + STAND_TALL;
  hitAdd('f22box', 'box', spot[0] - 3, spot[1] - 20, 15, 22);
  if (inWide) findOnPostBox(ctx, f22.find, t);
}

/** In the full window, once the train is drawn: what it would hide. What wards would hide as well comes after them. */
export function f22Before(ctx: Ctx, view: View, t: number, side: Side): void {
  if ((onGrass.row === BEFORE_WARDS ? 'nearest' : 'before') !== side) return;
  if (view.f22?.mail && onGrass.seen) boxAndThings(ctx, view.f22, onGrass.x, onGrass.row, onGrass.seen, true);
  findBeforeTrain(ctx, view, t, false);
}

/** The tall columns of the post box and of whoever opens it; null while there is none. */
export const f22Box = (): { x: number; stand: number } | null =>
  F22H.bm === null || F22H.sm === null ? null : { x: F22H.bm, stand: F22H.sm };
