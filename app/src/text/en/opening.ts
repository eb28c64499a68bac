// English: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening = {
  'cut10.0': 'In Japan, the night belongs to the yokai.',
  'cut10.1': 'People live under domes of light.',
  'cut10.2': 'Trains run only by day.',
  'cut10.3': 'The mountain stations are forgotten.',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': 'But someone is still there.',
  'cut10.7': ' ',
  'cut10.dream': 'He dreams of the days when he drove his train.',
} satisfies TextTable;
