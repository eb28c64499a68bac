// Contact sheets of the robot's painted parts: heads, bodies, limbs, faces, held and worn things, packs, effects.
// The whole robot in motion has sheets of his own.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { backFaceSprite, headSprite } from '../../app/src/robot/body/head';
import { footSprite, handSprite, segSprite, treadSprite, wheelSprite } from '../../app/src/robot/body/limbs';
import { type BodyView, bodySprite } from '../../app/src/robot/body/shell';
import type { FxScene } from '../../app/src/robot/effects/kit';
import { drawFx, FX_IDS } from '../../app/src/robot/effects/of-clips';
import { drawFx2, FX2_IDS } from '../../app/src/robot/effects/of-gestures';
import { EXPR, EYE_SHAPES, type EyeShape } from '../../app/src/robot/face/expressions';
import { type FaceEyes, faceSprite } from '../../app/src/robot/face/face';
import { drawItemAt } from '../../app/src/robot/held/holding';
import { SPI } from '../../app/src/robot/held/things';
import { DEFAULT_COLORS } from '../../app/src/robot/paint/colours';
import { beginFrame, blit, blitR, endFrame } from '../../app/src/robot/paint/frame';
import { palette, type RigPalette } from '../../app/src/robot/paint/palette';
import type { RigSprite } from '../../app/src/robot/paint/sprites';
import { HEADS, type HeadId, PARTS } from '../../app/src/robot/parts';
import { newPose, reset } from '../../app/src/robot/pose/pose';
import { ITEMS } from '../../app/src/robot/vocabulary';
import { antTip, capSprite, neonSprite, wearHeadSprite } from '../../app/src/robot/worn/headwear';
import { badgeSprite, neckWearSprite } from '../../app/src/robot/worn/neck-and-badge';
import { packSprite } from '../../app/src/robot/worn/pack';
import type { SheetItem, Sheets } from '../sheet';

/**
 * The same set goes over heads and bodies, so that a colour can be compared between the two
 * sheets. The other pictures there keep to NEW and vary one thing at a time.
 */
const COLOURS: Readonly<Record<string, RigPalette>> = {
  new: palette(DEFAULT_COLORS.main, DEFAULT_COLORS.accent, DEFAULT_COLORS.eye),
  rust: palette('#b5653a', '#e8c07a', '#ffd86b'),
  teal: palette('#3fb6a8', '#e9f1e4', '#ffe27a'),
  sakura: palette('#f19cb8', '#fff3e6', '#6fd3ff'),
  ink: palette('#3b3f6b', '#c9b37e', '#ff9d5c'),
  moss: palette('#6f8f4e', '#e5d7a8', '#ffd86b'),
  cream: palette('#e8dcc0', '#7a4a2a', '#4fc3f7'),
  night: palette('#22263a', '#ff6a13', '#ffe27a'),
};
const NEW = COLOURS.new;

const item = (label: string, sprite: RigSprite): SheetItem => ({ label, picture: sprite.c });

/**
 * The eyes from which the pictures start. Each one replaces only the fields it is about, so a new
 * field in FaceEyes needs its neutral value here.
 */
const AWAKE: FaceEyes = { sL: 'round', sR: 'round', nL: 0, nR: 0, gx: 0, gy: 0, lx: 0, ly: 0, gq: 1, bl: 0 };

interface Look {
  rust?: number;
  eyes?: Partial<FaceEyes>;
  mouth?: string;
  wear?: string;
  back?: boolean;
  scale?: number;
  antenna?: string;
}

/** A head as it is worn: face, cap or hat, and antenna. */
function dressed(id: HeadId, p: RigPalette, look: Look = {}): Surface {
  const { w, h, ax, cw, cx, face } = HEADS[id];
  const s = look.scale ?? 1;
  // The fineness of the face for a scale: 1 below 3, 3 for multiples of three, otherwise 2. So
  // scale 4 gives 2 and scale 6 gives 3.
  const r = s < 3 ? 1 : s % 3 ? 2 : 3;
  const picture = new Surface(22 * s, 24 * s);
  // From here blit counts from the point (10, 23) times the scale. It takes no context of its own,
  // so every blit has to stand between beginFrame and endFrame.
  beginFrame(picture.getContext(), 10 * s, 23 * s, s, false);
  // Rows grow downwards, so the top of a head that stands on row 0 is minus its height.
  const top = -h;
  blit(headSprite(id, p, look.rust ?? 0), 0, 0);
  // The face's place is given from the head's upper left corner, while blit counts from the anchor
  // ax, hence the subtraction.
  if (look.back) blit(backFaceSprite(id, p), face[0] - ax, top + face[1]);
  else {
    const eyes = { ...AWAKE, ...look.eyes };
    blitR(faceSprite(id, p, eyes, look.mouth ?? 'n', r), face[0] - ax, top + face[1], r);
  }
  const crown = cx - ax;
  // The antenna stands one row higher with a straw hat, which also takes the place of the cap.
  const base = top - (look.wear === 'straw_hat' ? 6 : 5);
  if (look.wear !== 'straw_hat') blit(capSprite(cw, 0, !!look.back), crown, top);
  // The neon antenna replaces the ordinary one, stem and tip. It also skips wearHeadSprite, so it
  // must not fall through to the branch below.
  if (look.wear === 'neon_antenna') blit(neonSprite(0), crown + 2, base + 1);
  else {
    // Headwear is shifted by half the head's width: a head 12 wide gives 0, one 14 wide gives -1.
    if (look.wear) blit(wearHeadSprite(look.wear), 6 - Math.floor(w / 2), top);
    blit(segSprite(0, -3, 1, '#5e626c', null), crown + 2, base);
    // Anything other than dish, a missing antenna included, gets the ball.
    blit(antTip(look.antenna === 'dish' ? 'dish' : 'ball', p, 0, null), crown + 3, base - 3);
  }
  endFrame();
  return picture;
}

const heads = () =>
  PARTS.head.flatMap((id) => [
    ...Object.entries(COLOURS).map(([name, p]) => ({ label: `${id} ${name}`, picture: dressed(id, p) })),
    ...[1, 2, 4].map((rust) => ({ label: `${id} rusty ${rust}`, picture: dressed(id, NEW, { rust }) })),
    { label: `${id} back`, picture: dressed(id, NEW, { back: true }) },
  ]);

const bodies = () =>
  PARTS.body.flatMap((id) => [
    ...Object.entries(COLOURS).map(([name, p]) => item(`${id} ${name}`, bodySprite(id, p, 0, 0, ''))),
    ...[2, 4].map((rust) => item(`${id} rusty ${rust}`, bodySprite(id, NEW, rust, 0, ''))),
    item(`${id} aside`, bodySprite(id, NEW, 0, 1, '')),
    ...(['happi', 'rear'] as BodyView[]).map((view) => item(`${id} ${view}`, bodySprite(id, NEW, 0, 0, view))),
  ]);

/**
 * Of the four hand names, open sets none of the three flags and each of the others sets exactly
 * one. The number pairs at the end are the offsets from one end of an arm segment to the other, to
 * try it at different slants.
 */
const limbs = () => [
  ...PARTS.arms.flatMap((id) =>
    ['open', 'grip', 'up', 'far'].map((how) =>
      item(`${id} ${how}`, handSprite(id, how === 'far', how === 'grip', how === 'up', NEW)),
    ),
  ),
  ...[0, 1, 2].flatMap((k) => [item(`foot ${k}`, footSprite(false, k)), item(`far foot ${k}`, footSprite(true, k))]),
  ...[0, 1, 2, 3].map((k) => item(`wheel ${k}`, wheelSprite(k, NEW))),
  ...[0, 1, 2].map((k) => item(`tread ${k}`, treadSprite(k, NEW))),
  ...[
    [5, 0],
    [4, 3],
    [0, 5],
    [-3, 4],
    [-3, 2],
  ].map(([x, y]) => item(`arm ${x} ${y}`, segSprite(x, y, 2, '#9aa0a8', '#5e626c'))),
];

const MOUTHS = ['n', 'smile', 'sad', 'o', 't1', 't2', 't3', 'laugh', 'yawn', 'cat', 'grit', 'wavy', '-'];

/**
 * Draws all faces of one head at fineness r. The lids are counted in the face's own fine pixels,
 * so they have to grow with r, or a lid would look more open on the finer sheets.
 */
function faces(id: HeadId, r: number): SheetItem[] {
  const show = (label: string, eyes: Partial<FaceEyes>, mouth = 'n') =>
    item(label, faceSprite(id, NEW, { ...AWAKE, ...eyes }, mouth, r));
  return [
    ...Object.entries(EXPR).map(([name, e]) => {
      // Turns a lid's share into whole steps, three for each unit of fineness: 0.5 gives 2 at r 1,
      // 3 at r 2 and 5 at r 3.
      const shut = (lid: number) => Math.round(lid * 3 * r);
      return show(name, { sL: e.eyeL, sR: e.eyeR, nL: shut(e.lidL), nR: shut(e.lidR), bl: e.blush }, e.mouth);
    }),
    ...[...EYE_SHAPES, 'off' as EyeShape].map((s) => show(s, { sL: s, sR: s }, '-')),
    ...MOUTHS.map((mouth) => show(`m ${mouth}`, {}, mouth)),
    ...[1, 2, 3].map((n) => show(`lid ${n}`, { nL: n * r, nR: n * r })),
    ...[-1, 1].map((g) => show(`look ${g}`, { gx: g, lx: g })),
    ...[-1, 1].map((g) => show(`look ${g < 0 ? 'up' : 'down'}`, { gy: g, ly: g })),
    ...[0, 3].map((gq) => show(`halo ${gq}`, { gq })),
    show('blush 2', { bl: 2 }, 'smile'),
  ];
}

/**
 * The headwear is shown through dressed, on each head, because its place depends on the head's
 * size. Neckwear depends only on a width, so three widths do, and the badges are shown once.
 */
const wear = () => [
  ...PARTS.head.flatMap((id) =>
    ['straw_hat', 'onsen_towel', 'deer_headband', 'fox_mask', 'neon_antenna'].map((worn) => ({
      label: worn,
      picture: dressed(id, NEW, { wear: worn }),
    })),
  ),
  ...['red_scarf', 'furoshiki'].flatMap((id) => [8, 10, 12].map((w) => item(`${id} ${w}`, neckWearSprite(id, w)))),
  ...['momiji_pin', 'ajisai', 'gold_leaf'].map((id) => item(id, badgeSprite(id))),
];

/**
 * The things to show in more than one variant. An id that isn't listed here is drawn as variant 0
 * only, so a new variant has to be added by hand to appear on the sheet.
 */
const VARIANTS: Readonly<Record<string, number[]>> = {
  can: [0, 1],
  camera: [0, 1],
  book: [0, 1],
  scissors: [0, 1],
  branches: [0, 1],
  wrench: [0, 1, 2, 3],
};
const CLIP_THINGS = ['straw', 'scissors', 'coin', 'parcel', 'branches'];
/**
 * The prefix is part of the id that SPI is asked for, as in pk:fish.
 */
const PACKED = ['fish', 'bottle', 'basket', 'book', 'bundle'].map((look) => `pk:${look}`);

const held = () =>
  [...ITEMS, ...CLIP_THINGS, ...PACKED].flatMap((id) =>
    (VARIANTS[id] ?? [0]).flatMap((v) => {
      // An id without a sprite is left out and doesn't stop the sheet, so a missing picture here
      // means that SPI returned nothing. Variant 0 carries no number in its label.
      const sprite = SPI(id, v, NEW);
      return sprite ? [item(v ? `${id} ${v}` : id, sprite)] : [];
    }),
  );

/** Each thing at a hand, the long tools at three angles. */
const inHand = () =>
  [...ITEMS, 'branches', 'coin'].flatMap((id) =>
    (id === 'hammer' || id === 'saw' || id === 'brush' ? [-1.57, -0.5, 1.25] : [0]).map((ia) => {
      // Every picture has its own frame and a fresh pose, so no angle or swing is carried over
      // from the thing before. The thing is drawn first and the hand over it, both at the same
      // point (2, -10), so that the fingers lie on top of the handle.
      const picture = new Surface(30, 28);
      beginFrame(picture.getContext(), 12, 24, 1, false);
      const pose = Object.assign(reset(newPose()), { ia, iSw: id === 'lantern' ? 0.8 : 0 });
      drawItemAt(pose, NEW, id, 2, -10);
      blit(handSprite('hands', false, true, false, NEW), 2, -10);
      endFrame();
      return { label: id, picture };
    }),
  );

/**
 * Only the empty pack is also shown from behind, which makes seven pictures for the box and seven
 * for the bag.
 */
const packs = () =>
  [0, 1].flatMap((bag) =>
    ['', 'f', 'fb', 'ufb', 'kuo', 'ufbko'].flatMap((sig) => [
      item(`${bag ? 'bag' : 'box'} ${sig}`, packSprite(bag, sig, false)),
      ...(sig ? [] : [item('behind', packSprite(bag, sig, true))]),
    ]),
  );

/** Every effect at two moments and both ways, around a robot that stands at its points. */
function effects(over: boolean): SheetItem[] {
  // One scene serves all pictures of the sheet; between them only its pose changes. The points are
  // counted from the frame's origin and belong to the body and head that show draws, so moving
  // those two means moving the points as well.
  const scene: FxScene = {
    pose: reset(newPose()),
    pal: NEW,
    t: 1.3,
    headX: 0,
    headT: -26,
    wx: 6,
    wy: -11,
    bodyX: 0,
    bodyT: -16,
    nsx: 4,
    nsy: -14,
    fsx: -5,
    fsy: -14,
    eyeL: -3,
    eyeR: 2,
    eyeY: -23,
    mouthY: -20,
    cam: [7, -12],
  };
  // Draws the still robot first and the effects after it, so that they lie on top of him.
  const show = (label: string, set: Partial<FxScene['pose']>, left: boolean) => {
    const picture = new Surface(44, 46);
    const ctx = picture.getContext();
    beginFrame(ctx, 20, 41, 1, left);
    blit(bodySprite('box', NEW, 0, 0, ''), 0, -7);
    blit(headSprite('box', NEW, 0), 0, -17);
    R(ctx, 0, 42, 44, 1, '#5a7a4a');
    // The order counts: reset clears the pose of the picture before, then come the common values,
    // and set is last, so that it can replace them. The pose is changed in place because the scene
    // holds on to this object.
    Object.assign(reset(scene.pose), { iTx: 8, fxK: 0.8, pud: 0.7 }, set);
    // Both drawers run for every picture, but set names only one of fx and fx2.
    drawFx(scene);
    drawFx2(scene);
    endFrame();
    return { label, picture };
  };
  // The early moment is drawn facing one way and the late one mirrored, so two pictures for each
  // effect cover both the times and the directions.
  const moments = [0.35, 0.93];
  return over
    ? FX2_IDS.flatMap((fx2) => moments.map((u, i) => show(`${fx2} ${u}`, { fx2, fxT2: u }, i === 1)))
    : FX_IDS.flatMap((fx) => moments.map((u, i) => show(`${fx} ${u}`, { fx, fxT: u }, i === 1)));
}

export const sheets: Sheets = {
  'robot-heads': heads,
  'robot-bodies': bodies,
  'robot-limbs': limbs,
  'robot-faces': () => PARTS.head.flatMap((id) => faces(id, 1)),
  'robot-faces-fine': () => PARTS.head.flatMap((id) => faces(id, 3)),
  'robot-faces-middle': () => PARTS.head.flatMap((id) => faces(id, 2)),
  'robot-wear': wear,
  'robot-held': held,
  'robot-in-hand': inHand,
  'robot-packs': packs,
  'robot-effects': () => effects(false),
  'robot-effects-over': () => effects(true),
};
