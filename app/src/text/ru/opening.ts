// Russian: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening: TextTable = {
  'cut10.0': 'В Японии ночь принадлежит ёкаям.',
  'cut10.1': 'Люди живут под защитой барьеров.',
  'cut10.2': 'Поезда ходят только днём.',
  'cut10.3': 'Станции в горах забыты.',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': 'Но кто-то здесь ещё остался.',
  'cut10.7': ' ',
  'cut10.dream': 'Ему снится, как он водил свой поезд.',
};
