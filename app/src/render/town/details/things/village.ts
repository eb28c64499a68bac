// What stands along the near edge of village streets: scarecrows, stone guardians, tea jars, nets, flowers.
import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import { jizo as jizoStatue } from '../../../../art/station';
import { oval } from '../../../scenery/oval';
import { slenderPine } from '../../foreground/slender';
import type { StreetThing } from '../../foreground/things';
import { pick } from '../../street/rows';
import { hasaRack } from '../../villages/fields';
import { redLantern } from '../../villages/houses';
import { vSeason } from '../../villages/seasons';

const { round, sin } = Math;

const mpine: StreetThing = ({ Sn }, x, X, foot) => {
  R(x, X - 4, foot - 3, 9, 3, '#8a8478');
  // The pine is set after the stone and one row into it, so its foot does not float.
  slenderPine(x, X, foot - 2, 22, !!Sn.snow);
};

const jizo: StreetThing = (_kit, x, X, foot) => x.drawImage(jizoStatue(), X, foot - 12);

const shiso: StreetThing = (kit, x, X, foot) => {
  if (kit.Sn.snow) {
    R(x, X, foot - 2, 10, 2, '#e8eef6');
    return;
  }
  // In summer both tones are red; at other times green and red tufts alternate.
  const leaves = vSeason(kit) === 'summer' ? ['#8a2a4a', '#a83a5a'] : ['#6a8a3e', '#8a3a5a'];
  for (let j = 0; j < 5; j++) oval(x, X + 2 * j, foot - 3 - (j % 2), 1, 2, leaves[j % 2]);
};

const LOGS = ['#8a6a48', '#7a5a40', '#8a6a48'];

const woodpile: StreetThing = (_kit, x, X, foot) => {
  LOGS.forEach((colour, w) => {
    // Layers are two rows high and go upwards, the first at foot - 3 and the third at foot - 7,
    // which leaves foot - 1 for the dark ground row.
    R(x, X - 5, foot - 3 - 2 * w, 12, 2, colour);
  });
  R(x, X - 5, foot - 1, 12, 1, '#5a4030');
  for (const end of [-4, -1, 2, 5]) {
    oval(x, X + end, foot - 3, 1, 1, '#c8a878');
    P(x, X + end, foot - 3, '#8a5e3a');
  }
  // The snow needs no test: the pile is reached through `kakashi` alone, and there only when snow
  // lies.
  R(x, X - 6, foot - 9, 14, 2, '#ffffff');
  R(x, X - 5, foot - 10, 12, 1, '#f4f8fc');
};

/** In winter he is taken in, and firewood lies there. */
const kakashi: StreetThing = (kit, x, X, foot, style, rows) => {
  if (kit.Sn.snow) {
    woodpile(kit, x, X, foot, style, rows);
    return;
  }
  R(x, X, foot - 18, 1, 18, '#6a5040');
  R(x, X - 5, foot - 14, 11, 1, '#6a5040');
  // The coat covers the middle of the crossbar, so two pixels of arm show on either side.
  R(x, X - 3, foot - 14, 7, 6, pick(kit.r, ['#3a5a8a', '#8a3a3a', '#5a6a3a']));
  oval(x, X, foot - 17, 2, 2, '#e8dcc0');
  P(x, X - 1, foot - 17, '#2a2226');
  P(x, X + 1, foot - 17, '#2a2226');
  R(x, X - 4, foot - 20, 9, 1, '#c8a868');
  R(x, X - 2, foot - 21, 5, 1, '#dcc088');
};

const redlant: StreetThing = (kit, x, X, foot) => redLantern(kit, x, X, foot, 16);

const chatsubo: StreetThing = (_kit, x, X, foot) => {
  oval(x, X + 3, foot - 5, 4, 5, '#6a4a32');
  oval(x, X + 3, foot - 6, 3, 3, '#8a5e3a');
  R(x, X + 1, foot - 11, 5, 2, '#d8c8a0');
  R(x, X + 2, foot - 12, 3, 1, '#c8343e');
  P(x, X + 1, foot - 6, '#a87a4a');
};

const net: StreetThing = (_kit, x, X, foot) => {
  for (const pole of [X, X + 16]) R(x, pole, foot - 18, 1, 18, '#6a5040');
  for (let j = 1; j < 16; j++) {
    // The net hangs lowest in the middle: 1 row at j = 1, round(3 * sin(π / 2)) = 3 at j = 8. Top
    // and bottom edge sink together, so each column stays 12 rows high.
    const sag = round(3 * sin((Math.PI * j) / 16));
    for (let y = foot - 16 + sag; y <= foot - 5 + sag; y++) {
      // Two sets of diagonals, each three pixels apart, make the mesh. They count from the row
      // itself and not from the sag, so the threads stay straight while the edges curve. Negative
      // differences do no harm, as only zero is asked for.
      if ((j + y) % 3 === 0 || (j - y) % 3 === 0) P(x, X + j, y, '#3e5a4e');
    }
    // Floats sit on the upper edge at j = 2, 6, 10 and 14, yellow and orange in turn.
    if (j % 4 === 2) oval(x, X + j, foot - 16 + sag, 1, 1, j % 8 === 2 ? '#e8c040' : '#e8602a');
  }
};

const buoy: StreetThing = (_kit, x, X, foot) => {
  ['#5ab0c8', '#7ac0a8', '#e8c040'].forEach((colour, j) => {
    oval(x, X + 5 * j, foot - 3, 2, 2, colour);
    P(x, X + 5 * j - 1, foot - 4, '#ffffff');
  });
};

const hasa: StreetThing = (kit, x, X, foot, style, rows) => {
  // Outside autumn the place goes to `kakashi`, which in turn lays firewood if there is snow. The
  // scarecrow is centred on its column, hence the 6: the pile, widest to the left, then starts
  // exactly at X.
  if (kit.season === 'autumn') hasaRack(x, X, foot, 16);
  else kakashi(kit, x, X + 6, foot, style, rows);
};

/** Red spider lilies in autumn. */
const higan: StreetThing = ({ season, Sn, r }, x, X, foot) => {
  for (let j = 0; j < 6; j++) {
    const stem = X + 2 * j;
    R(x, stem, foot - 5, 1, 5, Sn.snow ? '#c8d4e0' : '#4e7a3e');
    if (season === 'autumn') {
      P(x, stem, foot - 6, '#e8202a');
      P(x, stem - 1, foot - 7, '#ff4a3a');
      // Stems are two apart, so this petal falls on the pixel of the next flower's left one, and
      // the six flowers join into one row.
      P(x, stem + 1, foot - 7, '#ff4a3a');
    } else if (!Sn.snow) P(x, stem, foot - 6, pick(r, Sn.flower) ?? '#ffffff');
  }
};

const STONE = '#8e8a80';
const SHADE = '#6a665e';
const MOSS = '#5a8a3e';

function stonePost(x: Parameters<StreetThing>[1], post: number, top: number, foot: number): void {
  oval(x, post + 1, foot - 1, 3, 1, SHADE);
  R(x, post - 1, foot - 3, 5, 2, '#7a766c');
  // The 28 rows reach the ground only because the caller sets `top` to foot - 31; changing one
  // means changing the other.
  R(x, post, top + 3, 3, 28, STONE);
  R(x, post + 2, top + 3, 1, 28, SHADE);
  [foot - 5, foot - 8, top + 12, foot - 4].forEach((y, j) => {
    // `j % 3` keeps the moss on the three columns of the post.
    P(x, post + (j % 3), y, j % 2 ? '#6a9a48' : MOSS);
  });
}

/** An old stone gate on whose beams people have thrown pebbles for luck. */
const ishitorii: StreetThing = (_kit, x, X, foot) => {
  const top = foot - 31;
  for (const post of [X, X + 21]) stonePost(x, post, top, foot);
  R(x, X - 1, top + 8, 26, 2, STONE);
  R(x, X - 1, top + 9, 26, 1, SHADE);
  // The short strut fills the five rows between the lintel, which ends at top + 2, and the lower
  // beam at top + 8.
  R(x, X + 11, top + 3, 2, 5, STONE);
  R(x, X - 4, top, 32, 3, STONE);
  R(x, X - 4, top, 32, 1, '#aaa69c');
  R(x, X - 4, top + 2, 32, 1, SHADE);
  P(x, X - 5, top - 1, STONE);
  R(x, X - 6, top - 1, 2, 1, STONE);
  R(x, X + 28, top - 1, 2, 1, STONE);
  P(x, X + 28, top, STONE);
  for (let j = 0; j < 9; j++) {
    // Pebbles lie on the row just above the lintel, from X - 2 to X + 25, so none hangs over its
    // ends. The next loop does the same for the lower beam, and two on one spot merely cover each
    // other.
    P(x, X - 2 + Math.floor(28 * hash(3.7 * j + X)), top - 1, j % 3 ? '#c8c4b8' : '#7a766c');
  }
  for (let j = 0; j < 5; j++) {
    P(x, X + 1 + Math.floor(22 * hash(5.3 * j + X)), top + 7, j % 2 ? '#c8c4b8' : '#9a968c');
  }
  for (let j = 0; j < 6; j++) P(x, X - 3 + Math.floor(30 * hash(9.1 * j + X)), top, MOSS);
};

/**
 * `woodpile` is not listed, since it only stands in for the scarecrow.
 */
export const villageThings = {
  mpine,
  jizo,
  shiso,
  kakashi,
  redlant,
  chatsubo,
  net,
  buoy,
  hasa,
  higan,
  ishitorii,
};
