// Contact sheets of the rhythm night: notes in every state, and the whole overlay at chosen moments.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { YOKAI, YOKAI_CLASS } from '../../app/src/art/yokai';
import { QM } from '../../app/src/core/qm';
import type { NightNote, NightView } from '../../app/src/core/records/view-night';
import { quietView } from '../../app/src/render/testing';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Paints the rhythm night from made-up data, without running a game. This helper fills in a
 * complete note from the few fields that matter; more is spread last and so wins over the
 * defaults, and y2 follows a given y, so a note has no length unless y2 is set too. One path draws
 * single notes in a grid of kinds and states, the other lays a moment over a plain view and draws
 * the whole overlay. Both load the actors first, then the drawing code.
 */
const note = (more: Partial<NightNote>): NightNote => ({
  n: 1,
  lane: 1,
  y: 240,
  y2: more.y ?? 240,
  alpha: 1,
  type: 'kodama',
  cls: 'kind',
  state: 'come',
  gold: false,
  kind: 'tap',
  lane2: null,
  holdProgress: 0,
  ...more,
});

const STATES = [
  { state: 'come' },
  { state: 'come', gold: true },
  { state: 'hit', alpha: 0.7 },
  { state: 'garden', alpha: 0.8 },
  { state: 'miss', alpha: 0.8 },
  { state: 'flee', alpha: 0.8 },
] as const;

async function notes(rigs: boolean): Promise<SheetItem[]> {
  await import('../../app/src/actors');
  const { drawNote } = await import('../../app/src/render/night/game/note');
  const { Actors } = QM;
  // Without rigs, drawNote runs while QM.Actors is empty. QM is shared by the whole program, so
  // the old value is kept above and put back below. There is no await in between, so no other
  // sheet can run while it is missing.
  if (!rigs) QM.Actors = undefined;
  const all = YOKAI.map((type) => {
    const picture = new Surface(60 * STATES.length, 60);
    const ctx = picture.getContext();
    R(ctx, 0, 0, picture.width, 60, '#1c1236');
    STATES.forEach((state, i) => {
      ctx.save();
      // Moves the point (90, 240) to (30, 44) in cell i, as 240 is the y that note gives by
      // default. For i = 2 the shift is 60, so x = 90 lands at 150, the middle of the third cell.
      ctx.translate(60 * i + 30 - 90, 44 - 240);
      drawNote(ctx, note({ type, cls: YOKAI_CLASS[type], ...state }), 1.3, i, null, 0.1);
      ctx.restore();
    });
    return { label: type, picture };
  });
  QM.Actors = Actors;
  return all;
}

/**
 * The quiet state under the moments. The merge is shallow: a moment that gives notes or judge
 * replaces the whole value, and what it leaves out stays as here.
 */
const PLAIN: NightView = {
  notes: [],
  combo: 0,
  charge: 0.4,
  beat: 0.1,
  lanePress: [0, 0, 0],
  holding: [false, false, false],
  skill: null,
  judge: null,
  place: 'station',
};
/**
 * Three moments use these same note objects. Lanes may be fractions: 0.5 puts the kitsune between
 * the first two.
 */
const WALKERS = [
  note({ n: 0, lane: 0, y: 200, type: 'tanuki', cls: 'shifty' }),
  note({ n: 1, lane: 2, y: 250, type: 'karakasa', cls: 'noisy' }),
  note({ n: 2, lane: 0.5, y: 228, type: 'kitsune', cls: 'shifty' }),
  note({ n: 3, y: 170, type: 'kodama', gold: true }),
];
const MOMENTS: Record<string, Partial<NightView>> = {
  walking: { notes: WALKERS, combo: 1, lanePress: [1, 0.3, 0] },
  'a long one held, a double': {
    notes: [
      note({ n: 0, lane: 0, y: 262, y2: 200, type: 'nurikabe', cls: 'heavy', state: 'hold', kind: 'hold' }),
      note({ n: 1, lane: 1, lane2: 2, y: 250, type: 'ittan_momen', cls: 'flyer', kind: 'double' }),
      note({ n: 2, lane: 1, y: 190, y2: 156, type: 'nurikabe', cls: 'heavy', kind: 'hold' }),
    ],
    holding: [true, false, false],
    combo: 12,
    judge: { text: 'great', t: 0.2 },
  },
  'the brave move': { notes: [note({ state: 'hit', alpha: 0.6 }), ...WALKERS], skill: 'brave', charge: 0, beat: 0.5 },
  'the kind move': { notes: [note({ state: 'hit', alpha: 0.6 }), ...WALKERS], skill: 'kind', combo: 128, charge: 0.08 },
  'a boss': {
    notes: [
      note({ n: 0, lane: 0, y: 230, type: 'tengu', cls: 'boss' }),
      note({ n: 1, lane: 2, y: 210, type: 'oni', cls: 'boss' }),
    ],
    charge: 1,
    combo: 30,
    judge: { text: 'perfect', t: 0.05 },
  },
};

async function overlay(): Promise<SheetItem[]> {
  // These two imports are wanted for what they do on loading, as their results are not used; they
  // are awaited before the overlay module is loaded.
  await import('../../app/src/actors');
  await import('../../app/src/robot');
  const { nightOverlay } = await import('../../app/src/render/night/game/overlay');
  return Object.entries(MOMENTS).map(([label, moment]) => {
    const whole = new Surface(180, 320);
    const ctx = whole.getContext();
    R(ctx, 0, 0, 180, 320, '#2a2148');
    const robot = { x: 166, y: 274, dir: -1, anim: 'idle', arms: 'lantern' };
    nightOverlay(ctx, quietView({ night: { ...PLAIN, ...moment }, robot }), 2.4);
    return { label, picture: whole };
  });
}

export const sheets: Sheets = {
  'night-notes': () => notes(true),
  'night-notes-plain': () => notes(false),
  'night-overlay': overlay,
};
