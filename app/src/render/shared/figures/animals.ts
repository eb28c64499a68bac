// The animals that the game has sent, in every scene and both layouts: where each stands or flies in this picture, and what it makes of
// the robot and the train's horn.
import { animalSize, animal as plainAnimal } from '../../../art/animals';
import { clamp, hash, round } from '../../../art/kit';
import { ell, flipped } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { now } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { AnimalView, View } from '../../../core/records/view';
import { seenAtEdge } from '../../page/box';
import { paint } from '../../paint';
import { H, inWide } from '../../surface';
import { frame, refill } from '../../traces';
import { f22Find } from '../finds/find';
import { hitAdd, mapX, mapY, WM, zY } from '../metrics';
import { birdSeen } from '../station/flock';
import { TALL_WIRES, tallWireRow, wireRow } from '../station/small-props';
import { stepsTo, stepTo } from './aside';
import { shownColumn } from './columns';
import { scalesItself, zWrap } from './depth';
import { farCrow } from './far-crow';
import { beforeLine, crossing, feetRow, seenAtFoot, shareAcross, sideOf } from './footing';
import { type ActorOptions, acAnimal, acOk, robNear } from './people';
import { benchAt } from './roofs';
import { MOVES, stepAside } from './room';
import { seenAtEnds } from './rows';

/** How long an animal looks toward a train whose horn has startled it. */
const HORN_MS = 2600;
const NEAR = 20;

/** The side of what it reacts to: the robot before the train. */
function cause({ hornAt }: Pick<Drawn, 'hornAt'>, x: number, y: number): number {
  const since = hornAt ? now() - hornAt : HORN_MS;
  return robNear(x, y, NEAR) || (since >= 0 && since < HORN_MS ? -1 : 0);
}

const asked: ActorOptions = {};

/** What drawing asks of an animal; one of the view's has all of it. */
type Drawn = Pick<AnimalView, 'id' | 'anim' | 'dir' | 'z'> &
  Partial<Pick<AnimalView, 'variant' | 'dist' | 'hornAt'>> & {
    key: string | number;
    /** On the wires or in the air beside a train: a crow there is as small as it is. */
    aloft?: boolean;
  };

const BIRDS = new Set(['crow', 'sparrow', 'heron', 'crane']);
/** Rows that a bird rises or sinks in a second. */
const CLIMB = 70;
const AWAY = 0.5;
const MOST = 60;
const heights = new Map<string | number, { y: number; t: number }>();

/** Wire and ground are further apart in some pictures than in the game: in all of them a bird is seen to fly from one to the other. */
function heightOf({ id, key }: Drawn, y: number, t: number): number {
  if (!BIRDS.has(id) || frame.stateless) return y;
  const last = heights.get(key);
  if (!last) {
    if (heights.size >= MOST) heights.clear();
    heights.set(key, { y, t });
    return y;
  }
  const passed = t - last.t;
  const step = passed < 0 || passed > AWAY ? Number.POSITIVE_INFINITY : CLIMB * passed;
  last.y += clamp(y - last.y, -step, step);
  last.t = t;
  return Math.round(last.y);
}

/** Draws one animal with its feet at (x, y); `i` is its place in the frame. */
export function drawAnimalAt(
  ctx: Ctx,
  animal: Drawn,
  x: number,
  row: number,
  t: number,
  i: number,
  z?: number | null,
): void {
  const { id, key } = animal;
  const y = heightOf(animal, row, t);
  const anim = Math.abs(y - row) > 2 ? 'fly' : animal.anim || 'idle';
  const flies = anim === 'fly';
  const [w, h] = animalSize(id);
  if (animal.aloft && id === 'crow') {
    farCrow(ctx, x, y, anim, animal.dir, t + 0.37 * i);
    hitAdd('animal', id, x - (w >> 1) - 2, y - h - 1, w + 4, h + 4);
    return;
  }
  asked.anim = anim;
  asked.t = t;
  asked.dir = animal.dir;
  asked.z = z ?? animal.z;
  asked.id = `an|${key}`;
  asked.variant = animal.variant;
  asked.shadow = !flies && anim !== 'sit';
  asked.dist = animal.dist;
  asked.react = flies ? 0 : cause(animal, x, y);
  const box = acAnimal(ctx, x, y, id, asked);
  if (box) {
    if (box.w) hitAdd('animal', id, box.x - 2, box.y - 2, box.w + 4, box.h + 4);
    else hitAdd('animal', id, x - (w >> 1) - 2, y - h - 1, w + 4, h + 4);
    return;
  }
  const sprite = plainAnimal(id, anim, t, 0.37 * i);
  const [left, top] = [x - (w >> 1), y - h + 1];
  if (!flies) {
    ctx.globalAlpha = 0.25;
    ell(ctx, x, y, Math.max(2, w >> 2), 1, '#1a1428');
    ctx.globalAlpha = 1;
  }
  ctx.drawImage(animal.dir < 0 ? flipped(sprite) : sprite, left, top);
  hitAdd('animal', id, left - 2, top - 2, w + 4, h + 4);
}

const place = { x: 0, y: 0, z: 0 };
/** At the top of the full window lie the clock, the coins and the cards: a kite circles below them. */
const BELOW_CARDS = 30;
export const rowInTall = ({ id, y }: AnimalView): number => round(y!) + (id === 'kite' ? BELOW_CARDS : 0);

const PLATFORM = 175;
const PLATFORM_DEPTH = 9;
/** Before a train they are so many rows nearer than he is, who would hide them. */
const NEARER = 8;
/** Clear of the raked garden's edge. */
const NEAREST = CONFIG.LAYOUT.gardenRect.y - 4;

const [, , LEFT_WIRE, RIGHT_WIRE] = TALL_WIRES;

/** In the full window. */
function inTall(animal: AnimalView, scene: string, ground: number): void {
  const { y, z, perch } = animal;
  place.x = round(shownColumn(animal));
  place.z = clamp(z ?? 0.5, 0, 1);
  if (perch === 'wire' && scene === 'station') {
    place.y = tallWireRow(place.x < RIGHT_WIRE[0] ? LEFT_WIRE : RIGHT_WIRE, place.x) + 1;
    return;
  }
  if (y != null || scene !== 'station') {
    place.y = y == null ? round(ground) : rowInTall(animal);
    return;
  }
  const row = PLATFORM - (1 - place.z) * PLATFORM_DEPTH;
  place.y = Math.min(NEAREST, round(feetRow(animal, row) + NEARER * shareAcross(animal)));
}

const walker = {} as AnimalView;

/** The same one as it walks to a side. */
export function walking(animal: AnimalView, dir: number): AnimalView {
  refill(walker, animal);
  walker.anim = 'walk';
  walker.dir = dir;
  return walker;
}

/** Whoever makes room or is on its way across the line sets one foot before the other. */
function onItsWay(animal: AnimalView): AnimalView {
  if (MOVES.test(animal.anim)) return animal;
  const way = animal.y == null ? stepsTo(animal.key) : 0;
  return way || (!inWide && crossing(animal)) ? walking(animal, way || animal.dir) : animal;
}

/** It is drawn after all that stands before the line: on its way across past a train, else where people would be, too. */
const isNearest = ({ scene, train }: View, animal: AnimalView): boolean =>
  !inWide &&
  scene === 'station' &&
  animal.anim !== 'fly' &&
  (train ? beforeLine(animal) : sideOf(animal) === 'nearest');

/** Whoever is this far above the first floor row is up in the air, or on a wire; on the way there it flies back in depth too. */
const HIGH = 20;

function inStrip({ x, y, z, key, perch }: AnimalView, i: number, scene: string, back: number): void {
  place.x = round(mapX(x));
  place.z = z == null ? hash(3.7 * key) : clamp(z, 0, 1);
  if (scene === 'station' || scene === 'town') place.y = zY(place.z);
  else place.y = y == null ? back + 2 + (i % 3) : mapY(y);
  if (perch === 'wire' && (scene === 'station' || scene === 'fields')) {
    place.y = wireRow(scene, place.x, WM.poles) + 1;
    place.z = 1;
    return;
  }
  if (y == null || y >= WM.ty0) return;
  const up = Math.min(1, (WM.ty0 - y) / HIGH);
  const high = back - Math.min(40, 0.4 * (WM.ty0 - y));
  place.y = round(place.y + (high - place.y) * up);
  place.z += (1 - place.z) * up;
}

/** It goes round the front of the station's bench, not through it. */
function beforeBench(view: View): void {
  const bench = benchAt(view);
  if (bench && Math.abs(bench[0] - place.x) < 17 && place.y <= bench[1] + 3) place.y = bench[1] + 4;
}

/** So far beyond the platform's ends lead a kite's circles. */
const CIRCLES = 32;

/** Draws the find and the animals of a scene; `ground` is its row for whoever has none. `before`: those nearest to the viewer of the full window. */
export function wAnimals(ctx: Ctx, view: View, t: number, scene: string, ground: number, before = false): void {
  // The streets draw their find once everything else stands.
  if (scene !== 'town' && !before) paint(f22Find, ctx, view, t, scene, false);
  const { animals } = view;
  if (!animals) return;
  for (let i = 0; i < animals.length; i++) {
    const animal = animals[i];
    if (!animal?.id || isNearest(view, animal) !== before) continue;
    const grounded = animal.y == null;
    const flies = animal.anim === 'fly';
    if (inWide) {
      inStrip(animal, i, scene, ground);
      if (scene === 'station' && grounded && !flies) {
        place.x = stepAside(animal.key, place.x, t);
        beforeBench(view);
      } else if (scene === 'station') place.x = stepTo(animal.key, place.x, 0, t, true);
    } else inTall(animal, scene, ground);
    const { x, z } = place;
    const y = Math.min(H - 1, place.y) - (flies && grounded ? 18 + round(4 * Math.sin(1.3 * t + i)) : 0);
    if (inWide) {
      const shown = heightOf(animal, y, t);
      const inAir = flies || Math.abs(shown - y) > 2;
      ctx.globalAlpha = seenAtEnds(animal, animal.id === 'kite' ? CIRCLES : 0);
      if (scene === 'station' && inAir) ctx.globalAlpha *= birdSeen(x, shown);
      if (ctx.globalAlpha > 0) zWrap(ctx, x, y, z, drawAnimalAt, onItsWay(animal), x, y, t, i, z);
      ctx.globalAlpha = 1;
    } else {
      ctx.globalAlpha = seenAtEdge(x) * seenAtFoot(animal);
      drawAnimalAt(ctx, onItsWay(animal), x, y, t, i);
      ctx.globalAlpha = 1;
    }
  }
}
scalesItself(drawAnimalAt, () => acOk('animal'));
