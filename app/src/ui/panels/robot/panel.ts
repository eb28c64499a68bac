// The robot's panel: who he is and how he fares, the player's few direct gestures, his goal, the tip of the day, his character,
// souvenirs, skills and modules, and his share card.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { SavedRobot } from '../../../core/records/state';
import { bar, goalBlock, meter } from '../../kit/blocks';
import { btn, choose, el, label, line, lock, section, typed } from '../../kit/dom';
import { game, labelled, moodWord, percent, t } from '../../kit/game';
import { HINT_ICON } from '../../kit/icons';
import { portrait } from '../../kit/portrait';
import { step } from '../../kit/steps';
import { toast } from '../../messages/toasts';
import { cardBlock } from '../../share/cards';
import type { Panel } from '../../sheet/panel';
import { closeSheet, openPanel, rerender } from '../../sheet/sheet';
import { characterBlock } from './character';
import { skillSection } from './skills';
import { wearBlock } from './wardrobe';
import { workshopSection } from './workshop';

const PORTRAIT = 72;
let robotCardOpen = false;

const known = (robot: SavedRobot | undefined) => !!robot?.found && robot.awake;

function levelMeter(): HTMLElement {
  const { lvl, xp, to, p } = game().lvlInfo();
  const top = lvl >= CONFIG.LVL.max;
  const more = top ? t('ui.lvlMax') : t('ui.lvlXp', { xp: Math.floor(xp), to });
  return meter('⭐', `${t('ui.level', { n: lvl })} · ${more}`, top ? 1 : p);
}

function head(body: HTMLElement): void {
  const { state, robotName, pushPending } = game();
  const { mood, energy, rust } = state!.robot;
  const trust = state!.trust;
  const name = el('h3', 'rb-name');
  const rename = btn('✏️', 'small ghost', () => {
    pushPending({ type: 'name' });
    closeSheet(true);
  });
  name.append(typed(robotName()), label(rename, t('ui.rename')));
  const gauges = el('div', 'rb-gauges');
  gauges.append(
    name,
    meter('🙂', labelled(t('ui.mood'), moodWord(mood)), (mood + 1) / 2),
    meter('🔋', `${t('ui.energy')} ${percent(energy)}`, energy),
    meter('💜', `${t('res.trust')} ${Math.round(trust)}`, trust / CONFIG.BAL.trustMax),
    meter('🟤', `${t('ui.rust')} ${percent(rust)}`, rust),
    levelMeter(),
  );
  const row = el('div', 'rb-head');
  row.append(portrait('robot', PORTRAIT), gauges);
  body.append(row);
}

function activityText(): string {
  const { icon, label: doing, progress } = game().activity();
  return doing ? `${icon} ${doing}${progress ? ` · ${percent(progress)}` : ''}` : '';
}

function gestures(body: HTMLElement): void {
  const doing = activityText();
  if (doing) body.append(el('p', 'rb-doing', doing));
  const row = el('div', 'btns');
  row.append(
    btn(`🤚 ${t('ui.pet')}`, '', () => {
      game().petRobot();
      closeSheet(true);
    }),
    btn(`⭐ ${t('ui.wish')}`, '', () => openPanel('map', 'shop')),
  );
  body.append(row);
}

function tipSection(body: HTMLElement): void {
  const { hintNow, canHint, giveHint, robotName } = game();
  const box = section(body, 'tip', 'ui.tip');
  const given = hintNow();
  box.append(
    el('p', 'muted', given ? t('ui.tipGiven', { tip: t(`hintd.${given}`) }) : t('ui.tipHelp', { name: robotName() })),
  );
  const row = el('div', 'btns');
  for (const id of QM.DATA.hints) {
    const icon = HINT_ICON.get(id) ?? '💡';
    const button = btn(`${icon} ${t(`hintd.${id}`)}`, '', () => {
      if (!giveHint(id)) return;
      toast(() => t('toast.tip', { name: robotName() }), icon);
      rerender();
    });
    row.append(lock(choose(button, given === id), given !== id && !canHint()));
  }
  box.append(row);
}

function characterSection(body: HTMLElement, { kind, brave }: SavedRobot): void {
  const box = section(body, 'char', 'ui.character');
  box.append(
    bar(t('ui.axisKind'), kind, -100, 100, t('ui.strict'), t('ui.kind')),
    bar(t('ui.axisBrave'), brave, -100, 100, t('ui.careful'), t('ui.brave')),
    line('muted', 'ui.charHelp2', { name: game().robotName() }),
  );
}

function cardSection(body: HTMLElement, robot: SavedRobot): void {
  const { cardData, state } = game();
  const box = section(body, 'card', 'ui.robotCard');
  if (!robotCardOpen) {
    const open = () => {
      robotCardOpen = true;
      rerender();
    };
    box.append(btn(`📸 ${t('ui.robotCard')}`, 'wide', open));
    return;
  }
  const { name, day } = cardData();
  const data = { name, day, axes: { kind: robot.kind, brave: robot.brave } };
  cardBlock(box, 'robot', data, `quenmoor-robot-day${state!.day}.png`);
}

function rRobot(body: HTMLElement): void {
  const robot = game().state?.robot;
  if (!robot || !known(robot)) {
    body.append(line('muted', 'ui.robotUnknown'));
    return;
  }
  head(body);
  gestures(body);
  step('character', characterBlock, body);
  goalBlock(section(body, 'goal', 'ui.goal'));
  tipSection(body);
  characterSection(body, robot);
  wearBlock(section(body, 'wear', 'ui.wear'));
  skillSection(body);
  workshopSection(body);
  cardSection(body, robot);
}

function live(): string {
  const { state, lvlInfo, hintNow, canHint, quests } = game();
  if (!state || !known(state.robot)) return '';
  const { mood, energy, rust, kind, brave, herbs, wear } = state.robot;
  const { lvl, xp } = lvlInfo();
  const gauges = [Math.round(mood * 50), percent(energy), percent(rust), Math.round(state.trust), lvl, Math.floor(xp)];
  const rest = [kind, brave, herbs, Object.values(wear).join(), state.goal?.id, state.coins, hintNow(), canHint()];
  const tasks = quests()?.act.map(({ id, step }) => `${id} ${step}`);
  return [...gauges, activityText(), ...rest, tasks].join('|');
}

export const robotPanel: Panel = {
  render: rRobot,
  live,
  close() {
    robotCardOpen = false;
  },
};
