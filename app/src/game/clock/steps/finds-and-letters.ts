// Finds, letters, long collections and small buys, frame by frame.
import { f22ShopUpdate } from '../../economy/small-buys';
import { findsUpdate } from '../../finds/finds';
import { f22On, f22S } from '../../finds/record';
import { f22MailUpdate } from '../../letters/mail';
import { f22Slow } from '../../long-collections/slow-checks';

/** A frame of finds, letters, long collections and small buys. */
export function f22Update(dt: number): void {
  if (!f22On()) return;
  const v = f22S();
  f22MailUpdate(dt, v);
  f22ShopUpdate(dt, v);
  f22Slow(dt, v);
  findsUpdate(dt);
}
