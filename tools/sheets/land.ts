// The land that trains pass: its houses and trees, each band by region and season, and all bands together as the ride lays them.
import { hash } from '../../app/src/art/kit';
import * as land from '../../app/src/art/land';
import { CW, chunk, far, fuji, type LandLayer, plain, regions, SEGM, SEGN, segType } from '../../app/src/art/land';
import * as fences from '../../app/src/art/land/fences';
import * as houseArt from '../../app/src/art/land/houses';
import * as things from '../../app/src/art/land/things';
import * as trees from '../../app/src/art/land/trees';
import { R } from '../../app/src/art/pixels';
import { type Ctx, Surface } from '../../app/src/art/surface';
import { ballastStrip } from '../../app/src/render/ride/strips';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Shows the land at three scales. `piece` sets single houses, plants and things on a strip of
 * grass; `kinds` draws one chunk filled with a single kind of land; `band` joins chunks into a
 * running layer. `stretch` works out the heights for a picture and stacks far land, plain or sea,
 * bands and track from back to front, so its order of drawing matters. The sheets mostly repeat
 * these over seasons, regions or kinds.
 */
const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
/**
 * Near, front and under read the same list of land types. The shift keeps them from showing the
 * same type at the same place: segment 2 of the front takes the type of segment 7.
 */
const SHIFT = { mid: 0, near: 0, front: 5, under: 11 };

/** A band as the ride shows it from an offset on, its water lying still behind it. */
function band(
  to: Surface,
  layer: LandLayer,
  id: string,
  season: string,
  off: number,
  y: number,
  h: number,
  hz = 0,
  water = true,
): void {
  const x = to.getContext();
  // Begins with the chunk that contains the offset, which may stick out on the left: at one and a
  // half chunks it starts with k 1, drawn half a chunk before the edge. It stops at the first
  // chunk that would start beyond the right edge.
  for (let k = Math.floor(off / CW); k * CW < off + to.width; k++) {
    const segW = layer === 'mid' ? SEGM : SEGN;
    // Only the mid layer has its own segment width and list of types; the other three share those
    // of the near land.
    const seg = (s: number) => segType(layer === 'mid' ? 'mid' : 'near', id, s + SHIFT[layer]);
    const land = chunk({ layer, region: id, season, k, w: CW, h, hz, segW, seg });
    // Water goes under its chunk. Callers that have already painted a sea switch it off.
    if (land.wm && water) x.drawImage(land.wm, k * CW - off, y);
    x.drawImage(land.c, k * CW - off, y);
  }
}

/**
 * Seasons are the outer loop, so the regions of one season stand together.
 */
const each = (picture: (id: string, season: string) => Surface, seasons = SEASONS): SheetItem[] =>
  seasons.flatMap((season) =>
    Object.keys(regions).map((id) => ({ label: `${id} ${season}`, picture: picture(id, season) })),
  );

/**
 * Returns the sheet's function instead of running it, so nothing is drawn until the sheet is asked
 * for.
 */
const alone =
  (layer: LandLayer, w: number, h: number, hz = 0) =>
  () =>
    each((id, season) => {
      const to = new Surface(w, h);
      band(to, layer, id, season, 0, 0, h, hz);
      return to;
    });

/** All bands as a strip of that height stacks them, `d` pixels down the line, at noon and without a train. */
function stretch(id: string, season: string, w: number, H: number, d = 0): Surface {
  const to = new Surface(w, H);
  const x = to.getContext();
  const round = Math.round;
  // Row of the rail. At H 200 the smallest limit is 56, giving rail 144; at 400 it is 96, giving
  // 304, so tall pictures spend a smaller share on the ground below. At least 14 rows stay under
  // it.
  const rail = H - Math.max(14, Math.min(round(0.28 * H), H - 50, 40 + round(0.14 * H)));
  // Horizon, measured up from the rail: for rail 144 the limits are 68 and 49, so it lies 49
  // higher, at 95. The distance never falls below 36.
  const hor = rail - Math.max(36, Math.min(round(0.47 * rail), 44 + round(Math.max(0, rail - 100) * 0.12)));
  const farH = Math.min(hor - 2, Math.max(22, round(26 + 0.22 * hor)));
  // The mid band straddles the horizon, half the way to the rail above it and 0.42 below. With
  // horizon 95 and rail 144 it starts at 71 and is 45 high.
  const midY = round(hor - 0.5 * (rail - hor));
  const midH = round(hor + 0.42 * (rail - hor)) - midY;
  R(x, 0, 0, w, H, '#a8d0ee');
  if (id === 'fuji') {
    // The mountain's foot reaches below the horizon, so the far land and the plain or sea drawn
    // next cover it.
    const mountain = fuji(season, Math.min(hor - 4, round(1.45 * farH)));
    x.drawImage(mountain, round(0.64 * w - mountain.width / 2), hor + 4 - mountain.height);
  }
  // The factors grow towards the viewer and make the depth: 1500 pixels down the line move the far
  // land by 45, the mid by 180, the near by 600 and the under band by 1875.
  x.drawImage(far(id, season, farH), -round(0.03 * d), hor + 2 - farH);
  // A region by the sea gets one flat sheet of water down past the mid band's lower edge; others
  // get the plain, laid in steps of 512.
  if (land.region(id).sea) R(x, 0, hor + 1, w, midY + midH + 1 - hor, '#4a88b0');
  else for (let X = 0; X < w; X += 512) x.drawImage(plain(season, rail - hor + 2), X, hor + 1);
  // The horizon is given as a row inside the band, 25 in the example of 200. By the sea the band
  // leaves out its own water, since the flat sheet is already there.
  band(to, 'mid', id, season, round(0.12 * d), midY, midH, hor + 1 - midY, !land.region(id).sea);
  // Reaches a little below the rail, so no gap shows; ballast and rails are drawn over its lower
  // edge.
  band(to, 'near', id, season, round(0.4 * d), hor + 2, rail + 1 - hor);
  x.drawImage(ballastStrip(season), 0, rail + 1);
  for (let X = 360; X < w; X += 360) x.drawImage(ballastStrip(season), X, rail + 1);
  R(x, 0, rail - 1, w, 1, '#d4d4dc');
  R(x, 0, rail, w, 1, '#5a5a64');
  // Fills what is left below the track: 47 rows when the height is 200.
  band(to, 'under', id, season, round(1.25 * d), rail + 9, H - rail - 9);
  return to;
}

/** One stretch of every kind of land along the line. */
function kinds(layer: LandLayer, h: number, names: readonly string[], ids: readonly string[]): SheetItem[] {
  return SEASONS.flatMap((season) =>
    names.map((kind, i) => {
      // Region and `k` depend on the kind's number and not on the season, so one kind can be
      // compared across seasons in the same chunk.
      const land = chunk({
        layer,
        region: ids[i % ids.length],
        season,
        k: 1 + Math.floor(3 * hash(i)),
        w: CW,
        h,
        hz: layer === 'mid' ? 10 : 0,
        segW: layer === 'mid' ? SEGM : SEGN,
        // Answers with the same kind for every segment, so the whole chunk shows only that.
        seg: () => kind,
      });
      const picture = new Surface(CW, h);
      const x = picture.getContext();
      if (land.wm) x.drawImage(land.wm, 0, 0);
      x.drawImage(land.c, 0, 0);
      return { label: `${kind} ${season}`, picture };
    }),
  );
}
/**
 * The near, front and under sheets all use this list; `MID` serves only the mid layer. The names
 * go to `chunk` as segment types and must be ones it knows.
 */
const NEAR = ['rice', 'village', 'river', 'coast', 'mountain', 'forest', 'city_edge'];
const MID = [
  'hills',
  'terraces',
  'village_hill',
  'temple_hill',
  'forest_hills',
  'plain_town',
  'sea',
  'coast_hills',
  'lake',
  'tea',
];

/** A piece of the kit on a patch of grass, in summer and snow where it has both. */
function piece(label: string, w: number, h: number, paint: (x: Ctx, foot: number) => void): SheetItem {
  // The painter gets `h - 2`, the top row of the grass, as the foot to stand things on.
  const picture = new Surface(w, h);
  const x = picture.getContext();
  R(x, 0, h - 2, w, 2, '#6cae3e');
  paint(x, h - 2);
  return { label, picture };
}

const HOUSES = ['tile', 'thatch', 'kura'] as const;
const houses = (): SheetItem[] =>
  HOUSES.flatMap((kind) =>
    [11, 16, 22, 27, 36].map((w, i) =>
      piece(`${kind} ${w}`, w + 8, 40, (x, foot) => {
        // The picture is eight wider than the house, so four pixels stay free on either side.
        // Heights run 8, 10, 12, 8, 10 over the five widths, and only the house 27 wide gets the
        // last flag.
        houseArt.house(x, 4, foot, w, 8 + 2 * (i % 3), kind, '#5c6478', undefined, 3 * i + w, i === 3);
      }),
    ),
  );

/**
 * Trees that take a size grow with their number, and only number 3 has its last flag set, so each
 * of pine, bamboo and cedar is seen three times without it and once with it.
 */
const plants = (): SheetItem[] => [
  ...SEASONS.flatMap((season, i) =>
    (['sakura', 'momiji', 'any'] as const).map((kind) =>
      piece(`${kind} ${season}`, 26, 26, (x, foot) => trees.seasonTree(x, 12, foot, 5, season, i + 2, kind)),
    ),
  ),
  ...SEASONS.map((season, i) =>
    piece(`kaki ${season}`, 26, 26, (x, foot) => trees.persimmon(x, 12, foot, 4, season, i)),
  ),
  ...[0, 1, 2, 3].flatMap((i) => [
    piece(`pine ${i}`, 26, 26, (x, foot) => trees.pine(x, 12, foot - 1, 11 + 2 * i, i, i === 3)),
    piece(`bamboo ${i}`, 26, 26, (x, foot) => trees.bamboo(x, 12, foot, 13 + 2 * i, i, i === 3)),
    piece(`cedar ${i}`, 26, 26, (x, foot) => trees.cedar(x, 12, foot, 11 + 3 * i, undefined, i === 3)),
  ]),
];

const smallThings = (): SheetItem[] => {
  // The vending machine asks for a list of lights; nothing here reads it afterwards.
  const lists = { lights: [] };
  return [
    piece('torii', 20, 20, (x, foot) => things.torii(x, 9, foot, 12)),
    piece('torii 7', 20, 20, (x, foot) => things.torii(x, 9, foot, 7)),
    piece('rack', 24, 20, (x, foot) => things.hazeRack(x, 2, foot, 18, 'autumn')),
    piece('vending', 20, 20, (x, foot) => things.vending(x, 9, foot, lists)),
    piece('lantern', 20, 20, (x, foot) => things.stoneLantern(x, 9, foot)),
    piece('jizo', 20, 20, (x, foot) => things.jizo(x, 9, foot)),
    piece('scarecrow', 20, 20, (x, foot) => things.scarecrow(x, 9, foot)),
    piece('pole', 20, 20, (x, foot) => things.pole(x, 9, foot, 16)),
    piece('mailbox', 20, 20, (x, foot) => things.mailbox(x, 9, foot)),
    piece('wall', 24, 20, (x, foot) => things.wall(x, 2, foot, 18, 4, '#a8a294')),
    piece('rock', 20, 20, (x, foot) => things.rock(x, 9, foot - 2, 3)),
    piece('laundry', 20, 20, (x, foot) => things.laundry(x, 4, foot)),
    piece('bus stop', 20, 20, (x, foot) => fences.busStop(x, 5, foot)),
    piece('mirror', 20, 20, (x, foot) => fences.curveMirror(x, 9, foot)),
    piece('shed', 34, 20, (x, foot) => fences.shedAt(x, 4, foot, 12, 7, false)),
    ...(['bamboo', 'wire', 'block', 'hedge'] as const).map((kind) =>
      piece(kind, 34, 14, (x, foot) => fences.fenceRun(x, 2, 30, foot, kind, false)),
    ),
  ];
};

/**
 * Traffic picks by kind plus cargo, so the three cargos of one vehicle get different colours. The
 * fifth kind with cargo 1 wraps round to the first colour.
 */
const CAR_COLOURS = ['#e8e8ec', '#c8343e', '#3a5a8a', '#2a2a30', '#5a9a7a'];

/**
 * The crossing is shown with lamp 0 and its flag off, then with lamps 1 and 2 and the flag on.
 */
const lineSide = (): SheetItem[] => [
  { label: 'pole', picture: land.pole(40) },
  ...[0, 1, 2].map((lamp) => ({ label: `crossing ${lamp}`, picture: land.crossPost(lamp, lamp > 0) })),
  ...['summer', 'winter'].map((season) => ({ label: season, picture: land.stationPass(season, 230) })),
  ...SEASONS.flatMap((season) => [0, 1, 2, 3].map((v) => ({ label: `${v}`, picture: land.tuft(season, v) }))),
  ...SEASONS.flatMap((season) => [
    { label: season, picture: land.fgGround(season, 22) },
    { label: season, picture: land.fgNear(season, 26) },
  ]),
];

/**
 * The low and high sheets repeat a layer or stretch at another height, where the limits on its
 * sizes come out differently. Heights are the drawn band's own, except for the stretches, which
 * take that of the whole picture.
 */
export const sheets: Sheets = {
  'land-kit': () => [...houses(), ...plants(), ...smallThings()],
  'land-near': () => kinds('near', 101, NEAR, ['local']),
  'land-near-low': () => kinds('near', 60, NEAR, ['kansai']),
  'land-mid': () => kinds('mid', 94, MID, ['fuji']),
  'land-front': () => kinds('front', 64, NEAR, ['local']),
  'land-under': () => kinds('under', 80, NEAR, ['local']),
  'land-under-low': () => kinds('under', 20, NEAR, ['local']),
  'land-stretch': () => each((id, season) => stretch(id, season, 768, 200, 1500)),
  'land-stretch-high': () => each((id, season) => stretch(id, season, 960, 400, 4300), ['autumn']),
  'land-far': () => each((id, season) => far(id, season, 60)),
  'land-fuji': () => SEASONS.map((season) => ({ label: season, picture: fuji(season, 84) })),
  'land-plain': () => SEASONS.map((season) => ({ label: season, picture: plain(season, 40) })),
  'land-line': lineSide,
  'land-traffic': () =>
    Object.keys(land.VEH).flatMap((kind, i) =>
      [0, 1, 2].map((cargo) => ({
        label: `${kind} ${cargo}`,
        picture: land.vehicle(kind, CAR_COLOURS[(i + cargo) % CAR_COLOURS.length], cargo),
      })),
    ),
  'land-near-long': alone('near', 1536, 101),
  'land-mid-long': alone('mid', 1536, 94, 10),
};
