import { afterEach, describe, expect, it, vi } from 'vitest';
import { BLD_IDS } from '../../../art/station/buildings';
import type { StationTrain, View } from '../../../core/records/view';
import { opaque } from '../../layers/onto-frame';
import { ensureEnv } from '../../light/env';
import { widePick } from '../../page/pick';
import { wActors } from '../../shared/figures/actors';
import { clearHits, HITS, hitAdd, hitCount, mapX, unmapX, WIDE } from '../../shared/metrics';
import { cabDoorW, ownStopW, SLAY, stationLayout, wLay } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { ownLayout } from '../../shared/trains/layout';
import { wTrain } from '../../shared/trains/station';
import { buf, enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { CAM, CHORE, frame, GLINT15, robotDraw, WST, WSTB } from '../../traces';
import { WXS } from '../../weather/state';
import { expectArrival } from '../arrival';
import { wCritters } from '../seasonal/critters';
import { wStation } from './scene';

vi.mock('../../shared/figures/actors', { spy: true });
vi.mock('../../shared/trains/station', { spy: true });
vi.mock('../seasonal/critters', { spy: true });

const ruins: string[] = [];
const station = (more: object = {}) => ({
  buildings: BLD_IDS.map((id) => ({ id, state: ruins.includes(id) ? 'ruin' : 'done', p: 1 })),
  props: [{ id: 'vending', x: 18, state: 'ok' }],
  residents: [],
  cosy: [],
  lit: true,
  ...more,
});
const view = (more: object = {}) =>
  quietView({
    season: 'summer',
    hour: 12,
    scene: 'station',
    weather: 'clear',
    robotFound: true,
    station: station(),
    trainState: { cars: ['loco', 'passenger'], upgrades: [], interiorLight: 0 },
    ...more,
  });

let height = 100;
function draw(v: View, night = false): Uint32Array {
  Object.assign(WIDE, { iw: 640, ih: height });
  ensureEnv(v);
  enterWide(stationLayout(v).ww, height);
  clearHits();
  buf.px.fill(0);
  wStation(v, v.t || 4, 0.016, night);
  const picture = buf.px.slice();
  leaveWide();
  return picture;
}
/** Draws until the still layers show the view's station. */
function drawDone(v: View): number {
  const before = WSTB.key;
  let frames = 0;
  while (WSTB.key === before && frames < 999) {
    draw(v);
    frames++;
  }
  return frames;
}
const hits = () => HITS.slice(0, hitCount).map((hit) => `${hit.kind} ${hit.id}`);

afterEach(() => {
  ruins.length = 0;
  height = 100;
});

describe('the station in the strip', () => {
  it('paints its still layers once, whatever the hour', () => {
    draw(view({ hour: 12 }));
    const versions = [WSL.far, WSL.back, WSL.props].map((layer) => layer?.c.version);
    const noon = draw(view({ hour: 12 }));
    const dusk = draw(view({ hour: 19 }));
    expect([WSL.far, WSL.back, WSL.props].map((layer) => layer?.c.version)).toEqual(versions);
    expect(dusk).not.toEqual(noon);
    expect(draw(view({ hour: 12 }))).toEqual(noon);
  });

  it('shows the great tree in its own colour in the light of its lantern, and leaves what is beside it to the night', () => {
    drawDone(view({ season: 'autumn' }));
    frame.season = 'autumn';
    const px = draw(view({ season: 'autumn', hour: 23 }));
    const golden = (x: number, y: number) => (px[y * SLAY.ww + x] & 255) > 2 * ((px[y * SLAY.ww + x] >>> 16) & 255);
    const columns = [-8, -4, 0, 4, 8];
    const rows = [20, 24, 28, 32, 36].map((up) => SLAY.BG - up);
    const lit = (from: number) => rows.flatMap((y) => columns.filter((x) => golden(from + x, y))).length;
    expect([lit(SLAY.tree) > 8, lit(SLAY.tree - 60)]).toEqual([true, 0]);
    drawDone(view());
  });

  it('paints a new season beside the shown one, over several frames', () => {
    draw(view());
    const shown = WSL.back;
    expect(drawDone(view({ season: 'winter' }))).toBeGreaterThan(1);
    expect(WSL.back).not.toBe(shown);
    expect(WST.hh.length).toBeGreaterThan(20);
    drawDone(view());
  });

  it('mends the canopy where it stands, from its left end on', () => {
    const bays = (state: string) => {
      const buildings = station().buildings.map((b) => (b.id === 'roof' ? { ...b, state, p: 0.5 } : b));
      const site = { kind: 'building', id: 'roof', phase: 'walls', p: 0.2, x: 100, z: 0.8, piles: [], helpers: [] };
      drawDone(view({ station: station({ buildings, site: state === 'build' ? site : null }) }));
      const { c } = WSL.props!;
      const shown = SLAY.items.filter(({ id }) => id === 'roof');
      return shown.map(({ x, g, w, h }) => c.getContext().getImageData(x + 8, g - h, w - 16, h - 4).data);
    };
    draw(view());
    const [ruin, half, done] = ['ruin', 'build', 'done'].map(bays);
    expect(half).toEqual([done[0], ruin[1]]);
    expect(ruin[0]).not.toEqual(done[0]);
  });

  it('is painted on his way home as he will find it', () => {
    const site = { kind: 'building', id: 'depot', phase: 'frame', p: 0.4, x: 90, z: 0.8, piles: [], helpers: [] };
    const buildings = station().buildings.map((b) => (b.id === 'depot' ? { ...b, state: 'build', p: 0.4 } : b));
    const changed = { season: 'winter', station: station({ buildings, site }) };
    const still = () => [WSL.far, WSL.back, WSL.props].map((layer) => layer!.c.px.slice());
    draw(view());
    drawDone(view(changed));
    const before = still();
    drawDone(view());
    const onTheWay = view({ ...changed, scene: 'ride', ride: { to: 'station' } });
    for (let i = 0; i < 999; i++) expectArrival(onTheWay);
    expect(drawDone(view(changed))).toBe(1);
    expect(still()).toEqual(before);
    drawDone(view());
  });

  it('lets the yard’s sunflowers stand before the platform’s wall', () => {
    height = 150;
    draw(view());
    const { px, width } = WSL.props!.c;
    const wall = (wLay().front + 5) * width;
    expect(px.subarray(wall + SLAY.pc0, wall + SLAY.pc1)).toContain(opaque('#ffd23a'));
  });

  it('keeps the flower beds before the props on a narrow platform', () => {
    height = 60;
    const beds = (props: object[]) => {
      const picture = draw(view({ station: station({ props }) }));
      return Array.from(WSTB.near, (i) => picture[i]);
    };
    const bare = beds([]);
    expect(beds([{ id: 'crate', x: unmapX(SLAY.beds[1] + 14) }])).toEqual(bare);
  });

  it.each([1, 2, 3, 4, 6, 9])('parks his train in sight, its cab free, with %i carriages', (n) => {
    const props = [
      { id: 'workbench', x: 124 },
      { id: 'laundry', x: 132 },
      { id: 'tea_table', x: 60 },
      { id: 'festival_prep', x: 98 },
    ];
    const find = (id: string) => SLAY.items.find((it) => it.id === id)!;
    const trainState = { cars: ['loco', ...Array(n).fill('passenger')], upgrades: [], interiorLight: 0 };
    const train = { kind: 'own', state: 'in', x: -500, doors: 0 } as StationTrain;
    draw(view({ trainState, train, station: station({ props }) }));
    const { len } = ownLayout(view({ trainState }).trainState);
    const door = cabDoorW();
    const office = find('ticket_office');
    expect(ownStopW(len)).toBeGreaterThan(office.x + office.w);
    expect(door + 24).toBeLessThan(find('waiting_room').x);
    // He waits for it there.
    expect(Math.abs(mapX(train.cab!) - door)).toBeLessThan(16);
    const chores = CHORE.list.slice(0, CHORE.n).map(({ X }) => X);
    expect(chores).toHaveLength(4);
    for (const x of [...chores, ...SLAY.lamps]) expect(Math.abs(x - door)).toBeGreaterThan(16);
    for (const post of SLAY.posts) expect(Math.abs(post - door)).toBeGreaterThan(5);
    // Nor does the workbench hide who gets into the first carriage.
    expect(Math.abs(chores[0] - mapX(Math.max(...train.dxs!)))).toBeGreaterThan(22);
    draw(view());
  });

  it('lets props win over buildings, and shows none in the yokai night', () => {
    draw(view());
    expect(hits().at(-1)).toBe('prop vending');
    expect(WSTB.vend).not.toBeNull();
    draw(view(), true);
    expect(hits()).not.toContain('prop vending');
    expect(WSTB.vend).toBeNull();
  });

  it('finds a train where it is seen: before the village and under the canopy', () => {
    const [left, top] = [SLAY.pc0 + 60, 25];
    vi.mocked(wTrain).mockImplementation(() => hitAdd('train', 'own', left, top, 260, 46));
    draw(view());
    const at = (id: string) => SLAY.items.find((it) => it.id === id)!;
    const nextBay = SLAY.items.findLast((it) => it.id === 'roof')!;
    const [canopy, house, ramen] = [at('roof'), at('house2'), at('ramen_stand')];
    const ids = (it: typeof canopy, row: number) =>
      Array.from({ length: it.w - 8 }, (_, i) => widePick(it.x + 4 + i, row)?.id);
    const under = ids(canopy, canopy.g - 10);
    expect(under.filter((id) => id === 'own').length).toBeGreaterThan(canopy.w / 3);
    expect(new Set(ids(canopy, canopy.g - canopy.h + 4))).toEqual(new Set(['roof']));
    expect(new Set(ids(house, top + 4))).toEqual(new Set(['own']));
    expect(ids(house, top - 5)).toContain('house2');
    expect(ids(ramen, ramen.g - 12)).toContain('ramen_stand');
    vi.mocked(wTrain).mockReset();
    draw(view());
    const behind = SLAY.items.find(({ row, x, w }) => row === 'back' && x < nextBay.x + 40 && x + w > nextBay.x + 10)!;
    expect(ids(nextBay, behind.g - 12)).toContain(behind.id);
  });

  it('glints where the robot lies until he is found', () => {
    draw(view({ robotFound: false }));
    expect(hits().at(-1)).toBe('robot glint');
    const glint = GLINT15.at?.x;
    draw(view({ robot: { x: 118, y: 182, z: 0.1, anim: 'sleep' } }));
    expect(Math.abs(robotDraw.x! + 12 - glint!)).toBeLessThan(3);
  });

  it('leaves out a layer that throws, says so once, and draws all others', () => {
    const props = [{ id: 'crate', x: 60 }];
    const none = draw(view());
    vi.mocked(wCritters).mockImplementation(() => {
      throw new Error('no wings');
    });
    const complain = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const without = draw(view({ station: station({ props }) }));
    expect(draw(view({ station: station({ props }) }))).toEqual(without);
    expect(hits()).toContain('prop crate');
    expect(without).not.toEqual(none);
    expect(complain).toHaveBeenCalledOnce();
    complain.mockRestore();
    vi.mocked(wCritters).mockReset();
  });
});

describe('lights', () => {
  const lamps = () => WSTB.lights.filter(([, , , , kind]) => kind === 'lamp').length;

  it('shine only where a finished lamp stands', () => {
    draw(view());
    expect(lamps()).toBe(SLAY.lamps.length);
    ruins.push('lamp_row');
    drawDone(view({ station: station() }));
    expect([lamps(), WSTB.lamps]).toEqual([0, []]);
    ruins.length = 0;
    drawDone(view());
  });

  it('stay dark until the robot lights them', () => {
    const night = (lit: boolean) => draw(view({ hour: 23, station: station({ lit }) }));
    const [dark, bright] = [night(false), night(true)];
    const [x, y] = WSTB.lights.find(([, , , , kind]) => kind === 'lamp') ?? [0, 0];
    const red = (picture: Uint32Array) => picture[(picture.length / 100) * y + x] & 255;
    expect(red(bright)).toBeGreaterThan(red(dark));
  });

  it('shine from a festival’s lanterns and strings of bulbs', () => {
    let t = 100;
    const bright = (more: object) => {
      t += 10;
      return draw(view({ t, hour: 22, station: station(more) })).filter((p) => (p & 255) > 200).length;
    };
    const plain = bright({});
    expect(bright({ fest: true })).toBeGreaterThan(plain + 150);
    expect(bright({ cosy: ['momiji_lights'] })).toBeGreaterThan(plain + 80);
  });

  it('are mirrored on wet paving', () => {
    const before = { ...WXS };
    const warm = () => {
      const picture = draw(view({ hour: 22 }));
      const [, top, , h] = WSTB.plat!;
      const width = picture.length / height;
      return picture.slice(top * width, (top + h) * width).filter((p) => (p & 255) > ((p >>> 16) & 255)).length;
    };
    const dry = warm();
    WXS.rainK = 0.5;
    expect(warm()).toBeGreaterThan(dry + 100);
    Object.assign(WXS, before);
  });

  it('burn in the waiting room and the bath house until morning', () => {
    const px = draw(view({ hour: 3 }));
    const rooms = WSTB.lights.filter(([, , , , kind]) => kind === 'room');
    expect(rooms).toHaveLength(2);
    for (const [x, y] of rooms) {
      const lit = px[(y + 2) * (px.length / 100) + x - 2];
      expect(lit & 255).toBeGreaterThan(((lit >> 16) & 255) + 20);
    }
  });

  it('do not shine through a train', () => {
    const night = () => draw(view({ hour: 22 }));
    const open = night();
    vi.mocked(wTrain).mockImplementation((x) => {
      x.fillStyle = '#202020';
      x.fillRect(0, 0, 400, 68);
    });
    const behind = night();
    vi.mocked(wTrain).mockReset();
    const width = open.length / 100;
    const front = WSL.props!.c;
    const corners = WSTB.wins.filter(([x]) => x < 380).map(([x, y]) => y * width + x);
    const village = corners.filter((i) => !front.px[i]);
    expect(village.length).toBeGreaterThan(2);
    for (const i of village) {
      expect(open[i] & 255).toBeGreaterThan(100);
      expect(behind[i] & 255).toBeLessThan(80);
    }
  });

  it('do not shine through whoever stands before a window or the vending machine', () => {
    const open = draw(view({ hour: 22 }));
    const width = open.length / 100;
    const room = SLAY.items.find((it) => it.id === 'waiting_room')!;
    const lit = [WSTB.wins.findLast(([x]) => x > room.x && x < room.x + room.w)!, WSTB.vend!];
    vi.mocked(wActors).mockImplementation((x) => {
      x.fillStyle = '#202020';
      for (const [X, Y] of lit) x.fillRect(X + 1, Y, 1, 4);
    });
    const behind = draw(view({ hour: 22 }));
    vi.mocked(wActors).mockReset();
    for (const [x, y] of lit) {
      const at = y * width + x;
      expect(behind[at]).toBe(open[at]);
      expect((behind[at + 1] >> 8) & 255).toBeLessThan(60);
    }
  });

  it('do not shine through the buildings before them', () => {
    draw(view());
    const front = WSL.props!.c;
    const behind = SLAY.items.filter((it) => it.row === 'back').map((it) => it.id);
    expect(behind.length).toBeGreaterThan(0);
    for (const [x, y, w, h] of WSTB.wins) {
      // A window that the platform's buildings cover was taken out, unless it is one of their own.
      const pixels = Array.from(
        { length: w * h },
        (_, k) => front.px[(y + Math.floor(k / w)) * front.width + x + (k % w)],
      );
      const covered = pixels.filter((p) => p >>> 24 > 127).length > 0.7 * pixels.length;
      const own = SLAY.items.some((it) => it.row === 'front' && x >= it.x - 8 && x + w <= it.x + it.w + 8 && y <= it.g);
      if (covered) expect(own).toBe(true);
    }
  });
});

it('he stays before a holiday’s things for as long as he is seen there, also when the game already has him elsewhere', () => {
  CAM.ready = true;
  const isBefore = (x: number, anim: string, t: number) => {
    const robot = { x, y: 174, z: 0.6, dir: -1, anim, mood: 0, target: null, ent: 0, wy: 0 };
    draw(view({ t, robot, station: station({ fest13: 'obon' }) }));
    return robot.wy > CHORE.list.slice(0, CHORE.n).find(({ p }) => p.id === 'fest13')!.wy;
  };
  expect([isBefore(116, 'idle', 50), isBefore(40, 'walk', 50.03)]).toEqual([true, true]);
});
