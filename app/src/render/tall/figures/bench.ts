// Who has sat down on one of the tall platform's two benches is drawn on it, wherever on the platform the game has him.
import type { Passenger, PropView, RobotBody, View } from '../../../core/records/view';
import { crossing, shareAcross } from '../../shared/figures/footing';
import { clipOf, onBench } from '../../shared/figures/robot-record';
import { frame } from '../../traces';

/** Rows of the seats: of the bench before the house, and of the one among the station's props. */
const HOUSE_SEAT = 159;
const PROP_SEAT = 165;
const PROP_HALF = 10;
/** How high above their feet people and the robot sit. */
const PERSON = 9;
export const PERSON_LOW = 7;
const ROBOT = 7;
const CLIPS = new Set(['sit', 'rest', 'read']);

const overHouseBench = (x: number | undefined) => frame.scene === 'station' && x !== undefined && x > 30 && x < 58;

export function propBench({ station }: View): PropView | undefined {
  const props = station?.props;
  for (let i = 0; props && i < props.length; i++) if (props[i].id === 'bench') return props[i];
  return undefined;
}

function overPropBench(x: number | undefined, view: View): boolean {
  const there = frame.scene === 'station' && x !== undefined ? propBench(view) : undefined;
  return !!there && Math.abs(there.x - x!) < PROP_HALF;
}

/** Feet row of someone who sits on a bench; 0 for all others. */
export function seatedRow(who: Passenger | RobotBody, view: View): number {
  if (who === view.robot) {
    if (!CLIPS.has(clipOf(who))) return 0;
    if (overHouseBench(who.x)) return HOUSE_SEAT + ROBOT;
    return onBench(who) && overPropBench(who.x, view) ? PROP_SEAT + ROBOT : 0;
  }
  // In the rain people stand under their umbrellas, in place of folding them for a wet seat.
  if (who.anim !== 'sit' || view.weather === 'rain') return 0;
  if (overHouseBench(who.x)) return HOUSE_SEAT + PERSON;
  return overPropBench(who.x, view) ? PROP_SEAT + PERSON_LOW : 0;
}

/** Where he drinks his tea, and places that he merely likes. */
const RESTS = new Set(['tea_house', 'fav']);

/** A train stands before the benches: on what he rests on this side of it, or nothing. */
export function seatBeforeTrain(who: RobotBody): 'bench' | 'tea_table' | undefined {
  const clip = clipOf(who);
  if (frame.scene !== 'station' || !CLIPS.has(clip) || !shareAcross(who) || crossing(who)) return;
  const { target } = who;
  const rests = target ? onBench(who) || RESTS.has(String(target.id)) : clip !== 'sit' || overHouseBench(who.x);
  if (!rests) return;
  return who.holding === 'cup' ? 'tea_table' : 'bench';
}

/** How high he sits on each. */
export const SEAT_BEFORE_TRAIN = { bench: ROBOT, tea_table: 9 } as const;
