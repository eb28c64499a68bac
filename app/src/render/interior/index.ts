// The inside of the robot's train: one carriage close up in the full window, the whole train cut open in the strip.
import { offer, register } from '../painters';
import { cutBoxes } from './cutaway/boxes';
import { wCar } from './cutaway/scene';
import { cab19Force } from './desk/driving';
import { frameCar } from './tall/scene';

register({ frameCar, wCar, cutBoxes });
offer({ cab19Force });
