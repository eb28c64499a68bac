// Whose train it is, and which way the robot's own faces. It goes by three names.
import type { StationTrain, View } from '../../../core/records/view';

export const isOwn = (train: StationTrain | null | undefined): boolean =>
  !!train && ['own', 'robot', 'mine'].includes(train.kind);

/** On the way home it runs to the left, and the whole picture is turned; wherever it stands it faces right. */
export const facesLeft = ({ ride }: Pick<View, 'ride'>): boolean => ride?.to === 'station';
