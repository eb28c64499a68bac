// Who shows words that no poll writes says here how they are written again when the language changes.
import { step } from './steps';

const relabels: (() => void)[] = [];
export const onRelabel = (relabel: () => void) => void relabels.push(relabel);

export function relabelAll(): void {
  for (const relabel of relabels) step('words in another language', relabel);
}
