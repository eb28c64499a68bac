// Where a new stage has changed the station's still picture: the album shows it there, before and after.
import { REV21 } from '../../../traces';

type Pixels = { readonly px: Uint32Array };

/** In one of the colours by so much: the hour, and a breath of dust, change less. */
const SEEN = 24;
const far = (a: number, b: number, bits: number) => Math.abs(((a >>> bits) & 255) - ((b >>> bits) & 255)) > SEEN;
export const differs = (a: number, b: number): boolean =>
  a !== b && (far(a, b, 0) || far(a, b, 8) || far(a, b, 16) || far(a, b, 24));

/** Notes the pixels in which the layers of two stages differ. */
export function noteChange(before: readonly Pixels[], now: readonly Pixels[]): void {
  const changed = new Uint8Array(now[0].px.length);
  now.forEach(({ px }, i) => {
    const old = before[i].px;
    for (let at = 0; at < px.length; at++) if (differs(px[at], old[at])) changed[at] = 1;
  });
  REV21.changed = changed;
}
