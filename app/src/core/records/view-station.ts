// What drawing sees of the home station: buildings, building sites, residents, props, festival and garden.
import type { PersonLook } from './look';
import type { DamageMark, GardenStone, Point, StationSpirit, YokaiDecor } from './state';

export interface BuildingView {
  id: string;
  state: 'ruin' | 'build' | 'done';
  p: number;
  x: number;
  wear: number;
  special?: boolean;
}

export interface ResidentView {
  id: string;
  look: PersonLook;
  x: number;
  z: number;
  anim: string;
  dir: number;
  job: string;
  hold: string | null;
}

export interface PropView {
  id: string;
  x: number;
  z: number;
  state: string;
  anim: string | null;
  dir: number;
  roof: boolean;
  beds?: { crop: string | null; stage: string; wet: boolean }[];
}

export interface SiteHelper {
  id: string;
  look: PersonLook;
  act: string;
  x: number;
  z: number;
  dir: number;
  anim: string;
  hold: string | null;
  resident: boolean;
  yokai?: boolean;
  key?: string;
}

export interface SiteView {
  kind: 'building' | 'ward';
  id: string;
  phase: string;
  /** The phase's number, and how far it and the whole site have come. */
  i: number;
  p: number;
  pt: number;
  x: number;
  z: number;
  /** Towards the station's middle: its piles lie there. */
  side: number;
  roof?: boolean;
  done: boolean;
  /** Seconds that the finished one is still shown. */
  left: number;
  second?: boolean;
  piles: { kind: string; n: number; max: number; x: number; z: number }[];
  saw: { x: number; z: number } | null;
  cart: { x: number; z: number; kind: string; left: number; dir: number } | null;
  helpers: SiteHelper[];
}

/** A ward that stands or is being built; `x` on the 0..180 scale. */
export interface WardView {
  id: string;
  x: number;
  lit: boolean;
  state: 'build' | 'done';
  p: number;
}

export interface WardsView {
  /** 0..5; only the whole barrier gives 5. */
  level: number;
  items: WardView[];
  barrier: number;
}

/** A tame yokai about the station. */
export interface YokaiFriendView {
  id: string;
  key: string;
  name: string;
  x: number;
  z: number;
  act: string;
  anim: string;
  hold: string | null;
  dir: number;
  bond: number;
  moving: boolean;
}

/** The paper lantern in which guests grow tame; `tend`: the robot sees to them. */
export interface YokaiLampView {
  x: number;
  z: number;
  lit: boolean;
  tend: boolean;
  guests: { id: string; key: string; name: string; tame: number }[];
}

export interface FestivalView {
  t: number;
  stage: boolean;
  lanterns: number;
  guests: { id: string; look: PersonLook; x: number; tx: number; anim: string; dir: number; t: number }[];
}

export interface StationView {
  level: number;
  cur: string | null;
  wish: string | null;
  next: string | null;
  ward: number;
  dirt: number;
  count: number;
  buildings: BuildingView[];
  residents: ResidentView[];
  props: PropView[];
  lit: boolean;
  deco: string | null;
  debris: number;
  secured: boolean;
  matsuri: FestivalView | null;
  wards: WardsView | null;
  damage: DamageMark[];
  spirits: StationSpirit[];
  site: SiteView | null;
  sites: SiteView[];
  yokaiFriends: YokaiFriendView[];
  yokaiLamp: YokaiLampView | null;
  yokaiDecor: YokaiDecor[];
  cosy: string[];
  fest: boolean;
  rev: { stage: number; from: number; k: number };
  pantry: { veg: number; tea: number };
  /** The hundredth day's festival. */
  fest100: boolean;
  branch: { st: 'build' | 'done'; p: number } | null;
  rareDecor: string[];
  /** Today's holiday, and the gifts that holidays left. */
  fest13: string | null;
  gifts13: string[];
}

/** The owned home upgrades in content order; it also answers each id with true or false. */
export type HomeView = string[] & Record<string, boolean>;

export interface GardenView {
  lines: Point[][];
  stones: GardenStone[];
  active: boolean;
}
