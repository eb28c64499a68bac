// The one global namespace. Every module is a member; calls that go up or sideways between modules travel through it.
// A member that is optional may be missing at any time: its callers then carry on without it.
import type { ActorsApi } from '../actors/api';
import type { ArtApi, FindsArtApi } from '../art/api';
import type { AudioApi, RadioApi } from '../audio/api';
import type { ContentTables } from '../data/api';
import type { GameApi } from '../game/api';
import type { NightApi } from '../night/api';
import type { NightTracks } from '../night/track';
import type { FxApi, RenderApi } from '../render/api';
import type { RobotApi } from '../robot/api';
import type { LanguageId, LanguageRow, TextTables, Translate } from '../text/api';
import type { ChangeEntry, CollectionsApi, FocusApi, StationPanelsApi, StripMenuApi, UiMembers } from '../ui/api';
import type { Config } from './config';
import type { MainApi } from './main-api';
import type { SaveApi } from './save-api';

export interface Namespace {
  CONFIG: Config;
  DATA: ContentTables;
  TEXTS: TextTables;
  LANGS: LanguageRow[];
  lang: LanguageId;
  t: Translate;
  Art?: ArtApi;
  F22Art?: FindsArtApi;
  Actors?: ActorsApi;
  Robot?: RobotApi;
  Render?: RenderApi;
  FX?: FxApi;
  Game?: GameApi;
  UI?: UiMembers;
  UIStation?: StationPanelsApi;
  F22UI?: CollectionsApi;
  Focus?: FocusApi;
  /** The strip's menu. */
  M1?: StripMenuApi;
  /** What each version brought, in no order. */
  CHANGES?: readonly ChangeEntry[];
  Audio?: AudioApi;
  Radio?: RadioApi;
  Night?: NightApi;
  /** The songs of the rhythm night. */
  TRACKS?: NightTracks;
  /** The ids of those that follow the first night's. */
  BATTLE_TRACKS?: readonly string[];
  /** How the songs name their notes. */
  _trackUtil?: { midi(name: string): number };
  Save?: SaveApi;
  Main?: MainApi;
}

/** Filled by the modules as they load, in the order that start.ts imports them. */
export const QM = {} as Namespace;
(globalThis as { QM?: Namespace }).QM = QM;
