// The radio's public control, `QM.Audio.radio`: stations, track, switch, and the player's own music as one more station.
import { QM } from '../core/qm';
import type { PhaseId } from '../data/ids';
import type { WaveId } from '../data/radio';
import { music } from './music';
import { myApi, ownMusic } from './own-music/player';
import type { NowPlaying } from './radio/types';
import { listener, ownStation, radioCtx, radioPlaying, syncRadio, tell } from './radio-decision';
import { isStation, MY, radioUnl, radioWant, type StationId, saveRadio } from './radio-settings';
import { live, want } from './state';

/**
 * Offers the interface one control over two sources of music, the radio's stations and the
 * player's own files. Actions first change radioWant and save it, then let syncRadio compare the
 * wish with what is running, so a choice made before the engine is live is kept. Answers about
 * what plays are put together afresh on each call. At load the module also hooks itself to
 * ownMusic, so that a changed track or file list reaches the listener.
 */
export interface StationRow {
  id: StationId;
  title: string;
  phases: PhaseId[];
  locked: boolean;
  my?: true;
}

/** What plays. Without a track it only names the station that would. */
export interface RadioNow extends Partial<Omit<NowPlaying, 'station' | 'stationTitle' | 'title' | 'auto'>> {
  station: StationId | null;
  stationTitle: string | null;
  title: string | null;
  auto: boolean;
  /** The player wants the radio on. */
  on: boolean;
  playing: boolean;
  my?: true;
  file?: string;
}

const PHASES: readonly PhaseId[] = ['morning', 'day', 'evening', 'night'];
const myTitle = (): string => QM.t?.('radio.st.my') ?? 'My radio';
/**
 * Tells which source is in charge, not whether it sounds: own music may be chosen, with files, and
 * still be off.
 */
const ownPlays = () => ownStation() && ownMusic.files.length > 0;

type Playing = Omit<RadioNow, 'on' | 'playing'>;

function myCurrent(): Playing {
  const { name, on, n } = ownMusic;
  // Drops only the last extension: 'a.b.mp3' becomes 'a.b'. While own music is off, title is null,
  // but titleEn and titleJa still carry the name.
  const title = name.replace(/\.[^.]*$/, '');
  return {
    station: MY,
    stationTitle: myTitle(),
    track: n,
    title: on ? title : null,
    titleEn: title,
    titleJa: title,
    file: name,
    pos: ownMusic.position,
    dur: ownMusic.duration,
    auto: radioWant.auto,
    my: true,
  };
}

function wished(): Playing {
  const { station, auto } = radioWant;
  // The title stays null for no station, and for a radio station as long as QM.Radio is missing.
  const stationTitle = (isStation(station) && QM.Radio?.title(station)) || (station === MY ? myTitle() : null);
  return { station, stationTitle, track: 0, title: null, auto };
}

function current(): RadioNow {
  // Own music goes first, then a running radio's track, then the mere wish. The line below sets on
  // and playing last, so they replace such fields from any of the three.
  const playing = ownPlays() ? myCurrent() : (live?.radio?.on && live.radio.current()) || wished();
  return { ...playing, on: radioWant.on, playing: radioPlaying() };
}

/**
 * Without all, only open stations are listed. The row for own music comes last and only when there
 * are files; without QM.Radio the list is empty, even if there are.
 */
function list({ all = false } = {}): StationRow[] {
  const radio = QM.Radio;
  if (!radio) return [];
  const open = radioUnl();
  const rows: StationRow[] = radio.ORDER.filter((id) => all || open.includes(id)).map((id) => ({
    id,
    title: radio.title(id),
    phases: PHASES.filter((phase) => radio.PHASE_ST[phase].includes(id)),
    locked: !open.includes(id),
  }));
  if (ownMusic.files.length) rows.push({ id: MY, title: myTitle(), phases: [], locked: false, my: true });
  return rows;
}

function radioUnlChanged(): void {
  const R = live?.radio;
  if (!R) return;
  R.allowed = [...radioUnl()];
  // Only a playing station that has just been closed forces a change, with a fade of 6 s;
  // otherwise the music isn't disturbed.
  if (R.on && R.station && !R.allowed.includes(R.station)) syncRadio(6, R.pickStation(R.station));
}

/**
 * True only when the station is newly opened; an unknown or already open one changes and saves
 * nothing.
 */
function unlock(id: string): boolean {
  if (!isStation(id) || radioUnl().includes(id)) return false;
  radioWant.unlocked = [...radioUnl(), id];
  // Called for its side effect: it puts the list into the radio's order and adds the START
  // stations before it is saved.
  radioUnl();
  saveRadio();
  radioUnlChanged();
  return true;
}

/** The save decides which stations are open. */
function setUnlocked(ids?: readonly string[] | null): WaveId[] {
  // Before QM.Radio exists ids can't be checked, so all are kept; radioUnl drops the unknown ones
  // once it does. Anything but an array becomes null, which leaves just the START stations open.
  const known = Array.isArray(ids) ? (ids as WaveId[]).filter((id) => !QM.Radio || isStation(id)) : null;
  radioWant.unlocked = known;
  const open = [...radioUnl()];
  saveRadio();
  radioUnlChanged();
  return open;
}

function play(id?: string | null): RadioNow {
  radioWant.on = true;
  // An unknown or locked id, or own music without files, leaves the earlier choice in place, yet
  // the radio is still switched on.
  if ((isStation(id) && radioUnl().includes(id)) || (id === MY && ownMusic.files.length)) radioWant.station = id;
  saveRadio();
  const R = live?.radio;
  const { station } = radioWant;
  // Guards against restarting what already plays: a forced station makes syncRadio begin a new
  // track even if the radio is on.
  const same = ownPlays() ? ownMusic.on : !!R?.on && !!R.cur && R.cur.station === station;
  if (live && !same) syncRadio(6, radioCtx.allowed ? station : null);
  return current();
}

function next(): RadioNow | null {
  radioWant.on = true;
  saveRadio();
  if (!live) return current();
  if (ownPlays()) {
    if (ownMusic.on) ownMusic.next();
    else syncRadio(3);
    return current();
  }
  if (!QM.Radio) return null;
  // Naming a station forces a new track; without one, syncRadio would leave a running radio alone.
  // The present station comes first, so next stays on it while it is open.
  if (radioCtx.allowed && !live.track)
    syncRadio(3, live.radio?.station ?? radioWant.station ?? live.radio?.pickStation());
  return current();
}

function stop(): void {
  radioWant.on = false;
  saveRadio();
  syncRadio(2.5);
  // syncRadio ends the game's phrases when the radio takes over, so they are started again here,
  // unless a session or track is already running.
  if (live && want.music && !live.musicSession && !live.track) music(want.music, true);
}

const my = {
  id: MY,
  available: () => !!myApi(),
  folder: () => ownMusic.folder || ownMusic.askFolder(),
  count: () => ownMusic.files.length,
  loaded: () => ownMusic.loaded,
  playing: () => ownMusic.on,
  refresh: () => ownMusic.refresh(),
  /** Asks for a folder; answers how many files there are to play. */
  async pick(): Promise<number> {
    // Takes a missing api as well as a promise; a rejected one counts as nothing picked, and the
    // old files stay.
    const picked = await Promise.resolve(myApi()?.pickFolder()).catch(() => undefined);
    if (picked && !picked.canceled) {
      ownMusic.setPicked(picked.files);
      if (ownMusic.files.length) play(MY);
    }
    return ownMusic.files.length;
  },
  open(): void {
    try {
      myApi()?.open();
    } catch {
      // No file manager, no window.
    }
  },
  clear: () => ownMusic.clear(),
};

ownMusic.changed = () => tell(current());
ownMusic.listed = () => {
  // The chosen folder turned out empty. The station is cleared before syncRadio below, which can
  // then pick a radio station if the radio may play.
  if (ownStation() && !ownMusic.files.length) {
    radioWant.station = null;
    saveRadio();
    ownMusic.run(false, 1);
  }
  syncRadio(3);
  tell(current());
};
// Comes after both hooks are set, so that they hear of the result.
if (myApi()) ownMusic.refresh();

export const radio = {
  list,
  unlocked: () => [...radioUnl()],
  isUnlocked: (id: string) => radioUnl().includes(id as WaveId),
  unlock,
  setUnlocked,
  play,
  next,
  stop,
  current,
  my,
  get auto() {
    return radioWant.auto;
  },
  set auto(on: boolean) {
    radioWant.auto = !!on;
    saveRadio();
    // A running player holds its own copy of auto, which would otherwise stay old until the next
    // syncRadio.
    if (live?.radio) live.radio.auto = radioWant.auto;
  },
  get on() {
    return radioWant.on;
  },
  get onchange(): ((playing: unknown) => void) | null {
    return listener.onchange;
  },
  set onchange(callback: unknown) {
    listener.onchange = typeof callback === 'function' ? (callback as (playing: unknown) => void) : null;
  },
};
export type RadioControl = typeof radio;
