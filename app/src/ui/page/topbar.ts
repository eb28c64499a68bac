// The full window's top bar: day, phase, weather, resources, the tip button, and what the robot does.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { GameState, Phase } from '../../core/records/state';
import { changed } from '../kit/changes';
import { byId, el, inOrder, label, say } from '../kit/dom';
import { restart } from '../kit/effects';
import { comma, curWx, game, labelled, leftText, percent, t, wxIcon, wxName } from '../kit/game';
import { HINT_ICON, resIcon } from '../kit/icons';
import { etaTxt, goalLine } from '../kit/trip-text';

const PHASE_ICON: Record<Phase, string> = { morning: '🌅', day: '☀️', evening: '🌇', night: '🌙' };
const RESOURCES = ['coin', 'part', 'wood', 'herb', 'stone', 'fish'];

export const shownPhase = (): Phase => (game().isNight() ? 'night' : game().phase());

interface Item {
  id: string;
  box: HTMLElement;
  n: HTMLElement;
  /** The value last shown; undefined before the first. */
  value?: number;
}
let items: Item[] = [];

function resourceItems(row: HTMLElement): Item[] {
  row.replaceChildren();
  return RESOURCES.map((id) => {
    const box = el('span', 'res', null, { 'data-res': id });
    const n = el('span', 'n', 0);
    box.append(el('span', 'ic', resIcon(id)), n);
    row.append(box);
    return { id, box, n };
  });
}

function showResources(state: GameState): void {
  const row = byId('tRes')!;
  if (!items.length || items[0].box.parentElement !== row) items = resourceItems(row);
  for (const item of items) {
    const value = item.id === 'coin' ? state.coins : (state.res[item.id] ?? 0);
    const name = t(`res.${item.id}`);
    if (item.box.title !== name) item.box.title = name;
    item.box.classList.toggle('zero', item.id !== 'coin' && !value);
    if (value === item.value) continue;
    item.n.textContent = String(value);
    if (item.value !== undefined && value > item.value) restart(item.box, 'bump');
    item.value = value;
  }
  const told = items.filter((item) => item.value || item.id === 'coin');
  label(row, told.map((item) => `${t(`res.${item.id}`)} ${item.value}`).join(comma()));
}

export function updateTop(state: GameState): void {
  const phase = shownPhase();
  const weather = curWx();
  const { res } = state;
  const clock = state.tut.done ? game().hm(game().hour()) : '';
  const stock = `${state.coins}|${res.part}|${res.wood}|${res.herb}|${res.stone}|${res.fish}`;
  if (!changed('top', `${QM.lang}|${state.day}|${phase}|${clock}|${weather}|${stock}`)) return;
  const day = byId('tDay')!;
  say(day, t('ui.dayShort', { n: state.day }));
  const full = t('ui.day', { n: state.day, total: CONFIG.BAL.daysTotal });
  label(day, [full, leftText(state.day)].filter(Boolean).join(' · '));
  const time = byId('tPhase')!;
  say(time, [PHASE_ICON[phase], clock].filter(Boolean).join(' '));
  time.title = t(`phase.${phase}`);
  time.ariaLabel = [time.title, clock].filter(Boolean).join(' ');
  const sky = byId('tWeather')!;
  say(sky, wxIcon(weather, phase));
  label(sky, wxName(weather));
  showResources(state);
}

/** The hint stands below the bar, or above its answers, and toasts below the hint, however many lines each takes: the style sheets use these heights. */
export function watchHeights(): void {
  const layer = byId('ui');
  const watch = new ResizeObserver((changes) => {
    for (const { target } of changes)
      layer?.style.setProperty(`--${target.id}`, `${(target as HTMLElement).offsetHeight}px`);
  });
  for (const id of ['top', 'hint', 'actions']) {
    const node = byId(id);
    if (node) watch.observe(node);
  }
}

export function updateActivity(state: GameState): void {
  const activity = game().activity();
  let text = '';
  if (state.tut.done && activity.label) {
    const more = [goalLine(activity), etaTxt(activity)].filter(Boolean);
    const { progress } = activity;
    if (!more.length && progress > 0 && progress < 1) more.push(percent(progress));
    // A second line begins with a whole piece.
    const pieces = more.map((piece) => piece.replaceAll(' ', '\u00a0'));
    text = [labelled(game().robotName(), activity.label), ...pieces].join('\u00a0· ');
  }
  if (!changed('activity', text)) return;
  byId('tActText')!.textContent = inOrder(text);
  byId('tAct')!.hidden = !text;
}

export function updateTip(state: GameState): void {
  const { isNight, isCold, canHint, hintNow } = game();
  const shown = state.tut.done && !isNight() && !isCold();
  const free = canHint();
  const given = hintNow();
  if (!changed('tip', `${shown}|${free}|${given}|${QM.lang}`)) return;
  const button = byId('btnTip')!;
  button.hidden = !shown;
  button.classList.toggle('used', !free);
  button.querySelector('.ic')!.textContent = (given && HINT_ICON.get(given)) || '💡';
  button.querySelector('.n')!.textContent = free ? '1' : '';
  button.title = given ? t('ui.tipGiven', { tip: t(`hintd.${given}`) }) : t('ui.tip');
  button.ariaLabel = t('aria.tip');
}
