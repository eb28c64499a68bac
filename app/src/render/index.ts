// Assembles the renderer and registers it. The rooms bring their painters into the common table as they load; one that is missing
// or fails leaves its part out of the picture.
import type { PageCanvas } from '../art/canvas';
import { QM } from '../core/qm';
import type { RenderApi } from './api';
import { fontFamily } from './fonts';
import { drawFrame } from './frame';
import { reportOnce } from './guard';
import { pageColor } from './page-color';
import { isFixed, mode, resize, setMode } from './page-fit';
import { offered, register } from './painters';
import { pick, toWorld } from './pick';
import { DEP, WIDE } from './strip/metrics';
import { bindPage, lastWide } from './surface';
import { CAM, SUN } from './traces';
import { WXS, wxReset } from './weather';
import { wxOverlay } from './weather-overlay';

const Render: RenderApi & Record<'_wxs' | '_wxReset' | 'sun', unknown> = {
  mode: 'tall',
  scale: 1,
  S: 1,
  lastMs: 0,
  avgMs: 0,
  walkY: 0,
  band: null,
  tallOff: 0,
  tallLeft: 0,
  wideTop: 0,
  wideRight: 0,
  lastWear: null,
  init(canvas: PageCanvas) {
    bindPage(canvas);
    resize();
    addEventListener('resize', () => isFixed() || resize());
    return Render;
  },
  frame: drawFrame,
  resize,
  isFixed,
  setMode,
  getMode: () => mode,
  toWorld,
  pick,
  pageColor,
  fontFamily,
  wideInfo: () => ({ scale: WIDE.sc, iw: WIDE.iw, ih: WIDE.ih, world: lastWide()?.width ?? 0, zoom: CAM.z }),
  depth: () => ({ ...DEP }),
  sun: SUN,
  _wxs: WXS,
  _wxReset: wxReset,
};
QM.Render = Render;
register({ wxOverlay });

// Rooms lie in this folder or one below; see painters.ts for what they register.
const rooms = import.meta.glob(['./*/index.ts', './*/*/index.ts']);
await Promise.all(Object.entries(rooms).map(([room, load]) => load().catch((error) => reportOnce(room, error))));
Object.assign(Render, offered);
