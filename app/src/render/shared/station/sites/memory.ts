// What the renderer remembers of each building site from frame to frame: when its building stood, when the ribbon was cut, where
// he has leaned his ladders. It also keeps the site's pictures at hand, so that no frame asks for them by name.
import { clamp } from '../../../../art/kit';
import { s16 } from '../../../../art/station/site';
import type { SiteProp } from '../../../../art/station/site/piles';
import type { SiteRef } from '../../../../art/station/site/reference';
import type { SiteStage } from '../../../../art/station/site/stages';
import type { SiteHelper, SiteView, View } from '../../../../core/records/view';
import { S16 } from '../../../traces';
import { type Coming, watchStation } from '../../coming';
import { s16List } from '../site-things';

/** A picture together with what it was made from. */
export interface Shown<T> {
  of: unknown;
  more: unknown;
  picture: T | null;
}
export const shown = <T>(): Shown<T> => ({ of: undefined, more: undefined, picture: null });

/** The picture for these two values: the last one while they stay as they are. */
export function showing<T, A, B>(last: Shown<T>, of: A, more: B, make: (of: A, more: B) => T | null): T | null {
  if (last.of !== of || last.more !== more) {
    last.of = of;
    last.more = more;
    last.picture = make(of, more);
  }
  return last.picture;
}

export interface Pile extends Shown<SiteProp> {
  count: number;
}

export interface SiteMemory {
  phase: string;
  /** Tall places of his ladders, and how much is seen of each that stands or stood. */
  ladders: number[];
  leaned: Map<number, Coming>;
  /** When it was begun while somebody looked. */
  begunAt: number;
  /** Frame times of what has happened once; −1 before it. */
  doneAt: number;
  cutAt: number;
  cartAt: number;
  /** Pixels from the cart to its place. */
  cartOff: number;
  /** The carter as he leaves, and where and when his cart was last unloaded. */
  carter: SiteHelper;
  cartLeft: { x: number; z: number; t: number };
  /** The last half second in which confetti flew. */
  mark: number;
  piles: Map<string, Pile>;
  season: string;
  wide: boolean;
  ref: SiteRef | null;
  stage: SiteStage | null;
  stageOf: { phase: string; p: number; roof: boolean };
  /** The last phase's picture, while it gives way before the player's eyes, and since when it does; when the site was last painted. */
  before: SiteStage | null;
  turnedAt: number;
  seenAt: number;
  horse: Shown<SiteProp>;
  /** Where the saw horse is or was. */
  saw: Coming & { x: number; z: number };
  cart: Shown<SiteProp>;
  /** Two banners and the ribbon. */
  finery: Coming[];
}

const fresh = (): SiteMemory => ({
  phase: '',
  ladders: [],
  leaned: new Map(),
  begunAt: Number.NEGATIVE_INFINITY,
  doneAt: -1,
  cutAt: -1,
  cartAt: -1,
  cartOff: 0,
  carter: {} as SiteHelper,
  cartLeft: { x: 0, z: 0, t: Number.NEGATIVE_INFINITY },
  mark: 0,
  piles: new Map(),
  season: '',
  wide: false,
  ref: null,
  stage: null,
  stageOf: { phase: '', p: -1, roof: true },
  before: null,
  turnedAt: 0,
  seenAt: Number.NaN,
  horse: shown(),
  saw: { x: 0, z: 0, k: 0, t: Number.NaN },
  cart: shown(),
  finery: [0, 1, 2].map(() => ({ k: 0, t: Number.NaN })),
});

/** By kind and id: a ward and a building may bear the same name. */
const memories = { ward: new Map<string, SiteMemory>(), building: new Map<string, SiteMemory>() };
const homeOf = ({ kind }: Pick<SiteView, 'kind'>) => memories[kind === 'ward' ? 'ward' : 'building'];

export function memoryOf(site: SiteView): SiteMemory {
  const home = homeOf(site);
  let memory = home.get(site.id);
  if (!memory) {
    memory = fresh();
    home.set(site.id, memory);
  }
  return memory;
}

/** Seconds that whoever stands on the ground of a new site has to step aside, and in which it then comes. */
const CLEARED = 1.5;
const COMING = 1.5;
/** How much of a site is seen that has been begun before the player's eyes. */
export const begun = ({ begunAt }: SiteMemory, t: number): number => clamp((t - begunAt - CLEARED) / COMING, 0, 1);

export function pileOf(memory: SiteMemory, kind: string, count: number): Pile {
  let pile = memory.piles.get(kind);
  if (!pile) {
    pile = { ...shown<SiteProp>(), count };
    memory.piles.set(kind, pile);
  }
  return pile;
}

/** The sites of the last frame. */
const known: Pick<SiteView, 'kind' | 'id'>[] = [];

const same = (list: readonly SiteView[]) => {
  if (list.length !== known.length) return false;
  for (let i = 0; i < list.length; i++) if (list[i].id !== known[i].id || list[i].kind !== known[i].kind) return false;
  return true;
};

/** Forgets the sites that are gone, and notes which are begun before the player's eyes. */
function remember(list: readonly SiteView[], t: number): void {
  const watched = watchStation(t);
  if (same(list)) return;
  const gone = known.filter(({ kind, id }) => !list.some((site) => site.id === id && site.kind === kind));
  for (const site of gone) homeOf(site).delete(site.id);
  if (gone.length) s16.clear();
  if (watched) for (const site of list) if (!homeOf(site).has(site.id)) memoryOf(site).begunAt = t;
  known.length = 0;
  for (const { kind, id } of list) known.push({ kind, id });
}

const NONE: readonly SiteView[] = [];

/** Which buildings stay ruins in the still pictures while a site raises them. */
function noteRaised(list: readonly SiteView[]): void {
  S16.hide = S16.hide2 = S16.hideW = null;
  for (let i = 0; i < list.length; i++) {
    const { kind, id, second, done } = list[i];
    if (done) continue;
    if (kind === 'ward') S16.hideW = id;
    else if (second) S16.hide2 = id;
    else S16.hide = id;
  }
}

/** For whoever paints the station's still pictures while nobody sees it. */
export const expectSites = (view: View): void => noteRaised(s16List(view) ?? NONE);

/** Before the still pictures are used. */
export function s16Prep(view: View): void {
  const atHome = view.scene === 'station' || view.scene === 'night';
  const list = (atHome && s16List(view)) || NONE;
  noteRaised(list);
  remember(list, atHome ? view.t : Number.NaN);
}
