// Settings of the window and its load on the machine, and of the desktop program: on top, opacity, start at login, cloud copy.
import { desk, deskCall } from '../../kit/desk';
import { btn, byId, el, section, sfx } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { toast } from '../../messages/toasts';
import { shotSave } from '../../share/photo-mode';
import { closeSheet } from '../../sheet/sheet';
import { setMini } from '../../strip/mode';
import { checkBox, choiceOf, settings, slider, store } from './controls';

const RATES = [15, 30, 60];

const flag = (key: 'battery' | 'quiet' | 'notify') =>
  checkBox(`cb_${key}`, `set.${key}`, !!settings()[key], (on) => store(key, on));

export function windowSection(body: HTMLElement): void {
  const { state, isCold } = game();
  const box = section(body, 'window', 'set.window');
  const tooEarly = !state!.tut.done || isCold();
  box.append(btn(`📷 ${t('ui.shot')}`, '', shotSave, tooEarly), el('p', 'muted', t('ui.shotHelp')));
  const strip = () => {
    sfx('ui');
    setMini(true);
    // Pressed in the strip itself, it gives the whole strip back.
    closeSheet(true);
  };
  const rates = RATES.map((value) => ({ value, text: t(`set.fps${value}`) }));
  const rate = RATES.includes(settings().fps as number) ? settings().fps : 30;
  box.append(
    btn(`▭ ${t('mini.on')}`, '', strip),
    el('p', 'muted', t('mini.help')),
    el('h4', null, t('set.fps')),
    choiceOf(t('set.fps'), 'fps', rates, rate),
    flag('battery'),
    flag('quiet'),
  );
  if (!desk()) return;
  // The shell may have been told otherwise from its tray.
  const onTop = deskCall('getOnTop') ?? !!settings().onTop;
  const change = (on: boolean) => {
    store('onTop', on);
    deskCall('setOnTop', on);
  };
  const fade = (value: number) => {
    store('opacity', value);
    deskCall('setOpacity', value);
  };
  box.append(flag('notify'), checkBox('cb_onTop', 'set.onTop', onTop, change));
  if (desk()?.setOpacity)
    box.append(slider('cbOpacity', 'set.opacity', { min: 0.4, value: settings().opacity || 1 }, fade));
}

const startKey = () => (navigator.platform.startsWith('Win') ? 'set.autostart' : 'set.autostartLogin');

/** The box follows the shell's answer, which may come later. */
async function followShell(): Promise<void> {
  try {
    const answer = await desk()?.getAutostart?.();
    const box = byId<HTMLInputElement>('cb_autostart');
    if (box && typeof answer === 'boolean') box.checked = answer;
  } catch {
    // Then the stored choice stays on show.
  }
}

export function deskSection(body: HTMLElement): void {
  const cloud = !!desk()?.steam?.available;
  const login = !!desk()?.setAutostart;
  if (!cloud && !login) return;
  const box = section(body, 'desk14', 'set.desk');
  if (login) {
    const change = (on: boolean) => {
      if (!game().autostart(on)) toast(() => t('set.refused'), '⚠️');
      void followShell();
    };
    box.append(checkBox('cb_autostart', startKey(), !!settings().autostart, change));
    void followShell();
  }
  if (cloud)
    box.append(
      checkBox('cb_cloud', 'set.cloud', settings().cloud !== false, (on) => store('cloud', on)),
      el('p', 'muted', t('set.cloudHelp')),
    );
}
