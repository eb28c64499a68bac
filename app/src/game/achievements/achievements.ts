// The game's achievements: how far each one is, and granting those that are reached. Some features measure their own.
import { CONFIG } from '../../core/config';
import { ACH } from '../../data/achievements';
import type { AchievementId } from '../../data/ids';
import { own } from '../../data/lookup';
import { yokai } from '../../data/yokai';
import { firstTime } from '../intro/first-events';
import { v11Ach } from '../keepsakes/album';
import { f22Ach } from '../long-collections/sets';
import { state } from '../records';
import { addXp } from '../robot/level/level';
import { live, sfx, toast, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { count } from '../shared/maths';
import { K } from '../shared/texts';
import { yk16Ach } from '../yokai/info';
import { steamAch } from './store';

/** Where his autumn leaves have to be seen. */
const MAPLES = ['hakone', 'kyoto'];
const OSAKA_DISHES = ['takoyaki', 'kushikatsu', 'okonomiyaki', 'butaman'];
const GOOD_FRIEND = 5;

function metYokai(): number {
  let n = 0;
  for (const id in state.bestiary) if (Object.hasOwn(yokai, id)) n++;
  return n;
}
function goodFriends(): number {
  let n = 0;
  for (const id in state.friends) if (state.friends[id] >= GOOD_FRIEND) n++;
  return n;
}
/** How many of a few wanted things a record holds. */
function among(record: Record<string, unknown>, wanted: readonly string[]): number {
  let n = 0;
  for (const id of wanted) if (own(record, id)) n++;
  return n;
}
const flag = (id: string) => () => (own(state.flags, id) ? 1 : 0);

/** Asked every other second: no measure makes anything anew. */
const MEASURES: Partial<Record<AchievementId, () => number>> = {
  shinkansen: () => state.cnt.kmh,
  senbazuru: () => state.cnt.cranes,
  ichigo_ichie: flag('ichigo'),
  hanami: () => count(state.seen.sakura),
  momijigari: () => among(state.seen.momiji, MAPLES),
  tsuyu: flag('tsuyu'),
  yukitsuri: flag('yukitsuri'),
  hyakki_yako: metYokai,
  tsukumogami: () => state.day,
  omotenashi: goodFriends,
  kuidaore: () => among(state.tasted, OSAKA_DISHES),
  meibutsu: () => count(state.meib),
  omiyage: () => state.cnt.omiyage,
  ekiben: () => state.cnt.ekiben,
  mt_fuji: flag('fuji'),
  deer_cracker: () => state.cnt.deer,
  senbon_torii: flag('senbon'),
  kuro_tamago: () => state.cnt.eggs,
  kinpaku: flag('kinpaku'),
  yosegi: flag('yosegi'),
  seigaiha: () => count(state.seen.sea),
  eki_stamp: () => count(state.stamps),
  goshuin: () => count(state.seals),
  omikuji: flag('daikichi'),
  okaeri: flag('okaeri'),
  wind_chime: () => state.cnt.chimes,
  manzai: () => state.cnt.jokes,
  last_train: flag('lastTrain'),
  mottainai: () => state.stats.fixes,
  ticket_gate: () => state.stats.pax,
};

/** The collections of later features count for themselves. */
function measuredElsewhere(id: string): number | null | undefined {
  if (id.startsWith('yokai_')) return yk16Ach(id);
  return id.startsWith('c22_') ? f22Ach(id) : v11Ach(id);
}

export const achProg = (id: string): number => own(MEASURES, id)?.() ?? measuredElsewhere(id) ?? 0;

export const achList = () =>
  ACH.map(({ id, icon, n }) => ({ id, icon, n, p: Math.min(n, achProg(id)), done: own(state.ach, id) ?? 0 }));

function grant(id: string, icon: string): void {
  state.ach[id] = state.day;
  journal('j.ach', { ach: K(`ach.${id}`) }, icon, 'ach', { id });
  addXp(CONFIG.XP.ach);
  steamAch(id);
  sfx('achievement');
  // The interface's own notice leads to the album, and is only a badge in the strip.
  if (live() && !ui('achToast', id)) toast('toast.ach', { ach: K(`ach.${id}`) }, icon);
  firstTime('first_ach');
}

export function checkAch(): void {
  if (!state.tut.done) return;
  for (let i = 0; i < ACH.length; i++) {
    const { id, icon, n } = ACH[i];
    if (!own(state.ach, id) && achProg(id) >= n) grant(id, icon);
  }
}
