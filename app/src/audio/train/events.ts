// Turns the game's reports about its train into single sounds: edges of the speed, wishes, and the crossing's states. Only on the
// ride. The page's sound and the preview share it, so that a preview hears what play would.
import type { TrainMemory, TrainWishes } from '../effects/types';
import type { Engine } from '../engine/types';
import { slog } from '../state';
import { softPsh, stationBrake } from './brakes';
import { xingStart } from './crossing';
import { departSeq } from './departure';
import { trainHorn } from './horns';
import { evOncoming, evSqueal } from './line';
import { trDest } from './route';

const onRide = ({ amb }: Engine) => amb.place === 'ride' || amb.place === 'car';
const since = (t: number | undefined, now: number) => (t === undefined ? Number.POSITIVE_INFINITY : now - t);

/** True once, when none of these began within so many seconds; then the first counts as begun now. */
function claim(E: Engine, seconds: number, id: string, ...kin: string[]): boolean {
  const now = E.ctx.currentTime;
  if ([id, ...kin].some((name) => since(E.lastSfx[name], now) < seconds)) return false;
  E.lastSfx[id] = now;
  return true;
}

function depart(E: Engine): void {
  if (!claim(E, 6, 'depart')) return;
  slog('depart', 'auto');
  departSeq(E, E.ctx.currentTime + 0.05, trDest(E), E.amb.cars, E.amb.tier);
}

function brake(E: Engine): void {
  if (!claim(E, 4, 'stationBrake', 'brake')) return;
  slog('stationBrake', 'auto');
  stationBrake(E, E.ctx.currentTime + 0.05, trDest(E));
}

function breatheOut(E: Engine, after: number): void {
  if (!claim(E, 3, 'airRelease', 'stopPsh')) return;
  slog('stopPsh', 'auto');
  softPsh(E, E.ctx.currentTime + after, trDest(E));
}

/** Departure, braking into a station, and the breath of air at a halt on the way; each once a leg. */
export function trainAuto(E: Engine, speed: number, progress: number | null): void {
  E.amb.ta ??= { sp: 0, max: 0, br: false, dep: false };
  const { ta } = E.amb;
  const before = ta.sp;
  ta.sp = speed;
  if (!onRide(E)) return;
  ta.max = Math.max(ta.max, speed);
  if (before < 1 && speed >= 1 && !ta.dep) {
    ta.dep = true;
    ta.br = false;
    depart(E);
  }
  const nearEnd = progress === null || progress > 0.8;
  if (!ta.br && ta.max > 30 && speed < 28 && speed < before && nearEnd) {
    ta.br = true;
    brake(E);
  }
  if (before < 1 || speed >= 1) return;
  ta.max = 0;
  ta.dep = false;
  // A leg's end resets the speed at once, and the game sounds that stop itself.
  if (progress !== null && before < 15) breatheOut(E, ta.br ? 0.3 : 0.1);
}

function followCurve(E: Engine, given: number): void {
  const { amb } = E;
  const curve = Math.min(1, Math.max(0, Number(given) || 0));
  const begins = curve > 0.4 && (amb.curveE ?? 0) <= 0.4;
  amb.curveE = curve;
  amb.curve = curve;
  if (begins && onRide(E) && amb.speed > 15) evSqueal(E, E.ctx.currentTime + 0.05, E.trainIn);
}

/** Metres at which an approach begins where nobody says how long it takes. */
const APPROACH = 110;

function nearCrossing(E: Engine, state: 'approach' | 'closed', eta: number | null, horn?: boolean): void {
  const now = E.ctx.currentTime;
  const { xing, speed } = E.amb;
  if (xing && !xing.done) {
    if (eta !== null && Math.abs(now + eta - xing.tp) > 0.3) xing.tp = now + eta;
    return;
  }
  slog('crossing', 'xing');
  xingStart(E, eta ?? (state === 'approach' ? APPROACH / Math.max(4, speed / 3.6) : 2), now);
  if (state !== 'approach' || horn === false || since(E.hornT, now) < 8) return;
  slog('horn', 'xing');
  trainHorn(E, now + 0.4, 0.045, trDest(E), E.amb.tier);
}

function followCrossing(E: Engine, { crossing, crossingEta, horn }: TrainWishes, memory: TrainMemory): void {
  const now = E.ctx.currentTime;
  const { xing } = E.amb;
  const state = crossing || null;
  const changed = state !== (memory.xs ?? null);
  memory.xs = state;
  const eta = crossingEta === undefined || crossingEta === null ? null : Math.max(0, Number(crossingEta) || 0);
  const sounds = xing && !xing.done;
  if (state === 'approach' || state === 'closed') nearCrossing(E, state, eta, horn);
  else if (state === 'passing' && !sounds) {
    slog('crossing', 'xing');
    xingStart(E, eta ?? 0.2, now, true);
  } else if (state === 'passing' && sounds && changed) xing.tp = now + (eta ?? 0.15);
  else if (state === 'open' && sounds) xing.open = true;
}

export function trainOneShots(E: Engine, wishes: TrainWishes, memory: TrainMemory): void {
  if (wishes.curve !== undefined) followCurve(E, wishes.curve);
  if (!onRide(E)) return;
  const now = E.ctx.currentTime;
  if (wishes.horn && since(E.hornT, now) >= 2.5) {
    slog('horn', 'train');
    trainHorn(E, now + 0.03, 0.05, trDest(E), E.amb.tier);
  }
  if (wishes.oncoming) evOncoming(E, now + 0.05, trDest(E), E.amb.speed);
  if (wishes.crossing !== undefined) followCrossing(E, wishes, memory);
}
