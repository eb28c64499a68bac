// Crows and sparrows on the platform: they peck, fly off before the robot and before whatever is built where they are, and come back.
import { clamp, hash, round } from '../../../art/kit';
import { prop } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import type { PropView } from '../../../core/records/view';
import { seenAtEdge } from '../../page/box';
import { inWide, W } from '../../surface';
import { frame, TRW } from '../../traces';
import { stepsTo } from '../figures/aside';
import { onTrain } from '../figures/footing';
import { acAnimal } from '../figures/people';
import { hitAdd } from '../metrics';
import { canopy, wLay } from './layout';
import { groundShadow, still } from './prop-sprites';
import { propX } from './site-things';

const TAKE_OFF = 2.2;
const LANDING = 1.6;

interface Flock {
  does: 'pecks' | 'leaves' | 'is away' | 'returns';
  /** Seconds for which it has done so; they pass only while it is drawn. */
  t: number;
  /** The game's column where it is. */
  x: number;
  /** Its place among the station's things. */
  i: number;
  /** Under these names its birds keep their motion. */
  rigs: string[];
}
const flocks = new Map<string, Flock>();

function flockOf(id: string, i: number): Flock {
  const known = flocks.get(id);
  if (known?.i === i) return known;
  const rigs = [0, 1, 2].map((b) => `prop|${id}${i}|${b}`);
  const flock: Flock = { does: 'pecks', t: 0, x: Number.NaN, i, rigs };
  flocks.set(id, flock);
  return flock;
}

const SEED_FOR = new Set<unknown>(['sparrows', 'bird_feeder']);
/** He comes with seed for them: no sparrow fears him then, and those in the air come down. */
function bringsSeed(): boolean {
  const { robot } = frame.view ?? {};
  return robot?.holding === 'feed' && SEED_FOR.has(robot.target?.id);
}

function liveOn(flock: Flock, id: string, disturbed: boolean, fed: boolean): void {
  const { does, t } = flock;
  const fears = disturbed && !fed;
  const away = 6 + 6 * hash(3.7 * flock.i + id.length);
  if (does === 'pecks' && fears && t > 0.6) flock.does = 'leaves';
  else if (does === 'leaves' && t > TAKE_OFF) flock.does = 'is away';
  else if (does === 'is away' && (fed || t > away) && !fears) flock.does = 'returns';
  else if (does === 'returns' && t > LANDING) flock.does = 'pecks';
  if (flock.does !== does) flock.t = 0;
}

const bird = { x: 0, y: 0, dir: 1, anim: 'idle', frame: 0, lift: 0 };

/** Each bird lives by its own clock, so that no two peck together. */
const clockOf = (b: number, i: number, t: number) => t + 13 * hash(1.7 * b + i) + 4.7 * b;

function flap(t: number): void {
  bird.anim = 'fly';
  bird.frame = 2 + (Math.floor(12 * t) % 2);
}

/** What a bird does on the ground. */
function pecking(b: number, i: number, t: number, room: number): void {
  const ph = hash(1.7 * b + i);
  const clock = clockOf(b, i, t);
  const c = (0.09 * clock + ph) % 1;
  bird.frame = (t * (1.5 + ph) + 3 * ph) % 2.4 < 0.35 ? 1 : 0;
  bird.dir = (0.2 * t + 7 * ph) % 4 < 2 ? 1 : -1;
  if (b % 2) bird.anim = c < 0.3 ? 'groom' : c < 0.55 ? 'look' : c < 0.75 ? 'idle' : 'eat';
  else bird.anim = c < 0.45 ? 'eat' : c < 0.65 ? 'idle' : c < 0.85 ? 'look' : 'walk';
  if (bird.anim === 'walk') bird.x += 2 * Math.sin(0.7 * clock);

  const period = 9 + 7 * ph;
  const turns = (t + 37 * ph + 3.1 * b) / period;
  const n = Math.floor(turns);
  const spot = (m: number) => round(room * (hash(1.31 * m + 7.3 * b + i) - 0.5));
  const u = ((turns - n) * period) / 0.9;
  const [from, to] = [spot(n - 1), spot(n)];
  if (u >= 1) {
    bird.x += to;
    bird.lift = (0.4 * t + 5 * ph) % 6 < 0.4 ? 1 : 0;
    return;
  }
  bird.x += from + (to - from) * u;
  bird.lift = round(Math.sin(Math.PI * u) * (5 + 4 * ph));
  flap(t);
  if (to !== from) bird.dir = to > from ? 1 : -1;
}

function flying({ does, t: since }: Flock, b: number, t: number): void {
  const u = does === 'leaves' ? Math.min(1, since / TAKE_OFF) : 1 - Math.min(1, since / LANDING);
  const out = b % 2 ? 1 : -1;
  bird.x += out * (60 * u * u + 30 * u);
  // Past the top of the picture, where it isn't seen to vanish.
  bird.lift = u * (bird.y + 1 + 3 * b);
  // Whoever comes back flies the same way in, head first.
  bird.dir = does === 'leaves' ? out : -out;
  flap(t);
}

/** Columns, or rows, in which a bird comes out from behind something, and half of its own. */
const COMES_OUT = 10;
const WING = 5;
/** From the platform up to the canopy's ridge. */
const RIDGE = 47;
/** How much of a bird is seen that flies at this place of the strip: it passes behind the canopy and the train, and comes down before them. */
export function birdSeen(x: number, y: number): number {
  const up = wLay().plat - y;
  const clear = 1 + Math.max(WING - up, up - RIDGE) / COMES_OUT;
  if (clear >= 1) return 1;
  const { left, right } = canopy();
  const pastTrain = TRW.kind ? Math.max(TRW.x - x, x - TRW.x - TRW.len) : COMES_OUT + WING;
  return clamp(Math.max(clear, (Math.min(Math.max(left - x, x - right), pastTrain) - WING) / COMES_OUT), 0, 1);
}

/** The same in either window. Before a lit carriage it would seem to fly in it. */
function seenFlying(x: number, y: number): number {
  if (inWide) return birdSeen(x, y);
  return onTrain(x, y) ? 0 : seenAtEdge(x);
}

/** How many they are, how far apart, and how far each goes: two on one spot are a lump. */
const CROWS = { n: 2, apart: 22, room: 11 };
const SPARROWS = { strip: { n: 3, apart: 11, room: 4 }, tall: { n: 3, apart: 14, room: 6 } };
/** Half the width of one that steps about. */
const BIRD = 9;
/** To a place farther away than this they fly: something is being built where they were. */
const FLIES = 20;

/** Draws the crows or the sparrows around column `hx`; `near`: the robot is close by. */
export function drawFlock(
  x: Ctx,
  pp: PropView,
  i: number,
  hx: number,
  Y: number,
  t: number,
  dt: number,
  near: boolean,
): void {
  const { id } = pp;
  const flock = flockOf(id, i);
  flock.t += dt;
  const moves = Math.abs(pp.x - flock.x) > FLIES;
  if (!moves || flock.does === 'is away') flock.x = pp.x;
  liveOn(flock, id, near || moves, !moves && id === 'sparrows' && bringsSeed());
  const { n, apart, room } = id === 'crows' ? CROWS : inWide ? SPARROWS.strip : SPARROWS.tall;
  const at = hx + propX(id, flock.x) - propX(id, pp.x);
  // The last of them would peck across the full window's edge.
  const first = inWide ? at - (n === 3 ? 12 : 6) : Math.min(at - 6, W - (n - 1) * apart - room / 2 - BIRD);
  const way = stepsTo(`beside people ${id}`);
  const pecks = flock.does === 'pecks';
  for (let b = 0; b < n && flock.does !== 'is away'; b++) {
    bird.x = first + b * apart;
    bird.y = Y + (b % 2);
    if (pecks) pecking(b, i, t, room);
    else flying(flock, b, t);
    const [X, top] = [round(bird.x), round(bird.y - bird.lift)];
    const onGround = bird.anim !== 'fly';
    if (onGround && (way || pp.anim === 'walk')) Object.assign(bird, { anim: 'walk', dir: way || bird.dir });
    if (pecks && !onGround) groundShadow(x, X - 2, bird.y, 4, 0.18);
    const alpha = pecks ? 1 : seenFlying(X, top);
    if (alpha <= 0) continue;
    const { anim, dir } = bird;
    const pose = { id: flock.rigs[b], variant: 0, anim, t: clockOf(b, i, t), dir, shadow: onGround, alpha };
    if (!acAnimal(x, X, top, id === 'crows' ? 'crow' : 'sparrow', pose))
      still(x, prop(id, bird.frame), X, top, dir, onGround);
  }
  hitAdd('prop', id, Math.floor(first - BIRD), Y - 8, (n - 1) * apart + 2 * BIRD, 10);
}
