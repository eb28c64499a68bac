// What the running night says and offers: its title, a hint, the tutorial's ring, and its buttons.
import { QM } from '../core/qm';
import type { Highlight } from '../core/records/view';
import type { Key, Translate } from '../text/api';
import { LINE, laneX, progressAt } from './motion';
import { moveOf, robotMove } from './move';
import { abort, pause, restart } from './play';
import { type Night, running } from './state';

export interface NightBanner {
  title: string;
  sub: string;
  keys: string;
  kind: 'intro' | 'pause';
}
interface NightButton {
  id: string;
  icon: string;
  label: string;
  kind: string;
}

/**
 * Where matchMedia doesn't exist this is false, and the texts for touch are used.
 */
const hasMouse = () => !!globalThis.matchMedia?.('(pointer: fine)').matches;

/**
 * A boss outranks the place. The oni is asked for first, so any other boss gets the general boss
 * title.
 */
function title({ options }: Night): [title: string, sub: string] {
  const { boss, place, day = 1 } = options;
  if (boss === 'oni') return [QM.t('night.oni'), QM.t('night.oniSub')];
  if (boss) return [QM.t('night.boss'), QM.t('night.bossSub')];
  if (place === 'train') return [QM.t('night.train'), QM.t('night.trainSub')];
  return [QM.t('night.n', { n: day }), QM.t('night.howto')];
}

/** Another sentence after a text that may end without a full stop. */
function withSentence(text: string, next: string): string {
  // A text with its own end mark gets only a space. Otherwise the script decides: a character
  // between U+3000 and U+9FFF brings the full-width stop without a space, and other texts get a
  // stop and a space.
  if (/[.!?。！？]$/.test(text)) return `${text} ${next}`;
  return text + (/[\u3000-\u9fff]/.test(text) ? '。' : '. ') + next;
}

export function banner(): NightBanner | null {
  const night = running();
  if (!night) return null;
  if (night.paused) return { title: QM.t('night.paused'), sub: QM.t('night.pausedSub'), keys: '', kind: 'pause' };
  // A restarted night skips its title, as the player has already seen it.
  if (night.phase !== 'intro' || night.restarts) return null;
  const [name, how] = title(night);
  const sub = night.holds.n || night.doubles.n ? withSentence(how, QM.t('night.kinds')) : how;
  return { title: name, sub, keys: hasMouse() ? QM.t('night.keys') : '', kind: 'intro' };
}

const READY_SHOWS = 4;

const teaches = ({ tutorial, tutLeft }: Night) => tutorial && tutLeft > 0;

export function hint(): { key: Key<string> } | null {
  const night = running();
  if (!night || night.paused) return null;
  // This comes before the tutorial's return, so that a spent charge forgets its time even while
  // the tutorial speaks. The next full charge then shows its hint anew.
  if (night.charge < 1) night.readySince = null;
  if (teaches(night) && night.phase === 'play') return { key: 'night.tut' };
  if (night.charge < 1) return null;
  // Asking for the hint starts its time. First asked at wall time 10, it shows until just before
  // 14, then stays away until the charge has been spent.
  night.readySince ??= night.wall;
  if (night.wall - night.readySince >= READY_SHOWS) return null;
  return { key: hasMouse() ? 'night.readyKeys' : 'night.ready' };
}

/**
 * One object is reused for every call, and only x changes. A caller that keeps it will see it
 * move.
 */
const ring: Highlight = { x: 0, y: LINE, r: 12 };
const RING_FROM = 0.15;

export function highlight(): Highlight | null {
  const night = running();
  if (!night || night.paused || !teaches(night)) return null;
  const next = night.notes.find(({ tut, state }) => tut && state === 'come');
  if (!next || progressAt(night, next.t) < RING_FROM) return null;
  // A jumping note counts in the lane it lands in, so the ring marks judgeLane and not the lane it
  // starts from.
  ring.x = laneX(next.judgeLane);
  return ring;
}

const SMALL = 'round ghost small';

export function actions(T: Translate): NightButton[] {
  const night = running();
  if (!night) return [];
  if (night.paused) {
    return [
      { id: 'nightRestart', icon: '↻', label: T('act.nightRestart'), kind: 'primary' },
      { id: 'nightExit', icon: '💤', label: T('act.skip'), kind: 'ghost' },
    ];
  }
  const buttons: NightButton[] = [];
  if (night.charge >= 1 && night.phase !== 'end') {
    const brave = moveOf(night) === 'brave';
    const label = T(brave ? 'act.skill.brave' : 'act.skill.kind');
    buttons.push({ id: 'skill', icon: brave ? '🏮' : '🌸', label, kind: 'primary skill' });
  }
  // After a first touch the same button keeps its id but gets a question as its label, and a
  // second touch confirms it.
  const asks = night.exitAsk > 0;
  buttons.push(
    { id: 'nightPause', icon: 'II', label: '', kind: SMALL },
    { id: 'nightExit', icon: '💤', label: asks ? T('act.skipSure') : '', kind: asks ? 'ghost' : SMALL },
  );
  return buttons;
}

const CONFIRM = 2.5;

/** One touch by mistake leaves no night. */
function leave(night: Night): void {
  // While paused the exit works at once, since the pause menu was already a deliberate step. In
  // play the first touch only sets exitAsk to 2.5, and another one ends the night while that is
  // above zero.
  if (night.paused || night.exitAsk > 0) abort();
  else night.exitAsk = CONFIRM;
}

export function act(id: string): boolean {
  const night = running();
  if (!night) return false;
  // Here the answer tells whether the move fired. For the other known buttons it is true, and
  // false for an unknown id or when no night runs.
  if (id === 'skill') return robotMove();
  if (id === 'nightPause') pause();
  else if (id === 'nightRestart') restart();
  else if (id === 'nightExit') leave(night);
  else return false;
  return true;
}
