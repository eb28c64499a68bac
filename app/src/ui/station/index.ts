// Joins the station's panels, cards and blocks with the rest of the interface: `QM.UIStation`.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { PendingCard } from '../../core/records/state';
import { addedPanel, addPanel } from '../added-panels';
import type { StationPanelsApi } from '../api';
import { cards } from '../registry';
import { shareCards } from '../share/overlay';
import './cards/letter';
import './cards/notices';
import './cards/robot-setup';
import './cards/spirit';
import { characterBlock } from './character';
import { departures } from './departures';
import { chooseTab, journalTabs } from './journal/tabs';
import { albumTabs } from './keepsakes/album-tabs';
import { welcome } from './keepsakes/welcome';
import { packLive, renderPack } from './pack';
import { renderStation, stationLive } from './panel';
import { renderSpirits, spirits, spiritsLive } from './spirits';
import { renderWorkshop, workshopLive } from './workshop';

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
