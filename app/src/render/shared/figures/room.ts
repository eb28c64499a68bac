// Who stands where on the strip's platform: the game knows only their columns, not how wide everybody is. Nobody stops in somebody else, on
// a bench that others sit on or with a post growing out of his hat. Who comes first keeps his place: the robot, then people, then onlookers, yokai
// and animals.
import type { View } from '../../../core/records/view';
import { mapX, WM } from '../metrics';
import { EPISODE } from '../moments/holidays/person';
import { choreColumn, NAPS_BESIDE } from '../station/chores/table';
import { SLAY } from '../station/layout';
import { propX } from '../station/site-things';
import { seenAt, stepTo, type Who, walksYet } from './aside';
import { Ground } from './ground';
import { BENCH, HIM } from './his-room';
import { hisStop, placeRobot } from './robot-place';
import { HURRIES, lastSeen, STROLLS } from './robot-way';
import { benchAt } from './roofs';
import { LETTERS, takeBig, takeFixed, takePosts, takePutUp } from './things';
import { type Together, together } from './together';

export const MOVES = /^(walk|run|fly)/;

/** Half the width of each. */
export const PERSON = 7;
const GUEST = 12;
const PET = 8;
const ANIMAL = 9;
/** Whoever comes last goes so far at most to make room. */
const GOES = 130;

/** What is taken, also by those who stood there in the last frame or will do so soon: nobody else is given their columns. */
const taken = new Ground();
/** Where those stand who come last: only they heed each other. */
const last = new Ground();
let [stood, stands] = [new Map<Who, number>(), new Map<Who, number>()];
/** What is behind people only where it is crowded. */
const big = new Ground();
/** His column while he stands, and the place that he has with somebody. */
let him: number | null = null;
let both: Together | null = null;
/** So far one goes for not standing before something big, nor walking past him. */
const RATHER = 45;

/** He stands at the bench, or before it: whoever sat there would be hidden. */
export let atBench = false;

/** The dog walks so far to the right and back; this is half the way. */
const STROLL = 9;
/** The sparrows peck so far left of their place. */
const [PECK, FLOCK] = [18, 15];

/** Where small animals rest or feed: one would hide them. Before cat and sparrows one stands where it is crowded. */
function takePets(view: View): void {
  const { station } = view;
  for (const { id, x, anim, roof } of station?.props ?? []) {
    if (id === 'dog') taken.take(propX(id, x) + STROLL, PET + STROLL);
    else if (id === 'cat' && !roof && !MOVES.test(anim ?? '')) big.take(propX(id, x), PET);
    else if (id === 'sparrows') big.take(propX(id, x) - PECK, FLOCK);
    else if (id === 'feeder') taken.take(choreColumn(id, x), PET);
  }
  if (station?.gifts13?.includes('tanuki_friend')) {
    taken.take(choreColumn('gifts13') + NAPS_BESIDE, PET);
  }
}

/** Past the platform's ends neither yokai stand nor the person of a story. */
const isPastEnds = (x: number, half: number) => x - half < SLAY.pc0 - 2 * HIM || x + half > SLAY.pc1;

function against(at: number, x: number, half: number): number {
  const passesHim = him !== null && (x - him) * (at - him) < 0;
  return (big.isFree(at, half) ? 0 : RATHER) + (passesHim ? RATHER : 0);
}

/** The nearest free column for somebody so wide, who keeps it for this frame. */
export const takeRoom = (x: number, half: number, most?: number): number =>
  taken.place(x, half, { most, cost: (at) => against(at, x, half) });

function takeLast(x: number, half: number): number {
  const cost = (at: number) => (last.isFree(at, half) ? against(at, x, half) : Number.POSITIVE_INFINITY);
  const at = taken.near(x, half, { most: GOES, cost });
  last.take(at, half);
  return at;
}

/** He has his column while he stands; with somebody both have theirs while he is still on his way. */
function takeHim(view: View): void {
  const { robot } = view;
  him = robot && !MOVES.test(robot.anim) && !robot.ent ? placeRobot(view, robot).x : null;
  both = robot && together(view, robot);
  const his = him ?? both?.his;
  if (his !== undefined) taken.take(his, HIM + 2);
  if (both?.theirs) taken.take(both.theirs, PERSON);
}

/** So near him the person of a story stands, and while he stays so near to her place she keeps it. */
const BESIDE = 20;
const NEAR = 40;
/** So far she goes for not walking past him, nor standing before something big. */
const PREFERS = 25;
/** Her place while an episode plays, and where one sees her on her way there. */
let hers: number | null = null;
let herColumn = 0;
export const storyPersonColumn = (): number => herColumn;

/** Her place once he stands at `his`, coming from that side of him. */
function placeBeside(his: number, side: number): number {
  const cost = (at: number) => {
    if (Math.abs(at - his) < BESIDE || isPastEnds(at, PERSON)) return Number.POSITIVE_INFINITY;
    return side * (at - his) > 0 && big.isFree(at, PERSON) ? 0 : PREFERS;
  };
  const keeps = hers !== null && Math.abs(hers - his) < NEAR;
  return taken.place(keeps ? hers! : his, PERSON, { cost });
}

/** She is with him wherever he goes. While he is on his way, and between her and her place, she walks along behind him. */
function takeStoryPerson(view: View): void {
  const { robot, arc13, t } = view;
  const person = arc13?.at === 'station' && arc13.person;
  const seen = lastSeen(t);
  if (!person || seen === null) hers = null;
  if (!person || !robot) return;
  const now = seen ?? mapX(robot.x);
  const comes = hers === null;
  const side = Math.sign((comes ? mapX(person.x) : herColumn) - now) || 1;
  hers = placeBeside(him ?? hisStop(view, robot)?.seen ?? now, side);
  let goal = hers;
  if (him === null && (comes || side * (hers - now) < 0)) {
    const behind = now + side * BESIDE;
    // As he turns round he wavers: she never steps back from him.
    goal = comes || side * (herColumn - behind) > 0 ? behind : herColumn;
  }
  herColumn = stepTo(EPISODE, 0, goal, t, false, robot.anim === 'run' ? HURRIES : STROLLS);
}

/** The column of whoever is with him; null for all others. */
export const besideHim = (who: Who): number | null => (who === both?.who ? both.theirs : null);

/** Once a frame, before anybody is given a place: what stands there, who did so in the last one, and the robot, if he has stopped. */
export function findRoom(view: View): void {
  [stood, stands] = [stands, stood];
  stands.clear();
  taken.clear();
  last.clear();
  big.clear();
  takeBig(big, view);
  const bench = benchAt(view)?.[0];
  if (bench !== undefined) taken.take(bench, BENCH);
  takeFixed(taken, view);
  takePutUp(taken, view);
  takeHim(view);
  atBench = him !== null && bench !== undefined && Math.abs(him - bench) < HIM + BENCH;
  takePets(view);
  // Neither a post nor what lies there keeps her away from him.
  takeStoryPerson(view);
  takePosts(taken);
  for (const thing of view.pickups) taken.take(mapX(thing.x), LETTERS);
  for (const x of stood.values()) taken.take(x, PERSON);
}

/** The side on which somebody who stands at x sees him who talks with him; else 0. */
export const facesHim = (key: Who, x: number, anim = 'idle'): number =>
  key === both?.who && him !== null && !MOVES.test(anim) ? Math.sign(him - x) : 0;

/** A yokai of the night stands there. */
export const keepsRoom = (x: number): void => taken.take(x, GUEST);

/**
 * Where somebody is seen whom the game has at X. Those who sit keep that column; who walks comes out where there will be room for him at his
 * `goal`, if it is known; and who stands stays where he is seen until that place is taken.
 */
export function makeRoom(key: Who, X: number, t: number, anim = 'idle', goal: number | null = null): number {
  if (WM.sc !== 'station') return X;
  const his = stood.get(key);
  if (his !== undefined) taken.release(his, PERSON);
  const moves = MOVES.test(anim);
  if (anim === 'sit' || (moves && goal === null)) return stepTo(key, X, 0, t, moves);
  const end = moves ? goal! : X;
  const at = besideHim(key) ?? takeRoom(moves ? end : seenAt(key, X), PERSON);
  stands.set(key, at);
  return stepTo(key, X, at - end, t, moves);
}

/** The same for those who come last, while they stand: onlookers, who only drift about their places, yokai and animals. */
export function standAside(key: Who, X: number, t: number, half: number): number {
  if (WM.sc !== 'station') return X;
  return stepTo(key, X, (besideHim(key) ?? takeLast(seenAt(key, X), half)) - X, t);
}

/** Whoever of them still walks makes room for nobody. */
export const stepAside = (key: Who, X: number, t: number, half = ANIMAL): number =>
  WM.sc === 'station' && walksYet(key, X, t) ? stepTo(key, X, 0, t, true) : standAside(key, X, t, half);

/** Of him they keep clearer than of all others. */
const FROM_HIM = 4;
const inHim = (x: number, half: number) => (him === null ? 0 : Math.max(0, half + HIM - Math.abs(x - him)));

/** How much a yokai would stand in somebody or something there. */
export function crowdedAt(x: number, half: number): number {
  return isPastEnds(x, half)
    ? Number.POSITIVE_INFINITY
    : taken.covered(x, half) + last.covered(x, half) + big.covered(x, half) + FROM_HIM * inHim(x, half);
}
