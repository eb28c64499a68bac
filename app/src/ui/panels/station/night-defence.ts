// How the station stands against the night: the barrier and its eight wards, what the last mischief broke, and the spirits that are
// friends by now.
import { keys } from '../../../data/lookup';
import { V8 } from '../../../data/wards';
import type { WardInfo } from '../../../game/api';
import { el } from '../../kit/dom';
import { comma, game, labelled, percent, t } from '../../kit/game';
import { costLine } from './buildings';
import { bar, list, matsText, note, row, tag, titled } from './parts';

const nameOf = (id: string) => t(`ward.${id}`);

function lockLine({ locked, day, need }: WardInfo): string {
  if (locked === 'day') return `🔒 ${t('ui8.lockDay', { d: day })}`;
  return locked === 'need' ? `🔒 ${t('ui8.lockNeed', { w: need.map(nameOf).join(comma()) })}` : '';
}

function stateTag({ state, next }: WardInfo): HTMLElement | null {
  if (state === 'done') return tag(t('st.state.done'), 'good');
  if (state === 'build') return tag(t('ui8.cur'), 'on');
  return next ? tag(t('ui8.next')) : null;
}

function ward(info: WardInfo): HTMLElement {
  const { id, state, icon, v, c, m, h, p, locked } = info;
  const ruin = state === 'ruin';
  const lines = [
    t(`ward.${id}.d`),
    ruin && costLine(c, matsText(m, true), h),
    ruin && lockLine(info),
    state === 'build' && bar(p, nameOf(id)),
  ];
  const cls = `${state === 'done' ? 'done' : 'ruin'}${locked ? ' lock' : ''}`;
  return row(cls, icon, `${nameOf(id)} · +${percent(v)}`, lines, stateTag(info));
}

export function nightDefence(body: HTMLElement): void {
  const { barrier, runToday, trainWard, v8, wardInfo } = game();
  const wards = keys(V8.WARDS)
    .map(wardInfo)
    .filter((info) => info !== null);
  if (!wards.length) return;
  const { damage = [], spirits = [] } = v8() ?? {};
  const done = wards.filter(({ state }) => state === 'done').length;
  const box = titled(body, `⛩️ ${t('ui8.wards')} · ${done}/${wards.length}`, 'sec-wards');
  const figures = [
    labelled(t('ui8.barrier'), percent(barrier())),
    labelled(t('ui8.trainWard'), percent(trainWard())),
  ].join(' · ');
  box.append(el('p', 'qmst-line', figures), bar(barrier(), t('ui8.barrier')));
  if (runToday()) box.append(el('p', 'qmst-line', `🌙 ${t('ui8.run')}`));
  if (damage.length) {
    const kinds = damage.map(({ kind }) => t(`dmg.${kind}`)).join(comma());
    box.append(el('p', 'qmst-line', `🙃 ${t('ui8.damage', { list: kinds })}`));
  }
  box.append(note(t('ui8.robotWards')), list(wards.map(ward)));

  const friends = titled(body, `🌱 ${t('ui8.spirits')}`);
  const names = spirits.map(({ id }) => t(`yokai.${id}.name`)).join(' · ');
  friends.append(names ? el('p', 'qmst-line', names) : el('p', 'muted', t('ui8.noSpirits')));
}
