// The line map as a picture: sea, lines, places, names, and where the robot is. A tap chooses a town; the lists below it are the
// way for the keyboard.
import { QM } from '../../../core/qm';
import type { MapPlaceId } from '../../../data/ids';
import { keys, own } from '../../../data/lookup';
import { el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { townIcon } from '../../kit/icons';
import { type Framing, framing, onMap, type Spot, shift } from './framing';
import { boxAround, nameLines, placeName } from './labels';

/** Names in map units; larger on a small picture, down to this many page pixels. */
const NAME = { size: 9, most: 12.5, px: 9 };
/** Drawn finer than shown. */
const FINE = 2;
const REACH = 22;
const FONT =
  '"Noto Sans", "Hiragino Sans", "Noto Sans JP", "Noto Sans SC", "Microsoft YaHei", system-ui, sans-serif, Twemoji';

interface Place {
  id: MapPlaceId;
  at: Spot;
  r: number;
  open: boolean;
  /** The home station or a city. */
  big: boolean;
  /** 0 the robot's and the chosen place, 1 station and cities, 2 other open places, 3 small closed ones. */
  rank: number;
}

/** Where the robot is: on the way he counts as being at its town. */
export function robotPlace(): string {
  const act = game().state?.act;
  return ((act?.id === 'ride' || act?.id === 'town') && act.town) || 'station';
}

/** A city that he visits as a guest is open to him for as long as that takes. */
export const isOpen = (id: string) => id === 'station' || game().townOpen(id) || game().state?.act?.town === id;

function places(chosen: string | null): Place[] {
  const here = robotPlace();
  return keys(QM.DATA.MAP.nodes).map((id) => {
    const open = isOpen(id);
    const big = id === 'station' || !!own(QM.DATA.towns, id)?.big;
    const rank = id === here || id === chosen ? 0 : big ? 1 : open ? 2 : 3;
    return { id, at: QM.DATA.MAP.nodes[id], r: big ? 9 : open ? 6 : 5, open, big, rank };
  });
}

function drawSea(ctx: CanvasRenderingContext2D): void {
  ctx.fillStyle = 'rgba(70, 120, 190, 0.18)';
  ctx.beginPath();
  ctx.moveTo(0, 0);
  ctx.lineTo(70, 0);
  ctx.quadraticCurveTo(40, 110, 0, 140);
  ctx.fill();
  ctx.beginPath();
  ctx.moveTo(0, 230);
  ctx.lineTo(0, 200);
  ctx.quadraticCurveTo(170, 214, 340, 196);
  ctx.lineTo(340, 230);
  ctx.fill();
}

function drawLines(ctx: CanvasRenderingContext2D): void {
  const { nodes, edges } = QM.DATA.MAP;
  for (const [from, to, kind] of edges) {
    const lit = isOpen(from) && isOpen(to);
    ctx.lineWidth = lit ? 3 : 2;
    ctx.strokeStyle = lit ? (kind ? '#9ad08a' : '#ffb35a') : 'rgba(255, 255, 255, 0.16)';
    ctx.setLineDash(lit ? [] : [4, 4]);
    ctx.beginPath();
    ctx.moveTo(...nodes[from]);
    ctx.lineTo(...nodes[to]);
    ctx.stroke();
  }
  ctx.setLineDash([]);
}

function circle(ctx: CanvasRenderingContext2D, [x, y]: Spot, r: number): void {
  ctx.beginPath();
  ctx.arc(x, y, r, 0, Math.PI * 2);
}

function fillOf({ id, open }: Place): string {
  if (id === 'station') return '#ff6a13';
  if (!open) return '#3a3f52';
  return own(game().state!.stamps, id) ? '#5fd38a' : '#f4f4f6';
}

function drawPlace(ctx: CanvasRenderingContext2D, place: Place, chosen: boolean): void {
  const { id, at, r, open, big } = place;
  circle(ctx, at, r);
  ctx.fillStyle = fillOf(place);
  ctx.fill();
  if (!open) {
    ctx.lineWidth = 1;
    ctx.strokeStyle = 'rgba(255, 255, 255, 0.22)';
    ctx.stroke();
  }
  if (chosen) {
    circle(ctx, at, r + 4);
    ctx.lineWidth = 2;
    ctx.strokeStyle = '#ffd24a';
    ctx.stroke();
  }
  ctx.font = `${big ? 11 : open ? 9 : 7}px ${FONT}`;
  ctx.fillStyle = '#fff';
  ctx.fillText(id === 'station' ? '🚉' : open ? townIcon(id) : '🔒', at[0], at[1] + 1);
}

const covers = ({ seen }: Framing, [x, y]: Spot) => x >= seen.x0 && x <= seen.x1 && y >= seen.y0 && y <= seen.y1;

/** The robot's head stands at the upper right of his place, clear of all names. */
const HEAD = 7;
const headAt = ({ at, r }: Place): Spot => [at[0] + r + 6, at[1] - r - 2];

function drawNames(ctx: CanvasRenderingContext2D, all: Place[], frame: Framing, size: number): void {
  const taken = all.map(({ at, r }) => boxAround(at, r + 1));
  const here = all.find(({ id }) => id === robotPlace());
  if (here) taken.push(boxAround(headAt(here), HEAD));
  const near = frame.zoom > 1;
  const shown = near ? all.filter(({ rank, at }) => rank < 3 && covers(frame, at)) : all;
  ctx.font = `600 ${size}px ${FONT}`;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'top';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 3;
  ctx.strokeStyle = 'rgba(22, 33, 58, 0.9)';
  for (const { id, at, r, open, rank } of shown.toSorted((a, b) => a.rank - b.rank)) {
    const lines = nameLines(t(id === 'station' ? 'map.home' : `town.${id}`));
    const width = Math.max(...lines.map((line) => ctx.measureText(line).width));
    const height = lines.length * size + 1;
    const spot = placeName({ at, r, width, height, optional: rank === (near ? 2 : 3) }, frame.seen, taken);
    if (!spot) continue;
    ctx.fillStyle = open ? '#e8e8f0' : '#80869a';
    const middle = spot[0] + width / 2;
    for (const write of ['strokeText', 'fillText'] as const)
      for (const [i, line] of lines.entries()) ctx[write](line, middle, spot[1] + i * size);
  }
}

function draw(ctx: CanvasRenderingContext2D, frame: Framing, chosen: string | null, size: number): void {
  const all = places(chosen);
  ctx.scale(FINE, FINE);
  ctx.fillStyle = '#16213a';
  ctx.fillRect(0, 0, frame.width, frame.height);
  ctx.translate(...shift(frame));
  ctx.scale(frame.zoom, frame.zoom);
  drawSea(ctx);
  drawLines(ctx);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  for (const place of all) drawPlace(ctx, place, place.id === chosen);
  drawNames(ctx, all, frame, size);
  const here = all.find(({ id }) => id === robotPlace());
  if (!here) return;
  ctx.font = `13px ${FONT}`;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = '#fff';
  ctx.fillText('🤖', ...headAt(here));
}

/** The town nearest to a point, if the tap meant one. */
export function townAt([x, y]: Spot): string | null {
  let [best, reach]: [string | null, number] = [null, REACH];
  for (const [id, at] of Object.entries(QM.DATA.MAP.nodes)) {
    const far = Math.hypot(at[0] - x, at[1] - y);
    if (id !== 'station' && far < reach) [best, reach] = [id, far];
  }
  return best;
}

export function mapSchematic(body: HTMLElement, chosen: string | null, pick: (id: string) => void): void {
  const near = document.body.matches('.mini:is(.strip-mid, .strip-small)');
  const frame = framing(near, own(QM.DATA.MAP.nodes, robotPlace()) ?? QM.DATA.MAP.nodes.station);
  const canvas = el('canvas', near ? 'map map-near' : 'map', null, { role: 'img', 'aria-label': t('nav.map') });
  canvas.width = frame.width * FINE;
  canvas.height = frame.height * FINE;
  const ctx = canvas.getContext('2d');
  const unit = ((body.clientWidth || frame.width) / frame.width) * frame.zoom;
  if (ctx) draw(ctx, frame, chosen, Math.min(NAME.most, Math.max(NAME.size, NAME.px / unit)));
  canvas.addEventListener('click', (event) => {
    const { left, top, width, height } = canvas.getBoundingClientRect();
    const town = townAt(onMap(frame, (event.clientX - left) / width, (event.clientY - top) / height));
    if (town) pick(town);
  });
  body.append(canvas);
}
