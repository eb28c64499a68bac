// What is seen through the carriages' windows in the full window: the sky of the hour, the sea, and the land in strips that pass at three
// speeds; from the cab, the line ahead.
import { season as seasonPalette } from '../../../art/sky';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { fadeLayer } from '../../layers/turning';
import { clearWx, flushTo, hazeOn } from '../../light/moving-layer';
import { drawSea } from '../../light/water';
import { signalLight } from '../../ride/stops/on-the-track';
import { drawPoles, regionKit, rideDest, rideKit, rideRegion, type StripKit } from '../../ride/strips';
import { wrapDraw } from '../../scenery';
import { facesLeft } from '../../shared/trains/whose';
import { drawSkyAll, skyBeside } from '../../sky/tall';
import { Ax, ac, B, buf, H, W, Wx } from '../../surface';
import { RIDE } from '../../traces';
import { cabTrack } from '../cab/track';
import { waitsAhead } from '../cab/waits';

/** Rows of the far, middle and near strip behind a carriage's windows. */
const FAR = 34 + CONFIG.CAR_VIEW.farDy;
const MID = 96;
const NEAR = 112;
/** The windscreen lies higher. */
const CAB = 18;
const CAB_FAR = 34 - CAB;
/** The highest summit of any country stays below the upper edge of the windscreen, and of the other windows. */
const [CAB_SUMMIT, SUMMIT] = [52, 82];
/** Beyond a sea the mountains end here. */
const SHORE = 116;

const POLE_TOP = 64;
const POLE_FOOT = 150;
/** Their share of the line's way: they stand close by. */
const POLES = 1.7;
/** Poles fade as the train comes to a stand, where none is seen: they would vanish before one's eyes. */
const FADES_BELOW = 14;

const destination = (view: View): string => {
  if (view.ride) return rideDest(view);
  const town = view.town?.id;
  return town === 'harbor' || town === 'onsen' ? town : 'market';
};

function mountains({ far, sea }: StripKit, off: number, inCab: boolean): void {
  const y = inCab ? Math.max(CAB_FAR, CAB_SUMMIT - far.fromY) : Math.max(FAR, SUMMIT - far.fromY);
  Wx.save();
  Wx.beginPath();
  Wx.rect(0, 0, W, sea && !inCab ? SHORE : H);
  Wx.clip();
  wrapDraw(Wx, far, off, y);
  Wx.restore();
}

/** Behind the windows of the carriage that the scene shows, or so many columns from it. */
export function landBehind(view: View, t: number, inCab: boolean, from = 0): void {
  const season = view.season || 'autumn';
  const region = rideRegion(view);
  const place = destination(view);
  const kit = (region && regionKit(region, season)) || rideKit(place, season);
  if (from) skyBeside(buf, view, t, from);
  else drawSkyAll(B, view, t);
  // With the strips the sea is raised, or the sky would show between it and the mountains.
  const up = inCab ? CAB : 0;
  if (kit.sea) drawSea(B, kit.sea[0] - 40 - up, kit.sea[1] - 30 - up, t);
  else if (!region && place === 'harbor') drawSea(B, 98 - up, 140 - up, t);
  fadeLayer(t, `sky ${from}`);
  const { v } = RIDE;
  // On the way home it goes by the other way. The cab looks ahead.
  const d = facesLeft(view) && !inCab ? -RIDE.d : RIDE.d;
  clearWx();
  mountains(kit, 0.035 * d + from, inCab);
  wrapDraw(Wx, kit.mid, 0.15 * d + from, inCab ? MID - CAB : MID);
  wrapDraw(Wx, kit.near, 0.5 * d + from, inCab ? NEAR - CAB : NEAR);
  const { ride } = view;
  if (inCab) {
    cabTrack(Wx, d, seasonPalette(season), ride?.stop !== 'signal');
    if (ride) waitsAhead(Wx, ride, t, season);
  } else if (v > 1) {
    Wx.globalAlpha = Math.min(1, v / FADES_BELOW);
    drawPoles(Wx, d + from / POLES, POLES, POLE_FOOT, POLE_TOP, []);
    Wx.globalAlpha = 1;
  }
  Ax.clearRect(0, 0, W, ac.height);
  flushTo(ac);
  hazeOn(Ax, 0.12, 0, 111);
  B.drawImage(ac, 0, 0);
  B.globalCompositeOperation = 'lighter';
  signalLight(B);
  B.globalAlpha = 1;
  B.globalCompositeOperation = 'source-over';
}
