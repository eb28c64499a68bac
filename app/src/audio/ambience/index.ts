// The ambience as the sound module uses it.
export { applyAmbient, duckAmbient, setAmbient, trainParams, whereIs } from './apply';
export { groupIn, initAmbient } from './graph';
export { LAYERS } from './layers';
export { TOWNS } from './mix/towns';
export { pumpAmbient } from './schedule';
export { evThunderNear } from './voices/weather';
