// The people on board and what they ask for; the ticket; and the album of what he saw with them.
import { beforeEach, expect, it } from 'vitest';
import type { AlbumPhoto, Errand } from '../../core/records/state';
import { LOCAL_FOLK } from '../../data/passengers';
import { v20S } from '../clock/play-hours';
import { photoTrim } from '../photos/album';
import { R, state } from '../records';
import { chance, minuteAt, playedGame } from '../testing';
import { inviteGive, inviteTick, specialTown } from '../trips/invitation';
import { errandsArrive, errandsExpire, offerErrand } from './errands';
import { meet } from './replies';
import { atTheHalt, pax } from './riders';

// Both the date and the running scenes are reset for each test, because R and state are shared
// module objects and would carry over.
beforeEach(() => {
  playedGame(3, 9);
  Object.assign(R, { catching: false, train: null, night: null, dialog: null });
  state.today!.wplan!.ty = false;
});

it('takes three errands, one from each, and never to where they are asked or live', () => {
  // The opened cities include the asker's home and the place where he is asked, so those two have
  // to be left out by rule and not because they are closed.
  for (const id of ['tokyo', 'kyoto', 'harbor']) v20S().open[id] = 1;
  for (let i = 0; i < 60; i++) {
    const errand = offerErrand('p_kyoto_1', 'tokyo');
    expect(['market', 'harbor', null]).toContain(errand!.to);
    expect(offerErrand('p_kyoto_1', 'tokyo')).toBeNull();
    // Emptying the list lets the same passenger ask again in the next round; while his errand
    // stands, a second offer gives null.
    state.errands = [];
  }
  // The list is empty here, so this null has nothing to do with the limit of three.
  expect(offerErrand('p_osaka_1')).toBeNull();
  for (const id of ['granny', 'student', 'salaryman', 'traveler']) offerErrand(id);
  expect(state.errands).toHaveLength(3);
});

const errand = (change: Partial<Errand>): Errand => ({
  id: 1,
  kind: 'escort',
  pid: 'p_tokyo_2',
  to: 'harbor',
  day: 1,
  due: 7,
  thing: 0,
  reward: 20,
  ...change,
});

it('takes a child along once its city is open, keeps promises on arrival, and disappoints the late', () => {
  state.errands = [errand({}), errand({ id: 2, pid: 'granny', kind: 'find', due: 2 })];
  chance(0);
  // The escort errand is already held, but paxOk turns the child away until the child's city is
  // open.
  expect(pax('harbor')).not.toContain('p_tokyo_2');
  v20S().open.tokyo = 1;
  // The first seat is checked, since pax seats promised escorts before it adds city people and
  // local folk.
  expect(pax('harbor')[0]).toBe('p_tokyo_2');
  state.rep = 0;
  errandsExpire();
  // The errand due on day 2 lapses, the one due on day 7 stays, and rep does not fall below 0.
  expect([state.errands.length, state.rep]).toEqual([1, 0]);
  const before = state.coins;
  errandsArrive('harbor');
  expect([state.errands, state.coins - before, state.rep]).toEqual([[], 20, 2]);
});

it('takes nobody along whom the local train brings today, but people whom he knows from the cities', () => {
  state.today = { ...state.today!, queue: ['granny', 'salaryman'], came: ['student'] };
  state.train.cars = ['loco', 'passenger', 'passenger'];
  // High rep raises the number of people who want to ride; its share in wanted() is capped at 4,
  // which 160 would already reach.
  state.rep = 1000;
  // One leg is a random draw, so forty are merged to see everybody who can turn up. The Set also
  // removes the repeats with which pax fills seats when it runs out of people.
  const riders = () => new Set(Array.from({ length: 40 }, () => pax('market')).flat());
  expect([...riders()].sort()).toEqual(['foxlady', 'traveler']);
  v20S().open.tokyo = 1;
  for (const id of ['p_tokyo_0', 'p_tokyo_1']) meet(id);
  // City friends may take only as many places as there are local folk missing today. Three are
  // missing here, so both friends fit.
  expect([...riders()].sort()).toEqual(['foxlady', 'p_tokyo_0', 'p_tokyo_1', 'traveler']);
  // He is just back, and leaves again.
  state.act = { id: 'ride', t0: state.gt - 40, dur: 40, data: { pax: ['foxlady', 'p_tokyo_1'] } };
  // Those in the current ride's pax count as just got off. The fox lady and p_tokyo_1 drop out,
  // and the other two remain.
  expect([...riders()].sort()).toEqual(['p_tokyo_0', 'traveler']);
});

it('meets somebody new at a small halt, when all the local folk are aboard already', () => {
  v20S().open.tokyo = 1;
  expect(atTheHalt(LOCAL_FOLK.slice(1))).toBe(LOCAL_FOLK[0]);
  expect(atTheHalt(LOCAL_FOLK)).toBeUndefined();
  for (const id of ['p_tokyo_1', 'p_kyoto_1']) meet(id);
  // Only Tokyo was opened, so p_kyoto_1 is no candidate though he has been met, and the random
  // pick has a single possible result.
  expect(atTheHalt(LOCAL_FOLK)).toBe('p_tokyo_1');
});

it('keeps the ticket for a morning on which someone watches', () => {
  inviteGive();
  expect(state.pending.at(-1)).toEqual({ type: 'invite' });
  const at = (day: number, h: number) => {
    Object.assign(state, { day, gt: minuteAt(day, h) });
    return specialTown();
  };
  // The town is on offer from between 5.2 and 5.3 on day 2 until between 17 and 18.1 on day 3, so
  // the hours are chosen close to both edges.
  expect([at(1, 9), at(2, 5.2), at(2, 5.3), at(3, 17), at(3, 18.1)]).toEqual([null, null, 'tokyo', 'tokyo', null]);
  at(3, 9);
  R.catching = true;
  inviteTick();
  expect(state.invite?.st).toBe('given');
  R.catching = false;
  // Behind the night's result he had kept what he would do next.
  R.talkKept = { text: 'Now the rope.', sec: 3, till: R.t + 20 };
  inviteTick();
  expect([state.invite?.st, state.act?.town, state.act?.data.guest]).toEqual(['go', 'tokyo', true]);
  // The kept talk had 20 seconds left, so it is setting off that drops it and not its running out.
  expect(R.talkKept).toBeUndefined();
});

it('drops the oldest photos beyond 120, but no starred one and not the first of a place and season', () => {
  const photo = (id: number, change: Partial<AlbumPhoto> = {}) =>
    ({ id, town: 'nara', season: 'spring', star: false, ...change }) as AlbumPhoto;
  // The ids run from 124 down to 1, so the oldest photo is last and index i holds id 124 - i.
  state.photos = Array.from({ length: 124 }, (_, i) => photo(124 - i));
  Object.assign(state.photos[122], { star: true });
  Object.assign(state.photos[121], { season: 'winter' });
  expect([photoTrim(), state.photos.length, state.photoAuto]).toEqual([4, 120, 4]);
  // Four must go. Id 1 is the first of its place and spring, 2 is starred and 3 is the only winter
  // one, so 4 to 7 are dropped instead.
  expect(state.photos.slice(-4).map((p) => p.id)).toEqual([8, 3, 2, 1]);
  state.photos = Array.from({ length: 121 }, (_, i) => photo(i, { star: true }));
  // With every photo starred nothing may go, and the album stays at 121, above its limit.
  expect(photoTrim()).toBe(0);
});
