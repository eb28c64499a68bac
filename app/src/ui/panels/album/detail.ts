// One entry of a collection, seen closely.
import { QM } from '../../../core/qm';
import { own } from '../../../data/lookup';
import { btn, el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { decorIcon } from '../../kit/icons';
import { portrait } from '../../kit/portrait';
import { tag } from '../../kit/rows';
import { type Entry, nameKey, RAR_STAR, type SetId } from './sets';

/**
 * The same portrait call in the album grid uses 64; this is the size for the single entry.
 */
const HERO = 96;

/** A story told to its end has one ending; an encounter has as many as it has choices. */
const endingOf = (id: string, end: string) => (end === 'story' ? `p.${id}.end` : `p.${id}.end.${end}`);

/**
 * Needs a loaded state. A passenger without a record counts as met 0 times. An end decides the
 * last line before the arc is looked at: 'story' gives `p.<id>.end`, another value such as 'a'
 * gives `p.<id>.end.a`. Without an end, a stage above 0 gives 'ui.arcPending', and a missing arc
 * or stage 0 gives 'ui.arcOpen'.
 */
function riderLines(id: string): string[] {
  const { met, arcs } = game().state!;
  const { n = 0, first = 0, end = null } = own(met, id) ?? {};
  const ending = end ? endingOf(id, end) : own(arcs, id)?.stage ? 'ui.arcPending' : 'ui.arcOpen';
  return [t(`p.${id}.bio`), t('ui.metTimes', { n, day: first }), t(ending)];
}

/**
 * The id must be a key of the yokai data, because its class is read without a fallback.
 */
function yokaiLines(id: string): string[] {
  const { bestiary, goldSeen } = game().state!;
  const lines = [
    t(`yokai.${id}.desc`),
    t(`ycls.${own(QM.DATA.yokai, id)!.cls}.d`),
    t('ui.seen', { n: own(bestiary, id) }),
  ];
  if (id === 'kodama' && goldSeen) lines.push(`✨ ${t('album.goldKodama', { n: goldSeen })}`);
  return lines;
}

function linesOf(set: SetId, id: string): string[] {
  if (set === 'pass') return riderLines(id);
  if (set === 'yokai') return yokaiLines(id);
  // Comfort is stored as a fraction and shown as a percentage. Rounding hides floating-point dust:
  // 0.07 * 100 is 7.000000000000001 and shows as 7.
  return [t('album.decorComfort', { n: Math.round((own(QM.DATA.decor, id)?.comfort ?? 0) * 100) })];
}

export function detail(body: HTMLElement, set: SetId, { id, rar }: Entry, back: () => void): void {
  const hero = el('div', 'hero');
  hero.append(set === 'decor' ? decorIcon(id) : portrait(id, HERO));
  const rank = `${RAR_STAR[rar]} ${t(`rar.${rar}`)}${set === 'yokai' ? ` · ${t(`yokai.${id}.kind`)}` : ''}`;
  const box = el('article', `found-out r-${rar}`);
  box.append(hero, el('h3', 'mid', t(nameKey(set, id))), tag(rank));
  box.append(...linesOf(set, id).map((text) => el('p', null, text)));
  const button = btn(`← ${t('ui.back')}`, 'soft wide', back);
  // The panel's select looks this id up to move the focus here once the entry is open.
  button.id = 'albumBack';
  body.append(box, button);
}
