// The robot's first setup, right after he wakes: a head, a body and a colour, tried on at once.
import { QM } from '../../core/qm';
import { btn, choose, el, label, sfx } from '../dom';
import { game, t } from '../game';
import { story } from '../pending/parts';
import { registerCard } from '../registry';
import './setup.css';

const PREVIEW = 48;
const COLOURS = 3;

function paint(canvas: HTMLCanvasElement, anim: string, time: number): void {
  const { robot } = game().state!;
  const { parts, colors, wear, rust } = robot;
  try {
    QM.Robot?.portrait?.(canvas, { anim, t: time, dir: 1, full: true, parts, colors, wear, rust, mood: 0.5, scale: 1 });
  } catch (error) {
    console.warn('[setup] preview', error);
  }
}

/** A titled row of which one is chosen. */
function row(cls: string, name: string, buttons: HTMLButtonElement[]): HTMLElement {
  const box = el('div', 'setup-row');
  const group = el('div', cls, null, { role: 'group', 'aria-label': name });
  group.append(...buttons);
  box.append(el('h3', null, name), group);
  // On the way down: the buttons keep their clicks to themselves.
  const mark = ({ target }: Event) => {
    const chosen = buttons.find((button) => button.contains(target as Node));
    if (chosen) for (const button of buttons) choose(button, button === chosen);
  };
  box.addEventListener('click', mark, { capture: true });
  return box;
}

registerCard('robotSetup', (body, _card, title) => {
  title.textContent = t('setup.title');
  const { state, equipPart, setColors, setupDone } = game();
  const { robot, flags } = state!;
  const canvas = el('canvas', 'setup-robot', null, { width: PREVIEW, height: PREVIEW, 'aria-hidden': 'true' });
  const wave = () => paint(canvas, 'wave', 0.4);
  paint(canvas, 'idle', 0);
  const stage = el('div', 'setup');
  const choices = el('div', 'setup-choices');

  for (const slot of ['head', 'body'] as const) {
    const chips = QM.DATA.PART_SETUP[slot].map((id) => {
      const chip = btn(t(`part.${slot}.${id as string}`), 'chip', () => {
        equipPart(slot, id, true);
        sfx('ui');
        wave();
      });
      return choose(chip, robot.parts?.[slot] === id);
    });
    choices.append(row('chips', t(`setup.${slot}`), chips));
  }

  const swatches = QM.DATA.ROBOT_COLORS.slice(0, COLOURS).map(({ id, main, accent }) => {
    const swatch = btn('', 'swatch', () => {
      setColors(id);
      wave();
    });
    swatch.style.setProperty('--main', main);
    swatch.style.setProperty('--accent', accent);
    return choose(label(swatch, t(`color.${id}`)), robot.colorId === id);
  });
  choices.append(row('swatches', t('setup.color'), swatches));

  stage.append(canvas, choices);
  body.append(story('setup.text'), stage);
  if (!flags.setup) setupDone();
  return 'setup.btn';
});
