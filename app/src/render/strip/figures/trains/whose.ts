// Whose train it is.
import type { StationTrain } from '../../../../core/records/view';

export const isOwn = (train: StationTrain | null | undefined): boolean =>
  !!train && ['own', 'robot', 'mine'].includes(train.kind);
