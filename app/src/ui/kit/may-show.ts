// Who may speak: what cards, messages and the tour wait for before they show, and what sends them away again. How long one stays, its queue
// and whether it comes again is its owner's matter.
import { byId, typing } from './dom';
import { game, inCut } from './game';
import { dlg, ftOn, mcard, mini, sheet, sideOn, warning } from './state';

const marked = (cls: string) => () => document.body.classList.contains(cls);
const small = marked('strip-small');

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
  otherPanel: () => !!sheet && sheet !== 'pending',
  /** Some card waits for the player. */
  waitingCard: () => !!game().state?.pending.length,
  /** Who has come back is greeted, and reads first what has happened. */
  comesBack: () => !!game().state?.pending.some(({ type }) => type === 'away'),
  menu: marked('m1more-on'),
  question: () => !!mcard,
  sideCard: () => sideOn,
  /** It is read first, unless the yokai wait: they leave soon, and it comes again. */
  sideCardFirst: () => sideOn && !game().nightOffer(),
  firstTime: () => ftOn,
  photo: marked('shooting'),
  typing: () => typing(),
  /** In a small strip a message stands above all else. */
  messageAbove: () => small() && marked('msg-on')(),
  /** A small strip has no room for a question beside the button that lets the yokai in. */
  yokaiButton: () => small() && game().nightOffer() && !typing(),
  /** Nor beside a first-time card. */
  smallFirstTime: () => small() && ftOn,
  /** A card of the tour, which may stand where the strip's messages do. */
  tourCard: () => !!document.querySelector('.m1tip:not(.hold)'),
  /** The game is not being saved. */
  warning: () => warning,
  notice: () => !!byId('toasts')!.firstElementChild,
  /** It stands where the full window has its notices. */
  nightBanner: marked('nb-on'),
  makersNote: marked('brakfen-on'),
  popup: () => marked('ask17-on')() || marked('pop17-on')(),
  /** The robot speaks, or thinks aloud. */
  hisWords: () => !!(game().R.robot.talk || game().R.robot.thought),
  /** His greeting, or buttons of the moment: a rating, the garden's tools. The strip shows only those of the cars. */
  asksPlayer: () => game().greets() || ((!mini || game().carMode()) && game().actions().length > 0),
  travels: () => game().R.scene !== 'station' || game().state!.act?.id === 'ride',
};
type Up = keyof typeof UP;

interface Row {
  both?: Up[];
  strip?: Up[];
  full?: Up[];
}
const SCENE: Up[] = ['hidden', 'film', 'night', 'panel', 'talk', 'firstTime'];
const TOUR: Up[] = [...SCENE, 'question', 'yokaiWait', 'asksPlayer', 'warning', 'popup', 'menu'];
/** Nor anything that leaves by itself. */
const CALM: Up[] = [...TOUR, 'notice', 'sideCard', 'hisWords'];
/** For what the player hasn't asked for, and need not know now. */
const QUIET: Up[] = [
  'film',
  'night',
  'yokaiWait',
  'talk',
  'panel',
  'question',
  'firstTime',
  'sideCard',
  'asksPlayer',
  'tourCard',
];

const WAITS_FOR = {
  message: { both: ['film', 'question', 'firstTime'], strip: ['yokaiWait', 'tourCard'] },
  shownMessage: { strip: ['yokaiWait', 'question'] },
  /** Its time runs only while it can be read. */
  readMessage: { both: ['photo'], full: ['firstTime', 'nightBanner'] },
  /** A message that opens what goes on right now. */
  call: { both: ['film', 'question', 'firstTime'] },
  shownCall: { strip: ['question'] },
  /** What can't wait for cards and questions: in the strip these make room for it, in the full window it stands beside them. */
  warning: { both: ['film', 'night'], strip: ['yokaiWait'] },
  firstTime: {
    both: ['hidden', 'film', 'night', 'talk', 'openCard', 'comesBack', 'photo', 'typing'],
    strip: ['panel', 'menu', 'question', 'sideCardFirst', 'warning'],
    full: ['elsewhere'],
  },
  /** Once it shows, only these send it back. */
  shownFirstTime: { both: ['film', 'night'], strip: ['panel', 'menu', 'warning'] },
  shownSideCard: { both: ['film', 'panel'] },
  /** Its time runs only while it can be read. */
  readSideCard: { both: ['firstTime', 'messageAbove'] },
  /** A card that waits for the player, in whatever form it comes. */
  pendingCard: { both: ['film', 'night', 'talk', 'panel'], strip: ['yokaiButton', 'smallFirstTime', 'warning'] },
  /** One that opens by itself: it would hide the yokai or the buttons that let them in, in the full window also what is being read. */
  openedCard: { both: ['yokaiWait'], full: ['firstTime'] },
  shownQuestion: { both: ['film', 'talk', 'otherPanel'], strip: ['yokaiButton', 'warning'] },
  /** The grid of all sections. A question at the strip's top waits for hours, and must not keep the settings from the player. */
  shownMenu: { both: SCENE },
  /** The makers' note in the strip. */
  makersNote: { both: QUIET },
  shownMakersNote: { both: ['film', 'night', 'question', 'asksPlayer'] },
  /** Its time runs only while it can be read. */
  readMakersNote: { both: ['firstTime', 'sideCard'] },
  /** Whether the program shall start with the system. */
  autostart: { both: [...QUIET, 'makersNote'] },
  shownAutostart: { both: ['film', 'night', 'talk', 'asksPlayer'] },
  /** What is new in this version. */
  news: { both: ['film', 'night', 'yokaiWait', 'talk', 'panel', 'waitingCard', 'firstTime'] },
  tour: { both: [...CALM, 'waitingCard', 'travels'] },
  shownTour: { both: TOUR },
  /** It has made way, and goes on once all that came up meanwhile has been read, too. */
  tourAgain: { both: CALM },
} satisfies Record<string, Row>;

export function mayShow(what: keyof typeof WAITS_FOR): boolean {
  const { both = [], strip = [], full = [] }: Row = WAITS_FOR[what];
  return ![...both, ...(mini ? strip : full)].some((up) => UP[up]());
}
