/*
 * Advances mail, shop, slow checks and then finds by dt; the first three share one saved record,
 * completed beforehand.
 */
import { f22Slow } from '../collections/slow-checks';
import { f22ShopUpdate } from '../collections/small-buys';
import { f22MailUpdate } from '../letters/mail';
import { findsUpdate } from './finds';
import { f22On, f22S } from './record';

export function f22Update(dt: number): void {
  if (!f22On()) return;
  const v = f22S();
  f22MailUpdate(dt, v);
  f22ShopUpdate(dt, v);
  f22Slow(dt, v);
  findsUpdate(dt);
}
