// The robot's stall while somebody watches: he carries his crate to a free spot, lays the things out, deals with one customer after the
// other, and packs up. What he offers and who buys is decided already: plan.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity, StallItem, StallPlan } from '../../core/records/state';
import type { RobotBody, StallView, Target } from '../../core/records/view';
import type { RobotAnim } from '../../robot/api';
import { R } from '../records';
import { lifeSpeed, walkTo } from '../robot/body/walk';
import { remark, talkQuiet, vk } from '../robot/speech';
import { ask, float, fx, sfx } from '../shared/calls';
import { clamp } from '../shared/maths';
import { T } from '../shared/texts';
import { type Customer, custStep, newCustomer, sendOff } from './customer';
import { stallPay, stallSettle } from './plan';

const { setupEach, dealSec } = CONFIG.V14;
/** Behind the mat, and where customers stop before it. */
const [HIS_PLACE, DEEPER] = [-8, 0.05];
const THEIR_PLACE = 12;
/** The strip's streets are wide, and its picture has the table right beside him: what flies up there starts so far from him. */
const TABLE = 3;
const [ASTRAY, ASTRAY_DEEP] = [3, 0.06];
/** Whoever is not there after so many seconds is dealt with where he stands. */
const PATIENCE = 12;
const PAID_AT = 0.6;

type Phase = 'go' | 'setup' | 'wait' | 'come' | 'deal' | 'pack';

export interface LiveStall {
  /** The visit that it belongs to. */
  t0: number;
  x: number;
  z: number;
  phase: Phase;
  t: number;
  dur: number;
  /** Customers so far, and where their looks begin. */
  i: number;
  k: number;
  /** What lies on the mat. */
  shown: string[];
  cust: Customer | null;
  /** What is dealt for. */
  q: StallItem | null;
  /** He has chosen its place in this street. */
  chosen: boolean;
}

function stallSpot(): { x: number; z: number } {
  const free = ask('free stall', () => QM.Render?.townStall());
  if (free) return { x: clamp(free.x, 12, 168), z: free.z ?? 0.7 };
  const board = ask('board in town', () => QM.Render?.townBoard());
  return { x: board ? clamp(board.x + 26, 16, 164) : 96, z: 0.7 };
}

function begin(a: Activity): LiveStall {
  const rest = { phase: 'go', t: 0, dur: 0, i: 0, shown: [], cust: null, q: null, chosen: false } as const;
  return { ...rest, t0: a.t0, ...stallSpot(), k: Math.floor(rnd() * 100), shown: [] };
}

function turn(s: LiveStall, phase: Phase, dur = 0): void {
  s.phase = phase;
  s.t = 0;
  s.dur = dur;
}

const progress = (s: LiveStall) => (s.dur ? Math.min(1, s.t / s.dur) : 1);
const waiting = (item: StallItem) => !item.paid && !item.seen;

interface Scene {
  s: LiveStall;
  r: RobotBody;
  plan: StallPlan;
  u: number;
}

/** Seconds for which he has his crate in one hand at last: so it goes back into his pack, and isn't left in the street. */
const PUTS_AWAY = 0.8;
const handles = ({ t, dur }: LiveStall, each: number): RobotAnim =>
  dur - t > PUTS_AWAY && Math.floor(t / each) % 2 ? 'carry' : 'fix';

/** One thing after the other onto the mat. */
function setup({ s, r, plan, u }: Scene): void {
  r.anim = handles(s, 0.9);
  r.holding = 'crate';
  const wares = plan.items.filter((item) => !item.paid);
  const laid = Math.min(wares.length, Math.floor(u * (wares.length + 1)));
  while (s.shown.length < laid) {
    s.shown.push(wares[s.shown.length].id);
    fx('dust', r.x + TABLE, r.y - 4);
  }
  if (u >= 1) turn(s, 'wait', 2.5 + rnd() * 4);
}

function wait({ s, r, plan, u }: Scene): void {
  r.anim = Math.floor(s.t / 4) % 2 ? 'idle' : 'listen';
  r.holding = null;
  if (u < 1 || s.cust) return;
  s.q = plan.items.find(waiting) ?? null;
  if (!s.q) {
    turn(s, 'pack', 1.6 + 0.4 * s.shown.length);
    return;
  }
  s.cust = newCustomer(plan.town, s.k + s.i, s);
  s.i++;
  turn(s, 'come');
}

function come({ s, r }: Scene): void {
  r.anim = 'idle';
  r.holding = null;
  if (s.cust?.x !== s.x + THEIR_PLACE && s.t < PATIENCE) return;
  if (s.cust) {
    s.cust.dir = -1;
    s.cust.anim = 'talk';
  }
  turn(s, 'deal', dealSec);
}

/** Up to which share of the deal the two do what: he, when it sells, and the customer, when it does or doesn't. */
const DEAL: readonly (readonly [until: number, robot: RobotAnim, buyer: string, looker: string])[] = [
  [0.18, 'trade', 'talk', 'talk'],
  [0.34, 'trade', 'bow', 'talk'],
  [0.36, 'trade', 'give', 'talk'],
  [0.58, 'take', 'give', 'talk'],
  [0.6, 'trade', 'give', 'talk'],
  [0.84, 'give', 'take', 'idle'],
  [Number.POSITIVE_INFINITY, 'trade', 'bow', 'idle'],
];

function sold({ s, r, plan }: Scene, item: StallItem): void {
  const coins = stallPay(plan, item);
  const at = s.shown.indexOf(item.id);
  if (at >= 0) s.shown.splice(at, 1);
  sfx('coin');
  fx('coin', r.x + TABLE, r.y - 18);
  float(`+${coins} 🪙`, r.x + TABLE, r.y - 30);
  if (rnd() < 0.3 && !talkQuiet()) remark(vk('s14.sold'), { item: T(`i14.${item.id}`) }, 2.6);
}

function deal(scene: Scene): void {
  const { s, r, u } = scene;
  const item = s.q!;
  const [, his, buyer, looker] = DEAL.find(([until]) => u < until)!;
  r.anim = item.ok ? his : 'trade';
  r.holding = r.anim === 'give' ? 'postcard' : null;
  if (s.cust) s.cust.anim = item.ok ? buyer : looker;
  if (u >= PAID_AT && !item.seen) {
    item.seen = true;
    if (item.ok) sold(scene, item);
    else if (rnd() < 0.4 && !talkQuiet()) remark(vk('s14.nosale'), null, 2.4);
  }
  if (u < 1) return;
  if (s.cust) sendOff(s.cust);
  s.q = null;
  turn(s, 'wait', 2 + rnd() * 3.5);
}

function pack({ s, r, plan, u }: Scene): void {
  r.anim = handles(s, 0.8);
  r.holding = 'crate';
  if (u > 0.3) s.shown.length = Math.round(s.shown.length * (1 - (u - 0.3) / 0.7));
  if (u < 1) return;
  stallSettle(plan);
  R.st14 = null;
  r.holding = null;
}

const STEPS: Record<Exclude<Phase, 'go'>, (scene: Scene) => void> = { setup, wait, come, deal, pack };

const target: Target = { kind: 'stall', id: 'own', x: 0 };

/** From this column on he is in the picture, and so is the street: until then the free spot would be one of the last town. */
const IN_VIEW = 10;

function choosePlace(s: LiveStall, r: RobotBody): void {
  if (s.chosen || r.x < IN_VIEW) return;
  s.chosen = true;
  if (s.phase === 'go') Object.assign(s, stallSpot());
}

/** His way there, and back when something has pulled him away; true once he stands behind the mat. */
function inPlace(s: LiveStall, r: RobotBody, dt: number): boolean {
  const x = s.x + HIS_PLACE;
  const z = Math.min(1, s.z + DEEPER);
  const going = s.phase === 'go';
  if (!going && Math.abs(r.x - x) <= ASTRAY && Math.abs(r.z - z) <= ASTRAY_DEEP) return true;
  r.holding = going ? 'crate' : null;
  return walkTo(r, x, z, dt, lifeSpeed()) && going;
}

/** True while the stall holds the robot. */
export function townStall14(r: RobotBody, a: Activity, dt: number): boolean {
  const plan = a.data.st14;
  if (a.walk) return false;
  if (!plan || plan.done) {
    R.st14 = null;
    return false;
  }
  if (R.st14?.t0 !== a.t0) R.st14 = begin(a);
  const s = R.st14;
  choosePlace(s, r);
  target.x = s.x;
  target.z = s.z;
  r.target = target;
  r.y = CONFIG.LAYOUT.feetY;
  if (!inPlace(s, r, dt)) return true;
  r.dir = 1;
  if (s.phase === 'go') turn(s, 'setup', 1.2 + setupEach * plan.items.filter((item) => !item.paid).length);
  s.t += dt;
  STEPS[s.phase as Exclude<Phase, 'go'>]({ s, r, plan, u: progress(s) });
  return true;
}

/** Every frame, also while he bows to somebody or looks about: his customer comes up to the stall, or walks off. */
export function customerWalks(dt: number): void {
  const s = R.st14;
  if (s && (s.phase === 'come' || s.cust?.leave)) custStep(s, dt, s.x + THEIR_PLACE);
}

const view: StallView = { x: 0, z: 0, items: [], phase: 'wait', t: 0, customer: null, sold: 0, coins: 0 };

export function stallView(a: Activity): StallView | null {
  const plan = a.data.st14;
  const s = R.st14;
  if (!s || !plan || plan.done || s.phase === 'go') return null;
  view.x = s.x;
  view.z = s.z;
  view.items = s.shown;
  view.phase = s.phase === 'come' ? 'wait' : s.phase;
  view.t = s.dur ? clamp(s.t / s.dur, 0, 1) : 0;
  view.customer = s.cust;
  view.sold = plan.sold.length;
  view.coins = plan.coins;
  return view;
}
