// The small scenes that passengers play with the robot: what each brings, and the talk on the platform. Which one is due is in
// next-scene.ts.
// The same outcome is worked out whether someone watches or not, once for each passenger and visit.
// How the robot chooses his reply is in choices.ts, the player's rating of it in ratings.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Cost, JournalEntry, MetRecord } from '../../core/records/state';
import { own } from '../../data/lookup';
import type { PassengerScene, SceneChoice, SceneFx } from '../../data/passenger-scenes';
import { PASSENGERS } from '../../data/passengers';
import { R, state } from '../records';
import { friend } from '../residents/friendship';
import { robotHere } from '../robot/body/presence';
import { axis, kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { addTrust, unlockMemory } from '../robot/memories';
import { say, vk } from '../robot/speech';
import { v12Story } from '../robot/thoughts/inner-life';
import { save } from '../saved-game/save';
import { fx, notify, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { K } from '../shared/texts';
import { robotChoose } from './choices';
import { offerErrand } from './errands';

/** What the journal keeps of a scene: enough to play it again and to rate the reply. */
export type SceneRecord = {
  pid: string;
  sc: string;
  lines: string[];
  ch: string;
  cid: string;
  rep: string;
  why: string;
  got: Cost;
  trust: number;
  repu: number;
  kind: number;
  brave: number;
  after: string | null;
  rate: 'up' | 'down' | null;
};

/** Who had his everyday talk with the robot within so many days only greets him. */
const TALK_EVERY = 7;
const RESOURCES = ['part', 'wood', 'herb', 'stone', 'fish'] as const;
const scenesOf = (id: string) => own(PASSENGERS, id)?.scenes;
const flagged = (flag: string) => !!own(state.flags, flag);

function linesOf(base: string, { lines, alt = [], extra = [] }: PassengerScene): string[] {
  const keys: string[] = [];
  for (let i = 0; i < lines; i++) {
    const variant = alt.findLast((a) => a.line === i && flagged(a.flag));
    keys.push(variant ? `${base}.${i}.${variant.key}` : `${base}.${i}`);
    for (const e of extra) if (e.after === i && flagged(e.flag)) keys.push(`${base}.x.${e.key}`);
  }
  return keys;
}

function countMeeting(id: string, scene: string): MetRecord {
  const met = own(state.met, id) ?? { n: 0, first: state.day, end: null, scenes: [] };
  state.met[id] = met;
  met.n++;
  if (!met.scenes.includes(scene)) met.scenes.push(scene);
  return met;
}

function choose(id: string, choices: SceneChoice[]): { choice: SceneChoice; why: string } {
  const { i, why } = robotChoose(id, choices);
  if (i >= 0) return { choice: choices[i], why };
  return { choice: choices.find((c) => !c.cost) ?? choices[0], why: 'learn' };
}

/** The reply's effects, with the gift that an earlier kindness earns. */
function effectsOf(choice: SceneChoice, { gift }: PassengerScene): SceneFx {
  const sum: Record<string, unknown> = { ...choice.fx };
  if (gift && flagged(gift.flag))
    for (const [key, value] of Object.entries(gift.fx))
      sum[key] = typeof value === 'number' ? ((sum[key] as number | undefined) ?? 0) + value : value;
  return sum;
}

function exchange(effects: SceneFx, cost: SceneChoice['cost']): Cost {
  const got: Cost = {};
  const add = (id: string, n: number) => {
    state.res[id] = Math.max(0, (state.res[id] ?? 0) + n);
    got[id] = (got[id] ?? 0) + n;
  };
  for (const [id, n] of Object.entries(cost ?? {})) add(id, -n);
  for (const id of RESOURCES) if (effects[id]) add(id, effects[id]);
  return got;
}

function goOnWithStory(id: string, scene: string, effects: SceneFx, met: MetRecord): void {
  const { arc, end, memory } = effects;
  if (arc) state.arcs[id] = { stage: arc.stage, due: state.day + rint(...arc.days) };
  else if (own(state.arcs, id)?.stage === scene) state.arcs[id] = { stage: null, ended: true };
  if (end) met.end = end;
  if (memory) unlockMemory(memory);
}

function applyCharacter(effects: SceneFx): void {
  if (effects.trust) addTrust(effects.trust);
  state.rep += effects.rep ?? 0;
  if (effects.kind) axis('kind', Math.round(effects.kind / 2));
  if (effects.brave) axis('brave', Math.round(effects.brave / 2));
  if (effects.flag) state.flags[effects.flag] = state.day;
}

/** What every meeting leaves behind. */
function seen(id: string, scene: string, good: boolean): void {
  state.today?.done.push(id);
  friend(id, good);
  if (scene !== 'meet' && rnd() < CONFIG.CITY_TRIPS.stationErrand) offerErrand(id, null);
}

/** What a talk leaves behind besides its effects. */
function remember(id: string, scene: string, good: boolean): void {
  seen(id, scene, good);
  state.stats.scenes++;
  addXp(CONFIG.XP.scene);
  if (scene !== 'meet' && scene !== 'again') notify('arc', 'arc', { who: K(`p.${id}.name`) });
  kick(good ? 0.08 : -0.03);
}

function afterLine({ robotAfter }: PassengerScene, kind: number, brave: number): string | null {
  if (robotAfter && flagged(robotAfter.flag)) return robotAfter.key;
  const topic = kind > 0 ? 'kind' : kind < 0 ? 'strict' : brave > 0 ? 'brave' : null;
  return topic && vk(`rc.${topic}`);
}

function onlyGreets(id: string, scene: string): boolean {
  const { talked } = own(state.met, id) ?? {};
  return scene === 'again' && talked !== undefined && state.day - talked < TALK_EVERY;
}

/** Plays a scene's outcome and writes it down; null when the passenger has no such scene, or nothing new to say. */
export function resolveScene(id: string, sceneId: string): JournalEntry | null {
  const scene = own(scenesOf(id), sceneId);
  if (!scene) return null;
  if (onlyGreets(id, sceneId)) {
    countMeeting(id, sceneId);
    seen(id, sceneId, false);
    return null;
  }
  const base = `p.${id}.${sceneId}`;
  const lines = linesOf(base, scene);
  const met = countMeeting(id, sceneId);
  if (sceneId === 'again') met.talked = state.day;
  const { choice, why } = choose(id, scene.choices);
  const effects = effectsOf(choice, scene);
  const got = exchange(effects, choice.cost);
  applyCharacter(effects);
  goOnWithStory(id, sceneId, effects, met);
  const kind = Math.sign(choice.fx.kind ?? 0);
  const brave = Math.sign(choice.fx.brave ?? 0);
  remember(id, sceneId, kind > 0 || (effects.trust ?? 0) > 0);
  const x: SceneRecord = {
    pid: id,
    sc: sceneId,
    lines,
    ch: `${base}.c.${choice.id}`,
    cid: choice.id,
    rep: `${base}.r.${choice.id}`,
    why,
    got,
    trust: effects.trust ?? 0,
    repu: effects.rep ?? 0,
    kind,
    brave,
    after: afterLine(scene, kind, brave),
    rate: null,
  };
  return journal('j.scene', { name: K(`p.${id}.name`), choice: K(x.ch) }, '🧳', 'scene', x);
}

/** The talk is over: the passenger bows, and what it brought shows. */
export function sceneDone(): void {
  const dialog = R.dialog;
  if (!dialog) return;
  R.dialog = null;
  const { passenger: p, entry } = dialog;
  p.state = 'bow';
  p.timer = 0;
  const x = entry?.x as Partial<SceneRecord> | undefined;
  if (x) {
    if (Object.values(x.got ?? {}).some((n) => n > 0)) {
      fx('gift', p.x, p.y - 20);
      sfx('gift');
    }
    if (x.repu) fx('coin', p.x, p.y - 26);
    const { after } = x;
    if (after && robotHere()) {
      // He thinks about it afterwards.
      R.v12.gap = Math.max(R.v12.gap, 1);
      setTimeout(() => say(after, null, 3.5), 500);
    }
  }
  v12Story(p.id, !!x?.sc && x.sc !== 'meet' && x.sc !== 'again');
  sfx('close');
  save();
}
