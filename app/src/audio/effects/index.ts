// One-shot effects, quiet phrases, animals and the train's own voices, as the sound module uses them.
export { ANIMALS } from '../animals/species';
export { pumpMusic, startMusic, stopMusicSession } from '../phrases/player';
export { evInCarChime } from '../train/carriage';
export { xingStart } from '../train/crossing';
export { trainAuto, trainOneShots } from '../train/events';
export { trainHorn } from '../train/horns';
export { tunnelEdge } from '../train/line';
export { SFX, SFX_DUR } from './vocabulary';
