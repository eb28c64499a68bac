// A week in review: three polaroids of its towns, its figures, the way it went on a small map, a postmark, and a line of the diary.
import { R } from '../../art/pixels';
import { type Card, cT, cW, cWrap, fmt, grp, round } from './context';
import type { CardPhoto, Stat, Stop } from './data';
import { statsOf } from './facts';
import { PAL, washi } from './palette';
import { band, CAPTION, inkFrame, paperFill } from './paper';
import { drawPhoto } from './pictures';
import { placeName } from './place-names';
import { routeMap } from './route-map';

/**
 * Lays out a week in two forms that share their parts: three polaroids across the top, then
 * figures, map, diary line and postmark, placed by the wide or the square layout. The route feeds
 * the polaroids as a stand-by for photos, the map, and on the wide card a line naming the way.
 * Positions are fixed numbers, so a change to one box has to be checked against its neighbours.
 */
type Box = readonly [x: number, y: number, w: number, h: number];

/** A small polaroid, held by a strip of tape. */
function smallPolaroid(card: Card, [x, y, w, h]: Box, photo: CardPhoto, caption: string | null, tilt: number): void {
  const { x: ctx } = card;
  R(ctx, x + 2, y + 3, w, h, 'rgba(40,24,10,0.25)');
  R(ctx, x, y, w, h, '#fbf8f0');
  R(ctx, x, y + h - 1, w, 1, '#e0d6c0');
  // The photo starts 3 below the top and is 16 shorter than the card, which leaves 13 rows at the
  // foot for the caption.
  drawPhoto(ctx, photo, x + 3, y + 3, w - 6, h - 16);
  // The card itself stays upright; the sign of tilt picks the tape's colour and slant, and its
  // value shifts the tape sideways.
  const slanted = tilt > 0;
  washi(ctx, x + Math.floor(w / 2) - 8 + tilt, y - 4, 16, slanted ? '#e8a0b0' : '#9ac0d8', slanted);
  cT(card, caption, x + w / 2, y + h - 6.5, { f: 'hand', size: 5, align: 'center', maxW: w - 6 });
}

function statCell(card: Card, [x, y, w, h]: Box, { label, value }: Stat, odd: boolean): void {
  R(card.x, x, y, w, h, '#fbf6ea');
  inkFrame(card.x, x, y, w, h, odd ? PAL.indigo2 : PAL.ink2);
  const middle = x + w / 2;
  const figure = { f: 'serif', bold: true, size: 11, align: 'center', maxW: w - 6 } as const;
  const text = typeof value === 'number' ? grp(value) : value;
  cT(card, text, middle, y + 0.42 * h, { ...figure, col: odd ? PAL.indigo : PAL.red });
  cT(card, label, middle, y + h - 7, { size: 4.8, align: 'center', col: PAL.ink2, maxW: w - 6 });
}

const POSTMARK = 'rgba(70,60,80,0.75)';
/** A ring with two lines across, the week above them and its last day between. */
function postmark(card: Card, cx: number, cy: number): void {
  const { x, d } = card;
  const r = 13;
  for (const radius of [r, r - 3]) {
    // Steps of about half a pixel often land on the same pixel. The ink is partly transparent, so
    // each pixel is laid once, or the ring would come out blotched.
    const seen = new Set<string>();
    for (let i = 0; i < 12 * radius; i++) {
      const angle = (2 * Math.PI * i) / (12 * radius);
      const [px, py] = [round(cx + radius * Math.cos(angle)), round(cy + radius * Math.sin(angle))];
      if (seen.has(`${px},${py}`)) continue;
      seen.add(`${px},${py}`);
      R(x, px, py, 1, 1, POSTMARK);
    }
  }
  R(x, cx - 9, cy - 1, 19, 1, POSTMARK);
  const ink = { align: 'center', col: POSTMARK, bold: true } as const;
  cT(card, d.week == null ? '' : `W${d.week}`, cx + 0.5, cy - 4.5, { ...ink, size: 5.4 });
  // As large as the ring allows, which narrows below the line.
  const size = d.dateShort ? Math.min(4, (4 * 15) / cW(card, d.dateShort, 4, 'sans', true)) : 4;
  cT(card, d.dateShort, cx + 0.5, cy + 4, { ...ink, size });
}

/** Three of them: what is missing shows the towns of the route, then the home station. */
function pictures(card: Card, route: readonly Stop[]): void {
  const { d, sq } = card;
  const given = Array.isArray(d.photos) ? (d.photos as readonly CardPhoto[]) : [];
  for (let i = 0; i < 3; i++) {
    // Filled place by place: with no photos and a route of one stop, the first polaroid shows that
    // town and the other two the home station.
    const photo = given[i] ?? { city: route[i]?.id ?? 'station' };
    const { caption, cap } = photo as { caption?: string | null; cap?: string | null };
    const box: Box = sq ? [16 + 112 * i, 38 + 6 * (i % 2), 104, 98] : [16 + 80 * i, 36 + 5 * (i % 2), 72, 74];
    // The card's own caption comes before those of the photo. An empty one counts as given and is
    // not replaced.
    smallPolaroid(card, box, photo, d.captions?.[i] ?? caption ?? cap ?? null, i % 2 ? -2 : 2);
  }
}

const HOME: Stop = { id: 'station' };

function wide(card: Card, route: readonly Stop[]): void {
  const { x, H, d, lg } = card;
  // Four cells end at 16 + 180 + 54 = 250, short of the map at 262; a fifth would run into it.
  statsOf(card).forEach((stat, i) => void statCell(card, [16 + 60 * i, 128, 54, 40], stat, i % 2 === 1));
  routeMap(card, [262, 36, 126, 132], route);
  postmark(card, 286, H - 22);
  cT(card, d.line, 16, 180, { f: 'hand', size: 6, maxW: 236 });
  if (!route.length) return;
  R(x, 16, 188, 236, 1, PAL.edge);
  // The Set keeps each name at its first appearance, so a return is not shown: home, A, B, A reads
  // as home, A, B. Home leads the line even if the route does not name it.
  const way = (name: (stop: Stop) => string) => `🚃 ${[...new Set([HOME, ...route].map(name))].join('  →  ')}`;
  const given = way(({ id, name }) => placeName(lg, id, name));
  // The full names are measured first; if they need more than 236, the line is built again from
  // the shorter ones.
  const fits = cW(card, given, 5.4, 'hand') <= 236;
  const line = { f: 'hand', size: 5.4, col: PAL.ink2, maxW: 236 } as const;
  cT(card, fits ? given : way(({ id }) => placeName(lg, id)), 16, 196, line);
}

function square(card: Card, route: readonly Stop[]): void {
  routeMap(card, [20, 158, 186, 150], route);
  statsOf(card).forEach((stat, i) => {
    // Two columns, filled row by row: the fourth cell starts at 284, 212 and ends at row 262. A
    // third row would reach into the diary line at 278.
    const box: Box = [218 + 66 * (i % 2), 156 + 56 * Math.floor(i / 2), 60, 50];
    statCell(card, box, stat, i % 2 === 1);
  });
  cWrap(card, card.d.line, 128, 6, 'hand').forEach((line, i) => {
    // Three lines are set at 278, 287 and 296; the postmark's ring begins at 318 - 13 = 305.
    cT(card, line, 218, 278 + 9 * i, { f: 'hand', size: 6 });
  });
  postmark(card, 240, 318);
}

export function cardWeek(card: Card): void {
  const { x, W, H, d, L, lg, sq } = card;
  paperFill(x, 0, 0, W, H, PAL.paper, 5.5);
  // Empty parts are dropped before joining, so the separator appears just when both the week and
  // its dates are there.
  const when = [d.week == null ? '' : fmt(L.weekN, { n: d.week }), d.dates].filter(Boolean).join('  ·  ');
  band(card, lg === 'ja' ? L.week : `${L.week} · 今週`, when);
  // With no route the list is empty, and the map shows the home station alone.
  const route = d.route ?? [];
  pictures(card, route);
  (sq ? square : wide)(card, route);
  cT(card, CAPTION, W - 10, H - 7, { size: 4.6, col: PAL.ink2, align: 'right' });
}
