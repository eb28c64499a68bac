// Joins the station's panels, cards and blocks with the rest of the interface: `QM.UIStation`.
import { onNewGame } from '../core/new-game';
import { QM } from '../core/qm';
import type { PendingCard } from '../core/records/state';
import type { StationPanelsApi } from './api';
import { cards } from './registry';
import { shareCards } from './share/overlay';
import { addedPanel, addPanel } from './sheet/added-panels';
import './pending/letter';
import './pending/notices';
import './pending/robot-setup';
import './pending/spirit';
import { albumTabs } from './panels/album/keepsakes/album-tabs';
import { departures } from './panels/journal/departures';
import { chooseTab, journalTabs } from './panels/journal/tabs';
import { packLive, renderPack } from './panels/pack/panel';
import { characterBlock } from './panels/robot/character';
import { renderSpirits, spirits, spiritsLive } from './panels/spirits/panel';
import { renderStation, stationLive } from './panels/station/panel';
import { renderWorkshop, workshopLive } from './panels/workshop/panel';
import { welcome } from './pending/welcome';

const CARDS = new Set<PendingCard['type']>(['robotSetup', 'mig06', 'note11', 'letter100', 'ch2done', 'arc13', 'yk16']);

addPanel('station', { icon: '🏯', title: 'ui6.st.title', render: renderStation, live: stationLive });
addPanel('workshop', { icon: '🔧', title: 'ui6.ws.title', render: renderWorkshop, live: workshopLive });
addPanel('inv', { icon: '🎒', title: 'ui14.inv.title', render: renderPack, live: packLive });

/** The spirits' panel is there once a yokai has ever come along. */
function spiritsPanel(): boolean {
  if (addedPanel('yokai16')) return true;
  const known = spirits();
  if (!known?.n && !known?.lamp.length && !known?.home.length) return false;
  return addPanel('yokai16', { icon: '🏮', title: 'y16.p.title', render: renderSpirits, live: spiritsLive });
}
// A loaded game may bring some with it: looked at once it is complete.
onNewGame(() => void setTimeout(spiritsPanel));

const station: StationPanelsApi = {
  pending(card, body, title, foot) {
    const draw = CARDS.has(card?.type) ? cards.get(card.type) : undefined;
    return draw?.(body, card, title, foot) ?? false;
  },
  giftBlock: welcome,
  boardBlock: departures,
  albumTabs,
  v12: { ...shareCards, robotBlock: characterBlock, journal: journalTabs, tab: chooseTab },
  get yk16() {
    const share = this.v12?.share;
    return share && { share: (key: string) => void share('yokai16', key) };
  },
  yk16Panel: spiritsPanel,
};
QM.UIStation = station;
