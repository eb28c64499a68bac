// Particles and painted animations: every burst as it runs, the air of each season, the loops picture by picture.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { rng, useSource } from '../../app/src/core/chance';
import { QM } from '../../app/src/core/qm';
import type { BurstId } from '../../app/src/render/api';
import { quietView } from '../../app/src/render/testing';
import '../../app/src/render/fx';
import { bake, library } from '../../app/src/render/fx/animations/library';
import { PATTERNS } from '../../app/src/render/fx/burst-patterns';
import { B, buf, enterWide, leaveWide } from '../../app/src/render/surface';
import { wMeteors } from '../../app/src/render/weather/meteors';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Steps the particle system by hand at fixed intervals and copies what it draws onto plain
 * grounds. `FX` is one shared object, so bursts and air both begin with `start`, and `air` also
 * sets its size, ground and map before running it. The loops are baked from the animation library
 * and the meteors drawn straight into the wide buffer; neither goes through `FX`.
 */
const FX = QM.FX!;

/**
 * The fixed seed makes chance run the same way each time, so sheets can be compared between runs.
 * Clearing drops particles left over from the picture before.
 */
function start(seed: number): void {
  const chance = rng(seed);
  useSource({ rnd: chance });
  FX.clear();
}

function onGround(w: number, h: number, ground: string): Surface {
  const picture = new Surface(w, h);
  R(picture.getContext(), 0, 0, w, h, ground);
  return picture;
}

/**
 * Layer 0 goes first, so that layer 1 lies over it.
 */
function shown(picture: Surface): Surface {
  FX.draw(picture.getContext(), 0);
  FX.draw(picture.getContext(), 1);
  return picture;
}

/** A burst side by side at several ages. */
function burst(kind: string): SheetItem {
  const ages = [0.05, 0.15, 0.3, 0.5, 0.8];
  const film = new Surface(52 * ages.length, 52);
  start(7);
  FX.burst(kind as BurstId, 25, 32);
  // Runs on from one picture to the next: the burst is started once, and going from 0.3 to 0.5
  // takes about twelve more steps, not a new run.
  let age = 0;
  ages.forEach((until, i) => {
    // `film` is only a starting value. The ages rise by more than one step, so the loop replaces
    // it each time.
    let picture = film;
    for (; age < until; age += 1 / 60) {
      FX.update(1 / 60);
      picture = shown(onGround(51, 52, '#46586a'));
    }
    // Pictures are 51 wide but set 52 apart, which leaves a clear column between ages.
    film.getContext().drawImage(picture, 52 * i, 0);
  });
  return { label: kind, picture: film };
}

function air(season: string, scene: string, dark: number, wide: boolean): SheetItem {
  start(3);
  // The strip maps points onto themselves, while the tall window has no map. It is set back to
  // null below, so later sheets do not inherit it.
  FX.map = wide ? (x, y) => [x, y] : null;
  [FX.W, FX.H, FX.groundY] = wide ? [640, 100, 96] : [180, 320, 282];
  const view = quietView({ season, scene, weather: 'clear', t: 0 });
  // 600 steps of 1/30 make twenty seconds, so the air is shown well after its empty start.
  // `view.t` moves along with the steps.
  for (let i = 0; i < 600; i++) {
    view.t = i / 30;
    FX.ambient(view, { dark }, 1 / 30);
    FX.update(1 / 30);
  }
  const picture = shown(onGround(FX.W, FX.H, dark > 0.5 ? '#1c2438' : '#5a7890'));
  FX.map = null;
  return { label: `${season} ${scene} ${wide ? 'strip' : 'tall'} ${FX.count()}`, picture };
}

function loop(name: string, pictures: number): SheetItem[] {
  // A loop that does not state its size or length counts as 64 by 64 and one second. The name must
  // be in the library.
  const { w = 64, h = 64, seconds = 1 } = library.get(name)!;
  const baked = bake(name, { seed: 5 }, pictures)!;
  return Array.from({ length: pictures }, (_, i) => {
    const picture = onGround(w, h, '#1c2438');
    // Takes the middle of each picture's span, away from the borders where rounding could pick a
    // neighbour: picture 0 of 16 in one second is read at 0.03125.
    picture.getContext().drawImage(baked.at(((i + 0.5) / pictures) * seconds), 0, 0);
    return { label: `${name} ${i}`, picture };
  });
}

/** A shower over the strip's night sky, a few frames apart. */
function shower(t: number): SheetItem {
  enterWide(640, 60);
  R(B, 0, 0, 640, 60, '#141a34');
  wMeteors(B, t, 1, true);
  const picture = new Surface(640, 60);
  // Copies the raw pixels, so both surfaces must have the same size, and it has to happen before
  // `leaveWide`.
  picture.px.set(buf.px);
  leaveWide();
  return { label: `shower ${t}`, picture };
}

export const sheets: Sheets = {
  'fx-bursts': () => [...PATTERNS.keys(), 'collect'].map(burst),
  'fx-air': () => [
    air('autumn', 'station', 0, true),
    air('winter', 'night', 1, true),
    air('summer', 'station', 0.8, true),
    air('autumn', 'station', 0, false),
    air('spring', 'fields', 0, false),
    air('winter', 'station', 0, false),
    air('summer', 'fields', 0.8, false),
  ],
  'fx-loops': () => [...loop('weather/snow', 16).slice(0, 4), ...loop('weather/fireflies', 16).slice(0, 8)],
  'fx-meteors': () => [4, 4.1, 4.2, 4.3, 4.4, 4.5].map(shower),
  'fx-small': () => [...loop('pickups/collect-burst', 12), ...loop('critters/wisp', 12)],
};
