// Assembles the art kit from its files and registers it.
import { QM } from '../core/qm';
import * as kit from './kit';
import * as pixels from './pixels';

export const Art = { ...kit, ...pixels };
QM.Art = Art;
