// How each kind of passer-by dresses: body, clothes, hair and things, by season and by the dice of the one person.
// Who walks where is in places.ts; keeping two people of a crowd apart is crowd.ts's.
import type { BodyId } from '../look';
import type { Archetype } from './places';

/** The dice of one person: the same number always falls the same way. */
interface Dice {
  /**
   * Asking again with the same number gives the same value, so a rule can split one roll into
   * bands that exclude each other. pick rolls with the same numbers as h, so a number used for
   * both ties the two choices together. The rules take h and pick out by destructuring, so neither
   * may rely on "this".
   */
  h(n: number): number;
  pick<T>(list: readonly T[], n: number): T;
  season: string;
  /** Yukata are worn here in summer. */
  yukata: boolean;
}

/**
 * Starts from the defaults in dress and is changed in place by one rule. What a rule leaves alone
 * keeps its default.
 */
interface Clothes {
  body: BodyId;
  hair: string;
  outfit: string;
  color: string;
  acc: string[];
}

const WARM = ['beige', 'khaki', 'navy', 'brown', 'grey', 'plum', 'indigo'];
const BRIGHT = ['red', 'blue', 'green', 'orange', 'teal', 'pink', 'yellow', 'sky', 'purple'];
const COOL = ['white', 'sky', 'beige', 'pink', 'yellow', 'teal'];

/**
 * Roll 3 is used for nothing else in these rules, so the choice of list stays independent of the
 * pick from it. The second list names "short" twice to make it more likely.
 */
const hairList = (d: Dice) =>
  d.h(3) < 0.5 ? ['short', 'bob', 'ponytail', 'long', 'bun', 'spiky'] : ['short', 'short', 'spiky', 'bob', 'long'];

function farmer({ h, pick, season }: Dice, p: Clothes): void {
  const winter = season === 'winter';
  if (h(4) < 0.4) p.body = 'elder';
  p.outfit = 'farm';
  p.color = pick(['indigo', 'navy', 'olive', 'brown'], 5);
  p.hair = !winter && h(6) < 0.7 ? 'kasa' : 'towel';
  // Reads the hair chosen just above, so it must come after it. In winter no farmer wears the
  // kasa, so there the elders all reach this roll.
  if (p.body === 'elder' && p.hair === 'towel' && h(7) < 0.4) p.hair = 'gray';
  p.acc.push('boots');
  // One roll, three outcomes: below 0.45 a kago, from there to 0.75 a hoe, above that neither. A
  // roll of 0.6 gives the hoe, and nobody carries both.
  if (h(8) < 0.45) p.acc.push('kago');
  else if (h(8) < 0.75) p.acc.push('hoe');
  if (winter) p.acc.push('scarf');
}

function fisher({ h, pick, season }: Dice, p: Clothes): void {
  if (h(4) < 0.45) p.body = 'elder';
  p.outfit = h(5) < 0.7 ? 'work' : 'hanten';
  p.color = pick(['navy', 'indigo', 'grey', 'teal'], 6);
  p.hair = h(7) < 0.5 ? 'towel' : 'cap';
  p.acc.push('boots');
  if (season === 'winter') p.acc.push('scarf');
}

function monk({ h, pick }: Dice, p: Clothes): void {
  p.outfit = 'monk';
  p.color = pick(['black', 'grey', 'brown'], 5);
  p.hair = h(6) < 0.45 ? 'ajiro' : 'bald';
  p.acc.push(h(7) < 0.5 ? 'staff' : 'beads');
}

function office({ h, pick, season }: Dice, p: Clothes): void {
  const winter = season === 'winter';
  // Roll 5 counts in winter only; in the other seasons the outfit is a suit whatever it shows.
  p.outfit = winter && h(5) < 0.6 ? 'coat' : 'suit';
  p.color = pick(['navy', 'grey', 'black', 'beige'], 6);
  p.hair = pick(['short', 'short', 'bob', 'long', 'bun'], 7);
  p.acc.push('bag');
  if (h(8) < 0.3) p.acc.push('glasses');
  if (winter && h(9) < 0.5) p.acc.push('scarf');
  // Everybody in the office crowd wears a mask in the rainy season, about one in seven in spring,
  // and nobody in the rest of the year.
  if (season === 'rainy' || (season === 'spring' && h(10) < 0.15)) p.acc.push('mask');
}

function student({ h, pick, season }: Dice, p: Clothes): void {
  const child = h(4) < 0.35;
  p.body = child ? 'child' : 'teen';
  p.outfit = 'school';
  p.color = 'navy';
  p.hair = pick(
    child ? ['short', 'pigtails', 'bob', 'cap', 'spiky'] : ['short', 'long', 'ponytail', 'bob', 'spiky'],
    5,
  );
  if (season === 'winter') p.acc.push('scarf');
  if (!child && h(6) < 0.4) p.acc.push('bag');
  // Roll 6 serves both ages: it gives a teen the bag and sends a child out in summer. Past this
  // line there are only children in summer, whose uniform, colour and hair are overwritten. Their
  // list of things is still empty here, so the net is all they carry.
  if (!child || season !== 'summer' || h(6) >= 0.5) return;
  p.outfit = 'jacket';
  p.color = pick(BRIGHT, 7);
  p.hair = h(8) < 0.5 ? 'hat' : 'cap';
  p.acc.push('net');
}

/**
 * No dice are thrown, so all staff of one season come out identical, whatever the salt. In a crowd
 * they differ only by the marks that crowd.ts adds.
 */
function staff({ season }: Dice, p: Clothes): void {
  const winter = season === 'winter';
  p.outfit = winter ? 'coat' : 'suit';
  p.color = 'navy';
  p.hair = 'ekiin';
  if (winter) p.acc.push('scarf');
}

function elder({ h, pick, season }: Dice, p: Clothes): void {
  p.body = 'elder';
  if (season === 'summer') {
    p.outfit = pick(['yukata', 'apron', 'cardigan', 'work'], 6);
    p.color = pick(COOL, 7);
    if (h(8) < 0.5) p.acc.push('fan');
  } else if (season === 'winter') {
    p.outfit = pick(['haori', 'hanten', 'coat'], 6);
    p.color = pick(['plum', 'indigo', 'brown', 'maroon', 'navy'], 7);
    p.acc.push('scarf');
  } else {
    p.outfit = pick(['cardigan', 'kimono', 'apron', 'jacket'], 6);
    p.color = pick(WARM, 7);
  }
  p.hair = pick(['gray', 'bun', 'gray', 'bald', 'hat'], 5);
  // At most one aid each, from a single roll: cane below 0.35, basket below 0.5, cart below 0.66,
  // otherwise nothing. A roll of 0.55 gives the cart.
  if (h(9) < 0.35) p.acc.push('cane');
  else if (h(9) < 0.5) p.acc.push('basket');
  else if (h(9) < 0.66) p.acc.push('cart');
}

function merchant({ h, pick, season }: Dice, p: Clothes): void {
  if (h(4) < 0.25) p.body = 'elder';
  // Winter fixes the outfit without using roll 5; colour and hair have their own numbers and are
  // not shifted by that.
  if (season === 'winter') p.outfit = 'hanten';
  else p.outfit = pick(season === 'summer' ? ['apron', 'work', 'yukata'] : ['apron', 'hanten', 'work'], 5);
  p.color = pick(['indigo', 'navy', 'red', 'brown', 'green'], 6);
  p.hair = pick(['towel', 'hachimaki', 'short', 'bun', 'hachimaki', 'cap'], 7);
}

function hiker({ h, pick, season }: Dice, p: Clothes): void {
  p.outfit = season === 'winter' ? 'coat' : 'jacket';
  p.color = pick(BRIGHT, 5);
  p.hair = season === 'summer' ? 'hat' : pick(['cap', 'short', 'ponytail'], 6);
  p.acc.push('backpack');
  if (h(7) < 0.5) p.acc.push('staff');
  if (season === 'winter') p.acc.push('scarf');
}

/**
 * Dresses as a hiker and then drops the staff, keeping the backpack and the winter scarf. The body
 * can be set first because hiker never touches it or roll 4.
 */
function cyclist(d: Dice, p: Clothes): void {
  if (d.h(4) < 0.3) p.body = 'teen';
  hiker(d, p);
  p.acc = p.acc.filter((thing) => thing !== 'staff');
}

/**
 * Sets no outfit, so the jacket from dress stays in every season.
 */
function surfer({ pick, season }: Dice, p: Clothes): void {
  p.color = pick(['sky', 'teal', 'yellow'], 5);
  p.hair = pick(['long', 'short', 'ponytail'], 6);
  if (season !== 'winter') p.acc.push('board');
}

function touristInYukata({ h, pick }: Dice, p: Clothes): void {
  p.outfit = 'yukata';
  p.color = pick(['indigo', 'pink', 'navy', 'white', 'plum', 'sky'], 6);
  p.hair = pick(['bun', 'short', 'bun', 'ponytail'], 7);
  // Exactly one thing in hand: a fan below 0.45, a kingyo below 0.72, a bag above. The second test
  // uses the same roll, so it only sees values from 0.45 up.
  if (h(8) < 0.45) p.acc.push('fan');
  else p.acc.push(h(8) < 0.72 ? 'kingyo' : 'bag');
}

function tourist(d: Dice, p: Clothes): void {
  const { h, pick, season } = d;
  const [summer, winter] = [season === 'summer', season === 'winter'];
  if (h(4) < 0.12) p.body = 'elder';
  else if (h(4) < 0.22) p.body = 'child';
  // The yukata replaces the rest of the rule: returning early keeps camera, backpack and balloon
  // away from it. Children may wear one, elders may not.
  if (summer && d.yukata && p.body !== 'elder' && h(5) < 0.45) {
    touristInYukata(d, p);
    return;
  }
  // Summer and the rainy season match neither branch and keep the default jacket.
  if (winter) p.outfit = 'coat';
  else if (season === 'spring' || season === 'autumn') p.outfit = pick(['jacket', 'cardigan', 'coat'], 5);
  p.color = pick(winter ? WARM : BRIGHT, 6);
  p.hair = pick(summer ? ['hat', 'cap', 'ponytail', 'bob'] : hairList(d), 7);
  if (p.body === 'child') {
    if (h(8) < 0.6) p.acc.push('balloon');
    else p.acc.push(summer ? 'net' : 'backpack');
  } else {
    p.acc.push(h(8) < 0.55 ? 'camera' : 'bag');
    if (h(9) < 0.4) p.acc.push('backpack');
  }
  if (winter) p.acc.push('scarf');
}

function local(d: Dice, p: Clothes): void {
  const { h, pick, season } = d;
  const summer = season === 'summer';
  if (h(4) < 0.15) p.body = 'teen';
  // Unlike the tourist's yukata this one does not return, so hair is still picked below and a bag
  // or basket may join the fan.
  if (summer && d.yukata && h(5) < 0.25) {
    p.outfit = 'yukata';
    p.color = pick(['indigo', 'navy', 'white', 'pink'], 6);
    p.acc.push('fan');
  } else if (season === 'winter') {
    p.outfit = pick(['coat', 'coat', 'hanten', 'haori'], 5);
    p.color = pick(WARM, 6);
    p.acc.push('scarf');
  } else {
    p.outfit = pick(summer ? ['jacket', 'apron', 'cardigan'] : ['jacket', 'cardigan', 'apron', 'coat'], 5);
    // Both lists are joined before the pick, so each entry weighs the same. In summer sky, pink,
    // yellow and teal stand in both and are twice as likely as the others.
    p.color = pick([...(summer ? COOL : WARM), ...BRIGHT], 6);
  }
  p.hair = pick(hairList(d), 7);
  if (h(8) < 0.3) p.acc.push('bag');
  else if (h(8) < 0.45) p.acc.push('basket');
}

/**
 * The Record type demands a rule for every archetype, so a new kind without one does not compile.
 */
const RULES: Record<Archetype, (d: Dice, p: Clothes) => void> = {
  office,
  student,
  tourist,
  local,
  elder,
  staff,
  merchant,
  monk,
  surfer,
  hiker,
  fisher,
  farmer,
  cyclist,
};

export function dress(arch: Archetype, dice: Dice): Clothes {
  // Made anew on each call, the list of things included, because the rules push into it; a shared
  // default would collect the things of everybody dressed before.
  const clothes: Clothes = { body: 'adult', hair: 'short', outfit: 'jacket', color: 'blue', acc: [] };
  RULES[arch](dice, clothes);
  return clothes;
}
