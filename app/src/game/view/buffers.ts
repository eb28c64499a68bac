// The empty view record and its sub-records. They are made once, with the runtime record, and refilled in place every frame.
import type { NightVisit, StationView, View } from '../../core/records/view';
import type { Runtime } from '../runtime';

type Buffers = Pick<
  Runtime,
  'view' | 'tv' | 'rv' | 'wv' | 'cv' | 'av' | 'walkv' | 'stv' | 'homeV' | 'nav' | 'navV' | 'cutV' | 'gview' | 'wardV'
>;

const stationBuffer = (): StationView => ({
  buildings: [],
  residents: [],
  props: [],
  lit: false,
  deco: null,
  debris: 0,
  matsuri: null,
  wards: null,
  damage: [],
  site: null,
  sites: [],
  yokaiFriends: [],
  yokaiLamp: null,
  yokaiDecor: [],
  cosy: [],
  fest: false,
  rev: { stage: 0, from: 0, k: 1 },
  fest100: false,
  branch: null,
  rareDecor: [],
  fest13: null,
  gifts13: [],
});

const visitBuffer = (): NightVisit => ({ yokai: [], t: 0, outcome: null, mode: 'station' });

export function viewBuffers(): Buffers {
  return {
    view: {} as View,
    tv: {
      condition: 1,
      clean: 1,
      paint: 'green',
      lamps: false,
      flowers: false,
      cars: [],
      moving: false,
      tier: 0,
      vines: 0,
      scratches: 0,
      dents: 0,
      interiorLight: 0,
      upgrades: [],
      pax: null,
      livery: null,
    },
    rv: {
      from: 'station',
      to: 'market',
      began: 0,
      progress: 0,
      region: 'local',
      stop: null,
      crossing: null,
      d: 0,
      stopT: 0,
      anch: null,
      scenery: null,
      scene: null,
      night: false,
      yokai: [],
    },
    wv: {
      id: 'market',
      stalls: null,
      crowd: 0,
      trainEv: 0,
      landmark: false,
      walkers: [],
      board: null,
      stall: null,
      caller: null,
      vil: null,
      look: null,
    },
    cv: {
      index: 0,
      kind: 'loco',
      condition: 1,
      clean: 1,
      decor: [],
      passengers: [],
      sel: null,
      robotCar: -1,
      robot: null,
    },
    av: { id: 'idle', label: '', progress: 0, icon: '🤖', goal: null, earned: 0, eta: 0 },
    walkv: { spot: 'street', passenger: null, photo: false },
    stv: stationBuffer(),
    homeV: Object.assign<string[], Record<string, boolean>>([], {}),
    nav: visitBuffer(),
    navV: visitBuffer(),
    cutV: { id: 'intro', shot: 0, t: 0, beat: null, dark: 0, bt: 0, sub: '', text: '' },
    gview: { lines: [], stones: [], active: false },
    wardV: { items: [], barrier: 0 },
  };
}
