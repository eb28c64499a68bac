// What the departure board says in its few characters.
import { jpName } from '../../../../art/japanese';
import type { BoardViewRow } from '../../../../core/records/view';

export type BoardLine = Pick<BoardViewRow, 'time' | 'to' | 'note' | 'kind' | 'done' | 'changed'>;

/** By what kind of row it is, or by the weather. */
const BOARD_JP: ReadonlyMap<string, string> = new Map([
  ['arr', '到着'],
  ['local', '普通'],
  ['visit', '来客'],
  ['merchant', '行商'],
  ['fest', '祭'],
  ['d100', '百日祭'],
  ['last', '最終'],
  ['rain', '雨'],
  ['heavy_rain', '大雨'],
  ['snow', '雪'],
  ['storm', '嵐'],
  ['fog', '霧'],
  ['typhoon', '台風'],
]);
const HOME = 'dovurodi';

/** The Japanese word of a row; may be empty. */
export function boardLabel({ kind, to }: Pick<BoardLine, 'kind' | 'to'>): string {
  if (kind === 'wx') return BOARD_JP.get(to) ?? '';
  const place = to && to !== HOME && to !== 'station' ? jpName(to) : '';
  return place || BOARD_JP.get(kind) || (to === HOME ? '到着' : '');
}
