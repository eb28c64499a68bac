// The settings panel, from top to bottom: language, sound, radio, speed, window and load, desktop, the night, the save code, the
// game itself. Every change is stored at once by the game.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { btn, byId, choose, el, section, sfx } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { linkButton, MAKER_LINKS } from '../../kit/maker-links';
import { applyLang } from '../../page/language';
import { radioSection } from '../../radio/settings-section';
import type { Panel } from '../../sheet/panel';
import { rerender } from '../../sheet/sheet';
import { calibStart, calibStop, rCalib } from './calibration';
import { checkBox, choiceOf, settings, slider, store } from './controls';
import { gameSection, resetGameSection } from './game-section';
import { saveSection } from './save-section';
import { deskSection, windowSection } from './window-section';

/** The panel shows the latency calibration in place of everything else. */
let calibView = false;

function languageSection(body: HTMLElement): void {
  const box = section(body, 'lang', 'ui.lang');
  const row = el('div', 'btns');
  for (const { id, label } of QM.LANGS) {
    if (!QM.TEXTS[id]) continue;
    const pick = () => {
      game().setLang(id);
      applyLang();
      sfx('ui');
    };
    const button = btn(label, '', pick);
    button.lang = id;
    row.append(choose(button, game().state!.lang === id));
  }
  box.append(row);
}

function soundSection(body: HTMLElement): void {
  const box = section(body, 'sound', 'ui.sound');
  const options = [
    { value: true, text: `🔊 ${t('ui.on')}` },
    { value: false, text: `🔇 ${t('ui.off')}` },
  ];
  box.append(
    choiceOf(t('ui.sound'), 'sound', options),
    slider('cbVolume', 'ui.volume', { min: 0, value: settings().volume }, (value) => store('volume', value)),
  );
}

function speedSection(body: HTMLElement): void {
  const box = section(body, 'speed', 'ui.speed');
  const options = CONFIG.TIME.speeds.map((value) => ({
    value,
    text: value === 'clock' ? `🕰️ ${t('ui.speedClock')}` : t('ui.speedMin', { n: value }),
  }));
  box.append(choiceOf(t('ui.speed'), 'speed', options), el('p', 'muted', t('ui.speedHelp')));
}

function nightSections(body: HTMLElement): void {
  const levels = (['easy', 'normal', 'hard'] as const).map((value) => ({ value, text: t(`diff.${value}`) }));
  section(body, 'diff', 'ui.diff').append(choiceOf(t('ui.diff'), 'diff', levels));

  const box = section(body, 'rhythm', 'ui.rhythm');
  const ms = settings().latency || 0;
  const calibrate = () => {
    calibView = true;
    calibStart();
  };
  const reset = () => {
    store('latency', 0);
    rerender();
  };
  const row = el('div', 'btns');
  const start = btn(`🎚️ ${t('ui.calib')}`, '', calibrate);
  start.id = 'btnCalib';
  row.append(start, btn(`↺ ${t('calib.reset')}`, 'ghost', reset, !ms));
  box.append(
    el('p', null, t('ui.latency', { ms })),
    row,
    checkBox('cbAssist', 'ui.assist', settings().assist, (on) => store('assist', on)),
  );
}

function makerLinks(body: HTMLElement): void {
  if (!MAKER_LINKS.length) return;
  const row = el('div', 'btns');
  row.append(...MAKER_LINKS.map(linkButton));
  body.append(row);
}

function leaveCalibration(): void {
  calibView = false;
  rerender();
  byId('btnCalib')?.focus();
}

function rSettings(body: HTMLElement): void {
  if (calibView) {
    rCalib(body, leaveCalibration);
    return;
  }
  languageSection(body);
  soundSection(body);
  radioSection(body);
  speedSection(body);
  windowSection(body);
  deskSection(body);
  nightSections(body);
  saveSection(body);
  gameSection(body);
  makerLinks(body);
}

export const settingsPanel: Panel = {
  render: rSettings,
  leave() {
    if (calibView) calibStop();
    calibView = false;
  },
  close: resetGameSection,
};
