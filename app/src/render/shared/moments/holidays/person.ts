// The person of a story while an episode of it plays: beside the robot on the platform, or in the street of a town.
import { clamp } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { CONFIG } from '../../../../core/config';
import type { PersonLook } from '../../../../core/records/look';
import type { EpisodePerson, EpisodeView, Passenger, View } from '../../../../core/records/view';
import type { TownFigure } from '../../../town/wide/people';
import { type Coming, coming } from '../../coming';
import { stepsTo } from '../../figures/aside';
import { acPerson, drawPassenger } from '../../figures/people';
import { mapX, zY } from '../../metrics';
import type { ChoreProp } from '../../station/chores/entries';
import type { ChorePainter } from '../../station/chores/kit';

interface Person {
  look: PersonLook;
  anim: string;
  t: number;
  dir: number;
  arc: string;
  z: number;
  /** How much is seen. */
  al: number;
}
const nobody: Person = { look: null, anim: 'idle', t: 0, dir: 1, arc: '', z: 0, al: 1 };
/** On the platform a chore's record, in a town one of the street's figures; both are refilled. */
export const ARC13: ChoreProp & Person = { id: 'arc13', x: 0, ...nobody };
const ARC_TW: TownFigure & Person = { kind: 'arc13', x: 0, wy: 0, ...nobody };

/** A bow first; who only listens waves at the end. */
export function arcAnim({ anim, t }: Pick<EpisodeView, 'anim' | 't'>): string {
  if (anim === 'talk') return t < 0.05 ? 'bow' : 'talk';
  return t < 0.06 ? 'bow' : t > 0.94 ? 'wave' : 'idle';
}

/** By this the person is known among those on the platform. */
export const EPISODE = 'episode';

const seen: Coming = { k: 0, t: Number.NaN };
/** Seconds in which the person joins him, and takes leave again before the episode is over. */
const SECONDS = 0.8;
const LEAVES = 1 - SECONDS / CONFIG.V13.arcLive;

/** Asked in every frame, with or without an episode: only so is it known when somebody comes. */
function partner({ arc13, t }: View, at: string | undefined): EpisodePerson | null {
  const person = (arc13?.at === at && arc13?.person) || null;
  coming(seen, !!person && arc13!.t < LEAVES, t, SECONDS);
  return person;
}

function refill(figure: Person, episode: EpisodeView, person: EpisodePerson): void {
  figure.look = episode.look;
  figure.anim = person.walks ? 'walk' : arcAnim(episode);
  figure.t = episode.t;
  figure.dir = person.dir;
  figure.arc = episode.arc;
  figure.z = clamp(person.z, 0, 1);
  figure.al = seen.k;
}

/** Fills the record of the platform; false when nobody is there. */
export function personAtStation(view: View): boolean {
  const person = view.scene === 'station' && partner(view, 'station');
  if (!person) return false;
  refill(ARC13, view.arc13!, person);
  ARC13.x = person.x;
  return true;
}

/** On the platform the person walks where others have made her step aside, and else turns to him where he is seen. */
export function turnToHim(x: number, him: number | null): void {
  const way = stepsTo(EPISODE);
  if (way) ARC13.anim = 'walk';
  if (way || (ARC13.anim !== 'walk' && him !== null)) ARC13.dir = way || Math.sign(him! - x) || ARC13.dir;
}

/** The person in the street in which the episode plays, at the game's own column. */
export function personInTown(view: View): (TownFigure & Person) | null {
  const person = view.town && partner(view, view.town.id);
  if (!person) return null;
  refill(ARC_TW, view.arc13!, person);
  ARC_TW.x = person.x;
  return ARC_TW;
}

/** Enters the person into the strip's street. */
export function arcTownPush(view: View, list: TownFigure[]): void {
  const person = personInTown(view);
  if (!person) return;
  person.x = Math.floor(mapX(person.x) + 0.5);
  person.wy = zY(person.z);
  list.push(person);
}

/** Dots that count up while somebody speaks. */
function speech(ctx: Ctx, X: number, Y: number, dir: number, t: number): void {
  const [left, top] = [X + 5 * dir - 5, Y - 38];
  R(ctx, left, top, 11, 5, '#fbf6e4');
  R(ctx, left + 1, top + 5, 9, 1, '#d8ccae');
  P(ctx, left + (dir < 0 ? 8 : 2), top + 6, '#fbf6e4');
  const dots = Math.floor(3 * t) % 4;
  for (let j = 0; j < dots; j++) P(ctx, left + 2 + 3 * j, top + 2, '#3a3040');
}

const pose = { anim: '', t: 0, dir: 1, z: 0, id: '' };
const plain: Partial<Passenger> = { id: 'arc13' };

export function arcPerson(ctx: Ctx, figure: TownFigure | Person, x: number, Y: number, t: number): void {
  const { look, anim, dir, arc, z, al } = figure as Person;
  const whole = ctx.globalAlpha;
  ctx.globalAlpha = whole * al;
  const X = Math.floor(x + 0.5);
  if (pose.id !== `arc13${arc}`) pose.id = `arc13${arc}`;
  pose.anim = anim;
  pose.t = t;
  pose.dir = dir;
  pose.z = z;
  if (!acPerson(ctx, X, Y, look ?? 'granny', pose)) {
    Object.assign(plain, { look, dir, z, x: X, y: Y, anim: anim === 'talk' ? 'talk' : 'idle' });
    drawPassenger(ctx, plain, t);
  }
  if (anim === 'talk') speech(ctx, X, Y, dir, t);
  else if (anim === 'idle' && (0.5 * t) % 2 < 0.25) {
    P(ctx, X - 1, Y - 34, '#3a3040');
    P(ctx, X + 1, Y - 35, '#3a3040');
  }
  ctx.globalAlpha = whole;
}

export const storyPerson: ChorePainter = { figures: (ctx, _entry, X, Y, t) => arcPerson(ctx, ARC13, X, Y, t) };
