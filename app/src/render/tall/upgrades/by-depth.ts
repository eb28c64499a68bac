// The cosy things that the player has bought for the robot's home, each at its own depth of the tall station's still picture. The
// lights of lanterns and kiosk are painted with the other lamps; the cat lives and is drawn in every frame.
import { season as palette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { carvedSign, kiosk, lanternString } from './crafts';
import { basin, mossGarden } from './grounds';
import { cherry, wisteria } from './trees';

type Painter = (ctx: Ctx, season: string, snow: boolean) => void;
const UPGRADES: readonly [id: string, depth: string, paint: Painter][] = [
  ['home_sakura', 'back', cherry],
  ['home_sign', 'sign', carvedSign],
  ['home_ekiben', 'mid', kiosk],
  ['home_wisteria', 'mid', wisteria],
  ['home_lanterns', 'garland', (ctx, _season, snow) => lanternString(ctx, snow)],
  ['home_temizuya', 'low', (ctx, _season, snow) => basin(ctx, snow)],
  ['home_moss', 'low', (ctx, _season, snow) => mossGarden(ctx, snow)],
];

/** Which of them he has, by their ids. */
export type Bought = Readonly<Record<string, boolean>>;

/** The things that the player has bought for his home and that stand at one depth: back, sign, mid, garland or low. */
export function buildHome(ctx: Ctx, season: string, home: Bought | null, depth: string): void {
  if (!home) return;
  const snow = !!palette(season).snow;
  for (const [id, at, paint] of UPGRADES) if (at === depth && home[id]) paint(ctx, season, snow);
}
