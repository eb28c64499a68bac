// Arriving in a settlement: one of its two residents greets the robot, and the first time he hears its legend.
import { isKey } from '../../data/lookup';
import { VIL } from '../../data/settlements';
import { fact } from '../diary/facts';
import { f22Met } from '../letters/pool';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { say, vk } from '../robot/speech';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { callerSpeaks, callerWaits } from '../town/caller';
import { onceInTown } from '../town/once-in-town';

function greet(who: string): void {
  R.v13folk = { id: who, t: R.t };
  // Who has met him may write to him.
  f22Met(`v:${who}`);
  say(vk(`v13.fl.${who}`), { name: robotName() }, 4.5);
  callerSpeaks();
}

function expectGreeter(id: keyof typeof VIL): void {
  if (!live()) return;
  const { id: who, look } = pick(VIL[id].folk)!;
  callerWaits(`v13|${who}`, look);
  onceInTown(() => greet(who), true);
}

export function vilArrive(id: string, first: boolean): void {
  if (!isKey(VIL, id)) return;
  const { vil } = state.v13;
  vil[id] ??= { open: state.day, n: 0 };
  vil[id].n++;
  expectGreeter(id);
  if (!first) return;
  fact('vilFirst', id);
  const vars = { vil: K(`town.${id}`), legend: K(`legend.${id}`) };
  journal('j13.vilFirst', vars, VIL[id].icon, 'walk', { town: id });
}
