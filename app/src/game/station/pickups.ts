// Small things that lie about the station and the fields: where and how often they appear, what the player gets for picking
// one up, and how the robot learns to pick herbs by watching.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Pickup } from '../../core/records/view';
import { RES_ICON } from '../../data/resources';
import type { BurstId } from '../../render/api';
import { phase } from '../clock/time';
import { R, state } from '../records';
import { react, robotHere } from '../robot/body/presence';
import { addTrust } from '../robot/memories';
import { robotName } from '../robot/name';
import { say, vk } from '../robot/speech';
import { float, fx, sfx, shake, toast, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { wet } from '../weather/now';

type Kind = Pickup['kind'];
type Place = 'station' | 'fields';
const { BAL } = CONFIG;

/**
 * The pairs are the lowest and highest coordinates that appear() hands to rint for a new find.
 */
const AREA: Record<Place, { x: [number, number]; y: [number, number] }> = {
  fields: { x: [14, 166], y: [196, 270] },
  station: { x: [30, 140], y: [164, 176] },
};
/** What is left of the usual finds at night. */
const NIGHT_SHARE = 0.3;

/**
 * The weights are relative, not percentages. On a dry evening with the lantern repaired, the
 * fields have 4 + 3 + 2 + 2 + 4 = 15, so a firefly is chosen 4 times in 15.
 */
function weights(place: Place): Partial<Record<Kind, number>> {
  const now = phase();
  const foggy = state.today?.weather === 'fog';
  const w: Partial<Record<Kind, number>> = wet()
    ? { herb: 6, wood: 1, stone: 3, part: 1 }
    : foggy
      ? { herb: 3, wood: 2, stone: 2, part: 4 }
      : { herb: 4, wood: 3, stone: 2, part: 2 };
  if (place === 'station') {
    w.herb = 1;
    // This adds to the weather's own weight: in fog the station's parts go from 4 to 6.
    w.part! += 2;
  } else if (state.repairs.lantern && (now === 'evening' || now === 'night')) w.firefly = now === 'night' ? 8 : 4;
  // This must come last, as it overrides the weather and the station's extra parts. It leaves out
  // firefly, so the fields keep their 8.
  if (now === 'night') Object.assign(w, { herb: 1, wood: 0, stone: 0, part: 1 });
  return w;
}

function chooseKind(place: Place): Kind {
  const rows = Object.entries(weights(place)) as [Kind, number][];
  // A point on the summed weights is walked down row by row. In foggy fields the sum is 11: a draw
  // of 0.5 gives 5.5, herb leaves 2.5, wood 0.5, and stone takes it below zero. A kind with weight
  // 0 can't be chosen.
  let left = rnd() * rows.reduce((sum, [, w]) => sum + w, 0);
  for (const [kind, w] of rows) {
    left -= w;
    if (left < 0) return kind;
  }
  return 'herb';
}

function appear(place: Place, dt: number): void {
  R.pspawn[place] -= dt;
  if (R.pspawn[place] > 0) return;
  // The timer starts anew before the checks below, so a full place or a thinned-out find waits a
  // whole interval, 0.7 to 1.3 times the usual one.
  R.pspawn[place] = BAL.pickEvery[place] * (0.7 + 0.6 * rnd());
  const list = R.pickups[place];
  // The day's cap counts what the player has picked up, not what has appeared.
  if (list.length >= BAL.pickMax[place] || (state.today?.pickups ?? 0) >= BAL.pickupsPerDay) return;
  const kind = chooseKind(place);
  if (kind !== 'firefly' && phase() === 'night' && rnd() >= NIGHT_SHARE) return;
  const { x, y } = AREA[place];
  list.push({ id: ++R.pid, kind, x: rint(...x), y: rint(...y) });
}

export function pickupsUpdate(dt: number): void {
  if (!state.tut.done) return;
  appear('fields', dt);
  appear('station', dt);
}

const BURST: Partial<Record<Kind, BurstId>> = { part: 'spark', stone: 'dust' };
const icon = (kind: Kind) => RES_ICON[kind];

/** By watching the player he learns to pick herbs himself. */
function watchHerb(): void {
  const { robot } = state;
  // Herbs picked while he sleeps or is elsewhere teach him nothing, and once he has the skill the
  // count stands still.
  if (robot.skillHerb || !robot.awake || !robotHere()) return;
  robot.herbs++;
  if (robot.herbs < BAL.skillRepeats) {
    // With ten repeats needed, he remarks on the third, sixth and ninth herb.
    if (robot.herbs % 3 === 0) say('robot.watch', { n: robot.herbs, max: BAL.skillRepeats });
    return;
  }
  robot.skillHerb = true;
  fx('memory', R.robot.x, R.robot.y - 16);
  shake(3);
  sfx('learn');
  say('robot.learned', null, 4);
  react(true);
  toastMinor('toast.skillHerb', { name: robotName() }, '🌿');
  journal('j.skillHerb', { name: robotName() }, '🌿');
}

function gain({ kind, x, y }: Pickup): void {
  if (kind === 'firefly') {
    state.fireflies++;
    addTrust(1);
    fx('firefly', x, y);
    sfx('pickup');
    if (robotHere() && rnd() < 0.5) say('robot.firefly');
  } else {
    state.res[kind] = (state.res[kind] ?? 0) + 1;
    fx(BURST[kind] ?? 'leaf', x, y);
    sfx(kind === 'part' ? 'part' : 'pickup');
  }
  float(`+1 ${icon(kind)}`, x, y - 8);
}

/** The player picks something up. */
export function collect(p: Pickup, scene: string): void {
  const list = R.pickups[scene as Place];
  // The search is for the very object in the list, not an equal copy. A second call for the same
  // find gets -1 and pays nothing.
  const i = list.indexOf(p);
  const today = state.today;
  if (i < 0 || !today) return;
  today.pickups++;
  // While it lies there the picture knows where that is.
  gain(p);
  list.splice(i, 1);
  if (p.kind === 'herb') watchHerb();
  // Finds still lying there can be taken beyond the cap, and capWarned keeps the notice from
  // coming again with each of them.
  if (today.pickups < BAL.pickupsPerDay || R.capWarned) return;
  R.capWarned = true;
  toast('toast.cap', null, '🍃');
}

/** He picks the herb that he walked to, if it is still there. */
export function robotCollect(pid: number): void {
  if (R.scene !== 'station' && R.scene !== 'fields') return;
  const list = R.pickups[R.scene];
  // He goes by id because the player may have taken the herb while he was walking.
  const i = list.findIndex((p) => p.id === pid);
  if (i < 0) return;
  const { x, y } = list[i];
  state.res.herb = state.res.herb + 1;
  fx('leaf', x, y);
  sfx('pickup');
  float(`+1 ${icon('herb')}`, x, y - 8);
  // Unlike collect(), this leaves today.pickups alone, so his herbs don't use up the player's cap.
  list.splice(i, 1);
  R.robot.anim = 'celebrate';
  if (rnd() < 0.35) say(vk('robot.gotHerb'));
}
