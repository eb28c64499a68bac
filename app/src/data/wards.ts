// The station's protection at night: the eight wards, the barrier they make, what mischief breaks where it does not hold,
// the night run of the train, the spirits that stay, and the battle track of a night. The rules are the night mode's.
import type { Range } from '../core/config';
import type { BuildingId, LocalTownId, MaterialId, PropId, ResourceId, WardId, YokaiId } from './ids';
import { keys } from './lookup';

interface Ward {
  /** Place on the station's 0..180 axis. */
  x: number;
  /** Its share of the barrier; the eight shares make 1. */
  v: number;
  /** Real hours of building at the default speed. */
  h: number;
  /** Coins; like the materials they are paid at the start. */
  c: number;
  /** Not before this game day. */
  day: number;
  m: Partial<Record<MaterialId, number>>;
  /** Wards that must stand first. */
  need: WardId[];
  icon: string;
}

/** In the order in which the robot builds them. */
const WARDS: Record<WardId, Ward> = {
  shimenawa: { x: 92, v: 0.08, h: 0.5, c: 25, day: 2, m: { herb: 3, wood: 1 }, need: [], icon: '🪢' },
  stone_lantern: { x: 118, v: 0.1, h: 1, c: 60, day: 5, m: { stone: 4, lantern_stone: 1 }, need: [], icon: '🏮' },
  komainu_a: { x: 74, v: 0.1, h: 1.5, c: 110, day: 7, m: { stone: 6, part: 1 }, need: [], icon: '🦁' },
  komainu_b: { x: 110, v: 0.1, h: 1.5, c: 110, day: 9, m: { stone: 6, part: 1 }, need: ['komainu_a'], icon: '🦁' },
  torii_small: { x: 60, v: 0.14, h: 2, c: 160, day: 11, m: { cedar: 3, wood: 2 }, need: ['shimenawa'], icon: '⛩️' },
  bell_tower: { x: 8, v: 0.14, h: 2, c: 220, day: 14, m: { bronze: 2, wood: 4 }, need: [], icon: '🔔' },
  ofuda_gate: { x: 172, v: 0.14, h: 1.5, c: 240, day: 18, m: { ofuda: 3, washi: 2, wood: 2 }, need: [], icon: '🧧' },
  shrine_big: {
    x: 36,
    v: 0.2,
    h: 3,
    c: 480,
    day: 24,
    m: { cedar: 4, tile: 3, ofuda: 2, stone: 4 },
    need: ['torii_small', 'ofuda_gate'],
    icon: '🛕',
  },
};

type DamageKind = 'tipped' | 'out' | 'scratch' | 'mixed' | 'tangled' | 'dug';
export interface Damage {
  /** A thing of the station; one that is a building only breaks once it stands. */
  id: PropId | BuildingId;
  kind: DamageKind;
  x: number;
}

const DAMAGE: Damage[] = [
  { id: 'bucket', kind: 'tipped', x: 132 },
  { id: 'lamp_row', kind: 'out', x: 108 },
  { id: 'waiting_room', kind: 'scratch', x: 86 },
  { id: 'crate', kind: 'mixed', x: 146 },
  { id: 'laundry', kind: 'tangled', x: 52 },
  { id: 'flower_beds', kind: 'dug', x: 40 },
];

type BattleTrackId = 'tanuki_juku' | 'kitsunebi' | 'kappa_river' | 'hyakki_yako';

const TRACK = {
  /** The track of the night's lead yokai. */
  by: {
    tanuki: 'tanuki_juku',
    hitotsume: 'tanuki_juku',
    bakezori: 'tanuki_juku',
    tsurube_otoshi: 'tanuki_juku',
    kitsune: 'kitsunebi',
    chochin: 'kitsunebi',
    nekomata: 'kitsunebi',
    yuki_onna: 'kitsunebi',
    kappa: 'kappa_river',
    kodama: 'kappa_river',
    karakasa: 'kappa_river',
    warashi: 'kappa_river',
    nurikabe: 'hyakki_yako',
    ittan_momen: 'hyakki_yako',
    tengu: 'hyakki_yako',
    oni: 'hyakki_yako',
  } satisfies Record<YokaiId, BattleTrackId> as Record<YokaiId, BattleTrackId>,
  /** Sunday to Saturday. */
  week: [
    'kappa_river',
    'tanuki_juku',
    'kitsunebi',
    'kappa_river',
    'tanuki_juku',
    'hyakki_yako',
    'kitsunebi',
  ] as BattleTrackId[],
  train: 'hyakki_yako' as BattleTrackId,
  boss: 'hyakki_yako' as BattleTrackId,
  fallback: 'night1',
};

/** The wards against yokai, and how their nights go. */
export const V8 = {
  WARDS,
  WARD_ORDER: keys(WARDS),
  /** What the lamps, the shrine and the robot's own parts add to the barrier: their ward times this. */
  oldWard: 0.25,
  /** Below the first barrier value no yokai is turned away, from the second on all are. */
  repel: [0.35, 0.65] as Range,
  /** At most once in `cool` nights, never in the first ones. */
  mischief: { cool: 3, p: 0.55, firstNights: 2 },
  /** Game minutes of the morning repair, and of one spell of work at a ward. */
  mendMin: [25, 40] as Range,
  wardAct: [30, 50] as Range,
  /** A brave robot starts a ward up to this many days later… */
  careDays: 4,
  /** …and wants this many times its price in hand. */
  careCoins: [1, 1.8] as Range,
  DAMAGE,
  run: {
    from: 9,
    tier: 1,
    perWeek: [1, 2] as Range,
    h: [18.5, 20.8] as Range,
    towns: ['market', 'harbor', 'onsen'] as LocalTownId[],
    /** The yokai stop, as a share of the way home, and its game minutes. */
    at: 0.45,
    stopMin: 16,
    /** How often the trip's coins count. */
    mult: 2,
  },
  trainWard: { base: 0.05 },
  spirit: {
    ids: ['kodama', 'karakasa', 'kappa'] as YokaiId[],
    p: 0.3,
    max: 3,
    mood: 0.01,
    yield: { herb: 0.5 } as Partial<Record<ResourceId, number>>,
  },
  TRACK,
};
