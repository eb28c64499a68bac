// `QM.UIStation`: what the station's panels and cards offer to other rooms.
import type { PendingCard } from '../core/records/state';
import { albumTabs } from './panels/album/keepsakes/album-tabs';
import { departures } from './panels/journal/departures';
import { chooseTab, journalTabs } from './panels/journal/tabs';
import { characterBlock } from './panels/robot/character';
import { showSpirits } from './panels/spirits/arrival';
import { drawCard } from './pending/cards';
import { welcome } from './pending/welcome';
import { share, shareCards } from './share/overlay';

const CARDS: ReadonlySet<PendingCard['type']> = new Set([
  'robotSetup',
  'mig06',
  'note11',
  'letter100',
  'ch2done',
  'arc13',
  'yk16',
]);

export const StationPanels = {
  /** Draws a card of the station; answers its closing text key, or false when it is none. */
  pending: (card: PendingCard, body: HTMLElement, title: HTMLElement, foot: HTMLElement): string | false =>
    (CARDS.has(card?.type) && drawCard(card, body, title, foot)) || false,
  /** The gift and greeting on the card of a return. */
  giftBlock: welcome,
  boardBlock: departures,
  albumTabs,
  v12: { ...shareCards, robotBlock: characterBlock, journal: journalTabs, tab: chooseTab },
  yk16: { share: (key: string) => void share('yokai16', key) },
  /** Adds the panel of tame yokai once there are any; true when it is there. */
  yk16Panel: showSpirits,
};
