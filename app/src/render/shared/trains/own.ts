// The robot's own train, the same wherever it is shown: carriage by carriage the painted sprite, its wear and upgrades, who sits
// inside, and the small things that change by the moment. Its light and smoke are in own-lights.ts.
import { mk } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { snowOn } from '../../../art/station/snow';
import type { Ctx, Surface } from '../../../art/surface';
import { type OwnCarOptions, ownCar } from '../../../art/trains/own-car';
import { type CarMeta, ownMeta } from '../../../art/trains/records';
import type { View } from '../../../core/records/view';
import { W } from '../../surface';
import { frame } from '../../traces';
import { watchedSince } from '../coming';
import { drawCabRobot } from './cab';
import { doorway } from './doorway';
import { bareVines, fittings, vines } from './fittings';
import { overgrown, ownLayout, ownOpts, type TrainLayout, type TrainLike } from './layout';
import { marksOf, wearOverlay, windowLife } from './windows';

export interface OwnTrainDrawing {
  wf: number;
  lit: boolean;
  robot?: boolean;
  mood?: number;
  t: number;
  doors?: number;
  rattle?: boolean;
  view?: View;
  /** Under way on the line. */
  trip?: boolean;
  /** The picture will be turned: what can be read on the train is turned beforehand. */
  turned?: boolean;
  /** It stands in the snow. */
  snowed?: boolean;
}

const DOOR = 8;

/** One carriage in the drawing under way; refilled for each. */
export interface Car {
  ctx: Ctx;
  train: TrainLike;
  kind: string;
  /** Place in the layout's list, and how many carriages that has. */
  i: number;
  n: number;
  w: number;
  /** Left edge and top row, where it rattles with the drop. */
  x: number;
  y: number;
  meta: CarMeta;
  look: Required<OwnCarOptions>;
  drawing: OwnTrainDrawing;
  /** The next one to the engine that takes passengers. It is in every picture of the train, and so bears the board with the destination. */
  foremost: boolean;
  /** The farthest one from the engine that takes passengers. */
  hindmost: boolean;
}
const car = {} as Car;

/** Sprites by all that changes their look while the paint stays; the art kit's own cache asks for a text each time. */
interface Painted {
  paint: string;
  sprites: Map<number, Surface>;
}
const painted = new Map<string, Painted>();

function spriteOf({ kind, look }: Car): Surface {
  let known = painted.get(kind);
  if (known?.paint !== look.paint) {
    known = { paint: look.paint as string, sprites: new Map() };
    painted.set(kind, known);
  }
  const flags = (look.lamps ? 1 : 0) | (look.flowers ? 2 : 0) | (look.lit ? 4 : 0);
  const key = (((look.tier ?? 7) * 4 + look.wf) * 4 + look.dirt) * 4 + look.cb + 1000 * flags;
  let sprite = known.sprites.get(key);
  if (!sprite) {
    sprite = ownCar(kind, look);
    known.sprites.set(key, sprite);
  }
  return sprite;
}

/** Carriages with their overlay on them, by the bare carriage: two pictures to copy would cost twice as much. */
const dressed = new WeakMap<Surface, { overlay: Surface; whole: Surface }>();

function bodyOf(c: Car): Surface {
  const bare = spriteOf(c);
  const overlay = wearOverlay(c);
  if (!overlay) return bare;
  let known = dressed.get(bare);
  if (known?.overlay !== overlay) {
    const whole = mk(bare.width, bare.height);
    whole.getContext().drawImage(bare, 0, 0);
    whole.getContext().drawImage(overlay, 0, 0);
    known = { overlay, whole };
    dressed.set(bare, known);
  }
  return known.whole;
}

const snowed = new WeakMap<Surface, Surface>();
function underSnow(body: Surface): Surface {
  let white = snowed.get(body);
  if (!white) {
    white = mk(body.width, body.height);
    white.getContext().drawImage(body, 0, 0);
    snowOn(white, false);
    snowed.set(body, white);
  }
  return white;
}

/** What a carriage looked like before it was washed, mended, scratched, rebuilt or fitted with something: in the player's sight it turns into the new look little by little. */
interface Former {
  kind: string;
  scene: string;
  wear: number;
  t: number;
  body: Surface | null;
  was: Surface | null;
  since: number;
}
const formers: Former[] = [];
const TURNS = 4;

/** How much of the new look is seen. */
function shareOfNew({ i, kind, look, train, drawing: { t } }: Car, body: Surface): number {
  formers[i] ??= { kind: '', scene: '', wear: 0, t: 0, body: null, was: null, since: 0 };
  const one = formers[i];
  const wear = ((marksOf(train) * 8 + (look.tier ?? 7)) * 4 + look.cb) * 4 + look.dirt;
  const watched = one.kind === kind && one.scene === frame.scene && (t === one.t || watchedSince(one.t, t));
  if (!watched || t - one.since > TURNS) one.was = null;
  if (watched && one.wear !== wear) {
    one.was = one.body;
    one.since = t;
  }
  one.kind = kind;
  one.scene = frame.scene;
  one.wear = wear;
  one.t = t;
  one.body = body;
  return one.was ? (t - one.since) / TURNS : 1;
}

function drawBody(c: Car): Surface {
  const { ctx, x, y, i, drawing } = c;
  const body = bodyOf(c);
  const share = frame.stateless ? 1 : shareOfNew(c, body);
  const { globalAlpha } = ctx;
  if (share < 1) {
    const was = formers[i].was!;
    ctx.drawImage(drawing.snowed ? underSnow(was) : was, x, y);
    ctx.globalAlpha = globalAlpha * share;
  }
  ctx.drawImage(drawing.snowed ? underSnow(body) : body, x, y);
  ctx.globalAlpha = globalAlpha;
  return body;
}

/** The opening grows to both sides of the door's middle. */
function door({ ctx, x, meta, look, drawing }: Car, top: number): void {
  if (!meta.door || !drawing.doors) return;
  const open = Math.round(Math.max(0, Math.min(1, drawing.doors)) * DOOR);
  const [dx, dy, , h] = meta.door;
  if (open) doorway(ctx, x + dx + 4 - (open >> 1), top + dy, open, h, look.lit);
}

function drawCar(c: Car, top: number): void {
  const { ctx, x, i, n, w, kind, meta, drawing, train } = c;
  const body = drawBody(c);
  windowLife(c);
  fittings(c);
  if (i < n - 1) R(ctx, x + w, top + 31, 2, 2, '#2a2a30');
  door(c, top);
  if (overgrown(train)) (drawing.snowed ? bareVines : vines)(ctx, body, x, top, train!.vines!, i);
  if (kind === 'loco' && drawing.robot && meta.cab) {
    const moving = drawing.rattle ?? drawing.view?.trainState?.moving ?? false;
    const [left, up] = meta.cab;
    drawCabRobot(ctx, x + left, c.y + up, c.look.tier, drawing.t, drawing.mood ?? 0, moving);
  }
}

/** Draws the whole train with its left edge at `x0` and its wheels on the row `rail`. */
export function drawOwnTrain(
  ctx: Ctx,
  train: TrainLike,
  x0: number,
  rail: number,
  drawing: OwnTrainDrawing,
): TrainLayout {
  const layout = ownLayout(train);
  const top = rail - 45;
  car.ctx = ctx;
  car.train = train;
  car.drawing = drawing;
  car.look = ownOpts(train, drawing.wf, drawing.lit);
  car.n = layout.list.length;
  const takesPassengers = (kind: string) => kind !== 'loco' && kind !== 'cargo';
  const foremost = layout.list.findLastIndex(({ kind }) => takesPassengers(kind));
  const hindmost = layout.list.findIndex(({ kind }) => takesPassengers(kind));
  for (let i = 0; i < layout.list.length; i++) {
    const { kind, x, w } = layout.list[i];
    const left = x0 + x;
    if (left > W + 2 || left + w < -2) continue;
    // On a worn train now one carriage dips, now another.
    const drop = drawing.rattle && car.look.cb === 0 && (i + Math.floor(7 * drawing.t)) % 4 === 0 ? 1 : 0;
    car.kind = kind;
    car.i = i;
    car.w = w;
    car.x = left;
    car.y = top + drop;
    car.meta = ownMeta(kind, car.look.tier);
    car.foremost = i === foremost;
    car.hindmost = i === hindmost;
    drawCar(car, top);
  }
  return layout;
}
