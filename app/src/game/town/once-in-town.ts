// What a town has in store for the robot as he arrives: who greets him, and what he says to it all. He arrives while the ride is
// still on screen, so it waits until he has walked into the street, one after the other. Who rides along waits for the ride's picture.
import { onNewGame } from '../../core/new-game';
import type { Activity } from '../../core/records/state';
import { R, state } from '../records';
import { actScene } from '../robot/activity/current';
import { IN_VIEW, robotHere } from '../robot/body/presence';
import { live } from '../shared/calls';

let stay: Activity | null = null;
const moments: (() => void)[] = [];

/** Shows something once the player sees the robot in the town where he has just arrived; unseen, it is left out. */
export function onceInTown(show: () => void, first = false): void {
  if (!live()) return;
  if (stay !== state.act) moments.length = 0;
  stay = state.act;
  if (first) moments.unshift(show);
  else moments.push(show);
}

/** The same for a ride that begins: his train may still stand at the platform. */
export const onceUnderWay = (show: () => void) => onceInTown(show);

/** Something of it is still to come: he thinks of nothing else before. */
export const arrivalWaits = (): boolean => moments.length > 0 && state.act === stay;

/** Every frame. */
export function arrivalMoments(): void {
  if (!moments.length) return;
  const there = R.scene !== 'station' && R.scene === actScene(stay) && R.robot.x >= IN_VIEW;
  if (state.act !== stay) moments.length = 0;
  else if (there && !R.robot.talk && live() && robotHere()) moments.shift()!();
}

onNewGame(() => {
  moments.length = 0;
  stay = null;
});
