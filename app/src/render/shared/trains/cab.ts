// The robot at the controls, seen from outside through the cab's window: his rig drawn aside and cut to the glass, or a small head
// where that can't be.
import { hash, smooth } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { slopeOf } from '../../../art/trains/locomotives';
import { ownMeta, type Tier } from '../../../art/trains/records';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { RigParams } from '../../../robot/params';
import { newDesk } from '../../interior/desk/hands';
import { env } from '../../light/env';
import { shared } from '../../page/shared';
import { reportOnce } from '../../paint';
import { inTunnel } from '../../ride/tunnels/answers';
import { frame, RIDE } from '../../traces';
import { lastLook } from '../figures/robot-record';
import type { Light } from './light';

const SHEET_W = 40;
const SHEET_H = 48;
const FOOT_X = 20;
const FOOT_Y = 44;
let sheet: Surface | null = null;

const nearHand: [number, number] = [7, -12];
const desk = newDesk(nearHand, [6, -13], 2);
const ask: RigParams = { anim: 'drive', dir: 1, scale: 1, id: 'cabout', shadow: false, seat: 8, name: '', cab: desk };

/** 1 between a and b, 0 outside, with soft edges of width e. */
export const winU = (u: number, a: number, b: number, e: number) => Math.min(smooth((u - a) / e), smooth((b - u) / e));

/** At a platform he leans to the glass; under way he looks ahead, now and then aside, and calls the signals. */
function posture(t: number, moving: boolean): void {
  const called = moving ? winU((0.0023 * RIDE.d) % 1, 0.52, 0.74, 0.04) : 0;
  desk.pt = called;
  desk.call = called > 0.6;
  desk.turn = moving ? 0.82 : 0.3;
  desk.lean = moving ? 0 : -0.5;
  nearHand[0] = moving ? 7 : 3;
  nearHand[1] = moving ? -12 : -9;
  if (!moving) {
    desk.lx = hash(Math.floor(t / 3.1)) < 0.5 ? -1 : 0;
    desk.ly = 1;
  } else {
    desk.lx = called > 0.3 || winU(t % 7.3, 4.6, 5.8, 0.15) <= 0.5 ? 1 : 0;
    desk.ly = called > 0.3 ? -1 : 0;
  }
}

function fillLook(t: number, mood: number): boolean {
  const robot = frame.view?.robot ?? lastLook.of;
  if (!robot) return false;
  ask.t = t;
  ask.mood = mood;
  ask.parts = robot.parts;
  ask.colors = robot.colors;
  ask.wear = robot.wear;
  ask.rust = robot.rust ?? 0;
  ask.paint = robot.paint;
  ask.glow = env.dark <= 0.3 ? 0 : Math.min(1, (env.dark - 0.3) / 0.45);
  return true;
}

/** The dials light his face from below, the cab's lamp his cap. */
function instruments(x: Ctx, top: number, strength: number): void {
  if (strength <= 0.02) return;
  x.globalCompositeOperation = 'source-atop';
  for (let j = 0; j <= 8; j++) {
    x.globalAlpha = Math.min(0.55, strength * (0.08 + 0.05 * j));
    R(x, 0, top + j, SHEET_W, 1, '#7affc0');
  }
  x.globalAlpha = 0.3 * Math.min(1, strength);
  R(x, 0, 0, SHEET_W, top, '#ffd890');
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}

/** The engine's window lies this far from where the ride has come to. */
const WINDOW = 122;
const inTunnelNow = () => inTunnel(RIDE.d, WINDOW);

function glints(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  ctx.globalAlpha = 0.22;
  R(ctx, x, y, 1, 3, '#ffffff');
  P(ctx, x + 1, y, '#ffffff');
  R(ctx, x + w - 2, y + h - 1, 2, 1, '#ffffff');
  ctx.globalAlpha = 1;
}

/** Seconds for which he is kept as he was drawn: ten pictures a second show all that he does there. */
const BEAT = 0.09;
const drawn = { at: Number.NaN, moving: false, tier: null as Tier, headX: 0, headTop: 0 };

const cabOf = (tier: Tier) => ownMeta('loco', tier).cab!;

/** His hat doesn't stick out through a roof that slopes. `left` and `top` are the picture's corner on the engine. */
function keepUnderRoof(picture: Ctx, left: number, top: number): void {
  const roof = slopeOf(drawn.tier);
  if (!roof) return;
  for (let x = 0; x < SHEET_W; x++) picture.clearRect(x, 0, 1, roof(left + x) + 1 - top);
}

/** Draws him aside; false where his rig can't be had. */
function paintAside(tier: Tier, t: number, mood: number, moving: boolean): boolean {
  const rig = QM.Robot;
  const { CAB } = CONFIG;
  if (!rig?.draw || !rig.last || !CAB.on || !CAB.out || !fillLook(t, mood)) return false;
  posture(t, moving);
  sheet ??= new Surface(SHEET_W, SHEET_H);
  const aside = sheet.getContext();
  aside.clearRect(0, 0, SHEET_W, SHEET_H);
  rig.draw(aside, FOOT_X, FOOT_Y, ask);
  const [headX, headTop] = rig.last.head;
  const dusk = env.dark > 0.25 ? (env.dark - 0.25) * 1.2 : 0;
  instruments(aside, headTop, moving && dusk < 0.8 && inTunnelNow() ? 0.8 : dusk);
  // A photo's robot is nobody to be shown later.
  Object.assign(drawn, { at: frame.stateless ? Number.NaN : t, moving, tier, headX, headTop });
  const [x, y, w] = cabOf(tier);
  keepUnderRoof(aside, ...sheetAt(x, y, w, moving));
  return true;
}

/** He before the lamplit wall of his cab: since when, and by how much he leans out to the right and the top. */
const inGlass = { picture: new Surface(32, 32), of: Number.NaN, at: Number.NaN, lean: 0 };

function keepInGlass(ww: number, wh: number, lean: number, t: number): void {
  inGlass.at = t;
  if (inGlass.of === drawn.at) return;
  Object.assign(inGlass, { of: drawn.at, lean });
  const x = inGlass.picture.getContext();
  x.clearRect(0, 0, 32, 32);
  x.save();
  x.beginPath();
  x.rect(0, 0, ww + lean, wh + lean);
  x.clip();
  R(x, 0, lean, ww, wh, LAMPLIT);
  x.drawImage(sheet!, ...sheetAt(0, lean, ww, drawn.moving));
  x.restore();
  const [left, top] = cabOf(drawn.tier);
  keepUnderRoof(x, left, top - lean);
}

/** From this darkness on his cab is lit. */
const DUSK = 0.1;
/** The cab's wall behind him. */
const LAMPLIT = '#dc9c50';

/** From dusk on he is seen in his own colours before the lamplit cab; `x` and `y` are the window's corner. After all that shines beside him. */
export function cabLight(light: Light, x: number, y: number, t: number, dark: number): void {
  const strength = Math.min(1, 5 * (dark - DUSK));
  if (inGlass.at === t && strength > 0) light.cover(inGlass.picture, x, y - inGlass.lean, strength);
}

/** Where the sheet lies, so that he sits in the middle of the window with this corner and width. */
const sheetAt = (x: number, y: number, w: number, moving: boolean): [number, number] => [
  Math.round(x + w / 2 - drawn.headX),
  Math.round(y + (moving ? 3 : 2) - drawn.headTop),
];

function atTheControls(
  ctx: Ctx,
  wx: number,
  wy: number,
  tier: Tier,
  t: number,
  mood: number,
  moving: boolean,
): boolean {
  const same = drawn.moving === moving && drawn.tier === tier;
  const fresh = t > drawn.at && t < drawn.at + BEAT && same && !frame.stateless;
  if (!fresh && !paintAside(tier, t, mood, moving)) return false;
  const [, , ww, wh] = cabOf(tier);
  const lean = moving ? 0 : 2;
  ctx.save();
  ctx.beginPath();
  ctx.rect(wx, wy - lean, ww + lean, wh + lean);
  ctx.clip();
  ctx.drawImage(sheet!, ...sheetAt(wx, wy, ww, moving));
  ctx.restore();
  if (env.dark > DUSK) keepInGlass(ww, wh, lean, t);
  glints(ctx, wx, wy, ww, wh);
  return true;
}

type Mark = readonly [x: number, y: number, w: number, h: number, colour: string];
/** What he wears on his head, as far as such a small head can show it. */
const MARKS: Readonly<Record<string, readonly Mark[] | undefined>> = {
  straw_hat: [
    [-1, 1, 10, 1, '#e8c860'],
    [1, -1, 6, 2, '#f0d478'],
    [1, 0, 6, 1, '#c8343e'],
  ],
  onsen_towel: [[1, 0, 6, 1, '#ffffff']],
  neon_antenna: [
    [1, -2, 1, 2, '#ff4ad8'],
    [6, -2, 1, 2, '#4af0ff'],
  ],
  deer_headband: [
    [1, -2, 1, 2, '#8a5a32'],
    [5, -2, 1, 2, '#8a5a32'],
  ],
  fox_mask: [
    [6, 3, 2, 3, '#f8f4ec'],
    [7, 3, 1, 1, '#d8402a'],
  ],
};

/** A head of eight by nine pixels. */
function smallHead(ctx: Ctx, x: number, y: number, t: number, mood: number): void {
  const top = y + (Math.sin(2.2 * t) > 0.6 ? 1 : 0);
  R(ctx, x + 1, top, 6, 2, '#2a3866');
  R(ctx, x, top + 2, 8, 1, '#10162c');
  R(ctx, x, top + 3, 8, 6, '#5f9d8d');
  R(ctx, x + 1, top + 3, 6, 5, '#202a38');
  P(ctx, x + 6, top - 1, '#e8503a');
  const worn = shared.lastWear?.head;
  for (const [mx, my, w, h, colour] of MARKS[worn ?? ''] ?? []) R(ctx, x + mx, top + my, w, h, colour);
  if (t % 3.3 < 0.14) {
    R(ctx, x + 2, top + 5, 4, 1, '#e2962c');
    return;
  }
  P(ctx, x + 2, top + 4, '#ffd45e');
  P(ctx, x + 5, top + 4, '#ffd45e');
  R(ctx, x + 3, top + 6, 2, 1, '#ffd45e');
  const corners = top + (mood > 0.4 ? 5 : 7);
  P(ctx, x + 2, corners, '#e2962c');
  P(ctx, x + 5, corners, '#e2962c');
}

/** Draws him through the cab's window, whose corner is given. */
export function drawCabRobot(
  ctx: Ctx,
  x: number,
  y: number,
  tier: Tier,
  t: number,
  mood: number,
  moving: boolean,
): void {
  try {
    if (atTheControls(ctx, x, y, tier, t, mood, moving)) return;
  } catch (error) {
    reportOnce('the robot in the cab', error);
  }
  smallHead(ctx, x, y, t, mood);
}
