// The interface as the other rooms have it. All its parts are joined here: panels are handed to the sheet that shows them, and `QM` gets its
// members. What runs at the start is in start.ts, what runs in every frame in frame.ts.
import './styles';
import { QM } from '../core/qm';
import type { UiMembers } from './api';
import { firstTime, ftClose, ftSeen, glow, syncPause } from './cards/first-time';
import { sideCard } from './cards/side-card';
import { stripTalk } from './cards/strip-talk';
import { tripResult } from './cards/trip-result';
import { closeScene, playScene, sceneTap } from './dialogue/scene';
import { Focus } from './focus';
import { frame } from './frame';
import { miniBadge } from './kit/badge';
import { bar, meter } from './kit/blocks';
import { btn, el, section, sfx } from './kit/dom';
import { carSlide, flashFade, float } from './kit/effects';
import { inCut, leftText } from './kit/game';
import { portrait } from './kit/portrait';
import { dlg, ftOn, mini, sheet, wideOn } from './kit/state';
import { layout } from './layout';
import { toast } from './messages/toasts';
import { cold, skipCut } from './page/cut';
import { applyLang } from './page/language';
import { addPanel } from './page/navigation';
import { PANELS, SECTIONS } from './panels';
import { achToast } from './panels/album/achievements';
import { albumTo } from './panels/album/shown';
import { Collections } from './panels/collections/panel';
import { openWhatsNew } from './panels/news/panel';
import { calibrating, calibTap } from './panels/settings/calibration';
import { photoGet } from './photos/pictures';
import { notify } from './popups/notify';
import { makeCard } from './share/cards';
import { shotSave } from './share/photo-mode';
import { savePNG } from './share/png';
import { shots } from './share/store-pictures';
import { addedPanels, panelInfo } from './sheet/added-panels';
import { setPanels } from './sheet/panel';
import { closeSheet, openFull, openPanel, rerender } from './sheet/sheet';
import { init } from './start';
import { StationPanels } from './station';
import { isSmall } from './strip/layout';
import { fullFrom, nightPlay, setMini } from './strip/mode';
import { StripMenu } from './strip-menu';

setPanels(PANELS);
for (const [id, panel] of Object.entries(SECTIONS)) addPanel(id, panel);

const UI: UiMembers = {
  init,
  layout,
  frame,

  toast,
  float,
  flashFade,
  carSlide,
  notify,
  achToast,

  isOpen: () => sheet !== null,
  isMini: () => mini,
  isWide: () => mini && wideOn,
  isSmall,
  setMini,
  nightPlay,
  yokaiArrived: () => mini,
  openFull,
  fullFrom,
  miniBadge,
  sideCard,
  tripResult,
  stripTalk,

  openPanel,
  closeSheet: (silent) => closeSheet(silent),
  rerender,
  addPanel,
  panels: addedPanels,
  panelInfo,
  openWhatsNew,
  albumTo,
  applyLang,
  get sheet() {
    return sheet;
  },
  get dialogOpen() {
    return dlg;
  },

  playScene,
  sceneTap,
  closeScene,

  cold,
  inCut,
  skipCut,

  firstTime,
  ftClose,
  ftSeen,
  get ftOn() {
    return ftOn;
  },
  paused: syncPause,
  glow,

  calibrating,
  calibTap,

  savePNG,
  makeCard,
  shotSave,
  shots,
  photoGet,
  leftText,

  h: { el, btn, section, sfx, meter, bar, portrait, toast },
};

QM.UI = UI;
QM.UIStation = StationPanels;
QM.F22UI = Collections;
QM.Focus = Focus;
QM.M1 = StripMenu;
