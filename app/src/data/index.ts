// Assembles the content tables: everything the world is made of, as structure and numbers. Words live in text/, rules in game/.
// Each table stands in the file of its topic; this file only gathers them under the names that readers know.
import { QM } from '../core/qm';

export const DATA = {};

QM.DATA = DATA;
