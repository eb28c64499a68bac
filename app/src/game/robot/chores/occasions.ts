// What is due at the station now: a ritual of the robot's own, or the preparations for a festival.
import { hash, rng } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import { keys } from '../../../data/lookup';
import { type RitualId, SOUL } from '../../../data/soul';
import { STATION_JOYS } from '../../../data/station-joys';
import { stCount } from '../../buildings/buildings';
import { seasonKey } from '../../clock/season';
import { hour } from '../../clock/time';
import { cosyOn, cosyS } from '../../economy/cosy';
import { state } from '../../records';
import { RIT_W } from '../character/character';
import { styleOf } from '../name';

const { RITUALS } = SOUL;
const FEST_GAP = 5;
/** The preparations end when a festival could still begin. */
const MATSURI_UNTIL = 17.5;

/** The draw is the same all day long. */
const inclined = (id: RitualId) => rng(hash(`${id}${state.day}:${state.created}`))() < RIT_W[id][styleOf()];

export function ritualNow(): RitualId | null {
  const h = hour();
  const { rit } = state.v12;
  const id = keys(RITUALS).find((one) => h >= RITUALS[one][0] && h < RITUALS[one][1] && rit[one] !== state.day);
  return id && inclined(id) ? id : null;
}

function matsuriComes(): boolean {
  const { tier, st } = STATION_JOYS.matsuri;
  if (state.train.tier < tier || hour() >= MATSURI_UNTIL || stCount() < st) return false;
  return !Object.hasOwn(state.v7.matsuri, seasonKey());
}

/** Also the last days before the hundredth. */
export function festPrep(): boolean {
  if (!state.station) return false;
  const left = CONFIG.V11.day100 - state.day;
  if (left > 0 && left <= 3) return true;
  return (cosyOn() && state.day - cosyS().fest >= FEST_GAP) || matsuriComes();
}
