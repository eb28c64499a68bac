// The band of one track: its instruments, bound to the track's mixing desk.
import { BEDS, type Bed, type BedName, makeBed, switchBed } from './beds';
import { bell, box, chime, shaku, vib } from './bells';
import { brush, hat, kick, ride, riser, shaker, snare, tom, tsuzumi } from './drums';
import { ep, pad, piano } from './keys';
import type { Desk } from './layers';
import { bass, ubass } from './low';
import { agtr, gtr, koto, sgtr, sham } from './strings';
import type { Band, LeadName } from './types';

type VoiceName = Exclude<keyof Band, 'note' | 'beds'>;
/** Answers when the sound has ended. */
type Voice<K extends VoiceName> = (desk: Desk, ...args: Parameters<Band[K]>) => number;

const VOICES: { [K in VoiceName]: Voice<K> } = {
  ep,
  piano,
  pad,
  bass,
  ubass,
  kick,
  tom,
  snare,
  hat,
  shaker,
  ride,
  brush,
  riser,
  gtr,
  agtr,
  sgtr,
  sham,
  bell,
  box,
  vib,
  chime,
  koto,
  shaku,
  tsuzumi,
};
export const INSTR = Object.keys(VOICES) as VoiceName[];

/** Most are told their note first and their time second. */
const TIME_AT: Partial<Record<VoiceName, number>> = {
  ...{ ep: 2, agtr: 2 },
  ...{ kick: 0, snare: 0, hat: 0, shaker: 0, ride: 0, brush: 0, riser: 0, tsuzumi: 0 },
};

/** Seconds before its time at which a note is built: one that waits is computed as well. A pad swells in before its bar. */
const AHEAD = 0.6;
/** A note that the page missed by more is left out. */
const LATE = 0.1;

/** Builds what is due. */
export function playDue(desk: Desk, now: number): void {
  const due = desk.waiting.filter(({ t }) => t < now + AHEAD);
  if (!due.length) return;
  desk.waiting = desk.waiting.filter(({ t }) => t >= now + AHEAD);
  for (const { t, play } of due) if (t > now - LATE) play();
}

type LeadNote = (band: Band, note: number, t: number, duration: number, velocity: number) => void;

const LEADS: Record<LeadName, LeadNote> = {
  piano: (band, note, t, _, velocity) => band.piano(note, t, velocity),
  flute: (band, note, t, duration, velocity) =>
    band.shaku(note, t, Math.max(0.3, 0.95 * duration), 0.6 * velocity, 'flute'),
  ep: (band, note, t, duration, velocity) =>
    band.ep('mel', note, t, Math.max(0.25, 0.92 * duration), 0.6 * velocity, 0.9),
  bell: (band, note, t, _, velocity) => band.bell(note, t, velocity),
  koto: (band, note, t, _, velocity) => band.koto(note, t, 0.9 * velocity),
  sgtr: (band, note, t, duration, velocity) => band.sgtr(note, t, duration, 0.9 * velocity),
  sham: (band, note, t, _, velocity) => band.sham(note, t, 0.8 * velocity),
  vib: (band, note, t, _, velocity) => band.vib(note, t, velocity),
  box: (band, note, t, _, velocity) => band.box(note, t, velocity),
  agtr: (band, note, t, _, velocity) => band.agtr('agtr', note, t, 0.8 * velocity, false),
};

/** Makes the beds that the track will need, and everybody who plays on its desk. */
export function makeBand(desk: Desk, bedNames: ReadonlySet<string>): Band {
  const tex = new Map<BedName, Bed>();
  for (const name of BEDS) if (bedNames.has(name)) tex.set(name, makeBed(desk, name));
  const bound = INSTR.map((name) => {
    const play = VOICES[name] as (desk: Desk, ...args: unknown[]) => number;
    return [
      name,
      (...args: unknown[]) => {
        desk.waiting.push({
          t: args[TIME_AT[name] ?? 1] as number,
          play: () => {
            desk.until = Math.max(desk.until, play(desk, ...args));
          },
        });
      },
    ];
  });
  const band: Band = {
    ...(Object.fromEntries(bound) as Omit<Band, 'note' | 'beds'>),
    note: (lead, ...args) => LEADS[lead](band, ...args),
    beds: (names, t) => {
      for (const [name, bed] of tex) switchBed(bed, names.has(name), t);
    },
  };
  return band;
}
