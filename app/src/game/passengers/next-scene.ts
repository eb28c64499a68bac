// Which of his scenes a passenger plays when he comes next, and in which parts of the day that may be.
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { state } from '../records';

const scenesOf = (id: string) => own(PASSENGERS, id)?.scenes;

/** A stage of the passenger's story goes first when its day has come. */
export function sceneFor(id: string): string {
  const arc = own(state.arcs, id);
  if (arc?.stage && (arc.due ?? 0) <= state.day) return arc.stage;
  return own(state.met, id) && own(scenesOf(id), 'again') ? 'again' : 'meet';
}

/** Each passenger has his parts of the day; whoever has not come by the evening comes then. */
export function comesIn(id: string, phase: string): boolean {
  const phases: readonly string[] | undefined = own(scenesOf(id), sceneFor(id))?.phases ?? own(PASSENGERS, id)?.phases;
  return phase === 'evening' || !phases || phases.includes(phase);
}
/** Someone of today's queue may come in this part of the day. */
export const waitingFor = (phase: string) => !!state.today?.queue.some((id) => comesIn(id, phase));
