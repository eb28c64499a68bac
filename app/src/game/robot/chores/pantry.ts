// What becomes of vegetables and tea, once a day: the ramen stand cooks, neighbours buy what is too much, and now and then one of them
// gets some as a present.
import { CONFIG } from '../../../core/config';
import { stDone } from '../../buildings/buildings';
import { R, state } from '../../records';
import { friend } from '../../residents/friendship';
import { journal } from '../../shared/journal';
import { pick } from '../../shared/maths';
import { K } from '../../shared/texts';
import { robotName } from '../name';
import { bedStage, bedsSync, plant, reap } from './beds';

const { ramenVeg, pantryMax, vegSell } = CONFIG.V12;
const PRESENT = { veg: 2, from: 4, every: 3 };

/** In the player's absence nobody sees the robot garden: his day's work is done at once. */
function tendUnseen(): void {
  if (!stDone('garden')) return;
  for (const bed of bedsSync()) {
    if (bedStage(bed) === 'ripe') reap(bed);
    if (bed.crop) continue;
    plant(bed);
    bed.bonus = 1;
  }
}

function present(): void {
  const { pantry } = state.v12;
  const to = pick(state.station?.residents ?? []);
  if (!to || pantry.veg < PRESENT.from || state.day % PRESENT.every) return;
  pantry.veg -= PRESENT.veg;
  friend(to.id, true);
  journal('j12.gift', { name: robotName(), who: K(`p.${to.id}.name`) }, '🎁', 'station');
}

export function pantryDay(): void {
  if (R.catching) tendUnseen();
  const { pantry } = state.v12;
  if (pantry.veg >= 1 && stDone('ramen_stand')) {
    pantry.veg--;
    state.coins += ramenVeg;
  }
  const over = Math.max(0, pantry.veg - pantryMax);
  pantry.veg -= over;
  state.coins += over * vegSell;
  pantry.tea = Math.min(pantry.tea, pantryMax);
  present();
}
