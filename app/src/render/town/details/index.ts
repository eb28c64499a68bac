// The details that make a street a place: they join the tables of the street's builders, and the frame's painters.

import { streetThings } from '../foreground';
import { fine } from '../street/fine-layers';
import { TR3 } from '../street/joints';
import { small } from '../street/small-things';
import { w21Platform } from './concourse';
import { w21Farm } from './farm';
import { w21Facade } from './houses';
import { villageJoints } from './joints';
import { w21Motif } from './motifs';
import { W21U, W21UP, w21Unique } from './own-place';
import { w21Walls } from './precinct-walls';
import { w21Done, w21Far, w21Init } from './small-kit';
import { p20District, p20Junction } from './street-photo';
import { w21Street } from './street-wear';
import { photoThings } from './things/photo';
import { W21K, W21P, W21S } from './things/seam';
import { villageThings } from './things/village';
import { w21Wall } from './walls';
import { w21Em } from './window-waves';
import { p20Baked } from './wires';

// Registers the details by copying them into tables that other modules own. This happens once,
// when the module is loaded, and nothing is exported, so it has to be imported for its effect.
// Object.assign overwrites equal keys: photoThings wins over villageThings, and both win over what
// streetThings held before.
Object.assign(streetThings, villageThings, photoThings);
Object.assign(TR3, villageJoints);
// The tables go in whole under their own names, as shared references rather than copies.
Object.assign(small, { W21P, W21K, W21S, W21U, W21UP, w21Motif });
Object.assign(fine, {
  w21Init,
  w21Far,
  w21Done,
  w21Em,
  w21Wall,
  w21Facade,
  w21Farm,
  w21Walls,
  w21Street,
  w21Platform,
  w21Unique,
  p20District,
  p20Junction,
  p20Baked,
});
