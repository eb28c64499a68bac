// The draw in progress, as the clips see it beside their arguments, and what a clip is.
// The rig fills the record before it runs a clip; clips only read it.
import type { RigConfig } from '../config';
import type { RigParams } from '../params';
import type { Pose } from '../pose/pose';

/** How he travels. `dist` grows with every pixel walked and is the phase of all gaits. */
export interface Motion {
  dist: number;
  moving: number;
  /** 1 with a heavy load in his arms. */
  heavy: number;
  /** Ground under the feet, −1.2..1.2, positive uphill. */
  slope: number;
  /** Distance to his target along the way he faces, or null without one. */
  tdx: number | null;
}

/** Writes a neutral pose for `ta` seconds into the clip at world time `t`, keeping nothing. */
export type Clip = (P: Pose, c: RigConfig, ta: number, t: number, L: Motion) => void;

/** What a robot remembers of his idle habits from frame to frame. */
export interface IdleMemory {
  /** Slot last picked for, habit of that slot (−1: none), last habit that played. */
  idK: number | null;
  idI: number;
  idLast: number;
}

export const moment = {
  params: {} as RigParams,
  /** Null for a robot drawn without memory. */
  memory: null as IdleMemory | null,
  /** −1 while he faces left. */
  facing: 1,
  /** Seconds by which his breath and his habits differ from those of other robots. */
  breathPhase: 0,
  idleSeed: 0,
  /** Look of the first thing in his pack. */
  packFirst: 'bundle',
};

const folds = new Map<string, number>();

function fold(id: string): number {
  let h = folds.get(id);
  if (h === undefined) {
    h = 0;
    for (let i = 0; i < id.length; i++) h = (h * 31 + id.charCodeAt(i)) % 977;
    folds.set(id, h);
  }
  return h;
}

/** Opens the moment of one draw. The live robot, `robot`, has no phases of his own. */
export function beginMoment(params: RigParams, memory: IdleMemory | null, facing: number, packFirst = 'bundle'): void {
  const id = params.id || 'robot';
  const h = id === 'robot' ? 0 : fold(id);
  moment.params = params;
  moment.memory = memory;
  moment.facing = facing;
  moment.breathPhase = 0.11 * h;
  moment.idleSeed = 0.37 * h;
  moment.packFirst = packFirst;
}
