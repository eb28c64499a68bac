/*
 * Runs the radio without sound on an engine made of proxies, with a clock that moves only when a
 * test moves it. Each test gets a new engine, clock, source list and radio, and listen alternates
 * between pumping the radio and advancing the clock. Some tests jump straight to the end of a
 * track instead, and the last group calls the station choice directly with a fixed hour and
 * season.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { rng, useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import type { WeatherSeasonId } from '../../data/ids';
import type { Engine } from '../engine/types';
import { choose, openStations, phaseByClock, suits } from './choice';
import { title } from './music/titles';
import { Radio } from './player';

class Param {
  value = 0;
  /** The last ramp or approach. */
  goal = 0;
  cancelAndHoldAtTime() {}
  setValueAtTime(value: number) {
    this.value = value;
  }
  linearRampToValueAtTime(value: number) {
    this.goal = value;
  }
  /**
   * Methods are on the prototype before fields are set, so the name resolves here. The target is
   * the first argument of all three calls, and the times after it are ignored.
   */
  exponentialRampToValueAtTime = this.linearRampToValueAtTime;
  setTargetAtTime = this.linearRampToValueAtTime;
}

/** An engine that plays nothing but remembers which sources run. */
function silentEngine() {
  const sources: { stop?: number }[] = [];
  const node = () => {
    const params: Record<string, Param> = {};
    const source: { stop?: number } = {};
    // There is no set trap, so what the code assigns, such as buffer or loop, lands in own and is
    // found there when start is called. Any other name becomes a method or a Param.
    return new Proxy({} as Record<string, unknown>, {
      get(own, name: string) {
        if (name in own) return own[name];
        if (name === 'connect') return (to: unknown) => to;
        // A buffer that doesn't loop ends by itself.
        if (name === 'start') return () => (!own.buffer || own.loop) && sources.push(source);
        if (name === 'stop')
          return (t: number) => {
            source.stop = t;
          };
        if (name === 'disconnect') return () => undefined;
        // Kept by name, so that a value set on a parameter is still there at the next access.
        params[name] ??= new Param();
        return params[name];
      },
    });
  };
  const ctx = new Proxy({ currentTime: 0, sampleRate: 1000 } as Record<string, unknown>, {
    get(own, name: string) {
      if (name === 'createBuffer')
        return (_: number, length: number) => ({ length, getChannelData: () => new Float32Array(length) });
      // Every other create call gets the same kind of node, whatever it asks for.
      return name in own ? own[name] : node;
    },
  });
  const E = { ctx, master: node(), verb: node(), amb: { season: 'autumn' }, soon: (work: () => void) => work() };
  return { E: E as unknown as Engine, clock: ctx as { currentTime: number }, sources };
}

let E: Engine;
let clock: { currentTime: number };
let sources: { stop?: number }[];
let radio: Radio;

beforeEach(() => {
  // Has to come before the radio is built, because its constructor takes the base of its seeds
  // from this clock.
  useSource({ rnd: rng(1), now: () => 1e12 });
  ({ E, clock, sources } = silentEngine());
  radio = new Radio(E);
  // Without a phase the radio would go by the local hour, which depends on the time zone of the
  // computer.
  radio.setPhase('day');
  radio.on = true;
});
afterEach(() => useSource());

function listen(seconds: number, step = 0.5): void {
  // The clock moves after each pump, so listen(1.5) pumps at 0, 0.5 and 1 and leaves it at 1.5.
  for (const end = clock.currentTime + seconds; clock.currentTime < end; clock.currentTime += step)
    radio.pump(clock.currentTime);
}

test('hours of it change the station by themselves and leave nothing running', () => {
  const heard = new Set<string>();
  radio.onchange = ({ station }) => heard.add(station);
  for (let minute = 0; minute < 120; minute++) {
    listen(60);
    expect(radio.dying.length).toBeLessThanOrEqual(1);
    const running = sources.filter(({ stop }) => stop === undefined || stop > clock.currentTime);
    expect(running.length).toBeLessThan(150);
  }
  expect(heard.size).toBeGreaterThan(2);
  radio.kill(radio.cur!, clock.currentTime, 2);
  radio.cur = null;
  // A pump that is still on would start a new track in place of the missing one. Switched off, it
  // still retires the dying one, here no sooner than 2 + 4 seconds after the kill.
  radio.on = false;
  listen(60);
  expect(radio.dying).toHaveLength(0);
});

test('a track follows the one before with other notes and another title', () => {
  const first = radio.start('lofi', 0.1, 3);
  clock.currentTime = first.endT - 6;
  // Marks all bars as written. Otherwise the jump of the clock would count as a pause and move the
  // end of the track.
  first.next = first.nBars;
  listen(1.5);
  const second = radio.cur!;
  expect(second).not.toBe(first);
  expect(second.station).toBe('lofi');
  expect(second.t0).toBeCloseTo(first.endT - 3);
  expect(second.title.en).not.toBe(first.title.en);
  expect(radio.dying).toEqual([first]);
  // A second kill returns at once, so the track isn't listed twice.
  radio.kill(first, 0, 1);
  expect(radio.dying).toEqual([first]);
});

test('after a pause the rest of the track comes later, not in a burst', () => {
  const track = radio.start('moon', 0.1, 3);
  listen(20);
  const { next, endT } = track;
  clock.currentTime += 600;
  radio.pump(clock.currentTime);
  expect(track.next).toBe(next + 1);
  expect(track.t0 + next * track.bd).toBeCloseTo(clock.currentTime + 0.1);
  // The track moves by a little less than the pause, since its next bar was still ahead: if that
  // was due at 21 when the clock stood at 20, the shift is 620.1 - 21 = 599.1 seconds.
  expect(endT + 600 - track.endT).toBeLessThan(track.bd);
});

test('a locked station ends with its track, the only open one goes on', () => {
  radio.auto = false;
  const track = radio.start('koto', 0.1, 3);
  radio.allowed = ['morning'];
  clock.currentTime = track.endT - 4;
  track.next = track.nBars;
  radio.pump(clock.currentTime);
  expect(radio.station).toBe('morning');
  expect(radio.pickStation('morning')).toBe('morning');
});

test('what plays is told in the language of the player, and a listener that fails stops nothing', () => {
  expect(radio.current()).toBeNull();
  radio.onchange = vi.fn(() => {
    throw new Error('no ears');
  });
  QM.lang = 'ja';
  // Seed 0 is kept as given, since only undefined asks for a mixed one. The start at 5 lies ahead
  // of the clock at 0, so the position is held at 0 instead of -5.
  const track = radio.start('uji', 5, 3, 0);
  expect(radio.onchange).toHaveBeenCalledOnce();
  expect(radio.current()).toMatchObject({ stationTitle: '宇治の茶畑', title: track.title.ja, seed: 0, pos: 0 });
  expect([title('lofi', 'de'), title('lofi', 'fr'), title('radio')]).toEqual([
    'Lo-fi-Regionalbahn',
    'Lo-fi Local Train',
    'radio',
  ]);
  QM.lang = 'en';
});

describe('the choice of a station', () => {
  const at = (phase: 'day' | 'night', season: WeatherSeasonId) => ({ phase, season });

  test('follows hour and season', () => {
    // The hours come in pairs, the last of one phase and the first of the next.
    expect([4, 5, 10, 11, 16, 17, 20, 21].map(phaseByClock)).toEqual(
      ['night', 'morning', 'morning', 'day', 'day', 'evening', 'evening', 'night'], // biome-ignore format: one a phase
    );
    expect(suits('shirakawa', at('day', 'winter'))).toBe(true);
    expect(suits('shirakawa', at('day', 'summer'))).toBe(false);
    expect(suits('shirakawa', at('night', 'summer'))).toBe(true);
    const picks = Array.from({ length: 600 }, () => choose(openStations(null), at('day', 'summer')));
    const count = (station: string) => picks.filter((one) => one === station).length;
    // 2.5 against 1 of the morning's piano.
    expect(count('enoden') / count('morning')).toBeGreaterThan(1.6);
    expect(count('moon')).toBe(0);
  });

  test('never takes a locked station, nor the same again while there is another', () => {
    const open = openStations(['shinjuku', 'lofi', 'morning']);
    expect(open).toEqual(['morning', 'lofi', 'shinjuku']);
    expect(choose(open, at('night', 'autumn'))).toBe('shinjuku');
    const others = new Set(Array.from({ length: 50 }, () => choose(open, at('night', 'autumn'), 'shinjuku')));
    expect([...others].sort()).toEqual(['lofi', 'morning']);
    // An empty list locks nothing, so there is still a station to choose.
    expect(openStations([])).toEqual(openStations(null));
  });
});
