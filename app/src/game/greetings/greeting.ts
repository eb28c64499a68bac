// The words with which the robot greets a player who has come back: by how long he was away, by the robot's character and by the
// hour of the game.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { ReturnGreeting } from '../../core/records/state';
import { hour } from '../clock/time';
import { state } from '../records';
import { actScene } from '../robot/activity/current';
import { robotName } from '../robot/name';
import { T } from '../shared/texts';

const AWAY = ['min', 'hours', 'day', 'week'] as const;
const MARKED = 25;
const PHRASE_CHANCE = 0.3;

function style(): string {
  const { kind, brave } = state.robot;
  if (kind >= MARKED && kind >= brave) return 'kind';
  return brave >= MARKED ? 'brave' : 'calm';
}

/** The words for it are about the station, and by day about the sun over it: empty where they wouldn't be true. */
function timeOfDay(h: number): string {
  if (actScene(state.act) !== 'station') return '';
  if (h >= 11 && h < 17) return h < 14 && state.today?.weather === 'clear' ? 'day' : '';
  return h < 11 ? 'morning' : h < 22 ? 'evening' : 'night';
}

/** null: he was hardly gone. */
export function v11Greet(ms: number): ReturnGreeting | null {
  const minutes = ms / 60000;
  const b = AWAY.findLast((_, i) => minutes >= CONFIG.V11.greet[i]);
  if (!b) return null;
  const long = b === 'day' || b === 'week';
  const phrase = !!state.phrase && (long || rnd() < PHRASE_CHANCE);
  const now = style();
  return { b, style: now, tod: timeOfDay(hour()), phrase, k: `greet.${b}.${now}` };
}

/** The greeting in words. */
export const v11GreetText = (greeting: ReturnGreeting): string =>
  T(greeting.k, { name: robotName(), phrase: state.phrase || '' });
