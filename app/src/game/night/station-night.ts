// What a night leaves at the station: the journal's line, the damage of some mischief, a guest who drops by and perhaps stays.
import { rnd } from '../../core/chance';
import { STB } from '../../data/buildings';
import { isKey } from '../../data/lookup';
import { type Damage, V8 } from '../../data/wards';
import { stDone } from '../buildings/buildings';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { clamp, pick, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { barrier } from './barrier';
import { spiritGuests, spiritRoom, spiritStays } from './spirits';
import type { NightOutcome } from './types';

/** What is a building can only suffer once it stands. */
const breakable = ({ id }: Damage) => !isKey(STB, id) || stDone(id);

function drawn<T>(list: T[], n: number): T[] {
  const left = [...list];
  return Array.from({ length: n }, () => left.splice(Math.floor(rnd() * left.length), 1)[0]);
}

function mischief(): void {
  const v8 = state.v8;
  const things = V8.DAMAGE.filter(breakable);
  const marks = drawn(things, Math.min(things.length, rint(1, 3)));
  const [first] = marks;
  v8.damage = marks.map(({ id, kind, x }) => ({ id, kind, x }));
  v8.lastMis = state.day;
  v8.mis++;
  if (state.station) state.station.dirt = clamp(state.station.dirt + 0.04, 0, 1);
  const extra = { mischief: true, damage: marks.map(({ kind }) => kind) };
  const n = marks.length - 1;
  const told = { list: K(`dmg.${first.kind}`), more: '', n, name: robotName() };
  journal(n ? 'j.mischiefs' : 'j.mischief', told, '🙃', 'night', extra);
  firstTime('first_mischief', { x: first.x, y: 160 });
}

function repelled(away: boolean): void {
  state.v8.rep++;
  const b = Math.round(barrier() * 100);
  journal(away ? 'j.repelAway' : 'j.repel', { b }, '⛩️', 'night', { repelled: true });
  firstTime('first_repel');
}

/** A friend is let through the barrier for a cup of tea, and may like it here. */
function friendlyVisit(): void {
  const guests = spiritGuests();
  const id = pick(guests.length ? guests : V8.spirit.ids)!;
  journal('j.visit', { yokai: K(`yokai.${id}.name`), name: robotName() }, '🍵', 'night', { visit: id });
  if (guests.length && spiritRoom() && rnd() < 0.5) spiritStays(id);
}

export function stationNightFx(outcome: NightOutcome, away: boolean): void {
  const v8 = state.v8;
  if (v8.vary === 'lamps' && outcome === 'mischief') journal('j.lampsOut', { name: robotName() }, '🏮', 'night');
  if (v8.vary === 'visit' && outcome === 'calm') friendlyVisit();
  v8.vary = null;
  if (outcome === 'mischief') mischief();
  else if (outcome === 'repelled') repelled(away);
  else v8.calm++;
}
