// The depot: which tier the train has, and what the next one takes.
import { QM } from '../../../core/qm';
import type { TrainTierRow } from '../../../data/train-tiers';
import { meter } from '../../kit/blocks';
import { btn, el, line, section } from '../../kit/dom';
import { comma, game, t } from '../../kit/game';
import { tag } from '../../kit/rows';
import { rerender } from '../../sheet/sheet';

/**
 * The amount is rounded down and capped at the need: 7.9 of 10 reads "7/10" and 12 of 10 reads
 * "10/10", so the text never claims more than is there.
 */
const share = (have: number, need: number) => `${Math.min(Math.floor(have), need)}/${need}`;

function needGauges(box: HTMLElement, need: TrainTierRow): void {
  const { coins, res, rep, robot } = game().state!;
  // A save may lack an entry for parts, which then counts as 0, while a missing or zero robot
  // level counts as 1.
  const parts = res.part ?? 0;
  const lvl = robot.lvl || 1;
  // A need of 0 counts as met and gives a full gauge, which also avoids dividing by zero.
  const part = (have: number, of: number) => (of ? have / of : 1);
  box.append(
    meter('🪙', share(coins, need.coins), part(coins, need.coins), 'coin'),
    meter('🔩', share(parts, need.parts), part(parts, need.parts), 'cond'),
    meter('⭐', t('need.lvl', { n: share(lvl, need.lvl) }), part(lvl, need.lvl)),
    meter('🏮', t('need.rep', { n: share(rep, need.rep) }), part(rep, need.rep)),
  );
}

/** What no saving brings nearer. */
function waitsFor(tier: number): string {
  // Hours of 0 and a missing building drop out of the list. If nothing is left the result is an
  // empty string, and tierBlock then adds no line.
  const { hours, building } = game().tierWaits(tier);
  const list = [hours && t('need.h20', { n: hours }), building && t(`st.${building}`)].filter((one) => !!one);
  return list.length ? `📅 ${t('need.list', { list: list.join(comma()) })}` : '';
}

function wishRow(box: HTMLElement, id: string): void {
  const { state, available, setWish } = game();
  // A tier already wished for gets the tag and no button. One that is neither wished for nor
  // available adds nothing at all.
  if (state!.goal?.id === id) box.append(tag(`🎯 ${t('ui.wished')}`));
  else if (available(id))
    box.append(
      btn(`⭐ ${t('ui.tierWish')}`, '', () => {
        setWish(id);
        rerender();
      }),
    );
}

/**
 * Shows the present tier first, then either the notice that there is no higher one or all that
 * concerns the next.
 */
export function tierBlock(body: HTMLElement): void {
  const { state, tierReq } = game();
  const { tier } = state!.train;
  const box = section(body, 'depot', 'ui.depot');
  box.append(
    el('p', null, `🚂 ${t('ui.tierNow', { tier: t(`tier.${tier}`) })}`),
    el('p', 'muted', t(`tier.${tier}.d`)),
  );
  // Tiers count from 0, so with five rows in the table tier 4 is the last: next would be 5, and
  // the function stops before it asks for needs that have no row.
  const next = tier + 1;
  if (next >= QM.DATA.tiers.length) {
    box.append(el('p', null, `✨ ${t('ui.tierMax')}`));
    return;
  }
  box.append(el('h4', null, `🚄 ${t('ui.tierNext', { tier: t(`tier.${next}`) })} — ${t(`tier.${next}.d`)}`));
  needGauges(box, tierReq(next)!);
  const waits = waitsFor(next);
  if (waits) box.append(el('p', null, waits));
  box.append(line('muted', 'ui.depotHelp'));
  // The goal's id is the word tier with the number of the next one, so a train at tier 2 wishes
  // for "tier3".
  wishRow(box, `tier${next}`);
}
