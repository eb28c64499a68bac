// What the save holds of journeys: goals, rides with their stops, walks, errands and invitations.

/** Whom and what a trip takes along, the coins that it will probably bring, and what they are for. */
export interface TripGoal {
  pax: number;
  cargo: number;
  coins: number;
  // Older saved games lack the rest.
  town?: string;
  for?: { kind: 'build' | 'tier' | 'item'; id: string; need: number } | null;
  /** How many errands lead there. */
  errands?: number;
  /** The evening run. */
  night?: boolean;
}

export interface RideStop {
  p: number;
  kind: string;
  on: boolean;
  dur: number;
  seg?: string | null;
  ty?: boolean;
  tyDur?: number;
  /** One of the director's moments, not planned at the departure. */
  x20?: boolean;
}

export interface RideSegment {
  id: string;
  p0: number;
  p1: number;
}

export interface RideEvent {
  kind: string;
  pid: string;
  at: number;
  len: number;
  act: string;
  state: 'wait' | 'on' | 'done';
  line: string;
  /** One of the director's moments: it wins no friend and no experience. */
  x20?: boolean;
}

/** A small moment of the robot's own in the cab; `at` and `len` are shares of the way. */
export interface RideBeat {
  kind: string;
  at: number;
  len: number;
  state: 'wait' | 'on' | 'done';
}

export interface Walk {
  town: string;
  spot: string;
  pid: string | null;
  shot: boolean;
  ride?: boolean;
  sure?: boolean;
}

export interface WalkPlan {
  spot: string;
  pid: string | null;
  at0: number;
  at1: number;
  started: boolean;
  sure?: boolean;
}

export interface TripRecord {
  town: string;
  day: number;
  coins: number;
  pax: number;
  goal: TripGoal | null;
  night?: boolean;
  stops: number;
  scenes: number;
}

export interface Errand {
  id: number;
  kind: 'parcel' | 'find' | 'escort' | 'fix';
  pid: string;
  to: string | null;
  day: number;
  due: number;
  thing: number;
  reward: number;
}

export interface Invitation {
  st: 'given' | 'go' | 'done';
  d: number;
  mig?: boolean;
  big?: boolean;
  town?: string;
  dd?: number;
}
