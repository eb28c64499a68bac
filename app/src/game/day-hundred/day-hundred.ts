// Day one hundred: the station is saved, the neighbours pay for a festival, and the robot writes the player a letter. What is in the
// letter is in letter.ts; reading it begins the branch line.
import { CONFIG } from '../../core/config';
import { STATION_JOYS } from '../../data/station-joys';
import { hour } from '../clock/time';
import { matsuriStart } from '../festival/festival';
import { state } from '../records';
import { robotName } from '../robot/name';
import { notify, toast } from '../shared/calls';
import { journal } from '../shared/journal';

const [FESTIVAL_FROM, FESTIVAL_TILL] = [17.5, 22];
const LETTER_FROM = 19;
/** He must be at the station, and free. */
const BUSY = new Set(['ride', 'town', 'night', 'matsuri']);

/** Day one hundred has come: the station is saved, and the festival is due. */
export function v11D100(): void {
  const { v11, day, flags } = state;
  if (v11.d100 || day < CONFIG.V11.day100) return;
  v11.d100 = { day, st: 'fest' };
  flags.saved100 = day;
  const name = robotName();
  journal('j11.d100', { name, n: day }, '🏮', 'fest', { d100: true });
  notify('station', 'd100', { name });
  toast('v11.d100.toast', { name }, '🏮');
}

/** The coins that the festival will cost come from the neighbours. */
function neighboursPay(): void {
  const { c } = STATION_JOYS.matsuri;
  state.coins += c;
  state.v7.spent -= c;
}

function festival(): void {
  const { today, act } = state;
  if (!today || today.f100 || !act || BUSY.has(act.id)) return;
  const h = hour();
  if (h < FESTIVAL_FROM || h >= FESTIVAL_TILL) return;
  today.f100 = 1;
  neighboursPay();
  state.act = null;
  matsuriStart();
}

/** A card that was lost, with a page closed over it, would keep the second chapter shut for ever: so it is asked for anew. */
export function queueLetter(): void {
  const { v11, pending } = state;
  if (v11.d100?.st === 'letter' && !pending.some(({ type }) => type === 'letter100'))
    pending.push({ type: 'letter100' });
}

/** Every minute. */
export function d100Minute(): void {
  const { d100 } = state.v11;
  if (!d100) return;
  if (d100.day === state.day) festival();
  if (d100.st !== 'fest' || (d100.day === state.day && hour() < LETTER_FROM)) return;
  d100.st = 'letter';
  queueLetter();
}
