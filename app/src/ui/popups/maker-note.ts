// The makers' note in the strip: a line of thanks after hours of play, with their pages and a button to close it. The game knows
// when it is due and keeps count.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { announce, Hold } from '../cards/hold';
import { btn, byId, el, label, sfx, write } from '../kit/dom';
import { game, t } from '../kit/game';
import { linkButton, MAKER_LINKS } from '../kit/maker-links';
import { inSight, mayCome, mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { mini } from '../kit/state';

let on = false;
let leaveIn = 0;
let hold: Hold | null = null;

/** 1 час, 2 часа, 5 часов. */
function hoursInWords(n: number): string {
  // Other languages make do with one form for every number.
  if (QM.lang !== 'ru') return t('y16.brakfen.h', { n });
  // The last digit decides, except in the teens: 21 takes h1 and 22 takes h2, but 11 and 12 take
  // h5.
  const [last, two] = [n % 10, n % 100];
  const one = last === 1 && two !== 11;
  const few = last >= 2 && last <= 4 && !(two >= 12 && two <= 14);
  const form: string = one ? 'h1' : few ? 'h2' : 'h5';
  return t(`y16.brakfen.${form}`, { n });
}

/**
 * An answer is reported only while the note is up, so it cannot count twice. Without an answer the
 * note just goes, as when the strip is left or a new game begins.
 */
function hide(answer?: 'open' | 'close' | 'timeout'): void {
  if (on && answer) game().brakfen16Res(answer);
  on = false;
  byId('brakfenCard')?.classList.remove('show');
  document.body.classList.remove('brakfen-on');
}

function fill(card: HTMLElement): void {
  // Without a figure from the game it says 3 hours, and never less than 1.
  const hours = Math.max(1, Number(game().brakfen16Info()?.h ?? 3));
  const links = MAKER_LINKS.map((link) => {
    const node = linkButton(link);
    node.classList.add('brakfen-go');
    node.addEventListener('click', () => {
      sfx('ui');
      hide('open');
    });
    return node;
  });
  const close = btn(t('y16.brakfen.close'), 'brakfen-x', () => {
    sfx('ui');
    hide('close');
  });
  label(close, t('y16.brakfen.close'));
  card.replaceChildren(
    el('span', 'brakfen-ic', '🌱', { 'aria-hidden': 'true' }),
    write(el('span', 'brakfen-t'), 'y16.brakfen.text', { hours: hoursInWords(hours) }),
    ...links,
    close,
  );
}

/**
 * Starts the countdown and reports the showing to the game. `fill` stays apart from this, so a
 * change of language can rewrite the text without doing either again.
 */
function show(card: HTMLElement): void {
  // One Hold serves the card for good; it is reset for each showing.
  hold ??= new Hold(card);
  fill(card);
  hold.reset();
  on = true;
  leaveIn = CONFIG.MAKERS_NOTE.sec;
  card.classList.add('show');
  document.body.classList.add('brakfen-on');
  announce(card.querySelector('.brakfen-t')?.textContent);
  game().brakfen16Shown();
}

/**
 * Expects the seconds passed since the last call. While the note is up, it first checks whether it
 * may stay, and only then counts down.
 */
export function makerNote(seconds: number): void {
  const card = byId('brakfenCard');
  if (!card) return;
  if (!on) {
    // The game is asked last, once the strip is in use, the tutorial is done and nothing else
    // forbids the note.
    if (mini && game().state?.tut.done && mayCome('makersNote') && game().brakfen16()) show(card);
  } else if (!mini || !mayStay('makersNote')) hide();
  else if (!hold?.held && inSight('makersNote')) {
    // Time runs only while the note is in sight and not held, so a pause keeps the seconds that
    // are left.
    leaveIn -= seconds;
    if (leaveIn <= 0) hide('timeout');
  }
}

onRelabel(() => {
  const card = byId('brakfenCard');
  if (on && card) fill(card);
});
onNewGame(() => hide());
