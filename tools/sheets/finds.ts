// The collections: the fifty finds as the notes show them, the post box with its small things, and the rewards.
import '../../app/src/actors/index';
import { ids, spr } from '../../app/src/art/finds/kit';
import { postBox, things } from '../../app/src/art/finds/post-box';
import { REW_W, reward } from '../../app/src/art/finds/rewards';
import { findTile, rewardTile, thingTile } from '../../app/src/art/finds/tiles';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { NOTES } from '../../app/src/data/finds';
import { LATER } from '../../app/src/data/later';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { stationFrame, type Wish } from './strip-station';

/** Both frames side by side. */
function frames(id: string): Surface {
  // The `!` relies on the caller passing only ids that the kit lists.
  const both = [0, 1].map((f) => spr(id, f)!);
  // The width takes two frames as wide as the first and a gap of two; the height is that of the
  // taller frame plus one. Frames of 10 by 12 and 10 by 14 need 22 by 15.
  const sheet = new Surface(both[0].width * 2 + 2, Math.max(...both.map((c) => c.height)) + 1);
  // Aligned at the bottom, so a shorter frame does not seem to jump up beside the taller one.
  both.forEach((c, i) => void sheet.getContext().drawImage(c, i * (c.width + 2), sheet.height - c.height));
  return sheet;
}

/**
 * Used three times: as what the corner owns by default, as the platform's belongings and as the
 * list of single tiles.
 */
const THINGS = ['pot', 'teru', 'furin', 'kazaguruma', 'andon'];

/** The corner with everything around the post box, and all rewards beside it. */
function corner(t: number, dark: number, snow: boolean, flag: boolean, own = THINGS): Surface {
  const sheet = new Surface(130, 34);
  const ctx = sheet.getContext();
  // Any `dark` other than 0 picks the night ground; the exact value matters only to the drawing
  // functions, through `o`.
  R(ctx, 0, 0, 130, 34, dark ? '#3a3850' : '#b8b0a0');
  const o = { t, dark, snow };
  // Rewards stand in a row to the right of the box. Each moves `x` on by its own width and a gap
  // of three: after one 12 wide, the next starts at 55.
  let x = 40;
  for (const id of Object.keys(REW_W)) {
    reward(ctx, id, x, 30, o);
    x += REW_W[id]! + 3;
  }
  // Drawn before the box, so the box covers them where they overlap. Nothing blooms in snow.
  things(ctx, { own, bloom: !snow }, 12, 30, o);
  // Flag and opening exclude each other here: the box gets `!flag` as its other state.
  postBox(ctx, 12, 30, flag, !flag, t);
  return sheet;
}

/** The platform with the post box, all rewards and one find. */
async function platform(find: object, wish: Partial<Wish> = {}): Promise<SheetItem> {
  await loadRooms();
  // `find` is spread last and replaces only what it names: the owl's perch changes `pl` but keeps
  // x 90 and z 0.3.
  const f22 = {
    find: { pl: 'ground', mv: 'sit', x: 90, z: 0.3, air: 30, dir: 1, st: 'on', age: 2, k: 0, seed: 3, ...find },
    mail: { x: LATER.F22.MBX, flag: true, open: false },
    own: THINGS,
    bloom: true,
    rewards: Object.keys(REW_W),
    rx: LATER.F22.REWARD_X,
  };
  // A wish may replace the season, but one with its own `view` would drop the whole `f22` set up
  // above.
  const whole = stationFrame({ w: 640, h: 100, season: 'autumn', view: { f22, animals: [] }, ...wish });
  const part = new Surface(330, 70);
  // Shows columns 200 to 529 and rows 30 to 99 of the frame.
  part.getContext().drawImage(whole, -200, -30);
  return { label: '', picture: part };
}

export const sheets: Sheets = {
  'finds-platform': () =>
    Promise.all([
      platform({ id: 'fukurou', pl: 'perch' }),
      platform({ id: 'ehagaki', pl: 'box', mv: 'glint' }, { season: 'winter' }),
      platform({ id: 'kitsunebi', pl: 'air', mv: 'glow', x: 60 }, { hour: 21 }),
      platform({ id: 'goen', mv: 'glint', x: 90, z: 0.15 }),
    ]),
  // These tiles differ from those of the next sheet in the flag passed to `findTile`; only that
  // sheet labels them with their ids.
  finds: () => NOTES.FINDS.map((f) => ({ label: '', picture: findTile(f, false, 30, 26) })),
  'finds-unknown': () => NOTES.FINDS.map((f) => ({ label: f.id, picture: findTile(f, true, 30, 26) })),
  'finds-corner': () => [
    { label: 'day', picture: corner(0.4, 0, false, true) },
    { label: 'open', picture: corner(20, 0, false, false, []) },
    { label: 'night', picture: corner(3.1, 0.9, false, true) },
    { label: 'snow', picture: corner(5, 0, true, false) },
    ...THINGS.map((id) => ({ label: id, picture: thingTile(id) })),
    ...Object.keys(REW_W).map((id) => ({ label: id, picture: rewardTile(id) })),
  ],
  'finds-sprites': () => ids().map((id): SheetItem => ({ label: id, picture: frames(id) })),
};
