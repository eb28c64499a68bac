// The robot's inner life while the player watches: what moves him, when he shows it, and how drawing sees it.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { ThoughtTopic } from '../../../data/thoughts';
import { fact } from '../../diary/facts';
import { R, state } from '../../records';
import { live, ui } from '../../shared/calls';
import { K } from '../../shared/texts';
import { arrivalWaits } from '../../town/once-in-town';
import { atTownsEdge, behindPanel, movingOwnTrain, robotHere } from '../body/presence';
import { fear, v12On } from '../character/character';
import { someoneSpeaks } from '../speech';
import { express, v12Push } from './express';
import { eyesUpdate } from './eyes';
import { brightHours, inTunnel } from './topics';

const { exEvery, exStrip, missedMin } = CONFIG.V12;
/** Minutes after which he hugs whoever comes back. */
const LONG_AWAY = 1440;
const COMPANY_SEC = 600;
const STORM_CALM = 40;
const AFTER_MOMENT = 30;

const either = <T>(a: T, b: T) => (rnd() < 0.5 ? a : b);
const soulOn = () => v12On() && !R.night && !R.cold && !R.look;

const SKY: Partial<Record<string, ThoughtTopic>> = {
  rain: 'rain',
  heavy_rain: 'rain',
  snow: 'snow',
  fog: 'fog',
  storm: 'storm',
};

function weatherTurns(): void {
  const mind = R.v12;
  const wx = state.today?.weather ?? 'clear';
  if (wx === mind.wx) return;
  const first = mind.wx === null;
  mind.wx = wx;
  if (first) return;
  const topic = SKY[wx] ?? 'clear';
  if (topic !== 'clear' || brightHours()) v12Push(topic, null, null, 1);
  if (topic === 'rain' || topic === 'snow') fact(topic);
}

function lightning(dt: number): void {
  const mind = R.v12;
  if (mind.flashT > 0) mind.flashT -= dt;
  if (R.wx.flash <= 0.5 || mind.flashT > 0) return;
  mind.flashT = STORM_CALM;
  if (rnd() >= fear('storm')) return;
  v12Push('storm', either('startle', 'worry'), null, 2);
  fact('storm');
}

function tunnel(): void {
  const mind = R.v12;
  const inside = inTunnel();
  const enters = inside && !mind.tun;
  mind.tun = inside;
  if (!enters) return;
  if (rnd() < fear('tunnel')) {
    v12Push('tunnel', 'worry', null, 2);
    fact('tunnel');
  } else if (rnd() < 0.4) v12Push('tunnel', 'hum', null, 1);
}

function company(dt: number): void {
  const mind = R.v12;
  if (!live()) return;
  mind.liveT += dt;
  if (mind.liveT <= COMPANY_SEC) return;
  mind.liveT = 0;
  state.v12.miss = 0;
}

const AFTER_GREETING = 1;

/** Nothing comes to his mind as long as he goes on with what he does. */
const blank = () => {
  const { idle } = R.v12;
  return idle !== null && idle === state.act;
};

function showNext(dt: number): void {
  const mind = R.v12;
  if (mind.gap > 0) mind.gap -= dt;
  mind.exT -= dt;
  // Right after his greeting the card of a return opens, and would cover the thought.
  if (R.v11meet?.said) mind.gap = AFTER_GREETING;
  // Asleep he only dreams.
  if (state.act?.id === 'sleep') mind.q.length = 0;
  const waits = mind.q.length > 0;
  if (mind.gap > 0 || (!waits && (mind.exT > 0 || blank()))) return;
  // At the door of his train it would be cut off.
  if (movingOwnTrain()?.mode === 'depart') return;
  if (someoneSpeaks() || R.dialog || behindPanel() || !robotHere() || atTownsEdge() || arrivalWaits()) return;
  const shown = express(mind.q.shift());
  if (waits) mind.exT = Math.max(AFTER_MOMENT, mind.exT);
  else if (shown) mind.exT = (exEvery[0] + rnd() * (exEvery[1] - exEvery[0])) * (ui('isMini') ? exStrip : 1);
}

/** His body carries what drawing needs of it. */
function tellBody(): void {
  const { em, emDur, emEnd, emoteV, th, thV, eyes } = R.v12;
  const r = R.robot;
  if (em) {
    emoteV.id = em;
    emoteV.t = Math.round(Math.min(1, 1 - (emEnd - R.t) / emDur) * 250) / 250;
  }
  if (th) {
    thV.icon = th.icon;
    thV.text = th.text;
    thV.ctx = th.ctx;
  }
  r.emote = em ? emoteV : null;
  // In the door of his train there is no room for it.
  r.thought = th && !r.ent ? thV : null;
  r.eyes = eyes;
}

/** Every frame. */
export function v12Update(dt: number): void {
  if (!state.robot.found) return;
  const mind = R.v12;
  if (soulOn()) {
    weatherTurns();
    lightning(dt);
    tunnel();
    company(dt);
    showNext(dt);
  }
  if (R.t > mind.emEnd) mind.em = null;
  if (R.t > mind.thEnd) mind.th = null;
  eyesUpdate(dt);
  tellBody();
}

/** The player is back after so many milliseconds. */
export function v12Back(ms: number): void {
  const minutes = ms / 60000;
  if (!soulOn() || minutes < missedMin) return;
  state.v12.miss = 0;
  v12Push('player', minutes > LONG_AWAY ? 'hug' : either('blush', 'laugh'), null, 3);
  fact('playerMiss', Math.round(minutes));
}

/** The player has stroked him. */
export function v12Pet(): void {
  if (!soulOn()) return;
  state.v12.miss = 0;
  fact('player');
  if (rnd() < 0.35) v12Push('player', either('blush', 'laugh'), null, 2);
}

/** A passenger has talked to him; `story` when it was more than small talk. */
export function v12Story(pid: string, story: boolean): void {
  if (!soulOn()) return;
  R.v12.paxT = R.t;
  fact('pax', pid);
  if (story) fact('story', pid);
  const x = rnd();
  v12Push('pax', x < 0.25 ? 'cry' : x < 0.6 ? 'laugh' : 'nod', { who: K(`p.${pid}.name`) }, 1);
}
