// The small occupations of the robot's watch: when each is possible, where it takes place, and its steps. The order in which
// he turns to them is in watch.ts.
import { CONFIG } from '../../../core/config';
import type { Target } from '../../../core/records/view';
import type { NightTaskId } from '../../../data/ids';
import { own } from '../../../data/lookup';
import { PROP_Z } from '../../../data/station-scene';
import type { RobotAnim } from '../../../robot/api';
import { stDone } from '../../buildings/buildings';
import { rate } from '../../clock/pace';
import { R, state } from '../../records';
import { between, clamp } from '../../shared/maths';
import { bX, propOn, propState, propX } from '../../station/things';
import { tyNow } from '../../weather/now';
import { wardLevel } from '../barrier';
import type { WatchEffect, WatchStep } from '../types';

/**
 * Tells which night occupations are possible now and turns a chosen one into a list of steps. CAN
 * holds a test for each id and STEPS a builder; both are read through own, so an unknown id is
 * impossible in n20Can and a short idle stay in n20Build. n20Build draws a length, shortens it by
 * the night's pace and passes both to the builder, which puts its steps together with stay, walk
 * or lanterns. Places follow the weather, the station's things and the robot's position at that
 * moment, and stay fixed once built. Effects are only named in the steps; nothing here changes the
 * state.
 */
const { LAYOUT, NIGHT20, PHASES, TIME } = CONFIG;
const MIDDLE = 90;
/**
 * One bit for each lantern, the first in the lowest: four lanterns give (1 << 4) - 1 = 15.
 */
const ALL_LANTERNS = (1 << NIGHT20.andon.length) - 1;
/** The night's pace at the default speed. */
const USUAL = ((PHASES.night[1] - PHASES.night[0]) * 60) / (TIME.speedDefault * 60);

/** Faster nights have shorter occupations. */
const lengthFactor = () => clamp(USUAL / rate(), 0.12, 1);

/**
 * Before a day's record exists the weather counts as clear.
 */
const weather = () => state.today?.weather ?? 'clear';

/** Weather in which he stays under a roof. */
const stormy = () => weather() === 'storm' || weather() === 'heavy_rain' || tyNow();
/**
 * Snow and fog are not wet, so dry() holds in both; what snow forbids must be excluded separately,
 * as sweep does.
 */
const wet = () => stormy() || weather() === 'rain';
const dry = () => !wet();
const openSky = () => weather() === 'clear' || weather() === 'cloudy';

/** The lit night lanterns, a bit for each. */
export const n20Lit = () => (state.station?.n20lit ?? 0) | 0;

/**
 * Functions instead of values, because weather and lanterns change during the night and each
 * question needs a fresh answer.
 */
const CAN: Record<NightTaskId, () => boolean> = {
  round: () => !stormy(),
  andon: () => dry() && n20Lit() !== ALL_LANTERNS,
  // Has no weather test: lanterns that were lit before the rain can still be put out in it.
  out: () => n20Lit() > 0,
  // Stays possible at all times, since the watch falls back on tea when nothing else is left.
  tea: () => true,
  stars: openSky,
  fix: () => true,
  cat: () => dry() && propOn('cat'),
  radio: () => true,
  note: () => true,
  offer: () => dry() && (stDone('shrine') || wardLevel() > 0),
  sweep: () => dry() && weather() !== 'snow',
  dawn: openSky,
};

/** Whether an occupation is possible now. */
export const n20Can = (id: string): boolean => own(CAN, id)?.() ?? false;

interface Spot {
  x: number;
  z: number;
  tgt?: Target | null;
}
type Part = readonly [anim: RobotAnim, hold: string | null, sec: number];

const looksAt = (id: string, x: number, kind = 'n20'): Target => ({ kind, id, x });

/** Several things done in one place; the effect, if any, follows the first of them. */
function stay({ x, z, tgt = null }: Spot, parts: readonly Part[], fn: WatchEffect | null = null): WatchStep[] {
  // Each part lasts at least 2 seconds, so 0.14 of a 10-second occupation becomes 2 and not 1.4.
  // Only the first part carries the effect; otherwise a cat visit of three parts would feed the
  // cat three times.
  return parts.map(([anim, hold, sec], i) => ({
    x: clamp(x, 8, 172),
    z,
    anim,
    hold,
    sec: Math.max(2, sec),
    tgt,
    fn: i ? null : fn,
  }));
}

/** From his end of the platform to the other. */
const fromHere = <T>(list: readonly T[]) => (R.robot.x > MIDDLE ? [...list].reverse() : [...list]);

/** One stop after another, now near the edge, now further in. */
function walk(spots: readonly number[], depths: readonly [number, number], part: () => Part, fn: WatchEffect | null) {
  // The depth follows the order of visiting, not the place, so he starts at depths[0] from either
  // end. From x 120 the round goes 164, 132, 92, 52, 16. part() is called for each stop to draw a
  // new length, and each stop carries the effect.
  return fromHere(spots).flatMap((x, i) => {
    const [step] = stay({ x, z: depths[i % 2] }, [part()]);
    return { ...step, fn };
  });
}

/**
 * On the fastest nights k can fall to 0.12, but a stop keeps at least 0.3 of its drawn length.
 */
const stopSec = (k: number) => between(NIGHT20.stepSec) * Math.max(k, 0.3);

function lanterns(lit: boolean, part: Part): WatchStep[] {
  const { andon, andonZ } = NIGHT20;
  // The index is attached before filtering and turning round, because it is both the lantern's bit
  // and the number in its effect. With bits 0101 set, lit = false leaves lanterns 1 and 3. The !!
  // is needed because the masked bit is a number such as 4, which never equals true.
  const chosen = andon.map((x, i) => ({ x, i })).filter(({ i }) => !!(n20Lit() & (1 << i)) === lit);
  return fromHere(chosen).flatMap(({ x, i }) =>
    stay({ x: x - 7, z: andonZ, tgt: looksAt('andon', x) }, [part], { do: lit ? 'out' : 'lit', i }),
  );
}

function teaPlace(): Spot {
  // Rain comes before the bench, even when the bench is whole.
  if (wet()) return { x: LAYOUT.hutX - 16, z: 0.9 };
  if (!propOn('bench') || propState('bench') === 'broken') return { x: 72, z: 0.5 };
  const x = propX('bench');
  return { x, z: own(PROP_Z, 'bench') ?? 0.55, tgt: looksAt('bench', x, 'prop') };
}

function starPlace(): Spot {
  // He takes the spot on his own half and looks inwards: from 146 towards 106, from 36 towards 76.
  const right = R.robot.x > 92;
  const x = right ? 146 : 36;
  return { x, z: 0.06, tgt: looksAt('sky', x + (right ? -40 : 40)) };
}

function fixPlace(): Spot {
  // A roof comes first, then the workbench, then a fixed place. A workbench at 120 puts him at
  // 111, and the + 9 below turns his look back to 120.
  const x = wet() ? LAYOUT.hutX - 14 : propOn('workbench') ? propX('workbench') - 9 : 138;
  return { x, z: 0.86, tgt: looksAt('lamp', x + 9) };
}

function catPlace(): Spot {
  const cat = propX('cat');
  // He stops 12 short on the side he comes from: cat at 80, robot at 50, place 68. The clamp can
  // push him past a cat near the end, so the look is worked out from the clamped x: a cat at 20
  // gives place 24 and a look at 14.
  const x = clamp(cat + (R.robot.x < cat ? -12 : 12), 24, 156);
  return { x, z: 0.45, tgt: looksAt('cat', x + (x < cat ? 10 : -10), 'prop') };
}

/**
 * toThing is signed: 10 makes him look towards greater x, -9 towards smaller.
 */
function besideHut(id: string, x: number, z: number, toThing: number): Spot {
  return { x, z, tgt: looksAt(id, x + toThing) };
}

/** `occ`: the seconds that an occupation takes tonight; `k`: the night's pace. */
const STEPS: Record<NightTaskId, (occ: number, k: number) => WatchStep[]> = {
  round: (_, k) => walk([16, 52, 92, 132, 164], [0.22, 0.6], () => ['lantern', 'lantern', stopSec(k)], null),
  // The length depends on the pace alone, as one step is made for each dark lantern: 5 seconds at
  // k = 1, and never under 2.5.
  andon: (_, k) => lanterns(false, ['feed', 'lantern', Math.max(2.5, 5 * k)]),
  out: (_, k) => lanterns(true, ['feed', null, Math.max(2.5, 4 * k)]),
  tea: (occ) =>
    stay(teaPlace(), [
      ['sit', 'cup', 0.45 * occ],
      ['rest', null, 0.2 * occ],
      ['sit', 'cup', 0.35 * occ],
    ]),
  stars: (occ) =>
    stay(starPlace(), [
      ['sit', null, 0.42 * occ],
      ['think', null, 0.16 * occ],
      ['sit', null, 0.42 * occ],
    ]),
  fix: (occ) =>
    stay(fixPlace(), [
      ['fix', 'wrench', 0.4 * occ],
      ['think', null, 0.14 * occ],
      ['fix', 'wrench', 0.46 * occ],
    ]),
  cat: (occ) =>
    stay(
      catPlace(),
      [
        ['feed', 'feed', 0.3 * occ],
        ['pet', null, 0.3 * occ],
        ['sit', null, 0.4 * occ],
      ],
      { do: 'fed' },
    ),
  radio: (occ) =>
    stay(besideHut('radio', LAYOUT.hutX - 18, 0.88, 10), [
      ['listen', null, 0.3 * occ],
      ['sit', null, 0.45 * occ],
      ['listen', null, 0.25 * occ],
    ]),
  note: (occ) =>
    stay(besideHut('desk', wet() ? LAYOUT.hutX - 20 : 106, 0.84, 9), [
      ['think', null, 0.14 * occ],
      ['read', 'paper', 0.36 * occ],
      ['think', null, 0.12 * occ],
      ['read', 'paper', 0.38 * occ],
    ]),
  offer: (occ) =>
    stay(
      besideHut('offer', stDone('shrine') ? bX('shrine') + 8 : 24, 0.9, -9),
      [
        ['feed', 'feed', 0.22 * occ],
        ['bow', null, 0.2 * occ],
        ['idle', null, 0.3 * occ],
        ['bow', null, 0.14 * occ],
      ],
      { do: 'offered' },
    ),
  sweep: (_, k) =>
    walk([28, 60, 94, 126, 158], [0.55, 0.2], () => ['sweep', 'broom', 1.5 * stopSec(k)], { do: 'swept' }),
  // The two gestures follow k instead of occ, so a long draw lengthens the quiet parts but not the
  // cheering and waving.
  dawn: (occ, k) =>
    stay({ x: 140, z: 0.06, tgt: looksAt('sun', 20) }, [
      ['idle', null, 0.3 * occ],
      ['celebrate', null, Math.max(2, 4 * k)],
      ['sit', null, 0.5 * occ],
      ['wave', null, Math.max(2, 3 * k)],
    ]),
};

/** The steps of an occupation. */
export function n20Build(id: string): WatchStep[] {
  // A draw of 40 seconds at k = 0.5 gives occ = 20, and tea then takes 9, 4 and 7 seconds.
  const k = lengthFactor();
  const occ = between(NIGHT20.occSec) * k;
  return own(STEPS, id)?.(occ, k) ?? stay({ x: 92, z: 0.4 }, [['idle', null, 0.5 * occ]]);
}
