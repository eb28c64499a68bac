// One frame of a city or village in the full window: sky and live water, the far layer, what drives and sails behind the houses, the
// street with its stalls and people, and the lights of dusk over all of it.
import { mix3 } from '../../../art/kit';
import { townsfolk5 } from '../../../art/market';
import type { View } from '../../../core/records/view';
import { drawParticles } from '../../frame-steps';
import { outOfTime } from '../../layers/arriving';
import { layersStand } from '../../layers/before-sky';
import { fadeLand } from '../../layers/turning';
import { fog } from '../../light/damp';
import { env } from '../../light/env';
import { robotLamps } from '../../light/lamps';
import { clearWx, flushTo, flushWx } from '../../light/moving-layer';
import { godRays } from '../../light/shafts';
import { showLayer } from '../../light/still-layers';
import { drawSea } from '../../light/water';
import { lightInTheStreet } from '../../night/light/work';
import { paint } from '../../paint';
import { skyBirds } from '../../sky/stars';
import { drawSkyAll } from '../../sky/tall';
import { B, buf, W, Wx } from '../../surface';
import { frame, V8 } from '../../traces';
import { rainBehind } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { wetness } from '../../weather/wet';
import { mirrorStreet } from '../../weather/wet-mirror';
import { companyAt } from '../company';
import { mirrorInStreet } from '../details/wet-fronts';
import { ownStallLight } from '../own-stall/stall';
import { cityDyn, cityLights, crowdF, drawCanal } from '../pieces';
import { BEFORE_LANDMARK } from '../villages/tall';
import { styleOf } from '../wide/layout';
import { townLit } from '../wide/town';
import { showBoard } from './board';
import { cityAhead, cityKit, seenFromNear, type TallKit } from './kit';
import { showEdge } from './near-edge';
import { PAVING } from './near-ground';
import { crowdSize, drawWalker, type Walker } from './passers-by';
import { showStalls } from './stalls';
import { drawNearest, drawStreet, fillStreet, mirrorEverybody, robotIsNearest } from './street';
import { lightTown } from './street-light';

/** People in a full street. */
const BUSY: Readonly<Record<string, number | undefined>> = { tokyo: 14, osaka: 12 };
const USUAL = 9;
const AT_LANDMARK = 4;

function people(view: View, { lm, crowdN, band, feet, edge, deer }: TallKit, t: number, dt: number): void {
  const { id, crowd: share } = view.town!;
  const usual = lm ? AT_LANDMARK : (BUSY[id] ?? USUAL);
  const walk = view.walk?.spot === 'landmark' && !lm ? BEFORE_LANDMARK : feet;
  const n = crowdSize(share, 0.5, crowdN ?? usual, crowdN === null ? 1 : 0);
  companyAt(lm);
  const rest = { stalls: !lm, quay: false, looksBack: false };
  fillStreet(view, { id, band, feet, walk, edge: edge.c, people: n, deer, ...rest }, t, dt);
}

/** What drives and sails behind the houses isn't in the light of the street's lamps, but in that of the town. */
const AFAR = { light: '#ffc49a', share: 0.42 };

function background(view: View, kit: TallKit, t: number, dt: number): void {
  drawSkyAll(B, view, t);
  if (view.weather !== 'rain' && env.dark < 0.6 && !frame.low) paint(skyBirds, B, t, env);
  if (kit.sea) paint(drawSea, B, kit.sea[0], kit.sea[1], t);
  if (kit.canal) drawCanal(B, kit.canal, t);
  // Over all of it: a lower edge of the haze would cut through houses and mountains.
  showLayer(kit.far, 0.2);
  if (WXS.fogK > 0) paint(fog, t, 0.9);
  cityDyn(Wx, kit, t, dt);
  flushTo(buf, mix3(env.tint, AFAR.light, AFAR.share * env.dark));
  showLayer(kit.near);
  // Windows and signs shine behind stalls and people, not through them.
  cityLights(kit, t);
  const wet = view.weather === 'rain' && view.season !== 'winter';
  if (wet && !kit.lm) paint(mirrorInStreet, kit.front, PAVING, wetness());
  if (wet) paint(mirrorStreet, PAVING, 60, 0, W, 0.6 * wetness());
  fadeLand(t);
  paint(rainBehind, t);
}

/** The night's guests stand on the street. */
const ground = { x0: 0, base: 0 };

export function frameCity(view: View, t: number, dt: number): void {
  const { id } = view.town!;
  const near = seenFromNear(view);
  const season = view.season;
  const kit = cityKit(id, season, near);
  // Whoever is in a city's street may walk to the landmark next, and back.
  if (!styleOf(id).vil) cityAhead({ id, season, lm: !near });
  ground.base = kit.feet;
  V8.town = ground;
  clearWx();
  if (kit.lit) lightTown(kit.lit, id, kit.lm ? 0 : (view.town!.stalls?.length ?? 0), !kit.lm);
  layersStand([kit.far, kit.near]);
  background(view, kit, t, dt);
  if (outOfTime()) return;
  if (!kit.lm) showStalls(id, view.town!.stalls, t);
  people(view, kit, t, dt);
  const rain = view.weather === 'rain';
  const passerBy = (who: Walker) => drawWalker(Wx, who, id, t, rain, (w) => townsfolk5(id, w.v, crowdF(w, t, w.i)));
  // In villages people walk on both sides of what stands along the road.
  const edge = kit.edge.foot || Number.POSITIVE_INFINITY;
  drawStreet(Wx, t, passerBy, edge);
  if (rain && season !== 'winter') mirrorEverybody();
  drawParticles(Wx, 0);
  flushWx();
  if (outOfTime()) return;
  paint(lightInTheStreet, view);
  if ((view.robot || view.walk) && !robotIsNearest()) paint(robotLamps, B, view.robot);
  paint(ownStallLight);
  showEdge(kit.edge, t, townLit());
  drawStreet(Wx, t, passerBy, edge, true);
  flushWx();
  paint(showBoard, kit.lm ? null : view.town, t, dt);
  paint(drawNearest, view, t);
  paint(godRays, B, t, 1, `city_${id}`);
}
