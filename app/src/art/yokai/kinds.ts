// The sixteen yokai as pictures know them: the size of their sprites, the light around them, and how they behave as notes.
import type { YokaiId } from '../../data/ids';

/** Canvas size, the column that stands on a yokai's place, and the row of the feet. */
export interface YokaiBox {
  readonly w: number;
  readonly h: number;
  readonly cx: number;
  readonly fy: number;
}
const BOX: YokaiBox = { w: 25, h: 24, cx: 12, fy: 21 };
const BIG: YokaiBox = { w: 33, h: 32, cx: 16, fy: 29 };
const LONG: YokaiBox = { w: 33, h: 24, cx: 16, fy: 21 };

type YokaiClass = 'shifty' | 'shy' | 'noisy' | 'kind' | 'boss' | 'flyer' | 'heavy';

const KINDS: Readonly<Record<YokaiId, readonly [box: YokaiBox, glow: string, cls: YokaiClass]>> = {
  tanuki: [BOX, '#ff9a3a', 'shifty'],
  kitsune: [BOX, '#7ad8ff', 'shifty'],
  warashi: [BOX, '#ff5ab4', 'shy'],
  karakasa: [BOX, '#c08aff', 'noisy'],
  bakezori: [BOX, '#ffd24a', 'noisy'],
  chochin: [BOX, '#ff7a3a', 'noisy'],
  kodama: [BOX, '#7affc8', 'kind'],
  kappa: [BOX, '#5af0d0', 'shy'],
  nekomata: [BOX, '#ffb8e0', 'shifty'],
  tengu: [BIG, '#ff5a5a', 'boss'],
  hitotsume: [BOX, '#8ab4ff', 'noisy'],
  ittan_momen: [LONG, '#b8c8ff', 'flyer'],
  nurikabe: [BIG, '#e8d8a0', 'heavy'],
  yuki_onna: [BOX, '#a8e4ff', 'shy'],
  tsurube_otoshi: [BOX, '#ffcf6a', 'flyer'],
  oni: [BIG, '#ff6a4a', 'boss'],
};

export const YOKAI = Object.keys(KINDS) as readonly YokaiId[];

const column = <T>(n: 0 | 1 | 2) => Object.fromEntries(YOKAI.map((id) => [id, KINDS[id][n]])) as Record<string, T>;
/** The light around each of them; whoever has none is no yokai. */
export const YOKAI_GLOW: Readonly<Record<string, string | undefined>> = column(1);
export const YOKAI_CLASS: Readonly<Record<string, YokaiClass | undefined>> = column(2);

export const isYokai = (id: string): id is YokaiId => Object.hasOwn(KINDS, id);
/** An unknown one has the size of the kodama that is drawn for it. */
export const yokaiBox = (id: string): YokaiBox => (isYokai(id) ? KINDS[id][0] : BOX);
