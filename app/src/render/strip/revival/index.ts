// Brings the stages of revival of both layouts into the common table.
import { register } from '../../painters';
import { rev21Bld } from './buildings';
import { rev21Dyn } from './live';
import { rev21Wide } from './platform-details';
import { rev21Sg } from './stages';
import { rev21Tall } from './tall';
import { rev21Weather } from './weathering';

register({ rev21Sg, rev21Bld, rev21Weather, rev21Wide, rev21Tall, rev21Dyn });
