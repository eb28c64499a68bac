// The hint line: what can be done now. It pulses the button that it means. In the first steps it is a button itself, so that
// the robot can be found and woken without aiming at him.
import { QM } from '../../core/qm';
import { changed, forget } from '../kit/changes';
import { byId, inOrder, onClick } from '../kit/dom';
import { game, t } from '../kit/game';
import { dlg, sheet, u } from '../kit/state';

let pulsing: HTMLElement | null = null;

function pulse(id: string | undefined): void {
  const next = id ? byId(id) : null;
  if (pulsing !== next) pulsing?.classList.remove('pulse');
  pulsing = next;
  next?.classList.add('pulse');
}

/** The row of the scene below the count of hits in a row. */
const BELOW_COMBO = 62;
/** In the rhythm night the line leaves that count to be read. */
const nightTop = () => (game().isNight() ? `${Math.round(BELOW_COMBO * u + (QM.Render?.tallOff ?? 0))}px` : '');

/** Nor do notices cover it: the style sheet places them by this. */
function placeNotices(): void {
  const top = nightTop();
  if (changed('belowCombo', top)) byId('ui')!.style.setProperty('--below-combo', top);
}

/** The pulse moves to the new button when the old one is gone. */
export function pulseAgain(): void {
  if (pulsing && !pulsing.isConnected) forget('hint');
}

/** The first steps can be taken from the hint itself. */
export const hintActs = () => !game().state?.tut.done && !game().isCold();

export function updateHint(): void {
  placeNotices();
  const hint = sheet || dlg ? null : game().hint();
  const text = hint ? inOrder(t(hint.key, hint.vars)) : '';
  const acts = !!text && hintActs();
  if (!changed('hint', `${text}|${hint?.dom ?? ''}|${acts}`)) return;
  const line = byId<HTMLButtonElement>('hint')!;
  line.style.top = nightTop();
  // The last words stay where they are while the line fades.
  const aloud = byId('aloud')!;
  if (text) {
    line.textContent = text;
    aloud.textContent = text;
    line.classList.toggle('asks', !!hint?.answers);
  } else if (aloud.textContent === line.textContent) aloud.textContent = '';
  line.disabled = !acts;
  line.classList.toggle('show', !!text);
  line.classList.toggle('acts', acts);
  pulse(hint?.dom);
}

/** The robot can be found and woken by a line of words, without aiming at him. */
export function tapByHint(): void {
  if (hintActs()) game().tap();
}
export const bindHint = () => onClick('hint', tapByHint);
