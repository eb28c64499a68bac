// Assembles the renderer's public operations, `QM.Render`.
import type { PageCanvas } from '../art/canvas';
import { itemSpr } from '../art/goods';
import { QM } from '../core/qm';
import type { RenderApi } from './api';
import { CARD_KINDS, card, cardKinds } from './cards/card';
import { drawFrame } from './frame';
import { shared } from './page/shared';
import './fx';
import { inspection } from './inspection';
import { SOUV_IDS } from './keepsakes/ids';
import { ekiben } from './keepsakes/lunch/box';
import { EKIBEN_IDS } from './keepsakes/lunch/recipes';
import { postcard } from './keepsakes/postcards/card';
import { stamp } from './keepsakes/stamps/stamp';
import { stillElsewhere } from './layers/arriving';
import { columnsBeside } from './page/box';
import { pageColor } from './page/color';
import { isFixed, mode, resize, setMode } from './page/fit';
import { fontFamily } from './page/fonts';
import { pick, toWorld } from './page/pick';
import { photoOf } from './photos/again';
import { beforeAndAfter, rememberBefore } from './photos/before-after';
import { photo, shot } from './photos/layouts';
import { passengerFrom, portrait } from './portrait/service';
import { rideCrossing } from './ride/crossings/state';
import { rideAhead, rideSync } from './ride/motion';
import { riderAt } from './ride/robot';
import { rideShows } from './ride/shows';
import { REGIONS } from './ride/strips/regions/kits';
import * as tunnels from './ride/tunnels/answers';
import { stillComes } from './shared/figures/robot-way';
import { shownAt } from './shared/figures/shown-at';
import { wrapText } from './shared/figures/words/wrap';
import { f22Box } from './shared/finds/corner';
import { f22Vis } from './shared/finds/in-view';
import { DEP, WIDE } from './shared/metrics';
import { CHORE_IDS } from './shared/station/chores/table';
import { bindPage, lastWide } from './surface';
import { tallBox } from './tall/extension/box';
import { townStall } from './town/own-stall/spot';
import { boardPlace } from './town/quest-board/board';
import { atBoard } from './town/tall/board';
import { CITY_IDS } from './town/tall/cities/builders';
import { VILLAGES } from './town/villages/tables';
import { townDoor } from './town/wide/at-the-train';
import { stallsAt } from './town/wide/stalls';
import { districtAt, townDistricts } from './town/wide/town';
import { CAM, SUN } from './traces';
import { ykDraw } from './yokai/draw';

const Render: RenderApi = Object.assign(shared, {
  init(canvas: PageCanvas, drawing: OffscreenCanvas) {
    bindPage(canvas, drawing);
    resize();
    addEventListener('resize', () => isFixed() || resize());
    return Render;
  },
  frame: drawFrame,
  resize,
  isFixed,
  setMode,
  getMode: () => mode,
  toWorld,
  pick,
  pageColor,
  fontFamily,
  wideInfo: () => ({ scale: WIDE.sc, iw: WIDE.iw, ih: WIDE.ih, world: lastWide()?.width ?? 0, zoom: CAM.z }),
  depth: () => ({ ...DEP }),
  sun: SUN,
  wrapText,
  shownAt,
  tallBox,
  photo,
  rememberBefore,
  beforeAndAfter,
  photoOf,
  shot,
  portrait,
  passengerFrom,
  ykDraw,
  card,
  CARD_KINDS,
  cardKinds,
  postcard,
  stamp,
  ekiben,
  EKIBEN_IDS,
  SOUV_IDS,
  itemSprite: itemSpr,
  townStall,
  townDoor,
  townBoard: () => (mode === 'tall' ? atBoard() : boardPlace()),
  districtAt,
  townDistricts,
  stallsAt,
  CITIES: CITY_IDS,
  VILLAGES,
  REGIONS,
  CHORE_IDS,
  f22Vis,
  f22Box,
  ...tunnels,
  rideCrossing,
  rideShows,
  riderAt,
  stillComes,
  stillElsewhere,
  columnsBeside: () => (mode === 'wide' ? 0 : columnsBeside()),
  rideSync,
  rideAhead,
  _rideSet: rideSync,
  ...inspection,
});
QM.Render = Render;
