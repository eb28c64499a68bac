// The players of the radio's music, as its composer sees them: each call is one sounding event. Notes are MIDI numbers, times
// seconds on the audio clock, velocities peak levels.
export type BassKind = 'sub' | 'up' | 'synth' | 'pick';
/** Who can play a single line. */
export type LeadName = 'piano' | 'flute' | 'ep' | 'bell' | 'koto' | 'sgtr' | 'sham' | 'vib' | 'box' | 'agtr';

export interface Band {
  ep(layer: 'ep' | 'arp' | 'mel', note: number, t: number, duration: number, velocity: number, index?: number): void;
  piano(note: number, t: number, velocity: number): void;
  pad(notes: readonly number[], t: number, duration: number, velocity: number, choir: boolean, free: boolean): void;
  bass(note: number, t: number, duration: number, velocity: number, kind: BassKind): void;
  ubass(note: number, t: number, duration: number, velocity: number): void;
  kick(t: number, velocity: number): void;
  tom(note: number, t: number, velocity: number): void;
  snare(t: number, velocity: number, rim?: boolean): void;
  hat(t: number, velocity: number): void;
  shaker(t: number, velocity: number): void;
  ride(t: number, velocity: number): void;
  brush(t: number, velocity: number, duration: number, sweep: boolean): void;
  riser(t: number, duration: number, velocity: number): void;
  gtr(note: number, t: number, velocity: number): void;
  agtr(layer: 'agtr' | 'chug', note: number, t: number, velocity: number, muted: boolean): void;
  sgtr(note: number, t: number, duration: number, velocity: number): void;
  sham(note: number, t: number, velocity: number): void;
  bell(note: number, t: number, velocity: number): void;
  box(note: number, t: number, velocity: number): void;
  vib(note: number, t: number, velocity: number): void;
  chime(note: number, t: number, velocity: number): void;
  /** `bend`: semitones that the string is pressed up. */
  koto(note: number, t: number, velocity: number, bend?: number, layer?: 'koto' | 'karp'): void;
  shaku(note: number, t: number, duration: number, velocity: number, layer?: 'shaku' | 'flute'): void;
  tsuzumi(t: number, velocity: number): void;
  /** One note of a lead line. */
  note(lead: LeadName, note: number, t: number, duration: number, velocity: number): void;
  /** The beds that sound from `t` on; the others fade out. */
  beds(names: ReadonlyMap<string, unknown>, t: number): void;
}
