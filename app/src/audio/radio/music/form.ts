// The form of a track: which sections follow each other, and who plays in them.
import { pk, type Random } from './chance';
import type { RadioStation, SectionTemplate } from './stations';
import { FORMS } from './theory';
import type { RadioSection, SectionKind } from './types';

/** "pad mel=flute" as a map from layer to its value, or to true. */
function tokens(layers: string): Map<string, string | true> {
  const map = new Map<string, string | true>();
  for (const token of layers.split(/\s+/)) {
    const [name, value] = token.split('=');
    if (name) map.set(name, value || true);
  }
  return map;
}

/** Layers that a section can do without. */
const OPTIONAL = /^(mel|bell|gtr|chime|low|tsuzumi|pad|shk|strum|ride|resp)/;
const SHORTEST = 4;

/** The first two templates stay where they are; the others change places. */
function shuffled(body: readonly SectionTemplate[], r: Random): SectionTemplate[] {
  const order = [...body];
  for (let s = order.length - 1; s >= 3; s--) {
    const j = 2 + Math.floor(r() * (s - 1));
    [order[s], order[j]] = [order[j], order[s]];
  }
  return order;
}

/** Now and then a section plays without one of the layers it could do without. */
function thin(lay: Map<string, string | true>, r: Random): void {
  if (r() >= 0.25) return;
  const optional = [...lay.keys()].filter((name) => OPTIONAL.test(name));
  if (optional.length >= 2) lay.delete(pk(r, optional));
}

export function buildForm(D: RadioStation, bars: number, r: Random): RadioSection[] {
  const sections: RadioSection[] = [];
  const add = (kind: SectionKind, v: number, len: number, lay: Map<string, string | true>) => {
    const last = sections.at(-1);
    const lift = lay.delete('!');
    const start = last ? last.start + last.len : 0;
    sections.push({ start, len, lay, lift, kind, v, turn: r() < (D.turn ?? 0), drop: false });
  };

  add('intro', 0, D.intro[0], tokens(D.intro[1]));
  const room = Math.max(8, bars - D.intro[0] - D.outro[0]);
  const order = shuffled(D.body, r);
  const form = pk(r, D.forms ?? FORMS);
  let solos = Math.floor(r() * 4);
  let bodies = 0;
  let themes = 0;
  let before: SectionKind = 'intro';
  for (let used = 0, i = 0; used < room; i++) {
    const letter = form[i % form.length];
    let kind: SectionKind = letter === 'B' || letter === 'C' ? letter : 'A';
    const solo = kind === 'C' ? D.solo : undefined;
    const [length, layers] = solo ? solo[solos++ % solo.length] : order[bodies++ % order.length];
    const len = Math.min(length, room - used);
    if (len < SHORTEST) break;
    // The song ends on its theme, or on a solo.
    if (room - used - len < SHORTEST && !solo) kind = 'A';
    const lay = tokens(layers);
    thin(lay, r);
    if (used + len < room) lay.delete('!');
    add(kind, kind === 'A' ? themes++ : i, len, lay);
    if (kind === 'A' && (before === 'B' || before === 'C')) sections.at(-1)!.drop = r() < 0.35;
    before = kind;
    used += len;
  }
  add('outro', 0, D.outro[0], tokens(D.outro[1]));
  return sections;
}
