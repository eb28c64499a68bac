// Whether this is the day on which the station is saved.
import type { View } from '../../../../core/records/view';
import { RARE } from '../../../traces';

/** The station is being celebrated. */
export const d100On = ({ station }: View): boolean => !!station?.fest100 || RARE.id === 'day100';
