// The strip's column of buttons at its right edge: full window, news, night, panels, zoom and picture.
import { QM } from '../../core/qm';
import { keepCardsApart } from '../cards/keep-apart';
import { bindSideCard } from '../cards/side-card';
import { bindStripCard } from '../cards/strip-card';
import { changed, forget } from '../kit/changes';
import { byId, el, onClick, sfx } from '../kit/dom';
import { game, inCut, t } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { onRelabel } from '../kit/relabel';
import { mini, wideOn } from '../kit/state';
import { shotSave } from '../share/photo-mode';
import { isSmall, observeStrip, reservePanel, reserveRoom } from './layout';
import { nightPlay } from './mode';
import { bindStripLine } from './status-line';

const GAP = 10;
/** Kept free for the column before it has been measured. */
const UNMEASURED = 48;

let width = -1;
function measure(): void {
  const box = byId('stripCtl');
  const app = byId('app')!;
  // News stands beside the button that lets the yokai in.
  app.style.setProperty('--nightw', `${byId('btnNight')!.offsetWidth}px`);
  const now = mini && box?.offsetWidth ? box.offsetWidth + GAP : 0;
  if (now === width) return;
  width = now;
  app.style.setProperty('--ctlw', `${now || UNMEASURED}px`);
  reserveRight();
}

/** Speech bubbles keep clear of the column, and of a panel that stands in its place. */
function reserveRight(): void {
  if (!QM.Render) return;
  reservePanel();
  QM.Render.wideRight = QM.Render.widePanel || Math.max(0, width);
}

/** The name of a button stands left of the whole column, not over the button beside it. */
function keepOffNeighbours({ target }: Event): void {
  const button = (target as Element).closest<HTMLElement>('[data-tip]');
  const past = (button?.getBoundingClientRect().left ?? 0) - byId('stripCtl')!.getBoundingClientRect().left;
  button?.style.setProperty('--past', `${Math.max(0, past)}px`);
}

/** "1,5" where people write it so. */
function zoomText(zoom: number): string {
  const comma = QM.lang === 'ru' || QM.lang === 'de';
  return comma ? String(zoom).replace('.', ',') : String(zoom);
}

export function stripSync(): void {
  reserveRoom();
  reserveRight();
  const { cam, nightOffer, state } = game();
  const { zoom } = cam();
  const night = nightOffer();
  const free = !!state?.tut.done && !inCut();
  const photo = free && !!QM.Render?.shot;
  const small = isSmall();
  if (!changed('strip', `${zoom}|${night}|${photo}|${wideOn}|${QM.lang}|${free}|${small}`)) return;
  byId('stripPanels')!.hidden = !free;

  const closer = byId('btnZoom')!;
  closer.replaceChildren('🔍', ...(zoom === 1 ? [] : [el('span', 'n', `${zoomText(zoom)}×`)]));
  quickLabel(closer, t('m1.zoomKeys')).ariaLabel = t('ui6.zoomIn');
  closer.hidden = !wideOn;

  const shot = byId('btnShot')!;
  quickLabel(shot, t('ui6.shot'));
  shot.hidden = !photo;

  const play = byId('btnNight')!;
  play.textContent = small ? '🏮 ▶' : `🏮 ${t('strip.playNight')}`;
  quickLabel(play, t('strip.playNight'));
  play.hidden = !night;

  quickLabel(byId('btnFull')!, t('ui6.full'));
  requestAnimationFrame(measure);
}

export function bindStrip(): void {
  onClick('btnZoom', () => {
    game().camStep(1, true);
    stripSync();
  });
  onClick('btnShot', () => {
    sfx('ui');
    shotSave();
  });
  onClick('btnNight', () => {
    sfx('ui');
    nightPlay();
  });
  bindSideCard();
  bindStripCard();
  keepCardsApart();
  bindStripLine();
  observeStrip();
  const column = byId('stripCtl');
  if (!column) return;
  new ResizeObserver(measure).observe(column);
  for (const type of ['pointerover', 'focusin']) column.addEventListener(type, keepOffNeighbours);
}

onRelabel(() => forget('strip'));
