// Which radio waves the robot can tune to at first, and which place or event opens which of the others.
// The waves themselves, and their full list, are the sound's.
import type { CityId, SettlementId } from './ids';

export type WaveId =
  | 'morning'
  | 'uji'
  | 'fields'
  | 'kayabuki'
  | 'lofi'
  | 'enoden'
  | 'sunset'
  | 'kawagoe'
  | 'shinjuku'
  | 'koto'
  | 'shirakawa'
  | 'moon';

export const RADIO = {
  start: ['morning', 'lofi', 'shinjuku'] as WaveId[],
  /** Open in games that began while every wave was open. */
  old: ['morning', 'fields', 'lofi', 'sunset', 'shinjuku', 'koto', 'moon'] as WaveId[],
  /** A first visit opens the place's own wave; null opens one that nothing else keeps for itself. */
  towns: {
    tokyo: null,
    kanazawa: null,
    kamakura: 'sunset',
    kyoto: 'koto',
    hiroshima: null,
    uji: 'uji',
    ohara: 'fields',
    miyama: 'kayabuki',
    enoshima: 'enoden',
    kawagoe: 'kawagoe',
    shirakawa: 'shirakawa',
    kurama: null,
    ine: null,
    asuka: null,
    miyajima_town: null,
    odawara: null,
  } as Partial<Record<CityId | SettlementId, WaveId | null>>,
  events: { antenna: 'moon', night: null, fest: null, day100: null, arc: null } as Record<
    'antenna' | 'night' | 'fest' | 'day100' | 'arc',
    WaveId | null
  >,
};
