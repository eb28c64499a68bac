// The end of a story: what it brings, and the keepsake that stays at the station.
import { CONFIG } from '../../core/config';
import { ARC_GIFT, type ArcId } from '../../data/arcs';
import { season } from '../clock/season';
import { held } from '../economy/costs';
import { photoTrim } from '../photos/album';
import { radioUnlock } from '../radio-waves/waves';
import { state } from '../records';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { regionOf } from '../trips/places';
import { arcOf, arcS } from './arcs';

const TEA = 6;

function reward(id: ArcId): void {
  const { rep, fish = 0, coins = 0 } = CONFIG.V13.arcEnd[arcOf(id).end]!;
  state.rep += rep;
  state.coins += coins;
  if (fish) state.res.fish = held('fish') + fish;
  if (id !== 'chaya') return;
  const { pantry } = state.v12;
  pantry.tea = Math.max(pantry.tea, Math.min(CONFIG.V12.pantryMax, pantry.tea + TEA));
}

/** The last picture of the story: she and he before the shrine in Kyoto. */
function photo(id: ArcId): void {
  const { robot, train, day, photos } = state;
  photos.unshift({
    id: ++state.phid,
    d: day,
    h: 15,
    town: 'kyoto',
    spot: 'landmark',
    scene: 'town',
    region: regionOf('kyoto'),
    weather: 'clear',
    season: season(),
    pid: null,
    wear: { ...robot.wear },
    paint: robot.paint,
    tier: train.tier,
    mood: 0.9,
    star: true,
    arc: id,
    look: arcOf(id).look,
  });
  photoTrim();
}

export function arcEnd(id: ArcId): void {
  const { gifts } = state.v13;
  const { end } = arcOf(id);
  const arc = arcS(id);
  arc.st = 'done';
  arc.done = state.day;
  reward(id);
  const gift = ARC_GIFT[id];
  if (!gifts.includes(gift)) gifts.push(gift);
  if (end === 'photo') photo(id);
  const vars = { t: K(`v13.arc.${id}.t`), end: K(`v13.arc.${id}.end`), gift: K(`v13.gift.${gift}`), name: robotName() };
  journal('j13.arcEnd', vars, '🎁', 'story13', { arc: id, end, gift });
  state.pending.push({ type: 'arc13', arc: id });
  if (gifts.length === 1) radioUnlock('arc');
}
