// What the robot works at on the strip's platform: beds, tea bench, bird feeder, washing, workbench and the festival's preparations.

import { CHD } from './draw';
import { feeder } from './feeder';
import { festivalPreparations } from './festival-preparations';
import { teaBench } from './tea-bench';
import { vegetableBeds } from './vegetable-beds';
import { washing } from './washing';
import { workbench } from './workbench';

CHD.set('veg_bed', vegetableBeds);
CHD.set('tea_table', teaBench);
CHD.set('feeder', feeder);
CHD.set('laundry', washing);
CHD.set('workbench', workbench);
CHD.set('festival_prep', festivalPreparations);
