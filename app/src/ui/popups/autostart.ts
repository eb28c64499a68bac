// Asked once, around the second start of the program: shall it come up with the system? The answer is kept with the game.
import { onNewGame } from '../../core/new-game';
import { announce } from '../cards/hold';
import { desk, deskCall } from '../kit/desk';
import { btn, byId, el, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { mayCome, mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { toast } from '../messages/toasts';

type Answer = 'yes' | 'no' | 'never';

/** The starts of the program at which it may ask, and the quiet seconds before it does. */
const STARTS = [2, 3] as const;
const QUIET_SEC = 25;

let on = false;
let waited = 0;

function allowed(): boolean {
  const { state } = game();
  const bridge = desk();
  if (!bridge?.setAutostart || bridge.autostarted || !state?.tut.done) return false;
  const { as17, autostart } = state.settings;
  const start = state.launch17 ?? 0;
  return !as17 && !autostart && start >= STARTS[0] && start <= STARTS[1];
}

function hide(): void {
  on = false;
  byId('as17')?.classList.remove('show');
  document.body.classList.remove('ask17-on');
}

function answer(given: Answer): void {
  const { autostart, robotName, setSetting } = game();
  sfx('ui');
  setSetting('as17', given);
  // Only a clear yes of the system is one.
  if (given === 'yes' && autostart(true) === true) toast(() => t('as17.done', { name: robotName() }), '🖥️');
  else if (given !== 'never') toast(() => t('as17.later'), given === 'yes' ? '🖥️' : '⚙️');
  hide();
}

function element(): HTMLElement {
  const there = byId('as17');
  if (there) return there;
  const box = el('div', 'ask17', null, { id: 'as17', role: 'dialog' });
  byId('ui')?.append(box);
  return box;
}

/** The question itself names the one system; on others it is asked as the settings put it. */
const questionText = () => (navigator.platform.startsWith('Win') ? t('as17.q') : `${t('set.autostartLogin')}?`);

function show(): void {
  const box = element();
  const question = el('span', 'ask17-q', questionText(), { id: 'as17q' });
  box.setAttribute('aria-labelledby', 'as17q');
  box.replaceChildren(
    el('span', 'ask17-ic', '🖥️', { 'aria-hidden': 'true' }),
    question,
    btn(t('as17.yes'), 'primary', () => answer('yes')),
    btn(t('as17.no'), null, () => answer('no')),
    btn(t('as17.never'), 'ghost', () => answer('never')),
  );
  box.classList.add('show');
  document.body.classList.add('ask17-on');
  if (!on) announce(question.textContent);
  on = true;
}

export function autostartAsk(seconds: number): void {
  if (on) {
    if (!mayStay('autostart')) hide();
    return;
  }
  if (!allowed() || !mayCome('autostart')) return;
  waited += seconds;
  if (waited < QUIET_SEC) return;
  if (deskCall('getAutostart')) game().setSetting('as17', 'on');
  else show();
}

onRelabel(() => on && show());
onNewGame(hide);
