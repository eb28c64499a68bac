// A portrait of anybody: the living figures' own painters where there are any, busts painted by hand or from a look otherwise, and a
// dark shape of those whom the player hasn't met. Each is painted once and then only copied; the robot is painted at the size wanted.
import type { Look } from '../../actors/look';
import { contextOf, makeCanvas, type PageCanvas } from '../../art/canvas';
import { get, mk } from '../../art/kit';
import { lookKey, lookOf, passengerLook } from '../../art/looks';
import type { PassengerPose } from '../../art/passengers';
import { R } from '../../art/pixels';
import { type Ctx, Surface } from '../../art/surface';
import { byId } from '../../core/config/shapes';
import { QM } from '../../core/qm';
import type { Wear } from '../../core/records/state';
import type { RobotBody } from '../../core/records/view';
import { shared } from '../page/shared';
import { acOk, acYokai } from '../shared/figures/people';
import { frame } from '../traces';
import { asShape, type Bust, SIZE } from './kit';
import { foxlady, granny, salaryman, student, traveler } from './locals';
import { lookPortraitFn } from './look-bust';
import { robot } from './robot';
import { kitsune, kodama, nekomata, tanuki, warashi } from './spirits';
import { spriteBusts } from './sprite-busts';
import { bakezori, chochin, kappa, karakasa, tengu } from './things-alive';

export interface PortraitOptions {
  /** A dark shape in place of the picture. */
  silhouette?: boolean;
  robot?: Partial<RobotBody> | null;
  anim?: string;
  t?: number;
  wear?: Partial<Wear> | null;
  look?: Look | null;
  expr?: string;
  emote?: string;
  bg?: boolean;
  frame?: boolean;
}
type Target = PageCanvas | Surface;

export const PORTRAIT = byId<string, Bust>({
  granny,
  student,
  salaryman,
  traveler,
  foxlady,
  robot: (ctx) => robot(ctx),
  tanuki,
  warashi,
  kodama,
  kitsune,
  karakasa,
  bakezori,
  chochin,
  kappa,
  nekomata,
  tengu,
  ...spriteBusts,
});

const SLOTS = ['head', 'neck', 'back', 'badge'] as const;
const NOTHING_WORN = ',,,';
const wearKey = (wear: Partial<Wear> | null | undefined) => SLOTS.map((slot) => wear?.[slot] || '').join();

/** He himself, also while one looks into his train, or while he is nowhere in the picture. */
const robotOf = (options: PortraitOptions): Partial<Pick<RobotBody, 'parts' | 'colors' | 'wear' | 'mood' | 'rust'>> =>
  options.robot ?? frame.view?.robot ?? frame.view?.car?.robot ?? QM.Game?.state?.robot ?? {};
const wearOf = (options: PortraitOptions): Partial<Wear> | null =>
  'wear' in options ? (options.wear ?? null) : (robotOf(options).wear ?? shared.lastWear);

const crisp = <T extends Target>(canvas: T): T => {
  if (!(canvas instanceof Surface)) canvas.style.imageRendering = 'pixelated';
  return canvas;
};

/** The robot by his own rig, which fills the whole canvas; null where that can't be done. */
function robotByRig(canvas: Target | null | undefined, options: PortraitOptions): Target | null {
  const paint = QM.Robot?.portrait;
  if (!paint) return null;
  const { parts, colors, mood, rust } = robotOf(options);
  const target = canvas ?? makeCanvas(SIZE, SIZE);
  const who = { parts, colors, wear: wearOf(options), mood: mood ?? 0.3, rust: rust || 0 };
  const pose = { anim: options.anim || 'idle', t: options.t || 0.4, dir: 1, holding: null, scale: 1, noState: true };
  try {
    return crisp(paint(target, { ...who, ...pose } as Parameters<typeof paint>[1]));
  } catch {
    return null;
  }
}

function personByRig(look: Look, canvas: Target | null | undefined, o: PortraitOptions): Target | null {
  const paint = QM.Actors?.portrait;
  if (!paint || !acOk('person')) return null;
  const wishes = { expr: o.expr ?? o.emote ?? 'smile', silhouette: !!o.silhouette, bg: o.bg, frame: o.frame };
  try {
    return canvas ? paint(look, canvas, wishes) : paint(look, null, wishes);
  } catch (error) {
    console.warn('QM.Actors.portrait failed — old bust', error);
    return null;
  }
}

/** Where the rig draws a yokai's feet to find out how large it is. */
const FEET = [24, 44] as const;

function drawYokai(ctx: Ctx, id: string, silhouette: boolean): boolean {
  // On both feet, with open eyes.
  const pose = { anim: 'come', t: 0.2, dir: 1, fx: false, shadow: false, scale: 1 };
  const box = acYokai(ctx, ...FEET, id, pose);
  if (!box) return false;
  if (box.w > 0 && box.h > 0) {
    const scale = box.h <= 24 && box.w <= 26 ? 2 : 1;
    const x = Math.round(24 - scale * (box.x - FEET[0] + box.w / 2));
    const y = Math.round(24 - scale * (box.y - FEET[1] + box.h / 2));
    ctx.clearRect(0, 0, SIZE, SIZE);
    if (!acYokai(ctx, x, y, id, { ...pose, shadow: !silhouette, scale })) return false;
  }
  if (!silhouette) return true;
  ctx.globalCompositeOperation = 'source-in';
  R(ctx, 0, 0, SIZE, SIZE, '#2e2846');
  ctx.globalCompositeOperation = 'source-over';
  return true;
}

/** Yokai as their rig draws them at night. A rig that fails is not asked again. */
function yokaiByRig(id: string, silhouette: boolean): Surface | null {
  const known: readonly string[] | undefined = QM.Actors?.YOKAI;
  if (!known?.includes(id) || !acOk('yokai')) return null;
  const picture = mk(SIZE, SIZE);
  return get(`acyk|${id}${silhouette ? '|s' : ''}`, SIZE, SIZE, (ctx) => {
    if (!drawYokai(picture.getContext(), id, silhouette)) throw new Error('no rig');
    ctx.drawImage(picture, 0, 0);
  });
}

const EDGE = [38, 30, 60, 255];
const SHAPE = [18, 13, 31, 255];
const RIM = [75, 63, 114, 150];
const NOTHING = [0, 0, 0, 0];

/** Whoever is painted as a dark shape: its upper edges catch some light, and a cool rim parts it from a dark card. */
function darken(ctx: Ctx): void {
  const picture = ctx.getImageData(0, 0, SIZE, SIZE);
  const { data } = picture;
  const inside = Uint8Array.from({ length: SIZE * SIZE }, (_, i) => (data[4 * i + 3] >= 96 ? 1 : 0));
  const at = (x: number, y: number) => x >= 0 && y >= 0 && x < SIZE && y < SIZE && inside[y * SIZE + x] === 1;
  for (let y = 0; y < SIZE; y++) {
    for (let x = 0; x < SIZE; x++) {
      const beside = at(x - 1, y) || at(x + 1, y) || at(x, y - 1) || at(x, y + 1);
      const lit = y > 0 && !at(x, y - 1);
      data.set(at(x, y) ? (lit ? EDGE : SHAPE) : beside ? RIM : NOTHING, 4 * (y * SIZE + x));
    }
  }
  ctx.putImageData(picture, 0, 0);
}

const silhouettePortrait = (key: string, bust: Bust): Surface =>
  get(`portraitSil|${key}`, SIZE, SIZE, (ctx) => {
    asShape(() => bust(ctx));
    ctx.globalAlpha = 1;
    ctx.globalCompositeOperation = 'source-over';
    darken(ctx);
  });

/** The painter of a bust, and the key under which its picture is kept. */
function bustOf(id: string, look: Look | null, options: PortraitOptions): [key: string, bust: Bust] {
  const painter = PORTRAIT[id];
  if (!painter) return look ? [`look|${lookKey(look)}`, lookPortraitFn(look)] : ['kodama', kodama];
  if (id !== 'robot') return [id, painter];
  const wear = wearOf(options);
  const worn = wearKey(wear);
  return worn === NOTHING_WORN ? [id, painter] : [`robot|${worn}`, (ctx) => robot(ctx, wear)];
}

function picture(id: string, look: Look | null, options: PortraitOptions): Surface {
  const silhouette = !!options.silhouette;
  try {
    const living = yokaiByRig(id, silhouette);
    if (living) return living;
  } catch {
    // The rig has said why; its painted bust takes its place.
  }
  const [key, bust] = bustOf(id, look, options);
  return silhouette ? silhouettePortrait(key, bust) : get(`portrait|${key}`, SIZE, SIZE, (ctx) => bust(ctx));
}

const clean = (canvas: Target): Ctx => {
  const ctx: Ctx = canvas instanceof Surface ? canvas.getContext() : contextOf(canvas);
  ctx.imageSmoothingEnabled = false;
  ctx.clearRect(0, 0, canvas.width, canvas.height);
  return ctx;
};

/** The kept 48 × 48 picture, not to be drawn on; or the canvas with the picture in its middle, as large as whole pixels allow. */
export function portrait(id: string, canvas?: Target | null, options: PortraitOptions | null = {}): Target {
  const wishes = options ?? {};
  if (id === 'robot' && !wishes.silhouette) {
    const him = robotByRig(canvas, wishes);
    if (him) return him;
  }
  const look = PORTRAIT[id] ? null : (wishes.look ?? lookOf(id));
  const person = look && personByRig(look, canvas, wishes);
  if (person) return person;
  const bust = picture(id, look, wishes);
  if (!canvas) return bust;
  const { width, height } = canvas;
  const room = Math.min(width, height) / SIZE;
  const side = SIZE * (room >= 1 ? Math.floor(room) : room);
  clean(canvas).drawImage(bust, Math.round((width - side) / 2), Math.round((height - side) / 2), side, side);
  return crisp(canvas);
}

/** A person as the small sprite of a look; into a canvas as large as whole pixels allow. */
export function passengerFrom(look?: Look | null, pose?: PassengerPose | null, canvas?: Target | null): Target {
  const sprite = passengerLook(look, pose);
  if (!canvas) return sprite;
  const { width, height } = canvas;
  const s = Math.max(1, Math.floor(Math.min(width / 18, height / 30)));
  clean(canvas).drawImage(sprite, Math.round((width - 18 * s) / 2), Math.round((height - 30 * s) / 2), 18 * s, 30 * s);
  return crisp(canvas);
}
