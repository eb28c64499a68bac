// The neighbours at the building sites. Now and then one comes over while the robot works, a carter waits by his cart, everybody
// cheers when the ribbon is cut; and the second site is theirs alone. Whoever helps doesn't wander about meanwhile.
import { rnd } from '../../../core/chance';
import { QM } from '../../../core/qm';
import type { PersonLook } from '../../../core/records/look';
import { type PileKind, phaseAt, type SitePhase, V16 } from '../../../data/sites';
import { season } from '../../clock/season';
import { R } from '../../records';
import { isHome } from '../../residents/at-home';
import type { ResidentWalker } from '../../runtime';
import { ask, live } from '../../shared/calls';
import { between, pick } from '../../shared/maths';
import { faceX, xStep, zStep } from '../../station/depth';
import { type BuildSite, site16, site22 } from './active';
import { cycleAt } from './phases';
import { canSpare, shortOf, take16 } from './piles';
import { onGround } from './plan';
import { traits16 } from './steps';

const { Z, helpEvery, helpP, helpKindP, helpSec, helpMax, openSec } = V16;
const CARTER = 'carter';
const [WALK, DEEP] = [12, 0.3];
/** Seconds that a carrier needs to take something or to hand it over. */
const HANDLING = 1.4;
const CHEERING = 4;
const TEA_SEC = 20;

export interface Helper {
  id: string;
  act: 'carry' | 'hold' | 'watch' | 'tea' | 'cheer' | 'deliver';
  until: number;
  /** A carrier is on the way to the pile (0) or to the site (1). */
  leg: 0 | 1;
  /** Seconds at the spot. */
  t: number;
  k?: PileKind;
  got?: boolean;
  /** Where he stays. */
  tx?: number;
  // For the picture.
  x: number;
  z: number;
  dir: number;
  anim: string;
  hold: string | null;
  look?: PersonLook;
}

/** Who helps at a site, and when the next may come. */
export interface Helpers {
  list: Helper[];
  t: number;
  /** The site that they came for. */
  kind?: string;
  id?: string;
}

const first = () => (R.h16 ??= { list: [], t: 20 });
const second = () => (R.h22 ??= { list: [], t: 5 });
const phaseOf = ({ done, o }: BuildSite): SitePhase => (done ? 'open' : phaseAt(o.p).phase);

/** The robot's own site; a ward when nothing else is built. */
const robotsSite = () => site16('building') ?? site16();

let look: PersonLook | undefined;
/** The carter dresses as he did when he first came. */
function carterLook(): unknown {
  if (look === undefined) look = ask('look of the carter', () => QM.Actors?.placeLook('village', season(), 16, 'tr'));
  return look;
}

const here = (id: string) => R.resL.some((w) => w.id === id && isHome(w));

/** Sends home whoever came for another site, has left the station or has helped long enough. */
function dismiss(helpers: Helpers, { kind, id }: BuildSite): void {
  const { list } = helpers;
  if (helpers.kind !== kind || helpers.id !== id) {
    helpers.kind = kind;
    helpers.id = id;
    list.length = 0;
  }
  for (let i = list.length - 1; i >= 0; i--)
    if (R.t > list[i].until || (list[i].id !== CARTER && !here(list[i].id))) list.splice(i, 1);
}

function join(list: Helper[], id: string, act: Helper['act'], sec: number): Helper {
  const helper: Helper = { id, act, until: R.t + sec, leg: 0, t: 0, x: 0, z: 0, dir: 1, anim: 'idle', hold: null };
  list.push(helper);
  return helper;
}

/** He stands by his cart until it is empty. */
function keepCarter(list: Helper[], { o, sd }: BuildSite, phase: SitePhase): void {
  const i = list.findIndex(({ id }) => id === CARTER);
  const waits = phase === 'deliver' && sd.kinds.some((kind) => shortOf(o, sd, kind) > 0);
  if (waits && i < 0) {
    const { x, z } = sd.cart;
    const place = { x: x + 6 * sd.side, z, dir: -sd.side, look: carterLook() };
    Object.assign(join(list, CARTER, 'deliver', 9999), place);
  } else if (!waits && i >= 0) list.splice(i, 1);
}

/** Who has helped puts everything down, and others come. */
function cheer(list: Helper[]): void {
  for (const helper of list) {
    if (helper.act === 'cheer' || helper.act === 'tea') continue;
    helper.act = 'cheer';
    helper.tx = undefined;
  }
  for (let i = 0; i < R.resL.length && list.length < CHEERING; i++) {
    const { id } = R.resL[i];
    if (isHome(R.resL[i]) && !list.some((helper) => helper.id === id)) join(list, id, 'cheer', openSec);
  }
}

const helps = (id: string) => (list: Helpers | undefined) => !!list?.list.some((helper) => helper.id === id);
const partner = (id: string) => R.life?.tgt?.kind === 'resident' && R.life.tgt.id === id;
/** Somebody who has nothing else to do. */
const volunteer = () => pick(R.resL.filter((w) => isHome(w) && ![R.h16, R.h22].some(helps(w.id)) && !partner(w.id)));

function task(site: BuildSite, phase: SitePhase, holds: number): Helper['act'] {
  if ((phase === 'frame' || phase === 'walls') && rnd() < holds) return 'hold';
  return canSpare(site) ? 'carry' : 'watch';
}

const onSite = () => live() && R.scene === 'station';
const robotWorksAt = ({ kind, id }: BuildSite) => !!cycleAt(kind, id) && !!R.robot.job;

/** Every frame: who is at the robot's site. */
export function helpers16(dt: number): void {
  const helpers = first();
  const { list } = helpers;
  const site = onSite() ? robotsSite() : null;
  if (!site) {
    list.length = 0;
    return;
  }
  dismiss(helpers, site);
  const phase = phaseOf(site);
  keepCarter(list, site, phase);
  if (phase === 'open') {
    if (site.done) cheer(list);
    return;
  }
  helpers.t -= dt;
  if (helpers.t > 0) return;
  helpers.t = between(helpEvery);
  const hands = list.reduce((n, { id }) => n + (id === CARTER ? 0 : 1), 0);
  if (!robotWorksAt(site) || hands >= helpMax) return;
  if (rnd() >= helpP + (traits16().kind ? helpKindP : 0)) return;
  const who = volunteer();
  if (who) join(list, who.id, task(site, phase, 0.5), between(helpSec));
}

/** Every frame: the neighbours' own site. */
export function helpers22(dt: number): void {
  const helpers = second();
  const { list } = helpers;
  const site = onSite() && !R.night ? site22() : null;
  if (!site) {
    list.length = 0;
    return;
  }
  dismiss(helpers, site);
  helpers.t -= dt;
  if (helpers.t > 0) return;
  helpers.t = 7 + rnd() * 9;
  const who = list.length < helpMax ? volunteer() : undefined;
  if (!who) return;
  const held = list.some(({ act }) => act === 'hold');
  join(list, who.id, task(site, phaseOf(site), held ? 0 : 0.4), 1.5 * between(helpSec));
}

/** The robot has brought somebody tea: he sits down with it. */
export function teaFor(id: string): void {
  const helper = R.h16?.list.find((one) => one.id === id);
  if (!helper) return;
  helper.act = 'tea';
  helper.tx = undefined;
  helper.until = Math.max(helper.until, R.t + TEA_SEC);
}

/** Where a helper is wanted, what is in his hands, and what he does there. */
const place = { x: 0, z: 0, hold: null as string | null, anim: 'idle' };
function put(x: number, z: number, hold: string | null, anim: string): void {
  place.x = x;
  place.z = z;
  place.hold = hold;
  place.anim = anim;
}

function carrierPlace(helper: Helper, { sd }: BuildSite): void {
  helper.k ??= pick(sd.kinds.filter((kind) => kind !== 'paint')) ?? 'plank';
  const { x, side, piles } = sd;
  if (helper.leg) put(x - 3 * side, Z.site - 0.04, helper.got ? helper.k : null, 'idle');
  else put(piles[helper.k] ? piles[helper.k]!.x + 2 * side : x + 16 * side, Z.pile - 0.04, null, 'idle');
}

function placeOf(helper: Helper, site: BuildSite, w: ResidentWalker): void {
  const { x, side, base } = site.sd;
  switch (helper.act) {
    case 'carry':
      carrierPlace(helper, site);
      return;
    case 'hold':
      put(x + 2 * side, Z.site - 0.03, base.log ? 'log' : 'plank', 'carry');
      return;
    case 'tea':
      helper.tx ??= w.x;
      put(helper.tx, Z.front, 'cup', 'sit');
      return;
    case 'cheer':
      helper.tx ??= onGround(x + side * (18 + rnd() * 16));
      put(helper.tx, Z.front - 0.06, null, (R.t + w.x) % 4 < 2 ? 'wave' : 'bow');
      return;
    default:
      helper.tx ??= onGround(x + side * (20 + rnd() * 10));
      put(helper.tx, Z.front, null, 'idle');
  }
}

/** At the pile he takes something, at the site it is built in. */
function handle(helper: Helper, site: BuildSite): void {
  if (helper.t < HANDLING) return;
  helper.t = 0;
  if (helper.leg) {
    helper.got = false;
    helper.leg = 0;
  } else if (take16(site, helper.k!, 'pile')) {
    helper.got = true;
    helper.leg = 1;
  } else helper.act = 'watch';
}

/** Moves a resident who helps; false when he doesn't. */
export function helpRes16(w: ResidentWalker, dt: number): boolean {
  const atFirst = R.h16?.list.find(({ id }) => id === w.id);
  const helper = atFirst ?? R.h22?.list.find(({ id }) => id === w.id);
  const site = helper && (atFirst ? robotsSite() : site22());
  if (!site) return false;
  placeOf(helper, site, w);
  w.hold16 = place.hold;
  const deep = zStep(w, place.x, place.z, dt, DEEP);
  if (xStep(w, place.x, WALK * dt, 1) && deep) {
    w.anim = place.anim;
    faceX(w, site.sd.x);
    helper.t += dt;
    if (helper.act === 'carry') handle(helper, site);
  } else {
    w.anim = place.hold ? 'carry' : 'walk';
    helper.t = 0;
  }
  helper.x = w.x;
  helper.z = w.z;
  helper.dir = w.dir;
  helper.anim = w.anim;
  helper.hold = place.hold;
  return true;
}
