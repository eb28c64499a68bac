// What is worn on the head, put in its place: cap or hat, souvenirs, and the antenna with its swaying tip.
import { segSprite } from '../body/limbs';
import { round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { blit } from '../paint/frame';
import { HEADS } from '../parts';
import type { Figure } from '../pose/figure';
import { tip } from '../pose/sway';
import { antTip, capSprite, neonSprite, wearHeadSprite } from './headwear';

/**
 * Draws cap, souvenir and antenna in that order, so the antenna lies on top. The sway comes from
 * the shared `tip`, so swayAntenna has to run first or the previous offset shows.
 */
const stalk = (x0: number, y0: number, x1: number, y1: number) =>
  blit(segSprite(x1 - x0, y1 - y0, 1, K.metalD, null), x0, y0);

/** Row from which the antenna rises. */
export const antennaBase = (f: Figure) => f.headT - (f.c.wh === 'straw_hat' ? 6 : 5);

function antenna(f: Figure, dim: 0 | 1): void {
  const { pose: P, pal: p, c } = f;
  const baseX = f.crown + 2;
  const baseY = antennaBase(f);
  // Replaces whatever `c.ant` asks for, even 'none', and takes only the sideways sway.
  if (c.wh === 'neon_antenna') {
    blit(neonSprite(dim), baseX + tip.x, baseY + 1);
    return;
  }
  if (c.ant === 'none') return;
  // A positive `P.ant` pulls the tip left and down while the base stays: 2 gives round(2.4) = 2
  // pixels each way.
  const x = baseX + tip.x - round(1.2 * P.ant);
  const y = baseY - 3 + tip.y + round(1.2 * P.ant);
  if (c.ant === 'dish') {
    stalk(baseX, baseY, x, y + 1);
    blit(antTip('dish', p, dim, P.antC), x, y);
    return;
  }
  const ball = antTip('ball', p, dim, P.antC);
  if (c.ant === 'single') {
    stalk(baseX, baseY, x, y);
    blit(ball, x + 1, y);
    return;
  }
  stalk(baseX - 1, baseY, x - 2, y);
  blit(ball, x - 2, y);
  // Without the 1.2, this tip can droop less: at 3 it moves 3 pixels, the other 4.
  const droop = round(P.ant);
  const farX = f.crown - 4 + tip.x - droop;
  const farY = baseY - 3 + tip.y + droop;
  stalk(f.crown - 3, baseY, farX, farY);
  blit(ball, farX, farY);
}

export function drawCrown(f: Figure): void {
  const { pose: P, c } = f;
  const { w, cw } = HEADS[c.head];
  if (c.wh !== 'straw_hat') {
    blit(capSprite(cw, f.back ? 0 : f.fs, f.back), f.crown + round(P.capx), f.headT + round(P.capy));
  }
  // 6 is the sprite's 10 less LEFT's 4, which puts the souvenir's column 0 on the head's left
  // edge.
  if (c.wh && c.wh !== 'neon_antenna') blit(wearHeadSprite(c.wh), f.headX - (w >> 1) + 6, f.headT);
  antenna(f, P.expr === 'sleep' || P.expr === 'off' ? 1 : 0);
}
