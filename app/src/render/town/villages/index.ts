// Adds the villages to the tables of streets and towns.

import { DB, LMB } from '../street/districts';
import { DIS_TYPE, DSURF, TDIS, TSTY, TSTY2 } from '../street/tables';
import { CB } from '../tall/cities';
import { FAR } from '../wide/far';
import { BLOCKS, LANDMARKS } from './districts';
import { VFAR } from './far';
import { DISTRICTS, FARM_ROADS, STREETS, STYLES, VDT, VIL } from './tables';
import { cbVil } from './tall';

Object.assign(TSTY, STYLES);
Object.assign(TSTY2, STREETS);
Object.assign(TDIS, DISTRICTS);
Object.assign(DIS_TYPE, VDT);
for (const kind of FARM_ROADS) DSURF[kind] = 'dirt';
Object.assign(DB, BLOCKS);
Object.assign(LMB, LANDMARKS);
Object.assign(FAR, VFAR);
for (const id of VIL) CB[id] = cbVil(id);
