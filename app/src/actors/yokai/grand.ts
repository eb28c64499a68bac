// The three that others make way for: mountain goblin, red ogre and snow maiden.
import { line, oval, P, R, seg } from '../kit';
import { INK, round } from '../tones';
import { hopOf, stepOf, wholeSway, type YokaiMotion } from './motion';
import { trunk, WHITE, yArms, yEye, yMouth } from './parts';

/**
 * `up` is how far the foot is off the ground, `longer` how many rows the leg stretches.
 */
type Foot = (x: number, up: number, longer: number, far: boolean) => void;
/** Two feet of their own, lifted in step but never moved sideways; the far one first. */
function ownFeet(m: YokaiMotion, near: number, far: number, foot: Foot): void {
  // The hop goes into both feet on top of their own step, so they leave the ground together.
  const [hop, longer] = hopOf(m);
  foot(far, stepOf(m, 1)[0] + hop, longer, true);
  foot(near, stepOf(m, 0)[0] + hop, longer, false);
}

/**
 * Rows the wing tips move, negative being up: held high with a raised arm, beating between -3 and
 * 1 on every frame when arm is 2, else a slight lift with `tw`.
 */
function flap({ arm, k, tw }: YokaiMotion): number {
  if (arm === 1) return -2;
  if (arm === 2) return k % 2 ? -3 : 1;
  return tw > 0 ? -1 : 0;
}

const FACE = ['#e04a3a', '#ff7a5a', '#a82a24'] as const;
const SNOWY = ['#f4f0ea', '#ffffff', '#c8c4bc'] as const;

function tenguHead(m: YokaiMotion, hy: number): void {
  oval(-8, hy, 16, 9, SNOWY);
  oval(-6, hy + 1, 13, 11, FACE);
  R(-8, hy + 4, 2, 8, SNOWY[0]);
  R(7, hy + 4, 1, 7, SNOWY[2]);
  R(-4, hy + 12, 9, 2, SNOWY[0]);
  R(-2, hy + 14, 5, 2, SNOWY[0]);
  R(-1, hy + 16, 2, 1, SNOWY[2]);
  R(-2, hy - 2, 5, 3, '#1c1a22');
  R(-1, hy - 3, 3, 1, '#4a4656');
  R(-5, hy + 3, 4, 1, WHITE);
  R(2, hy + 3, 4, 1, WHITE);
  yEye(-4, hy + 5, m.e);
  yEye(3, hy + 5, m.e);
  yMouth(1, hy + 10, m.mo);
  // The nose that everybody knows him by.
  R(0, hy + 7, 8, 2, FACE[0]);
  R(1, hy + 7, 8, 1, FACE[1]);
  P(8, hy + 6, FACE[1]);
  R(1, hy + 9, 3, 1, FACE[2]);
}

function tengu(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 14, 13, 5);
  const wf = flap(m);
  for (let i = 0; i < 4; i++) {
    // The feathers start from one shoulder point and fan out, each tip one column and three rows
    // on from the last. Only the tips take `wf`, so the wing turns about the shoulder.
    seg(-5, -18 + b, -14 + i, -24 + b + wf + 3 * i, 2, i % 2 ? '#3a3650' : '#2a2638');
    P(-14 + i, -24 + b + wf + 3 * i, '#6a6488');
  }
  seg(-5, -15 + b, -10, -10 + b + wf, 2, '#2a2638');
  ownFeet(m, 2, -4, (x, up, longer, far) => {
    // `longer` moves the top up and adds the same height, so the lower end stays on the sandal:
    // with up 0 and longer 2 the leg fills rows -7 to -3.
    R(x, -5 - up - longer, 3, 3 + longer, far ? '#c8a888' : '#f2d8b8');
    R(x - 1, -2 - up, 5, 1, '#8a5a30');
    R(x + 1, -1 - up, 1, 2, '#6a4020');
  });
  R(left, top, w, h, '#f2ead6');
  R(left, top, 1, h, WHITE);
  R(left + w - 1, top, 1, h, '#c8bca0');
  R(left, top + h - 1, w, 1, '#c8bca0');
  R(0, top + 8, 1, h - 9, '#d8ccb4');
  R(left, top + 7, w, 2, '#5a4a7a');
  ['#e8c040', '#5ab86a', '#e85a8a'].forEach((wool, i) => void R(-5 + 4 * i, top + 4, 2, 2, wool));
  yArms(m, left, left + w - 1, top + 3, FACE[2], 4);
  const fan = top + 1 - (m.arm === 1 ? 5 : 0) - (m.k % 4 === 1 ? 1 : 0);
  line(left + w + 2, fan + 6, left + w + 2, fan + 9, '#8a5a30');
  // Null leaves a pixel out and undefined keeps the oval's tone. Odd columns are left out near the
  // upper edge, which gives the fan its fingers; column 3 is odd too, so its light rib shows only
  // below them.
  oval(left + w, fan, 6, 7, ['#3a6a3a', '#5a9a5a', '#2a4a2a'], (_nx, ny, i) =>
    ny < -0.4 && i % 2 ? null : i === 3 ? '#5a9a5a' : undefined,
  );
  tenguHead(m, top - 11);
}

const RED = ['#e0503a', '#ff8060', '#a8302a'] as const;

/**
 * In radians from the horizontal, with negative values pointing up: -1.25 is nearly upright, -0.3
 * almost level, and 0.6 hangs down.
 */
function clubAngle({ arm, tw }: YokaiMotion): number {
  if (arm === 1) return -1.25;
  if (arm === 2) return -0.3;
  return arm === -1 ? 0.6 : -0.75 + 0.08 * tw;
}

function kanabo(m: YokaiMotion, x: number, y: number): void {
  const a = clubAngle(m);
  // A point on the club at that distance from the hand. At -0.3 the tip, at 11, lies about 10.5 to
  // the right and 3.3 up, so every part turns with the one angle.
  const at = (reach: number) => [x + reach * Math.cos(a), y + reach * Math.sin(a)] as const;
  seg(...at(0), ...at(11), 2, '#8a6a3a');
  seg(...at(5.5), ...at(11), 3, '#a8804a');
  P(...at(7), '#5a4020');
  P(...at(9), '#e8d8a0');
  R(...at(11), 2, 2, '#c8a060');
  // The fist comes last so that it closes over the grip.
  R(x - 1, y - 1, 3, 3, RED[1]);
}

function oniHead(m: YokaiMotion, hy: number): void {
  const hair = '#2a1e2a';
  oval(-8, hy + 1, 16, 12, RED);
  oval(-8, hy - 1, 16, 6, hair);
  for (let x = -7; x < 8; x += 2) {
    P(x, hy + 4, hair);
    P(x, hy + 1, '#5a4458');
  }
  for (const horn of [-6, 4]) {
    R(horn, hy - 4, 2, 4, '#f2e6c0');
    R(horn, hy - 1, 2, 1, '#c8b88a');
  }
  R(-6, hy + 4, 4, 1, hair);
  R(2, hy + 4, 4, 1, hair);
  yEye(-5, hy + 6, m.e, INK, true);
  yEye(3, hy + 6, m.e, INK, true);
  R(-1, hy + 7, 3, 2, RED[2]);
  P(-6, hy + 9, '#ffb0a0');
  P(6, hy + 9, '#ffb0a0');
  // Leaves before the wide mouth, so a sad ogre shows no fangs.
  if (m.mo === 'sad') {
    yMouth(0, hy + 10, 'sad');
    return;
  }
  R(-3, hy + 10, 7, 2, '#5a1a1a');
  P(-3, hy + 10, WHITE);
  P(3, hy + 10, WHITE);
  if (m.mo === 'open') R(-1, hy + 11, 3, 1, '#ff7a6a');
}

function oni(m: YokaiMotion): void {
  const { w, h, left, top } = trunk(m, 15, 12, 4);
  ownFeet(m, 2, -5, (x, up, longer, far) => {
    R(x, -6 - up - longer, 4, 6 + longer, far ? RED[2] : RED[0]);
    R(x, -up, 5, 1, far ? '#7a2420' : RED[2]);
  });
  oval(left, top, w, h + 1, RED);
  for (const x of [-2, 0, 2]) P(x, top + 5 + (x ? 0 : 1), RED[2]);
  R(left + 1, top + h - 4, w - 2, 4, '#f2c040');
  // Steps of 3 change between odd and even, so x & 1 sets every other stripe one row lower; it
  // holds for negative columns too.
  for (let x = left + 2; x < left + w - 1; x += 3) R(x, top + h - 4 + (x & 1), 1, 3, '#2a1e1a');
  yArms(m, left, left + w - 1, top + 4, RED[0], 4);
  // The club starts where the right arm is attached and is painted over that arm, but before the
  // head.
  kanabo(m, left + w - 1, top + 3);
  oniHead(m, top - 12);
}

const SNOW = '#eef6fc';
const NIGHT = ['#1c1a2a', '#3a3850', '#0e0c18'] as const;

/** Half the width of her kimono at a row, and by how far its hem sways there. */
function gown(m: YokaiMotion, w: number, h: number, y0: number): void {
  for (let r = 0; r < h; r++) {
    // Shoulders of 3 and 4, then an even width, then a hem that widens from row 9 on. With w = 10,
    // half is 5 in row 8, 6 in row 9 and 7 in row 11.
    const half = r < 2 ? 3 + r : Math.trunc(w / 2) + (r > 7 ? Math.trunc((r - 7) / 2) : 0);
    // The sway starts at row 9, and its phase shifts with each row, so a wave runs down the hem.
    const x = (r > 8 ? wholeSway(m.k, -0.5 * r) : 0) - half;
    const melting = r >= h - 2;
    R(x, y0 + r, 2 * half, 1, melting ? 'rgba(238,246,252,0.6)' : SNOW);
    // The last two rows are translucent and get no edges, so she fades out instead of standing on
    // feet.
    if (melting) continue;
    P(x, y0 + r, WHITE);
    P(x + 2 * half - 1, y0 + r, '#b8d0e4');
  }
}

function yukiOnna(m: YokaiMotion): void {
  const { w, h, top: y0 } = trunk(m, 10, 13, 0);
  const hy = y0 - 9;
  R(-8, hy + 4, 3, 14, NIGHT[0]);
  R(-8, hy + 4, 1, 10, NIGHT[1]);
  R(3, hy + 4, 3, 8, NIGHT[0]);
  if (m.tw > 0) R(-10, hy + 17, 3, 1, NIGHT[0]);
  gown(m, w, h, y0);
  R(-5, y0 + 5, 10, 2, '#8ac8e8');
  R(-5, y0 + 6, 10, 1, '#5a9ac8');
  line(-2, y0 + 1, 0, y0 + 3, '#8ac8e8');
  line(1, y0 + 1, 0, y0 + 2, '#8ac8e8');
  const sleeve = y0 + 3 + (m.arm === 1 ? -3 : m.arm === -1 ? 1 : 0);
  for (const x of [-7, 5]) {
    R(x, sleeve, 2, 6, x < 0 ? WHITE : '#d4e4f2');
    R(x < 0 ? -5 : 4, sleeve + 1, 1, 5, '#a8c4dc');
    // The hand sits above the sleeve when the arm is raised and below its six rows otherwise.
    P(x < 0 ? x : x + 1, m.arm === 1 ? sleeve - 1 : sleeve + 6, '#f4f4fa');
  }
  oval(-6, hy, 11, 10, NIGHT);
  R(-4, hy + 3, 8, 7, '#f4f4fa');
  P(-4, hy + 3, NIGHT[0]);
  P(3, hy + 3, NIGHT[0]);
  R(-1, hy + 3, 1, 1, NIGHT[0]);
  for (const eye of [-3, 1]) {
    if (m.e !== 'open') yEye(eye, hy + 5, m.e);
    else {
      R(eye, hy + 5, 2, 1, INK);
      R(eye, hy + 6, 2, 1, '#6a8ab0');
    }
  }
  // Her hair falls over her shoulders and parts the pale face from the white gown.
  R(-4, hy + 9, 8, 1, '#c4cce4');
  R(-5, hy + 8, 1, 6, NIGHT[0]);
  R(-4, hy + 9, 1, 3, NIGHT[0]);
  R(4, hy + 8, 1, 5, NIGHT[0]);
  R(3, hy + 9, 1, 2, NIGHT[0]);
  R(-1, hy + 8, 2, m.mo === 'open' || m.mo === 'o' ? 2 : 1, '#8ab0d8');
  for (let s = 0; s < 3; s++) {
    const x = -8 + 8 * s + round(2 * Math.sin((2 * Math.PI * m.k) / 8 + s));
    // Two rows a frame make 16 in eight frames, the same as the modulus, so the fall loops without
    // a jump. Flake 2 starts at 10 and is back at the top at k = 3.
    const y = y0 + ((2 * m.k + 5 * s) % 16) - 4;
    if (s === 1) R(x - 1, y, 3, 1, 'rgba(255,255,255,0.5)');
    P(x, y, WHITE);
  }
}

export const GRAND = { tengu, oni, yuki_onna: yukiOnna };
