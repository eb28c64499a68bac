// Who may speak: what cards, notices and the tour wait for, and what sends them away again. How long one stays, its queue and whether it comes
// again is its owner's matter.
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
  /** Some card waits for the player. */
  waitingCard: () => !!game().state?.pending.length,
  menu: marked('m1more-on'),
  /** In a small strip it covers even what can't wait. */
  smallMenu: () => small() && marked('m1more-on')(),
  question: () => !!mcard,
  sideCard: () => sideOn,
  /** What has happened while the player was away, or a side card. Both can still be read once the yokai have left, who wait for a minute only. */
  readFirst: () => (sideOn || !!game().state?.pending.some(({ type }) => type === 'away')) && !game().nightOffer(),
  firstTime: () => ftOn,
  photo: marked('shooting'),
  typing: () => typing(),
  /** In a small strip a message stands above all else. */
  messageAbove: () => small() && marked('msg-on')(),
  /** A small strip has no room for a question or note beside the button that lets the yokai in. */
  yokaiButton: () => small() && game().nightOffer() && !typing(),
  /** Nor beside a first-time card. */
  smallFirstTime: () => small() && ftOn,
  /** It fills a narrow strip, whose notices are hidden meanwhile (first-time.css). */
  narrowFirstTime: () => ftOn && innerWidth <= 600,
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

/** Something that has the screen, or that has it in one of the windows. */
type When = Up | `${'strip' | 'full'} ${Up}`;

interface Rule {
  /** What it waits for before it comes. */
  waitsFor?: When[];
  /** What sends it away again, where that isn't the same. */
  leavesFor?: When[];
  /** What hides it for a moment: meanwhile its time stands still. */
  restsFor?: When[];
}

const SCENE: When[] = ['hidden', 'film', 'night', 'panel', 'talk', 'firstTime'];
const TOUR: When[] = [...SCENE, 'question', 'yokaiWait', 'asksPlayer', 'warning', 'popup', 'menu'];
/** Nor anything that leaves by itself. */
const CALM: When[] = [...TOUR, 'notice', 'sideCard', 'hisWords'];
/** For what the player hasn't asked for, and need not know now. */
const QUIET: When[] = [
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
const NOTICE: When[] = [
  'strip film',
  'question',
  'strip menu',
  'strip tourCard',
  'strip narrowFirstTime',
  'full firstTime',
  'full nightBanner',
];

const RULES = {
  notice: { waitsFor: [...NOTICE, 'strip yokaiWait'] },
  /** A notice that opens what goes on right now. */
  call: { waitsFor: NOTICE },
  /** What can't wait for cards and questions: in the strip these make room for it, in the full window it stands beside them. */
  warning: { waitsFor: ['film', 'night', 'strip yokaiWait', 'smallMenu'] },
  firstTime: {
    waitsFor: [
      'hidden',
      'film',
      'night',
      'talk',
      'openCard',
      'photo',
      'typing',
      'menu',
      'question',
      'readFirst',
      'strip panel',
      'strip warning',
      'full elsewhere',
    ],
    leavesFor: ['film', 'night', 'menu', 'strip panel', 'strip warning'],
  },
  sideCard: {
    leavesFor: ['film', 'panel'],
    restsFor: ['firstTime', 'question', 'popup', 'menu', 'tourCard', 'messageAbove'],
  },
  /** A card of the game that waits for the player, in whatever form it comes. */
  pending: {
    waitsFor: ['film', 'night', 'talk', 'panel', 'yokaiButton', 'smallFirstTime', 'strip warning'],
  },
  /** One that opens by itself: it would hide the yokai or the buttons that let them in, in the full window also what is being read. */
  openedCard: { waitsFor: ['yokaiWait', 'full firstTime'] },
  /** The grid of all sections. A question at the strip's top waits for hours, and must not keep the settings from the player. */
  menu: { leavesFor: SCENE },
  makersNote: {
    waitsFor: QUIET,
    leavesFor: ['film', 'night', 'yokaiButton', 'question', 'asksPlayer'],
    restsFor: ['firstTime', 'sideCard'],
  },
  /** Whether the program shall start with the system. */
  autostart: { waitsFor: [...QUIET, 'makersNote'], leavesFor: ['film', 'night', 'talk', 'asksPlayer'] },
  /** What is new in this version. */
  news: { waitsFor: ['film', 'night', 'yokaiWait', 'talk', 'panel', 'waitingCard', 'firstTime'] },
  tour: { waitsFor: [...CALM, 'waitingCard', 'travels'], leavesFor: TOUR },
  /** It has made way, and goes on once all that came up meanwhile has been read, too. */
  tourAgain: { waitsFor: CALM },
} satisfies Record<string, Rule>;
type Kind = keyof typeof RULES;

function isUp(when: When): boolean {
  const [up, window] = when.split(' ').reverse();
  return (!window || (window === 'strip') === mini) && UP[up as Up]();
}
const rule = (kind: Kind): Rule => RULES[kind];

export const mayCome = (kind: Kind) => !rule(kind).waitsFor?.some(isUp);
export const mayStay = (kind: Kind) => !(rule(kind).leavesFor ?? rule(kind).waitsFor)?.some(isUp);
/** Nothing hides it. */
export const inSight = (kind: Kind) => !rule(kind).restsFor?.some(isUp);
