// What the player gave the robot: his name and a phrase. Also how his character makes him speak.
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { fx } from '../shared/calls';
import { journal } from '../shared/journal';
import { cutText, T } from '../shared/texts';
import { awakeInView, react } from './body/presence';
import { say } from './speech';

export const NAME_LENGTH = 16;
export const PHRASE_LENGTH = 40;
const NEVER_KEPT = /[\p{Cc}<>]/gu;

export const robotName = (): string => state.robot.name || T('robot.defaultName');

/** A player's text as the game keeps it: no control signs, no markup, single spaces. */
export const clean = (text: unknown, max: number): string =>
  cutText(
    String(text ?? '')
      .replace(NEVER_KEPT, '')
      .replace(/\s+/g, ' ')
      .trim(),
    max,
  );

export function setRobotName(text: string): void {
  const name = clean(text, NAME_LENGTH) || T('robot.defaultName');
  state.robot.name = name;
  journal('j.named', { name }, '🏷️');
  if (awakeInView()) {
    say('robot.named', { name }, 3);
    react(true);
    fx('gift', R.robot.x, R.robot.y - 20);
  }
  save();
}

export function setPhrase(text: string): void {
  const phrase = clean(text, PHRASE_LENGTH);
  state.phrase = phrase;
  if (phrase && awakeInView()) {
    say('robot.phrase', { phrase }, 3.5);
    react(true);
  }
  save();
}

export function styleOf(): 'gruff' | 'warm' | 'bold' | 'shy' | 'wise' | 'calm' {
  const { kind, brave, lvl } = state.robot;
  if (kind < -35) return 'gruff';
  if (kind > 35 && kind >= brave) return 'warm';
  if (brave > 35) return 'bold';
  if (lvl < 4 && brave <= 10) return 'shy';
  return lvl >= 10 ? 'wise' : 'calm';
}
