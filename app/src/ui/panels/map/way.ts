// Where the robot is on the line map: at a place, or on his way along the lines.
import { QM } from '../../../core/qm';
import type { MapPlaceId } from '../../../data/ids';
import { isKey } from '../../../data/lookup';
import { game } from '../../kit/game';
import type { Spot } from './framing';

/** The places that a ride passes: by as few lines as lead there. */
export function route(from: MapPlaceId, to: MapPlaceId): MapPlaceId[] {
  const ways: MapPlaceId[][] = [[from]];
  const reached = new Set([from]);
  for (const way of ways) {
    const last = way.at(-1)!;
    if (last === to) return way;
    for (const [a, b] of QM.DATA.MAP.edges) {
      const next = a === last ? b : b === last ? a : null;
      if (!next || reached.has(next)) continue;
      reached.add(next);
      ways.push([...way, next]);
    }
  }
  return [from, to];
}

/** The point at a share of a way's length. */
export function along(way: Spot[], share: number): Spot {
  const parts = way.slice(1).map((end, i) => Math.hypot(end[0] - way[i][0], end[1] - way[i][1]));
  let left = share * parts.reduce((sum, part) => sum + part, 0);
  const i = parts.findIndex((part) => {
    if (left <= part) return true;
    left -= part;
    return false;
  });
  if (i < 0) return way.at(-1)!;
  const [[x0, y0], [x1, y1]] = [way[i], way[i + 1]];
  const k = left / (parts[i] || 1);
  return [x0 + (x1 - x0) * k, y0 + (y1 - y0) * k];
}

const onMap = (id: string | null | undefined): MapPlaceId => (isKey(QM.DATA.MAP.nodes, id) ? id : 'station');

/** His place, none between two, and the point where he is. */
export function whereabouts(): { place: MapPlaceId | null; at: Spot } {
  const { nodes } = QM.DATA.MAP;
  const { state, R, activity } = game();
  const act = state?.act;
  const riding = act?.id === 'ride';
  const from = onMap(riding ? act.data.from : act?.id === 'town' ? act.town : null);
  // Until his train is under way, he is where he was.
  if (!riding || R.scene !== 'ride') return { place: from, at: nodes[from] };
  const way = route(from, onMap(act.data.to ?? act.town)).map((id) => nodes[id]);
  return { place: null, at: along(way, activity().progress) };
}
