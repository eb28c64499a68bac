// The layers of the ambience: which sounds make them up, and how loud, how often and how many at once they are. In this order the
// mix is applied. Events scatter at random around their rate, except where a layer keeps a rhythm of its own (`sched`).
import { evDeer, evFrog } from '../animals/beasts';
import { evCrow, evGull, evOwl, evRooster, evSparrow, evTonbi, evUguisu, far } from '../animals/birds';
import { evBikeBell, evFieldWork, evTalk } from '../animals/countryside';
import { ANIMALS } from '../animals/species';
import { bedBridge, bedMotor, bedRailWind, bedTunHum } from '../train/beds';
import { evSeat } from '../train/carriage';
import { evSqueal } from '../train/line';
import { evHorn } from '../train/whistle';
import {
  bedBabble,
  bedCity,
  bedCrowd,
  bedGrill,
  bedRumble,
  chorusTick,
  insectChorus,
  tickBabble,
  tickCrowd,
} from './beds/life';
import { bedHeavyRain, bedOnsen, bedRain, bedSea, bedSteam, bedStream } from './beds/water';
import { bedBamboo, bedGale, bedWind, tickGale, tickWind } from './beds/wind';
import { evCreak, evFurin, evHandbell, evWave } from './small-voices';
import type { Layer } from './types';
import { evCricket, evHigurashi, evMinmin, evSuzumushi } from './voices/insects';
import { evAnnounce, evBarker, evCups } from './voices/people';
import { evGravel, evSteps, evWoodStep } from './voices/steps';
import { evBambooKnock, evBonsho, evShishi, evSuikin, evSuzu } from './voices/temple';
import { evCarPass, evCommuter, evFarCar, evFarTrain, evPiyo, evTram } from './voices/traffic';
import { evDrip, evLap, evVent } from './voices/water';
import { evRattle, evSnowFall, evThunder } from './voices/weather';

/**
 * A bed comes with a vol, an event with a rate and a max; written as 1 / 32, the rate shows its
 * average interval. The g decides which group's filter a layer passes: drizzle and rain share
 * bedRain, but placeLP dulls the one and wxLP the other. One bed may serve several layers, as
 * bedSea does for sea, canal, lake and snowHush, each with its own vol and its own level in the
 * mix. A tick must stand beside a bed that carries the nodes it moves: tickWind fits bedWind and
 * bedBamboo, tickGale only bedGale, and their casts hide a wrong pair from the compiler.
 */
const TABLE = {
  wind: { g: 'nat', bed: bedWind, tick: tickWind, vol: 0.095 },
  stream: { g: 'nat', bed: bedStream, vol: 0.07 },
  minminBed: { g: 'nat', bed: insectChorus(3300, 1.6, 128), tick: chorusTick('minmin'), vol: 0.055 },
  cricketBed: { g: 'nat', bed: insectChorus(4300, 10, 27), tick: chorusTick('crickets'), vol: 0.05 },
  minmin: { g: 'nat', ev: evMinmin, rate: 1 / 3.2, max: 4, chorus: true },
  higurashi: { g: 'nat', ev: evHigurashi, rate: 1 / 4.5, max: 3, chorus: true },
  crickets: { g: 'nat', ev: evCricket, rate: 1 / 1.2, max: 6, chorus: true },
  suzumushi: { g: 'nat', ev: evSuzumushi, rate: 1 / 3.5, max: 3, chorus: true },
  frogs: { g: 'nat', ev: evFrog, rate: 1 / 2.2, max: 5, chorus: true },
  sparrows: { g: 'nat', ev: evSparrow, rate: 1 / 3, max: 3 },
  uguisu: { g: 'nat', ev: evUguisu, rate: 1 / 20, max: 1 },
  crows: { g: 'nat', ev: evCrow, rate: 1 / 24, max: 1 },
  tonbi: { g: 'nat', ev: evTonbi, rate: 1 / 40, max: 1 },
  owl: { g: 'nat', ev: evOwl, rate: 1 / 45, max: 1 },
  furin: { g: 'nat', ev: evFurin, rate: 1 / 32, max: 1, loud: true },
  farTrain: { g: 'nat', ev: evFarTrain, rate: 1 / 150, max: 1, loud: true },
  rumble: { g: 'train', bed: bedRumble, vol: 0.25 },
  railWind: { g: 'train', bed: bedRailWind, vol: 0.05 },
  rails: { g: 'train', sched: 'rails' },
  horn: { g: 'train', ev: evHorn, rate: 1 / 100, max: 1, loud: true },
  creak: { g: 'place', ev: evCreak, rate: 1 / 6, max: 2 },
  cups: { g: 'place', ev: evCups, rate: 1 / 12, max: 2 },
  crowd: { g: 'place', bed: bedCrowd, tick: tickCrowd, vol: 0.08 },
  babble: { g: 'place', bed: bedBabble, tick: tickBabble, vol: 0.8 },
  handbell: { g: 'place', ev: evHandbell, rate: 1 / 18, max: 1, loud: true },
  steps: { g: 'place', ev: evSteps, rate: 1 / 6, max: 2 },
  sea: { g: 'place', bed: bedSea, vol: 0.14 },
  waves: { g: 'place', ev: evWave, max: 3, sched: 'waves' },
  gulls: { g: 'place', ev: evGull, rate: 1 / 9, max: 2 },
  onsen: { g: 'place', bed: bedOnsen, vol: 0.08 },
  steam: { g: 'place', bed: bedSteam, vol: 0.012 },
  shishi: { g: 'place', ev: evShishi, rate: 1 / 24, max: 1, loud: true },
  rain: { g: 'wx', bed: bedRain, vol: 0.1 },
  drips: { g: 'wx', ev: evDrip, rate: 1.4, max: 4 },
  thunder: { g: 'wx', ev: evThunder, rate: 1 / 70, max: 1, loud: true },
  city: { g: 'place', bed: bedCity, vol: 0.12 },
  carPass: { g: 'place', ev: evCarPass, rate: 1 / 5, max: 2 },
  piyo: { g: 'place', ev: evPiyo, rate: 1 / 22, max: 1, first: [0.5, 3] },
  announce: { g: 'place', ev: evAnnounce, rate: 1 / 40, max: 1, first: [3, 6], loud: true },
  commuter: { g: 'place', ev: evCommuter, rate: 1 / 30, max: 1, first: [6, 9], loud: true },
  bonsho: { g: 'place', ev: evBonsho, rate: 1 / 75, max: 1, first: [0.5, 2.5], loud: true },
  gravel: { g: 'place', ev: evGravel, rate: 1 / 9, max: 1, first: [3, 6] },
  bamboo: { g: 'place', bed: bedBamboo, tick: tickWind, vol: 0.07 },
  bambooKnock: { g: 'place', ev: evBambooKnock, rate: 1 / 9, max: 1 },
  deer: { g: 'place', ev: evDeer, rate: 1 / 12, max: 1, first: [0.5, 3] },
  barker: { g: 'place', ev: evBarker, rate: 1 / 8, max: 2, first: [0.5, 2.5] },
  grill: { g: 'place', bed: bedGrill, vol: 0.035 },
  canal: { g: 'place', bed: bedSea, vol: 0.05 },
  lake: { g: 'place', bed: bedSea, vol: 0.06 },
  lap: { g: 'place', ev: evLap, rate: 1 / 3.5, max: 2 },
  tram: { g: 'place', ev: evTram, rate: 1 / 35, max: 1, first: [1, 4], loud: true },
  suzu: { g: 'place', ev: evSuzu, rate: 1 / 28, max: 1, first: [2, 5] },
  drizzle: { g: 'place', bed: bedRain, vol: 0.035 },
  woodStep: { g: 'place', ev: evWoodStep, rate: 1 / 12, max: 1, first: [1, 4] },
  suikin: { g: 'place', ev: evSuikin, rate: 1 / 5, max: 2 },
  vent: { g: 'place', ev: evVent, rate: 1 / 18, max: 1, first: [1, 4] },
  snowFall: { g: 'place', ev: evSnowFall, rate: 1 / 20, max: 1 },
  heavyRain: { g: 'wx', bed: bedHeavyRain, vol: 0.065 },
  snowHush: { g: 'wx', bed: bedSea, vol: 0.06 },
  gale: { g: 'wx', bed: bedGale, tick: tickGale, vol: 0.13 },
  rattle: { g: 'wx', ev: evRattle, rate: 1 / 6, max: 2, lvRate: true },
  wxCreak: { g: 'wx', ev: (E, t, out) => evCreak(E, t, out, 1, 0.12), rate: 1 / 9, max: 1 },
  snowFx: { g: 'wx', ev: evSnowFall, rate: 1 / 14, max: 1 },
  squeal: { g: 'train', ev: evSqueal, rate: 1 / 14, max: 1, lvRate: true },
  motor: { g: 'train', bed: bedMotor, vol: 0.006 },
  bridge: { g: 'train', bed: bedBridge, vol: 0.12 },
  farDog: { g: 'nat', ev: far(ANIMALS.dog, 0.45, 1100), rate: 1 / 50, max: 1 },
  rooster: { g: 'nat', ev: (E, t, out) => evRooster(E, t, out, true), rate: 1 / 70, max: 1 },
  fieldWork: { g: 'nat', ev: evFieldWork, rate: 1 / 60, max: 1 },
  farCars: { g: 'nat', ev: evFarCar, rate: 1 / 45, max: 1 },
  bikeBell: { g: 'place', ev: evBikeBell, rate: 1 / 32, max: 1, first: [2, 8] },
  talk: { g: 'place', ev: evTalk, rate: 1 / 24, max: 1, first: [1, 6] },
  seats: { g: 'place', ev: evSeat, rate: 1 / 15, max: 1 },
  tunHum: { g: 'train', bed: bedTunHum, vol: 0.14 },
} satisfies Record<string, Layer>;

/**
 * The names come from the table, which is why it uses satisfies: a plain Record<string, Layer>
 * annotation would widen them to string. A misspelt name is then caught in direct accesses such as
 * lv.stream and in the lists given to scale. It is not caught inside Object.assign or in the
 * spread literals that fill NATURE and the towns, so after renaming a layer those have to be
 * searched by hand. A new layer also needs a level somewhere in the mix, since one without a level
 * is silent. The mix imports only this type, so it loads none of the sound modules imported here.
 */
export type LayerName = keyof typeof TABLE;
/**
 * The same object as TABLE, not a copy, under a wider type: callers may look a layer up by any
 * string and read optional fields such as tick or first without first proving which entry they
 * hold. In return the compiler no longer knows which names exist, and an unknown one gives
 * undefined at run time although the type promises a Layer. Going through the keys follows the
 * order in which the table is written, because no name looks like an integer; moving an entry
 * therefore changes the order in which the layers are handled.
 */
export const LAYERS: Record<string, Layer> = TABLE;
