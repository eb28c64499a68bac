// Contact sheets of the yokai: their small sprites with every frame and expression.
import { Surface } from '../../app/src/art/surface';
import { YOKAI, yokai, yokaiGold } from '../../app/src/art/yokai';
import type { SheetItem, Sheets } from '../sheet';

function row(pictures: readonly Surface[]): Surface {
  const { width, height } = pictures[0];
  const sheet = new Surface((width + 1) * pictures.length, height);
  pictures.forEach((picture, i) => void sheet.getContext().drawImage(picture, (width + 1) * i, 0));
  return sheet;
}
const FRAMES = [0, 1, 2, 3, 4, 5, 6, 7];
const each = (pictures: (id: string) => readonly Surface[]): SheetItem[] =>
  YOKAI.map((id) => ({ label: id, picture: row(pictures(id)) }));

export const sheets: Sheets = {
  'yokai-sprites': () => each((id) => [yokai(id, 0)]),
  'yokai-loops': () => each((id) => FRAMES.map((f) => yokai(id, f))),
  'yokai-faces': () => each((id) => [...['', 'joy', 'sad', 'blink'].map((e) => yokai(id, 2, e)), yokaiGold(id, 2)]),
};
