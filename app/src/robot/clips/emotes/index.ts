// The emotes: short gestures that lie over whatever clip plays. Each writes its full-strength pose onto what the frame
// has built so far; layer.ts decides how much of it shows.
import type { RigConfig } from '../../config';
import type { RigParams } from '../../params';
import { hd, type Pose } from '../../pose/pose';
import * as feelings from './feelings';
import { type EmoteMotion, H } from './kit';
import * as quiet from './quiet';

/** Every emote with its length in seconds, in the order that lists show them. */
const TABLE: readonly (readonly [id: string, seconds: number, play: EmoteMotion])[] = [
  ['sigh', 2.6, quiet.sigh],
  ['hum', 3.2, feelings.hum],
  ['cloudwatch', 3.8, quiet.cloudwatch],
  ['wipe', 2.2, quiet.wipe],
  ['hug', 3, feelings.hug],
  ['cry', 3.4, feelings.cry],
  ['laugh', 2.4, feelings.laugh],
  ['tea', 4.2, quiet.tea],
  ['sunset', 4.4, quiet.sunset],
  ['startle', 1.7, feelings.startle],
  ['shrug', 1.9, feelings.shrug],
  ['nod', 1.4, quiet.nod],
  ['headscratch', 2.6, quiet.headscratch],
  ['dance', 4, feelings.dance],
  ['yawn', 2.6, quiet.yawn],
  ['stretch', 2.8, quiet.stretch],
  ['blush', 2.4, feelings.blush],
  ['proud', 2.6, feelings.proud],
  ['worry', 3, feelings.worry],
  ['sleepy', 3.4, quiet.sleepy],
];

export const EMOTES: Readonly<Record<string, number>> = Object.fromEntries(TABLE.map(([id, seconds]) => [id, seconds]));
export const EMOTE_IDS: readonly string[] = TABLE.map(([id]) => id);

const MOTIONS = new Map(TABLE.map(([id, , play]) => [id, play]));

/** Length of an emote in seconds, 0 for one that there is not. */
export const emoteLength = (id: string) => (MOTIONS.has(id) ? EMOTES[id] : 0);

/** Writes an emote's pose at full strength. Hands meet the head where the clip has put it. */
export function playEmote(
  P: Pose,
  c: RigConfig,
  id: string,
  te: number,
  t: number,
  upper: boolean,
  params: RigParams,
): void {
  hd(P, c, H);
  MOTIONS.get(id)?.(P, c, te / EMOTES[id], te, t, upper, params);
}
