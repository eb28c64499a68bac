// What the robot has learnt: the herb skill by gathering, the others by his level.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { meter } from '../../kit/blocks';
import { el, section } from '../../kit/dom';
import { game, t } from '../../kit/game';

export function skillSection(body: HTMLElement): void {
  const { state, hasSkill } = game();
  const { skillHerb, herbs } = state!.robot;
  const { skillRepeats } = CONFIG.BAL;
  const box = section(body, 'skill', 'ui.skills');
  box.append(
    skillHerb
      ? el('p', null, `🌿 ${t('ui.skillHerbDone')}`)
      : meter('🌿', t('ui.skillHerb', { n: herbs, max: skillRepeats }), herbs / skillRepeats),
  );
  const list = el('ul', 'rows');
  for (const { id, lvl } of QM.DATA.skills) {
    const has = hasSkill(id);
    const row = el('li', `row${has ? '' : ' locked'}`);
    const words = el('span', 'row-t');
    words.append(el('b', null, t(`skill.${id}`)), el('small', null, t(`skill.${id}.d`)));
    row.append(el('span', 'ic', has ? '🎓' : '🔒'), words, el('span', 'tag', has ? '✓' : t('ui.skillAt', { n: lvl })));
    list.append(row);
  }
  box.append(list);
}
