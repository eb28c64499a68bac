// The ride: the country goes by behind the robot's own train, in both layouts.
import { offer } from '../painters';
import { rideAhead, rideState, rideSync } from './motion';

offer({ _rideSet: rideSync, rideSync, rideAhead, _rideDbg: rideState });
