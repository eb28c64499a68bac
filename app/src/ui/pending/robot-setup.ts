// The robot's first setup, right after he wakes: a head, a body and a colour, tried on at once.
import { ROBOT_COLORS } from '../../data/robot-colors';
import { PART_SETUP } from '../../data/robot-parts';
import { btn, choose, el, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { paintRobot, preview, swatch } from '../panels/workshop/robot-look';
import type { CardDrawing } from './drawing';
import { story } from './parts';

/**
 * Only the first three sets of ROBOT_COLORS are offered here.
 */
const COLOURS = 3;

/** A titled row of which one is chosen. */
function row(cls: string, name: string, buttons: HTMLButtonElement[]): HTMLElement {
  const box = el('div', 'setup-row');
  const group = el('div', cls, null, { role: 'group', 'aria-label': name });
  group.append(...buttons);
  box.append(el('h3', null, name), group);
  // On the way down: the buttons keep their clicks to themselves.
  const mark = ({ target }: Event) => {
    // The click may land on something inside a button, hence `contains`. A click in the gap
    // between buttons finds none, and the old mark stays.
    const chosen = buttons.find((button) => button.contains(target as Node));
    if (chosen) for (const button of buttons) choose(button, button === chosen);
  };
  // Capture also means that the mark has moved before the button's own handler equips the part or
  // sets the colour.
  box.addEventListener('click', mark, { capture: true });
  return box;
}

export const robotSetupCard: CardDrawing<'robotSetup'> = (body, _card, title) => {
  title.textContent = t('setup.title');
  const { state, equipPart, setColors, setupDone } = game();
  const { robot, flags } = state!;
  const canvas = preview();
  // Each choice calls this after changing the robot, so the canvas shows him with the new part or
  // colour, in one fixed moment of the wave.
  const wave = () => paintRobot(canvas, { anim: 'wave', t: 0.4, mood: 0.5 });
  const stage = el('div', 'setup');
  const choices = el('div', 'setup-choices');

  for (const slot of ['head', 'body'] as const) {
    const chips = PART_SETUP[slot].map((id) => {
      const chip = btn(t(`part.${slot}.${id as string}`), 'qmst-chip', () => {
        equipPart(slot, id, true);
        sfx('ui');
        wave();
      });
      // Marks what he wears as the card is drawn. Later clicks move the mark through the listener
      // in `row`, without a redraw.
      return choose(chip, robot.parts?.[slot] === id);
    });
    choices.append(row('qmst-chips', t(`setup.${slot}`), chips));
  }
  const colours = ROBOT_COLORS.slice(0, COLOURS).map((set) =>
    swatch(set, t(`color.${set.id}`), () => {
      setColors(set.id);
      wave();
    }),
  );
  choices.append(row('qmst-chips', t('setup.color'), colours));

  stage.append(canvas, choices);
  body.append(story('setup.text'), stage);
  // The setup is reported when the card is drawn, not when its button is pressed, so leaving
  // without touching a choice counts too. Once `flags.setup` is set, drawing the card again
  // reports nothing.
  if (!flags.setup) setupDone();
  return 'setup.btn';
};
