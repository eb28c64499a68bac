// The plan of a building site: what materials lie there, in which piles, and where piles, saw horse and cart stand. It follows
// from the content and never changes; how much is left on the piles is in piles.ts.
import { STB } from '../../../data/buildings';
import { isOneOf, own } from '../../../data/lookup';
import { type PileKind, type SitePhase, V16 } from '../../../data/sites';
import { V8 } from '../../../data/wards';
import type { Amounts } from '../../economy/costs';
import { clamp } from '../../shared/maths';

export type SiteKind = 'building' | 'ward';
export interface Spot {
  x: number;
  z: number;
}

export interface SitePlan {
  kind: SiteKind;
  id: string;
  x: number;
  /** Toward the middle of the station. */
  side: 1 | -1;
  /** The full count of each pile. */
  base: Record<PileKind, number>;
  /** The piles that there are. */
  kinds: PileKind[];
  piles: Partial<Record<PileKind, Spot>>;
  /** Which phases use up a pile, and which share of it each takes. */
  cons: Record<PileKind, Partial<Record<SitePhase, number>>>;
  roof: boolean;
  saw: Spot;
  cart: Spot;
}

const { PILES, CONS, CONS_STONE, NOROOF, Z, pileOff, pileGap, sawOff, cartGap } = V16;
const [LEFT, RIGHT] = [4, 176];

/** A whole pixel at the station. */
export const onGround = (x: number) => clamp(Math.round(x), LEFT, RIGHT);

const pile = (n: number, least: number, most: number) => clamp(Math.round(n), least, most);

function fullPiles(m: Amounts, kind: SiteKind, roof: boolean): Record<PileKind, number> {
  const of = (id: string) => m[id] ?? 0;
  const wood = of('wood') + of('cedar') + of('bamboo') / 2;
  const paper = of('washi') + of('ofuda');
  const special = (of('lantern_stone') ? 2 : 0) + (of('bronze') ? 1 : 0);
  return {
    plank: wood ? pile(2 + 0.6 * wood, 2, 9) : 0,
    log: wood ? pile(1 + wood / 3, 1, 5) : 0,
    stone: pile(1 + 0.6 * of('stone') + special, 1, 8),
    tile: roof ? pile(3 + 1.5 * of('tile') + 0.15 * wood, 3, 9) : 0,
    paper: paper ? clamp(1 + paper, 2, 5) : 0,
    paint: kind === 'ward' ? 1 : 2,
  };
}

function makePlan(kind: SiteKind, id: string): SitePlan | null {
  const content = kind === 'ward' ? own(V8.WARDS, id) : own(STB, id);
  if (!content) return null;
  const { m, x } = content;
  const side = x < 90 ? 1 : -1;
  const roof = !isOneOf(NOROOF, id);
  const base = fullPiles(m, kind, roof);
  const kinds = PILES.filter((k) => base[k] > 0);
  const spot = (distance: number, z: number): Spot => ({ x: onGround(x + side * distance), z });
  return {
    kind,
    id,
    x,
    side,
    base,
    kinds,
    piles: Object.fromEntries(kinds.map((k, i) => [k, spot(pileOff + i * pileGap, Z.pile)])),
    cons: base.plank ? CONS : { ...CONS, stone: CONS_STONE },
    roof,
    saw: spot(sawOff, Z.saw),
    cart: spot(pileOff + kinds.length * pileGap + cartGap, Z.cart),
  };
}

/** By kind and id: a ward and a building may bear the same name. */
const plans = { building: new Map<string, SitePlan | null>(), ward: new Map<string, SitePlan | null>() };

/** Null when the content doesn't know the id. */
export function sd16(kind: SiteKind, id: string): SitePlan | null {
  let plan = plans[kind].get(id);
  if (plan === undefined) {
    plan = makePlan(kind, id);
    plans[kind].set(id, plan);
  }
  return plan;
}
