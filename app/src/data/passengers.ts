// The people who ride: five who wait at the home station, three from each city, and what they ask on the way.
// Looks are in passenger-looks.ts, scenes at the station in passenger-scenes.ts, who moves in in residents.ts.
import type {
  CityId,
  CityPassengerId,
  ErrandKind,
  LocalPassengerId,
  PassengerId,
  PhaseId,
  Rarity,
  ReplyId,
} from './ids';
import { keys } from './lookup';
import { type PassengerScene, SCENES } from './passenger-scenes';
import { BIG } from './towns';

type GardenPattern = 'waves' | 'lines' | 'circles' | 'chaos';
type CareKind = 'elder' | 'child' | 'tired';

export interface Passenger {
  /** Patterns of the raked garden that bring them back the next day. */
  likes: GardenPattern[];
  /** When they wait at the station. */
  phases: PhaseId[];
  care?: CareKind;
  rarity: Rarity;
  /** Not in the station's queue before this game day. */
  minDay?: number;
  scenes?: Record<string, PassengerScene>;
  /** A local who says a line of their own on the train. */
  rideLine?: true;
  city?: CityId;
  /** The city's passenger with a story over three rides. */
  story?: true;
  /** Met once in a lifetime. */
  once?: true;
  /** Met by riding, not at the station. */
  ride?: true;
}

const LOCALS: Record<LocalPassengerId, Passenger> = {
  granny: {
    likes: ['waves'],
    phases: ['morning', 'day'],
    care: 'elder',
    rarity: 'common',
    scenes: SCENES.granny,
    rideLine: true,
  },
  student: {
    likes: ['lines', 'chaos'],
    phases: ['morning', 'day', 'evening'],
    care: 'child',
    rarity: 'common',
    scenes: SCENES.student,
    rideLine: true,
  },
  salaryman: {
    likes: ['waves', 'lines'],
    phases: ['morning', 'evening'],
    care: 'tired',
    rarity: 'common',
    scenes: SCENES.salaryman,
    rideLine: true,
  },
  traveler: {
    likes: ['circles'],
    phases: ['day', 'evening'],
    rarity: 'rare',
    scenes: SCENES.traveler,
    rideLine: true,
  },
  foxlady: {
    likes: ['circles', 'chaos'],
    phases: ['evening', 'day'],
    rarity: 'gold',
    minDay: 2,
    scenes: SCENES.foxlady,
    rideLine: true,
  },
};

/** People from round the home station, who ride anywhere. */
export const LOCAL_FOLK: readonly LocalPassengerId[] = keys(LOCALS);

/** Who among the city passengers needs care. */
const CARE: Partial<Record<CityPassengerId, CareKind>> = {
  p_kanazawa_2: 'tired',
  p_tokyo_0: 'elder',
  p_tokyo_1: 'tired',
  p_tokyo_2: 'child',
  p_kamakura_0: 'elder',
  p_kamakura_2: 'child',
  p_hakone_2: 'elder',
  p_kyoto_0: 'elder',
  p_kyoto_2: 'child',
  p_osaka_1: 'elder',
  p_nara_1: 'child',
  p_hiroshima_2: 'elder',
};

const ONCE: CityPassengerId = 'p_hakone_2';

const cityPassenger = (city: CityId, n: 0 | 1 | 2): [CityPassengerId, Passenger] => {
  const id: CityPassengerId = `p_${city}_${n}`;
  const story = n === 0;
  const row: Passenger = {
    likes: [],
    phases: ['morning', 'day', 'evening'],
    care: CARE[id],
    rarity: id === ONCE ? 'gold' : story ? 'rare' : 'common',
    city,
    ride: true,
  };
  if (story) row.story = true;
  if (id === ONCE) row.once = true;
  return [id, row];
};

export const PASSENGERS = {
  ...LOCALS,
  ...Object.fromEntries(BIG.flatMap((city) => ([0, 1, 2] as const).map((n) => cityPassenger(city, n)))),
} as Record<PassengerId, Passenger>;

/** Number of the robot's replies in a chat on the way, by character. */
export const RIDE_REPLIES: Record<ReplyId, number> = { kind: 3, brave: 3, calm: 3 };

/** Favours that passengers ask, and the number of lost things these may be about. */
export const ERRANDS: ErrandKind[] = ['parcel', 'find', 'escort', 'fix'];
export const THINGS = 6;
