// The station panel: how far the station has come, what is being built and what comes next, its night, its people, and everything
// that can stand there. The robot chooses and builds by himself; the player may only wish.
import { MATS } from '../../../data/resources';
import type { AddedPanel } from '../../api';
import { el, section } from '../../kit/dom';
import { game, labelled, sentences, t, wxIcon } from '../../kit/game';
import { portrait } from '../../kit/portrait';
import { BUILDING_ORDER, buildingList, siteRows } from './buildings';
import { nightDefence } from './night-defence';
import { bar, head, list, matIcon, row, whole } from './parts';
import { specialBuildings, trainCare } from './train-care';
import { vegetableBeds } from './vegetable-beds';

const LEVEL_ICON = ['🏚️', '🚉', '🏮', '🍵', '🏘️', '🌸', '🏯'];
const FACE = 36;

function stationHead(): HTMLElement {
  const { stDone, stLevel } = game();
  const level = stLevel();
  const built = BUILDING_ORDER.filter(stDone).length;
  const figures = `${t('ui6.st.level', { n: level })} · ${t('ui6.st.count', { n: built })}`;
  return head(LEVEL_ICON[level] ?? '🏯', t(`st.lvl.${level}`), figures);
}

/** The second chapter's branch line, and what is paid of it. */
function branchLine(): HTMLElement | null {
  const line = game().ch2Info();
  if (!line) return null;
  const name = t('ui11.ch2.t');
  if (line.st === 'done') return list([row('done', '🛤️', name, [t('ui11.ch2.done.t')])]);
  const { paid, need, p } = line;
  const mats = (['wood', 'stone', 'part'] as const).map((id) => `${matIcon(id)}${paid[id]}/${need[id]}`);
  const told = sentences(t('ui11.ch2.d'), t('ui11.ch2.p', { p: whole(p) }));
  return list([row('build', '🛤️', name, [told, `${mats.join(' ')} 🪙${paid.coins}/${need.coins}`, bar(p, name)])]);
}

function incomeAndWeather(body: HTMLElement): void {
  const { season, state, stIncome, stWard } = game();
  const income = t('ui6.st.income', { coins: stIncome().coins });
  body.append(el('p', 'qmst-line', `${income} · 🛡️ ${t('ui6.st.ward', { n: whole(stWard()) })}`));
  const weather = state!.today?.weather;
  if (!weather) return;
  const now = `${wxIcon(weather)} ${t(`wx.${weather}`)}`;
  body.append(el('p', 'qmst-line', labelled(t('ui7.wx'), `${now} · ${t(`season.${season()}`)}`)));
}

function materials(body: HTMLElement): void {
  const { res } = game().state!;
  const line = el('div', 'qmst-mats');
  line.append(...MATS.map((id) => el('span', null, `${matIcon(id)} ${t(`mat.${id}`)} ${res[id] ?? 0}`)));
  section(body, 'mats', 'ui6.st.mats').append(line);
}

function residents(body: HTMLElement): void {
  const { freeHomes, station } = game();
  const box = section(body, 'residents', 'ui6.st.residents');
  box.querySelector('h3')!.append(` · ${t('ui6.st.homes', { n: Math.max(0, freeHomes()) })}`);
  const here = station()!.residents;
  if (!here.length) box.append(el('p', 'muted', t('ui6.st.noRes')));
  else
    box.append(
      list(here.map(({ id, job }) => row('qmst-res', portrait(id, FACE), t(`p.${id}.name`), [t(`job.${job}`)]))),
    );
}

function render(body: HTMLElement): void {
  if (!game().state?.station) {
    body.append(el('p', 'muted', '…'));
    return;
  }
  body.append(stationHead());
  const line = branchLine();
  if (line) body.append(line);
  incomeAndWeather(body);
  const sites = siteRows();
  if (sites.length) body.append(list(sites));
  nightDefence(body);
  materials(body);
  residents(body);
  buildingList(body);
  trainCare(body);
  specialBuildings(body);
  vegetableBeds(body);
}

/** Everything that the panel tells, coarsely: sites and wards grow by whole percents. */
function live(): string {
  const { ch2Info, garden12, season, state, stNext, v8 } = game();
  if (!state?.station) return '';
  const { station, coins, res, today, train, day } = state;
  const grown = (sites: typeof station.b) => Object.entries(sites).map(([id, { st, p }]) => `${id}${st}${whole(p)}`);
  const { w = {}, cur, damage, spirits } = v8() ?? {};
  return JSON.stringify([
    [day, coins, res, today?.weather, season(), stNext(), ch2Info()],
    [grown(station.b), station.cur, station.cur2, station.wish, station.residents.length],
    [grown(w), cur, damage?.length, spirits?.length],
    [train.tier, train.upgrades, whole(train.scratches), whole(train.dents), garden12()],
  ]);
}

export const stationPanel: AddedPanel = { icon: '🏯', title: 'ui6.st.title', render, live };
