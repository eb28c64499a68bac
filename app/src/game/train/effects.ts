// What the train's upgrades and its late cars give together. Asked in every frame, so nothing here makes a list.
import { CARS } from '../../data/cars';
import { own } from '../../data/lookup';
import { TRAIN_CARE, type TrainFx } from '../../data/train-upgrades';
import { state } from '../records';

const { UPG } = TRAIN_CARE;

export const upOwned = (id: string) => state.train.upgrades.includes(id);

export function upFx(key: keyof TrainFx): number {
  const { upgrades, cars } = state.train;
  let sum = 0;
  for (let i = 0; i < upgrades.length; i++) sum += own(UPG, upgrades[i])?.fx[key] ?? 0;
  for (let i = 0; i < cars.length; i++) sum += own(CARS, cars[i])?.fx?.[key] ?? 0;
  return sum;
}
