// Finds, letters, long collections and small buys, frame by frame.
import { f22ShopUpdate } from '../../economy/small-buys';
import { findsUpdate } from '../../finds/finds';
import { f22On, f22S } from '../../finds/record';
import { f22MailUpdate } from '../../letters/mail';
import { f22Slow } from '../../long-collections/slow-checks';
import { step } from '../../step';

/**
 * Runs mail, shop, slow checks and finds in this order, and none of them while f22On() is false;
 * the first three share the record from f22S().
 */
export function f22Update(dt: number): void {
  if (!f22On()) return;
  const v = f22S();
  step(f22MailUpdate, dt, v);
  step(f22ShopUpdate, dt, v);
  step(f22Slow, dt, v);
  step(findsUpdate, dt);
}
