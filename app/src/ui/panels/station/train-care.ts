// What spare coins go into late in the game: the train's wear and its upgrades, and the buildings beyond the twenty.
import { STX, STX_ICON, STX_ORDER } from '../../../data/buildings';
import { keys, own } from '../../../data/lookup';
import { TRAIN_CARE } from '../../../data/train-upgrades';
import { el } from '../../kit/dom';
import { game, labelled, percent, t } from '../../kit/game';
import { allBuilt } from './buildings';
import { bar, list, note, row, tag, titled } from './parts';

/**
 * The train tier from which the special buildings may open; specialBuildings also asks that
 * allBuilt holds.
 */
const LAST_TIER = 4;

/**
 * The share is a fraction of one: 0.25 fills a quarter of the bar, and bar keeps values outside 0
 * to 1 within its ends.
 */
function wear(name: string, share: number): HTMLElement {
  const box = el('div', 'qmst-wear');
  box.append(el('p', 'qmst-line', labelled(name, percent(share))), bar(share, name));
  return box;
}

export function trainCare(body: HTMLElement): void {
  const { scratches, dents, tier, upgrades } = game().state!.train;
  const { UPG } = TRAIN_CARE;
  titled(body, `🚂 ${t('ui7.train')}`, 'sec-train').append(wear(t('ui7.scr'), scratches), wear(t('ui7.dents'), dents));

  const rows = keys(UPG).map((id) => {
    const { c, tier: from, icon } = UPG[id];
    const owned = upgrades.includes(id);
    const locked = tier < from;
    // The tier is named only while the train is below it. An upgrade from tier 3 on a tier 2 train
    // shows its price, then a lock with the 3; at tier 3 the lock part disappears.
    const price = `${t(`upg.${id}.d`)} · 🪙${c}${locked ? ` · 🔒 ${t('ui7.tier', { n: from })}` : ''}`;
    const cls = `${owned ? 'done' : 'ruin'}${locked ? ' lock' : ''}`;
    return row(cls, icon, t(`upg.${id}`), [price], owned ? tag(t('ui7.own'), 'good') : null);
  });
  const count = `${upgrades.length}/${rows.length}`;
  titled(body, `${t('ui7.ups')} · ${count}`, 'sec-upgrades').append(note(t('ui7.robotBuys')), list(rows));
}

export function specialBuildings(body: HTMLElement): void {
  const { state } = game();
  // This changes only the look and the notice: the rows are listed either way, so the player can
  // see prices before the buildings open.
  const late = state!.train.tier >= LAST_TIER && allBuilt();
  const box = titled(body, t('ui7.sp'), 'sec-specials');
  if (!late) box.append(el('p', 'muted', `🔒 ${t('ui7.spLock')}`));
  const rows = STX_ORDER.map((id) => {
    // A building with no record yet counts as a ruin with no progress.
    const { st, p = 0 } = own(state!.station!.b, id) ?? { st: 'ruin' };
    const name = t(`st.${id}`);
    // Outside the build state this gives false, which the row skips, so a bar appears only during
    // building.
    const lines = [`${t(`st.${id}.d`)} · 🪙${STX[id].c}`, st === 'build' && bar(p, name)];
    return row(
      `${st}${late ? '' : ' lock'}`,
      STX_ICON[id],
      name,
      lines,
      st === 'done' ? tag(t('st.state.done'), 'good') : null,
    );
  });
  box.append(list(rows));
}
