// Finds, letters, collections and small buys: their common step in every frame, and what the rest of the simulation calls of them.
import { f22Info } from '../collections/info';
import { f22Ach } from '../collections/sets';
import { f22Slow } from '../collections/slow-checks';
import { f22ShopUpdate } from '../collections/small-buys';
import { provide } from '../hooks';
import { f22BoxTap, f22MailUpdate } from '../letters/mail';
import { f22Read } from '../letters/opening';
import { f22Met } from '../letters/pool';
import { f22MailStep } from '../letters/walk';
import { f22Look, f22Tap, findsUpdate } from './finds';
import { f22On, f22S } from './record';
import { f22View } from './view';

function f22Update(dt: number): void {
  if (!f22On()) return;
  const v = f22S();
  f22MailUpdate(dt, v);
  f22ShopUpdate(dt, v);
  f22Slow(dt, v);
  findsUpdate(dt);
}

provide({ f22Update, f22Met, f22Tap, f22BoxTap, f22Look, f22MailStep, f22View, f22Info, f22Read, f22Ach });
