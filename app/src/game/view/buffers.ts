// The empty view record and its sub-records. They are made once, with the runtime record, and refilled in place every frame.
import type { NightVisit, StationView, View } from '../../core/records/view';
import type { Runtime } from '../runtime';

type Buffers = Pick<
  Runtime,
  | 'view'
  | 'tv'
  | 'rv'
  | 'wv'
  | 'cv'
  | 'av'
  | 'walkv'
  | 'stv'
  | 'homeV'
  | 'rideV'
  | 'nav'
  | 'navV'
  | 'cutV'
  | 'gview'
  | 'wardV'
>;

const stationBuffer = (): StationView => ({
  level: 0,
  cur: null,
  wish: null,
  next: null,
  ward: 0,
  dirt: 0,
  count: 0,
  buildings: [],
  residents: [],
  props: [],
  lit: false,
  deco: null,
  debris: 0,
  secured: false,
  matsuri: null,
  wards: null,
  damage: [],
  spirits: [],
  site: null,
  sites: [],
  yokaiFriends: [],
  yokaiLamp: null,
  yokaiDecor: [],
  cosy: [],
  fest: false,
  rev: { stage: 0, from: 0, k: 1 },
  pantry: { veg: 0, tea: 0 },
  fest100: false,
  branch: null,
  rareDecor: [],
  fest13: null,
  gifts13: [],
});

const visitBuffer = (): NightVisit => ({ yokai: [], t: 0, outcome: null, mode: 'station', barrier: 0 });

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
      comfort: 0,
      tier: 0,
      vines: 0,
      scratches: 0,
      dents: 0,
      interiorLight: 0,
      upgrades: [],
      pax: null,
      livery: null,
      liveryColors: null,
    },
    rv: {
      from: 'station',
      to: 'market',
      progress: 0,
      stopped: false,
      town: 'market',
      region: 'local',
      stop: null,
      crossing: null,
      d: 0,
      stopT: 0,
      anch: null,
      scenery: null,
      segs: null,
      events: null,
      scene: null,
      beat: null,
      night: false,
      yokai: [],
    },
    wv: {
      id: 'market',
      stalls: null,
      crowd: 0,
      trainEv: 0,
      landmark: false,
      big: false,
      region: 'local',
      district: null,
      walkers: [],
      board: null,
      stall: null,
      vil: null,
      parent: null,
      look: null,
    },
    cv: {
      index: 0,
      kind: 'loco',
      count: 2,
      condition: 1,
      clean: 1,
      decor: [],
      passengers: [],
      sel: null,
      moving: false,
      robotCar: -1,
      robot: null,
    },
    av: { id: 'idle', label: '', progress: 0, icon: '🤖', goal: null, eta: 0, result: null },
    walkv: { spot: 'street', passenger: null, photo: false },
    stv: stationBuffer(),
    homeV: Object.assign<string[], Record<string, boolean>>([], {}),
    rideV: { scene: null },
    nav: visitBuffer(),
    navV: visitBuffer(),
    cutV: { id: 'intro', shot: 0, shots: 0, t: 0, beat: null, beats: 0, dark: 0, bt: 0, sub: '', text: '' },
    gview: { lines: [], stones: [], active: false },
    wardV: { level: 0, items: [], barrier: 0 },
  };
}
