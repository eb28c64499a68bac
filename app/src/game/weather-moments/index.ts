// Weather moments: what the rest of the simulation calls of them.
import { provide } from '../hooks';
import { wx21Start } from './begin';
import { wx21Update, wx21View } from './update';

provide({ wx21Start, wx21Update, wx21View });
