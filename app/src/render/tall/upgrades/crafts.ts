// What the robot has had made for his home: the carved name over the station's sign, the lunch-box kiosk and the lantern string.
import { jpDraw } from '../../../art/japanese/font';
import { round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { GARLAND_X, garlandY } from '../../light/garland';

export function carvedSign(ctx: Ctx): void {
  R(ctx, 8, 126, 30, 13, '#2a1810');
  R(ctx, 9, 127, 28, 11, '#6a3a1e');
  R(ctx, 10, 128, 26, 9, '#7c4626');
  for (let y = 128; y <= 136; y += 2) R(ctx, 10, y, 26, 1, '#74401f');
  jpDraw(ctx, '山里駅', 11, 129, '#f0c860', 7);
  P(ctx, 13, 129, '#fff0b0');
  P(ctx, 27, 129, '#fff0b0');
  R(ctx, 8, 126, 30, 1, '#a0602e');
  for (const x of [7, 38]) {
    R(ctx, x, 139, 1, 4, '#c83a3a');
    P(ctx, x, 143, '#f0c860');
  }
}

function lunchBoxes(ctx: Ctx): void {
  for (const [x, y, w, colour] of [
    [125, 143, 3, '#d84a3a'],
    [129, 143, 3, '#3a7a4a'],
    [133, 143, 2, '#e8b040'],
    [125, 146, 4, '#2a2a32'],
    [131, 146, 4, '#7a4a2a'],
  ] as const) {
    R(ctx, x, y, w, 2, colour);
  }
  P(ctx, 126, 146, '#ffffff');
  P(ctx, 132, 146, '#f0c860');
}

export function kiosk(ctx: Ctx): void {
  R(ctx, 123, 141, 14, 19, '#8a5a34');
  R(ctx, 124, 142, 12, 7, '#f4ead4');
  R(ctx, 124, 149, 12, 1, '#5a3a24');
  lunchBoxes(ctx);
  R(ctx, 122, 137, 16, 4, '#c8402e');
  for (let x = 123; x < 138; x += 3) R(ctx, x, 137, 1, 4, '#f4ead8');
  R(ctx, 122, 136, 16, 1, '#8a2a20');
  R(ctx, 122, 141, 16, 1, '#7a2418');
  R(ctx, 124, 150, 12, 9, '#7a4c2c');
  R(ctx, 126, 152, 8, 4, '#f4f0e4');
  R(ctx, 127, 153, 2, 1, '#c8402e');
  R(ctx, 130, 153, 3, 1, '#5a4a40');
  R(ctx, 127, 154, 5, 1, '#5a4a40');
  R(ctx, 136, 141, 1, 19, '#6a4428');
}

const STRING = '#2a2430';

export function lanternString(ctx: Ctx, snow: boolean): void {
  for (let x = 66; x <= 137; x++) P(ctx, x, round(garlandY(x)), STRING);
  GARLAND_X.forEach((x, i) => {
    const y = round(garlandY(x)) + 1;
    const [body, shade] = i % 2 ? ['#f4ead8', '#d8ccb4'] : ['#d8402a', '#a82a1e'];
    P(ctx, x, y, snow ? '#ffffff' : STRING);
    R(ctx, x - 1, y + 1, 3, 1, STRING);
    R(ctx, x - 1, y + 2, 3, 3, body);
    P(ctx, x + 1, y + 3, shade);
    R(ctx, x - 1, y + 5, 3, 1, STRING);
  });
}
