// The film that opens the game.
import { register } from '../painters';
import { cutOver, frameCut } from './frame';

register({ frameCut, cutOver });
