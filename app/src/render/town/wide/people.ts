// Who walks, cycles, chats and sells in the wide street. All of it follows from the time and fixed seeds: the same moment always shows
// the same street. The records are made once and refilled in every frame.
import { clamp, hash } from '../../../art/kit';
import { QM } from '../../../core/qm';
import type { PersonLook } from '../../../core/records/look';
import type { WalkerView } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { acOk } from '../../shared/figures/people';
import { DEP, mapX, rowZ, zY } from '../../shared/metrics';
import { W } from '../../surface';
import { type CrowdMember, crowdF, crowdStill, inStreet, nobodyYet, seenOf } from '../pieces';
import type { StreetKit } from '../street/types';
import { styleOf } from './layout';
import { STLW, STLX } from './stalls';
import { TWN } from './town';

/** A figure in the wide town's list, which is sorted by `wy`, the row of its feet. */
export interface TownFigure {
  kind: string;
  x: number;
  wy: number;
  z?: number;
}

/** One figure of the depth list, which is sorted by `wy`, the row of its feet. */
export interface Figure {
  kind: string;
  x: number;
  wy: number;
  z: number;
  /** Its number in its family, by which it keeps its face. */
  k: number;
  /** Look variant and frame of the plain sprites. */
  v: number;
  f: number;
  dir: number;
  al: number;
}

const plain = (kind: string, k: number): Figure => ({ kind, k, x: 0, wy: 0, z: 0, v: k % 8, f: 0, dir: 1, al: 1 });

export interface Member extends Figure, CrowdMember {
  /** Where it starts, as a share of the street, and how it keeps off the middle of its lane. */
  x0: number;
  ly: number;
  stands: boolean;
}
const MOST = 48;
const WCROWD: readonly Member[] = Array.from({ length: MOST }, (_, k) => ({
  ...plain('tf', k),
  sp: 6 + 7 * hash(1.7 * k),
  dir: hash(3.1 * k) > 0.5 ? 1 : -1,
  x0: hash(9.1 * k),
  ly: hash(5.7 * k),
  stands: false,
}));
/** Which way each strolls; who stands turns to the partner instead. */
const WAYS = WCROWD.map(({ dir }) => dir);

const MANY = new Set(['osaka', 'kyoto', 'asuka', 'tokyo']);
const FEW = new Set(['ine', 'miyama', 'shirakawa', 'ohara', 'kurama', 'onsen', 'hakone']);
/** Every how manieth of the crowd on the roadway rides a bicycle. */
const CYC_N = (place: string): number => (MANY.has(place) ? 4 : FEW.has(place) ? 14 : 7);

export function crowdSize(crowd: number | undefined, place: string, x0: number, rows: number): number {
  const c = clamp(crowd ?? 0.5, 0, 1);
  const m = styleOf(place).crowd;
  return Math.min(MOST, Math.round((((0.25 + c) * m * (W - x0)) / 60) * (0.6 + 0.15 * rows)));
}

/** Columns between two who chat. */
export const PAIR = 9;

/** Columns before the street on which strollers come and go. */
const RUN_OUT = 20;
const FADE = 14;
/** How much is seen there of whoever comes or goes. */
export const comes = (x: number, x0: number): number => clamp((x - x0 + RUN_OUT) / FADE, 0.05, 1);

function place(member: Member, x0: number, t: number): void {
  const { k: i, ly } = member;
  const { rows } = DEP;
  const pair = i >> 1;
  const lead = WCROWD[2 * pair];
  member.stands = crowdStill(i);
  const row = (7 * (member.stands ? pair : i) + 3) % rows;
  const z = rowZ(row, rows);
  const roadway = rows >= 3 && z > 0.1 && z < 0.9;
  const cyclist = !member.stands && roadway && i % CYC_N(TWN.id) === 1;
  const lane = cyclist || !(member.stands || roadway) ? z : row % 2;
  member.z = clamp(lane + (ly - 0.5) * (rows > 2 ? 0.08 : 0.12), 0, 1);
  if (member.stands) member.z = clamp(rowZ(pair % 2 ? rows - 1 : 0, rows) + (lead.ly - 0.5) * 0.06, 0, 1);
  const run = W - x0 + 2 * RUN_OUT;
  const start = x0 - RUN_OUT;
  const speed = member.sp * (cyclist ? 3.2 : 1);
  member.kind = cyclist ? 'cy' : 'tf';
  member.dir = WAYS[i];
  if (member.stands) member.x = start + lead.x0 * run + (i % 2 ? PAIR : 0);
  else member.x = start + wrap(member.x0 * run + member.dir * speed * t, run);
  member.al = member.stands ? 1 : comes(member.x, x0);
  member.wy = zY(member.z);
  member.f = cyclist ? Math.floor(t * speed * 0.35 + i) % 4 : crowdF(member, t, i);
}

/** Seconds between two newcomers, and over which each of them appears. */
const NEXT = 0.02;
const APPEARS = 0.3;

/**
 * How much is seen of the i-th person of a street that has come into sight some seconds ago. They appear one after another: to paint all
 * their pictures at once would hold up the arrival.
 */
const seenAfter = (seconds: number, i: number): number => clamp((seconds - NEXT * i) / APPEARS, 0, 1);

const present = nobodyYet(MOST);

/** `seconds`: for how long the street has been in sight. */
export function pushCrowd(list: Figure[], crowd: number | undefined, x0: number, t: number, seconds = 99): void {
  const n = crowdSize(crowd, TWN.id, x0, DEP.rows);
  inStreet(present, TWN.id);
  for (let i = 0; i < MOST; i++) {
    const share = seenOf(present, i, n, t) * seenAfter(seconds, i);
    if (share === 0) continue;
    place(WCROWD[i], x0, t);
    WCROWD[i].al *= share;
    list.push(WCROWD[i]);
  }
}

interface Trader extends Figure {
  act: string;
  /** Seconds into the act. */
  u: number;
}
interface Customer extends Figure {
  anim: string;
}
const WTRD: Trader[] = [];
const WTCU: Customer[] = [];
const TRADERS = 24;
/** He stands right before his shop. */
const SHOP_DOOR = 0.97;
const day = { summer: false, rain: false };

/** A stall takes the shopkeeper's place. */
const behindStall = (x: number) => STLX.some((left, i) => x > left - 6 && x < left + STLW[i] + 6);

function gesture(t: number, i: number): number {
  const p = (0.6 * t + 1.7 * i) % 6;
  if (p < 2.5) return 6 + (Math.floor(3 * t + i) % 2);
  return p < 4 ? 7 : p < 5 ? 8 : 9;
}

export function pushTraders(list: Figure[], { traders, x0 }: StreetKit, t: number, seconds = 99): void {
  const script = acOk('person') ? QM.Actors?.shopDuo : undefined;
  day.summer = TWN.sea === 'summer';
  day.rain = TWN.rain;
  for (let i = 0; i < Math.min(TRADERS, traders.length); i++) {
    const [x] = traders[i];
    const seen = seenAfter(seconds, 2 * i);
    if (seen === 0 || behindStall(x)) continue;
    WTRD[i] ??= { ...plain('tr', i), act: '', u: 0 };
    const keeper = WTRD[i];
    keeper.x = x;
    keeper.z = SHOP_DOOR;
    keeper.wy = zY(SHOP_DOOR);
    keeper.v = (5 * i + 3) % 6;
    keeper.dir = i % 2 ? 1 : -1;
    keeper.f = gesture(t, i);
    keeper.al = seen;
    list.push(keeper);
    if (!script) continue;
    const sale = script(i + 0.013 * x0 + TWN.id.length, t, day);
    keeper.act = sale.act;
    keeper.u = sale.u;
    if (!sale.cust) continue;
    WTCU[i] ??= { ...plain('tc', i), anim: '' };
    const customer = WTCU[i];
    customer.x = Math.round(x + keeper.dir * (21 + sale.cd));
    customer.z = keeper.z;
    customer.wy = keeper.wy + 1;
    customer.anim = sale.cust;
    customer.al = sale.al * seen;
    customer.dir = sale.out ? keeper.dir : -keeper.dir;
    list.push(customer);
  }
}

/** A person of the game's own: a known walker, or whoever accompanies the robot. */
export interface Walker extends Figure {
  id: string;
  sid: string | undefined;
  look: PersonLook | undefined;
  y: number;
  anim: string;
  /** He is seen at the platform, too. */
  rides: boolean;
}
export const newWalker = (k: number): Walker => ({
  ...plain('pax', k),
  id: '',
  sid: undefined,
  look: undefined,
  y: 0,
  anim: 'walk',
  rides: false,
});
const WTWK: Walker[] = [];
const WALKERS = 16;

export function pushWalkers(list: Figure[], walkers: readonly WalkerView[] | null | undefined): void {
  if (!walkers) return;
  for (let i = 0; i < Math.min(WALKERS, walkers.length); i++) {
    const from = walkers[i];
    if (typeof from?.x !== 'number' || from.ent > 0) continue;
    WTWK[i] ??= newWalker(i);
    const walker = WTWK[i];
    walker.id = from.id;
    walker.sid = from.key || undefined;
    walker.look = from.look;
    walker.x = mapX(from.x);
    walker.z = clamp(from.z, 0, 1);
    walker.wy = walker.y = zY(walker.z);
    walker.dir = from.dir;
    walker.anim = from.anim;
    walker.rides = from.rides;
    walker.al = 1;
    list.push(walker);
  }
}
