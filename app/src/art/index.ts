// Assembles the art kit from its files and registers it: one import and one line for each family.
import { QM } from '../core/qm';
import * as kit from './kit';
import * as label from './label';
import * as pixels from './pixels';

export const Art = { ...kit, ...pixels, ...label };
QM.Art = Art;
