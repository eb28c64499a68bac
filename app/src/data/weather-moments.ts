// Rare weather that is a moment of its own: when it may come, how long it stays in the sky, and how the robot takes it.
// Its picture is in render/shared/moments/weather/draw.ts.
import type { SfxId } from '../audio/api';
import type { TextKey } from '../text/api';
import type { MomentId, WeatherId, WeatherSeasonId } from './ids';
import { keys } from './lookup';
import type { EmoteId } from './soul';

interface When {
  /** Between these hours. */
  h: readonly [from: number, until: number];
  se?: readonly WeatherSeasonId[];
  /** Under no other sky than this one. */
  wx?: WeatherId;
  /** Only as long as the winter has shown no snow. */
  firstSnow?: true;
}

/** He stops and looks, and a frame goes into the album. */
interface Look {
  /** Seconds for which he stands still, and what he does and feels meanwhile. */
  sec: number;
  anim: 'think' | 'catch';
  em: EmoteId;
  sound: SfxId;
  /** So many seconds later the frame is taken, under this title. */
  photoAt: number;
  photo: TextKey;
}

export interface WeatherMoment {
  /** What the director of moments calls it, where that isn't its id. */
  called?: string;
  /** When the director of moments may choose it; null when something else brings it. */
  when: When | null;
  /** Seconds for which it stays in the sky. */
  sec: number;
  /** The weather that it brings along; without it the sky stays as it is. */
  sky?: WeatherId;
  icon: string;
  says: TextKey;
  journal: TextKey;
  /** What of it speaks of the station, and is left out elsewhere. */
  ofStation?: ReadonlyArray<'says' | 'journal'>;
  /** All its words speak of wires, and are left out where the picture has none. */
  ofWires?: true;
  look?: Look;
}

const gazes = { anim: 'think', em: 'cloudwatch', sound: 'furin' } as const;
const catches = { anim: 'catch', em: 'laugh', sound: 'furin' } as const;

export const WEATHER_MOMENTS: Readonly<Record<MomentId, WeatherMoment>> = {
  mistrays: {
    called: 'mist',
    when: { h: [0, 10.5] },
    sec: 260,
    sky: 'fog',
    icon: '🌫️',
    says: 'g20.wx.mist',
    journal: 'j21.wx.mistrays',
    ofStation: ['says'],
    look: { ...gazes, sec: 7, photoAt: 14, photo: 'ph21.wx.mistrays' },
  },
  sunshower: {
    when: { h: [9, 17], se: ['spring', 'rainy', 'summer', 'autumn'] },
    sec: 150,
    sky: 'rain',
    icon: '🌦️',
    says: 'g20.wx.sunshower',
    journal: 'j20.sunshower',
  },
  firstsnow: {
    called: 'snow',
    when: { h: [0, 24], se: ['winter'], firstSnow: true },
    sec: 240,
    sky: 'snow',
    icon: '❄️',
    says: 'g20.wx.snow',
    journal: 'j21.wx.firstsnow',
    look: { ...catches, sec: 9, photoAt: 12, photo: 'ph21.wx.firstsnow' },
  },
  frost: {
    when: { h: [0, 9.5], se: ['winter'] },
    sec: 240,
    icon: '🧊',
    says: 'g21.wx.frost',
    journal: 'j21.wx.frost',
    ofWires: true,
    look: { ...gazes, sec: 7, photoAt: 9, photo: 'ph21.wx.frost' },
  },
  petals: {
    when: { h: [8, 17], se: ['spring'] },
    sec: 220,
    icon: '🌸',
    says: 'g21.wx.petals',
    journal: 'j21.wx.petals',
    ofStation: ['says', 'journal'],
    look: { ...catches, sec: 9, photoAt: 16, photo: 'ph21.wx.petals' },
  },
  redsun: {
    when: { h: [16.9, 18.3], wx: 'clear' },
    sec: 210,
    icon: '🌇',
    says: 'g21.wx.redsun',
    journal: 'j21.wx.redsun',
    look: { ...gazes, sec: 8, em: 'sunset', photoAt: 9, photo: 'ph21.wx.redsun' },
  },
  fireflies: {
    when: { h: [18.9, 24], se: ['rainy', 'summer'] },
    sec: 260,
    icon: '✨',
    says: 'g21.wx.fireflies',
    journal: 'j21.wx.fireflies',
    look: { ...gazes, sec: 8, photoAt: 12, photo: 'ph21.wx.fireflies' },
  },
  meteors: {
    when: null,
    sec: 170,
    icon: '🌠',
    says: 'g21.wx.meteors',
    journal: 'j21.wx.meteors',
    look: { ...gazes, sec: 8, photoAt: 10, photo: 'ph21.wx.meteors' },
  },
  rainbow: {
    when: null,
    sec: 200,
    icon: '🌈',
    says: 'g21.wx.rainbow',
    journal: 'j21.wx.rainbow',
    look: { ...gazes, sec: 7, photoAt: 9, photo: 'ph21.wx.rainbow' },
  },
};

export const momentCalled = (name: string): MomentId | undefined =>
  keys(WEATHER_MOMENTS).find((id) => id === name || WEATHER_MOMENTS[id].called === name);
