// Puts a language's files together: one table without inherited names, so that a key such as `constructor` is missing.
import type { TextTable } from './api';

export const merge = (...families: TextTable[]): TextTable => Object.assign(Object.create(null), ...families);
