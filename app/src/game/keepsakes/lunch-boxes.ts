// Station lunch boxes: the robot tries each town's own, and in the cities now and then the one of the season.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { type LunchBox, V11 } from '../../data/album';
import { own } from '../../data/lookup';
import { tierFirst } from '../buildings/choice';
import { se4 } from '../clock/season';
import { state } from '../records';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { K, T } from '../shared/texts';
import { onceInTown } from '../town/once-in-town';
import { placeOf } from '../trips/places';

/**
 * Chance of the season's box in a big town, as long as he hasn't eaten it yet.
 */
const SEASONAL = 0.5;
/**
 * Chance that he takes a town's own box again once he knows it.
 */
const AGAIN = 0.15;
const [CHEAPEST, DEAREST] = CONFIG.V11.ekiCost;

const eaten = ({ id }: LunchBox) => own(state.v11.ekiben, id) !== undefined;

/** Writes a lunch box into the book; its first day stays. */
export function ate(id: string): void {
  state.v11.ekiben[id] ??= state.day;
  // Repeats count here too, so this can exceed the number of boxes in the book.
  state.cnt.ekiben++;
}

function choose(town: string): LunchBox | null {
  const now = se4();
  const seasonal = V11.EKIBEN.find((box) => box.season === now);
  // The draw comes last, so it is made only where the season's box is possible. If it fails, the
  // town's own box still has its turn.
  if (placeOf(town)?.big && seasonal && !eaten(seasonal) && rnd() < SEASONAL) return seasonal;
  const local = V11.EKIBEN.find((box) => box.town === town);
  return local && (!eaten(local) || rnd() < AGAIN) ? local : null;
}

export function ekibenBuy(town: string): string | null {
  const box = choose(town);
  if (!box) return null;
  const coins = rint(CHEAPEST, DEAREST);
  // What must be left after paying, worked out before ate() makes the box a known one. A new box
  // at 6 coins needs 16 in hand; a known one at the same price, with tierFirst() at 100, needs 6 +
  // 80 + 20 = 106.
  const keep = eaten(box) ? 80 + 0.2 * tierFirst() : 10;
  if (state.coins < coins + keep) return null;
  state.coins -= coins;
  ate(box.id);
  journal('j11.eki', { name: robotName(), eki: K(`eki.${box.id}`), coins }, box.icon, 'eki11', { id: box.id });
  onceInTown(() => say('v11.eki.say', { eki: T(`eki.${box.id}`) }, 3.5));
  return box.id;
}
