// How wide a car of the robot's train is drawn.
import { QM } from '../../core/qm';
import { ask } from '../shared/calls';

export const carWidth = (kind: string): number =>
  ask('width of a car', () => QM.Art?.trainCarW(kind)) || (kind === 'loco' ? 48 : 56);
