// Draws one figure of the wide street: through its rig, or as a plain sprite where there is none.
import { animal as plainAnimal, deer as plainDeer } from '../../../art/animals';
import { townsfolk5 } from '../../../art/market';
import { ell } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';
import { wPassenger, wRobot } from '../../shared/figures/actors';
import { drawAnimalAt, walking } from '../../shared/figures/animals';
import { type ActorOptions, acAnimal, acOk, acPerson, robNear } from '../../shared/figures/people';
import { f22Find } from '../../shared/finds/find';
import { hitAdd } from '../../shared/metrics';
import { arcPerson } from '../../shared/moments/holidays/person';
import { frame } from '../../traces';
import { draw14 } from '../own-stall/draw';
import { umbrella } from '../pieces';
import { drawAmid } from './amid';
import type { AnimalFigure, DeerFigure, FaunaFigure } from './animals';
import type { Figure, Walker } from './people';
import type { RobotFigure } from './robot';
import { TWN } from './town';
import { drawTram } from './tram';
import { cycSpr } from './vehicles';

/**
 * One object serves every rig call here, so what `ask` returns holds only until the next `ask`.
 * Callers set their own fields on it and draw at once; keeping it in a list would give all figures
 * the last one's values.
 */
const o: ActorOptions = {};
function ask(figure: Figure, anim: string, moving: boolean): ActorOptions {
  o.anim = anim;
  o.t = TWN.t;
  o.dir = figure.dir;
  o.z = figure.z;
  o.al = figure.al;
  o.moving = moving;
  o.react = 0;
  // Fields that only some callers set are cleared, or a deer's `variant` or a trader's `activity`
  // would pass to the next figure. `id` isn't cleared: each caller must set it before drawing.
  o.u = o.activity = o.expr = o.variant = undefined;
  o.shadow = true;
  return o;
}

/** Names by which rigs know the people of this town; made once for each place and season. */
interface Names {
  look: string;
  id: string;
}
let names = new Map<number, Names>();
let namedFor = '';
/**
 * Offsets that keep the kinds apart in one map as long as `k` stays below 100: 'tr' with k 3 has
 * key 203, 'cy' with k 3 has 103.
 */
const FAMILY: Readonly<Record<string, number>> = { tf: 0, cy: 100, tr: 200, tc: 300 };

function namesOf({ kind, k }: Figure): Names {
  const town = `${TWN.id}|${TWN.sea}`;
  // The keys hold neither place nor season, so the map must be emptied when either changes. `look`
  // contains the season, `id` doesn't.
  if (namedFor !== town) {
    namedFor = town;
    names = new Map();
  }
  const at = FAMILY[kind] + k;
  let known = names.get(at);
  if (!known) {
    // Customers come from the crowd, beyond those who stroll.
    const look = kind === 'tc' ? `tf|${town}|${40 + 3 * k}` : `${kind}|${town}|${k}`;
    known = { look, id: `${kind}${TWN.id}${k}` };
    names.set(at, known);
  }
  return known;
}

/** When a train comes or leaves, those near the platform look up, one after another. */
const looksUp = ({ k, x }: Figure): boolean =>
  TWN.trE > 0.5 + 0.3 * (k % 5) && TWN.trE < 7.5 && x < (TWN.T?.x0 ?? 0) + 340;

function stroller(figure: Figure): ActorOptions {
  const { k, f, x, wy } = figure;
  const stands = f >= 6;
  // Each looks up a little later by `k`: with k 3 from 1.4 (0.5 + 0.3 * 3) until 7.5.
  const turns = looksUp(figure);
  // Neighbours by number share a pair: k 4 and 5 both ask for pair 2, as sides 0 and 1. Rain or a
  // train leaves them without one.
  const pair = stands && !turns && !TWN.rain ? QM.Actors?.duo(k >> 1, TWN.t, k & 1) : undefined;
  const anim = TWN.rain ? 'umbrella' : (pair?.anim ?? (stands ? 'talk' : 'walk'));
  const asked = ask(figure, anim, !stands);
  if (pair) {
    asked.activity = pair.activity;
    asked.expr = pair.expr;
  } else asked.react = robNear(x, wy, 16) || (turns && !stands ? -1 : 0);
  // Those who stand turn to the train; walkers keep their direction and only react with -1, unless
  // the robot near them already gave a reaction. In rain the umbrella pose stays. With k 3 one
  // waves until 5.5, then idles; with k 4 one only idles.
  if (turns && stands) {
    asked.dir = -1;
    if (!TWN.rain) asked.anim = k % 3 !== 1 && TWN.trE < 5.5 ? 'wave' : 'idle';
  }
  return asked;
}

function person(ctx: Ctx, figure: Figure): boolean {
  const { kind, x, wy } = figure;
  let asked: ActorOptions;
  if (kind === 'tf') asked = stroller(figure);
  else if (kind === 'tc') {
    const { anim } = figure as Figure & { anim: string };
    asked = ask(figure, anim, anim === 'walk' || anim === 'carry');
  } else if (kind === 'cy') asked = ask(figure, 'bike', true);
  else {
    const { act, u } = figure as Figure & { act: string; u: number };
    asked = ask(figure, 'shop', false);
    asked.activity = act;
    asked.u = u;
  }
  const { look, id } = namesOf(figure);
  asked.id = id;
  // False tells `townDrawOne` that no rig drew the person, and it falls back to `sprite`.
  return !!acPerson(ctx, x, wy, look, asked);
}

/** A sprite that faces right, with a shadow under its feet. */
function plain(ctx: Ctx, { x, wy, dir, al }: Figure, sprite: Surface, left: number, up: number, shadow: number): void {
  const X = Math.round(x);
  const before = ctx.globalAlpha;
  // Both strengths multiply what the caller had set: with `al` 0.5 on a full canvas the shadow
  // gets 0.125 and the sprite 0.5.
  ctx.globalAlpha = before * al * 0.25;
  ell(ctx, X, wy, shadow, 1, '#1a1428');
  ctx.globalAlpha = before * al;
  if (dir >= 0) ctx.drawImage(sprite, X - left, wy - up);
  else {
    ctx.save();
    // The origin goes to the sprite's right edge, because the negative scale draws leftwards. At X
    // 100 with left 8 and width 16 it is 108, and the sprite covers 92 to 108, just as unflipped.
    ctx.translate(X - left + sprite.width, wy - up);
    ctx.scale(-1, 1);
    ctx.drawImage(sprite, 0, 0);
    ctx.restore();
  }
  ctx.globalAlpha = before;
}

const deerIds = Array.from({ length: 8 }, (_, i) => `tdeer${i}`);

function deer(ctx: Ctx, figure: DeerFigure): void {
  const { pose, x, wy, i, buck, f } = figure;
  const asked = ask(figure, pose === 'walk' ? 'walk' : pose === 'stand' ? 'idle' : 'eat', pose === 'walk');
  asked.id = deerIds[i];
  asked.variant = buck ? 1 : 0;
  asked.react = robNear(x, wy, 18);
  const box = acAnimal(ctx, x, wy, 'deer', asked);
  // A box without width still means the rig has drawn the deer: it gets no hit area, but no second
  // picture either.
  if (box) {
    if (box.w) hitAdd('deer', i, box.x, box.y, box.w, box.h);
    return;
  }
  plain(ctx, figure, plainDeer(f, pose, buck), 8, 13, 6);
  // The same place as the plain sprite: 8 columns left of its middle, 13 rows up, and the row of
  // its feet.
  hitAdd('deer', i, Math.round(x) - 8, wy - 13, 16, 14);
}

function fauna(ctx: Ctx, figure: FaunaFigure): void {
  const asked = ask(figure, figure.anim, figure.anim === 'walk');
  asked.id = `fau|${figure.k}`;
  asked.shadow = figure.anim !== 'sit';
  asked.react = robNear(figure.x, figure.wy, 18);
  if (acAnimal(ctx, figure.x, figure.wy, figure.id, asked)) return;
  const sprite = plainAnimal(figure.id, figure.anim, TWN.t, figure.k);
  // One less than the height puts the sprite's last row on `wy`.
  plain(ctx, figure, sprite, sprite.width >> 1, sprite.height - 1, 3);
}

function sprite(ctx: Ctx, figure: Figure): void {
  const { kind, k, v, f, x, wy } = figure;
  // Customers ('tc') have no plain sprite; without a rig nothing is drawn for them.
  if (kind === 'cy') plain(ctx, figure, cycSpr(TWN.id, v, f), 8, 18, 7);
  else if (kind !== 'tc') {
    plain(ctx, figure, townsfolk5(TWN.id, v, f), 6, 19, 4);
    // The plain sprite has no umbrella pose as the rig has, so one is drawn over it, from above
    // its head.
    if (kind === 'tf' && TWN.rain) umbrella(ctx, Math.round(x), wy - 24, k);
  }
}

const OWN_STALL = new Set(['st14', 'cu14', 'fd14', 'caller']);

/** Draws one entry of the list with its feet at its own place. */
export function townDrawOne(ctx: Ctx, figure: Figure): void {
  const { kind, x, wy, z } = figure;
  const { t } = TWN;
  if (kind === 'robot') wRobot(ctx, figure as RobotFigure, x, wy, t);
  else if (kind === 'pax' || kind === 'friend' || kind === 'ani') {
    // The opacity is set around these calls because `al` isn't handed to them, and put back so
    // that the next figure doesn't fade too.
    const before = ctx.globalAlpha;
    ctx.globalAlpha = before * figure.al;
    if (kind === 'ani') {
      const { src, way } = figure as AnimalFigure;
      drawAnimalAt(ctx, way ? walking(src, way) : src, x, wy, t, figure.k, z);
    } else wPassenger(ctx, figure as Walker as Parameters<typeof wPassenger>[1], x, wy, t, figure.k, z);
    ctx.globalAlpha = before;
  } else if (kind === 'deer') deer(ctx, figure as DeerFigure);
  else if (kind === 'fau') fauna(ctx, figure as FaunaFigure);
  else if (OWN_STALL.has(kind)) draw14(ctx, figure, t);
  else if (kind === 'tram') drawTram(ctx, figure);
  else if (kind === 'amid') drawAmid(ctx, figure);
  else if (kind === 'seen') f22Find(ctx, frame.view!, t, 'town', false);
  else if (kind === 'arc13') arcPerson(ctx, figure, x, wy, t);
  else if (!acOk('person') || !person(ctx, figure)) sprite(ctx, figure);
}
