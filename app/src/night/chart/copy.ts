// Notes of the night made from those of a song's chart, which stays as it is.
import type { Note } from '../notes';
import type { ChartClass, ChartNote, Lane } from '../track';

const HOLD = 0.5;
const SHORTEST_HOLD = 0.25;

/** A note that doesn't know its yokai yet. */
export interface ChartedNote extends Note {
  chart: ChartClass;
}

const otherLane = (lane: Lane): Lane => (lane === 1 ? 0 : 1);

export function copyNote({ t, lane, to, type, kind, d, lane2 }: ChartNote): ChartedNote {
  return {
    chart: type,
    n: 0,
    t,
    lane,
    to,
    judgeLane: lane,
    kind: kind === 'hold' || kind === 'double' ? kind : 'tap',
    d: kind === 'hold' ? Math.max(SHORTEST_HOLD, d || HOLD) : 0,
    lane2: kind !== 'double' ? null : lane2 !== undefined && lane2 !== lane ? lane2 : otherLane(lane),
    type: '',
    cls: 'kind',
    gold: false,
    state: 'come',
    jt: 0,
    ex: 0,
    ey: 0,
    head: null,
    hp: 0,
    dbl: null,
    src: null,
    shifted: false,
    seen: false,
    tut: false,
  };
}

export function asTap(note: Note): void {
  note.kind = 'tap';
  note.d = 0;
  note.lane2 = null;
}
