// The train panel: the depot, what is on board and how the train fares, its paint, its cars with their decorations, and what the
// old home station once got.
import { meter } from '../../kit/blocks';
import { btn, choose, el, label, section } from '../../kit/dom';
import { comma, game, percent, t } from '../../kit/game';
import { TRAIN_PAINT } from '../../kit/icons';
import { row, tag } from '../../kit/rows';
import type { Panel } from '../../sheet/panel';
import { closeSheet, rerender } from '../../sheet/sheet';
import { carsSection } from './cars';
import { tierBlock } from './depot';

/**
 * The swatch colour for a paint that has no entry in TRAIN_PAINT.
 */
const NO_PAINT = '#888';

function goodsLine(body: HTMLElement): void {
  const { goodsCount, state } = game();
  const n = goodsCount();
  // Without any goods the whole line is left out.
  if (!n) return;
  // A kind may stay in the record with a count of 0; it is dropped here so that the list names
  // only what is on board.
  const wares = Object.entries(state!.goods).filter(([, count]) => count);
  const list = wares.map(([id, count]) => `${t(`good.${id}`)} ×${count}`).join(comma());
  body.append(el('p', null, `📦 ${t('ui.goodsStock', { n })} · ${list}`));
}

function gauges(body: HTMLElement): void {
  const { state, comfort, seats, cargoCap } = game();
  const { condition, clean, lamps, flowers } = state!.train;
  const cosy = comfort();
  body.append(
    meter('🔧', `${t('train.condition')} ${percent(condition)}`, condition),
    meter('🧽', `${t('train.clean')} ${percent(clean)}`, clean),
    meter('🛋️', `${t('train.comfort')} ${percent(cosy)}`, cosy),
  );
  // Lamps and flowers are mentioned only if the train has them; otherwise the entry is falsy and
  // the filter removes it before joining.
  const more = [lamps && `🏮 ${t('train.lamps')}`, flowers && `🌼 ${t('train.flowers')}`];
  const info = [t('train.info', { seats: seats(), cargo: cargoCap() }), ...more].filter(Boolean);
  body.append(el('p', 'muted', info.join(' · ')));
}

function enterButton(body: HTMLElement): void {
  const { state, isNight } = game();
  // The button is offered only once the tutorial is done, and not at night.
  if (!state!.tut.done || isNight()) return;
  const enter = () => {
    closeSheet(true);
    // The mode is asked for at the press, not when the button is drawn, since it may have changed
    // in between. If it is already on, the press just closes the sheet.
    if (!game().carMode()) game().setCarMode(true);
  };
  body.append(btn(`🚃 ${t('train.enter')}`, 'wide primary', enter));
}

/**
 * The tier at which the choice of paint disappears, unless a livery is worn.
 */
const LACQUERED = 4;

function paintSection(body: HTMLElement): void {
  // With fewer than two paints there is nothing to choose, so the section is missing even under a
  // livery. With two or more, a livery puts its own line in place of the swatches.
  const { paint, paints, tier } = game().state!.train;
  const livery = game().v13()?.livery;
  // Without a livery the last train is always lacquered.
  if (paints.length < 2 || (tier === LACQUERED && !livery)) return;
  if (livery) {
    // It covers every paint for as long as it is worn.
    section(body, 'paint', 'train.paint').append(el('p', 'small', t('ui13.livery', { l: t(`v13.liv.${livery}`) })));
    return;
  }
  const swatches = paints.map((id) => {
    const swatch = btn('', 'swatch', () => {
      game().setTrainPaint(id);
      rerender();
    });
    swatch.style.background = TRAIN_PAINT.get(id) ?? NO_PAINT;
    return choose(label(swatch, t(`tpaint.${id}`)), id === paint);
  });
  const list = el('div', 'swatches');
  list.append(...swatches);
  section(body, 'paint', 'train.paint').append(list);
}

/** Nobody sells these any more: only what a game already has is shown. */
function homeSection(body: HTMLElement): void {
  const mine = game()
    .homeList()
    .filter(({ own }) => own);
  if (!mine.length) return;
  const list = el('ul', 'rows');
  list.append(...mine.map(({ id, icon }) => row(el('li'), icon, t(`shop.${id}`), [t(`shop.${id}.d`)], tag('✓'))));
  section(body, 'home', 'ui.homeBuy').append(list);
}

/**
 * The order of these calls is the order of the sections on the panel, as they append to the same
 * body.
 */
function rTrain(body: HTMLElement): void {
  tierBlock(body);
  goodsLine(body);
  gauges(body);
  enterButton(body);
  paintSection(body);
  carsSection(body);
  homeSection(body);
}

/**
 * Condenses what the panel draws from into one string, which changes when one of these values
 * does. Without a game it is empty.
 */
function live(): string {
  const { state, comfort, goodsCount } = game();
  if (!state) return '';
  const { train, coins, res, rep, robot, day, goal } = state;
  const { tier, condition, clean, cars, decor, paint } = train;
  const now = [tier, percent(condition), percent(clean), percent(comfort()), cars.join(), paint, goodsCount()];
  // The decorations go through JSON because joining their objects directly would give the same
  // text whatever their ids and slots. The goal is included since the depot marks a tier that is
  // wished for.
  return [...now, JSON.stringify(decor), coins, res.part, rep, robot.lvl, day, goal?.id].join('|');
}

export const trainPanel: Panel = { render: rTrain, live };
