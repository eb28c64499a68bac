// A letter is taken out of the box, or handed over by the postman: it goes into the collection, and the first of each writer brings a gift.
import { CONFIG } from '../../core/config';
import { type Letter, type LetterGift, POST } from '../../data/letters';
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { checkAch } from '../achievements/achievements';
import { held } from '../economy/costs';
import { earn } from '../economy/income';
import { f22Act, f22Log, f22S } from '../finds/record';
import { ate } from '../keepsakes/lunch-boxes';
import { f22CollCheck } from '../long-collections/sets';
import { photoTrim, takePhoto } from '../photos/album';
import { state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { remark } from '../robot/speech';
import { save } from '../saved-game/save';
import { toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { placeOf } from '../trips/places';
import { closeRound, f22Who, letterOf } from './pool';

const PHOTO = { h: 14, weather: 'clear', mood: 0.8 } as const;

/** A picture of the writer's town, with the writer in it. */
function enclosedPhoto({ id, s, town }: Letter): void {
  if (!placeOf(town)) return;
  const pid = own(PASSENGERS, s) ? s : null;
  state.photos.unshift({ ...takePhoto({ town, spot: 'landmark', scene: 'town', pid }), ...PHOTO, f22: id });
  photoTrim();
}

/** Flower seeds come with a pot to sow them in. */
function seeds(): void {
  const { shop } = f22S();
  shop.own.pot ??= state.day;
  shop.bloom = state.day + CONFIG.FINDS22.bloomDays;
}

const GIVE: { [K in LetterGift['k']]: (gift: Extract<LetterGift, { k: K }>, letter: Letter) => void } = {
  coin: ({ n }) => earn(n),
  herb: ({ n }) => {
    state.res.herb = held('herb') + n;
  },
  seeds,
  eki: ({ id }) => ate(id),
  photo: (_, letter) => enclosedPhoto(letter),
};

/** Hands over what a letter holds. */
function handOver(letter: Letter): void {
  const { gift } = letter;
  if (gift) (GIVE[gift.k] as (gift: LetterGift, letter: Letter) => void)(gift, letter);
}

/** Empties the box; the letter's id, or null without one. */
export function f22LetterGot(inTown = false): string | null {
  const v = f22S();
  const letter = v.box && letterOf(v.box.id);
  v.box = null;
  if (!letter) return null;
  const { id, s } = letter;
  v.lt = f22Act();
  const first = !own(v.letters, id);
  v.letters[id] ??= { d: state.day, d2: 0, n: 0, r: 0, read: 0 };
  const record = v.letters[id];
  Object.assign(record, { n: record.n + 1, d2: state.day, r: v.round ?? 0, read: 0 });
  if (first) handOver(letter);
  closeRound(v);
  const who = f22Who(s);
  journal(inTown ? 'j22.letterTown' : 'j22.letter', { name: robotName(), who: K(who) }, '✉️', 'letter22', { id });
  if (inTown) remark('f22.say.postman', null, 4.5);
  toastMinor('f22.toast.letter', { who: K(who) }, '✉️');
  kick(0.06);
  f22Log('letter', id);
  f22CollCheck();
  checkAch();
  save();
  return id;
}

/** Marks a letter that has come as read; false when it is already. */
export function f22Read(id: string): boolean {
  const record = state.f22 && own(f22S().letters, id);
  if (!record || record.read) return false;
  record.read = 1;
  save();
  return true;
}

export const unreadLetters = () => POST.LETTERS.filter(({ id }) => own(f22S().letters, id)?.read === 0).length;
