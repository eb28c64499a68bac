// Console operations on what lives and stands around the station and along a ride: animals, bridges and tunnels.
import { STATION_JOYS } from '../../data/station-joys';
import { bringAnimal } from '../animals/animals';
import { anTarget, anTask } from '../animals/with-robot';
import { seasonKey } from '../clock/season';
import { matsuriStart } from '../festival/festival';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { RD, rideLoco } from '../ride/record';
import { rideVisScn } from '../ride/structures';
import { lifeReset } from '../robot/life/update';
import type { LifeTask } from '../runtime';
import { addChanges, addTools, leave, settled } from './console';

/** The robot turns to the nearest animal for eight seconds; answers what he does and with whom. */
function animalTask(): string | null {
  lifeReset();
  const found = anTarget();
  if (!found || R.an.list.find((animal) => animal.key === found.tgt.key)?.perch) return null;
  const task: LifeTask = { id: 'animal', ...found, anim: 'pet', hold: null, dur: 8, stage: 'go', t: 0 };
  anTask(task);
  R.life = task;
  return `${task.act}:${found.tgt.id}`;
}

/** This season's festival once more, at its price. */
function matsuri(): string[] | undefined {
  settled();
  delete state.v7.matsuri[seasonKey()];
  state.coins += STATION_JOYS.matsuri.c;
  leave();
  setScene('station');
  return matsuriStart().data.guests;
}

addChanges({
  matsuri,
  animal: (id = 'deer') => bringAnimal(id),
  animalTask,
  /** A bridge (`br`) or tunnel (`tn`) at a distance ahead of the engine's window. */
  rideAnch(kind: 'br' | 'tn' = 'br', distance = 300) {
    RD.anch ??= { br: null, tn: null };
    RD.anch[kind] = Math.round(RD.d + rideLoco() + distance);
    return RD.anch;
  },
});
addTools({
  rideRD: () => ({ d: RD.d, v: RD.v, loco: RD.d + rideLoco(), anch: RD.anch, passes: rideVisScn() }),
});
