// What the robot has kept for a player who comes back after an hour or more: a postcard of a town he has seen meanwhile, the best
// photo of that time, or a small souvenir.
import { now, rnd } from '../../core/chance';
import type { AlbumPhoto, ReturnGift } from '../../core/records/state';
import { V11 } from '../../data/album';
import { isOneOf, own } from '../../data/lookup';
import { state } from '../records';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { townOpen } from '../trips/open-places';
import { visited } from '../trips/places';

const KEPT = 60;
const PHOTO_CHANCE = 0.6;
const AGAIN_CHANCE = 0.4;

type Choice = Pick<ReturnGift, 'k' | 'id' | 'town'>;

const isPostcard = (id: string) => isOneOf(V11.TOWNS, id);
/**
 * Towns come once each, in the order of the recent list; a visit in the very minute of leaving
 * still counts.
 */
const townsSince = (gt: number) => [
  ...new Set(state.v11.recent.filter(({ id, g }) => g >= gt && isPostcard(id)).map(({ id }) => id)),
];

/**
 * Only ids above the last one known at leaving count. A starred photo wins, then one of a
 * landmark, then whichever stands first in the list.
 */
function bestPhoto(since: number): AlbumPhoto | undefined {
  const photos = state.photos.filter((photo) => photo.id > since);
  return photos.find(({ star }) => star) ?? photos.find(({ spot }) => spot === 'landmark') ?? photos[0];
}

/**
 * A town without a card is given with no roll at all. Otherwise the rolls follow one another: with
 * a new photo and a town already carded, the photo has 0.6, the postcard 0.4 of the remaining 0.4,
 * which is 0.16, and a souvenir the last 0.24.
 */
function choose(gt0: number, photo0: number): Choice {
  const { cards, souv } = state.v11;
  const towns = townsSince(gt0);
  const first = towns.find((id) => !own(cards, id));
  if (first) return { k: 'postcard', id: first };
  const photo = bestPhoto(photo0);
  if (photo && rnd() < PHOTO_CHANCE) return { k: 'photo', id: photo.id, town: photo.town };
  if (towns.length && rnd() < AGAIN_CHANCE) return { k: 'postcard', id: pick(towns)! };
  // Missing souvenirs go first; once he has given them all, any may come again.
  const unseen = V11.SOUV.filter((id) => !own(souv, id));
  return { k: 'souv', id: pick(unseen.length ? unseen : V11.SOUV)! };
}

function keep({ k, id }: Choice): void {
  const { cards, souv } = state.v11;
  // A repeated postcard keeps the day of the first one, while souvenirs are counted.
  if (k === 'postcard') cards[id] ??= state.day;
  else if (k === 'souv') souv[id] = (souv[id] ?? 0) + 1;
  else {
    const photo = state.photos.find((one) => one.id === id);
    // The star also puts this photo ahead in bestPhoto for as long as it counts as new.
    if (photo) Object.assign(photo, { star: true, gift: 1 });
  }
}

const ICON = { photo: '📸', postcard: '💌' };

function itemOf({ k, id, town }: Choice) {
  if (k === 'souv') return K(`souv.${id}`);
  if (k === 'postcard') return K(`town.${id}`);
  return town ? K('j11.gift.of', { town: K(`town.${town}`) }) : '';
}

function tell(choice: Choice): void {
  const { k, id } = choice;
  const icon = k === 'souv' ? own(V11.SOUV_ICON, id) : ICON[k];
  journal(`j11.gift.${k}`, { name: robotName(), item: itemOf(choice) }, icon, 'gift11', { gift: k, id });
}

/**
 * The choice must be made before this runs, since keep changes the cards and counts it is based
 * on. The newest gift stands first, so cutting the list to 60 drops the oldest.
 */
function give(choice: Choice, mark: Pick<ReturnGift, 'focus'> = {}): ReturnGift {
  const gift: ReturnGift = { ...choice, d: state.day, at: now(), ...mark };
  const { gifts } = state.v11;
  keep(choice);
  gifts.unshift(gift);
  if (gifts.length > KEPT) gifts.length = KEPT;
  tell(choice);
  return gift;
}

/** `gt0` and `photo0`: game minute and last photo when the player left. */
export const v11Gift = (gt0: number, photo0: number): ReturnGift => give(choose(gt0, photo0));

/** For so many work stretches: a postcard of a town he has seen that has none yet, else a souvenir. */
export function focusKeepsake() {
  // Absence plays no part here, and neither do photos or chance rolls between kinds: an open,
  // visited town without a card always comes before a souvenir. The gift is stored with its focus
  // mark, and the caller gets the text key and icon to show.
  const { cards, souv } = state.v11;
  const towns = V11.TOWNS.filter((id) => townOpen(id) && visited(id) && !own(cards, id));
  if (towns.length) {
    const id = pick(towns)!;
    give({ k: 'postcard', id }, { focus: 1 });
    return { k: 'postcard', id, key: `town.${id}`, icon: ICON.postcard };
  }
  const unseen = V11.SOUV.filter((id) => !own(souv, id));
  const id = pick(unseen.length ? unseen : V11.SOUV)!;
  give({ k: 'souv', id }, { focus: 1 });
  return { k: 'souv', id, key: `souv.${id}`, icon: V11.SOUV_ICON[id] };
}
