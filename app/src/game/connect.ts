// Who answers the calls of upward.ts.
import { startNightAct } from './night/station';
import { stayStart } from './town/stay';
import { connect } from './upward';

connect({ startNightAct, stayStart });
