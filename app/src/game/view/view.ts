// Builds the view record, once a frame after the update: all that drawing and the interface see of the running game.
// Every sub-record is reused and refilled in place, so a frame leaves nothing behind.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Highlight, HomeView, View, ViewScene } from '../../core/records/view';
import { HOME } from '../../data/shop';
import { boardView } from '../board/view';
import { season } from '../clock/season';
import { v13View } from '../clock/steps/wider-world';
import { phase } from '../clock/time';
import { f22View } from '../finds/view';
import { gardenView } from '../garden/view';
import { cutView } from '../intro/cut-view';
import { nightVisit, paradeOn } from '../night/visit-view';
import { n20View } from '../night/watch/view';
import { foundView } from '../pack/ground';
import { packView } from '../pack/view';
import { onPlatform } from '../passengers/at-his-train';
import { paxLine } from '../passengers/strip-talk';
import { hint } from '../player/hints';
import { rareView } from '../rare-events/view';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { ask, ui } from '../shared/calls';
import { EMPTY } from '../shared/maths';
import { step } from '../step';
import { wx21View } from '../weather/moments/update';
import { activityInfo } from './activity';
import { carsView, carView } from './inside';
import { journeyView, townView, walkView } from './journey';
import { stationView } from './station';
import { trainState } from './train';

const ANIMAL_SCENES = new Set<ViewScene>(['station', 'fields', 'town', 'ride']);

/** Home upgrades of older saves: the owned ids in order, and yes or no under each id. */
function homeView(): HomeView {
  const v = R.homeV;
  v.length = 0;
  for (const { id } of HOME) {
    const owned = !!state.home[id];
    if (owned) v.push(id);
    v[id] = owned;
  }
  return v;
}

const slotRing: Highlight = { x: 0, y: 0, r: 12 };
function highlight(): Highlight | null {
  if (R.night) return ask('highlight of the night', () => QM.Night?.highlight());
  const slot = R.carMode && R.carSel !== null ? CONFIG.LAYOUT.carSlots[R.carSel] : undefined;
  if (slot) {
    slotRing.x = slot.x;
    slotRing.y = slot.y;
    return slotRing;
  }
  return R.cold || ui('isOpen') ? null : (step(hint)?.world ?? null);
}

/** In the strip a visit of yokai is a scene of its own: whatever lives and lies at the station stays there. */
const placeOf = ({ scene, nightAuto }: View): ViewScene => (scene === 'night' && nightAuto ? 'station' : scene);

function placeFields(v: View): void {
  const cold = !!R.cold;
  const parade = paradeOn();
  v.t = R.t;
  v.scene = R.night || cold || (parade && ui('isMini')) ? 'night' : R.carMode ? 'car' : R.scene;
  v.cam = R.cam;
  v.paxSay = paxLine();
  v.nightAuto = nightVisit(parade);
  v.phase = R.night ? 'night' : phase();
  v.hour = R.hourV;
  v.weather = cold ? 'fog' : (state.today?.weather ?? 'clear');
  v.f22 = step(f22View);
  v.wx21 = step(wx21View);
  v.wx = R.wx;
  v.animals = !cold && ANIMAL_SCENES.has(placeOf(v)) ? R.anV : EMPTY;
  v.season = season();
}

/** Away from home nobody sees the station, and its record need not be of this very frame. */
const AWAY: ReadonlySet<ViewScene> = new Set(['ride', 'town', 'car']);
const AWAY_SEC = 0.2;
let stationAt = 0;

const fresh = ({ scene, station, t }: View): boolean =>
  AWAY.has(scene) && station === R.stv && t >= stationAt && t - stationAt < AWAY_SEC;

function stationNow(v: View): View['station'] {
  if (fresh(v)) return v.station;
  stationAt = v.t;
  return step(stationView);
}

function stationFields(v: View): void {
  v.repairs = state.repairs;
  v.home = homeView();
  v.station = state.station ? stationNow(v) : null;
  v.n20 = (state.station && step(n20View)) || null;
  v.cut = cutView();
  v.hintGlow = R.glow;
}

function livingFields(v: View): void {
  const { scene } = v;
  v.robotName = robotName();
  v.robotFound = state.robot.found;
  v.mood = state.robot.mood;
  v.robot = robotHere() ? R.robot : null;
  if (v.robot) v.robot.pack = step(packView);
  v.found = step(foundView, v) ?? EMPTY;
  v.passengers = scene === 'station' ? onPlatform() : EMPTY;
  const place = placeOf(v);
  v.pickups = place === 'station' || place === 'fields' ? R.pickups[place] : EMPTY;
  v.garden = gardenView();
  v.train = scene === 'station' || scene === 'night' ? R.train : null;
}

/** What makes this day special. */
function dayFields(v: View): void {
  const on = state.tut.done;
  v.board = (on && step(boardView)) || null;
  v.rare = (on && !R.cold && step(rareView, v.scene)) || null;
  if (v.robot) v.robot.gift = (R.scene === 'station' && R.v11meet?.gift) || null;
  v.fest13 = null;
  v.arc13 = null;
  step(v13View, v);
}

export function view(): View {
  const v = R.view;
  placeFields(v);
  stationFields(v);
  livingFields(v);
  v.trainState = trainState();
  v.ride = step(journeyView);
  v.walk = step(walkView, v.scene);
  v.town = step(townView, v.scene);
  v.car = step(carView);
  v.cars = step(carsView);
  v.activity = activityInfo();
  v.night = R.night && ask('view of the night', () => QM.Night?.view());
  v.highlight = highlight();
  v.dim = R.night && QM.Night?.state?.paused ? 0.5 : ui('isOpen') && !ui('isMini') ? 0.45 : 0;
  v.lowFx = state.settings.quiet;
  dayFields(v);
  return v;
}
