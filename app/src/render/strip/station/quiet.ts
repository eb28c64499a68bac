// All that stands on the platform is a step closer to each other in tone than his train, he himself and his guests: they carry the
// strongest light and dark of the picture. Its colours stay.
import { opaque, veiled, veilOf } from '../../layers/onto-frame';

/** What darks and lights of it are drawn to, and how far. */
const DARKS = { tone: '#6c6a80', share: 0.62 };
const LIGHTS = { tone: '#c8bca8', share: 0.26 };

/** Does so with the named pixels. */
export function quiet(px: Uint32Array, which: Uint32Array): void {
  const steps = Array.from({ length: 256 }, (_, v) => {
    const light = v / 255;
    const { tone, share } = light < 0.5 ? DARKS : LIGHTS;
    const kept = Math.round(256 * (1 - share * (2 * light - 1) ** 2));
    return [kept, veilOf(opaque(tone), kept)] as const;
  });
  for (const i of which) {
    const p = px[i];
    if (p >>> 24 !== 255) continue;
    const [kept, veil] = steps[Math.max(p & 255, (p >>> 8) & 255, (p >>> 16) & 255)];
    px[i] = (veiled(p | 0, kept, veil) | 0xff000000) >>> 0;
  }
}
