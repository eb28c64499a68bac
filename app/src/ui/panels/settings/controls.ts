// The controls that the settings are made of: a choice of one, a check box, a slider. Each stores what it is set to.
import type { Settings } from '../../../core/records/state';
import type { TextKey } from '../../../text/api';
import { btn, choose, el, sfx } from '../../kit/dom';
import { game, percent, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';

export const settings = (): Settings => game().state!.settings;
export const store = <K extends keyof Settings>(key: K, value: Settings[K]) => game().setSetting(key, value);

interface Choice<V> {
  value: V;
  text: string;
}

/** A row of buttons of which one is chosen. */
function choices<V>(name: string, options: Choice<V>[], current: V, pick: (value: V) => void): HTMLElement {
  const row = el('div', 'btns', null, { role: 'group', 'aria-label': name });
  for (const { value, text } of options) {
    const button = btn(text, '', () => {
      pick(value);
      sfx('ui');
    });
    row.append(choose(button, value === current));
  }
  return row;
}

/** The same for a setting; the panel is drawn anew with what was stored. */
export const choiceOf = <K extends keyof Settings>(
  name: string,
  key: K,
  options: Choice<Settings[K]>[],
  current: Settings[K] = settings()[key],
) =>
  choices(name, options, current, (value) => {
    store(key, value);
    rerender();
  });

export function checkBox(id: string, textKey: TextKey, on: boolean, change: (on: boolean) => void): HTMLElement {
  const box = el('label', 'check');
  const input = el('input', null, null, { type: 'checkbox', id });
  input.checked = on;
  input.addEventListener('change', () => {
    change(input.checked);
    sfx('ui');
  });
  box.append(input, el('span', null, t(textKey)));
  return box;
}

export function slider(
  id: string,
  textKey: TextKey,
  { min, value }: { min: number; value: number },
  change: (value: number) => void,
): HTMLElement {
  const box = el('label', 'slider');
  const input = el('input', null, null, { type: 'range', id, min, max: 1, step: 0.05 });
  const told = el('output', null, null, { for: id });
  const tell = () => {
    told.textContent = percent(input.valueAsNumber);
    input.setAttribute('aria-valuetext', told.textContent);
  };
  input.valueAsNumber = value;
  input.addEventListener('input', () => {
    tell();
    change(input.valueAsNumber);
  });
  tell();
  box.append(el('span', null, t(textKey)), input, told);
  return box;
}
