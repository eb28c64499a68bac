// The landmarks on the stamps of the home station, the towns and the cities, in a box of 34 × 30. They are painted in full colour;
// the stamp then keeps as ink what is dark.
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { buddha, castle, kotoji, latTower, pagoda, roofBand, torii, yukitsuri } from '../../town/landmarks';
import { isStampVillage, type SouvenirPlace, type StampPlace } from '../ids';
import { ridge, ukMount } from '../postcards/strokes';
import { edged, MOTIF_H, MOTIF_W, standClear } from './shapes';
import { vStampMotif } from './village-motifs';

const { round, sin, min, PI } = Math;
const INK = '#2a2420';
/**
 * White is paint, not a hole: inkMotif in stamp.ts drops any pixel with a luminance of 150 or
 * more, so white laid over a dark shape prints as bare paper.
 */
const WHITE = '#ffffff';
const ROOF = '#2a2a34';

function gateAndMast(x: Ctx): void {
  // This red has a luminance of about 97 and prints as solid ink, just like the darker opening.
  // Without the white strips beside the pillars the whole gate would be one block.
  R(x, 4, 12, 26, 18, '#c8343e');
  R(x, 8, 16, 18, 14, '#7a1a1e');
  R(x, 2, 8, 30, 3, '#2a2e36');
  R(x, 1, 7, 2, 1, '#2a2e36');
  R(x, 31, 7, 2, 1, '#2a2e36');
  // Light falls in beside the pillars.
  R(x, 8, 16, 1, 14, WHITE);
  R(x, 25, 16, 1, 14, WHITE);
  oval(x, 17, 22, 4, 6, WHITE);
  R(x, 13, 17, 8, 1, '#2a2e36');
  R(x, 15, 20, 5, 1, INK);
  R(x, 15, 23, 5, 1, INK);
  R(x, 17, 20, 1, 7, INK);
  // The mast comes last, with its white rim, so that it does not melt into the gate behind it.
  standClear(x, (mast) => void latTower(mast, 28, 12, 14), INK);
}

/** A pagoda with pale storeys: in one ink it would be a pole with thorns. */
function woodcutPagoda(x: Ctx, cx: number, h: number, n: number, wall: string, roof: string): void {
  pagoda(x, cx, MOTIF_H, h, wall, roof, n);
  // The top fifth of the height gets no pale patch. For Kyoto, 28 high with 5 storeys, 6 rows go
  // to the top and each storey takes 22 / 5 = 4.4 rows; the storey tops then round to rows 26, 21,
  // 17, 12 and 8.
  const storey = (h - round(0.2 * h)) / n;
  for (let i = 0; i < n; i++) {
    const top = round(MOTIF_H - (i + 1) * storey);
    // The two highest storeys get a patch 2 wide, the lower ones 4, so that dark wall is left
    // beside it as the tower narrows.
    R(x, cx - (n - i > 2 ? 2 : 1), top + 1, n - i > 2 ? 4 : 2, 2, WHITE);
  }
}

function deerAndPagoda(x: Ctx): void {
  // Any colour this dark ends up as the stamp's ink; the brown is seen only in the motif itself.
  const fur = '#5a3a20';
  woodcutPagoda(x, 29, 18, 3, INK, INK);
  R(x, 6, 18, 14, 6, fur);
  R(x, 5, 18, 1, 2, fur);
  for (const leg of [7, 10, 16, 18]) R(x, leg, 24, 1, 5, fur);
  R(x, 17, 13, 3, 6, fur);
  R(x, 17, 10, 6, 3, fur);
  P(x, 17, 9, fur);
  // Antlers, with a tine each.
  R(x, 18, 5, 1, 5, fur);
  R(x, 16, 6, 2, 1, fur);
  P(x, 16, 5, fur);
  R(x, 21, 4, 1, 4, fur);
  R(x, 20, 8, 1, 2, fur);
  R(x, 22, 5, 2, 1, fur);
  P(x, 23, 4, fur);
  P(x, 20, 11, WHITE);
  for (const spot of [9, 13]) R(x, spot, 20, 2, 1, WHITE);
}

function mountainAndLake(x: Ctx): void {
  ukMount(x, MOTIF_W, 22, 17, 18, 17, INK);
  // The white block and its two teeth start on the summit's own row, 4, so the outline has to be
  // drawn again after them.
  R(x, 12, 4, 10, 4, WHITE);
  R(x, 13, 8, 2, 2, WHITE);
  R(x, 19, 8, 2, 2, WHITE);
  // The summit's outline, or the snow would cut it off.
  for (let X = 11; X < 24; X++) P(x, X, ridge(X, 22, 17, 18, 17) ?? 0, INK);
  standClear(x, (gate) => torii(gate, 26, 30, 9, 8, INK, INK));
  // The water stops at column 19, short of the gate, so its lines do not tie the pillars together.
  for (const y of [25, 27, 29]) R(x, 0, y, 20, 1, INK);
}

function waveAndLighthouse(x: Ctx): void {
  for (let X = 0; X < MOTIF_W; X++) {
    // The sine passes its peak near column 19, where the crest is at row 14, and sinks to 15 by
    // column 24. The cap of 1 then holds it level to the right edge.
    const top = round(28 - 14 * sin(min(1, X / 24) * 0.62 * PI));
    R(x, X, top, 1, MOTIF_H - top, INK);
  }
  // The hollow under the crest, its lip hanging over.
  oval(x, 20, 22, 4, 4, WHITE);
  // The lip is ink put back over the white hollow, so these blocks must follow the oval.
  R(x, 16, 18, 4, 3, INK);
  R(x, 22, 17, 3, 3, INK);
  P(x, 23, 20, INK);
  for (let k = 0; k < 3; k++) {
    // Three foam lines climb with the wave, each starting 3 columns further right and one row
    // higher, and one pixel shorter: 9, 8, then 7.
    for (let q = 0; q < 9 - k; q++) P(x, 4 + 3 * k + q, 27 - round(0.08 * q * q) - k, WHITE);
  }
  for (let k = 0; k < 5; k++) oval(x, 16 + 2 * k, 13 + (k % 2), 1, 1, WHITE);
  // This white column parts the tower from the wave, for both are ink where they meet.
  R(x, 25, 15, 1, 15, WHITE);
  R(x, 26, 6, 3, 12, INK);
  R(x, 25, 4, 5, 2, INK);
}

function steamingBath(x: Ctx): void {
  oval(x, 17, 26, 12, 4, INK);
  oval(x, 17, 25, 9, 1, WHITE);
  for (let s = 0; s < 3; s++) {
    // Each wisp climbs from row 20 to row 9 and sways by 2 pixels; adding s to the phase keeps the
    // three from running parallel.
    for (let q = 0; q < 12; q++) P(x, 9 + 8 * s + round(2 * sin(0.8 * q + s)), 20 - q, INK);
  }
}

function lanternsAndTorii(x: Ctx): void {
  torii(x, 17, 30, 22, 20, INK, INK);
  for (let l = 0; l < 3; l++) {
    R(x, 6 + 10 * l, 2, 4, 5, INK);
    P(x, 7 + 10 * l, 1, INK);
  }
}

function seatedBuddha(x: Ctx): void {
  // With an ink given, standClear flattens the statue to a silhouette and its own details are
  // lost. The face, folds and hands are therefore cut in white afterwards.
  standClear(x, (statue) => buddha(statue, 17, 30, 26), INK);
  // Closed eyes, the robe's folds, and the hands in his lap.
  R(x, 14, 10, 2, 1, WHITE);
  R(x, 18, 10, 2, 1, WHITE);
  R(x, 16, 12, 2, 1, WHITE);
  line(x, 12, 16, 16, 20, WHITE);
  line(x, 22, 16, 18, 20, WHITE);
  R(x, 13, 23, 8, 1, WHITE);
  P(x, 12, 22, WHITE);
  P(x, 21, 22, WHITE);
}

function stationHouse(x: Ctx): void {
  ukMount(x, MOTIF_W, 12, 8, 10, 10, INK);
  ukMount(x, MOTIF_W, 12, 27, 8, 9, INK);
  R(x, 4, 18, 26, 12, INK);
  R(x, 6, 16, 22, 2, INK);
  // The roof overlaps both hills and the wall; its white rim is what keeps the three apart in
  // print.
  standClear(x, (roof) => roofBand(roof, 17, 10, 6, 20, 32, INK));
  R(x, 15, 25, 4, 5, WHITE);
  R(x, 8, 21, 5, 4, WHITE);
  R(x, 21, 21, 5, 4, WHITE);
}

/**
 * The Record type makes the compiler demand a painter for each souvenir place. Villages are not in
 * here; stampMotif sends them to their own table.
 */
const MOTIFS: Readonly<Record<SouvenirPlace, (x: Ctx) => void>> = {
  station: stationHouse,
  market: lanternsAndTorii,
  harbor: waveAndLighthouse,
  onsen: steamingBath,
  kanazawa(x) {
    // Five ink ropes then fan out from (26, 4) over the tree. The last ends at column 37, beyond
    // the sheet of 34, and is cut off at its edge.
    yukitsuri(x, 26, 30, 26, false);
    // The pale ropes would not print.
    for (const [end, y] of [
      [15, 16],
      [20, 14],
      [26, 13],
      [32, 14],
      [37, 16],
    ])
      line(x, 26, 4, end, y, INK);
    // The lantern follows the ropes so that its rim interrupts those that pass behind it.
    standClear(x, (lantern) => void kotoji(lantern, 12, 30, 20, false), INK);
    R(x, 11, 15, 3, 2, WHITE);
    R(x, 8, 13, 9, 1, WHITE);
  },
  tokyo: gateAndMast,
  kamakura: seatedBuddha,
  hakone: mountainAndLake,
  kyoto: (x) => woodcutPagoda(x, 17, 28, 5, '#3a2a22', ROOF),
  osaka: (x) => edged(x, (keep) => castle(keep, 17, 30, 26, WHITE, ROOF, ROOF, ROOF), ROOF),
  nara: deerAndPagoda,
  hiroshima(x) {
    torii(x, 17, 26, 24, 22, INK, INK);
    for (const y of [27, 29]) R(x, 2, y, 30, 1, INK);
  },
};

export function stampMotif(x: Ctx, id: StampPlace): void {
  // The guard also narrows the type, so that what is left can index MOTIFS without a fallback.
  if (isStampVillage(id)) vStampMotif(x, id, INK, WHITE);
  else MOTIFS[id](x);
}
