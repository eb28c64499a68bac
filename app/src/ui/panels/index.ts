// Every panel of the bottom sheet. A new one asks for its line here.
import type { AddedPanel } from '../api';
import { focusPanel } from '../focus/panel';
import { pendingPanel } from '../pending/panel';
import type { Panel, PanelId } from '../sheet/panel';
import { albumPanel } from './album/panel';
import { collectionsPanel } from './collections/panel';
import { journalPanel } from './journal/panel';
import { mapPanel } from './map/panel';
import { newsPanel } from './news/panel';
import { packPanel } from './pack/panel';
import { robotPanel } from './robot/panel';
import { settingsPanel } from './settings/panel';
import { stationPanel } from './station/panel';
import { trainPanel } from './train/panel';
import { workshopPanel } from './workshop/panel';

/** Opened by the page's own buttons, or by the game. */
export const PANELS: Readonly<Record<PanelId, Panel>> = {
  robot: robotPanel,
  map: mapPanel,
  train: trainPanel,
  album: albumPanel,
  journal: journalPanel,
  settings: settingsPanel,
  pending: pendingPanel,
  whatsnew: newsPanel,
};

/** These get a button of their own in the navigation bar and in the strip's menu, in this order. */
export const SECTIONS: Readonly<Record<string, AddedPanel>> = {
  station: stationPanel,
  workshop: workshopPanel,
  inv: packPanel,
  focus: focusPanel,
  coll22: collectionsPanel,
};
