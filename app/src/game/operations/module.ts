// Public operations that concern the whole game: start, saving, backups, codes, language, settings, start at login.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { JournalValues } from '../../core/records/state';
import type { LanguageId } from '../../text/api';
import type { GameModule } from '../api';
import { alignClock } from '../clock/away';
import { update } from '../clock/update';
import { hook } from '../hooks';
import { R, state } from '../records';
import { D } from '../shared/content';
import { T } from '../shared/texts';
import { applyAudioSettings, load, save } from '../storage';
import { view } from '../view/view';

/** Nothing is saved from here on: the store holds what the reloaded page shall find. */
function reloadPage(): true {
  R.resetting = true;
  setTimeout(() => globalThis.location?.reload(), 60);
  return true;
}

function newGame(): boolean {
  const store = QM.Save;
  if (!store?.backup || !state) return false;
  try {
    state.lastSeen = now();
    if (!store.backup(state)) return false;
  } catch (error) {
    console.warn('[newGame] backup', error);
    return false;
  }
  store.clear();
  return reloadPage();
}

function restoreBackup(key?: string): boolean {
  const store = QM.Save;
  if (!store?.restore) return false;
  const chosen = key ? store.backups().find((b) => b.key === key) : store.backups()[0];
  if (!chosen) return false;
  if (state?.tut.done) {
    try {
      state.lastSeen = now();
      store.backup(state, chosen.key);
    } catch (error) {
      console.warn('[restore] backup', error);
    }
  }
  return store.restore(chosen.key) ? reloadPage() : false;
}

function importCode(code: string): boolean {
  const record = QM.Save?.importCode?.(code);
  if (!record) return false;
  record.lastSeen = now();
  load(record);
  save();
  return true;
}

/** Tame yokai with a name from the lists take its counterpart in the new language; names the player typed stay. */
function renameFriends(lang: string): void {
  const names = D().V16Y?.NAMES;
  if (!names || !Object.hasOwn(names, lang)) return;
  for (const friend of state.yokaiFriends ?? []) {
    const list = Object.values(names).find((l) => l.includes(friend.name));
    friend.name = (list && names[lang][list.indexOf(friend.name)]) || friend.name;
  }
}

function setLang(lang: string): void {
  if (!Object.hasOwn(QM.TEXTS ?? {}, lang)) return;
  try {
    renameFriends(lang);
  } catch (error) {
    console.warn('[setLang]', error);
  }
  state.lang = lang;
  QM.lang = lang as LanguageId;
  R.robot.talk = null;
  R.robot.talkT = 0;
  const thought = R.v12?.th as { key: string; text: string; vars?: JournalValues | null } | null | undefined;
  if (thought) thought.text = T(`v12.th.${thought.key}`, { ...hook.thVars?.(), ...thought.vars });
  save();
}

function setSetting(key: string, value: unknown): void {
  if (key === '__proto__') return;
  (state.settings as unknown as Record<string, unknown>)[key] = value;
  applyAudioSettings();
  if (key === 'speed' && value === 'clock') alignClock(true);
  save();
}

function autostart(on?: boolean): boolean | null {
  const desk = globalThis.QMDesk;
  try {
    if (on === undefined) return desk?.getAutostart?.() ?? null;
    if (!desk?.setAutostart) return null;
    const answer = desk.setAutostart(!!on);
    state.settings.autostart = !!on;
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
    QM.Save?.persist?.();
  },
  load,
  save,
  update,
  view,
  onHide: save,
  exportCode: () => (state && QM.Save?.exportCode?.(state)) ?? '',
  importCode,
  newGame,
  backups: () => QM.Save?.backups?.() ?? [],
  restoreBackup,
  lastSeenVersion: () => state?.lastSeenVersion,
  seenVersion(version = CONFIG.VERSION) {
    state.lastSeenVersion = version;
    save();
  },
  setLang,
  setSetting,
  autostart,
  steamOn: () => !!hook.steamApi?.(),
};
