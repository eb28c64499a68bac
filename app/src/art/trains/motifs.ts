// The motif of a livery along a finished carriage's side. It lands on the body only, never on gaps or beside it.
import { hash } from '../kit';
import { P } from '../pixels';
import type { Ctx } from '../surface';
import type { Livery } from './paints';
import { type Rect, type Tier, TRAIN_H, trainCarW } from './records';

/** The stretch of the side that carries the motif, and how to paint one pixel of it. */
interface Band {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  dot: (x: number, y: number, col: string) => void;
}

const LOCO_BANDS = [
  [2, 44, 26, 33],
  [2, 25, 27, 32],
  [2, 25, 27, 32],
  [2, 38, 29, 32],
  [2, 40, 24, 30],
] as const;

function bandOf(kind: string, tier: Tier): readonly [number, number, number, number] {
  if (kind === 'loco') return tier === null ? [19, 37, 20, 30] : LOCO_BANDS[tier];
  const modern = tier !== null && tier >= 3;
  return [2, trainCarW(kind) - 3, modern ? 28 : 27, modern ? 32 : 33];
}

const CREST: Rect = [26, 26, 5, 5];
/** Plates, emblems and open doorways stay free of the motif: on which tiers (−1 the classic train), and where. */
const FREE: Readonly<Record<string, readonly (readonly [from: number, to: number, at: Rect])[]>> = {
  loco: [
    [0, 0, [39, 26, 6, 3]],
    [4, 4, [24, 23, 7, 7]],
  ],
  cargo: [[-1, 2, [16, 11, 12, 23]]],
  lounge: [[4, 4, CREST]],
  dining: [[4, 4, CREST]],
  observation: [[4, 4, CREST]],
  library: [[-1, 4, [23, 27, 11, 5]]],
  tea_car: [[-1, 4, [20, 9, 12, 27]]],
  sleeper: [[-1, 4, [25, 28, 7, 5]]],
};

function freeOf(kind: string, tier: Tier): readonly Rect[] {
  const t = tier ?? -1;
  return (FREE[kind] ?? []).filter(([from, to]) => from <= t && t <= to).map(([, , at]) => at);
}

/** Calls `each` at every step from the band's left on, with the count of the repeat. */
function repeat(from: number, to: number, step: number, each: (x: number, i: number) => void): void {
  for (let x = from, i = 0; x < to; x += step, i++) each(x, i);
}

const arms = (dot: Band['dot'], x: number, y: number, col: string) => {
  dot(x, y - 1, col);
  dot(x - 1, y, col);
  dot(x + 1, y, col);
  dot(x, y + 1, col);
};

const MOTIFS: Readonly<Record<string, (band: Band) => void>> = {
  sakura({ x0, x1, y0, y1, dot }) {
    repeat(x0 + 2, x1 - 2, 7, (x, i) => {
      const y = y0 + 1 + Math.floor(hash(1.3 * x) * (y1 - y0 - 2));
      arms(dot, x, y, '#ffc8d8');
      dot(x, y, '#fff4f6');
      if (i % 2 === 0) return;
      dot(x + 3, y - 2, '#ffe0ea');
      dot(x + 4, y + 2, '#ffd0de');
    });
  },
  wave({ x0, x1, y1, dot }) {
    for (const r of [0, 1]) {
      const b = y1 - 1 - 3 * r;
      repeat(x0 + 3 * r, x1, 6, (x) => {
        dot(x, b, '#e8f6ff');
        dot(x + 1, b - 1, '#e8f6ff');
        dot(x + 2, b - 2, '#ffffff');
        dot(x + 3, b - 2, '#ffffff');
        dot(x + 4, b - 1, '#bfe4f8');
        dot(x + 2, b, '#7ac0e8');
      });
    }
  },
  momiji({ x0, x1, y0, y1, dot }) {
    const tones = ['#f0a030', '#ffd060', '#e8502a', '#f4f0e6'];
    repeat(x0 + 2, x1 - 2, 6, (x, i) => {
      const y = y0 + 1 + Math.floor(hash(2.1 * x) * (y1 - y0 - 3));
      const leaf = [
        [-1, 0],
        [1, 0],
        [-1, 1],
        [0, 1],
        [1, 1],
        [0, 2],
        [0, -1],
      ];
      for (const [dx, dy] of leaf) dot(x + dx, y + dy, tones[i % 4]);
    });
  },
  snow({ x0, x1, y0, y1, dot }) {
    repeat(x0 + 3, x1 - 2, 8, (x) => {
      const y = y0 + 1 + Math.floor(hash(3.3 * x) * (y1 - y0 - 2));
      dot(x, y, '#ffffff');
      arms(dot, x, y, '#dfe8f4');
      dot(x + 4, y + 2, '#ffffff');
    });
  },
  ajisai({ x0, x1, y0, y1, dot }) {
    const pairs = [
      ['#a8b8ff', '#e0e6ff'],
      ['#c8a0f0', '#f0e0ff'],
      ['#f0a8cc', '#ffe6f0'],
    ];
    repeat(x0 + 3, x1 - 3, 7, (x, i) => {
      const y = y0 + 1 + Math.floor(hash(1.7 * x) * (y1 - y0 - 3));
      const [dark, pale] = pairs[i % 3];
      dot(x, y, dark);
      dot(x + 1, y + 1, dark);
      dot(x - 1, y + 1, dark);
      dot(x + 2, y, dark);
      dot(x + 1, y, pale);
      dot(x, y + 1, pale);
      if (i % 2) dot(x + 3, y + 2, '#6aae4e');
    });
  },
  matsuri({ x0, x1, y0, y1, dot }) {
    repeat(x0, x1, 1, (x) => {
      const odd = Math.floor(x / 2) % 2 === 1;
      dot(x, y1, odd ? '#e8402a' : '#fff6dc');
      dot(x, y1 - 1, odd ? '#fff6dc' : '#e8402a');
      dot(x, y0, x % 6 < 3 ? '#2a8ad8' : '#3eb86a');
    });
    const sails = ['#e8402a', '#2a8ad8', '#3eb86a', '#f06aa8'];
    repeat(x0 + 4, x1 - 3, 8, (x, i) => {
      const y = y0 + 3 - (i % 2);
      dot(x - 1, y, sails[i % 4]);
      dot(x + 1, y, sails[(i + 1) % 4]);
      dot(x, y - 1, sails[(i + 2) % 4]);
      dot(x, y + 1, sails[(i + 3) % 4]);
      dot(x, y, '#ffffff');
    });
  },
  band2({ x0, x1, y0, dot }) {
    repeat(x0, x1, 1, (x) => {
      dot(x, y0, '#e8d4a0');
      dot(x, y0 + 2, '#c8a060');
    });
  },
  line({ x0, x1, y0, y1, dot }) {
    repeat(x0, x1, 1, (x) => {
      dot(x, y0, '#2e9a54');
      dot(x, y0 + 1, '#3eb86a');
      dot(x, y1, '#1e6a3a');
    });
  },
  kaga({ x0, x1, y0, y1, dot }) {
    repeat(x0, x1, 1, (x) => {
      dot(x, y0, '#d8b050');
      dot(x, y1 - 1, '#d8b050');
      if (x % 9 === 4) dot(x, Math.floor((y0 + y1) / 2), '#f0d070');
    });
  },
  stars({ x0, x1, y0, y1, dot }) {
    repeat(x0, x1, 1, (x) => dot(x, y1 - 1, '#d4af37'));
    repeat(x0 + 3, x1 - 2, 7, (x) => {
      const y = y0 + 1 + Math.floor(hash(1.1 * x) * (y1 - y0 - 3));
      dot(x, y, '#fff2b0');
      arms(dot, x, y, '#d4af37');
    });
  },
};

/** Snow along the top edge of the whole roof. */
function snowOnRoof(width: number, onBody: (x: number, y: number) => boolean, dot: Band['dot']): void {
  for (let x = 0; x < width; x++) {
    for (let y = 0; y <= 13; y++) {
      if (!onBody(x, y)) continue;
      dot(x, y, '#ffffff');
      if (hash(1.9 * x) < 0.25) dot(x, y + 1, '#f4f8fc');
      break;
    }
  }
}

export function liveryMotif(ctx: Ctx, kind: string, tier: Tier, { motif }: Livery): void {
  const width = trainCarW(kind);
  const { data } = ctx.getImageData(0, 0, width, TRAIN_H);
  const onBody = (x: number, y: number) =>
    x >= 0 && y >= 0 && x < width && y < TRAIN_H && data[(y * width + x) * 4 + 3] > 200;
  const free = freeOf(kind, tier);
  const covered = (x: number, y: number) => free.some(([l, t, w, h]) => x >= l && x < l + w && y >= t && y < t + h);
  const dot: Band['dot'] = (x, y, col) => {
    if (onBody(x, y) && !covered(x, y)) P(ctx, x, y, col);
  };
  const [x0, x1, y0, y1] = bandOf(kind, tier);
  MOTIFS[motif]({ x0, x1, y0, y1, dot });
  if (motif === 'snow') snowOnRoof(width, onBody, dot);
}
