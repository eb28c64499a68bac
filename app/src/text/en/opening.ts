// English: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening = {
  'cut10.0': 'Japan. The night belongs to the yokai.',
  'cut10.1': 'People live under the barriers.',
  'cut10.2': 'Trains run only by day.',
  'cut10.3': 'The mountain stations were forgotten.',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': 'But someone is still here.',
  'cut10.7': ' ',
  'cut10.dream': 'He dreams of the days he drove his train.',
} satisfies TextTable;
