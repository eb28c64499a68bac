// Whose train it is, and which way the robot's own faces. It goes by three names.
import type { StationTrain, View } from '../../../core/records/view';

export const isOwn = (train: StationTrain | null | undefined): boolean =>
  !!train && ['own', 'robot', 'mine'].includes(train.kind);

/** It faces left, and runs that way. A view that doesn't say so has it turned about on the way home. */
export const facesLeft = ({ trainState, ride }: Pick<View, 'trainState' | 'ride'>): boolean =>
  trainState?.turned ?? ride?.to === 'station';
