// Builds the view record, once a frame after the update: all that drawing and the interface see of the running game.
// Every sub-record is reused and refilled in place, so a frame leaves nothing behind.

import { QM } from '../../core/qm';
import type { GardenView, Highlight, HomeView, NightVisit, View, ViewScene } from '../../core/records/view';
import { CUTS } from '../../data/intro';
import { HOME } from '../../data/shop';
import { boardView } from '../board/view';
import { season } from '../clock/season';
import { v13View } from '../clock/steps/wider-world';
import { phase } from '../clock/time';
import { f22View } from '../finds/view';
import { barrier } from '../night/barrier';
import { trainWard } from '../night/run-stop';
import { n20View } from '../night/watch/view';
import { foundView } from '../pack/ground';
import { packView } from '../pack/view';
import { hint } from '../player/hints';
import { rareView } from '../rare-events/view';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { ask, ui } from '../shared/calls';
import { clamp } from '../shared/maths';
import { T } from '../shared/texts';
import { step } from '../step';
import { wx21View } from '../weather/moments/update';
import { activityInfo } from './activity';
import { carsView, carView, journeyView, slotAt, townView, trainState, walkView } from './journey';
import { stationView } from './station';

// Shared empty lists; readers never write into the view.
const none: never[] = [];
const ANIMAL_SCENES = new Set<ViewScene>(['station', 'fields', 'town', 'ride']);

/** The robot's own night is decided, and its yokai walk about the station. */
const paradeOn = () =>
  !!R.nightAuto && R.train?.kind === 'yokai' && !R.night && !R.cold && !R.carMode && R.scene === 'station';

function nightVisit(parade: boolean): NightVisit | null {
  if (parade) {
    const v = R.navV;
    const { res, t } = R.nightAuto!;
    v.yokai = res.yokai;
    v.t = t;
    v.outcome = res.outcome ?? null;
    v.mode = res.outcome === 'repelled' ? 'barrier' : 'station';
    v.barrier = step(barrier) ?? 0;
    return v;
  }
  const stop = R.v8r;
  if (!stop || R.night || state.act?.id !== 'ride') return null;
  const v = R.nav;
  v.yokai = stop.res.yokai;
  v.t = stop.dur ? clamp(1 - stop.wait / stop.dur, 0, 1) : 0;
  v.outcome = stop.res.outcome ?? null;
  v.mode = 'train';
  v.barrier = step(trainWard) ?? 0;
  return v;
}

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

function cutView(): View['cut'] {
  const cut = R.cut;
  if (!cut) return null;
  const { shots, beats } = CUTS.intro;
  const v = R.cutV;
  v.id = cut.id;
  v.shot = cut.shot;
  v.shots = shots.length;
  v.t = cut.t;
  v.beats = beats.length;
  v.beat = cut.beat;
  const { dark, sec, k } = beats[cut.beat];
  v.dark = dark ?? 0;
  v.bt = clamp(cut.el / sec, 0, 1);
  v.sub = `cut10.${k}`;
  v.text = T(v.sub);
  return v;
}

function gardenView(): GardenView {
  const v = R.gview;
  v.lines.length = 0;
  for (const line of state.garden.lines) v.lines.push(line);
  if (R.garden.mode && R.garden.cur && R.garden.cur.length > 1) v.lines.push(R.garden.cur);
  v.stones = state.garden.stones;
  v.active = R.garden.mode;
  return v;
}

const slotRing: Highlight = { x: 0, y: 0, r: 12 };
function highlight(panelOpen: boolean): Highlight | null {
  if (R.night) return ask('highlight of the night', () => QM.Night?.highlight());
  const slot = R.carMode && R.carSel !== null ? slotAt(R.carSel) : undefined;
  if (slot) {
    slotRing.x = slot.x;
    slotRing.y = slot.y;
    return slotRing;
  }
  return R.cold || panelOpen ? null : (step(hint)?.world ?? null);
}

function placeFields(v: View, mini: boolean): void {
  const parade = paradeOn();
  const cold = !!R.cold;
  v.t = R.t;
  v.scene = R.night || cold || (mini && parade) ? 'night' : R.carMode ? 'car' : R.scene;
  v.cam = R.cam;
  const say = R.paxSay;
  v.paxSay = say && R.t < say.until && (R.scene === 'ride' || R.carMode) ? say : null;
  v.nightAuto = nightVisit(parade);
  v.phase = R.night ? 'night' : phase();
  v.hour = R.hourV;
  v.weather = cold ? 'fog' : (state.today?.weather ?? 'clear');
  v.f22 = step(f22View);
  v.wx21 = step(wx21View);
  v.wx = R.wx;
  v.animals = !cold && ANIMAL_SCENES.has(v.scene) ? R.anV : none;
  v.season = season();
}

function stationFields(v: View): void {
  v.repairs = state.repairs;
  v.home = homeView();
  v.station = state.station ? step(stationView) : null;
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
  v.found = step(foundView, v) ?? none;
  v.passengers = scene === 'station' ? R.passengers : none;
  v.pickups = scene === 'station' || scene === 'fields' ? R.pickups[scene] : none;
  v.garden = gardenView();
  v.train = scene === 'station' || scene === 'night' ? R.train : null;
}

function laterFields(v: View): void {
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
  const mini = !!ui('isMini');
  const panelOpen = !!ui('isOpen');
  placeFields(v, mini);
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
  v.highlight = highlight(panelOpen);
  v.dim = R.night && QM.Night?.state?.paused ? 0.5 : panelOpen && !mini ? 0.45 : 0;
  v.lowFx = state.settings.quiet;
  laterFields(v);
  return v;
}
