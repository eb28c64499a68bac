// Who answers the calls of upward.ts.
import { anTarget } from './animals/with-robot';
import { v11Planned } from './board/plan';
import { d20GuestMeet } from './moments/guest';
import { d20Beats, d20RidePlan } from './moments/ride-beats';
import { startNightAct } from './night/station';
import { v12Where } from './robot/chores/planning';
import { callTrain } from './station/trains';
import { stayStart } from './town/stay';
import { connect } from './upward';

connect({ anTarget, callTrain, d20Beats, d20GuestMeet, d20RidePlan, startNightAct, stayStart, v11Planned, v12Where });
