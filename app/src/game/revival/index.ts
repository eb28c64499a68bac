// The station's revival: what the rest of the simulation calls of it.
import { provide } from '../hooks';
import { rev21Update } from './change';
import { gaze21Update } from './held-look';
import { rev21View, rev21Want } from './stages';

provide({ rev21Want, rev21Update, rev21View, gaze21Update });
