// Where the full window shows what the robot thinks: in a cloud at the place of his words, while he says nothing. A cropped strip has no
// room for it.
import type { View } from '../../../core/records/view';
import { langKey } from '../../page/fonts';
import { shared } from '../../page/shared';
import { robotHeadX } from '../../shared/figures/robot';
import { Cloud } from '../../shared/figures/words/cloud';
import { Glide } from '../../shared/figures/words/glide';
import { steadyHeadY } from '../../shared/figures/words/steady';
import { S, screen } from '../../surface';
import { frame, robotDraw } from '../../traces';
import { placeWords } from './speech';

const { ceil, max, min, round, sin } = Math;

const cloud = new Cloud();
const way = new Glide();
/** The longest line, and what the bumps need around it, in pixels of the scene. */
const WIDEST = 112;
const BUMPS = 4;
/** Rows between cloud and head, through which its trail is seen. */
const TRAIL = 6;
const SCENES = new Set(['station', 'fields', 'town']);

/** On the page canvas, after the frame stands there. */
export function thoughtDraw({ robot, t }: View): void {
  const { thought, talk } = robot ?? {};
  if (!screen || !thought || talk || shared.band || robotDraw.x === null || !SCENES.has(frame.scene)) return;
  const size = max(round(11 * (globalThis.devicePixelRatio || 1)), round(5.8 * S));
  const u = max(1, round(S / 2));
  cloud.prepare(screen, thought.text ?? '', thought.icon ?? '', size, u, langKey(), WIDEST * S);
  const [w, h] = [ceil(cloud.w / S) + 2 * BUMPS, ceil(cloud.h / S) + 2 * BUMPS];
  const [headX, headY] = [round(robotHeadX()), round(steadyHeadY())];
  const place = placeWords(w, h + TRAIL, headX, headY);
  way.towards(place, cloud.text + cloud.icon, [headX, headY], 1);
  const [left, row] = place;
  const x = round((left + BUMPS) * S);
  const y = round((row + BUMPS) * S + sin(t / 0.9) * u);
  screen.setTransform(1, 0, 0, 1, 0, 0);
  const above = max(x + cloud.h / 2, min(x + cloud.w - cloud.h / 2, headX * S));
  const below = y + cloud.h + 2 * S;
  cloud.trail(screen, [headX * S, (headY - 3) * S], [above, below]);
  cloud.show(screen, x, y);
}
