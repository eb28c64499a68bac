// The record with which the robot's rig is asked to draw: one for everybody, filled anew from a robot of the view for each draw.
// Where he stands and what he leaves behind is the matter of robot.ts.
import { QM } from '../../../core/qm';
import type { RobotBody } from '../../../core/records/view';
import type { RigParams } from '../../../robot/api';
import { env } from '../../light/env';
import { inWide } from '../../surface';
import { CHORE, frame } from '../../traces';
import type { RobotLike } from '../../types';
import { WXS } from '../../weather/state';
import { mapX } from '../metrics';

/** Which rig state a drawing uses; false touches none. */
export type RigId = string | false;

/** Older names of his animations. The rig knows some of them itself, others it would take for something else. */
const CLIPS: ReadonlyMap<string, string> = new Map([
  ['happy', 'celebrate'],
  ['broken', 'break'],
  ['shine', 'lantern'],
  ['cheer', 'wave'],
  ['jump', 'celebrate'],
  ['angry', 'fight'],
  ['curious', 'think'],
  ['pat', 'pet'],
]);
const GIFTS: ReadonlyMap<string, string> = new Map([
  ['postcard', 'postcard'],
  ['photo', 'photo'],
]);
const SEATED: ReadonlySet<string> = new Set(['sit', 'rest', 'read']);
const BENCH_SEAT = 7;
/** Column of the station's clock among the tall places. */
const CLOCK = 96;

const around = { ph: '' as string, wx: '' as string, cd: 1 };
const ask: RigParams = { env: around, shadow: true };

/** The live robot as he was last drawn on foot: at the controls of his train he looks the same. */
export const lastLook: { of: RobotLike | null } = { of: null };

export const isLive = (id: RigId | undefined): boolean => id === undefined || id === 'robot';

export function clipOf({ anim = 'idle', arms }: Partial<RobotBody>): string {
  if (anim === 'work') return arms === 'broom' ? 'sweep' : 'fix';
  return CLIPS.get(anim) ?? anim;
}

/** He has sat down on a bench, or is about to. In the strip he drinks his tea there too: at the tea house he would sit among the beds. */
export function onBench(r: Partial<RobotBody>): boolean {
  const { target } = r;
  if (!target || !SEATED.has(clipOf(r))) return false;
  return target.id === 'bench' || target.kind === 'bench' || (inWide && target.id === 'tea_house');
}

function seatOf(r: RobotLike, anim: string): number | null {
  if (r.seat !== undefined && r.seat !== null) return r.seat;
  if (!SEATED.has(anim)) return null;
  const tallBench = !inWide && frame.scene === 'station' && r.x > 30 && r.x < 58;
  return tallBench || onBench(r) ? BENCH_SEAT : null;
}

/** The welcome gift replaces whatever he holds; with empty hands he takes up the tool of the chore that he stands at. */
function heldBy(r: RobotLike, live: boolean): string | null {
  if (r.gift?.k) return GIFTS.get(r.gift.k) ?? 'furoshiki';
  if (r.holding) return r.holding;
  if (r.arms === 'lantern' || r.arms === 'broom') return r.arms;
  return live ? CHORE.hold : null;
}

const known = { name: '', at: -1e9 };
/** His name for the plate on his chest, looked up twice a second at most. */
export function robotName(): string {
  const now = performance.now();
  if (now - known.at < 500) return known.name;
  known.at = now;
  try {
    known.name = String(QM.Game?.robotName() ?? '');
  } catch {
    known.name = '';
  }
  return known.name;
}

/** How brightly his eyes and lamps shine. */
const glowOf = (dark: number) => (dark <= 0.3 ? 0 : Math.min(1, (dark - 0.3) / 0.45));

function fillLook(r: RobotLike, live: boolean): void {
  const view = frame.view?.robot;
  ask.parts = r.parts ?? null;
  ask.colors = r.colors ?? null;
  ask.wear = r.wear ?? null;
  ask.rust = r.rust ?? 0;
  ask.paint = r.colors ? null : r.paint;
  ask.pack = r.pack ?? (live ? (view?.pack ?? null) : null);
  ask.holding = heldBy(r, live);
  ask.glow = glowOf(env.dark);
}

function fillMind(r: RobotLike, live: boolean): void {
  const view = frame.view;
  ask.mood = r.mood ?? frame.mood;
  // Once he sits, his seat no longer draws his eyes: they follow what moves.
  ask.target = SEATED.has(clipOf(r)) ? null : (r.target ?? null);
  ask.look = r.look ?? null;
  ask.eyes = r.eyes ?? null;
  ask.emote = r.emote ?? null;
  ask.cue = r.cue ?? null;
  ask.job = live ? (r.job ?? view?.robot?.job ?? null) : null;
  ask.stall = live ? (view?.town?.stall ?? null) : null;
  ask.noZ = live && (view?.n20?.sleep ?? -1) >= 1.5;
  around.ph = view?.phase ?? '';
  around.wx = WXS.kind || view?.weather || '';
  around.cd = r.x > (inWide ? mapX(CLOCK) : CLOCK) ? -1 : 1;
}

/** The filled record; the next call fills it anew. */
export function askFor(r: RobotLike, t: number, id: RigId | undefined): RigParams {
  const live = isLive(id);
  if (live) lastLook.of = r;
  ask.id = id || 'robot';
  ask.noState = id === false || frame.stateless > 0;
  ask.t = t;
  ask.dir = (r.dir ?? 1) < 0 ? -1 : 1;
  ask.scale = Math.max(1, Math.trunc(r.scale ?? 1) || 1);
  ask.cab = r.cab ?? null;
  ask.name = r.name ?? (live || id === 'cab' || id === 'car' ? robotName() : '');
  fillLook(r, live);
  fillMind(r, live);
  ask.anim = clipOf(r);
  ask.seat = seatOf(r, ask.anim);
  return ask;
}
