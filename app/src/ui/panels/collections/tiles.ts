// The panel's pictures, each painted once: fifty finds and six rewards, anew at every press, would cost too much.
import { QM } from '../../../core/qm';
import type { Find } from './view';

const kept = new Map<string, HTMLCanvasElement>();

/** Null where there is no picture; the rest of its row stands without it. */
function once(key: string, paint: () => HTMLCanvasElement | undefined): HTMLCanvasElement | null {
  const known = kept.get(key);
  if (known) return known;
  try {
    const picture = paint();
    if (!picture) return null;
    picture.ariaHidden = 'true';
    kept.set(key, picture);
    return picture;
  } catch {
    return null;
  }
}

/** The card and the grid show the same find at a time, so each has a picture of its own. */
export const findTile = (find: Find, place: 'grid' | 'card') =>
  once(`${place}|${find.id}|${!find.e}`, () => {
    const { id, act, ov } = find;
    return QM.F22Art?.icon({ id, act: act ?? undefined, ov }, !find.e, 30, 26);
  });

export const rewardTile = (id: string) => once(`reward|${id}`, () => QM.F22Art?.rewardIcon(id, 22, 24));
