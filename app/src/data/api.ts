// The content tables as other modules see them through the namespace: `QM.DATA`.
import type { DATA } from './index';

export type ContentTables = typeof DATA;
