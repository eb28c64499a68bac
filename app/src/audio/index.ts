// `QM.Audio`: the only way into sound for the rest of the page. Every sound is synthesised; the only files ever played are the
// player's own music. Calls before the first press are remembered, and sound begins in the state they left.
import { onNewGame } from '../core/new-game';
import { QM } from '../core/qm';
import { animal, animalVariants } from './animals';
import { now } from './clock';
import { ANIMALS } from './effects';
import { matsuri } from './festival';
import { music } from './music';
import { playTrack, stopTrack } from './night-song';
import { hornAgo, sfx } from './one-shots';
import { preview } from './preview';
import { radio } from './radio-control';
import { ambient, season, thunder, weather } from './scene';
import { debug, level, live, want } from './state';
import { train, trainSpeed, tunnel } from './train';
import { setMuted, setVolume, unlock } from './unlock';
import './radio';

// What the former game had switched on; the rest is told anew.
onNewGame(() => {
  matsuri(false);
  tunnel(false);
  train({ inside: false, scenery: null, progress: 0 });
  want.train.announced = false;
});

QM.Audio = {
  get muted() {
    return level.muted;
  },
  get volume() {
    return level.volume;
  },
  now,
  unlock,
  sfx,
  music,
  radio,
  ambient,
  season,
  weather,
  train,
  scenery: (scenery: string | null) => train({ scenery }),
  hornAgo: () => hornAgo(live),
  get log() {
    return debug.log;
  },
  set log(log) {
    debug.log = log;
  },
  thunder,
  matsuri,
  _animals: Object.keys(ANIMALS),
  animal,
  animalVariants,
  tunnel,
  trainSpeed,
  playTrack,
  stopTrack,
  setMuted,
  setVolume,
  ...preview,
};
