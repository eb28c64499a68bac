// The workshop panel: the robot, his colours, and the parts that he is made of. The player may choose, craft and improve them.
import type { PartSlot } from '../../../core/records/state';
import { keys, own } from '../../../data/lookup';
import { type ColorSet, ROBOT_COLORS } from '../../../data/robot-colors';
import { PART_ICON, PART_SLOTS, PARTS, type RobotPart } from '../../../data/robot-parts';
import type { PartRequest } from '../../../game/shared/things';
import type { AddedPanel } from '../../api';
import { btn, choose, el, lock, section, sfx } from '../../kit/dom';
import { comma, game, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';
import { matsText, note, titled } from '../station/parts';
import { preview, swatch } from './robot-look';

/** What stands in the way, in words. */
function whyNot({ why, lvl }: PartRequest): string {
  // Materials and level have their own texts; any other reason is put down to the workshop.
  if (why === 'mats') return t('ui6.ws.need.mats');
  return why === 'lvl' ? t('ui6.ws.need.lvl', { n: lvl }) : t('ui6.ws.need.workshop');
}

function colourButton(set: ColorSet): HTMLButtonElement {
  const { colorOk, setColors } = game();
  const allowed = colorOk(set);
  // Names what would unlock the colour: the robot's level if the set has one, otherwise its st
  // value. It reaches the button's name only while the colour is blocked.
  const from = set.lvl ? t('ui6.ws.colorLock', { n: set.lvl }) : t('ui6.ws.colorLockSt', { n: set.st });
  const name = t(`color.${set.id}`);
  const button = swatch(set, allowed ? name : t('ui.remark', { a: name, b: from }), () => {
    // A blocked colour still answers a press, but only with a sound. For an allowed one the panel
    // is redrawn only if setColors reports success.
    if (!allowed) sfx('tap');
    else if (setColors(set.id)) rerender();
  });
  button.classList.toggle('lock', !allowed);
  return lock(button, !allowed);
}

/** What a chip says below its name, and what a press does. */
interface Offer {
  lines: string[];
  /**
   * Left out where a press has nothing to do: a part already worn, or one that cannot be crafted
   * yet.
   */
  action?: () => void;
}

/**
 * For a part that the player owns. The worn one gets a tick and no action, so a press cannot take
 * it off; another one is put on and the panel redrawn.
 */
function toWear(slot: PartSlot, id: string, worn: boolean): Offer {
  if (worn) return { lines: [`✓ ${t('ui6.ws.on')}`] };
  const action = () => {
    game().equipPart(slot, id);
    rerender();
  };
  return { lines: [], action };
}

function toCraft(slot: PartSlot, id: string, { c, lvl = 1 }: RobotPart, ok: boolean): Offer {
  // Level 1 is no hurdle and goes unmentioned; a part that asks for level 3 shows it after the
  // materials.
  const level = lvl > 1 ? t('ui6.ws.need.lvl', { n: lvl }) : '';
  // Materials that fall short are marked against the stock: a need of 2 with only 1 held shows
  // "2!".
  const needs = [matsText(c, true), level].filter(Boolean).join(' · ');
  if (!ok) return { lines: [needs] };
  // craftPart may still refuse at the press, and then nothing is redrawn.
  const action = () => {
    if (game().craftPart(slot, id)) rerender();
  };
  return { lines: [needs, `🔧 ${t('ui6.ws.craft')}`], action };
}

/**
 * Joins two questions into one chip: an owned part is offered for wearing, any other for crafting.
 * The slot and id also form the element's id, such as "part-head-tv".
 */
function partChip(slot: PartSlot, id: string, part: RobotPart): HTMLButtonElement {
  const { partLv, partOwned, partReq, state } = game();
  const worn = state!.robot.parts?.[slot] === id;
  const owned = partOwned(slot, id);
  const request = partReq(slot, id);
  // Ownership comes first: a part already owned stays open even if the request to craft it would
  // fail.
  const locked = !owned && !request.ok;
  const { lines, action } = owned ? toWear(slot, id, worn) : toCraft(slot, id, part, request.ok);
  const level = partLv(slot, id);
  // The level is shown only for an owned part from level 2 on.
  const name = `${t(`part.${slot}.${id}`)}${owned && level > 1 ? ` · ${t('ui6.ws.lv', { lv: level })}` : ''}`;
  const effects = keys(part.fx ?? {}).map((fx) => t(`part.fx.${fx}`));

  const chip = btn('', 'qmst-chip', action);
  chip.id = `part-${slot}-${id}`;
  // Empty entries are filtered out, so a part without effects leaves no blank line below its name.
  chip.append(
    el('b', null, name),
    ...[effects.join(comma()), ...lines].filter(Boolean).map((line) => el('small', null, line)),
  );
  if (locked) chip.title = whyNot(request);
  chip.classList.toggle('lock', locked);
  return lock(choose(chip, worn), locked);
}

/**
 * Gives the slot's last element: a plain note when nothing is left to improve, otherwise a button.
 */
function upgrade(slot: PartSlot): HTMLElement {
  const request = game().partUpReq(slot);
  if (request.why === 'max') return note(t('ui6.ws.max'));
  // A missing level counts as 1. The label names the level to be reached, so a part at level 1
  // offers level 2.
  const { ok, c, lv = 1 } = request;
  const label = `${t('ui6.ws.up', { lv: lv + 1 })} · ${matsText(c, true)}`;
  const improve = () => {
    if (game().upgradePart(slot)) rerender();
  };
  const button = btn(label, `small ${ok ? 'primary' : 'ghost'}`, improve, !ok);
  button.id = `improve-${slot}`;
  // The reason is added only when the request fails; the button then stays visible with its price.
  if (!ok) button.title = whyNot(request);
  return button;
}

function slotBox(body: HTMLElement, slot: PartSlot): void {
  const name = t(`part.slot.${slot}`);
  const box = titled(body, `${PART_ICON[slot]} ${name}`);
  box.classList.add('qmst-slot');
  const chips = el('div', 'qmst-chips', null, { role: 'group', 'aria-label': name });
  // Read as a plain record so that any slot's ids can be handled alike. The lookup below cannot
  // miss, because the ids come from this same object.
  const parts: Record<string, RobotPart> = PARTS[slot];
  chips.append(...Object.keys(parts).map((id) => partChip(slot, id, own(parts, id)!)));
  box.append(chips, upgrade(slot));
}

function render(body: HTMLElement): void {
  const { state, stDone } = game();
  // Catches both a missing game and a robot without a record of parts; a single placeholder line
  // then stands for the whole panel.
  if (!state?.robot.parts) {
    body.append(el('p', 'muted', '…'));
    return;
  }
  body.append(preview());
  // The notice does not end the drawing: colours and parts are shown below it, locked or open by
  // their own conditions.
  if (!stDone('workshop')) body.append(el('p', 'qmst-note mid', `🔒 ${t('ui6.ws.need.workshop')}`));
  const colours = el('div', 'qmst-chips', null, { role: 'group', 'aria-label': t('ui6.ws.colors') });
  colours.append(...ROBOT_COLORS.map(colourButton));
  section(body, 'colours', 'ui6.ws.colors').append(colours);
  for (const slot of PART_SLOTS) slotBox(body, slot);
}

/**
 * Gathers the state behind the panel into one string. The stock belongs to it because prices mark
 * what is lacking, and the robot's level and the workshop's state because they decide which parts
 * are open.
 */
function live(): string {
  const { state, stDone, stLevel } = game();
  if (!state) return '';
  const { parts, partsOwn, partLv, colorId, lvl } = state.robot;
  return JSON.stringify([parts, partsOwn, partLv, colorId, lvl, state.res, stDone('workshop'), stLevel()]);
}

export const workshopPanel: AddedPanel = { icon: '🔧', title: 'ui6.ws.title', render, live };
