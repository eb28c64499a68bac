// The save store: where each copy of the game goes, and which one wins at the start. The page's storage takes every save, the
// shell's file and the cloud copy take the newest one at their own pace.
import { CONFIG } from '../config';
import type { GameState } from '../records/state';
import type { SaveApi } from '../save-api';
import { backup, backups, peek, rescue, restore } from './backups';
import { exportCode, importCode } from './code';
import {
  cloud,
  isMarker,
  parse,
  readLocal,
  removeLocal,
  resetMarker,
  type Stored,
  shell,
  stamp,
  warn,
  writeLocal,
} from './copies';
import { migrate, normalize, upgraded } from './migrations';
import { SaveClock } from './save-clock';
import { SlowCopy } from './slow-copy';

const KEY = CONFIG.SAVE_KEY;
const CLOUD_SEC = 120;
/** The cloud copy wins only when it is newer by more than this; clocks of two computers differ. */
const CLOUD_LEAD = 1000;
/** Copies of its file that the shell keeps from the last half hour or so. */
const OLDER_FILES = [1, 2, 3];

type Place = 'local' | 'file' | 'older file' | 'cloud';
interface Copy {
  place: Place;
  text: string;
  game: Stored;
}

const cloudWanted = (game: Stored | GameState | undefined) =>
  (game?.settings as { cloud?: unknown } | undefined)?.cloud !== false;

function ask(question: () => unknown, complaint: string): unknown {
  try {
    return question();
  } catch (error) {
    warn(complaint, error);
    return undefined;
  }
}

export function createSaveStore(): SaveApi {
  /** Texts that could neither be used nor kept elsewhere yet. Nothing is written over them. */
  const unkept = new Map<Place, string>();
  /** Texts that are no game to play, whatever they look like. */
  const refused = new Set<string>();
  let given = '';
  /** What the last save answered. */
  let stored = true;
  const clock = new SaveClock();

  function mayWrite(place: Place): boolean {
    const text = unkept.get(place);
    if (text !== undefined && !rescue(text)) return false;
    unkept.delete(place);
    return true;
  }

  const file = new SlowCopy(
    CONFIG.SAVES.fileSec * 1000,
    (text) => mayWrite('file') && shell()?.saveFile?.(text),
    'file write failed',
  );
  const cloudCopy = new SlowCopy(
    CLOUD_SEC * 1000,
    (text) => mayWrite('cloud') && cloud()?.cloudSave(text),
    'cloud write failed',
  );

  function setAside(place: Place, text: string): void {
    if (!rescue(text)) unkept.set(place, text);
  }

  function copyAt(place: Place, text: unknown): Copy | undefined {
    const game = parse(text);
    clock.saw(stamp(game));
    if (game) return { place, text: text as string, game };
    if (typeof text === 'string' && text) setAside(place, text);
    return undefined;
  }

  /** All copies, the one to play first. */
  function candidates(): Copy[] {
    const local = copyAt('local', readLocal(KEY));
    const desk = shell();
    const filed =
      desk &&
      copyAt(
        'file',
        ask(() => desk.loadFile?.(), 'file read failed'),
      );
    const fileWins = stamp(filed?.game) >= stamp(local?.game);
    const order = (fileWins ? [filed, local] : [local, filed]).filter((copy) => copy !== undefined);
    const steam = cloud();
    if (!steam || !cloudWanted(order[0]?.game)) return order;
    const far = copyAt(
      'cloud',
      ask(() => steam.cloudLoad(), 'cloud read failed'),
    );
    if (!far || isMarker(far.game)) return order;
    if (stamp(far.game) - stamp(order[0]?.game) > CLOUD_LEAD) return [far, ...order];
    // Older, it still stands in when the others turn out to be unusable.
    return order.length ? [...order, far] : order;
  }

  /** What the shell still has from before its newest file. */
  function olderFiles(): Copy[] {
    const desk = shell();
    if (!desk) return [];
    const texts = OLDER_FILES.map((n) => ask(() => desk.loadFile?.(n), 'file read failed'));
    return [...new Set(texts)].map((text) => copyAt('older file', text)).filter((copy) => copy !== undefined);
  }

  /** A cloud copy may come from another computer: days that were only played here stay within reach. */
  function keepOwnDays(far: Stored, others: Copy[]): void {
    const own = others.find(({ place, game }) => place !== 'cloud' && !isMarker(game))?.game;
    if (own && (own.created !== far.created || Number(own.gt) > Number(far.gt))) backup(own as unknown as GameState);
  }

  /** The first of these that is no sound game but still holds one: the rest of it is better than nothing. */
  function remains(copies: Copy[]): GameState | undefined {
    for (const { text } of copies) {
      const game = refused.has(text) ? undefined : upgraded(parse(text), true);
      if (!game) continue;
      given = text;
      return game;
    }
    return undefined;
  }

  /** The copy to play first, then the others by age. The shell's older files are only read, and added, once they are needed. */
  function* inTurn(copies: Copy[]): Generator<Copy> {
    const [first, ...others] = copies;
    if (first) yield first;
    const older = olderFiles();
    copies.push(...older);
    yield* [...others, ...older].sort((a, b) => stamp(b.game) - stamp(a.game));
  }

  function load(): GameState | undefined {
    const copies = candidates();
    const unsound: Copy[] = [];
    for (const copy of inTurn(copies)) {
      const { place, text, game } = copy;
      if (isMarker(game)) break;
      const ready = refused.has(text) ? undefined : upgraded(game);
      if (ready) {
        given = text;
        if (place === 'cloud')
          keepOwnDays(
            game,
            copies.filter((other) => !unsound.includes(other)),
          );
        return ready;
      }
      warn('load failed', `${place} copy kept as a backup`);
      setAside(place, text);
      unsound.push(copy);
    }
    return remains(unsound);
  }

  function save(state: GameState | undefined): boolean {
    if (!state) return false;
    state.savedAt = clock.next();
    stored = false;
    let text: string;
    try {
      text = JSON.stringify(state);
    } catch (error) {
      warn('stringify failed', error);
      return false;
    }
    stored = mayWrite('local') && writeLocal(KEY, text, 'write failed');
    if (shell() && file.offer(text, true)) stored = true;
    if (!cloudWanted(state)) cloudCopy.drop();
    else if (cloud()) cloudCopy.offer(text, false);
    return stored;
  }

  function clear(): void {
    const marker = resetMarker(clock.next());
    if (!writeLocal(KEY, marker, 'write failed')) removeLocal(KEY);
    file.drop();
    const desk = shell();
    if (desk) ask(() => desk.saveFile?.(marker), 'file clear failed');
  }

  return {
    save,
    load,
    refuse: () => void refused.add(given),
    clear,
    flush() {
      file.flush();
      cloudCopy.flush();
    },
    hasFile: () => shell() !== undefined,
    unsaved: () => !stored || file.failing,
    persist() {
      globalThis.navigator?.storage?.persist?.().catch(() => undefined);
    },
    migrate,
    normalize,
    backup,
    backups,
    peek,
    restore: (key, pre) => restore(key, pre, clock.next(), (text) => shell() && file.write(text)),
    exportCode,
    importCode,
  };
}
