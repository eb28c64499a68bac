// The robot tells a short tale: a line too long for one bubble, in several of them, one after the other.
import { R } from '../records';
import { robotName } from '../robot/name';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { T } from '../shared/texts';
import { later } from './record';

const FIRST_AFTER = 0.5;
const EACH = 4.7;
/** Signs in a bubble; kana and kanji are twice as wide. */
const LIMIT = 62;
const LIMIT_WIDE = 28;
const WIDE = /[\u3040-\u9fff]/;
/** A sentence with its marks, a closing quote and the spaces after it; or what follows the last one. */
const SENTENCES = /[^.!?。！？]*[.!?。！？]+[»”」"]?\s*|[^.!?。！？]+$/g;

/** Whole sentences, as many in a bubble as fit. */
export function bubbles(text: string): string[] {
  const limit = WIDE.test(text) ? LIMIT_WIDE : LIMIT;
  const all: string[] = [];
  let bubble = '';
  for (const sentence of text.match(SENTENCES) ?? [text]) {
    if (bubble && bubble.length + sentence.length > limit) {
      all.push(bubble);
      bubble = '';
    }
    bubble += sentence;
  }
  if (bubble) all.push(bubble);
  return all.map((one) => one.trim());
}

/** Says a long text in several bubbles, one after the other. */
function tell(text: string): void {
  later(...bubbles(text).map((talk, i) => ({ at: R.t + FIRST_AFTER + EACH * i, talk })));
}

/** `fields.0` to `fields.4` and `tracks.0` to `tracks.4`. */
export const TALES = ['fields', 'tracks'].flatMap((walk) => [0, 1, 2, 3, 4].map((i) => `tale:${walk}.${i}`));

export function tellTale(tale: string): void {
  const n = rint(3, 9);
  const key = `story.${tale}`;
  journal(key, { n }, '📖', 'tale20');
  tell(T(key, { n }));
  if (!live()) return;
  const about = tale.startsWith('fields') ? 'fields' : 'tracks';
  const t = () => T('g20.tale.t', { name: robotName() });
  const { scene } = R;
  const during = () => R.scene === scene;
  ui('sideCard', { kind: 'v11', ic: '📖', t, s: () => T(`g20.tale.${about}`), sec: 10, open: 'journal', during });
}
