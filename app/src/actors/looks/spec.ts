// Everything the poses and painters need of a person, worked out once from the look: proportions, palette, kind of
// garment, the things carried out of sight, gait and habits.
import { lookParts, NAMED, type ResolvedLook } from '../../art/looks/resolve';
import { own } from '../../data/lookup';
import type { BodyId, Gait, Look, PersonSpec } from '../look';
import type { HabitId, SeatedActId } from '../person/vocabulary';
import { dk, hash, hexText, lt, lum, mix } from '../tones';
import { PBODY } from './body';

/**
 * Besides the hair itself this decides between sailor suit and stand collar, and whether a
 * cardigan goes with a skirt.
 */
const LONG_HAIR = ['long', 'bun', 'bob', 'ponytail', 'pigtails'];
const ROBES = ['yukata', 'kimono', 'monk', 'haori'];
const IDLERS = ['office', 'student', 'tourist', 'local'];

/**
 * One map for each person, filled by thingsOf, added to by pack and then read by gait, habits and
 * seated acts. It ends up in the spec itself.
 */
type Things = Map<string, 1 | 2>;
interface Garments {
  top: string;
  pants: string;
  shoe: string;
  sock: string | null;
}

/** Lower garment and shoes of each outfit; what is missing follows the main colour. */
function clothes(out: string, c: string, seed: number, longHair: boolean): Partial<Garments> {
  switch (out) {
    case 'suit':
      return { pants: dk(c, 0.12), shoe: '#1e1a22' };
    case 'jacket':
      // Two seeds in three get the first colour: 7 leaves 1 and takes it, 6 leaves 0 and takes the
      // second.
      return { pants: seed % 3 ? '#3e5e92' : '#5a5048', shoe: '#ece6dc' };
    case 'work':
      return { pants: dk(c, 0.1), shoe: '#6a4a32' };
    case 'apron':
      return { pants: '#3a3a46' };
    case 'coat':
      return { pants: '#34343e', shoe: '#3a2a24' };
    case 'hanten':
      return { pants: '#4a4440', shoe: '#5a4a3e' };
    case 'cardigan':
      return { pants: longHair ? mix(c, '#e8e0d0', 0.55) : '#5a5450', shoe: '#6a4a3a' };
    case 'farm':
      return { pants: dk(c, 0.18), shoe: '#2e3436' };
    // School clothes and the robes land here and add nothing; garments fills them from its
    // defaults or from a uniform.
    default:
      return {};
  }
}

const STAND_COLLAR = { top: '#1c1c28', pants: '#1c1c28', shoe: '#2a1e1a' };
const SAILOR = { top: '#f6f4ee', pants: '#283a72', sock: '#283a72', shoe: '#3a2620' };
const PRIMARY = { top: '#f6f4ee', pants: '#2e3e6e', sock: '#f6f4ee', shoe: '#e85a4a' };

function garments({ out, seed }: ResolvedLook, c: string, body: BodyId, longHair: boolean, acc: Things) {
  const child = body === 'child';
  const uniform = out === 'school' ? (child ? PRIMARY : longHair ? SAILOR : STAND_COLLAR) : {};
  // Later spreads win: the defaults first, then the outfit, then the uniform. An outfit that names
  // no shoe, like the apron, so keeps the default one.
  const worn: Garments = {
    top: c,
    pants: dk(c, 0.25),
    shoe: '#2e2630',
    sock: null,
    ...clothes(out, c, seed, longHair),
    ...uniform,
  };
  if (child && out === 'jacket') worn.shoe = seed % 2 ? '#e85a4a' : '#4a8ad8';
  // Comes last because boots replace the shoes of any outfit, also the coloured ones of a child in
  // a jacket.
  if (acc.has('boots')) worn.shoe = '#3a5a3e';
  return worn;
}

function umbrellaColour(given: string | null | undefined, seed: number): string {
  if (given === 'clear') return given;
  const named = own(NAMED, given);
  if (named) return named;
  if (given && /^(#|rgb)/.test(given)) return hexText(given);
  // Reached when no colour is given, and also when the given one is neither a known name nor
  // written as # or rgb. Seed 7 leaves 2 and gives "#2a4a7a"; "clear" stands twice and so falls to
  // two seeds in five.
  return ['clear', '#c8343e', '#2a4a7a', 'clear', '#e8c040'][seed % 5];
}

/**
 * What pack, gaitOf, idleHabits and seatedActs share. Its own(n) is the person's dice and, where
 * destructured, hides the imported lookup of the same name.
 */
interface Person {
  body: BodyId;
  out: string;
  hs: string;
  arch: string | null | undefined;
  acc: Things;
  robe: boolean;
  /** A number from 0 to 1 that is this person's own. */
  own(n: number): number;
}

function pack({ body, out, arch, acc, robe, own }: Person): void {
  const idler = (!arch || IDLERS.includes(arch)) && body !== 'child' && body !== 'elder' && !robe;
  // Both tests use the same roll: at 0.5 a teen has a phone and a grown-up idler has none.
  // Somebody without an archetype counts as an idler if body and clothes allow it.
  const phone = (idler && own(1) < 0.42) || (body === 'teen' && own(1) < 0.7);
  const reader = arch === 'student' || out === 'suit' || body === 'elder';
  // Only what is missing is added, so a thing already shown is never turned into a hidden one.
  if (phone && !acc.has('phone')) acc.set('phone', 2);
  if (reader && own(2) < 0.4 && !acc.has('book')) acc.set('book', 2);
  if (own(3) < 0.45 && !acc.has('bento')) acc.set('bento', 2);
}

/**
 * Must run after pack, since a phone carried out of sight counts here too. The old swing their
 * arms by a fixed 0.35, others by 0.45 to 0.9, and a robe cuts that to 0.6 of it: an elder in a
 * kimono gets 0.21.
 */
function gaitOf({ body, out, arch, acc, robe, own }: Person): Gait {
  const old = body === 'elder';
  const handsFull = ['umbrella', 'basket', 'kago', 'hoe'].some((thing) => acc.has(thing));
  return {
    lift: old ? 1 : 2,
    swing: (old ? 0.35 : 0.45 + own(4) * 0.45) * (robe ? 0.6 : 1),
    bob: old ? 0 : 1,
    hop: body === 'child' ? 1 : 0,
    lean: out === 'suit' || arch === 'office' ? 1 : 0,
    pocket: body === 'teen' && own(5) < 0.35 && !handsFull,
    phone: acc.has('phone') && (body === 'teen' || arch === 'office') && own(6) < 0.35,
  };
}

/**
 * A habit's chance is its share of the list. An adult with short hair, a jacket and nothing but a
 * phone gets 11 entries, 3 of them the phone.
 */
function idleHabits({ body, out, hs, acc }: Person): HabitId[] {
  const old = body === 'elder';
  const child = body === 'child';
  const list: HabitId[] = ['breathe', 'breathe', 'shift', 'look', 'look'];
  const add = (when: boolean, ...habits: HabitId[]) => when && list.push(...habits);
  add(!old, 'stretch');
  add(true, 'yawn');
  add(['long', 'bob', 'ponytail'].includes(hs) && !acc.has('umbrella'), 'hair', 'hair');
  add(acc.has('glasses'), 'glasses', 'glasses');
  add(acc.has('phone') && !old, 'phone', 'phone', 'phone');
  add(out === 'suit' || out === 'coat', 'watch');
  add(acc.has('fan'), 'fan', 'fan');
  add(acc.has('camera'), 'camera', 'camera');
  add(old, 'back', 'back');
  add(acc.has('bag') || acc.has('backpack') || (child && out === 'school'), 'bag');
  add(!child && !acc.has('cart'), 'peer');
  // Reading on one's feet needs a book that is shown; the one pack hides is read only when seated.
  add(acc.get('book') === 1, 'read');
  return list;
}

/**
 * Hidden things count as much as shown ones here, which is what pack adds book and bento for. An
 * elder without any things has 10 entries, 3 of them the window.
 */
function seatedActs({ body, out, acc }: Person): SeatedActId[] {
  const old = body === 'elder';
  const list: SeatedActId[] = ['rest', 'window', 'window', 'doze', 'chat', 'chat'];
  const add = (when: boolean, ...acts: SeatedActId[]) => when && list.push(...acts);
  add(acc.has('book'), 'read', 'read');
  add(acc.has('phone') && !old, 'phone', 'phone', 'phone');
  add(acc.has('bento'), 'bento', 'bento');
  add(true, 'drink');
  add(acc.has('fan') || out === 'yukata', 'fan');
  add(old, 'doze', 'knit', 'window');
  add(body === 'child', 'window', 'bento', 'chat');
  return list;
}

function thingsOf(words: readonly string[]): Things {
  // Empty words and "none" are dropped, and a word given twice is kept once.
  const acc: Things = new Map(words.filter((word) => word && word !== 'none').map((word) => [word, 1]));
  // A trolley is pushed with the arm that holds a cane; no stick is drawn.
  if (acc.has('cart') && !acc.has('cane')) acc.set('cane', 2);
  return acc;
}

function tones(parts: ResolvedLook) {
  // Brings the colours into one notation first, because the shades are worked out from them and
  // the spec promises "#rrggbb" throughout.
  const [c, hc, skin] = [parts.c, parts.hc, parts.skin].map(hexText);
  return {
    c,
    cL: lt(c, 0.25),
    cD: dk(c, 0.3),
    hc,
    hcL: lt(hc, 0.22),
    hcD: dk(hc, 0.3),
    skin,
    skinL: lt(skin, 0.35),
    skinD: hexText(parts.skinD),
    brow: dk(hc, lum(hc) > 150 ? 0.35 : 0.15),
    lip: mix(skin, '#a8323e', 0.55),
  };
}

/**
 * The seed must be a whole number from 0 up, or the index misses the list. Lists of equal length
 * move together: seed 10 takes the third iris and the third bag colour, but the first of the five
 * scarves.
 */
const pickBy = (seed: number, list: readonly string[]) => list[seed % list.length];

function makeSpec(look: Look): PersonSpec {
  const parts = lookParts(look);
  const { body, out, hs, seed } = parts;
  const colours = tones(parts);
  const { c } = colours;
  const acc = thingsOf(parts.acc);
  const longHair = LONG_HAIR.includes(hs);
  const [school, child] = [out === 'school', body === 'child'];
  const robe = ROBES.includes(out);
  const worn = garments(parts, c, body, longHair, acc);
  const lc = out === 'haori' ? pickBy(seed, ['#4a4a54', '#5a4a3e', '#3e4a5a', '#6a5e52']) : null;
  const person: Person = { body, out, hs, arch: look.arch, acc, robe, own: (n) => hash(seed * 1.731 + n * 9.17) };
  // Adds to the same map that goes into the spec, so it has to come before gait, habits and seated
  // acts are worked out below.
  pack(person);
  return {
    B: PBODY[body],
    body,
    out,
    hs,
    seed,
    ...colours,
    acc,
    robe,
    elem: school && child,
    sailor: school && !child && longHair,
    gak: school && !child && !longHair,
    skirt: longHair && (school || out === 'cardigan'),
    ...worn,
    topL: lt(worn.top, 0.2),
    topD: dk(worn.top, 0.3),
    pantsD: dk(worn.pants, 0.3),
    shoeL: lt(worn.shoe, 0.35),
    lc,
    lcD: lc && dk(lc, 0.3),
    v: robe ? 1 : PBODY[body].v,
    obi: out === 'kimono' ? '#eabc4c' : lum(c) > 150 ? '#2a3a6a' : '#e8c040',
    umb: umbrellaColour(look.umbrella, seed),
    iris: pickBy(seed, ['#2a1e22', '#3a2618', '#2a2232', '#4a2e1e']),
    patt: (seed >> 2) % 3,
    scarf: pickBy(seed, ['#c8343e', '#e8b040', '#3a6ab0', '#5a9a5a', '#e8e0d0']),
    bagc: pickBy(seed, ['#7a4a2a', '#3a3a46', '#a8483a', '#5a6a3a']),
    g: gaitOf(person),
    idle: idleHabits(person),
    sits: seatedActs(person),
  };
}

/**
 * Nothing is ever removed, so a spec lives as long as the module.
 */
const specs = new Map<string, PersonSpec>();

/** The spec of a look, worked out once for each key. */
export function personSpec(look: Look, key: string): PersonSpec {
  // The first look to arrive with a key settles the spec, and later ones with that key are not
  // read. All callers get the same object, so none may change it.
  let spec = specs.get(key);
  if (!spec) {
    spec = makeSpec(look);
    specs.set(key, spec);
  }
  return spec;
}
