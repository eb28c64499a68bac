// What a key means, by what is on screen: a cut-scene, a first-time card, the rhythm night, or the scene itself.
// The interface's own keys (Escape on panels, the zoom keys) are its own matter.
import { CONFIG } from './config';
import { byId } from './config/shapes';
import { game, ui } from './neighbours';

type Key = Pick<KeyboardEvent, 'key' | 'code' | 'repeat' | 'defaultPrevented' | 'preventDefault'> &
  Pick<KeyboardEvent, 'stopImmediatePropagation'>;

const LANES = byId({
  1: 0,
  a: 0,
  A: 0,
  ArrowLeft: 0,
  2: 1,
  s: 1,
  S: 1,
  ArrowDown: 1,
  3: 2,
  d: 2,
  D: 2,
  ArrowRight: 2,
});
const isSpace = (key: Key) => key.key === ' ' || key.code === 'Space';
const closes = (key: Key) => isSpace(key) || key.key === 'Enter' || key.key === 'Escape';

/** The key that skipped a cut-scene and is still held: its repeats must not act on what comes after. */
let spent = '';

/** Skips a cut-scene and takes the key away from everyone else. */
export function skipKeys(key: Key): void {
  const skips = ui().inCut?.() && closes(key);
  if (!skips && !(key.repeat && key.key === spent)) {
    spent = '';
    return;
  }
  key.preventDefault();
  key.stopImmediatePropagation();
  spent = key.key;
  if (skips && !key.repeat) ui().skipCut?.();
}

function nightKey(key: Key): void {
  const lane = LANES[key.key];
  const pauses = key.key === 'Escape' || key.key === 'p' || key.key === 'P';
  if (key.repeat || lane !== undefined || isSpace(key) || pauses) key.preventDefault();
  if (key.repeat) return;
  if (lane !== undefined) {
    const { nightLanes, nightJudgeY } = CONFIG.LAYOUT;
    game().tap?.(nightLanes[lane], nightJudgeY, null, `k${lane}`);
  } else if (isSpace(key)) game().act?.('skill');
  else if (pauses) game().act?.('nightPause');
}

/** A handler before this one that acted on the key has prevented its default. */
export function keyDown(key: Key): void {
  if (key.defaultPrevented || ui().inCut?.()) return;
  if (game().isCold?.()) {
    if (!closes(key)) return;
    key.preventDefault();
    game().skipCold?.();
  } else if (ui().paused?.()) {
    if (!closes(key)) return;
    key.preventDefault();
    ui().ftClose?.();
  } else if (ui().calibrating?.()) return;
  else if (game().isNight?.()) nightKey(key);
  else if (ui().isOpen?.()) return;
  else if (key.key === 'ArrowRight') game().swipe?.(1);
  else if (key.key === 'ArrowLeft') game().swipe?.(-1);
}

export function keyUp(key: Pick<KeyboardEvent, 'key'>): void {
  if (key.key === spent) spent = '';
  const lane = LANES[key.key];
  if (lane !== undefined && game().isNight?.()) game().release?.(`k${lane}`);
}

export function releaseLanes(): void {
  if (game().isNight?.()) for (const lane of [0, 1, 2]) game().release?.(`k${lane}`);
}
