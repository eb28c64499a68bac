// The player's settings as a game begins: language, sound, pace and zoom.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { zoomStep } from '../../core/zoom';
import type { LanguageId } from '../../text/api';
import { R, state } from '../records';
import { applyAudioSettings } from '../shared/sound-settings';
import { isLanguage } from '../shared/texts';

export function detectLang(): LanguageId {
  const system = (globalThis.navigator?.language || 'en').toLowerCase();
  const langs = ['ru', 'ja', 'zh', 'de'] as const;
  return langs.find((id) => system.startsWith(id) && isLanguage(id)) ?? 'en';
}

export function applySettings(): void {
  const { settings } = state;
  settings.speed ||= CONFIG.TIME.speedDefault;
  if (!isLanguage(state.lang)) state.lang = detectLang();
  QM.lang = state.lang as LanguageId;
  applyAudioSettings();
  if (!settings.zoomSet101) {
    settings.zoomSet101 = 1;
    settings.zoom = CONFIG.ZOOM.start;
  }
  const { cam } = R;
  cam.zoom = zoomStep(settings.zoom || 1);
  cam.follow = 'robot';
  if (cam.zoom === 1) cam.x = null;
}
