// How wide the strip's world is in each scene.
import type { View } from '../../core/records/view';
import { cutWorld } from '../interior/cutaway/boxes';
import { paint } from '../paint';
import { STREET } from '../town/wide/layout';
import { WIDE } from './metrics';
import { stationLayout } from './station/layout';
import { ownLayout } from './trains/layout';

const WIDEST = 4000;

const trainLength = (view: View) => (view.trainState ? ownLayout(view.trainState).len : 0);

/** Width of a scene's world; for the station this lays it out. */
export function worldW(view: View, scene: string): number {
  const { iw } = WIDE;
  let w = iw;
  if (scene === 'station' || scene === 'night') w = paint(stationLayout, view)?.ww ?? iw;
  else if (scene === 'ride') w = Math.max(iw, trainLength(view) + 90);
  else if (scene === 'car') w = Math.max(iw, paint(cutWorld, view.trainState) ?? 0);
  else if (scene === 'town') w = Math.max(iw, trainLength(view) + STREET);
  return Math.min(WIDEST, Math.ceil(w));
}
