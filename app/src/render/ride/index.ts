// The ride: the country goes by behind the robot's own train, in both layouts.
import { offer, register } from '../painters';
import { rideCrossing } from './crossings/state';
import { expectRide } from './expect';
import { frameRide, wRide } from './frame';
import { rideAhead, rideState, rideSync } from './motion';
import { v7Bundle } from './stops/bundle';
import { v7Oncoming } from './stops/oncoming';
import * as tunnels from './tunnels/answers';

register({ expectRide, frameRide, wRide, v7Bundle, v7Oncoming });
offer({ ...tunnels, rideCrossing, _rideSet: rideSync, rideSync, rideAhead, _rideDbg: rideState });
