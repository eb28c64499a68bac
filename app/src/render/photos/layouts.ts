// Which layout's painter takes a photo.
import type { PageCanvas } from '../../art/canvas';
import type { View } from '../../core/records/view';
import { cleanPicture } from '../frame';
import { mode } from '../page/fit';
import { page } from '../surface';
import { robotDraw } from '../traces';
import { inTheOpen } from './nature';
import { widePolaroid, wideShot } from './strip';
import { polaroid, SKY_ROWS, TO_FEET, tallShot } from './tall';

/** Where the picture is cut out when he isn't in it. */
const MIDDLE = 250;

/** Whether the frame shows the place at which he takes a photo: from the train the view lies behind it, and in the open he stands elsewhere. */
function showsPlace(view: View): boolean {
  return !view.walk || (view.scene === 'town' && !inTheOpen(view));
}

/** A polaroid of the last frame, around the robot; with `sky`, also of what is in the sky. Null where it wouldn't show what it is of. */
export function photo(view?: View | null, sky = false): PageCanvas | null {
  if (view && !showsPlace(view)) return null;
  const picture = cleanPicture(view ?? undefined);
  if (mode === 'wide') return widePolaroid();
  return polaroid(picture, robotDraw.y === null ? MIDDLE : robotDraw.y + TO_FEET, sky ? SKY_ROWS : undefined);
}

/** The player's picture of the scene; null before there is one. */
export function shot(view: View | null, pageColour = '#111113'): PageCanvas | null {
  if (!page) return null;
  if (mode === 'wide') return wideShot(view, pageColour);
  const picture = cleanPicture(view ?? undefined);
  return picture && tallShot(picture, view, pageColour);
}
