// The face in three-quarter view: eyes, brows, blush and mouth for every feeling, in a handful of pixels.
import { P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, INK, mix } from '../tones';
import type { Brow, Eyes, Mouth, Pose } from './pose';

/** The columns of the far eye and of the two halves of the near one, and the eyes' upper row. */
export interface EyeLine {
  /**
   * e3 must be e2 + 1, as several painters fill the near eye with one rectangle two pixels wide
   * from e2.
   */
  e1: number;
  e2: number;
  e3: number;
  y: number;
}

const GLINT = '#fbfbff';

interface Inks {
  ink: string;
  lid: string;
  /** A lid that only shades the skin. */
  soft: string;
}
type EyePainter = (s: PersonSpec, at: EyeLine, inks: Inks) => void;

/**
 * The upper row is left alone, so the skin has to be painted before the eyes.
 */
const lidsBelow: EyePainter = (_s, { e1, e2, y }, { lid }) => {
  P(e1, y + 1, lid);
  R(e2, y + 1, 2, 1, lid);
};
const lidsAbove = ({ e1, e2, y }: EyeLine, colour: string) => {
  P(e1, y, colour);
  R(e2, y, 2, 1, colour);
};
/** One row of eyes: ink, ink, and what the outer half shows. */
const row = ({ e1, e2, e3 }: EyeLine, y: number, ink: string, outer: string) => {
  P(e1, y, ink);
  P(e2, y, ink);
  P(e3, y, outer);
};

const openEyes: EyePainter = (s, at, { ink, lid }) => {
  const { e1, e2, e3, y } = at;
  // An old person's lid takes the whole upper row and leaves one row of eye, with a faint crease
  // beside it.
  if (s.body === 'elder') {
    lidsAbove(at, lid);
    row(at, y + 1, ink, s.iris);
    P(e3 + 1, y + 1, mix(s.skin, lid, 0.45));
    return;
  }
  row(at, y, ink, GLINT);
  P(e1, y + 1, s.iris);
  P(e2, y + 1, ink);
  P(e3, y + 1, s.iris);
};

const EYES: Record<Eyes, EyePainter> = {
  open: openEyes,
  blink: lidsBelow,
  // The extra soft pixel at the outer corner sets eyes that stay closed apart from a passing
  // blink.
  closed: (s, at, inks) => {
    lidsBelow(s, at, inks);
    P(at.e3 + 1, at.y + 1, inks.soft);
  },
  // Each eye becomes a small arch. With e2 at 5 and e3 at 6 the near one has its top at column 6
  // and its feet at 5 and 7.
  happy: (s, { e1, e2, e3, y }, { ink }) => {
    P(e1, y, ink);
    P(e3, y, ink);
    P(e1 - 1, y + 1, mix(ink, s.skin, 0.3));
    P(e2, y + 1, ink);
    P(e3 + 1, y + 1, ink);
  },
  half: (s, at, { ink, lid }) => {
    lidsAbove(at, lid);
    row(at, at.y + 1, ink, s.iris);
  },
  down: (_s, at, { ink, soft }) => {
    lidsAbove(at, soft);
    row(at, at.y + 1, ink, ink);
  },
  up: (s, at, { ink }) => {
    const { e1, e2, e3, y } = at;
    row(at, y, ink, GLINT);
    P(e1, y + 1, mix(s.skin, s.iris, 0.4));
    P(e2, y + 1, mix(s.skin, s.iris, 0.3));
    P(e3, y + 1, mix(s.skin, s.iris, 0.3));
  },
  // The last pixel is a tear, one row below the eye.
  sad: (_s, at, { ink, lid }) => {
    lidsAbove(at, lid);
    row(at, at.y + 1, ink, GLINT);
    P(at.e3, at.y + 2, '#8ac8f0');
  },
  wide: (_s, { e1, e2, e3, y }, { ink }) => {
    R(e1, y, 1, 2, ink);
    R(e2, y, 2, 2, ink);
    // Must follow the rectangle, which would otherwise paint over the glint.
    P(e3, y, GLINT);
    P(e1 - 1, y, '#f0f0f8');
  },
};

/**
 * Eyes that are already shut, narrowed or lidded are missing here, so a blink leaves them as they
 * are.
 */
const BLINKS: readonly Eyes[] = ['open', 'wide', 'up', 'down', 'sad'];

export function drawEyes(s: PersonSpec, pose: Pose, at: EyeLine): void {
  const eyes = pose.blinkF && BLINKS.includes(pose.eyes) ? 'blink' : pose.eyes;
  // Lids are made from the person's own skin, so they suit every tone; soft lies halfway back to
  // it.
  const lid = dk(s.skin, 0.42);
  EYES[eyes](s, at, { ink: s.body === 'elder' ? '#3a2a34' : INK, lid, soft: mix(s.skin, lid, 0.5) });
}

/** Where the brow's pixels lie: columns, and rows above the eyes. */
const BROWS: Record<Brow, (at: EyeLine) => [number, number][]> = {
  up: ({ e1, e2, e3 }) => [
    [e1, 2],
    [e2, 2],
    [e3, 2],
  ],
  sad: ({ e1, e2, e3 }) => [
    [e1 - 1, 1],
    [e1, 2],
    [e2, 2],
    [e3, 1],
  ],
  // The inner ends dip towards the nose. With the eyes at columns 2, 5 and 6 in row 10, the pixels
  // are (2, 8), (3, 9), (5, 9) and (6, 8); 'sad' slopes the other way.
  angry: ({ e1, e2, e3 }) => [
    [e1, 2],
    [e1 + 1, 1],
    [e2, 1],
    [e3, 2],
  ],
  think: ({ e1, e2, e3 }) => [
    [e1, 1],
    [e2, 2],
    [e3, 2],
  ],
};

export function drawBrows(s: PersonSpec, pose: Pose, at: EyeLine, underHat: boolean): void {
  // Without a brow in the pose, just elders and two hair styles show a resting one, and a hat
  // hides it. A brow that the pose asks for is drawn under a hat too.
  if (!pose.brow) {
    const thin = s.body === 'elder' || s.hs === 'bald' || s.hs === 'bun';
    // Softened, or brow and eye make one dark bar.
    const soft = mix(s.skin, s.brow, 0.45);
    if (thin && !underHat) for (const x of [at.e1, at.e2, at.e3]) P(x, at.y - 1, soft);
    return;
  }
  // Clears the row between eye and raised brow, so that nothing painted there before joins the
  // two.
  if (pose.brow === 'up') for (const x of [at.e1, at.e2, at.e3]) P(x, at.y - 1, s.skin);
  for (const [x, above] of BROWS[pose.brow](at)) P(x, at.y - above, s.brow);
}

const DARK = '#6a2230';

/**
 * A mouth starts at (x, y) and is two pixels wide; a pixel at x + 2 one row up lifts the corner,
 * as in the smile, while the frown drops its left end instead.
 */
const MOUTHS: Record<Mouth, (s: PersonSpec, x: number, y: number) => void> = {
  n: (s, x, y) => P(x + 1, y, mix(s.skin, s.lip, 0.55)),
  open: (s, x, y) => {
    P(x, y, DARK);
    P(x + 1, y, s.lip);
  },
  smile: (s, x, y) => {
    R(x, y, 2, 1, s.lip);
    P(x + 2, y - 1, mix(s.skin, s.lip, 0.4));
  },
  laugh: (s, x, y) => {
    R(x, y, 2, 1, DARK);
    P(x, y + 1, '#e87a8a');
    P(x + 1, y + 1, DARK);
    P(x + 2, y - 1, mix(s.skin, s.lip, 0.5));
  },
  o: (s, x, y) => {
    P(x + 1, y, DARK);
    P(x + 1, y + 1, mix(DARK, s.skin, 0.4));
  },
  frown: (s, x, y) => {
    P(x, y + 1, s.lip);
    P(x + 1, y, s.lip);
  },
  side: (s, x, y) => {
    P(x + 1, y, s.lip);
    P(x + 2, y - 1, mix(s.skin, s.lip, 0.6));
  },
  flat: (s, x, y) => R(x, y, 2, 1, dk(s.skin, 0.4)),
  yawn: (_s, x, y) => {
    R(x, y, 2, 2, DARK);
    P(x, y + 1, '#c85a6a');
  },
  chew: (s, x, y) => {
    P(x + 1, y, s.lip);
    P(x + 2, y, s.skinL);
  },
};

export const drawMouth = (s: PersonSpec, mouth: Mouth, x: number, y: number) => MOUTHS[mouth](s, x, y);

/**
 * Below level 1 nothing is drawn, level 1 is one pale pixel on each cheek, and anything higher is
 * stronger with a second row above. For x 0 and w 9 the cheeks are columns 2 and 8.
 */
export function drawBlush(level: number, x: number, y: number, w: number): void {
  if (level < 1) return;
  const strong = level > 1;
  const colour = strong ? '#f07888' : '#f6a8b0';
  P(x + 2, y, colour);
  P(x + w - 1, y, colour);
  if (!strong) return;
  P(x + 2, y - 1, colour);
  // Stays pale even in a strong blush, so the colour fades out towards the edge.
  P(x + w - 1, y - 1, '#f6a8b0');
}
