// Public operations of play: clock, opening and cards, input and camera, and the small summaries of what goes on.
import type { GameClock, GameInput, GameOpening } from '../api';
import { journal } from '../clock/journal';
import { clockHour, fastDay, hm, hour, nowMs, phase, season } from '../clock/time';
import { hook } from '../hooks';
import { R, state } from '../records';
import { T } from '../shared/texts';
import { save } from '../storage';
import { activityInfo } from '../view/activity';
import { cardData, noteData } from '../view/small';

const name = () => hook.robotName?.() ?? state?.robot.name ?? T('robot.defaultName');

export const clockOperations: GameClock = {
  phase,
  hour,
  hm,
  season,
  nowMs,
  clockHour,
  fastDay,
  pause(on) {
    R.paused = !!on;
  },
  paused: () => !!R.paused,
  v20: () => hook.v20Info?.() ?? null,
  nightType: () => hook.nightType?.() ?? null,
};

export const openingOperations: GameOpening = {
  isCold: () => !!R.cold,
  skipCold: () => hook.coldEnd?.(),
  skipCut: () => hook.coldEnd?.(),
  lookOn: () => !!R.look,
  setupDone() {
    state.flags.setup = state.day;
    journal('j.setup', { name: name() }, '🤖');
    save();
  },
  firstSeen: (id) => !!state && Object.hasOwn(state.ft, id),
  popPending() {
    const card = state?.pending.shift() ?? null;
    if (card?.type === 'intro') hook.finishTutorial?.();
    save();
    return card;
  },
  pushPending(card) {
    state.pending.push(card);
  },
};

export const inputOperations: GameInput = {
  tap: (x, y, hit, src) => hook.tap?.(x, y, hit, src),
  swipe: (dir) => hook.swipe?.(dir) ?? false,
  wantsDrag: (x, y) => hook.wantsDrag?.(x, y) ?? false,
  canGo: (dir) => hook.canGo?.(dir) ?? false,
  drag: (points, done) => hook.drag?.(points, done),
  cam: () => R.cam,
  camZoom: (zoom, follow) => hook.camZoom?.(zoom, follow) ?? R.cam.zoom,
  camStep: (d, wrap) => hook.camStep?.(d, wrap) ?? R.cam.zoom,
  zoomSteps: () => hook.zoomSteps?.() ?? [],
  setCarMode: (on) => hook.setCarMode?.(on),
  carStep: (d) => hook.carStep?.(d) ?? false,
  carMode: () => R.carMode,
  dialog: () => R.dialog,
  sceneDone: () => hook.sceneDone?.(),
  rateEntry: (id, good) => hook.rateEntry?.(id, good) ?? false,
  hint: () => hook.hint?.() ?? null,
  actions: () => hook.actions?.() ?? [],
  act: (id) => hook.act?.(id),
  giveHint: (id) => hook.giveHint?.(id) ?? false,
  canHint: () => hook.canHint?.() ?? false,
  hintNow: () => (state?.hintd && state.hintd.key === `${state.day}:${phase()}` ? state.hintd.id : null),
  activity: activityInfo,
  noteData,
  cardData,
  tripResult: () => R.tripRes,
};
