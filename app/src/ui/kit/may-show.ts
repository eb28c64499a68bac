// Who may speak: what each kind of card or message waits for before it shows, and what sends it away again. How long it stays, its queue and
// whether it comes again is its owner's matter.
import { typing } from './dom';
import { game, inCut } from './game';
import { dlg, ftOn, mcard, mini, sheet, sideOn } from './state';

const marked = (cls: string) => () => document.body.classList.contains(cls);

/** What can have the screen. */
const UP = {
  hidden: () => document.hidden,
  /** The window stands beside other work. */
  elsewhere: () => !document.hasFocus(),
  film: inCut,
  night: () => game().isNight(),
  /** The yokai wait for the player, for a minute only. */
  yokaiWait: () => game().nightOffer(),
  talk: () => dlg,
  panel: () => !!sheet,
  /** A card of the game stands open in the panel's place. */
  openCard: () => sheet === 'pending',
  /** Who has come back is greeted, and reads first what has happened. */
  comesBack: () => !!game().state?.pending.some(({ type }) => type === 'away'),
  menu: marked('m1more-on'),
  question: () => !!mcard,
  sideCard: () => sideOn,
  firstTime: () => ftOn,
  photo: marked('shooting'),
  typing: () => typing(),
};
type Up = keyof typeof UP;

interface Row {
  both?: Up[];
  strip?: Up[];
  full?: Up[];
}
const WAITS_FOR = {
  message: { both: ['film', 'yokaiWait', 'question', 'firstTime'] },
  /** A message that opens what goes on right now. */
  call: { both: ['film', 'question', 'firstTime'] },
  firstTime: {
    both: ['hidden', 'film', 'night', 'talk', 'openCard', 'comesBack', 'photo', 'typing'],
    strip: ['panel', 'menu', 'question', 'sideCard'],
    full: ['elsewhere'],
  },
  /** Once it shows, only these send it back. */
  shownFirstTime: { both: ['film', 'night'], strip: ['panel', 'menu'] },
  shownSideCard: { both: ['film', 'panel'] },
} satisfies Record<string, Row>;

export function mayShow(what: keyof typeof WAITS_FOR): boolean {
  const { both = [], strip = [], full = [] }: Row = WAITS_FOR[what];
  return ![...both, ...(mini ? strip : full)].some((up) => UP[up]());
}
