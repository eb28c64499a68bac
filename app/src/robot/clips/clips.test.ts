/*
 * Plays the robot's clips and emotes onto one shared pose and checks what ends up in it: no jumps
 * between frames, planted feet and gripped rungs that hold still, the expected item and face. Most
 * cases go through `play`, which clears the pose and runs one clip for one instant, and then read
 * the pose directly or through `points` and `geom`. Emotes are laid on afterwards with
 * `applyEmote`. As each `play` wipes what the last one left, a case must copy out whatever it
 * wants to compare.
 */
import { describe, expect, it } from 'vitest';
import { config, type RigConfig } from '../config';
import type { JobStep, RigParams } from '../params';
import { geom, newPose, type Pose, reset } from '../pose/pose';
import { ANIMS } from '../vocabulary';
import { job16Anim } from './building';
import { EMOTE_IDS, emoteLength } from './emotes/index';
import { footAt } from './gait';
import { idlePick, microDo } from './habits';
import { A } from './index';
import { applyEmote } from './layer';
import { beginMoment, type Motion } from './moment';
import { moodExpr } from './pieces';
import { TRADE_T } from './work';

const P = newPose();
/**
 * The default motion of `play`, shared by the cases. A case that moves spreads it into an object
 * of its own, because writing to this one would leak into the others.
 */
const still: Motion = { dist: 0, moving: 0, heavy: 0, slope: 0, tdx: null };

/**
 * Runs one frame: `beginMoment` first, then a cleared pose, then the clip. The result is `P`
 * itself, not a copy, so it holds only until the next call. A `dir` other than -1, or none, counts
 * as 1, and a name without a clip throws.
 */
function play(anim: string, ta: number, st: RigParams = {}, L: Motion = still, t = ta): Pose {
  const c = config(st);
  beginMoment(st, null, st.dir === -1 ? -1 : 1);
  reset(P);
  A.get(anim)!(P, c, ta, t, L);
  return P;
}

/** The points that a viewer follows, where they are on the picture. */
function points(c: RigConfig): number[] {
  // Hands are stored relative to their shoulders, and the shoulders follow from the pose, so
  // `geom` has to run after the clip has written `P`.
  const g = geom(P, c);
  return [
    P.bx + P.lean / 2,
    P.by,
    P.air,
    P.bx + P.lean + P.hdx,
    P.by + P.hdy,
    ...[g.nsx + P.hNx, g.nsy + P.hNy, g.fsx + P.hFx, g.fsy + P.hFy],
    ...[P.fNx, P.fNy, P.fFx, P.fFy],
  ];
}

describe('clips', () => {
  it('has one for every animation that callers may name', () => {
    // Comparing the leftover names with an empty list, instead of a plain true or false, makes a
    // failure print which clips are lacking.
    expect(ANIMS.filter((id) => !A.has(id))).toEqual([]);
    expect(A.get('constructor')).toBeUndefined();
  });

  // Boarding ends on the train and begins again in front of it.
  const sudden: Record<string, number> = { board: 99, b16_hammer: 5, celebrate: 4, break: 3, kick: 2.5 };
  // Each clip runs for 20 seconds at 60 frames a second on three kinds of legs, long enough for a
  // short clip to start over several times. A point may move 2 pixels between frames unless
  // `sudden` grants that clip more.
  it.each([...A.keys()])('%s moves without a jump, also where it begins again', (anim) => {
    const L = { ...still };
    const onTheWay = ['walk', 'run', 'walk_up', 'walk_down'].includes(anim);
    for (const legs of ['legs', 'springs', 'treads']) {
      const st: RigParams = { parts: { legs }, mood: 0.1 };
      let before: number[] | null = null;
      for (let frame = 0; frame < 60 * 20; frame++) {
        const t = frame / 60;
        L.moving = onTheWay ? 1 : 0;
        L.dist = onTheWay ? 13 * t : 0;
        play(anim, t, st, L);
        const now = points(config(st));
        // This has to come before the leap is judged: with a NaN among the points the leap is NaN
        // too, and `NaN > 2` is false, so a broken pose would pass unnoticed.
        expect(now.every(Number.isFinite)).toBe(true);
        const leap: number = before ? Math.max(...now.map((v, i) => Math.abs(v - before![i]))) : 0;
        if (leap > (sudden[anim] ?? 2)) expect.fail(`${anim} on ${legs} leaps ${leap} at ${t} s`);
        before = now;
      }
    }
  });

  it.each([
    ['walk', 13, 60],
    ['walk', 4, 11],
    ['run', 30, 60],
    ['run', 55, 24],
    ['carry', 9, 30],
  ])('%s at %i px/s and %i frames/s keeps a planted foot where it stands', (anim, speed, fps) => {
    const L = { ...still, moving: 1 };
    let planted: number | null = null;
    for (let frame = 0; frame < 200; frame++) {
      L.dist = (speed * frame) / fps;
      L.heavy = anim === 'carry' ? 1 : 0;
      play(anim, frame / fps, {}, L);
      // The foot's place on the ground is the distance walked plus its offset from the robot. For
      // the walking stride of 9 in gait.ts, a planted foot has the offset 2.25 - 9 * phase; at
      // distance 1.8 the phase is 0.2, the offset 0.45 and the sum 2.25, the same as at distance
      // 0.
      const x: number = L.dist + P.fNx;
      // A lifted foot forgets its place, so the next frame on the ground sets a new one to compare
      // with.
      if (P.fNy < 0) planted = null;
      else if (planted === null) planted = x;
      // A new step may begin between two frames of a slow machine.
      else if (Math.abs(x - planted) > 3) planted = x;
      else expect(x).toBeCloseTo(planted, 6);
    }
  });

  it('steps as the gait says', () => {
    // `footAt` hands out one object that it overwrites, hence the copy. At phase 0 the foot lands
    // half its span ahead, 4.5 * 0.5 = 2.25. At 0.75 it is halfway through the swing: back under
    // the body at x 0, and at the full lift of 2.
    expect({ ...footAt(0, 4.5, 0.5, 2) }).toEqual({ x: 2.25, y: 0, k: 0 });
    expect({ ...footAt(0.75, 4.5, 0.5, 2) }).toEqual({ x: 0, y: -2, k: 0 });
    play('run', 0, { holding: 'broom' }, { ...still, moving: 1 });
    expect([P.tip, P.iTx, P.iTy]).toEqual([1, -6, -4]);
  });

  it.each([
    [0.3, 'smile'],
    [0, 'neutral'],
    [-0.15, 'neutral'],
    [-0.3, 'worried'],
    [-0.5, 'worried'],
    [-0.6, 'sad'],
  ])('mood %f looks %s', (mood, face) => expect(moodExpr(mood)).toBe(face));

  it('sits on the ground, on a bench and with hanging feet', () => {
    // Returns the underside of the body and leaves the whole pose in `P`, so the foot checks below
    // always concern the seat that was asked for last.
    const seated = (seat: number | null) => {
      const st = { seat };
      play('sit', 0, st);
      return geom(P, config(st)).bodyB;
    };
    expect(seated(null)).toBe(-1);
    expect(seated(7)).toBe(-6);
    // Rounding a small negative height gives -0, which `toBe(0)` would refuse; `toBeCloseTo`
    // accepts it.
    expect(Math.round(P.fNy)).toBeCloseTo(0);
    seated(8);
    expect(P.fNy).toBeCloseTo(-1.4);
  });

  it.each(['legs', 'wheels', 'treads', 'springs'])(
    'drives from a high chair on %s, with his hands on the same levers',
    (legs) => {
      const st: RigParams = { parts: { legs }, seat: 29, cab: { hN: [15, -30], hF: [10, -25] } };
      play('drive', 0, st);
      const g = geom(P, config(st));
      expect(g.bodyB + P.air).toBeLessThan(-25);
      // A hand's height is shoulder plus offset plus `air`, and must come out at the y values of
      // `cab`, -30 and -25, whatever the legs are.
      expect([g.nsy + P.hNy + P.air, g.fsy + P.hFy + P.air].map(Math.round)).toEqual([-30, -25]);
    },
  );

  it.each([
    ['carry', { holding: 'broom' }, 'crate', 'both'],
    ['carry', { holding: 'stone' }, 'stone', 'both'],
    ['carry', { target: { kind: 'branch' } }, 'branches', 'both'],
    ['carry', { holding: 'bucket' }, 'bucket', 'near'],
    ['fix', { holding: 'broom' }, 'wrench', 'near'],
    ['fix', { parts: { arms: 'tool' } }, null, 'near'],
    ['break', { holding: 'crate' }, 'cup', 'near'],
    ['think', { holding: 'lantern' }, 'lantern', 'far'],
  ] as const)('%s with %o shows %s in %s', (anim, st, item, hm) => {
    play(anim, 0.1, st as RigParams);
    expect([P.item, P.hm]).toEqual([item, hm]);
  });

  it.each<[string, RigParams, Partial<Motion>]>([
    ['walk', { holding: 'stone' }, { moving: 1, heavy: 1 }],
    ['carry', {}, { moving: 1 }],
    ['fix', {}, {}],
  ])('clenches his teeth all the time at hard work: %s', (anim, st, L) => {
    // A mood of 0.6 would give a smile by `moodExpr`, so the gritted teeth must win over the mood
    // in each of the sampled frames.
    for (let t = 0; t < 6; t += 0.1) expect(play(anim, t, { mood: 0.6, ...st }, { ...still, ...L }).mouth).toBe('grit');
  });

  it('repeats only the stall phase it is told, and shows what is in the pack', () => {
    const st: RigParams = { stall: { phase: 'wait' } };
    for (let t = 0.05; t < TRADE_T; t += 0.37) expect(play('trade', t, st).item).toBe('pk:bundle');
    expect(play('trade', 0.86 * TRADE_T, {}).item).toBe('coin');
  });
});

describe('the building site', () => {
  // The row with the step `constructor` makes sure that a name every plain object inherits is not
  // taken for a clip. In the call below, `step` and `high` are defaults that a row may override,
  // and a null job is passed on as null.
  it.each<[Partial<JobStep> | null, string, string | null]>([
    [null, 'idle', null],
    [{ step: 'saw', climb: true }, 'walk', 'b16_climb'],
    [{ step: 'saw', walk: true }, 'walk', null],
    [{ step: 'carry' }, 'carry', 'b16_put'],
    [{ step: 'admire' }, 'wave', null],
    [{ step: 'admire', item: 'ribbon' }, 'wave', 'b16_ribbon'],
    [{ step: 'admire' }, 'think', 'b16_admire'],
    [{ step: 'constructor' }, 'fix', null],
  ])('%o with %s plays %s', (job, anim, clip) =>
    expect(job16Anim(job && { step: '', high: 0, ...job }, anim)).toBe(clip),
  );

  it('lands the hammer with the stroke that is heard', () => {
    for (const [item, every] of [
      ['hammer', 0.8],
      ['chisel', 0.7],
    ] as const) {
      // The clip time stays at 1.234 in both calls, so only `struck` can make the chips appear or
      // vanish: there at 0.01, gone at 0.7 for the hammer and 0.6 for the chisel.
      play('b16_hammer', 1.234, { job: { step: 'hammer', item, high: 0, struck: 0.01 } });
      expect(P.fx).toBe('chips');
      play('b16_hammer', 1.234, { job: { step: 'hammer', item, high: 0, struck: every - 0.1 } });
      expect(P.fx).toBeNull();
    }
  });

  it('keeps hands and feet on their rungs, up and down', () => {
    // Measures hand and foot from the ground, with 14 pixels to the full height. From 0.05 to 0.25
    // the body rises 2.8 pixels, so a hand that keeps its rung must sink by 2.8 relative to the
    // body. In `climb`, `up` falls from 0.825 to 0.125, and 4 * 0.7 is just that.
    const grips = (high: number) => {
      play('b16_climb', 0, { job: { step: 'saw', climb: true, high } });
      const g = geom(P, config({}));
      return { hand: 14 * high - (g.nsy + P.hNy), foot: 14 * high - P.fFy };
    };
    const low = grips(0.05);
    const high = grips(0.25);
    expect(high.hand).toBeCloseTo(low.hand);
    expect(high.foot).toBeCloseTo(low.foot);
  });
});

describe('emotes and habits', () => {
  it.each(EMOTE_IDS)('%s fades in and out over the clip', (id) => {
    const emote = { id, t: 0.01 };
    const st: RigParams = { emote };
    const c = config(st);
    // Plays the idle clip afresh and returns how far the emote moves the point it moves most. `st`
    // holds the same `emote` object, so setting `emote.t` here is what `applyEmote` gets to see.
    const shift = (te: number) => {
      play('idle', 0, st);
      const before = points(c);
      emote.t = te;
      applyEmote(P, c, st, 'idle', 0, still);
      return Math.max(...points(c).map((v, i) => Math.abs(v - before[i])));
    };
    expect(shift(0.01)).toBeLessThan(0.7);
    expect(shift(emoteLength(id) - 0.01)).toBeLessThan(0.7);
    // At its exact length the emote must be gone entirely, not just faint. The check after this
    // one, at 30 percent, keeps an emote that does nothing from passing.
    expect(shift(emoteLength(id))).toBe(0);
    expect(shift(emoteLength(id) * 0.3)).toBeGreaterThan(0.2);
  });

  it('leaves the legs to the clip while he walks', () => {
    const st: RigParams = { emote: { id: 'dance', t: 1 } };
    const L = { ...still, dist: 3, moving: 1 };
    play('walk', 1, st, L);
    // Copies the numbers before the emote is laid over the same pose. `dance` moves feet and body
    // unless `upper` is set, so equality shows that the legs were left out, while the joyful face
    // shows that the rest did arrive.
    const { fNx, fNy, by, bx, air } = P;
    applyEmote(P, config(st), st, 'walk', 1, L);
    expect([P.fNx, P.fNy, P.by, P.bx, P.air]).toEqual([fNx, fNy, by, bx, air]);
    expect(P.expr).toBe('joy');
  });

  it('never picks the same habit twice running, and leaves a sad robot in peace more often', () => {
    const c = config({ mood: 0.4 });
    beginMoment({}, null, 1);
    let last = -1;
    for (let slot = 0; slot < 300; slot++) {
      // A negative answer means no habit in this slot. `last` then stays as it is, so a habit may
      // not return straight after a pause either.
      const pick = idlePick(last, c, slot, 0.3, 0);
      if (pick >= 0) {
        expect(pick).not.toBe(last);
        last = pick;
      }
    }
    const share = (mode: 0 | 2) => {
      let none = 0;
      for (let slot = 0; slot < 1000; slot++) if (idlePick(-1, c, slot, 0.3, mode) < 0) none++;
      return none / 1000;
    };
    // One digit of precision allows a deviation of less than 0.05, so the two shares cannot
    // overlap.
    expect(share(2)).toBeCloseTo(0.375, 1);
    expect(share(0)).toBeCloseTo(0.138, 1);
  });

  it('looks toward the clock whichever way he faces', () => {
    for (const [dir, cd] of [
      [1, 1],
      [1, -1],
      [-1, 1],
      [-1, -1],
    ]) {
      const st: RigParams = { dir, env: { cd } };
      beginMoment(st, null, dir);
      reset(P);
      microDo(P, config(st), 0, 0, 2.5, 'clock', false);
      // `px` is mirrored along with the robot. Multiplying by `dir` turns it back into a side of
      // the picture: with `dir` -1 and `cd` 1 it must be negative.
      expect(Math.sign(P.eye!.px! * dir)).toBe(cd);
    }
  });
});
