// Public operations that concern the whole game: start, saving, backups, codes, language, settings, start at login.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { GameState, Settings } from '../../core/records/state';
import { own } from '../../data/lookup';
import { V16Y } from '../../data/tame-yokai';
import { steamOn } from '../achievements/store';
import type { GameModule } from '../api';
import { alignClock } from '../clock/away';
import { update } from '../clock/update';
import { endRunningNight } from '../night/break-off';
import { R, state } from '../records';
import { clean, NAME_LENGTH, PHRASE_LENGTH } from '../robot/name';
import { retellThought } from '../robot/thoughts/express';
import { load } from '../saved-game/load';
import { save } from '../saved-game/save';
import { silently } from '../shared/silently';
import { applyAudioSettings } from '../shared/sound-settings';
import { isLanguage } from '../shared/texts';
import { view } from '../view/view';

const FRIEND_NAME_LENGTH = 14;

/** Nothing is saved from here on: the store holds what the reloaded page shall find. */
function reloadPage(): true {
  R.resetting = true;
  setTimeout(() => globalThis.location?.reload(), 60);
  return true;
}

/** Puts a copy of the running game aside; true when one was really stored. */
function keepGame(spare?: string): boolean {
  try {
    state.lastSeen = now();
    return !!QM.Save?.backup(state, spare);
  } catch (error) {
    console.warn('[game] backup', error);
    return false;
  }
}

function newGame(): boolean {
  if (!QM.Save || !keepGame()) return false;
  QM.Save.clear();
  return reloadPage();
}

function restoreBackup(key?: string): boolean {
  const store = QM.Save;
  if (!store?.restore) return false;
  const chosen = key ? store.backups().find((b) => b.key === key) : store.backups()[0];
  if (!chosen) return false;
  // Read first: the shell's newest copy is about to become the game that is left.
  const wanted = store.peek(chosen.key);
  const kept = !state.tut.done || keepGame(chosen.key);
  if (!store.restore(chosen.key, wanted)) return false;
  // In a full storage the backup that has just gone leaves room for this one.
  if (!kept) keepGame();
  return reloadPage();
}

/** What a player typed comes from a code as he could have typed it here. */
function cleanTexts(game: GameState): void {
  const { robot, phrase, yokaiFriends } = game;
  if (robot.name !== null) robot.name = clean(robot.name, NAME_LENGTH) || null;
  game.phrase = clean(phrase, PHRASE_LENGTH);
  if (!Array.isArray(yokaiFriends)) return;
  for (const friend of yokaiFriends) if (friend) friend.name = clean(friend.name, FRIEND_NAME_LENGTH);
}

/** The running game is kept as a backup, and goes on when that can't be done or the other one can't be loaded. */
function importCode(code: string): boolean | null {
  const record = QM.Save?.importCode(code);
  if (!record) return false;
  silently(endRunningNight);
  if (state.tut.done && !keepGame()) return null;
  const before = JSON.stringify(state);
  try {
    record.lastSeen = now();
    cleanTexts(record);
    load(record);
  } catch (error) {
    console.warn('[import]', error);
    load(JSON.parse(before));
    return false;
  }
  save();
  return true;
}

/** Tame yokai with a name from the lists take its counterpart in the new language; names the player typed stay. */
function renameFriends(lang: string): void {
  const { NAMES } = V16Y;
  const names = own(NAMES, lang);
  if (!names) return;
  for (const friend of state.yokaiFriends ?? []) {
    const list = Object.values(NAMES).find((l) => l.includes(friend.name));
    friend.name = (list && names[list.indexOf(friend.name)]) || friend.name;
  }
}

function setLang(lang: string): void {
  if (!isLanguage(lang)) return;
  try {
    renameFriends(lang);
  } catch (error) {
    console.warn('[setLang]', error);
  }
  state.lang = lang;
  QM.lang = lang;
  R.robot.talk = null;
  R.robot.talkT = 0;
  R.talkKept = undefined;
  retellThought();
  save();
}

function setSetting<K extends keyof Settings>(key: K, value: Settings[K]): void {
  state.settings[key] = value;
  applyAudioSettings();
  if (key === 'speed' && value === 'clock') alignClock(true, true);
  save();
}

function autostart(on?: boolean): boolean | null {
  const desk = globalThis.QMDesk;
  try {
    if (on === undefined) return desk?.getAutostart?.() ?? null;
    if (!desk?.setAutostart) return null;
    const answer = desk.setAutostart(on);
    state.settings.autostart = on;
    save();
    return answer;
  } catch (error) {
    console.warn('[autostart]', error);
    return null;
  }
}

export const moduleOperations: Omit<GameModule, 'state' | 'R' | 'debug'> = {
  init() {
    load();
    QM.Save?.persist();
  },
  load,
  save,
  update,
  view,
  onHide: save,
  exportCode: () => QM.Save?.exportCode(state) ?? '',
  importCode,
  newGame,
  backups: () => QM.Save?.backups() ?? [],
  restoreBackup,
  lastSeenVersion: () => state.lastSeenVersion,
  seenVersion(version = CONFIG.VERSION) {
    state.lastSeenVersion = version;
    save();
  },
  setLang,
  setSetting,
  autostart,
  steamOn,
};
