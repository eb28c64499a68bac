// The station's buildings as the panel tells of them: the sites of the moment, the next one, and all twenty, where the player may
// wish for one.
import { STB_ICON, STB_ORDER } from '../../../data/buildings';
import { own } from '../../../data/lookup';
import type { BuildingInfo } from '../../../game/api';
import { btn, section, sfx } from '../../kit/dom';
import { comma, game, labelled, percent, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';
import { bar, hours, list, matsText, note, row, tag } from './parts';

export const BUILDING_ORDER: readonly string[] = STB_ORDER;

const LEAST_HOURS = 0.1;
const nameOf = (id: string) => t(`st.${id}`);

function site(id: string): HTMLElement | null {
  const info = game().stInfo(id);
  if (!info) return null;
  const left = Math.max(LEAST_HOURS, (1 - info.p) * info.h);
  const told = `${percent(info.p)} · ${t('ui6.st.time', { h: hours(left, 1) })}`;
  return row('build', own(STB_ICON, id) ?? '🏗️', labelled(t('ui6.st.cur'), nameOf(id)), [told, bar(info.p, nameOf(id))]);
}

function next(id: string): HTMLElement | null {
  const info = game().stInfo(id);
  if (!info) return null;
  const { c, m, miss } = info;
  const price = [c && `🪙${Math.min(game().state!.coins, c)}/${c}`, matsText(m, true)].filter(Boolean).join('  ');
  const lacks = matsText(miss, false);
  const name = labelled(t('ui6.st.next'), nameOf(id));
  return row('', own(STB_ICON, id) ?? '🏗️', name, [price, lacks && t('ui6.st.miss', { m: lacks })]);
}

/** What he builds now, or what he will build. */
export function siteRows(): HTMLElement[] {
  const { cur, cur2 } = game().station()!;
  const coming = game().stNext();
  const rows = [cur && site(cur), cur2 && site(cur2), coming && next(coming)];
  return rows.filter((one) => !!one) as HTMLElement[];
}

/** What a site takes: coins, material and hours. */
export function costLine(c: number, mats: string, h: number): string {
  return [labelled(t('ui6.st.cost'), `🪙${c}`), mats, t('ui6.st.time', { h: hours(h) })].filter(Boolean).join(' · ');
}

function lockLine({ locked, day, need }: BuildingInfo): string {
  // Some open after hours of play, perhaps on this very day.
  if (locked === 'day')
    return `🔒 ${day > game().state!.day ? t('ui6.st.lockDay', { d: day }) : t('ui6.st.lockToday')}`;
  if (locked !== 'need') return '';
  const missing = need.filter((id) => !game().stDone(id)).map(nameOf);
  return `🔒 ${t('ui6.st.lockNeed', { b: missing.join(comma()) })}`;
}

/** The player's only say here. */
function wishButton({ id, wish }: BuildingInfo): HTMLButtonElement {
  const button = btn(wish ? t('ui6.st.wishOn') : '⭐', `small ${wish ? 'primary' : 'ghost'}`, () => {
    // The game sounds by itself when it takes the wish.
    if (!game().stWish(id)) sfx('ui');
    rerender();
  });
  button.id = `wish-${id}`;
  button.title = t('ui6.st.wish');
  button.ariaLabel = `${t('ui6.st.wish')}: ${nameOf(id)}`;
  button.ariaPressed = String(wish);
  return button;
}

function building(id: string): HTMLElement | null {
  const info = game().stInfo(id);
  if (!info) return null;
  const { state, c, m, h, p, locked } = info;
  const ruin = state === 'ruin';
  const lines = [
    t(`st.${id}.d`),
    ruin && costLine(c, matsText(m, true), h),
    ruin && lockLine(info),
    state === 'build' && bar(p, nameOf(id)),
  ];
  const end = ruin ? wishButton(info) : tag(t(`st.state.${state}`), state === 'done' ? 'good' : 'on');
  return row(`${state}${locked ? ' lock' : ''}`, own(STB_ICON, id) ?? '🏠', nameOf(id), lines, end);
}

export function buildingList(body: HTMLElement): void {
  const box = section(body, 'buildings', 'ui6.st.list');
  const rows = BUILDING_ORDER.map(building).filter((one) => one !== null);
  box.append(note(t('ui6.st.robotPick')), list(rows));
}

export const allBuilt = () => BUILDING_ORDER.every(game().stDone);
