// The ride: the country goes by behind the robot's own train, in both layouts.
import { offer, register } from '../painters';
import { expectRide } from './expect';
import { frameRide, wRide } from './frame';
import { rideAhead, rideState, rideSync } from './motion';
import { v7Bundle } from './stops/bundle';
import { v7Oncoming } from './stops/oncoming';

register({ expectRide, frameRide, wRide, v7Bundle, v7Oncoming });
offer({ _rideSet: rideSync, rideSync, rideAhead, _rideDbg: rideState });
