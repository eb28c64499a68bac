// What the page's core asks of the rooms above it. Each may be missing, and so may every member: then that step is skipped.
import type { GameApi } from '../game/api';
import type { RenderApi } from '../render/api';
import type { UiMembers } from '../ui/api';
import { QM } from './qm';

export const game = (): Partial<GameApi> => QM.Game ?? {};
export const ui = (): Partial<UiMembers> => QM.UI ?? {};
export const renderer = (): Partial<RenderApi> => QM.Render ?? {};
