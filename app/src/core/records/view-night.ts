// The rhythm night as the picture sees it, one record refilled every frame. Places are those of the full window's picture; lanes are
// counted from the left and may be fractions.

export type NoteKind = 'tap' | 'hold' | 'double';
export type NoteClass = 'shifty' | 'shy' | 'noisy' | 'kind' | 'heavy' | 'flyer' | 'boss';
/** On its way, held, or what became of it. */
export type NoteState = 'come' | 'hold' | 'hit' | 'garden' | 'miss' | 'flee';
/** The robot's move. */
export type NightMove = 'brave' | 'kind';

export interface NightNote {
  /** Its number in the song, round and round: it keeps its own phase while others come and go. */
  n: number;
  lane: number;
  y: number;
  /** The tail end of a hold that walks or is held; else like `y`. */
  y2: number;
  alpha: number;
  /** Yokai id. */
  type: string;
  cls: NoteClass;
  state: NoteState;
  gold: boolean;
  kind: NoteKind;
  lane2: number | null;
  /** Share of a hold that is or was held. */
  holdProgress: number;
}

export interface NightView {
  notes: NightNote[];
  combo: number;
  charge: number;
  /** Phase of the current beat, 0..1. */
  beat: number;
  /** Glow of each lane, 0..1. */
  lanePress: number[];
  holding: boolean[];
  skill: NightMove | null;
  /** The latest judgement and its age in seconds, while it shows. */
  judge: { text: 'perfect' | 'great' | 'miss'; t: number } | null;
  place: 'station' | 'train';
}
