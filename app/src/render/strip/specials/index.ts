// The great buildings of late days at the home station, in both layouts.
import { register } from '../../painters';
import { v7Koi } from './fish';
import { spLayout, spPut, tallSpecials } from './places';

register({ spLayout, spPut, tallSpecials, v7Koi });
