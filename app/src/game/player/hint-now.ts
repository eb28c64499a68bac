// Which tip the player has given for this part of the day.
import { phase } from '../clock/time';
import { state } from '../records';

export const hintKey = () => `${state.day}:${phase()}`;
export const canHint = () => state.tut.done && state.hintd?.key !== hintKey();
export const hintIs = (id: string) => state.hintd?.id === id && state.hintd.key === hintKey();
