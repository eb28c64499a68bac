// Whose train it is. The robot's own goes by three names.
import type { StationTrain } from '../../../core/records/view';

export const isOwn = (train: StationTrain | null | undefined): boolean =>
  !!train && ['own', 'robot', 'mine'].includes(train.kind);
