// Small life between the big moments: a bird lands, an animal crosses the picture, leaves fall, or the robot stretches. Nothing is told about
// it anywhere.
import { rnd } from '../../core/chance';
import type { AnimalId } from '../../data/ids';
import type { EmoteId } from '../../data/soul';
import { comeAlong } from '../animals/along-the-line';
import { anScene } from '../animals/animals';
import { BIRDS, comesFrom } from '../animals/behaviour';
import { anNew, anPool, GROUND, hasWire, WIRE } from '../animals/species';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { RD } from '../ride/record';
import { ridesHome } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { emote } from '../robot/thoughts/express';
import { fx } from '../shared/calls';
import { between, pick, rint } from '../shared/maths';
import { wet } from '../weather/now';
import { d20Log, d20Pick, d20R, later } from './record';

/** Who or what comes by. */
type Comer = 'bird' | 'critter' | 'butterfly' | 'kite' | 'trackside' | 'leaf';
type Pose = 'hum' | `pose:${EmoteId}`;
type QuietKind = Comer | Pose;
/**
 * Narrows the type as well, so that only a comer is ever looked up in COMES.
 */
const isPose = (kind: QuietKind): kind is Pose => kind === 'hum' || kind.startsWith('pose:');

/**
 * With this many animals in the picture no bird, critter, butterfly or trackside animal is added.
 * A kite, the leaves and the poses do not ask for room.
 */
const CROWD = 6;
const POSE_SEC = 3.6;
/**
 * At this speed or below the train counts as standing.
 */
const STANDS = 5;
const MORNING = 9;
const LOW = -0.2;

const PERCHING = new Set<AnimalId>(['sparrow', 'crow']);
const IN_THE_AIR = new Set<AnimalId>(['kite', 'butterfly']);
const TOO_SMALL = new Set<AnimalId>(['sparrow', 'frog']);

/** Who may come now, by how it comes. */
function whoComes() {
  const scene = anScene();
  // A place without an animal scene gives an empty pool: nobody comes, but leaves and poses are
  // still possible.
  const pool = scene ? anPool(scene).map(([id]) => id) : [];
  return {
    birds: pool.filter((id) => PERCHING.has(id)),
    ground: pool.filter((id) => !BIRDS.has(id) && !IN_THE_AIR.has(id) && id !== 'frog'),
    trackside: pool.filter((id) => !IN_THE_AIR.has(id) && !TOO_SMALL.has(id)),
    butterfly: pool.includes('butterfly'),
    kite: pool.includes('kite') && !R.an.list.some(({ id }) => id === 'kite'),
  };
}
type Company = ReturnType<typeof whoComes>;

/**
 * True while no gesture is showing; a new pose has to wait for the last one to end.
 */
const still = () => !R.v12.em;

function onRide({ kite, trackside }: Company, roomy: boolean): QuietKind[] {
  const { act } = state;
  const kinds: QuietKind[] = [];
  // Kites and trackside animals need a train that really moves, so a stop or a crawl leaves only
  // the poses.
  if (act?.id === 'ride' && !rideProg(act).stop && RD.v > STANDS) {
    if (kite) kinds.push('kite');
    if (trackside.length && roomy) kinds.push('trackside');
  }
  if (still()) kinds.push('pose:cloudwatch', 'pose:nod', 'pose:stretch', 'pose:hum');
  return kinds;
}

function onLand({ birds, ground, butterfly, kite }: Company, roomy: boolean): QuietKind[] {
  const kinds: QuietKind[] = [];
  if (roomy && birds.length) kinds.push('bird');
  if (roomy && ground.length) kinds.push('critter');
  if (roomy && butterfly) kinds.push('butterfly');
  if (kite) kinds.push('kite');
  if (!wet() && state.today?.weather !== 'snow') kinds.push('leaf');
  // What comes by itself needs no robot and is already in the list, so it can still happen while
  // he is away, speaks or makes a gesture.
  if (!robotHere() || R.robot.talk || !still()) return kinds;
  // He yawns before nine; from nine on wiping takes its place.
  kinds.push('pose:stretch', 'pose:cloudwatch', 'pose:headscratch', hour() < MORNING ? 'pose:yawn' : 'pose:wipe');
  if (state.robot.mood > LOW) kinds.push('hum');
  return kinds;
}

/** −1 from the left, 1 from the right. */
type Side = -1 | 1;

/**
 * Needs at least one bird in the company, which onLand makes sure of before it offers this kind.
 */
function bird({ birds }: Company, side: Side): void {
  const id = pick(birds)!;
  // Only a crow ever takes the wire, in six of ten cases and only where there is one; otherwise
  // the bird lands on the ground.
  const wire = id === 'crow' && rnd() < 0.6 && hasWire();
  const z = between([0.2, 0.4]);
  // The fields after the spread replace those of a new animal. From the left (side −1) it starts
  // at −8 with direction 1, from the right at 188 with direction −1.
  R.an.list.push({
    ...anNew(id),
    x: side < 0 ? -8 : 188,
    y: between([58, 84]),
    z,
    tz: z,
    dir: -side,
    anim: 'fly',
    perch: null,
    land: { x: between([30, 150]), y: wire ? WIRE : GROUND, wire },
  });
}

/** Its own mind is put off until it has crossed. */
const OWN_MIND = 999;

function critter({ ground }: Company, side: Side): void {
  // The goal lies outside the opposite edge: from −12 to 196, or from 192 to −16.
  const goal = side < 0 ? 196 : -16;
  const z = between([0.15, 0.65]);
  const animal = {
    ...anNew(pick(ground)!),
    x: side < 0 ? -12 : 192,
    y: null,
    z,
    tz: z,
    tx: goal,
    dir: -side,
    anim: 'walk',
    perch: null,
    t: OWN_MIND,
  };
  R.an.list.push(animal);
  // The same object goes into both lists. That lets crossing() steer it and see whether it is
  // still among the animals.
  d20R().cross.push({ animal, goal });
}

/** Keeps the crossing animals on their way until they are out of the picture; who has fled goes where it likes. */
export function crossing(): void {
  const { cross } = d20R();
  // Runs backwards, because entries are removed on the way and those not yet visited must keep
  // their index.
  for (let i = cross.length - 1; i >= 0; i--) {
    const { animal, goal } = cross[i];
    // These are only let go, not marked as gone: one that flees is still in the picture and no
    // longer follows this goal.
    if (animal.flee || animal.gone || !R.an.list.includes(animal)) cross.splice(i, 1);
    else if (Math.abs(animal.x - goal) <= 2) {
      // Within 2 units of the goal it is outside the picture and may vanish unseen.
      animal.gone = true;
      cross.splice(i, 1);
    } else if (!animal.held) {
      // Whoever stopped to be stroked walks on.
      animal.tx = goal;
      // Set anew on every call, so the timer cannot run out during the crossing and let the animal
      // turn elsewhere.
      animal.t = OWN_MIND;
      animal.anim = 'walk';
    }
  }
}

function butterfly(_: Company, side: Side): void {
  R.an.list.push(comesFrom(anNew('butterfly'), side));
}

function kite(_: Company, side: Side): void {
  const one = comesFrom(anNew('kite'), side);
  // On a ride the edge depends on the direction of travel and not on the side drawn by chance.
  if (R.scene === 'ride') one.x = ridesHome() ? -20 : 200;
  R.an.list.push(one);
}

function leaves(): void {
  const x = between([24, 150]);
  // Each leaf has its own slot of 0.7 seconds with up to 0.3 of delay: 0 to 0.3, 0.7 to 1.0, 1.4
  // to 1.7, 2.1 to 2.4. They fall one by one, within 10 units of a common place.
  for (let i = 0; i < 4; i++)
    later({ at: R.t + 0.7 * i + between([0, 0.3]), fx: 'leaf', x: x + rint(-10, 10), y: between([96, 120]) });
}

const COMES: Record<Comer, (company: Company, side: Side) => void> = {
  bird,
  critter,
  butterfly,
  kite,
  // The side is not passed on here; comeAlong gets nothing but the animal.
  trackside: ({ trackside }) => comeAlong(pick(trackside)!),
  leaf: leaves,
};

function pose(id: EmoteId): void {
  emote(id, POSE_SEC);
  // The ride offers humming without asking whether he is in view, so the note checks it here.
  if (id === 'hum' && robotHere()) fx('note', R.robot.x, R.robot.y - 26);
}

/** Begins a quiet moment, the wished one if it fits; null when none does. */
export function d20Quiet(force?: string): QuietKind | null {
  const company = whoComes();
  const roomy = R.an.list.length < CROWD;
  const ride = R.scene === 'ride';
  const kinds = ride ? onRide(company, roomy) : onLand(company, roomy);
  // A wish counts only if it is among the kinds that fit, and it leaves no mark as seen. Ride and
  // land keep separate marks, so a nod on the train does not use up anything at the station.
  const kind = kinds.find((one) => one === force) ?? d20Pick(`quiet:${ride ? 'ride' : 'land'}`, kinds);
  if (!kind) return null;
  const side = rnd() < 0.5 ? -1 : 1;
  // Humming exists with and without the prefix, and both forms end up as the same gesture.
  if (isPose(kind)) pose(kind.replace('pose:', '') as EmoteId);
  else COMES[kind](company, side);
  // Reached only when something has begun, so the saved count of quiet moments leaves out the
  // calls that found nothing.
  d20Log('quiet', kind);
  return kind;
}
