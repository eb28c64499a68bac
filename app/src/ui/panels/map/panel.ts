// The map panel: the weather, the line map with the card of one town, places, passengers' favours, shops and the garden.
import { own } from '../../../data/lookup';
import { byId, calm, el, section, sfx } from '../../kit/dom';
import { curWx, game, leftText, t, wxIcon, wxName } from '../../kit/game';
import { mini } from '../../kit/state';
import type { Panel } from '../../sheet/panel';
import { rerender, toTop } from '../../sheet/sheet';
import { gardenSection } from './garden';
import { placesSection } from './places';
import { mapSchematic, robotPlace } from './schematic';
import { shopSection } from './shop';
import { cityCard } from './town-card';

/** The town that the player chose last. */
let mapSel: string | null = null;

const toCard = () => toTop(byId('sheetBody')!.querySelector('.town'));

function pick(id: string): void {
  const isShown = id === cardTown();
  mapSel = id;
  sfx('ui');
  rerender();
  // Nothing has unfolded: its card stood there before, in the strip out of sight.
  if (isShown && mini) toCard();
}

/** From the lists the eye is led up to the card. The full window shows it below the map, for which the strip has no room. */
function pickBelow(id: string): void {
  pick(id);
  if (mini) toCard();
  else byId('sheetBody')!.scrollTo({ top: 0, behavior: calm() ? 'auto' : 'smooth' });
}

function cardTown(): string {
  const { act, lastTown } = game().state!;
  return mapSel ?? act?.town ?? lastTown ?? 'market';
}

function weatherLine(): string {
  const weather = curWx();
  const { season, state } = game();
  const told = [`${wxIcon(weather)} ${wxName(weather)}`, t(`season.${season()}`), leftText(state!.day)];
  return told.filter(Boolean).join(' · ');
}

function errandsSection(body: HTMLElement): void {
  const { errands, day } = game().state!;
  const box = section(body, 'errands', 'map.errands');
  if (!errands.length) {
    box.append(el('p', 'muted', t('map.noErrands')));
    return;
  }
  const list = el('ul', 'rows');
  for (const { kind, pid, to, thing, due } of errands) {
    const told = { who: t(`p.${pid}.name`), town: to ? t(`town.${to}`) : '', thing: t(`thing.${thing}`) };
    list.append(el('li', 'row', t(`er.${kind}`, { ...told, d: Math.max(0, due - day) })));
  }
  box.append(list);
}

function rMap(body: HTMLElement): void {
  body.append(el('p', 'map-wx', weatherLine()));
  mapSchematic(body, mapSel, pick);
  cityCard(body, cardTown());
  placesSection(body, mapSel, pickBelow);
  errandsSection(body);
  shopSection(body);
  gardenSection(body);
}

function live(): string {
  const { state, R, carMode, canGo, gardenAllowed, townOpen } = game();
  if (!state) return '';
  const open = Object.keys(state.v20?.open ?? {}).filter(townOpen).length;
  const money = [state.coins, state.goal?.id, state.wish, state.errands.length, own(state.today ?? {}, 'gardenDone')];
  const scene = [R.scene, carMode(), canGo(-1), canGo(1), gardenAllowed()];
  return [weatherLine(), robotPlace(), open, state.day, ...money, ...scene].join('|');
}

export const mapPanel: Panel = { render: rMap, live };
