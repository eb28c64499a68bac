// Film strips of people: every pose and walk, seated, at work, with what they carry, and facing both ways.
import { frame } from '../../app/src/actors/frames';
import { type Look, lookKey } from '../../app/src/actors/look';
import { resolveLook } from '../../app/src/actors/looks/resolve';
import { personSpec } from '../../app/src/actors/looks/spec';
import { drawPerson } from '../../app/src/actors/person/draw';
import { personPose } from '../../app/src/actors/person/motion';
import { drawPersonFrame } from '../../app/src/actors/person/painter';
import { EXPRS, newFlags, type PoseFlags } from '../../app/src/actors/person/pose';
import { ICLIP, PERSON_ANIMS, type PersonAnim, PNF, SCLIP, SHOPC, TCLIP } from '../../app/src/actors/person/vocabulary';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Lays the frames of people's animations side by side, so that a whole movement can be read as a
 * strip. Most sheets go through strip, which turns a name or a look into a drawing spec, poses it
 * once for each frame with a set of flags, and copies the painted frame onto a line of ground. The
 * frame counts come from the vocabulary tables where a clip has an entry there, so strips grow
 * with their clips. The last sheet instead calls drawPerson, to cover its scaling, depth and
 * turning.
 */
const LOOKS: Record<string, Look> = {
  man: { body: 'adult', hair: 'short', outfit: 'jacket', color: 'blue' },
  woman: { body: 'adult', hair: 'long', outfit: 'cardigan', color: 'red', acc: 'bag' },
  clerk: { body: 'adult', hair: 'short', outfit: 'suit', color: 'navy', acc: 'bag+glasses' },
  teen: { body: 'teen', hair: 'ponytail', outfit: 'school', color: 'navy' },
  boy: { body: 'child', hair: 'spiky', outfit: 'jacket', color: 'yellow' },
  pupil: { body: 'child', hair: 'pigtails', outfit: 'school', color: 'navy' },
  granny: { body: 'elder', hair: 'bun', outfit: 'kimono', color: 'plum', acc: 'cane' },
  grandpa: { body: 'elder', hair: 'gray', outfit: 'cardigan', color: 'brown' },
  robed: { body: 'adult', hair: 'bun', outfit: 'yukata', color: 'indigo', acc: 'fan' },
  traveller: { body: 'adult', hair: 'hat', outfit: 'jacket', color: 'orange', acc: 'backpack+camera' },
};

const W = 34;
const H = 30;
/**
 * The point inside a cell that a frame's own anchor is placed on. The ground line is drawn one row
 * lower, at 29, the last row of the 30.
 */
const ANCHOR = [14, 28] as const;
/**
 * Counts through the whole run and is never reset, so that each frame gets a key of its own, even
 * when two strips show the same person in the same pose.
 */
let strips = 0;

/** All frames of a clip side by side on a line of ground. */
function strip(who: string | Look, anim: PersonAnim, n: number, flags: (k: number) => Partial<PoseFlags>): Surface {
  // The people listed above win over resolveLook, so a name such as "granny" means the look here.
  // Names missing from the list, such as "vendor" or "kid_net", are looked up by resolveLook.
  const look = typeof who === 'string' ? (LOOKS[who] ?? resolveLook(who)) : who;
  const key = lookKey(look);
  const spec = personSpec(look, key);
  const sheet = new Surface(W * n, H);
  const ctx = sheet.getContext();
  R(ctx, 0, ANCHOR[1] + 1, W * n, 1, '#5a7284');
  for (let k = 0; k < n; k++) {
    // Each frame starts from fresh flags and lays its own over them, so a flag set for one frame
    // does not carry into the next. The spec depends only on the look and is shared by the whole
    // strip.
    const paint = () => drawPersonFrame(spec, anim, personPose(spec, anim, k, { ...newFlags(), ...flags(k) }));
    const f = frame(`sheet|${strips++}`, 48, 48, 24, 42, paint, 0.2);
    // Subtracting the frame's anchor and adding its offset puts the anchor at the same point of
    // every cell, whatever the size of the painted image. For k = 1, an anchor x of 24 and an
    // offset of 12, the left edge falls at 34 + 14 - 24 + 12 = 36.
    ctx.drawImage(f.c, W * k + ANCHOR[0] - f.ax + f.x, ANCHOR[1] - f.ay + f.y);
  }
  return sheet;
}

/**
 * The count is the first field of the animation's PNF entry. The entry must exist: the "!" only
 * quiets the type checker, and a missing one would throw here.
 */
const cycles = (anim: PersonAnim, people: readonly (string | Look)[]): SheetItem[] =>
  people.map((who) => ({
    label: `${anim} ${typeof who === 'string' ? who : who.acc}`,
    picture: strip(who, anim, PNF.get(anim)![0], () => ({})),
  }));

const EVERYBODY = Object.keys(LOOKS);

/**
 * more is spread last, so it can replace any of these defaults, acc included.
 */
const carrying = (acc: string, more: Look = {}): Look => ({
  body: 'adult',
  hair: 'short',
  outfit: 'jacket',
  color: 'teal',
  acc,
  ...more,
});

/** Drawn as the game draws them: near and far, large and small, to both sides. */
function bothWays(): SheetItem[] {
  const sizes = [{ scale: 2 }, {}, { z: 0.5 }, { z: 1 }, { scale: 0.6 }, { scale: 0.4 }];
  return ['granny', 'traveller', 'clerk', 'boy'].map((who) => {
    const picture = new Surface(440, 90);
    const ctx = picture.getContext();
    let x = 40;
    for (const size of sizes) {
      for (const dir of [1, -1]) {
        drawPerson(ctx, x, 84, LOOKS[who], { anim: 'walk', f: 1, dir, shadow: true, ...size });
        // People at scale 2 need more room. The first pair stands at 40 and 104, the next size
        // starts at 168, and from there the step is 30.
        x += size.scale === 2 ? 64 : 30;
      }
    }
    return { label: who, picture };
  });
}

/**
 * seat is passed unchanged to all four frames, so the strip shows the sitting animation at one
 * seat value.
 */
const seatedOn = (who: string, seat: number) => ({
  label: `${who} seat ${seat}`,
  picture: strip(who, 'sit', 4, () => ({ seat })),
});

/**
 * Habits and seated acts are dealt out to the ten people in turn by i % EVERYBODY.length, so entry
 * 10 comes back to the man, and adding a clip shifts the person for those after it. In the shop
 * sheet odd entries get the vendor and even ones the robed woman's look.
 */
export const sheets: Sheets = {
  'people-walk': () => cycles('walk', EVERYBODY),
  'people-standing': () => EVERYBODY.map((who) => ({ label: who, picture: strip(who, 'idle', 1, () => ({})) })),
  'people-run': () => cycles('run', ['man', 'woman', 'boy', 'granny', 'robed', 'teen']),
  'people-base': () => PERSON_ANIMS.flatMap((anim) => cycles(anim, ['man'])),
  'people-base-elder': () => PERSON_ANIMS.flatMap((anim) => cycles(anim, ['granny'])),
  'people-base-child': () => PERSON_ANIMS.flatMap((anim) => cycles(anim, ['pupil'])),
  'people-habits': () =>
    [...ICLIP].map(([beh, [n]], i) => ({
      label: beh,
      picture: strip(EVERYBODY[i % EVERYBODY.length], 'idle', n, () => ({ beh: beh as PoseFlags['beh'] })),
    })),
  'people-seated': () => [
    ...[...SCLIP].map(([act, [n]], i) => ({
      label: act,
      picture: strip(EVERYBODY[i % EVERYBODY.length], 'sit', n, () => ({ act })),
    })),
    ...['man', 'boy', 'teen', 'granny', 'robed'].flatMap((who) => [0, 3, 6].map((seat) => seatedOn(who, seat))),
  ],
  'people-shop': () =>
    [...SHOPC].map(([act, [n]], i) => ({
      label: act,
      picture: strip(i % 2 ? 'vendor' : 'robed', 'shop', n, () => ({ act })),
    })),
  'people-clips': () =>
    [...TCLIP].flatMap(([tr, [n]]) =>
      ['man', 'granny', 'boy'].map((who) => {
        // A transition is drawn over a base animation, picked by the start of its name: "umb"
        // gives umbrella, "wave" gives wave, anything else idle.
        const under = tr.startsWith('umb') ? 'umbrella' : tr.startsWith('wave') ? 'wave' : 'idle';
        // Here the flags depend on k: trf moves the transition on by one with each cell, and n
        // from TCLIP ends the strip at its last frame, n - 1.
        return { label: `${tr} ${who}`, picture: strip(who, under, n, (k) => ({ tr: tr as PoseFlags['tr'], trf: k })) };
      }),
    ),
  'people-talk': () =>
    EXPRS.flatMap((expr) => [
      { label: `talk ${expr}`, picture: strip('woman', 'talk', 8, () => ({ expr })) },
      { label: `chat ${expr}`, picture: strip('grandpa', 'sit', 8, () => ({ expr, act: 'chat' })) },
    ]),
  'people-carried': () =>
    'balloon,net,kingyo,cane,phone,book,bento,umbrella,fan,box,brush,leaf,paper,thread,basket,staff,hoe,rod,board,kago,backpack,scarf,towel,beads,camera,headphones,mask,glasses,boots'
      .split(',')
      .map((acc) => ({ label: acc, picture: strip(carrying(acc), 'walk', 3, () => ({})) })),
  'people-luggage': () => [
    ...cycles('walk', ['granny_cart', 'kid_balloon', 'kid_net', 'salaryman', 'yukata_girl', 'stationmaster']),
    ...cycles('umbrella', ['woman', 'boy', 'clerk']),
    ...cycles('bike', ['teen', 'boy', 'clerk', 'robed']),
    ...cycles('sweep', ['grandpa', 'man']),
  ],
  'people-both-ways': bothWays,
};
