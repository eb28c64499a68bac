// An episode of a story: the robot acts one of two ways by his character, the journal tells it, and after the fifth a keepsake stays
// at the station.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import type { EpisodeView, ViewScene } from '../../core/records/view';
import { ARC_IDS, type ArcId } from '../../data/arcs';
import type { TasteId } from '../../data/ids';
import type { EmoteId } from '../../data/soul';
import { hour } from '../clock/time';
import { fact } from '../diary/facts';
import { tasteW } from '../economy/taste';
import { R, state } from '../records';
import { robotHome } from '../robot/activity/current';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { v12Push } from '../robot/thoughts/express';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp, rint } from '../shared/maths';
import { K, T } from '../shared/texts';
import { onceUnderWay } from '../town/once-in-town';
import { arcAt, arcDue, arcOf, arcS } from './arcs';
import { arcEnd } from './endings';

const { V13 } = CONFIG;
const [FROM, TILL] = [8.5, 17];
const WHIM = 0.6;
const EMOTE: Record<TasteId, EmoteId> = { kind: 'hug', brave: 'proud', strict: 'nod', calm: 'tea' };

interface Played {
  id: ArcId;
  ep: number;
  pick: number;
  at: string;
  done: boolean;
}

function count(): void {
  const v13 = state.v13;
  v13.arcN = v13.arcDay === state.day ? v13.arcN + 1 : 1;
  v13.arcDay = state.day;
}

/** For whoever watches: the person comes into view, and a card tells the scene. */
function show({ id, ep, pick, at }: Played): void {
  const { icon, eps } = arcOf(id);
  R.arc13 = { arc: id, ep, pick, at, t0: R.t, person: null };
  const who = T(`v13.arc.${id}.who`);
  v12Push('pax', EMOTE[eps[ep].c[pick]], { who }, 2);
  const scene = `v13.arc.${id}.${ep}`;
  ui('sideCard', {
    kind: 'v11',
    ic: icon,
    t: () => `${T(`v13.arc.${id}.t`)} · ${ep + 1}/${eps.length}`,
    s: () => `${T(scene)} ${T(`${scene}.${pick}`, { name: robotName() })}`,
    sec: 18,
    open: 'journal:stories',
  });
}

export function arcPlay(id: ArcId, at: string): Played | null {
  const { icon, eps } = arcOf(id);
  const arc = arcS(id);
  const { ep } = arc;
  if (!eps[ep]) return null;
  const [first, second] = eps[ep].c.map((taste) => tasteW(taste) + WHIM * rnd());
  const pick = second > first ? 1 : 0;
  const done = ep + 1 >= eps.length;
  arc.picks.push(pick);
  arc.st = 'on';
  arc.ep = ep + 1;
  arc.last = state.day;
  arc.next = state.day + rint(...V13.arcGap);
  count();
  addXp(V13.arcXp * (done ? 2 : 1));
  kick(0.05);

  const scene = `v13.arc.${id}.${ep}`;
  const vars = { t: K(`v13.arc.${id}.t`), s: K(scene), act: K(`${scene}.${pick}`), name: robotName() };
  journal('j13.arc', vars, icon, 'story13', { arc: id, ep, pick, at });
  fact('arc', id);
  const played = { id, ep, pick, at, done };
  // Who rides along is told of on the way.
  if (at === 'ride') onceUnderWay(() => show(played));
  else if (live()) show(played);
  if (done) arcEnd(id);
  return played;
}

/** Plays at most one episode that is due at this place: `station`, `ride` or a town. */
export function arcTry(at: string): Played | null {
  const { tut, station, day } = state;
  const { arcDay, arcN } = state.v13;
  if (!tut.done || !station || (arcDay === day && arcN >= V13.arcPerDay)) return null;
  const id = ARC_IDS.find((one) => arcDue(one) && arcAt(one) === at);
  return id ? arcPlay(id, at) : null;
}

let tried = -1;

/** Comes with every slice of the clock: asks once a minute at most. */
export function stationStoryMinute(): void {
  const minute = Math.floor(state.gt);
  if (minute === tried) return;
  tried = minute;
  const h = hour();
  if (h >= FROM && h < TILL && R.scene === 'station' && robotHome()) arcTry('station');
}

export function arcRide(a: Activity): void {
  if (a.data.to !== 'station') arcTry('ride');
}

const view: EpisodeView = {
  arc: '',
  ep: 0,
  who: '',
  look: null,
  at: '',
  pick: 0,
  t: 0,
  anim: 'listen',
  person: null,
};
const SCENES = new Set<ViewScene>(['station', 'town', 'ride']);

/** Every frame. */
export function episodeView(scene: ViewScene): EpisodeView | null {
  const shown = R.arc13;
  if (!shown) return null;
  const t = (R.t - shown.t0) / V13.arcLive;
  if (t >= 1) R.arc13 = null;
  if (t >= 1 || !SCENES.has(scene)) return null;
  const { look, eps } = arcOf(shown.arc);
  view.arc = view.who = shown.arc;
  view.ep = shown.ep;
  view.look = look;
  view.at = shown.at;
  view.pick = shown.pick;
  view.t = clamp(t, 0, 1);
  view.anim = eps[shown.ep].c[shown.pick] === 'kind' ? 'talk' : 'listen';
  view.person = shown.person;
  return view;
}
