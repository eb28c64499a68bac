// Guarded calls from the simulation into sound, particles and interface. A missing module or operation does nothing; one
// that throws is logged, and the game goes on. Most fall silent while the game catches up on time away.
import type { AudioApi, SfxId } from '../../audio/api';
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import type { JournalValues } from '../../core/records/state';
import type { BurstId } from '../../render/api';
import type { Key, NoticeId } from '../../text/api';
import type { UiMembers } from '../../ui/api';
import { R, state } from '../records';
import { report } from '../step';
import { rint } from './maths';
import { T, translated } from './texts';

/** The operations of a room, each as it is called there. */
type Operations<Room> = {
  [K in keyof Room as NonNullable<Room[K]> extends (...args: never[]) => unknown ? K : never]-?: NonNullable<Room[K]>;
};
type Sound = Operations<AudioApi>;
type Interface = Operations<UiMembers>;

/** An operation whose room, or which itself, may be missing. */
type Call = ((...args: unknown[]) => unknown) | undefined;

/** Particles that quiet mode thins out. */
const LOWFX_SKIP = new Set<BurstId>(['leaf', 'dust', 'spark', 'coin', 'firefly']);

/** Someone watches the world as it happens. */
export const live = () => !R.catching && !(QM.Main?.hidden() ?? globalThis.document?.hidden);

export function audio<K extends keyof Sound>(
  operation: K,
  ...args: Parameters<Sound[K]>
): ReturnType<Sound[K]> | undefined {
  try {
    return (QM.Audio?.[operation] as Call)?.(...args) as ReturnType<Sound[K]>;
  } catch (error) {
    console.warn(`[game] audio ${operation}`, error);
  }
}

export function sfx(id: SfxId): void {
  if (!R.catching) audio('sfx', id);
}
/** A sound that follows in so many milliseconds. */
export function sfxIn(ms: number, id: SfxId): void {
  setTimeout(sfx, ms, id);
}
export function sfxArg(id: SfxId, arg: unknown): void {
  if (!R.catching) audio('sfx', id, arg);
}

/** A question to another room. Null when it has no answer, is missing or fails, which costs its caller nothing more. */
export function ask<T>(what: string, question: () => T | null | undefined): T | null {
  try {
    return question() ?? null;
  } catch (error) {
    report(what, error);
    return null;
  }
}

/** Should a place's first picture fail, whatever waits for it goes on after so many seconds. */
const LONGEST_WAIT = 8;
/** The picture still shows the place before: nobody would see yet what begins here, and it has waited for so many seconds. */
export const unseenYet = (waited: number): boolean =>
  waited < LONGEST_WAIT && live() && !!ask('the new picture', () => QM.Render?.stillElsewhere());

export const shownAt = (x: number, y: number): readonly [number, number] => QM.Render?.shownAt(x, y) ?? [x, y];

export function fx(kind: BurstId, x: number, y: number): void {
  if (R.catching || (state.settings.quiet && LOWFX_SKIP.has(kind) && rnd() < 0.6)) return;
  try {
    QM.FX?.burst(kind, ...shownAt(x, y));
  } catch (error) {
    console.warn(`[game] burst ${kind}`, error);
  }
}
export function shake(strength: number): void {
  if (R.catching) return;
  try {
    QM.FX?.shake(strength);
  } catch (error) {
    console.warn('[game] shake', error);
  }
}

export function ui<K extends keyof Interface>(
  operation: K,
  ...args: Parameters<Interface[K]>
): ReturnType<Interface[K]> | undefined {
  try {
    return (QM.UI?.[operation] as Call)?.(...args) as ReturnType<Interface[K]>;
  } catch (error) {
    console.error(`[game] ui ${operation}`, error);
  }
}

/** Values that name content are references made by `K`. The robot's name is the one of the moment. */
export const noticeText = <K extends string>(key: Key<K>, vars?: JournalValues | null) =>
  T(key, { ...translated(vars), name: null });

/**
 * The text is given as a function, so that a toast on screen follows a change of language. `during`: it is shown only while this
 * holds.
 */
export function toast<K extends string>(
  key: Key<K>,
  vars?: JournalValues | null,
  icon?: string,
  during?: () => boolean,
): void {
  if (live()) ui('toast', () => noticeText(key, vars), icon, null, undefined, during);
}
/** News of small things: the strip only marks its badge, the journal has the rest. */
export function toastMinor<K extends string>(
  key: Key<K>,
  vars?: JournalValues | null,
  icon?: string,
  during?: () => boolean,
): void {
  if (!live()) return;
  if (ui('isMini')) ui('miniBadge');
  else toast(key, vars, icon, during);
}
export function float(text: string, x: number, y: number): void {
  if (!R.catching) ui('float', text, ...shownAt(x, y));
}
export function notify(kind: string, key: NoticeId, vars?: JournalValues | null): void {
  if (!R.catching) ui('notify', kind, noticeText(`notif.${key}.t`, vars), noticeText(`notif.${key}.b`, vars));
}

/** Rings the platform bell; true tells the caller to hold the train for it. */
export function departBell(): boolean {
  if (!live()) return false;
  sfxArg('departBell', rint(2, 4));
  return true;
}
