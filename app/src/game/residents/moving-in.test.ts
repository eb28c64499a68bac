// Friends become neighbours and find work.
import { beforeEach, expect, it } from 'vitest';
import { state } from '../records';
import { chance, playedGame } from '../testing';
import { stCandidates } from './candidates';
import { friend } from './friendship';
import { migResidents, stJobs, stMoveIn } from './moving-in';

const build = (...ids: string[]) => {
  for (const id of ids) Object.assign(state.station!.b[id], { st: 'done', p: 1, w: 0 });
};

beforeEach(() => {
  playedGame(10);
  chance(0.3);
});

it('a friend moves into a free house and takes the work he likes once it is there', () => {
  for (let i = 0; i < 6; i++) friend('granny', true);
  friend('student', true);
  state.friends.p_hakone_2 = 10;
  expect(stCandidates()).toEqual(['granny']);
  expect(stMoveIn()).toBeNull();
  build('house1');
  chance(0.41);
  expect(stMoveIn()).toBeNull();
  chance(0.4);
  expect(stMoveIn()).toEqual({ id: 'granny', job: 'none', since: 10 });
  expect(stMoveIn('student')).toBeNull();
  build('tea_house');
  stJobs();
  expect(state.station!.residents[0].job).toBe('tea');
});

it('who has told his story goes first', () => {
  build('house1');
  Object.assign(state.friends, { granny: 8, foxlady: 8 });
  state.stories.p_tokyo_0 = { n: 3, done: 4, last: 0 };
  expect(stMoveIn()?.id).toBe('p_tokyo_0');
});

it('an older game fills its houses with its best friends', () => {
  build('house1', 'house2');
  Object.assign(state.friends, { granny: 1, student: 4, foxlady: 2 });
  migResidents();
  expect(state.station!.residents.map(({ id }) => id)).toEqual(['student', 'foxlady']);
});
