// A calm line while a typhoon blows: no trips, the robot ties things down. A press on it puts it away for the day. In the full window it
// is the last row of the top bar, so that all below moves down; in the strip it stands in the middle above the scene.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { changed } from '../kit/changes';
import { byId, el, onClick, write } from '../kit/dom';
import { curWx, game, inCut } from '../kit/game';
import { mini } from '../kit/state';

/** The game day on which the player put it away. */
let putAway = 0;
onNewGame(() => {
  putAway = 0;
});

export function weatherCard(): void {
  const { state, robotName } = game();
  const card = byId('wxCard');
  if (!card || !state) return;
  const on = curWx() === 'typhoon' && state.tut.done && !inCut() && putAway !== state.day;
  if (!changed('typhoon', on ? `${mini}|${QM.lang}|${robotName()}` : '')) return;
  document.body.classList.toggle('typhoon', on);
  const home = byId(mini ? 'ui' : 'top');
  if (card.parentElement !== home) home?.append(card);
  card.hidden = !on;
  if (on) card.replaceChildren(el('span', 'ic', '🌀', { 'aria-hidden': 'true' }), write(el('span'), 'wx.typhoon.card'));
}

export const bindTyphoonCard = () =>
  onClick('wxCard', () => {
    putAway = game().state!.day;
    weatherCard();
  });
