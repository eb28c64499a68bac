// The holidays from August to New Year's Eve: lanterns for the spirits, moon viewing, children in festive dress, the temple bell.
import { get } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { laySeen, newSpot, noteSpot } from '../../../light/seen';
import { B } from '../../../surface';
import { acPerson } from '../../figures/people';
import type { ChoreEntry } from '../../station/chores/entries';
import { layStill } from '../../station/chores/kit';
import { F13, frac, glowAt, type HolidaySet, noodles, round, sanbo } from './set';

/** A bon lantern, dark or lit. Its middle is the picture's. */
const bonLantern = (lit: boolean) =>
  get(`bon lantern|${lit}`, 9, 13, (x) => {
    R(x, 2, 0, 5, 1, '#2a2226');
    R(x, 2, 12, 5, 1, '#2a2226');
    // Centred on (4, 6), the middle of the 9 by 13 picture; the light below relies on the same
    // point.
    ell(x, 4, 6, 4, 5, lit ? '#ffe8b8' : '#e8dcc4');
    R(x, 7, 4, 2, 5, lit ? '#ffcf8a' : '#c8b898');
    R(x, 1, 3, 7, 1, lit ? '#ffa8a0' : '#e89aa8');
    R(x, 1, 9, 7, 1, lit ? '#ffa8a0' : '#e89aa8');
    R(x, 3, 5, 3, 3, lit ? '#f0502a' : '#c8342e');
    P(x, 4, 6, lit ? '#fff4d8' : '#f0e4cc');
  });
/**
 * Columns from the middle of the frame, shared by the hooks and the lanterns, so that both stay in
 * line.
 */
const LANTERNS = [-10, 0, 10];
/**
 * One spot for each lantern, paired by index: the moving part notes where it hangs, the light part
 * reads it.
 */
const lanternSpots = LANTERNS.map(newSpot);

/** Rice cakes in bean paste. */
function ohagi(x: Ctx): void {
  // With its foot on row -1 the stand's top is row -9, so cakes three rows high start at -12.
  sanbo(x, 0, -1);
  for (const at of [-5, -1, 3]) {
    R(x, at, -12, 3, 3, '#5a2a38');
    P(x, at, -12, '#8a4a58');
  }
}

/** A cucumber horse and an eggplant cow carry the spirits. */
function mounts(x: Ctx): void {
  // Both animals stand on row -1 like the offerings and overlap the stand, so they are painted
  // after it.
  R(x, -9, -5, 7, 2, '#4a9a3e');
  R(x, -9, -5, 7, 1, '#7ac05a');
  P(x, -10, -6, '#4a9a3e');
  for (const leg of [-8, -6, -4, -3]) R(x, leg, -3, 1, 3, '#d8bc8a');
  R(x, 3, -5, 6, 3, '#4a2a72');
  R(x, 3, -5, 5, 1, '#7a5aa8');
  R(x, 9, -5, 1, 2, '#5a9a44');
  for (const leg of [3, 5, 6, 8]) R(x, leg, -2, 1, 2, '#d8bc8a');
}

/**
 * The frame and offerings are a still picture; the lanterns sway and are drawn anew, then lit in a
 * separate pass.
 */
export const obon: HolidaySet = {
  still(ctx, entry) {
    // Left, top, width and height around the foot point. The translate below must undo the first
    // two, so that (0, 0) is the foot again.
    layStill(ctx, entry, 'obon', [-20, -34, 40, 36], (x) => {
      x.translate(20, 34);
      for (const post of [-16, 15]) {
        R(x, post, -32, 2, 33, '#6a4a30');
        R(x, post, -32, 1, 33, '#8a6444');
      }
      R(x, -18, -33, 37, 2, '#7a5638');
      R(x, -18, -33, 37, 1, '#a07850');
      for (const at of LANTERNS) R(x, at, -31, 1, 4, '#2a2226');
      ohagi(x);
      mounts(x);
    });
  },
  moving(x, _entry, X, Y, t) {
    for (let k = 0; k < LANTERNS.length; k++) {
      // Rounding turns the sway of 0.6 into steps of -1, 0 or 1 pixel, and k puts the lanterns out
      // of step. The 4 centres a picture nine wide.
      const left = X + LANTERNS[k] + round(0.6 * Math.sin(1.1 * t + k)) - 4;
      x.drawImage(bonLantern(F13.lit), left, Y - 28);
      // Noted with the sway included, so that the light falls exactly on the lantern as drawn.
      if (F13.lit) noteSpot(lanternSpots[k], left, Y - 28, 9, 13);
    }
  },
  light(_entry, _X, _Y, t) {
    for (let k = 0; k < LANTERNS.length; k++) {
      const spot = lanternSpots[k];
      if (!spot.live) continue;
      // The glow is centred on the lantern and wavers between 0.45 and 0.65.
      glowAt(spot.x + 4, spot.y + 6, 10, '#ff9a40', 0.55 + 0.1 * Math.sin(2 * t + k));
      laySeen(spot, bonLantern(true), 1, false);
    }
  },
};

const ball = (x: Ctx, X: number, Y: number) => {
  R(x, X, Y, 3, 3, '#fbf6ea');
  P(x, X + 2, Y + 2, '#d4c8b4');
  P(x, X, Y, '#ffffff');
};

/** Its moon belongs to the sky: harvest-moon.ts. */
export const tsukimi: HolidaySet = {
  still(ctx, entry) {
    layStill(ctx, entry, 'tsukimi', [-8, -20, 24, 22], (x) => {
      x.translate(8, 20);
      sanbo(x, 0, 1);
      // Three, two and one balls, each layer three rows higher, as a ball is three high. The
      // lowest covers rows -10 to -8, right above the stand's top at -7.
      for (const at of [-4, -1, 2]) ball(x, at, -10);
      for (const at of [-3, 1]) ball(x, at, -13);
      ball(x, -1, -16);
      R(x, 8, -6, 4, 7, '#4a6a8a');
      R(x, 9, -7, 2, 1, '#3a5270');
      R(x, 8, -5, 1, 5, '#7a9ab8');
      R(x, 8, -3, 4, 1, '#c8d8e4');
    });
  },
  moving(x, _entry, X, Y, t) {
    // All stems leave the vase at one point. Their tips fan out from -4 to 4 columns, sway by one
    // more, and take heights 14, 16 and 18 in turn.
    for (let k = 0; k < 5; k++) {
      const top = Y - 14 - (k % 3) * 2;
      const to = X + 10 + 2 * (k - 2) + round(Math.sin(1.2 * t + k));
      line(x, X + 10, Y - 8, to, top, '#a8a05a');
      R(x, to, top - 3, 1, 4, '#e8dcb0');
      P(x, to + (k > 2 ? 1 : -1), top - 2, '#f8f0d0');
      P(x, to + (k > 2 ? 1 : -1), top, '#d8c890');
    }
  },
};

interface Child {
  look: { body: string; hair: string; outfit: string; color: string };
  /** Place within the pair, and the way it faces when it stands. */
  at: number;
  /**
   * Used only while walkOf gives no direction.
   */
  faces: number;
  stick: string;
  id: string;
}
/**
 * The order matters: the first entry gets the girl's part in walkOf.
 */
const CHILDREN: readonly Child[] = [
  {
    look: { body: 'child', hair: 'bun', outfit: 'kimono', color: '#d84a6a' },
    at: -7,
    faces: 1,
    stick: '#fbf6ea',
    id: '7530',
  },
  {
    look: { body: 'child', hair: 'short', outfit: 'haori', color: '#2a3a6a' },
    at: 7,
    faces: -1,
    stick: '#e8402a',
    id: '7531',
  },
];
/**
 * Half the walk: it goes from 12 columns left of the middle to 12 right of it.
 */
const OUT = 12;
const LOOP = 18;
/**
 * Refilled and returned by walkOf, so its values must be read before the next call.
 */
const step = { anim: 'idle', dir: 0, at: 0 };

/** Across, a greeting, back, a bow. */
function walkOf(t: number, girl: boolean): typeof step {
  // Of 18 seconds the way there takes 5.4, the greeting lasts until 8.1, the way back until 13.5
  // and the bow until 15.3; then they stand.
  const p = (t % LOOP) / LOOP;
  const [there, back] = [p < 0.3, p >= 0.45 && p < 0.75];
  // Each stretch ends where the next begins, also when the loop restarts, so nobody jumps. At 2.7
  // seconds p is 0.15 and the place is -12 + 24 * 0.15 / 0.3 = 0.
  step.at = there ? -OUT + (2 * OUT * p) / 0.3 : p < 0.45 ? OUT : back ? OUT - (2 * OUT * (p - 0.45)) / 0.3 : -OUT;
  step.dir = there ? 1 : back ? -1 : 0;
  if (there || back) step.anim = 'walk';
  else if (p < 0.45) step.anim = girl ? 'wave' : 'idle';
  else step.anim = p < 0.85 ? 'bow' : 'idle';
  return step;
}

const pose = { anim: '', t: 0, dir: 1, z: 0, id: '' };

/**
 * Stands in when acPerson reports that it drew nothing.
 */
function plainChild(x: Ctx, X: number, Y: number, colour: string): void {
  R(x, X - 2, Y - 12, 5, 12, colour);
  R(x, X - 2, Y - 17, 5, 5, '#f2cba4');
  R(x, X - 2, Y - 18, 5, 2, '#2a2026');
}

export const shichigosan: HolidaySet = {
  moving(x, { z }: ChoreEntry, X, Y, t) {
    for (let k = 0; k < CHILDREN.length; k++) {
      const { look, at, faces, stick, id } = CHILDREN[k];
      const { anim, dir, at: walked } = walkOf(t, k === 0);
      // Both add the same walk to their own place and so stay 14 columns apart. Standing, they
      // face each other.
      const [cx, way] = [X + at + round(walked), dir || faces];
      pose.anim = anim;
      // Only the pose is shifted in time, so their movements differ while their pace stays equal.
      pose.t = t + 0.37 * k;
      pose.dir = way;
      pose.z = z;
      pose.id = id;
      if (!acPerson(x, cx, Y, look, pose)) plainChild(x, cx, Y, look.color);
      // The bag is three wide and centred five columns ahead, on whichever side the child faces.
      const bag = cx + 5 * way - 1;
      R(x, bag + 1, Y - 11, 1, 3, stick);
      R(x, bag, Y - 8, 3, 5, '#fbf6ea');
      R(x, bag, Y - 7, 3, 1, '#d8342e');
      P(x, bag + 1, Y - 5, '#e8c060');
    }
  },
};

const BEAT = 5;

export const omisoka: HolidaySet = {
  still(ctx, entry) {
    layStill(ctx, entry, 'omisoka', [-24, -40, 54, 42], (x) => {
      x.translate(24, 40);
      for (const post of [-11, 10]) {
        R(x, post, -30, 2, 31, '#6a4634');
        R(x, post, -30, 1, 31, '#8a6048');
      }
      for (let r = 0; r < 5; r++) {
        // The roof widens downwards: 12, 17, 21, 26 and 30 columns.
        const w = Math.round(12 + 4.5 * r);
        R(x, -(w >> 1), -37 + r, w, 1, r % 2 ? '#5a5e6a' : '#4a4e5a');
      }
      R(x, -16, -32, 32, 1, '#2e323c');
      R(x, -12, -31, 25, 2, '#7a5240');
      R(x, 0, -29, 1, 2, '#2a2226');
      ell(x, 0, -20, 5, 7, '#5a7a62');
      R(x, -3, -25, 2, 9, '#86a88a');
      R(x, -4, -20, 9, 1, '#3e5a48');
      P(x, -5, -18, '#c8b060');
      R(x, -5, -14, 11, 2, '#3e5a48');
      R(x, -5, -14, 11, 1, '#6a8c72');
      sanbo(x, 21, 1);
      // Row -7 is the top of the stand, whose foot is on row 1.
      noodles(x, 21, -7, '#c8342e', '#8a2420', '#d8b888');
    });
  },
  moving(x, _entry, X, Y, t) {
    // Negative halves of the sine count as 0: the beam rests for half of its swing, then moves up
    // to four columns towards the bell and back.
    const left = X - 20 + round(4 * Math.max(0, Math.sin(0.9 * t)));
    // The upper ends stay fixed while the lower ones follow the beam, so the ropes slant.
    for (const rope of [2, 7]) line(x, X - 20 + rope, Y - 31, left + rope, Y - 19, '#c8b078');
    R(x, left, Y - 19, 10, 2, '#b08458');
    R(x, left, Y - 19, 10, 1, '#d0a878');
    P(x, left + 9, Y - 18, '#7a5638');
  },
  light(_entry, X, Y, t) {
    // The ring grows for the first three of every five seconds, then pauses. At 6.5 seconds q is
    // 0.5, the radius 15 and the alpha 0.3.
    const q = frac(t / BEAT) / 0.6;
    if (q >= 1) return;
    const r = 6 + round(18 * q);
    B.globalAlpha = 0.6 * (1 - q);
    for (let a = 0; a < 2 * Math.PI; a += 0.25)
      P(B, X + round(r * Math.cos(a)), Y - 20 + round(0.6 * r * Math.sin(a)), '#ffe8a8');
    // Put back so that later drawing here isn't faint.
    B.globalAlpha = 1;
  },
};
