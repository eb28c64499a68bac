// Chords: reading progressions, giving them another colour for each track, and finding a bar's chord.
import { rng } from '../../../core/chance';
import { mod, pk, type Random } from './chance';
import type { RadioStation } from './stations';
import { type ChordType, COLOUR } from './theory';
import type { Composition, RadioChord, RadioSection } from './types';

export function parseProg(text: string): RadioChord[] {
  return text.split(' ').map((token) => {
    const [, root, type, bass = 0] = /^(\d+):(\w+)(?:\/(\d+))?$/.exec(token)!;
    return { root: +root, type: type as ChordType, bass: +bass };
  });
}

/** Another chord in place of one, by the first rule that fits; the same chord where none does. */
function substitute(chord: RadioChord, D: RadioStation, r: Random, reharm: number): RadioChord {
  const { root, type } = chord;
  const x = r();
  if (type.startsWith('maj') && root !== 0 && x < 0.5) return { ...chord, root: (root + 9) % 12, type: 'm7' };
  if (type.startsWith('d') && D.jazz && x < 0.6) return { ...chord, root: (root + 6) % 12, type: 'd9' };
  if (type.startsWith('m') && type !== 'm7b5' && reharm > 0.2 && x < 0.4)
    return { ...chord, type: r() < 0.5 ? 'd7' : 'd9' };
  if (type.startsWith('d') && x < 0.5) return { ...chord, type: 'sus' };
  return chord;
}

/** A progression as this track plays it: perhaps begun in its middle, recoloured, and with chords of the same use. */
export function varyProg(progression: readonly RadioChord[], D: RadioStation, r: Random, amount: number): RadioChord[] {
  const colour = (D.colour ?? 0) * amount;
  const reharm = (D.reharm ?? 0) * amount;
  const turned = !D.free && progression.length >= 4 && r() < 0.2 * amount;
  const order = turned ? [...progression.slice(2), ...progression.slice(0, 2)] : progression;
  return order.map((chord, i) => {
    if (chord.bass) return chord;
    const others = r() < colour && COLOUR[chord.type];
    const coloured = others ? { ...chord, type: pk(r, others) } : chord;
    if (i === 0 || D.free || r() >= reharm * 0.35) return coloured;
    return substitute(coloured, D, r, reharm);
  });
}

function progressionOf(track: Composition, { kind, v }: RadioSection): RadioChord[] {
  if (kind === 'B') return track.progB;
  if (kind === 'C') return track.progC;
  return kind === 'A' && v % 2 ? track.progA2 : track.progA;
}

/** The dominant of stations that name none. */
const SOFT: readonly ChordType[] = ['sus'];

const leansInto = (chord: RadioChord, root: number) =>
  mod(chord.root - root, 12) === 7 && (chord.type.startsWith('d') || chord.type.includes('sus'));

/** The chord of a section's bar. A section's last chord may lean into the next one. */
export function chordAt(track: Composition, section: RadioSection, bi: number): RadioChord {
  const { D } = track;
  const progression = progressionOf(track, section);
  const chord = progression[Math.floor(bi / D.cb) % progression.length];
  if (!section.turn || D.free || section.kind === 'outro' || bi < section.len - D.cb) return chord;
  const index = track.sections.indexOf(section);
  const next = track.sections[index + 1];
  if (!next || next.kind === 'outro') return chord;
  const { root } = progressionOf(track, next)[0];
  if (leansInto(chord, root)) return chord;
  const type = pk(rng(track.seed ^ index), D.domT ?? SOFT);
  return { root: (root + 7) % 12, type, bass: 0 };
}
