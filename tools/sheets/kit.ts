// Contact sheets of the kit itself: letters, lights.
import { bigLabel, FONT, label } from '../../app/src/art/label';
import { glow, heart, sparkle } from '../../app/src/art/pixels';
import type { Sheets } from '../sheet';

const rows = ['#fff', '#ffe', '#fd8', '#fb4', '#e82'];

export const sheets: Sheets = {
  labels: () => [
    { label: 'all', picture: label([...FONT.keys()].slice(0, 28).join('')) },
    { label: 'all', picture: label([...FONT.keys()].slice(28).join('')) },
    { label: 'out', picture: label('Combo 12', { out: '#1a1622', rows }) },
    { label: 'shadow', picture: label('Ready!', { out: '#1a1622', shadow: '#5a2a3e', sc: 2 }) },
    ...['S', 'A', 'B', 'C', 'R8'].map((s) => ({
      label: s,
      picture: bigLabel(s, { k: 2, px: 1, rows, out: '#1a1622', shadow: '#5a2a3e' }),
    })),
  ],
  glows: () => [
    ...[0, 2, 3, 5, 8, 12, 20].map((r) => ({ label: `r${r}`, picture: glow(r, '#ffd060') })),
    ...[2, 3, 8].map((n) => ({ label: `n${n}`, picture: glow(12, '#ff8a4a', n) })),
    { label: 'heart', picture: heart('#ff5a7a') },
    { label: 'spark', picture: sparkle('#ffe070') },
    { label: 'big', picture: sparkle('#ffe070', true) },
  ],
};
