// Contact sheets of the yokai: their small sprites with every frame and expression, and their rigs in every state.
import type { ActorState } from '../../app/src/actors/state';
import { drawYokai } from '../../app/src/actors/yokai/draw';
import { R } from '../../app/src/art/pixels';
import { s16 } from '../../app/src/art/station/site';
import { Surface } from '../../app/src/art/surface';
import { YOKAI, yokai, yokaiGold } from '../../app/src/art/yokai';
import { QM } from '../../app/src/core/qm';
import type { SheetItem, Sheets } from '../sheet';

function row(pictures: readonly Surface[]): Surface {
  const { width, height } = pictures[0];
  const sheet = new Surface((width + 1) * pictures.length, height);
  pictures.forEach((picture, i) => void sheet.getContext().drawImage(picture, (width + 1) * i, 0));
  return sheet;
}
const FRAMES = [0, 1, 2, 3, 4, 5, 6, 7];
const each = (pictures: (id: string) => readonly Surface[]): SheetItem[] =>
  YOKAI.map((id) => ({ label: id, picture: row(pictures(id)) }));

const W = 40;
const H = 50;
/** Rigs side by side on a line of ground. */
function strip(id: string, states: readonly ActorState[]): SheetItem {
  const picture = new Surface(W * states.length, H);
  const ctx = picture.getContext();
  R(ctx, 0, 46, picture.width, 1, '#5a7284');
  states.forEach((state, i) => void drawYokai(ctx, W * i + 19, 45, id, state));
  return { label: id, picture };
}
const loop =
  (anim: string, more: ActorState = {}) =>
  () =>
    YOKAI.map((id) =>
      strip(
        id,
        FRAMES.map((f) => ({ anim, f, ...more })),
      ),
    );

const STATES = ['come', 'hit', 'miss', 'flee', 'garden', 'gold', 'idle'];

/** As the album shows them: by their rigs, and as dark shapes. */
async function portraits(): Promise<SheetItem[]> {
  await import('../../app/src/actors');
  const { portrait } = await import('../../app/src/render/portrait/service');
  return YOKAI.map((id) => ({
    label: id,
    picture: row([false, true].map((silhouette) => portrait(id, null, { silhouette }) as Surface)),
  }));
}

const MADE = [
  ...['moss', 'sapling', 'water_jar', 'reeds', 'paper_lantern', 'leaf_pile', 'umbrella', 'cat_cushion', 'pinwheel'],
  ...['temari', 'sandals', 'banner', 'flags', 'stone_wall', 'foxfire', 'offerings'],
];
const CARRIED = ['sapling', 'water', 'nails', 'cloth', 'leaf', 'stone', 'plank', 'letter', 'flag'];

const things = (): SheetItem[] => [
  ...MADE.map((id) => ({
    label: id,
    picture: row([
      ...[0, 1, 2, 3].map((f) => s16.decor(id, 'autumn', f).c),
      s16.decor(id, 'summer', 0).c,
      s16.decor(id, 'winter', 0).c,
    ]),
  })),
  {
    label: 'shelter',
    picture: row([0, 1, 2, 3].flatMap((n) => [s16.shelter(n, n, true).c, s16.shelter(n, n, false).c])),
  },
  ...CARRIED.map((kind) => ({ label: kind, picture: row([0, 1].map((f) => s16.yprop(kind, f).c)) })),
];

/** By night, in every state and in gold: as sprites, then by their rigs. */
async function byNight(): Promise<SheetItem[]> {
  await import('../../app/src/actors');
  const { ykDraw } = await import('../../app/src/render/yokai/draw');
  const rigs = QM.Actors;
  const states = ['come', 'hit', 'miss', 'flee', 'garden'];
  const line = (id: string): Surface => {
    const picture = new Surface(56 * 7, 60);
    const ctx = picture.getContext();
    R(ctx, 0, 0, picture.width, 50, '#141a34');
    R(ctx, 0, 50, picture.width, 10, '#2e3450');
    states.forEach((st, i) => void ykDraw(ctx, id, 56 * i + 28, 53, { st, t: 0.95 }));
    ykDraw(ctx, id, 56 * 5 + 28, 53, { gold: true, t: 0.95, dir: -1 });
    ykDraw(ctx, id, 56 * 6 + 28, 53, { dim: 0.4, t: 0.95, dir: -1 });
    return picture;
  };
  return YOKAI.flatMap((id) =>
    [undefined, rigs].map((by) => {
      QM.Actors = by;
      const picture = line(id);
      QM.Actors = rigs;
      return { label: `${id} ${by ? 'rig' : 'sprite'}`, picture };
    }),
  );
}

export const sheets: Sheets = {
  'yokai-night': byNight,
  'yokai-things': things,
  'yokai-portraits': portraits,
  'yokai-rigs': () => YOKAI.map((id) => strip(id, [{ anim: 'come', f: 1, fx: false }])),
  'yokai-states': () =>
    YOKAI.map((id) =>
      strip(
        id,
        STATES.map((anim) => ({ anim, f: 2 })),
      ),
    ),
  ...Object.fromEntries(STATES.map((anim) => [`yokai-${anim}`, loop(anim)])),
  'yokai-sprites': () => each((id) => [yokai(id, 0)]),
  'yokai-loops': () => each((id) => FRAMES.map((f) => yokai(id, f))),
  'yokai-faces': () => each((id) => [...['', 'joy', 'sad', 'blink'].map((e) => yokai(id, 2, e)), yokaiGold(id, 2)]),
};
