// The whole robot, drawn as the game draws him: every part and colour, every clip as a film strip, every emote, habit and
// held thing, close-ups, rust, night, and his portraits.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { EMOTE_IDS, emoteLength } from '../../app/src/robot/clips/emotes/index';
import { IDLES } from '../../app/src/robot/clips/habits';
import { draw } from '../../app/src/robot/draw';
import type { RigParams } from '../../app/src/robot/params';
import { PARTS } from '../../app/src/robot/parts';
import { portrait } from '../../app/src/robot/portrait';
import { knownState, resetState } from '../../app/src/robot/pose/memory';
import { ANIMS, ITEMS } from '../../app/src/robot/vocabulary';
import type { SheetItem, Sheets } from '../sheet';

/**
 * The order matters to portraits, which gives each head the entry at its own position. The empty
 * entry sets no colours at all.
 */
const COLOURS = {
  new: {},
  teal: { main: '#3fb6a8', accent: '#e9f1e4', eye: '#ffe27a' },
  sakura: { main: '#f19cb8', accent: '#fff3e6', eye: '#6fd3ff' },
  ink: { main: '#3b3f6b', accent: '#c9b37e', eye: '#ff9d5c' },
  moss: { main: '#6f8f4e', accent: '#e5d7a8', eye: '#ffd86b' },
  cream: { main: '#e8dcc0', accent: '#7a4a2a', eye: '#4fc3f7' },
  night: { main: '#22263a', accent: '#ff6a13', eye: '#ffe27a' },
  copper: { main: '#b5653a', accent: '#e8c07a', eye: '#ffd86b' },
} as const;

const DAY = '#a9c4cc';
const DUSK = '#232a48';
/**
 * Keyed by the sky's colour itself, so a sky has to be one of the two above, or there is no colour
 * for its ground.
 */
const GROUND = { [DAY]: '#8f8a78', [DUSK]: '#2c2c3c' } as Record<string, string>;

/**
 * Sizes in pixels at scale 1. The still picture multiplies them by the scale, the film takes them
 * as they are.
 */
interface Frame {
  w?: number;
  h?: number;
  /** Columns behind the feet. */
  back?: number;
  sky?: string;
}

/** One picture of him, the feet four rows above the edge. */
function still(label: string, st: RigParams, { w = 36, h = 50, back = 18, sky = DAY }: Frame = {}): SheetItem {
  const s = st.scale ?? 1;
  const picture = new Surface(w * s, h * s);
  const g = picture.getContext();
  R(g, 0, 0, w * s, h * s, sky);
  R(g, 0, (h - 4) * s, w * s, 4 * s, GROUND[sky]);
  // The state comes last, so a caller can replace the time, the shadow and even noState. At scale
  // 2 and height 50 he is placed on row 90, and the ground begins at row 92.
  draw(g, back * s, (h - 5) * s, { noState: true, shadow: true, t: 0.9, ...st });
  return { label, picture };
}

/**
 * One still for each choice, with the choice as the end of the label and make turning it into a
 * state.
 */
const every = (label: string, choices: readonly string[], make: (id: string) => RigParams) =>
  choices.map((id) => still(`${label}${id}`, make(id)));

/**
 * Parts are shown in pairs, heads and legs against bodies and arms against antennas, because all
 * combinations together would be far too many pictures.
 */
const parts = () => [
  ...PARTS.head.flatMap((head) => every(`${head} `, PARTS.body, (body) => ({ parts: { head, body } }))),
  ...PARTS.legs.flatMap((legs) => every(`${legs} `, PARTS.body, (body) => ({ parts: { legs, body } }))),
  ...PARTS.arms.flatMap((arms) => every(`${arms} `, PARTS.antenna, (antenna) => ({ parts: { arms, antenna } }))),
];

/**
 * The bodies take turns over the heads, and every second head looks to the left, so that the
 * colours are seen on both sides without more pictures.
 */
const colours = () =>
  PARTS.head.flatMap((head, i) =>
    Object.entries(COLOURS).map(([name, colors]) =>
      still(name, { parts: { head, body: PARTS.body[i % 4] }, colors, dir: i % 2 ? -1 : 1 }),
    ),
  );

const WORN = [
  { head: 'straw_hat' },
  { head: 'onsen_towel', neck: 'red_scarf' },
  { head: 'deer_headband', badge: 'ajisai' },
  { head: 'fox_mask', back: 'happi' },
  { head: 'neon_antenna', neck: 'furoshiki', badge: 'gold_leaf' },
];
const PACK = { items: ['saba', 'tea', 'gift', 'kabu', 'map'], full: 1 };

/**
 * The label is the first value of an entry in WORN, so head has to stay the first key there. Head
 * and outfit together pick the body: head 1 with outfit 3 gives body 0.
 */
const worn = () =>
  PARTS.head.flatMap((head, i) => [
    ...WORN.map((wear, k) =>
      still(Object.values(wear)[0], { parts: { head, body: PARTS.body[(i + k) % 4] }, wear, dir: k % 2 ? -1 : 1 }),
    ),
    still('pack', { parts: { head }, pack: PACK }),
    still('pack aside', { parts: { head }, pack: PACK, turn: 0.8, dir: -1 }),
    still('bag', { parts: { head }, pack: { ...PACK, kind: 'bag' }, anim: 'walk_up' }),
  ]);

const MANY = 10;
/** A time at which none of his idle habits plays. */
const FREE = 4.8;

/** Lives through a stretch of time at 50 frames a second and keeps ten pictures of it. `at` is also asked for the time
 * before, below 0. */
function film(label: string, seconds: number, at: (t: number) => RigParams, speed = 0, frame: Frame = {}): SheetItem {
  const { w = 34, h = 50, sky = DAY } = frame;
  // The direction is read once, at time 0. A film that turns on its way keeps the place and the
  // course it began with.
  const left = (at(0).dir ?? 1) < 0;
  // Leaves 19 columns in front of him in a cell of 34: he stands at 15 when he looks right and at
  // 19 when he looks left.
  const back = frame.back ?? (left ? w - 15 : 15);
  const picture = new Surface(w * MANY, h);
  const g = picture.getContext();
  R(g, 0, 0, picture.width, h, sky);
  R(g, 0, h - 4, picture.width, 4, GROUND[sky]);
  // The moments between two pictures are drawn here and thrown away. They can't be skipped: draw
  // carries his motion from one call to the next, so it has to be called for each step of time.
  const scratch = new Surface(w, h);
  const s = scratch.getContext();
  // Without this the film would begin with what he remembers from the film before.
  resetState();
  const n = Math.round(seconds * 50);
  // Begins 60 steps, or 1.2 seconds, before the film, so that he has settled into his pose by the
  // first picture. That is why at is asked for times down to -1.2.
  for (let i = -60, shown = 0; i <= n && shown < MANY; i++) {
    const t = FREE + i / 50;
    const st = { shadow: true, t, ...at(i / 50) };
    const x = back + ((left ? -speed : speed) * i) / 50;
    // Spreads the ten pictures evenly over the steps. A film of 2 seconds has 100 steps and keeps
    // 0, 10, 20 and so on to 90; the steps below 0 are never kept.
    if (i < Math.floor((shown * n) / MANY)) {
      s.clearRect(0, 0, w, h);
      draw(s, x, h - 5, st);
      continue;
    }
    // Each picture shows the ground he has reached, so that planted feet stand still between two of them.
    g.save();
    // Keeps a long tool or an effect from reaching into the neighbouring cells.
    g.beginPath();
    g.rect(shown * w, 0, w, h);
    g.clip();
    // The whole columns he has walked so far, below 0 when he goes left. The ground marks and the
    // shift of the picture both use it, so they move together.
    const step = Math.floor(x - back);
    // A mark every eight columns of the ground he walks on. At step 3 they stand in columns 5, 13,
    // 21 and 29 of the cell.
    for (let k = 0; k < w; k += 1) if ((k + step) % 8 === 0) R(g, shown * w + k, h - 4, 1, 2, '#6a6656');
    // Only the canvas is moved back by the way he has gone. He himself is drawn at the same
    // running x as on the scratch surface, so his memory sees one unbroken walk.
    g.translate(shown * w - step, 0);
    draw(g, x, h - 5, st);
    g.restore();
    shown++;
  }
  return { label, picture };
}

/** How long a clip is shown, where it isn't two seconds. */
export const SECONDS: Record<string, number> = {
  idle: 14,
  sweep: 1.4,
  fix: 1.3,
  water: 3,
  sit: 14,
  sleep: 7,
  rest: 6,
  feed: 1.3,
  kick: 1.5,
  break: 2.8,
  celebrate: 1,
  pet: 1.5,
  give: 3.2,
  take: 3.2,
  board: 2.6,
  trade: 8,
  photo: 2.8,
  bow: 2.8,
  read: 5.2,
  think: 6,
  sad: 4.6,
  walk: 9 / 13,
  run: 14 / 30,
  walk_up: 9 / 11,
  walk_down: 9 / 11,
};
/**
 * Pixels a second. Clips that aren't listed are played on the spot, walk_up and walk_down among
 * them.
 */
const SPEED: Record<string, number> = { walk: 13, run: 30, carry: 10 };

/**
 * The state is spread after the clip's name, while length and speed still go by anim. Clips
 * without an entry in SECONDS take 2 seconds.
 */
const clip = (anim: string, st: RigParams = {}, label = anim) =>
  film(label, SECONDS[anim] ?? 2, () => ({ anim, ...st }), SPEED[anim] ?? 0);
const clips = (ids: readonly string[], dir: number) => () => ids.map((anim) => clip(anim, { dir }));

/**
 * Step, item and height. An item of null stands for a step with empty hands.
 */
const JOBS: [string, string | null, number][] = [
  ['measure', 'tape', 0],
  ['saw', 'saw', 0],
  ['hammer', 'hammer', 0],
  ['hammer', 'stake', 0],
  ['hammer', 'flag', 0],
  ['hammer', 'chisel', 0],
  ['hammer', 'top', 0],
  ['lift', 'log', 0],
  ['tile', 'tile', 0],
  ['brush', 'paint', 0],
  ['brush', 'paper', 0],
  ['fetch', 'plank', 0],
  ['carry', 'log', 0],
  ['admire', null, 0],
  ['admire', 'ribbon', 0],
  ['tea', 'cup', 0],
];

/** Steps that play once, with their seconds; here they begin with the film. */
const ONCE: Record<string, number> = { log: 3.4, plank: 1.8, ribbon: 3.6 };

/**
 * Steps with an item in ONCE have no job before time 0, so that they begin with the film and not
 * during the run-up. The others are under way from the start. The climb stays at height 0 through
 * the run-up and reaches 0.9 in its last picture, at 1.8 seconds.
 */
const building = () => [
  ...JOBS.map(([step, item, high]) =>
    film(`${step} ${item ?? ''}`, step === 'measure' ? 2.4 : (ONCE[item ?? ''] ?? 1.5), (t) => ({
      anim: 'idle',
      job: t < 0 && item && item in ONCE ? null : { step, item, high },
    })),
  ),
  film('climb', 2, (u) => ({ anim: 'walk', job: { step: 'saw', climb: true, high: Math.max(0, u / 2) } })),
];

/**
 * The emote's time is the film's own, so it is below 0 during the run-up and starts with the first
 * picture.
 */
const emotes = (anim: string) => () =>
  EMOTE_IDS.map((id) => film(id, emoteLength(id), (t) => ({ anim, emote: { id, t } })));

/** His idle habits, each in a slot of its own. */
const habits = () =>
  IDLES.map((habit, i) =>
    film(habit, 3.6, (t) => {
      // The slot that begins at 7 s, made to pick this habit.
      const memory = knownState('robot');
      // Runs before each step, because film asks for the state every time it draws. There may be
      // nothing to write to yet, hence the test.
      if (memory) Object.assign(memory, { idK: 1, idI: i });
      // This t replaces the one film sets. The run-up then begins at 7.0, just where the slot
      // does, and the ten pictures lie between 8.2 and 11.44.
      return { anim: 'idle', mood: 0.1, env: { ph: 'day', wx: 'clear', cd: -1 }, t: 8.2 + t };
    }),
  );

/** One second of changing occupations. */
const CHANGES: [string, RigParams, RigParams][] = [
  ['walk to idle', { anim: 'walk' }, { anim: 'idle' }],
  ['idle to sweep', { anim: 'idle' }, { anim: 'sweep', holding: 'broom' }],
  ['sweep to walk', { anim: 'sweep', holding: 'broom' }, { anim: 'walk' }],
  ['fix to idle', { anim: 'fix' }, { anim: 'idle' }],
  ['crate put down', { anim: 'idle', holding: 'crate' }, { anim: 'idle' }],
  ['crate lifted', { anim: 'idle' }, { anim: 'idle', holding: 'crate' }],
  ['gift given', { anim: 'talk', holding: 'furoshiki' }, { anim: 'talk' }],
  ['idle to sit', { anim: 'idle' }, { anim: 'sit' }],
  ['sit to walk', { anim: 'sit' }, { anim: 'walk' }],
  ['turn', { dir: 1 }, { dir: -1 }],
  ['petted', { anim: 'idle', holding: 'broom' }, { anim: 'petted', holding: 'broom', cue: 1 }],
];
/**
 * The pictures are a tenth of a second apart, so only the first shows the state before. The run-up
 * has let him settle into it, and the other nine show how he gets from there to the new one.
 */
const changes = () => CHANGES.map(([label, before, after]) => film(label, 1, (t) => (t < 0.05 ? before : after), 0));

/**
 * The cells are eight columns wider than usual, to leave room for long things. The walking picture
 * also looks the other way.
 */
const held = () =>
  [...ITEMS, 'branches'].flatMap((holding) => [
    still(holding, { holding }, { w: 44 }),
    still(`walk ${holding}`, { holding, anim: 'walk', t: 0.4, dir: -1 }, { w: 44 }),
  ]);

/**
 * The picture grows with the scale, from 72 by 100 at 2 up to 216 by 300 at 6. The second one of
 * each pair checks name, wear and parts on the mirrored side.
 */
const closeUp = () =>
  [2, 3, 4, 5, 6].flatMap((scale) => [
    still(`${scale}`, { scale, name: 'Bolt' }),
    still(`${scale} left`, { scale, dir: -1, name: 'Хромой', parts: { head: 'round', body: 'barrel' }, rust: 0.7 }),
  ]);

const faces = () =>
  PARTS.head.flatMap((head, i) =>
    ['neutral', 'smile', 'joy', 'sad', 'angry', 'surprise', 'curious', 'focus', 'worried', 'sleep', 'off'].map((expr) =>
      still(expr, { expr, scale: 3, parts: { head, body: PARTS.body[i % 4] } }, { h: 38 }),
    ),
  );

/**
 * Rust is shown by day without glow. The night pictures need both the dark sky and a glow, as the
 * sky colours only the background and tells him nothing.
 */
const weathered = () =>
  PARTS.head.flatMap((head, i) => {
    // Shared by all pictures of this head and spread first, so that each one adds only what it is
    // about.
    const own = { parts: { head, body: PARTS.body[i % 4] } };
    return [
      ...[0, 0.25, 0.5, 1].map((rust) => still(`rust ${rust}`, { ...own, rust })),
      still('night', { ...own, glow: 1 }, { sky: DUSK }),
      still('night left', { ...own, glow: 1, dir: -1, mood: 0.6 }, { sky: DUSK }),
      still('lantern', { ...own, glow: 1, anim: 'lantern' }, { sky: DUSK }),
      still('asleep', { ...own, glow: 1, anim: 'sleep' }, { sky: DUSK }),
      still('heart', { ...own, glow: 0.6, eyes: { shape: 'heart' } }, { sky: DUSK }),
    ];
  });

/**
 * The picture is what portrait returns for the new surface, at exactly the size asked for.
 */
function pictured(label: string, w: number, h: number, st: RigParams): SheetItem {
  return { label, picture: portrait(new Surface(w, h), st) };
}
/**
 * Each head takes the colours at its own position in COLOURS. With more heads than entries the
 * rest would get undefined.
 */
const portraits = () => [
  ...PARTS.head.map((head, i) =>
    pictured(head, 48, 48, { parts: { head, body: PARTS.body[i % 4] }, t: 0.4, colors: Object.values(COLOURS)[i] }),
  ),
  pictured('wave', 48, 48, { anim: 'wave', t: 0.4, mood: 0.5 }),
  pictured('full', 72, 120, { full: true }),
  pictured('card', 40, 66, { full: true, bg: false, anim: 'celebrate', t: 0.3 }),
  pictured('large', 120, 120, { mood: 0.6, name: 'Bolt' }),
  pictured('small', 30, 30, {}),
];

/**
 * The b16_ clips are left out because the building sheet reaches that work through a job, with the
 * tools it needs.
 */
const OTHERS = ANIMS.filter((id) => !id.startsWith('b16_'));

/**
 * The clips looking right are split at 17 over two sheets, so both slices have to change together,
 * or clips would be missing or appear twice. In the second sheet clips is called at once, since it
 * returns a function.
 */
export const sheets: Sheets = {
  robot: parts,
  'robot-colours': colours,
  'robot-worn': worn,
  'robot-clips': clips(OTHERS.slice(0, 17), 1),
  'robot-clips-left': clips(OTHERS, -1),
  'robot-clips-more': () => [
    ...clips(OTHERS.slice(17), 1)(),
    clip('broken'),
    clip('sit', { seat: 8, holding: 'cup' }, 'sit, cup'),
    clip('idle', { mood: -0.8 }, 'idle, sad'),
    clip('idle', { mood: 0.8, dir: -1 }, 'idle, happy'),
  ],
  'robot-gaits': () =>
    PARTS.legs.flatMap((legs) => [
      clip('walk', { parts: { legs } }, `walk ${legs}`),
      clip('run', { parts: { legs } }, `run ${legs}`),
      clip('walk', { parts: { legs }, holding: 'crate' }, 'crate'),
      clip('sit', { parts: { legs } }, 'sit'),
    ]),
  'robot-building': building,
  'robot-emotes': emotes('idle'),
  'robot-emotes-walking': emotes('walk'),
  'robot-habits': habits,
  'robot-changes': changes,
  'robot-holding': held,
  'robot-close-up': closeUp,
  'robot-expressions': faces,
  'robot-weathered': weathered,
  'robot-portraits': portraits,
};
